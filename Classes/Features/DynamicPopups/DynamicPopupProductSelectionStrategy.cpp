#include "Classes/Features/DynamicPopups/DynamicPopupProductSelectionStrategy.h"

#include "Engine/Base/Unfinished.h"

engine::Array* DynamicPopupProductSelectionStrategy::selectProducts(const EventMessage*) const {
    UNFINISHED("the products of sales");
    return nullptr;
}
