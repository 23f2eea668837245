#pragma once

#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Base/Object.h"

class GetFriendsInGameResult;
class GiftsPopupDelegate;
enum class GiftType;

/// Opens the popup to send a gift once, if the player has friends to send it to. Otherwise the delegate hears that it
/// closed. It stays until the friends are known.
class GiftSendingPopupLauncher : public engine::Object {
public:
    static GiftSendingPopupLauncher* create(GiftsPopupDelegate* delegate, bool disableCollectGifts, GiftType giftType);

private:
    bool init(GiftsPopupDelegate* newDelegate, bool newDisableCollectGifts, GiftType newGiftType);
    void onFriendsInGameReceived(GetFriendsInGameResult* result);
    void presentPopupLayer();
    void onPopupPresentationFailed();

    WeakInterface<GiftsPopupDelegate> delegate;
    bool disableCollectGifts = false;
    GiftType giftType{};
    StrongPointer<GiftSendingPopupLauncher> heldForAnswer;  // itself
    BusySpinner spinner;
};
