/*
 * Fills the key words of popup texts with values from a product, a message, an optional second
 * product and the player. The public functions build a short-lived object around one text, and its
 * steps run in a fixed order over that shared text until no key words are left. Steps that lack
 * their source return without touching the text, so their key words stay for later steps.
 * Expressions are evaluated near the end, when the earlier steps have put their values into them.
 * The label variant writes the result back as well as returning it.
 */
#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/Challenges/ChallengesDynamicTags.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateCalculator.h"
#include "Classes/Features/DynamicPopups/TemplateText.h"
#include "Classes/Features/PunchProgram/PunchProgramUtils.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/PunchReward.h"
#include "Classes/Model/Product.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Nodes/Node.h"

using engine::Array;
using engine::CCNumber;
using engine::String;
using engine::truncated;

namespace {

using EventMessageData_::Accumulator;

/// "Text[3]"
std::string indexed(const char* name, std::size_t index) {
    return engine::format("%s[%zu]", name, index);
}

// A missing list counts as empty, so the loops below need no check of their own before they run.
std::size_t countOf(const Array* array) {
    return array ? array->count() : 0;
}

// The list itself must exist; callers make sure of that by staying below countOf. An entry that is
// null counts as 0.
double numberAt(const Array* numbers, std::size_t index) {
    const auto* number = numbers->at<CCNumber>(index);
    return number ? number->getDoubleValue() : 0;
}

/// 0 where there is nothing to divide by.
double ratio(double part, double whole) {
    return whole != 0 ? part / whole : 0;
}

// Goes to the nearest whole number, halves away from zero: 66.5 becomes 67, where truncation alone
// would give 66.
long long rounded(double value) {
    return truncated(std::round(value));
}

ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

GamesBundle* gamesBundle() {
    auto* model = locator()->getGamesModel();
    return model ? model->getGamesBundle() : nullptr;
}

/// Fills the key words of one text, a step for each thing that it can be about. The steps are in order: a key word
/// keeps the first value that it gets.
class KeyWords {
public:
    KeyWords(const char* text, Product* product, EventMessage* message, Product* secondProduct)
        : text(text ? text : ""),
          product(product),
          message(message),
          secondProduct(secondProduct),
          data(message ? message->getData() : nullptr) {}

    // The reference points into this object. Both callers use a temporary and copy the text within
    // the same statement, before the object is gone.
    const std::string& fill() {
        using Step = void (KeyWords::*)();
        // What the three steps behind fillExpressions fill in isn't in the text yet when
        // expressions are evaluated. A new step whose values are to be used in expressions has to
        // stand before it.
        static constexpr Step steps[] = {
            &KeyWords::fillLottery,       &KeyWords::fillLoyalty,      &KeyWords::fillCoins,
            &KeyWords::fillSecondProduct, &KeyWords::fillPrices,       &KeyWords::fillPercentages,
            &KeyWords::fillBaseProduct,   &KeyWords::fillTournament,   &KeyWords::fillRewards,
            &KeyWords::fillDynamicBonus,  &KeyWords::fillNames,        &KeyWords::fillCampaignData,
            &KeyWords::fillAccumulator,   &KeyWords::fillCampaign,     &KeyWords::fillChallenge,
            &KeyWords::fillScene,         &KeyWords::fillMessage,      &KeyWords::fillExpressions,
            &KeyWords::fillOptIn,         &KeyWords::fillLevelUpBoost, &KeyWords::fillBonusDistribution,
        };
        // The check is made before each step, as a step may fill the last key word or replace the
        // whole text.
        for (const Step step : steps)
            if (text.hasKeyWords())
                (this->*step)();
        return text.getText();
    }

private:
    // ---- What the message won in a lottery

    void fillLottery() {
        const auto* lottery = message ? message->getPlayDynamicLotteryCallback() : nullptr;
        if (!lottery)
            return;
        const auto* winner = lottery->getWinningOption();
        const auto* policies = data ? data->getDisplayPolicies() : nullptr;
        // With display policies the amount is formatted by the policy named in `use`, otherwise as
        // a plain number. The winner's summary and its reveal can therefore look different
        // although the amount is the same.
        const auto fillTotal = [&](const std::string& key, const GameLottery* option, const char* use) {
            if (policies)
                text.fillPolicy(key, static_cast<double>(option->getTotalRewardValue(false)),
                                policies->get<String>(use));
            else
                text.fillNumber(key, option->getTotalRewardValue(false));
        };
        if (winner) {
            fillTotal("WinningLotteryRewardSummary", winner, "Summary");
            fillTotal("WinningLotteryReward", winner, "PrizesReveal");
        }
        // Filled for a lottery without a winner too, so that a text can tell the two cases apart.
        // Without any lottery the key word isn't touched here.
        text.fillFlag("WinningLotteryAvailable", winner);
        std::size_t missed = 0;
        for (std::size_t index = 0; index < countOf(lottery->getLotteryOptions()); ++index) {
            const auto* option = lottery->getLotteryOptions()->at<GameLottery>(index);
            // A null option ends the list; the ones behind it get no values.
            if (!option)
                break;
            fillTotal(indexed("OptionLotteryReward", index), option, "PrizesReveal");
            // Missed options have a numbering of their own without gaps. If the second of three
            // options won, OptionLotteryReward has the indices 0 to 2, while
            // MissingOptionLotteryReward[0] is the first option and [1] the third. Without a
            // winner all listed options count as missed.
            if (!winner || !option->isEqual(winner))
                fillTotal(indexed("MissingOptionLotteryReward", missed++), option, "PrizesReveal");
        }
    }

