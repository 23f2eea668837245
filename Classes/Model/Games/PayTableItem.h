#pragma once

#include "Classes/Model/GameEntity.h"

/// One line of a game's pay table.
class PayTableItem : public GameEntity {
public:
    SIMPLE_CREATE(PayTableItem)

    ENTITY_VALUE(int, Id, 0)
    ENTITY_VALUE(int, Count, 0)          // count of symbols ; for wheels the kind of option, for bingo the ball
    ENTITY_OBJECT(engine::String, Item)  // symbol or item name
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(int, Value, 0)
    ENTITY_VALUE(int, UnLockItems, 0)
    ENTITY_OBJECT(engine::Dictionary, ExtraData)  // extra data, read from a JSON text
};
