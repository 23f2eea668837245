/*
 * Joins the control bar to the gameplay engine in both directions. Button presses arrive as calls,
 * some pass a connection check, and the engine acts on them; the update methods read the engine's
 * values back, format them and hand them to the bar. Updates may arrive before the bar exists and
 * then do nothing for it, while several button handlers use it directly and need it to be there.
 * The win fields, the pay table and the free rounds' labels follow the same engine state.
 */
#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/ExtraXpService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/PayTable/PayTableLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/DisplayPolicyUtils.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/Unfinished.h"

using engine::Array;
using engine::IntervalAction;
using engine::Size;
using engine::String;

static bool isPhone() {
    return locator()->getDeviceTypeRulePolicy()->isPhone();
}

// ---- What the control bar shows

void QuellarGameSceneLayer::updateBalance() {
    if (controlBar)
        controlBar->updateBalance(convertToBalanceDisplayString(gameplayEngine->getBalance()));
}

void QuellarGameSceneLayer::updateNumLines() {
    if (controlBar)
        controlBar->updateNumLines(StringUtils::formatThousandSeparator(gameplayEngine->getLines()));
}

void QuellarGameSceneLayer::updateBet() {
    if (controlBar)
        controlBar->updateBet(StringUtils::formatThousandSeparatedString(
            gameplayEngine->getCurrentBet(), static_cast<unsigned short>(getMaxLengthForBet()), ",", nullptr, true));
}

// Refreshes all that hangs on the bet: the text, the feature's cost, the maximum indicator and the
// buttons for raising and lowering. Without a control bar none of it happens, the extra experience
// announcement included.
void QuellarGameSceneLayer::updateTotalBet() {
    if (!controlBar)
        return;
    const String policy("TotalBet-NE");
    controlBar->updateTotalBet(
        DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(gameplayEngine->getTotalBet(), &policy));
    if (gameplayEngine->MF_isIncludedInGame() && gameplayEngine->MF_isActivatedByPlayer())
        MF_updateFeatureCostValue(static_cast<long long>(gameplayEngine->MF_getFeatureCost()));
    updateMaxBetIndicator();
    updateBetControlButtons();
}

void QuellarGameSceneLayer::updateBetControlButtons() {
    if (!controlBar)
        return;
    controlBar->setIncreaseBetEnabled(!gameplayEngine->isMaxBet());
    controlBar->setDecreaseBetEnabled(!gameplayEngine->isLowestBet());
}

void QuellarGameSceneLayer::updateMaxBetIndicator() {
    // While the scene isn't running nothing is recorded, so the first call afterwards still
    // notices the difference.
    if (!isRunning() || gameplayEngine->isMaxBet() == lastMaxBetState)
        return;
    // Past the check above the two states differ, so turning this one over makes it equal to the
    // engine's.
    lastMaxBetState = !lastMaxBetState;
    if (controlBar)
        controlBar->setMaxBetIndicatorEnabled(lastMaxBetState);
    // The announcement belongs to reaching the maximum; leaving it, or staying there through
    // further updates, brings none.
    if (lastMaxBetState && locator()->getExtraXpService()->isMaxBetExtraXpOn() && !isSuggestedBarEnabled())
        announceExtraXp();
}

void QuellarGameSceneLayer::updateAutoPlay() {
    if (!controlBar)
        return;
    const long long rounds = gameplayEngine->getAutoPlayRoundsCount();
    controlBar->setAutoplayEnabled(gameplayEngine->isAutoplayEnabled());
    controlBar->updateAutoPlay(StringUtils::formatThousandSeparator(rounds));
    // With no rounds left there is nothing to stop, so the stop button and the panel go too.
    if (rounds > 0)
        return;
    controlBar->setAutoPlayStopButtonEnabled(false);
    controlBar->hideAutoplayPanel();
}

void QuellarGameSceneLayer::updateFastPlay() {
    if (controlBar)
        controlBar->updateFastPlayMode(gameplayEngine->isFastplayEnabled());
}

void QuellarGameSceneLayer::activateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::activateUI()");
    // Waiting popups get their turn before the controls come back.
    locator()->getControllers()->getDynamicPopupsController()->checkPendingMessages();
    showOwedChallengeTimeUpPopup();
    if (controlBar)
        controlBar->activateUI();
    setBackButtonEnabled(true);
}

