/*
 * Adds a rocket, a party decoration and numbered sounds to a scene with respins. The rocket's
 * timeline runs once the GUI is built and again before a respin message. Each new round shows or
 * hides the decoration by its kind, and a handled scatter or a closed free spins summary hides it.
 */
#include "Classes/Games/DaduroVaVudi/DaduroVaVudiSceneLayer.h"

#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::String;
using Scene = DaduroVaVudiSceneLayer;

// ---- The rocket

void Scene::launchRocket() {
    const String timeline("Rocket Timeline");
    CCBUtils::runTimeline(getRocketAnimation(), &timeline, false);
}

void Scene::createGUI() {
    RespinsSceneLayer::createGUI();
    // The base comes first because the rocket is looked up in the foreground layer.
    launchRocket();
}

String* Scene::getRespinName() const {
    // A trigger pay rule goes before the stats name. Without one, the answer is null unless the
    // stats name is exactly this.
    const String fourInARow("4InARow");
    if (String* payRule = respins.getTriggerPayRule())
        return payRule;
    return fourInARow.isEqual(respins.getStatsName()) ? respins.getStatsName() : nullptr;
}

// ---- What decorates free rounds

void Scene::setPartyVisible(bool visible) {
    for (const int tag : {555, 556})
        if (auto* node = getLayerGame() ? getLayerGame()->getChildByTag(tag) : nullptr)
            node->setVisible(visible);
}

void Scene::didStartNewRound() {
    RespinsSceneLayer::didStartNewRound();
    setPartyVisible(getGameplayEngine()->isFreeRoundOfAnyKind());
}

void Scene::didHandleScatter() {
    RespinsSceneLayer::didHandleScatter();
    setPartyVisible(false);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    setPartyVisible(false);
    RespinsSceneLayer::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
}

// ---- Wins

/// A name with a place for the number.
static String* oneOf(const String* sounds, int count) {
    // Runs from 1 to count, which must not be 0: for a count of 3, a draw of 7 gives 7 % 3 + 1 =
    // 2.
    const int number = static_cast<int>(engine::lrand48() % count) + 1;
    return sounds ? String::create(engine::formatText(sounds->getText(), number)) : nullptr;
}

void Scene::showMegaWinPopup() {
    constexpr float untilThePopupIsThere = 0.5f;
    scheduleOnce(&Scene::playMegaWinVocal, untilThePopupIsThere);
    RespinsSceneLayer::showMegaWinPopup();
}

void Scene::playMegaWinVocal(float) {
    playSound(oneOf(getAudioFileName("sound for mega win vocal"), 3), "SOUND_GROUP_DEFAULT");
}

String* Scene::getSoundGoingCrazy() const {
    return oneOf(RespinsSceneLayer::getSoundGoingCrazy(), 2);
}

void Scene::showMultipleInARowWinPopup() {
    showMultipleInARowTicker(getGameplayEngine()->getWinValue());  // without a sound
}

// ---- Places

engine::Rect Scene::slotMachineGetReelRect(::SlotMachineLayer*, int reel) {
    engine::Rect rect = getReelRect(reel);
    // Moves with the reel and keeps its size: an origin of (100, 50) becomes (93, 55).
    rect.origin = rect.origin + slotMachineGetReelPositionOffset(nullptr, reel);
    return rect;
}

int Scene::getSubstrateLayerZOrder() const {
    return getIconLayer() ? getIconLayer()->getZOrder() - 1 : -1;
}
