#include "Classes/Features/Purchases/ExternalPurchaseService.h"

#include "Engine/Base/Array.h"
#include "Engine/Base/Unfinished.h"

void ExternalPurchaseService::getLocalizedPriceForProducts(engine::Array* products, engine::Object* target,
                                                           ProductsSelector selector) {
    UNFINISHED("prices in the player's currency");
    selector.call(target, products);
}
