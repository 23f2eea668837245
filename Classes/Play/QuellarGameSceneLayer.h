#pragma once

#include <array>
#include <span>

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Scenes/GameBonusSceneDelegate.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/HUD/ExtraXpInfoLayer.h"
#include "Classes/HUD/TopInformationBarSceneLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Bars/SuggestedBar.h"
#include "Classes/Play/GameMusic.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Play/Scene/LogoHints.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class ResourceProvider;

class JackpotLayer;
class MaxBetInfoLayer;

class ChallengesInGameNodeController;
class ResourcePackWrapper;
class VIPCounterLayer;
namespace BoosterMultiplier::UI::ExtraWin {
class ContentController;
}

template <class Scene>
struct GameEventHook;

/// The base of every game's scene. It leads the engine's events to the game's answers, and frames the game with the
/// control bar and the bars of the player.
///
/// The subjects follow one another below, each with a source of its own in Scene/:
///
/// | subject | source |
/// |---|---|
/// | the game, its engine, names and files | GameHost.cpp |
/// | layers and pages of the screen | GameLayout.cpp |
/// | tournament, cashback, jackpots, notices | GameBars.cpp |
/// | VIP status, challenge, booster | GameCampaigns.cpp |
/// | the multiplier that is sold | GameMultiplier.cpp |
/// | balance, bet, win and free rounds as shown | GameDisplay.cpp |
/// | buttons, swipes, their sounds | GameControls.cpp |
/// | the course of a round | GameRounds.cpp |
/// | scatters and free rounds | GameFreeRounds.cpp |
/// | no coins left | GameCoins.cpp |
/// | other popups, coupons for friends | GamePopups.cpp |
/// | the display of free rounds, the logo and its hints | GameInfo.cpp |
class QuellarGameSceneLayer : public TopInformationBarSceneLayer,
                              public GameplayEnginePolicyDelegate,
                              public GameControlBarLayerDataSource,
                              public PayTableDelegate,
                              public GameTournamentBarSourcePermission,
                              public GameTournamentBarSourceGUI,
                              public GameTournamentBarDelegateGUI,
                              public SocialCashbackBarDelegate,
                              public SuggestedBarDelegate,
                              public ExtraXpInfoLayerDelegate,
                              public CampaignDataControllerListener,
                              public ActivePlayerUpdateListener,
                              public ExtraXpServiceListener,
                              public GameControlBarLayerDelegate,
                              public ConnectionIssuePopupLayerDelegate,
                              public GameBonusSceneDelegate,
                              public FreeSpinsSummaryPopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDataSource,
                              public ScatterRoundsInScatterPopupLayerDelegate,
                              public ScatterRoundsInScatterPopupLayerDataSource,
                              public PurchaseTransactionObserver,
                              public LowBalancePopupLayerDelegate,
                              public OutOfCoinsPopupLayerDelegate,
                              public OutOfCoinsBonusPopupLayerDelegate,
                              public IncompleteRoundPopupLayerDelegate,
                              public LevelClearedPopupLayerDelegate,
                              public StatusUpgradePopupLayerDelegate,
                              public GameEventPopupLayerDelegate,
                              public ShareJackpotWinDelegate {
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
    // ---- The music

    const StrongPointer<GameMusic> music;
    bool backgroundMusicUsesStates() const { return music->backgroundMusicUsesStates(); }
    /// Whatever happens in the game; most names mean nothing to most states.
    virtual void bgMusic_SendEvent(const engine::String* name) { music->bgMusic_SendEvent(name); }
    int getBackgroundMusicChannelPriority() const override { return 3; }
    // For games without states: a file for each kind of round. Null for none.
    virtual engine::String* getBackgroundMusicNormalRound() { return music->fileFor(GameMusic::NormalRounds); }
    virtual engine::String* getBackgroundMusicAutoplayRound();
    virtual engine::String* getBackgroundMusicFastplayRound();
    virtual engine::String* getBackgroundMusicFreeRound();
    virtual engine::String* getBackgroundMusicScatterRound();

    PLAIN_OBJECT(QuellarGameConfiguration, Configuration)

public:
    // ==== GameHost.cpp
    //
    // The game that a scene hosts: its session, its engine and what this is answered, and the names that its pay table
    // and files have.

    /// The engine plays from now on.
    bool initEngine(GameController* controller);
    void uninitialize() override;

    virtual GameController* getGameController() const { return gameController; }
    virtual Gameplay* getGameplay() const { return gameplay; }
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

    virtual GameEventsDispatcher* getEventsDispatcher() const { return GameEventsDispatcher::sharedInstance(); }
    /// Tells the engine at once.
    void tellEngine(QuellarGameEvent* event);
    static constexpr float nextFrame = 1e-8f;
    /// Tells the engine later. One answer waits at a time: another one takes its place.
    void dispatchFinishEvent(QuellarGameEvent* event, engine::String* message = nullptr, float delay = nextFrame);
    QuellarGameEvent* getCurrentFinishEvent() const { return currentFinishEvent; }
    /// When the player wants to go on and the event has been seen for long enough, it is over now.
    virtual void tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event);
    virtual void notifyEngineGameInitialized();

    // -- The pay table names symbols by their pay rules, the layout by their icons. Null for an unknown name

    virtual engine::Dictionary* getPayRuleToIconNameDictionary() const;
    virtual engine::Dictionary* getIconNameToPayRuleDictionary() const;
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

