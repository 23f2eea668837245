/*
 * Presents a newly reached status in two pages. populateUI fills both at once and fades the
 * welcome page out. A swipe to the right then starts a chain of delayed callbacks: the slide layer
 * moves away, fades and is hidden. After that the newer economy goes on to the benefits popup and
 * dismisses this one, while the older one opens the door, lets the benefits fly in and fades from
 * the first page to the welcome page. Each step schedules the next, so the delays must match the
 * animations they wait for.
 */
#include "Classes/Features/Loyalty/LoyaltyStatusUnlockPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Loyalty/LoyaltyPopupParts.h"
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Server/Analytics/InterfacePolicies.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Math/Truncated.h"

using engine::CallFunction;
using engine::MoveTo;
using engine::Node;
using engine::Size;
using engine::String;
using LoyaltyTracking::Tracking_Event_Loyalty;
using Popup = LoyaltyStatusUnlockPopupLayer;

namespace {

// Also the wait before slideFadeFinished, so the slide layer is hidden just when its fade ends.
constexpr float fadeSeconds = 0.2f;

std::string whole(double value) {
    return LoyaltyPopupParts::withSeparators(engine::truncated(value));
}

std::string times(double multiplier) {
    return "x" + LoyaltyPopupParts::withOneDecimal(multiplier);
}

// Cuts towards zero, so 512.7 becomes 512.
float wholePart(float value) {
    return static_cast<float>(static_cast<int>(value));
}

}  // namespace

// The id is stored before the other init runs, so populateUI finds it whenever the GUI is built.
bool Popup::init(int newStatusId, StatusUpgradePopupLayerDelegate* newDelegate) {
    statusId = newStatusId;
    delegate = newDelegate;
    return init(engine::Array::create({String::create("Popups"), String::create("LoyaltyStatusUnlock")}));
}

void Popup::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    populateUI();
    LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty::NewLoyaltyPopupShow);
}

// ---- What the pages show

void Popup::populateUI() {
    setShouldListenToSwipeGesture(true);
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const LoyaltyStatus* status = statusId == currentStatus ? nullptr : bundle->getLoyaltyStatusById(statusId);
    // Reached when the id is the marker for the current status and also when the bundle doesn't
    // know it; the active player's status is shown instead. That may be null too, hence the check
    // below.
    if (!status)
        status = bundle->getLoyaltyStatusForActivePlayer();
    if (!TargetAppUtils::shouldShowLoyaltyStoreBonus)
        leaveStoreBonusOut();
    if (status) {
        showStatus(status);
        writeBenefits(*status);
    }
    addNextStatuses(status);
    // Comes after the next statuses are added, so that copies lying under this node are faded out
    // as well.
    NodeUtils::fadeAllChildren(getWelcomeContentNode(), 0, 0, 0);
    connect(getCloseButton(), &Popup::closeClicked);
}

// Gives the benefits in the order in which they are laid out from left to right. Without the store
// bonus it names the other four instead of taking all children. Nodes that the layout lacks are
// removed, so callers need no null checks.
std::vector<Node*> Popup::getBenefitNodes() const {
    std::vector<Node*> nodes;
    if (const auto* layer = getWelcomeBenefitsLayer(); layer && TargetAppUtils::shouldShowLoyaltyStoreBonus)
        nodes = layer->getChildren()->all<Node>();
    else
        nodes = {getWelcomeBenefitsFreeCoinsNode(), getWelcomeBenefitsFreeSpinsNode(),
                 getWelcomeBenefitsPowerBonusNode(), getWelcomeBenefitsCoinPackageNode()};
    std::erase(nodes, nullptr);
    return nodes;
}

void Popup::leaveStoreBonusOut() {
    show(getWelcomeBenefitsStoreBonusNode(), false);
    const auto nodes = getBenefitNodes();
    const auto* layer = getWelcomeBenefitsLayer();
    // Puts each node in the middle of a quarter: a layer 400 wide gives 50, 150, 250 and 350.
    for (std::size_t i = 0; layer && i < nodes.size(); ++i)
        nodes[i]->setPositionX(layer->getContentSize().width / 4 * (static_cast<float>(i) + 0.5f));
}

