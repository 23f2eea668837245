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
    void setFullName(engine::String* name) { setName(fullName, name); }
    void setFirstName(engine::String* name) { setName(firstName, name); }
    void setLastName(engine::String* name) { setName(lastName, name); }
    engine::String* getSCNMemberKey() const;

    ENTITY_VALUE(long long, CreditPoints, 0)
    ENTITY_VALUE(bool, IsOnlineChat, false)
    ENTITY_OBJECT(engine::String, SquarePicURL)
    ENTITY_VALUE(long long, UserId, 0)

private:
    void setName(StrongPointer<engine::String>& held, engine::String* name) {
        held = name;
        setDirty(true);
    }

    StrongPointer<engine::String> fullName;
    StrongPointer<engine::String> firstName;
    StrongPointer<engine::String> lastName;
};
