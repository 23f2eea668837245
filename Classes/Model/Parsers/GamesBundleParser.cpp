/*
 * Turns the server's catalogue into a GamesBundle and the entities it holds.
 * GamesBundleParser::parse hands the same root object to one method per section, and each looks up
 * its own key there. Hidden gifts are the exception: they come out of the configuration pairs,
 * which must be read first. Larger entities are filled in two steps, first from a static table
 * that pairs JSON keys with setters, then by single calls for fields that need a fallback, a
 * conversion or a key unlike the setter's name. Zones nest through recursion between parseZone and
 * parseGameZonesListWithKey.
 */
#include "Classes/Model/Parsers/GamesBundleParser.h"

#include <cmath>

#include "Classes/Model/Games/DefaultConstants.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Parsers/DisplayPoliciesParser.h"
#include "Classes/Model/Parsers/HiddenGiftParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Model/Player/HiddenGift.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Product.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

namespace {

// Reads one zone and, through "SubZones", the zones beneath it, which come back here by way of
// parseGameZonesListWithKey. The recursion ends at a zone whose list is missing or empty, so its
// depth follows the nesting of the reply.
GameZone* parseZone(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* zone = GameZone::create();
    zone->setZoneId(json["ZoneId"]);
    zone->setBrandId(json["BrandId"]);
    zone->setMinRank(json["MinRank"]);
    zone->setName(json["Name"]);
    zone->setParentZoneId(json["ParentZoneId"]);
    zone->setCategoryId(json["CategoryId"]);
    // Gets the whole zone and not its "ZoneData" object, because parseZoneData looks up that key
    // itself. The zone's data is null when the object is missing, so readers of a zone have to
    // allow for that.
    zone->setZoneData(GamesBundleParser::parseZoneData(dictionary));
    zone->setSubZones(GamesBundleParser::parseGameZonesListWithKey(dictionary, "SubZones"));
    return zone;
}

/// "1=0.99;1=1.99;2=4.99" gives the prices of 1 and of 2.
Dictionary* parsePrices(const String* text, char separator) {
    // Null is kept for a missing field. Once there is a text, the result is a dictionary, even if
    // nothing was put in it.
    if (!text)
        return nullptr;
    auto* prices = Dictionary::create();
    for (auto* item : StringUtils::splitString(text, ';')->all<String>()) {
        // Only the first separator splits an item: with '=', "1=2=3" has the key "1" and the value
        // "2=3".
        const auto end = item->getText().find(separator);
        const std::string key = item->getText().substr(0, end);
        // One key may occur in several items, so its values gather in an array that is made at the
        // first of them. In "1=0.99;1=1.99" the second item finds the array holding "0.99" and
        // adds "1.99" to it.
        auto* values = prices->get<Array>(key);
        if (!values)
            prices->setObject(values = Array::create(), key);
        // An item without a separator is both key and value, so "7" is stored as "7" with the one
        // value "7". An item that ends in the separator, such as "3=", gives an empty value, since
        // substr accepts a start equal to the length. Values stay strings, and whoever uses them
        // converts them.
        values->addObject(end == std::string::npos ? item : String::create(item->getText().substr(end + 1)));
    }
    return prices;
}

// Spreads the values of the nested "ProductData" object over the product itself. It runs after the
// product's own fields are set, and only when that object exists.
void readProductData(Product* product, const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    product->setIsRecommended(json["IsRecommended"]);
    // The amounts and durations from here on name 0 as their fallback, so a product that leaves
    // one out grants nothing of that kind. The flags are read without a fallback of their own.
    product->setBonusMultiplier(json("BonusMultiplier", 0));
    product->setCreditsFromProductData(json("Credits", 0));
    product->setFreePlaysFromProductData(json("FreePlays", 0));
    product->setTurboBonusDuration(json("TurboBonusDuration", 0));
    product->setPremiumXPRatioDuration(json("PremiumXPRatioDuration", 0));
    product->setProductBenefitsDefaultDuration(json("ProductBenefitsDefaultDuration", 0));
    product->setVIPMembershipDuration(json("VIPMembershipDuration", 0));
    product->setGiftCoinsMultiplierValue(json("GiftCoinsMultiplierValue", 0));
    product->setIsPromoted(json["IsPromoted"]);
    product->setIsPostPurchase(json["PostPurchase"]);
}

}  // namespace

