/*
 * Runs a row of gifts that open one after another, with a final reward once all are collected. The
 * number of spins in the player's dynamic bonus tells which gift is next, and updateGiftsSequence
 * turns it into the visible state of each gift and of the reward. Clicks on gift nodes are routed
 * into handleClickAction, which starts either collectGift or the reward's chain of coupon claim
 * and player update. collectSourceNode marks a collection under way, from the click until the last
 * answer. When a wait ends, a timer pulls the player from the server and the states are worked out
 * again.
 */
#include "Classes/Features/Gifts/DynamicGiftTimerPopupLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/DynamicPopups/TemplateNodeHolder.h"
#include "Classes/GUI/NodeControllers/LabelTimerWrapper.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/DynamicBonus.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;

namespace {

// What the template's layout, and the gifts' own, have to have.
constexpr int giftsContainerTag = 1000;
// The reward carries the same state tags as a gift, so selectGiftNodeState serves both.
constexpr int rewardTag = 2000;
// The position in this array is the numeric value of GiftNodeState, so the order here and in the
// enum has to stay the same.
constexpr int stateTags[] = {11000, 12000, 13000, 14000};  // by state
// Also one of the stateTags above; the two have to change together.
constexpr int timerStateTag = 12000;
constexpr int rewardAmountTag = 13100;
constexpr int countdownTag = 20000;

constexpr const char* collectTimeline = "Collect";

// Takes a null node and then returns null, so lookups can be nested without a check at each level.
Node* childOf(Node* node, int tag) {
    return node ? NodeUtils::getChildByUniqueTag(node, tag) : nullptr;
}

}  // namespace

DynamicGiftTimerPopupLayer* DynamicGiftTimerPopupLayer::create(EventMessage* message) {
    auto* popup = new DynamicGiftTimerPopupLayer;
    return engine::created(popup, popup->init(message, nullptr));
}

// ---- Where the player is in the row

DynamicBonus* DynamicGiftTimerPopupLayer::getDynamicBonus() const {
    const auto* data = getMessageData();
    return data ? locator()->getActivePlayerService()->dynamicBonuseForName(data->getDynamicBonusKey()) : nullptr;
}

// Counts from 1: no spins give 1, the first gift, and 2 spins give 3. Without a bonus the player
// stands at the first gift.
int DynamicGiftTimerPopupLayer::getCurrentSequenceCounter() const {
    const auto* bonus = getDynamicBonus();
    return bonus ? bonus->getTotalSpins() + 1 : 1;
}

// The index counts from 0 in the order of rewards, unlike the sequence counter, which starts at 1.
DynamicGiftType DynamicGiftTimerPopupLayer::giftTypeForIndex(int index) const {
    const auto* order = getMessageData() ? getMessageData()->getRewardsOrder() : nullptr;
    const auto* name = order && index >= 0 ? order->at<String>(index) : nullptr;
    return name ? giftTypeByName(name) : DynamicGiftType::Unknown;
}

DynamicGiftType DynamicGiftTimerPopupLayer::giftTypeByName(const String* name) {
    // The position of a name is the numeric value of its DynamicGiftType, so "CreditsByRank" at
    // position 2 becomes the value 2. A name that isn't listed gives 4, one past the last, and is
    // logged.
    static constexpr const char* names[] = {"XPMembershipDurationHours", "TurboBonusMembershipDurationHours",
                                            "CreditsByRank", "FreeRounds"};
    const std::string text = name ? name->getText() : "";
    const auto* found = std::find(std::begin(names), std::end(names), text);
    if (found == std::end(names))
        engine::log("ERROR: %s DynamicGiftTypeUnknown", text.c_str());
    return static_cast<DynamicGiftType>(found - std::begin(names));
}

bool DynamicGiftTimerPopupLayer::isAllGiftsCollected() const {
    const auto* order = getMessageData() ? getMessageData()->getRewardsOrder() : nullptr;
    // The counter is one ahead of the spins, so with 5 gifts in the order it has to reach 6, after
    // the fifth was collected.
    return getCurrentSequenceCounter() == (order ? static_cast<int>(order->count()) + 1 : 1);
}

long long DynamicGiftTimerPopupLayer::getRewardResult() const {
    const auto* rewards = getMessageData() ? getMessageData()->getDataRewards() : nullptr;
    // Rewards in the message data take precedence over the coupon, and only the first entry of
    // either counts.
    if (rewards)
        return DynamicTemplateUtils::rewardValueDataRewards(rewards->at<EventMessageData_::Rewards>(0));
    const auto* coupon = getGameCouponResult();
    return DynamicTemplateUtils::rewardValueClaimCoupon(coupon ? coupon->getGameCoupon() : nullptr);
}

