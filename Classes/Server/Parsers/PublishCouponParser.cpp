/*
 * Reads published coupons and the game coupons inside them; null gives null.
 */
#include "Classes/Server/Parsers/PublishCouponParser.h"

#include "Classes/Server/Parsers/PlayerParser.h"
#include "Classes/Server/Parsers/RewardProtocolParser.h"

GameCouponPublish* PublishCouponParser::parse(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* coupon = GameCouponPublish::create();
    FILL(coupon, json, CouponId, CreationTime, Guid, UserId)
    coupon->setGameCoupon(parseGameCoupon(dictionary));
    return coupon;
}

GameCoupon* PublishCouponParser::parseGameCouponEntry(const engine::Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* coupon = GameCoupon::create();
    // IsActive is missing from this list because it is read as a number, where anything but 0
    // means active.
    FILL(coupon, json, ExpiredAt, Id, Name, RepetitionsLimit, Status, VisualType)
    coupon->setIsActive(static_cast<int>(json["IsActive"]) != 0);
    // The reward's members lie beside the coupon's own, so the same dictionary is passed on and
    // the coupon is filled in place.
    RewardProtocolParser::parseRewardProtocol(dictionary, coupon);
    if (hasKey(dictionary, "Player"))
        coupon->setPlayer(PlayerParser::parse(dictionary, "Player"));
    return coupon;
}
