/*
 * Keeps the unfinished purchases of all players as one JSON text on disk and as a list in memory.
 * Loading parses the text into transactions, and initialize then gives them their products, so it
 * needs the games bundle. A change goes into the list first, then save rewrites the whole file
 * from it. An entry is known by its order id together with its owner. A separate outbox records
 * who made which order; deleting or clearing purchases doesn't touch it.
 */
#include "Classes/Features/Purchases/PurchaseTransactionsDAO.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::String;

namespace {

constexpr const char* listKey = "TRANSACTIONS_LIST_KEY";
constexpr const char* receiptKey = "receipt";
constexpr const char* ownerKey = "userId";

// Ties a JSON key to the getter and setter of one string. write and read both walk the table
// below, so a new row gets a string stored and restored. Renaming a key loses its value in files
// already written.
struct TextField {
    const char* key;
    String* (PurchaseTransaction::*get)() const;
    void (PurchaseTransaction::*set)(String*);
};
constexpr TextField textFields[] = {
    {"paidCurrencyCode", &PurchaseTransaction::getPaidCurrencyCode, &PurchaseTransaction::setPaidCurrencyCode},
    {"externalTransactionId", &PurchaseTransaction::getExternalTransactionId,
     &PurchaseTransaction::setExternalTransactionId},
    {"externalStatusCode", &PurchaseTransaction::getExternalStatusCode, &PurchaseTransaction::setExternalStatusCode},
    {"externalStatusCreateDate", &PurchaseTransaction::getExternalStatusCreateDate,
     &PurchaseTransaction::setExternalStatusCreateDate},
    {"errorCode", &PurchaseTransaction::getErrorCode, &PurchaseTransaction::setErrorCode},
    {"errorMessage", &PurchaseTransaction::getErrorMessage, &PurchaseTransaction::setErrorMessage},
    {receiptKey, &PurchaseTransaction::getReceipt, &PurchaseTransaction::setReceipt},
    {"internalStatusCode", &PurchaseTransaction::getInternalStatusCode, &PurchaseTransaction::setInternalStatusCode},
};

Dictionary* write(const PurchaseTransaction* transaction) {
    auto* json = Dictionary::create();
    json->setObject(CCNumber::create(transaction->getInternalOrderId()), "internalOrderId");
    json->setObject(CCNumber::create(static_cast<long long>(transaction->getCurrencyId())), "currencyId");
    json->setObject(CCNumber::create(transaction->getGrantedCoins()), "grantedCoins");
    json->setObject(CCNumber::create(transaction->getPaidAmount()), "paidAmount");
    // The state is stored as the enum's number, so reordering TransactionState would change what
    // existing files say.
    json->setObject(CCNumber::create(static_cast<long long>(transaction->getState())), "state");
    json->setObject(CCNumber::create(transaction->getProductId()), "productId");
    // A user id of 0 leaves the key out, and read then falls back to 0, so the value survives the
    // round trip.
    if (const long long userId = transaction->getOwner().getUserId())
        json->setObject(CCNumber::create(userId), ownerKey);
    for (const auto& field : textFields)
        json->setObject((transaction->*field.get)(), field.key);
    return json;
}

PurchaseTransaction* read(const Dictionary* dictionary) {
    auto* transaction = PurchaseTransaction::create(PurchaseTransaction::Source::PersistentStorage, nullptr);
    const JsonFields json(dictionary);
    transaction->setInternalOrderId(json("internalOrderId", 0));
    transaction->setCurrencyId(json("currencyId", 0));
    transaction->setGrantedCoins(json("grantedCoins", 0));
    transaction->setPaidAmount(json("paidAmount", 0));
    transaction->setState(static_cast<TransactionState>(AbstractJsonParser::getInt(dictionary, "state", 0)));
    transaction->setProductId(json("productId", 0));
    transaction->setOwner(OwningPlayer::stored(json(ownerKey, 0)));
    for (const auto& field : textFields)
        (transaction->*field.set)(dictionary->get<String>(field.key));
    return transaction;
}

// Both order id and owner must match: order 12 of one player and order 12 of another are two
// entries. Id 0 is compared like any other, so two purchases of one player that have no order yet
// count as the same entry.
std::size_t indexIn(const Array* transactions, long long internalOrderId, const OwningPlayer& owner) {
    for (unsigned index = 0; index < transactions->count(); ++index)
        if (const auto* transaction = transactions->at<PurchaseTransaction>(index);
            transaction->getInternalOrderId() == internalOrderId && transaction->getOwner() == owner)
            return index;
    return Array::notFound;
}

void put(Array* transactions, PurchaseTransaction* transaction) {
    const auto index = indexIn(transactions, transaction->getInternalOrderId(), transaction->getOwner());
    if (index == Array::notFound)
        transactions->addObject(transaction);
    else
        transactions->replaceObjectAtIndex(index, transaction);
}

/// The file's text without what proves the payments; null for a text that can't be read.
String* withoutReceipts(const String* json) {
    // Parses the text anew, so removing receipts changes neither the live transactions nor the
    // text that save writes.
    auto* root = jsonObjectFrom(json->getCString());
    const auto* transactions = root ? root->get<Array>(listKey) : nullptr;
    if (!transactions)
        return nullptr;
    for (auto* transaction : transactions->all<Dictionary>())
        transaction->removeObjectForKey(receiptKey);
    return JSONUtils::textOf(root);
}

void track(const char* event, const String* json) {
    auto* fields = Dictionary::create();
    if (json)
        fields->setObject(withoutReceipts(json), "cachedTransactions");
    locator()->getVizidTracker()->trackEvent(event, fields);
}

}  // namespace

