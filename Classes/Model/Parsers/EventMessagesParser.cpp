/*
 * Turns JSON event messages into model objects. parseNode runs parseMessage over the array; that
 * fills the outer fields and hands the "Data" object to parseDataNode, which copies plain fields
 * through a table and calls a helper for each nested part, such as sales, banner, coupons, rewards
 * and tournament. The helpers for single nested objects return null when their part is not there,
 * so null in the model means absent. Names of enumerations are translated at the end of the file,
 * with a fallback for each.
 */
#include "Classes/Model/Parsers/EventMessagesParser.h"

#include <cstdlib>
#include <map>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Parsers/RewardProtocolParser.h"
#include "Classes/Model/Player/PunchReward.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::Dictionary;
using engine::String;

// Builds one message. The template path is made fit for the device before it is stored, and a
// message without "Data" gets null data.
static EventMessage* parseMessage(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* message = EventMessage::create();
    message->setBrandId(json["BrandId"]);
    message->setEvent(json["Event"]);
    message->setLocale(json["Locale"]);
    message->setName(json["Name"]);
    message->setObjectPath(json["ObjectPath"]);
    message->setPriority(json["Priority"]);
    message->setSecondsLeft(json["SecondsLeft"]);
    message->setFamily(json["Family"]);
    message->setIdValue(json["Id"]);
    message->setTemplatePath(EventMessagesParser::replacedTemplatePath(json["TemplatePath"]));
    message->setData(EventMessagesParser::parseDataNode(json.object("Data")));
    // Reads back the value set above, so it has to come after setSecondsLeft. With 0 or fewer
    // seconds the flag is not touched.
    if (message->getSecondsLeft() > 0)
        message->setHasTimer(true);
    return message;
}

// Null stands for no messages at all, whether the array is missing or empty, so callers have to
// check for it before walking the result.
Array* EventMessagesParser::parseNode(const Array* messages) {
    return messages && !messages->isEmpty() ? listOf(messages, parseMessage) : nullptr;
}

// Puts "tablet" or "phone" where the path says device_type: "promo/device_type/a" becomes
// "promo/tablet/a" on a tablet. A null path, or one without the placeholder, comes back as the
// same object, and the device policy is not even asked. Banners use this too.
String* EventMessagesParser::replacedTemplatePath(String* path) {
    const char* placeholder = "device_type";
    if (!path || path->getText().find(placeholder) == std::string::npos)
        return path;
    const bool tablet = locator()->getDeviceTypeRulePolicy()->isTablet();
    return StringUtils::stringByReplacingOccurrencesOfString(path, placeholder, tablet ? "tablet" : "phone");
}

