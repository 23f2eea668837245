/*
 * Runs the sending and collecting of gifts behind the popup. To send, a chosen kind leads to a
 * request for friends; the answer fills and selects friendsInGame, and the send button hands a
 * limited number of them to the lobby. To collect, a request goes from Waiting through Collecting
 * to Collected, with a detour through the answeredGifts queue if a gift goes back first. Popup and
 * delegate are held weakly and can vanish before an answer comes, so they are checked before use.
 * The table lists a copy of the gifts, while the counters read the player's live list.
 */
#include "Classes/Features/Gifts/GiftsPopupEngine.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/CollectedGiftsCoinsTableRowCell.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/TextFields.h"

using engine::Array;
using engine::Size;
using engine::TableView;
using engine::TableViewCell;
using Code = ServerAPIResultCode;

namespace {

// Indexed by the number of the GiftType, so the order must follow the enum. A type numbered above
// 6 needs a label here, or track() reads past the end.
constexpr const char* giftLabels[] = {"Unknown",        "Free Coins",     "Free 5 Rounds", "Free 10 Rounds",
                                      "Free 15 Rounds", "Free 20 Rounds", "Free Rounds"};

void track(const char* category, const char* action, GiftType type) {
    locator()->getGATracker()->trackEvent(category, action, giftLabels[static_cast<int>(type)]);
}

void trackAccepted(const PendingRequest* request) {
    TextFields fields;
    fields.addIf("GiftName", request->getGiftName());
    fields.add("SenderUserId", request->getSenderId());
    fields.addIf("Sender_SCNMemberKey", request->getSCNSenderMemberKey());
    fields.addIf("RequestId", request->getRequestId());
    fields.add("RewardValue", request->getFreeCoinsGiftCredits());
    locator()->getVizidTracker()->trackEvent("gift_accept", fields);
    track("Collect Gift", "Gift Accept", request->getGiftType());
}

// Compares user ids and not pointers, since a new answer from the lobby may bring the same friend
// as another object. A missing user or list gives notFound.
std::size_t placeOf(const GameUserShort* user, const Array* friends) {
    for (std::size_t index = 0; user && friends && index < friends->count(); ++index)
        if (const auto* other = friends->at<GameUserShort>(index); other && other->getUserId() == user->getUserId())
            return index;
    return Array::notFound;
}

bool canGiftBack(const PendingRequest* request) {
    return !locator()->getLobbyEngine()->hasUserReceivedGiftToday(request->getSenderId());
}

/// The server may have sent the player's requests again since the row was filled.
bool isPending(const PendingRequest* request) {
    const auto* gifts = GiftsPopupEngine::getReceivedGifts();
    if (!gifts)
        return false;
    const auto all = gifts->all<PendingRequest>();
    return std::any_of(all.begin(), all.end(), [&](const auto* other) {
        // The id must exist before it is compared; otherwise two requests without one could pass
        // for the same.
        return other == request || (other->getRequestId() && areEqual(other->getRequestId(), request->getRequestId()));
    });
}

}  // namespace

GiftsPopupEngine* GiftsPopupEngine::create(SendCollectGiftDelegate* popup, GiftsPopupDelegate* delegate) {
    return engine::autoreleased(new GiftsPopupEngine(popup, delegate));
}

GiftsPopupEngine::GiftsPopupEngine(SendCollectGiftDelegate* popup, GiftsPopupDelegate* delegate)
    : delegate(delegate), popupLayer(popup), selectedFriends(Array::create()) {}

bool GiftsPopupEngine::isOffline(SocialCheck socialCheck) const {
    // The connection comes first, then Facebook. True covers both failures, and the player has
    // been told by then, so callers simply return. Skip leaves out the Facebook check, as for
    // system gifts.
    if (locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline) {
        locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
        return true;
    }
    if (socialCheck == SocialCheck::Skip || SettingsManager::isUserConnectedToFacebook())
        return false;
    if (popupLayer)
        popupLayer->showConnectToFacebook();
    return true;
}

void GiftsPopupEngine::dismissPopup() const {
    // The popup is known here by its delegate interface alone, so the cast has to cross over to
    // its layer class. It gives null if the popup is gone, and nothing happens.
    if (auto* popup = dynamic_cast<BasePopupLayer*>(getPopupLayer()))
        popup->dismissSelf();
}

void GiftsPopupEngine::onPopupClosed() {
    spinner.hide("Gifts pop-up closed");
    if (delegate)
        delegate->giftsPopupDidClose();
}

