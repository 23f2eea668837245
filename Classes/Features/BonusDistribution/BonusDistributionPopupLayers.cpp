/*
 * Shows the rewards of a bonus message in a paged scroll view, settles them with the server and
 * animates the result. Control runs from setMessage to createGUI, which has the subclass build its
 * list, then from rollAction through the settle request, its answer and the animation to
 * rollEnded, which closes the popup and lets the next one come. A failed answer skips the
 * animation but ends the same way. The message and the settled player are the state these steps
 * share. The subclasses differ mainly in layout: stacked rows in one, cells side by side in the
 * other.
 */
#include "Classes/Features/BonusDistribution/BonusDistributionPopupLayers.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BonusDistribution/BonusDistributionItems.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/GUI/Widgets/FlyInActions.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::Array;
using engine::Node;
using engine::Size;
using engine::String;

static void play(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

static Array* section(const char* name) {
    return Array::create({String::create("Popups"), String::create(name)});
}

// ---- Both kinds

AbstractBonusDistributionPopupLayer::AbstractBonusDistributionPopupLayer() = default;
AbstractBonusDistributionPopupLayer::~AbstractBonusDistributionPopupLayer() = default;

void AbstractBonusDistributionPopupLayer::setMessage(EventMessage* newMessage) {
    message = newMessage;
}

// Builds a new array on each call, leaving out rewards with an amount of 0. The result is empty,
// not null, without message or data. Counts for pages and arrows must come from here and not from
// the message, or they would include rewards that aren't shown.
Array* AbstractBonusDistributionPopupLayer::getRewards() const {
    auto* shown = Array::create();
    const auto* data = message ? message->getData() : nullptr;
    if (data && data->getRewards())
        for (auto* reward : data->getRewards()->all<PunchReward>())
            if (reward->getAmount() != 0)
                shown->addObject(reward);
    return shown;
}

std::string AbstractBonusDistributionPopupLayer::getMessageBody() const {
    return message && message->getData() ? textOf(message->getData()->getMessageBody()) : "";
}

// The smaller of the two numbers, less one. Were shownAtOnce 3, two rewards would give 1 and five
// would give 2.
int AbstractBonusDistributionPopupLayer::countHiddenPages(int rewards) {
    return rewards <= shownAtOnce ? rewards - 1 : shownAtOnce - 1;
}

void AbstractBonusDistributionPopupLayer::trackEvent(const char* name) const {
    locator()->getVizidTracker()->trackPurchaseEvent(name, true, nullptr, message);
}

void AbstractBonusDistributionPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    setText(getMessageTitleLabel(), message && message->getData() ? textOf(message->getData()->getMessageTitle()) : "");
    setText(getMessageBodyLabel(), getMessageBody());
    const auto* rewards = getRewards();
    if (getContentLayer()) {
        // The subclasses' createList reads the size of the content layer without a check, so it
        // may be called only inside this condition.
        scrollView = createList(rewards);
        scrollView->setDelegate(this);
        scrollView->setPagingEnabled(true);
        scrollView->clearViewPageOffset();
        scrollView->additionalPageOffset(countHiddenPages(static_cast<int>(rewards->count())));
        getContentLayer()->addChild(scrollView);
    }
    connect(getRollButton(), &AbstractBonusDistributionPopupLayer::rollAction);
    connect(getLessArrowButton(), &AbstractBonusDistributionPopupLayer::lessAction);
    connect(getMoreArrowButton(), &AbstractBonusDistributionPopupLayer::moreAction);
    const bool scrolls = rewards->count() > shownAtOnce;
    show(getLessArrowButton(), scrolls);
    show(getMoreArrowButton(), scrolls);
    updateArrowsForPage(0);
}

// Page numbers grow in the direction of the less arrow. With five rewards and three shown at once,
// the pages are 0 to 2: less is enabled on 0 and 1, more on 1 and 2.
void AbstractBonusDistributionPopupLayer::updateArrowsForPage(int page) {
    if (auto* more = getMoreArrowButton())
        more->setEnabled(page != 0);
    if (auto* less = getLessArrowButton())
        less->setEnabled(page < static_cast<int>(getRewards()->count()) - shownAtOnce);
}

