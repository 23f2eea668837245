/*
 * Carries purchases, unfinished purchases and price requests to the phone's store as messages and
 * turns the answers into objects for the callers. For the two kinds of purchase requests one
 * target and one selector are remembered, and a later request replaces them. Price requests wait
 * in a queue instead: one is with the store at a time, and its answer, or finding that nothing has
 * to be asked, sends the next. The id of the product being bought is also saved in the settings,
 * so that an answer can be matched after a restart.
 */
#include "Classes/Features/Purchases/ExternalPurchaseService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Dictionary;
using engine::log;
using engine::String;

static constexpr const char* group = "PurchaseSelectors";

ExternalPurchaseService::ExternalPurchaseService() {
    NDKHelper::AddSelector(group, "externalPurchaseFlowRequested",
                           &ExternalPurchaseService::externalPurchaseFlowRequested, this);
}

ExternalPurchaseService::~ExternalPurchaseService() {
    // The selectors were registered with this object as their target, so they must not outlive it.
    NDKHelper::RemoveSelectorsInGroup(group);
}

static ::Product* findProduct(long long id) {
    return locator()->getGamesModel()->getGamesBundle()->getProductById(id);
}

// ---- A purchase

void ExternalPurchaseService::executePurchase(::Product* product, engine::Object* target, ResultSelector selector) {
    executePurchase(product, nullptr, target, selector);
}

void ExternalPurchaseService::executePurchase(::Product* product, String* orderId, engine::Object* target,
                                              ResultSelector selector) {
    // Without a product nothing is stored or sent, and the selector isn't called.
    if (!product)
        return REPORT_ASSERTION("The store needs a product");
    setPurchaseTarget(target);
    setPurchaseSelector(selector);
    setProduct(product);
    // The product itself is held in memory only. The saved id lets purchaseComplete find it again
    // if the application ends before the answer comes.
    SettingsManager::setSavedStoreId(product->getId());
    TextFields parameters;
    parameters.add("purchaseId", product->getId());
    parameters.add("externalProductId", product->getExternalProductId());
    parameters.addIf("internalOrderId", orderId);
    SendMessageForAnswer(group, "executePurchase", &ExternalPurchaseService::purchaseComplete, this, parameters);
}

/// The product that was in the store when the application ended.
static ::Product* findSavedProduct() {
    // Zero stands for no saved purchase; purchaseComplete writes it at its end, after the
    // purchases have been read with the help of this id.
    const long long id = SettingsManager::getSavedStoreId();
    log("<purchase> purchaseComplete --- getSavedStoreId = %lld", id);
    auto* product = id > 0 ? findProduct(id) : nullptr;
    if (product)
        log("<purchase> purchaseComplete --- productId > 0 product = %lld", product->getId());
    return product;
}

/// What all answers tell of a purchase; other values than texts don't count.
ExternalPurchaseData* ExternalPurchaseService::readPurchase(const Dictionary* purchase) const {
    auto* data = ExternalPurchaseData::create();
    data->setProduct(getProduct());
    data->setExternalTransactionId(purchase->get<String>("externalTransactionId"));
    data->setExternalStatusCode(purchase->get<String>("externalStatusCode"));
    data->setExternalStatusCreateDate(purchase->get<String>("externalStatusCreateDate"));
    data->setErrorCode(purchase->get<String>("errorCode"));
    data->setErrorMessage(purchase->get<String>("errorMessage"));
    data->setReceipt(purchase->get<String>("receipt"));
    data->setProposedCurrencyCode(purchase->get<String>("currency"));
    // The price comes as text, such as "4.99", which gives 4.99. Without it the amount keeps its
    // default of 0.
    if (const auto* price = purchase->get<String>("price"))
        data->setProposedAmount(price->doubleValue());
    return data;
}

void ExternalPurchaseService::purchaseComplete(engine::Object* answer) {
    const auto* parameters = engine::cast<Dictionary>(answer);
    // The answer is either a dictionary already or a JSON text that holds the dictionary under
    // "calling_method_params".
    if (const auto* text = engine::cast<String>(answer))
        parameters = AbstractJsonParser::getDictionary(jsonObjectFrom(text->getCString()), "calling_method_params");
    if (parameters) {
        log("<purchase> purchaseComplete ---");
        auto* result = ExternalPurchaseResult::create();
        result->setPurchases(
            listOf(leadingObjects(parameters->get<Array>("purchases")), [this](const Dictionary* purchase) {
                auto* data = readPurchase(purchase);
                // After a restart no product has been set in this object, so the one whose id was
                // saved takes its place. It can still be null when that id is unknown.
                if (!data->getProduct()) {
                    log("<purchase> purchaseComplete --- product == NULL");
                    data->setProduct(findSavedProduct());
                }
                return data;
            }));
        const auto target = std::exchange(storedPurchaseTarget, nullptr);  // it may ask again at once
        std::exchange(storedPurchaseSelector, nullptr).call(target, result);
    }
    log("<purchase> setSavedStoreId cleared");
    SettingsManager::setSavedStoreId(0);
}

