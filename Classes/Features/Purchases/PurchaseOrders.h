#pragma once

#include <functional>
#include <optional>

#include "Classes/Features/Purchases/PurchaseTransaction.h"

class CreateDeviceCreditsOrderResult;
class CreateDeviceCreditsOrderService;
class SetDeviceProductConsumedResult;
class SetDeviceProductConsumedService;
class UpdateDeviceCreditsOrderResult;
class UpdateDeviceCreditsOrderService;

/// How the server knows a payment: by its order, or by the store's id when the store has lost the order.
class PaymentId {
public:
    explicit PaymentId(const PurchaseTransaction* transaction);
    bool operator==(const PaymentId&) const = default;
    bool isKnown() const { return internalOrderId > 0 || !externalTransactionId.empty(); }

private:
    long long internalOrderId;
    std::string externalTransactionId;
};

/// The purchase that a request was about. Its transaction may have been replaced when the answer comes.
class PurchaseSubject {
public:
    explicit PurchaseSubject(PurchaseTransaction* transaction) : transaction(transaction), payment(transaction) {}
    bool isSameAs(const PurchaseTransaction* other) const;
    const PaymentId& getPayment() const { return payment; }

private:
    WeakPointer<PurchaseTransaction> transaction;
    PaymentId payment;
};

/// What the server does for a purchase: it makes an order, checks the payment, and marks the order as consumed.
class PurchaseOrders : public engine::Object {
public:
    template <class Result>
    using Answer = std::function<void(const PurchaseSubject&, Result*)>;

    PurchaseOrders();
    ~PurchaseOrders() override;

    void create(PurchaseTransaction* transaction, const Answer<CreateDeviceCreditsOrderResult>& answer) const;
    /// Nothing is sent while the same payment is being checked.
    void validate(PurchaseTransaction* transaction, const Answer<UpdateDeviceCreditsOrderResult>& answer);
    void consume(PurchaseTransaction* transaction, const Answer<SetDeviceProductConsumedResult>& answer) const;

    StrongPointer<CreateDeviceCreditsOrderService> createService;
    StrongPointer<UpdateDeviceCreditsOrderService> updateService;
    StrongPointer<SetDeviceProductConsumedService> consumeService;

private:
    std::optional<PaymentId> inValidation;
};
