#pragma once

#include "Classes/Model/Messages/EventMessageSale.h"
#include "Classes/Model/Product.h"

class EventMessage;

/// Finds the products that a sale offers: those that it names, or some of the right size for what the player usually
/// pays.
class DynamicPopupProductSelectionStrategy : public engine::Object {
public:
    using Array = engine::Array;
    using Sale = EventMessageSale;
    using Comparison = EventMessageSaleSmartComparisonType;
    using Boxes = EventMessageSaleBoxesType;

    SIMPLE_CREATE(DynamicPopupProductSelectionStrategy)
    virtual bool init() { return true; }

    /// In the order in which they are offered; null when the message sells nothing.
    Array* selectProducts(const EventMessage* message) const;
    Array* selectProducts(const Sale* sale) const;

    Array* selectProductsById(const Sale* sale) const {
        return sale ? selectProductsById(sale->getProductId()) : nullptr;
    }
    Array* selectProductsById(long long id) const;
    /// What the player may buy of one of the sale's categories, the cheapest first; null without that category.
    Array* selectProductsByCategoryIndex(const Sale* sale, unsigned index) const;
    /// One product of each category, around what the player usually pays.
    Array* selectProductsBasedOnSmartComparison(const Sale* sale) const {
        return sale ? selectProductsBasedOnSmartComparison(sale, sale->getSmartComparisonType()) : nullptr;
    }
    Array* selectProductsBasedOnSmartComparison(const Sale* sale, Comparison type) const;

    // ---- What the player usually pays

    double findBaseComparisonDepositValue(const Sale* sale) const;
    /// The deposit that the sale names; -1 when it names none.
    static double findDefaultComparisonDepositValue(const Sale* sale);

    // ---- The parts of the comparison. Products are sorted, the cheapest first; an answer is null without any.

    /// `categories` are arrays of products.
    static Array* combineProductsFromCategoriesAscending(const Array* categories);
    static Product* getTargetProductBySmartComparison(const Array* products, double deposit, Comparison type);
    /// Whether the offer to the left would cost as much as the target.
    static bool shouldShiftTargetProductToBiggerProduct(const Array* leftProducts, const Array* categories,
                                                        const Product* target, Boxes type);
    /// The next dearer one, or the target itself.
    static Product* shiftTargetProductToBiggerProduct(const Array* products, Product* target);
    static bool shouldShiftTargetProductToSmallerProduct(const Array* rightProducts, const Array* categories,
                                                         const Product* target, Boxes type);
    static Product* shiftTargetProductToSmallerProduct(const Array* products, Product* target);
    static Product* getLeftProductByBoxesTypeComparison(const Product* target, const Array* products, Boxes type);
    static Product* getRightProductByBoxesTypeComparison(const Product* target, const Array* products, Boxes type);

    PLAIN_VALUE(double, MaxDepositPerSession, 0)  // the largest purchase since the start
};
