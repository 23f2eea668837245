#pragma once

#include "Classes/Play/Bonus/MultipleUserSelectionBonusSceneLayer.h"

/// What the display above the banknotes says.
enum class ZozUzuvivBonusDisplayState { Welcome, RoundNumber, CurrentOffer, Hints };

/// A wall of banknotes. In each round some of them light up, whose values make the offer. A display announces it, and
/// gives a hint whether to take it. The server has decided the offers, and which banknotes stand for them.
class ZozUzuvivBonusSceneLayer : public MultipleUserSelectionBonusSceneLayer {
public:
    struct Banknote {
        int reel, row, value;
    };
    using Banknotes = std::vector<Banknote>;
    void initBanknotes();
    void initBanknotesLabels();
    std::vector<int> getRoundWinNumbers() const;
    /// The first ones with these values.
    void mapWinNumbersToBanknotes();
    void highlightWinBanknotes(bool lit);

    // ---- The course of a round

    void initGameLayers() override;
    void initGameListeners() override;
    void didLoadGameUI() override;
    float showIntroAnimation() override;
    void willShowIntroAnimation() override { handleWelcomeDisplayAnimation(); }
    void hideIntroAnimation() override;
    void enableGameButtons(bool enabled) override;
    void didActivateBonusRound() override;
    void willStartRoundAnimations() override;
    void startRoundAnimations() override;
    void stopRoundAnimations() override;
    void didStopRoundAnimations() override;
    void willShowRoundWinResult() override;
    void showRoundWinResult() override;
    void hideRoundWinResult() override;
    void didTakePrize() override;
    void updateCurrentRoundNumberLabelWithValue(int round) override;

    // ---- The display. A message goes before the next one comes

    void handleWelcomeDisplayAnimation();
    void handleRoundNumberDisplayAnimation();
    void handleCurrentOfferDisplayAnimation();
    /// Once in a round; then the offer comes back.
    void handleHintsDisplayAnimation(float = 0);
    /// Whether the player can expect more of the next rounds.
    bool isNextRoundBest() const;
    void stopDisplayAnimation();

    // ---- Settings

    GAMEPLAY_NODE(engine::Node, IntroCCB)
    GAMEPLAY_NODE(engine::Node, MoneyCCB)
    GAMEPLAY_NODE(engine::Node, DisplayCCB)
    GAMEPLAY_NODE(engine::SpriteMenuItem, TakePrizeButton)
    GAMEPLAY_NODE(engine::SpriteMenuItem, PlayNextRoundButton)
    GAMEPLAY_NODE(engine::Label, BestPlaySaysLabel)

    // Tags of the banknotes' lights and labels in the MoneyCCB; below them come the reel and the row, from 1 on.
    GAME_SETTING_FIXED(int, getMoneyCCBSpritesTag, getInt, 1, "Bonus", "GameplayLayer", "MoneyCCBSpritesTag")
    GAME_SETTING_FIXED(int, getMoneyCCBLabelsTag, getInt, 2, "Bonus", "GameplayLayer", "MoneyCCBLabelsTag")
    GAME_SETTING_FIXED(int, getMoneyCCBValueLabelTag, getInt, 1, "Bonus", "GameplayLayer", "MoneyCCBValueLabelTag")
    /// What the banknotes are worth: a list for each reel.
    GAME_SETTING_FIXED(engine::Array*, getDollarsReels, getArray, engine::Array::create(), "Bonus", "GameplayLayer",
                       "DollarsReels")
    GAME_SETTING_FIXED(engine::String*, getMultipliersValuesFieldName, getString, engine::String::create("SumSubSet"),
                       "Bonus", "GameplayLayer", "MultipliersValuesFieldName")
    GAME_SETTING_FIXED(float, getHintsDisplayAnimationDelay, getFloat, 0, "Bonus", "GameplayLayer",
                       "HintsDisplayAnimationDelay")

    BONUS_TIMELINE(IntroAnimationTimeline)
    BONUS_TIMELINE(BanknotesPlayingAnimationTimeline)
    BONUS_TIMELINE(DisplayWelcomeShowingAnimationTimeline)
    BONUS_TIMELINE(DisplayWelcomeHidingAnimationTimeline)
    BONUS_TIMELINE(DisplayRoundNumberShowingAnimationTimeline)
    BONUS_TIMELINE(DisplayRoundNumberHidingAnimationTimeline)
    BONUS_TIMELINE(DisplayCurrentOfferShowingAnimationTimeline)
    BONUS_TIMELINE(DisplayCurrentOfferHidingAnimationTimeline)
    BONUS_TIMELINE(DisplayHints1ShowingAnimationTimeline)  // in the first round
    BONUS_TIMELINE(DisplayHints2ShowingAnimationTimeline)

    BONUS_SOUND(getSoundEffect_Pick_Dollars, "SoundEffect_Pick_Dollars")
    // With a place for the round, from 1 on.
    BONUS_SOUND(getSoundEffect_Offer_Lights_Up, "SoundEffect_Offer_Lights_Up")
    BONUS_SOUND(getSoundEffect_VO_Round, "SoundEffect_VO_Round")
    BONUS_SOUND(getSoundEffect_VO_RoundFinal, "SoundEffect_VO_RoundFinal")
    BONUS_SOUND(getSoundEffect_VO_YourOffer, "SoundEffect_VO_YourOffer")
    BONUS_SOUND(getSoundEffect_VO_Winner, "SoundEffect_VO_Winner")

    BONUS_TEXT(BonusGameplayFirstOffer, "")
    BONUS_TEXT(BonusGameplaySecondOffer, "")
    BONUS_TEXT(BonusGameplayThirdOffer, "")
    BONUS_TEXT(BonusGameplayFourthOffer, "")
    BONUS_TEXT(BonusGameplayBestPlaySaysFormat, "")
    BONUS_TEXT(BonusGameplayBestPlaySaysTakeOffer, "")
    BONUS_TEXT(BonusGameplayBestPlaySaysTryAgain, "")

private:
    using State = ZozUzuvivBonusDisplayState;
    void changeDisplay(State next);
    void showDisplay(float = 0);
    void didShowDisplay();
    const engine::String* getShowingTimeline() const;
    const engine::String* getHidingTimeline() const;
    void playRoundSound(const engine::String* format) const;
    void playMessageVoice() const;

    Banknotes banknotes, winBanknotes;
    State displayState = State::Welcome;
    bool hasHint = false;
    bool isBetweenMessages = false;
};
