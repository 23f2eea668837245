#pragma once

#include "Engine/Base/Object.h"

class GameZone;

/// Hears whether a zone's resource pack can be had.
class GameRulePolicyServiceDelegate {
public:
    virtual ~GameRulePolicyServiceDelegate() = default;
    virtual void onGamePackAvailableCallback(const GameZone* zone, bool available) = 0;
};

/// Looks up whether the server has resource packs for games that aren't built in.
class GameRulePolicyService : public engine::Object {
public:
    static GameRulePolicyService* create(GameRulePolicyServiceDelegate* delegate);
    /// Answers from what is known; a look-up that this starts answers the delegate later.
    bool isGamePackAvailable(const GameZone* zone);
};