void QuellarGameSceneLayer::deactivateUI() {
    locator()->getGameplayLogger()->addMessage("void QuellarGameSceneLayer::deactivateUI()");
    if (controlBar)
        controlBar->deactivateUI();
    setBackButtonEnabled(false);
}

void QuellarGameSceneLayer::activateUIRestrictedly() {
    if (controlBar)
        controlBar->activateUIRestrictedly();
}

void QuellarGameSceneLayer::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    constexpr double seconds = 3;
    if (!controlBar || !previous || !current)
        return;
    // A gain is counted up over three seconds, a loss is shown at once: from 100 to 250 the bar
    // counts 150 more, from 250 to 200 it is simply set. Equal credits leave the bar alone.
    const double change = current->getCredits() - previous->getCredits();
    if (change > 0)
        controlBar->animateBalance(IncreaseNumberBy::create(change, seconds, previous->getCredits(), this,
                                                            &QuellarGameSceneLayer::convertToBalanceDisplayString));
    else if (change < 0)
        controlBar->updateBalance(convertToBalanceDisplayString(current->getCredits()));
}

// ---- The win

void QuellarGameSceneLayer::animateWinUpdate() {
    const float duration = getWinValueUpdateAnimationDuration();
    const double win = gameplayEngine->getWinValue();
    // The exchange sets the flag and yields its old value, so the win field counts up once and
    // later calls skip it until the flag is reset elsewhere.
    if (!std::exchange(winFieldAnimated, true) && controlBar)
        controlBar->animateWin(createIncreaseNumberAnimation(0, win, duration), 0);
    if (getIsTotalWinLabelIncreasedBy() && totalWinLabel) {
        const double sum = gameplay->getFreeRoundsWinSum();
        const auto* round = gameplay->getCurrentRound();
        // The free rounds' sum is where the label has to end, so the count starts below it by this
        // round's share. With a sum of 500, a bonus of 50 and a win of 100, it runs from 350 over
        // 150.
        const double addition = round ? round->getBonusWinCount() + win : 0;
        // With no current round, or when counting isn't allowed, the sum is set directly. A round
        // that adds nothing leaves the label untouched.
        if (!round || (addition != 0 && !isWinLabelAnimationAllowed()))
            totalWinLabel->setString(convertToFormatThousandSeparator(sum)->getCString());
        else if (addition != 0 && totalWinLabel->numberOfRunningActions() == 0)
            totalWinLabel->runAction(createIncreaseNumberAnimation(sum - addition, addition, duration));
    }
    updateWin();
}

// Counts on from the ordinary win: with 200 won and a bonus of 50, the field runs from 200 to 250.
void QuellarGameSceneLayer::animateBonusWinUpdate() {
    if (controlBar)
        controlBar->animateWin(
            createIncreaseNumberAnimation(gameplayEngine->getWinValue(), gameplayEngine->getBonusWinValue(),
                                          getWinValueUpdateAnimationDuration()),
            0);
}

IntervalAction* QuellarGameSceneLayer::createIncreaseNumberAnimation(double start, double increase, float duration) {
    // The increase comes first here and the start third, unlike in this method's own parameters;
    // it is an amount to add, not the final value.
    return IncreaseNumberBy::create(increase, duration, start, this,
                                    &QuellarGameSceneLayer::convertToFormatThousandSeparator);
}

IntervalAction* QuellarGameSceneLayer::createIncreaseNumberAnimationByWinnerPaidDisplayPolicy(double start,
                                                                                              double increase,
                                                                                              float duration) {
    return IncreaseNumberBy::create(increase, duration, start, this,
                                    &QuellarGameSceneLayer::formatStringFromNumberByWinnerPaidDisplayPolicy);
}

String* QuellarGameSceneLayer::convertToFormatThousandSeparator(double value) {
    const auto* name = getConfiguration()->getString(nullptr, "Game", "InfoLayer", "DisplayPolicyType");
    // The policy named by the game's configuration comes first, and the general one for paid wins
    // stands in when there is none.
    const auto* policy = name ? DisplayPolicyUtils::getDisplayPolicy(name) : nullptr;
    auto* text =
        policy ? DisplayPolicyUtils::formatValueForDisplayPolicy(value, policy)
               : DisplayPolicyUtils::formatValueForDisplayPolicyType(value, RequiredDisplayPolicyType::WinnerPaid);
    // The last resort formats whole numbers only, so 1234.9 loses its fraction and is written from
    // 1234.
    return text ? text : StringUtils::formatThousandSeparator(static_cast<long long>(value));
}

