/*
 * Runs the bar as a state machine over time: setState() notes a state with its time and callback,
 * update() waits the time out, and the callback picks the next state. Updates from the controller
 * put receipts into pointsToLaunch; from there they pass through launchedPoints and arrivedPoints
 * and are shown one at a time. When none is left, setState_Idle() offers the mini game or starts
 * the countdown to inactivity. The start of a round stops that countdown and wakes an inactive
 * bar.
 */
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

// What happens, and when. Each state has a time after which the next one follows; the handler of a state that has
// been left meanwhile does nothing.

using engine::Array;
using Bar = SocialCashbackBarImpl;

Bar::SocialCashbackBarImpl() = default;

bool Bar::init(GameController* newGameController, SocialCashbackBarDelegate* newDelegate) {
    const auto* configuration = getController()->getSocialCashbackConfiguration();
    if (!configuration || !configuration->isSocialCashbackEnabled())
        return false;
    // A missing game controller is reported but doesn't stop the set-up; the round handlers check
    // for null and then do without the bet and the current round.
    if (!newGameController)
        REPORT_ASSERTION("gameController must be provided");
    if (!SocialCashbackBar::init())
        return false;
    delegate = newDelegate;
    gameController = newGameController;
    getController()->addListener(this);

    auto* events = QuellarGameEventManager::sharedManager();
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    // Both the handling of an incomplete round and the end of that handling count as a start; only
    // skipping it counts as a finish.
    dispatcher->addCallbackForEvents(
        DELEGATE(this, onNewRoundStarted),
        Array::create({events->ROUND_STARTED, events->FREE_ROUND_STARTED, events->INCOMPLETE_ROUND_HANDLE,
                       events->INCOMPLETE_ROUND_HANDLE_FINISHED}));
    dispatcher->addCallbackForEvents(DELEGATE(this, onRoundFinished),
                                     Array::create({events->ROUND_FINISHED, events->INCOMPLETE_ROUND_HANDLE_SKIPPED}));
    return true;
}

// The dispatcher is shared and would otherwise keep callbacks to a bar that is gone. This also
// runs for a bar whose init() returned false before it had registered.
Bar::~SocialCashbackBarImpl() {
    auto* dispatcher = GameEventsDispatcher::sharedInstance();
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onNewRoundStarted));
    dispatcher->removeCallbackForAllEvents(DELEGATE(this, onRoundFinished));
}