// ---- Friends

void GiftsPopupEngine::onGiftTypeSelected(GiftType type) {
    if (isOffline(SocialCheck::Needed) || type == GiftType::Unknown)
        return;
    setSelectedGiftType(type);
    // Even for a player fixed in advance the friends are fetched first, because the answer tells
    // whether he can still receive a gift today.
    if (getSelectedPlayerId() != nobody) {
        sendGiftImmediately = true;
        requestFriendsInGame();
    } else if (popupLayer) {
        popupLayer->showFriendsTable(type);
    }
}

void GiftsPopupEngine::reloadFriendsTable() {
    setAllFriendsSelected(false);
    requestFriendsInGame();
}

void GiftsPopupEngine::requestFriendsInGame() {
    locator()->getLobbyEngine()->getFriendsInGame(DELEGATE(this, onFriendsInGameReceived));
    spinner.show("Requesting FriendsInGame");
}

void GiftsPopupEngine::onFriendsInGameReceived(GetFriendsInGameResult* result) {
    // A failed answer becomes an empty list rather than none, so the popup learns that there are
    // no friends and can offer to invite some.
    handleFriendsInGameResult(result ? result->getFriends() : nullptr);
}

void GiftsPopupEngine::handleFriendsInGameResult(const Array* friends) {
    friendsInGame = Array::create();
    selectedFriends->removeAllObjects();  // whoever isn't offered any more
    if (friends)
        for (auto* user : friends->all<GameUserShort>())
            if (user->getGiftState() == GiftReceiverState::CanReceive)
                friendsInGame->addObject(user);
    spinner.hide("FriendsInGame result received");
    // Everyone starts out selected. This call also reloads the table, which isn't needed when the
    // gift has already gone to the fixed player.
    if (!sendGiftImmediatelyIfNeedTo())
        setAllFriendsSelected(true);
}

bool GiftsPopupEngine::sendGiftImmediatelyIfNeedTo() {
    if (!sendGiftImmediately || getSelectedPlayerId() == nobody || getSelectedGiftType() == GiftType::Unknown)
        return false;
    for (auto* user : friendsInGame->all<GameUserShort>())
        if (user->getUserId() == getSelectedPlayerId()) {
            // The selection shrinks to this one friend, so the normal send path serves him alone.
            // sendGiftImmediately stays set until the lobby answers, when it makes the popup
            // close.
            selectedFriends = Array::create({user});
            onSendGiftBtnClicked();
            return true;
        }
    // Must be reset before showFriendsTable(), which requests the friends anew. With the flag
    // still set, that answer would end up here again, and so on without end.
    sendGiftImmediately = false;  // the table asks for the friends again
    if (popupLayer)
        popupLayer->showFriendsTable(getSelectedGiftType());
    return false;
}

int GiftsPopupEngine::getAllFriendsCount() const {
    return friendsInGame ? static_cast<int>(friendsInGame->count()) : 0;
}

int GiftsPopupEngine::getSelectedFriendsCount() const {
    // With 80 friends selected this gives 50, and the first 50 in order of selection are sent to.
    return std::min(static_cast<int>(selectedFriends->count()), mostReceivers);
}

bool GiftsPopupEngine::isAllFriendsSelected() const {
    // Comparing counts is enough: setFriendSelected() adds nobody twice, and the selection is
    // emptied when a new list comes. An empty selection doesn't count as all, so the box stays
    // unchecked when there are no friends.
    return friendsInGame && !selectedFriends->isEmpty() && selectedFriends->count() == friendsInGame->count();
}

bool GiftsPopupEngine::isFriendSelected(const GameUserShort* user) const {
    return placeOf(user, selectedFriends) != Array::notFound;
}

void GiftsPopupEngine::onFriendSelected(GameUserShort* user) {
    setFriendSelected(user, !isFriendSelected(user), true);
}

void GiftsPopupEngine::setFriendSelected(GameUserShort* user, bool selected, bool update) {
    // Selecting a selected friend or dropping an unselected one changes nothing, so callers
    // needn't check first.
    const std::size_t place = placeOf(user, selectedFriends);
    if (selected && place == Array::notFound)
        selectedFriends->addObject(user);
    else if (!selected && place != Array::notFound)
        selectedFriends->removeObjectAtIndex(place);
    if (update)
        updateFriendsTable(false);
}