// Holds the fields that go from key to setter without a default, a second key or a conversion of
// their own. Those that need one of these are handled in parseDataNode.
static const JsonProperties<EventMessageData> eventMessageDataProperties{
    {"UserDurationSeconds", &EventMessageData::setUserDurationSeconds},
    {"ResetUserDuration", &EventMessageData::setResetUserDuration},
    {"Sandbox", &EventMessageData::setSandbox},
    {"VisitInterval", &EventMessageData::setVisitInterval},
    {"IsSilent", &EventMessageData::setIsSilent},
    {"IgnoreIsSilentForBanner", &EventMessageData::setIgnoreIsSilentForBanner},
    {"BindBackToLobby", &EventMessageData::setBindBackToLobby},
    {"TournamentOn", &EventMessageData::setTournamentOn},
    {"URL", &EventMessageData::setURL},
    {"BackgroundUrl", &EventMessageData::setBackgroundUrl},
    {"BackgroundUrlFooter", &EventMessageData::setBackgroundUrlFooter},
    {"AppLoader", &EventMessageData::setAppLoader},
    {"LobbyBGSound", &EventMessageData::setLobbyBGSound},
    {"BackgroundImagePath", &EventMessageData::setBackgroundImagePath},
    {"BackgroundImage2Path", &EventMessageData::setBackgroundImage2Path},
    {"BannerBackgroundImagePath", &EventMessageData::setBannerBackgroundImagePath},
    {"NativeRateUs", &EventMessageData::setNativeRateUs},
    {"ZoneId", &EventMessageData::setZoneId},
    {"ZoneIds", &EventMessageData::setZoneIds},
    {"RequiredRounds", &EventMessageData::setRequiredRounds},
    {"IronSourceAppId", &EventMessageData::setIronSourceAppId},
    {"Type", &EventMessageData::setType},
    {"TestGroup", &EventMessageData::setTestGroup},
    {"ShowIntro", &EventMessageData::setShowIntro},
    {"AutoCloseWelcomeBonusMS", &EventMessageData::setAutoCloseWelcomeBonusMS},
    {"Prizes", &EventMessageData::setPrizes},
    {"Goals", &EventMessageData::setGoals},
    {"PopupWhileInAutoSpin", &EventMessageData::setPopupWhileInAutoSpin},
    {"AutoClosePopupSec", &EventMessageData::setAutoClosePopupSec},
    {"PopupType", &EventMessageData::setPopupType},
    {"VirtualCoinsPolicy", &EventMessageData::setVirtualCoinsPolicy},
    {"TriggerByEvent", &EventMessageData::setTriggerByEvent},
    {"RewardLotteryId", &EventMessageData::setRewardLotteryId},
    {"RewardLotteryType", &EventMessageData::setRewardLotteryType},
    {"DynamicBonusKey", &EventMessageData::setDynamicBonusKey},
    {"RewardsOrder", &EventMessageData::setRewardsOrder},
    {"BindToCampaign", &EventMessageData::setBindToCampaign},
    {"CampaignClientConfiguration", &EventMessageData::setCampaignClientConfiguration},
    {"OptInId", &EventMessageData::setOptInId},
    {"AdChannelId", &EventMessageData::setAdChannelId},
    {"AdChannelTypeId", &EventMessageData::setAdChannelTypeId},
    {"AdChannelTypeName", &EventMessageData::setAdChannelTypeName},
    {"VisualVersion", &EventMessageData::setVisualVersion},
    {"RewardType", &EventMessageData::setRewardType},
    {"RewardValue", &EventMessageData::setRewardValue},
    {"ProviderType", &EventMessageData::setProviderType},
    {"ProviderToken", &EventMessageData::setProviderToken},
    {"InternalToken", &EventMessageData::setInternalToken},
    {"VisualEvent", &EventMessageData::setVisualEvent},
    {"DistributionKey", &EventMessageData::setDistributionKey},
    {"MessageTitle", &EventMessageData::setMessageTitle},
    {"MessageBody", &EventMessageData::setMessageBody},
    {"DistributionType", &EventMessageData::setDistributionType},
    {"Texts", &EventMessageData::setTexts},
    {"CompletedGoals", &EventMessageData::setCompletedGoals},
    {"DurationSeconds", &EventMessageData::setDurationSeconds},
    {"ProgressReminderType", &EventMessageData::setProgressReminderType},
    {"TriggerType", &EventMessageData::setTriggerType},
    {"StartTimerOnDemand", &EventMessageData::setStartTimerOnDemand},
    {"DisplayPolicies", &EventMessageData::setDisplayPolicies}};

// Fills the table's fields first and then the ones with special rules. Where a default matters,
// the form json(key, default) replaces json[key]: a missing PrizeMult counts as 1, and
// PlayWelcomeAnimation and TimerReset are on unless the data turns them off.
EventMessageData* EventMessagesParser::parseDataNode(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* data = EventMessageData::create();
    eventMessageDataProperties.fill(data, json);
    data->setProductId(json("ProductID", 0));
    data->setProfileID(json["Profile"]);
    data->setAllGamesFeatured(json("AllGamesFeatured", EventMessageData::notFeatured));
    // Both keys hold an object of the same shape, so one parser serves the sale and the gifts zone
    // dialog.
    data->setSale(parseSale(dictionary, "Sale"));
    data->setGiftsZoneDialog(parseSale(dictionary, "GiftsZoneDialog"));
    data->setBanner(parseBanner(dictionary));
    data->setCoupons(parseCoupons(dictionary));
    // VisualsVersion wins unless it is 0 or missing; then VisualVersion stands in. With 0 and 3
    // the result is 3, with 2 and 3 it is 2. The table has already stored VisualVersion in a field
    // of its own.
    const double version = json("VisualsVersion", 0);
    data->setVisualsVersion(version != 0 ? version : json("VisualVersion", 0));
    data->setTournamentData(parseTournament(dictionary));
    data->setSpecialBehavior(parseSpecialBehavior(dictionary));
    data->setAccumulator(parseAccumulator(json.object("Accumulator")));
    data->setDataRewards(parseDataRewards(dictionary));
    data->setUpdateGameUser(parseUpdateGameUser(dictionary));
    // Three states are kept apart: Yes, No, and the value from creation when the key is missing.
    // Reading the field without has would merge a missing key with one of the answers.
    if (json.has("IsFBConnected"))
        data->setIsFbConnected(json["IsFBConnected"] ? kSpecificValue::Yes : kSpecificValue::No);
    if (json.has("IsFBLike"))
        data->setIsFbLiked(json["IsFBLike"] ? kSpecificValue::Yes : kSpecificValue::No);
    data->setGameZonesUpdateInfo(json["Zones"]);
    data->setPlayWelcomeAnimation(json("PlayWelcomeAnimation", true));
    // Keeps the text beside the enumeration value derived from it, as is done for the action type
    // below.
    data->setPrizeTypeString(json["PrizeType"]);
    data->setPrizeType(parseRewardType(dictionary, "PrizeType"));
    data->setPrizeMult(json("PrizeMult", 1));
    data->setActionTypeString(json["ActionType"]);
    data->setActionType(parseActionType(dictionary, "ActionType"));
    data->setInitialStep(json["InitalStep"]);
    data->setCoupon(parseCoupon(dictionary));
    data->setRestored(json["IsRestored"]);
    // A negative turn index makes the key with a trailing space the source instead; that space is
    // part of the key and must stay.
    const int turn = json["TurnIndex"];
    data->setTurnIndex(turn < 0 ? json["TurnIndex "] : turn);
    data->setTimerReset(json("TimerReset", true));
    // The same "Rewards" array was read by parseDataRewards above, through RewardProtocolParser.
    // Here its objects become PunchReward objects, which read their own fields. Without the array
    // setRewards is not called, whereas setDataRewards gets null then.
    if (const auto* rewards = json.array("Rewards"))
        data->setRewards(listOf(leadingObjects(rewards), [](Json* object) {
            auto* reward = PunchReward::create();
            reward->readFromJson(object);
            return reward;
        }));
    return data;
}

