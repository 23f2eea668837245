#pragma once

#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Play/Scene/GameRoundsSceneLayer.h"
#include "Classes/Utils/Objects/Optional.h"

/// Scatters and the free rounds that they bring, with their popups: the welcome, more free rounds within free rounds,
/// and the summary, which the player may share with friends.
class GameFreeRoundsSceneLayer : public GameRoundsSceneLayer,
                                 public FreeSpinsSummaryPopupLayerDelegate,
                                 public ScatterRoundsWelcomePopupLayerDelegate,
                                 public ScatterRoundsWelcomePopupLayerDataSource,
                                 public ScatterRoundsInScatterPopupLayerDelegate,
                                 public ScatterRoundsInScatterPopupLayerDataSource {
public:
    // ---- Scatters

    virtual void showScatterAnimation();
    virtual void didFinishScatterAnimation();
    virtual void showScatterWelcome();
    virtual void didHandleScatterWelcome();
    void scatterRoundsWelcomePopupDidClose() override { didHandleScatterWelcome(); }
    int getScatterRoundsWelcomePopupRoundsCount() override;
    virtual void handleScatter();
    virtual void didHandleScatter();

    // ---- Free rounds

    virtual void handleBeforeFirstCompleteFreeRoundOfAnyKind();
    virtual void didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
    virtual void handleScatterInScatter();
    virtual void didHandleScatterInScatter();
    void scatterRoundsInScatterPopupDidClose() override { didHandleScatterInScatter(); }
    int getScatterRoundsInScatterPopupRoundsCount() override { return getScatterRoundsWelcomePopupRoundsCount(); }

    // ---- Their summary

    virtual void showFreeRoundsSummary();
    virtual void didHandleFreeRoundsSummary(bool withShareCheckBox);
    /// The event that the summary's end answers with.
    PLAIN_OBJECT(QuellarGameEvent, FreeSpinsSummaryHandleEvent)
    void dispatchFreeSpinsSummaryHandleEvent();
    virtual bool presentFreeSpinsCongratulationsPopup();
    virtual bool presentScatterCongratulationsPopup();
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    virtual float getFreeSpinsPopupScale() const;
    GAME_SETTING(long long, getReductionTresholdForFreeRoundsSummaryWin, getLongLong, 1'000'000'000, "Game", "Popup",
                 "FreeSpinsSummary", "ReductionThreshold")
    GAME_SETTING(int, getMaxLengthResumeWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForWinValue")
    GAME_SETTING(int, getMaxLengthFormulaWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForFormulaWinValue")
    GAME_SETTING(int, getMaxLengthFormulaWinValueForSingleRound, getInt, 8, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForWinValueForSingleRound")

    // ---- Gifts for friends

    /// Answers whether the player is asked to send gifts, too. The round waits for that.
    virtual bool shareFreeRoundsCoupon();
    void giftsPopupSentGift(engine::Array* gifts, ServerAPIResultCode code) override;
    void giftsPopupDidClose() override;

protected:
    // The summary of all free rounds, of those that were a gift, and of those that scatters brought.
    void prepareFreeRoundsSummary();
    void prepareFreeCreditsSummary();
    void prepareScatterCreditsSummary();

private:
    void trackSummary(long long rounds) const;
    FreeRoundsSummary summarize(long long multiplier) const;

    // In the summary's popup, in place of the free rounds' own.
    Optional<long long> summaryRounds;
    Optional<double> summaryWin;
};
