/*
 * Turns player updates into one announcement per level. activePlayerUpdated() compares the
 * progress within the level with the section's threshold; once it is reached, showTickerIfNeeded()
 * works out the next bonus level, writes it to the label and starts a delay, after which
 * showTicker() plays the timelines. How often bonus levels come, and whether they bring more, is
 * read from the games bundle.
 */
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Text/TextView.h"

static const GamesBundle* games() {
    return locator()->getGamesModel()->getGamesBundle();
}

bool LevelUpBlitzNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                                      engine::String* sound) {
    static constexpr HiddenGiftType giftType = 32;
    return ActiveElementController::init(root, section, callback, sound, giftType);
}

void LevelUpBlitzNodeController::enableListeningForActivePlayerUpdate() {
    locator()->getActivePlayerService()->addListener(this);
}

void LevelUpBlitzNodeController::disableListeningForActivePlayerUpdate() {
    locator()->getActivePlayerService()->removeListener(this);
}

void LevelUpBlitzNodeController::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    if (!current)
        return;
    const bool sameLevel = previous && previous->getRank() && previous->getRank()->isEqual(current->getRank());
    // A missing previous player or rank counts as a new level. The flag stays set until the
    // threshold is met, so updates in between don't lose it.
    armed = armed || !sameLevel;
    if (!armed || getXpProgressInPerc(current) < getLevelUpBlitzTickerXPProgress())
        return;
    showTickerIfNeeded();
    // Cleared even if there was no level to announce; the next attempt waits for a change of
    // level.
    armed = false;
}

int LevelUpBlitzNodeController::getNextBlitzLevelValue() const {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* values = games()->getGameConfigurationsBundle();
    if (!player || !values)
        return 0;
    const int every = values->getInt(TextView(getLevelUpBlitzModeParamName()).data(), 0);
    const double multiplier = values->getDouble(TextView(getLevelUpBlitzMultiplierParamName()).data(), 0);
    // A value the server doesn't give reads as 0 and turns the announcement off, as does a
    // multiplier that brings nothing extra.
    if (every <= 0 || multiplier <= 1)
        return 0;
    const int level = player->getRankNumber();
    // The next multiple strictly above the level: with every = 10, level 23 gives 23 + 10 - 3 =
    // 30, and level 30 gives 40.
    const auto* rank = games()->getGameRankByUserLevel(level + every - level % every);
    return rank ? rank->getRank()->intValue() : 0;
}

float LevelUpBlitzNodeController::getXpProgressInPerc(const ZuvPlayer* player) const {
    return static_cast<float>(games()->getLevelProgress(player));
}

void LevelUpBlitzNodeController::showTickerIfNeeded() {
    const int level = getNextBlitzLevelValue();
    if (level <= 0)
        return;
    if (getNextBlitzLevelValueLabel())
        FitLabelWidthWrapper::create(getNextBlitzLevelValueLabel())
            ->setString(locator()->getLocalizer()->format("LevelUp_Blitz_LevelFormat", level).c_str());
    tickerDelay.startOnce(getLevelUpBlitzTickerDelay());
}

void LevelUpBlitzNodeController::showTicker() {
    CCBUtils::runTimeline(getRootNode(), getShowTimelineName(), false);
    CCBUtils::runTimeline(getLevelUpBlitzNodeLightingsCCB(), getDefaultTimelineName(), false);
}
