/*
 * A popup that shows the daily bonus, the gifts of friends and the best offer, each driven by its
 * own source: a timer, a list of pending requests and an asynchronous price request. The public
 * overrides redraw all parts or the gifts, while the private methods handle the other events and
 * the clicks. Strong pointers keep the offer's product and message while it shows.
 */
#pragma once

#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/GUI/Popups/GUIConfigurablePopupLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class EventMessage;
class NumericBadgeCircleLayer;
class Product;

/// What a day brings: the daily bonus, the gifts of friends, and the best offer of the store.
class DailyGiftsPopupLayer : public GUIConfigurablePopupLayer, public PendingRequestChangingListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(DailyGiftsPopupLayer)
    DailyGiftsPopupLayer();
    ~DailyGiftsPopupLayer() override;
    using GUIConfigurablePopupLayer::init;
    /// The delegate owns the popups that this one opens.
    virtual bool init(GiftsPopupDelegate* newDelegate);

    // A layout may leave out some of these nodes, so a getter's result is checked for null before
    // it is used directly.
    LAZY_NODE(engine::Node, ContentNode)
    LAZY_NODE(engine::MenuItem, RoundDailyBonusButton)
    LAZY_NODE(engine::MenuItem, CollectDailyBonusButton)
    LAZY_NODE(engine::Node, DailyBonusEnabledNode)
    LAZY_NODE(engine::Node, DailyBonusDisabledNode)
    LAZY_NODE(engine::Label, DailyBonusTimerLabel)
    LAZY_NODE(engine::MenuItem, RoundSendGiftsButton)
    LAZY_NODE(engine::MenuItem, RoundCollectGiftsButton)
    LAZY_NODE(engine::MenuItem, LongCollectGiftsButton)
    LAZY_NODE(engine::MenuItem, LongSendGiftsButton)
    LAZY_NODE(engine::Node, FriendGiftsBadgeNode)
    LAZY_NODE(engine::Node, CollectGiftsOverlayNode)
    LAZY_NODE(engine::Node, SendGiftsOverlayNode)
    LAZY_NODE(engine::MenuItem, RoundBestOfferButton)
    LAZY_NODE(engine::Node, EnabledBestOfferNode)
    LAZY_NODE(engine::Node, DisabledBestOfferNode)
    LAZY_NODE(engine::Label, BestOfferCoinsLabel)
    LAZY_NODE(engine::Label, BestOfferPriceLabel)
    LAZY_NODE(engine::Node, BestOfferPunchLayer)
    LAZY_NODE(engine::MenuItem, LongBestOfferButton)

    void createGUI() override;
    void updateGUI() override;
    void onEnter() override;
    void pendingRequestChanged(engine::Array* requests) override;
    // Answers one price request. Without a product in it the offer stays disabled.
    void localizedPricesReceived(engine::Array* products);

private:
    void onDailyBonusTimerTicked(double secondsLeft);
    void onDailyBonusTimeElapsed();
    void setDailyBonusAvailable(bool available);
    void updateBestOfferContainer();
    void showBestOffer();
    void writeOffer(engine::Label* label, const char* textKey);

    void onCollectDailyBonusClicked(engine::Object*);
    void onCollectFriendsGiftsClicked(engine::Object*);
    void onSendFriendsGiftsClicked(engine::Object*);
    void onBestOfferButtonClicked(engine::Object*);

    WeakInterface<GiftsPopupDelegate> delegate;
    StrongPointer<Product> bestOfferProduct;  // once its price is known
    // Set as soon as a product is found, so it can be there while bestOfferProduct is still null.
    StrongPointer<EventMessage> bestOfferMessage;
    // Stays null when the layout has no place for the badge.
    WeakPointer<NumericBadgeCircleLayer> friendGiftsBadge;
    // Goes up and down together with the overlay spinner, so it tells how often the destructor has
    // to lower it.
    int spinnerCount = 0;  // prices that were asked for and haven't come
};
