/*
 * Turns reported touches into calls on delegates. Each touch lives in a map under its id from its
 * start to its end or cancellation, and every report goes through dispatch(), which offers it to
 * the sorted handlers until one swallows it. Targeted handlers remember the ids they claimed, and
 * these decide who gets the later phases.
 */
#include "Engine/Input/TouchDispatcher.h"

#include <algorithm>

#include "Engine/Nodes/Layer.h"

namespace engine {

void TouchDispatcher::addTargetedDelegate(TouchDelegate* delegate, int priority, bool swallows) {
    add({delegate, priority, true, swallows});
}

void TouchDispatcher::addStandardDelegate(TouchDelegate* delegate, int priority) {
    add({delegate, priority, false, false});
}

void TouchDispatcher::add(Handler handler) {
    const auto isHis = [&](const std::shared_ptr<Handler>& known) { return known->delegate == handler.delegate; };
    const auto known = std::find_if(handlers.begin(), handlers.end(), isHis);
    if (known != handlers.end()) {
        // The handler object is overwritten in place, so a dispatch under way, which shares it,
        // sees the new settings at once.
        handler.claimed = std::move((*known)->claimed);  // new settings don't break off a touch
        **known = std::move(handler);
    } else {
        // Insertion at the front together with the stable sort puts the newest first among equal
        // priorities.
        handlers.insert(handlers.begin(), std::make_shared<Handler>(std::move(handler)));
    }
    sort();
}

void TouchDispatcher::sort() {
    std::stable_sort(handlers.begin(), handlers.end(), [](const auto& one, const auto& two) {
        // Kind outranks priority: a targeted handler with priority 5 comes before a standard one
        // with -10.
        return one->targeted != two->targeted ? one->targeted : one->priority < two->priority;
    });
}

void TouchDispatcher::removeDelegate(TouchDelegate* delegate) {
    const auto isHis = [delegate](const std::shared_ptr<Handler>& handler) {
        if (handler->delegate != delegate)
            return false;
        handler->delegate = nullptr;  // a dispatch that is under way still holds the handler
        return true;
    };
    std::erase_if(handlers, isHis);
}

void TouchDispatcher::resortHandlers() {
    // Delegates that aren't layers keep the priority they were added with.
    for (const auto& handler : handlers)
        if (const auto* layer = dynamic_cast<Layer*>(handler->delegate))
            handler->priority = layer->getSummedTouchPriority();
    sort();
}

std::vector<TouchDispatcher::Listener> TouchDispatcher::getListeners() const {
    std::vector<Listener> listeners;
    for (const auto& handler : handlers)
        listeners.push_back({handler->delegate, handler->swallows});
    return listeners;
}

void TouchDispatcher::touchBegan(int id, Point location) {
    // Only new touches are held back; those already in the map still move and end.
    if (!enabled)
        return;
    if (touches.contains(id))  // the end got lost
        touchCancelled(id);
    touches[id] = Retained<Touch>::adopt(new Touch(id, location));
    dispatch(touches[id], Phase::Began);
}

void TouchDispatcher::touchMoved(int id, Point location) {
    const auto known = touches.find(id);
    if (known == touches.end())
        return;
    known->second->moveTo(location);
    dispatch(known->second, Phase::Moved);
}

void TouchDispatcher::touchEnded(int id, Point location) {
    const auto known = touches.find(id);
    if (known == touches.end())
        return;
    const Retained<Touch> touch = known->second;
    // Out of the map before the delegates are told, so a callback finds the id free. The local
    // reference keeps the touch alive meanwhile.
    touches.erase(known);
    touch->moveTo(location);
    dispatch(touch, Phase::Ended);
}

void TouchDispatcher::touchCancelled(int id) {
    const auto known = touches.find(id);
    if (known == touches.end())
        return;
    const Retained<Touch> touch = known->second;
    touches.erase(known);
    dispatch(touch, Phase::Cancelled);
}

void TouchDispatcher::dispatch(Touch* touch, Phase phase) {
    // The caller may pass the map's own entry, which a callback can erase, so the touch is
    // retained here.
    const Retained<Touch> kept = touch;
    // The copy shares the handlers themselves: one removed on the way has a null delegate and is
    // skipped, and one added on the way misses this report.
    const Handlers current = handlers;  // handlers may come and go meanwhile
    for (const auto& handler : current)
        if (handler->delegate && offer(*handler, touch, phase))
            return;
}

bool TouchDispatcher::offer(Handler& handler, Touch* touch, Phase phase) {
    TouchDelegate* delegate = handler.delegate;
    if (!handler.targeted) {
        Touch* const one[] = {touch};
        switch (phase) {
            case Phase::Began:
                delegate->ccTouchesBegan(one);
                break;
            case Phase::Moved:
                delegate->ccTouchesMoved(one);
                break;
            case Phase::Ended:
                delegate->ccTouchesEnded(one);
                break;
            case Phase::Cancelled:
                delegate->ccTouchesCancelled(one);
                break;
        }
        // A standard handler never stops a touch.
        return false;
    }

    if (phase == Phase::Began) {
        if (!delegate->ccTouchBegan(touch))
            return false;
        handler.claimed.push_back(touch->getId());
        // A claim without swallowing lets later handlers claim the same touch too. If a swallowing
        // handler claims touch 3, those behind it get neither its start nor its later phases.
        return handler.swallows;
    }
    const auto claim = std::find(handler.claimed.begin(), handler.claimed.end(), touch->getId());
    if (claim == handler.claimed.end())
        return false;
    if (phase == Phase::Moved) {
        delegate->ccTouchMoved(touch);
        return handler.swallows;
    }
    // The claim goes before the callback, which may re-add the delegate and so move the list that
    // the iterator points into.
    handler.claimed.erase(claim);
    if (phase == Phase::Ended)
        delegate->ccTouchEnded(touch);
    else
        delegate->ccTouchCancelled(touch);
    return handler.swallows;
}

}  // namespace engine