    // ---- The product

    bool hasProduct() const { return product && bundle; }

    void fillLoyalty() {
        if (!hasProduct())
            return;
        // In the second generation of the economy the product carries its points itself. Otherwise
        // they follow from the price and are cut to whole points: a price of 4.99 at 10 points
        // each gives 49. A missing setting counts as 0.
        if (const auto* settings = bundle->getGameConfigurationsBundle())
            text.fillDigits("LoyaltyPoints", EconomyProfileUtils::isEconomyVersionGen2()
                                                 ? product->getLoyaltyPoints()
                                                 : truncated(product->getPremiumPrice() *
                                                             settings->getDouble("LoyaltyPointsPerPremium", 0)));
        text.fill("LoyaltyPointsName", locator()->getLocalizer()->getString("dynamic_popups_LoyaltyPointsName"));
        if (const auto* status = bundle->getLoyaltyStatus(product))
            fillLoyaltyStatus(status, bundle->getNextLoyaltyStatus(product));
        if (text.holds("CALC_PERCENT")) {
            // A result of "-" takes the place of the whole text, not just of the key word. A
            // product with 1000 coins against the usual 1000 leads here.
            const auto* percent = DynamicTemplateUtils::calculatePercent(product);
            if (percent->getText() == "-")
                text.setString("-");  // there is nothing to boast of
            else
                text.fill("CALC_PERCENT", percent);
        }
    }

    void fillLoyaltyStatus(const LoyaltyStatus* status, const LoyaltyStatus* next) {
        using DynamicTemplateUtils::getMultiplierString;
        // Without a next status there is no next multiplier to show, and a text that asks for one
        // is emptied as a whole. The other key words of the status are then looked for in an empty
        // text.
        text.fill("LOYALTY_DEPOSIT_MULTIPLIER", getMultiplierString(status->getDepositMultiplier()));
        if (next)
            text.fill("NEXT_LOYALTY_DEPOSIT_MULTIPLIER", getMultiplierString(next->getDepositMultiplier()));
        else if (text.holds("NEXT_LOYALTY_DEPOSIT_MULTIPLIER"))
            text.setString("");
        text.fill("LoyaltyName", status->getName());
        text.fill("LoyaltyDepositMultiplier", engine::format("%.1f", status->getDepositMultiplier()));
        text.fill("LocalizedLoyaltyName", status->getLocalizedName());
        // At the last status the current name stands in for the next one, so this key word has a
        // value in both cases.
        text.fill("LocalizedNextLoyaltyName", (next ? next : status)->getLocalizedName());
    }

    /// Null without a policy for coins.
    String* coins(long long amount) const {
        return DisplayPolicyUtils::formatValueForDisplayPolicy(static_cast<double>(amount), coinsPolicy);
    }

    void fillCoins() {
        if (!hasProduct())
            return;
        const long long coinsNow = product->getAppPrice(), usual = product->getOriginalAppPrice();
        // The multiplier loses its fraction before it is applied: 1000 coins at 2.9 become 2000,
        // and a multiplier below 1 gives 0. Without message data it is 1.
        const long long multiplied =
            truncated(static_cast<double>(coinsNow) * std::trunc(data ? data->getPrizeMult() : 1));
        const auto *nowText = coins(coinsNow), *usualText = coins(usual), *multipliedText = coins(multiplied);
        // Either all three amounts come from the policy or none does, so one text doesn't mix two
        // formats. The short key words then show the same as the long ones, because the policy
        // alone decides on the length.
        if (nowText && usualText && multipliedText) {
            for (const char* key : {"FINAL_CREDITS", "AppPrice", "ShortAppPrice", "ShortAppPriceK", "ShortAppPriceKM"})
                text.fill(key, nowText);
            text.fill("AppPriceAfterMultiplier", multipliedText);
            for (const char* key :
                 {"ORIGINAL_CREDITS", "OriginalAppPrice", "ShortOriginalAppPriceK", "ShortOriginalAppPriceMK"})
                text.fill(key, usualText);
            return;
        }
        // From here on there is no usable policy, and the short forms come from fixed formats: one
        // in thousands, one in thousands or millions, both with a comma as separator.
        const auto thousands = [](long long amount) {
            return StringUtils::formatThousandSeparatorInThousands(amount, ",");
        };
        const auto millions = [](long long amount) {
            return StringUtils::formatThousandSeparatorInThousandsOrMillions(amount, ",");
        };
        for (const char* key : {"FINAL_CREDITS", "AppPrice", "ShortAppPrice"})
            text.fillNumber(key, coinsNow);
        text.fill("ShortAppPriceK", thousands(coinsNow));
        text.fill("ShortAppPriceKM", millions(coinsNow));
        text.fillNumber("AppPriceAfterMultiplier", multiplied);
        for (const char* key : {"OriginalAppPrice", "ORIGINAL_CREDITS"})
            text.fillNumber(key, usual);
        text.fill("ShortOriginalAppPriceK", thousands(usual));
        text.fill("ShortOriginalAppPriceMK", millions(usual));
    }

