/*
 * Empties the player's balance and later lets an amount fly back into it as coins. Nothing is
 * remembered in between: the caller keeps the answered number and hands it back.
 */
#include "Classes/Features/DynamicPopups/WelcomeBonusUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/ZuvPlayer.h"
#include "Classes/Server/Analytics/VizidTracker.h"

double WelcomeBonusUtils::pushPlayerBalance() {
    auto* service = locator()->getActivePlayerService();
    const auto* player = service->getActivePlayer();
    // The amount is read before it is deducted, for afterwards it would be gone; without an active
    // player it is 0, and so is the change.
    const double credits = player ? player->getCredits() : 0;
    service->increasePlayerBalance(-credits);
    return credits;
}

void WelcomeBonusUtils::popPlayerBalance(engine::Node* node, double amount, bool track,
                                         CollectedCoinsAnimationDelegate* delegate) {
    const bool creditsItself = delegate;  // else the player gets them back when they arrive
    locator()->getGUIManager()->presentOverlayBalanceAnimation(
        node, amount, {.delegate = delegate, .playSound = true, .ignoreCollect = creditsItself});
    if (track)
        locator()->getVizidTracker()->trackWelcomeBonusCollectedEvent(amount, false);
}
