/*
 * Starts the lamps' movement at random moments and counts the total up as a multiplier text. The
 * base class runs the rest of the bonus.
 */
#include "Classes/Games/ZuzizOzedur/ZuzizOzedurBonusSceneLayer.h"

#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using Scene = ZuzizOzedurBonusSceneLayer;

void Scene::onGameplayStarted() {
    RererazeVadeBonusSceneLayer::onGameplayStarted();
    // Delays run from 0 to 2.9 seconds in tenths: 17 gives 1.7.
    for (auto* button : getShellButtons()->all<engine::Node>())
        runTimelineDelayed(findShell(button), getLampMovesTimeline(), static_cast<float>(engine::lrand48() % 30) / 10);
}

engine::String* Scene::formatTotal(double value) {
    return engine::String::create(engine::formatText(getLocalizedString_BonusGameplayWinMultiplierFormat()->getText(),
                                                     static_cast<long long>(value)));
}

void Scene::showAllPrizes(double before, float seconds) {
    constexpr float counting = 0.3f;
    // countUp takes the increase, not the end value: from 20 to 50 it gets 30.
    countUp(getWinLabel(), before, getWinValue() - before, counting, this, &Scene::formatTotal, seconds);
}
