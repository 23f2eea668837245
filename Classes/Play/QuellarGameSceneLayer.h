#pragma once

#include <functional>
#include <optional>
#include <span>

#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Scenes/GameBonusSceneDelegate.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Rounds/GameEvent.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Play/Bars/GameControlBarProtocols.h"
#include "Classes/Play/PayTable/PayTableDelegate.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Play/Rounds/WinSize.h"
#include "Classes/Play/Scene/LogoHints.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class AbstractInterfaceProvider;
class AbstractPayTableLayer;
class BaseMegaWinPopupLayer;
class GameCampaigns;
class GameController;
class GameControlBarLayer;
class GameEventsDispatcher;
class GameInterruptions;
class GameMusic;
class OutOfCoins;
class PlayerBars;
class ResourceProvider;
class SoldMultiplier;
struct FreeRoundsSummary;

template <class Scene>
struct GameEventHook;

/// The base of every game's scene. It leads the engine's events to the game's answers, and frames the game with the
/// control bar.
///
/// What all games have alike are objects of the scene, which hear of their bars and popups themselves:
///
/// | member | subject |
/// |---|---|
/// | `music` | files or states, and what leads from one to the other |
/// | `bars` | tournament, cashback and jackpots, the balance, notices of the bet |
/// | `campaigns` | VIP status, challenge, booster |
/// | `coins` | who has too few of them |
/// | `interruptions` | a round left over, a new level or status, a jackpot |
/// | `soldMultiplier` | only in games that sell one |
///
/// What games change follows below, each subject with a source of its own in Scene/:
///
/// | subject | source |
/// |---|---|
/// | the game, its engine, names and files | GameHost.cpp |
/// | layers and pages of the screen | GameLayout.cpp |
/// | bet, win and free rounds as shown | GameDisplay.cpp |
/// | buttons, swipes, their sounds | GameControls.cpp |
/// | the course of a round | GameRounds.cpp |
/// | scatters and free rounds | GameFreeRounds.cpp |
/// | the end of bonus games, coupons for friends | GameCoupons.cpp |
/// | the display of free rounds, the logo and its hints | GameInfo.cpp |
/// | where the settings stand in the configuration | GameSettings.cpp |
class QuellarGameSceneLayer : public TopInformationBarSceneLayer,
                              public GameplayEnginePolicyDelegate,
                              public GameControlBarLayerDataSource,
                              public GameControlBarLayerDelegate,
                              public PayTableDelegate,
                              public ConnectionIssuePopupLayerDelegate,
                              public GameBonusSceneDelegate,
                              public GameEventPopupLayerDelegate,
                              public FreeSpinsSummaryPopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDataSource,
                              public ScatterRoundsInScatterPopupLayerDelegate,
                              public ScatterRoundsInScatterPopupLayerDataSource {
public:
    QuellarGameSceneLayer();
    ~QuellarGameSceneLayer() override;
    virtual bool init(GameController* controller);

    /// What the engine raises, and where it leads.
    virtual void handleGameEvent(const GameEvent* event);

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    bool keyBackClicked() override;
    /// Once.
    void goBackToLobby() override;

public:
    // ---- What all games have alike

    const StrongPointer<GameMusic> music;
    const StrongPointer<PlayerBars> bars;
    const StrongPointer<GameCampaigns> campaigns;
    const StrongPointer<OutOfCoins> coins;
    const StrongPointer<GameInterruptions> interruptions;
    /// Null in games that sell none.
    SoldMultiplier* getSoldMultiplier() const { return soldMultiplier; }

    // What the top bar and its popups tell the scene, and what one of them makes of it.

    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void VIPStatusFinished() override;
    void onVIPExtendFreeBtnClicked() override;
    void onChallengesBtnClicked(engine::Object* sender) override;
    void dailyBonusPopupLayerClosed() override;
    void showSpeedBonusPopup() override;
    void spinningStarted() override;
    void speedBonusCloseClicked() override;
    void speedBonusPlayAgain() override;
    void onAllSpeedBonusPopupsAreClosed() override;
    void onAllPendingMessagesDisplayed() override;
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;

    // -- The music, for games without states: a file for each kind of round. Null for none

    virtual engine::String* getBackgroundMusicNormalRound();
    engine::String* getBackgroundMusicAutoplayRound();
    engine::String* getBackgroundMusicFastplayRound();
    virtual engine::String* getBackgroundMusicFreeRound();
    virtual engine::String* getBackgroundMusicScatterRound();
    bool backgroundMusicUsesStates() const;
    /// Whatever happens in the game; most names mean nothing to most states.
    virtual void bgMusic_SendEvent(const engine::String* name);
    int getBackgroundMusicChannelPriority() const override { return 3; }

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)

