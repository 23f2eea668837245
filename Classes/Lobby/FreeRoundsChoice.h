#pragma once

#include "Classes/Features/DynamicPopups/PendingMessagesLocker.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Social/PendingRequest.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Properties.h"

class AcceptGiftResult;

/// Takes the gifts that the player collects in the lobby. Coins are accepted at once. For free rounds, from a gift or a
/// coupon, he chooses a game; meanwhile messages wait.
class FreeRoundsChoice : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(FreeRoundsChoice)
    /// The first callback hears when a choice begins and ends: meanwhile only the games can be pressed. The second one
    /// hears that a gift wasn't accepted: the server may still have it.
    bool init(AbstractVoidDelegate1<bool>* choiceCallback, AbstractVoidDelegate0* refusalCallback);

    bool getIsFreeRoundsGameModeEnabled() const { return freeRoundsGameModeEnabled; }
    void enableChooseFreeRoundsGameMode(bool enable);
    /// Begins the choice when the coupon that is being claimed is one for free rounds.
    void claimFreeRoundsCouponIfAvailable();
    void collectGift(PendingRequest* request);
    /// The player has chosen. True when the game opens by itself, once the server has accepted the gift.
    bool chooseGame(GameZone* zone);

    PLAIN_OBJECT(PendingRequest, FreeRoundsGift)  // whose rounds are being placed
    PLAIN_OBJECT(GameZone, FreeRoundsGame)        // the game that was chosen for them
    PLAIN_OBJECT(::GameCoupon, GameCoupon)        // that is being claimed

private:
    void acceptGiftSucceded(AcceptGiftResult* result);
    void giftNotAccepted(const AcceptGiftResult* result);
    void fallbackToOldAcceptGiftMethod();
    void playFreeRounds();

    StrongPointer<AbstractVoidDelegate1<bool>> choiceChanged;
    StrongPointer<AbstractVoidDelegate0> giftRefused;
    PendingMessagesLocker messagesLocker{false, true};
    BusySpinner giftSpinner;
    bool freeRoundsGameModeEnabled = false;
};
