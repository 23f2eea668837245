#pragma once

#include "Engine/Base/Object.h"

/// How far the check of the player's e-mail address is, as the server tells it.
class PlayerEmailStatus : public engine::Object {
public:
    static PlayerEmailStatus* create(const char* replyText);
};