String* PurchaseTransactionsDAO::getJsonFromTransactionsList(const Array* transactions) {
    auto* list = Array::create();
    for (const auto* transaction : transactions->all<PurchaseTransaction>())
        list->addObject(write(transaction));
    auto* root = Dictionary::create();
    root->setObject(list, listKey);
    return JSONUtils::textOf(root);
}

// Null and an empty array differ: null means no text, no readable JSON or no list in it, while an
// empty array comes from a list with nothing unfinished.
Array* PurchaseTransactionsDAO::getTransactionsListFromJson(const String* json) {
    const auto* root = json ? jsonObjectFrom(json->getCString()) : nullptr;
    const auto* list = root ? root->get<Array>(listKey) : nullptr;
    if (!list)
        return nullptr;
    auto* transactions = Array::create();
    for (const auto* entry : list->all<Dictionary>()) {
        auto* transaction = read(entry);
        if (transaction->getState() == TransactionState::Completed)
            continue;
        transaction->setIsIncompleteAndRestored(true);
        // Two entries with the same order and owner become one here: the later one wins, at the
        // place of the earlier.
        put(transactions, transaction);
    }
    return transactions;
}

// Returns the text as it was on disk, so that initialize can report even the completed entries
// that parsing leaves out.
String* PurchaseTransactionsDAO::load() {
    const auto* data = locator()->getFilesManager()->getIncompletePurchaseTransactionsData();
    auto* json = data ? String::create(std::string(data->getBytes(), data->getSize())) : nullptr;
    auto* transactions = getTransactionsListFromJson(json);
    setIncompleteTransactions(transactions ? transactions : Array::create());
    // Purchases of absent players stay in the list but give up their locks, as they wait until
    // their owner is back.
    for (auto* transaction : getIncompleteTransactions()->all<PurchaseTransaction>())
        if (!transaction->getOwner().isPresent())
            transaction->releaseLocks();
    return json;
}

void PurchaseTransactionsDAO::initialize() {
    track("purchases_dao_initialize", load());
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    for (auto* transaction : getIncompleteTransactions()->all<PurchaseTransaction>()) {
        transaction->setProduct(bundle->getProductById(transaction->getProductId()));
        const String order(std::to_string(transaction->getInternalOrderId()));
        // An id of 0 is no order yet. One that the outbox knows is left as it is, whoever owns it.
        if (transaction->getInternalOrderId() > 0 && !orders.findOwner(&order))
            keepOrder(transaction);  // an earlier version has made it
    }
}

std::vector<PurchaseTransaction*> PurchaseTransactionsDAO::getOwnTransactions() const {
    auto transactions = getIncompleteTransactions()->all<PurchaseTransaction>();
    std::erase_if(transactions, [](const auto* transaction) { return !transaction->getOwner().isPresent(); });
    return transactions;
}

