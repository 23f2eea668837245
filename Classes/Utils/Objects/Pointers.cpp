/*
 * Gives back a holder's one reference, or exchanges two holders without touching any count.
 */
#include "Classes/Utils/Objects/Pointers.h"

HeldObject::~HeldObject() {
    // Both fields are cleared first, so code that release() runs finds this holder empty.
    auto* const last = counted;
    target = nullptr;
    counted = nullptr;
    if (last)
        last->release();
}

void HeldObject::swap(HeldObject& other) noexcept {
    std::swap(target, other.target);
    std::swap(counted, other.counted);
}