void GiftsPopupEngine::setFriendsSelected(const Array* friends, bool selected, bool update) {
    // Each friend is set without an update, so that the table reloads once at the end and not once
    // per friend.
    if (friends)
        for (auto* user : friends->all<GameUserShort>())
            setFriendSelected(user, selected, false);
    if (update)
        updateFriendsTable(true);
}

void GiftsPopupEngine::setAllFriendsCheckBox(CheckBoxControl* box) {
    if (!box)
        return;
    allFriendsCheckBox = box;
    box->setDelegate(this);
}

void GiftsPopupEngine::updateFriendsTable(bool reload) {
    if (reload && friendsTable)
        friendsTable->reloadData();
    const int count = getAllFriendsCount();
    if (allFriendsCheckBox) {
        allFriendsCheckBox->setEnabled(count != 0);
        allFriendsCheckBox->setIsChecked(isAllFriendsSelected());
    }
    if (!popupLayer)
        return;
    popupLayer->onFriendsTableUpdated();
    popupLayer->setSendGiftBtnEnable(getSelectedFriendsCount() != 0);
    // Before the first answer the count is 0 as well, but that says nothing about the friends, so
    // the invitation waits until the list exists.
    if (friendsInGame)
        popupLayer->setInviteMoreFriendsNodeVisible(count == 0);
}

// ---- Sending

void GiftsPopupEngine::onSendGiftBtnClicked() {
    if (isOffline(SocialCheck::Needed) || selectedFriends->isEmpty())
        return;
    // The limited list is a new array; the player's selection stays as it is.
    auto* receivers = Array::create();
    for (int index = 0; index < getSelectedFriendsCount(); ++index)
        receivers->addObject(selectedFriends->objectAtIndex(index));
    sendGiftTo(getSelectedGiftType(), receivers);
}

void GiftsPopupEngine::sendGiftTo(GiftType type, Array* friends) {
    auto* lobby = locator()->getLobbyEngine();
    constexpr auto answer = &GiftsPopupEngine::onSendGiftResultReceived;
    if (type == GiftType::Unknown)
        return;
    if (type == GiftType::FreeCoins)
        lobby->sendCoinsGift(friends, this, answer);
    else if (type == GiftType::Free5Spins)
        lobby->send5RoundsGift(friends, this, answer);
    else
        lobby->send10RoundsGift(friends, this, answer);
    track("Send Gift", "Send Gift Select Type", type);
    if (delegate)
        delegate->giftsPopupWillSendGift(friends);
}

void GiftsPopupEngine::onSendGiftResultReceived(GiftType type, Code code) {
    if (code == Code::Success)
        track("Send Gift", "Send Gift Friends List Send Success", type);
    locator()->getGATracker()->trackEvent("Send Gift", "Send Gift Friends List Send Pressed");
    if (delegate)
        delegate->giftsPopupSentGift(selectedFriends, code);
    // Reads and clears the flag in one step. A gift to the fixed player closes the popup;
    // otherwise the friends are fetched again, so that those who can't receive any more drop out
    // of the table.
    if (std::exchange(sendGiftImmediately, false))
        dismissPopup();
    else if (popupLayer)
        reloadFriendsTable();
}

// ---- Collecting

Array* GiftsPopupEngine::getReceivedGifts() {
    return locator()->getActivePlayerService()->getPendingRequest();
}

int GiftsPopupEngine::getReceivedGiftsCount() {
    return getReceivedGifts() ? static_cast<int>(getReceivedGifts()->count()) : 0;
}

void GiftsPopupEngine::updateReceivedGiftsTable() {
    // A copy, so that the rows keep their indexes while collected requests leave the player's own
    // list.
    listedGifts = Array::create();
    listedGifts->addObjectsFromArray(getReceivedGifts());
    openCards = 0;
    if (receivedGiftsTable)
        receivedGiftsTable->reloadData();
    if (!popupLayer)
        return;
    popupLayer->setNoMoreGiftsLeftNodeVisible(getReceivedGiftsCount() == 0);
    popupLayer->updateReceivedGiftsCounter(getReceivedGiftsCount());
}

