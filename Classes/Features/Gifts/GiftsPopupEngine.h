#pragma once

#include <deque>

#include "Classes/Features/Gifts/CollectedGiftsTableRowCell.h"
#include "Classes/Features/Gifts/FriendsTableRowCell.h"
#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/Features/Gifts/SendCollectGiftDelegate.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/GUI/Widgets/CheckBoxControl.h"

class BasePopupLayer;
class GetFriendsInGameResult;

/// What the popups of gifts do: which friends can get a gift today, whom the player has chosen, sending, collecting and
/// sending something back. The popup hands on the buttons and shows what it is told; it owns the engine.
///
/// Whoever opened the popup hears of each step. A collected gift is his to accept on the server.
class GiftsPopupEngine : public engine::Object,
                         public engine::TableViewDataSource,
                         public CollectedGiftsTableRowCellDelegate,
                         public FriendsTableRowCellDelegate,
                         public CheckBoxControlDelegate {
public:
    static constexpr long long nobody = -1;
    /// So many friends get a gift at once.
    static constexpr int mostReceivers = 50;

    /// Neither is held.
    static GiftsPopupEngine* create(SendCollectGiftDelegate* popup, GiftsPopupDelegate* delegate);

    /// Null once it is gone.
    SendCollectGiftDelegate* getPopupLayer() const { return popupLayer.getInterface(); }
    GiftsPopupDelegate* getDelegate() const { return delegate.getInterface(); }

    /// This player gets the gift as soon as its kind is chosen.
    PLAIN_VALUE(long long, SelectedPlayerId, nobody)
    PLAIN_VALUE(GiftType, SelectedGiftType, GiftType::Unknown)

    // ---- What the popup shows

    engine::TableView* createFriendsTable(const engine::Size& size);
    engine::TableView* createReceivedGiftsTable(const engine::Size& size);
    /// Chooses all friends; may be null.
    void setAllFriendsCheckBox(CheckBoxControl* box);

    void updateFriendsTable(bool reload);
    void updateReceivedGiftsTable();
    /// Asks for the friends again.
    void reloadFriendsTable();

    // ---- What the player does

    void onGiftTypeSelected(GiftType type);
    void onSendGiftBtnClicked();
    void onPopupClosed();

    // ---- Friends who can get a gift today

    /// Null until the first answer.
    engine::Array* getFriendsInGame() const { return friendsInGame; }
    engine::Array* getSelectedFriends() const { return selectedFriends; }
    int getAllFriendsCount() const;
    /// As many as will get a gift.
    int getSelectedFriendsCount() const;
    bool isAllFriendsSelected() const;
    bool isFriendSelected(const GameUserShort* user) const;
    void onFriendSelected(GameUserShort* user);
    void setFriendSelected(GameUserShort* user, bool selected, bool update);
    void setFriendsSelected(const engine::Array* friends, bool selected, bool update);
    void setAllFriendsSelected(bool selected) { setFriendsSelected(friendsInGame, selected, true); }

    // ---- Gifts that the player has got

    static engine::Array* getReceivedGifts();
    static int getReceivedGiftsCount();
    void collectGift(CollectedGiftsTableRowCell* row, PendingRequest* request, bool giftBack);

    // ---- For the tables, their rows and the check box

    engine::Size tableCellSizeForIndex(engine::TableView* table, int index) override;
    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;
    int numberOfCellsInTableView(engine::TableView* table) override;
    void collectGiftClicked(CollectedGiftsTableRowCell* row, PendingRequest* request) override {
        collectGift(row, request, false);
    }
    void collectAndGiftBackClicked(CollectedGiftsTableRowCell* row, PendingRequest* request) override {
        collectGift(row, request, true);
    }
    void freeCoinsCounted() override;
    void friendsTableRowCellFriendSelected(GameUserShort* user) override { onFriendSelected(user); }
    void checkBoxClicked(bool isChecked) override { setAllFriendsSelected(isChecked); }

private:
    GiftsPopupEngine(SendCollectGiftDelegate* popup, GiftsPopupDelegate* delegate);

    enum class SocialCheck { Skip, Needed };
    /// Tells the player when something is missing.
    bool isOffline(SocialCheck socialCheck) const;
    void dismissPopup() const;

    void requestFriendsInGame();
    void onFriendsInGameReceived(GetFriendsInGameResult* result);
    void handleFriendsInGameResult(const engine::Array* friends);
    /// False when the friends' table has to show first.
    bool sendGiftImmediatelyIfNeedTo();
    void sendGiftTo(GiftType type, engine::Array* friends);
    void onSendGiftResultReceived(GiftType type, ServerAPIResultCode code);

    void sendGiftBack();
    void giftedBack(GiftType type, ServerAPIResultCode code);
    void finishAcceptingGift(CollectedGiftsTableRowCell* row, PendingRequest* request);
    void updateCellsGiftBackBtn();

    bool isFriendsTable(const engine::TableView* table) const { return table == friendsTable; }
    int getTableColumnsCount(const engine::TableView* table) const;
    float getTableVisibleCellsCount(const engine::TableView* table) const;
    engine::TableViewCell* friendsRow(engine::TableView* table, int index);
    engine::TableViewCell* giftRow(engine::TableView* table, int index);

    WeakInterface<GiftsPopupDelegate> delegate;
    WeakInterface<SendCollectGiftDelegate> popupLayer;
    StrongPointer<engine::Array> friendsInGame;
    StrongPointer<engine::Array> selectedFriends;
    WeakPointer<engine::TableView> friendsTable;
    WeakPointer<engine::TableView> receivedGiftsTable;
    WeakPointer<CheckBoxControl> allFriendsCheckBox;
    struct AnsweredGift {
        StrongPointer<CollectedGiftsTableRowCell> row;
        StrongPointer<PendingRequest> request;
    };
    std::deque<AnsweredGift> answeredGifts;    // collected as soon as something has gone back
    StrongPointer<engine::Array> listedGifts;  // those of the table, where collected ones keep their places for a while
    int openCards = 0;                         // coins that show in the table and aren't counted yet
    BusySpinner spinner;
    bool sendGiftImmediately = false;
};
