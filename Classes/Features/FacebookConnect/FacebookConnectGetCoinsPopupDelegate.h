#pragma once

class FacebookConnectGetCoinsPopup;

/// Asked the player to connect with the social network, for coins.
class FacebookConnectGetCoinsPopupDelegate {
public:
    virtual ~FacebookConnectGetCoinsPopupDelegate() = default;
    virtual void facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup* popup) = 0;
    /// The offer has gone, whatever the answer. The popup may be null.
    virtual void facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) {}
};
