/*
 * Runs the coin flight over a lit copy of the balance and adds the credits while it lasts. Setup
 * opens the overlay, takes a hold on the balance and starts the flight. The first coin to arrive
 * ends the hold, and 1.5 seconds after the last one the overlay closes. The credits follow a timer
 * of their own, 1.5 seconds after the setup, and not the coins.
 */
#include "Classes/GUI/Widgets/BalanceCoinsAnimationLayer.h"

#include "Classes/Model/Messages/VisualsModel.h"

using engine::Rect;

static constexpr double afterglow = 1.5;

bool BalanceCoinsAnimationLayer::init(Rect source, Rect destination, double total, CollectedCoinsAnimationType type,
                                      CollectedCoinsAnimationDelegate* delegate, int coinsCount, bool playSound,
                                      bool hideDim, bool ignoreCollect) {
    openOverlay(chooseDuplicate("Balance", "BalanceLobby"), hideDim);
    balanceLock = locator()->getControllers()->getVisualsModelController()->holdBalance();
    lightUp(true);
    showDuplicate();
    if (const auto* original = rootOfOriginal(&HUDController::getBalanceNodeController); original && getDuplicate())
        getDuplicate()->setDesiredPosition(original->convertToWorldSpaceAR({-original->getContentSize().width / 2, 0}));
    if (!init("_default", source, placeOrTarget(destination), total, type, delegate, coinsCount, playSound, hideDim,
              ignoreCollect)) {
        // No coin will arrive to end the hold, so a failed start takes back the overlay, the glow
        // and the hold itself.
        closeOverlay();
        lightUp(false);
        balanceLock = nullptr;
        return false;
    }
    if (!ignoreCollect)
        scheduleOnce(&BalanceCoinsAnimationLayer::collectDelayed, afterglow);
    return true;
}

void BalanceCoinsAnimationLayer::lightUp(bool light) {
    const auto* bar = getElement();
    if (!bar)
        return;
    if (auto* background = bar->getBackgroundNode(); background && light)
        background->setColor(barColor());
    if (auto* glow = bar->getOuterGlow())
        glow->setVisible(light);
}

void BalanceCoinsAnimationLayer::collectDelayed(float) {
    updatePlayer([this](ZuvPlayer& player) { player.setCredits(player.getCredits() + getTotalBalanceChange()); });
}

void BalanceCoinsAnimationLayer::notifyDelegate() {
    // Runs for each coin, but only the first finds a hold to release, and does so before the
    // delegate hears of it.
    balanceLock = nullptr;
    OverlayCoinsAnimationLayer::notifyDelegate();
}

void BalanceCoinsAnimationLayer::allCoinsArrived() {
    scheduleOnce(&BalanceCoinsAnimationLayer::closeAndLeave, afterglow);
}
