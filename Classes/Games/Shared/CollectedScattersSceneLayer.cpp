/*
 * Shows the count of collected scatters whenever the screen is made, the bet changes or a round
 * begins, and runs the round action for new ones. The counting is left to the part that the scene
 * holds, while the derived game draws the count and the flight of the new ones. The action starts
 * the animations, waits for the seconds that the game answers, and is ended by finishCollecting().
 */
#include "Classes/Games/Shared/CollectedScattersSceneLayer.h"

using Base = ClassicSlotMachineSceneLayer;
using Scene = CollectedScattersSceneLayer;

static const engine::String collecting("CollectScatters");

Scene::CollectedScattersSceneLayer(const ClassicSlotMachine& look, int needed, const CollectedScatters::Texts& question)
    : Base(look), collected(engine::autoreleased(new CollectedScatters(this, needed))), question(question) {}

// The base's way out is taken only when no question was put to the player.
void Scene::onBackToLobbyBtnClicked(engine::Object* button) {
    if (!collected->askBeforeLeaving(question))
        Base::onBackToLobbyBtnClicked(button);
}

// ---- Those that are there

void Scene::updateTotalBet() {
    Base::updateTotalBet();
    showCollectedScatters(collected->getShown());
}

// The base goes first here and in the other two overrides, so that the game shows the count on top
// of what the base has set up.
void Scene::createGUI() {
    Base::createGUI();
    showCollectedScatters(collected->getShown());
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    showCollectedScatters(collected->getShown());
}

// ---- New ones

Scene::RoundActions Scene::getRoundActions() {
    // The lambda names no return type, so both returns must be floats; hence 0.0f. It means that
    // there is nothing to wait for.
    return {{collecting.getText(), [this] {
                 if (collected->getInRound() <= 0 || getCoordinates(LotteryKind::Scatter)->empty())
                     return 0.0f;
                 // The game's answer is the delay, and finishCollecting() must come, as
                 // untilFinished sets no end of its own.
                 scheduleOnce(&Scene::finishCollecting, collectScatters(animateScatterIcons()));
                 return untilFinished;
             }}};
}

// Skips cells for which no animation can be made, so the result may be shorter than the list of
// cells.
std::vector<engine::Node*> Scene::animateScatterIcons() {
    std::vector<engine::Node*> animations;
    stopWinningLines();
    auto* cells = getCoordinates(LotteryKind::Scatter);
    for (int index = 0; index < cells->count(); ++index) {
        const auto [reel, row] = cells->at(index);
        auto* animation = createScatterAnimation();
        if (!animation)
            continue;
        animation->setPosition(getIconPosition(reel, row));
        getIconLayer()->addChild(animation);
        animations.push_back(animation);
        if (shouldHideSymbolUnderAnimation(reel, row))
            hideSymbolUnderAnimation(reel, row);
    }
    setMistVisible(true);
    if (needToShowFramesDuringScatterAnimation())
        getLineDrawer()->animateFrames(LotteryKind::Scatter);
    getLineDrawer()->runBackgroundAnimation(LotteryKind::Scatter);
    playSound(getSoundScatterAnimation());
    return animations;
}

void Scene::finishCollecting(float) {
    stopWinningLines();
    setMistVisible(false);
    finishRoundAction(&collecting);
}
