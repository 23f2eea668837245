#pragma once

#include <map>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <random>
#include <string>
#include <string_view>
#include <vector>

namespace host {

struct SlotFeature;
struct SlotSpin;

/// Decides the spins of a sample game by its entry in the catalogue, which names the grid, the lines, the symbols with
/// what they pay, and the features. Content/Server/README.md has all that an entry can say.
///
/// Equal symbols from the left on pay on each line, and wild cards count as any of them. One symbol may pay wherever it
/// stands on a line that wins nothing better. All else is a feature.
class SlotMachine {
public:
    using Json = nlohmann::json;
    /// Its features act in their order there.
    using Entry = nlohmann::ordered_json;
    using Random = std::mt19937;
    /// Symbols by reel, each reel from the top.
    using Board = std::vector<std::vector<std::string>>;
    struct Cell {
        std::size_t reel = 0;
        std::size_t row = 0;  // from the top
        friend auto operator<=>(const Cell&, const Cell&) = default;
    };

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
        /// What the player has bought: the numbers of reels, "024", and the reel with multipliers.
        std::string wildReels;
        bool hasMultiplierReel = false;

        double totalBet() const { return bet * std::max(lines, 1); }
    };

    explicit SlotMachine(const Entry& entry);

    /// What pays how many times the bet on a line, and what else the game looks up there.
    const Json& getPayTable() const { return payTable; }
    /// The part of a spin's answer that the machine decides.
    Json spin(const Round& round, Random& random) const;

    /// Of the entry's lines, unless it names a number alone: then a feature knows the lines.
    int getMaxLines() const { return rules.value("LinesCount", static_cast<int>(rules["Lines"].size())); }
    /// What the lobby tells of it.
    Json getZoneData() const;
    /// What a developer can wish for.
    std::vector<std::string> getFeatures() const;
    /// The first free round brings it, so that the wish has to be kept until then.
    bool comesInFreeRoundsOnly(const std::string& feature) const;
    const std::vector<std::string>& getSymbols() const { return names; }
    /// Some come only where a feature puts them.
    bool isDealt(const std::string& symbol) const { return symbolOf(symbol).weight > 0; }
    /// The settings of a feature; null when the game hasn't got it.
    Json getFeature(const std::string& name) const {
        const Json own = rules["Features"].value(name, Json());
        return own.is_null() && inFreeRounds ? inFreeRounds->getFeature(name) : own;
    }
    /// The memory of a player who comes for the first time.
    Json getFirstMemory() const { return rules.value("Memory", Json::object()); }
    /// What the memory tells a player who opens the game.
    void openFor(Json& memory) const;
    /// The player has picked something that a feature asks for.
    void choose(Json& memory, const std::string& property, const Json& choice) const;
    /// What was collected has been paid, and all begins anew.
    static void emptyCollection(Json& memory);
    /// Of reels that the player turns wild, by their numbers, in bets on a line.
    double getPriceOf(const std::string& wildReels) const;
    /// What the game shows draws of, by their names.
    Json getLotteries() const;
    /// What its reels move by besides the usual graphs; null for a game that moves them by figures of its own.
    Json getMotionGraphs() const { return rules.value("MotionGraphs", Json()); }

    // ---- For the features

