/*
 * Takes the pictures of the VIP membership: its welcome, its list of benefits, its coupon and the
 * offers at its end. vipStatusWalks gives the table, in which an entry either plays a longer way
 * on the Tour or shows a single popup. What the screens need is first set on the player or the
 * product in use, so it stays set for whatever is shown later in the same run.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/NPEFeaturesLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActiveBenefits.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Values.h"
#include "Engine/Controls/MenuItem.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// Welcomes a new player, up to his first game.
void welcome(Tour& tour) {
    becomeVIP(5400);
    auto* lobby = tour.getLobby();
    lobby->setVIPCounterVisible(true, 0);
    lobby->showVIPWelcomeLayer();
    // Nothing is pressed between the two pictures: the layer goes on by itself, and the second is
    // taken about 9.2 seconds after it was shown.
    tour.wait(4.5f);
    tour.take("vip-intro", lobby);
    tour.wait(4.7f);
    tour.take("vip-benefits", lobby);
    tour.takePopup("vip-welcome-bonus", 2);
    tour.pressLargeButton();
    tour.wait(5);
    // Whatever the button has brought must be gone first, because take throws when something
    // stands in front of the lobby.
    tour.closePopups();
    tour.take("top-three", lobby);
    lobby->dissmissTopThreeAction();
    tour.wait(1);
    tour.closePopups();
    tour.take("lobby-vip", lobby);
}

void openPanel(Tour& tour) {
    tour.getLobby()->showVIPShowFeaturesLayer(nullptr);
    const auto* list = tour.waitForA<NPEFeaturesLayer>("the list of benefits");
    tour.wait(1);
    // If this path of tags gives null, press ends the tour.
    tour.press(NodeUtils::getChildByTagPath(list->getHiddenTeasures(), 1, 1), "hidden treasures");
    tour.wait(0.6f);
    tour.take("vip-panel", list);
}

void showCoupon() {
    auto* coupon = GameCoupon::create();
    coupon->setRewardTypeString(engine::String::create("Credits"));
    coupon->setRewardValue(25000);
    // Set on the player before the popup is presented, and left there afterwards.
    locator()->getActivePlayerService()->getActivePlayer()->getGameData()->setGiftCoinsMultiplierValue(2);
    gui()->presentVipClaimCouponPopupLayer(true, coupon, nullptr);
}

/// Of twelve hours.
Product* moreTime() {
    // The bundle has to hold product 11. Its duration is changed in place, and each later call
    // sets the same 12 again.
    auto* product = locator()->getGamesModel()->getGamesBundle()->getProductById(11);
    product->setProductBenefitsDefaultDuration(12);
    return product;
}

}  // namespace

// Puts fresh benefits in place of those the player had, with nothing in them but the seconds left,
// such as 5400 for an hour and a half. The controller is told last, when the new state is
// complete.
void becomeVIP(long long seconds) {
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    player->setActiveBenefits(ActiveBenefits::create());
    player->getActiveBenefits()->setVIPMembership(engine::Dictionary::create());
    player->getActiveBenefits()->getVIPMembership()->setObject(engine::CCNumber::create(seconds), "SecondsLeft");
    locator()->getControllers()->getVIPStatusController()->updateStatus(player);
}

// moreTime is called inside the lambdas, so the product is changed when a walk is played and not
// when the table is built.
Walks vipStatusWalks() {
    return {
        {{"vip-intro", "vip-benefits", "vip-welcome-bonus", "top-three", "lobby-vip"}, welcome},
        {{"vip-panel"}, openPanel},
        popup("vip-coupon", showCoupon),
        popup("vip-more-time", [] { gui()->presentVipExtendFreePopupLayer(moreTime(), nullptr); }),
        popup("vip-end", [] { gui()->presentVipExpirationEndsPopupLayer(nullptr); }),
        popup("vip-offer", [] { gui()->presentVipExtendOfferPopupLayer(nullptr, moreTime(), nullptr); }),
    };
}

}  // namespace host
