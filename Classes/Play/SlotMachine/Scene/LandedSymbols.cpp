/*
 * Shows that symbols have landed by scaling and fading the nodes in their cells. The overload by
 * name picks the cells of one reel, shows each through showLandedSymbol() and plays one sound for
 * them all. The overload by kind reaches the base only when the game lists no landed symbols, so
 * the two ways don't both run.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

void Scene::showLotteriesAppearedOnReelAndPlaySound(const String* name, int reel, const String* sound) {
    // A disguised cell still shows its former symbol, so it is left out.
    const auto* cells =
        name ? getCoordinates(name)->selectAllWhereFirstIs(reel)->relativeComplementOf(getDisguisedCells()) : nullptr;
    if (!cells || cells->empty())
        return;
    for (const auto& [place, row] : *cells)
        showLandedSymbol(name, place, row);
    playSound(sound, spinSounds);
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    if (getLandedSymbols().empty())
        SlotMachineBasedGameSceneLayer::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
}

void Scene::showLandedSymbol(const String*, int reel, int row) {
    swellSymbol(reel, row, {.factor = getLandingScaleFactor(), .faintest = 150});
}

void Scene::swellSymbol(int reel, int row, const Swelling& swelling) const {
    const auto change = [&](engine::PerAxis factor, engine::easing::Curve curve, int opacity) {
        auto* scale =
            engine::Ease::create(engine::ScaleBy::create(swelling.seconds, factor), curve, swelling.easingRate);
        return engine::Spawn::create({scale, engine::FadeTo::create(swelling.seconds, static_cast<float>(opacity))});
    };
    // ScaleBy multiplies, so the way back needs the inverse: 1.2 up, then about 0.83 down, gives
    // the old size. Neither factor may be 0. Opacity ends at 255, whatever it was before.
    const engine::PerAxis back{1 / swelling.factor.x, 1 / swelling.factor.y};
    if (const auto* cell = getContainerNode(reel, row))
        for (auto* symbol : cell->getChildren()->all<engine::Node>())
            symbol->runAction(engine::Sequence::create({change(swelling.factor, engine::easing::out, swelling.faintest),
                                                        change(back, engine::easing::in, 255)}));
}

engine::Sprite* Scene::createFlash(const String* picture, float seconds) const {
    auto* flash = getResourceProvider()->createSprite(picture->getText());
    flash->setOpacity(0);
    flash->setSizeScaled(getIconSize());
    // The sprite starts invisible and removes itself at the end, so the caller only has to add it
    // to a node.
    flash->runAction(engine::Sequence::create(
        {engine::FadeIn::create(seconds / 2), engine::FadeOut::create(seconds / 2), engine::RemoveSelf::create()}));
    return flash;
}
