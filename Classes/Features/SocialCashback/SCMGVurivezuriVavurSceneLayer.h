/*
 * Declares the scene that plays the steps of a flow controller, together with its messages,
 * popups, layout nodes and tuning values. Control comes in through the overridden steps, most of
 * which carry a delegate for reporting back when the step is over. Input comes from touches,
 * buttons, the scroll view of the rules, the turn timer and the notification about the application
 * becoming active. Small flags hold what these paths share: whether picking is enabled, whether a
 * popup is open and how far the opened pot has got. init has to come before createGUI, and
 * createGUI before the flow starts.
 */
#pragma once

#include <vector>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/PopupsLocker.h"
#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/Features/SocialCashback/FlowController.h"
#include "Classes/Features/SocialCashback/PlayerBar.h"
#include "Classes/Features/SocialCashback/PotWrapper.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/ScrollView.h"

// A name is enough here, as the class is used only through pointers. The source file includes the
// full definition, and that is also where the constructor and destructor are defined.
class CompoundTimerWrapper;

namespace SCMGVurivezuriVavur {

// Declared by name for the same reason as the timer: the scene holds only strong pointers to both.
class GameTopBar;
class PlayersController;

/// What the top bar says; each has a text in the pack.
enum class TopBarMessageType {
    // The values index the table of keys in keyOf, so a new message needs its key at the same
    // position there.
    PleaseWait,
    PickAPot,
    PlayerWon,
    PlayerStarts,
    WaitingForJoining,
    CardDirection,
    CardPick,
    CardGet,
    CardGive,
    CardMultiplier,
    TimeIsRunningOut,
    GameIsOver,
};
// showTitle tests for OpenTable only and gives any other value the text for a closed table, so a
// third title would need a branch of its own.
enum class TopBarTitleMessageType { OpenTable, CloseTable };

/// How a place at the table ends; the order of the badges in the layout.
enum class GameResultAnimationType { WinsAll, Wins, Saves, Loses };

}  // namespace SCMGVurivezuriVavur

/// When players join who come after the one of this device: `count` moments of `totalDuration` seconds, the last at its
/// end. The gaps are to each other as random numbers between the two.
std::vector<float> getRandomTimestampsForPlayerConnections(int minimum, int maximum, float totalDuration, int count);

