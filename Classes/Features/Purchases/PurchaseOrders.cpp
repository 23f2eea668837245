/*
 * Sends a purchase's three server requests, to create the order, check the payment and mark it
 * consumed, and passes each answer on with the purchase it was about. Every request wraps the
 * caller's callback in a delegate that holds a PurchaseSubject made when the request is sent, so
 * the caller can tell whether a late answer still concerns its current purchase. Only the payment
 * check keeps state: the id of the payment under way, which holds back a second request for it.
 */
#include "Classes/Features/Purchases/PurchaseOrders.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/PurchaseServices.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Values.h"

using engine::Dictionary;
using engine::String;

PurchaseOrders::PurchaseOrders() = default;
PurchaseOrders::~PurchaseOrders() = default;

// The external id is left empty when there is an order, so two transactions with the same order
// compare equal even if only one has the store's id. Order 12 with id "A" gives (12, ""), order 0
// with id "A" gives (0, "A"). The second initialiser reads internalOrderId, so that member must
// stay declared first.
PaymentId::PaymentId(const PurchaseTransaction* transaction)
    : internalOrderId(transaction->getInternalOrderId()),
      externalTransactionId(internalOrderId > 0 ? "" : textOf(transaction->getExternalTransactionId())) {}

bool PurchaseSubject::isSameAs(const PurchaseTransaction* other) const {
    // Two payments without any id are both (0, "") and would compare equal, hence the isKnown()
    // test. Until there is an id, only the very same object matches.
    return other && (other == transaction.getObject() || (payment.isKnown() && PaymentId(other) == payment));
}

template <class Result>
static ClosureDelegate<Result*>* delegateFor(PurchaseTransaction* transaction,
                                             const PurchaseOrders::Answer<Result>& answer) {
    // The subject is built now and not when the answer comes, so it keeps the payment id of the
    // moment of sending even if the transaction later gets an order or is gone.
    return ClosureDelegate<Result*>::create(
        [subject = PurchaseSubject(transaction), answer](Result* result) { answer(subject, result); });
}

// ---- The order

/// The sale that has led to the purchase, or null.
static const EventMessage* saleOf(const PurchaseTransaction* transaction) {
    const auto* product = transaction->getProduct();
    return product ? engine::cast<const EventMessage>(product->getPayload()) : nullptr;
}

static String* originOf(const EventMessage* sale) {
    if (!sale)
        return nullptr;
    const auto* quickBetName = sale->getMessageNameForQuickBet();
    const std::string name = textOf(quickBetName ? quickBetName : sale->getName());
    // A retriggered sale gets its own origin: "SALE" becomes "SALE_TIMER_REOPEN".
    return String::create(sale->getRetriggered() ? name + "_TIMER_REOPEN" : name);
}

static Dictionary* piggybackOf(const EventMessage* sale) {
    if (!sale)
        return nullptr;
    auto* piggyback = Dictionary::create();
    piggyback->setObject(engine::CCNumber::create(static_cast<long long>(sale->getIdValue())), "SrcMessageId");
    const auto* behavior = sale->getData() ? sale->getData()->getSpecialBehavior() : nullptr;
    if (behavior)
        piggyback->setObject(behavior->getPostPurchaseEvent(), "PostPurchaseEvent");
    return piggyback;
}

static int openGameZoneId() {
    const auto* zone = locator()->getControllers()->getGameZoneLauncher()->getLastLaunchedGameZone();
    // The last launched zone counts only while a game is open, otherwise the order gets 0.
    return zone && locator()->getGUIManager()->isInGame() ? zone->getZoneId() : 0;
}

void PurchaseOrders::create(PurchaseTransaction* transaction,
                            const Answer<CreateDeviceCreditsOrderResult>& answer) const {
    const auto* product = transaction->getProduct();
    const auto* sale = saleOf(transaction);
    // An order doesn't need a product or a sale: without a product the price is 0 and the currency
    // null, without a sale the origin and the piggyback are null.
    createService->createCreditsOrderJson(
        transaction->getProductId(), originOf(sale), openGameZoneId(), product ? product->getLocalizedPrice() : 0,
        product ? product->getLocalizedCurrencyCode() : nullptr, piggybackOf(sale), delegateFor(transaction, answer));
}

// ---- The payment

void PurchaseOrders::validate(PurchaseTransaction* transaction, const Answer<UpdateDeviceCreditsOrderResult>& answer) {
    const PaymentId payment(transaction);
    // An empty inValidation equals no payment, so the first request goes through. For a repeated
    // one the new answer callback is dropped, and the first request's callback reports the result.
    if (inValidation == payment)
        return;
    inValidation = payment;
    const auto received = [self = WeakPointer(this), answer](const PurchaseSubject& subject,
                                                             UpdateDeviceCreditsOrderResult* result) {
        // If payment B has been sent since, A's late answer must not clear B's mark. The mark goes
        // before the answer is called, so that the answer can validate the same payment again.
        if (self && self->inValidation == subject.getPayment())
            self->inValidation.reset();
        answer(subject, result);
    };
    // The result type is spelled out because it can't be deduced from a lambda.
    updateService->updateCreditsOrderJson(
        transaction->getProductId(), transaction->getInternalOrderId(), transaction->getExternalTransactionId(),
        transaction->getExternalStatusCode(), transaction->getExternalStatusCreateDate(), transaction->getErrorCode(),
        transaction->getErrorMessage(), transaction->getReceipt(), transaction->getPaidAmount(),
        transaction->getPaidCurrencyCode(), delegateFor<UpdateDeviceCreditsOrderResult>(transaction, received));
}

void PurchaseOrders::consume(PurchaseTransaction* transaction,
                             const Answer<SetDeviceProductConsumedResult>& answer) const {
    consumeService->setConsumed(transaction->getInternalOrderId(), delegateFor(transaction, answer));
}