GameCouponPublish* DynamicGiftTimerPopupLayer::getGameCouponResult() const {
    const auto* coupons = getMessageData() ? getMessageData()->getCoupons() : nullptr;
    return coupons ? coupons->at<GameCouponPublish>(0) : nullptr;
}

Node* DynamicGiftTimerPopupLayer::getRewardNode() const {
    return childOf(getTemplateLayer(), rewardTag);
}

// ---- The GUI

void DynamicGiftTimerPopupLayer::createGUI() {
    DynamicTemplatePopupLayer::createGUI();
    // The list has to exist before any update walks it. The states may change once more when the
    // server's answer reaches pullPlayer.
    setGifts(Array::create());
    locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(DELEGATE(this, pullPlayer));
}

void DynamicGiftTimerPopupLayer::pullPlayer(ServerAPIResult* result) {
    if (result && result->getPlayer())
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);
    // Runs after a failed answer too, so the states are drawn from the player as known and the
    // timer is set again.
    updateGiftsSequence();
}

void DynamicGiftTimerPopupLayer::updateGUI() {
    DynamicTemplatePopupLayer::updateGUI();
    updateTimersUI();
    // updateTimersUI gets to the timer as well, but not when there is no template layer, so it is
    // set here in any case.
    updateTimers();
}

void DynamicGiftTimerPopupLayer::dynamicBonusExpired() {
    DynamicTemplatePopupLayer::dynamicBonusExpired();
    setGifts(Array::create());  // the new nodes of the template have none
    updateTimersUI();
}

void DynamicGiftTimerPopupLayer::updateTimersUI() {
    const auto* container = childOf(getTemplateLayer(), giftsContainerTag);
    // The children of the container are the places for gifts, and their order decides the gift:
    // the child at index 0 gets the first layout.
    const auto places = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    for (std::size_t index = 0; index < places.size(); ++index) {
        auto* gift = createGiftNode(static_cast<int>(index));
        if (!gift)
            continue;
        const engine::Size size = places[index]->getContentSize();
        places[index]->addChild(gift);
        // Makes the position apply to the anchor point of the gift, which is then put at the
        // middle of its place.
        gift->setIgnoreAnchorPointForPosition(false);
        gift->setPosition(size.width / 2, size.height / 2);
        getGifts()->addObject(gift);
        NodeUtils::foreachRecursively(gift, [this](Node* node) {
            layoutCCBMenuElement(node);
            return !engine::cast<engine::MenuItem>(node);
        });
    }
    updateGiftsSequence();
}

Node* DynamicGiftTimerPopupLayer::createGiftNode(int index) const {
    const auto* path = getInterfacePopupConfigJsonFile();
    if (!path)
        return nullptr;
    // The gift layouts lie beside the popup's JSON file and are numbered from 1: for
    // "a/b/popup.json" and index 0 the path is "a/b/gift_01.ccbi".
    const std::string folder = path->getText().substr(0, path->getText().rfind('/'));
    auto* gift =
        CCBLayer::create(engine::format("%s/gift_%02d.ccbi", folder.c_str(), index + 1).c_str(), nullptr, true);
    if (!gift || !gift->getAnimationManager())
        return nullptr;  // there is no such layout
    auto* content = gift->getCCBContentNode();
    gift->setPosition(0, 0);
    // The layer takes over the size of its content, and the content goes to the origin at scale 1,
    // so that centering the layer centers what is seen.
    gift->setContentSize(content->getContentSize());
    content->setScale(1);
    content->setPosition(0, 0);
    return gift;
}

void DynamicGiftTimerPopupLayer::layoutCCBMenuElement(Node* node) {
    auto* item = engine::cast<engine::SpriteMenuItem>(node);
    if (!item)
        return;
    // The layout's own payload, a dictionary with the action's name, is replaced below by a holder
    // that handleAction understands. So this must run only once for an item: a second run would
    // find no dictionary and turn the action into "Click".
    const auto* values = engine::cast<engine::Dictionary>(item->getPayload());
    auto* action = values ? values->get<String>("Action") : nullptr;
    auto* element = ClickableElement::create();
    element->setAction(action ? action : String::create("Click"));
    item->setPayload(TemplateNodeHolder::create(element, 0));
    item->setTarget(this, &DynamicGiftTimerPopupLayer::handleAction);
    item->setTag(0);
}

void DynamicGiftTimerPopupLayer::handleAction(engine::Object* sender) {
    auto* node = engine::cast<Node>(sender);
    const auto* holder = node ? engine::cast<TemplateNodeHolder>(node->getPayload()) : nullptr;
    // Joins the path that clicks on the template's own elements take, but with a null layer, since
    // the gift layouts are loaded apart from the template.
    if (holder)
        handleClickAction(nullptr, node, holder->getElement(), holder->getGroupIndex());
}

