#pragma once

#include "Classes/Play/Bonus/MultipleSingleSelectionBonusSceneLayer.h"

/// How the player throws the dice; the button has no direction.
enum class RadIdozDirection { None, Up, Right, Diagonal };

/// Two dice, which the player rolls by a button or a swipe until they come up with an end. The server has decided what
/// each roll brings, and which faces stand for that. A board shows the last ten rolls.
class RadIdozBonusSceneLayer : public MultipleSingleSelectionBonusSceneLayer {
public:
    PLAIN_VALUE(RadIdozDirection, RadIdozDirection, RadIdozDirection::None)  // of the roll on its way

    struct Dice {
        int first = 0, second = 0;  // 0 without any from the server
    };
    Dice getDicesFromLottery(const GameLottery* option) const;

    // ---- The intro

    float showIntroAnimation() override;
    void hideIntroAnimation() override;
    void didHideIntroAnimation() override;
    void enableGameButtonsDelayed(float = 0) { enableGameButtons(true); }

    // ---- A roll

    void initGameListeners() override;
    void enableGameButtons(bool enabled) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void layerSwiped(RadIdozDirection direction, engine::Touch* touch);
    void didPlayRound() override;
    void startPlayRound() override;
    void willStartRoundAnimations() override;
    void startRoundAnimations() override;
    /// One of the three ways in which dice fly.
    void showDice1Animation(int variant, int face);
    void showDice2Animation(int variant, int face);
    void didShowDiceAnimation() { playSoundEffect(getSoundEffect_DiceStop()); }
    void stopRoundAnimations() override { didStopRoundAnimations(); }
    void didStopRoundAnimations() override;
    void willShowRoundWinResult() override;
    void showRoundWinResult() override;
    void hideRoundWinResult() override;
    void didRecoverBonusState() override;

    // ---- The board

    void updateCurrentRoundNumberSufixLabelWithValue(int round);
    void updateRoundsResultDicesNode();

    // ---- Settings

    GAMEPLAY_NODE(engine::Node, IntroDescriptionNode)
    GAMEPLAY_NODE(engine::Node, ScoreboardNode)
    GAMEPLAY_NODE(engine::Label, CurrentRoundNumberSufixLabel)
    GAMEPLAY_NODE(engine::SpriteMenuItem, RollDiceButton)
    GAMEPLAY_NODE(engine::Node, RoundsResultDicesNode)
    GAMEPLAY_NODE(engine::Node, DicesCCB)  // wait to be thrown
    GAMEPLAY_NODE(engine::Node, Dice1CCB)
    GAMEPLAY_NODE(engine::Node, Dice2CCB)
    GAMEPLAY_NODE(engine::Node, RoundSummaryCCB)
    GAMEPLAY_NODE(engine::Node, BottomFireCCB)
    GAMEPLAY_NODE(engine::Node, IntroCCB)
    // Their nodes have the values of the faces as tags; those of the last one stand below 1 and 2.
    GAMEPLAY_NODE(engine::Node, Dice1ResultNode)
    GAMEPLAY_NODE(engine::Node, Dice2ResultNode)
    GAMEPLAY_NODE(engine::Node, RoundSummaryDicesNode)

    GAME_SETTING_FIXED(engine::String*, getDicesValuesFieldName, getString, engine::String::create("ClientOptions"),
                       "Bonus", "GameplayLayer", "DicesValuesFieldName")
    /// Of a face on the board.
    GAME_SETTING_FIXED(engine::String*, getDicePathFormat, getString, engine::String::create(), "Bonus",
                       "GameplayLayer", "DicePathFormat")
    GAME_SETTING_FIXED(float, getEnableGameButtonsDelay, getFloat, 0, "Bonus", "GameplayLayer",
                       "EnableGameButtonsDelay")
    BONUS_TIMELINE(PlayingIntroAnimationTimeline)
    BONUS_TIMELINE(PlayingFireAnimationTimeline)
    BONUS_TIMELINE(ShowingRoundSummaryAnimationTimeline)
    BONUS_TIMELINE(HidingRoundSummaryAnimationTimeline)
    BONUS_TIMELINE(ShowingBonusEndAnimationTimeline)
    BONUS_TIMELINE(HidingBonusEndAnimationTimeline)
    BONUS_TIMELINE(PlayingDicesAnimationTimeline)
    BONUS_TIMELINE(PlayingDiceAnimationTimeline)  // with places for the way of throwing, 1 to 3, and the die
    BONUS_SOUND(getSoundEffect_DiceRoll, "SoundEffect_DiceRoll")
    BONUS_SOUND(getSoundEffect_DiceStop, "SoundEffect_DiceStop")
    BONUS_SOUND(getSoundEffect_VO_Dices, "SoundEffect_VO_Dices")  // with a place for the sum
    BONUS_SOUND(getSoundEffect_VO_Dices_DoubleDeuce, "SoundEffect_VO_Dices_DoubleDeuce")
    BONUS_SOUND(getSoundEffect_VO_KeepRolling, "SoundEffect_VO_KeepRolling")
    BONUS_TEXT(BonusGameplayLayerFormatCurrentRoundNumberSuffix, "")
    BONUS_TEXT(BonusGameplayLayerStaticCurrentRoundNumberSuffixSt, "")
    BONUS_TEXT(BonusGameplayLayerStaticCurrentRoundNumberSuffixNd, "")
    BONUS_TEXT(BonusGameplayLayerStaticCurrentRoundNumberSuffixRd, "")
    BONUS_TEXT(BonusGameplayLayerStaticCurrentRoundNumberSuffixTh, "")

private:
    Dice getLastRoll() const { return rolls.empty() ? Dice{} : rolls.back(); }
    void showDicesAnimation() { runTimeline(getDicesCCB(), getPlayingDicesAnimationTimeline()); }
    engine::String* getThrowTimeline(int variant, int die) const;
    void showRoundSummaryAnimation(const engine::String* timeline);
    void hideRoundSummaryAnimation(const engine::String* timeline);
    void playSumVoice() const;
    void leaveRoll(float);
    void showScoreboard();

    std::vector<Dice> rolls;
};