// Sections are independent of each other except where noted below, so a new one needs only its own
// method and a setter call here.
GamesBundle* GamesBundleParser::parse(const Dictionary* json) {
    if (!json)
        return nullptr;
    auto* bundle = engine::autoreleased(new GamesBundle);  // only the one that stays is initialised
    bundle->setGameConfigurationsBundle(parseGameConfigurationsBundle(json));
    bundle->setGameZones(parseGameZones(json));
    bundle->setRouletteBonusLotteries(parseRouletteBonusLotteries(json));
    // These multipliers are not converted: the bundle gets the array as it stands in the reply, so
    // its elements keep their JSON form.
    bundle->setRouletteBonusMultipliers(parseRouletteBonusMultipliers(json));
    bundle->setProducts(parseProducts(json));
    bundle->setLoyaltyStatuses(parseLoyaltyStatuses(json));
    bundle->setProductCategories(parseProductCategories(json));
    bundle->setRankStatuses(parseRankStatuses(json));
    // Reads from the configurations already stored in the bundle, not from the reply. Moved above
    // setGameConfigurationsBundle, this line would no longer find the gift data.
    bundle->setHiddenGifts(parseHiddenGifts(bundle->getGameConfigurationsBundle()));
    bundle->setEconomyProfile(parseEconomyProfile(json));
    bundle->setDisplayPolicies(parseDisplayPolicies(json));
    return bundle;
}

// Flattens a list of Key and Value objects into one dictionary, so that settings can be looked up
// by name. For example, an element with the Key "A" and the Value "5" becomes the entry "A" with
// the string "5". The result is a bundle even without the list, only with no properties, and
// parseHiddenGifts relies on that.
GameConfigurationsBundle* GamesBundleParser::parseGameConfigurationsBundle(const Dictionary* json) {
    auto* properties = Dictionary::create();
    if (const auto* pairs = getArray(json, "GameConfigurations"))
        for (const auto* pair : pairs->all<Dictionary>()) {
            const auto* key = getString(pair, "Key");
            auto* value = getString(pair, "Value");
            // A pair that lacks either half is dropped, as it would have no name to be found by or
            // nothing to store.
            if (key && value)
                properties->setObject(value, key->getText());
        }
    auto* configurations = GameConfigurationsBundle::create();
    configurations->setProperties(properties);
    return configurations;
}

Array* GamesBundleParser::parseGameZonesListWithKey(const Dictionary* json, const char* key) {
    const auto* zones = getArray(json, key);
    // Missing and empty lists both give null, so callers need a single check to learn that there
    // are no zones. This holds for the top level and for sub-zones alike.
    if (!zones || zones->isEmpty())
        return nullptr;
    auto* list = Array::create();
    for (const auto* zone : *zones)
        list->addObject(parseZone(engine::cast<const Dictionary>(zone)));
    return list;
}

