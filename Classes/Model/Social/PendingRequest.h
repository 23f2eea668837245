#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Social/Sender.h"

enum class GiftType {
    Unknown,
    FreeCoins,
    Free5Spins,
    Free10Spins,
    Free15Spins,
    Free20Spins,
    FreeSpins,  // as many as the reward says
};

/// A gift or a request that waits for the player.
class PendingRequest : public GameEntity {
public:
    SIMPLE_CREATE(PendingRequest)

    // Read from the JSON text in Params.
    GiftType getGiftType() const;
    engine::String* getGiftName() const;
    /// Never null.
    engine::String* getFreeCoinsRewardValue() const;
    /// -1 when the gift has none.
    long long getFreeCoinsGiftCredits() const;
    bool isSystem() const;

    engine::String* getFullName() const;

    ENTITY_OBJECT(engine::String, FirstName)
    ENTITY_VALUE(bool, IsTrigered, false)  // the request was triggered
    ENTITY_OBJECT(engine::String, LastName)
    ENTITY_OBJECT(engine::String, Params)  // a JSON object text with the gift's details
    ENTITY_OBJECT(engine::String, PictureURL)
    ENTITY_OBJECT(engine::String, RequestId)
    ENTITY_OBJECT(engine::String, SCNRequestId)
    ENTITY_OBJECT(engine::String, SCNSenderMemberKey)
    ENTITY_OBJECT(engine::String, SCNReceiverMemberKey)
    ENTITY_VALUE(int, SenderId, 0)
    ENTITY_OBJECT(engine::String, Type)
    ENTITY_OBJECT(Sender, Sender)

    enum class AcceptanceState { Waiting, Collecting, Collected };
    PLAIN_VALUE(AcceptanceState, AcceptanceState, AcceptanceState::Waiting)
};
