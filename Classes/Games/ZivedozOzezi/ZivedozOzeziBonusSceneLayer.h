/*
 * Declares the scene of a picking game whose methods form a chain of stages: welcome popup, gifts,
 * guests' items, summary. Settings, sounds and nodes come from macros keyed by configuration
 * paths, so the looks and timings live outside the code. Methods that take an unnamed float or
 * engine object have the shape of timer and animation callbacks, and their defaults let them be
 * called directly as well. The picks share one set of state: the counter of equal picks, the items
 * picked so far, the item being touched and the flag that tells whether a pick is awaited.
 */
#pragma once

#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/Bonus/EqualPicks.h"
#include "Classes/Utils/Sound/SoundID.h"

/// The gifts of six guests. They run past until the player stops them, and open: each guest has a prize. Then he looks
/// for guests behind hidden items, until he has found one of them three times.
class ZivedozOzeziBonusSceneLayer : public BaseGameBonusSceneLayer {
public:
    // ---- Settings

    GAME_SETTING(float, getShowGiftsValuesDelay, getFloat, 0, "Bonus", "Animation", "ShowGiftsValuesDelay")
    GAME_SETTING(float, getProceedToNextRoundDelay, getFloat, 0, "Bonus", "Animation", "ProceedToNextRoundDelay")
    GAME_SETTING(float, getShowSummaryPageDelay, getFloat, 0, "Bonus", "Animation", "ShowSummaryPageDelay")
    GAME_SETTING(float, getSummaryWinLabelAnimationDuration, getFloat, 0, "Bonus", "Animation",
                 "SummaryWinLabelAnimationDuration")
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")
    BONUS_SOUND(getWelcomePopupOpenSound, "WelcomePopupOpenSound")
    BONUS_SOUND(getWelcomePopupCloseSound, "WelcomePopupCloseSound")
    BONUS_SOUND(getSummaryPopupSound, "SummaryPopupSound")
    BONUS_SOUND(getGiftsMovementSound, "GiftsMovementSound")
    BONUS_SOUND(getGiftsStopSound, "GiftsStopSound")
    BONUS_SOUND(getGiftOpeningSound, "GiftOpeningSound")
    BONUS_SOUND(getGiftsLabelsMovementSound, "GiftsLabelsMovementSound")
    BONUS_SOUND(getItemSelectionSound, "ItemSelectionSound")
    BONUS_SOUND(getItemHighlightingSound, "ItemHighlightingSound")
    BONUS_SOUND(getItemMatchSound, "ItemMatchSound")

    // ---- Nodes

    engine::Layer* getMainBonusLayer() const { return mainBonusLayer; }
// The name serves twice: it becomes part of the getter and, through #Name, the last key under
// which the tag path is configured. Renaming a node here therefore needs the same change in the
// configuration.
#define NODE(Type, Name, Container) BONUS_NODE(Type, Name, Container, "TagPath", #Name)
    // The last argument names the node that holds the wanted one. Most hang on the main layer, but
    // the stop button is sought in its own container and the exit button and win label in the
    // summary page.
    NODE(engine::MenuItem, SmallCloseWelcomePopupBtn, MainBonusLayer)
    NODE(engine::MenuItem, BigCloseWelcomePopupBtn, MainBonusLayer)
    NODE(engine::Node, StopGiftsSelectionBtnContainer, MainBonusLayer)
    NODE(engine::MenuItem, StopGiftsSelectionBtn, StopGiftsSelectionBtnContainer)
    NODE(engine::Node, GiftsLabelsContainer, MainBonusLayer)
    NODE(engine::Node, FirstMomentsIconCCB, MainBonusLayer)
    NODE(engine::Node, SelectionItemsContainer, MainBonusLayer)
    NODE(engine::Node, CharacterHUDsContainer, MainBonusLayer)
    NODE(engine::Node, SummaryPopupPage, MainBonusLayer)
    NODE(engine::MenuItem, ExitBonusGameBtn, SummaryPopupPage)
    NODE(engine::Label, SummaryWinLabel, SummaryPopupPage)
#undef NODE

    // ---- The course

    void createGUI() override;
    // Reads the step at index 0 anew on each call and keeps no copy, so its callers share one
    // source for the state of the game.
    BonusStep* getBonusStep() const { return getStep(0); }
    bool shouldRecoverState() const;
    void showWelcomePage();
    void didShowWelcomePopup(engine::Object* = nullptr);
    void didShowGiftsInteractionStage(engine::Object* button);
    void showGiftsValues(float = 0);
    void showCharactersInteractionStage(float = 0);
    void showSummaryPage(float = 0);
    void didShowSummaryPopup(engine::Object* = nullptr);

    // ---- The guests, from 1 on

    static constexpr int charactersCount = 6;
    /// 0 for none.
    static int getCharacterType(const GameLottery* option);
    // Expects a guest from 1 to charactersCount. A 0 from getCharacterType stands for no guest and
    // must be sorted out before it gets here.
    double getGiftValue(int character) const;

    // ---- Picks

    /// Waits for one.
    bool isNewRoundStarted() const { return newRoundStarted; }
    void onNewRoundStarted(float = 0);
    void handleCharacterIconSelection(engine::Node* item);
    void proceedToNextRound(float = 0);
    engine::String* constructWinAmountLabelValue(double value) { return formatWin(value); }

    // These four follow one finger. By the convention of Cocos2d touch delegates, the later three
    // come only for a touch that this one has claimed by returning true.
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;

private:
    void handleInitialization();
    void moveGiftsIntoWindow();
    void configureCharacterHUDs();
    void onStateRecovered();
    void showGiftsInteractionStage();
    void activateHUDs();
    void leave(float);

    void run(const char* timeline) const;
    engine::Node* getGift(int character) const;
    engine::Node* getPrizeLabel(int character) const;
    engine::Node* getHUD(int character) const;
    void updateCorrespondingCharacterHUD(const GameLottery* option, bool animated);

    engine::Node* findItem(const engine::Touch* touch) const;
    bool isOpen(const engine::Node* item) const;
    void highlight(engine::Node* item);
    void reveal(engine::Node* item, GameLottery* option, bool instantly);
    bool canGoOn() const;

    // Strong pointers keep these two nodes alive for as long as the scene refers to them, unlike
    // the plain pointers to items below.
    StrongPointer<engine::Layer> mainBonusLayer;
    StrongPointer<engine::Node> giftsLine;
    SoundID giftsMovementSound;
    EqualPicks picks;
    // Plain pointers do not keep the items alive, so an entry must not be used once the layout has
    // dropped its nodes.
    std::vector<engine::Node*> selectedItems;  // in the order of the picks; the layout holds them
    // Null while no item is touched, so it needs a check before use.
    engine::Node* selectedItem = nullptr;      // under the finger
    // False at first, so a touch that comes before the first round of picks finds no pick awaited.
    bool newRoundStarted = false;
};
