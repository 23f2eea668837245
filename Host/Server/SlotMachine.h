#pragma once

#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

namespace host {

/// Decides the spins of a sample game by its entry in the catalogue, which names the grid, the lines, the symbols with
/// what they pay, and the features.
///
/// Equal symbols from the left on pay on each line, and wild cards count as any of them. One symbol may pay wherever it
/// stands on a line that wins nothing better. All else is a feature.
class SlotMachine {
public:
    using Json = nlohmann::json;
    using Random = std::mt19937;
    /// Symbols by reel, each reel from the top.
    using Board = std::vector<std::vector<std::string>>;

    struct Round {
        double bet = 0;  // on a line
        int lines = 1;
        int multiplier = 1;
        bool isFree = false;
        long long freeRoundsLeft = 0;  // after this one
        /// A developer's: the feature that has to come, if it can, or the symbols in the middle row, "Icon9,Icon9,3",
        /// by their names or by their numbers in getSymbols(). What stands around them wins nothing.
        std::string wish;
        /// What lasts over the player's rounds. The game reads it in the data of its zone.
        Json* memory = nullptr;
    };

    explicit SlotMachine(Json rules) : rules(std::move(rules)) {}

    /// What pays how many times the bet on a line.
    Json getPayTable() const;
    /// The part of a spin's answer that the machine decides.
    Json spin(const Round& round, Random& random) const;

    /// Of the entry's lines, unless it names a number alone: then a feature knows the lines.
    int getMaxLines() const { return rules.value("LinesCount", static_cast<int>(rules["Lines"].size())); }
    /// What a developer can wish for.
    std::vector<std::string> getFeatures() const;
    std::vector<std::string> getSymbols() const;
    /// The settings of a feature; null when the game hasn't got it.
    Json getFeature(const char* name) const { return rules["Features"].value(name, Json()); }
    /// The memory of a player who comes for the first time.
    Json getFirstMemory() const { return rules.value("Memory", Json::object()); }
    /// What its reels move by besides the usual graphs; null for a game that moves them by figures of its own.
    Json getMotionGraphs() const { return rules.value("MotionGraphs", Json()); }

    // ---- For the features

    static constexpr const char* wild = "WildCard";
    std::string draw(Random& random) const;
    /// In a line.
    bool pays(const std::string& symbol) const { return rules["Symbols"][symbol].contains("Pays"); }
    /// With symbols that pay, but stand apart, and without that one.
    void fillWithoutWin(Board& board, const std::string& symbol) const;
    /// So many of them, times the bet on a line.
    double payOf(const std::string& symbol, std::size_t count) const;
    /// Its symbols, winning lines and win.
    Json describe(const Board& board, const Round& round) const;
    /// On machines with blanks these take turns with the symbols of each reel. What a developer asks for stands in the
    /// middle row. A reel with blanks keeps them.
    void alternateBlanks(Board& board, const Round& round, Random& random) const;
    /// As the game knows it.
    std::string getFullName(const std::string& symbol) const;
    std::string payRuleOf(const std::string& symbol) const;

private:
    struct Sequence;
    /// All that pay, but that one.
    std::vector<std::string> getOthers(const std::string& symbol) const;
    Board deal(const std::string& wish, Random& random) const;
    /// The place among the symbols of one that is asked for by a name or its number; nothing for any other text.
    std::optional<std::size_t> findPlace(const std::vector<std::string>& symbols, const std::string& asked) const;
    Sequence sequenceOn(const Json& line, const Board& board) const;
    Sequence anywhereOn(const Json& line, const Board& board) const;
    /// Those of features that the game hasn't got never come.
    bool comes(const Json& symbol) const;

    Json rules;
};

/// Each game's machine by the name of its zone. What a game's entry doesn't say is as in its "Base", another entry, and
/// at last as in "every_game".
class SlotMachines {
public:
    explicit SlotMachines(SlotMachine::Json catalogue) : catalogue(std::move(catalogue)) {}
    const SlotMachine& operator[](const std::string& game);

private:
    SlotMachine::Json rulesOf(const std::string& entry) const;

    SlotMachine::Json catalogue;
    std::map<std::string, SlotMachine> machines;
};

}  // namespace host
