#pragma once

#include "Classes/Server/Outbox.h"
#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Time/WeakTimer.h"

class EventMessageData;
class SettleBonusResult;

/// The rewards for video adverts. Each belongs to the player who has watched: what doesn't reach the server is kept,
/// also when the program ends, and settled as soon as he has a session that does.
class AdRewards : public engine::Object {
public:
    using Delegate = AbstractVoidDelegate1<SettleBonusResult*>;

    static AdRewards* shared();

    /// The player has watched the advert of that message. The delegate may be null; it hears of the first attempt
    /// alone.
    void settle(const EventMessageData* advert, Delegate* delegate = nullptr);
    /// What the present player still has to get.
    void settleKept(float = 0);

private:
    void send(Outbox::Entry* reward, Delegate* delegate);

    Outbox rewards{"STORED_AD_REWARDS_KEY", Outbox::Form::Enciphered};
    WeakTimer nextAttempt{this, &AdRewards::settleKept};
};