    void fillSecondProduct() {
        // The first product is required as well, although only the amounts of the second are read.
        if (!hasProduct() || !secondProduct)
            return;
        const auto fillAmount = [this](const char* key, long long amount) {
            if (coinsPolicy)
                text.fill(key, coins(amount));
            else
                text.fillDigits(key, amount);
        };
        fillAmount("COINS_FINAL_AMOUNT", secondProduct->getAppPrice());
        fillAmount("COINS_FBFORE_AMOUNT", secondProduct->getOriginalAppPrice());
    }

    void fillPrices() {
        if (!hasProduct())
            return;
        const std::string dollars = DynamicTemplateUtils::getPriceUSDString(product->getPremiumPrice())->getText();
        const std::string usual =
            DynamicTemplateUtils::getPriceUSDString(product->getOriginalPremiumPrice())->getText();
        text.fill("PRICE", dollars);
        text.fill("PremiumPrice", dollars);
        text.fill("OriginalPremiumPrice", usual);
        // The dollar key words above are filled in either case. Only those named after the store
        // depend on whether the store has delivered a localized price; without one they fall back
        // to dollars with "$" and "USD".
        if (product->getLocalizedPriceString())
            return fillStorePrices();
        text.fill("QueryPriceFromStore", dollars);
        text.fill("OriginalQueryPriceFromStore", usual);
        text.fill("QueryPriceCurrencySymbolFromStore", std::string("$"));
        text.fill("QueryPriceCurrencyCodeFromStore", std::string("USD"));
        text.fill("QueryPriceWithSymbolFromStore", "$" + dollars);
        text.fill("OriginalQueryPriceWithSymbolFromStore", "$" + usual);
    }

    void fillStorePrices() {
        const double price = product->getLocalizedPrice();
        // There is no localized form of the usual price, so it is scaled from the dollar prices: 9
        // in the local currency at 5 dollars, usually 10 dollars, gives 9 * 10 / 5 = 18. A dollar
        // price of 0 gives 0 instead of a division by zero.
        const double usual = ratio(price * product->getOriginalPremiumPrice(), product->getPremiumPrice());
        const auto* sign = product->getLocalizedCurrencySymbol();
        const auto currency = [](double amount) {
            return StringUtils::currencyFormatThousandSeparator(amount)->getText();
        };
        // Without a currency symbol the amount stands alone. The symbol is put in front whatever
        // the currency.
        const auto withSign = [&](double amount) { return (sign ? sign->getText() : "") + currency(amount); };
        text.fill("QueryPriceFromStore", currency(price));
        text.fill("OriginalQueryPriceFromStore", currency(usual));
        text.fill("QueryPriceCurrencySymbolFromStore", sign);
        text.fill("QueryPriceCurrencyCodeFromStore", product->getLocalizedCurrencyCode());
        const auto* settings = IocContainer::findGeneralConfiguration();
        // The store's own string is taken unless the configuration asks for the rounded price.
        // That string may place the symbol elsewhere than `withSign` does.
        text.fill("QueryPriceWithSymbolFromStore", settings && settings->getRoundPriceFromStore()
                                                       ? withSign(price)
                                                       : product->getLocalizedPriceString()->getText());
        text.fill("OriginalQueryPriceWithSymbolFromStore", withSign(usual));
    }

    void fillPercentages() {
        if (!hasProduct())
            return;
        if (const auto* player = activePlayer())
            text.fill("Rank", player->getRank());
        const auto coinsNow = static_cast<double>(product->getAppPrice());
        const auto coinsUsual = static_cast<double>(product->getOriginalAppPrice());
        // `part` is today's price as a share of the usual one, `whole` the other way round: 5
        // instead of 10 gives 0.5 and 2. Each is 0 when its divisor is 0.
        const double part = ratio(product->getPremiumPrice(), product->getOriginalPremiumPrice());
        const double whole = ratio(product->getOriginalPremiumPrice(), product->getPremiumPrice());
        // Without a usual price nothing is more or less than it.
        const bool hasUsualCoins = coinsUsual > 0, hasUsualPrice = part > 0;
        // The values differ in rounding and in what they compare. 1500 coins instead of 1000 give
        // 50 for AppPricePercentageMore, but 66 for AppPricePercentageOff, which is the usual
        // amount as a share of today's. A price of 3.30 instead of 10 gives 67 for
        // PremiumPricePercentageOffCorrect and 203 for PremiumPricePercentageMoreCorrect; the
        // variants rounded to tens give 70 and 200.
        const std::pair<const char*, long long> percentages[] = {
            {"AppPricePercentageMore", hasUsualCoins ? truncated(ratio(coinsNow, coinsUsual) * 100 - 100) : 0},
            {"AppPricePercentageOff", truncated(ratio(coinsUsual, coinsNow) * 100)},
            {"PremiumPricePercentageMore", truncated(part * 100)},
            {"PremiumPricePercentageOff", hasUsualPrice ? 100 - rounded(part * 10) * 10 : 0},
            {"PremiumPricePercentageOffCorrect", hasUsualPrice ? 100 - rounded(part * 100) : 0},
            {"PremiumPricePercentageMoreCorrect", hasUsualPrice ? rounded(whole * 100) - 100 : 0},
            {"PremiumPricePercentageOffCorrectRounded", hasUsualPrice ? 100 - rounded(part * 10) * 10 : 0},
            {"PremiumPricePercentageMoreCorrectRounded", hasUsualPrice ? rounded(whole * 10) * 10 - 100 : 0},
        };
        for (const auto& [key, value] : percentages)
            text.fillDigits(key, value);
    }

