/*
 * Carries a purchase to the server in three calls and reports the traffic to analytics. Each
 * service gathers its arguments in a Dictionary and passes it to order, which tracks a masked copy
 * and then sends the real one. When the answer is in, read turns it into the typed result, while
 * complete keeps the raw text there and tracks it, masked if it holds one of the listed proofs.
 */
#include "Classes/Server/PurchaseServices.h"

#include "Classes/Model/Parsers/PurchaseParsers.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::CCNumber;
using engine::Dictionary;
using engine::String;
using Code = ServerAPIResultCode;

namespace {

/// What proves a purchase isn't for analytics: all but the last four characters become stars.
String* masked(const String* text) {
    std::string result = text->getText();
    // Adding 4 to the index, rather than taking it from the size, keeps the unsigned arithmetic
    // from wrapping on short texts. "ABCDEFG" becomes "***DEFG"; four characters or fewer stay as
    // they are.
    for (std::size_t index = 0; index + 4 < result.size(); ++index)
        result[index] = '*';
    return String::create(result);
}

// Both the masking and the test in complete go by this list, so a new key that carries a receipt
// or transaction id has to be added here.
constexpr const char* proofs[] = {"iReceipt", "iExternalTransactionId", "Receipt", "ExternalTransactionId"};

Dictionary* withoutProofs(const Dictionary* payload) {
    // Works on a copy because order still sends the payload with its real values.
    auto* copy = engine::cast<Dictionary>(payload->copyWithZone());
    for (const char* key : proofs)
        if (const auto* secret = payload->get<String>(key))
            copy->setObject(masked(secret), key);
    return copy;
}

void track(const std::string& event, const char* key, String* text) {
    auto* fields = Dictionary::create();
    if (text)
        fields->setObject(text, key);
    locator()->getVizidTracker()->trackEvent(event.c_str(), fields);
}

// Keeps the key in the payload with a null object as its value, where createCreditsOrderJson uses
// the text "null".
engine::Object* orNull(String* text) {
    return text ? static_cast<engine::Object*>(text) : engine::CCNull::create();
}

}  // namespace

template <class Result>
void PurchaseService<Result>::order(const char* method, const Dictionary* payload,
                                    typename PurchaseService::Delegate* delegate) {
    using Factory = RemoteMessageFactory;
    // Just the body for analytics is built from the masked copy; the next line builds the one to
    // send from the untouched payload. The event is tracked before the call, so it doesn't depend
    // on an answer.
    track(std::string(event) + "_request", "rawParams", Factory::createPayloadBasedRequestBody(withoutProofs(payload)));
    this->call(method, Factory::createPayloadBasedRequestBody(payload), delegate);
}

template <class Result>
void PurchaseService<Result>::complete(Result* result, const String* text) {
    if (text)
        result->setDataString(String::create(text->getText()));
    const auto* json = jsonObjectFrom(text ? text->getCString() : nullptr);
    // An answer with one of these keys is written anew from a masked copy; otherwise the raw text
    // is tracked word for word.
    const bool isProof = std::any_of(std::begin(proofs), std::end(proofs),
                                     [&](const char* key) { return AbstractJsonParser::hasKey(json, key); });
    track(std::string(event) + "_response", "rawResponse",
          isProof ? JSONUtils::textOf(withoutProofs(json)) : result->getDataString());
}

void CreateDeviceCreditsOrderService::createCreditsOrderJson(long long productId, String* origin, int zoneId,
                                                             double proposedAmount, String* currencyCode,
                                                             const Dictionary* piggyback, Delegate* delegate) {
    // A missing origin or currency code travels as the text "null", not as a missing key.
    auto* none = String::create("null");
    auto* payload = Dictionary::create();
    payload->setObject(CCNumber::create(productId), "iProductId");
    payload->setObject(origin ? origin : none, "iOrigin");
    payload->setObject(CCNumber::create(static_cast<long long>(zoneId)), "iZoneId");
    payload->setObject(CCNumber::create(proposedAmount), "iProposedAmount");
    payload->setObject(currencyCode ? currencyCode : none, "iProposedCurrencyCode");
    // Goes in as JSON text rather than as a nested object; SetDeviceProductConsumedService::read
    // parses such a text back from its answer. Without a piggyback the key is left out.
    if (piggyback)
        payload->setObject(JSONUtils::textOf(piggyback), "Piggyback");
    order(Methods::CREATE_CREDITS_ORDER_JSON, payload, delegate);
}