// ---- The states of the gifts

void DynamicGiftTimerPopupLayer::updateGiftsSequence() {
    if (!getTemplateLayer())
        return;
    if (const auto* bonus = getDynamicBonus()) {
        // With 2 spins current is 3: gifts 1 and 2 are collected, gift 3 can be collected or shows
        // its timer, and those from 4 on are disabled.
        const int current = getCurrentSequenceCounter();
        // The fraction is cut off, so with 0.6 seconds left the value is 0 and the gift can
        // already be collected.
        const long long seconds = engine::truncated(bonus->secondsTimeLeftForNextCollection());
        int place = 0;
        for (auto* gift : getGifts()->all<Node>()) {
            engine::log("Gift Index:%d", ++place);
            if (place > current)
                selectGiftNodeState(gift, GiftNodeState::Disabled);
            else if (place < current)
                selectGiftNodeState(gift, GiftNodeState::Collected);
            else
                selectGiftNodeState(gift, seconds < 1 ? GiftNodeState::Collect : GiftNodeState::Timer);
            // Not only for the current gift: each one that has a countdown label gets the same
            // time.
            if (seconds > 0)
                startCountdown(gift, seconds);
        }
    }
    // Outside the check for a bonus, as the reward and the timer are brought up to date even
    // without one.
    updateReward();
    updateTimers();
}

void DynamicGiftTimerPopupLayer::updateReward() {
    auto* reward = getRewardNode();
    if (!reward)
        return;
    if (auto* amount = engine::cast<engine::LabelProtocol>(childOf(reward, rewardAmountTag)))
        amount->setString(StringUtils::formatAmount(getRewardResult())->getText());
    if (isAllGiftsCollected())
        return selectGiftNodeState(reward, GiftNodeState::Collect);
    selectGiftNodeState(reward, GiftNodeState::Timer);
    constexpr int neverExpires = -1;
    // The countdown is looked up inside the timer part of the reward, not in the whole reward, and
    // a message that never expires doesn't get one.
    if (getMessage()->getSecondsLeftToExpiration() != neverExpires)
        startCountdown(childOf(reward, timerStateTag), getMessage()->getSecondsLeftToExpiration());
}

void DynamicGiftTimerPopupLayer::selectGiftNodeState(Node* node, GiftNodeState state) {
    // Goes through all states rather than just the new one, so that the part of the earlier state
    // gets hidden. A part that the layout lacks is skipped.
    for (int one = 0; one < static_cast<int>(std::size(stateTags)); ++one) {
        const bool isActive = one == static_cast<int>(state);
        engine::log("GiftNode state:%d : Active:%s", one, isActive ? "true" : "false");
        if (auto* part = childOf(node, stateTags[one]))
            part->setVisible(isActive);
    }
}

void DynamicGiftTimerPopupLayer::startCountdown(Node* node, long long seconds) {
    if (auto* label = engine::cast<engine::Label>(childOf(node, countdownTag)))
        LabelTimerWrapper::create(label, "%s", {.days = true, .hours = true})->setSecondsLeft(seconds);
}

/// Looks again when something is over.
void DynamicGiftTimerPopupLayer::updateTimers() {
    const auto* bonus = getDynamicBonus();
    const long long seconds =
        std::min<long long>(bonus ? engine::truncated(bonus->secondsTimeLeftForNextCollection()) : 0,
                            getMessage()->getSecondsLeftToExpiration());
    // Called from several places, so the earlier run is dropped first; otherwise more than one
    // pull could be pending.
    unschedule(&DynamicGiftTimerPopupLayer::timerEnded);
    if (seconds > 0)
        scheduleOnce(&DynamicGiftTimerPopupLayer::timerEnded, static_cast<double>(seconds));
}

void DynamicGiftTimerPopupLayer::timerEnded(float) {
    // Changes no state by itself. The answer does that in pullPlayer, which also sets the next
    // timer.
    locator()->getRemoteEngineServices()->getPullGamePlayerService()->pullPlayer(DELEGATE(this, pullPlayer));
}

// ---- Collecting

void DynamicGiftTimerPopupLayer::handleClickAction(DynamicTemplateLayer* layer, Node* node, TemplateElement* element,
                                                   int index) {
    const auto* button = engine::cast<ClickableElement>(element);
    const std::string action = button && button->getAction() ? button->getAction()->getText() : "";
    // Only the two collect actions are handled here; the base class gets the rest, even while a
    // collection is under way.
    if (action != "GiftItemCollect" && action != "GiftRewardCollect")
        return DynamicTemplatePopupLayer::handleClickAction(layer, node, element, index);
    if (collectSourceNode || !getMessageData() || !getMessageData()->getDynamicBonusKey())
        return;  // or the server hasn't answered the click before
    // Set before the request goes out, so it blocks further clicks until an answer clears it. It
    // is also the place from which the balance animation starts.
    collectSourceNode = node;
    if (action == "GiftItemCollect")
        collectGift();
    else
        collectReward();
}