void AbstractBonusDistributionPopupLayer::lessAction(engine::Object*) {
    if (scrollView)
        scrollTo(getCurrentPage() + 1, true);
}

void AbstractBonusDistributionPopupLayer::moreAction(engine::Object*) {
    if (scrollView && getCurrentPage() > 0)
        scrollTo(getCurrentPage() - 1, true);
}

// ---- The roll

void AbstractBonusDistributionPopupLayer::rollAction(engine::Object*) {
    // Disabled before the request goes out, so that a second tap can't start another settlement.
    if (getRollButton())
        getRollButton()->setEnabled(false);
    play("BonusDistributionClick.wav");
    // Called at once, with no animation before it: the request to the server starts there, and the
    // animation waits for the answer.
    rollFinished();
}

void AbstractBonusDistributionPopupLayer::rollFinished() {
    const auto* key = message && message->getData() ? message->getData()->getDistributionKey() : nullptr;
    // Opens the claim under the message's key; bonusDistributionListCompleted must close it under
    // the same key, whether settling worked or not.
    locator()->getLobbyEngine()->getRewardClaims()->begin(textOf(key));
    locator()->getRemoteEngineServices()->getSettleBonusDistributionList()->settleBonusDistributionList(
        key, DELEGATE(this, bonusDistributionListCompleted));
}

void AbstractBonusDistributionPopupLayer::bonusDistributionListCompleted(SettleBonusResult* result) {
    // A missing result and a result without a player both count as failure. The player is kept in
    // a member because rollEnded needs it after the animation.
    settledPlayer = result ? result->getPlayer() : nullptr;
    const auto* key = message && message->getData() ? message->getData()->getDistributionKey() : nullptr;
    locator()->getLobbyEngine()->getRewardClaims()->end(textOf(key), settledPlayer != nullptr);
    if (settledPlayer)
        return rollAnimation(settledPlayer);
    trackEvent("BonusDistributionListFailed");
    rollEnded();
}

// Sums up the rewards, then runs one step for each kind present. The player is used here just for
// its pending requests; rollEnded makes it the active one.
void AbstractBonusDistributionPopupLayer::rollAnimation(ZuvPlayer* player) {
    long long coins = 0, levels = 0, freeSpins = 0;
    auto* requests = Array::create();
    for (const auto* reward : getRewards()->all<PunchReward>()) {
        switch (reward->getRewardTypeById()) {
            case RewardType::Credits:
            case RewardType::CreditsByRank:
            case RewardType::CreditsPlain:
            case RewardType::CreditsByRankSecondary:
                // Credits of the four types are added up, so rewards of 500 and 300 give a single
                // step of 800.
                coins += reward->getTotalReward();
                break;
            case RewardType::LevelUp:
                levels = static_cast<long long>(reward->getAmount());
                break;
            case RewardType::FreeSpins:
                freeSpins = static_cast<long long>(reward->getAmount());
                requests->addObjectsFromArray(player->getPendingRequests());
                break;
            default:
                break;
        }
    }
    // The steps run as coins, levels, free spins, whatever the order of the rewards.
    auto* steps = Array::create();
    if (coins > 0)
        steps->addObject(BalanceAction::create(coins));
    if (levels > 0)
        steps->addObject(LevelAction::create(levels));
    if (freeSpins > 0)
        steps->addObject(FreeSpinsAction::create(freeSpins, requests));
    // With no step, or no node to run them on, the sequence would never reach rollEnded and the
    // popup would stay open, so it is called directly. The check has to come before the closing
    // call is added, which would make the array non-empty.
    if (steps->isEmpty() || !getRollButton())
        return rollEnded();
    steps->addObject(engine::CallFunction::create(this, &AbstractBonusDistributionPopupLayer::rollEnded));
    getRollButton()->runAction(engine::Sequence::create(steps));
}