String* QuellarGameSceneLayer::formatStringFromNumberByWinnerPaidDisplayPolicy(double value) {
    const String policy("WinnerPaid");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

String* QuellarGameSceneLayer::convertToBalanceDisplayString(double value) {
    return DisplayPolicyUtils::formatValueForDisplayPolicyType(value, RequiredDisplayPolicyType::Balance);
}

float QuellarGameSceneLayer::getFastPlaySpeedFactor() const {
    // The factors don't multiply: fast play during a free round gives 2, not 2.6.
    if (gameplayEngine->isFastplayEnabled())
        return 2;
    return gameplayEngine->isFreeRoundOfAnyKind() ? 1.3f : 1;
}

// ---- What the control bar asks

bool QuellarGameSceneLayer::areSwipeGesturesAllowed() const {
    // On a phone swipes are off while the pay table is open; other devices keep them.
    return !isPhone() || !isPayTableVisible();
}

bool QuellarGameSceneLayer::isWinLabelAnimationAllowed() const {
    // When no further round follows by itself, there is time to count. Otherwise the zone's data
    // has to allow it, and a missing zone or missing data means no.
    if (!gameplayEngine->shouldStartDueToAutoPlayRounds() && !gameplayEngine->shouldNextRoundBeAnyKindOfFreeRound())
        return true;
    const auto* zone = gameplay->getGameZone();
    return zone && zone->getZoneData() && zone->getZoneData()->getAutoSpinWinLabelAnimationEnabled();
}

Size QuellarGameSceneLayer::getLayoutSize() const {
    return interfaceProvider ? interfaceProvider->getLayoutSize() : Size();
}

bool QuellarGameSceneLayer::useControlBarPositioningCorrection() const {
    return getConfiguration()->getBool(false, "Game", "ControlBar", "use control bar positioning correction");
}

bool QuellarGameSceneLayer::controlBarUseUnifiedDesign() const {
    return getConfiguration()->getBool(false, "Game", "ControlBar", "Unified");
}

String* QuellarGameSceneLayer::getAutoPlayTitle(const char* end, const char* commonKey, const char* lastKey) const {
    const auto* texts = locator()->getLocalizer();
    // Kept in a variable because the loop reads it through a bare pointer. For a zone called abc
    // the play button's first key is abc_autoplay_panel_play.
    const std::string own = std::string(getZoneName()) + end;
    // The game's own text wins over the common one, and that over the last key; null comes back
    // only if all three are missing.
    for (const char* key : {own.c_str(), commonKey, lastKey})
        if (auto* text = texts->getString(key))
            return text;
    return nullptr;
}

String* QuellarGameSceneLayer::getAutoPlayPanelPlayButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_play", "controlBar_Play", "VuzovuDirururAutoPlayPlayBtn");
}

String* QuellarGameSceneLayer::getAutoPlayPanelStopButtonTitle() {
    return getAutoPlayTitle("_autoplay_panel_stop", "controlBar_Stop", "VuzovuDirururAutoPlayStopBtn");
}

/// The texts for a win of so many times the bet; null without any.
static const Array* findCongratulations(double ratio) {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const auto* data =
        configurations ? configurations->getDictionary("CongratulatoryWinMessageData", nullptr) : nullptr;
    const auto* multiples = data ? data->get<Array>("TotalBetMultiples") : nullptr;
    const auto* texts = data ? data->get<Array>("CongratulatoryStrings") : nullptr;
    if (!multiples || !texts || multiples->isEmpty())
        return nullptr;
    // Goes down from the last multiple to the first that isn't above the ratio, so the multiples
    // have to be in rising order. With 5, 10 and 20 a ratio of 12 stops at 10, group 1, and a
    // ratio of 3 ends in group 0 although it is below 5.
    std::size_t group = multiples->count() - 1;
    // The negated comparison also holds for a ratio that is not a number, as 0 / 0 gives, and so
    // leads it to group 0.
    while (group > 0 && !(StringUtils::getFloat(multiples->objectAtIndex(group), 0) <= ratio))
        --group;
    // The same index serves both arrays, so each list of texts has to stand at the place of its
    // multiple.
    return texts->at<Array>(group);
}

