#pragma once

#include "Classes/Model/SocialCashbackConfiguration.h"

/// Follows the player's social cashback.
class SocialCashbackController : public engine::Object {
public:
    SocialCashbackConfiguration* getConfiguration() const;
};
