#pragma once

#include <string>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"

/// What the player takes, each under a name of its own, so that he gets nothing twice: not by a second press, and not
/// by opening a message anew.
class RewardClaims {
public:
    /// False when it is taken, or being taken. Whoever gets true tells the end.
    /// The claim is forgotten with its `owner`, where the name is only unique there.
    bool begin(const std::string& reward, engine::Object* owner = nullptr);
    /// Refused, it can be claimed again.
    void end(const std::string& reward, bool isGranted, const engine::Object* owner = nullptr);
    bool isTaken(const std::string& reward, const engine::Object* owner = nullptr) const;

private:
    struct Claim {
        std::string reward;
        WeakPointer<engine::Object> owner;
        bool hasOwner;
        bool isTaken = false;
    };
    std::vector<Claim>::const_iterator find(const std::string& reward, const engine::Object* owner) const;

    std::vector<Claim> claims;
};
