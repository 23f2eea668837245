#include "Classes/Features/Purchases/PurchaseTransactionManager.h"

#include "Engine/Base/Unfinished.h"

bool PurchaseTransactionManager::isBusy() const {
    UNFINISHED("purchases");
    return false;
}

void PurchaseTransactionManager::add(Product*) {
    UNFINISHED("purchases");
}

PurchaseTransaction* PurchaseTransactionManager::getActiveTransaction() const {
    UNFINISHED("purchases");
    return nullptr;
}