// Pairs each JSON key with the setter that takes its value, and parseZoneData applies the whole
// table to one object. Keys are looked up exactly as written, so tidying a spelling such as
// "IsMultipuleStatesGame" would ask for a different field. A plain field needs only a new row; one
// with a fallback or a conversion belongs in parseZoneData.
static const JsonProperties<ZoneData> zoneDataProperties{
    {"BonusLotteryTypeIds", &ZoneData::setBonusLotteryTypeIds},
    {"BonusType", &ZoneData::setBonusType},
    {"CardsCells", &ZoneData::setCardsCells},
    {"MotivationalMultiplier", &ZoneData::setMotivationalMultiplier},
    {"DefaultBet", &ZoneData::setDefaultBet},
    {"FreeRoundBetMultiplier", &ZoneData::setFreeRoundBetMultiplier},
    {"HasBonus", &ZoneData::setHasBonus},
    {"Icon", &ZoneData::setIcon},
    {"IconImage", &ZoneData::setIconImage},
    {"IconImage_Vertical", &ZoneData::setIconImage_Vertical},
    {"IconImage_Horizontal", &ZoneData::setIconImage_Horizontal},
    {"MaxCards", &ZoneData::setMaxCards},
    {"MoreBets", &ZoneData::setMoreBets},
    {"MultiplierLottery", &ZoneData::setMultiplierLottery},
    {"NonSequenceLottery", &ZoneData::setNonSequenceLottery},
    {"NonWinningMultiplierLottery", &ZoneData::setNonWinningMultiplierLottery},
    {"NumOfStops", &ZoneData::setNumOfStops},
    {"OrderId", &ZoneData::setOrderId},
    {"TutorialRounds", &ZoneData::setTutorialRounds},
    {"Version", &ZoneData::setVersion},
    {"WheelsLotteryTypesIds", &ZoneData::setWheelsLotteryTypesIds},
    {"WildLottery", &ZoneData::setWildLottery},
    {"WinTypeMultipliers", &ZoneData::setWinTypeMultipliers},
    {"BigWinMin", &ZoneData::setBigWinMin},
    {"BigWinMult", &ZoneData::setBigWinMult},
    {"MegaWinMin", &ZoneData::setMegaWinMin},
    {"MegaWinMult", &ZoneData::setMegaWinMult},
    {"EpicWinMin", &ZoneData::setEpicWinMin},
    {"EpicWinMult", &ZoneData::setEpicWinMult},
    {"ScatterMultiplier", &ZoneData::setScatterMultiplier},
    {"IsNew", &ZoneData::setIsNew},
    {"MinVersion", &ZoneData::setMinVersion},
    {"DisplayName", &ZoneData::setDisplayName},
    {"RoundXPRatio", &ZoneData::setRoundXPRatio},
    {"CrossRoundPercentageFromTotalBet", &ZoneData::setCrossRoundPercentageFromTotalBet},
    {"WildType", &ZoneData::setWildType},
    {"IsComingSoon", &ZoneData::setIsComingSoon},
    {"IsExternalPlatform", &ZoneData::setIsExternalPlatform},
    {"DisableAutoRaiseWin", &ZoneData::setDisableAutoRaiseWin},
    {"MinCards", &ZoneData::setMinCards},
    {"IsAdjacentScatterIcons", &ZoneData::setIsAdjacentScatterIcons},
    {"FinishRoundSteps", &ZoneData::setFinishRoundSteps},
    {"StepEvents", &ZoneData::setStepEvents},
    {"NumOfReels", &ZoneData::setNumOfReels},
    {"NumOfStopLines", &ZoneData::setNumOfStopLines},
    {"ScatterNumOfLines", &ZoneData::setScatterNumOfLines},
    {"ReelsLotteryTypesIds", &ZoneData::setReelsLotteryTypesIds},
    {"ReelsScatterLotteryTypesIds", &ZoneData::setReelsScatterLotteryTypesIds},
    {"IsSequenceLineBonus", &ZoneData::setIsSequenceLineBonus},
    {"ScatterObject", &ZoneData::setScatterObject},
    {"WildObject", &ZoneData::setWildObject},
    {"RespinTriggerType", &ZoneData::setRespinTriggerType},
    {"IsMultipuleStatesGame", &ZoneData::setIsMultipuleStatesGame},
    {"BlackList", &ZoneData::setBlackList},
    {"BetLineType", &ZoneData::setBetLineType},
    {"GameBetMultiplier", &ZoneData::setGameBetMultiplier},
    {"PlayerActivatedFeatureGameBetMultiplier", &ZoneData::setPlayerActivatedFeatureGameBetMultiplier},
    {"MultiplierReelFeature", &ZoneData::setMultiplierReelFeature},
    {"MultiplierSavedOnScatterRounds", &ZoneData::setMultiplierSavedOnScatterRounds},
    {"Jackpots", &ZoneData::setJackpots},
    {"IconType", &ZoneData::setIconType},
    {"GameType", &ZoneData::setGameType},
    {"ShiftingWildSymbolsReelLocations", &ZoneData::setShiftingWildSymbolsReelLocations},
    {"ShiftingSymbolsList", &ZoneData::setShiftingSymbolsList},
    {"MultiplierLevelIndexes", &ZoneData::setMultiplierLevelIndexes},
    {"ReelIndicatorsProgressionAmounts", &ZoneData::setReelIndicatorsProgressionAmounts},
    {"MaxTotalCost", &ZoneData::setMaxTotalCost},
    {"DelayBonusTracking", &ZoneData::setDelayBonusTracking},
    {"ResourcePackName", &ZoneData::setResourcePackName},
    {"TopIcon", &ZoneData::setTopIcon},
    {"ReelsAnimation", &ZoneData::setReelsAnimation},
    {"TickerDisplay", &ZoneData::setTickerDisplay},
    {"NewGameOrder", &ZoneData::setNewGameOrder},
    {"FeaturedGameOrder", &ZoneData::setFeaturedGameOrder},
    {"ComingSoonGameOrder", &ZoneData::setComingSoonGameOrder},
    {"PremiumGameOrder", &ZoneData::setPremiumGameOrder},
    {"AutoDownload", &ZoneData::setAutoDownload},
    {"PremiumAccessGranted", &ZoneData::setPremiumAccessGranted}};

