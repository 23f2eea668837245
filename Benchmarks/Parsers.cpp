// A spin answer and a games bundle of 90 zones read into entities, against cJSON alone on the same texts: CPU time.

#include <cjson/cJSON.h>

#include <cstdio>
#include <string>

#include "Benchmarks/Measure.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

// Puts two texts together from constant JSON pieces and times, for each of them, the reading into
// entities and a bare cJSON parse. The sides alternate round by round, and each pair gives a
// ratio. Both figures include freeing the results, so they cover the same span of work.
constexpr int rounds = 51;
// One timing spans ten calls, which makes it long against the steps of the clock.
constexpr int callsPerRound = 10;

/// `item` as often as asked, separated by commas.
std::string repeated(int count, const std::string& item) {
    // The comma goes before every item but the first, as JSON allows none at the end; a count of 0
    // gives an empty text.
    std::string list;
    for (int i = 0; i < count; ++i)
        list += (i ? "," : "") + item;
    return list;
}

// The line breaks in these raw strings become part of the text. They stand between JSON tokens,
// where they count as white space; a break inside a quoted name or value would make the JSON
// invalid.
const char* const zone = R"({"ZoneId": 142, "BrandId": "7", "MinRank": "25", "Name": "dazurevudu", "ParentZoneId": 3,
"CategoryId": 1, "SubZones": [], "ZoneData": {"BonusLotteryTypeIds": [3, 4, 9], "BonusType": 2, "DefaultBet": 100,
"FreeRoundBetMultiplier": 1, "HasBonus": true, "Icon": "dazurevudu", "IconImage": "icons/dazurevudu/icon.png",
"IconImage_Vertical": "icons/dazurevudu/icon_v.png", "IconImage_Horizontal": "icons/dazurevudu/icon_h.png",
"MaxCards": 40, "MinCards": 1, "MultiplierLottery": 12, "NumOfStops": 15, "OrderId": 12, "Version": "1.4",
"WheelsLotteryTypesIds": [1, 2, 3], "WildLottery": 3, "WinTypeMultipliers": [10, 25, 50], "BigWinMin": 1000,
"BigWinMult": 10, "MegaWinMin": 5000, "MegaWinMult": 25, "EpicWinMin": 9000, "EpicWinMult": 50, "IsNew": false,
"IsFeatured": 0, "PlatformAvailability": 255, "MinVersion": "2.1", "ReleasedPlatformBitmap": 6,
"DisplayName": "Dazure Vudu", "RoundXPRatio": 1, "WildType": 1, "IsComingSoon": false, "FinishRoundSteps": ["Wins",
"Bonus"], "NumOfReels": 5, "NumOfStopLines": 3, "ScatterNumOfLines": 3, "ReelsLotteryTypesIds": [21, 22, 23, 24, 25],
"ReelsScatterLotteryTypesIds": [31, 32, 33, 34, 35], "ScatterObject": "scatter", "WildObject": "wild",
"BetLineType": 1, "GameBetMultiplier": 1, "Jackpots": ["mini", "major"], "IconType": "Horizontal",
"GameType": "Slots", "MaxTotalCost": 250000, "ResourcePackName": "dazurevudu", "FrameColor": "F03EFF",
"TickerDisplay": ["mini"], "NewGameOrder": -1, "FeaturedGameOrder": 4, "AutoDownload": false,
"IsGameIconVisible": true}})";

// MinRank is a number here but a quoted text in the zone, so the bundle holds both ways of writing
// it.
const char* const product = R"({"Id": 20017, "Name": "1,000,000 coins", "TypeId": 1, "TypeName": "Credits",
"CategoryId": 4, "CategoryName": "Coins", "BrandId": 7, "PicturePath": "store/coins4.png", "MinRank": 1,
"AppPrice": 1000000, "PremiumPrice": 9.99, "LoyaltyPoints": 100, "IsGift": false, "ProductData": {"Credits": 1000000,
"TurboBonusDuration": 2, "IsPromoted": false}, "IsActive": true, "OriginalAppPrice": 1000000,
"OriginalPremiumPrice": 9.99, "LoyaltyStatusId": 3, "ExternalProductId": 417, "PriceTierId": 10})";

const char* const icon = R"({"Id": 417, "IsSelected": false, "LotteryTypeId": 22, "Name": "queen",
"RewardType": "Credits", "RewardValue": 0, "ToDelete": false, "IsSticky": false, "Data": {"TurnToWild": false,
"Multiplier": 1}})";

