/*
 * Ties the button's badge to two sources: it listens for changes of the player's requests and
 * follows the daily bonus timer. Both the timer and the badge are held weakly, so code that uses
 * them has to reckon with null.
 */
#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"

class NumericBadgeCircleLayer;

/// The button of the gifts from friends, with their number.
class GiftsNodeController : public ActiveElementController, public PendingRequestChangingListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(GiftsNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;
    ~GiftsNodeController() override;

    void pendingRequestChanged(engine::Array* requests) override;
    void onDailyBonusTimerElapsed();
    void onDailyBonusTimerTicked(double secondsLeft);

    virtual engine::Node* getBadgeNode() const { return getGiftsBadgeNode(); }
    virtual void increaseBadge(int gifts);
    NumericBadgeCircleLayer* getBadgeLayer() const;
    virtual NumericBadgeCircleLayer* lazyBadgeLayer() const;

    LAZY_NODE(engine::Node, GiftsBadgeNode)

private:
    /// The daily bonus can count as a gift.
    void showGifts(const engine::Array* requests, bool dailyBonusAvailable);

    WeakPointer<RealTimeClock> dailyBonusTimer;
    // Filled by getBadgeLayer() by way of lazyBadgeLayer(), which is virtual so that a subclass
    // can make another badge.
    LazyWrapper<WeakPointer<NumericBadgeCircleLayer>> badgeLayer;
};
