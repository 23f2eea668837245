/*
 * Reads a published coupon, and the game coupon that belongs to it, from one JSON object.
 */
#include "Classes/Model/Parsers/PublishCouponParser.h"

#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/RewardProtocolParser.h"

GameCouponPublish* PublishCouponParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* coupon = GameCouponPublish::create();
    coupon->setCouponId(json["CouponId"]);
    coupon->setCreationTime(json["CreationTime"]);
    coupon->setGuid(json["Guid"]);
    coupon->setUserId(json["UserId"]);
    coupon->setGameCoupon(parseGameCoupon(dictionary));
    return coupon;
}

// Null for a null dictionary. The reward is read from the same object as the coupon's own fields.
GameCoupon* PublishCouponParser::parseGameCouponEntry(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* coupon = GameCoupon::create();
    coupon->setExpiredAt(json["ExpiredAt"]);
    coupon->setId(json["Id"]);
    coupon->setName(json["Name"]);
    coupon->setRepetitionsLimit(json["RepetitionsLimit"]);
    coupon->setStatus(json["Status"]);
    coupon->setVisualType(json["VisualType"]);
    // Read as a number, so 1 and 2 both mean active and 0 doesn't.
    coupon->setIsActive(static_cast<int>(json["IsActive"]) != 0);
    RewardProtocolParser::parseRewardProtocol(dictionary, coupon);
    // Without this test the coupon's own object would be parsed as the player, since
    // PlayerParser::parse falls back to it.
    if (hasKey(dictionary, "Player"))
        coupon->setPlayer(PlayerParser::parse(dictionary, "Player"));
    return coupon;
}
