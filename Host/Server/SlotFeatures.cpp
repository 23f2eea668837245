#include "Host/Server/SlotFeatures.h"

#include <algorithm>
#include <map>

#include "Host/Server/BoardFeatures.h"
#include "Host/Server/CashbackFeatures.h"
#include "Host/Server/FallingItemsFeatures.h"
#include "Host/Server/MultiplierFeatures.h"
#include "Host/Server/StickyReelsFeatures.h"

namespace host {

namespace {

using Json = SlotFeature::Json;
using Board = SlotMachine::Board;

int countOn(const Board& board, const std::string& symbol) {
    std::ptrdiff_t count = 0;
    for (const auto& reel : board)
        count += std::count(reel.begin(), reel.end(), symbol);
    return static_cast<int>(count);
}

/// So many of them in the middle row, from the first reel to the last.
void spread(Board& board, const std::string& symbol, std::size_t count) {
    for (std::size_t place = 0; place < count; ++place) {
        auto& reel = board[place * (board.size() - 1) / std::max<std::size_t>(1, count - 1)];
        reel[reel.size() / 2] = symbol;
    }
}

/// One symbol on a reel at most, and none on reels where it never comes.
void keepToReels(SlotSpin& spin, const std::string& symbol, const Json& reels) {
    for (std::size_t reel = 0; reel < spin.board.size(); ++reel) {
        bool isTaken = std::find(reels.begin(), reels.end(), reel) == reels.end();
        for (auto& drawn : spin.board[reel]) {
            while (isTaken && drawn == symbol)
                drawn = spin.machine.draw(spin.random);
            isTaken = isTaken || drawn == symbol;
        }
    }
}

// ---- A win that a developer wants to see, and no other beside it

void lineUp(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isWished)
        return;
    spin.machine.fillWithoutWin(spin.board, settings["Symbol"]);
    for (std::size_t place = 0; place < settings["Count"]; ++place) {
        auto& reel = spin.board[place];
        if (settings.value("FillsReels", false))
            std::fill(reel.begin(), reel.end(), settings["Symbol"]);
        else
            reel[reel.size() / 2] = settings["Symbol"];
    }
}

// ---- Free rounds, in which a reel may be all wild

void bringScatters(SlotSpin& spin, const Json& settings, bool isWished) {
    if (spin.round.isFree && settings.contains("WildReel")) {
        auto& reel = spin.board[settings["WildReel"]];
        std::fill(reel.begin(), reel.end(), SlotMachine::wild);
    }
    if (settings.contains("Reels"))
        keepToReels(spin, "Scatter", settings["Reels"]);
    if (isWished)
        spread(spin.board, "Scatter", settings["Scatters"]);
}

void giveFreeRounds(SlotSpin& spin, const Json& settings) {
    if (countOn(spin.board, "Scatter") >= settings["Scatters"])
        spin.answer["ScatterFreeGames"] = settings["Rounds"];
}

// ---- A bonus game; in free rounds only where there is one for them

void bringBonusSymbols(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        spread(spin.board, "Bonus", settings["Symbols"]);
    if (spin.round.isFree && !settings.contains("GameInFreeRounds"))
        for (auto& reel : spin.board)
            for (auto& symbol : reel)
                while (symbol == "Bonus")
                    symbol = spin.machine.draw(spin.random);
}

void giveBonus(SlotSpin& spin, const Json& settings) {
    spin.answer["BonusCounter"] = countOn(spin.board, "Bonus") >= settings["Symbols"] ? 1 : 0;
}

// ---- Respins: some symbols hold their reels, the others spin once more for each of them

void bringTriggers(SlotSpin& spin, const Json& settings, bool isWished) {
    const std::string trigger = settings["Symbol"];
    keepToReels(spin, trigger, settings["Reels"]);
    if (isWished)
        for (std::size_t place = 0; place < settings["Needed"]; ++place) {
            auto& reel = spin.board[settings["Reels"][place]];
            auto& wanted = reel[(reel.size() / 2 + place) % reel.size()];
            std::replace(reel.begin(), reel.end(), trigger, wanted);
            wanted = trigger;
        }
}

/// Only symbols that pay, and the trigger.
void spinAgain(SlotSpin& spin, const Json& settings) {
    const std::string trigger = settings["Symbol"];
    for (auto& reel : spin.board)
        if (std::find(reel.begin(), reel.end(), trigger) == reel.end())
            for (auto& symbol : reel)
                do
                    symbol = spin.machine.draw(spin.random);
                while (symbol != trigger && !spin.machine.pays(symbol));
    bringTriggers(spin, settings, false);
    spin.machine.alternateBlanks(spin.board, spin.round, spin.random);
}

void giveRespins(SlotSpin& spin, const Json& settings) {
    const std::string trigger = settings["Symbol"];
    if (countOn(spin.board, trigger) < settings["Needed"])
        return;
    double win = spin.answer["WinValue"];
    Json boards = Json::array({spin.machine.describe(spin.board, spin.round)});
    while (static_cast<int>(boards.size()) <= countOn(spin.board, trigger)) {
        spinAgain(spin, settings);
        boards.push_back(spin.machine.describe(spin.board, spin.round));
        win += boards.back()["WinValue"].get<double>();
    }
    spin.answer.update({{"MatrixStates", boards},
                        {"WinningLines", boards.back()["WinningLines"]},
                        {"WinValue", win},
                        {"Data",
                         {{"RespinParams",
                           {{"Rounds", boards.size() - 1},
                            {"AddRounds", true},
                            {"TriggerIcon", spin.machine.getFullName(trigger)},
                            {"StatsName", settings["Name"]}}}}}});
}

// ---- A jackpot comes with any symbols

void drawNothing(SlotSpin&, const Json&, bool) {}

void drawJackpot(SlotSpin& spin, const Json& settings) {
    const bool isDrawn = spin.random() % settings["Rounds"].get<unsigned>() == 0;
    spin.answer["WinsJackpot"] = isDrawn || spin.round.wish == "Jackpot";
}

const std::map<std::string, SlotFeature, std::less<>> features = {
    {"Bonus", {bringBonusSymbols, giveBonus}},
    {"Bombs", bombs()},
    {"Cards", {dealCards, playCards}},
    {"Cashback", {bringCashbackSymbols, collectCashback}},
    {"ExtraReel", extraReel()},
    {"FallingItems", fallingItems},
    {"FreeRounds", {bringScatters, giveFreeRounds}},
    {"Jackpot", {drawNothing, drawJackpot}},
    {"MultiplierWilds", {bringWildCard, multiplyWins}},
    {"Respins", {bringTriggers, giveRespins}},
    {"Steps", {lineUp, playSteps}},
    {"StickyReels", {bringStickyReels, giveStickyReels}},
    {"Win", {lineUp}},
    {"BigWin", {lineUp}},
    {"MegaWin", {lineUp}},
    {"EpicWin", {lineUp}},
};

}  // namespace

const SlotFeature& findSlotFeature(const std::string& name) {
    return features.at(name);
}

}  // namespace host
