#pragma once

#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/InstantActions.h"

class ServerAPIResult;
class ZuvPlayer;

/// Runs calls once the client has the player as the server now sees him.
class ExecuteAfterPlayerUpdateService : public engine::Object {
public:
    /// With a limit above 0 the call waits no longer than those seconds. Null only asks for the player.
    void executeAfterPlayerUpdate(engine::CallAction* call, float seconds = -1);

    void update(float elapsed) override;

private:
    struct Pending {
        StrongPointer<engine::CallAction> call;
        float secondsLeft;
    };

    void updatedPlayerReceived(ServerAPIResult* result);

    std::vector<Pending> pending;
    bool isWaiting = false;
};

/// Hands a player to the active player service after a while. It keeps itself alive until then.
class UpdatePlayerHelper : public engine::Object {
public:
    /// Null without a player.
    static UpdatePlayerHelper* create(ZuvPlayer* player, bool flag);
    ~UpdatePlayerHelper() override;

    /// Once at most. At once for 0, never for less.
    void startTimer(float delay);

private:
    void onTimeout(float);

    StrongPointer<ZuvPlayer> player;
    bool flag = false;
    bool started = false;
};