protected:
    /// Set by the game.
    StrongPointer<SoldMultiplier> soldMultiplier;

private:
    static std::span<const GameEventHook<QuellarGameSceneLayer>> getHooks();
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();

    bool leavingGame = false;

public:
    // ==== GameHost.cpp
    //
    // The game that a scene hosts: its session, its engine and what this is answered, and the names that its pay table
    // and files have.

    void uninitialize() override;

    GameController* getGameController() const;
    Gameplay* getGameplay() const { return gameplay; }
    GameplayEngine* getGameplayEngine() const { return gameplayEngine; }
    ResourceProvider* getResourceProvider() const;
    /// The zone's name; "NULL" without a zone.
    const char* getZoneName() const;
    /// Of the last result, else of what an earlier visit has left; may be null.
    PlayerZoneData* getPlayerZoneData() const;
    /// What the game's own files and texts begin with.
    virtual const char* getGamePrefix() const;
    /// What developers ask of the next spin; null for nothing.
    virtual engine::String* getRoundOptions() { return nullptr; }
    int gameEnginePolicyGetMegaWinMinMultiplier() override;
    /// Of the game's pictures and sounds.
    engine::String* getResourcePackVersion() const { return resourcePackVersion; }
    void fixNumOfCards() const { gameplayEngine->fixNumOfCards(); }
    /// The device, which has another layout than a phone.
    static bool isTablet();

    // -- Answers to the engine's events

    GameEventsDispatcher* getEventsDispatcher() const;
    /// Tells the engine at once.
    void dispatchEvent(QuellarGameEvent* event);
    static constexpr float nextFrame = 1e-8f;
    /// Tells the engine later. One answer waits at a time: another one takes its place.
    void dispatchFinishEvent(QuellarGameEvent* event, engine::String* message = nullptr, float delay = nextFrame);
    QuellarGameEvent* getCurrentFinishEvent() const { return currentFinishEvent; }
    /// When the player wants to go on and the event has been seen for long enough, it is over now.
    void tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event);
    virtual void notifyEngineGameInitialized();

    // -- The pay table names symbols by their pay rules, the layout by their icons. Null for an unknown name

    virtual engine::Dictionary* getPayRuleToIconNameDictionary() const;
    engine::Dictionary* getIconNameToPayRuleDictionary() const;
    engine::String* getIconNameByPayRule(const engine::String* payRule) const;
    engine::String* getPayRuleByIconName(const engine::String* iconName) const;
    /// 0 when the pay table has no such entry.
    int paytableValueForItem(const engine::String* iconName, int count) const;

    // -- Files, sounds and nodes by the names that the configuration has for them

    /// In the game's resource pack.
    bool doesFileExist(const char* path) const;
    /// A text of the configuration's "Audio".
    engine::String* getAudioFileName(const char* key) const;
    /// Once; null plays nothing.
    static void playSound(const engine::String* sound, const char* group, float delay = 0);
    static void playSound(const engine::String* sound, float delay = 0);
    static void playSound(const char* name, float delay = 0);
    /// For GAME_NODE, with the node's keys in the section "Game".
    template <class T, class... Keys>
    T* findNode(const engine::Node* container, const char* containerName, const Keys&... keys) const {
        const char* const path[] = {keys...};
        return NodeUtils::getLayoutNode<T>(path[sizeof...(Keys) - 1],
                                           getConfiguration()->getTagPath(nullptr, "Game", keys...), container,
                                           containerName);
    }

    /// For the statistics: what the player has done in this game.
    void track(const char* category, const char* action) const;
    /// Once, unless the scene is gone by then.
    void callLater(double seconds, std::function<void()> act);