/// The mini game of the social cashback: four players around a table put their coins into pots, which they pick in
/// turn. Some pots hide a card. The richest one wears a crown.
///
/// The flow controller says what comes next; the scene shows it.
class SCMGVurivezuriVavurSceneLayer : public BaseSceneLayer,
                                      public SCMGVurivezuriVavur::Flow::Controller::Delegate,
                                      public SCMGVurivezuriVavur::PlayerBarDelegate,
                                      public engine::ScrollViewDelegate,
                                      public PendingMessagesLocker,
                                      public BoosterMultiplier::Logic::PopupsLocker {
public:
    using Player = SocialCashbackMiniGamePlayer;
    using Pot = SocialCashbackMiniGamePot;
    using PlayerBar = SCMGVurivezuriVavur::PlayerBar;
    using PotWrapper = SCMGVurivezuriVavur::PotWrapper;
    // Each value has its node among the popup nodes below, and setPopupVisible takes the value
    // rather than the node.
    enum class PopupType { GameRules, Welcome, Summary };

    CREATE_WITH_INIT_ARGUMENTS(SCMGVurivezuriVavurSceneLayer)
    SCMGVurivezuriVavurSceneLayer();
    // Takes the scene and its flow controller off the notification centre, which would otherwise
    // keep observers that are going away.
    ~SCMGVurivezuriVavurSceneLayer() override;
    using BaseSceneLayer::init;
    // Returns false if the base class fails or the game is null; the latter also reports an
    // assertion. The game is kept by a strong pointer, the delegate and the restarter by weak
    // ones, so their owners have to keep those two alive.
    virtual bool init(SocialCashbackMiniGame* game, QuellarGameConfiguration* configuration,
                      SocialCashbackMiniGameDelegate* delegate, SocialCashbackMiniGameRestarter* restarter);

    // ---- The steps of the flow

    void waitForPlayerToJoin(AbstractVoidDelegate0* done) override;
    // Used for the first crown as well as for later changes of its holder, which `initial` tells
    // apart.
    void giveCrownToPlayer(Player* player, AbstractVoidDelegate0* done, bool initial) override;
    void clearPlayerBalances(AbstractVoidDelegate0* done) override;
    // Takes no delegate, so it has no way to tell its caller when something is finished.
    void showPlayerZeroBalances() override;
    void placeInitialPots(engine::Array* pots, AbstractVoidDelegate0* done) override;
    // For entering a game that is already under way: it is given the round and the holder of the
    // crown instead of playing the earlier steps one by one.
    void recoverGameState(SocialCashbackMiniGame* game, int roundId, Player* crownHolder,
                          AbstractVoidDelegate0* done) override;
    // Unlike the other steps it reports a result: the id of a pot, which may be absent, and a
    // flag. handlePotPicking takes the same pair and calls the flag autoPlay. The duration of the
    // turn is optional while the maximum is a plain number.
    void waitForPlayerToPickAPot(Player* player, engine::Array* pots, Optional<float> turnDuration,
                                 float maxTurnDuration, Optional<long long> strategicPlayerId,
                                 AbstractVoidDelegate2<Optional<int>, bool>* input) override;
    void showPotPickingAnimation(Player* player, Pot* pot, AbstractVoidDelegate0* done) override;
    void showPlayerReward(Player* player, Pot* pot, AbstractVoidDelegate0* done) override;
    void synchronizePlayers(engine::Array* balancesOnFinish, AbstractVoidDelegate0* done) override;
    void showSummaryPopup(engine::Array* results, AbstractVoidDelegate0* done) override;
    // Called by the scene itself too, when the transition ends and no players controller exists.
    // It can therefore run without any step before it and with `players` null.
    void miniGameFlowEnded(SocialCashbackMiniGame* game) override;

    // Comes from a player bar; createPlayerBar passes the scene to each bar as its delegate.
    void onPotWasInitialFilled(PlayerBar* bar) override;

    // ---- The life of the scene

    virtual engine::String* getInterfaceFileName() const;
    int getBackgroundMusicChannelPriority() const override { return 7; }
    // Leaves the controllers, the top bar and the timer null when the layout can't be created. On
    // success, picking is disabled and the players are hidden at the end.
    void createGUI() override;
    void updateGUI() override;
    // Stops the scheduled steps and the turn timer but releases nothing; the members live on until
    // the scene is destroyed.
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;

    // Picking by touch is subject to canPick, which refuses while a popup is open or it is
    // nobody's turn on this device.
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    void ccTouchCancelled(engine::Touch* touch) override;
    // Both paging calls arrive because initRules makes the scene the delegate of the rules' scroll
    // view.
    void scrollViewWillPage(engine::ScrollView* view, int row, int column) override;
    void scrollViewDidPage(engine::ScrollView* view, int row, int column) override;

    /// Null when nobody sits at the table.
    SCMGVurivezuriVavur::PlayersController* getPlayersController() const;
    /// Whether the player may pick.
    void setGUIEnabled(bool enabled) { guiEnabled = enabled; }

    // The macro gives a getter and a setter named after its last argument, such as
    // setConfiguration and getConfiguration.
    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)
    PLAIN_OBJECT(engine::Array, PotWrappers)  // of all pots that had something at the start
    PLAIN_OBJECT(engine::Array, PotDstNodes)  // the free places on the table
    PLAIN_OBJECT(PotWrapper, SelectedPot)     // under the finger, then the picked one

    // ---- Nodes of the layout

