/*
 * Finds display policies and settings in the games bundle and formats amounts and prices with
 * them. The way there leads from the locator through the games model to the bundle, and a null on
 * it ends in a fallback: a plain amount format, an unchanged price, an empty dictionary or a
 * default number. The price helpers judge a price by its text with two decimals, so that what
 * counts as a whole price agrees with what is shown.
 */
#include "Classes/Model/DisplayPolicyUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicy.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"

using engine::Dictionary;
using engine::String;

static GamesBundle* getBundle() {
    auto* model = locator()->getGamesModel();
    return model ? model->getGamesBundle() : nullptr;
}

static const GameConfigurationsBundle* getConfigurations() {
    const auto* bundle = getBundle();
    return bundle ? bundle->getGameConfigurationsBundle() : nullptr;
}

// ---- Policies

DisplayPolicy* DisplayPolicyUtils::getDisplayPolicy(const String* name) {
    return getDisplayPolicy(name ? name->getCString() : nullptr);
}

DisplayPolicy* DisplayPolicyUtils::getDisplayPolicy(const char* name) {
    const auto* bundle = getBundle();
    const auto* policies = bundle ? bundle->getDisplayPolicies() : nullptr;
    // A null name also arrives here from getDisplayPolicyName when the type is unknown.
    if (!name || !policies)
        return nullptr;
    // The comparison is exact, including case; policies without a name are skipped, and the first
    // of several with the same name wins.
    for (auto* policy : policies->all<DisplayPolicy>())
        if (policy->getDisplayPolicyName() && policy->getDisplayPolicyName()->getText() == name)
            return policy;
    return nullptr;
}

const char* DisplayPolicyUtils::getDisplayPolicyName(RequiredDisplayPolicyType type) {
    // There is no default branch, so a compiler can point out an enumerator that has no name yet.
    switch (type) {
        case RequiredDisplayPolicyType::Balance:
            return "Balance-NE";
        case RequiredDisplayPolicyType::TotalBet:
            return "TotalBet";
        case RequiredDisplayPolicyType::WinnerPaid:
            return "WinnerPaid";
        case RequiredDisplayPolicyType::TournamentsPlayer:
            return "TournamentsPlayer";
    }
    REPORT_ASSERTION("Display policy type out of enum!");
    return nullptr;
}

String* DisplayPolicyUtils::formatValueForDisplayPolicy(double value, const DisplayPolicy* policy) {
    return policy ? policy->formatForPrice(value) : nullptr;
}

String* DisplayPolicyUtils::formatValueForDisplayPolicyType(double value, RequiredDisplayPolicyType type) {
    // Null comes from a missing policy as well as from one that has no item for the value; both
    // lead to the formats below.
    if (auto* text = formatValueForDisplayPolicy(value, getDisplayPolicy(getDisplayPolicyName(type))))
        return text;
    switch (type) {
        case RequiredDisplayPolicyType::Balance:
            // A balance is written out with two decimals below 1e12; from there on formatAmount
            // takes over.
            return value < 1e12 ? StringUtils::formatThousandSeparatorAndTwoDigitAfterPoint(value)
                                : StringUtils::formatAmount(value);
        case RequiredDisplayPolicyType::TotalBet:
            return StringUtils::formatAmount(value, {.maxLength = 5, .decimals = 1, .decimalMark = ","});
        case RequiredDisplayPolicyType::WinnerPaid:
            return StringUtils::formatAmount(value, {.shortenedFrom = 10'000'000});
        // TournamentsPlayer is handled here, having no format of its own.
        default:
            return StringUtils::formatAmount(value);
    }
}

String* DisplayPolicyUtils::absoluteFormatValueForDisplayPolicy(double value, const String* name) {
    auto* text = formatValueForDisplayPolicy(value, getDisplayPolicy(name));
    return text ? text : StringUtils::formatAmount(value);
}

String* DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(double value, const String* name) {
    const auto* policy = getDisplayPolicy(name);
    // An unknown name falls back to the policy "DefaultDisplay", and a plain amount is written
    // when that is missing as well.
    if (!policy)
        policy = getDisplayPolicy("DefaultDisplay");
    return policy ? policy->formatStringFromNumber(value) : StringUtils::formatAmount(value);
}

bool DisplayPolicyUtils::isAvailableFormatStringFromNumberByDisplayPolicyName(double value, const String* name) {
    // "DefaultDisplay" is not tried here, so the answer can be false for a name whose value the
    // method above still formats.
    const auto* policy = getDisplayPolicy(name);
    return policy && policy->isAvailableFormatStringFromNumber(engine::truncated(value));
}

// ---- Prices

String* PriceUtils::convertPriceToStringValue(double price) {
    return String::createWithFormat("%.2f", price);
}

bool PriceUtils::isPriceContainDecimaPart(double price) {
    // Going through the text applies the rounding first: 4.99 leaves "99" and has a decimal part,
    // while 5.001 reads "5.00" and has none.
    const std::string text = convertPriceToStringValue(price)->getText();
    return String(text.substr(text.find('.') + 1)).intValue() > 0;
}

String* PriceUtils::getMultiplierString(double value) {
    // 1.5 is written as "1.5" and 2.0 as "2".
    return isPriceContainDecimaPart(value) ? String::createWithFormat("%.1f", value)
                                           : String::createWithFormat("%lld", engine::truncated(value));
}

double PriceUtils::convertPriceToUSD(double price) {
    const auto* configurations = getConfigurations();
    // A missing key counts as 0, which below means no multiplier and nothing to add.
    const auto factor = [&](const char* key) { return configurations ? configurations->getDouble(key, 0) : 0; };
    const double multiplier = factor("MobilePremiumPriceToUSDMultiplier");
    const double converted = multiplier != 0 ? multiplier * price : price;
    // The additive goes to whole results alone. With a multiplier of 0.5 and an additive of 0.99,
    // a price of 10 becomes 5 and then 5.99, while 9 becomes 4.5 and stays so.
    return isPriceContainDecimaPart(converted) ? converted : converted + factor("MobilePremiumPriceToUSDAdditive");
}

String* PriceUtils::getPriceUSDString(double price) {
    return convertPriceToStringValue(convertPriceToUSD(price));
}

// ---- Settings

static Dictionary* getSettings(const char* key) {
    const auto* configurations = getConfigurations();
    // The null default is fine, since getDictionary makes an empty dictionary in its place;
    // callers therefore get one in either case.
    return configurations ? configurations->getDictionary(key, nullptr) : Dictionary::create();
}

static bool isNotificationEnabled(const char* kind) {
    using Parser = AbstractJsonParser;
    // The flag lies two levels down: the settings hold a dictionary for each kind, and that holds
    // "IsEnable".
    return Parser::getBool(Parser::getDictionary(ConfigurationUtils::getLocalNotificationsSetting(), kind), "IsEnable");
}

Dictionary* ConfigurationUtils::getLocalNotificationsSetting() {
    return getSettings("LocalNotificationsSettings");
}

bool ConfigurationUtils::isLocalNotificationsSocialCashbackEnable() {
    return isNotificationEnabled("SocialCashback");
}

bool ConfigurationUtils::isLocalNotificationsSpeedBonusEnable() {
    return isNotificationEnabled("SpeedBonus");
}

long long ConfigurationUtils::getFreeCreditsSettingsBaseRewardValue() {
    return AbstractJsonParser::getLongLong(getSettings("FreeCreditsSettings"), "BaseRewardValue", 1);
}

long long ConfigurationUtils::getBaseCategoryForCreditsByDepositMultiplier() {
    const auto* configurations = getConfigurations();
    return configurations ? configurations->getInt("BaseCategoryForCreditsByDepositMultiplier", 0) : 0;
}
