/*
 * Writes a series of free and scatter rounds as one text into the user defaults and builds the
 * rounds again from it. Each round is a pair of scatter flag and total win, so "0 150 1 20 " is a
 * free round with 150 and a scatter round with 20. Storing replaces the whole text, while
 * restoring appends to the rounds the game already has.
 */
#include "Classes/Play/Rounds/FreeRoundsMemory.h"

#include <iomanip>
#include <limits>
#include <sstream>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/Gameplay.h"
#include "Engine/Files/UserDefault.h"

using engine::UserDefault;

static std::string keyOf(const Gameplay& game) {
    const long long player = locator()->getActivePlayerService()->getUserIdThreadSafe();
    return "kFreeRounds_" + std::to_string(player) + "_" + std::to_string(game.getGameZone()->getZoneId());
}

void FreeRoundsMemory::store(const Gameplay& game, double winToCome) {
    if (!game.isCurrentRoundFreeOrScatter())
        return;
    std::ostringstream text;
    // With this many digits a double comes back from the text unchanged.
    text << std::setprecision(std::numeric_limits<double>::max_digits10);
    for (const auto* round : game.getFreeRounds()->all<Round>()) {
        const double more = round == game.getCurrentRound() ? winToCome : 0;
        text << round->getIsScatter() << ' ' << round->getWinCount() + round->getBonusWinCount() + more << ' ';
    }
    UserDefault::sharedUserDefault()->setStringForKey(keyOf(game), text.str());
}

void FreeRoundsMemory::restore(Gameplay& game, bool lastRoundComesAgain) {
    std::istringstream text(UserDefault::sharedUserDefault()->getStringForKey(keyOf(game)));
    bool isScatter = false;
    double win = 0;
    // Stops at the first pair that can't be read and keeps the rounds before it.
    while (text >> isScatter >> win) {
        auto* round = Round::create();
        round->setIsScatter(isScatter);
        round->setIsFree(!isScatter);
        round->setWinCount(win);
        game.getFreeRounds()->addObject(round);
    }
    // The round to be replayed would otherwise be in the series twice.
    if (lastRoundComesAgain && !game.getFreeRounds()->isEmpty())
        game.getFreeRounds()->removeLastObject();
}

void FreeRoundsMemory::forget(const Gameplay& game) {
    UserDefault::sharedUserDefault()->removeValueForKey(keyOf(game));
}
