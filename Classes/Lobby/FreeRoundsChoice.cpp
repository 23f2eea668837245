/*
 * Lets the player choose the game for free rounds from a coupon or a gift, and starts it once a
 * gift has been accepted. Claiming either one turns the choice mode on, and chooseGame turns it
 * off. For a gift it also sends the chosen zone to the server, whose answer comes to
 * acceptGiftSucceded and ends in a launch or in giftNotAccepted. The gift and the game are kept
 * between these steps and cleared when they are used up.
 */
#include "Classes/Lobby/FreeRoundsChoice.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameInventory.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Text/TextFields.h"

bool FreeRoundsChoice::init(AbstractVoidDelegate1<bool>* choiceCallback, AbstractVoidDelegate0* refusalCallback) {
    choiceChanged = choiceCallback;
    giftRefused = refusalCallback;
    return true;
}

// ---- The choice

void FreeRoundsChoice::enableChooseFreeRoundsGameMode(bool enable) {
    // Repeated calls with the same value do nothing, so the lock is taken and released in pairs
    // and the callback hears of real changes only.
    if (std::exchange(freeRoundsGameModeEnabled, enable) == enable)
        return;
    choiceChanged->execute(enable);
    if (enable)
        return messagesLocker.acquireLock();
    messagesLocker.releaseLock();
    // Asked for after the lock is released, and thus each time the mode ends.
    locator()->getLobbyEngine()->displayNextClaimedCoupon();
}

void FreeRoundsChoice::claimFreeRoundsCouponIfAvailable() {
    if (!getGameCoupon() || !getGameCoupon()->isFreeRoundsRewardType())
        return;
    if (!locator()->getLobbyEngine()->getIsLoginSequence())
        locator()->getGUIManager()->dismissAllPopupLayers(0);
    enableChooseFreeRoundsGameMode(true);
}

// True means that a gift is on its way to the server, and the launch follows from its answer.
// False means that no gift was held; a coupon for free rounds is then dropped. With both present
// the gift goes first and the coupon stays. For a gift the zone must not be null.
bool FreeRoundsChoice::chooseGame(GameZone* zone) {
    enableChooseFreeRoundsGameMode(false);
    if (const auto* gift = getFreeRoundsGift()) {
        // Stored before the request, because playFreeRounds takes the game from here when the
        // answer arrives.
        setFreeRoundsGame(zone);
        giftSpinner.show("Attempting to accept gift");
        locator()->getLobbyEngine()->acceptGift(gift->getRequestId(), zone->getZoneId(),
                                                DELEGATE(this, acceptGiftSucceded));
        return true;
    }
    if (getGameCoupon() && getGameCoupon()->isFreeRoundsRewardType())
        setGameCoupon(nullptr);
    return false;
}

// ---- Gifts

static void trackGift(const std::string& label) {
    locator()->getGATracker()->trackEvent("Collect Gift", "Gift Accept Succeed", label.c_str());
}

static const char* labelOf(const PendingRequest* gift) {
    // No gift is treated like free coins, which the default case names.
    switch (gift ? gift->getGiftType() : GiftType::FreeCoins) {
        case GiftType::Free5Spins:
            return "Free 5 Rounds";
        case GiftType::Free10Spins:
            return "Free 10 Rounds";
        case GiftType::Free15Spins:
            return "Free 15 Rounds";
        case GiftType::Free20Spins:
            return "Free 20 Rounds";
        case GiftType::FreeSpins:
            return "Free Rounds";
        default:
            return "Free Coins";
    }
}

void FreeRoundsChoice::collectGift(PendingRequest* request) {
    // Keeps the request alive until the end, even if removing it from the player's list drops the
    // last other reference.
    const StrongPointer<PendingRequest> kept = request;
    auto* engine = locator()->getLobbyEngine();
    // Coins need no game, so they are accepted at once and never stored as the gift that awaits a
    // choice.
    if (request->getGiftType() == GiftType::FreeCoins) {
        engine->acceptGift(request->getRequestId(), DELEGATE(this, acceptGiftSucceded));
    } else {
        if (!engine->getIsLoginSequence())
            locator()->getGUIManager()->dismissAllPopupLayers(0);
        // Set before the mode is turned on, so that whoever reacts to the change already finds the
        // gift.
        setFreeRoundsGift(request);
        enableChooseFreeRoundsGameMode(true);
    }
    locator()->getActivePlayerService()->removePendingRequest(request);
}

void FreeRoundsChoice::acceptGiftSucceded(AcceptGiftResult* result) {
    const bool isSuccess = result && result->isSuccess();
    const auto* inventory = isSuccess ? result->getGameInventory() : nullptr;
    const auto* product = isSuccess ? result->getProduct() : nullptr;
    // An answer without a product may still carry an inventory, whose id leads to the product in
    // the games bundle.
    if (!product && inventory)
        product = locator()->getGamesModel()->getGamesBundle()->getProductById(inventory->getId());
    const bool isFreeRounds =
        product && (product->getFreePlaysFromProductData() > 0 || textOf(product->getTypeName()) == "FreeMoves");
    // Hidden before the outcome is looked at, so that it goes away after a failure too.
    giftSpinner.hide();
    if (!isSuccess)
        return giftNotAccepted(result);
    if (isFreeRounds) {
        trackGift(engine::format("Free %d Rounds", product->getFreePlaysFromProductData()));
        playFreeRounds();
    } else if (product && (product->getCreditsFromProductData() > 0 || textOf(product->getName()) == "FreeCoins")) {
        trackGift("Free Coins");
    } else {
        fallbackToOldAcceptGiftMethod();
    }
}

/// Whom the server wasn't reached for chooses the game again.
void FreeRoundsChoice::giftNotAccepted(const AcceptGiftResult* result) {
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    giftRefused->execute();
    // Free coins leave no gift behind, so there is no choice to repeat.
    if (!getFreeRoundsGift())
        return;
    setFreeRoundsGame(nullptr);
    // The gift is kept only for this code, and the player chooses again. Any other failure, a
    // missing result included, gives it up.
    if (result && result->getResultCode() == ServerAPIResultCode::ServerNotReached)
        enableChooseFreeRoundsGameMode(true);
    else
        setFreeRoundsGift(nullptr);
}

/// The server doesn't say what the gift was.
void FreeRoundsChoice::fallbackToOldAcceptGiftMethod() {
    // The label has to be read first, as playFreeRounds clears the gift.
    trackGift(labelOf(getFreeRoundsGift()));
    playFreeRounds();
}

void FreeRoundsChoice::playFreeRounds() {
    // A strong reference of its own, since the next line drops the stored one. Both fields are
    // empty before the launch, and without a chosen game nothing starts.
    const StrongPointer<GameZone> zone = getFreeRoundsGame();
    setFreeRoundsGame(nullptr);
    setFreeRoundsGift(nullptr);
    if (zone)
        locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
}