    void fillBaseProduct() {
        if (!hasProduct())
            return;
        // A product without a base product is its own base, so the key words below have a value
        // either way.
        const auto* base = bundle->getBaseProduct(product);
        if (!base)
            base = product;
        const auto fillAmount = [this](const char* key, long long amount) {
            if (coinsPolicy)
                text.fill(key, coins(amount));
            else
                text.fillNumber(key, amount);
        };
        fillAmount("BaseAppPrice", base->getAppPrice());
        fillAmount("BaseOriginalAppPrice", base->getOriginalAppPrice());
        // Always two decimals, so 4.9 is shown as "4.90".
        text.fill("BasePremiumPrice", engine::format("%.2f", base->getPremiumPrice()));
        text.fill("BaseOriginalPremiumPrice", engine::format("%.2f", base->getOriginalPremiumPrice()));
        text.fillDigits("PunchAmount", PunchProgramUtils::getPunchAmount(product));
        const auto* behavior = data ? data->getSpecialBehavior() : nullptr;
        // Takes both sides: the product has to be marked as post-purchase, and the message's
        // special behavior has to name an event for it.
        text.fillFlag("IsPostPurchase", product->getIsPostPurchase() && behavior && behavior->getPostPurchaseEvent());
        text.fillFlag("HasTurboBonusDuration", product->getTurboBonusDuration() >= 1);
    }

    // ---- What the message offers

    void fillTournament() {
        const auto* tournament = data ? data->getTournamentData() : nullptr;
        if (!tournament)
            return;
        // Key words count places from 1 while the list counts from 0: the first entry fills
        // Place1. A null entry leaves its key word unfilled and doesn't shift the numbers of the
        // others.
        for (std::size_t index = 0; index < countOf(tournament->getPlaces()); ++index)
            if (const auto* place = tournament->getPlaces()->at<TournamentPlace>(index))
                text.fillNumber("Place" + std::to_string(index + 1), place->getWinValue());
        text.fillNumber("PrizesSum", tournament->getPrizesSum());
        // `data` can't be null here, since the tournament came from it.
        text.fill("TIMER_HEADER",
                  locator()->getLocalizer()->getString(data->getTournamentOn() ? "tournament_popup_timer_header_on"
                                                                               : "tournament_popup_timer_header_off"));
    }

    void fillRewards() {
        using namespace DynamicTemplateUtils;
        if (!data)
            return;
        if (const auto* coupons = data->getCoupons()) {
            // Only the first coupon is looked at, and a null one is worth 0. The same holds for
            // the direct rewards further down.
            const auto* coupon = coupons->at<GameCouponPublish>(0);
            const auto value = static_cast<double>(rewardValueClaimCoupon(coupon ? coupon->getGameCoupon() : nullptr));
            if (const auto* policies = data->getDisplayPolicies())
                text.fillPolicy("CouponRewardValue", value, policies->get<String>("PrizesReveal"));
            else
                text.fillCurrency("CouponRewardValue", value);
        }
        if (const auto* rewards = data->getDataRewards())
            text.fillCurrency("DirectRewardValue",
                              static_cast<double>(rewardValueDataRewards(rewards->at<EventMessageData_::Rewards>(0))));
        for (std::size_t index = 0; index < countOf(data->getPrizes()); ++index) {
            // The prizes are bare numbers that share one type. Each is wrapped as a reward of that
            // type, because the total is computed by the reward and may differ from the number.
            const RewardProtocol prize(data->getPrizeType(), numberAt(data->getPrizes(), index));
            text.fillCurrency(indexed("InfoRewardValue", index), static_cast<double>(prize.getTotalRewardValue(true)));
        }
        for (std::size_t index = 0; index < countOf(data->getTexts()); ++index) {
            // A null text becomes an empty one, so its key word disappears from the result instead
            // of staying visible.
            const auto* one = data->getTexts()->at<String>(index);
            text.fill(indexed("Text", index), one ? one->getText() : std::string());
        }
        // The ids come as floating-point numbers, hence the conversion before they are written as
        // digits.
        for (std::size_t index = 0; index < countOf(data->getZoneIds()); ++index)
            text.fillDigits(indexed("ZoneIds", index), truncated(numberAt(data->getZoneIds(), index)));
    }