bool PurchaseTransactionsDAO::isOfAnother(long long internalOrderId, const String* externalTransactionId) const {
    const String order(std::to_string(internalOrderId));
    // The outbox has the first word: if it knows the order, the recorded owner settles the answer
    // and the list isn't searched.
    if (const auto owner = orders.findOwner(&order))
        return !owner->isPresent();
    const auto transactions = getIncompleteTransactions()->all<PurchaseTransaction>();
    return std::ranges::any_of(transactions, [&](const auto* transaction) {
        // With order ids on both sides, they alone decide: a payment for order 15 isn't entry 12,
        // even if the store's ids agree. If either side has no order, as with a payment without
        // payload, the store's id is compared instead.
        const bool isSame =
            internalOrderId > 0 && transaction->getInternalOrderId() > 0
                ? transaction->getInternalOrderId() == internalOrderId
                : externalTransactionId && externalTransactionId->isEqual(transaction->getExternalTransactionId());
        return isSame && !transaction->getOwner().isPresent();
    });
}

void PurchaseTransactionsDAO::saveTransaction(PurchaseTransaction* transaction) {
    put(getIncompleteTransactions(), transaction);
    save();
}

// Compares pointers, so another object with the same order and owner doesn't take out the one in
// the list. The file is written in either case.
void PurchaseTransactionsDAO::deleteTransaction(const PurchaseTransaction* transaction) {
    auto* transactions = getIncompleteTransactions();
    const auto found = std::find(transactions->begin(), transactions->end(), transaction);
    if (found != transactions->end())
        transactions->removeObjectAtIndex(static_cast<std::size_t>(found - transactions->begin()));
    save();
}

// Reads the file first because the list may still be empty, and saving it then would wipe the
// other players' entries. Reading fills the list with new objects, so pointers taken from it
// earlier no longer match.
void PurchaseTransactionsDAO::clearAllTransactions() {
    load();  // the login comes before anything else
    auto* others = Array::create();
    for (auto* transaction : getIncompleteTransactions()->all<PurchaseTransaction>())
        if (!transaction->getOwner().isPresent())
            others->addObject(transaction);
    setIncompleteTransactions(others);
    save();
}

// Goes by order and owner, unlike deleteTransaction: true doesn't mean that this very object is in
// the list.
bool PurchaseTransactionsDAO::contain(const PurchaseTransaction* transaction) const {
    return transaction && indexIn(getIncompleteTransactions(), transaction->getInternalOrderId(),
                                  transaction->getOwner()) != Array::notFound;
}

// Without a match the index is Array::notFound, for which the lookup gives null.
PurchaseTransaction* PurchaseTransactionsDAO::getTransactionWithId(long long internalOrderId) const {
    return getIncompleteTransactions()->at<PurchaseTransaction>(
        indexIn(getIncompleteTransactions(), internalOrderId, OwningPlayer::present()));
}

// Can be called again for the same order, which is then not added twice for its owner. Trimming at
// each call keeps the outbox within the limit.
void PurchaseTransactionsDAO::keepOrder(const PurchaseTransaction* transaction) {
    constexpr std::size_t mostOrders = 100;  // the store knows what to do with a payment within days
    auto* order = String::create(std::to_string(transaction->getInternalOrderId()));
    if (!orders.find(order, transaction->getOwner()))
        orders.add(order, transaction->getOwner());
    orders.keepLatest(mostOrders);
}

void PurchaseTransactionsDAO::forgetOrder(const PurchaseTransaction* transaction) {
    const String order(std::to_string(transaction->getInternalOrderId()));
    orders.remove(orders.find(&order, transaction->getOwner()));
}

// Goes by the owner recorded with the order, not by the transaction's own. An unknown order gives
// false, just as another player's does.
bool PurchaseTransactionsDAO::isOwnOrder(const PurchaseTransaction* transaction) const {
    const String order(std::to_string(transaction->getInternalOrderId()));
    const auto owner = orders.findOwner(&order);
    return owner && owner->isPresent();
}

// Writes the entries of absent players too, since the file is replaced as a whole. The tracker
// gets the same text without receipts.
void PurchaseTransactionsDAO::save() const {
    const auto* json = getJsonFromTransactionsList(getIncompleteTransactions());
    track("purchases_dao_save", json);
    FileUtils::saveDataAtPath(json->getCString(), json->length(),
                              locator()->getFilesManager()->getIncompletePurchaseTransactionsPath());
}
