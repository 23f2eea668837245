/*
 * Turns the player's presses on the control bar and pay table, and swipes over the reels, into
 * calls on the gameplay engine. The engine holds the bet, the lines, the autoplay state and the
 * fast play state; the update methods read them back and pass them on to the bar. A new round is
 * asked for only after the connection check, which queued spins skip. The bar may not exist yet,
 * so the update methods do nothing without it and didInitializeControlBar fills it in later.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Play/Scene/GameCampaigns.h"
#include "Classes/Play/Scene/OutOfCoins.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

// Handed to playSound with the button sounds. The sounds of the autoplay panel go straight to the
// audio engine without it.
static constexpr const char* controlBarSounds = "SOUND_GROUP_CONTROL_BAR";

// Decides how long a swipe must be, and whether the control bar gives way to an open pay table.
static bool isPhone() {
    return locator()->getDeviceTypeRulePolicy()->isPhone();
}

// ---- When the controls work

void Scene::activateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::activateUI()");
    locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
    // Pending messages and the owed popup get their turn before the bar's buttons are enabled.
    campaigns->showOwedChallengeTimeUpPopup();
    if (auto* bar = getControlBar())
        bar->activateUI();
    setBackButtonEnabled(true);
}

// In this mode play() cuts the current finish event short instead of starting a round. The back
// button keeps its state, so after deactivateUI it stays disabled.
void Scene::activateUIRestrictedly() {
    if (auto* bar = getControlBar())
        bar->activateUIRestrictedly();
}

void Scene::deactivateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::deactivateUI()");
    if (auto* bar = getControlBar())
        bar->deactivateUI();
    setBackButtonEnabled(false);
}

// ---- Rounds

bool Scene::isOffline() {
    if (locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
        return false;
    // The check has a visible side effect, so callers ask it last, when a connection is really
    // needed.
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return true;
}

// Gameplay without data, a missing queue and a missing or empty list of cards all count as no
// queued spins.
bool Scene::hasQueuedSpins() const {
    const auto* data = getGameplay()->getGameplayData();
    const auto* queue = data ? data->getSpinsQueue() : nullptr;
    return queue && queue->getAvailableCards() && !queue->getAvailableCards()->isEmpty();
}

void Scene::play() {
    if (getGameplayEngine()->isUIActivatedInRestrictedMode()) {
        locator()->getGameplayLogger()->addMessage("play() -> ActivatedInRestrictedMode");
        // The strong pointer keeps the event alive through both calls, even if the first makes the
        // scene let go of it. Without a current event the press has no effect.
        if (const StrongPointer<QuellarGameEvent> event = getCurrentFinishEvent()) {
            getGameplayEngine()->handleFinishEventInterruption(event);
            tryToForceDispatchCurrentFinishEvent(event);
        }
        return;
    }
    // The order matters: with queued spins isOffline isn't called at all, so the round goes ahead
    // and no popup appears.
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    // A round started by hand ends autoplay, and does so before the engine is asked for the round.
    setAutoplayEnabled(false);
    const auto* options = DEBUG_USE_ROUND_OPTIONS ? getRoundOptions() : nullptr;
    getGameplayEngine()->attemptNewRound(options ? options->getCString() : nullptr);
}

void Scene::autoPlay() {
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    // Set before the attempt, so that the engine already sees autoplay as on when it handles the
    // first round.
    setAutoplayEnabled(true);
    getGameplayEngine()->attemptNewRound(nullptr);
}

void Scene::autoStop() {
    setAutoplayEnabled(false);
    // A round already running is left to finish. Giving up concerns just the one that low balance
    // holds back before its start.
    if (coins->isLowBalance() && !isRoundRunning())
        getGameplayEngine()->giveUpRound();  // the next one has waited for coins
    auto* bar = getControlBar();
    bar->hideAutoplayPanel();
    // The engine has the last word on the bar: if its UI is disabled, the bar must be too once the
    // panel is gone.
    if (!getGameplayEngine()->isUIEnabled())
        bar->deactivateUI();
    playSound(getSoundStopAutoPlay(), controlBarSounds);
}

// Changes the engine alone; the bar learns of the flag in updateAutoPlay.
void Scene::setAutoplayEnabled(bool enabled) {
    getGameplayEngine()->setAutoplayEnabled(enabled);
}

void Scene::updateAutoPlay() {
    auto* bar = getControlBar();
    // Nothing is lost by returning: didInitializeControlBar calls this again when there is a bar.
    if (!bar)
        return;
    const long long rounds = getGameplayEngine()->getAutoPlayRoundsCount();
    bar->setAutoplayEnabled(getGameplayEngine()->isAutoplayEnabled());
    bar->updateAutoPlay(StringUtils::formatAmount(rounds));
    // With 5 rounds left the work ends here, with the number shown. At 0 the stop button is
    // disabled and the panel hidden, as there is nothing more to stop.
    if (rounds > 0)
        return;
    bar->setAutoPlayStopButtonEnabled(false);
    bar->hideAutoplayPanel();
}

bool Scene::lazyInfiniteAutoplayRoundsEnabled() const {
    return getConfiguration()->getBool(false, "Game", "InfiniteAutoplayRoundsEnabled");
}

bool Scene::areInfiniteAutoplayRoundsEnabled() const {
    return lazyAssignmentFunc(infiniteAutoplayRoundsEnabled, this, &Scene::lazyInfiniteAutoplayRoundsEnabled);
}

// The bar isn't touched here; updateAutoPlay brings it the new number.
void Scene::increaseAutoPlayRoundsCount() {
    getGameplayEngine()->raiseAutoPlayRoundsCount();
    playSound(getSoundIncreaseAutoPlayRoundsCount(), controlBarSounds);
}

void Scene::decreaseAutoPlayRoundsCount() {
    getGameplayEngine()->lowerAutoPlayRoundsCount();
    playSound(getSoundDecreaseAutoPlayRoundsCount(), controlBarSounds);
}

void Scene::switchFastPlayMode() {
    getGameplayEngine()->switchFastPlayMode();
}

void Scene::updateFastPlay() {
    if (auto* bar = getControlBar())
        bar->updateFastPlayMode(getGameplayEngine()->isFastplayEnabled());
}

// The factors don't multiply: fast play gives 2 even in a free round, a free round without it
// gives 1.3, and an ordinary round 1.
float Scene::getFastPlaySpeedFactor() const {
    if (getGameplayEngine()->isFastplayEnabled())
        return 2;
    return getGameplayEngine()->isFreeRoundOfAnyKind() ? 1.3f : 1;
}

// ---- Swipes that spin

bool Scene::areSwipeGesturesAllowed() const {
    // An open pay table blocks swipes on phones. Elsewhere they are let through, but
    // layerWasSwiped still won't spin.
    return !isPhone() || !isPayTableVisible();
}

// Scaling by the dpi keeps the distance physically alike on different screens. At 320 dpi it is
// 9.6 pixels on a phone and 12.8 elsewhere.
float Scene::getSwipeGestureMinimumDeltaX() const {
    return static_cast<float>(locator()->getDeviceTypeRulePolicy()->getDpi()) * (isPhone() ? 0.03f : 0.04f);
}

void Scene::layerWasSwiped(Direction direction, engine::Touch* touch) {
    // play() would switch autoplay off, so a swipe during autoplay must not get that far.
    if (isPayTableVisible() || !getGameplayEngine()->isUIEnabled() || getGameplayEngine()->isAutoplayEnabled())
        return;
    const auto* place = getSpinSwipeSensitiveNode();
    if (place && place->isTouchInside(touch) && isLayerWasSwipedForPlay(direction))
        play();
}

// ---- The bet

void Scene::increaseLines() {
    getGameplayEngine()->incNumOfCards();
    playSound(getSoundIncreaseLines(), controlBarSounds);
}

void Scene::decreaseLines() {
    getGameplayEngine()->decNumOfCards();
    playSound(getSoundDecreaseLines(), controlBarSounds);
}

void Scene::increaseBet() {
    // The engine moves first, because isMaxBet is asked about the new bet. One step below the top,
    // a press reaches the maximum and disables the increase button, while the decrease button is
    // enabled.
    getGameplayEngine()->raiseBet();
    if (bars->getSuggestedBar())
        bars->getSuggestedBar()->raiseBet();
    auto* bar = getControlBar();
    if (getGameplayEngine()->isMaxBet())
        bar->setIncreaseBetEnabled(false);
    bar->setDecreaseBetEnabled(true);
    playSound(getSoundIncreaseBet(), controlBarSounds);
}

void Scene::decreaseBet() {
    getGameplayEngine()->lowerBet();
    if (bars->getSuggestedBar())
        bars->getSuggestedBar()->lowerBet();
    auto* bar = getControlBar();
    if (getGameplayEngine()->isLowestBet())
        bar->setDecreaseBetEnabled(false);
    bar->setIncreaseBetEnabled(true);
    playSound(getSoundDecreaseBet(), controlBarSounds);
}

void Scene::pressMaxLinesButton() {
    // Queued spins make no exception here, unlike in play(): offline, the press shows the popup
    // and leaves the lines alone.
    if (!isOffline())
        getGameplayEngine()->attemptMaxCards();
}

void Scene::pressMaxBetButton() {
    if (isOffline())
        return;
    auto* bar = getControlBar();
    // The buttons are set ahead of the engine's call, without asking isMaxBet: at the top there is
    // just the way down.
    bar->setIncreaseBetEnabled(false);
    bar->setDecreaseBetEnabled(true);
    getGameplayEngine()->attemptMaxBet();
    if (bars->getSuggestedBar())
        bars->getSuggestedBar()->maxBet();
}

// ---- The pay table

void Scene::switchPayTableVisibility() {
    using Kinds = BoosterMultiplier::Logic::PopupType;
    // The wanted state is kept so that it can be compared with the real one afterwards. If nothing
    // changed, the bar, the sounds and the tutorial stay as they are.
    const bool opens = !isPayTableVisible();
    setPayTableVisible(opens);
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
    // On phones the whole bar hides behind an open pay table, except in this zone, where the bar
    // stays and its controls hide. The string_view makes this a comparison of characters, not of
    // pointers.
    const bool barStays = std::string_view(getZoneName()) == "vididadeverav";
    if (isPhone() && barStays)
        bar->setControlsVisible(!isPayTableVisible());
    else if (isPhone())
        setControlBarVisible(!isPayTableVisible());
    if (getLayerTutorial())
        getLayerTutorial()->setVisible(!isPayTableVisible());
}

void Scene::didPressNextButton() {
    playSound(getSoundPayTableNextButton(), controlBarSounds);
}

void Scene::didPressPreviousButton() {
    playSound(getSoundPayTablePreviousButton(), controlBarSounds);
}

// The closing sound is played here, while switchPayTableVisibility has a sound for opening only.
void Scene::didPressBackToGameButton() {
    playSound(getSoundClosePayTable(), controlBarSounds);
}

// ---- The control bar

void Scene::didInitializeControlBar() {
    bars->updateBalance();
    updateNumLines();
    updateBet();
    updateTotalBet();
    updateAutoPlay();
    if (getControlBar() && getGameplay()->getLinesNumberFixed())
        getControlBar()->fixLines();
}

String* Scene::getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const {
    const auto* texts = locator()->getLocalizer();
    // A named string, because the list of keys below holds a pointer into it. For a zone "abc" and
    // the end "_autoplay_panel_play" the first key is "abc_autoplay_panel_play"; the shared keys
    // follow, and null is returned if none has a text.
    const std::string own = std::string(getZoneName()) + end;
    for (const char* key : {own.c_str(), commonKey, lastKey})
        if (auto* text = texts->getString(key))
            return text;
    return nullptr;
}

String* Scene::getAutoPlayPanelPlayButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_play", "controlBar_Play", "VuzovuDirururAutoPlayPlayBtn");
}

String* Scene::getAutoPlayPanelStopButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_stop", "controlBar_Stop", "VuzovuDirururAutoPlayStopBtn");
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    // A null name means silence. The method doesn't show or hide the panel.
    if (const char* sound = visible ? getAutoplayPanelOpenSoundName() : getAutoplayPanelCloseSoundName())
        locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

// ---- Idle animations

void Scene::pauseAnimations() {
    // Cancels a resume that is still waiting; it stops no animation that already runs.
    unschedule(&Scene::resumeAnimations);
}

void Scene::resumeAnimationsAfterDelay(float seconds) {
    scheduleOnce(&Scene::resumeAnimations, seconds);
}
