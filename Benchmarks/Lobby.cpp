// A catalogue of 90 games reaches the lobby: the games model takes the bundle over, dynamic lobby messages change it,
// and the pages are laid out. Beside it the parse alone. The whole must stay under 10 ms.

#include <cstdio>
#include <string>

#include "Benchmarks/Frames.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Engine/Base/AutoreleasePool.h"

namespace {

// Generates a catalogue and a set of lobby messages as JSON texts once, then puts them through the
// same steps in every round. Parsing both texts is timed first; the whole time also covers handing
// the bundle to the shared games model, applying the messages and asking for the number of pages.
// The model lives on between rounds, so from the second round on a new bundle replaces an earlier
// one. The median of the whole decides the exit code.
constexpr int gamesCount = 90;
constexpr int gamesInRoom = 15;
// This and gamesInRoom must both divide gamesCount, or the integer divisions leave games out: 90 /
// 15 gives 6 rooms, 90 / 5 gives 18 games a message.
constexpr int messagesCount = 5;
constexpr int rounds = 101;

// Joins what make returns for 0 to count - 1 into a JSON array, with a comma before every item but
// the first; a count of 0 gives "[]".
template <class Make>
std::string listOfTexts(int count, Make make) {
    std::string list = "[";
    for (int index = 0; index < count; ++index)
        list += (index > 0 ? "," : "") + make(index);
    return list + "]";
}

// The ids run from 1000 to 1089, and the messages refer to games by them. As 37 and 90 share no
// factor, every OrderId from 0 to 89 occurs exactly once but out of sequence: games 1, 2 and 3 get
// 37, 74 and 21. Every third game has a vertical icon.
std::string game(int index) {
    const std::string number = std::to_string(index);
    return R"({"ZoneId": )" + std::to_string(1000 + index) + R"(, "Name": "game)" + number +
           R"(", "BrandId": "7", "MinRank": )" + number + R"(, "CategoryId": 1, "ZoneData": {"OrderId": )" +
           std::to_string(index * 37 % gamesCount) + R"(, "IconType": ")" + (index % 3 ? "Horizontal" : "Vertical") +
           R"(", "DisplayName": "Game )" + number + R"(", "IconImage_Vertical": "icons/v)" + number +
           R"(.png", "IconImage_Horizontal": "icons/h)" + number +
           R"(.png", "MinVersion": "2:3.4.0;1:3.5.0", "DefaultBet": 100, "MoreBets": [1, 2, 5, 10, 20, 50],
               "ReelsLotteryTypesIds": [[1, 2, 3], [1, 2, 3], [1, 2, 3], [1, 2, 3], [1, 2, 3]], "NumOfReels": 5,
               "FinishRoundSteps": ["BigWin", "Bonus", "Scatter"], "RoundXPRatio": 3, "GameType": "Slots"}})";
}

std::string bundleText() {
    return R"({"GameZones": )" +
           listOfTexts(
               gamesCount / gamesInRoom,
               [](int room) {
                   // Room 2 has the id 3 and the games 30 to 44. Room ids end at 6, so they never
                   // meet those of the games.
                   return R"({"ZoneId": )" + std::to_string(1 + room) + R"(, "SubZones": )" +
                          listOfTexts(gamesInRoom, [=](int index) { return game(room * gamesInRoom + index); }) + "}";
               }) +
           "}";
}

/// Each message moves, features and repeats some games.
std::string messagesText() {
    return R"({"Messages": )" +
           listOfTexts(messagesCount,
                       [](int message) {
                           return R"({"Id": )" + std::to_string(message) +
                                  R"(, "Data": {"Type": "DynamicLobby", "Zones": )" +
                                  listOfTexts(gamesCount / messagesCount,
                                              [=](int index) {
                                                  // Message 2 at index 3 names game 1017. The five
                                                  // messages interleave in this way, so together they
                                                  // name each game once. Indices 0, 6 and 12 are
                                                  // duplicates, which makes 15 in all.
                                                  return R"({"ZoneId": )" +
                                                         std::to_string(1000 + index * messagesCount + message) +
                                                         R"(, "OrderId": )" + std::to_string(index) +
                                                         R"(, "IsFeatured": 3, "IsDuplicate": )" +
                                                         (index % 6 ? "false" : "true") + "}";
                                              }) +
                                  "}}";
                       }) +
           "}";
}

}  // namespace

int main() {
    const std::string bundle = bundleText();
    const std::string messages = messagesText();
    auto* model = IocContainer::sharedInstance()->getGamesModel();
    std::vector<double> parses, wholes, ratios;
    unsigned pages = 0;
    for (int round = 0; round < rounds; ++round) {
        // Opened before the clock starts and drained after the last reading, so the release of a
        // round's objects stays out of the figures.
        engine::AutoreleasePool frame;
        const double start = cpuSeconds();
        auto* parsed = GamesBundleParser::parse(bundle.c_str());
        auto* arrived = EventMessagesParser::parse(messages.c_str());
        const double read = cpuSeconds();
        model->updateGamesBundle(parsed);
        // Has to follow the update, since the messages are meant for the bundle that has just
        // arrived, not for that of the round before.
        model->getGamesBundle()->onEventMessagesArrived(nullptr, arrived);
        pages = model->getGamesBundle()->getRoomsNumber();
        const double done = cpuSeconds();
        parses.push_back((read - start) * 1000);
        wholes.push_back((done - start) * 1000);
        ratios.push_back(wholes.back() / parses.back());
    }
    const double whole = median(wholes);
    std::printf("%d games on %u pages: %.2f ms, the parse alone %.2f ms, ratio %.2f\n", gamesCount, pages, whole,
                median(parses), median(ratios));
    // A failing exit code tells a script that the limit was passed.
    return whole < 10 ? 0 : 1;
}
