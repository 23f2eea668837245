#pragma once

#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Widgets/BusySpinner.h"

class GameZone;
class PlayLotteryResult;
class QuellarGameSceneLayer;

/// The popups that every game waits for, whatever it is: a round that an earlier visit has left, a new level, a higher
/// status and a jackpot.
class GameInterruptions : public engine::Object,
                          public IncompleteRoundPopupLayerDelegate,
                          public LevelClearedPopupLayerDelegate,
                          public StatusUpgradePopupLayerDelegate,
                          public GameEventPopupLayerDelegate,
                          public ShareJackpotWinDelegate {
public:
    explicit GameInterruptions(QuellarGameSceneLayer* scene) : scene(scene) {}

    // ---- A round that an earlier visit has left

    void handleIncompleteRound();
    void incompleteRoundPopupContinueClicked() override;
    void incompleteRoundPopupSkipClicked() override;

    // ---- A new level

    void handleLevelCleared();
    void didHandleLevelCleared();
    void checkLoadPunchProgram();
    void levelClearedPopupShareClicked() override;
    void levelClearedPopupCloseClicked() override;
    void levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) override;
    /// A banner tells of new levels while others are recent.
    void countRound();
    /// Until so many rounds after the last one, unless the server has another number.
    int getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup() const;
    /// In the banner of another game that the level has unlocked.
    void gameUnlockedPopupPlayClicked(GameZone* zone);

    // ---- A higher status

    void handleLoyaltyStatusRaised();
    void didHandleLoyaltyStatusRaised();
    void statusUpgradePopupLayerDidClose() override { didHandleLoyaltyStatusRaised(); }

    // ---- A jackpot

    void handleJackpotWin();
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer*) override;
    void shareGameJackpotWin() override;

private:
    void incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary* figures);
    /// Whether the player would rather see a banner than a popup.
    bool shouldShowClearedTicker() const;
    void showGameUnlockedTicker();

    QuellarGameSceneLayer* scene;  // owns it
    BusySpinner reportSpinner;
    int roundsSinceLevelUp = -1;  // not counted before the first one
};
