#pragma once

#include <array>
#include <set>

#include "Classes/Play/Bonus/EqualPicks.h"
#include "Classes/Play/Bonus/MultipliedGroupSelectionBonusSceneLayer.h"

class CCBLayer;

/// The player turns cards until three of one value lie there. He does so for free games, for what multiplies their
/// wins, and for coins. In free games there is one step only, which brings more of them and no coins.
class RarodIreBonusSceneLayer : public MultipliedGroupSelectionBonusSceneLayer {
public:
    bool isAdditionalBonus() const { return getStepsCount() == 1; }

    // ---- A step: it is announced, then the cards can be turned

    /// There is none to begin with.
    void showWelcomePage() override;
    void onPrepareUIComplete() override;
    void onGameplayStarted() override;
    void onIntroFinished();
    void onNewRoundStarted() override;
    void onNewStepStarted() override;
    float getDelayForProceedToNextBonusStep() override { return 4; }

    // ---- Cards

    void selectionItemClicked(engine::Object* button) override;
    void sendSettleBonus() override;
    bool shouldStartNewRound() override;
    bool isButtonMarkedAsSelected(const engine::Object* button) const { return markedButtons.contains(button); }
    void setButtonMarkedAsSelected(const engine::Object* button) { markedButtons.insert(button); }
    void clearIndicators();

    // ---- After a restart: the step in which the player has left, with its cards; the summary when he had turned them
    // all

    bool shouldRecoverState() const override;
    void onStateRecovered() override;
    /// No card is turned, and nothing is won.
    void onRecoverGamePlayStarted();

    // ---- The summary

    void showCongratulationsPage() override;
    /// Tells the game of its free rounds.
    void updateCorrespondingAmountLabel() const;
    double calculateWinSum() const override;
    engine::String* constructWinValue() override { return formatCoins(calculateWinSum()); }

private:
    /// What the pages show in a step.
    struct Look {
        engine::Node* title;
        engine::String *intro, *cards, *win;
        engine::Point winValueOffset;
    };
    Look getLook() const;
    /// Of the step's window and of the prices of its cards, from 1 on.
    int getPlace(int step) const { return isAdditionalBonus() ? 2 : step + 1; }
    void announceStep();
    void showResultWindows();
    void showPrices();

    void clearTable();
    void turnCard(const engine::MenuItem* button);
    void recoverCards();
    void lightEqualCards();
    void evaluatePick(float) { proceedToNextRound(); }

    void countResult();
    void showResult();
    void moveWinValue(engine::Point offset);
    void leave(float) { onExitButtonClicked(); }
    static engine::String* formatCoins(double value);

    EqualPicks picks;  // of the step
    std::set<const engine::Object*> markedButtons;
    std::array<int, 3> roundResults{};  // of the steps
    engine::Point headerWinLabelHomePosition;

public:
    // ==== RarodIreBonusTable.cpp
    //
    // The table of the card bonus: its pages with their settings and nodes, and the little layouts that lie over a card
    // once it is turned.

    void inflatePagesToLayers() override;
    // The summary has its own labels for the formula.
    engine::Label* getCongratulationsWinCalculationLabel() const override { return nullptr; }
    engine::Label* getCongratulationsWinCalculationDescriptionLabel() const override { return nullptr; }

    // ---- Options

    /// From 0 on, by the number in the option's name; cards of one value have the same.
    int rewardIndexFromLottery(const GameLottery* option) const;
    /// What a card shows: 1 for free games, 2 for their multiplier, 3 for coins, 0 for anything else.
    int getCardKind(const GameLottery* option) const;
    /// The kind of the last pick.
    int checkRewardTypeForCurrentRound() const { return getCardKind(getSelectedLottery()); }
    /// As it is written: the server counts coins by the bet on one line, the player by his whole bet.
    int getShownValue(const GameLottery* option) const;

    // ---- Animations

