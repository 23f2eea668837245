/*
 * Keeps the amount and the configuration of a win popup and decides when a touch may close it.
 * init schedules allowDismiss for the end of the minimum time. From then on a touch starts a fade
 * and moves the life timer to the end of that fade, so the popup still leaves through
 * popupDismissed.
 */
#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GameConfigurationsBundle.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Engine/Actions/ValueActions.h"

using engine::Array;

BaseMegaWinPopupLayer::BaseMegaWinPopupLayer() = default;
BaseMegaWinPopupLayer::~BaseMegaWinPopupLayer() = default;

bool BaseMegaWinPopupLayer::init(double coins, float lifeDuration, QuellarGameConfiguration* game,
                                 GameEventPopupLayerDelegate* delegate) {
    if (!BaseGameEventPopupLayer::init(lifeDuration, delegate))
        return false;
    // The cast drops the fraction: 1234.9 becomes 1234.
    amount = static_cast<std::int64_t>(coins);
    setConfiguration(game);
    scheduleOnce(&BaseMegaWinPopupLayer::allowDismiss, getMinimumSecondsOnScreen());
    return true;
}

double BaseMegaWinPopupLayer::getMinimumSecondsOnScreen() const {
    constexpr double withoutSettings = 10;
    const auto* games = locator()->getGamesModel()->getGamesBundle();
    const auto* settings = games ? games->getGameConfigurationsBundle() : nullptr;
    // The setting is in milliseconds: 2500 gives 2.5 seconds. A bundle without the key gives 0, so
    // the ten seconds hold only when there is no bundle.
    return settings ? settings->getDouble("MegaWinMinAnimationMS", 0) / 1000 : withoutSettings;
}

engine::String* BaseMegaWinPopupLayer::convertToAmountString(double value) {
    const engine::String policy("GameFeatureWin");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void BaseMegaWinPopupLayer::ccTouchEnded(engine::Touch*) {
    constexpr float fadeDuration = 1;
    // The arrival is tested first, so a touch during it doesn't use up the permission. The
    // exchange then lets one touch through, and the next ones can't start the fade again.
    if (isArriving() || !std::exchange(dismissAllowed, false))
        return;
    enableRenderingToTexture(true);
    runAction(engine::FadeOut::create(fadeDuration));
    // Takes the place of the life timer, also where the life was 0 and no timer ran.
    dismissPopupAfter(fadeDuration);
}

QuellarGameConfiguration* BaseMegaWinPopupLayer::getConfiguration() const {
    return configuration;
}

void BaseMegaWinPopupLayer::setConfiguration(QuellarGameConfiguration* game) {
    configuration = game;
}

Array* BaseMegaWinPopupLayer::getAtlasDescriptorTags() const {
    auto* none = Array::create();
    auto* tags =
        configuration ? configuration->getJoinedArray(none, "Game", "Popup", "MegaWin", "AtlasDescriptorTags") : none;
    return debug_logTags(tags, "getAtlasDescriptorTags", __FILE__);
}

bool BaseMegaWinPopupLayer::isFadeOutOnTouchEnabled() const {
    return lazyAssignmentFunc(fadeOutOnTouchEnabled, this, &BaseMegaWinPopupLayer::lazyIsFadeOutOnTouchEnabled);
}

bool BaseMegaWinPopupLayer::lazyIsFadeOutOnTouchEnabled() const {
    return !configuration || configuration->getBool(true, "Game", "Popup", "MegaWin", "FadeOutOnTouchEnabled");
}
