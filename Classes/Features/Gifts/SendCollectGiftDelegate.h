#pragma once

enum class GiftType;

/// The side of a popup of gifts where the player sends them.
class SendGiftDelegate {
public:
    virtual ~SendGiftDelegate() = default;
    virtual void showConnectToFacebook() {}
    virtual void setInviteMoreFriendsNodeVisible(bool /*visible*/) {}
    virtual void showFriendsTable(GiftType) {}
    virtual void onFriendsTableUpdated() {}
    virtual void setSendGiftBtnEnable(bool /*enabled*/) {}
    /// How many rows are seen at once; a part of a row counts too.
    virtual float getFriendsTableVisibleCellsAmount() const { return 1; }
    virtual int getFriendsTableColumnsAmount() const { return 1; }
};

/// The side where he collects them.
class CollectGiftDelegate {
public:
    virtual ~CollectGiftDelegate() = default;
    virtual void setNoMoreGiftsLeftNodeVisible(bool /*visible*/) {}
    virtual void updateReceivedGiftsCounter(int /*count*/) {}
    virtual float getReceivedGiftsTableVisibleCellsAmount() const { return 1; }
    virtual int getReceivedGiftsTableColumnsAmount() const { return 1; }
};

/// What a popup shows of its GiftsPopupEngine.
class SendCollectGiftDelegate : public SendGiftDelegate, public CollectGiftDelegate {};

/// A popup that can be opened for one kind of gift.
class GiftsSendingPopupInterface {
public:
    virtual ~GiftsSendingPopupInterface() = default;
    virtual void disableCollectGiftsTab() = 0;
    virtual void setSelectedGift(GiftType type) = 0;
};