// Takes the zone that holds the data. The table covers the plain fields, and the calls after it
// handle those that it can't express.
ZoneData* GamesBundleParser::parseZoneData(const Dictionary* zone) {
    const auto* dictionary = getDictionary(zone, "ZoneData");
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = ZoneData::create();
    zoneDataProperties.fill(data, json);
    data->setFeatured(json["IsFeatured"]);
    // The two platform masks have opposite fallbacks: a missing availability becomes 255, with the
    // eight lowest bits set, while a missing release mask becomes 0, with none set. Swapping them
    // would change what a zone that names neither reports.
    data->setPlatformAvailability(json("PlatformAvailability", 255));
    data->setReleasedPlatformBitmap(json("ReleasedPlatformBitmap", 0));
    data->setCrossRoundType(json("CrossRoundPercentageFromTotalBet", 0));
    // Each element becomes an object of its own through RespinPropertiesParser, which is why this
    // list can't be a row of the table.
    data->setRespinFeatures(listOf(json.array("RespinFeatures"), RespinPropertiesParser::parse));
    // The key is "ExclusionSymbols" although the setter has a longer name, so the two can't be
    // derived from each other.
    data->setPossibleExclusionSymbolsList(json["ExclusionSymbols"]);
    data->setReelIndicatorsProgressionMaxAmount(json("ReelIndicatorsProgressionMaxAmount", 0));
    data->setReelIndicatorsProgressionEndSection(json("ReelIndicatorsProgressionEndSection", 0));
    // The text is kept in a pointer first because its absence matters: only a given colour is
    // converted, in two steps from text to number to colour. Without one, the zone gets the
    // default frame colour.
    const auto* color = json.text("FrameColor");
    data->setFrameColor(color ? StringUtils::colorFromRGB(StringUtils::stringToColor(color))
                              : DefaultConstants::ZoneData_FrameColor);
    // The fallback is true, so a zone hides its icon only by saying so.
    data->setIsGameIconVisible(json("IsGameIconVisible", true));
    // The fallback is asked for at each parse and not fixed in the code, so it follows what
    // DefaultConstants reports at that moment. A value in the reply takes precedence over it.
    data->setAutoSpinWinLabelAnimationEnabled(
        json("AutoSpinWinLabelAnimationEnabled", DefaultConstants::isAutoSpinWinLabelAnimationEnabled()));
    data->setPremiumAccessTypeStr(json["PremiumAccessType"]);
    return data;
}

Array* GamesBundleParser::parseRouletteBonusLotteries(const Dictionary* json) {
    // The check keeps a missing list apart from an empty one: the first gives null, the second
    // goes through parseLotteriesList and gives a list.
    const auto* lotteries = getArray(json, "RouletteBonus");
    return lotteries ? parseLotteriesList(lotteries) : nullptr;
}

Array* GamesBundleParser::parseLotteriesList(const Array* lotteries) {
    return listOf(lotteries, PlayLotteryParser::parseGameLotteryItem);
}

