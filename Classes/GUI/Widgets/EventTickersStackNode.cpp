/*
 * Keeps the tickers in a queue sorted by priority, with the active one at its front. A new ticker
 * either pushes the front one back up and slides in, or waits in the queue. A ticker leaves
 * through pop, reached from the timer, the buttons, the ticker's own report or the screen's
 * return, and pop then presents the next. Whether a ticker has a parent tells if it has been on
 * the screen yet, and both present and pop rely on this.
 */
#include "Classes/GUI/Widgets/EventTickersStackNode.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Point;
using engine::String;

// The snap comes 0.1 seconds after the slide ends, so that the running move can't override it.
static constexpr float slidingSeconds = 0.5f, snapSeconds = 0.6f, secondsOfATicker = 7;

bool EventTickersStackNode::init(EventTickersStackNodeDelegate* newDelegate) {
    delegate = newDelegate;
    return Node::init();
}

Point EventTickersStackNode::getDstPos() const {
    // With a height of 960 and a bar of 80 the ticker goes to y 880, or to 924 on a device with an
    // inset. A negative bar height means none was set, and half the height is used instead.
    constexpr float insetHeight = 44;
    const auto [width, height] = getContentSize();
    const float y = getTopBarHeight() >= 0 ? height - getTopBarHeight() : height / 2;
    return {width / 2, y + (locator()->getDeviceManager()->getDeviceInset() ? insetHeight : 0)};
}

// ---- A new ticker

int EventTickersStackNode::getTickerDisplaysLimit(const TickerEvent* event) {
    const auto* settings = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    // -1 stands for no limit, while a limit of 0 lets no ticker through.
    return settings && event->hasDisplaysAmountLimit() ? settings->getInt("MaxPublishPerGame", -1) : -1;
}

void EventTickersStackNode::showTicker(TickerEvent* event, String* couponName, String* atlasTag, ShareCallback* share) {
    if (!couponName)
        engine::log("ERROR: Wrong coupon name");
    auto* session = locator()->getCurrentSessionDataService();
    const std::string name(TextView{couponName});
    const int limit = getTickerDisplaysLimit(event);
    if (limit >= 0 && session->getTickerDisplayCount(name) >= limit)
        return;
    auto* ticker = EventTickerLayer::create(event, couponName, atlasTag, this);
    if (!ticker)
        return;
    if (delegate)
        delegate->onEventTikerWillShow(ticker);
    // Counted on entering the queue, not on appearing, so a ticker that still waits uses up a
    // display too. One that could not be created doesn't.
    session->incrementTickerDisplayCount(name);
    push({ticker, share});
}

void EventTickersStackNode::push(Entry entry) {
    // The active ticker must be judged before the insertion, which may put the new one at the
    // front.
    const bool comesNow = stashActiveTicker(entry.priority());
    EventTickerLayer* ticker = entry.ticker;
    insert(std::move(entry));
    if (!comesNow)
        return;
    // Stops the countdown of the ticker pushed away, which would otherwise cut the new one short.
    unscheduleAllSelectors();
    present(ticker);
}

bool EventTickersStackNode::stashActiveTicker(TickerEventPriorityType priority) {
    auto* ticker = getActiveTicker();
    if (!ticker)
        return true;
    const auto active = ticker->getTickerEvent()->getPriority();
    // A normal ticker gives way to another normal one, but with any other priority an equal
    // newcomer has to wait.
    if (active > priority || (active == priority && priority != TickerEventPriorityType::Normal))
        return false;
    // Clearing comes before moveTo, which schedules a snap of its own. The ticker stays a child
    // and keeps its entry, now behind the newcomer.
    ticker->stopAllActions();
    ticker->unscheduleAllSelectors();
    ticker->setTouchEnabled(false);
    moveTo(ticker, getSrcPos());
    return true;
}

void EventTickersStackNode::insert(Entry entry) {
    const auto priority = entry.priority();
    const bool waitsForEquals = priority != TickerEventPriorityType::Normal;
    // Equals of normal priority go newest first, all others oldest first. With important A and
    // normal B queued, a normal C lands between them, and an important D lands right after A.
    const auto place = std::find_if(queue.begin(), queue.end(), [&](const Entry& other) {
        return waitsForEquals ? other.priority() < priority : other.priority() <= priority;
    });
    queue.insert(place, std::move(entry));
}

// ---- Coming and going

void EventTickersStackNode::moveTo(EventTickerLayer* ticker, Point place) {
    ticker->runAction(engine::MoveTo::create(slidingSeconds, place));
    ticker->jumpToYDelayed(place, snapSeconds);
}

void EventTickersStackNode::scheduleNext(float delay) {
    schedule(&EventTickersStackNode::popNextTicker, secondsOfATicker, engine::Scheduler::forever, delay);
}

