#pragma once

#include "Classes/Model/Product.h"

/// Orders of offers, for SortUtils::sort().
class SortProducts {
public:
    static int byPremiumPriceAscending(const Product* one, const Product* other) {
        return (one->getPremiumPrice() > other->getPremiumPrice()) -
               (one->getPremiumPrice() < other->getPremiumPrice());
    }
};