void AbstractBonusDistributionPopupLayer::rollEnded() {
    // Lets the first call through and turns later ones away, so the player update and the
    // dismissal happen once.
    if (std::exchange(ended, true))
        return;
    // Keeps this object alive to the end of the method: dismissSelf may drop the last other
    // reference, and message is still read after it.
    const StrongPointer<AbstractBonusDistributionPopupLayer> kept = this;
    if (settledPlayer) {
        // Done after the animation and not when the answer arrives; after a failure the active
        // player is left as it was.
        locator()->getActivePlayerService()->updateActivePlayer(settledPlayer, false);
        trackEvent("BonusDistributionListCompleted");
    }
    dismissSelf();
    auto* punches = locator()->getControllers()->getPunchProgramController();
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    // Asked once and kept, because showing the punch popup may change the answer. It decides both
    // below: either that popup follows or the pending messages are checked, not both.
    const bool punchesFollow = punches && punches->hasPendingPopups();
    if (punchesFollow)
        punches->showPunchProgramPopup();
    popups->dismissCurrentPopup(message, false);
    if (!punchesFollow)
        popups->checkPendingMessages();
}

// Sends no settlement; it just hands the message to the popups controller for dismissal.
void AbstractBonusDistributionPopupLayer::popupClosed() {
    locator()->getControllers()->getDynamicPopupsController()->dismiss(message);
}

/// Fills a cell with each reward.
template <class Item, class Place>
static Node* createContainer(const Array* rewards, const Size& size, Place place) {
    auto* container = engine::Layer::create();
    container->setContentSize(size);
    int index = 0;
    for (const auto* reward : rewards->all<PunchReward>()) {
        if (auto* item = Item::create()) {
            item->setReward(reward);
            place(item, index);
            container->addChild(item);
        }
        // Counted even when no item could be created, so that the later rewards keep their places.
        ++index;
    }
    return container;
}

/// One or two lie in the middle.
static float marginOf(int count, float room, float length) {
    // Two rows of 100 in a room of 300 get a margin of 50. Other counts start at 0, as they fill
    // the room or scroll.
    return count == 1 || count == 2 ? (room - static_cast<float>(count) * length) / 2 : 0;
}

// ---- The list

bool BonusDistributionListPopupLayer::init(EventMessage* newMessage) {
    // Set before init, since createGUI and the methods it calls read the message.
    setMessage(newMessage);
    return init(section("BonusDistributionList"));
}

void BonusDistributionListPopupLayer::createGUI() {
    AbstractBonusDistributionPopupLayer::createGUI();
    constexpr float growthForThree = 68;
    const int count = static_cast<int>(getRewards()->count());
    // One or two rewards keep the frame as laid out; other counts make it 68 higher.
    stretchFrame(count == 1 || count == 2 ? 0 : growthForThree);
    for (auto* node : {getLineTopLayer(), getLineBottomLayer()})
        show(node, count > shownAtOnce);
    // Rows are placed upwards from 0, so the highest page shows the top. Five rewards with three
    // shown at once start on page 2.
    if (count > shownAtOnce && getScrollView())
        scrollTo(count - shownAtOnce, false);  // the top

    const auto* data = getMessage() ? getMessage()->getData() : nullptr;
    // Reports the list as opened, apart from the settling that follows a roll. The key is null
    // when there is no message or no data.
    locator()->getRemoteEngineServices()->getOpenBonusDistributionList()->openBonusDistributionList(
        data ? data->getDistributionKey() : nullptr, DELEGATE(this, openDistributionListCompleted));
    play("BonusAlertAppearance.wav");
    trackEvent("BonusDistributionListShow");
}

void BonusDistributionListPopupLayer::stretchFrame(float growth) {
    constexpr float listHeight = 0.42f;
    auto* frame = getStratchableLayer();
    if (!frame)
        return;
    // Adds to the present height, so it is meant to run once per popup. A frame of 300 grows to
    // 368, which puts the list and the arrows at 0.42 * 368 = 154.56.
    const float height = frame->getContentSize().height + growth;
    frame->setContentSize(frame->getContentSize().width, height);
    const auto moveTo = [](Node* node, float y) {
        if (node)
            node->setPosition(node->getPosition().x, y);
    };
    moveTo(getTopLayer(), height);
    moveTo(getBottomLayer(), 0);
    moveTo(getContentLayer(), listHeight * height);
    moveTo(getArrowLayer(), listHeight * height);
    if (auto* middle = getMidLayer()) {
        const engine::Rect rect = middle->getTextureRect();
        // The texture rectangle and the node get the same height, so the middle piece is cut to
        // the growth and not scaled. A growth of 0 leaves nothing of it.
        middle->setTextureRect({rect.origin, {rect.size.width, growth}});
        middle->setContentSize(middle->getContentSize().width, growth);
    }
}

