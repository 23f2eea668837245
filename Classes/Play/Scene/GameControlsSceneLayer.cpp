/*
 * Forms the layer of the scene between the player's input and the gameplay engine: control bar,
 * pay table and swipes come in, engine calls and sounds go out. Bet, lines, autoplay and fast play
 * are state of the engine, and the update methods copy what it says to the bar. play, autoPlay and
 * swipes end in attemptNewRound, unless the scene is offline with no queued spins. Games adapt the
 * layer through virtual methods for sounds, swipe direction and idle animations.
 */
#include "Classes/Play/Scene/GameControlsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;

// The group passed along with the sounds of the buttons in this class.
static constexpr const char* controlBarSounds = "SOUND_GROUP_CONTROL_BAR";

// Asked anew on each use; the swipe distance and the hiding of the bar under the pay table depend
// on it.
static bool isPhone() {
    return locator()->getDeviceTypeRulePolicy()->isPhone();
}

// ---- When the controls work

void GameControlsSceneLayer::activateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::activateUI()");
    // Pending messages come first, then the owed popup, and the bar's buttons after both.
    locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
    showOwedChallengeTimeUpPopup();
    if (auto* bar = getControlBar())
        bar->activateUI();
    // The back button goes with full activation and deactivation. Restricted activation leaves it
    // alone.
    setBackButtonEnabled(true);
}

void GameControlsSceneLayer::activateUIRestrictedly() {
    if (auto* bar = getControlBar())
        bar->activateUIRestrictedly();
}

void GameControlsSceneLayer::deactivateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::deactivateUI()");
    if (auto* bar = getControlBar())
        bar->deactivateUI();
    setBackButtonEnabled(false);
}

// ---- Rounds

