#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupObserver.h"
#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/Features/SpecialBonus/SpecialBonusDelegates.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/Resources/OnDemandManager.h"

class BaseBarInfoLayer;
class DispatchGameEventResult;
class GameLotteryCallback;
class GetPendingRequestsResult;
class HUDController;
class NotificationPopupLayerDelegate;
class PendingRequest;
class Product;
class QuellarSpinPostOfferPopupLayer;
class AcceptGiftResult;
class RouletteBonusResult;
class ServerAPIResult;
class SpecialBonusPopupLayer;

/// The base of all screens with bars of buttons and displays: it does what these are pressed for.
class HUDHandlerSceneLayer : public BaseSceneLayer,
                             public DynamicPopupObserver,
                             public DailyBonusPopupLayerDelegate,
                             public GiftsPopupDelegate,
                             public SpeedBonusPopupLayerDelegate,
                             public QuellarSpinPostOfferPopupDelegate,
                             public OnDemandManagerListener {
public:
    HUDHandlerSceneLayer();
    ~HUDHandlerSceneLayer() override;
    bool init() override;

    /// Never null; the bars fill it.
    HUDController* getHUDController() const override;
    HUDController* lazyHUDController() const;
    /// Leads the presses of all elements that the bars have here.
    void bindHUDCallbacks();

    // ---- The presses; they get the element

    void onBalanceBtnClicked(engine::Object* sender);
    void onLevelBtnClicked(engine::Object* sender);
    void onFacebookBtnClicked(engine::Object* sender);
    void onBuyCoinsBarClicked(engine::Object* sender);
    void onLoyaltyStatusBtnClicked(engine::Object* sender);
    virtual void onBackToLobbyBtnClicked(engine::Object*) { goBackToLobby(); }
    void onMenuBtnClicked(engine::Object*) { showMenuLayer(); }
    void onSettinsBtnClicked(engine::Object*) { showSettingsPopup(); }
    virtual void onZoomOutBtnClicked(engine::Object*) {}
    void onLeaderboardBtnClicked(engine::Object* sender);
    void onRecentGamesBtnClicked(engine::Object* sender);
    void onFavouriteGamesBtnClicked(engine::Object* sender);
    void onDailyBonusBtnClicked(engine::Object* sender);
    void onPunchBtnClicked(engine::Object* sender);
    void onSpecialBonusBtnClicked(engine::Object* sender);
    void onGiftsBtnClicked(engine::Object* sender);
    void onFriendsBtnClicked(engine::Object* sender);
    virtual void onChallengesBtnClicked(engine::Object* sender);

    // ---- What they lead to

    /// Closes the game once the lobby is ready.
    virtual void goBackToLobby();
    void didGetBackToLobby() {}
    void showBackToLobbyPopup() override;
    /// Players who have to play some rounds first can't leave before.
    void setBackButtonEnabled(bool enabled);
    virtual void showDailyBonusPopup();
    void dailyBonusPopupLayerClosed() override {}
    void giftsPopupSentGift(engine::Array*, ServerAPIResultCode) override {}
    void giftsPopupWillSendGift(engine::Array* friends) override;
    void giftsPopupCollectedGift(PendingRequest* request) override;
    void giftsPopupCanceledGift(PendingRequest* request) override;
    void giftsPopupGiftedBack() override;
    void showPunchPopup();
    void showStatusLevelPopup();
    void handleBuyCoinsBtnClick();
    void handleSaleBtnClick();
    void showLevelInfoPopup();
    void showSettingsPopup();
    void showMenuLayer();
    // What drops from the top bar; null where there is none.
    virtual BaseBarInfoLayer* getLevelInfoLayer() { return nullptr; }
    virtual BaseBarInfoLayer* getMenuLayer() { return nullptr; }
    /// Tells the player when he is offline, and answers whether he is.
    static bool showConnectionIssuesPopupIfNeedTo();

    // ---- The special bonus: a prize wheel, and perhaps one more spin that the player buys

    /// Nothing happens while there is one.
    virtual void showSpeedBonusPopup();
    void showSpecialBonusUnavailablePopup(int payload, NotificationPopupLayerDelegate* delegate);
    void spinningStarted() override;
    void speedBonusCloseClicked() override;
    void speedBonusPlayAgain() override;
    void didStartSpiningQuellarSpinPostOfferPopup() override;
    void didCloseQuellarSpinPostOfferPopup() override;
    virtual void onAllSpeedBonusPopupsAreClosed();
    /// For applications that get its files only now.
    void startOnDemandSpeedBonusResources();
    void onOnDemandCompleted(engine::Array* tags, bool success) override;

    // ---- News of the server

    void updateGameFriends();
    void updatePendingRequests();
    /// With the time until the special bonus.
    void onUpdatedPlayerReceived(ServerAPIResult* result);

    // ---- Places on the screen

    /// The coin of the balance.
    engine::Rect lazyCollectedCoinsDestinationRect() const override;
    /// On this layer: below the level, and below the menu's button. The origin without them.
    engine::Point getLevelInfoLayerDisplayPoint() const;
    engine::Point getMenuLayerDisplayPoint() const;
    /// Where experience is counted.
    engine::Point getExtraXpInfoDestinationPointInWorldCoord() const;

private:
    void giftAccepted(AcceptGiftResult* result);
    void onPendingRequestsReceived(GetPendingRequestsResult* result);
    void reEnableButton(engine::Object* element);

    void startSpeedBonus();
    void onDispatchGameEventReceived(DispatchGameEventResult* result);
    void queuePostSpinOffer(Product* product);
    void onRouletteBonusResultReceived(RouletteBonusResult* result);
    void onRoulettePostSpinBonusResultReceived(RouletteBonusResult* result);
    void showPrize(const GameLotteryCallback* prize) const;
    void handleFailedSpeedBonus(const ServerAPIResult* result);
    void explainFailedSpin(const ServerAPIResult* result);
    void checkPopupsAfterSpecialBonus(float);

    LazyWrapper<StrongPointer<HUDController>> hudController;
    WeakPointer<BaseBarInfoLayer> backToLobbyHint;
    WeakPointer<SpecialBonusPopupLayer> speedBonusPopup;
    WeakPointer<QuellarSpinPostOfferPopupLayer> postSpinOffer;
    StrongPointer<Product> postSpinProduct;               // until that offer is closed
    StrongPointer<RouletteBonusResult> speedBonusResult;  // until all is over
};
