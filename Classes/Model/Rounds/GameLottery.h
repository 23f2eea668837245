#pragma once

#include "Classes/Model/RewardEntity.h"
#include "Classes/Model/Rounds/GameLotteryData.h"

/// One symbol of the reels, or one option of a bonus pick, wheel or dial.
class GameLottery : public RewardEntity {
public:
    SIMPLE_CREATE(GameLottery)

    /// An entry that was made on the device.
    static GameLottery* fakeGameLottery();
    static void cloneGameLottery(const GameLottery* source, GameLottery* target, bool deep);
    /// A copy that shares the objects.
    GameLottery* copyGameLottery() const;
    engine::Object* copyWithZone() const override;
    bool isEqual(const engine::Object* other) const override;

    ENTITY_VALUE(int, Id, 0)                // symbol or option id
    ENTITY_VALUE(bool, IsSelected, false)   // the option was picked
    ENTITY_VALUE(bool, IsSticky, false)     // the symbol stays on the reel for the next spins
    ENTITY_VALUE(int, LotteryTypeId, 0)     // kind of the entry as numbered by the server
    ENTITY_OBJECT(engine::String, Name)     // symbol name (the games map it to their icon sprites)
    ENTITY_VALUE(bool, ToDelete, false)     // the symbol is removed from the matrix
    ENTITY_VALUE(bool, FakeLottery, false)  // the entry was made on the device, not sent by the server
    ENTITY_OBJECT(GameLotteryData, Data)    // per-symbol data
    ENTITY_OBJECT(engine::String, ExtraData)

    ENTITY_OBJECT(engine::String, GameLotteryData)
};
