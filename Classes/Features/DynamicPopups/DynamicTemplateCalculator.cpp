/*
 * Turns a product's two coin amounts into a whole percentage gained: 1500 coins against the usual
 * 1000 give 50.
 */
#include "Classes/Features/DynamicPopups/DynamicTemplateCalculator.h"

#include "Engine/Math/Truncated.h"

int DynamicTemplateCalculator::calculateDiscountPercent(const Product* product) {
    const auto usual = static_cast<double>(product->getOriginalAppPrice());
    const double more = static_cast<double>(product->getAppPrice()) - usual;
    return more < 1 || usual <= 0 ? 0 : engine::truncated<int>(more / usual * 100);
}