void Popup::showStatus(const LoyaltyStatus* status) {
    // Every other name, and a missing one, gets the silver titles.
    const bool isBronze = status->getName() && status->getName()->getText() == "Bronze";
    show(getBronzeTitleSprite(), isBronze);
    show(getWelcomeBronzeTitleSprite(), isBronze);
    show(getSilverTitleSprite(), !isBronze);
    show(getWelcomeSilverTitleSprite(), !isBronze);
    LoyaltyPopupParts::showCard(getCardSprite(), status);
    LoyaltyPopupParts::showCard(getWelcomeCardSprite(), status);
}

void Popup::writeBenefits(const LoyaltyStatus& status) {
    const bool addsPercentage = EconomyProfileUtils::isEconomyVersionGen2();
    const auto benefit = [&](double multiplier) {
        // In the newer economy the multiplier is ignored, so four labels show the same percentage,
        // such as +25%. The coin package below keeps its own multiplier in both economies.
        return addsPercentage ? "+" + whole(status.getFreeBonusesPercentage()) + "%" : times(multiplier);
    };
    setText(getWelcomeBenefitsCoinPackageLabel(), times(status.getDepositMultiplier()));
    setText(getWelcomeBenefitsFreeCoinsLabel(), benefit(status.getFreeCoinsMultiplier()));
    setText(getWelcomeBenefitsFreeSpinsLabel(), benefit(status.getFreeSpinsBetMultiplier()));
    setText(getWelcomeBenefitsPowerBonusLabel(), benefit(status.getDailyBonusMultiplier()));
    setText(getWelcomeBenefitsStoreBonusLabel(), benefit(status.getStoreBonusMultiplier()));
}

// Clones one card for each higher status and an arrow between neighbours, using the layout's own
// card and arrow as models. The width is divided by six, hence the limit of six statuses.
void Popup::addNextStatuses(const LoyaltyStatus* status) {
    constexpr std::size_t most = 6;
    auto* content = getWelcomeTiersContentLayer();
    auto* cardModel = getWelcomeTiersCardLayer();
    auto* arrowModel = getWelcomeTiersArrowLayer();
    if (!content || !cardModel || !arrowModel)
        return;
    auto statuses = LoyaltyPopupParts::getStatusesAbove(status);
    if (statuses.size() > most)
        statuses.resize(most);
    const int width = static_cast<int>(content->getContentSize().width);
    // Whole-number division: a width of 620 gives cells of 103 and halves of 51, so cards lie at
    // 51, 154 and 257.
    const auto cell = static_cast<float>(width / 6), half = static_cast<float>(width / 12);
    const float middle = content->getContentSize().height / 2;
    const auto add = [&](Node* model, float x) {
        auto* copy = CloneUtils::cloneTree(model);
        copy->setPosition(x, middle);
        content->addChild(copy);
        return copy;
    };
    float left = 0;
    for (const auto* next : statuses) {
        // Arrows lie on the border between two cells, here 103 and 206, so the first card has none
        // before it.
        if (left > 0)
            add(arrowModel, left);
        auto* card = add(cardModel, left + half);
        LoyaltyPopupParts::showCard(engine::cast<engine::Sprite>(NodeUtils::getChildByUniqueTag(card, 1)), next);
        left += cell;
    }
    // `left` is now the width in use, 309 for three cards, or 0 if there is no higher status.
    fitNextStatuses(left);
    // The models may go only after the last clone; left in place they would show among the copies.
    cardModel->removeFromParent();
    arrowModel->removeFromParent();
}

// Shrinks the strip to the title and the cards, which then follow the title directly. With a title
// of 200 and cards of 309 the strip is 509 wide, the title lies at 100 and the cards at 354.5. The
// content layer must exist, which the caller has checked.
void Popup::fitNextStatuses(float width) {
    auto* content = getWelcomeTiersContentLayer();
    auto* strip = getWelcomeNextTiersLayer();
    auto* title = getWelcomeTiersTitleLayer();
    content->setContentSize(width, content->getContentSize().height);
    if (!strip || !title)
        return;
    const float total = wholePart(title->getContentSize().width + width);
    strip->setContentSize(total, strip->getContentSize().height);
    title->setPositionX(title->getContentSize().width / 2);
    content->setPositionX(total - width / 2);
}

// ---- From page to page