protected:
    /// For the statistics: what the player has done in this game.
    void track(const char* category, const char* action) const;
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
    DECLARE_SETTING(engine::Size, getSizeToShow)
    /// Fills a layer over the whole scene; nothing without such a page.
    void layOutScenePage(int page, engine::Layer* layer) const;

    // -- The control bar

    GameControlBarLayer* getControlBar() const { return controlBar; }
    bool isControlBarVisible() const { return controlBar && controlBar->isVisible(); }
    void showControlBar(bool visible);
    bool useControlBarPositioningCorrection() const override;
    bool controlBarUseUnifiedDesign() const override;
    /// The look of the control bar that the game would like.
    virtual engine::String* getUnifiedBarSkinName() const;
    /// In the control bar of some layouts.
    engine::Node* getAutoplayPanelContentNode() const;
    engine::Node* getAutoplayPanel() const;

    // -- The free rounds' display, in the info layer

    bool isInfoLayerShown() const { return infoLayer && infoLayer->isVisible(); }
    void showInfoLayer(bool visible);
    engine::Label* getInfoLabel() const { return infoLabel; }
    void setInfoLabel(engine::Label* label) { infoLabel = label; }
    engine::Label* getMultiplierLabel() const { return multiplierLabel; }
    engine::Sprite* getMultiplierBackground() const { return multiplierBackground; }
    engine::Label* getFreeSpinsLabel() const { return freeSpinsLabel; }
    engine::Label* getTotalWinLabel() const { return totalWinLabel; }
    // Where they are, unless they have the usual tags.
    DECLARE_SETTING(engine::Array*, getInfoLabelTagPath)
    DECLARE_SETTING(engine::Array*, getMultiplierLabelTagPath)
    DECLARE_SETTING(engine::Array*, getMultiplierBackgroundTagPath)
    DECLARE_SETTING(engine::Array*, getFreeSpinsLabelTagPath)
    DECLARE_SETTING(engine::Array*, getTotalWinLabelTagPath)

    /// In the layer, or in its menu; null for none.
    static engine::Node* getChild(const engine::Node* layer, int tag);
    static void setChildByTagVisible(const engine::Node* node, int tag, bool visible);

    // -- The pay table lies over everything else

    /// Nothing for a game without a pay table.
    void showPayTable(bool visible);
    bool isPayTableVisible() const { return payTableVisible; }

