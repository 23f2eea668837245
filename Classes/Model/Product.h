#pragma once

#include "Classes/Model/GameEntity.h"

/// Something to buy.
class Product : public GameEntity {
public:
    SIMPLE_CREATE(Product)

    engine::String* getIdString() const { return engine::String::create(std::to_string(getId())); }
    engine::String* getExternalProductIdString() const {
        return engine::String::create(std::to_string(getExternalProductId()));
    }
    engine::Object* copyWithZone() const override;

    ENTITY_VALUE(long long, Id, 0)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(int, TypeId, 0)
    ENTITY_OBJECT(engine::String, TypeName)
    ENTITY_VALUE(int, CategoryId, 0)  // the category, matched against a category's `TypeId`
    ENTITY_OBJECT(engine::String, CategoryName)
    ENTITY_VALUE(int, BrandId, 0)
    ENTITY_OBJECT(engine::String, BrandName)
    ENTITY_OBJECT(engine::String, PicturePath)
    ENTITY_OBJECT(engine::String, ObjectPath)
    ENTITY_VALUE(int, MinRank, 0)
    ENTITY_VALUE(int, RankStatusId, -1)
    ENTITY_VALUE(long long, AppPrice, 0)  // coin amount of the product (scaled by generation)
    ENTITY_VALUE(double, PremiumPrice, 0)
    ENTITY_VALUE(long long, OriginalAppPrice, 0)  // coin amount before bonuses (scaled by generation)
    ENTITY_VALUE(double, OriginalPremiumPrice, 0)
    ENTITY_VALUE(int, LoyaltyPoints, 0)
    ENTITY_VALUE(bool, IsGift, false)
    ENTITY_OBJECT(engine::String, ProductData)
    ENTITY_OBJECT(engine::String, ProductUrl)
    ENTITY_VALUE(bool, IsActive, false)    // the product is on sale for the player
    ENTITY_VALUE(int, LoyaltyStatusId, 0)  // loyalty status the product belongs to (0 = none)
    ENTITY_VALUE(bool, IsRecommended, false)
    ENTITY_VALUE(long long, BaseProductId, 0)  // the product this one derives from (0 = none)
    ENTITY_VALUE(long long, BonusMultiplier, 0)
    ENTITY_VALUE(double, LocalizedPrice, 0)
    ENTITY_OBJECT(engine::String, LocalizedCurrencyCode)
    ENTITY_OBJECT(engine::String, LocalizedCurrencySymbol)
    ENTITY_OBJECT(engine::String, LocalizedPriceString)
    ENTITY_VALUE(bool, IsGenerateProducts, false)  // the product is a template for player-specific products
    ENTITY_VALUE(int, PriceTierId, 0)
    ENTITY_VALUE(int, FreePlaysFromProductData, 0)
    ENTITY_VALUE(int, CreditsFromProductData, 0)
    ENTITY_VALUE(long long, ExternalProductId, 0)
    ENTITY_VALUE(int, TurboBonusDuration, 0)      // durations of the benefits the product grants
    ENTITY_VALUE(int, PremiumXPRatioDuration, 0)  // durations of the benefits the product grants
    ENTITY_VALUE(int, ProductBenefitsDefaultDuration, 0)
    ENTITY_VALUE(int, VIPMembershipDuration, 0)  // durations of the benefits the product grants
    ENTITY_VALUE(int, GiftCoinsMultiplierValue, 0)
    ENTITY_VALUE(bool, IsPromoted, false)
    ENTITY_VALUE(bool, IsPostPurchase, false)
    ENTITY_OBJECT(engine::Object, Payload)  // any object attached to the product
};

/// A shelf of the store.
class ProductCategory : public GameEntity {
public:
    SIMPLE_CREATE(ProductCategory)

    ENTITY_VALUE(int, TypeId, 0)  // the category id that products name in `CategoryId`
    ENTITY_VALUE(int, PlatformBitmap, 0)
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_OBJECT(engine::Dictionary, RecommendedPricesByLoyalty)  // prices to mark as recommended per loyalty status
    ENTITY_OBJECT(engine::Dictionary, ActivePriceRange)            // per loyalty status the prices that are not on sale
};