protected:
    /// The event may end before its answer is due, once it has been seen.
    void startTimerForFinishEvent(QuellarGameEvent* event);

private:
    void notifyGameInitialized(float) { notifyEngineGameInitialized(); }
    void dispatchCurrentFinishEvent(float = 0);
    void eventMinDurationExpired(engine::Object* event);
    void buildPayRuleDictionaries() const;
    engine::String* lazyGamePrefix() const;

    WeakPointer<GameController> gameController;
    StrongPointer<Gameplay> gameplay;
    StrongPointer<GameplayEngine> gameplayEngine;
    StrongPointer<engine::String> resourcePackVersion;
    StrongPointer<QuellarGameEvent> currentFinishEvent;

    LazyWrapper<StrongPointer<engine::String>> gamePrefix;
    mutable StrongPointer<engine::Dictionary> payRuleToIconName;
    mutable StrongPointer<engine::Dictionary> iconNameToPayRule;

public:
    // ==== GameLayout.cpp
    //
    // What a game's screen is made of. Each part may be null; without a layout all of them are.

    AbstractInterfaceProvider* getInterfaceProvider() const { return interfaceProvider; }
    engine::Size getSize() const override { return getContentSize(); }
    engine::Size getLayoutSize() const override;
    engine::Layer* getLayerGame() const { return layerGame; }
    engine::Layer* getInfoLayer() const { return infoLayer; }
    engine::Layer* getForegroundLayer() const { return foregroundLayer; }
    engine::Layer* getSocialPointsLayer() const { return socialPointsLayer; }
    PLAIN_OBJECT(engine::Layer, LayerTutorial)
    /// What screens have to show of the scene, around its middle, if they were 640 points high. Where there isn't
    /// room for it the scene is smaller. 0 for whatever there is room for.
    DECLARE_SETTING_FIXED(engine::Size, getSizeToShow)
    /// Fills a layer over the whole scene; nothing without such a page.
    void layOutScenePage(int page, engine::Layer* layer) const;

    // -- The control bar

    GameControlBarLayer* getControlBar() const { return controlBar; }
    bool isControlBarVisible() const;
    void setControlBarVisible(bool visible);
    bool useControlBarPositioningCorrection() const override;
    bool controlBarUseUnifiedDesign() const override;
    /// That the configuration names. The unified bar is violet all the same.
    engine::String* getUnifiedBarSkinName() const;
    /// In the control bar of some layouts.
    engine::Node* getAutoplayPanelContentNode() const;
    engine::Node* getAutoplayPanel() const;

    // -- The free rounds' display, in the info layer

    engine::Label* getInfoLabel() const { return infoLabel; }
    void setInfoLabel(engine::Label* label) { infoLabel = label; }
    engine::Label* getMultiplierLabel() const { return multiplierLabel; }
    engine::Sprite* getMultiplierBackground() const { return multiplierBackground; }
    engine::Label* getFreeSpinsLabel() const { return freeSpinsLabel; }
    engine::Label* getTotalWinLabel() const { return totalWinLabel; }
    // Where they are, unless they have the usual tags.
    DECLARE_SETTING_FIXED(engine::Array*, getInfoLabelTagPath)
    DECLARE_SETTING(engine::Array*, getMultiplierLabelTagPath)
    DECLARE_SETTING_FIXED(engine::Array*, getMultiplierBackgroundTagPath)
    DECLARE_SETTING(engine::Array*, getFreeSpinsLabelTagPath)
    DECLARE_SETTING_FIXED(engine::Array*, getTotalWinLabelTagPath)

    /// In the layer, or in its menu; null for none.
    static engine::Node* getChild(const engine::Node* layer, int tag);
    static void setChildByTagVisible(const engine::Node* node, int tag, bool visible);

    // -- The pay table lies over everything else

    /// Nothing for a game without a pay table.
    virtual void setPayTableVisible(bool visible);
    bool isPayTableVisible() const { return payTableVisible; }

    // -- The bar of the tournament stands at the left and pushes the game aside

    virtual engine::Array* getLayersToMoveDuringTournamentBarShifting() const;
    /// Whether there is room for it now.
    virtual bool allowToOpenGameTournamentBarAutomatically() const { return true; }
    // Before the layers move; they don't when the bar keeps its place.
    virtual void onGameTournamentBarOpen(bool /*keepsPlace*/) {}
    virtual void onGameTournamentBarClose(bool /*keepsPlace*/) {}