#define TABLE_NODE(Container, Type, Name) MINI_GAME_NODE_IN(Container, engine::Type, Name, "Game", "TagPaths")
    TABLE_NODE(RootLayer, Node, TopBarNode)
    TABLE_NODE(RootLayer, Node, BottomBarNode)
    TABLE_NODE(RootLayer, Node, PlayersContainerNode)
    TABLE_NODE(RootLayer, Node, PopupsContainerNode)
    TABLE_NODE(RootLayer, Node, PlayingAreaNode)
    TABLE_NODE(RootLayer, Node, PotsForkNode)
    TABLE_NODE(RootLayer, Node, AnimationsContainerNode)
    TABLE_NODE(AnimationsContainerNode, Node, PotCCBsNode)
    TABLE_NODE(AnimationsContainerNode, Node, CardCCBsContainer)
    TABLE_NODE(AnimationsContainerNode, Node, PotRewardCCB)
    TABLE_NODE(AnimationsContainerNode, Node, AnimationsBaseLayer)
    TABLE_NODE(AnimationsContainerNode, Node, AnimationsMiddleLayer)
    TABLE_NODE(AnimationsContainerNode, Node, AnimationsForegroundLayer)
    TABLE_NODE(PotRewardCCB, Label, PotRewardLabel)
    TABLE_NODE(BottomBarNode, Label, TimerLabel)
    TABLE_NODE(BottomBarNode, Label, TimerLabel_s)
    TABLE_NODE(BottomBarNode, Label, TimerLabel_cs)
    TABLE_NODE(BottomBarNode, Node, ArrowCCB)
    TABLE_NODE(BottomBarNode, Node, PlayerNumberCCB)
    TABLE_NODE(BottomBarNode, MenuItem, GameRulesBtn)
    TABLE_NODE(PopupsContainerNode, Node, GameRulesPopupNode)
    TABLE_NODE(PopupsContainerNode, Node, WelcomePopupCCB)
    TABLE_NODE(PopupsContainerNode, Node, SummaryPopupNode)
    TABLE_NODE(PopupsContainerNode, ColorLayer, MistColorLayer)
    TABLE_NODE(GameRulesPopupNode, ScrollView, GameRulesScrollView)
    TABLE_NODE(GameRulesScrollView, Label, UseYourCashbackLabel)
    TABLE_NODE(GameRulesScrollView, Label, EachPlayerLabel)
    TABLE_NODE(GameRulesScrollView, Label, WhenItLabel)
    TABLE_NODE(GameRulesScrollView, Label, TheCoinsLabel)
    TABLE_NODE(GameRulesScrollView, Label, HiddenCardsLabel)
    TABLE_NODE(GameRulesScrollView, Label, OnceAllLabel)
    TABLE_NODE(GameRulesScrollView, Label, PotsWithGoldLabel)
    TABLE_NODE(GameRulesScrollView, Label, CrownLabel)
    TABLE_NODE(GameRulesScrollView, Label, GoldCardsLabel)
    TABLE_NODE(GameRulesScrollView, Label, UseYourCashbackRandomlyLabel)
    TABLE_NODE(GameRulesScrollView, Label, TheCrownGoesLabel)
    TABLE_NODE(GameRulesScrollView, Label, WinMorePicksLabel)
    TABLE_NODE(GameRulesScrollView, Label, MultiplyTheCoinsLabel)
    TABLE_NODE(GameRulesScrollView, Label, ChangeDirectionLabel)
    TABLE_NODE(GameRulesScrollView, Label, TakeFromTheCashLabel)
    TABLE_NODE(GameRulesScrollView, Label, GiveAwayYourCashLabel)
    TABLE_NODE(GameRulesScrollView, Node, InfoPageDynamicNumbersNode)
    TABLE_NODE(GameRulesScrollView, Node, InfoPageDynamicLabelsNode)
    TABLE_NODE(GameRulesScrollView, Node, InfoPageDynamicIconsNode)
    TABLE_NODE(GameRulesPopupNode, MenuItem, GameRulesPopupBtn)
    TABLE_NODE(GameRulesPopupNode, MenuItem, GameRulesPopupBtnPrev)
    TABLE_NODE(GameRulesPopupNode, MenuItem, GameRulesPopupBtnNext)
    TABLE_NODE(SummaryPopupNode, MenuItem, SummaryPopupBtn)
    TABLE_NODE(SummaryPopupNode, MenuItem, SummaryPopupInfoBtn)
    TABLE_NODE(SummaryPopupNode, Node, SummaryPopupTable)
    TABLE_NODE(SummaryPopupNode, Node, SummaryPopupActiveCellBack)
    TABLE_NODE(SummaryPopupNode, Node, SummaryPopupActiveIconsBackgSprite)
#undef TABLE_NODE

    // In a row of the summary's table, and on a card.
