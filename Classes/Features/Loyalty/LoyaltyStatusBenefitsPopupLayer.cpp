/*
 * Shows the player's own status bar next to a row of the higher ones, and turns that row on a
 * swipe or a button. The row is built before it is centred, because centring needs its length. A
 * turn starts in moveItems, which sends each bar to its new place while the `row` vector keeps the
 * old order; a delayed callback then rotates the vector and clears `turning`. Index 0 is the front
 * bar, and position and scale follow from the index and the row's size.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsBarLayer.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"

using engine::CallClosure;
using engine::MoveTo;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Bar = LoyaltyStatusBenefitsBarLayer;
using Popup = LoyaltyStatusBenefitsPopupLayer;

// Shared by the bars' movements and the delay before the vector is rotated, so that both end
// together.
static constexpr float turnSeconds = 0.3f;

Popup::LoyaltyStatusBenefitsPopupLayer() : PendingMessagesLocker(true, true) {}
Popup::~LoyaltyStatusBenefitsPopupLayer() = default;

bool Popup::init(LoyaltyStatusBenefitsPopupLayerDelegate* newDelegate) {
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("LoyaltyStatusBenefits")}));
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    populateUI();
    LoyaltyTracking::trackLoyaltyEvent(LoyaltyTracking::Tracking_Event_Loyalty::BenefitsPopupShow);
}

void Popup::populateUI() {
    connect(getCloseButton(), &Popup::closeClicked);
    connect(getBackButton(), &Popup::closeClicked);
    connect(getScrollLeftButton(), &Popup::scrollLeftClicked);
    connect(getScrollRightButton(), &Popup::scrollRightClicked);
    writeCaptions();
    if (auto* place = getYourStatusLayer()) {
        constexpr float scale = 1.02f;
        auto* bar = Bar::create();
        if (!bar)
            return;
        bar->setLoyaltyStatus(LoyaltyPopupParts::getProgress().current);
        bar->setPosition(place->getContentSize().width / 2, place->getContentSize().height / 2);
        bar->setScale(scale);
        place->addChild(bar);
    }
    addRow();
    center();
    // With one bar or none there is nothing to turn, so swipes and the scroll menu are both
    // switched off.
    const bool canTurn = row.size() > 1;
    setShouldListenToSwipeGesture(canTurn);
    show(getScrollMenu(), canTurn);
}

void Popup::writeCaptions() {
    const bool isNewEconomy = EconomyProfileUtils::isEconomyVersionGen2();
    const std::pair<engine::Label*, const char*> captions[] = {
        {getCoinLabel(), "StatusBenefit_CoinPackage"},
        {getFreeCoinsLabel(), isNewEconomy ? "StatusBenefit_FreeCoins_v2" : "StatusBenefit_FreeCoins"},
        {getFreeSpinBetLabel(), isNewEconomy ? "StatusBenefit_FreeSpinsBet_v2" : "StatusBenefit_FreeSpinsBet"},
        {getDailyBonusLabel(), "StatusBenefit_DailyBonus"},
        {getStoreBonusLabel(), "StatusBenefit_StoreBonus"}};
    for (const auto& [label, key] : captions)
        setText(label, locator()->getLocalizer()->format(key));
}

void Popup::addRow() {
    auto* layer = getStatusesLayer();
    if (!layer)
        return;
    const auto statuses = LoyaltyPopupParts::getStatusesAbove(LoyaltyPopupParts::getProgress().current);
    const int count = static_cast<int>(statuses.size());
    for (int i = 0; i < count; ++i) {
        auto* bar = Bar::create();
        if (!bar)
            return;
        bar->setLoyaltyStatus(statuses[i]);
        // The front bar gets the highest order: with three statuses they are 3, 2 and 1.
        layer->addChild(bar, count - i);
        row.push_back(bar);
        if (i > 0)
            bar->hideAnimation();
    }
    // This needs a second pass: placeItem takes the count from the row, so offsets and scales are
    // right only once the row is complete.
    for (int i = 0; i < count; ++i)
        placeItem(row[i], i);
}

// Shifts the group right by half of the unused width. With a layer 900 wide, an own bar of 300 and
// four bars 30 apart, the room is 900 - 80 - 300 - 0.8 * 90 = 448, so the shift is 224. It adds to
// the present position, so a second call would shift the group again.
void Popup::center() {
    auto* group = getCenterLayer();
    const auto* layer = getStatusesLayer();
    if (!group || !layer)
        return;
    constexpr int margin = 80;
    constexpr float shareOfOffset = 0.8f;
    const int count = static_cast<int>(row.size());
    int room = static_cast<int>(layer->getSizeScaled().width - margin);
    if (const auto* own = getYourStatusLayer(); own && count > 0)
        room = static_cast<int>(static_cast<float>(room - static_cast<int>(own->getSizeScaled().width)) -
                                shareOfOffset * static_cast<float>(getCellOffset(count) * (count - 1)));
    group->setPositionX(group->getPositionX() + static_cast<float>(room / 2));
}

// ---- The row

int Popup::getCellOffset(int count) const {
    // Bars lie 30 apart unless the layer is too narrow: a width of 200 with nine bars gives 200 /
    // 10 = 20. The added one also keeps an empty row from dividing by zero.
    constexpr int largest = 30;
    const float width = getStatusesLayer() ? getStatusesLayer()->getContentSize().width : 0;
    return std::min(largest, static_cast<int>(width / static_cast<float>(count + 1)));
}

int Popup::getPositionX(int index, int count, int width) const {
    return index * getCellOffset(count) + width / 2;
}

float Popup::getScale(int index, int count, int height) const {
    constexpr float smallest = 0.6f, largest = 1.012f;
    if (count < 1 || height < 1 || !getStatusesLayer())
        return 1;
    // Scales evenly from front to back: of four bars, index 0 gets 1.012 and index 3 gets 0.6 +
    // 0.412 / 4 = 0.703. The result is then fitted to the layer's height.
    const auto fromBack = static_cast<float>(count - std::clamp(index, 0, count - 1));
    return (smallest + (largest - smallest) * fromBack / static_cast<float>(count)) *
           getStatusesLayer()->getContentSize().height / static_cast<float>(height);
}

void Popup::placeItem(Bar* bar, int index) const {
    const int count = static_cast<int>(row.size());
    const auto [width, height] = bar->getContentSize();
    bar->setPosition(static_cast<float>(getPositionX(index, count, static_cast<int>(width))),
                     getStatusesLayer()->getContentSize().height / 2);
    bar->setScale(getScale(index, count, static_cast<int>(height)));
}

void Popup::moveItems(int direction) {
    // A turn that comes while another runs is dropped, since the row still has its old order and
    // the new places would be wrong.
    if (turning != 0 || row.empty())
        return;
    turning = direction;
    const int count = static_cast<int>(row.size());
    for (int i = 0; i < count; ++i) {
        const int place = i + direction;
        engine::log("index %d moveto %d newZorder %d", i, place, getZOrder(place, count));
        // One bar falls off an end and goes around. Of four bars, direction 1 sends index 3 to
        // place 4, which means the front, and direction -1 sends index 0 to the back.
        if (place < 0 || place == count)
            moveItemAround(row[i], place < 0 ? count - 1 : 0);
        else
            moveItem(row[i], place);
        // Place 0 or `count` is the new front, so only that bar is raised. The one leaving the
        // front has place -1 and folds.
        if (place == 0 || place == count)
            row[i]->showAnimation();
        else
            row[i]->hideAnimation();
    }
    runDelayedAction(
        engine::CallFunction::create(this, direction < 0 ? &Popup::animationLeftEnded : &Popup::animationRightEnded),
        turnSeconds);
}

// The z-order changes halfway through, while position and scale are still moving.
void Popup::moveItem(Bar* bar, int place) {
    const int count = static_cast<int>(row.size());
    const auto [width, height] = bar->getContentSize();
    bar->runAction(Spawn::create({
        MoveTo::create(turnSeconds,
                       {static_cast<float>(getPositionX(place, count, static_cast<int>(width))), bar->getPositionY()}),
        ScaleTo::create(turnSeconds, getScale(place, count, static_cast<int>(height))),
        Sequence::create({engine::DelayTime::create(turnSeconds / 2),
                          CallClosure::create([=] { bar->setZOrder(getZOrder(place, count)); })}),
    }));
}

void Popup::moveItemAround(Bar* bar, int place) {
    const int count = static_cast<int>(row.size());
    const auto [width, height] = bar->getContentSize();
    const float y = bar->getPositionY();
    const auto x = static_cast<float>(getPositionX(place, count, static_cast<int>(width)));
    const float scale = getScale(place, count, static_cast<int>(height));
    // A bar going to the back gets 0, which is below 11, the lowest order getZOrder gives within
    // the row.
    const int zOrder = place == 0 ? getZOrder(0, count) : 0;
    bar->runAction(Sequence::create({
        MoveTo::create(turnSeconds / 2, {bar->getPositionX() - width, y}),
        CallClosure::create([=] {
            bar->setZOrder(zOrder);
            // Unseen bookkeeping of the turn is done here at half time: the bar jumps to its own
            // width left of the target, so that the second half slides it in from the same side it
            // left by.
            bar->setPosition(x - width, y);
            bar->setScale(scale);
        }),
        MoveTo::create(turnSeconds / 2, {x, y}),
    }));
}

void Popup::animationLeftEnded() {
    turning = 0;
    // The bar at index 1 has reached the front, so A, B, C becomes B, C, A. moveItems has already
    // ruled out an empty row.
    std::rotate(row.begin(), row.begin() + 1, row.end());
}

void Popup::animationRightEnded() {
    turning = 0;
    std::rotate(row.begin(), row.end() - 1, row.end());
}

void Popup::layerWasSwiped(Direction direction, engine::Touch*) {
    if (direction == Direction::Right)
        moveItems(1);
    else if (direction == Direction::Left)
        moveItems(-1);
}

// ---- The end

void Popup::closeClicked(engine::Object*) {
    if (isBeingDismissed())
        return;
    onPopupClosedByAndroidHWBackButton();
    dismissSelf();
}

void Popup::popupClosed() {
    GUIConfigurablePopupLayer::popupClosed();
    // There may be no delegate: the room and unlock popups open this one with null.
    if (delegate)
        delegate->loyaltyStatusBenefitsPopupLayerDidClose();
}