    void fillDynamicBonus() {
        const auto* bonus =
            data ? locator()->getActivePlayerService()->dynamicBonuseForName(data->getDynamicBonusKey()) : nullptr;
        if (!bonus)
            return;
        // Having a bonus implies message data and so a message, which is why `message` is used
        // without a check.
        const long long value = truncated(bonus->getPrecalculatedValue());
        if (message->isPaymentPageSale())
            text.fillPolicy("DynamicBonusValue", static_cast<double>(value), String::create("PaymentPageCoins"));
        else
            text.fill("DynamicBonusValue", StringUtils::formatAmount(value));
        // A waiting time of zero or less means that the bonus is ready.
        text.fillFlag("DynamicBonusCanBeCollected", bonus->secondsTimeLeftForNextCollection() <= 0);
        // Compares the coins themselves and not the percentage: 1001 against 1000 is true here,
        // while AppPricePercentageMore truncates 0.1 to 0. It is filled only along with a dynamic
        // bonus.
        if (product)
            text.fillFlag("AppPricePercentageMoreGreaterZero", product->getAppPrice() > product->getOriginalAppPrice());
    }

    void fillNames() {
        // Without data the count is 0, so the body, which reads `data` unchecked, doesn't run.
        for (std::size_t index = 0; index < countOf(data ? data->getGoals() : nullptr); ++index)
            text.fillCurrency(indexed("InfoGoalValue", index), numberAt(data->getGoals(), index));
        if (message)
            text.fillDigits("PACKAGES", message->getPromotionsLeft());
        if (const auto* player = activePlayer()) {
            text.fill("FirstName", player->getFirstName());
            text.fill("LastName", player->getLastName());
        }
    }

    // ---- Campaigns and challenges

    void fillCampaignData() {
        // The order matters little, as the two prefixes differ right after "Player" and neither
        // replacement takes the other's marks. The zone's one works on the result of the player's.
        auto* filled = DynamicTemplateUtils::replacePlayerCampaignData(String::create(text.getText()));
        text.setString(DynamicTemplateUtils::replacePlayerZoneCampaignData(filled)->getText());
    }

    /// The player's own count for the message's counter; null when he has none.
    static const Accumulator* findAccumulator(const ZuvPlayer* player, long long id) {
        const auto* gameData = player ? player->getGameData() : nullptr;
        // A linear search in which the first accumulator with the id wins.
        if (gameData && gameData->getAccumulators())
            for (const auto* accumulator : gameData->getAccumulators()->all<Accumulator>())
                if (accumulator->getId() == id)
                    return accumulator;
        return nullptr;
    }

    void fillAccumulator() {
        const auto* announced = data ? data->getAccumulator() : nullptr;
        if (!announced)
            return;
        // The count is taken from the player that the lottery result brought along, then from the
        // active player, and last from the message itself. The first two may lack an accumulator
        // with this id; the announced one is there for certain.
        const auto* lottery = message->getPlayDynamicLotteryCallback();
        const auto* accumulator = findAccumulator(lottery ? lottery->getPlayer() : nullptr, announced->getId());
        if (!accumulator)
            accumulator = findAccumulator(activePlayer(), announced->getId());
        if (!accumulator)
            accumulator = announced;
        // A goal below 1 in the player's record counts as not set, and the message's goal is used
        // instead.
        const long long goal = accumulator->getGoal() < 1 ? announced->getGoal() : accumulator->getGoal();
        text.fillDigits("Accumulator.Id", accumulator->getId());
        text.fillDigits("Accumulator.Goal", goal);
        text.fillDigits("Accumulator.Version", truncated(accumulator->getVersion()));
        text.fillDigits("Accumulator.Count", accumulator->getCount());
        // With a goal of 10 and a count of 4 this is 6. It isn't limited at 0, so a count beyond
        // the goal gives a negative number.
        text.fillDigits("Accumulator.Remaining", goal - accumulator->getCount());
    }

