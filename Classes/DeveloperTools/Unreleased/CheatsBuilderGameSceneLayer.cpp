/*
 * Plays a game's rounds with one cheat after the other and logs the board that each brings. A
 * cheat is a comma-separated list with a number for each reel; it moves on when a new round
 * starts, on retry and on cancel, and getRoundOptions() hands it out. When the reels are to stop,
 * the result is logged at once instead of being animated. Scatter rounds get no cheat, don't move
 * it on and aren't logged.
 */
#include "Classes/DeveloperTools/Unreleased/CheatsBuilderGameSceneLayer.h"

#include <algorithm>

#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/ZoneData.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Scene = CheatsBuilderGameSceneLayer;

const ZoneData* Scene::getZoneData() const {
    const auto* zone = getGameController() ? getGameController()->getGameZone() : nullptr;
    return zone ? zone->getZoneData() : nullptr;
}

int Scene::lazyReelsCount() const {
    return getZoneData() ? getZoneData()->getNumOfReels() : -1;
}

int Scene::lazyRowsCount() const {
    return getZoneData() ? getZoneData()->getNumOfStopLines() : -1;
}

// ---- The cheats

String* Scene::getRoundOptions() {
    // Makes the first cheat if the options are asked for before a round has started.
    if (roundOptions.empty())
        updateRoundOptions();
    return getGameplayEngine()->isScatterRound() || roundOptions.empty() ? nullptr : String::create(roundOptions);
}

void Scene::updateRoundOptions() {
    if (getGameplayEngine()->isScatterRound())
        return;
    if (values.empty())
        values.resize(static_cast<std::size_t>(std::max(getReelsCount(), 0)));
    else
        for (int& value : values)
            value += getRowsCount();
    roundOptions.clear();
    for (const int value : values)
        roundOptions += (roundOptions.empty() ? "" : ",") + std::to_string(value);
    engine::log("Next cheat to test: '%s'", roundOptions.c_str());
}

void Scene::willStartNewRound() {
    // An incomplete round keeps its cheat. Otherwise the cheat moves on before the base class goes
    // ahead with the round.
    if (!getGameplayEngine()->hasIncompleteState())
        updateRoundOptions();
    QuellarGameSceneLayer::willStartNewRound();
}

void Scene::onRetry() {
    // A retry goes on to the next cheat instead of repeating the last.
    updateRoundOptions();
    QuellarGameSceneLayer::onRetry();
}

void Scene::onCancel() {
    updateRoundOptions();
    QuellarGameSceneLayer::onCancel();
}

// ---- The results

/// Null when the result has no board.
static const Array* findIcons(const PlayLotteryCallback* result) {
    // The result's own icons win. Failing that, only the first matrix state is looked at, even if
    // there are more.
    if (result->getIcons() && !result->getIcons()->isEmpty()) {
        engine::log("Non-empty Icons array detected!");
        return result->getIcons();
    }
    const auto* states = result->getMatrixStates();
    if (!states || states->isEmpty())
        return nullptr;
    engine::log("Non-empty MatrixStates array detected!");
    const auto* state = states->at<MatrixState>(0);
    if (!state)
        return engine::log("MatrixState casting failure!"), nullptr;
    engine::log("MatrixState casting success!");
    if (!state->getIcons() || state->getIcons()->isEmpty())
        return engine::log("MatrixStates[0].Icons is empty! (discard)"), nullptr;
    engine::log("MatrixStates[0].Icons is not empty! (using)");
    return state->getIcons();
}

/// The board as a table with frames.
static std::string drawBoard(const Array* icons, std::size_t reels, std::size_t rows) {
    constexpr const char* prefix = "CheatsBuilder : ";
    // Needs at least one reel and one row, which reportResult() checks, because the next line
    // reads the first cell. Places without an icon keep the dashes.
    std::vector<std::string> cells(reels * rows, " ---- ");
    std::vector<std::size_t> widths(reels, cells.front().size());
    for (std::size_t place = 0; place < cells.size(); ++place) {
        const auto* icon = icons->at<GameLottery>(place);
        if (!icon)
            break;
        cells[place] = icon->getName() ? "'" + icon->getName()->getText() + "'" : "(null)";
        // Icons come row by row, so the remainder is the reel: with 5 reels, place 7 is in the
        // second row on reel 2, counted from 0.
        widths[place % reels] = std::max(widths[place % reels], cells[place].size());
    }
    std::string frame = "[", board;
    for (std::size_t reel = 0; reel < reels; ++reel)
        frame += (reel > 0 ? "+" : "") + std::string(widths[reel] + 2, '-');
    frame = prefix + frame + "]";
    for (std::size_t place = 0; place < cells.size(); ++place) {
        const std::size_t reel = place % reels;
        cells[place].resize(widths[reel], ' ');
        board += (reel == 0 ? std::string(prefix) + "[ " : " | ") + cells[place] + (reel + 1 == reels ? " ]\n" : "");
    }
    return frame + "\n" + board + frame;
}

void Scene::reportResult() const {
    if (getGameplayEngine()->isScatterRound() || roundOptions.empty())
        return;
    const auto* result = getGameplayEngine()->getActiveCallback();
    if (!result)
        return engine::log("No callback found!");
    if (getReelsCount() < 1 || getRowsCount() < 1)
        return engine::log("Seems to be not slot-machine!");
    if (const auto* icons = findIcons(result))
        engine::log(
            "\n\n%sLotteries [%s]:\n%s\n\n", "CheatsBuilder : ", roundOptions.c_str(),
            drawBoard(icons, static_cast<std::size_t>(getReelsCount()), static_cast<std::size_t>(getRowsCount()))
                .c_str());
}

void Scene::stopRoundAnimation() {
    // Comes first because the game may go on after the next call, and a new round would replace
    // the cheat that belongs to this result.
    reportResult();
    didFinishStoppingRoundAnimation();
}