void Bar::show(engine::Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

// ---- The player's state

SocialCashbackController* Bar::getController() {
    return locator()->getControllers()->getSocialCashbackController();
}

// The controller is asked afresh each time, so what was there at one event may be null at the
// next. The three getters below pass such a null on.
SocialCashback* Bar::getCashback() {
    return getController()->getGameSocialCashback();
}

SocialCashbackInstance* Bar::getInstance() {
    return getCashback() ? getCashback()->getInstance() : nullptr;
}

SocialCashbackProfile* Bar::getProfile() {
    return getCashback() ? getCashback()->getProfile() : nullptr;
}

SocialCashbackMiniGame* Bar::getMiniGame() {
    return getInstance() ? getInstance()->getMiniGame() : nullptr;
}

// ---- States

static const char* nameOf(Bar::SocialCashbackBarState state) {
    // Indexed by the state's number: a new state needs its name at the same place here as in the
    // enumeration.
    constexpr const char* names[] = {"Idle",
                                     "LoadingIcon",
                                     "AnimatingTokens",
                                     "RisingPlayerFrame",
                                     "SlidingBar",
                                     "HidingPlayerFrame",
                                     "MiniGameUnlocked",
                                     "MiniGameInProgress",
                                     "MissedPlayerFrame",
                                     "BarActivation",
                                     "BarDeactivation",
                                     "AnimatingInactiveTokens",
                                     "Inactive"};
    return names[static_cast<std::size_t>(state)];
}

// Without a callback the state lasts until some event ends it. With a time of zero or less the
// callback runs inside this call, so on return the bar may already be in a later state; callers do
// their other work first or check the state afterwards. For the same reason the new state is
// stored before the callback runs.
void Bar::setState(State newState, double timeout, Callback* callback) {
    engine::log("%s: [ '%s' -> '%s', timeout = %5.3fs, callback = %s ]", __PRETTY_FUNCTION__, nameOf(state),
                nameOf(newState), timeout,
                callback ? ("'" + std::string(callback->getDescription()) + "'").c_str() : "(null)");
    state = newState;
    stateStartTime = TimeUtils::getCurrentTime();
    stateCallback = nullptr;
    stateTimeout = {};
    if (!callback)
        return;
    if (timeout <= 0)
        return callback->execute();
    stateCallback = callback;
    stateTimeout = timeout;
}

void Bar::update(float) {
    if (paused || !stateTimeout.hasValue() || !stateCallback)
        return;
    const double elapsed = TimeUtils::getCurrentTime() - stateStartTime;
    fill(elapsed);
    if (elapsed < stateTimeout.value())
        return;
    // Cleared before the call, because the callback may itself call setState(), which stores the
    // next time and callback in these fields; clearing afterwards would wipe them out. The local
    // pointer keeps the callback alive while it runs.
    stateTimeout = {};
    const StrongPointer<Callback> callback = std::exchange(stateCallback, nullptr);
    callback->execute();
}

void Bar::onEnter() {
    // Asked before the base class enters, which may create the layout; asked later, a first entry
    // could look like a return.
    const bool comesBack = isGUICreated();
    SocialCashbackBar::onEnter();
    if (comesBack)
        updateGUI();
    onSceneLeft(false);
}

void Bar::onExit() {
    removeSentTokens();
    onSceneLeft(true);
    tryCancelMiniGameStart();
    SocialCashbackBar::onExit();
}

/// The time of the present state stands still meanwhile.
void Bar::onSceneLeft(bool left) {
    if (paused == left)
        return;
    paused = left;
    const double now = TimeUtils::getCurrentTime();
    if (left) {
        pauseTime = now;
        unscheduleUpdate();
    } else {
        // Moves the start so that the time already spent still counts: a state begun at 100, left
        // at 103 and re-entered at 200 gets 197 as its start and has spent 3 seconds. A state set
        // during the pause has spent none, which the lower bound of zero ensures.
        stateStartTime = now - std::max(0.0, pauseTime - stateStartTime);
        scheduleUpdate();
    }
}

// Decides anew between the mini game, an idle bar during a round, one that counts down, and one
// without a profile. The round handlers call it again in Idle, as the countdown depends on
// roundInProgress.
void Bar::setState_Idle(bool notifyEnded) {
    catchUp();
    const bool showUnlocked = isMiniGameUnlocked() && getPlayMiniGameButton();
    updateUnlockPresentation(showUnlocked);
    clearLaunchedTokens();
    CCBUtils::runTimeline(this, getActiveTimelineName(), false);
    show(getSocialPointsBarNode(), !showUnlocked);
    show(getMiniGameBarNode(), showUnlocked);
    setPlayMiniGameButtonEnabled(showUnlocked && !roundInProgress);
    updateMiniGameSection();
    if (showUnlocked) {
        // This state has no time. Receipts that come meanwhile stay queued, because
        // receivesPoints() is false here.
        setState(State::MiniGameUnlocked);
        if (auto* scene = delegate.getInterface())
            scene->onGameSocialCashbackMiniGameUnlocked();
        return;
    }

    if (roundInProgress) {
        setState(State::Idle);
    } else {
        setBarColors(progressBarParts, true);
        // The countdown starts only between rounds. A period of zero or less deactivates the bar
        // within this call.
        if (const auto* profile = getProfile()) {
            setState(State::Idle, profile->getInactiveAfterPeriodSeconds(), DELEGATE(this, onInactivityTimeout));
        } else {
            setState(State::Idle);
            if (auto* scene = notifyEnded ? delegate.getInterface() : nullptr)
                scene->onGameSocialCashbackEnded();
        }
    }
    if (state == State::Idle)  // it may have become inactive at once
        animatePointsToBeLaunched();
    // Receipts whose tokens landed during another state are still waiting. The state is checked
    // again because the launch above may already have led on to showing one.
    if ((state == State::Idle || state == State::AnimatingTokens) && !arrivedPoints.empty())
        displayNextArrivedPoints();
}

// ---- A player who doesn't play

void Bar::onInactivityTimeout() {
    if (state != State::Idle)
        return REPORT_ASSERTION("Wrong state!");
    // An old request is dropped before the animation starts: one that comes while the bar
    // deactivates has to survive until setState_Inactive() looks for it.
    activationRequested = false;
    const auto duration = setBarActiveAnimated(false);
    setState(State::BarDeactivation, duration.hasValue() ? duration.value() : -1,
             DELEGATE(this, onBarDeactivationFinished));
}

// The tints run beside the timeline and take as long. Without a timeline they get a tiny positive
// duration, so the colours still change, practically at once; the empty result makes the callers
// pass -1, with which setState() goes on immediately.
Optional<float> Bar::setBarActiveAnimated(bool active) {
    const float length =
        CCBUtils::runTimeline(this, active ? getActivateTimelineName() : getDeactivateTimelineName(), false);
    const auto colors = getPartColors(active);
    for (std::size_t index = 0; index < colors.size(); ++index)
        if (auto* part = progressBarParts[index].getObject())
            part->runAction(
                engine::TintTo::create(length > 0 ? length : std::numeric_limits<float>::epsilon(), colors[index]));
    return length > 0 ? Optional(length) : Optional<float>();
}

void Bar::onBarDeactivationFinished() {
    if (state != State::BarDeactivation)
        return REPORT_ASSERTION("Wrong state!");
    setState_Inactive();
}

void Bar::setState_Inactive() {
    constexpr int shortestWait = 1;  // without one this would go round for ever where nothing can be shown
    setBarColors(progressBarParts, false);
    if (activationRequested)
        return setState_Activating();
    const auto* profile = getProfile();
    // The profile's range gives a new random wait for each turn; a 0 becomes 1 second.
    const int wait = profile ? profile->getInactiveReceivePointsPeriodSecondsRange().randomValue() : shortestWait;
    setState(State::Inactive, std::max(wait, shortestWait), DELEGATE(this, onMissedPointsTimeout));
}

void Bar::onMissedPointsTimeout() {
    if (state != State::Inactive)
        return REPORT_ASSERTION("Wrong state!");
    // Only for show: no receipt is queued and no callback given, so the points stay as they are
    // and the state's own time leads on.
    const float duration = launchTokens(0, nullptr);
    setState(State::AnimatingInactiveTokens, duration, DELEGATE(this, onInactiveTokensAnimated));
}

void Bar::onInactiveTokensAnimated() {
    if (state != State::AnimatingInactiveTokens)
        return REPORT_ASSERTION("Wrong state!");
    show(getBarFrameCCB(), true);
    setState(State::MissedPlayerFrame, CCBUtils::runTimeline(getBarFrameCCB(), getMissingTimelineName(), false),
             DELEGATE(this, onMissedFrameHidden));
}

void Bar::onMissedFrameHidden() {
    if (state != State::MissedPlayerFrame)
        return REPORT_ASSERTION("Wrong state!");
    // From here the turn of waiting, tokens and frame begins again, until a round or an update
    // asks for activation.
    clearLaunchedTokens();
    show(getBarFrameCCB(), false);
    setState_Inactive();
}

// Only a waiting inactive bar is woken directly. In the three states with an animation under way
// the wish is noted, and setState_Inactive() acts on it when the animation is over. In the
// remaining states the bar is active or becoming so, and nothing is needed.
void Bar::attemptBarActivation() {
    if (state == State::Inactive)
        setState_Activating();
    else if (state == State::MissedPlayerFrame || state == State::BarDeactivation ||
             state == State::AnimatingInactiveTokens)
        activationRequested = true;
}

void Bar::setState_Activating() {
    const auto duration = setBarActiveAnimated(true);
    setState(State::BarActivation, duration.hasValue() ? duration.value() : -1,
             DELEGATE(this, onBarActivationFinished));
}

void Bar::onBarActivationFinished() {
    if (state != State::BarActivation)
        return REPORT_ASSERTION("Wrong state!");
    setState_Idle(false);
}

// ---- Rounds of the game

/// What the prize will be once the round has added its part.
static double predictPrize(const SocialCashbackInstance& instance, double totalBet, double percentage) {
    // The bet loses its fraction first, then its share does: a prize of 500, a bet of 250.7 and 3
    // percent give 250 * 3 / 100 = 7.5, and so 507.
    return instance.getAccumulatedPrize() + std::floor(std::trunc(totalBet) * percentage / 100);
}

void Bar::onNewRoundStarted(const GameEvent*) {
    trySendTokens();
    roundInProgress = true;
    refreshRoundInProgress();
    // roundInProgress has to be set by now: entering Idle again then replaces the countdown by a
    // state without a time.
    if (state == State::Idle)
        setState_Idle(false);
    else
        attemptBarActivation();
    const auto* engine = gameController ? gameController->getGameplayEngine() : nullptr;
    const double percentage = getProfile() ? getProfile()->getContributePercentageRangeFrom() : 0;
    // Shows the expected prize without waiting for the controller, whose next update with a prize
    // of zero or more replaces it. Once there is a mini game, nothing is predicted.
    if (engine && percentage > 0 && getInstance() && !getMiniGame())
        setAccumulatedPrize(predictPrize(*getInstance(), engine->getTotalBet(), percentage));
    tryCancelMiniGameStart();
}

void Bar::onRoundFinished(const GameEvent*) {
    const auto* gameplay = gameController ? gameController->getGameplay() : nullptr;
    roundInProgress = gameplay && gameplay->getCurrentRound();  // free rounds may have begun in place of a skipped one
    refreshRoundInProgress();
    // A running animation of points isn't interrupted: it ends in setState_Idle(), which reads the
    // new roundInProgress.
    if (state == State::Idle || state == State::MiniGameUnlocked || state == State::MiniGameInProgress)
        setState_Idle(false);
}

// ---- Received points

void Bar::gameSocialCashbackUpdated(SocialCashback* cashback) {
    if (!isGUICreated())
        return;  // it begins with the controller's state
    const auto* instance = cashback ? cashback->getInstance() : nullptr;
    if (instance && instance->getAccumulatedPrize() >= 0)
        setAccumulatedPrize(instance->getAccumulatedPrize());
    enqueueReceivedPoints(cashback);
    auto* scene = delegate.getInterface();
    // The bar doesn't open or close itself here but tells the scene, and tells it again with each
    // update until the bar is opened or closed to match.
    if (scene && cashback && !opened)
        scene->onGameSocialCashbackStarted();
    if (scene && !cashback && opened)
        scene->onGameSocialCashbackEnded();
    // Comes after the queuing: an inactive bar has only stored the receipts so far, and activation
    // may reach Idle within this call, which launches them.
    attemptBarActivation();
}

// Tells a continuation from a jump. If the controller's points less the received ones equal
// lastAccumulatedPoints, the items are appended: 130 with items of 10 and 20 follows on 100.
// Otherwise, say 20 with one item of 20 after 100, the queues are emptied and the bar restarts
// from 0. Unchanged points mean a repeated update, whose items mustn't be queued twice. While the
// atlases aren't retained, an update counts as a jump.
void Bar::enqueueReceivedPoints(SocialCashback* cashback) {
    const auto* instance = cashback ? cashback->getInstance() : nullptr;
    if (!instance)
        return;
    Items received;
    double sum = 0;
    if (const auto* items = cashback->getReceivedPoints())
        for (auto* item : items->all<SocialCashbackReceiveItem>()) {
            received.emplace_back(item);
            sum += item->getPoints();
        }
    totalPoints = instance->getTotalPoints();
    const double accumulated = instance->getAccumulatedPoints();
    if (accumulated != lastAccumulatedPoints || !areAtlasesRetained()) {
        if (accumulated - sum != lastAccumulatedPoints || !areAtlasesRetained()) {
            pointsToLaunch.clear();
            launchedPoints.clear();
            arrivedPoints.clear();
            itemTargetPoints = accumulated - sum;
            pointsJumped = true;
            // Outside Idle the jump waits for a later catchUp(), so a frame that is showing isn't
            // disturbed.
            if (state == State::Idle)
                catchUp();
        }
        pointsToLaunch.insert(pointsToLaunch.end(), received.begin(), received.end());
        lastAccumulatedPoints = accumulated;
    }
    if (receivesPoints())
        animatePointsToBeLaunched();
}

/// Shows at once what has come, or gone, on another way than by points of other players.
void Bar::catchUp() {
    // The flag is cleared as it is read, so one jump is shown once.
    if (!std::exchange(pointsJumped, false))
        return;
    currentPoints = itemTargetPoints;
    setDisplayedPoints(currentPoints, totalPoints, false);
}

void Bar::animatePointsToBeLaunched() {
    if (!receivesPoints())
        return REPORT_ASSERTION("Wrong state!");
    if (pointsToLaunch.empty())
        return;
    // Taking the whole queue first leaves it empty for a call that comes in while this one runs.
    const Items items = std::exchange(pointsToLaunch, {});
    float offset = 0, firstDuration = 0, end = 0;
    // With 0.5 seconds between receipts and flights of 2, three receipts end at 2, 2.5 and 3, so
    // tokensArrivalTime lies 3 seconds ahead, plus the extra delay. The first has no callback,
    // because from Idle the time of AnimatingTokens stands for it.
    for (std::size_t index = 0; index < items.size(); ++index) {
        launchedPoints.push_back(items[index]);
        const float duration = launchTokens(offset, index == 0 ? nullptr : DELEGATE(this, onTokensAnimated));
        if (index == 0)
            firstDuration = duration;  // the state waits for the first ones
        end = std::max(end, offset + duration);
        offset += getDelayBetweenReceivedPoints();
    }
    tokensArrivalTime = TimeUtils::getCurrentTime() + end + std::abs(getDelayAfterTokensArrival());
    // In another state the chain is already running and comes to these receipts through
    // launchedPoints.
    if (state == State::Idle)
        setState(State::AnimatingTokens, firstDuration, DELEGATE(this, onTokensAnimated));
}

void Bar::onTokensAnimated() {
    onTokensArrived(1);
}

void Bar::onAllTokensAnimated() {
    onTokensArrived(launchedPoints.size());
}

void Bar::onTokensArrived(std::size_t items) {
    // Tokens may land with the queue empty: a jump clears it, and onAllTokensAnimated() takes the
    // receipts together, perhaps before their own callbacks.
    if (launchedPoints.empty()) {
        clearLaunchedTokens();
        if (state == State::AnimatingTokens)
            setState_Idle(false);
        return;
    }
    // The count never exceeds the queue: it is 1 with a filled queue, or the queue's size. If a
    // frame is showing, the receipts wait in arrivedPoints until it is hidden.
    for (; items > 0; --items) {
        arrivedPoints.push_back(launchedPoints.front());
        launchedPoints.pop_front();
    }
    if (state == State::AnimatingTokens)
        displayNextArrivedPoints();
}

void Bar::displayNextArrivedPoints() {
    catchUp();
    if (!arrivedPoints.empty()) {
        currentItem = arrivedPoints.front();
        arrivedPoints.pop_front();
        // The total is held for this receipt, so the scale can't change while the bar fills;
        // onPlayerFrameHidden() goes over to the newest one. For 20 points on a bar at 100 the
        // start is 100 and the target 120.
        animationTotalPoints = totalPoints;
        itemStartPoints = currentPoints;
        itemTargetPoints = itemStartPoints + currentItem->getPoints();
        if (auto* label = getReceivedPointsLabel())
            label->setString(StringUtils::currencyFormatThousandSeparator(currentItem->getPoints())->getText());
        // This state has no time and ends with the answer. It is set before the request, so that
        // an answer given within that call finds the right state.
        setState(State::LoadingIcon);
        return getController()->getReceivedPointsIcon(DELEGATE(this, onIconPreloaded));
    }
    // A receipt launched while another was being shown may have no callback to report it, so after
    // the latest arrival all are taken as landed. If that moment has passed or was never set, the
    // time is negative and they follow at once.
    if (!launchedPoints.empty())
        return setState(State::AnimatingTokens,
                        (tokensArrivalTime.hasValue() ? tokensArrivalTime.value() : 0) - TimeUtils::getCurrentTime(),
                        DELEGATE(this, onAllTokensAnimated));
    // With nothing flying or waiting, later updates are compared with what the bar stands at.
    lastAccumulatedPoints = currentPoints;
    setState_Idle(false);
}

void Bar::onIconPreloaded(SocialCashbackIcon* icon) {
    if (state != State::LoadingIcon)
        return REPORT_ASSERTION("Wrong state!");
    // Without an icon the frame rises all the same, with whatever picture and name it had.
    if (icon)
        showSender(icon);
    show(getBarFrameCCB(), true);
    show(getBarRiserCCB(), true);
    const float duration = std::max(CCBUtils::runTimeline(getBarFrameCCB(), getRisingTimelineName(), false),
                                    CCBUtils::runTimeline(getBarRiserCCB(), getRisingTimelineName(), false));
    // Stored before setState(), which may run the next handler at once; that one stores its own
    // duration, which an assignment after the call would overwrite.
    frameAnimationDuration = duration;
    setState(State::RisingPlayerFrame, duration, DELEGATE(this, onPlayerFrameAppeared));
}

void Bar::showSender(SocialCashbackIcon* icon) {
    const auto* picture = engine::cast<engine::Sprite>(icon->getSprite());
    if (auto* avatar = getUserAvatarSprite(); avatar && picture && picture->getTexture()) {
        // Read before the picture is exchanged, so that the new one takes the same room whatever
        // its own size.
        const engine::Size size = avatar->getSizeScaled();
        avatar->setDisplayFrame(picture->getDisplayFrame());
        avatar->setSizeScaled(size);
    }
    auto* label = getUserNameLabel();
    if (!label)
        return;
    constexpr float margin = 2;
    const engine::Size box = label->getDimensions();
    // The font size of the layout is noted once and restored for each name; otherwise the
    // shrinking for one long name would stay for those after it.
    if (userNameFontSize == 0)
        userNameFontSize = label->getFontSize();
    label->setFontSize(userNameFontSize);
    label->setString(icon->getName() ? icon->getName()->getCString() : "(null)");
    // The box is taken off while the font is fitted, so that the text's own width counts, and put
    // back afterwards.
    label->setDimensions({});
    NodeUtils::adjustFontSizeToFitWidth(label, box.width - margin);
    label->setDimensions(box);
}

void Bar::onPlayerFrameAppeared() {
    if (state != State::RisingPlayerFrame)
        return REPORT_ASSERTION("Wrong state!");
    const float duration = std::max(CCBUtils::runTimeline(getBarFrameCCB(), getGlowingTimelineName(), false),
                                    CCBUtils::runTimeline(getBarRiserCCB(), getRisingTimelineName(), false));
    frameAnimationDuration = duration;
    setState(State::SlidingBar, duration, DELEGATE(this, onSlidingBarFinished));
}

/// The bar takes up the sender's points while his frame is there.
void Bar::fill(double elapsed) {
    // With a factor of 0.6, a receipt of 50 on a bar at 100 and 2 seconds for each phase, the bar
    // stands at 115 one second into the rising and at 140 one second into the sliding. A missing
    // duration counts as zero, which returns before the division.
    const double duration = frameAnimationDuration.hasValue() ? frameAnimationDuration.value() : 0;
    if (elapsed >= duration || !currentItem || (state != State::RisingPlayerFrame && state != State::SlidingBar))
        return;
    const double part = std::clamp(elapsed / duration, 0.0, 1.0);
    const double firstPart = getSocialPointsSlidingFactor();
    const double filled = state == State::RisingPlayerFrame ? part * firstPart : firstPart + part * (1 - firstPart);
    currentPoints = itemStartPoints + currentItem->getPoints() * std::clamp(filled, 0.0, 1.0);
    setDisplayedPoints(currentPoints, animationTotalPoints, false);
}

void Bar::onSlidingBarFinished() {
    if (state != State::SlidingBar)
        return REPORT_ASSERTION("Wrong state!");
    frameAnimationDuration = {};
    setState(State::HidingPlayerFrame, CCBUtils::runTimeline(getBarFrameCCB(), getResetTimelineName(), false),
             DELEGATE(this, onPlayerFrameHidden));
}

void Bar::onPlayerFrameHidden() {
    if (state != State::HidingPlayerFrame)
        return REPORT_ASSERTION("Wrong state!");
    // Sets the exact end, which fill() stops short of. If a jump came meanwhile, itemTargetPoints
    // is already the new base, and the bar goes there instead.
    currentPoints = itemTargetPoints;
    show(getBarFrameCCB(), false);
    setDisplayedPoints(currentPoints, totalPoints, false);
    displayNextArrivedPoints();
}
