#pragma once

#include <optional>
#include <set>
#include <string>

#include "Host/Server/SlotMachine.h"

namespace host {

/// A spin on its way.
struct SlotSpin {
    using Json = SlotMachine::Json;

    const SlotMachine& machine;
    SlotMachine::Round round;
    SlotMachine::Random& random;
    SlotMachine::Board board;
    Json answer = Json::object();
    Json memory = Json::object();
    std::set<std::string> come = {};           // the features that have
    std::optional<std::size_t> fullReel = {};  // a feature has filled it with one symbol
    int attempt = 0;                           // how many boards were no good for what a developer wishes for

    void note(const Json& settings) { come.insert(settings["Feature"]); }
    /// Of the symbol that the player sees there when the reels stop.
    Json& iconAt(SlotMachine::Cell cell) { return answer["Icons"][machine.numberOf(cell)]; }
    void addWin(double win) { answer["WinValue"] = answer["WinValue"].get<double>() + win; }
};

/// Makes its own part of a spin, in three stages; all features go through one before the next begins. The settings are
/// those of the game's entry in the catalogue, with the name that they stand under as "Feature".
struct SlotFeature {
    using Json = SlotMachine::Json;
    using Stage = void (*)(SlotSpin& spin, const Json& settings, bool isWished);

    /// Changes the board on which the reels stop.
    Stage prepare = nullptr;
    /// Changes it once more, before its lines are counted: the answer has its symbols as they were.
    Stage change = nullptr;
    /// Adds to the answer, with the lines.
    Stage answer = nullptr;
    /// Whether a wish has come true.
    bool (*hasCome)(const SlotSpin& spin, const Json& settings) = [](const SlotSpin& spin, const Json& settings) {
        return spin.come.contains(settings["Feature"]);
    };
    bool bringsFreeRounds = false;
    /// It goes through all rounds, but comes in free ones only. "In" says the same of a game's entry.
    bool isOfFreeRounds = false;
    /// Changes what the memory tells a player who opens the game.
    void (*open)(Json& memory, const Json& settings, std::size_t reels) = nullptr;
    /// Changes it when the player has picked something.
    void (*choose)(Json& memory, const Json& settings, const std::string& property, const Json& choice) = nullptr;
};

/// Throws for a name that isn't known: a misspelt catalogue shows at the start.
const SlotFeature& findSlotFeature(const std::string& name);

}  // namespace host
