/*
 * Keeps one owned item as plain data: its product, its owner and flags for how it was acquired and
 * whether it is used. There is no logic here; numbers start at 0 and flags at false.
 */
#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/ZuvPlayer.h"

/// An item that the player owns.
class GameInventory : public GameEntity {
public:
    SIMPLE_CREATE(GameInventory)

    ENTITY_VALUE(long long, AppId, 0)
    ENTITY_OBJECT(engine::String, CreationTime)
    ENTITY_OBJECT(engine::String, ExtendedData)
    ENTITY_VALUE(int, GameProductId, 0)
    ENTITY_VALUE(long long, Id, 0)
    ENTITY_VALUE(bool, IsActive, false)
    ENTITY_VALUE(bool, IsGift, false)
    ENTITY_VALUE(bool, IsPurchased, false)
    ENTITY_VALUE(bool, IsPurchasedPremium, false)
    ENTITY_VALUE(bool, IsUsed, false)
    ENTITY_OBJECT(engine::String, LastUpdateTime)
    ENTITY_VALUE(long long, UserId, 0)
    ENTITY_OBJECT(ZuvPlayer, ZuvPlayer)
};
