#pragma once

#include "Engine/Forward.h"

class PendingRequest;

enum class ServerAPIResultCode;

/// Who opened a popup of gifts.
class GiftsPopupDelegate {
public:
    virtual ~GiftsPopupDelegate() = default;
    /// The friends are GameUserShorts.
    virtual void giftsPopupSentGift(engine::Array* friends, ServerAPIResultCode code) = 0;
    virtual void giftsPopupWillSendGift(engine::Array* friends) = 0;
    /// To be accepted on the server and taken from the player's requests.
    virtual void giftsPopupCollectedGift(PendingRequest* request) = 0;
    virtual void giftsPopupCanceledGift(PendingRequest* request) = 0;
    virtual void giftsPopupGiftedBack() {}
    virtual void giftsPopupDidClose() {}
};
