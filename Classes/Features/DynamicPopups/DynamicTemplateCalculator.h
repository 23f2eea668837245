#pragma once

#include "Classes/Model/Product.h"

/// How good an offer is.
class DynamicTemplateCalculator : public engine::Object {
public:
    SIMPLE_CREATE(DynamicTemplateCalculator)
    virtual bool init() { return true; }

    /// How many coins more than usual there are, in percent; 0 when there are none.
    static int calculateDiscountPercent(const Product* product);
};
