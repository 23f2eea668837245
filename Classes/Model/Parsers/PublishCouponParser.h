/*
 * Reads coupons out of JSON: the keyed reader and the text reader of a lone coupon both reduce
 * their input to one dictionary for the same overload.
 */
#pragma once

#include "Classes/Model/Player/GameCouponPublish.h"
#include "Classes/Utils/Text/JsonFields.h"

/// A coupon that was published for friends, and a coupon alone.
class PublishCouponParser : public TextParser<PublishCouponParser, GameCouponPublish> {
public:
    using TextParser::parse;
    static GameCouponPublish* parse(const engine::Dictionary* json);

    static GameCoupon* parseGameCoupon(const engine::Dictionary* json, const char* key = "Coupon") {
        return parseGameCouponEntry(getDictionary(json, key));
    }
    // The text has to be the coupon object itself; no key is looked up.
    static GameCoupon* parseGameCouponEntry(const char* text) { return parseGameCouponEntry(jsonObjectFrom(text)); }
    static GameCoupon* parseGameCouponEntry(const engine::Dictionary* json);
};
