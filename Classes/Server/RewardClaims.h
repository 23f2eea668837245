#pragma once

#include <string>
#include <vector>

#include "Classes/Model/Player/OwningPlayer.h"
#include "Classes/Utils/Objects/Pointers.h"

/// What the player takes, each under a name of its own, so that he gets nothing twice: not by a second press, and not
/// by opening a message anew. Another player has claims of his own.
class RewardClaims {
public:
    /// False when it is taken, or being taken. Whoever gets true tells the end.
    /// The claim is forgotten with its `owner`, where the name is only unique there.
    bool begin(const std::string& reward, engine::Object* owner = nullptr);
    /// Refused, it can be claimed again.
    void end(const std::string& reward, bool isGranted, const engine::Object* owner = nullptr);
    bool isTaken(const std::string& reward, const engine::Object* owner = nullptr) const;

private:
    void forgetOthers();
    struct Claim {
        std::string reward;
        WeakPointer<engine::Object> owner;
        bool hasOwner;
        bool isTaken = false;
        OwningPlayer player = OwningPlayer::present();
    };
    std::vector<Claim>::const_iterator find(const std::string& reward, const engine::Object* owner) const;

    std::vector<Claim> claims;
};