protected:
    float getRoomBesideScenery() const override;

private:
    void createLayoutLayers();
    /// Fills the layers, and adds them to the scene.
    void layOutPages();
    void findInfoLabels();
    GameControlBarLayer* createControlBar() const;
    template <class T>
    T* findInInfoLayer(int tag, const engine::Array* tagPath) const;

    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    StrongPointer<GameControlBarLayer> controlBar;
    StrongPointer<engine::Layer> layerGame;
    StrongPointer<engine::Layer> infoLayer;
    StrongPointer<engine::Layer> foregroundLayer;
    StrongPointer<engine::Layer> socialPointsLayer;
    WeakPointer<AbstractPayTableLayer> payTable;
    WeakPointer<engine::Label> infoLabel;
    WeakPointer<engine::Label> multiplierLabel;
    WeakPointer<engine::Sprite> multiplierBackground;
    WeakPointer<engine::Label> freeSpinsLabel;
    WeakPointer<engine::Label> totalWinLabel;
    bool payTableVisible = false;

public:
    // ==== GameDisplay.cpp
    //
    // The figures of a game: bet, wins and free rounds, on the control bar and in the info layer.

    // -- The bet

    virtual void updateNumLines();
    virtual void updateBet();
    virtual void updateTotalBet();
    void updateBetControlButtons();
    /// Until the game has room for the words that the highest bet brings more experience.
    virtual float getAppearingDelay() { return 0; }

    // -- The win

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

    // -- Free rounds

    virtual void showFreeRoundsInfo();
    /// Whether their sum counts up with each win.
    virtual bool getIsTotalWinLabelIncreasedBy() const { return false; }
    PLAIN_VALUE(int, ScatterMultiplier, 0)
    /// What the player's last choice has made of it.
    PLAIN_VALUE(int, ScatterMultiplierFromUpdateLotteryCardPropertiesResult, 1)

    // -- Texts: their lengths and limits, and numbers that count up

    virtual int getMaxLengthForBet() const { return 5; }
    virtual int getMaxLengthForTotalBet() const { return 5; }
    long long getReductionTresholdForWin() const { return 10'000'000; }
    engine::String* convertToFormatThousandSeparator(double value);
    engine::String* formatStringFromNumberByWinnerPaidDisplayPolicy(double value);
    virtual engine::IntervalAction* createIncreaseNumberAnimation(double start, double increase, float duration);
    engine::IntervalAction* createIncreaseNumberAnimationByWinnerPaidDisplayPolicy(double start, double increase,
                                                                                   float duration);

protected:
    /// The win field keeps its value when the reels stop: for rounds that belong together.
    bool keepsWinField = false;
    /// The win has been counted into the field, or is on its way.
    bool winFieldAnimated = false;