// ---- Sales and banners

/// A list of texts, from numbers or one number.
static Array* parseCategories(const Dictionary* json) {
    const auto* categories = AbstractJsonParser::getArray(json, "SaleCategory");
    // A category that is not in an array is read as one number and wrapped, so 12 gives the list
    // {"12"} and later code has to deal with lists only.
    if (!categories)
        return Array::create({String::create(std::to_string(AbstractJsonParser::getInt(json, "SaleCategory")))});
    // Numbers become decimal text through a 64-bit value, and texts are kept as they are: [7,
    // "vip"] gives "7" and "vip".
    return listOf(*categories, [](engine::Object* category) -> engine::Object* {
        const auto* number = engine::cast<engine::CCNumber>(category);
        return number ? String::create(std::to_string(number->getLongLongValue())) : engine::cast<String>(category);
    });
}

static const JsonProperties<EventMessageSale> eventMessageSaleProperties{
    {"SaleLocation", &EventMessageSale::setSaleLocation},
    {"IconVisual", &EventMessageSale::setIconVisual},
    {"SaleType", &EventMessageSale::setSaleType},
    {"PerLogin", &EventMessageSale::setPerLogin},
    {"ProductId", &EventMessageSale::setProductId},
    {"ProductsIds", &EventMessageSale::setProductsIds},
    {"MaxGreedy", &EventMessageSale::setMaxGreedy},
    {"MinPremium", &EventMessageSale::setMinPremium},
    {"IsPaymentPage", &EventMessageSale::setIsPaymentPage},
    {"RemoveAfterPurchase", &EventMessageSale::setRemoveAfterPurchase},
    {"DisableAutoPunchStamp", &EventMessageSale::setDisableAutoPunchStamp}};

// Reads the sale under the given key, plain fields through the table and the rest by hand. The
// lookups below use the object found there, not the dictionary passed in, which is the parent.
EventMessageSale* EventMessagesParser::parseSale(Json* dictionary, const char* key) {
    const auto* object = getDictionary(dictionary, key);
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* sale = EventMessageSale::create();
    eventMessageSaleProperties.fill(sale, json);
    sale->setSaleCategories(parseCategories(object));
    // The spelling of this key, and of the one for the base deposit below, belongs to the format
    // and differs from the setters' names.
    sale->setSmartComparisonType(parseSaleSmartComparisonType(object, "SmartComparision"));
    sale->setBoxesType(parseSaleBoxesType(object, "BoxesType"));
    // Without a text of its own the sale is compared by "DepositMax".
    sale->setBaseComparisonDeposit(getString(object, "BaseComparisionDeposit", String::create("DepositMax")));
    return sale;
}

