#pragma once

#include "Classes/Model/GameEntity.h"

enum class EventMessageSaleSmartComparisonType { None = -1, Smart, Greedy, MaxGreedy, Sleazy };
enum class EventMessageSaleBoxesType { None = -1, Gradual, LeftDecoy, RightDecoy };

/// What a message offers to buy, and how.
class EventMessageSale : public GameEntity {
public:
    SIMPLE_CREATE(EventMessageSale)

    ENTITY_OBJECT(engine::String, SaleLocation)
    ENTITY_OBJECT(engine::Array, SaleCategories)
    ENTITY_OBJECT(engine::String, IconVisual)
    ENTITY_OBJECT(engine::String, SaleType)
    ENTITY_VALUE(bool, PerLogin, false)
    ENTITY_VALUE(bool, IsPaymentPage, false)
    ENTITY_VALUE(bool, RemoveAfterPurchase, false)    // the message goes away after a purchase
    ENTITY_VALUE(bool, DisableAutoPunchStamp, false)  // no automatic punch stamp on this offer
    ENTITY_VALUE(int, ProductId, 0)
    ENTITY_OBJECT(engine::Array, ProductsIds)
    ENTITY_VALUE(int, MaxGreedy, 0)
    ENTITY_VALUE(int, MinPremium, 0)
    ENTITY_OBJECT(engine::String, BaseComparisonDeposit)  // which deposit the offer is compared with
    // "Smart" 0, "Greedy" 1, "MaxGreedy" 2, "Sleazy" 3; a missing or unknown name gives -1
    ENTITY_VALUE(EventMessageSaleSmartComparisonType, SmartComparisonType, EventMessageSaleSmartComparisonType::None)
    // "Gradual" 0, "LeftDecoy" 1, "RightDecoy" 2; a missing or unknown name gives 0
    ENTITY_VALUE(EventMessageSaleBoxesType, BoxesType, EventMessageSaleBoxesType::None)
};
