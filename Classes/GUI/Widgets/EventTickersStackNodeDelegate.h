/*
 * Tells a listener of a ticker about to be queued, one popped, and a drained queue.
 */
#pragma once

class EventTickerLayer;

class EventTickersStackNodeDelegate {
public:
    virtual ~EventTickersStackNodeDelegate() = default;
    virtual void onEventTikerWillShow(EventTickerLayer* ticker) = 0;
    virtual void onEventTikerFinished(EventTickerLayer* ticker) = 0;
    virtual void onAllEventTikersShown() {}
};
