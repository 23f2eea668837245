/*
 * Turns a chosen tab into a request and the answer into rows of a table. onTabSwitched() sets
 * currentBoard and, when online, requestBoard() shows the spinner and notes awaitedBoard. An
 * answer counts only if it is of the awaited kind and the spinner is still up; showList() then
 * hands the players to the table driver, which asks back for points and buttons according to
 * currentBoard. A sent gift or an opened invitation sets reloadsFriendsOnEnter, which has the
 * friends loaded anew when the popup is next entered.
 */
#include "Classes/Features/Leaderboard/LeaderboardPopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Leaderboard/TimeboardSprite.h"
#include "Classes/GUI/Scenes/BaseSceneLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Time/TimeUtils.h"

using engine::Array;
using engine::Node;
using Controller = LeaderboardPopupController;

namespace {

// The texts go to the tracker as labels, so a changed one would count as a new board there. None
// has an empty name.
const char* nameOf(SelectedLeaderboard board) {
    switch (board) {
        case SelectedLeaderboard::Friends:
            return "Friends";
        case SelectedLeaderboard::Live:
            return "Live";
        case SelectedLeaderboard::HallOfFame:
            return "Hall of fame";
        default:
            return "";
    }
}

void playClick() {
    locator()->getAudioEngine()->playSoundEffectGroup("button_click.wav");
}

bool isOffline() {
    return locator()->getDeviceManager()->getInternetConnectionType() == InternetConnectionTypeOffline;
}

}  // namespace

Controller::LeaderboardPopupController() = default;

Controller::~LeaderboardPopupController() {
    // Takes down the spinner of a request that is still pending, which would otherwise have nobody
    // left to hide it.
    spinner.hide("LeaderboardPopupController died while loading results");
}

AppConfiguration* Controller::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Popups", "Leaderboard");
}

bool Controller::init(Node* node, LeaderboardPopupUI* popup) {
    if (!node || !popup)
        return false;
    contentNode = node;
    popupUI = popup;
    // Comes before the first onTabSwitched(), which finds the button to highlight by the tags set
    // here.
    connectButtons();
    tableDriver = LeaderboardTableDriver::create(getTableContentLayer(), this, this);
    // Friends would be refused by validateTabSwitch() without a connection: the popup would open
    // with an offer to connect and no board.
    const auto first =
        SettingsManager::isUserConnectedToFacebook() ? SelectedLeaderboard::Friends : SelectedLeaderboard::Live;
    popup->switchToLeaderboardTab(first);
    onTabSwitched(first, nullptr);
    const auto* device = locator()->getDeviceManager();
    // Multiplies the scale the layout already has: 0.5 with a device scale of 1.2 becomes 0.6.
    if (device->getDeviceInset()) {
        node->setScaleX(node->getScaleX() * device->getDeviceGlobalScale());
        node->setScaleY(node->getScaleY() * device->getDeviceGlobalScale());
    }
    return true;
}

void Controller::connectButtons() {
    // The names of buttons and boards differ: LiveBtn opens HallOfFame, and LastDayBtn opens Live,
    // which onGetTopPlayers() fills from getToday().
    const std::pair<engine::MenuItem*, SelectedLeaderboard> boards[] = {{getFriendsBtn(), SelectedLeaderboard::Friends},
                                                                        {getLiveBtn(), SelectedLeaderboard::HallOfFame},
                                                                        {getLastDayBtn(), SelectedLeaderboard::Live}};
    for (const auto& [button, board] : boards)
        if (button) {
            // The tag carries the board: selectedItemDidChange() reads it back from the clicked
            // button.
            button->setTag(static_cast<int>(board));
            button->setTarget(this, &Controller::selectedItemDidChange);
        }
    if (auto* button = getCloseBtn())
        button->setTarget(this, &Controller::closeClicked);
    if (auto* button = getInviteBtn())
        button->setTarget(this, &Controller::socialBarLayerInviteClicked);
}

// ---- Choosing a board

void Controller::onTabSwitched(SelectedLeaderboard board, const Node* alignment) {
    // Done before the tests below, so the table also moves when the board stays the same or is
    // refused.
    if (tableDriver)
        tableDriver->alignTable(alignment);
    // The order matters: the current board returns before validateTabSwitch() could open its
    // popup. After a refusal currentBoard is still the old one.
    if (board == currentBoard || !validateTabSwitch(board))
        return;
    currentBoard = board;
    locator()->getGATracker()->trackEvent("Leaderboard", "Leaderboard View", nameOf(board));
    if (!isOffline())
        requestBoard();
    for (auto* button : {getFriendsBtn(), getLiveBtn(), getLastDayBtn()}) {
        if (button && button->getTag() == static_cast<int>(currentBoard))
            button->selected();
        else if (button)
            button->unselected();
    }
}