void GiftsPopupEngine::collectGift(CollectedGiftsTableRowCell* row, PendingRequest* request, bool giftBack) {
    using enum PendingRequest::AcceptanceState;
    // The state check stops a second tap on the same gift. It comes before isOffline(), which may
    // open a popup, so such a tap stays silent.
    if (!request || request->getAcceptanceState() != Waiting ||
        isOffline(request->isSystem() ? SocialCheck::Skip : SocialCheck::Needed) || !isPending(request))
        return;
    if (giftBack && request->getGiftType() == GiftType::Unknown)
        return;
    // Set before anything is sent, so the gift can't be collected twice while the lobby's answer
    // is awaited.
    request->setAcceptanceState(Collecting);
    if (!giftBack)
        return finishAcceptingGift(row, request);
    answeredGifts.push_back({row, request});
    // The entry being sent stays in the queue until its answer comes, so a size of 1 means that
    // nothing else is under way. A second gift makes it 2 and just waits; giftedBack() sends it
    // later.
    if (answeredGifts.size() == 1)
        sendGiftBack();
}

/// One after the other: the lobby sends a single gift at a time.
void GiftsPopupEngine::sendGiftBack() {
    auto* lobby = locator()->getLobbyEngine();
    auto* request = answeredGifts.front().request.getObject();
    // Coins are answered with coins and any other kind with 5 rounds. The array holds the request
    // itself, not a GameUserShort as in sendGiftTo().
    if (request->getGiftType() == GiftType::FreeCoins)
        lobby->sendCoinsGift(Array::create({request}), this, &GiftsPopupEngine::giftedBack);
    else
        lobby->send5RoundsGift(Array::create({request}), this, &GiftsPopupEngine::giftedBack);
}

void GiftsPopupEngine::giftedBack(GiftType, Code code) {
    if (answeredGifts.empty())
        return;
    // Closing the popup or calling the delegate below may release the last reference to this
    // engine, and members are still used afterwards.
    const StrongPointer<GiftsPopupEngine> held = this;
    // Copies both strong pointers, which keeps row and request alive after pop_front() destroys
    // the entry.
    const auto [row, request] = answeredGifts.front();
    answeredGifts.pop_front();
    if (code == Code::Success || code == Code::EmptyResponse) {
        // Has to come before the buttons are updated, as canGiftBack() asks the lobby for just
        // this mark. Another gift from the same sender then loses its button too.
        locator()->getLobbyEngine()->handleUserReceivedGiftToday(request->getSenderId());
        updateCellsGiftBackBtn();
    }
    // Runs whatever the code was: a gift that couldn't go back doesn't cost the player the one he
    // received.
    finishAcceptingGift(row, request);
    if (delegate)
        delegate->giftsPopupGiftedBack();
    if (!answeredGifts.empty())
        sendGiftBack();
}

void GiftsPopupEngine::updateCellsGiftBackBtn() {
    if (!receivedGiftsTable)
        return;
    // Reaches the cells the table has now; rows filled later get the same values in giftRow().
    for (auto* cell : receivedGiftsTable->getCells())
        if (auto* row = engine::cast<CollectedGiftsTableRowCell>(cell); row && row->getGift()) {
            row->setCanGiftBack(canGiftBack(row->getGift()));
            row->setIsSystem(row->getGift()->isSystem());
        }
}

void GiftsPopupEngine::finishAcceptingGift(CollectedGiftsTableRowCell* row, PendingRequest* request) {
    if (!request)
        return;
    const StrongPointer<GiftsPopupEngine> held = this;  // the popup may go
    const GiftType type = request->getGiftType();
    // Table cells are reused, so by now the row may show another gift. Then no card opens, but the
    // gift is collected all the same.
    if (type == GiftType::FreeCoins && row && row->getGift() == request)  // else it was scrolled away
        openCards += row->showCollectedFreeCoins() ? 1 : 0;
    else if (type != GiftType::FreeCoins && type != GiftType::Unknown)
        dismissPopup();  // the player goes on to his free rounds
    trackAccepted(request);
    request->setAcceptanceState(PendingRequest::AcceptanceState::Collected);
    if (delegate)
        delegate->giftsPopupCollectedGift(request);
    // Comes after the delegate's call, which may have taken the request from the live list that is
    // counted here.
    if (popupLayer)
        popupLayer->updateReceivedGiftsCounter(getReceivedGiftsCount());
}

void GiftsPopupEngine::freeCoinsCounted() {
    // The table reloads when the last open card is done, so as not to cut off the others: with two
    // open, the first report leaves 1 and the second reloads. Reports after a reload find 0 and
    // are ignored.
    if (openCards > 0 && --openCards == 0)
        updateReceivedGiftsTable();
}

// ---- The tables

