#pragma once

#include "Classes/Model/GameEntity.h"

/// Who sent a request.
class Sender : public GameEntity {
public:
    SIMPLE_CREATE(Sender)

    /// The full name, or both parts of it; empty when one is missing. Names are never null.
    engine::String* getFullName() const;
    engine::String* getFirstName() const;
    engine::String* getLastName() const;
    void setFullName(engine::String* name) { fullName = name; }
    void setFirstName(engine::String* name) { firstName = name; }
    void setLastName(engine::String* name) { lastName = name; }
    engine::String* getSCNMemberKey() const;

    ENTITY_VALUE(long long, CreditPoints, 0)
    ENTITY_VALUE(bool, IsOnlineChat, false)
    ENTITY_OBJECT(engine::String, SquarePicURL)
    ENTITY_VALUE(int, UserId, 0)

private:
    StrongPointer<engine::String> fullName;
    StrongPointer<engine::String> firstName;
    StrongPointer<engine::String> lastName;
};
