/*
 * Drives the gold depot in the foreground and times the round by it. collectScatters fills the
 * plates, may add a message and returns how long to wait; showScatterAnimation schedules the
 * emptying and then the end of the animation. The counts come from scatters, and the depot is
 * built by the first call that finds its layout.
 */
#include "Classes/Games/ZuveVuva/ZuveVuvaSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZuveVuva/GoldDepot.h"
#include "Classes/Games/ZuveVuva/ZuveVuvaMegaWinPopupLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Actions/InstantActions.h"

using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = ZuveVuvaSceneLayer;

static constexpr CollectedScatters::Texts texts{
    .title = "zuvevuva_confirmation_are_you_sure",
    .message = "zuvevuva_confirmation_details",
    .accept = "zuvevuva_confirmation_yes",
    .cancel = "zuvevuva_confirmation_no",
};

Scene::ZuveVuvaSceneLayer() : scatters(addPart<CollectedScatters>(*this, GoldDepot::platesCount, texts)) {}
Scene::~ZuveVuvaSceneLayer() = default;

// ---- The depot

GoldDepot* Scene::getGoldDepot() {
    constexpr int tag = 1;
    // Null both when the depot exists and when there is no foreground yet; in the second case a
    // later call tries again.
    auto* layout = depot || !getForegroundLayer() ? nullptr : getForegroundLayer()->getChildByTag(tag);
    if (layout)
        depot = engine::autoreleased(new GoldDepot(layout));
    return depot;
}

void Scene::showCollectedScatters(int count) {
    if (getGoldDepot())
        getGoldDepot()->show(count);
}

// With nothing before the round and 7 missing, it tells how much was collected. With 3 missing and
// no loss in the round, it tells how many are left. Exactly 4 missing, or none, gives an empty
// text.
std::string Scene::describeDepot() const {
    constexpr int manyAreMissing = 5;
    const auto& gold = scatters;
    const auto* texts = locator()->getLocalizer();
    const int missing = gold.getMissing();
    if (gold.getBeforeRound() == 0 && missing > manyAreMissing)
        return texts->format("zuvevuva_scatterMessageCollectedFormat", gold.getAfterRound());
    const bool isTold = gold.getAfterRound() >= gold.getBeforeRound() && missing >= 1 && missing <= manyAreMissing;
    return isTold && missing != 4 ? texts->format("zuvevuva_scatterMessageLeftFormat", missing) : "";
}

float Scene::collectScatters(const std::vector<engine::Node*>&) {
    if (!getGoldDepot())
        return getScatterAnimationDuration();
    const float seconds = getGoldDepot()->runGoldDepotAnimations(scatters.getBeforeRound(), scatters.getInRound());
    const std::string message = describeDepot();
    if (message.empty())
        return std::max(seconds, getScatterAnimationDuration());
    // The message is captured by value because the local is gone when the closure runs.
    runDelayedAction(engine::CallClosure::create([this, message] { getGoldDepot()->showScatterMessage(message); }),
                     getScatterAnimationDuration());
    // Waits for the longer of the two: the plates, or the message with the delay before it.
    return std::max(seconds, getScatterAnimationDuration() + GoldDepot::messageSeconds);
}

void Scene::showScatterAnimation() {
    constexpr float untilEmptying = 1 / 3.0f, atLeast = 1.8333334f, celebration = 5, secondsForEach = 1.0666667f;
    scheduleOnce(&Scene::emptyGoldDepot, untilEmptying);
    const auto filled = static_cast<float>(scatters.getInRound());
    // Each scatter of the round shortens the wait. With an animation of 2 seconds and 3 scatters
    // it is 2 + 5 - 3.2 = 3.8 seconds; the lower limit keeps the end behind the emptying.
    scheduleOnce(&Scene::finishEmptying,
                 std::max(atLeast, getScatterAnimationDuration() + celebration - filled * secondsForEach));
}

void Scene::emptyGoldDepot(float) {
    playSound(getAudioFileName("sound for clean gold depot"));
    if (!getGoldDepot())
        return;
    getGoldDepot()->showMessageFullStorage();
    getGoldDepot()->cleanGoldDepot();
    getGoldDepot()->runFullStorageAnimations();
}

// ---- Reels and lines

engine::Point Scene::getFramePosition(int reel, int row) {
    // Passes over the version of the direct base class on purpose of this override.
    return SlotMachineBasedGameSceneLayer::getFramePosition(reel, row);
}

void Scene::didFinishStoppingRoundAnimation() {
    Base::didFinishStoppingRoundAnimation();
    setMistVisible(false);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    String* sound = getSoundIconAnimation(
        line, {{"Baby", 6}, {"Son", 7}, {"Daugther", 8}, {"Grandfather", 9}, {"Grandmother", 10}});
    // A symbol's own sound goes first; the wild card's is used only when there is none and the
    // line has a wild.
    return sound || !line->getWithWild() ? sound : getSoundWildCardAnimation();
}

// ---- Popups and hints

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize) {
    // The size is ignored, so each win that gets here has the same popup.
    return ZuveVuvaMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