bool Controller::validateTabSwitch(SelectedLeaderboard board) {
    if (board != SelectedLeaderboard::Friends || SettingsManager::isUserConnectedToFacebook())
        return true;
    locator()->getGUIManager()->presentConnectToFacebookPopup(nullptr);
    return false;
}

void Controller::selectedItemDidChange(engine::Object* object) {
    auto* button = dynamic_cast<engine::MenuItem*>(object);
    // reloadFriendsData() passes the Friends button, which is null if the layout has none; the
    // board is then chosen without the click sound.
    if (!button)
        return onTabSwitched(SelectedLeaderboard::Friends, nullptr);
    playClick();
    const auto board = static_cast<SelectedLeaderboard>(button->getTag());
    if (board == currentBoard)
        button->selected();  // the finger has left it
    else
        onTabSwitched(board, nullptr);
}

// ---- The server's answers

void Controller::requestBoard() {
    spinner.show("Requesting results");
    // Tells friends and top players apart when the answer comes. Live and HallOfFame share one
    // kind of answer, so after a change between them the first to arrive serves the board that is
    // current by then.
    awaitedBoard = currentBoard;
    if (currentBoard == SelectedLeaderboard::Friends)
        locator()->getLobbyEngine()->getFriendsInGame(DELEGATE(this, receivedFriendsInGame));
    else
        locator()->getLobbyEngine()->getTopPlayers(DELEGATE(this, onGetTopPlayers));
}

void Controller::receivedFriendsInGame(GetFriendsInGameResult* result) {
    // The board is tested first, so a late answer about friends doesn't hide the spinner of
    // another board's request.
    if (awaitedBoard != SelectedLeaderboard::Friends || !spinner.hide("Friends in game received"))
        return;
    if (!result || !result->isSuccess())
        return closeSelf();
    std::vector<GameUserShort*> players;
    if (const auto* friends = result->getFriends())
        players = friends->all<GameUserShort>();
    // Friends don't include the player himself. Added last, he comes after friends of equal rank,
    // as the sort is stable: ranks 3, 7 and his own 3 become 7, 3, his 3.
    if (auto* player = LeaderboardTableDriver::getCurrentGameUserShort())
        players.push_back(player);
    // Highest rank first; a user without a rank counts as 0.
    std::stable_sort(players.begin(), players.end(), [](const GameUserShort* one, const GameUserShort* two) {
        const auto rankOf = [](const GameUserShort* user) { return user->getRank() ? user->getRank()->intValue() : 0; };
        return rankOf(one) > rankOf(two);
    });
    auto* sorted = Array::create();
    for (auto* player : players)
        sorted->addObject(player);
    setFriendsInGame(sorted);
    showTimeLeft(nullptr);
    showList(sorted);
}

void Controller::onGetTopPlayers(GetTopPlayersResult* result) {
    if (awaitedBoard == SelectedLeaderboard::Friends || !spinner.hide("Top players received"))
        return;
    // Cleared before the result is tested, so that after a failure getSelectedUsers() doesn't
    // return the list of an earlier answer.
    topPlayers = nullptr;
    if (!result || !result->isSuccess())
        return closeSelf();
    const auto* boards = result->getGameLeaderBoard();
    const bool isHallOfFame = currentBoard == SelectedLeaderboard::HallOfFame;
    const TopPlayers* list = !boards ? nullptr : isHallOfFame ? boards->getHallOfFame() : boards->getToday();
    topPlayers = list ? list->getPlayers() : nullptr;
    // The hall of fame doesn't expire: null hides the timeboard.
    showTimeLeft(isHallOfFame ? nullptr : list);
    showList(topPlayers);
}

void Controller::showList(Array* players) {
    if (tableDriver) {
        tableDriver->updatePlayersList(players);
        // Scrolls only when another board is shown than last time. Friends reloaded after a gift
        // are still the same board, so the player keeps his place. It follows the update because
        // scrollToTop() needs the height of the new list.
        if (std::exchange(shownBoard, currentBoard) != currentBoard)
            tableDriver->scrollToTop();
    }
    if (popupUI)
        popupUI->switchToLeaderboardTab(currentBoard);
}