public:
    // ==== GameControls.cpp
    //
    // What the player does in a game: he presses the buttons of the control bar and of the pay table, and swipes over
    // the reels to spin them.

    // -- When the controls work

    virtual void activateUI();
    void activateUIRestrictedly();
    virtual void deactivateUI();

    // -- Rounds

    void play() override;
    void autoPlay() override;
    void autoStop() override;
    virtual void setAutoplayEnabled(bool enabled);
    void updateAutoPlay();
    bool areInfiniteAutoplayRoundsEnabled() const;
    void increaseAutoPlayRoundsCount() override;
    void decreaseAutoPlayRoundsCount() override;
    void switchFastPlayMode() override;
    void updateFastPlay();
    float getFastPlaySpeedFactor() const;

    /// The game's reels or board; a swipe over them spins.
    virtual engine::Node* getSpinSwipeSensitiveNode() const = 0;
    virtual bool isLayerWasSwipedForPlay(Direction direction) const { return direction == Direction::Down; }
    bool areSwipeGesturesAllowed() const override;
    float getSwipeGestureMinimumDeltaX() const override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;

    // -- The bet

    void increaseLines() override;
    void decreaseLines() override;
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxLinesButton() override;
    void pressMaxBetButton() override;

    // -- The pay table

    void switchPayTableVisibility() override;
    void didPressNextButton() override;
    void didPressPreviousButton() override;
    void didPressBackToGameButton() override;

    // -- How the control bar looks

    /// Fills the fields: the engine has told its values before there was a bar.
    void didInitializeControlBar() override;
    engine::String* getAutoPlayPanelPlayButtonTitle() override;
    engine::String* getAutoPlayPanelStopButtonTitle() override;
    float getFontModifierForNumberOfDigits(unsigned) override { return 1; }

    // -- How the buttons sound

    void setAutoplayPanelVisibility(bool visible) override;
    virtual const char* getAutoplayPanelOpenSoundName() const { return "GeneralAutoplayOpenClose.wav"; }
    virtual const char* getAutoplayPanelCloseSoundName() const { return getAutoplayPanelOpenSoundName(); }
    DECLARE_SETTING(engine::String*, getSoundIncreaseLines)
    DECLARE_SETTING(engine::String*, getSoundDecreaseLines)
    DECLARE_SETTING(engine::String*, getSoundIncreaseBet)
    DECLARE_SETTING(engine::String*, getSoundDecreaseBet)
    DECLARE_SETTING(engine::String*, getSoundIncreaseAutoPlayRoundsCount)
    DECLARE_SETTING(engine::String*, getSoundDecreaseAutoPlayRoundsCount)
    DECLARE_SETTING_FIXED(engine::String*, getSoundStopAutoPlay)
    DECLARE_SETTING(engine::String*, getSoundOpenPayTable)
    DECLARE_SETTING(engine::String*, getSoundClosePayTable)
    DECLARE_SETTING(engine::String*, getSoundPayTableNextButton)
    DECLARE_SETTING(engine::String*, getSoundPayTablePreviousButton)

    // -- The game's idle animations

    virtual void pauseAnimations();
    void resumeAnimationsAfterDelay(float seconds);
    virtual void resumeAnimations(float = 0) {}
    virtual void stopAllAnimations() {}

private:
    /// Tells the player when he is offline.
    bool isOffline();
    bool hasQueuedSpins() const;
    engine::String* getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const;
    bool lazyInfiniteAutoplayRoundsEnabled() const;

    LazyWrapper<bool> infiniteAutoplayRoundsEnabled;

public:
    // ==== GameRounds.cpp
    //
    // What a game shows in the course of a round. Each event of the engine has a hook, which a game may replace. A
    // hook that stands for a step of the round ends with the step's answer: the operation below it whose name begins
    // with `did`, called when all has been shown. The hooks of this class answer at once, so that a game without a
    // feature still completes its rounds.

    // -- The start

    virtual void willStartNewRound();
    /// The reels start to spin.
    virtual void didStartNewRound();
    virtual void didFinishStartNewRound();
    virtual void didStartFreeRound();
    PLAIN_FLAG(FirstRound, true)
    float getTimePassedSinceRoundStarted() const;

    // -- There will be no result

    virtual void didFailRound();
    void onRetry() override;
    void onCancel() override;
    /// The player doesn't try again, either: games stop first what still moves.
    virtual void giveUpRound();

    // -- The result is there

    /// The reels stop on it. The base answers nothing: the game calls didFinishStoppingRoundAnimation() when they
    /// stand.
    virtual void stopRoundAnimation();
    virtual void didFinishStoppingRoundAnimation();
    /// Whether there is a button to stop the reels.
    bool needStopMode() const;

    // -- Wins

    virtual void showWinningLinesAnimation();
    virtual void didFinishWinningLinesAnimation();
    virtual float getDidFinishWinningLinesAnimationDelay() const { return 1.1f; }
    virtual void handleMultipleInARowWin();
    virtual bool hasMultipleInARowWin() const { return false; }
    virtual void showMultipleInARowWinPopup();
    void didHandleMultipleInARowWinPopup();

    // -- Popups of large wins

    virtual void showEpicWinPopup() { presentWinPopup(WinSize::Epic); }
    virtual void showMegaWinPopup() { presentWinPopup(WinSize::Mega); }
    virtual void showBigWinPopup() { presentWinPopup(WinSize::Big); }
    /// Null for a win without one: the round goes on.
    virtual BaseMegaWinPopupLayer* createWinPopup(WinSize) { return nullptr; }
    /// The answer of games that celebrate nothing but mega wins.
    BaseMegaWinPopupLayer* createMegaWinPopup(WinSize size);
    /// Whether createWinPopup() is asked at all.
    virtual bool hasWinPopup(WinSize) const { return true; }
    /// By which the popup is known when it goes.
    virtual int getWinPopupTag(WinSize size) const { return 1780 + static_cast<int>(size); }
    /// Seconds in which it comes.
    virtual float getWinPopupFadeDuration(WinSize) const { return 0.5f; }
    bool isMegaWinPopup(const BaseGameEventPopupLayer* popup) const { return getSizeOfWin(popup).has_value(); }
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    virtual void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup);

    // -- Bonus games

    virtual void showBonusAnimation();
    virtual void didFinishBonusAnimation();
    /// Opens the bonus game; the answer is given when the player is back.
    virtual void handleBonus();
    void handleBonusDelayed(float = 0);
    void onErrorOccured(BonusGameResultCode) override {}

    // -- The end

    virtual void handleRespinSummary();
    virtual void didHandleRespinSummary();
    virtual void handleCashBack();
    void didHandleCashBack();
    virtual void handleCashBackSummary();
    void didHandleCashBackSummary();
    virtual void roundFinished();
    bool isRoundRunning() const { return roundRuns; }

    // -- What interrupts a round in every game

    virtual void handleIncompleteRound();
    virtual void didHandleIncompleteRound(bool skipped);
    virtual void handleLevelCleared();
    virtual void didHandleJackpotWin();

