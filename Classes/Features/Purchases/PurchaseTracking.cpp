// What the tracker hears of purchases.

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"

/// What was bought, and on whose offer.
static void addPurchase(TextFields& fields, const PurchaseTransaction* transaction, const EventMessage* message) {
    // Transaction, product and message may each be missing, and the fields of a missing one are
    // left out. A null transaction also means no product.
    const auto* product = transaction ? transaction->getProduct() : nullptr;
    if (product) {
        fields.add("ProductName", product->getId());
        fields.add("price_usd", PriceUtils::getPriceUSDString(product->getPremiumPrice()));
        fields.add("originalusdprice_new", PriceUtils::getPriceUSDString(product->getOriginalPremiumPrice()));
        fields.add("PremiumPrice", product->getPremiumPrice(), 2);
        // The local price is sent only with its currency, as one text such as "4.99 EUR".
        if (const auto* code = product->getLocalizedCurrencyCode()) {
            const auto* price = StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(product->getLocalizedPrice());
            fields.add("LocalizedPrice", price->getText() + " " + code->getText());
        }
    }
    // A message given by the caller comes first. The product's payload is asked only without one,
    // and gives null if it isn't an EventMessage.
    if (!message && product)
        message = engine::cast<EventMessage>(product->getPayload());
    if (message)
        fields.add("Origin", message->getTrackedName());
    if (!transaction)
        return;
    // Indexed by PurchaseTransaction::Source, so the order must be that of the enum: User is 0 and
    // gives "Product", PersistentStorage is 2 and gives "Incomplete_DAO". A new source needs an
    // entry here, or the index runs past the end.
    static constexpr const char* sources[] = {"Product", "Incomplete_Store", "Incomplete_DAO"};
    fields.add("ProductID", transaction->getProductId());
    fields.add("InternalOrderId", transaction->getInternalOrderId());
    fields.add("transactionSource", sources[static_cast<int>(transaction->getSource())]);
    fields.addIf("ExternalCreditsOrderId", transaction->getExternalTransactionId());
}

void VizidTracker::trackPurchaseEvent(const char* name, bool success, const PurchaseTransaction* transaction,
                                      const EventMessage* message) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Without a player this event is logged and dropped, whereas trackTransactionEvent() sends its
    // event without player info.
    if (!player)
        return engine::log("Err. Fail to trackPurchaseEvent: prms = NULL");
    TextFields fields(player->getPlayerInfo());
    fields.add("Event", name);
    fields.add("purchase_status", success ? "Success" : "Fail");
    addPurchase(fields, transaction, message);
    fields.add("createdAt", TimeUtils::getCurrentTime());
    trackEvent("playerInappPurchaseMobile", fields);
}

void VizidTracker::trackTransactionEvent(const char* name, const PurchaseTransaction* transaction) {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    TextFields fields(player ? player->getPlayerInfo() : nullptr);
    // With no message given, the origin can come only from the product's payload.
    addPurchase(fields, transaction, nullptr);
    trackEvent(name, fields);
}
