/*
 * Copies a winning line, giving the copy its own deep copy of the coordinates.
 */
#include "Classes/Model/Rounds/SpinResultEntities.h"

engine::Object* WinningLine::copyWithZone() const {
    auto* copy = engine::autoreleased(new WinningLine(*this));
    copy->setLineCoords(copiedDeeply(getLineCoords()));
    return copy;
}