String* QuellarGameSceneLayer::getCongratulatoryWinMessage() {
    const auto* texts = findCongratulations(gameplayEngine->getWinValue() / gameplayEngine->getTotalBet());
    if (!texts || texts->isEmpty())
        return String::create();
    constexpr int mostPicks = 5;
    // The text chosen may still be this one when it is stored again, and the strong pointer keeps
    // it alive through that.
    const StrongPointer<String> last = getLastCongratulatoryWinMessage();
    String* text = last;
    // Draws until the text differs from the last one, but five times at most, since a group with a
    // single text could never offer another. With two different texts, one of them the last shown,
    // the repeat remains in 1 case out of 32.
    for (int picks = 0; picks < mostPicks && StringUtils::isStringsEquals(text, last); ++picks)
        if (auto* picked = texts->at<String>(engine::arc4random() % texts->count()))
            text = picked;
    setLastCongratulatoryWinMessage(text);
    return text;
}

// ---- Sounds

static constexpr const char* controlBarSounds = "SOUND_GROUP_CONTROL_BAR";

void QuellarGameSceneLayer::playSound(const String* sound, const char* group, float delay) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound ? sound->getCString() : nullptr, 1, 1, false, delay, group);
}

void QuellarGameSceneLayer::playSound(const char* name, float delay) {
    locator()->getAudioEngine()->playSoundEffectGroup(name, 1, 1, false, delay);
}

// ---- The control bar's buttons

bool QuellarGameSceneLayer::isOffline() {
    if (locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline)
        return false;
    // The popup is raised here, so callers just give up when the answer is true.
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    return true;
}

bool QuellarGameSceneLayer::hasQueuedSpins() const {
    const auto* data = gameplay->getGameplayData();
    const auto* queue = data ? data->getSpinsQueue() : nullptr;
    return queue && queue->getAvailableCards() && !queue->getAvailableCards()->isEmpty();
}

// Brings a new bar up to date, since updates that came before it existed were dropped.
void QuellarGameSceneLayer::didInitializeControlBar() {
    updateBalance();
    updateNumLines();
    updateBet();
    updateTotalBet();
    updateAutoPlay();
}

void QuellarGameSceneLayer::play() {
    // In this mode a press cuts short the event being finished and starts no new round, even if
    // there is no such event.
    if (gameplayEngine->isUIActivatedInRestrictedMode()) {
        locator()->getGameplayLogger()->addMessage("play() -> ActivatedInRestrictedMode");
        // Handling the interruption may drop other references to the event, which is still needed
        // for the dispatch after it.
        if (const StrongPointer<QuellarGameEvent> event = getCurrentFinishEvent()) {
            gameplayEngine->handleFinishEventInterruption(event);
            tryToForceDispatchCurrentFinishEvent(event);
        }
        return;
    }
    // Spins already queued need no connection. The queue is asked first because isOffline would
    // raise its popup even when the round could go on.
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    // A single press ends autoplay, and the engine has to know before it is asked for the round.
    setAutoplayEnabled(false);
    const auto* options = DEBUG_USE_ROUND_OPTIONS ? getRoundOptions() : nullptr;
    gameplayEngine->attemptNewRound(options ? options->getCString() : nullptr);
}

void QuellarGameSceneLayer::autoPlay() {
    if (!hasQueuedSpins() && isOffline())
        return;
    stopAllAnimations();
    // Set before the round is asked for, so that this first round already counts as autoplay.
    setAutoplayEnabled(true);
    gameplayEngine->attemptNewRound(nullptr);
}

void QuellarGameSceneLayer::autoStop() {
    setAutoplayEnabled(false);
    controlBar->hideAutoplayPanel();
    // The round under way goes on after autoplay ends, so the bar is put back to inactive until
    // the engine enables the controls.
    if (!gameplayEngine->isUIEnabled())
        controlBar->deactivateUI();
    playSound(getSoundStopAutoPlay(), controlBarSounds);
}

void QuellarGameSceneLayer::setAutoplayEnabled(bool enabled) {
    gameplayEngine->setAutoplayEnabled(enabled);
}

