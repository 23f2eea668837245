#pragma once

class Product;

// Who opened one of the popups about the VIP status that new players have for a while.

class NPEExpirationEndsDelegate {
public:
    virtual ~NPEExpirationEndsDelegate() = default;
    virtual void onVIPExpirationEndsClicked() = 0;
    /// The popup has gone without that.
    virtual void onVIPExpirationEndsClosed() {}
};

class NPEExtendFreeDelegate {
public:
    virtual ~NPEExtendFreeDelegate() = default;
    virtual void onVIPExtendFreeBtnClicked() = 0;
};

class NPEExtendOfferDelegate {
public:
    virtual ~NPEExtendOfferDelegate() = default;
    virtual void onVIPExtendOfferBntClicked() = 0;
};

class NPEWelcomeBonusPopupLayerDelegate {
public:
    virtual ~NPEWelcomeBonusPopupLayerDelegate() = default;
    virtual void onNPEWelcomeBonusPopup_CollectClicked() = 0;
};

class NPEBuyCoinsTickerDelegate {
public:
    virtual ~NPEBuyCoinsTickerDelegate() = default;
    virtual void onNPEBuyCoinsTicker_BuyClicked() = 0;
    virtual void onNPEBuyCoinsTicker_CloseClicked() = 0;
};

class NPESaleTickerDelegate {
public:
    virtual ~NPESaleTickerDelegate() = default;
    /// The product may be null.
    virtual void onNPESaleTicker_BuyClicked(Product* product) = 0;
    virtual void onNPESaleTicker_CloseClicked() = 0;
};
