#pragma once

#include "Engine/Base/Object.h"

/// The player's account on the social network.
class SocialService : public engine::Object {
public:
    bool isAuthorizedToPublish() const;
};
