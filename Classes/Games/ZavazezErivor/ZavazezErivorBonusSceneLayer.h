/*
 * Declares a bonus scene whose layout, timings and texts come from configuration, with a fallback
 * beside most settings. Each node accessor starts from the node named before its path, so a lookup
 * such as the picked card's label passes through PickedCardCCB and PickResultCCB up to the game
 * layer. The overrides are the steps that the base class drives. The private methods divide into
 * finding rows and cards, drawing their faces, and the chain of callbacks that follows a pick,
 * with magicLottery shared between the last two.
 */
#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// Rows of cards that lie face down. In each row the player turns one over: it has a score, ends the game, or is the
/// magic card, whose value is the row's largest. Then the other cards turn, too.
class ZavazezErivorBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    // ---- The layout; paths lead on from the node before

    BONUS_NODE(engine::Node, CardsMatrixNode, GameLayer, "NodeTagPaths", "CardsMatrixNode")
    BONUS_NODE(engine::Node, PickResultCCB, GameLayer, "NodeTagPaths", "PickResultCCB")
    BONUS_NODE(engine::Node, ScoreboardCCB, GameLayer, "NodeTagPaths", "ScoreboardCCB")
    BONUS_NODE(engine::Node, CardValuesRowCCB, CardsMatrixNode, "NodeTagPaths", "CardValuesRowCCB")
    BONUS_NODE(engine::Node, CardValuesContainerNode, CardValuesRowCCB, "NodeTagPaths", "CardValuesContainerNode")
    BONUS_NODE(engine::Node, PickedCardCCB, PickResultCCB, "NodeTagPaths", "PickedCardCCB")
    BONUS_NODE(engine::Label, PickedCardWinLabel, PickedCardCCB, "NodeTagPaths", "PickedCardWinLabel")
    BONUS_NODE(engine::Node, PickedCardMagicCard, PickedCardCCB, "NodeTagPaths", "PickedCardMagicCard")
    BONUS_NODE(engine::Node, PickedCardScoreCard, PickedCardCCB, "NodeTagPaths", "PickedCardScoreCard")
    BONUS_NODE(engine::Node, PickedCardDeathCard, PickedCardCCB, "NodeTagPaths", "PickedCardDeathCard")
    BONUS_NODE(engine::Node, PickedCardWhiteCloud, PickedCardCCB, "NodeTagPaths", "PickedCardWhiteCloud")
    BONUS_NODE(engine::Label, ScoreLabel, ScoreboardCCB, "NodeTagPaths", "WinLabel")
    BONUS_NODE(engine::Node, CollectorNode, ScoreboardCCB, "NodeTagPaths", "CollectorNode")
    BONUS_NODE(engine::Node, WelcomeContentCCB, WelcomeLayer, "NodeTagPaths", "WelcomeContentCCB")
    BONUS_NODE(engine::MenuItem, StartGameButton, WelcomeContentCCB, "NodeTagPaths", "StartGameButton")
    GAME_SETTING(int, getCardsRowCCBsTag, getInt, -1, "Bonus", "NodeTagPaths", "CardsRowCCBsTag")
    GAME_SETTING(int, getCardRowNodeTag, getInt, 25, "Bonus", "NodeTagPaths", "CardRowNodeTag")
    GAME_SETTING(int, getCardsMenuTag, getInt, 5, "Bonus", "NodeTagPaths", "CardsMenuTag")

#define TIMELINE(Name, missing)                                                                                    \
    GAME_SETTING(engine::String*, get##Name, getString, engine::String::create(missing), "Bonus", "TimelineNames", \
                 #Name)
    TIMELINE(WelcomeCCBTimeline, "Default Timeline")
    TIMELINE(CardRowCCBGlowingTimeline, "Glowing Timeline")
    TIMELINE(PickedCardCCBAppearTimeline, "Appear Timeline")
    TIMELINE(PickedCardCCBRevealTimeline, "Reveal Timeline")
    TIMELINE(PickedResultCCBScoreTimeline, "Score Timeline")
    TIMELINE(PickedResultCCBMagicTimeline, "Magic Timeline")
    TIMELINE(PickedResultCCBDeathTimeline, "Default Timeline")
    TIMELINE(ShowCardRowValuesTimeline, "Show Values Timeline")
#undef TIMELINE

    GAME_SETTING(engine::Color3, getUnselectedCardTintColor, getColor, engine::Color3(128, 128, 128), "Bonus",
                 "UnselectedCardTintColor")
    GAME_SETTING(float, getMagicFlyingAnimationDuration, getFloat, 1, "Bonus", "MagicFlyingAnimationDuration")
    GAME_SETTING(float, getMagicFlyingFadeOutDuration, getFloat, 0.5f, "Bonus", "MagicFlyingFadeOutDuration")
    BONUS_TEXT(GameOver, "Game Over")

    // ---- The course of the game

    void inflatePagesToLayers() override;
    // Gives the buttons the tags from which onTableCardClicked works out the card's place.
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override;
    // The first row opens in the same way as each later one.
    void startGameplay() override { onBonusStepActivated(); }
    void onBonusStepActivated() override;
    // Bound to every card button by initClickListeners; expects the button itself as its argument.
    void onTableCardClicked(engine::Object* button);
    // Redraws finished rows only and does not open the current one.
    void onStateRecovered() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override { return describeMultipliersAsConfigured(); }
    // The running total is the label on the scoreboard, not the one on the picked card.
    engine::Label* getWinLabel() const override { return getScoreLabel(); }

private:
    /// Of the layout; its place is the step.
    std::vector<engine::Node*> getCardRowCCBs() const;
    // Null when the current step lies outside the rows of the layout, so callers have to check.
    engine::Node* getCurrentRow() const;
    /// Null for no row.
    engine::Node* getCardsMenu(const engine::Node* row) const;
    // A null node gives an empty list, which lets getCards and getButtons work on a missing row or
    // menu without checks of their own.
    static std::vector<engine::Node*> childrenOf(const engine::Node* node);
    std::vector<engine::Node*> getCards(const engine::Node* row) const;
    std::vector<engine::Node*> getButtons(const engine::Node* row) const { return childrenOf(getCardsMenu(row)); }

    // The result points into the step's own options and is not a copy.
    static const GameLottery* findMagicLottery(const BonusStep* step);
    // False for null, for an option that is no multiplier, and for the magic card, although that
    // has a value, too.
    bool isScore(const GameLottery* option) const;
    // Draws one card face up; magicLottery must already belong to the card's row.
    void setupTableCardWithLottery(const engine::Node* card, const GameLottery* option) const;
    // `picked` is a place in the current row and is left out of both cards and values.
    void setupCardRowValues(std::size_t picked);
    void setupPickedCard();
    // Needs a selected option, which onTableCardClicked has checked before.
    void showPickResult();
    void onCardAppeared();
    // Goes on only if the picked card is the magic one.
    void onValuesShown();
    void onResultShown();
    // Hides the label it is given and lets a copy fly; without a collector it does nothing.
    void sendToCollector(engine::Label* value);
    // `key` names an entry under "Bonus", "Audio" in the configuration, not a sound file.
    void playOwnSound(const char* key) const;

    // Not owned, and compared by address, so an equal reward on another option does not count as
    // magic.
    const GameLottery* magicLottery = nullptr;  // of the row that shows at the moment
    // A place within the row, 0 to 7, being the remainder of the button's tag.
    std::size_t pickedCard = 0;
};
