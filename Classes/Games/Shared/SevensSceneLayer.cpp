/*
 * Adds two optional decorations to the course of a round, a lever and equalizers. Starting a round
 * runs the lever's timeline and the equalizers' timeline 1, winning lines switch them to 2, and
 * the end of the round to 0. A game opts in by returning timelines.
 */
#include "Classes/Games/Shared/SevensSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::String;
using Base = CashbackSceneLayer;
using Scene = SevensSceneLayer;

// ---- The lever

void Scene::createGUI() {
    Base::createGUI();
    if (!getTriggerTimeline() || !getTriggerBtn())
        return;
    // Only the drawing is transparent: the button still takes the touches for the lever beneath
    // it.
    getTriggerBtn()->setOpacity(0);
    getTriggerBtn()->setTarget(this, &Scene::triggerPulled);
}

void Scene::startTriggerAnimation() {
    if (!getTriggerTimeline())
        return;
    CCBUtils::runTimeline(getTriggerCCB(), getTriggerTimeline());
}

void Scene::setTriggerEnabled(bool enabled) {
    if (getTriggerTimeline() && getTriggerBtn())
        getTriggerBtn()->setEnabled(enabled);
}

void Scene::activateUI() {
    Base::activateUI();
    setTriggerEnabled(true);
}

void Scene::deactivateUI() {
    Base::deactivateUI();
    setTriggerEnabled(false);
}

// ---- The equalizers

void Scene::startEqualizerAnimation(int timeline) {
    const auto timelines = getEqualizerTimelines();
    const auto place = static_cast<std::size_t>(timeline);
    // A negative number becomes a huge one in the cast, so this check covers both ends, and also
    // the empty list of a game without equalizers.
    if (place >= timelines.size() || !getEqualizersContainer())
        return;
    for (auto* equalizer : getEqualizersContainer()->getChildren()->all<engine::Node>())
        CCBUtils::runTimeline(equalizer, timelines[place]);
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    startTriggerAnimation();
    startEqualizerAnimation(1);
}

void Scene::didFinishStoppingRoundAnimation() {
    Base::didFinishStoppingRoundAnimation();
    stopEqualizerAnimation();
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    startEqualizerAnimation(2);
}
