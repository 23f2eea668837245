#pragma once

#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Text/JsonFields.h"

/// The server's promotions and notices. Elements that are no objects are skipped.
class EventMessagesParser : public AbstractJsonParser {
public:
    static EventMessagesParser* create() { return engine::autoreleased(new EventMessagesParser); }
    using Json = const engine::Dictionary;

    static engine::Array* parse(const engine::Data* data) { return parse(data ? data->getBytes() : nullptr); }
    static engine::Array* parse(const engine::String* text) { return parse(text ? text->getCString() : nullptr); }
    static engine::Array* parse(const char* text) { return parse(jsonObjectFrom(text)); }
    static engine::Array* parse(Json* json, const char* key = "Messages") { return parseNode(getArray(json, key)); }
    /// For a text that is the list.
    static engine::Array* parseArray(const char* text) { return parseNode(jsonArrayFrom(text)); }
    /// Null for null and for no elements.
    static engine::Array* parseNode(const engine::Array* messages);

    // Pieces, each null when its object is missing. Those without a key take the object that holds them.

    static EventMessageData* parseDataNode(Json* data);
    static EventMessageSale* parseSale(Json* json, const char* key);
    static EventMessageBanner* parseBanner(Json* json);
    static engine::Array* parseCoupons(Json* json);
    static GameCouponPublish* parseCoupon(Json* json);
    static TournamentData* parseTournament(Json* json);
    static TournamentPlace* parseTournamentPlace(Json* places, const char* key);
    static EventMessageData_::SpecialBehavior* parseSpecialBehavior(Json* json);
    static engine::Array* parseDataRewards(Json* json);
    static engine::Array* parseUpdateGameUser(Json* json);
    /// From their own objects.
    static EventMessageData_::Accumulator* parseAccumulator(Json* accumulator);
    static GameCouponPublish* parseGameCouponEntry(Json* coupon);

    static EventMessageSaleSmartComparisonType parseSaleSmartComparisonType(Json* json, const char* key);
    static EventMessageSaleBoxesType parseSaleBoxesType(Json* json, const char* key);
    static EventMessageBannerLocationType parseLocationType(Json* json, const char* key);
    static EventMessageDataActionType parseActionType(Json* json, const char* key);
    static RewardType parseRewardType(Json* json, const char* key);

    /// The path for this kind of device in place of "device_type".
    static engine::String* replacedTemplatePath(engine::String* path);
};