// Takes the data node itself and looks up "Banner" in it. URL, ActionType and ZoneId are read from
// the banner's object, apart from the fields with the same keys in the data node.
EventMessageBanner* EventMessagesParser::parseBanner(Json* dictionary) {
    const auto* object = getDictionary(dictionary, "Banner");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* banner = EventMessageBanner::create();
    banner->setLocation(json["Location"]);
    banner->setIntervalSecs(json["IntervalSecs"]);
    banner->setUpdateInterval(json["UpdateInterval"]);
    banner->setIsDefault(json["IsDefault"]);
    banner->setURL(json["URL"]);
    banner->setActionType(json["ActionType"]);
    banner->setZoneId(json["ZoneId"]);
    // A missing key gives notFeatured, the marker for a banner that is not featured, and not a
    // plain numeric default.
    banner->setFeaturedFrom(getLongLong(object, "FeaturedFrom", EventMessageBanner::notFeatured));
    banner->setTemplatePath(replacedTemplatePath(json["TemplatePath"]));
    banner->setLocationType(parseLocationType(object, "LocationType"));
    return banner;
}

// ---- Coupons and rewards

Array* EventMessagesParser::parseCoupons(Json* json) {
    return listOf(getArray(json, "Coupons"), [](Json* object) {
        auto* coupon = parseGameCouponEntry(object);
        // A positive Win counts, otherwise RewardValue does: Win 0 with RewardValue 500 gives 500,
        // Win 250 with RewardValue 500 gives 250.
        const double win = getDouble(object, "Win");
        coupon->setWin(win > 0 ? win : static_cast<double>(getLongLong(object, "RewardValue")));
        return coupon;
    });
}

// The single coupon of a message. It shares parseGameCouponEntry with the list of coupons but
// takes its win from "Prize", with no second key.
GameCouponPublish* EventMessagesParser::parseCoupon(Json* json) {
    const auto* object = getDictionary(json, "Coupon");
    if (!object)
        return nullptr;
    auto* coupon = parseGameCouponEntry(object);
    coupon->setWin(static_cast<double>(getLongLong(object, "Prize")));
    return coupon;
}

// Reads what both kinds of coupon have in common. The win is left to the callers, because each
// finds it under different keys.
GameCouponPublish* EventMessagesParser::parseGameCouponEntry(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* coupon = GameCouponPublish::create();
    coupon->setUserId(json["PublisherId"]);
    coupon->setCouponId(json["CouponId"]);
    coupon->setGuid(json["GUID"]);
    // The empty coupon has to be set first, as the next line fetches it from the publish object to
    // fill it. Its reward fields lie in the same dictionary as the publisher's, not in a nested
    // one.
    coupon->setGameCoupon(GameCoupon::create());
    RewardProtocolParser::parseRewardProtocol(dictionary, coupon->getGameCoupon());
    return coupon;
}

// An empty array gives null just as a missing one does, so a list that comes back was made from at
// least one entry.
Array* EventMessagesParser::parseDataRewards(Json* json) {
    const auto* rewards = getArray(json, "Rewards");
    if (!rewards || rewards->isEmpty())
        return nullptr;
    return listOf(rewards, [](Json* object) {
        auto* reward = engine::autoreleased(new EventMessageData_::Rewards);
        RewardProtocolParser::parseRewardProtocol(object, reward);
        return reward;
    });
}

// ---- Tournaments and the rest

/// "Place1" to the number of participants, as far as they are there; null for none. There may be millions of
/// participants, so the keys are gone through, not the numbers.
static Array* parsePlaces(const Dictionary* json, int participants) {
    // The map sorts by number, so Place10 comes after Place2, which the order of the text keys
    // would not give.
    std::map<long long, TournamentPlace*> places;
    if (json)
        for (const auto& entry : *json) {
            // Skips the 5 characters of "Place" and reads the rest as a number: "Place12" gives
            // 12. Other keys, and "Place" alone, give 0 and are dropped below.
            const long long number =
                entry.key.starts_with("Place") ? std::strtoll(entry.key.c_str() + 5, nullptr, 10) : 0;
            // Building the key anew from the number lets one spelling through: "Place03" and
            // "Place3x" both give 3 but differ from "Place3". A number too long for strtoll comes
            // back as the largest long long, which is above the participants.
            if (number < 1 || number > participants || entry.key != "Place" + std::to_string(number))
                continue;
            // Keys whose place cannot be read are left out without a gap, so the position in the
            // list need not be the place's number: Place1 and Place3 alone end up at 0 and 1.
            if (auto* place = EventMessagesParser::parseTournamentPlace(json, entry.key.c_str()))
                places[number] = place;
        }
    if (places.empty())
        return nullptr;
    auto* list = Array::create();
    for (const auto& [number, place] : places)
        list->addObject(place);
    return list;
}