void QuellarGameSceneLayer::increaseLines() {
    gameplayEngine->incNumOfCards();
    playSound(getSoundIncreaseLines(), controlBarSounds);
}

void QuellarGameSceneLayer::decreaseLines() {
    gameplayEngine->decNumOfCards();
    playSound(getSoundDecreaseLines(), controlBarSounds);
}

void QuellarGameSceneLayer::increaseBet() {
    gameplayEngine->raiseBet();
    if (suggestedBar)
        suggestedBar->raiseBet();
    if (gameplayEngine->isMaxBet())
        controlBar->setIncreaseBetEnabled(false);
    // A bet just raised can be lowered again, so only the pressed direction needs a check for its
    // end.
    controlBar->setDecreaseBetEnabled(true);
    playSound(getSoundIncreaseBet(), controlBarSounds);
}

void QuellarGameSceneLayer::decreaseBet() {
    gameplayEngine->lowerBet();
    if (suggestedBar)
        suggestedBar->lowerBet();
    if (gameplayEngine->isLowestBet())
        controlBar->setDecreaseBetEnabled(false);
    // The mirror of increaseBet: a lowered bet leaves room to raise it.
    controlBar->setIncreaseBetEnabled(true);
    playSound(getSoundDecreaseBet(), controlBarSounds);
}

void QuellarGameSceneLayer::pressMaxLinesButton() {
    if (!isOffline())
        gameplayEngine->attemptMaxCards();
}

void QuellarGameSceneLayer::pressMaxBetButton() {
    if (isOffline())
        return;
    // Set ahead of the engine's call, so that any update of the buttons made during it has the
    // last word.
    controlBar->setIncreaseBetEnabled(false);
    controlBar->setDecreaseBetEnabled(true);
    gameplayEngine->attemptMaxBet();
    if (suggestedBar)
        suggestedBar->maxBet();
}

void QuellarGameSceneLayer::switchFastPlayMode() {
    gameplayEngine->switchFastPlayMode();
}

void QuellarGameSceneLayer::increaseAutoPlayRoundsCount() {
    gameplayEngine->raiseAutoPlayRoundsCount();
    playSound(getSoundIncreaseAutoPlayRoundsCount(), controlBarSounds);
}

void QuellarGameSceneLayer::decreaseAutoPlayRoundsCount() {
    gameplayEngine->lowerAutoPlayRoundsCount();
    playSound(getSoundDecreaseAutoPlayRoundsCount(), controlBarSounds);
}

