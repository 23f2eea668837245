/*
 * Decides from the open game, the player and the server's configuration which experience extras
 * apply, and notifies listeners when one changes. The is...On() methods work out the present state
 * at each call, while the stored flags only hold the last state passed to the setters, so that a
 * repeated value stays silent. A player update leads to updateXpMode(), which feeds the first into
 * the second.
 */
#include "Classes/Model/Player/ExtraXpService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/StringUtils.h"

static constexpr int doubleRatio = 2;

static const GameplayEngine* runningGame() {
    return locator()->getOpenGame()->findGameplayEngine();
}

static const GamesBundle* gamesBundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

ExtraXpService::ExtraXpService() {
    locator()->getActivePlayerService()->addListener(this);
}

void ExtraXpService::updateXpMode() {
    if (!runningGame())
        return;
    // The highest bet goes first because switching it on clears the flag of the suggested bet; the
    // next line then sets that flag from the present state.
    setMaxBetExtraXpOn(isMaxBetExtraXpOn());
    setSuggestedBetExtraXpOn(isSuggestedBetExtraXpOn());
    setDoubleXpOn(isDoubleXpOn());
}

// ---- Twice the experience

bool ExtraXpService::isDoubleXpOn() const {
    // Three sources are tried in turn: the zone of the open game, the player's premium time, the
    // general configuration. One is enough, and the last two work without a game. A ratio has to
    // be exactly 2, so 3 doesn't count as double.
    const auto* game = runningGame();
    const auto* zone = game && game->getGameplay() ? game->getGameplay()->getGameZone() : nullptr;
    if (zone && zone->getZoneData() && zone->getZoneData()->getRoundXPRatio() == doubleRatio)
        return true;
    if (locator()->getActivePlayerService()->getPremiumXPRationDurationInSeconds() > 0)
        return true;
    const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
    return configurations && configurations->getInt("RoundXPRatio", 0) == doubleRatio;
}

void ExtraXpService::setDoubleXpOn(bool on) {
    // The exchange stores the new value and returns the old one, so listeners are called only
    // after the flag has changed.
    if (std::exchange(doubleXpOn, on) != on)
        notify();
}

// ---- For the bet

bool ExtraXpService::isMaxBetExtraXpOn() const {
    const auto* game = runningGame();
    return game && isMaxBetExtraXpFeatureAvailable() && game->isMaxBet() && !game->isFreeRound();
}

void ExtraXpService::setMaxBetExtraXpOn(bool on) {
    if (std::exchange(maxBetExtraXpOn, on) == on)
        return;
    // The flag is already stored here, so a listener called for the end of the suggested bet's
    // extra may come back in. If that extra was on, listeners are called twice.
    if (on)
        setSuggestedBetExtraXpOn(false);
    notify();
}

bool ExtraXpService::isSuggestedBetExtraXpOn() const {
    const auto* game = runningGame();
    return game && isSuggestedBetXpFeatureAvailable() && getSuggetedBetExtraXpPercentage() > 0 &&
           !game->isFreeRound() && game->isSuggestedBet();
}

void ExtraXpService::setSuggestedBetExtraXpOn(bool on) {
    if (std::exchange(suggestedBetExtraXpOn, on) != on)
        notify();
}

float ExtraXpService::getMaxBetExtraXpMultiplier() const {
    const auto* profile = gamesBundle()->getEconomyProfile();
    const int percent = profile ? profile->getMaxBetExtraXp() : 0;
    // The cast comes before the division, as 25 / 100 in whole numbers would be 0; so 25 percent
    // gives 1.25. Below 1 percent the result is 0 and not 1, which the availability check takes as
    // no extra.
    return percent >= 1 ? static_cast<float>(percent) / 100 + 1 : 0;
}

bool ExtraXpService::isSuggestedBetXpFeatureAvailable() const {
    const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
    return configurations && configurations->getBool("SuggestedBetEnabled", false);
}

/// The last entry for this device counts.
static int configuredPercentage(const char* key) {
    const auto* configurations = gamesBundle()->getGameConfigurationsBundle();
    const auto* entries = configurations ? configurations->getArray("XPMaxTotalBetMultiplierConfig", nullptr) : nullptr;
    int percentage = -1;
    if (!entries)
        return percentage;
    const auto* device = locator()->getDeviceTypeRulePolicy();
    for (const auto* entry : entries->all<engine::Dictionary>()) {
        const auto *platforms = entry->objectForKey("PlatformBitMap"), *value = entry->objectForKey(key);
        // An entry without the wanted key is skipped and leaves an earlier match in force. If two
        // entries fit with 10 and 20, the result is 20.
        if (platforms && value && device->isSuitablePlatformBit(StringUtils::getInt(platforms, -1)))
            percentage = StringUtils::getInt(value, -1);
    }
    return percentage;
}

int ExtraXpService::getMaxBetExtraXpPercentage() const {
    return configuredPercentage("XPMaxBetExtraPercentage");
}

int ExtraXpService::getSuggetedBetExtraXpPercentage() const {
    return configuredPercentage("XPSuggetedBetExtraPercentage");
}
