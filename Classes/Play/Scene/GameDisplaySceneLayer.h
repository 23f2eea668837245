#pragma once

#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/Scene/GameMultiplierSceneLayer.h"

/// The figures of a game: balance, bet, wins and free rounds, on the control bar and in the info layer.
class GameDisplaySceneLayer : public GameMultiplierSceneLayer,
                              public ActivePlayerUpdateListener,
                              public ExtraXpServiceListener {
public:
    // ---- The player and his bet

    virtual void updateBalance();
    virtual void updateNumLines();
    virtual void updateBet();
    virtual void updateTotalBet();
    virtual void updateMaxBetIndicator();
    void updateBetControlButtons();
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool flag) override;
    void onExtraXpModeUpdated() override { updateMaxBetIndicator(); }
    void dispatchEvent(QuellarGameEvent* event) override;

    // ---- The win

    virtual void animateWinUpdate();
    virtual void animateBonusWinUpdate();
    /// After the win field.
    virtual void updateWin() {}
    virtual float getUpdateWinDelay() const { return 0.1f; }
    virtual float getWinValueUpdateAnimationDuration() const { return 1.5f; }
    bool isWinLabelAnimationAllowed() const override;
    /// A text to go with the last win, rarely the same twice in a row.
    engine::String* getCongratulatoryWinMessage() override;
    PLAIN_OBJECT(engine::String, LastCongratulatoryWinMessage)

    // ---- Free rounds

    virtual void showFreeRoundsInfo();
    /// Whether the sum of the free rounds counts up with each win.
    virtual bool getIsTotalWinLabelIncreasedBy() const { return false; }
    PLAIN_VALUE(int, ScatterMultiplier, 0)
    /// What the player's last choice has made of it.
    PLAIN_VALUE(int, ScatterMultiplierFromUpdateLotteryCardPropertiesResult, 1)

    // ---- Texts: their lengths and limits, and numbers that count up

    virtual int getMaxLengthForBet() const { return 5; }
    virtual int getMaxLengthForTotalBet() const { return 5; }
    virtual long long getReductionTresholdForBalance() const { return 10'000'000; }
    virtual long long getReductionTresholdForWin() const { return 10'000'000; }
    engine::String* convertToFormatThousandSeparator(double value);
    engine::String* formatStringFromNumberByWinnerPaidDisplayPolicy(double value);
    engine::String* convertToBalanceDisplayString(double value);
    virtual engine::IntervalAction* createIncreaseNumberAnimation(double start, double increase, float duration);
    virtual engine::IntervalAction* createIncreaseNumberAnimationByWinnerPaidDisplayPolicy(double start,
                                                                                           double increase,
                                                                                           float duration);

protected:
    /// The win field keeps its value when the reels stop: for rounds that belong together.
    bool keepsWinField = false;
    /// The win has been counted into the field, or is on its way.
    bool winFieldAnimated = false;

private:
    bool lastMaxBetState = false;
};