private:
    void startRound(bool free);
    void handleLargeWin(WinSize size);
    void presentWinPopup(WinSize size);
    /// None for another popup.
    std::optional<WinSize> getSizeOfWin(const BaseGameEventPopupLayer* popup) const;
    void bringBackPlayButton();
    /// Once, a player who isn't connected with the social network is told that friends could see his wins there.
    void tryToShowFacebookBragPopup() const;

    double roundStartTime = 0;
    bool roundRuns = false;

public:
    // ==== GameFreeRounds.cpp
    //
    // Scatters and the free rounds that they bring, with their popups: the welcome, more free rounds within free
    // rounds, and the summary, which the player may share with friends.

    // -- Scatters

    virtual void showScatterAnimation();
    virtual void didFinishScatterAnimation();
    virtual void showScatterWelcome();
    virtual void didHandleScatterWelcome();
    void scatterRoundsWelcomePopupDidClose() override { didHandleScatterWelcome(); }
    int getScatterRoundsWelcomePopupRoundsCount() override;
    virtual void handleScatter();
    virtual void didHandleScatter();

    // -- Free rounds

    virtual void handleBeforeFirstCompleteFreeRoundOfAnyKind();
    void didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
    virtual void handleScatterInScatter();
    virtual void didHandleScatterInScatter();
    void scatterRoundsInScatterPopupDidClose() override { didHandleScatterInScatter(); }
    int getScatterRoundsInScatterPopupRoundsCount() override { return getScatterRoundsWelcomePopupRoundsCount(); }

    // -- Their summary

    virtual void showFreeRoundsSummary();
    virtual void didHandleFreeRoundsSummary(bool withShareCheckBox);
    /// The event that the summary's end answers with.
    PLAIN_OBJECT(QuellarGameEvent, FreeSpinsSummaryHandleEvent)
    void dispatchFreeSpinsSummaryHandleEvent();
    virtual bool presentFreeSpinsCongratulationsPopup();
    virtual bool presentScatterCongratulationsPopup();
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    virtual float getFreeSpinsPopupScale() const;
    DECLARE_SETTING_FIXED(long long, getReductionTresholdForFreeRoundsSummaryWin)
    DECLARE_SETTING_FIXED(int, getMaxLengthResumeWinValue)
    DECLARE_SETTING_FIXED(int, getMaxLengthFormulaWinValue)
    DECLARE_SETTING(int, getMaxLengthFormulaWinValueForSingleRound)

    // -- Gifts for friends

    /// Answers whether the player is asked to send gifts, too. The round waits for that.
    virtual bool shareFreeRoundsCoupon();
    void giftsPopupSentGift(engine::Array* gifts, ServerAPIResultCode code) override;
    void giftsPopupDidClose() override;

