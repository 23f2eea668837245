/*
 * Keeps a player's punch-card programme as one JSON document and changes its flags as purchases,
 * punches, prizes and time come in. No timer runs: passTime catches up when the programme is
 * described, a purchase counted or a punch made. A punch may complete a prize, settle pays it
 * once, and the final prize closes the card and may open the draw, which puts in the next one.
 * Pending punches aren't tied to a card and outlast it.
 */
#include "Host/Server/PunchCards.h"

#include <algorithm>

namespace host {

using Json = GameServer::Json;

/// The periods of a card, and how the programme calls them.
enum Period { Standard, Extension, PurchaseLimitation, Final, Expired };
static constexpr const char* periodNames[] = {"Standard", "Extension", "ExtensionPurchaseLimitation", "Final"};

static Json asNew(Json card) {
    card["PunchesCompleted"] = 0;
    return card;
}

PunchCards::PunchCards(const Json& program, int cardsForCombo, std::uint32_t seed)
    : program(program), newCard(asNew(program.at("ActivePunchCard"))), cardsForCombo(cardsForCombo), random(seed) {}

// The periods are written into the player's copy, so program itself stays as it was.
void PunchCards::describe(Json& player) {
    passTime();
    player["PunchProgram"] = program;
    player["PendingPunches"] = pendingPunches > 0 && hasCard();
    if (hasCard())
        describePeriods(player["PunchProgram"]["ActivePunchCard"]["Expiration"]);
}

void PunchCards::countPurchase(double dollars) {
    const auto& policy = program.at("PunchPolicy");
    int punches = dollars >= policy.at("MinPackValue") ? 1 : 0;
    // The last step reached replaces the number before it: with 1 punch from 5 dollars and 3 from
    // 20, a purchase of 25 brings 3, not 4. The steps have to be numbered without gaps and by
    // rising value.
    for (int step = 1; policy.contains("MultiMinPackValue" + std::to_string(step)); ++step)
        if (dollars >= policy["MultiMinPackValue" + std::to_string(step)])
            punches = policy["MultiMinPackPunches" + std::to_string(step)];
    pendingPunches += punches;
    // First the time, so that a purchase opens the final period only while the limited one still
    // runs.
    passTime();
    if (punches > 0 && period == PurchaseLimitation)
        beginPeriod(Final, Clock::now());
}

void PunchCards::punch() {
    passTime();
    // hasCard has to come before card(), which would create a missing card by looking it up.
    if (pendingPunches == 0 || !hasCard() || card()["IsFinalCompleted"] || period == Expired)
        return;
    --pendingPunches;
    const int punches = card()["PunchesCompleted"].get<int>() + 1;
    card()["PunchesCompleted"] = punches;
    card()["IsMiddleCompleted"] = punches >= card()["MiddlePunch"];
    card()["IsFinalCompleted"] = punches >= card()["FinalPunch"];
}

// ---- Periods

/// The sample programme's card says how long its periods are.
ServerClock::duration PunchCards::lengthOfPeriod() const {
    // Expired has no name in the table, so callers must rule it out first.
    return std::chrono::seconds(newCard["Expiration"][std::string(periodNames[period]) + "SecondsLeft"].get<int>());
}

void PunchCards::beginPeriod(int newPeriod, Clock::time_point start) {
    period = newPeriod;
    isPeriodNew = newPeriod != Standard;
    periodStart = start;
}

void PunchCards::passTime() {
    if (!hasCard() || card()["IsFinalCompleted"])
        return;
    // Each period begins where the one before ended, so a long absence can pass several at once:
    // with lengths of 10 and 5 seconds, 12 seconds after the start the extension has 3 left.
    // Without a purchase the limited period leads to Expired, past Final.
    while (period != Expired && Clock::now() - periodStart >= lengthOfPeriod())
        beginPeriod(period == PurchaseLimitation ? Expired : period + 1, periodStart + lengthOfPeriod());
    if (period == Expired)
        program["CardsToDrawExists"] = program["IsDrawEligible"] = true;
}

void PunchCards::describePeriods(Json& expiration) const {
    expiration["IsExpired"] = period == Expired;
    for (int one = Standard; one != Expired; ++one) {
        const bool isPresent = one == period;
        const std::string name = periodNames[one];
        expiration["IsIn" + name] = isPresent;
        expiration["Show" + name + "Acknowledgment"] = isPresent && isPeriodNew;
        // Rounded up, so 0.2 seconds left show as 1, and 0 only at the end.
        if (isPresent)
            expiration[name + "SecondsLeft"] = std::max<long long>(
                std::chrono::ceil<std::chrono::seconds>(periodStart + lengthOfPeriod() - Clock::now()).count(), 0);
    }
}

// ---- Prizes

static void pay(const Json& reward, Json& player, double coinsFactor) {
    if (reward["TypeName"] == "Credits") {
        player["Credits"] = player["Credits"].get<double>() + reward["Amount"].get<double>() * coinsFactor;
    } else if (reward["TypeName"] == "LevelUp") {
        const std::string next = std::to_string(std::stoi(player["Rank"].get<std::string>()) + 1);
        const auto& ranks = player["GameRanks"];
        if (std::ranges::any_of(ranks, [&](const Json& rank) { return rank["Rank"] == next; }))
            player["Rank"] = next;
    }
}

/// Whether a prize is won and not paid yet, which it is from now on.
static bool takes(Json& owner, const char* won, const char* settled) {
    if (!owner[won] || owner[settled])
        return false;
    owner[settled] = true;
    return true;
}

void PunchCards::settle(int prize, Json& player, double coinsFactor) {
    // This Final is 2 and hides the period of the same name.
    enum { Middle = 1, Final, Collection, Combo };
    const auto payFor = [&](const Json& reward) { pay(reward, player, coinsFactor); };
    if (prize == Middle && hasCard() && takes(card(), "IsMiddleCompleted", "IsMiddleSettled")) {
        payFor(card()["MiddleReward"]);
    } else if (prize == Final && hasCard() && takes(card(), "IsFinalCompleted", "IsFinalSettled")) {
        // Paid first, since finishCard may erase the card together with its reward.
        payFor(card()["FinalReward"]);
        finishCard();
    } else if (prize == Combo && takes(program, "IsComboPrizeEligible", "IsComboPrizeSettled")) {
        payFor(program["ComboReward"]);
    } else if (prize == Collection) {
        for (auto& collection : program["PunchCollections"])
            if (takes(collection, "IsCompleted", "IsSettled")) {
                for (const char* reward : {"CollectionReward1", "CollectionReward2", "CollectionReward3"})
                    payFor(collection[reward]);
                return;
            }
    }
}

void PunchCards::finishCard() {
    const int cards = program["TotalCardsCompleted"].get<int>() + 1;
    program["TotalCardsCompleted"] = cards;
    program["IsComboPrizeEligible"] = cards % cardsForCombo == 0;
    program["IsComboPrizeSettled"] = false;
    bool isAnyLeft = false;
    // A collection is complete when all its cards are finished. The draw opens only if an
    // available collection still isn't; otherwise the programme goes on without a card.
    for (auto& collection : program["PunchCollections"]) {
        bool isComplete = true;
        for (auto& one : collection["PunchCards"]) {
            if (one["PunchCardId"] == card()["PunchCardId"])
                one["IsCardFinished"] = true;
            isComplete = isComplete && one["IsCardFinished"];
        }
        collection["IsCompleted"] = isComplete;
        isAnyLeft = isAnyLeft || (!isComplete && collection["IsAvailable"]);
    }
    program["CardsToDrawExists"] = program["IsDrawEligible"] = isAnyLeft;
    if (!isAnyLeft)
        program.erase("ActivePunchCard");
}

// ---- The draw

/// Special cards have higher prizes.
static void raisePrizes(Json& card) {
    constexpr int percent = 25;
    card["SpecialCardExtraPercent"] = percent;
    for (const char* name : {"MiddleReward", "FinalReward"}) {
        // Whole coins, rounded down: 1001 becomes 1001 * 125 / 100 = 1251.
        Json& amount = card[name]["Amount"];
        amount = amount.get<long long>() * (100 + percent) / 100;
    }
}

void PunchCards::draw(const Json& collectionId) {
    // passTime isn't called here, so an expired card can be replaced only after another call has
    // noticed that its time is over.
    if (!program["IsDrawEligible"])
        return;
    std::vector<std::pair<const Json*, const Json*>> cards;
    for (const auto& collection : program["PunchCollections"])
        if (collection["IsAvailable"] && (collectionId.is_null() || collection["PunchCollectionId"] == collectionId))
            for (const auto& one : collection["PunchCards"])
                if (!one["IsCardFinished"])
                    cards.emplace_back(&collection, &one);
    if (cards.empty())
        return;
    // Each open card has about the same chance, so a collection with more of them left is drawn
    // more often.
    const auto [collection, drawn] = cards[random() % cards.size()];
    Json next = newCard;
    next.update(*drawn);
    next["Title"] = (*drawn)["Name"];
    next["PunchCollectionId"] = (*collection)["PunchCollectionId"];
    if (next["IsSpecial"])
        raisePrizes(next);
    card() = next;
    beginPeriod(Standard, Clock::now());
    // A combo prize that wasn't taken before the draw is lost.
    program["IsDrawEligible"] = program["IsComboPrizeEligible"] = false;
}

}  // namespace host
