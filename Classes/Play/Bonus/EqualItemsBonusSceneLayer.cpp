/*
 * Runs a game of equal items from the first touch to the summary. A pick goes through open(),
 * which records it and shows it, then lightItems() and leavePick(), each scheduled for when the
 * animation before it ends. EqualPicks decides when there is a winner, which stops further picks
 * and rounds. A second step leads to the multiplier page, whose choice settles the bonus. After a
 * restart onStateRecovered() replays earlier picks through the same open().
 */
#include "Classes/Play/Bonus/EqualItemsBonusSceneLayer.h"

#include <algorithm>

using engine::MenuItem;
using Base = MultipliedGroupSelectionBonusSceneLayer;
using Scene = EqualItemsBonusSceneLayer;

// ---- Items

float Scene::open(MenuItem* item, GameLottery* option, bool isRecovered) {
    // Items and picks must grow together, since a pick's place is also the index of its item.
    openItems.push_back(item);
    picks.add(option);
    if (picks.getWinner())
        setWinValue(picks.getWinner()->getRewardValue());
    return openItem(item, option, isRecovered);
}

void Scene::onGameplayStarted() {
    if (shouldStartNewRound())
        onNewRoundStarted();
}

void Scene::onNewRoundStarted() {
    for (auto* item : getSelectionItemButtonsArr())
        item->setTouchEnabled(!std::ranges::count(openItems, item));
}

void Scene::selectionItemClicked(engine::Object* object) {
    auto* item = engine::cast<MenuItem>(object);
    if (!item || std::ranges::count(openItems, item) || picks.getWinner())
        return;
    Base::selectionItemClicked(item);
    const StrongPointer<GameLottery> option = getSelectedLottery();
    if (!option)
        return;
    // Further touches are shut out before the animation starts; open() runs at once, and its
    // answer is the delay.
    setSelectionItemButtonsEnabled(false);
    scheduleOnce(&Scene::lightItems, open(item, option, false));
}

void Scene::lightItems(float) {
    scheduleOnce(&Scene::leavePick, showEqualItems());
}

// ---- What multiplies the win

void Scene::onNewStepStarted() {
    hideGameplayPage();
    showMultiplierSelectionPage();
    setMultiplierItemButtonsEnabled(true);
}

void Scene::multiplierItemClicked(engine::Object* object) {
    const auto* options = getBonusStep() ? getBonusStep()->getOptions() : nullptr;
    auto* marked = searchSelectedLottery(options);
    // An option already marked goes before the next free one, whichever item was touched.
    auto* option = marked ? marked : searchNextUnselectedLottery(options);
    if (chosenMultiplier || !option || refusesPicks())
        return;
    chosenMultiplier = engine::cast<MenuItem>(object);
    setMultiplierItemButtonsEnabled(false);
    setSelectedLottery(option);
    logSelectedLottery(option);
    sendSettleBonus();
    setSelectedMultiplier(static_cast<int>(option->getRewardValue()));
    scheduleOnce(&Scene::openOtherMultipliers, openMultiplier(chosenMultiplier, option, true));
}

void Scene::openOtherMultipliers(float) {
    auto others = getMultiplierItemButtonsArr();
    // Only the items left may share out the remaining options.
    std::erase(others, chosenMultiplier.getObject());
    const float seconds = showOptionsLeft(
        others, [this](MenuItem* item, const GameLottery* option) { return openMultiplier(item, option, false); });
    scheduleOnce(&Scene::openSummary, seconds);
}

// ---- After a restart

void Scene::initCurrentBonusStep() {
    setBonusStep(getStep(0));
    // Without a second step nobody chooses a multiplier, so 1 leaves the win as it is.
    if (getStepsCount() < 2)
        setSelectedMultiplier(1);
}

bool Scene::shouldRecoverState() const {
    return getStep(0) && searchSelectedLottery(getStep(0)->getOptions());
}

void Scene::onStateRecovered() {
    const auto* options = getStep(0) ? getStep(0)->getOptions() : nullptr;
    const auto items = getSelectionItemButtonsArr();
    const auto played = searchSelectedLotteries(options)->all<GameLottery>();
    float longest = 0;
    for (std::size_t place = 0; place < std::min(items.size(), played.size()); ++place) {
        setSelectedLottery(played[place]);
        // The items open together, so the wait is for the slowest: 0.5, 0.8 and 0.6 seconds give
        // 0.8.
        longest = std::max(longest, open(items[place], played[place], true));
    }
    // With no winner and options still left, the picks simply go on.
    if (!picks.getWinner() && searchNextUnselectedLottery(options))
        return;
    // The picks are over but the multiplier isn't chosen: the usual path after a pick takes over
    // once the items are open.
    if (getStep(1) && !wasPlayed(getStep(1)))
        return scheduleOnce(&Scene::lightItems, longest);
    if (getStep(1))
        setSelectedMultiplier(static_cast<int>(getStep(1)->getSelected()->getRewardValue()));
    setBonusStep(nullptr);  // the summary is due
}
