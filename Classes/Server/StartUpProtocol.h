#pragma once

#include "Engine/Forward.h"

class ApplicationBootstrapperListener {
public:
    virtual ~ApplicationBootstrapperListener() = default;
    virtual void onWelcomeBonusPopupClosed() = 0;
};

/// What others ask of the application's start-up.
class StartUpProtocol {
public:
    virtual ~StartUpProtocol() = default;
    virtual void reloginToFacebook(bool updateToken) = 0;
    virtual void reopenFacebookSession() = 0;
    /// The messages about the lobby's looks that came with the login.
    virtual engine::Array* getDynamicLobbyMessages() const = 0;
    virtual void addListener(ApplicationBootstrapperListener* listener) = 0;
};