AbstractBonusDistributionScrollView* BonusDistributionListPopupLayer::createList(const Array* rewards) {
    const Size room = getContentLayer()->getContentSize();
    const int count = static_cast<int>(rewards->count());
    // Rounded down to whole units: a room of 310 with three rows gives 103 for each.
    const float rowHeight = std::floor(room.height / shownAtOnce);
    const Size size{room.width, static_cast<float>(count) * rowHeight};
    const float margin = marginOf(count, room.height, rowHeight);
    auto* container = createContainer<BonusDistributionListItem>(rewards, size, [&](Node* item, int index) {
        item->setPosition(0, static_cast<float>(index) * rowHeight + margin);
    });
    auto* view = BonusDistribuitionScrollView::create(room, container);
    view->setContentSize(size);
    view->setDirection(engine::ScrollDirection::Vertical);
    // One page is one row, which is what the arrows and countHiddenPages count in.
    view->setPageSize({room.width, rowHeight});
    return view;
}

// ---- The support's strip

bool BonusDistributionSupportListPopupLayer::init(EventMessage* newMessage) {
    setMessage(newMessage);
    return init(section("BonusDistributionSupportList"));
}

void BonusDistributionSupportListPopupLayer::createGUI() {
    // Unlike the list, this popup doesn't report its opening to the server.
    AbstractBonusDistributionPopupLayer::createGUI();
    play("BonusSupportAppearance.wav");
    trackEvent("BonusDistributionSupportShow");
}

// Cuts the text at its fourth line break and returns it whole when it has fewer. Five lines of one
// letter have breaks at 1, 3, 5 and 7, so the first 7 characters stay: four lines without the
// closing break.
std::string BonusDistributionSupportListPopupLayer::getMessageBody() const {
    constexpr int mostLines = 4;
    const std::string body = AbstractBonusDistributionPopupLayer::getMessageBody();
    std::size_t end = 0;
    for (int line = 0; line < mostLines; ++line) {
        // Starts one past the last break, or the same one would be found again.
        end = body.find('\n', line == 0 ? 0 : end + 1);
        if (end == body.npos)
            return body;
    }
    return body.substr(0, end);
}

AbstractBonusDistributionScrollView* BonusDistributionSupportListPopupLayer::createList(const Array* rewards) {
    const Size room = getContentLayer()->getContentSize();
    const int count = static_cast<int>(rewards->count());
    const float cellWidth = room.width / shownAtOnce;
    const Size size{static_cast<float>(count) * cellWidth, room.height};
    const float margin = marginOf(count, room.width, cellWidth);
    auto* container = createContainer<BonusDistributionSupportListItem>(rewards, size, [&](Node* item, int index) {
        // Fits the item to the cell by width alone, so its height follows the same factor. An item
        // 200 wide in a cell of 100 is scaled to 0.5; its width must not be 0.
        item->setScale(cellWidth / item->getContentSize().width);
        item->setIgnoreAnchorPointForPosition(false);
        item->setAnchorPoint(0.5f, 0.5f);
        // The position is the middle of the cell, which is why the anchor is set to the centre
        // above. With cells of 100 and a margin of 50, index 1 lies at 200.
        item->setPosition(cellWidth * (static_cast<float>(index) + 0.5f) + margin, room.height / 2);
    });
    auto* view = BonusDistribuitionSupportScrollView::create(room, container);
    view->setContentSize(size);
    view->setDirection(engine::ScrollDirection::Horizontal);
    // One page is one cell, in step with the page numbers that the arrows use.
    view->setPageSize({cellWidth, room.height});
    return view;
}
