/*
 * Estimates by simulation what games pay back and prints it as a table. Each game gets its own
 * Measurement with the same seed, so its result doesn't depend on which worker takes it or when. A
 * paid round counts together with the free rounds that follow it, in units of the total bet. Names
 * to print are checked against the sorted list of games before anything is measured.
 */
#include "Host/Server/Payback.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <thread>

#include "Host/Server/Catalogue.h"
#include "Host/Server/GameRounds.h"

namespace host {

namespace {

class Measurement {
public:
    Measurement(const SlotMachine& machine, const GameRounds::Json& bonusGames, std::uint32_t seed)
        : machine(machine), bonusGames(bonusGames, seed), random(seed) {
        rounds.bet = 1;
        rounds.lines = machine.getMaxLines();
        rounds.memory = machine.getFirstMemory();
        SlotMachine::emptyCollection(rounds.memory);  // the first one is a gift
    }

    // The shares are summed over all rounds and divided in place at the end, so a Measurement can
    // play only once.
    Payback play(int count) {
        double squares = 0;
        for (int round = 0; round < count; ++round) {
            const double before = sum.getWhole();
            do
                playOnce();
            while (rounds.freeRounds > 0);
            const double won = sum.getWhole() - before;
            sum.most = std::max(sum.most, won);
            squares += won * won;
        }
        // The standard error of the mean: two rounds that win 0 and 2 bets have mean 1 and
        // variance 4 / 2 - 1 = 1, so the deviation is the root of 1 / 2, about 0.71. Rounding
        // could bring the variance just below 0, hence the max.
        const double mean = sum.getWhole() / count;
        sum.deviation = std::sqrt(std::max(0.0, squares / count - mean * mean) / count);
        for (double* share : {&sum.lines, &sum.freeRounds, &sum.bonus, &sum.collected})
            *share /= count;
        return sum;
    }

private:
    void playOnce() {
        // Has to be read first, since the number of free rounds changes in the course of this
        // method.
        const bool isFree = rounds.freeRounds > 0;
        const double bet = rounds.bet * rounds.lines;
        machine.choose(rounds.memory, "InitReelIndicators", 0);
        const auto spin = rounds.play(machine, bonusGames, {.bet = rounds.bet, .lines = rounds.lines}, 1, random);
        (isFree ? sum.freeRounds : sum.lines) += spin["WinValue"].get<double>() / bet;
        sum.collected += spin.value("CrossReward", 0.0) / bet;
        rounds.addLateRounds();
        rounds.settle();
        sum.bonus += rounds.endBonus() / bet;
        if (!rounds.openScatter.is_null())
            rounds.chooseFreeRounds("");
    }

    const SlotMachine& machine;
    BonusGames bonusGames;
    SlotMachine::Random random;
    GameRounds rounds;
    Payback sum;  // of all rounds so far
};

}  // namespace

std::vector<Payback> measurePayback(const std::string& serverFolder, const std::vector<std::string>& games, int rounds,
                                    std::uint32_t seed) {
    const GameRounds::Json bonusGames = readCatalogue(serverFolder + "/BonusGames");
    // Looked up before the workers start, so these only read the pointers.
    std::vector<const SlotMachine*> machines;
    for (const auto& game : games)
        machines.push_back(&SlotMachines::in(serverFolder + "/SlotMachines")[game]);
    std::vector<Payback> found(games.size());
    std::atomic<std::size_t> next = 0;
    const auto work = [&] {
        // The atomic counter gives each place to one worker, which alone writes that place of
        // found, so no lock is needed.
        for (std::size_t game = next++; game < games.size(); game = next++)
            found[game] = Measurement(*machines[game], bonusGames, seed).play(rounds);
    };
    std::vector<std::jthread> workers;  // half of the machine stays free for others
    for (unsigned worker = 0; worker < std::max(1U, std::thread::hardware_concurrency() / 2); ++worker)
        workers.emplace_back(work);
    // Destroying a jthread joins it, so all results are in before found is returned.
    workers.clear();
    return found;
}

std::vector<std::string> getGames(const std::string& serverFolder) {
    std::vector<std::string> games;
    for (const auto& zone : std::filesystem::directory_iterator(serverFolder + "/Zones"))
        if (const std::string name = zone.path().stem().string(); name != "every_game")
            games.push_back(name);
    // printPayback searches this list by halves, which needs the order.
    std::sort(games.begin(), games.end());
    return games;
}

bool printPayback(const std::string& serverFolder, std::vector<std::string> games, int rounds, std::uint32_t seed) {
    const auto known = getGames(serverFolder);
    if (games.empty())
        games = known;
    for (const auto& game : games)
        if (!std::binary_search(known.begin(), known.end(), game)) {
            std::fprintf(stderr, "There is no game %s\n", game.c_str());
            return false;
        }
    const auto found = measurePayback(serverFolder, games, rounds, seed);
    // In UTF-8 the ± takes two bytes, which printf counts as two columns, so its %8s fills seven,
    // like the %7.3f below.
    std::printf("%-26s%8s%8s%8s%8s%10s%8s%8s\n", "", "all", "±", "lines", "free", "bonus", "saved", "most");
    for (std::size_t place = 0; place < games.size(); ++place) {
        const Payback& payback = found[place];
        std::printf("%-26s%8.3f%7.3f%8.3f%8.3f%10.3f%8.3f%8.0f\n", games[place].c_str(), payback.getWhole(),
                    payback.deviation, payback.lines, payback.freeRounds, payback.bonus, payback.collected,
                    payback.most);
    }
    return true;
}

}  // namespace host