Array* GamesBundleParser::parseHiddenGifts(const GameConfigurationsBundle* configurations) {
    // Null comes back only for null configurations. The bundle's parse always passes some, so
    // there a lack of gift data shows as an empty list.
    if (!configurations)
        return nullptr;
    // The gifts are themselves a configuration value, stored under this name among the pairs that
    // parseGameConfigurationsBundle collected. The second argument is the fallback, null for no
    // such entry.
    const auto* gifts = configurations->getArray("EntitlementHiddenGiftData", nullptr);
    return listOf(leadingObjects(gifts), [](const Dictionary* gift) { return HiddenGiftParser::parse(gift); });
}

EconomyProfile* GamesBundleParser::parseEconomyProfile(const Dictionary* json) {
    // Presence of the key decides, not its content. Without the key the profile is null; with a
    // key that holds no object, EconomyProfileParser gets null and returns a profile with its
    // defaults.
    return hasKey(json, "EconomyProfile") ? EconomyProfileParser::parse(getDictionary(json, "EconomyProfile"))
                                          : nullptr;
}

Array* GamesBundleParser::parseDisplayPolicies(const Dictionary* json) {
    const auto* policies = getDictionary(json, "DisplayPolicies");
    return policies ? DisplayPoliciesParser::parse(policies) : nullptr;
}

// ---- Progression

Array* GamesBundleParser::parseGameRanks(const Dictionary* json) {
    return listUnder(json, "GameRanks", [](const Dictionary* dictionary) {
        // Inside the lambda, json means the fields of one rank and hides the parameter of the same
        // name, which is the whole reply. The other list methods below do the same.
        const JsonFields json(dictionary);
        // Bets and points pass through a 64-bit integer before they are stored as doubles, which
        // drops any fraction and leaves room for values above the 32-bit range.
        const auto whole = [&](const char* key) { return static_cast<double>(static_cast<long long>(json[key])); };
        auto* rank = GameRank::create();
        rank->setBonus(json["Bonus"]);
        rank->setBonusMultiplier(json["BonusMultiplier"]);
        rank->setSuggestedBet(json["SuggestedBet"]);
        rank->setRank(json["Rank"]);
        rank->setRewardCreditsMultiplier(json["RewardCreditsMultiplier"]);
        rank->setGameEconomyProfile(json["GameEconomyProfile"]);
        rank->setMinTotalBet(json["MinTotalBet"]);
        rank->setMaxBet(whole("MaxBet"));
        rank->setRequiredPoints(whole("RequiredPoints"));
        rank->setDeltaPoints(whole("DeltaPoints"));
        rank->setDefaultBet(whole("DefaultBet"));
        // The fallback is 1 and not 0, so that a rank without a second multiplier leaves a reward
        // unchanged when multiplied by it.
        rank->setRewardCreditsMultiplierSecondary(json("RewardCreditsMultiplierSecondary", 1));
        return rank;
    });
}

// The plain fields of a loyalty status, applied in one go by parseLoyaltyStatuses. A key has to
// match the reply letter by letter, and its setter has to accept the kind of value found there.
static const JsonProperties<LoyaltyStatus> loyaltyStatusProperties{
    {"StatusId", &LoyaltyStatus::setStatusId},
    {"Name", &LoyaltyStatus::setName},
    {"RequiredPoints", &LoyaltyStatus::setRequiredPoints},
    {"DepositMultiplier", &LoyaltyStatus::setDepositMultiplier},
    {"MaxBetMultiplier", &LoyaltyStatus::setMaxBetMultiplier},
    {"DefaultBetMultiplier", &LoyaltyStatus::setDefaultBetMultiplier},
    {"DailyBonusMultiplier", &LoyaltyStatus::setDailyBonusMultiplier},
    {"FreeCoinsMultiplier", &LoyaltyStatus::setFreeCoinsMultiplier},
    {"FreeSpinsBetMultiplier", &LoyaltyStatus::setFreeSpinsBetMultiplier},
    {"XpRatioMultiplier", &LoyaltyStatus::setXpRatioMultiplier},
    {"SuggestedBetMultiplier", &LoyaltyStatus::setSuggestedBetMultiplier},
    {"StoreBonusMultiplier", &LoyaltyStatus::setStoreBonusMultiplier},
    {"FreeBonusesPercentage", &LoyaltyStatus::setFreeBonusesPercentage},
    {"FreeBonusesMultiplier", &LoyaltyStatus::setFreeBonusesMultiplier},
    {"MaxFreeSpins", &LoyaltyStatus::setMaxFreeSpins},
    {"MaxFriendsCoins", &LoyaltyStatus::setMaxFriendsCoins}};

