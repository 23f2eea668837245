#pragma once

#include "Classes/Model/SocialCashbackConfiguration.h"

/// Follows the player's social cashback.
class SocialCashbackController : public engine::Object {
public:
    /// Begins once the player and the catalogue are known.
    void tryInit();
    SocialCashbackConfiguration* getConfiguration() const;

    /// Reminds the player of his cashback while the application is in the background.
    void showSocialCashbackNotification();
    void cancelSocialCashbackNotification();
};
