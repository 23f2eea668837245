#pragma once

#include "Classes/Model/GameEntity.h"

/// How far the check of the player's e-mail address is, as the server tells it.
class PlayerEmailStatus : public GameEntity {
public:
    static PlayerEmailStatus* create(const char* replyText);
    /// What the reply doesn't say stays; so does everything when it is no JSON object.
    void updateWithData(const char* replyText);

    ENTITY_OBJECT(engine::String, Email)
    ENTITY_OBJECT(engine::String, FirstName)
    ENTITY_OBJECT(engine::String, LastName)
    ENTITY_FLAG(Verified, false)
    ENTITY_FLAG(IsVerificationSent, false)  // the mail with the link is on its way
    ENTITY_VALUE(int, Status, 0)            // the server's code, 0 to 4; -1 for any other
};