TableView* GiftsPopupEngine::createFriendsTable(const Size& size) {
    friendsTable = TableView::create(this, size);
    return friendsTable;
}

TableView* GiftsPopupEngine::createReceivedGiftsTable(const Size& size) {
    receivedGiftsTable = TableView::create(this, size);
    return receivedGiftsTable;
}

int GiftsPopupEngine::getTableColumnsCount(const TableView* table) const {
    if (!popupLayer)
        return 0;
    return isFriendsTable(table) ? popupLayer->getFriendsTableColumnsAmount()
                                 : popupLayer->getReceivedGiftsTableColumnsAmount();
}

float GiftsPopupEngine::getTableVisibleCellsCount(const TableView* table) const {
    if (!popupLayer)
        return 0;
    return isFriendsTable(table) ? popupLayer->getFriendsTableVisibleCellsAmount()
                                 : popupLayer->getReceivedGiftsTableVisibleCellsAmount();
}

int GiftsPopupEngine::numberOfCellsInTableView(TableView* table) {
    const int columns = getTableColumnsCount(table);
    // Without a popup both values are 0, so this also guards the divisions below.
    if (columns <= 0 || getTableVisibleCellsCount(table) <= 0)
        return 0;
    // The division rounds down and the added row takes the rest: 7 friends in 3 columns give 7 / 3
    // + 1 = 3 rows.
    if (isFriendsTable(table))
        return getAllFriendsCount() / columns + 1;
    return table == receivedGiftsTable && listedGifts ? static_cast<int>(listedGifts->count()) / columns : 0;
}

Size GiftsPopupEngine::tableCellSizeForIndex(TableView* table, int) {
    const Size& view = table->getViewSize();
    const float rows = getTableVisibleCellsCount(table);
    // The number of rows may be a fraction: a view 400 high with 2.5 rows gives cells of 160, and
    // the third is half visible.
    return {view.width, rows > 0 ? view.height / rows : 0};
}

TableViewCell* GiftsPopupEngine::tableCellAtIndex(TableView* table, int index) {
    if (isFriendsTable(table))
        return friendsRow(table, index);
    return table == receivedGiftsTable ? giftRow(table, index) : nullptr;
}

TableViewCell* GiftsPopupEngine::friendsRow(TableView* table, int index) {
    const int columns = getTableColumnsCount(table);
    auto* row = engine::cast<FriendsTableRowCell>(table->dequeueCell());
    if (!row) {
        row = FriendsTableRowCell::create(tableCellSizeForIndex(table, index), columns);
        row->setDelegate(this);
    }
    auto* friends = Array::create();
    // For 7 friends in 3 columns, row 2 starts at place 6 and ends before min(9, 7) = 7, so it
    // gets one friend. If nobody is left for the row, it stays empty.
    for (int place = index * columns; place < std::min((index + 1) * columns, getAllFriendsCount()); ++place)
        friends->addObject(friendsInGame->objectAtIndex(place));
    row->setFriendsArr(friends);
    // A reused row may still carry the marks of other friends, so each one is set anew from the
    // selection.
    for (auto* user : friends->all<GameUserShort>())
        row->setFriendSelected(user, isFriendSelected(user));
    return row;
}

TableViewCell* GiftsPopupEngine::giftRow(TableView* table, int index) {
    const bool showsCoins = EconomyProfileUtils::isEconomyVersionGen2();
    auto* row = engine::cast<CollectedGiftsTableRowCell>(table->dequeueCell());
    // A reused row must also be of the right kind. If coins are to be shown and the row is a plain
    // one, the cast gives null, false differs from true, and a new row is made.
    if (!row || (engine::cast<CollectedGiftsCoinsTableRowCell>(row) != nullptr) != showsCoins) {
        const Size size = tableCellSizeForIndex(table, index);
        row = showsCoins ? CollectedGiftsCoinsTableRowCell::create(size) : CollectedGiftsTableRowCell::create(size);
        row->setDelegate(this);
    }
    auto* request = listedGifts->at<PendingRequest>(index);
    // A collected gift leaves a hidden row in its place until updateReceivedGiftsTable() makes a
    // new list. Visibility is set both ways because a reused row may have been hidden.
    row->setVisible(request && request->getAcceptanceState() != PendingRequest::AcceptanceState::Collected);
    if (!request)
        return row;
    row->setCanGiftBack(canGiftBack(request));
    row->setIsSystem(request->isSystem());
    row->setGift(request);
    return row;
}
