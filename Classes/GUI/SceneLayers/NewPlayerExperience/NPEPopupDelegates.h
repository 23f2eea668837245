#pragma once

// Who opened one of the popups about the VIP status that new players have for a while.

class NPEExpirationEndsDelegate {
public:
    virtual ~NPEExpirationEndsDelegate() = default;
    virtual void onVIPExpirationEndsClicked() = 0;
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
