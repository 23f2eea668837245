/*
 * Declares a popup that is at once the view of the daily bonus, the data source and delegate of
 * its slot machine, and the one who talks to the server. The machine calls back for each cell it
 * needs, and the callbacks read what the answer has left in the members, so those must be filled
 * before the reels brake. Timers, clicks and the answer meet in bonusState and a few flags, which
 * decide who may go on. Nodes are held by weak pointers, because the scene owns them; the bonus
 * and the server's answer are held by strong ones.
 */
#pragma once

#include <string>
#include <vector>

#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineLayer.h"
#include "Classes/GUI/Widgets/CheckBoxControl.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Rounds/GameLottery.h"
#include "Classes/Utils/Objects/WaitingListener.h"

class DynamicBonusResult;
class FitLabelWidthWrapper;
class IncreaseNumberBy;

/// The bonus of the day: three reels say how much it is, and each day in a row and the player's tier multiply it. The
/// server decides; a player who doesn't press the button gets his spin too.
class DailyBonusPopupLayer : public GUIConfigurablePopupLayer,
                             public SlotMachineDelegate,
                             public GeneralPurposeSlotMachineDataSource,
                             public ConnectionIssuePopupLayerDelegate,
                             public PendingMessagesLocker,
                             public BoosterMultiplier::Logic::PopupsLocker {
public:
    enum class SummaryType { None = -1, Regular = 0, Loyalty = 1 };
    enum class SummaryPresentation { None = -1, FadeIn = 0, Sparkles = 1 };

    CREATE_WITH_INIT_ARGUMENTS(DailyBonusPopupLayer)
    DailyBonusPopupLayer();
    using GUIConfigurablePopupLayer::init;
    // Reads the configuration too, so the days and their multipliers are known once it has
    // returned true.
    virtual bool init(DailyBonusPopupLayerDelegate* newDelegate);

    // ---- The layout. Its two summaries are for the old and for the new economy.

    LAZY_NODE(engine::Layer, ContentLayer)
    LAZY_NODE_IN(ContentLayer, engine::Node, MainNode)
    LAZY_NODE_IN(ContentLayer, engine::Node, BackgroundNode)
    LAZY_NODE_IN(ContentLayer, engine::Node, BackgroundAnimationNode)
    LAZY_NODE_IN(MainNode, engine::Node, SlotMachineNode)
    LAZY_NODE_IN(SlotMachineNode, engine::Node, SlotMachinePlaceholder)
    LAZY_NODE_IN(MainNode, engine::Node, ControlBarNode)
    LAZY_NODE_IN(ControlBarNode, engine::Node, DaysNode)
    LAZY_NODE_IN(ControlBarNode, engine::MenuItem, PayTableBtn)
    LAZY_NODE_IN(ControlBarNode, engine::MenuItem, BackBtn)
    LAZY_NODE_IN(ControlBarNode, engine::Node, SpinBtnCCB)
    LAZY_NODE_IN(SpinBtnCCB, engine::MenuItem, SpinBtn)
    LAZY_NODE_IN(ControlBarNode, engine::Label, WinLabel)
    LAZY_NODE_IN(ControlBarNode, engine::Node, MotivationLabelPlaceholder)
    LAZY_NODE_IN(MotivationLabelPlaceholder, engine::Label, MotivationLabelModel)
    LAZY_NODE_IN(MainNode, engine::Node, PayTableNode)
    LAZY_NODE_IN(PayTableNode, engine::Node, PayTableAwardLabelsNode)
    LAZY_NODE_IN(PayTableNode, engine::Node, PayTableCellAnimationsNode)
    LAZY_NODE_IN(MainNode, engine::Node, OSummaryNode)
    LAZY_NODE_IN(MainNode, engine::Node, NSummaryNode)
    LAZY_NODE_IN(NSummaryNode, engine::Node, NSummaryContentNode)
    LAZY_NODE_IN(MainNode, engine::Node, CoinsFallLayer)
    LAZY_NODE_IN(CloseMenu, engine::MenuItem, CloseMenuBtn)

#define SUMMARY_NODE(Type, Name)                     \
    LAZY_NODE_IN(OSummaryNode, Type, O##Name)        \
    LAZY_NODE_IN(NSummaryContentNode, Type, N##Name) \
    Type* get##Name() const { return isNewEconomy() ? getN##Name() : getO##Name(); }
    SUMMARY_NODE(engine::Label, SummaryWinLabel)
    SUMMARY_NODE(engine::Label, SummaryDayMultLabel)
    SUMMARY_NODE(engine::Label, SummaryLevelMultLabel)
    SUMMARY_NODE(engine::Label, SummaryStatusBonusPercLabel)
    SUMMARY_NODE(engine::Label, SummaryStatusBonusDescLabel)
    SUMMARY_NODE(engine::Sprite, SummaryStatusStarSprite)
    SUMMARY_NODE(engine::Label, SummaryTotalWinLabel)
    SUMMARY_NODE(engine::MenuItem, CollectBtn)
    SUMMARY_NODE(engine::Node, ShareCheckBoxModel)
#undef SUMMARY_NODE
    engine::Node* getSummaryNode() const { return isNewEconomy() ? getNSummaryNode() : getOSummaryNode(); }
    // Each getter of a summary node asks this again and picks the N or the O node by it. The
    // answer must therefore stay the same while a popup is open, or the code would fill one
    // summary and show the other.
    static bool isNewEconomy();

    // ---- What the player gets

    PLAIN_VALUE(double, TotalWin, 0)
    PLAIN_VALUE(int, CurrentDayIndex, 0)
    PLAIN_VALUE(int, CurrentDayMultiplier, 0)
    PLAIN_VALUE(int, NextDayMultiplier, 0)
    PLAIN_VALUE(SummaryType, CurrentSummaryType, SummaryType::Regular)
    PLAIN_VALUE(SummaryPresentation, CurrentSummaryPresentationType, SummaryPresentation::FadeIn)
    /// Null until the server has answered.
    PLAIN_OBJECT(GameLottery, WinningLottery)
    PLAIN_OBJECT(engine::Array, LotteryOptions)
    /// -1 when it is none of the options.
    int getWinningLotteryIndex() const;
    /// Null beyond the seven symbols.
    static const char* getItemNameForIndex(int index);

    // ---- A popup's life

    engine::Menu* lazyCloseMenu() const override;
    // Builds the machine, connects the buttons and fits the layout. updateGUI relies on it, as it
    // reloads the reels built here.
    void createGUI() override;
    void updateGUI() override;
    // Takes out what createGUI has added, so that the GUI can be built again.
    void deleteGUI() override;
    // May be called more than once in a popup's life; the intro and the automatic spin are
    // scheduled just while no spin has begun.
    void popupPresentationFinished() override;
    // The moment when the player's data catch up with the round. Until then the answer waits in
    // dailyBonusResult.
    void willBeRemovedFropPopupQueue() override;
    void popupClosed() override;
    bool keyBackClicked() override;

    /// Spins, and asks the server.
    virtual void runSlotMachine();
    /// Sends the request once more.
    void onRetry() override;
    /// There is nothing to collect, and the bonus can be had later.
    void onCancel() override { dismissSelf(); }

    // ---- The reels

    int slotMachineGetVisibleItemsNumber(SlotMachineLayer*, int) override { return 3; }
    // The first symbols are random, just like those that pass by during the spin.
    void slotMachinePrepareInitialContainerNode(SlotMachineLayer* machine, engine::Node* node, int reel, int) override {
        slotMachinePrepareInterimContainerNode(machine, node, reel);
    }
    void slotMachinePrepareInterimContainerNode(SlotMachineLayer*, engine::Node* node, int) override;
    // Puts the result in the middle one of the three visible rows; the other two get random
    // symbols.
    void slotMachinePrepareFinalContainerNode(SlotMachineLayer*, engine::Node* node, int reel, int row) override;
    engine::Point slotMachineGetReelPositionOffset(Machine*, int) override;
    float slotMachineGetMaxReelSpeed(Machine*, int) override { return 60; }
    float slotMachineGetReelAcceleration(Machine*, int) override { return 2; }
    // Once the player wants to leave, the reels slow down at 5 instead of 3, and the gap between
    // their stops shrinks from 0.5 to 0.1.
    float slotMachineGetReelDeceleration(Machine*, int) override { return quickDismiss ? 5 : 3; }
    float slotMachineGetReelStoppingGap(Machine*, int) override { return quickDismiss ? 0.1f : 0.5f; }
    // Plays the sound of a stopping reel.
    void slotMachineReelWillStartBouncing(SlotMachineLayer*, int) override;
    void slotMachineStopped(SlotMachineLayer*) override;
    engine::Size getIconSize() const { return lazyAssignmentFunc(iconSize, this, &DailyBonusPopupLayer::lazyIconSize); }
    virtual engine::Size lazyIconSize() const;

protected:
    virtual void parseInitialBonusConfiguration();
    // Turns the winning option into one symbol for each reel. Needs the options and the winner,
    // and must run before the machine brakes.
    virtual void updateResultItemNames();
    virtual void updatePlayer();
    /// The machine has shown what it is.
    virtual void roundFinished(float = 0);

private:
    // Idle is the one state a spin can start from. Answered means that a reply has come, even an
    // empty one, so the winner has to be checked separately. Finished begins when the machine's
    // show is over.
    enum class State { Idle, Spinning, Answered, Finished };

    void readDays(const engine::String* multipliers);
    void stopMusic();
    void runIntro(float);

    void spinClicked(engine::Object*);
    void runAutomatically(float) { runSlotMachine(); }
    void playSpinningMusic(float);
    // Used for the first request and for each retry; it touches neither the reels nor the state.
    void requestBonus();
    void receiveDailyBonusRoundPlayed(DynamicBonusResult* result);
    void adoptAnswer(DynamicBonusResult* result);
    // The unused time has a default, so the method serves as a timer's callback and as a direct
    // call.
    void brakeSlotMachine(float = 0);

    // The machine and its show
    void createSlotMachine();
    // Null when there is no picture for the name; the cell is then left empty.
    engine::Sprite* putSymbol(engine::Node* cell, const char* name) const;
    void runSlotMachineStopedAnimation(float);
    void runReelForegroundAnimation(bool epic);
    void runCoinFallAnimation();
    bool dropCoin(engine::Node* area);
    void runBackgroundAnimation();

    // The days
    void labelDays();
    // Null for an index outside the layout's days, and when the layout has no days at all.
    engine::Node* getDayNode(int index) const;
    void runInitialDaysAnimation();
    void daysInitialAnimationIsShown(float);
    void presentSpinButton(float);
    void markCurrentDay();
    void configureMotivationLabel();
    // Needs at least one day, as it reads the last one.
    std::string chooseMotivation() const;
    void runMotivationLabelAnimation();

    // The pay table
    void initPayTable();
    void setPayTableVisible(bool visible);
    // Does nothing while there is no winner among the cells.
    void blinkWinningCell();
    void payTableClicked(engine::Object*);
    void backClicked(engine::Object*);

    // The summary
    void fitOldLayout();
    void createShareCheckBox();
    double getWin() const;
    void animateWinLabel(double value, float duration, float delay);
    // Null or not, the action belongs to the counting of the win label.
    IncreaseNumberBy* getAmountLabelAction();
    engine::String* getFormatStringForValue(double value);
    engine::String* getFormatStringForTotalWinValue(double value);
    void showSummaryPopup();
    void showSummaryAfterPause(float);
    void showSummary(SummaryPresentation presentation);
    void initSummary();
    void presentSummary(SummaryType type, SummaryPresentation presentation);
    void hideSummary(SummaryType type);
    void summaryPopupIsShown();

    // The end
    void collectClicked(engine::Object*) { collect(); }
    // The unhurried way to the end: coins, tracking, and a short pause before closePopup.
    // endQuickDissmissBonusPopup is the fast one and leaves out the sharing.
    void collect();
    void animateCoins();
    void trackCollected() const;
    void closePopup(float);
    void shareWin() const;
    void closeBonusClicked(engine::Object*);
    void forceCloseBonusPopup();
    void endQuickDissmissBonusPopup(float = 0);

    WaitingListener<DailyBonusPopupLayerDelegate> delegate;
    State bonusState = State::Idle;
    bool brakeRequested = false;  // when the answer comes
    bool quickDismiss = false;    // the player wants to leave; all that follows is fast and silent
    bool summaryShown = false;
    // Shared by both ways of collecting; the first to set it gets to run.
    bool collected = false;

    // Counted from zero, so days[0] belongs to day 1. Empty without a matching active
    // configuration.
    std::vector<int> days;  // what each one multiplies by
    // Null without a configuration or when the player has no such bonus; the current index and
    // multiplier then keep their zeros.
    StrongPointer<DynamicBonus> dailyBonus;
    StrongPointer<DynamicBonusResult> dailyBonusResult;
    // One for each reel, from left to right by index. When it is empty, the final cells get random
    // symbols.
    std::vector<std::string> resultItemNames;
    // Just the symbols of the middle row, which pulse when the machine has stopped. The cells own
    // them, so each must be checked before use.
    std::vector<WeakPointer<engine::Sprite>> winningIcons;
    LazyWrapper<engine::Size> iconSize;

    // Cuts off what the machine, which is taller, draws above the window.
    WeakPointer<BaseLayer> slotMachineCliperLayer;
    WeakPointer<GeneralPurposeSlotMachineLayer> slotMachineLayer;
    WeakPointer<engine::Label> motivationLabel;
    WeakPointer<BaseLayer> motivationCliperLayer;
    WeakPointer<CheckBoxControl> shareWinCheckBox;
    // Unlike the nodes above, the two wrappers are kept alive by the popup. Both stay null when
    // the layout lacks their label.
    StrongPointer<FitLabelWidthWrapper> winLabel;
    StrongPointer<FitLabelWidthWrapper> summaryTotalWinLabel;
};
