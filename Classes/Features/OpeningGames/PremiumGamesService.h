#pragma once

#include <map>

#include "Classes/Model/Games/ZoneData.h"
#include "Classes/Utils/Objects/Delegates.h"

class GetPlayerEmailStatusResult;

/// Opens the games for which the player needs a verified e-mail address, once the server has confirmed his.
class PremiumGamesService : public engine::Object {
public:
    using StatusDelegate = AbstractVoidDelegate2<PremiumAccessType, bool>;

    static PremiumGamesService* create() { return engine::autoreleased(new PremiumGamesService); }

    /// Asks the server. The delegate, which may be null, hears once whether the player has that access. Of other kinds
    /// than a verified address the server knows nothing: such a delegate waits for onPremiumGameStatusUpdated().
    void updatePremiumGameStatus(PremiumAccessType type, StatusDelegate* delegate);
    void onPremiumGameStatusUpdated(PremiumAccessType type, bool granted);

private:
    void emailVerificationStatusReceived(GetPlayerEmailStatusResult* result);
    static void unlockPremiumGames(PremiumAccessType type);

    std::map<PremiumAccessType, StrongPointer<MulticastVoidDelegate2<PremiumAccessType, bool>>> waiting;
};
