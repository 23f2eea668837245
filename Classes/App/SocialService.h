#pragma once

#include "Engine/Base/Object.h"
#include "Engine/Forward.h"

/// The player's account on the social network.
class SocialService : public engine::Object {
public:
    bool isAuthorizedToPublish() const;
    /// Posts the feed actions of the server.
    void sendSCNGraphActions(engine::Array* actions);
};