void EventTickersStackNode::makeWay() {
    constexpr float secondsToRead = 1.5f;
    const auto* ticker = getActiveTicker();
    // The exchange stands last, so the flag is set only if there is a ticker to hurry. Further
    // calls during the same showing change nothing and can't put off its leaving.
    if (!ticker || ticker->isAnimationCutomAppear() || std::exchange(makesWay, true))
        return;
    unschedule(&EventTickersStackNode::popNextTicker);
    scheduleNext(secondsToRead);
}

void EventTickersStackNode::present(EventTickerLayer* ticker) {
    makesWay = false;
    // Only a ticker that was never shown is added, scaled and put at the start. One that is
    // already up when the screen returns continues from where it is.
    if (!ticker->getParent()) {
        addChild(ticker);
        ticker->setTouchEnabled(false);
        // A bar of 80 and a ticker 160 high give a scale of 0.5.
        if (getTopBarHeight() >= 0 && ticker->getContentSize().height > 0)
            ticker->setScale(getTopBarHeight() / ticker->getContentSize().height);
        ticker->setPosition(getSrcPos());
    }
    ticker->stopAllActions();
    ticker->unscheduleAllSelectors();
    // This kind stands in its place at once, and no countdown is started for it here.
    if (ticker->isAnimationCutomAppear()) {
        ticker->setPosition(getDstPos());
    } else {
        moveTo(ticker, getDstPos());
        ticker->scheduleOnce(&EventTickerLayer::appearingFinished, slidingSeconds);
        // The slide is added so that the seven seconds count from the arrival: 7.5 in all.
        scheduleNext(secondsOfATicker + slidingSeconds);
    }
    ticker->run();
}

void EventTickersStackNode::restoreActiveTicker() {
    if (auto* ticker = getActiveTicker())
        present(ticker);
}

// The queue must not be empty, which each caller checks first.
void EventTickersStackNode::pop(bool removeAtOnce) {
    unscheduleAllSelectors();
    // Erasing the entry drops the queue's hold on the ticker, which is still needed down to the
    // end.
    const StrongPointer<EventTickerLayer> ticker = queue.front().ticker;
    queue.erase(queue.begin());
    // Those with a parent have had their turn and are dropped without another. The first one never
    // shown ends the loop and comes next.
    while (!queue.empty() && queue.front().ticker->getParent()) {  // what it had pushed away
        queue.front().ticker->removeFromParent();
        queue.erase(queue.begin());
    }
    if (delegate)
        delegate->onEventTikerFinished(ticker);
    restoreActiveTicker();
    if (ticker->isAnimationCutomAppear() || removeAtOnce) {
        ticker->removeFromParent();
        return scheduleNext(secondsOfATicker);
    }
    ticker->setTouchEnabled(false);
    ticker->stopAllActions();
    ticker->cancelJump();  // it may not have arrived yet
    // The slide of 0.5 seconds and the pause of 0.1 pass before the ticker removes itself.
    ticker->runAction(engine::Sequence::create({engine::MoveTo::create(slidingSeconds, getSrcPos()),
                                                engine::DelayTime::create(snapSeconds - slidingSeconds),
                                                engine::RemoveSelf::create()}));
    // The timer is set even if the queue is now empty: its next firing finds no ticker and tells
    // the delegate that all were shown.
    scheduleNext(secondsOfATicker + slidingSeconds);
}

void EventTickersStackNode::popNextTicker(float) {
    if (getActiveTicker())
        return pop(false);
    unschedule(&EventTickersStackNode::popNextTicker);
    if (delegate)
        delegate->onAllEventTikersShown();
}

void EventTickersStackNode::resume() {
    const auto* ticker = getActiveTicker();
    if (ticker && ticker->isImportantContentShown())
        pop(true);
    else
        restoreActiveTicker();
}

void EventTickersStackNode::eventTickerFinished(EventTickerLayer* ticker, bool removeAtOnce) {
    // A report from a ticker that was pushed away or is already leaving must not pop the one now
    // in front.
    if (ticker && ticker == getActiveTicker())
        pop(removeAtOnce);
}

void EventTickersStackNode::eventTickerShareClicked(EventTickerLayer* ticker) {
    if (!ticker || ticker != getActiveTicker())
        return;
    // The callback may change the queue, so the ticker and the callback are both held here, and
    // eventTickerFinished checks the front again afterwards.
    const StrongPointer<EventTickerLayer> kept = ticker;
    if (const StrongPointer<ShareCallback> share = queue.front().share)
        share->execute(ticker->getCouponName(), ticker->getTickerEvent());
    eventTickerFinished(ticker, false);
}