void Controller::showTimeLeft(const TopPlayers* list) {
    auto* place = getTimeboardLayer();
    if (!place)
        return;
    // The division drops the remainder: 90500 gives 90, and less than 1000 gives 0, which hides
    // the timeboard just like an expired or missing list.
    const long long left = list ? (list->getExpiredAt() - TimeUtils::getCurrentEpochTimestamp()) / 1000 : 0;
    place->setVisible(left > 0);
    if (left <= 0)
        return;
    // Made when first needed and then kept alive by its parent, since the member is only a weak
    // pointer. Later calls just update it.
    if (!timeboard) {
        timeboard = TimeboardSprite::create(TimeboardSpriteType::Daily);
        if (!timeboard)
            return;
        timeboard->setAnchorPoint(0, 0);
        timeboard->setSizeScaled(place->getContentSize());
        place->addChild(timeboard);
    }
    timeboard->update(left, TimeboardSpriteType::Daily);
}

Array* Controller::getSelectedUsers() const {
    return currentBoard == SelectedLeaderboard::Friends ? getFriendsInGame() : topPlayers.getObject();
}

// ---- Friends

void Controller::onEnterPopupUI() {
    // If another board is current or the player isn't connected, the flag stays set and the reload
    // waits for a later entry.
    if (!reloadsFriendsOnEnter || currentBoard != SelectedLeaderboard::Friends ||
        !SettingsManager::isUserConnectedToFacebook())
        return;
    reloadsFriendsOnEnter = false;
    reloadFriendsData();
}

void Controller::reloadFriendsData() {
    // Otherwise selectedItemDidChange() would take Friends for the current board and merely
    // highlight its button.
    currentBoard = SelectedLeaderboard::None;
    selectedItemDidChange(getFriendsBtn());
}

void Controller::socialBarLayerInviteClicked(engine::Object*) {
    locator()->getGATracker()->trackEvent("Invite Friends", "Invite Friends Click");
    // Tested before the login, so an offline player gets the popup about the connection even if he
    // isn't connected to Facebook.
    if (isOffline())
        return locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    if (!SettingsManager::isUserConnectedToFacebook())
        return locator()->getGUIManager()->presentConnectToFacebookPopup(nullptr);
    locator()->getSocialService()->inviteFacebookFriendsDialog(Array::create(), nullptr, nullptr);
    reloadsFriendsOnEnter = true;
}

bool Controller::leaderboardTableShouldShowCellButtons(LeaderboardTableDriver*) {
    return currentBoard == SelectedLeaderboard::Friends;
}

double Controller::leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver*, GameUserShort* user) {
    // Live counts the points of the day, the other boards the total. The overload for ZuvPlayer
    // serves the player's own row and has to choose the same way, or he would see two different
    // values.
    return currentBoard == SelectedLeaderboard::Live ? user->getPointsDaily() : user->getPoints();
}

double Controller::leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver*, ZuvPlayer* player) {
    return currentBoard == SelectedLeaderboard::Live ? player->getPointsDaily() : player->getPoints();
}

void Controller::selectFreeCoins(long long userId) {
    // Passing itself as the delegate lets the controller learn of a sent gift and pass collected
    // and canceled ones on to the scene.
    locator()->getGUIManager()->presentGiftsPopup(this, userId);
}

/// Who takes the player's own gifts to the server; null on screens without gifts.
static GiftsPopupDelegate* findReceiver() {
    return dynamic_cast<GiftsPopupDelegate*>(locator()->getGUIManager()->getTopSceneLayer());
}

void Controller::giftsPopupCollectedGift(PendingRequest* request) {
    // Looked up at each call, as the top scene layer can change. Without a receiver the call has
    // no effect.
    if (auto* receiver = findReceiver())
        receiver->giftsPopupCollectedGift(request);
}

void Controller::giftsPopupCanceledGift(PendingRequest* request) {
    if (auto* receiver = findReceiver())
        receiver->giftsPopupCanceledGift(request);
}

// ---- The end

void Controller::onKeyBackClicked() {
    // Only a pending load needs ending. The target is reset for the top players; an answer about
    // friends is stopped by its own test of the spinner.
    if (spinner.hide("Back button clicked while LeaderboardPopupController is loading results"))
        locator()->getRemoteEngineServices()->getGetTopPlayersService()->resetTarget();
}

void Controller::closeClicked(engine::Object*) {
    playClick();
    closeSelf();
}

// Used by the close button and by failed answers alike; the click sound therefore stays in
// closeClicked().
void Controller::closeSelf() {
    if (popupUI)
        popupUI->closeLeaderboardPopupUI();
}