void CreateDeviceCreditsOrderService::read(CreateDeviceCreditsOrderResult* result, const String* text) {
    result->setDeviceCreditsOrder(orFail(CreditsOrderParser::parseCreateOrder(text), result, Code::EmptyResponse));
}

void UpdateDeviceCreditsOrderService::updateCreditsOrderJson(long long productId, long long internalOrderId,
                                                             String* externalTransactionId, String* externalStatusCode,
                                                             String* externalStatusCreateDate, String* errorCode,
                                                             String* errorMessage, String* receipt, double paidAmount,
                                                             String* paidCurrencyCode, Delegate* delegate) {
    auto* payload = Dictionary::create();
    payload->setObject(CCNumber::create(productId), "iProductId");
    payload->setObject(CCNumber::create(paidAmount), "iPaidAmount");
    // An id of 0 or less means there is none, and the key is left out: 42 is sent, 0 isn't. The
    // texts below keep their keys even when null.
    if (internalOrderId > 0)
        payload->setObject(CCNumber::create(internalOrderId), "iInternalOrderId");
    payload->setObject(orNull(externalTransactionId), "iExternalTransactionId");
    payload->setObject(orNull(externalStatusCode), "iExternalStatusCode");
    payload->setObject(orNull(externalStatusCreateDate), "iExternalStatusCreateDate");
    payload->setObject(orNull(errorCode), "iErrorCode");
    payload->setObject(orNull(errorMessage), "iErrorMessage");
    payload->setObject(orNull(receipt), "iReceipt");
    payload->setObject(orNull(paidCurrencyCode), "iPaidCurrencyCode");
    order(Methods::UPDATE_CREDITS_ORDER_JSON, payload, delegate);
}

void UpdateDeviceCreditsOrderService::read(UpdateDeviceCreditsOrderResult* result, const String* text) {
    auto* update = orFail(CreditsOrderParser::parseUpdateOrder(text), result, Code::EmptyResponse);
    result->setUpdateDeviceCreditsOrderCallback(update);
    auto* inventory = update ? update->getGameInventory() : nullptr;
    auto* player = inventory ? inventory->getZuvPlayer() : nullptr;
    const auto* active = locator()->getActivePlayerService()->getActivePlayer();
    if (!player || !active)
        return;
    // The answer's player comes without what the social network knows.
    const auto copy = [&](String* text, void (ZuvPlayer::*set)(String*)) {
        // Empty texts are skipped, so a gap in the active player doesn't wipe out what the answer
        // brought.
        if (!StringUtils::isStringEmpty(text))
            (player->*set)(String::create(text->getText()));
    };
    copy(active->getFirstName(), &ZuvPlayer::setFirstName);
    copy(active->getLastName(), &ZuvPlayer::setLastName);
    copy(active->getFullName(), &ZuvPlayer::setFullName);
    copy(active->getSquarePicURL(), &ZuvPlayer::setSquarePicURL);
}

void SetDeviceProductConsumedService::setConsumed(long long internalOrderId, Delegate* delegate) {
    auto* payload = Dictionary::create();
    // The key has no leading i, unlike those of the other two payloads; read looks for the same
    // spelling in the answer.
    payload->setObject(CCNumber::create(internalOrderId), "InternalOrderId");
    order(Methods::SET_PRODUCT_CONSUMED, payload, delegate);
}

void SetDeviceProductConsumedService::read(SetDeviceProductConsumedResult* result, const String* text) {
    // The word null as the whole answer counts as empty, and gets a different code from text that
    // isn't a JSON object.
    if (!text || text->getText() == "null")
        return fail(result, Code::EmptyResponse);
    const auto* json = jsonObjectFrom(text->getCString());
    if (!json)
        return fail(result, Code::NotParsed);
    if (const auto* piggyback = AbstractJsonParser::getString(json, "Piggyback"))
        result->setPiggyback(jsonObjectFrom(piggyback->getCString()));
    // Success is an order id in the answer other than 0; a 0 gives false without a failure code.
    result->setResult(AbstractJsonParser::getLongLong(json, "InternalOrderId") != 0);
}

// The template's order and complete are defined in this file, so a further result type needs its
// own line here, or the linker won't find them.
template class PurchaseService<CreateDeviceCreditsOrderResult>;
template class PurchaseService<UpdateDeviceCreditsOrderResult>;
template class PurchaseService<SetDeviceProductConsumedResult>;