protected:
    void createLayoutLayers();
    /// Fills the layers, and adds them to the scene.
    void layOutPages();
    void findInfoLabels();

private:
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
    // ==== GameBars.cpp
    //
    // The bars and notices around the game: the tournament, the social cashback, the jackpots, and what tells the
    // player of his bet.

    // -- The tournament's bar stands at the left and pushes the game aside

    static bool areTournamentsEnabled();
    PLAIN_OBJECT(GameTournamentBar, TournamentBar)
    bool allowToOpenGameTournamentBarAutomatically() override;
    PLAIN_VALUE(bool, AllowToOpenTournamentBarAutomatically, true)
    bool tournamentBarUseUnifiedDesign() override { return controlBarUseUnifiedDesign(); }
    void onClickGameTournamentBarButtonOpen() override;
    void onClickGameTournamentBarButtonClose() override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;
    void onGameTournamentUpdated(TournamentInfo* current, TournamentInfo* previous) override;
    void setTournamentBarVisible(bool visible);
    virtual float getTournamentBarWidth() const;
    /// How far the bar pushes the game.
    virtual float getGameSceneHorizontalShift() const;
    /// To that part of the way, counted from where the layers were at first.
    virtual void moveSceneLayers(float seconds, float part);
    virtual engine::Array* getLayersToMoveDuringTournamentBarShifting() const;

    // -- The bar of the social cashback comes and goes with the tournament's

    PLAIN_OBJECT(SocialCashbackBar, SocialCashbackBar)
    void onGameSocialCashbackStarted() override { animateSocialCashbackBarAppearing(true); }
    void onGameSocialCashbackEnded() override { animateSocialCashbackBarAppearing(false); }
    void onGameSocialCashbackMiniGameUnlocked() override { animateSocialCashbackBarAppearing(true); }

    // -- Jackpots

    bool areJackpotsAvailable() const;
    /// May be null.
    JackpotLayer* getJackpotLayer() const;

    // -- The bet

    /// Measures the bet; null in games whose notices tell of it.
    SuggestedBar* getSuggestedBar() const { return suggestedBar; }
    void onSuggestedXpFinished() override;
    virtual void didReachMaxBet();
    virtual void didReachMaxTotalBet();
    engine::Point getCenterPointForExtraXpInfoLabelAnimation() override;

    // -- Coins for an advertisement

    /// Adds the icon for them, too.
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;

    // The other parts make room.
    virtual void setControlBarVisible(bool visible);
    virtual void setPayTableVisible(bool visible);

protected:
    float getRoomBesideScenery() const override { return getGameSceneHorizontalShift(); }
    void createTournamentBar();
    void createSocialCashbackBar();
    void placeSocialCashbackBar();
    void createJackpotLayer();
    void createSuggestedBar();
    void deleteBars();
    /// Whether bets are measured on a bar of their own, which takes the notices' place.
    bool isSuggestedBarEnabled() const;
    /// The highest bet brings it.
    void announceExtraXp();
    void createHintAfterFreeSpin();

private:
    void animateSocialCashbackBarAppearing(bool appears);
    float getTournamentBarScaleFactor() const;
    engine::Point getPreTournamentPosition(engine::Node* layer);
    /// At that point of the screen.
    void showNotice(const char* textKey, engine::Point place);

    StrongPointer<SuggestedBar> suggestedBar;
    StrongPointer<JackpotLayer> jackpotLayer;
    WeakPointer<MaxBetInfoLayer> maxBetInfo;
    WeakPointer<ExtraXpInfoLayer> extraXpInfo;
    std::vector<std::pair<WeakPointer<engine::Node>, engine::Point>> preTournamentPositions;

