#pragma once

#include "Classes/App/Player/ActivePlayerService.h"
#include "Classes/App/Player/ExtraXpService.h"
#include "Classes/App/Screens/GUINodeFactory.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/HUD/ExtraXpInfoLayer.h"
#include "Classes/Lobby/OpeningGames/GameController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Bars/SuggestedBar.h"
#include "Classes/Play/Bonus/GameBonusSceneDelegate.h"
#include "Classes/Play/GameEventsDispatcher.h"
#include "Classes/Play/GameMusicSceneLayer.h"
#include "Classes/Play/GameSetting.h"
#include "Classes/Play/PayTable/AbstractPayTableLayer.h"
#include "Classes/Play/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Play/QuellarGameEventManager.h"
#include "Classes/Play/Rounds/GameplayEnginePolicyDelegate.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Objects/Optional.h"
#include "Engine/Nodes/Sprite.h"

class ChallengesInGameNodeController;
class JackpotLayer;
class MaxBetInfoLayer;
class PlayLotteryResult;
class ResourcePackWrapper;
class ResourceProvider;
class VIPCounterLayer;
namespace BoosterMultiplier::UI::ExtraWin {
class ContentController;
}

/// The base of every game's scene. It hosts the game's engine, shows what the engine asks for, and frames the game with
/// the control bar and the bars of the player.
///
/// Each event of the engine has a hook here, which a game may replace. A hook that stands for a step of the round ends
/// with the step's answer: the operation below it whose name begins with `did`, called when all has been shown. The
/// hooks of this class answer at once, so that a game without a feature still completes its rounds.
class QuellarGameSceneLayer : public GameMusicSceneLayer,
                              public GameControlBarLayerDataSource,
                              public GameControlBarLayerDelegate,
                              public PayTableDelegate,
                              public GameplayEnginePolicyDelegate,
                              public ActivePlayerUpdateListener,
                              public ExtraXpServiceListener,
                              public ExtraXpInfoLayerDelegate,
                              public SuggestedBarDelegate,
                              public CampaignDataControllerListener,
                              public PurchaseTransactionObserver,
                              public GameTournamentBarSourcePermission,
                              public GameTournamentBarSourceGUI,
                              public GameTournamentBarDelegateGUI,
                              public SocialCashbackBarDelegate,
                              public ConnectionIssuePopupLayerDelegate,
                              public GameEventPopupLayerDelegate,
                              public ShareJackpotWinDelegate,
                              public GameBonusSceneDelegate,
                              public IncompleteRoundPopupLayerDelegate,
                              public LowBalancePopupLayerDelegate,
                              public OutOfCoinsPopupLayerDelegate,
                              public OutOfCoinsBonusPopupLayerDelegate,
                              public LevelClearedPopupLayerDelegate,
                              public StatusUpgradePopupLayerDelegate,
                              public FreeSpinsSummaryPopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDelegate,
                              public ScatterRoundsWelcomePopupLayerDataSource,
                              public ScatterRoundsInScatterPopupLayerDelegate,
                              public ScatterRoundsInScatterPopupLayerDataSource {
public:
    QuellarGameSceneLayer();
    ~QuellarGameSceneLayer() override;
    using GameMusicSceneLayer::init;
    /// The engine plays from now on.
    virtual bool init(GameController* controller);
    void uninitialize() override;

    // ---- The game

    virtual GameController* getGameController() const { return gameController; }
    virtual Gameplay* getGameplay() const { return gameplay; }
    GameplayEngine* getGameplayEngine() const { return gameplayEngine; }
    ResourceProvider* getResourceProvider() const;
    virtual GameEventsDispatcher* getEventsDispatcher() const { return GameEventsDispatcher::sharedInstance(); }
    /// The zone's name; "NULL" without a zone.
    const char* getZoneName() const;
    /// Of the last result, else of what an earlier visit has left; may be null.
    PlayerZoneData* getPlayerZoneData() const;
    /// What the game's own files and texts begin with.
    virtual const char* getGamePrefix() const;
    virtual bool areInfiniteAutoplayRoundsEnabled() const;
    bool areJackpotsAvailable() const;
    static bool areTournamentsEnabled();
    /// What developers ask of the next spin; null for nothing.
    virtual engine::String* getRoundOptions() { return nullptr; }
    int gameEnginePolicyGetMegaWinMinMultiplier() override;
    void fixNumOfCards() const { gameplayEngine->fixNumOfCards(); }
    float getTimePassedSinceRoundStarted() const;

    // The pay table names symbols by their pay rules, the layout by their icons. Null for an unknown name.

    virtual engine::Dictionary* getPayRuleToIconNameDictionary() const;
    virtual engine::Dictionary* getIconNameToPayRuleDictionary() const;
    engine::String* getIconNameByPayRule(const engine::String* payRule) const;
    engine::String* getPayRuleByIconName(const engine::String* iconName) const;
    /// 0 when the pay table has no such entry.
    int paytableValueForItem(const engine::String* iconName, int count) const;

    /// A text of the configuration's "Audio".
    engine::String* getAudioFileName(const char* key) const;
    /// In the game's resource pack.
    bool doesFileExist(const char* path) const;

    // ---- What the screen is made of. Each may be null, without a layout all of them

    AbstractInterfaceProvider* getInterfaceProvider() const { return interfaceProvider; }
    GameControlBarLayer* getControlBar() const { return controlBar; }
    SuggestedBar* getSuggestedBar() const { return suggestedBar; }
    JackpotLayer* getJackpotLayer() const;
    PLAIN_OBJECT(GameTournamentBar, TournamentBar)
    PLAIN_OBJECT(SocialCashbackBar, SocialCashbackBar)
    engine::Layer* getLayerGame() const { return layerGame; }
    engine::Layer* getInfoLayer() const { return infoLayer; }
    engine::Layer* getForegroundLayer() const { return foregroundLayer; }
    engine::Layer* getSocialPointsLayer() const { return socialPointsLayer; }
    PLAIN_OBJECT(engine::Layer, LayerTutorial)
    engine::Label* getInfoLabel() const { return infoLabel; }
    void setInfoLabel(engine::Label* label) { infoLabel = label; }
    engine::Label* getMultiplierLabel() const { return multiplierLabel; }
    engine::Sprite* getMultiplierBackground() const { return multiplierBackground; }
    engine::Label* getFreeSpinsLabel() const { return freeSpinsLabel; }
    engine::Label* getTotalWinLabel() const { return totalWinLabel; }
    // Where they are in the info layer, unless they have the usual tags there.
    virtual engine::Array* getInfoLabelTagPath() const { return nullptr; }
    virtual engine::Array* getMultiplierLabelTagPath() const { return nullptr; }
    virtual engine::Array* getMultiplierBackgroundTagPath() const { return nullptr; }
    virtual engine::Array* getFreeSpinsLabelTagPath() const { return nullptr; }
    virtual engine::Array* getTotalWinLabelTagPath() const { return nullptr; }

    /// In the control bar of some layouts.
    engine::Node* getAutoplayPanelContentNode() const;
    engine::Node* getAutoplayPanel() const;
    bool isControlBarVisible() const { return controlBar && controlBar->isVisible(); }
    virtual void setControlBarVisible(bool visible);
    /// The look of the control bar that the game would like.
    virtual engine::String* getUnifiedBarSkinName() const;

    // ---- Events and answers

    /// What the engine raises, and where it leads.
    virtual void handleGameEvent(const GameEvent* event);
    /// Tells the engine at once.
    virtual void dispatchEvent(QuellarGameEvent* event);
    static constexpr float nextFrame = 1e-8f;
    /// Tells the engine later. One answer waits at a time: another one takes its place.
    void dispatchFinishEvent(QuellarGameEvent* event, engine::String* message = nullptr, float delay = nextFrame);
    QuellarGameEvent* getCurrentFinishEvent() const { return currentFinishEvent; }
    /// When the player wants to go on and the event has been seen for long enough, it is over now.
    virtual void tryToForceDispatchCurrentFinishEvent(QuellarGameEvent* event);
    virtual void notifyEngineGameInitialized();

    // ---- Hooks: the start of a round

    virtual void willStartNewRound();
    /// The reels start to spin.
    virtual void didStartNewRound();
    virtual void didFinishStartNewRound();
    virtual void didStartFreeRound();
    /// There will be no result.
    virtual void didFailRound();
    /// Nor does the player try again: games stop first what still moves.
    virtual void giveUpRound();

    // ---- Hooks: the result is there

    /// The reels stop on it. The base answers nothing: the game calls didFinishStoppingRoundAnimation() when they
    /// stand.
    virtual void stopRoundAnimation();
    virtual void didFinishStoppingRoundAnimation();
    /// Whether there is a button to stop the reels.
    virtual bool needStopMode() const;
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
    virtual void handleJackpotWin();
    virtual void didHandleJackpotWin();

    // ---- Hooks: bonus games

    virtual void showBonusAnimation();
    virtual void didFinishBonusAnimation();
    /// Opens the bonus game; the answer is given when the player is back.
    virtual void handleBonus();
    virtual void handleBonusDelayed(float = 0);
    void onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) override;
    void onErrorOccured(BonusGameResultCode) override {}

    // ---- Hooks: scatters and free rounds

    virtual void showScatterAnimation();
    virtual void didFinishScatterAnimation();
    virtual void showScatterWelcome();
    virtual void didHandleScatterWelcome();
    virtual void handleScatter();
    virtual void didHandleScatter();
    virtual void handleScatterInScatter();
    virtual void didHandleScatterInScatter();
    virtual void handleBeforeFirstCompleteFreeRoundOfAnyKind();
    virtual void didHandleBeforeFirstCompleteFreeRoundOfAnyKind();
    virtual void showFreeRoundsSummary();
    virtual void didHandleFreeRoundsSummary(bool withShareCheckBox);
    /// The event that the summary's end answers with.
    PLAIN_OBJECT(QuellarGameEvent, FreeSpinsSummaryHandleEvent)
    virtual void handleRespinSummary();
    virtual void didHandleRespinSummary();

    // ---- Hooks: the end of a round

    virtual void handleLevelCleared();
    virtual void didHandleLevelCleared();
    virtual void handleLoyaltyStatusRaised();
    virtual void didHandleLoyaltyStatusRaised();
    virtual void handleCashBack();
    virtual void didHandleCashBack();
    virtual void handleCashBackSummary();
    virtual void didHandleCashBackSummary();
    virtual void handleIncompleteRound();
    virtual void didHandleIncompleteRound(bool skipped);
    virtual void roundFinished();

    // ---- Hooks: notices, which need no answer

    virtual void handleLowBalance();
    virtual void didReachMaxBet();
    virtual void didReachMaxTotalBet();
    virtual void handleMaxTotalCostExceeded();
    virtual void pauseAnimations();
    virtual void resumeAnimationsAfterDelay(float seconds);
    /// A game's idle animations.
    virtual void resumeAnimations(float = 0) {}
    virtual void stopAllAnimations() {}

    // ---- Hooks: the multiplier feature of some games

    /// The game's button.
    virtual void MF_Activate();
    virtual void MF_Deactivate();
    virtual void MF_showActivationAnimation(bool /*byPlayer*/) { isActivationShown = true; }
    virtual void MF_showDeactivationAnimation() { isActivationShown = false; }
    virtual void MF_updateFeatureCostValue(long long /*cost*/) {}
    virtual void MF_setFeatureCostVisible(bool visible, long long cost);
    virtual void MF_setMultiplierVisible(bool visible, int /*multiplier*/) { isMultiplierShown = visible; }
    virtual void MF_setConditionMultiplierVisible(bool visible, int) { isConditionMultiplierShown = visible; }

    // ---- What the control bar shows

    virtual void updateBalance();
    virtual void updateNumLines();
    virtual void updateBet();
    virtual void updateTotalBet();
    /// After the win field.
    virtual void updateWin() {}
    virtual float getUpdateWinDelay() const { return 0.1f; }
    virtual void animateWinUpdate();
    virtual void animateBonusWinUpdate();
    virtual void updateAutoPlay();
    virtual void updateFastPlay();
    virtual void updateMaxBetIndicator();
    void updateBetControlButtons();
    virtual void activateUI();
    virtual void activateUIRestrictedly();
    virtual void deactivateUI();
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool flag) override;
    void onExtraXpModeUpdated() override { updateMaxBetIndicator(); }
    void onSuggestedXpFinished() override;
    /// Adds the icon for free coins, too.
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;
    engine::Point getCenterPointForExtraXpInfoLabelAnimation() override;

    // Lengths and limits of its texts.
    virtual int getMaxLengthForBet() const { return 5; }
    virtual int getMaxLengthForTotalBet() const { return 5; }
    virtual long long getReductionTresholdForBalance() const { return 10'000'000; }
    virtual long long getReductionTresholdForWin() const { return 10'000'000; }
    virtual float getWinValueUpdateAnimationDuration() const { return 1.5f; }
    /// Whether the sum of the free rounds counts up with each win.
    virtual bool getIsTotalWinLabelIncreasedBy() const { return false; }
    virtual float getFastPlaySpeedFactor() const;

    virtual engine::IntervalAction* createIncreaseNumberAnimation(double start, double increase, float duration);
    virtual engine::IntervalAction* createIncreaseNumberAnimationByWinnerPaidDisplayPolicy(double start,
                                                                                           double increase,
                                                                                           float duration);
    engine::String* convertToFormatThousandSeparator(double value);
    engine::String* formatStringFromNumberByWinnerPaidDisplayPolicy(double value);
    engine::String* convertToBalanceDisplayString(double value);

    // ---- What the control bar asks

    bool areSwipeGesturesAllowed() const override;
    bool isWinLabelAnimationAllowed() const override;
    engine::Size getSize() const override { return getContentSize(); }
    engine::Size getLayoutSize() const override;
    bool useControlBarPositioningCorrection() const override;
    bool controlBarUseUnifiedDesign() const override;
    engine::String* getAutoPlayPanelPlayButtonTitle() override;
    engine::String* getAutoPlayPanelStopButtonTitle() override;
    /// A text to go with the last win, rarely the same twice in a row.
    engine::String* getCongratulatoryWinMessage() override;
    PLAIN_OBJECT(engine::String, LastCongratulatoryWinMessage)

    // ---- The control bar's buttons

    /// Fills the fields: the engine has told its values before there was a bar.
    void didInitializeControlBar() override;
    void play() override;
    void autoPlay() override;
    void autoStop() override;
    void increaseLines() override;
    void decreaseLines() override;
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxLinesButton() override;
    void pressMaxBetButton() override;
    void switchFastPlayMode() override;
    void increaseAutoPlayRoundsCount() override;
    void decreaseAutoPlayRoundsCount() override;
    void didPressNextButton() override;
    void didPressPreviousButton() override;
    void didPressBackToGameButton() override;
    void setAutoplayPanelVisibility(bool visible) override;
    virtual const char* getAutoplayPanelOpenSoundName() const { return "GeneralAutoplayOpenClose.wav"; }
    virtual const char* getAutoplayPanelCloseSoundName() const { return getAutoplayPanelOpenSoundName(); }
    float getFontModifierForNumberOfDigits(unsigned) override { return 1; }
    virtual void setAutoplayEnabled(bool enabled);
    void switchPayTableVisibility() override;
    /// Nothing for a game without a pay table.
    virtual void setPayTableVisible(bool visible);
    bool isPayTableVisible() const { return payTableVisible; }

    // Their sounds.
    GAME_SOUND(getSoundIncreaseLines, nullptr, "sound for increase lines")
    GAME_SOUND(getSoundDecreaseLines, getSoundIncreaseLines(), "sound for decrease lines")
    GAME_SOUND(getSoundIncreaseBet, getSoundIncreaseLines(), "sound for increase bet")
    GAME_SOUND(getSoundDecreaseBet, getSoundDecreaseLines(), "sound for decrease bet")
    GAME_SOUND(getSoundIncreaseAutoPlayRoundsCount, getSoundIncreaseLines(), "sound for increase autoplay rounds count")
    GAME_SOUND(getSoundDecreaseAutoPlayRoundsCount, getSoundDecreaseLines(), "sound for decrease autoplay rounds count")
    GAME_SOUND(getSoundStopAutoPlay, nullptr, "sound for stop autoplay")
    GAME_SOUND(getSoundOpenPayTable, nullptr, "sound for open pay table")
    GAME_SOUND(getSoundClosePayTable, nullptr, "sound for close pay table")
    GAME_SOUND(getSoundPayTableNextButton, nullptr, "sound for pay table's next button")
    GAME_SOUND(getSoundPayTablePreviousButton, nullptr, "sound for pay table's previous button")

    // ---- The free rounds' display

    virtual bool isInfoLayerVisible() const { return infoLayer && infoLayer->isVisible(); }
    virtual void setInfoLayerVisible(bool visible);
    virtual void showFreeRoundsInfo();
    static void setChildByTagVisible(const engine::Node* node, int tag, bool visible);

    // ---- The state of the round

    PLAIN_VALUE(int, ScatterMultiplier, 0)
    /// What the player's last choice has made of it.
    PLAIN_VALUE(int, ScatterMultiplierFromUpdateLotteryCardPropertiesResult, 1)
    PLAIN_FLAG(FirstRound, true)
    PLAIN_FLAG(LowBalance, false)

    // ---- Swipes that spin

    /// The game's reels or board.
    virtual engine::Node* getSpinSwipeSensitiveNode() const = 0;
    virtual bool isLayerWasSwipedForPlay(Direction direction) const { return direction == Direction::Down; }
    float getSwipeGestureMinimumDeltaX() const override;
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;

    // ---- Popups that a round waits for. Where there is no such popup, the round goes on

    void incompleteRoundPopupContinueClicked() override { didHandleIncompleteRound(false); }
    void incompleteRoundPopupSkipClicked() override;
    void levelClearedPopupShareClicked() override;
    void levelClearedPopupCloseClicked() override;
    void levelClearedPopupPresentCollectedCoinsAnimation(engine::Node* node) override;
    /// Whether the player would rather see a banner than a popup.
    virtual bool shouldShowClearedTicker() const;
    /// For games with a rule of their own.
    GAME_SETTING(int, getLevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup, getInt, 20, "Game",
                 "LevelClearedAppearedRoundsThreshholdForTickerToAppearInsteadOfPopup")
    /// When the level has unlocked another game.
    virtual void showGameUnlockedTicker();
    virtual void gameUnlockedPopupPlayClicked(GameZone* zone);
    void statusUpgradePopupLayerDidClose() override { didHandleLoyaltyStatusRaised(); }
    void scatterRoundsWelcomePopupDidClose() override { didHandleScatterWelcome(); }
    int getScatterRoundsWelcomePopupRoundsCount() override;
    void scatterRoundsInScatterPopupDidClose() override { didHandleScatterInScatter(); }
    int getScatterRoundsInScatterPopupRoundsCount() override { return getScatterRoundsWelcomePopupRoundsCount(); }
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    virtual bool presentFreeSpinsCongratulationsPopup();
    virtual bool presentScatterCongratulationsPopup();
    virtual float getFreeSpinsPopupScale() const;
    GAME_SETTING(long long, getReductionTresholdForFreeRoundsSummaryWin, getLongLong, 1'000'000'000, "Game", "Popup",
                 "FreeSpinsSummary", "ReductionThreshold")
    GAME_SETTING(int, getMaxLengthResumeWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForWinValue")
    GAME_SETTING(int, getMaxLengthFormulaWinValue, getInt, 6, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForFormulaWinValue")
    GAME_SETTING(int, getMaxLengthFormulaWinValueForSingleRound, getInt, 8, "Game", "Popup", "FreeSpinsSummary",
                 "MaxLengthForWinValueForSingleRound")
    void dispatchFreeSpinsSummaryHandleEvent();

    // ---- Popups for players without coins. Autoplay goes on afterwards

    void lowBalancePopupBuyClicked() override { buyCoins(); }
    void lowBalancePopupPlayClicked() override;
    void lowBalancePopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsPopupBuyClicked() override { buyCoins(); }
    void outOfCoinsPopupCloseClicked() override { attemptAutoplayRound(); }
    void outOfCoinsBonusPopupGetCoinsClicked() override { showDailyBonusPopup(); }
    void outOfCoinsBonusCloseClicked() override { attemptAutoplayRound(); }
    void dailyBonusPopupLayerClosed() override;
    void onAllPendingMessagesDisplayed() override { tryToAttermptAutoplayRound(); }
    PLAIN_OBJECT(EventMessage, BuyCoinsMessage)
    void onPurchaseStarted(PurchaseTransaction*) override;
    void onPurchaseCancelled(PurchaseTransaction*) override { endPurchase(); }
    void onPurchaseComplete(PurchaseTransaction*) override;
    PLAIN_FLAG(PurchaseStarted, false)
    PLAIN_FLAG(PurchaseCompleteOrCancelled, false)

    // ---- The wheel of the special bonus

    void showSpeedBonusPopup() override;
    void spinningStarted() override;
    void speedBonusCloseClicked() override;
    void speedBonusPlayAgain() override;
    void onAllSpeedBonusPopupsAreClosed() override;

    // ---- Gifts for friends

    void giftsPopupSentGift(engine::Array* gifts, ServerAPIResultCode code) override;
    /// When the player shares his free rounds, the round waits for this.
    void giftsPopupDidClose() override;

    // ---- The tournament's bar stands at the left and pushes the game aside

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

    // ---- The bar of the social cashback comes and goes with the tournament's

    void onGameSocialCashbackStarted() override { animateSocialCashbackBarAppearing(true); }
    void onGameSocialCashbackEnded() override { animateSocialCashbackBarAppearing(false); }
    void onGameSocialCashbackMiniGameUnlocked() override { animateSocialCashbackBarAppearing(true); }

    // ---- The VIP status of new players

    /// Null where the application has no such status.
    VIPCounterLayer* getVIPCounterLayer();
    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void VIPStatusFinished() override;
    void onVIPExtendFreeBtnClicked() override;
    virtual void showVIPFreeCoisTickerIfNeedTo();

    // ---- The challenge that runs

    /// The button on the control bar.
    void onChallengesBtnClicked(engine::Object* sender) override;
    void onCampaignDataUpdated(CampaignDataCache*) override { listenToCampaign(true); }
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    /// Tells the player at once, or as soon as he has time.
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;

    // ---- Coupons for friends

    void tickerButtonClicked(engine::String* couponName, TickerEvent* event) override;
    virtual void shareBonusCoupon(const engine::String* name, double value);
    /// Answers whether the player is asked to send gifts, too.
    virtual bool shareFreeRoundsCoupon();
    virtual void shareMultipleInARowWinCoupon(const engine::String* name, double value) {
        shareBonusCoupon(name, value);
    }
    virtual void shareCustomTickerCoupon(const engine::String*, TickerEvent*) {}
    virtual engine::String* getBonusShareCouponName() const;
    virtual engine::String* getBonusPublishCouponAtlasDescriptorTag() const;

    void onRetry() override;
    void onCancel() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareGameJackpotWin() override;

    // ---- What the engine calls

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    bool keyBackClicked() override;
    /// Once.
    void goBackToLobby() override;

    // ---- For the scene and its parts

    /// Once; null plays nothing.
    static void playSound(const engine::String* sound, const char* group, float delay = 0);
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
    /// The win field keeps its value when the reels stop: for rounds that belong together.
    bool keepsWinField = false;
    /// The win has been counted into the field, or is on its way.
    bool winFieldAnimated = false;

private:
    struct Hook;
    static std::span<const Hook> getHooks();
    static std::span<const Hook> getMultiplierFeatureHooks();
    void subscribeGameplayEvents();
    void unsubscribeGameplayEvents();
    void dispatchCurrentFinishEvent(float = 0);
    void startTimerForFinishEvent(QuellarGameEvent* event);
    void eventMinDurationExpired(engine::Object* event);
    void notifyGameInitialized(float) { notifyEngineGameInitialized(); }

    void startRound(bool free);
    void bringBackPlayButton();
    void prepareFreeRoundsSummary();
    void prepareFreeCreditsSummary();
    void prepareScatterCreditsSummary();
    void trackSummary(long long rounds) const;
    using Popup = void (QuellarGameSceneLayer::*)();
    void incompleteRoundReported(PlayLotteryResult* result, engine::Dictionary* figures);
    FreeRoundsSummary summarize(long long multiplier) const;
    void attemptAutoplayRound();
    /// Unless the player is still buying or reading.
    void tryToAttermptAutoplayRound();
    void endPurchase();
    void buyCoins();
    void showOOCDynamicPopup();
    void checkLoadPunchProgram(float);
    void track(const char* category, const char* action) const;
    void showWinPopup(bool isDue, Popup popup, QuellarGameEvent* finished);
    /// Once, a player who isn't connected with the social network is told that friends could see his wins there.
    void tryToShowFacebookBragPopup() const;
    void settleBonusWin();

    GameControlBarLayer* createControlBar() const;
    void layOutPages();
    void findInfoLabels();
    template <class T>
    T* findInInfoLayer(int tag, const engine::Array* tagPath) const;
    /// Whether bets are measured on a bar of their own, which takes the notices' place.
    bool isSuggestedBarEnabled() const;
    void createSuggestedBar();
    void createJackpotLayer();
    void createTournamentBar();
    void createSocialCashbackBar();
    void placeSocialCashbackBar();
    void animateSocialCashbackBarAppearing(bool appears);
    float getTournamentBarScaleFactor() const;
    engine::Point getPreTournamentPosition(engine::Node* layer);
    /// At that point of the screen.
    void showNotice(const char* textKey, engine::Point place);
    void createHintAfterFreeSpin();
    void announceExtraXp();
    void createChallengesIndicator();
    void showChallengesIndicator(engine::Node* node, AppConfiguration* section);
    /// The challenge has a look of its own.
    void onResourcePackLoaded(ResourcePackWrapper* pack);
    void enableChallengesIndicator(float);
    void listenToCampaign(bool listen);
    void showOwedChallengeTimeUpPopup();
    void createExtraWinDisplay();
    void onExtraWinAnimationFinished();
    /// Tells the player when he is offline.
    bool isOffline();
    bool hasQueuedSpins() const;
    engine::String* getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const;
    void buildPayRuleDictionaries() const;
    engine::String* lazyGamePrefix() const;
    bool lazyInfiniteAutoplayRoundsEnabled() const;

    WeakPointer<GameController> gameController;
    StrongPointer<Gameplay> gameplay;
    StrongPointer<GameplayEngine> gameplayEngine;
    StrongPointer<engine::String> resourcePackVersion;

    StrongPointer<AbstractInterfaceProvider> interfaceProvider;
    StrongPointer<GameControlBarLayer> controlBar;
    StrongPointer<SuggestedBar> suggestedBar;
    StrongPointer<engine::Layer> layerGame;
    StrongPointer<engine::Layer> infoLayer;
    StrongPointer<engine::Layer> foregroundLayer;
    StrongPointer<engine::Layer> socialPointsLayer;
    WeakPointer<AbstractPayTableLayer> payTable;
    WeakPointer<MaxBetInfoLayer> maxBetInfo;
    WeakPointer<ExtraXpInfoLayer> extraXpInfo;
    WeakPointer<VIPCounterLayer> vipCounter;
    std::vector<std::pair<WeakPointer<engine::Node>, engine::Point>> preTournamentPositions;
    StrongPointer<JackpotLayer> jackpotLayer;
    StrongPointer<ChallengesInGameNodeController> challengesIndicator;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<BoosterMultiplier::UI::ExtraWin::ContentController> extraWinDisplay;
    WeakPointer<engine::Label> infoLabel;
    WeakPointer<engine::Label> multiplierLabel;
    WeakPointer<engine::Sprite> multiplierBackground;
    WeakPointer<engine::Label> freeSpinsLabel;
    WeakPointer<engine::Label> totalWinLabel;

    StrongPointer<QuellarGameEvent> currentFinishEvent;
    StrongPointer<Round> roundWithPaidBonus;
    double roundStartTime = 0;
    int roundsSinceLevelUp = -1;  // not counted before the first one
    // In the summary's popup, in place of the free rounds' own.
    Optional<long long> summaryRounds;
    Optional<double> summaryWin;

    bool roundRuns = false;
    bool payTableVisible = false;
    bool leavingGame = false;
    bool challengeTimeUpPopupOwed = false;
    bool lastBonusHadShareCheckbox = false;
    bool lastMaxBetState = false;
    bool isActivationShown = false;
    bool isMultiplierShown = false;
    bool isFeatureCostShown = false;
    bool isConditionMultiplierShown = false;

    LazyWrapper<StrongPointer<engine::String>> gamePrefix;
    LazyWrapper<bool> infiniteAutoplayRoundsEnabled;
    mutable StrongPointer<engine::Dictionary> payRuleToIconName;
    mutable StrongPointer<engine::Dictionary> iconNameToPayRule;
};
