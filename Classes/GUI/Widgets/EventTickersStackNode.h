#pragma once

#include "Classes/GUI/Widgets/EventTickerLayer.h"
#include "Classes/GUI/Widgets/EventTickersStackNodeDelegate.h"
#include "Classes/Utils/Objects/Delegates.h"

/// Shows the tickers of a screen one after the other, the important ones first. A new one pushes away one that matters
/// no more than itself, unless both matter: then it waits.
class EventTickersStackNode : public engine::Node, public ShareEventTickerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(EventTickersStackNode)
    using engine::Node::init;
    virtual bool init(EventTickersStackNodeDelegate* delegate);

    using ShareCallback = AbstractVoidDelegate2<engine::String*, TickerEvent*>;
    /// Nothing when the session has seen enough of its kind. The callback hears of a press of the ticker's button.
    void showTicker(TickerEvent* event, engine::String* couponName, engine::String* atlasTag, ShareCallback* share);
    /// The screen is back.
    void resume();
    /// A round begins: the active ticker, which lies over the reels, leaves before they stop.
    void makeWay();
    /// Null for none.
    EventTickerLayer* getActiveTicker() const { return queue.empty() ? nullptr : queue.front().ticker.getObject(); }
    /// Tickers appear below it, and are as high.
    PLAIN_VALUE(float, TopBarHeight, -1)

    void eventTickerFinished(EventTickerLayer* ticker, bool removeAtOnce) override;
    void eventTickerShareClicked(EventTickerLayer* ticker) override;
    void eventTickerCloseClicked(EventTickerLayer* ticker) override { eventTickerFinished(ticker, false); }

private:
    struct Entry {
        StrongPointer<EventTickerLayer> ticker;
        StrongPointer<ShareCallback> share;
        TickerEventPriorityType priority() const { return ticker->getTickerEvent()->getPriority(); }
    };

    static int getTickerDisplaysLimit(const TickerEvent* event);
    void push(Entry entry);
    /// False when the active ticker stays.
    bool stashActiveTicker(TickerEventPriorityType priority);
    void insert(Entry entry);
    void pop(bool removeAtOnce);
    void popNextTicker(float);
    void restoreActiveTicker();
    void present(EventTickerLayer* ticker);
    void moveTo(EventTickerLayer* ticker, engine::Point place);
    void scheduleNext(float delay);
    engine::Point getSrcPos() const { return {getContentSize().width / 2, getContentSize().height}; }
    engine::Point getDstPos() const;

    std::vector<Entry> queue;  // the active one first
    bool makesWay = false;
    WeakInterface<EventTickersStackNodeDelegate> delegate;
};