Array* GamesBundleParser::parseLoyaltyStatuses(const Dictionary* json) {
    return listUnder(json, "LoyaltyStatuses", [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* status = LoyaltyStatus::create();
        loyaltyStatusProperties.fill(status, json);
        // Stands outside the table because it names its own fallback, 0.
        status->setQuellarSpinMultiplier(json("QuellarSpinMultiplier", 0));
        return status;
    });
}

Array* GamesBundleParser::parseRankStatuses(const Dictionary* json) {
    return listOf(leadingObjects(getArray(json, "RankStatuses")), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* status = RankStatus::create();
        status->setName(json["Name"]);
        status->setRequiredRank(json["RequiredRank"]);
        status->setDepositMultiplier(json["DepositMultiplier"]);
        // The identifier is under "Id" here, while a loyalty status has it under "StatusId". The
        // two kinds of status can't share a table for that reason.
        status->setStatusId(json["Id"]);
        return status;
    });
}

// ---- Store

Array* GamesBundleParser::parseProductCategories(const Dictionary* json) {
    return listOf(leadingObjects(getArray(json, "ProductCategories")), [](const Dictionary* dictionary) {
        const JsonFields json(dictionary);
        auto* category = ProductCategory::create();
        category->setTypeId(json["TypeId"]);
        category->setName(json["Name"]);
        // The key has a capital M, "PlatformBitMap", unlike the setter.
        category->setPlatformBitmap(json["PlatformBitMap"]);
        // Both price fields use the same format of items divided by semicolons, but differ in the
        // separator inside an item. With ':' the range "5:20" becomes the key "5" with the value
        // "20"; read with '=' it would stay whole, as both key and value. A missing field leaves
        // null.
        category->setRecommendedPricesByLoyalty(parsePrices(json.text("RecommendedPricesByLoyalty"), '='));
        category->setActivePriceRange(parsePrices(json.text("ActivePriceRange"), ':'));
        return category;
    });
}

Array* GamesBundleParser::parseProducts(const Dictionary* json) {
    // The lambda is needed because parseProduct is overloaded for objects and texts, and a
    // template can't choose among overloads from the bare name.
    return listUnder(json, "Products", [](const Dictionary* product) { return parseProduct(product); });
}

// The plain fields of a product. "PremiumPrice" and "ProductData" are left out on purpose of
// parseProduct, which rounds the one and unpacks the other.
static const JsonProperties<Product> productProperties{{"Id", &Product::setId},
                                                       {"Name", &Product::setName},
                                                       {"TypeId", &Product::setTypeId},
                                                       {"TypeName", &Product::setTypeName},
                                                       {"CategoryId", &Product::setCategoryId},
                                                       {"CategoryName", &Product::setCategoryName},
                                                       {"BrandId", &Product::setBrandId},
                                                       {"BrandName", &Product::setBrandName},
                                                       {"PicturePath", &Product::setPicturePath},
                                                       {"ObjectPath", &Product::setObjectPath},
                                                       {"MinRank", &Product::setMinRank},
                                                       {"AppPrice", &Product::setAppPrice},
                                                       {"LoyaltyPoints", &Product::setLoyaltyPoints},
                                                       {"IsGift", &Product::setIsGift},
                                                       {"ProductUrl", &Product::setProductUrl},
                                                       {"IsActive", &Product::setIsActive},
                                                       {"OriginalAppPrice", &Product::setOriginalAppPrice},
                                                       {"OriginalPremiumPrice", &Product::setOriginalPremiumPrice},
                                                       {"RankStatusId", &Product::setRankStatusId},
                                                       {"LoyaltyStatusId", &Product::setLoyaltyStatusId},
                                                       {"BaseProductId", &Product::setBaseProductId},
                                                       {"ExternalProductId", &Product::setExternalProductId},
                                                       {"IsGenerateProducts", &Product::setIsGenerateProducts},
                                                       {"PriceTierId", &Product::setPriceTierId}};

