/*
 * Runs the countdown of the floating advertisement icon on the engine's scheduler, one tick a
 * second. Starting sets the time and tells the delegate; a pause only leaves ticks uncounted; at
 * zero the ticking stops and the delegate hears of the end. floatingIconDone and clean stop it
 * early without telling the delegate.
 */
#include "Classes/Model/Messages/DynamicAdService.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

static int configuredSeconds() {
    constexpr int defaultSeconds = 120;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* configurations = bundle->getGameConfigurationsBundle();
    const auto* settings = configurations ? configurations->getDictionary("AdRewardSettings", nullptr) : nullptr;
    return settings ? StringUtils::getInt(settings->objectForKey("FloatingIconTimer"), defaultSeconds) : defaultSeconds;
}

void DynamicAdService::setTicking(bool ticking) {
    auto* scheduler = engine::Director::sharedDirector()->getScheduler();
    // Clears an earlier registration first, so that a restart can't leave two ticks a second.
    scheduler->unscheduleAllForTarget(this);
    if (ticking)
        scheduler->scheduleSelector(&DynamicAdService::timerSecondPassed, this, 1, false);
}

void DynamicAdService::runFloatingIconTicker() {
    // While the ticker is active, this only lifts the pause and keeps the seconds left.
    if (!isActive()) {
        setIsTickerStarted(true);
        setTickerTimeLeft(configuredSeconds());
        setTicking(true);
        if (delegate)
            delegate->onDynamicAdFloatingIconStarted(getFloatingIconMessage());
    }
    setIsTickerPaused(false);
}

void DynamicAdService::timerSecondPassed(float) {
    if (isIsTickerPaused())
        return;
    setTickerTimeLeft(std::max(getTickerTimeLeft() - 1, 0));
    if (getTickerTimeLeft() > 0)
        return;
    setTicking(false);
    setIsTickerStarted(false);
    setIsTickerPaused(true);
    // The delegate is emptied before the call, so one that the callback sets for the next icon is
    // kept.
    if (const auto bar = std::exchange(delegate, {}))
        bar->onDynamicAdFloatingIconEnds(getFloatingIconMessage());
}

void DynamicAdService::floatingIconDone() {
    setIsTickerStarted(false);
    setFloatingIconMessage(nullptr);
    setTicking(false);
}

void DynamicAdService::clean() {
    floatingIconDone();
    setSpecialBonusExtraSpinMessage(nullptr);
}