public:
    // ==== GameCampaigns.cpp
    //
    // What runs for the player from game to game: the VIP status of new players, a challenge, and a booster for wins.

    // -- The VIP status of new players

    /// Null where the application has no such status.
    VIPCounterLayer* getVIPCounterLayer();
    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void VIPStatusFinished() override;
    void onVIPExtendFreeBtnClicked() override;
    virtual void showVIPFreeCoisTickerIfNeedTo();

    // -- The challenge

    /// The button on the control bar.
    void onChallengesBtnClicked(engine::Object* sender) override;
    void onCampaignDataUpdated(CampaignDataCache*) override { listenToCampaign(true); }
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    /// Tells the player at once, or as soon as he has time.
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;

protected:
    void listenToCampaign(bool listen);
    void createChallengesIndicator();
    void showOwedChallengeTimeUpPopup();
    void createExtraWinDisplay();
    void placeExtraWinDisplay();

private:
    void showChallengesIndicator(engine::Node* node, AppConfiguration* section);
    /// The challenge has a look of its own.
    void onResourcePackLoaded(ResourcePackWrapper* pack);
    void enableChallengesIndicator(float);
    void onExtraWinAnimationFinished();

    WeakPointer<VIPCounterLayer> vipCounter;
    StrongPointer<ChallengesInGameNodeController> challengesIndicator;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<BoosterMultiplier::UI::ExtraWin::ContentController> extraWinDisplay;
    bool challengeTimeUpPopupOwed = false;

public:
    // ==== GameMultiplier.cpp
    //
    // The multiplier that some games sell, or give by chance. A game shows it by these hooks, which need no answer.

    /// The game's button.
    virtual void MF_Activate();
    virtual void MF_Deactivate();

    virtual void MF_showActivationAnimation(bool /*byPlayer*/) { isActivationShown = true; }
    virtual void MF_showDeactivationAnimation() { isActivationShown = false; }
    virtual void MF_updateFeatureCostValue(long long /*cost*/) {}
    virtual void MF_setFeatureCostVisible(bool visible, long long cost);
    virtual void MF_setMultiplierVisible(bool visible, int /*multiplier*/) { isMultiplierShown = visible; }
    virtual void MF_setConditionMultiplierVisible(bool visible, int) { isConditionMultiplierShown = visible; }

protected:
    static void addMultiplierEvents(engine::Array* events);
    void handleMultiplierEvent(const GameEvent* event);

private:
    struct Hooks;

    bool isActivationShown = false;
    bool isMultiplierShown = false;
    bool isFeatureCostShown = false;
    bool isConditionMultiplierShown = false;

public:
    // ==== GameDisplay.cpp
    //
    // The figures of a game: balance, bet, wins and free rounds, on the control bar and in the info layer.

    // -- The player and his bet

    virtual void updateBalance();
    virtual void updateNumLines();
    virtual void updateBet();
    virtual void updateTotalBet();
    virtual void updateMaxBetIndicator();
    void updateBetControlButtons();
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool flag) override;
    void onExtraXpModeUpdated() override { updateMaxBetIndicator(); }
    virtual void dispatchEvent(QuellarGameEvent* event);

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
    /// Whether the sum of the free rounds counts up with each win.
    virtual bool getIsTotalWinLabelIncreasedBy() const { return false; }
    PLAIN_VALUE(int, ScatterMultiplier, 0)
    /// What the player's last choice has made of it.
    PLAIN_VALUE(int, ScatterMultiplierFromUpdateLotteryCardPropertiesResult, 1)

    // -- Texts: their lengths and limits, and numbers that count up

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

