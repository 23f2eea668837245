#include "Classes/Games/Shared/CollectedScatters.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Math/Truncated.h"

/// Before the first result, what the player had when the game was opened.
static const PlayerZoneData* findData(const QuellarGameSceneLayer* scene) {
    if (!scene || scene->getPlayerZoneData())
        return scene ? scene->getPlayerZoneData() : nullptr;
    const auto* game = scene->getGameplay()->getGameplayData();
    return game && game->getPlayerZone() ? game->getPlayerZone()->getPlayerZoneData() : nullptr;
}

using Count = long long (PlayerZoneData::*)(long long) const;

static int countAt(const QuellarGameSceneLayer* scene, Count count) {
    const auto* data = findData(scene);
    return data ? static_cast<int>((data->*count)(engine::truncated(scene->getGameplayEngine()->getTotalBet()))) : 0;
}

int CollectedScatters::getBeforeRound() const {
    return countAt(scene, &PlayerZoneData::getScatterIconsCollectedPerTotalBetByPreviousRound);
}

int CollectedScatters::getAfterRound() const {
    return countAt(scene, &PlayerZoneData::getScatterIconsCollectedPerTotalBetByCurrentRound);
}

int CollectedScatters::getInRound() const {
    const int before = getBeforeRound(), after = getAfterRound();
    return (after < before ? needed : after) - before;
}

int CollectedScatters::getShown() const {
    return scene && scene->isFirstRound() && scene->getGameplayEngine()->hasIncompleteState() ? getBeforeRound()
                                                                                              : getAfterRound();
}

bool CollectedScatters::askBeforeLeaving(const Texts& keys) {
    const auto* data = findData(scene);
    const auto* bets = data ? data->getAllTotalBetValuesWithScatterIconsCollected() : nullptr;
    const bool hasAny =
        bets && std::any_of(bets->begin(), bets->end(), [data](const auto* bet) {
            return data->getScatterIconsCollectedPerTotalBetByCurrentRound(StringUtils::getInt(bet, 0)) > 0;
        });
    if (!hasAny)
        return false;
    const auto* texts = IocContainer::sharedInstance()->getLocalizer();
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(texts->getString(keys.title));
    info->setMessage(texts->getString(keys.message));
    info->setAcceptButtonTitle(texts->getString(keys.accept));
    info->setCancelButtonTitle(texts->getString(keys.cancel));
    locator()->getGUIManager()->presentNotificationPopupLayer(false, info, this);
    return true;
}

void CollectedScatters::notificationPopupLayerAcceptClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) {
    if (scene)
        scene->goBackToLobby();
}