    void fillCampaign() {
        // The cache is fetched only for texts that mention "Campaign". All key words filled from
        // here on begin with it, so a new one without that beginning would be missed.
        auto* cache = text.contains("Campaign") ? CampaignUtils::getDataCacheForMessage(message) : nullptr;
        if (!cache)
            return;
        const auto& goals = cache->getGoals();
        // `last` is -1 without goals, and the loop below doesn't run. With three goals it is 2.
        const int current = cache->getCurrentGoalIndex(), last = static_cast<int>(goals.size()) - 1;
        for (int goal = 0; goal <= last; ++goal) {
            const std::string name = indexed("Campaign.Goals", goal);
            text.fillCurrency(indexed("CampaignGoalValue", goal), cache->getGoalValue(goal));
            fillGoal(name, cache, goal);
            // One goal can be filled under three names: its index, Current and Final. If the
            // current index lies outside the list, the Current key words stay unfilled.
            if (goal == current)
                fillGoal("Campaign.Goals.Current", cache, goal);
            if (goal == last)
                fillGoal("Campaign.Goals.Final", cache, goal);
        }
        // Rewards are matched to goals by index, so `current` and `last` are goal indices here
        // too. With three goals and four rewards, Final is the reward at index 2.
        for (int reward = 0; reward < static_cast<int>(cache->getRewards().size()); ++reward) {
            const double value = cache->getRewardValue(reward);
            text.fillCurrency(indexed("CampaignRewardValue", reward), value);
            text.fillCurrency(indexed("Campaign.Rewards", reward) + ".Value", value);
            if (reward == current)
                text.fillCurrency("Campaign.Rewards.Current.Value", value);
            if (reward == last)
                text.fillCurrency("Campaign.Rewards.Final.Value", value);
        }
        fillCampaignProgress(cache);
        fillTurns(cache);
    }

    void fillGoal(const std::string& name, const CampaignDataCache* cache, int goal) {
        // A goal that is reached together with the one before shows the way to the next one.
        const auto& goals = cache->getGoals();
        // Goals are running totals, and the window is the distance from the one before: goals of
        // 10 and 30 have windows of 10 and 20. The first goal is measured from 0.
        int window = goals[goal] - (goal > 0 ? goals[goal - 1] : 0);
        for (std::size_t next = goal + 1; window == 0 && next < goals.size(); ++next)
            window = goals[next];
        text.fillCurrency(name + ".Value", cache->getGoalValue(goal));
        text.fillCurrency(name + ".Window", window);
    }

    void fillCampaignProgress(const CampaignDataCache* cache) {
        const long long total = cache->getTotalProgress();
        const int current = cache->getCurrentGoalIndex();
        text.fillNumber("Campaign.Player.CurrentGoalIndex", current);
        for (const char* key : {"CampaignCurrentGoalCount", "Campaign.Player.Actions.Total"})
            text.fillNumber(key, total);
        // Progress since the previous goal: with goals of 10 and 30, a total of 17 and the second
        // goal current, this is 7. For the first goal the index passed is -1, so this relies on
        // how getGoalValue answers a negative index.
        text.fillNumber("Campaign.Player.Actions.Local", total - cache->getGoalValue(current - 1));
        for (const char* key : {"CampaignCurrentGoalRemain", "Campaign.Player.Actions.ToNextGoal"})
            text.fillNumber(key, cache->getActionsCountToReachGoal());
        const auto& goals = cache->getGoals();
        // The last goal is the total for the whole campaign, so a last goal of 60 and a total of
        // 17 leave 43. Without goals the result is the negated total.
        text.fillNumber("Campaign.Player.Actions.ToCampaignEnd", (goals.empty() ? 0 : goals.back()) - total);
        text.fillNumber("Campaign.Player.Percentage.Local", truncated(cache->getCurrentGoalProgressInPercentage()));
        text.fillNumber("Campaign.Player.Percentage.ToNextGoal", truncated(cache->getCurrentGoalRemainInPercentage()));
    }

    void fillTurns(CampaignDataCache* cache) {
        using namespace DynamicTemplateControllers::Campaign;
        // The message data names the configuration and the cache holds it. If either is missing,
        // the turn key words stay unfilled.
        const auto* name = CampaignUtils::getCampaignClientConfiguration(data);
        const auto* flow =
            name ? cache->getCampaignClientConfiguration<BaseModel::TurnData, JsonReadable>(name->getCString())
                 : nullptr;
        if (!flow)
            return;
        const auto& turns = flow->getValue().first;
        text.fillNumber("Campaign.Config.Turns.Count", static_cast<long long>(turns.size()));
        for (std::size_t index = 0; index < turns.size(); ++index) {
            const std::string prefix = indexed("Campaign.Config.Turns", index) + ".";
            fillTurn(prefix, turns[index]);
            text.fillFlag(prefix + "BoardCompleted", turns[index].data.BoardCompleted);
            // The turn that completes the board is filled a second time under a fixed name, so a
            // text needn't know its index. If several turns do so, the first one provides the
            // values, since its key words are gone by the time the next comes.
            if (turns[index].data.BoardCompleted)
                fillTurn("Campaign.Config.Turns.Final.", turns[index]);
        }
    }

    // Serves both the indexed and the final prefix; the caller's prefix has to end with the dot.
    template <class Turn>
    void fillTurn(const std::string& prefix, const Turn& turn) {
        text.fillDigits(prefix + "StartPosition", turn.data.StartPosition);
        text.fillDigits(prefix + "FinalPosition", turn.data.FinalPosition);
        text.fill(prefix + "RewardType", turn.reward.getRewardTypeString());
        text.fillNumber(prefix + "RewardValue", truncated(turn.reward.getRewardValue()));
        text.fillNumber(prefix + "TotalRewardValue", turn.reward.getTotalRewardValue(false));
    }