void ExternalPurchaseService::finishPurchaseTransaction(String* transactionId) {
    if (!transactionId || transactionId->isEmpty())
        return;
    TextFields parameters;
    parameters.add("transactionId", transactionId);
    SendMessageWithParams("finishPurchaseTransaction", parameters);
}

// The store itself can start a purchase. Its "sku" has to be a text with our numeric product id;
// without it, or when no product has that id, the request is dropped. Otherwise the last
// interstitial shown goes along as the payload, and the transaction manager takes over.
void ExternalPurchaseService::externalPurchaseFlowRequested(engine::Object* parameters) {
    const auto* fields = engine::cast<Dictionary>(parameters);
    const auto* id = fields ? fields->get<String>("sku") : nullptr;
    auto* product = id ? findProduct(id->longLongValue()) : nullptr;
    if (!product)
        return;
    product->setPayload(locator()->getControllers()->getDynamicPopupsController()->getLastInterstitialShown());
    locator()->getPurchaseTransactionManager()->add(product);
}

// ---- Purchases that were never finished

void ExternalPurchaseService::requestForIncompletePurchases(engine::Object* target, ResultSelector selector) {
    setRequestIncompleteTarget(target);
    setRequestIncompleteSelector(selector);
    SendMessageForAnswer(group, "requestForIncompletePurchases", &ExternalPurchaseService::incompletePurchaseReceived,
                         this);
}

void ExternalPurchaseService::incompletePurchaseReceived(engine::Object* answer) {
    log("incompletePurchaseReceived called");
    const auto* parameters = engine::cast<Dictionary>(answer);
    if (!parameters)
        return;
    auto* result = ExternalPurchaseResult::create();
    result->setPurchases(
        listOf(leadingObjects(parameters->get<Array>("purchases")), [this](const Dictionary* purchase) {
            auto* data = readPurchase(purchase);
            // There may be no product in memory for these, so the receiver gets the product's id
            // and the payload as they were sent.
            data->setProductId(purchase->get<String>("purchaseId"));
            data->setPayload(purchase->get<String>("payload"));
            return data;
        }));
    // A missing "success" leaves the default, true. When it is there, the exact text "true" counts
    // as success and everything else as failure.
    if (const auto* success = parameters->get<String>("success"))
        result->setSuccess(success->getText() == "true");
    // Target and selector are emptied before the call, so that a new request made from within the
    // callback isn't wiped out afterwards.
    const auto target = std::exchange(storedRequestIncompleteTarget, nullptr);
    std::exchange(storedRequestIncompleteSelector, nullptr).call(target, result);
}

// ---- Prices

static bool arePricesLocalized() {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    return configuration && configuration->isLocalizedPricesEnabled();
}

void ExternalPurchaseService::getLocalizedPriceForProducts(Array* products, engine::Object* target,
                                                           ProductsSelector selector) {
    if (!target)
        return;
    // In these cases the products go back at once and unchanged. While the store is silent nothing
    // joins the queue, so nobody has to sit through the wait again.
    if (!products || products->isEmpty() || !arePricesLocalized() || isStoreSilent)
        return selector.call(target, products);
    priceRequests.push_back({products, {target, selector}});
    requestNextPrices();
}

static engine::Scheduler* timers() {
    return engine::Director::sharedDirector()->getScheduler();
}

void ExternalPurchaseService::requestNextPrices() {
    constexpr double patience = 10;  // the player sees nothing but a spinner meanwhile
    // The order of the two tests matters: with an empty queue the flag must stay false, or the
    // next request would never be sent. If it was already true, an answer is still due, and
    // pricesReceived will come back here.
    if (priceRequests.empty() || std::exchange(isStoreAskedForPrices, true))
        return;
    auto* ids = Array::create();
    // A currency code marks a product that already has its price. Of three products with one
    // priced, two ids are sent.
    for (const auto* product : priceRequests.front().products->all<::Product>())
        if (!product->getLocalizedCurrencyCode())
            ids->addObject(product->getExternalProductIdString());
    // Everything is priced already. The flag has just been set, so pricesReceived accepts this as
    // an answer, calls the caller back and goes on to the next request.
    if (ids->isEmpty())
        return pricesReceived(nullptr);
    auto* parameters = Dictionary::create();
    parameters->setObject(ids, "productIds");
    // The timer starts before the message goes out, so that an answer arriving during the sending
    // finds a timer to stop.
    timers()->scheduleSelectorOnce(&ExternalPurchaseService::waitNoLongerForPrices, this, patience, false);
    SendMessageForAnswer(group, "requestForPrice", &ExternalPurchaseService::pricesReceived, this, parameters);
}

