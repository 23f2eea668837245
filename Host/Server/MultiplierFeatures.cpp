/*
 * Gives four slot features, each a pair of functions: one changes the board before it is answered
 * for, mostly to bring about a wished result, and the other changes the finished answer. The
 * second kind draws multipliers, writes them into the icons and raises the wins accordingly. The
 * extra reel also uses the spin's memory, through which a multiplier lasts from a paid round into
 * the free rounds it brought.
 */
#include "Host/Server/MultiplierFeatures.h"

#include <algorithm>

#include "Host/Server/FeatureTools.h"

namespace host {

namespace {

using Json = SlotFeature::Json;

// ---- The reel without symbols

void lineUpForMultiplier(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished)
        for (auto& reel : spin.board)
            reel[reel.size() / 2] = settings["WishedSymbol"];
}

/// Where the player pays for the reel, it multiplies only if he has, or by chance.
bool isActive(SlotSpin& spin, const Json& settings) {
    if (!settings.value("IsBought", false) || spin.round.hasMultiplierReel)
        return true;
    // Not paid for, so chance decides, or the wish for this very feature.
    return happens(spin, settings, settings["Feature"] == spin.round.wish);
}

void tellWhoHasOpenedIt(SlotSpin& spin, bool isActive) {
    // A free round never counts as bought, even with hasMultiplierReel set: its bet isn't doubled,
    // and an open reel is told as won.
    const bool isBought = spin.round.hasMultiplierReel && !spin.round.isFree;
    spin.answer["GameBetMultiplier"] = isBought ? 2 : 1;
    spin.answer["Data"].update({{"PlayerActivatedFeature", isBought}, {"PlayerWonFeature", isActive && !isBought}});
}

/// Free rounds that a bought reel has brought have its multiplier, all of them; 1 for others.
int takeKeptMultiplier(SlotSpin& spin, const Json& settings) {
    if (!settings.value("LastsInFreeRounds", false))
        return 1;
    // Each paid round resets the memory, so a multiplier can't reach free rounds that a later
    // round brings.
    if (!spin.round.isFree)
        spin.memory["ConditionalRoundMultiplier"] = 1;
    return spin.memory.value("ConditionalRoundMultiplier", 1);
}

void keepMultiplier(SlotSpin& spin, const Json& settings, int multiplier) {
    // Only a paid round with the bought reel that has just brought free games leaves its
    // multiplier to them.
    if (settings.value("LastsInFreeRounds", false) && spin.round.hasMultiplierReel && !spin.round.isFree &&
        spin.answer["ScatterFreeGames"] > 0)
        spin.memory["ConditionalRoundMultiplier"] = multiplier;
}

void multiplyWin(SlotSpin& spin, const Json& settings, bool) {
    const std::string& wish = spin.round.wish;
    // Before keepMultiplier, because in a paid round this sets the memory back to 1.
    const int kept = takeKeptMultiplier(spin, settings);
    const bool multiplies = isActive(spin, settings) || kept > 1;
    // Drawn even when the reel is closed, as its icon then tells what it would have given. A kept
    // multiplier takes the place of a draw, so all the free rounds have the same one.
    const int drawn = kept > 1                ? kept
                      : wish.ends_with("Win") ? 1  // of the size that was asked for
                                              : drawNumber(settings["Multipliers"], spin.random, wish == "ExtraReel");
    const int multiplier = multiplies ? drawn : 1;
    keepMultiplier(spin, settings, multiplier);
    const auto multiply = [&](Json& value) { value = value.get<double>() * multiplier; };
    // The total and the lines are multiplied alike, so that they still agree.
    multiply(spin.answer["WinValue"]);
    for (auto& line : spin.answer["WinningLines"])
        multiply(line["WinValue"]);
    spin.answer["RoundMultiplier"] = multiplier * spin.round.multiplier;
    if (settings.value("IsBought", false))
        tellWhoHasOpenedIt(spin, multiplies);

    Json extra = {{"Name", spin.machine.getFullName(settings["Symbol"])}};
    if (!multiplies || kept > 1)  // who comes back to free rounds finds the door closed
        extra.update({{"RewardType", "ConditionalRoundMultiplier"}, {"RewardValue", drawn}});
    Json icons = Json::array();
    for (const auto& icon : spin.answer["Icons"]) {
        icons.push_back(icon);
        // The icons run row by row, and the extra one closes each row. With five reels it follows
        // when the new list has 5, 11 or 17 icons, so that every row becomes six wide.
        if (icons.size() % (spin.board.size() + 1) == spin.board.size())
            icons.push_back(extra);
    }
    spin.answer["Icons"] = icons;
    if (multiplier > 1)
        spin.note(settings);
}

// ---- Bombs

void layBombs(SlotSpin& spin, const Json& settings, bool isWished) {
    if (isWished && settings.contains("PayRule"))
        bring(spin, settings["Symbol"], settings["Needed"]);
    else if (isWished)
        for (std::size_t place = 0; place < settings["Needed"]; ++place)
            spin.board[2 * place][place] = settings["Symbol"];
}

void explode(SlotSpin& spin, const Json& settings, bool) {
    const std::string name = spin.machine.getFullName(settings["Symbol"]);
    int count = 0, sum = 0;
    // Each bomb gets its number, even if there turn out to be too few to pay.
    for (auto& icon : spin.answer["Icons"])
        if (icon["Name"] == name) {
            const int multiplier = drawNumber(settings["Multipliers"], spin.random);
            icon.update({{"RewardType", "TotalBetMultiplier"},
                         {"RewardValue", multiplier},
                         {"Data", {{"IconType", "Bomb" + std::to_string(multiplier)}}}});
            ++count;
            sum += multiplier;
        }
    if (count < settings["Needed"])
        return;
    // The numbers are added, not multiplied: bombs of 2, 3 and 5 pay ten times the total bet,
    // times the round's multiplier.
    const double win = sum * spin.round.totalBet() * spin.round.multiplier;
    spin.addWin(win);
    spin.answer["WinningLines"].push_back(describeWin(-2, win, settings.value("PayRule", "TotalBetMultiplier")));
    spin.note(settings);
}

// ---- Wild cards that multiply

void bringWildCard(SlotSpin& spin, const Json& settings, bool isWished) {
    if (!isWished)
        return;
    // Fills the whole first line with the feature's symbol, but for a plain wild card in second
    // place.
    const auto line = spin.machine.getFirstLine(spin.board);
    for (std::size_t place = 0; place < line.size(); ++place)
        spin.board[line[place].reel][line[place].row] =
            place == 1 ? SlotMachine::wild : settings["Symbol"].get<std::string>();
}

/// Some games look it up in the icon's data.
Json tellMultiplier(const Json& multiplier) {
    return {{"RewardValue", multiplier}, {"Data", {{"Multiplier", multiplier}}}};
}

void multiplyWinsOfWilds(SlotSpin& spin, const Json& settings, bool) {
    const Json& multipliers =
        settings[spin.round.isFree && settings.contains("FreeMultipliers") ? "FreeMultipliers" : "Multipliers"];
    // Every wild card gets a multiplier, whether it wins or not. This must be done before the
    // lines are looked at, since they read it back from the icons.
    for (const auto cell : spin.machine.getCells())
        if (spin.machine.isWild(spin.board[cell.reel][cell.row]))
            spin.iconAt(cell).merge_patch(tellMultiplier(drawOne(multipliers, spin.random)));
    for (auto& line : spin.answer["WinningLines"]) {
        const double plain = line["WinValue"];
        double multiplied = plain;
        // Cells without a multiplier count as 1, and several multiply each other: wild cards of 2
        // and 3 turn 50 into 300. Only the 250 on top go to addWin.
        for (const auto cell : spin.machine.getWinningCells(line))
            multiplied *= spin.iconAt(cell).value("RewardValue", 1.0);
        line["WinValue"] = multiplied;
        spin.addWin(multiplied - plain);
        if (multiplied > plain)
            spin.note(settings);
    }
}

// ---- A symbol that counts twice

void bringSplit(SlotSpin& spin, const Json& settings, bool isWished) {
    // In free rounds the symbol holds the middle of its reel whether wished or not, hence before
    // the return. A wished line laid afterwards may cover it.
    if (spin.round.isFree && settings.contains("StaysOn")) {
        auto& reel = spin.board[settings["StaysOn"]];
        reel[reel.size() / 2] = settings["Symbol"];
    }
    if (!isWished)
        return;
    const std::string symbol = spin.machine.drawPlain(spin.random);
    const auto line = spin.machine.getFirstLine(spin.board);
    // Three of one symbol, then the split one; whatever lies behind them is drawn at random.
    for (std::size_t place = 0; place < line.size(); ++place)
        spin.board[line[place].reel][line[place].row] = place < 3    ? symbol
                                                        : place == 3 ? settings["Symbol"].get<std::string>()
                                                                     : spin.machine.drawPlain(spin.random);
}

/// Also where one more pays nothing.
void countOneMore(SlotSpin& spin, const Json& settings, bool) {
    // One such symbol anywhere on the board is enough to raise every winning line.
    if (countOn(spin.board, settings["Symbol"]) == 0)
        return;
    for (auto& line : spin.answer["WinningLines"]) {
        const std::size_t count = line["SequenceCounter"];
        const double before = line["WinValue"];
        double win = before;
        // The line knows only its pay rule, so the symbol is found by that. Starting from the old
        // win keeps it from falling: if three pay 50 and four pay 200, addWin gets 150; if four
        // pay nothing, the 50 stay and only the count rises.
        for (const auto& symbol : spin.machine.getSymbols())
            if (line["PayRule"] == spin.machine.payRuleOf(symbol))
                win = std::max(win, spin.machine.payOf(symbol, count + 1) * spin.round.bet * spin.round.multiplier);
        spin.addWin(win - before);
        line.update({{"SequenceCounter", count + 1}, {"WinValue", win}});
        spin.note(settings);
    }
}

}  // namespace

SlotFeature bombs() {
    return {.prepare = layBombs, .answer = explode};
}

SlotFeature extraReel() {
    return {.prepare = lineUpForMultiplier, .answer = multiplyWin};
}

SlotFeature splitSymbols() {
    return {.prepare = bringSplit, .answer = countOneMore};
}

SlotFeature multiplierWilds() {
    return {.prepare = bringWildCard, .answer = multiplyWinsOfWilds};
}

}  // namespace host