void Popup::layerWasSwiped(Direction direction, engine::Touch*) {
    constexpr float slideSeconds = 0.5f;
    if (direction != Direction::Right)
        return;
    // Switched off at once, so that a second swipe can't start the chain again.
    setShouldListenToSwipeGesture(false);
    if (auto* card = getSlideLayer())
        card->runAction(
            MoveTo::create(slideSeconds, {card->getPositionX() + card->getContentSize().width, card->getPositionY()}));
    // Runs on the popup and not on the slide layer, so the chain goes on even if that layer is
    // missing.
    runDelayedAction(CallFunction::create(this, &Popup::slideFinished), slideSeconds);
    LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty::NewLoyaltyPopupClick);
}

void Popup::slideFinished() {
    NodeUtils::fadeAllChildren(getSlideLayer(), fadeSeconds, 255, 0);
    runDelayedAction(CallFunction::create(this, &Popup::slideFadeFinished), fadeSeconds);
}

void Popup::slideFadeFinished() {
    show(getSlideLayer(), false);
    if (!EconomyProfileUtils::isEconomyVersionGen2())
        return openDoor();
    LoyaltyStatusBenefitsPopupLayerDelegate* nobody = nullptr;
    locator()->getGUIManager()->presentPopupLayer(LoyaltyStatusBenefitsPopupLayer::create(nobody), true);
    dismissSelf();
}

void Popup::openDoor() {
    constexpr float secondsBetween = 0.2f, flightSeconds = 0.5f;
    const String timeline("Open");
    if (auto* door = getDoorCCBFile())
        CCBUtils::runTimeline(door, &timeline, false);
    const auto nodes = getBenefitNodes();
    if (const auto* layer = getWelcomeBenefitsLayer(); layer && !nodes.empty()) {
        const Size size = layer->getContentSize();
        // Five nodes on a scaled width of 500 get cells of 100 and land at 50, 150 and so on up to
        // 450.
        const int cell = static_cast<int>(layer->getSizeScaled().width / static_cast<float>(nodes.size()));
        for (int i = 0; i < static_cast<int>(nodes.size()); ++i) {
            const float delay = secondsBetween * static_cast<float>(i);
            // The fade lasts as long as the node's wait, so it is fully opaque when its flight
            // begins. Until then its scale of 0 keeps it out of sight.
            NodeUtils::fadeAllChildren(nodes[i], delay, 0, 255);
            nodes[i]->setPosition(size.width / 2, 0);
            nodes[i]->setScale(0);
            nodes[i]->runDelayedAction(
                engine::Spawn::create(
                    {MoveTo::create(flightSeconds, {static_cast<float>(cell / 2 + i * cell), size.height / 2}),
                     engine::ScaleTo::create(flightSeconds, 1)}),
                delay);
        }
    }
    // Five nodes give 0.5 + 5 * 0.2 = 1.5 seconds. The last one starts at 0.8 and lands at 1.3,
    // which leaves a short pause before the pages change.
    runDelayedAction(CallFunction::create(this, &Popup::doorOpened),
                     flightSeconds + secondsBetween * static_cast<float>(nodes.size()));
}

void Popup::doorOpened() {
    NodeUtils::fadeAllChildren(getBackgrounNode(), fadeSeconds, -1, 0);
    NodeUtils::fadeAllChildren(getContent(), fadeSeconds, -1, 0);
    NodeUtils::fadeAllChildren(getWelcomeBackground(), fadeSeconds, 0, 255);
    NodeUtils::fadeAllChildren(getWelcomeCardLayer(), fadeSeconds, 0, 255);
    // Without a current status the strip of next statuses stays faded out.
    if (LoyaltyPopupParts::getProgress().current)
        NodeUtils::fadeAllChildren(getWelcomeNextTiersLayer(), fadeSeconds, 0, 255);
    // The close button moves to its place on the welcome page, if the layout has both nodes.
    if (auto* layer = getCloseLayer(); layer && getWelcomeCloseNode())
        layer->runAction(MoveTo::create(fadeSeconds, getWelcomeCloseNode()->getPosition()));
    LoyaltyTracking::trackLoyaltyEvent(Tracking_Event_Loyalty::NewLoyaltyBenefitsPopupShow);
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
    // Reached on either way out, by the close button or by going on to the benefits popup.
    if (delegate)
        delegate->statusUpgradePopupLayerDidClose();
}