Product* GamesBundleParser::parseProduct(const Dictionary* dictionary) {
    // The overloads that take a text pass on whatever their lookup found, so null has to be
    // accepted here and gives no product.
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* product = Product::create();
    productProperties.fill(product, json);
    // Rounds to one decimal: 4.99 becomes 49.9, then 50, then 5.0, while 4.94 becomes 49.4, then
    // 49, then 4.9. Code that shows or compares this price gets the rounded value.
    product->setPremiumPrice(std::round(static_cast<double>(json["PremiumPrice"]) * 10) / 10);
    // The same field is asked for twice, here as a string to be kept on the product and below as
    // an object whose values are read one by one.
    product->setProductData(engine::cast<String>(getObject(dictionary, "ProductData")));
    // Without such an object the setters in readProductData aren't called at all, not even with
    // their fallbacks, and the product keeps the values it was created with.
    if (const auto* data = json.object("ProductData"))
        readProductData(product, data);
    return product;
}

// The plain fields of an economy profile. As in the tables above, the keys are literal, including
// "SuggetedBetExtraXp", and the name and the two bet lists are set separately in parse.
static const JsonProperties<EconomyProfile> economyProfileProperties{
    {"AppId", &EconomyProfile::setAppId},
    {"BrandId", &EconomyProfile::setBrandId},
    {"Description", &EconomyProfile::setDescription},
    {"Generation", &EconomyProfile::setGeneration},
    {"Id", &EconomyProfile::setId},
    {"IsActive", &EconomyProfile::setIsActive},
    {"IsDefault", &EconomyProfile::setIsDefault},
    {"IsMainRoot", &EconomyProfile::setIsMainRoot},
    {"MaxBetExtraXp", &EconomyProfile::setMaxBetExtraXp},
    {"MinConditionDirection", &EconomyProfile::setMinConditionDirection},
    {"MinConditionHours", &EconomyProfile::setMinConditionHours},
    {"MinConditionRanks", &EconomyProfile::setMinConditionRanks},
    {"Priority", &EconomyProfile::setPriority},
    {"SuggetedBetExtraXp", &EconomyProfile::setSuggetedBetExtraXp},
    {"EnforceMinBetPerRank", &EconomyProfile::setEnforceMinBetPerRank},
    {"DefaultBetMethod", &EconomyProfile::setDefaultBetMethod},
    {"DefaultBetPerBalanceRank", &EconomyProfile::setDefaultBetPerBalanceRank},
    {"DefaultBetPerBalancePercentage", &EconomyProfile::setDefaultBetPerBalancePercentage},
    {"EconomyVersion", &EconomyProfile::setEconomyVersion}};

EconomyProfile* EconomyProfileParser::parse(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* profile = EconomyProfile::create();
    economyProfileProperties.fill(profile, json);
    // The name is stored under the key "GetName", so it can't be looked up by the setter's name.
    profile->setName(json["GetName"]);
    // Both bet lists arrive as one text each and are stored as arrays of numbers, so users of the
    // profile needn't split them again.
    profile->setBetLineOptions(numberArrayFromSemicolonSeparatedString(json.text("BetLineOptions")));
    profile->setTotalBetOptions(numberArrayFromSemicolonSeparatedString(json.text("TotalBetOptions")));
    return profile;
}

Array* EconomyProfileParser::numberArrayFromSemicolonSeparatedString(const String* text) {
    // "10;20;50" gives the numbers 10, 20 and 50. Pieces are read as 64-bit integers, so a bet
    // such as 5000000000, beyond the 32-bit range, keeps its value.
    return listOf(StringUtils::splitString(text, ';')->all<String>(),
                  [](const String* piece) { return engine::CCNumber::create(piece->longLongValue()); });
}
