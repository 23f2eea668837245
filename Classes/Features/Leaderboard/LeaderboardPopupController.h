#pragma once

#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/Features/Leaderboard/LeaderboardTableDriver.h"
#include "Classes/Features/Leaderboard/SelectedLeaderboard.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Engine/Controls/MenuItem.h"

class GameLeaderBoard;
class GetFriendsInGameResult;
class GetTopPlayersResult;
class TimeboardSprite;
class TopPlayers;

/// The popup that shows the leaderboards.
class LeaderboardPopupUI {
public:
    virtual ~LeaderboardPopupUI() = default;
    virtual void closeLeaderboardPopupUI() = 0;
    /// Shows the board as the selected one, where the popup has tabs.
    virtual void switchToLeaderboardTab(SelectedLeaderboard board) = 0;
};

/// Fills a popup with one of the leaderboards. Each board is asked from the server when it is chosen; the popup closes
/// when there is no answer. Friends can be sent gifts, and more of them invited.
class LeaderboardPopupController : public engine::Object,
                                   public LeaderboardTableDriverDataSource,
                                   public LeaderboardTableViewCellDelegate,
                                   public GiftsPopupDelegate,
                                   public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(LeaderboardPopupController)
    LeaderboardPopupController();
    ~LeaderboardPopupController() override;
    virtual bool init(engine::Node* node, LeaderboardPopupUI* popup);

    engine::Node* getContentNode() const { return contentNode; }
    LAZY_NODE_IN(ContentNode, engine::MenuItem, FriendsBtn)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, LiveBtn)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, LastDayBtn)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, CloseBtn)
    LAZY_NODE_IN(ContentNode, engine::MenuItem, InviteBtn)
    LAZY_NODE_IN(ContentNode, engine::Node, TableContentLayer)
    LAZY_NODE_IN(ContentNode, engine::Node, TimeboardLayer)
    AppConfiguration* lazyConfiguration() const override;

    SelectedLeaderboard getCurrentBoard() const { return currentBoard; }
    LeaderboardTableDriver* getTableDriver() const { return tableDriver; }
    PLAIN_OBJECT(engine::Array, FriendsInGame)
    /// The GameUserShorts of the board.
    engine::Array* getSelectedUsers() const;

    // ---- What the popup tells

    /// The table moves to the place of `alignment`, or stays where it is without one.
    void onTabSwitched(SelectedLeaderboard board, const engine::Node* alignment);
    /// False for the friends of a player who isn't connected, who is offered it.
    bool validateTabSwitch(SelectedLeaderboard board);
    void onEnterPopupUI();
    void onKeyBackClicked();

    // ---- Buttons

    void selectedItemDidChange(engine::Object* button);
    void closeClicked(engine::Object* sender);
    void socialBarLayerInviteClicked(engine::Object* sender);

    // ---- The table

    bool leaderboardTableShouldShowCellButtons(LeaderboardTableDriver*) override;
    double leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver*, GameUserShort* user) override;
    double leaderboardTableDisplayedPointsOfUser(LeaderboardTableDriver*, ZuvPlayer* player) override;
    void selectFreeCoins(long long userId) override;
    void selectFreeSpins(long long) override {}

    // ---- The popup of gifts

    void giftsPopupSentGift(engine::Array*, ServerAPIResultCode) override { reloadsFriendsOnEnter = true; }
    void giftsPopupWillSendGift(engine::Array*) override {}
    void giftsPopupCollectedGift(PendingRequest* request) override;
    void giftsPopupCanceledGift(PendingRequest* request) override;

private:
    void connectButtons();
    void requestBoard();
    void receivedFriendsInGame(GetFriendsInGameResult* result);
    void onGetTopPlayers(GetTopPlayersResult* result);
    /// False when nothing is awaited: the player has gone on.
    void showList(engine::Array* players);
    void showTimeLeft(const TopPlayers* list);
    void reloadFriendsData();
    void closeSelf();

    WeakPointer<engine::Node> contentNode;
    WeakInterface<LeaderboardPopupUI> popupUI;
    StrongPointer<LeaderboardTableDriver> tableDriver;
    StrongPointer<engine::Array> topPlayers;
    WeakPointer<TimeboardSprite> timeboard;
    SelectedLeaderboard currentBoard = SelectedLeaderboard::None;
    SelectedLeaderboard awaitedBoard = SelectedLeaderboard::None;
    SelectedLeaderboard shownBoard = SelectedLeaderboard::None;
    BusySpinner spinner;  // while a board is loading
    bool reloadsFriendsOnEnter = false;
};