bool GameControlsSceneLayer::isOffline() {
    // Any type of connection other than offline will do. This asks the device and sends nothing to
    // a server.
    if (locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
        return false;
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return true;
}

// Looks down the chain step by step, as the data, the queue and its cards may each be null. A true
// result lets a round start offline.
bool GameControlsSceneLayer::hasQueuedSpins() const {
    const auto* data = getGameplay()->getGameplayData();
    const auto* queue = data ? data->getSpinsQueue() : nullptr;
    return queue && queue->getAvailableCards() && !queue->getAvailableCards()->isEmpty();
}

void GameControlsSceneLayer::play() {
    // In restricted mode a press means "skip": the engine is told of the interruption, then the
    // finish event is dispatched at once. The method ends here either way, so the same press can't
    // also start a round.
    if (getGameplayEngine()->isUIActivatedInRestrictedMode()) {
        locator()->getGameplayLogger()->addMessage("play() -> ActivatedInRestrictedMode");
        // Holds its own reference, since handling the interruption may change what the scene has
        // as its current event.
        if (const StrongPointer<QuellarGameEvent> event = getCurrentFinishEvent()) {
            getGameplayEngine()->handleFinishEventInterruption(event);
            tryToForceDispatchCurrentFinishEvent(event);
        }
        return;
    }
    // Queued spins are checked first; the other way round, a player with queued spins would get
    // the connection popup too.
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    setAutoplayEnabled(false);
    // With the debug switch off the engine gets null, just as it does from autoPlay.
    const auto* options = DEBUG_USE_ROUND_OPTIONS ? getRoundOptions() : nullptr;
    getGameplayEngine()->attemptNewRound(options ? options->getCString() : nullptr);
}

void GameControlsSceneLayer::autoPlay() {
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    // Autoplay must be on before the engine is asked for a round, so that this first round already
    // belongs to it.
    setAutoplayEnabled(true);
    getGameplayEngine()->attemptNewRound(nullptr);
}

void GameControlsSceneLayer::autoStop() {
    // Switching the flag off doesn't end a running round. That is why the bar is matched to the
    // engine's UI state below instead of simply being enabled.
    setAutoplayEnabled(false);
    auto* bar = getControlBar();
    bar->hideAutoplayPanel();
    if (!getGameplayEngine()->isUIEnabled())
        bar->deactivateUI();
    playSound(getSoundStopAutoPlay(), controlBarSounds);
}

// The single place in this class that sets the engine's flag. It is virtual, so an override also
// sees the changes made by play, autoPlay and autoStop.
void GameControlsSceneLayer::setAutoplayEnabled(bool enabled) {
    getGameplayEngine()->setAutoplayEnabled(enabled);
}

void GameControlsSceneLayer::updateAutoPlay() {
    auto* bar = getControlBar();
    if (!bar)
        return;
    const long long rounds = getGameplayEngine()->getAutoPlayRoundsCount();
    // The flag and the number are passed on even at zero, so the bar doesn't keep showing the last
    // count.
    bar->setAutoplayEnabled(getGameplayEngine()->isAutoplayEnabled());
    bar->updateAutoPlay(StringUtils::formatThousandSeparator(rounds));
    // A count of 1 still leaves the stop button and the panel alone; 0 or less disables the one
    // and hides the other.
    if (rounds > 0)
        return;
    bar->setAutoPlayStopButtonEnabled(false);
    bar->hideAutoplayPanel();
}

bool GameControlsSceneLayer::lazyInfiniteAutoplayRoundsEnabled() const {
    return getConfiguration()->getBool(false, "Game", "InfiniteAutoplayRoundsEnabled");
}

// The lazy wrapper keeps the answer of the first call, so a later change of the configuration
// isn't noticed by this scene.
bool GameControlsSceneLayer::areInfiniteAutoplayRoundsEnabled() const {
    return lazyAssignmentFunc(infiniteAutoplayRoundsEnabled, this,
                              &GameControlsSceneLayer::lazyInfiniteAutoplayRoundsEnabled);
}

void GameControlsSceneLayer::increaseAutoPlayRoundsCount() {
    getGameplayEngine()->raiseAutoPlayRoundsCount();
    playSound(getSoundIncreaseAutoPlayRoundsCount(), controlBarSounds);
}

void GameControlsSceneLayer::decreaseAutoPlayRoundsCount() {
    getGameplayEngine()->lowerAutoPlayRoundsCount();
    playSound(getSoundDecreaseAutoPlayRoundsCount(), controlBarSounds);
}

void GameControlsSceneLayer::switchFastPlayMode() {
    getGameplayEngine()->switchFastPlayMode();
}

// Switching and showing are separate: switchFastPlayMode changes the engine, and this brings the
// result to the bar if there is one.
void GameControlsSceneLayer::updateFastPlay() {
    if (auto* bar = getControlBar())
        bar->updateFastPlayMode(getGameplayEngine()->isFastplayEnabled());
}

float GameControlsSceneLayer::getFastPlaySpeedFactor() const {
    // Fast play is checked first and hides the free-round factor: a free round in fast play runs
    // at 2, not at 2.6.
    if (getGameplayEngine()->isFastplayEnabled())
        return 2;
    return getGameplayEngine()->isFreeRoundOfAnyKind() ? 1.3f : 1;
}

// ---- Swipes that spin

bool GameControlsSceneLayer::areSwipeGesturesAllowed() const {
    return !isPhone() || !isPayTableVisible();
}

float GameControlsSceneLayer::getSwipeGestureMinimumDeltaX() const {
    // A share of an inch turned into pixels: at 160 dpi a phone needs 4.8 pixels and other devices
    // 6.4.
    return static_cast<float>(locator()->getDeviceTypeRulePolicy()->getDpi()) * (isPhone() ? 0.03f : 0.04f);
}

void GameControlsSceneLayer::layerWasSwiped(Direction direction, engine::Touch* touch) {
    if (isPayTableVisible() || !getGameplayEngine()->isUIEnabled() || getGameplayEngine()->isAutoplayEnabled())
        return;
    // A game may return no node, and then swipes don't spin. Otherwise the touch must lie inside
    // it and the direction must suit the game, which is down unless overridden.
    const auto* place = getSpinSwipeSensitiveNode();
    if (place && place->isTouchInside(touch) && isLayerWasSwipedForPlay(direction))
        play();
}

// ---- The bet

void GameControlsSceneLayer::increaseLines() {
    getGameplayEngine()->incNumOfCards();
    playSound(getSoundIncreaseLines(), controlBarSounds);
}

void GameControlsSceneLayer::decreaseLines() {
    getGameplayEngine()->decNumOfCards();
    playSound(getSoundDecreaseLines(), controlBarSounds);
}

void GameControlsSceneLayer::increaseBet() {
    getGameplayEngine()->raiseBet();
    // The suggested bar is optional and takes the same step as the engine, so the two stay
    // together.
    if (getSuggestedBar())
        getSuggestedBar()->raiseBet();
    auto* bar = getControlBar();
    if (getGameplayEngine()->isMaxBet())
        bar->setIncreaseBetEnabled(false);
    bar->setDecreaseBetEnabled(true);
    playSound(getSoundIncreaseBet(), controlBarSounds);
}

void GameControlsSceneLayer::decreaseBet() {
    getGameplayEngine()->lowerBet();
    if (getSuggestedBar())
        getSuggestedBar()->lowerBet();
    auto* bar = getControlBar();
    // Asked after the bet was lowered. From the second-lowest bet a press reaches the lowest,
    // which disables this button, while the increase button is enabled.
    if (getGameplayEngine()->isLowestBet())
        bar->setDecreaseBetEnabled(false);
    bar->setIncreaseBetEnabled(true);
    playSound(getSoundDecreaseBet(), controlBarSounds);
}

void GameControlsSceneLayer::pressMaxLinesButton() {
    if (!isOffline())
        getGameplayEngine()->attemptMaxCards();
}

void GameControlsSceneLayer::pressMaxBetButton() {
    // Checked before the buttons change, so that an offline press leaves the bar as it was.
    if (isOffline())
        return;
    auto* bar = getControlBar();
    bar->setIncreaseBetEnabled(false);
    bar->setDecreaseBetEnabled(true);
    getGameplayEngine()->attemptMaxBet();
    if (getSuggestedBar())
        getSuggestedBar()->maxBet();
}

// ---- The pay table

void GameControlsSceneLayer::switchPayTableVisibility() {
    using Kinds = BoosterMultiplier::Logic::PopupType;
    const bool opens = !isPayTableVisible();
    setPayTableVisible(opens);
    // setPayTableVisible may have no effect, so the outcome is read back rather than assumed.
    if (isPayTableVisible() != opens)  // there is none
        return;
    auto* bar = getControlBar();
    if (isPayTableVisible()) {
        bar->deactivateUIinPayTableMode();
        playSound(getSoundOpenPayTable(), controlBarSounds);
    } else {
        if (getGameplayEngine()->isUIEnabled())  // else a round has begun meanwhile
            bar->activateUI();
        else
            bar->deactivateUI();
        locator()->getControllers()->getBoosterMultiplierController()->showPopupsIfAvailable(Kinds::Summary);
    }
    // Compared by content through string_view. The zone chooses between hiding the bar's controls
    // and hiding the whole bar, and the choice matters on phones only.
    const bool barStays = std::string_view(getZoneName()) == "vididadeverav";
    if (isPhone() && barStays)
        bar->setControlsVisible(!isPayTableVisible());
    else if (isPhone())
        setControlBarVisible(!isPayTableVisible());
    // The tutorial returns when the pay table closes.
    if (getLayerTutorial())
        getLayerTutorial()->setVisible(!isPayTableVisible());
}

// Plays the sound and turns no page; the same goes for the previous button.
void GameControlsSceneLayer::didPressNextButton() {
    playSound(getSoundPayTableNextButton(), controlBarSounds);
}

void GameControlsSceneLayer::didPressPreviousButton() {
    playSound(getSoundPayTablePreviousButton(), controlBarSounds);
}

void GameControlsSceneLayer::didPressBackToGameButton() {
    playSound(getSoundClosePayTable(), controlBarSounds);
}

// ---- The control bar

void GameControlsSceneLayer::didInitializeControlBar() {
    // The update methods may have run before the bar existed and then had nowhere to write, so
    // they are repeated now. Fixing the lines comes last, after their number has been filled in.
    updateBalance();
    updateNumLines();
    updateBet();
    updateTotalBet();
    updateAutoPlay();
    if (getControlBar() && getGameplay()->getLinesNumberFixed())
        getControlBar()->fixLines();
}

String* GameControlsSceneLayer::getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const {
    const auto* texts = locator()->getLocalizer();
    const std::string own = std::string(getZoneName()) + end;
    // The zone's own text wins over the common one, and the last key is tried when both are
    // missing. The pointer from own stays valid because the string outlives the loop.
    for (const char* key : {own.c_str(), commonKey, lastKey})
        if (auto* text = texts->getString(key))
            return text;
    return nullptr;
}

String* GameControlsSceneLayer::getAutoPlayPanelPlayButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_play", "controlBar_Play", "VuzovuDirururAutoPlayPlayBtn");
}

String* GameControlsSceneLayer::getAutoPlayPanelStopButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_stop", "controlBar_Stop", "VuzovuDirururAutoPlayStopBtn");
}

void GameControlsSceneLayer::setAutoplayPanelVisibility(bool visible) {
    // By default opening and closing share one sound; an override that returns null silences it.
    if (const char* sound = visible ? getAutoplayPanelOpenSoundName() : getAutoplayPanelCloseSoundName())
        locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

// ---- Idle animations

void GameControlsSceneLayer::pauseAnimations() {
    unschedule(&GameControlsSceneLayer::resumeAnimations);
}

void GameControlsSceneLayer::resumeAnimationsAfterDelay(float seconds) {
    // resumeAnimations does nothing by default, so this has an effect in games that override it.
    // pauseAnimations takes the call back while it still waits.
    scheduleOnce(&GameControlsSceneLayer::resumeAnimations, seconds);
}