#define TABLE_PATH(Name, ...)                                                                                    \
    GAME_SETTING(engine::Array*, get##Name##TagPath, getTagPath, nullptr, "MiniGame", "VurivezuriVavur", "Game", \
                 "TagPaths" __VA_OPT__(, ) __VA_ARGS__, #Name)
    TABLE_PATH(SPTCWinPlaceLabel)
    TABLE_PATH(SPTCPlayerIconNode)
    TABLE_PATH(SPTCPlayerNameLabel)
    TABLE_PATH(SPTCResultsLabel)
    TABLE_PATH(SPTCActivePlayerFrame)
    TABLE_PATH(SPTCRewardIconContainer)
    TABLE_PATH(SPTCPlayerPotSprite)
    TABLE_PATH(CardLabelsContainer, "WildCards")
#undef TABLE_PATH

    // ---- How the description of a place is put together from texts

#define TABLE_TEXT(Name) MINI_GAME_SETTING(engine::String*, Name, getString, nullptr, "Game", "Formats")
    TABLE_TEXT(LocalizationKey_PlaceDescription)
    TABLE_TEXT(LocalizationKeyFormat_Pool)
    TABLE_TEXT(LocalizationKeyFormat_Source)
    TABLE_TEXT(LocalizationKeyFormat_Reward)
    TABLE_TEXT(LocalizationKeyFormat_PosSuffix)
    TABLE_TEXT(LocalizationKeyMarker_Position)
    TABLE_TEXT(LocalizationKeyMarker_PosSuffix)
    TABLE_TEXT(LocalizationKeyMarker_Pool)
    TABLE_TEXT(LocalizationKeyMarker_Source)
    TABLE_TEXT(LocalizationKeyMarker_Reward)
    TABLE_TEXT(LocalizationKeySuffix_Default)
#undef TABLE_TEXT

    // ---- Narrow screens

    MINI_GAME_SETTING(engine::Size, PlayersContainerContentSize, getSize, engine::Size(), "Game", "Resize")
    MINI_GAME_SETTING(float, PlayersContainerScale, getFloat, 0, "Game", "Resize")
    MINI_GAME_SETTING(int, PlayersContainerPositionY, getInt, 0, "Game", "Resize")
    MINI_GAME_SETTING(float, TopBarScale, getFloat, 0, "Game", "Resize")
    MINI_GAME_SETTING(float, SummaryPopupScale, getFloat, 0, "Game", "Resize")

    // ---- Animations: seconds, points a second and points

    MINI_GAME_SETTING(int, PlayersJoinTotalDuration, getInt, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, RealPlayerJoingDelay, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, PopupAppearingDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, IncreaseNumberByDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(int, FlyingSpeed, getInt, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, PotFlyingDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, WildCardShowingDelay, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, WildCardScalingDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, DelayToShowWelcomePopup, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, RainbowMovingDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(float, RainbowFadeOutDuration, getFloat, 0, "Game", "AnimationParameters")
    MINI_GAME_SETTING(int, RainbowHeight, getInt, 0, "Game", "AnimationParameters")

private:
    using TopBarMessage = SCMGVurivezuriVavur::TopBarMessageType;
    using TopBarTitle = SCMGVurivezuriVavur::TopBarTitleMessageType;
    using GameResult = SCMGVurivezuriVavur::GameResultAnimationType;

    // Construction
    const engine::Node* getRootLayer() const { return this; }
    // Works only for a screen that is too narrow and otherwise leaves the layout untouched. It
    // must run before the player bars are made.
    void adjustContentIfNeedTo();
    // Creates the flow controller and the bars, but starts nothing; onEnterTransitionDidFinish
    // does that.
    void initControllers();
    // Returns null for a seat without a player or beyond the table of colours, and the caller then
    // hides the seat.
    PlayerBar* createPlayerBar(engine::Node* seat, int index);
    // Needs the middle layer of the animations; without it the foreground stays where it is.
    void liftForeground(const PlayerBar* bar);
    void initButtons();
    // Must run only once for a layout: it takes the container's size as one page and then makes it
    // three times as wide, so a second call would start from the widened size.
    void initRules();
    // Reads the rewards and the number of players from the game, so it depends on init but not on
    // the controllers.
    void initPlaces();
    void initTimer();
    // The result is a new node without a parent. The caller has to add it to one for it to be
    // kept.
    static engine::Node* cloneNode(const engine::Node* node);

    // Texts and sounds
    static const char* keyOf(TopBarMessage type);
    // The arguments fill the gaps in the localized text, so their number and kinds have to fit the
    // text of the message in every language. The text is put together even when there is no top
    // bar to show it.
    template <class... Arguments>
    void showMessage(TopBarMessage type, const Arguments&... arguments) {
        writeMessage(locator()->getLocalizer()->format(keyOf(type), arguments...));
    }
    void showTitle(TopBarTitle type);
    // Shows finished text as it is. Without a top bar it does nothing.
    void writeMessage(const std::string& text);
    // Accepts a null bar, for which the overload below returns "(null)". A bare nullptr fits both
    // overloads equally well and would not compile.
    static std::string getAbbreviatedPlayerName(const PlayerBar* bar);
    static std::string getAbbreviatedPlayerName(const Player* player);
    engine::String* constructBalanceStr(double amount);
    // A null name is ignored and plays nothing.
    static void playSoundEffect(const char* name);
    static engine::Action* soundAction(const char* name);

    // Places. A node on the way somewhere is in a layer of its own, which has the scene's scale.
    static engine::Point worldPositionOf(const engine::Node* node);
    // Goes through world coordinates, so the node and the target space may be in different
    // branches of the scene.
    static engine::Point placeIn(const engine::Node* space, const engine::Node* node);
    engine::Size scaleInScene(const engine::Node* node) const;
    /// Seconds for the way at the flying speed.
    float flightTime(engine::Point from, engine::Point to) const;
    // Counts the players of the game, not the bars; a player without a seat in the layout is
    // included.
    int getPlayersNumber() const;

    // Joining, crown, pots
    int getTableNumber();
    // The sum of the joining times is bounded by a setting in seconds, PlayersJoinTotalDuration,
    // while the player of this device has a delay of its own.
    void simulatePlayersConnection();
    void connectPlayer(int index, bool animated);
    // The index comes wrapped in an object, the form a deferred call can carry; connectPlayer
    // takes the plain number.
    void connectPlayerWithAnimations(engine::Object* index);
    // The float makes it fit a scheduled selector. Calls scheduled on the scene are dropped by
    // deleteGUI and then never arrive.
    void onAllPlayersWereConnected(float);
    void onPlayerWasCrowned(engine::Object* player);
    void dividePlayerPotToGamePots(PlayerBar* bar, bool animated);
    void createPotWrappers(const engine::Array* pots);
    engine::Array* getPotsForPlayer(long long playerId) const;
    void flyToTable(PotWrapper* wrapper, const PlayerBar* bar, const engine::Node* place);
    // Static, so the picture depends on nothing but the type, which createPlayerBar derives from
    // the seat's index.
    static engine::Sprite* createPotSprite(SCMGVurivezuriVavur::PlayerType type);
    void runPotAppearingAnimation(engine::Object* wrapper);
    void initialPotWasPlaced(engine::Object* bar);
    void setDirection(bool isClockwise);
    void recoverPlayer(const Player* player);
    void recoverRounds(const SocialCashbackMiniGame* game, int roundId);

    // Turns
    void showPlayerNumber(const PlayerBar* bar);
    // Registered by initTimer along with timerElapsed. The timer is created standing still, and
    // deleteGUI stops it again.
    void timerTicked(CompoundTimerWrapper* timer, double secondsLeft);
    void timerElapsed(CompoundTimerWrapper* timer);
    void simulatePotPicking(float);
    // Its parameters match those of potPicked, so a choice by touch and one made automatically can
    // be reported in the same form.
    void handlePotPicking(Optional<int> potId, bool autoPlay);
    // The two conditions are kept apart so that a popup opened during a turn blocks picking
    // without losing the turn: with guiEnabled true and a popup open the result is false, and
    // closing the popup makes it true again.
    bool canPick() const { return guiEnabled && !popupVisible; }
    void selectPot(PotWrapper* wrapper);
    void onTouchEndedWithCancel(bool cancelled);
    PotWrapper* getPotWrapperIfContainsTouch(const engine::Touch* touch) const;
    engine::Array* getUnpickedPotWrappers(Optional<long long> filter) const;
    PotWrapper* getPotWrapper(int potId) const;
    void onPlayerItemFlewToPot();
    // Registered in the constructor, so it can be called at any time in the life of the scene,
    // even before createGUI.
    void applicationBecameActiveUpdated(engine::Object* secondsAway);

    // What a pot has
    void onPotWasOpened(float);
    void showReward(engine::Object* pot);
    void flyReward(Pot* pot, float delay);
    void onRewardWasShown(engine::Object* pot);
    void showPlayerReaction(const Pot* pot);
    void onRewardFlewToPlayer(engine::Object* pot);
    // Static: the amount comes from the pot alone and not from the state of the scene.
    static double getReward(const Pot* pot);
    void showCard(engine::Object* pot);
    engine::Node* getCardCCB(int type) const;
    void showFace(const SocialCashbackMiniGameWildCard* card, engine::Node* face);
    void onCardWasShown(engine::Object* pot);
    void announceCard(const SocialCashbackMiniGameWildCard* card);
    void onCardFlewToPlayer(engine::Object* pot);
    void handleWildCard(Pot* pot);
    void multiplyReward(const Pot* pot);
    float runWildCardGetAnimation(const SocialCashbackMiniGameWildCard* card);
    float runWildCardGiveAnimation(const SocialCashbackMiniGameWildCard* card);
    void showRainbow(const PlayerBar* from, const PlayerBar* to);
    void showRainbowTip(engine::Point start, engine::Point end, float rotation);
    static engine::ProgressTimer* createRainbow();
    void onCardRewardAnimationWasFinished(engine::Object* pot);
    void tryToFinishRewardFlow(const Pot* pot);
    // The default value lets it be called directly as well as through the scheduler, which passes
    // a float.
    void onRewardFlowWasFinished(float = 0);

    // Popups
    engine::Node* getPopupNode(PopupType type) const;
    void setPopupVisible(PopupType type, bool visible);
    void showPopup(engine::Node* node);
    void hidePopup(engine::Node* node);
    void popupWasShown(engine::Object* node);
    void showWelcomePopup(float);
    void closeWelcomePopup();
    void onWelcomePopupWasClosed(float);
    void showGameRulesPopup(engine::Object* sender);
    void closeGameRulesPopup(engine::Object* sender);
    // A button's action receives its sender and no number, so each arrow has a method of its own
    // that adds the direction.
    void onGameRulesPopupBtnPrev(engine::Object*) { onGameRulesPopupBtnClicked(-1); }
    void onGameRulesPopupBtnNext(engine::Object*) { onGameRulesPopupBtnClicked(1); }
    // The step is -1 or 1. The rules have three pages counted from 0, so there is nothing before 0
    // or after 2.
    void onGameRulesPopupBtnClicked(int delta);
    // The page counts from 0; initRules passes 0 for the first page together with the column count
    // of the scroll view.
    void updateInfoPageButtons(int page, int pageCount);
    // The info button of the summary leads here, while the button on the table leads to
    // showGameRulesPopup. Both concern the same popup with the rules, which has to return to
    // different places.
    void showSummaryGameRulesPopup(engine::Object* sender);
    void showDelayedGameRulesInSummaryPopup(float);
    void closeSummaryGameRulesPopup(engine::Object* sender);
    void showDelayedSummaryInGameRulesPopup(float);
    // Connected to the button of the summary by initButtons, which is why it takes a sender.
    void closeSummaryPopup(engine::Object* sender);

    // Results
    void fillSummaryRow(const engine::Node* row, const SocialCashbackMiniGameResult* result);
    // Static, so the text is made from the result alone.
    static std::string describeResult(const SocialCashbackMiniGameResult* result);
    void showPlayerInRow(const engine::Node* row, const Player* player);
    void markActiveRow(const engine::Node* row, bool active);
    void playResultSounds(GameResult type);
    // Places count from 1. initPlaces asks for each icon and label in the layout, including places
    // beyond the number of players, and passes the answer on without testing it.
    SocialCashbackMiniGameSettingsReward* getRewardForPlace(int place) const;
    // The result may be null: the page with the rules shows a badge for each place before anybody
    // has a result, so the rule alone has to decide then.
    static GameResult getResultAnimationType(const SocialCashbackMiniGameSettingsReward* rule,
                                             const SocialCashbackMiniGameResult* result);
    // Used for the icons of the rules page, whose badges follow the order of
    // GameResultAnimationType.
    static void changeIconBadge(const engine::Node* container, GameResult type);
    static void paintRewardLabel(const SocialCashbackMiniGameSettingsReward* rule, engine::Label* label);
    // May return null or an empty string, and initPlaces then leaves the label's own text in
    // place.
    engine::String* composePlaceDescription(const SocialCashbackMiniGameSettingsReward* rule) const;
    engine::Dictionary* createPlaceMarkers(const SocialCashbackMiniGameSettingsReward* rule) const;
    engine::String* findPlaceDescription(const char* type) const;
    engine::String* findPiece(const engine::String* format, const char* name) const;

    // Set once in init and never null after a successful one. The strong pointer keeps the game
    // alive for as long as the scene.
    StrongPointer<SocialCashbackMiniGame> miniGame;
    // Held weakly, so the scene doesn't keep its delegate alive; the same goes for the restarter.
    WeakInterface<SocialCashbackMiniGameDelegate> miniGameDelegate;
    WeakInterface<SocialCashbackMiniGameRestarter> restarter;
    // Null until initControllers. The scene owns the controller and is at the same time its
    // delegate.
    StrongPointer<SCMGVurivezuriVavur::Flow::Controller> flowController;
    // Created after the bars, from all of them at once, so it is not available while
    // createPlayerBar runs.
    StrongPointer<SCMGVurivezuriVavur::PlayersController> players;
    // Null without a layout; writeMessage and showTitle then do nothing.
    StrongPointer<SCMGVurivezuriVavur::GameTopBar> topBar;
    // Created towards the end of createGUI. deleteGUI tests it because that point may never have
    // been reached.
    StrongPointer<CompoundTimerWrapper> turnTimer;
    // Weak, because the label belongs to the node tree and may be removed there while the scene
    // still remembers it.
    WeakPointer<engine::Label> flyingRewardLabel;
    Optional<long long> pickFilter;  // whose pots may be picked for a slow player

    // Who waits for the end of a step
    using Callbacks = StrongPointer<MulticastVoidDelegate0>;
    // These lists are created along with the scene, so a step can add its delegate without testing
    // for null first.
    Callbacks welcomeClosed = MulticastVoidDelegate0::create();
    Callbacks summaryClosed = MulticastVoidDelegate0::create();
    Callbacks potsPlaced = MulticastVoidDelegate0::create();
    Callbacks rewardFlowFinished = MulticastVoidDelegate0::create();
    Callbacks crownMoved = MulticastVoidDelegate0::create();
    Callbacks itemFlewToPot = MulticastVoidDelegate0::create();
    // Kept apart from the other lists because its listeners receive the id of the pot and the
    // flag, as the `input` of waitForPlayerToPickAPot does.
    StrongPointer<MulticastVoidDelegate2<Optional<int>, bool>> potPicked =
        MulticastVoidDelegate2<Optional<int>, bool>::create();

    // Read by canPick, so it has to be true for as long as any popup covers the table.
    bool popupVisible = false;
    bool rulesOpenedFromSummary = false;
    bool keepMist = false;  // with the next change of popups

    // Of the pot that is being opened
    bool rewardArrived = false;
    // These flags describe one pot and start out false. They have to be false again before the
    // next pot is opened, or that pot would appear to be partly done.
    bool cardArrived = false;
    bool wildCardHandled = false;
    bool cardAnimationFinished = false;

    // Set through setGUIEnabled only. createGUI switches it off again at the end.
    bool guiEnabled = false;
    bool clockwise = true;
    // getTableNumber is not const, in keeping with a number that is chosen on first use; showTitle
    // puts it into both titles.
    int tableNumber = 0;          // 0: not drawn yet
    bool timeAlertShown = false;  // in this turn
    // The vertical scale that the layout gives the sprite behind the icons, read once in
    // createGUI. It stays 0 if the layout has no such sprite.
    float activeIconsBackScale = 0;
};
