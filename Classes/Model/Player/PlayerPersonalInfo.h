#pragma once

#include "Classes/Model/GameEntity.h"

/// How far the player is in verifying his e-mail address.
class PlayerPersonalInfo : public GameEntity {
public:
    /// As numbered by the server.
    enum class VerificationType { Unknown = -1, Type0, Type1, Type2, Type3, Type4, Type5 };

    static PlayerPersonalInfo* create(const engine::String* json);
    /// Takes over what the text, a JSON object, has; nothing when it is none.
    void updateWithData(const engine::String* json);

    PLAIN_VALUE(VerificationType, VerificationType, VerificationType::Unknown)
    PLAIN_VALUE(int, AttemptNumber, 0)
    PLAIN_OBJECT(engine::String, LastVerifiedAttemptDate)
};
