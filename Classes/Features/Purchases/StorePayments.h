#pragma once

#include "Classes/Features/Purchases/ExternalPurchaseResult.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"

/// What the store tells of payments, and what that means for purchases.
namespace StorePayments {

/// The only payment, or the latest for the product; null without one. The store is the device's, so it also tells of
/// payments that another player has made here: they wait for him.
ExternalPurchaseData* find(const ExternalPurchaseResult* result, long long productId);
void copy(const ExternalPurchaseData* data, PurchaseTransaction* transaction);
/// Purchases made of the store's list, each as far as its payment has come. Not those of other players.
engine::Array* recover(const ExternalPurchaseResult* result);

/// The store can name a payment anew; its receipt stays.
bool isSame(const PurchaseTransaction* one, const PurchaseTransaction* other);
/// The store can list several payments for one product. Each has an order of its own, or at least an id in the store.
bool areTwo(const PurchaseTransaction* existing, const PurchaseTransaction* recovered);
/// Adds what the store doesn't know of the purchase.
void copyMissingOrder(const PurchaseTransaction* existing, PurchaseTransaction* recovered);

}  // namespace StorePayments