public:
    // ==== GameControls.cpp
    //
    // What the player does in a game: he presses the buttons of the control bar and of the pay table, and swipes over
    // the reels to spin them.

    // -- When the controls work

    virtual void activateUI();
    virtual void activateUIRestrictedly();
    virtual void deactivateUI();

    // -- Rounds

    void play() override;
    void autoPlay() override;
    void autoStop() override;
    virtual void setAutoplayEnabled(bool enabled);
    virtual void updateAutoPlay();
    virtual bool areInfiniteAutoplayRoundsEnabled() const;
    void increaseAutoPlayRoundsCount() override;
    void decreaseAutoPlayRoundsCount() override;
    void switchFastPlayMode() override;
    virtual void updateFastPlay();
    virtual float getFastPlaySpeedFactor() const;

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
    DECLARE_SETTING(engine::String*, getSoundStopAutoPlay)
    DECLARE_SETTING(engine::String*, getSoundOpenPayTable)
    DECLARE_SETTING(engine::String*, getSoundClosePayTable)
    DECLARE_SETTING(engine::String*, getSoundPayTableNextButton)
    DECLARE_SETTING(engine::String*, getSoundPayTablePreviousButton)

    // -- The game's idle animations

    virtual void pauseAnimations();
    virtual void resumeAnimationsAfterDelay(float seconds);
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

    void willStartRoundOnBars();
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
    virtual bool needStopMode() const;

    // -- Wins

    virtual void showWinningLinesAnimation();
    virtual void didFinishWinningLinesAnimation();
    virtual float getDidFinishWinningLinesAnimationDelay() const { return 1.1f; }
    virtual void showEpicWinPopup();
    virtual void showMegaWinPopup();
    virtual void showBigWinPopup();
    virtual void handleMultipleInARowWin();
    virtual bool hasMultipleInARowWin() const { return false; }
    virtual void showMultipleInARowWinPopup();
    virtual void didHandleMultipleInARowWinPopup();

    // -- Bonus games

    virtual void showBonusAnimation();
    virtual void didFinishBonusAnimation();
    /// Opens the bonus game; the answer is given when the player is back.
    virtual void handleBonus();
    virtual void handleBonusDelayed(float = 0);
    void onErrorOccured(BonusGameResultCode) override {}

    // -- The end

    virtual void handleRespinSummary();
    virtual void didHandleRespinSummary();
    virtual void handleCashBack();
    virtual void didHandleCashBack();
    virtual void handleCashBackSummary();
    virtual void didHandleCashBackSummary();
    virtual void roundFinished();

protected:
    void startRound(bool free);
    bool isRoundRunning() const { return roundRuns; }
    using WinPopup = void (QuellarGameSceneLayer::*)();
    void showWinPopup(bool isDue, WinPopup popup, QuellarGameEvent* finished);

private:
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
    virtual void didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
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
    DECLARE_SETTING(long long, getReductionTresholdForFreeRoundsSummaryWin)
    DECLARE_SETTING(int, getMaxLengthResumeWinValue)
    DECLARE_SETTING(int, getMaxLengthFormulaWinValue)
    DECLARE_SETTING(int, getMaxLengthFormulaWinValueForSingleRound)

    // -- Gifts for friends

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

public:
    // ==== GameCoins.cpp
    //
    // Helps a player who has too few coins for a round: popups offer coins, a lower bet or a bonus. Autoplay goes on
    // afterwards.

    virtual void handleLowBalance();
    /// Until the next round starts.
    PLAIN_FLAG(LowBalance, false)
    void willStartRoundWithCoins();
    virtual void handleMaxTotalCostExceeded();

    void lowBalancePopupBuyClicked() override { buyCoins(); }
    void lowBalancePopupPlayClicked() override;
    void lowBalancePopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsPopupBuyClicked() override { buyCoins(); }
    void outOfCoinsPopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsBonusPopupGetCoinsClicked() override { showDailyBonusPopup(); }
    void outOfCoinsBonusCloseClicked() override { attemptAutoplayRound(); }

    // -- Purchases

    PLAIN_OBJECT(EventMessage, BuyCoinsMessage)
    void onPurchaseStarted(PurchaseTransaction*) override;
    void onPurchaseCancelled(PurchaseTransaction*) override { endPurchase(); }
    void onPurchaseComplete(PurchaseTransaction*) override;
    PLAIN_FLAG(PurchaseStarted, false)
    PLAIN_FLAG(PurchaseCompleteOrCancelled, false)
    void onAllPendingMessagesDisplayed() override { tryToAttermptAutoplayRound(); }

    // -- The daily bonus, and the wheel of the special one

    void dailyBonusPopupLayerClosed() override;
    void showSpeedBonusPopup() override;
    void spinningStarted() override;
    void speedBonusCloseClicked() override;
    void speedBonusPlayAgain() override;
    void onAllSpeedBonusPopupsAreClosed() override;