TournamentData* EventMessagesParser::parseTournament(Json* dictionary) {
    const auto* object = getDictionary(dictionary, "TournamentData");
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* tournament = TournamentData::create();
    tournament->setType(json["Type"]);
    tournament->setPrizesSum(json["PrizesSum"]);
    tournament->setParticipants(json["Participants"]);
    // The participants must be set before this line, since they are read back as the upper limit
    // for place numbers. With 0 participants there are no places, and the result is null.
    tournament->setPlaces(parsePlaces(json.object("Places"), tournament->getParticipants()));
    return tournament;
}

// Reads one place by its full key. On null parsePlaces leaves the key out.
TournamentPlace* EventMessagesParser::parseTournamentPlace(Json* places, const char* key) {
    const auto* object = getDictionary(places, key);
    if (!object)
        return nullptr;
    const JsonFields json(object);
    auto* place = TournamentPlace::create();
    place->setFrom(json["From"]);
    place->setTo(json["To"]);
    place->setWinValue(json["WinValue"]);
    return place;
}

EventMessageData_::SpecialBehavior* EventMessagesParser::parseSpecialBehavior(Json* dictionary) {
    const auto* object = getDictionary(dictionary, "SpecialBehavior");
    if (!object)
        return nullptr;
    auto* behavior = engine::autoreleased(new EventMessageData_::SpecialBehavior);
    behavior->setPopupSecondsBeforeExpire(getInt(object, "PopupSecondsBeforeExpire", 0));
    behavior->setPostPurchaseEvent(getString(object, "PostPurchaseEvent"));
    return behavior;
}

// Unlike its neighbours this takes the accumulator's own object and not the parent, so the caller
// does the lookup of "Accumulator".
EventMessageData_::Accumulator* EventMessagesParser::parseAccumulator(Json* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* accumulator = engine::autoreleased(new EventMessageData_::Accumulator);
    accumulator->setId(json["Id"]);
    accumulator->setGoal(json["Goal"]);
    accumulator->setVersion(json["Version"]);
    accumulator->setCount(json["Count"]);
    return accumulator;
}

// Gives one object per entry, holding the name of a custom field, or null when there are no
// entries.
Array* EventMessagesParser::parseUpdateGameUser(Json* json) {
    const auto* fields = getArray(json, "UpdateGameUser");
    if (!fields || fields->isEmpty())
        return nullptr;
    return listOf(fields, [](Json* object) {
        auto* field = engine::autoreleased(new EventMessageData_::UpdateGameUser);
        field->setCustomField(getString(object, "CustomField"));
        return field;
    });
}

// ---- Names

EventMessageSaleSmartComparisonType EventMessagesParser::parseSaleSmartComparisonType(Json* json, const char* key) {
    // As in the other name lists here, the position of a name selects the value, so the order has
    // to stay in step with the enumeration. None is the answer to a name not listed.
    return named(getString(json, key), {"Smart", "Greedy", "MaxGreedy", "Sleazy"},
                 EventMessageSaleSmartComparisonType::None);
}

// Gradual is both a listed name and the fallback, so an unknown type cannot be told from a gradual
// one afterwards.
EventMessageSaleBoxesType EventMessagesParser::parseSaleBoxesType(Json* json, const char* key) {
    return named(getString(json, key), {"Gradual", "LeftDecoy", "RightDecoy"}, EventMessageSaleBoxesType::Gradual);
}

EventMessageBannerLocationType EventMessagesParser::parseLocationType(Json* json, const char* key) {
    // A missing name and an unknown one are told apart: without the key the banner goes to the
    // left side of the lobby, while a name not listed gives Unknown.
    const auto* name = getString(json, key);
    return name ? named(name, {"LobbyLeftSide", "LobbyRightSide", "GiftsZoneDialog"},
                        EventMessageBannerLocationType::Unknown)
                : EventMessageBannerLocationType::LobbyLeftSide;
}

EventMessageDataActionType EventMessagesParser::parseActionType(Json* json, const char* key) {
    return named(getString(json, key), {"RateUsIndicator", "NativeRateUs"}, EventMessageDataActionType::None);
}

RewardType EventMessagesParser::parseRewardType(Json* json, const char* key) {
    return RewardProtocolParser::parseRewardType(json, key);
}
