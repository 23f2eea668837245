/*
 * Answers how many scatters the player has at his present total bet, and runs the round action
 * that shows new ones. The counts are read anew from the player's zone data at each call, so the
 * bet and the last result decide them and nothing is kept here. When a round has brought new ones,
 * collect() lays animations over the icons, hands them to the game and ends the action after the
 * seconds that the game asks for. Leaving is held back by a popup while a count is left at some
 * bet, and its accept button then leads to the lobby.
 */
#include "Classes/Games/Shared/CollectedScatters.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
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

// Both counts share this lookup; the caller passes the getter as a member pointer. The getters
// take a whole number, so the total bet is truncated first. Without data the count is 0.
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

// A count that has fallen means that the row was filled and begun anew, so the new ones are those
// that were missing. With 10 needed, 8 before and 0 after give 10 - 8 = 2; 3 before and 5 after
// give 5 - 3 = 2.
int CollectedScatters::getInRound() const {
    const int before = getBeforeRound(), after = getAfterRound();
    return (after < before ? needed : after) - before;
}

int CollectedScatters::getShown() const {
    return scene && scene->isFirstRound() && scene->getGameplayEngine()->hasIncompleteState() ? getBeforeRound()
                                                                                              : getAfterRound();
}

// ---- Who leaves the game with some of them is asked first

bool CollectedScatters::hasAny() const {
    // Looks at the counts of all total bets, not only the present one, since leaving concerns each
    // of them. The bets come as strings; one that can't be read counts as bet 0.
    const auto* data = findData(scene);
    const auto* bets = data ? data->getAllTotalBetValuesWithScatterIconsCollected() : nullptr;
    return bets && std::any_of(bets->begin(), bets->end(), [data](const auto* bet) {
               return data->getScatterIconsCollectedPerTotalBetByCurrentRound(StringUtils::getInt(bet, 0)) > 0;
           });
}

// False means that the popup has taken over: the player leaves later, from the accept callback
// below.
bool CollectedScatters::letsPlayerLeave() {
    if (!hasAny())
        return true;
    const auto* texts = locator()->getLocalizer();
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(texts->getString(question.title));
    info->setMessage(texts->getString(question.message));
    info->setAcceptButtonTitle(texts->getString(question.accept));
    info->setCancelButtonTitle(texts->getString(question.cancel));
    locator()->getGUIManager()->presentNotificationPopupLayer(false, info, this);
    return false;
}

void CollectedScatters::notificationPopupLayerAcceptClicked(NotificationPopupLayer*, NotificationPopupLayerInfo*) {
    if (scene)
        scene->goBackToLobby();
}

// ---- New ones

static const engine::String collecting("CollectScatters");

RoundActions CollectedScatters::getRoundActions() {
    return {{collecting.getText(), [this] { return collect(); }}};
}

float CollectedScatters::collect() {
    // Without a scene getInRound() is 0, so the second test never touches a null one. The 0
    // seconds let the round go on at once.
    if (getInRound() <= 0 || scene->getCoordinates(LotteryKind::Scatter)->empty())
        return 0;
    // The animations are made first, because the game needs them to tell how long it takes. Only
    // this delayed call ends the action, under the name it was registered with; without it the
    // round would wait on.
    callLater(game.collectScatters(animateScatterIcons()), [this] {
        scene->stopWinningLines();
        scene->setMistVisible(false);
        scene->finishRoundAction(&collecting);
    });
    return untilFinished;
}

std::vector<engine::Node*> CollectedScatters::animateScatterIcons() {
    std::vector<engine::Node*> animations;
    scene->stopWinningLines();
    auto* cells = scene->getCoordinates(LotteryKind::Scatter);
    for (int index = 0; index < cells->count(); ++index) {
        const auto [reel, row] = cells->at(index);
        auto* animation = scene->createScatterAnimation();
        // A cell without an animation is skipped and keeps its symbol, so the list may be shorter
        // than the cells.
        if (!animation)
            continue;
        animation->setPosition(scene->getIconPosition(reel, row));
        scene->getIconLayer()->addChild(animation);
        animations.push_back(animation);
        if (scene->shouldHideSymbolUnderAnimation(reel, row))
            scene->hideSymbolUnderAnimation(reel, row);
    }
    // The mist stays until the delayed call in collect() takes it away.
    scene->setMistVisible(true);
    if (scene->needToShowFramesDuringScatterAnimation())
        scene->getLineDrawer()->animateFrames(LotteryKind::Scatter);
    scene->getLineDrawer()->runBackgroundAnimation(LotteryKind::Scatter);
    scene->playSound(scene->getSoundScatterAnimation());
    return animations;
}
