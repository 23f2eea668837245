/*
 * Lets stars fly to an enlarged copy of the level bar in an overlay, then fills the bar, brings
 * the level up to date and closes. The init function opens the overlay, places the copy and starts
 * the flight; the arrival of the last star schedules the two delayed steps. The stored experience
 * chooses between two modes: raising the player's level at the end, or showing a rise that the
 * player has had already.
 */
#include "Classes/GUI/Widgets/LevelStarsAnimationLayer.h"

using engine::Rect;

bool LevelStarsAnimationLayer::init(Rect source, Rect destination, double levels, double experience,
                                    CollectedCoinsAnimationType type, CollectedCoinsAnimationDelegate* delegate,
                                    int starsCount, bool playSound, bool hideDim) {
    experienceAfterLevelUp = experience;
    openOverlay(chooseDuplicate("Level", "LevelLobby"), hideDim);
    if (auto* back = getElement() ? getElement()->getXpProgressBack() : nullptr)
        back->setColor(barColor());
    placeDuplicate();
    if (!init("level", source, placeOrTarget(destination), levels, type, delegate, starsCount, playSound, hideDim,
              false)) {
        // The overlay was opened before the flight could fail, so it has to be closed again here.
        closeOverlay();
        return false;
    }
    showDuplicate();
    if (experience == alreadyReached)
        showLevelBefore();
    return true;
}

void LevelStarsAnimationLayer::showLevelBefore() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    if (!player || !getElement())
        return;
    // Works on a copy so that the player's own rank stays untouched. With rank 7 and 2 levels won,
    // the bar starts at 5; the result doesn't go below 0.
    auto* before = player->copy();
    before->setRank(engine::String::create(
        std::to_string(std::max(0, player->getRankNumber() - static_cast<int>(getTotalBalanceChange())))));
    getElement()->setLevel(before);
}

void LevelStarsAnimationLayer::placeDuplicate() {
    const auto* original = rootOfOriginal(&HUDController::getLevelNodeController);
    if (!original || !getDuplicate())
        return;
    getDuplicate()->setDesiredPosition(original->convertToWorldSpaceAR({original->getSizeScaled().width / 2, 0}));
    getDuplicate()->setDesiredAnchorPoint({0.5f, 0.5f});
    // Relative to the original's scale: at 0.5 the copy starts with 0.65 and may grow to 0.7.
    getDuplicate()->setInitialScale(original->getScale() * 1.3f);
    getDuplicate()->setMaximumScale(original->getScale() * 1.4f);
}

void LevelStarsAnimationLayer::allCoinsArrived() {
    if (auto* bar = getElement())
        bar->setXp(100, true);
    // The level changes half a second after the bar begins to fill, and the overlay closes half a
    // second after that, so the new level can be seen on the bar.
    scheduleOnce(&LevelStarsAnimationLayer::updateLevelsDelayed, 0.5);
    scheduleOnce(&LevelStarsAnimationLayer::closeDelayed, 1);
}

void LevelStarsAnimationLayer::updateLevelsDelayed(float) {
    // The player's data holds the new level already, so adding the levels again would count them
    // twice; the bar just catches up with it.
    if (experienceAfterLevelUp == alreadyReached) {
        if (getElement())
            getElement()->synchronizeLevelProgress();
        return;
    }
    updatePlayer([this](ZuvPlayer& player) {
        const int rank = player.getRankNumber() + static_cast<int>(getTotalBalanceChange());
        player.setRank(engine::String::create(std::to_string(rank)));
        player.setXP(experienceAfterLevelUp);
    });
}

void LevelStarsAnimationLayer::closeDelayed(float) {
    if (auto* bar = getElement())
        bar->cleanUpController();
    closeAndLeave(0);
}
