/*
 * Adapts the classic slot scene to this game: its music in fast play, a node that follows the pay
 * table, the retrigger message and the win popup.
 */
#include "Classes/Games/VovuZoruva/VovuZoruvaSceneLayer.h"

#include "Classes/Games/VovuZoruva/VovuZoruvaMegaWinPopupLayer.h"
#include "Engine/Text/Label.h"

using Base = ClassicSlotMachineSceneLayer;
using Scene = VovuZoruvaSceneLayer;

engine::String* Scene::getBackgroundMusicFreeRound() {
    const auto* engine = getGameplayEngine();
    // Fast play takes the normal music only outside free rounds; a free round keeps the base
    // choice even with fast play on.
    return engine->isFastplayEnabled() && !engine->isFreeRoundOfAnyKind() ? getBackgroundMusicNormalRound()
                                                                          : Base::getBackgroundMusicFreeRound();
}

void Scene::setPayTableVisible(bool visible) {
    constexpr int withThePayTable = 2920;
    Base::setPayTableVisible(visible);
    setChildByTagVisible(getLayerGame(), withThePayTable, visible);
}

void Scene::handleScatterInScatter() {
    constexpr int messageTag = 1349, labelTag = 1350;
    const auto* message = getForegroundLayer() ? getForegroundLayer()->getChildByTag(messageTag) : nullptr;
    auto* label = message ? engine::cast<engine::Label>(message->getChildByTag(labelTag)) : nullptr;
    if (label) {
        // Scale and font size are set anew on each retrigger, before the message is shown. A label
        // that was not found is passed on as null.
        label->setScale(1);
        label->setFontSize(72);
    }
    showRetriggerMessage({.label = label});
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize) {
    return VovuZoruvaMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
