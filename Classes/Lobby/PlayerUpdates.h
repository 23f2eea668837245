#pragma once

#include "Classes/Features/Purchases/PurchaseTransactionObserver.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Node.h"

class ServerAPIResult;

/// Asks the server what the player has: every few minutes, as he may have won a tournament, after his purchases, and
/// when it is in doubt.
/// A child of the lobby without a look of its own; its time stands still while the player is in a game.
class PlayerUpdates : public engine::Node, public PurchaseTransactionObserver {
public:
    CREATE_WITH_INIT_ARGUMENTS(PlayerUpdates)
    using engine::Node::init;
    /// Gets each answer.
    bool init(AbstractVoidDelegate1<ServerAPIResult*>* newCallback);

    void onEnter() override;
    void onExit() override;
    void onPurchaseComplete(PurchaseTransaction* transaction) override;

private:
    void checkPendingTournamentRewards(float);
    void pendingTournamentRewardsReceived(ServerAPIResult* result);
    void callPlayerUpdateDelayed(float);
    void settleDoubts(float);
    void playerPulled(ServerAPIResult* result);

    StrongPointer<AbstractVoidDelegate1<ServerAPIResult*>> callback;
    bool isPulling = false;
};