// Three of these lines go into a spin, and three times 125.5 is the WinValue of 376.5 that the
// spin states. Change them together.
const char* const winningLine = R"({"LineIndex": 7, "SequenceCounter": 3, "SequenceStartIndex": 0, "WinValue": 125.5,
"WithWild": true, "IsAnywhereSequence": false, "PayRule": "queen3", "LineCoords": [0, 1, 2, 1, 0]})";

const char* const jackpot = R"({"Key": "mini", "CycleId": "a81f2c", "Name": "Mini", "Payout": 1250000, "MinBet": 100,
"MaxBet": 100000, "WinValue": 0, "Visualize": true})";

// All 90 zones are copies with the same id, as are the 40 products: the text has the size of a
// real catalogue, but not its variety.
std::string bundle() {
    return R"({"GameZones": [)" + repeated(90, zone) + R"(], "Products": [)" + repeated(40, product) + "]}";
}

// The fifteen icons match NumOfStops in the zone, and the ZoneId of 142 is the zone's too. The
// three braces at the end close PlayerZoneData, PlayerZone and the whole answer.
std::string spin() {
    return R"({"Bet": 100, "WinValue": 376.5, "BonusWinValue": 0, "BetLines": 20, "BonusCounter": 0, "BonusMultiplier": 1,
"GenVersion": "4.2", "GameBetMultiplier": 1, "Guid": "0f8fad5b-d9cb-469f-a165-70867728950e", "IsFreeTurn": false,
"IsScatterTurn": false, "RoundMultiplier": 1, "ScatterFreeGames": 0, "XpPoints": 100, "Icons": [)" +
           repeated(15, icon) + R"(], "WinningLines": [)" + repeated(3, winningLine) + R"(], "Jackpots": [)" +
           repeated(3, jackpot) + R"(], "PlayerZone": {"CreationTime": "/Date(1500000000000)/", "Credits": 50376,
"Rounds": 812, "ScatterCredits": 0, "TotalRounds": 4012, "UserId": 60982, "Visits": 31, "ZoneId": 142, "ModeBitmap": 0,
"FreeSpinsBet": 0, "PlayerZoneData": {"LastBet": 100, "LastBetLines": 20, "ScatterMultiplier": 1, "ScatterWinsSum": 0,
"CrossRoundWinValue": 0, "CrossRoundMultiplier": 1, "StickyWild": {}, "ReelIndicatorLocations": [0, 0, 0, 0, 0]}}})";
}

/// Microseconds.
template <class Work>
double timeOf(Work work) {
    // The time of all ten calls is turned into microseconds and shared among them: 0.02 s gives
    // 2000 µs a call.
    const double start = cpuSeconds();
    for (int i = 0; i < callsPerRound; ++i)
        work();
    return (cpuSeconds() - start) * 1e6 / callsPerRound;
}

/// The two sides in turn, so that a busy machine slows both.
template <class Read>
void compare(const char* name, const std::string& text, Read read) {
    std::vector<double> entities, alone, ratios;
    for (int round = 0; round < rounds; ++round) {
        entities.push_back(timeOf([&] {
            // The pool belongs to the timed work, so what the parser leaves to it is freed before
            // the clock is read, as cJSON_Delete does for the other side. Outside the lambda, only
            // one side would pay for freeing.
            engine::AutoreleasePool pool;
            read(text.c_str());
        }));
        // cJSON returns null for a text it cannot parse, and cJSON_Delete accepts that. A mistake
        // in the constants would therefore not stop the program but make this side look too fast.
        alone.push_back(timeOf([&] { cJSON_Delete(cJSON_ParseWithLength(text.data(), text.size())); }));
        ratios.push_back(entities.back() / alone.back());
    }
    // A kB is 1000 bytes here, rounded down: 2999 bytes print as 2. The medians come last because
    // they reorder the vectors; each ratio was already taken from its own pair.
    std::printf("%s of %zu kB: %.0f µs, cJSON alone %.0f µs, ratio %.2f\n", name, text.size() / 1000, median(entities),
                median(alone), median(ratios));
}

}  // namespace

int main() {
    // The parser object is created anew for each call, and its cost is part of the time.
    compare("Spin", spin(), [](const char* text) { PlayLotteryParser::create()->parse(text); });
    compare("Bundle", bundle(), [](const char* text) { GamesBundleParser::parse(text); });
    IocContainer::reset();
}