    static constexpr const char* wild = "WildCard";
    bool isWild(const std::string& symbol) const;
    /// In a line.
    bool pays(const std::string& symbol) const { return symbolOf(symbol).paysInLine; }
    /// Whether it ever stands there.
    bool canStandOn(const std::string& symbol, std::size_t reel) const;
    std::string draw(Random& random, std::size_t reel = 0) const;
    /// One that pays, but isn't wild: it begins nothing new. Nor is it tall.
    std::string drawPlain(Random& random, std::size_t reel = 0) const;
    /// With symbols that pay, but stand apart, and without that one.
    void fillWithoutWin(Board& board, const std::string& symbol) const;
    /// So many of them, times the bet on a line.
    double payOf(const std::string& symbol, std::size_t count) const;
    /// Its symbols, winning lines and win.
    Json describe(const Board& board, const Round& round) const;
    Json describeIcons(const Board& board) const;
    Json describeLines(const Board& board, const Round& round) const;
    /// Those that have won on one of these lines.
    std::vector<Cell> getWinningCells(const Json& winningLine) const;
    /// Of the first line, where a wish shows best. Of the middle row where a feature knows the lines.
    std::vector<Cell> getFirstLine(const Board& board) const;
    /// All that the player sees, row by row.
    std::vector<Cell> getCells() const;
    /// Its place among the symbols of an answer.
    std::size_t numberOf(Cell cell) const { return cell.row * reels + cell.reel; }
    /// On machines with blanks these take turns with the symbols of each reel. What a developer asks for stands in the
    /// middle row. A reel with blanks keeps them.
    void alternateBlanks(Board& board, const Round& round, Random& random) const;
    /// As the game knows it.
    std::string getFullName(const std::string& symbol) const;
    std::string payRuleOf(const std::string& symbol) const;
    bool isTall(const std::string& symbol) const;
    /// That the player sees.
    std::size_t rowsOf(std::size_t reel) const;

private:
    /// They take as many cells as they are tall, but for those that an edge cuts off.
    void letTallSymbolsGrow(SlotSpin& spin) const;

    struct Sequence;
    struct Line {
        std::vector<Cell> cells;
        Json coordinates;  // as the entry has them
    };
    struct Feature {
        std::string name;
        const SlotFeature* functions;
        Json settings;
    };
    /// What the entry says of one, in the form that thousands of spins read it in.
    struct Symbol {
        std::string fullName, payRule;
        double weight = 0;
        std::vector<double> pays;
        std::optional<std::vector<std::size_t>> reels;  // all without them
        int height = 0;                                 // of tall ones
        bool paysInLine = false;
        bool isWild = false;
    };
    /// Symbols that one is drawn among.
    struct Lots {
        std::vector<std::string> names;
        std::discrete_distribution<std::size_t>::param_type chances;
    };
    /// One that does nothing for a symbol that the game hasn't got.
    const Symbol& symbolOf(const std::string& name) const;
    void readSymbols();
    Json makePayTable() const;
    template <class IsWanted>
    Lots lotsOf(std::size_t reel, const IsWanted& isWanted) const;
    static std::string drawAmong(const Lots& lots, Random& random);
    void readLines();
    void readFeatures(const Entry& entry);
    /// All that pay, but that one.
    std::vector<std::string> getOthers(const std::string& symbol) const;
    Board deal(const std::string& wish, Random& random) const;
    /// The place among the symbols of one that is asked for by a name or its number; nothing for any other text.
    std::optional<std::size_t> findPlace(const std::vector<std::string>& symbols, const std::string& asked) const;
    Sequence sequenceOn(const Line& line, const Board& board, bool fromRight) const;
    Sequence anywhereOn(const Line& line, const Board& board) const;
    /// Those of features that the game hasn't got never come.
    bool comes(const Json& symbol) const;
    const Feature* findFeature(const std::string& name) const;
    /// What brings free rounds; empty for none.
    std::string findFreeRounds() const;
    void play(SlotSpin& spin, const Feature* wished) const;
    static bool acts(const Feature& feature, bool isFree);

    Json rules;
    std::size_t reels = 0, rows = 0;
    std::map<std::string, Symbol> symbols;
    std::vector<std::string> names;     // of those that come
    std::vector<Lots> lots, plainLots;  // by reel
    Json payTable;
    std::vector<Line> lines;
    std::vector<Feature> features;
    std::shared_ptr<const SlotMachine> inFreeRounds;  // where these have rules of their own
    bool playsAllLines = false;
};

/// Each game's machine by the name of its zone. What a game's entry doesn't say is as in its "Base", another entry, and
/// at last as in "every_game". Throws for an entry that isn't right, with its name.
class SlotMachines {
public:
    explicit SlotMachines(SlotMachine::Entry catalogue);
    /// Those of a folder, which is read once, also by programs that start the server again and again. Its files must
    /// not change meanwhile.
    static SlotMachines& in(const std::string& folder);
    const SlotMachine& operator[](const std::string& game);

private:
    SlotMachine::Entry rulesOf(const std::string& entry) const;

    SlotMachine::Entry catalogue;
    std::map<std::string, SlotMachine> machines;
};

}  // namespace host
