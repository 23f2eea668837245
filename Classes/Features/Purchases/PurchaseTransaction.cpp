#include "Classes/Features/Purchases/PurchaseTransaction.h"

PurchaseTransaction* PurchaseTransaction::create(Source source, ::Product* product) {
    auto* transaction = engine::autoreleased(new PurchaseTransaction);
    transaction->source = source;
    transaction->setProduct(product);
    transaction->setProductId(product ? product->getId() : 0);
    return transaction;
}
