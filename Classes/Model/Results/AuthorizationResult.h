#pragma once

#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Results/ServerAPIResult.h"
#include "Classes/Model/Social/SocialCashback.h"

/// A login. Without a player it has failed, whatever its code.
class AuthorizationResult : public ServerAPIResult {
public:
    RESULT_CREATE(AuthorizationResult)
    PLAIN_OBJECT(engine::Array, PendingRequest)  // gifts and invitations of friends
    PLAIN_OBJECT(engine::String, SessionData)    // goes back to the server with later calls
    PLAIN_VALUE(bool, AllowNotifications, true)
    PLAIN_OBJECT(::GamesBundle, GamesBundle)  // spares its own request
    PLAIN_OBJECT(::SocialCashback, SocialCashback)
    PLAIN_OBJECT(engine::Array, SocialCashbackIcons)
};
