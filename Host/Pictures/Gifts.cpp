/*
 * Goes through the gifts popup in one walk with four pictures: the popup as it opens, the friends
 * chosen for free coins, the received gifts and the moment after one is collected. The steps share
 * one open popup, so each tab has to be reached in this order.
 */
#include "Classes/Features/Gifts/GiftsPopupEngine.h"
#include "Classes/Features/Gifts/GiftsPopupLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// Sends gifts to friends, and collects some.
void exchangeGifts(Tour& tour) {
    tour.getLobby()->onGiftsBtnClicked(nullptr);
    tour.takePopup("gifts");
    const auto* popup = tour.find<GiftsPopupLayer>();
    Tour::expect(popup, "this is another popup");
    tour.press(popup->getSendFreeCoinsBtn(), "button to give coins");
    // The engine's count tells when friends are selected; a picture taken sooner could show none.
    tour.waitFor("the friends", [=] { return popup->getEngine()->getSelectedFriendsCount() > 0; });
    tour.takePopup("gifts-friends");
    tour.press(popup->getCollectGiftsTabBtn(), "tab of received gifts");
    tour.takePopup("gifts-received");
    // The type alone isn't enough, since a gift from the system can hold free coins too.
    const auto* row = tour.find<CollectedGiftsTableRowCell>(
        [](const auto* cell) { return cell->getGift()->getGiftType() == GiftType::FreeCoins && !cell->getIsSystem(); });
    Tour::expect(row, "nobody has sent coins");
    tour.press(row->getCollectGiftBtn(), "button to collect a gift");
    tour.wait(1.8f);
    tour.takePopup("gifts-coins", 0);
}

}  // namespace

Walks giftWalks() {
    return {{{"gifts", "gifts-friends", "gifts-received", "gifts-coins"}, exchangeGifts}};
}

}  // namespace host