void QuellarGameSceneLayer::setAutoplayPanelVisibility(bool visible) {
    // Only the sound is handled here; without a name for it nothing is played.
    if (const char* sound = visible ? getAutoplayPanelOpenSoundName() : getAutoplayPanelCloseSoundName())
        locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

void QuellarGameSceneLayer::switchPayTableVisibility() {
    using Kinds = BoosterMultiplier::Logic::PopupType;
    setPayTableVisible(!isPayTableVisible());
    // The pay table is created on first opening and that can fail; the visibility then hasn't
    // changed, and the controls must stay as they are.
    if (!payTable)
        return;
    if (isPayTableVisible()) {
        controlBar->deactivateUIinPayTableMode();
        playSound(getSoundOpenPayTable(), controlBarSounds);
    } else {
        if (gameplayEngine->isUIEnabled())  // else a round has begun meanwhile
            controlBar->activateUI();
        else
            controlBar->deactivateUI();
        // The summary popups are asked for on closing, so they don't lie over the open pay table.
        locator()->getControllers()->getBoosterMultiplierController()->showPopupsIfAvailable(Kinds::Summary);
    }
    const bool barStays = std::string_view(getZoneName()) == "vididadeverav";
    // On a phone the pay table takes the control bar's room. In the one zone named above only the
    // controls are hidden and the bar stays; elsewhere the whole bar goes. Other devices keep
    // both.
    if (isPhone() && barStays)
        controlBar->setControlsVisible(!isPayTableVisible());
    else if (isPhone())
        setControlBarVisible(!isPayTableVisible());
    if (getLayerTutorial())
        getLayerTutorial()->setVisible(!isPayTableVisible());
}

void QuellarGameSceneLayer::didPressNextButton() {
    playSound(getSoundPayTableNextButton(), controlBarSounds);
}

void QuellarGameSceneLayer::didPressPreviousButton() {
    playSound(getSoundPayTablePreviousButton(), controlBarSounds);
}

void QuellarGameSceneLayer::didPressBackToGameButton() {
    playSound(getSoundClosePayTable(), controlBarSounds);
}

void QuellarGameSceneLayer::setPayTableVisible(bool visible) {
    constexpr int order = 1500;
    if (!payTable) {
        auto* layer = PayTableLayerFactory::create(gameplay->getStrongGameZone(), getConfiguration(),
                                                   gameplay->getGameplayData());
        // Returning before payTableVisible is set keeps the flag true to what is on screen.
        if (!layer)
            return;
        const auto* device = locator()->getDeviceManager();
        layer->setDelegate(this);
        // With a device inset the global scale is undone for this layer: at 0.8 a scale of 1
        // becomes 1.25. The second test keeps the division from meeting zero.
        if (device->getDeviceInset() && device->getDeviceGlobalScale() > 0)
            layer->setScale(layer->getScale() / device->getDeviceGlobalScale());
        addChild(layer, order);
        payTable = layer;
    }
    // Set before the tournament bar is touched, because the scene's answer on opening that bar by
    // itself depends on the pay table's visibility.
    payTableVisible = visible;
    payTable->setVisible(visible);
    // The tournament bar and the jackpots give way to the pay table and return when it closes.
    if (auto* bar = getTournamentBar(); bar && visible)
        bar->close();
    else if (bar)
        bar->open();
    if (jackpotLayer)
        jackpotLayer->setVisible(!visible);
}

// ---- The free rounds' display

void QuellarGameSceneLayer::setInfoLayerVisible(bool visible) {
    if (infoLayer)
        infoLayer->setVisible(visible);
}

void QuellarGameSceneLayer::showFreeRoundsInfo() {
    // Without a player's zone the count is 0. Each label below may be missing and is then passed
    // over.
    const auto* zone = gameplayEngine->getPlayerZone();
    const long long rounds = zone ? zone->getAllCredits() : 0;
    const auto* texts = locator()->getLocalizer();
    std::string info = texts->format((std::string(getZoneName()) + "_string_with_free_rounds_count").c_str(), rounds);
    // The zone's own text is preferred and the general one used when it comes out empty. If both
    // are empty, the label keeps its old text.
    if (info.empty())
        info = texts->format("string_with_free_rounds_count", rounds);
    if (infoLabel && !info.empty())
        infoLabel->setString(info);

    // Stays 0 outside scatter rounds, which hides the label and its background below.
    int multiplier = 0;
    if (gameplayEngine->isScatterRound() && multiplierLabel) {
        multiplier = gameplayEngine->getScatterMultiplier();
        // An engine value of 1 or less is taken as no answer, and the one from the card
        // properties' update is used instead, whatever it is.
        if (multiplier <= 1)
            multiplier = getScatterMultiplierFromUpdateLotteryCardPropertiesResult();
        setScatterMultiplier(multiplier);
    }
    if (multiplierLabel) {
        // A multiplier of 3 is shown as x3 and one of 1 as x1; below 1 the label is emptied and
        // hidden.
        multiplierLabel->setVisible(multiplier >= 1);
        multiplierLabel->setString(multiplier >= 1 ? "x" + std::to_string(multiplier) : "");
    }
    if (multiplierBackground)
        multiplierBackground->setVisible(multiplier >= 1);
    if (freeSpinsLabel)
        freeSpinsLabel->setString(std::to_string(rounds));
    if (totalWinLabel)
        totalWinLabel->setString(convertToFormatThousandSeparator(gameplay->getFreeRoundsWinSum())->getCString());
}

void QuellarGameSceneLayer::setChildByTagVisible(const engine::Node* node, int tag, bool visible) {
    constexpr int menuTag = 1;
    auto* child = node->getChildByTag(tag);
    const auto* menu = node->getChildByTag(menuTag);
    // A direct child wins; otherwise the search goes one level down, into the menu only. A tag
    // found in neither is passed over, but the node itself must not be null.
    if (!child && menu)
        child = menu->getChildByTag(tag);
    if (child)
        child->setVisible(visible);
}