/// The offers can be shown without them. Should they still come, they are there for the next time.
void ExternalPurchaseService::waitNoLongerForPrices(float) {
    // Set before the callers are answered: one that asks again from its callback is then served at
    // once, instead of adding to the queue while the loop walks through it. The requests stay
    // queued, so that a late answer still finds its products at the front.
    isStoreSilent = true;
    for (auto& [products, caller] : priceRequests)
        caller.answer(products);
}

/// False when the store doesn't know the product. Half a price changes nothing.
static bool readPrice(::Product* product, const Dictionary* answer) {
    // The caller has made sure that "products" is a dictionary. Its keys are the external product
    // ids.
    const auto* entry =
        answer->get<Dictionary>("products")->get<Dictionary>(product->getExternalProductIdString()->getText());
    if (!entry && product->getLocalizedCurrencyCode())
        return true;  // an earlier answer had its price: nobody has asked for it again
    if (!entry) {
        log("<purchase><external>Failed to get data for product: %lld", product->getId());
        return false;
    }
    const auto* price = entry->get<String>("price");
    auto* formatted = entry->get<String>("formatted");
    // Number and formatted text are set together or not at all, so a product never shows one
    // without the other. An incomplete entry still returns true and isn't reported as missing.
    if (price && formatted) {
        product->setLocalizedCurrencyCode(answer->get<String>("currencyCode"));
        product->setLocalizedCurrencySymbol(answer->get<String>("currencySymbol"));
        product->setLocalizedPrice(price->doubleValue());
        product->setLocalizedPriceString(formatted);
    }
    const auto* raw = answer->get<String>("raw");
    log("<purchase><external>Received data for product: %lld, price: %s, raw: %s", product->getId(),
        price ? price->getCString() : "NULL", raw ? raw->getCString() : "NULL");
    return true;
}

void ExternalPurchaseService::pricesReceived(engine::Object* object) {
    // An answer that nobody waits for is ignored; the queue may be empty then, and front() needs
    // an element. Clearing the flag here also lets a callback send a new request.
    if (!std::exchange(isStoreAskedForPrices, false))
        return;
    isStoreSilent = false;
    timers()->unscheduleSelector(&ExternalPurchaseService::waitNoLongerForPrices, this);
    // The request is copied and taken out before its caller is answered, because the callback may
    // add requests of its own. The copy keeps the products alive until the end.
    auto [products, caller] = priceRequests.front();
    priceRequests.pop_front();
    const auto* answer = engine::cast<Dictionary>(object);
    const auto* prices = answer ? answer->get<Dictionary>("products") : nullptr;
    auto* missing = Array::create();
    // Three cases: prices came and are read one by one; an answer came without prices, so each
    // product still unpriced counts as missing; or there was no answer, and nothing is reported.
    if (prices && !prices->isEmpty()) {
        for (auto* element : *products) {
            auto* product = engine::cast<::Product>(element);
            if (!product)
                log("<purchase><external>NULL product");
            else if (!readPrice(product, answer))
                missing->addObject(product);
        }
    } else if (answer) {
        for (auto* product : products->all<::Product>())
            if (!product->getLocalizedCurrencyCode())
                missing->addObject(product);
        log("<purchase><external>Failed to get data for product: %lld", getProduct() ? getProduct()->getId() : -1LL);
        log("<purchase><external>Initial products available: %d", 1);
        log("<purchase><external>Products in response available: %d", prices != nullptr);
    }
    if (!missing->isEmpty())
        reportMissingPrices(missing, answer);
    caller.answer(products);
    // If the callback has already sent the next request, the flag is set again and this call does
    // nothing.
    requestNextPrices();
}

void ExternalPurchaseService::reportMissingPrices(const Array* missing, const Dictionary* answer) const {
    std::string text = "The following products are not found in store:";
    for (const auto* product : missing->all<::Product>())
        text += " " + std::to_string(product->getId()) + ",";
    // Removes the comma after the last id: products 12 and 15 end the text with "store: 12, 15".
    // The list must not be empty, or the colon would go instead.
    text.pop_back();
    log("%s", text.c_str());
    // Fetched without a type, so that "response null" means that there is no value at all, not one
    // of another type.
    const auto* prices = answer ? answer->objectForKey("products") : nullptr;
    const auto* entries = engine::cast<const Dictionary>(prices);
    const auto* raw = answer ? answer->get<String>("raw") : nullptr;
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(
        String::create("GetLocalizedPricesFromStore"),
        String::createWithFormat("%s, response null: %d, response empty: %d, data null: %d, raw: %s", text.c_str(),
                                 !prices, entries && entries->isEmpty(), !answer, raw ? raw->getCString() : ""));
}