    void fillChallenge() {
        using namespace Challenges;
        // A negative id stands for no challenge, and 0 is a valid one.
        const long long id = Utils::getChallengeID(data);
        const auto* challenge =
            id >= 0 ? locator()->getControllers()->getChallengesDataController()->getChallenge(id) : nullptr;
        if (!challenge)
            return;
        // The helper gets the address of the text, so it fills key words in the same object as the
        // steps here.
        Utils::DynamicTags::replaceTextValue(&text, challenge, "Challenge.");
        std::vector<int> places;
        const auto* completed = Utils::getCompletedGoals(data, nullptr, &places);
        // Goals and places are parallel lists: places[i] is the position of the i-th completed
        // goal. The shorter length counts, so neither is read past its end, and a missing list of
        // goals gives 0.
        const std::size_t count = std::min(countOf(completed), places.size());
        text.fillFlag("Challenge.CompletedGoals.Empty", count == 0);
        text.fillNumber("Challenge.CompletedGoals.Count", static_cast<long long>(count));
        for (std::size_t index = 0; index < count; ++index)
            Utils::DynamicTags::replaceTextValue(&text, completed->at<Model::ChallengeGoal>(index), places[index],
                                                 indexed("Challenge.CompletedGoals", index) + ".");
        // Now the indices are those of the challenge's own goals. A goal counts as reported when
        // its index is among the places collected above.
        for (std::size_t index = 0; index < countOf(challenge->getChallengeGoals()); ++index)
            if (const auto* goal = challenge->getChallengeGoals()->at<Model::ChallengeGoal>(index))
                fillChallengeGoal(indexed("Challenge.Goals", index) + ".", goal,
                                  std::find(places.begin(), places.end(), index) != places.end());
    }

    void fillChallengeGoal(const std::string& prefix, const Challenges::Model::ChallengeGoal* goal, bool isReported) {
        constexpr int betGoal = 33, winGoal = 35;
        // Exactly one of the three flags is true: the goal still runs, or it has ended and this
        // message reports it, or it has ended and the message doesn't.
        text.fillFlag(prefix + "InProgress", !goal->isEnded());
        text.fillFlag(prefix + "CanSettle", goal->isEnded() && isReported);
        text.fillFlag(prefix + "Settled", goal->isEnded() && !isReported);
        // Goal types other than these two give an empty name, which removes the key word from the
        // text.
        text.fill(prefix + "GoalTypeName", std::string(goal->getGoalTypeId() == betGoal   ? "BET"
                                                       : goal->getGoalTypeId() == winGoal ? "WIN"
                                                                                          : ""));
    }

    // ---- Where the player is, and the rest

    void fillScene() {
        const bool isLobby = TopSceneLayerUtils::getLobbySceneWhenCurrent();
        text.fillNumber("IsLobbyScene", isLobby);
        text.fillNumber("IsGameScene", TopSceneLayerUtils::isGameScene());
        // The lobby is tested first and has the number 0. Outside it, without a zone, CurrentGame
        // stays unfilled.
        if (isLobby)
            text.fillNumber("CurrentGame", 0);
        else if (const auto* zone = DynamicTemplateUtils::getCurrentPlayerZone())
            text.fillNumber("CurrentGame", zone->getZoneId());
    }

    void fillMessage() {
        text.fillNumber("Message.Data.TurnIndex", CampaignUtils::getTurnIndex(data));
        // Filled without a message as well, then as 0, so that an expression can use it in either
        // case.
        text.fillNumber("Message.ShownTimes", message ? message->getTimesShown() : 0);
        if (!data)
            return;
        // The fraction is dropped before the reward computes its total, so 2.7 counts as 2.
        const RewardProtocol reward(EventMessage::getRewardTypeFromString(data->getRewardType()),
                                    std::trunc(data->getRewardValue()));
        const long long value = reward.getTotalRewardValue(true);
        text.fill("DynamicAdRewardValue", coinsPolicy ? coins(value) : StringUtils::formatAmount(value));
    }

    void fillExpressions() {
        // An expression can contain other marks. With x being 4,
        // "{EVAL{{Player.CampaignData.x}+1}}" has become "{EVAL{4+1}}" by now; before
        // fillCampaignData it would still hold an inner brace and be left alone.
        text.setString(DynamicTemplateUtils::replaceEvaluation2(String::create(text.getText()))->getText());
    }

    void fillOptIn() {
        if (!data)
            return;
        const auto* player = activePlayer();
        const auto* gameData = player ? player->getGameData() : nullptr;
        // Without game data the player's opt-in counts as 0, so it matches only a message whose
        // own id is 0. The two flags below are opposites.
        const bool isIn = data->getOptInId() == (gameData ? gameData->getOptIn() : 0);
        text.fillNumber("IsOptInAvailable", data->isOptInAvailable());
        text.fillNumber("IsAlreadyOptIn", isIn);
        text.fillNumber("IsNotOptIn", !isIn);
    }