private:
    // The summary of all free rounds, of those that were a gift, and of those that scatters brought.
    void prepareFreeRoundsSummary();
    void prepareFreeCreditsSummary();
    void prepareScatterCreditsSummary();
    void trackSummary(long long rounds) const;
    FreeRoundsSummary summarize(long long multiplier) const;

    // In the summary's popup, in place of the free rounds' own.
    Optional<long long> summaryRounds;
    Optional<double> summaryWin;

public:
    // ==== GameCoupons.cpp
    //
    // The end of a bonus game, and the coupons for friends that the player may share then and after other wins.

    void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) override;

    // -- Coupons for friends

    void tickerButtonClicked(engine::String* couponName, TickerEvent* event) override;
    virtual void shareBonusCoupon(const engine::String* name, double value);
    virtual void shareMultipleInARowWinCoupon(const engine::String* name, double value) {
        shareBonusCoupon(name, value);
    }
    virtual void shareCustomTickerCoupon(const engine::String*, TickerEvent*) {}
    virtual engine::String* getBonusShareCouponName() const;
    virtual engine::String* getBonusPublishCouponAtlasDescriptorTag() const;

    // -- The coupon for many equal symbols that win together

    /// So many are equal; 0 in games that don't count them.
    virtual int howMuchInARow() const { return 0; }
    // With places for the number; without them the game's and the zone's names are taken.
    DECLARE_SETTING(engine::String*, getMultipleInARowShareCouponNameFormat)
    DECLARE_SETTING_FIXED(engine::String*, getMultipleInARowAtlasDescriptorTagFormat)
    /// Null for none.
    virtual engine::String* getMultipleInARowCouponName() const;
    engine::String* getMultipleInARowAtlasDescriptorTag() const;
    /// The banner that offers to share the win.
    void showMultipleInARowTicker(double win);

private:
    /// Back from a bonus game; it pays once, however often the player comes back in this round.
    void settleBonus();

    StrongPointer<Round> roundWithPaidBonus;
    bool lastBonusHadShareCheckbox = false;

public:
    // ==== GameInfo.cpp
    //
    // The display of free rounds, and what stands in its place at other times: the game's logo, which may take turns
    // with hints.

    // -- The display

    DECLARE_SETTING_FIXED(engine::String*, getInfoLayerTimelineName_Show)
    DECLARE_SETTING_FIXED(engine::String*, getInfoLayerTimelineName_Hide)
    bool isInfoLayerVisible() const { return infoLayerVisible; }
    virtual void setInfoLayerVisible(bool visible);
    // What gives way to it, and what comes with it: such as {getChild(getForegroundLayer(), 92)}. Null is left out.
    using Nodes = std::vector<engine::Node*>;
    virtual Nodes getNodesHiddenByInfoLayer() const { return {}; }
    virtual Nodes getNodesShownWithInfoLayer() const { return {}; }

    // -- The logo takes turns with hints, but for free rounds

    virtual QuellarGameConfiguration* getLogoHintsSettings() const;
    engine::Node* getLogoHintsContainerNode() const;
    virtual engine::Node* lazyLogoHintsContainerNode() const;
    virtual engine::Node* getLogo() const;
    /// The container's other children.
    std::vector<engine::Node*> getHints() const;
    const LogoHintsData& getLogoHintsData() const;
    virtual LogoHintsData lazyLogoHintsData() const;
    /// Whose turn it is; for games that remember it over all visits.
    virtual LogoHints& getLogoHints() { return logoHints; }
    /// The next round, or moment, of the turn.
    virtual void updateLogoHintsPanel();

private:
    /// For new nodes.
    void updateHints();
    void repeatLogoHints();
    void takeLogoHintsTurn(float) { updateLogoHintsPanel(); }

    LazyWrapper<WeakPointer<engine::Node>> logoHintsContainerNode;
    LazyWrapper<LogoHintsData> logoHintsData;
    LogoHints logoHints;
    bool infoLayerVisible = false;
};
