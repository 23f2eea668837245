/*
 * Copies a product and gives the copy its own payload.
 */
#include "Classes/Model/Product.h"

engine::Object* Product::copyWithZone() const {
    auto* copy = engine::autoreleased(new Product(*this));
    copy->setPayload(copied(getPayload()));
    return copy;
}
