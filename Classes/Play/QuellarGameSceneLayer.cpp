/*
 * Routes the gameplay engine's events to the scene's answers and ties the scene's helper objects
 * to the screen's life. A static table pairs events with small handlers, and the same table
 * decides what is subscribed and what is run. Creating the GUI subscribes the scene and its
 * helpers before the layers are built; deleting it undoes those subscriptions first. Entering and
 * leaving the screen lead to the music, a bonus that has just ended and the way back to the lobby.
 * The remaining methods hand calls from the top bar and its popups to the helper that deals with
 * them.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsVisualPolicy.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer_Phone.h"
#include "Classes/Play/Scene/GameCampaigns.h"
#include "Classes/Play/Scene/GameEventHook.h"
#include "Classes/Play/Scene/GameInterruptions.h"
#include "Classes/Play/Scene/GameMusic.h"
#include "Classes/Play/Scene/OutOfCoins.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Play/Scene/SoldMultiplier.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Scene = QuellarGameSceneLayer;

/// One of its objects.
template <class Part>
static Part* make(Scene* scene) {
    // The scene is still under construction when a part gets this pointer, so a part's constructor
    // can store it but can't rely on members that are set later. The autoreleased object lives on
    // because the scene's strong pointer takes it.
    return engine::autoreleased(new Part(scene));
}

// The parts are built in the order of their declaration in the header, and the pointers are const,
// so each part stays the same object for the whole life of the scene. soldMultiplier isn't among
// them: it stays null until a game sets it.
Scene::QuellarGameSceneLayer()
    : music(make<GameMusic>(this)),
      bars(make<PlayerBars>(this)),
      campaigns(make<GameCampaigns>(this)),
      coins(make<OutOfCoins>(this)),
      interruptions(make<GameInterruptions>(this)) {}
Scene::~QuellarGameSceneLayer() = default;

// ---- From the event to its hook

std::span<const GameEventHook<Scene>> Scene::getHooks() {
    // Static, so that the handlers below can use it without a capture. The events are read from
    // the manager once, at the first call, and shared by all scenes.
    static const auto& all = *QuellarGameEventManager::sharedManager();
    // An entry both subscribes its event and answers it. Even one with an empty body matters:
    // BALANCE_UPDATED still reaches the scene, and so the music.
    static const GameEventHook<Scene> hooks[] = {
        {all.NUM_LINES_UPDATED, [](Scene& scene) { scene.updateNumLines(); }},
        {all.BET_UPDATED, [](Scene& scene) { scene.updateBet(); }},
        {all.TOTAL_BET_UPDATED, [](Scene& scene) { scene.updateTotalBet(); }},
        {all.BALANCE_UPDATED, [](Scene&) {}},  // the field follows the player himself
        {all.AUTOPLAY_UPDATED, [](Scene& scene) { scene.updateAutoPlay(); }},
        {all.FASTPLAY_UPDATED, [](Scene& scene) { scene.updateFastPlay(); }},
        {all.ACTIVATE_UI, [](Scene& scene) { scene.activateUI(); }},
        {all.DEACTIVATE_UI, [](Scene& scene) { scene.deactivateUI(); }},
        {all.ACTIVATE_UI_RESTRICTEDLY, [](Scene& scene) { scene.activateUIRestrictedly(); }},
        {all.PAUSE_ANIMATIONS, [](Scene& scene) { scene.pauseAnimations(); }},
        {all.RESUME_ANIMATIONS, [](Scene& scene) { scene.resumeAnimationsAfterDelay(0.01f); }},
        {all.ROUND_STARTED, [](Scene& scene) { scene.startRound(false); }},
        {all.FREE_ROUND_STARTED, [](Scene& scene) { scene.startRound(true); }},
        {all.STOP_ROUND_ANIMATION, [](Scene& scene) { scene.stopRoundAnimation(); }},
        {all.ROUND_FAILED, [](Scene& scene) { scene.didFailRound(); }},
        {all.FREE_ROUNDS_SUMMARY, [](Scene& scene) { scene.prepareFreeRoundsSummary(); }},
        {all.FREE_CREDITS_SUMMARY, [](Scene& scene) { scene.prepareFreeCreditsSummary(); }},
        {all.SCATTER_CREDITS_SUMMARY, [](Scene& scene) { scene.prepareScatterCreditsSummary(); }},
        {all.WIN_UPDATED, [](Scene& scene) { scene.animateWinUpdate(); }},
        {all.EPICWIN, [](Scene& scene) { scene.handleLargeWin(WinSize::Epic); }},
        {all.MEGAWIN, [](Scene& scene) { scene.handleLargeWin(WinSize::Mega); }},
        {all.BIGWIN, [](Scene& scene) { scene.handleLargeWin(WinSize::Big); }},
        {all.BONUS_ANIMATION, [](Scene& scene) { scene.showBonusAnimation(); }},
        {all.BONUS_HANDLE, [](Scene& scene) { scene.handleBonus(); }},
        {all.SCATTER_WELCOME_HANDLE,
         [](Scene& scene) {
             // Skipping the popup must still give its answer, or the round would wait for a popup
             // that never closes. The welcome isn't tracked then, either.
             if (DEBUG_SKIP_POPUP_SCATTER_WELCOME)
                 return scene.didHandleScatterWelcome();
             locator()->getVizidTracker()->trackScatterWelcomeEvent(scene.getGameplayEngine()->getActiveCallback(),
                                                                    scene.getGameplay()->getGameZone());
             scene.showScatterWelcome();
         }},
        {all.SCATTER_ANIMATION, [](Scene& scene) { scene.showScatterAnimation(); }},
        {all.SCATTER_HANDLE, [](Scene& scene) { scene.handleScatter(); }},
        {all.SCATTER_IN_SCATTER_HANDLE,
         [](Scene& scene) {
             if (DEBUG_SKIP_POPUP_SCATTER_IN_SCATTER)
                 scene.didHandleScatterInScatter();
             else
                 scene.handleScatterInScatter();
         }},
        {all.MULTIPLE_IN_A_ROW_WIN, [](Scene& scene) { scene.handleMultipleInARowWin(); }},
        {all.WINNING_LINES_ANIMATION,
         [](Scene& scene) {
             // The timer follows the call that shows the lines. From then on a player who wants to
             // go on can end the event before its answer is due, once it has been seen for long
             // enough.
             scene.showWinningLinesAnimation();
             scene.startTimerForFinishEvent(all.WINNING_LINES_ANIMATION_FINISHED);
         }},
        {all.BEFORE_FIRST_COMPLETE_FREE_ROUND_OF_ANY_KIND_HANDLE,
         [](Scene& scene) { scene.handleBeforeFirstCompleteFreeRoundOfAnyKind(); }},
        {all.INCOMPLETE_ROUND_HANDLE, [](Scene& scene) { scene.handleIncompleteRound(); }},
        {all.REACHED_MAX_BET, [](Scene& scene) { scene.bars->didReachMaxBet(); }},
        {all.REACHED_MAX_TOTAL_BET, [](Scene& scene) { scene.bars->didReachMaxTotalBet(); }},
        {all.REACHED_LOW_BALANCE, [](Scene& scene) { scene.coins->handleLowBalance(); }},
        {all.LEVEL_CLEARED_HANDLE,
         [](Scene& scene) {
             if (DEBUG_SKIP_LEVEL_CLEARED)
                 scene.interruptions->didHandleLevelCleared();
             else
                 scene.handleLevelCleared();
         }},
        {all.LOYALTY_STATUS_HANDLE, [](Scene& scene) { scene.interruptions->handleLoyaltyStatusRaised(); }},
        {all.CASH_BACK_HANDLE, [](Scene& scene) { scene.handleCashBack(); }},
        {all.CASH_BACK_SUMMARY_HANDLE, [](Scene& scene) { scene.handleCashBackSummary(); }},
        {all.RESPIN_SUMMARY_HANDLE, [](Scene& scene) { scene.handleRespinSummary(); }},
        {all.JACKPOT_WIN_HANDLE, [](Scene& scene) { scene.interruptions->handleJackpotWin(); }},
        {all.ROUND_FINISHED, [](Scene& scene) { scene.roundFinished(); }},
    };
    // The span only points at the static array, so it stays valid after the return.
    return hooks;
}

void Scene::subscribeGameplayEvents() {
    const auto* all = QuellarGameEventManager::sharedManager();
    // These two have no entry in the table. What follows REACHED_MAX_TOTAL_COST depends on whether
    // the game includes the multiplier feature, which handleGameEvent() decides.
    auto* subscribed = Array::create({all->TOURNAMENT_FINISHED, all->REACHED_MAX_TOTAL_COST});
    for (const auto& hook : getHooks())
        subscribed->addObject(hook.event);
    if (getGameplayEngine()->MF_isIncludedInGame())
        SoldMultiplier::addEventsTo(subscribed);
    // One callback serves all events, which is why unsubscribeGameplayEvents() can remove them
    // together without a list.
    getEventsDispatcher()->addCallbackForEvents(DELEGATE(this, handleGameEvent), subscribed);
}

void Scene::unsubscribeGameplayEvents() {
    getEventsDispatcher()->removeCallbackForAllEvents(DELEGATE(this, handleGameEvent));
}

void Scene::handleGameEvent(const GameEvent* event) {
    if (!getGameController())
        return;  // the game is over, though something still holds its scene: the next one's rounds aren't its own
    const StrongPointer<Scene> kept = this;  // the player may leave the game meanwhile
    // The music hears of each event before its hook runs, and also of those that have no hook.
    bgMusic_SendEvent(event->getName());
    if (runHook(getHooks(), event, *this))
        return;
    // With the multiplier feature, whatever the table doesn't answer belongs to soldMultiplier,
    // REACHED_MAX_TOTAL_COST included. The pointer is set by the game; while it is null such an
    // event passes without an answer.
    if (getGameplayEngine()->MF_isIncludedInGame()) {
        if (soldMultiplier)
            soldMultiplier->handleGameEvent(event);
    } else if (event == QuellarGameEventManager::sharedManager()->REACHED_MAX_TOTAL_COST) {
        coins->handleMaxTotalCostExceeded();
    } else {
        engine::log("UNKNOWN EVENT (QuellarGameEvent)");
    }
}

// ---- The GUI

Array* Scene::getAtlasDescriptorTags() const {
    auto* tags = TopInformationBarSceneLayer::getAtlasDescriptorTags();
    // The parent may have no tags of its own, and the game's are added to whatever it returns.
    if (!tags)
        tags = Array::create();
    tags->addObjectsFromArray(getConfiguration()->getJoinedArray(nullptr, "Game", "AtlasDescriptorTags"));
    if (!locator()->getDeviceTypeRulePolicy()->isTablet())
        tags->addObject(String::create("game_control_bar_phone"));
    return debug_logTags(tags, __func__, "Classes/Play/QuellarGameSceneLayer");
}

void Scene::createGUI() {
    TopInformationBarSceneLayer::createGUI();
    // From here on events can arrive although the control bar and the layers don't exist yet.
    subscribeGameplayEvents();
    locator()->getActivePlayerService()->addListener(bars);
    locator()->getPurchaseTransactionManager()->addObsever(coins);
    locator()->getExtraXpService()->addListener(bars);
    campaigns->listen(true);
    setShouldListenToSwipeGesture(true);

    // Has to come before the next line, which needs the control bar.
    createLayoutLayers();
    getControlBar()->setDelegate(this);
    bars->createSocialCashbackBar();
    bars->createTournamentBar();
    bars->createSuggestedBar();
    if (getInterfaceProvider())
        layOutPages();
    bars->createJackpotLayer();
    campaigns->createExtraWinDisplay();
    // The labels are looked up in the info layer, so its page must have been laid out first.
    // Without a layout there are none to find.
    findInfoLabels();
    setInfoLayerVisible(false);
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->enableLevelUpBlitzTicker();
    assignLocalizedStringsToChildLabels();
    // Both functions hold the bare scene pointer, and the scene is passed along as the flag's
    // owner.
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "ControlBarVisible", this, [this] { return isControlBarVisible(); },
        [this](bool visible) { setControlBarVisible(visible); });
    // There is no message to pass on: the handler ignores it and only adds the icon if it is
    // absent, then updates it.
    onDynamicAdFloatingIconStarted(nullptr);
    updateBetControlButtons();
}

void Scene::updateGUI() {
    TopInformationBarSceneLayer::updateGUI();
    updateHints();
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->showBackButton();
    // The engine may have disabled the controls before this GUI existed, so its present state is
    // applied to the new buttons.
    if (!getGameplayEngine()->isUIEnabled())
        deactivateUI();
    const String nothing("0");
    getControlBar()->updateWin(&nothing);
    campaigns->placeExtraWinDisplay();
    // The cast gives null for any other kind of control bar, which then has no panel to open here.
    if (auto* bar = engine::cast<GameControlBarLayer_Phone>(getControlBar());
        bar && getGameplayEngine()->isAutoplayEnabled())
        bar->showAutoPlayPanel(true);
    updateFastPlay();
    bars->updateGUI();
}

void Scene::deleteGUI() {
    // Comes first, so that no event reaches the scene while its bars and layers are being taken
    // down.
    unsubscribeGameplayEvents();
    locator()->getActivePlayerService()->removeListener(bars);
    locator()->getPurchaseTransactionManager()->removeObsever(coins);
    locator()->getExtraXpService()->removeListener(bars);
    campaigns->listen(false);
    locator()->getAudioEngine()->stopAllActions();  // sounds that were to come later
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    bars->deleteGUI();
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->disableLevelUpBlitzTicker();
    getBackgroundMusicChannel()->stop();
    TopInformationBarSceneLayer::deleteGUI();
}

// ---- On and off the screen

void Scene::onEnter() {
    TopInformationBarSceneLayer::onEnter();
    music->onEnter();
    getGameplayEngine()->initMultiplierFeatureIfNeedTo();
    campaigns->createChallengesIndicator();
}

void Scene::onEnterTransitionDidFinish() {
    const auto* round = getGameplay()->getCurrentRound();
    // Read before the parent's call and settleBonus(), so that neither can change the answer.
    const bool comesFromBonus = round && round->getBonusCompleted();
    TopInformationBarSceneLayer::onEnterTransitionDidFinish();
    // Only hints that change by the clock are set going again here; those that change by rounds
    // move on with the rounds.
    if (comesFromBonus && getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
    settleBonus();
    getGameplayEngine()->executeMaxBetEventIfNeedTo();
    showVIPExtentionPopupIfNeedTo();
    bars->updateMaxBetIndicator();
}

void Scene::onExit() {
    music->onExit();
    TopInformationBarSceneLayer::onExit();
}

bool Scene::keyBackClicked() {
    // While a popup is queued or the controls are off, the key is swallowed: true is returned, yet
    // nothing happens.
    if (locator()->getGUIManager()->getPopupsInQueueNumber() > 0 || !getGameplayEngine()->isUIEnabled())
        return true;
    // An open pay table takes the first press, and only the next one leads to the lobby.
    if (isPayTableVisible())
        switchPayTableVisibility();
    else
        onBackToLobbyBtnClicked(nullptr);
    return true;
}

void Scene::goBackToLobby() {
    // The flag is set and tested in one step, so a second call during the departure ends here. It
    // returns before the messages are disabled, which keeps the disabling and enabling below in
    // pairs.
    if (std::exchange(leavingGame, true))
        return;
    const StrongPointer<QuellarGameSceneLayer> kept = this;  // another game may take its place at once
    const auto* launcher = locator()->getControllers()->getGameZoneLauncher();
    const auto tellTournamentBar = [this](GameTournamentBar_NavigationState state) {
        if (auto* bar = bars->getTournamentBar())
            bar->setNavigationState(state);
    };
    tellTournamentBar(GameTournamentBar_NavigationState::ToLobby);
    auto* messages = locator()->getDynamicPopupsGameplayVisualPolicy();
    messages->disablePendingMessages();
    TopInformationBarSceneLayer::goBackToLobby();
    // The parent's call may return with the player still here. That is so when the scene still has
    // its controller, the launcher still runs that same one, and it isn't leaving it. If any of
    // these fails the departure is real, and the flag stays set.
    if (getGameController() && launcher->getGameController() == getGameController() &&
        !launcher->isLeaving(getGameController())) {
        leavingGame = false;  // it is the unlocked game itself, or its bonus has just begun: he can leave later
        tellTournamentBar(GameTournamentBar_NavigationState::InGame);
    }
    messages->enablePendingMessages(DynamicPopupsGameplayVisualPolicy::ProcessType::Normal);
}

// ---- The music

bool Scene::backgroundMusicUsesStates() const {
    return music->backgroundMusicUsesStates();
}

void Scene::bgMusic_SendEvent(const String* name) {
    music->bgMusic_SendEvent(name);
}

String* Scene::getBackgroundMusicNormalRound() {
    // The last resort of the choices below; null here means no music. Since it is virtual, a game
    // that overrides it changes their fallback as well.
    return music->fileFor(GameMusic::NormalRounds);
}

String* Scene::getBackgroundMusicAutoplayRound() {
    auto* file = music->fileFor(GameMusic::AutoplayRounds);
    return file ? file : getBackgroundMusicNormalRound();
}

String* Scene::getBackgroundMusicFastplayRound() {
    // Falls back on the free rounds' music first, and through it on the normal one. With files for
    // normal and free rounds only, fast play gets the free one, while autoplay gets the normal
    // one.
    auto* file = music->fileFor(GameMusic::FastplayRounds);
    return file ? file : getBackgroundMusicFreeRound();
}

String* Scene::getBackgroundMusicFreeRound() {
    auto* file = music->fileFor(GameMusic::FreeRounds);
    return file ? file : getBackgroundMusicNormalRound();
}

String* Scene::getBackgroundMusicScatterRound() {
    auto* file = music->fileFor(GameMusic::ScatterRounds);
    return file ? file : getBackgroundMusicFreeRound();
}

// ---- What the top bar and its popups tell

bool Scene::showVIPCounterIfNeedTo() {
    const bool isDue = TopInformationBarSceneLayer::showVIPCounterIfNeedTo();
    // The parent only tells whether the counter is due; showing it, without delay, happens here.
    // Nothing is hidden when it isn't due: VIPStatusFinished() does that.
    if (isDue)
        setVIPCounterVisible(true, 0);
    return isDue;
}

void Scene::setVIPCounterVisible(bool visible, float delay) {
    campaigns->setVIPCounterVisible(visible, delay);
}

void Scene::VIPStatusFinished() {
    TopInformationBarSceneLayer::VIPStatusFinished();
    setVIPCounterVisible(false, 0);
}

void Scene::onVIPExtendFreeBtnClicked() {
    TopInformationBarSceneLayer::onVIPExtendFreeBtnClicked();
    // The parent has handled the extension by now, so the question whether the counter is due is
    // asked afresh.
    showVIPCounterIfNeedTo();
}

void Scene::onChallengesBtnClicked(engine::Object*) {
    campaigns->onChallengesBtnClicked();
}

void Scene::onAllPendingMessagesDisplayed() {
    coins->tryToAttermptAutoplayRound();
}

void Scene::onDynamicAdFloatingIconStarted(EventMessage*) {
    if (!getFreeCoinsIconLayer())
        addFreeCoinsIcon(false);
    updateFreeCoinsIcon();
}

void Scene::dailyBonusPopupLayerClosed() {
    TopInformationBarSceneLayer::dailyBonusPopupLayerClosed();
    // A challenge popup that had to wait is shown before autoplay is attempted, so that the two
    // come in this order after the daily bonus. onAllSpeedBonusPopupsAreClosed() keeps the same
    // order.
    campaigns->showOwedChallengeTimeUpPopup();
    coins->attemptAutoplayRound();
}

void Scene::showSpeedBonusPopup() {
    TopInformationBarSceneLayer::showSpeedBonusPopup();
    track("Special Bonus", "Out Of Coins Special Bonus Open");
}

void Scene::spinningStarted() {
    TopInformationBarSceneLayer::spinningStarted();
    track("Special Bonus", "Out Of Coins Special Bonus Spin");
}

void Scene::speedBonusCloseClicked() {
    TopInformationBarSceneLayer::speedBonusCloseClicked();
    track("Special Bonus", "Out Of Coins Special Bonus Closed");
    coins->attemptAutoplayRound();
}

void Scene::speedBonusPlayAgain() {
    // The action is the same as for a first opening; only the category tells the two apart in the
    // statistics.
    track("Special Bonus Play Again", "Out Of Coins Special Bonus Open");
    TopInformationBarSceneLayer::speedBonusPlayAgain();
}

void Scene::onAllSpeedBonusPopupsAreClosed() {
    TopInformationBarSceneLayer::onAllSpeedBonusPopupsAreClosed();
    campaigns->showOwedChallengeTimeUpPopup();
    coins->attemptAutoplayRound();
}
