/*
 * Splits a purchase call between a shared template and three thin classes. A class offers one
 * public method that packs its arguments and passes them to order, and overrides read for its own
 * kind of answer; the tracking in order and complete is the same for all three. The template's
 * order and complete are defined in the .cpp file, which also has to instantiate them.
 */
#pragma once

#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/TypedServerAPIService.h"

/// The three calls of a purchase: the order, the store's outcome, the consumption. Analytics hear of each request and
/// each answer, receipts and transaction ids masked. The purchase flow repeats what failed by itself.
template <class Result>
class PurchaseService : public TypedServerAPIService<Result> {
protected:
    // event is kept as a pointer, not copied, so it must outlive the service; the string literals
    // below do.
    PurchaseService(const char* name, const char* event)
        : TypedServerAPIService<Result>({.name = name, .relogins = false}), event(event) {}

    // To be used instead of call, which would send without tracking.
    void order(const char* method, const engine::Dictionary* payload, typename PurchaseService::Delegate* delegate);
    void complete(Result* result, const engine::String* text) override;

private:
    // The stem of the tracked names: "_request" and "_response" are added to it.
    const char* event;
};

class CreateDeviceCreditsOrderService : public PurchaseService<CreateDeviceCreditsOrderResult> {
public:
    CreateDeviceCreditsOrderService()
        : PurchaseService("CreateDeviceCreditsOrderService", "purchases_api_CreateDeviceCreditsOrder") {}
    // origin and currencyCode may be null and then go out as the text "null"; a null piggyback is
    // left out.
    void createCreditsOrderJson(long long productId, String* origin, int zoneId, double proposedAmount,
                                String* currencyCode, const engine::Dictionary* piggyback, Delegate* delegate);

private:
    void read(CreateDeviceCreditsOrderResult* result, const String* text) override;
};

class UpdateDeviceCreditsOrderService : public PurchaseService<UpdateDeviceCreditsOrderResult> {
public:
    UpdateDeviceCreditsOrderService()
        : PurchaseService("UpdateDeviceCreditsOrderService", "purchases_api_UpdateDeviceCreditsOrder") {}
    void updateCreditsOrderJson(long long productId, long long internalOrderId, String* externalTransactionId,
                                String* externalStatusCode, String* externalStatusCreateDate, String* errorCode,
                                String* errorMessage, String* receipt, double paidAmount, String* paidCurrencyCode,
                                Delegate* delegate);

private:
    void read(UpdateDeviceCreditsOrderResult* result, const String* text) override;
};

class SetDeviceProductConsumedService : public PurchaseService<SetDeviceProductConsumedResult> {
public:
    SetDeviceProductConsumedService()
        : PurchaseService("SetDeviceProductConsumedService", "purchases_api_SetDeviceProductConsumed") {}
    void setConsumed(long long internalOrderId, Delegate* delegate);

private:
    void read(SetDeviceProductConsumedResult* result, const String* text) override;
};