void DynamicGiftTimerPopupLayer::collectGift() {
    locator()->getRemoteEngineServices()->getDynamicBonusService()->playDynamicBonus(
        getMessageData()->getDynamicBonusKey(), DELEGATE(this, receiveDynamicBonusRoundPlayed));
    // The gift's animation starts with the click and doesn't wait for the server. The counter
    // starts at 1 and the list at 0, so with 2 spins current is 3 and the gift at index 2 plays.
    const int current = getCurrentSequenceCounter();
    if (auto* gift = current >= 1 ? getGifts()->at<Node>(current - 1) : nullptr)
        CCBUtils::runTimeline(gift, String::create(collectTimeline), false);
}

void DynamicGiftTimerPopupLayer::receiveDynamicBonusRoundPlayed(DynamicBonusResult* result) {
    const auto* lottery = result ? result->getGameLotteryCallback() : nullptr;
    if (!lottery) {
        engine::log("Err: EmptyResponse 1");
        // Without this the failed request would block all later collect clicks.
        collectSourceNode = nullptr;
        return;
    }
    showRoundsReward();  // before the new player brings the next gift
    if (lottery->getPlayer())
        locator()->getActivePlayerService()->updateActivePlayer(lottery->getPlayer(), false);
    // Cleared only now, because showRoundsReward needs the node for its animation.
    collectSourceNode = nullptr;
    updateGiftsSequence();
}

void DynamicGiftTimerPopupLayer::showRoundsReward() {
    // Free rounds open their selection in place of this popup, and credits play the balance
    // animation from the clicked node. Other types show nothing here.
    const auto type = getCurrentGiftType();
    if (type == DynamicGiftType::FreeRounds) {
        TopSceneLayerUtils::showFreeRoundsSelection();
        dismissSelf();
    } else if (type == DynamicGiftType::CreditsByRank && collectSourceNode) {
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(collectSourceNode, 0);
    }
}

void DynamicGiftTimerPopupLayer::collectReward() {
    auto* lobby = locator()->getLobbyEngine();
    const auto* coupon = getGameCouponResult();
    // A coupon that is already taken goes straight on to settleReward, so a new try after a failed
    // player update doesn't claim it again.
    if (coupon && !lobby->isCouponTaken(coupon))
        lobby->claimCoupon(coupon, DELEGATE(this, claimCouponResultReceived));
    else
        settleReward();
}

void DynamicGiftTimerPopupLayer::claimCouponResultReceived(ClaimCouponResult* result) {
    if (result && result->isSuccess())
        return settleReward();
    collectSourceNode = nullptr;  // the player may try again
}

void DynamicGiftTimerPopupLayer::settleReward() {
    // The key is known to exist, as handleClickAction refuses the click without one. For the key
    // "week" the flag is "FbPromo_week".
    const auto* flag = String::create("FbPromo_" + getMessageData()->getDynamicBonusKey()->getText());
    locator()->getRemoteEngineServices()->getUpdatePlayerService()->updatePlayer(
        flag, true, DELEGATE(this, receiveDynamicBonusReward));
}

void DynamicGiftTimerPopupLayer::receiveDynamicBonusReward(ServerAPIResult* result) {
    if (result && result->isSuccess() && result->getPlayer()) {
        // Needs the clicked node, so it comes before collectSourceNode is cleared. When the update
        // fails, nothing is shown and the reward can be clicked again.
        actionCollectGiftRewardItem(collectSourceNode);
        locator()->getActivePlayerService()->updateActivePlayer(result->getPlayer(), false);  // he has the reward
    }
    collectSourceNode = nullptr;
}

void DynamicGiftTimerPopupLayer::actionCollectGiftRewardItem(Node* node) {
    if (node)
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(node,
                                                                                static_cast<double>(getRewardResult()));
    auto* controllers = locator()->getControllers();
    // The offer is used up, so its message leaves the banners and, if it is there, the popups too.
    controllers->getDynamicBannersController()->remove(getMessage());
    if (controllers->getDynamicPopupsController()->contain(getMessage()))
        controllers->getDynamicPopupsController()->cleanupMessage(getMessage());
    auto* reward = getRewardNode();
    // The timeline belongs to the last child of the reward node, and the popup closes after the
    // time that runTimeline returns, so the animation can be seen to its end.
    if (reward && reward->getChildrenCount() > 0)
        dismissSelfAfter(CCBUtils::runTimeline(engine::cast<Node>(reward->getChildren()->lastObject()),
                                               String::create(collectTimeline), false));
}
