/*
 * Asks the server for the player's friends in the game and opens the popup for sending gifts if
 * there are any. init shows a spinner and sends the request, and onFriendsInGameReceived hides it
 * and either presents the popup or reports the failure. The launcher keeps itself alive between
 * the two.
 */
#include "Classes/Features/Gifts/GiftSendingPopupLauncher.h"

#include <utility>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Objects/Delegates.h"

using Launcher = GiftSendingPopupLauncher;

Launcher* Launcher::create(GiftsPopupDelegate* delegate, bool disableCollectGifts, GiftType giftType) {
    auto* launcher = new GiftSendingPopupLauncher;
    return engine::created(launcher, launcher->init(delegate, disableCollectGifts, giftType));
}

bool Launcher::init(GiftsPopupDelegate* newDelegate, bool newDisableCollectGifts, GiftType newGiftType) {
    delegate = newDelegate;
    disableCollectGifts = newDisableCollectGifts;
    giftType = newGiftType;
    // A reference to itself, so that the launcher lives until the answer even if its creator
    // doesn't keep it.
    heldForAnswer = this;
    spinner.show("Requesting FriendsInGame to launch GiftSendingPopup");
    locator()->getLobbyEngine()->getFriendsInGame(DELEGATE(this, onFriendsInGameReceived));
    return true;
}

void Launcher::onFriendsInGameReceived(GetFriendsInGameResult* result) {
    // Moved to a local, which clears the field and so ends the cycle, yet holds the launcher until
    // this method is done.
    const auto held = std::exchange(heldForAnswer, nullptr);
    spinner.hide("FriendsInGame response received, will try launching GiftSendingPopup");
    // No result, a failed one and an empty list are treated alike: no popup opens.
    const auto* friends = result && result->isSuccess() ? result->getFriends() : nullptr;
    if (friends && !friends->isEmpty())
        presentPopupLayer();
    else
        onPopupPresentationFailed();
}

void Launcher::presentPopupLayer() {
    auto* manager = locator()->getGUIManager();
    auto* popup =
        manager->getNodeFactory()->createGiftSendingPopup(delegate.getInterface(), disableCollectGifts, giftType);
    if (popup)
        manager->presentPopupLayer(popup, true);
    else
        onPopupPresentationFailed();
}

// The delegate hears that the popup has closed though it never opened, so whoever waits for the
// end can go on.
void Launcher::onPopupPresentationFailed() {
    if (delegate)
        delegate->giftsPopupDidClose();
}
