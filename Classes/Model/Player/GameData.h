#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"

/// The player's flags and settings.
class GameData : public GameEntity {
public:
    SIMPLE_CREATE(GameData)

    ENTITY_VALUE(bool, IsDeveloper, false)
    ENTITY_VALUE(int, SpecialBonusMultiplier, 0)
    ENTITY_VALUE(int, SpecialBonusProgressCounter, 0)
    ENTITY_VALUE(int, SequencedVisitsCounter, 0)  // days visited in a row
    ENTITY_OBJECT(engine::String, ScreenResolution)
    ENTITY_VALUE(bool, Tutorial_WelcomeBonusCollected, false)
    ENTITY_VALUE(bool, Dadado_Icon_Clicked, false)  // lobby icon of that game was pressed
    ENTITY_VALUE(bool, Dadado_Game_Opened, false)
    ENTITY_VALUE(bool, Rezevaro_Icon_Clicked, false)
    ENTITY_VALUE(bool, Vididadeverav_Icon_Clicked, false)
    ENTITY_VALUE(bool, Vididadeverav_Game_Opened, false)
    ENTITY_VALUE(bool, ShareOfferShown, false)
    ENTITY_VALUE(bool, IsLike, false)  // the player liked the app's page
    ENTITY_VALUE(bool, Varevidov_Icon_Clicked, false)
    ENTITY_VALUE(bool, Varevidov_Game_Opened, false)
    ENTITY_VALUE(bool, DoroduveDizerode_Icon_Clicked, false)
    ENTITY_VALUE(bool, DoroduveDizerode_Game_Opened, false)
    ENTITY_VALUE(bool, NoCoinsWindowDailyBonusShown, false)  // the daily bonus was offered in the out-of-coins window
    ENTITY_VALUE(bool, Vuvuzidodir_Icon_Clicked, false)
    ENTITY_VALUE(double, LastTotalBet, 0)
    ENTITY_VALUE(int, TurboBonusMembershipDurationHours, 0)
    ENTITY_VALUE(long long, TurboBonusMembershipIntervalMinutes, 0)
    ENTITY_VALUE(int, XPMembershipDurationHours, 0)
    ENTITY_FLAG(EnableSpinsRawDataTracking, false)  // send raw spin data to analytics
    ENTITY_FLAG(EmailVerified, false)
    ENTITY_VALUE(int, OptIn, 0)
    ENTITY_OBJECT(engine::Dictionary, RawJson)    // everything as sent, for flags looked up by name
    ENTITY_OBJECT(engine::Array, DynamicBonuses)  // the timed bonuses
    ENTITY_OBJECT(engine::Array, Accumulators)
    ENTITY_OBJECT(BoosterMultiplier::Model::Data, BoosterMultiplierData)
    ENTITY_VALUE(int, VIPMembershipDuration, 0)  // VIP trial length
    ENTITY_VALUE(int, VIPMembershipValue, 0)
    ENTITY_VALUE(int, VIPMembershipCounter, 0)
    ENTITY_VALUE(int, GiftCoinsMultiplierDuration, 0)
    ENTITY_VALUE(int, GiftCoinsMultiplierValue, 0)
    ENTITY_VALUE(int, EntitlementHiddenGiftValue, 0)
};