    /// Answers the timeline's length in seconds; 0 for a node without any. The completion is called once in any case.
    float runTimelineAnimation(engine::Node* node, const engine::String* name, engine::CallSelector completion = {});
    CCBLayer* createCardCCBLayer(int kind);
    CCBLayer* createFireCCBLayer();
    /// Shows the value in the label number `index`, each of which has its own colour.
    CCBLayer* createCardRewardLabelCCBLayer(int index, int value);
    void showCardAnimationForSelectionBtn(const engine::Node* button, float delay, const engine::String* timeline);
    void showFireAnimationForSelectionBtn(const engine::Node* button, float delay, const engine::String* timeline);
    void showRewardValueForSelectionBtn(const engine::Node* button, float delay, const engine::String* timeline);

#define CARD_SETTING(Type, Name, read, missing, section) \
    GAME_SETTING(Type, get##Name, read, missing, "Bonus", section, #Name)

#define CARD_DELAY(Name, missing) CARD_SETTING(float, Name, getFloat, missing, "Delays")
    CARD_DELAY(CardButtonAnimationStartDelay, 0.1f)
    CARD_DELAY(FireButtonAnimationStartDelay, 0.15f)
    CARD_DELAY(RewardButtonAnimationStartDelay, 0.15f)
    CARD_DELAY(DelayForNextRound, 0.5f)
    CARD_DELAY(FireButtonAnimationMatchDelay, 1)
    CARD_DELAY(RezultAnimationDelay, 1.5f)
    CARD_DELAY(HeaderWinAnimationDelay, 0.1f)
    CARD_DELAY(WinValueMoveDelay, 1)
    CARD_DELAY(WinValueMoveTime, 0.75f)
    CARD_DELAY(DelayForExitAdditionalBonus, 2)
    CARD_DELAY(SoundWellDoneDelay, 0.2f)
    CARD_DELAY(SoundWelcomeDelay, 0.2f)
    CARD_DELAY(SoundPickDelay, 0.2f)
#undef CARD_DELAY

#define CARD_TEXT(Name, missing, section) \
    CARD_SETTING(engine::String*, Name, getString, engine::String::create(missing), section)
    CARD_TEXT(IntroTimeLineName, "intro", "Time Lines")
    CARD_TEXT(DefaultTimeLineName, "Default Timeline", "Time Lines")
    CARD_TEXT(CardToScatterTimeLineName, "card to scatter", "Time Lines")
    CARD_TEXT(CardTransformationTimeLineName, "card transformation", "Time Lines")
    CARD_TEXT(ShowRewardLabelTimeLineName, "show reward label", "Time Lines")
    CARD_TEXT(WinAnimationTimeLineName, "win animation", "Time Lines")
    CARD_TEXT(FireAnimationTimeLineName, "fire animation", "Time Lines")
    CARD_TEXT(LotteryNameFormat, "BonusOption%d", "Formats")
    CARD_TEXT(RarodIreRewardValueFormat, "%d", "Formats")
    CARD_TEXT(RarodIreXRewardValueFormat, "%dx", "Formats")
    CARD_TEXT(RewardNameForFirstRound, "Scatter", "RewardTypes")
    CARD_TEXT(RewardNameForSecondRound, "ScatterRoundMultiplier", "RewardTypes")
    CARD_TEXT(RewardNameForThirdRound, "Multiplier", "RewardTypes")
#undef CARD_TEXT

    // Single tags, and how many cards of one value complete a step.
#define CARD_NUMBER(Name, missing) CARD_SETTING(int, Name, getInt, missing, "TagPaths")
    CARD_NUMBER(TagPathCardTransformationContainerNode, 220)
    CARD_NUMBER(TagPathFireTransformationContainerNode, 225)
    CARD_NUMBER(TagPathCardRewardLabelsContainerNode, 230)
    CARD_NUMBER(TagPathMatchScatterIndicatorNode, 1510)
    CARD_NUMBER(TagPathMatchIndicatorOffNode, 7000)
    CARD_NUMBER(TagPathMatchIndicatorOnNode, 7100)
    CARD_NUMBER(HowManyEqualValuesNeedToChoose, 3)
    CARD_NUMBER(RezultCCBNodeTag, 12)
    CARD_NUMBER(RezultCCBLabelContainerTag, 13)
    CARD_NUMBER(RezultCCBLabelTag, 14)
#undef CARD_NUMBER
#undef CARD_SETTING

    // From where the win value flies, in each step.
#define CARD_POINT(Name) GAME_SETTING(engine::Point, get##Name, getPoint, {}, "Bonus", #Name)
    CARD_POINT(AdditionalPointWinValueMove1)
    CARD_POINT(AdditionalPointWinValueMove2)
    CARD_POINT(AdditionalPointWinValueMove3)
#undef CARD_POINT

    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getSoundCardSelect, "SoundCardSelect")
    BONUS_SOUND(getSoundCardSelect2, "SoundCardSelect2")
    BONUS_SOUND(getSoundCardSelect3, "SoundCardSelect3")
    BONUS_SOUND(getSoundMatch3Card, "SoundMatch3Card")
    BONUS_SOUND(getSoundNextScreen, "SoundNextScreen")
    BONUS_SOUND(getSoundWinningSummary, "SoundWinningSummary")
    BONUS_SOUND(getSoundWelcomeVO, "SoundWelcomeVO")
    BONUS_SOUND(getSoundPickVO, "SoundPickVO")
    BONUS_SOUND(getSoundWeelDoneVO, "SoundWeelDoneVO")