private:
    void attemptAutoplayRound();
    /// Unless the player is still buying or reading.
    void tryToAttermptAutoplayRound();
    void endPurchase();
    void buyCoins();
    void showOOCDynamicPopup();

public:
    // ==== GamePopups.cpp
    //
    // The other popups that a round waits for, and the coupons that a player shares with friends.

    // -- A round that an earlier visit has left

    virtual void handleIncompleteRound();
    virtual void didHandleIncompleteRound(bool skipped);
    void incompleteRoundPopupContinueClicked() override { didHandleIncompleteRound(false); }
    void incompleteRoundPopupSkipClicked() override;

    // -- A new level

    virtual void handleLevelCleared();
    virtual void didHandleLevelCleared();
    void levelClearedPopupShareClicked() override;
    void levelClearedPopupCloseClicked() override;
    void levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) override;
    /// Whether the player would rather see a banner than a popup.
    virtual bool shouldShowClearedTicker() const;
    /// For games with a rule of their own.
    DECLARE_SETTING(int, getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup)
    /// When the level has unlocked another game.
    virtual void showGameUnlockedTicker();
    virtual void gameUnlockedPopupPlayClicked(GameZone* zone);

    // -- A higher status

    virtual void handleLoyaltyStatusRaised();
    virtual void didHandleLoyaltyStatusRaised();
    void statusUpgradePopupLayerDidClose() override { didHandleLoyaltyStatusRaised(); }

    // -- A jackpot

    virtual void handleJackpotWin();
    virtual void didHandleJackpotWin();
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareGameJackpotWin() override;

    // -- Coupons for friends

    void tickerButtonClicked(engine::String* couponName, TickerEvent* event) override;
    void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) override;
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
    DECLARE_SETTING(engine::String*, getMultipleInARowAtlasDescriptorTagFormat)
    /// Null for none.
    virtual engine::String* getMultipleInARowCouponName() const;
    virtual engine::String* getMultipleInARowAtlasDescriptorTag() const;
    /// The banner that offers to share the win.
    void showMultipleInARowTicker(double win);

    void willStartRoundWithoutPopups();

protected:
    /// Back from a bonus game; it pays once, however often the player comes back in this round.
    void settleBonus();

private:
    void incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary* figures);
    void checkLoadPunchProgram(float);

    BusySpinner reportSpinner;
    StrongPointer<Round> roundWithPaidBonus;
    int roundsSinceLevelUp = -1;  // not counted before the first one
    bool lastBonusHadShareCheckbox = false;

public:
    // ==== GameInfo.cpp
    //
    // The display of free rounds, and what stands in its place at other times: the game's logo, which may take turns
    // with hints.

    // -- The display

    DECLARE_SETTING(engine::String*, getInfoLayerTimelineName_Show)
    DECLARE_SETTING(engine::String*, getInfoLayerTimelineName_Hide)
    virtual bool isInfoLayerVisible() const { return infoLayerVisible; }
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

    void updateHints();
    void enterWithHints();
    virtual void willStartNewRound();

private:
    void repeatLogoHints();
    void takeLogoHintsTurn(float) { updateLogoHintsPanel(); }

    LazyWrapper<WeakPointer<engine::Node>> logoHintsContainerNode;
    LazyWrapper<LogoHintsData> logoHintsData;
    LogoHints logoHints;
    bool infoLayerVisible = false;

private:
    static std::span<const GameEventHook<QuellarGameSceneLayer>> getHooks();
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();

    bool leavingGame = false;
};
