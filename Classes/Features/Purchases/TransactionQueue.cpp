/*
 * Holds waiting purchases in an array whose front is the next to be handled: push adds at the end,
 * while top and pop work on index 0.
 */
#include "Classes/Features/Purchases/TransactionQueue.h"

using engine::Array;

PurchaseTransaction* TransactionQueue::pop() {
    auto* first = top();
    transactions->removeObjectAtIndex(0);
    return first;
}

// Compares product pointers, so an equal product in another object isn't found; the overload below
// compares ids. A null product gives false, even if a queued purchase has none.
bool TransactionQueue::contain(const Product* product) const {
    return product && std::any_of(transactions->begin(), transactions->end(), [&](const engine::Object* transaction) {
               return static_cast<const PurchaseTransaction*>(transaction)->getProduct() == product;
           });
}

bool TransactionQueue::contain(const engine::String* productId) const {
    return std::any_of(transactions->begin(), transactions->end(), [&](const engine::Object* transaction) {
        const auto* product = static_cast<const PurchaseTransaction*>(transaction)->getProduct();
        return product && product->getIdString()->isEqual(productId);
    });
}

std::size_t TransactionQueue::indexOf(const PurchaseTransaction* transaction) const {
    const auto found = std::find(transactions->begin(), transactions->end(), transaction);
    return found == transactions->end() ? Array::notFound : static_cast<std::size_t>(found - transactions->begin());
}

bool TransactionQueue::replace(const PurchaseTransaction* old, PurchaseTransaction* other) {
    const auto index = indexOf(old);
    if (index == Array::notFound)
        return false;
    // The new purchase takes over the old one's index and so keeps its turn.
    transactions->replaceObjectAtIndex(index, other);
    return true;
}