    BONUS_TEXT(IntroRoundNameStep1, "")
    BONUS_TEXT(IntroRoundNameStep2, "")
    BONUS_TEXT(IntroRoundNameStep3, "")
    BONUS_TEXT(IntroRoundNameStep4, "")
    BONUS_TEXT(BonusMatchType1, "")
    BONUS_TEXT(BonusMatchType2, "")
    BONUS_TEXT(BonusMatchType3, "")
    BONUS_TEXT(BonusMatchType3_Bonus, "")
    BONUS_TEXT(RezLabel1Text, "")
    BONUS_TEXT(RezLabel2Text, "")
    BONUS_TEXT(RezLabel3Text, "")
    BONUS_TEXT(WinType1Text, "")
    BONUS_TEXT(WinType2Text, "")
    BONUS_TEXT(WinType3Text, "")
    BONUS_TEXT(WinType4Text, "")

#define CARD_NODE(Type, Name) BONUS_NODE(engine::Type, Name, GameplayLayer, "TagPaths", #Name)
    CARD_NODE(Node, IntroNode)  // announces a step
    CARD_NODE(Node, LeftBarArrowNode)
    CARD_NODE(Node, RightBarArrowNode)
    CARD_NODE(Label, IntroFreeGamesTextNode)
    CARD_NODE(Node, HeaderWinAnimationNode)  // takes the header's place when a step is won
    CARD_NODE(Node, HeaderNode)
    CARD_NODE(Label, HeaderWinLabel)
    CARD_NODE(Label, HeaderWinTypeLabel)
    CARD_NODE(Node, IndicatorNode)
    CARD_NODE(Node, RoundNameScatter)
    CARD_NODE(Node, RoundNameMultiplier)
    CARD_NODE(Node, RoundNameBonusMultiplier)
    CARD_NODE(Node, RoundNameExtraFreeGames)
    CARD_NODE(Node, MatchTextNode)  // what the cards are worth, in a node for each step
    CARD_NODE(Label, MatchTypeNode)
    CARD_NODE(Label, MatchTypeNode2)
    CARD_NODE(Node, RezultNode)  // the windows with the results of the steps
    CARD_NODE(Node, RezultWindow1)
    CARD_NODE(Node, RezultWindow2)
    CARD_NODE(Node, RezultWindow3)
    CARD_NODE(Label, RezultLabel1)
    CARD_NODE(Label, RezultLabel2)
    CARD_NODE(Label, RezultLabel3)
    CARD_NODE(Node, RezultZeroLabel1)
    CARD_NODE(Node, RezultZeroLabel2)
    CARD_NODE(Node, RezultZeroLabel3)
#undef CARD_NODE

    // The little layouts lie in these.
    engine::Node* getCardTransformationContainerNode() const {
        return findContainer(getTagPathCardTransformationContainerNode());
    }
    engine::Node* getFireTransformationContainerNode() const {
        return findContainer(getTagPathFireTransformationContainerNode());
    }
    engine::Node* getCardRewardLabelsContainerNode() const {
        return findContainer(getTagPathCardRewardLabelsContainerNode());
    }

    // On the summary page. The bonus that only brings more free games has a background and a label of its own.
#define SUMMARY_NODE(Type, Name, key) \
    engine::Type* get##Name() const { return findSummaryNode<engine::Type>(key); }
    SUMMARY_NODE(Node, CongratulationsBGContainerNode, "CongratulationsBGContainerNode")
    SUMMARY_NODE(Node, CongratulationsAdditionalBGContainerNode, "CongratulationsAdditionalBGContainerNode")
    SUMMARY_NODE(Node, QuitButton, "QuitButtonTagPath")
    SUMMARY_NODE(Node, QuitButtonText, "QuitButtonTextTagPath")
    SUMMARY_NODE(Label, CongratsBetLabel, "congratsBetLabelTagPath")
    SUMMARY_NODE(Label, CongratsBonusMultiplierLabel, "congratsBonusMultiplierLabelTagPath")
    SUMMARY_NODE(Label, CongratsNormalMultiplierLabel, "congratsNormalMultiplierLabelTagPath")
    SUMMARY_NODE(Label, CongratsScatterLabel, "congratsScatterLabelTagPath")
    SUMMARY_NODE(Label, CongratsExtraScatterLabel, "congratsExtraScatterLabelTagPath")
#undef SUMMARY_NODE

private:
    int getLinesCount() const;
    engine::Node* findContainer(int tag) const;
    static CCBLayer* createOverlay(const char* fileName, engine::Node* container);
    static void placeOverlay(CCBLayer* overlay, const engine::Node* button, float delay,
                             const engine::String* timeline);
};
