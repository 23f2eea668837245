/*
 * Compares two offers by premium price or discount and answers -1, 0 or 1. The descending forms
 * swap the arguments of the ascending ones, and the combined forms ask their second order only on
 * a tie.
 */
#pragma once

#include "Classes/Features/DynamicPopups/DynamicTemplateCalculator.h"

/// Orders of offers, for SortUtils::sort().
class SortProducts {
public:
    static int byPremiumPriceAscending(const Product* one, const Product* other) {
        return compare(one->getPremiumPrice(), other->getPremiumPrice());
    }
    static int byPremiumPriceDescending(const Product* one, const Product* other) {
        return byPremiumPriceAscending(other, one);
    }
    static int byDiscountSizeAscending(const Product* one, const Product* other) {
        return compare(DynamicTemplateCalculator::calculateDiscountPercent(one),
                       DynamicTemplateCalculator::calculateDiscountPercent(other));
    }
    static int byDiscountSizeDescending(const Product* one, const Product* other) {
        return byDiscountSizeAscending(other, one);
    }
    // Discounts of 30 and 20 settle it with -1; at 30 and 30 the premium prices decide.
    static int byDiscountSizeAndPremiumPriceDescending(const Product* one, const Product* other) {
        const int order = byDiscountSizeDescending(one, other);
        return order != 0 ? order : byPremiumPriceDescending(one, other);
    }
    static int byPremiumPriceAndDiscountSizeDescending(const Product* one, const Product* other) {
        const int order = byPremiumPriceDescending(one, other);
        return order != 0 ? order : byDiscountSizeDescending(one, other);
    }

private:
    template <class Number>
    static int compare(Number one, Number other) {
        // For 5 and 3 this is 1 - 0 = 1, for 3 and 5 it is -1. Unlike a subtraction, it cannot
        // overflow.
        return (one > other) - (one < other);
    }
};
