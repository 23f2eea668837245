/*
 * Plays the two bonuses of the lobby, from the button that opens each to the credits that arrive
 * in the balance. Both functions hold on to their popup, press its buttons and wait for a state
 * that shows the next step has been reached, since the pictures have to catch certain moments. The
 * balance is read before the spin, so a higher one later shows that the prize has been paid.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/Lobby/LobbySceneLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Nodes/ParticleSystem.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

double getBalance() {
    return locator()->getActivePlayerService()->getActivePlayer()->getCredits();
}

/// The reels, what they win, and its way to the balance.
void playDailyBonus(Tour& tour) {
    tour.getLobby()->onDailyBonusBtnClicked(nullptr);
    // The strong pointer keeps the popup valid for the conditions below, which read it while the
    // game goes on.
    const StrongPointer<DailyBonusPopupLayer> popup = tour.waitForA<DailyBonusPopupLayer>("the daily bonus");
    tour.takePopup("daily-bonus", 4);
    const double before = getBalance();
    tour.press(popup->getSpinBtn(), "button to spin");
    tour.wait(1.5f);
    tour.takePopup("daily-bonus-spins", 0);
    const auto isSummaryShown = [&] { return popup->getSummaryNode()->isVisible(); };
    // The win is recognised by its particles: the first ParticleSystem found under the slot
    // machine's node ends the wait. The picture has to be taken before the summary appears.
    tour.waitFor("the win", [&] {
        return NodeUtils::findRecursively(popup->getSlotMachineNode(), [](engine::Node* node) {
            return dynamic_cast<engine::ParticleSystem*>(node) != nullptr;
        });
    });
    tour.takePopup("daily-bonus-win");
    tour.waitFor("the summary", isSummaryShown);
    tour.takePopup("daily-bonus-summary", 1.8f);
    tour.press(popup->getPayTableBtn(), "button of the pay table");
    tour.takePopup("daily-bonus-prizes");
    tour.press(popup->getBackBtn(), "button back");
    tour.press(popup->getCollectBtn(), "button to collect");
    tour.wait(1.5f);
    tour.take("daily-bonus-coins", tour.getLobby());
    tour.waitFor("the win on the balance", [&] { return getBalance() > before; });
}

/// The wheel, with an offer on the way, and the extra reel.
void playSpecialBonus(Tour& tour) {
    tour.getLobby()->onSpecialBonusBtnClicked(nullptr);
    const StrongPointer<SpecialBonusPopupLayer> popup = tour.waitForA<SpecialBonusPopupLayer>("the special bonus");
    tour.takePopup("special-bonus", 3);
    const double before = getBalance();
    tour.press(popup->getSpinBtn(), "button to spin");
    tour.takePopup("special-bonus-offer", 1.8f);
    // An offer may come up at any step, so each check first closes the one that is there and then
    // looks at the awaited node.
    const auto playUntilShown = [&](const engine::Node* node) {  // and buy nothing
        tour.waitFor("the next step of the bonus", [&] {
            if (popup->getProductLayer())
                tour.tap(popup->getProductLayer()->getCloseBtn());
            return node->isVisible();
        });
    };
    playUntilShown(popup->getWheelSectorAnimationCCB());
    tour.takePopup("special-bonus-wheel", 0.5f);
    playUntilShown(popup->getRewardAnimationCCB());
    tour.takePopup("special-bonus-reward", 5);
    tour.press(popup->getCollectBtn(), "button to collect");
    tour.waitFor("the prize on the balance", [&] { return getBalance() > before; });
    // Ends as soon as the pointer to the layer isn't null.
    tour.waitFor("the offer of another spin", [&] { return popup->getSpecialBonusAdLayer(); });
    tour.takePopup("special-bonus-again", 4);
}

}  // namespace

// The first name of each list also stands for the walk as a whole, in messages and as the name of
// its folder when pictures are compared.
Walks bonusWalks() {
    return {
        {{"daily-bonus", "daily-bonus-spins", "daily-bonus-win", "daily-bonus-summary", "daily-bonus-prizes",
          "daily-bonus-coins"},
         playDailyBonus},
        {{"special-bonus", "special-bonus-offer", "special-bonus-wheel", "special-bonus-reward", "special-bonus-again"},
         playSpecialBonus},
    };
}

}  // namespace host
