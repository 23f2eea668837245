/*
 * Lets code that talks to the server show spinners and popups, and ask which screen is up, without
 * knowing the classes behind them.
 */
#pragma once

class ConnectionIssuePopupLayerDelegate;
class FacebookConnectGetCoinsPopupDelegate;

enum class UIState {
    None = 0,
    Splash = 1,
    Lobby = 2,
    GamePreload = 3,
    Game = 4,
    BonusPreload = 5,
    Bonus = 6,
    SocialCashbackPreload = 7,
    SocialCashbackGame = 8,
};

/// What calls to the server and the social network show on the screen.
class ScreensProtocol {
public:
    // Virtual, so that deleting an implementation through this interface runs its own destructor
    // too.
    virtual ~ScreensProtocol() = default;
    virtual UIState getUIState() const = 0;
    virtual void incrementOverlaySpinnerNecessarity(const char* reason) = 0;
    virtual void decrementOverlaySpinnerNecessarity(const char* reason) = 0;
    virtual void presentConnectionIssuesPopup(ConnectionIssuePopupLayerDelegate* delegate) = 0;
    virtual void presentFacebookConnectGetCoinsPopup(FacebookConnectGetCoinsPopupDelegate* delegate) = 0;
};
