/*
 * Runs a pick from the touch to the next round: itemClicked() notes the item and hands it to the
 * base's handleSelection(), which settles and calls back into showSelectionResultAnimation(). The
 * set of open items, pickDue and the options' selected marks together decide what can still be
 * touched and whether a pick is the last one. After the last pick its win is counted and the
 * remaining items are opened before the round is left.
 */
#include "Classes/Play/Bonus/PicksBonusSceneLayer.h"

using engine::Node;
using Scene = PicksBonusSceneLayer;

// ---- The choice of lives

std::vector<const GameLottery*> Scene::dealLives(int picked, int items) const {
    // Unpicked places are filled from the back of the options left. With picked = 1, three items
    // and A, B left, the result is B, the selected option, A; with A alone left, the third place
    // is null.
    std::vector<const GameLottery*> dealt;
    auto others = getOptionsLeft();
    for (int item = 0; item < items; ++item)
        if (item == picked) {
            dealt.push_back(getSelectedLottery());
        } else {
            dealt.push_back(others.empty() ? nullptr : others.back());
            if (!others.empty())
                others.pop_back();
        }
    return dealt;
}

// ---- Items

std::vector<Node*> Scene::getClosedItems() const {
    auto items = getItems();
    std::erase_if(items, [this](const Node* item) { return isOpen(item); });
    return items;
}

void Scene::initClickListeners() {
    SimpleBaseStrikeBonusSceneLayer::initClickListeners();
    for (Node* item : getItems())
        bindButton(item, this, &Scene::itemClicked);
    // Items stay locked until onGameplayStarted() or onRoundActivated() enables them.
    enableItems(false);
}

void Scene::enableItems(bool enabled) {
    // itemClicked() checks this flag too, which covers items that aren't buttons and so have no
    // touch state to switch off.
    pickDue = enabled;
    for (Node* item : getItems())
        if (auto* button = engine::cast<engine::MenuItem>(item))
            button->setTouchEnabled(enabled && !isOpen(item));
}

bool Scene::hasPicksLeft() const {
    return SimpleBaseStrikeBonusSceneLayer::hasPicksLeft() && !getClosedItems().empty();
}

// ---- A pick

void Scene::itemClicked(engine::Object* object) {
    auto* item = engine::cast<Node>(object);
    if (!item || !pickDue || isOpen(item))
        return;
    // Must be set first, as handleSelection() runs showSelectionResultAnimation() before it
    // returns, and that reads it.
    touchedItem = item;
    handleSelection(item);
}

void Scene::showSelectionResultAnimation() {
    isPickCounted = false;
    const StrongPointer<Node> item = touchedItem.getObject();
    const StrongPointer<GameLottery> option = getSelectedLottery();
    // The item must be in the set and the option marked before hasPicksLeft() is asked, or this
    // pick would still count as open to play.
    openItems.insert(item);
    option->setIsSelected(true);
    if (everyPickCostsALife())
        showPaidLife();
    const bool isLast = !hasPicksLeft();
    enableItems(!isLast && !opensOneAtATime());
    float seconds = openItem(item, option, Opening::Picked);
    if (isLast) {  // the summary would cover it
        const float counting = hasSelectedMultiplier() ? 0.5f : 0;
        scheduleOnce(&Scene::countLastPick, seconds);
        const bool areOthersLeft = !getOptionsLeft().empty() && !getClosedItems().empty();
        if (areOthersLeft)
            scheduleOnce(&Scene::openOthers, seconds);
        // If openItem() answers 1.5, the round is left after 3.5 seconds with others to show for
        // the default 2, after 2 seconds with just a multiplier to count, and else after 1.5.
        seconds += areOthersLeft ? getMissedItemsDuration() : counting;
    }
    handleAnimatingResultComplete(seconds);
}

void Scene::countLastPick(float) {
    if (hasSelectedMultiplier())
        increaseAndUpdateWinValue();
}

/// Once for each pick.
void Scene::increaseAndUpdateWinValue() {
    // countLastPick() comes before proceedToNextRound(), which counts a multiplier again; the flag
    // lets the first call through and drops the second.
    if (!std::exchange(isPickCounted, true))
        SimpleBaseStrikeBonusSceneLayer::increaseAndUpdateWinValue();
}

void Scene::openOthers(float) {
    showOptionsLeft(getClosedItems(),
                    [this](Node* item, const GameLottery* option) { return openItem(item, option, Opening::Missed); });
}

// ---- After a restart

void Scene::onStateRecovered() {
    const auto items = getItems();
    const auto* picks = getStep(1);
    const auto played = searchSelectedLotteries(picks ? picks->getOptions() : nullptr)->all<GameLottery>();
    // Played options go to items by order, not to the ones once touched: two played options open
    // the first two of five items. This has to happen before openPicks(), whose hasPicksLeft()
    // looks at the closed items.
    for (std::size_t place = 0; place < std::min(items.size(), played.size()); ++place) {
        openItems.insert(items[place]);
        openItem(items[place], played[place], Opening::Recovered);
    }
}
