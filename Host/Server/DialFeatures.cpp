/*
 * Turns one dial for each reel of the board and pays the round from the slices they point at.
 * playDials lets turnDials draw the slices through a Wheel, adds more dials if a slice brings
 * them, and writes prizes times factors into the spin's answer. clearForDials redraws the same
 * board for a wish, so it has to run before playDials reads the symbols.
 */
#include "Host/Server/DialFeatures.h"

#include <algorithm>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

// Holds only references, so the pay table and the list of factors must outlive it.
struct Wheel {
    const Json& slices;
    const Json& factors;

    bool isFactor(const Json& slice) const { return std::ranges::find(factors, slice["Name"]) != factors.end(); }
    // Draws among the matching slices in proportion to their weights: of two with weights 1 and 3,
    // the second comes three times in four. If none matches, at() throws std::out_of_range.
    template <class Matches>
    Json draw(SlotMachine::Random& random, const Matches& matches) const {
        std::vector<const Json*> choice;
        std::vector<double> weights;
        for (const Json& slice : slices)
            if (matches(slice)) {
                choice.push_back(&slice);
                weights.push_back(slice.value("Weight", 1.0));
            }
        return *choice.at(std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(random));
    }
    Json drawPrize(SlotMachine::Random& random) const {
        return draw(random, [this](const Json& slice) { return slice["Item"] == "Multiplier" && !isFactor(slice); });
    }
};

Json describeDial(const Wheel& wheel, const Json& slice) {
    std::string kind = wheel.isFactor(slice) ? "ConditionalRoundMultiplier" : slice["Item"].get<std::string>();
    kind = kind == "ExtraWin" ? "ExtraSelection" : kind == "Bonus" ? "Selection" : kind;
    return {{"Id", slice["Id"]}, {"Name", slice["Name"]}, {"RewardType", kind}, {"RewardValue", slice["Value"]}};
}

/// As many as the board has cells.
std::vector<Json> turnDials(const SlotSpin& spin, const Wheel& wheel) {
    const Json wished = spin.machine.getFeature(spin.round.wish);
    const Json chosen = wished.is_object() ? wished.value("Slices", Json::array()) : Json::array();
    // Once slices are wished for, or a bonus or scatter is on the board, the remaining dials get
    // mere prizes.
    const bool isPlain = !chosen.empty() || countOn(spin.board, "Bonus") + countOn(spin.board, "Scatter") > 0;
    std::vector<Json> dials;
    for (const auto& reel : spin.board) {
        const std::string& symbol = reel[reel.size() / 2];
        // The count of dials made so far is also the index of the next wished name.
        if (dials.size() < chosen.size())
            dials.push_back(
                wheel.draw(spin.random, [&](const Json& slice) { return slice["Name"] == chosen[dials.size()]; }));
        else if (symbol == "Bonus" || symbol == "Scatter")
            dials.push_back(wheel.draw(spin.random, [&](const Json& slice) { return slice["Item"] == symbol; }));
        else if (isPlain)
            dials.push_back(wheel.drawPrize(spin.random));
        else
            dials.push_back(wheel.draw(
                spin.random, [](const Json& slice) { return slice["Item"] != "Bonus" && slice["Item"] != "Scatter"; }));
    }
    return dials;
}

}  // namespace

void clearForDials(SlotSpin& spin, const Json&, bool isWished) {
    for (std::size_t reel = 0; isWished && reel < spin.board.size(); ++reel)
        for (auto& cell : spin.board[reel])
            cell = spin.machine.drawPlain(spin.random, reel);
}

void playDials(SlotSpin& spin, const Json& settings, bool) {
    const Wheel wheel{spin.machine.getPayTable(), settings["Factors"]};
    auto dials = turnDials(spin, wheel);
    const auto isKind = [](const char* kind) { return [kind](const Json& slice) { return slice["Item"] == kind; }; };
    const bool isStruck = std::ranges::any_of(dials, isKind("Strike"));
    // Only the first such slice counts, and a strike cancels it. Its value is copied into count
    // before push_back can move the dials and invalidate the iterator. The added dials are prizes,
    // so they bring no further ones.
    if (const auto more = std::ranges::find_if(dials, isKind("ExtraWin")); more != dials.end() && !isStruck)
        for (int count = (*more)["Value"]; count > 0; --count)
            dials.push_back(wheel.drawPrize(spin.random));

    // Prizes are added up, factors multiplied. Prizes of 5 and 2 with a factor of 3 shown twice, a
    // round multiplier of 1 and a bet of 10 win (5 + 2) * 3 * 10 = 210. A strike starts the
    // product at 0, so nothing can raise it again.
    double sum = 0, factor = isStruck ? 0 : spin.round.multiplier;
    Json described = Json::array();
    std::vector<std::string> factors;  // each counts once
    for (const auto& slice : dials) {
        described.push_back(describeDial(wheel, slice));
        if (!wheel.isFactor(slice))
            sum += slice["Item"] == "Multiplier" ? slice["Value"].get<double>() : 0;
        else if (std::ranges::count(factors, slice["Name"].get<std::string>()) == 0) {
            factors.push_back(slice["Name"]);
            factor *= slice["Value"].get<double>();
        }
    }
    spin.answer.update(
        {{"Dials", described}, {"WinningLines", Json::array()}, {"WinValue", sum * factor * spin.round.bet}});
    spin.note(settings);
}

}  // namespace host