    void fillLevelUpBoost() {
        // Needs the bundle but no product, unlike the steps that start with hasProduct.
        const auto* settings = bundle ? bundle->getGameConfigurationsBundle() : nullptr;
        if (settings) {
            // The key words say Blitz where the settings say Boost. A missing setting gives an
            // empty string, not an unfilled key word.
            text.fill("LevelUpBlitzMod", settings->getString("LevelUpBoostMod", String::create()));
            text.fill("LevelUpBlitzMultiplier", settings->getString("LevelUpBoostMultiplier", String::create()));
        }
        // Stands outside the condition: it is true for each text that gets this far, with or
        // without settings.
        text.fillFlag("SupportDynamicAdLabelBMFont", true);
    }

    void fillBonusDistribution() {
        if (!data || !message->isBonusDistribution())
            return;
        text.fill("MessageTitle", data->getMessageTitle());
        text.fill("MessageBody", data->getMessageBody());
        for (std::size_t index = 0; index < countOf(data->getRewards()); ++index) {
            const auto* reward = data->getRewards()->at<PunchReward>(index);
            // A null reward is skipped but keeps its index, so those behind it aren't renumbered.
            if (!reward)
                continue;
            fillDistributedReward(indexed("BonusDistribution.Reward", index), reward);
            // The same reward can be addressed by its type id too: one with id 7 answers to
            // "BonusDistribution.Reward[#7]" wherever it stands in the list. Of two rewards with
            // the same id, the first provides the values.
            fillDistributedReward(engine::format("BonusDistribution.Reward[#%d]", reward->getRewardTypeID()), reward);
        }
    }

    void fillDistributedReward(const std::string& prefix, const PunchReward* reward) {
        text.fill(prefix + ".Type", reward->getRewardTypeString());
        text.fillDigits(prefix + ".RewardTypeID", reward->getRewardTypeID());
        text.fillDigits(prefix + ".RewardType", static_cast<int>(reward->getRewardType()));
        text.fill(prefix + ".Amount", StringUtils::formatAmount(reward->getAmount()));
        // Writes no needless decimals: 24 stays "24" and 1.5 stays "1.5".
        text.fill(prefix + ".Duration", engine::format("%g", static_cast<double>(reward->getDuration())));
    }

    TemplateText text;
    Product* product;
    EventMessage* message;
    Product* secondProduct;
    // Belongs to the message, and is null without one. A step that has checked `data` may
    // therefore use `message` unchecked.
    EventMessageData* data;
    GamesBundle* bundle = gamesBundle();
    // Members are initialized in the order of their declaration, so this has to stay below `data`,
    // which it reads.
    DisplayPolicy* coinsPolicy = data ? DisplayPolicyUtils::getDisplayPolicy(data->getVirtualCoinsPolicy()) : nullptr;
};

}  // namespace

namespace DynamicTemplateUtils {

String* executeSpecialKeyWordsTextReplacement(engine::LabelProtocol* label, Product* product, EventMessage* message,
                                              Product* secondProduct) {
    // The label must not be null. Its text is copied first, because it is needed for the
    // comparison after the replacement.
    const std::string before = label->getString();
    const std::string after = KeyWords(before.c_str(), product, message, secondProduct).fill();
    // A label whose text hasn't changed isn't written to; the returned string is the same as its
    // text then.
    if (after != before) {
        // A label that has to fit its place is written through what fits it.
        auto* node = dynamic_cast<engine::Node*>(label);
        (node ? DecoratorUtils::getFinalDecorator(node) : label)->setString(after);
    }
    return String::create(after);
}

String* executeSpecialKeyWordsTextReplacement(const String* text, Product* product, EventMessage* message,
                                              Product* secondProduct) {
    // A null text is treated as an empty one, so the result is a string in any case.
    return String::create(KeyWords(text ? text->getCString() : nullptr, product, message, secondProduct).fill());
}

// ---- Prices and rewards

String* getMultiplierString(double value) {
    return PriceUtils::getMultiplierString(value);
}

String* calculatePercent(Product* product) {
    const int percent = DynamicTemplateCalculator::calculateDiscountPercent(product);
    // 1250 coins against 1000 give "25", and no gain gives "-". The loyalty step compares with
    // exactly this "-", so the two have to change together.
    return String::create(percent > 0 ? std::to_string(percent) : "-");
}

String* convertPriceToStringValue(double price) {
    return PriceUtils::convertPriceToStringValue(price);
}

bool isPriceContainDecimaPart(double price) {
    return PriceUtils::isPriceContainDecimaPart(price);
}

double convertPriceToUSD(double price) {
    return PriceUtils::convertPriceToUSD(price);
}

String* getPriceUSDString(double price) {
    return PriceUtils::getPriceUSDString(price);
}

long long rewardValueClaimCoupon(const GameCoupon* coupon) {
    // Null is worth 0, which lets callers pass on a missing coupon without a check.
    return coupon ? coupon->getTotalRewardValue(true) : 0;
}

long long rewardValueDataRewards(const EventMessageData_::Rewards* rewards) {
    return rewards ? rewards->getTotalRewardValue(true) : 0;
}

}  // namespace DynamicTemplateUtils
