/*
 * Puts a hidden gift between the press on a button and the button's action.
 * showHiddenGiftIfAvailable returns false when there is nothing to find, and the caller goes on as
 * usual; otherwise it claims the gift, shows it and keeps the action for pressAfterGift, which a
 * timer calls. The server's answer arrives separately in hiddenGiftResponce and doesn't hold up
 * the action. A gift is a bit in the player's entitlement value, and giftsInProcessing bars it
 * from being found twice while its claim is open.
 */
#include "Classes/Features/Gifts/HiddenGiftsController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/VIPStatus/HiddenTreasureLayer.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Player/HiddenGift.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Director/Director.h"
#include "Engine/Math/Truncated.h"

using engine::Array;
using engine::CallWithObject;
using engine::Node;
using engine::Point;

namespace {

BasePopupLayer* frontPopup() {
    const auto* popups = engine::Director::sharedDirector()->getPopupsQueue();
    return popups->isEmpty() ? nullptr : popups->at<BasePopupLayer>(0);
}

// A menu item also counts as disabled when its menu is. Nodes that are neither a control nor a
// menu item count as enabled.
bool isEnabled(const Node* button) {
    if (const auto* control = engine::cast<const engine::ControlButton>(button))
        return control->isEnabled();
    const auto* item = engine::cast<const engine::MenuItem>(button);
    const auto* menu = item ? engine::cast<engine::Menu>(item->getParent()) : nullptr;
    return !item || (item->isEnabled() && (!menu || menu->isEnabled()));
}

}  // namespace

HiddenGiftsController::HiddenGiftsController()
    : giftsInProcessing(Array::create()), giftIsGone(this, &HiddenGiftsController::pressAfterGift) {
    // Without a bundle the list stays null, and getGift finds nothing until setAllHiddenGifts is
    // called.
    if (const auto* bundle = locator()->getGamesModel()->getGamesBundle())
        allHiddenGifts = bundle->getHiddenGifts();
}

HiddenGiftsController::~HiddenGiftsController() = default;

Array* HiddenGiftsController::getAllHiddenGifts() const {
    return allHiddenGifts;
}

void HiddenGiftsController::setAllHiddenGifts(Array* gifts) {
    allHiddenGifts = gifts;
}

Array* HiddenGiftsController::getGiftsInProcessing() const {
    return giftsInProcessing;
}

void HiddenGiftsController::setGiftsInProcessing(Array* gifts) {
    giftsInProcessing = gifts;
}

Node* HiddenGiftsController::getTriggerBtn() const {
    return triggerBtn;
}

void HiddenGiftsController::setTriggerBtn(Node* button) {
    triggerBtn = button;
}

// The type is the gift's whole mask, not the number of a bit: the gift of bit 3 is asked for with
// 8. The first match wins; null when there is none.
HiddenGift* HiddenGiftsController::getGift(unsigned type) const {
    if (allHiddenGifts)
        for (auto* element : *allHiddenGifts) {
            auto* gift = engine::cast<HiddenGift>(element);
            if (gift && static_cast<unsigned>(gift->getMask()) == type)
                return gift;
        }
    return nullptr;
}

bool HiddenGiftsController::isAvailable(const HiddenGift* gift) const {
    if (DEBUG_DISABLE_HIDDEN_GIFTS || !TargetAppUtils::shouldEnableNPE || !gift)
        return false;
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    // With an entitlement value of 48 (bits 4 and 5), a gift of mask 16 is there and one of mask 8
    // is not.
    return data && (data->getEntitlementHiddenGiftValue() & gift->getMask()) &&
           !giftsInProcessing->containsObject(gift);
}

bool HiddenGiftsController::showHiddenGiftIfAvailable(unsigned type, Node* node, engine::CallAction* afterwards) {
    // Comes before the checks, so a press on a button without a gift also cancels the waiting
    // action of an earlier one.
    giftIsGone.stop();
    HiddenGift* gift = getGift(type);
    if (!node || !isAvailable(gift))
        return false;
    engine::log("Hidden Gift [%s] - Available", gift->getKey() ? gift->getKey()->getCString() : "");
    // Entered before the claim is sent, because the answer takes it out again. Until then a second
    // press gets false and does the button's own work.
    giftsInProcessing->addObject(gift);
    claimHiddenGift(gift);
    showHiddenGift(gift, node);
    setTriggerBtn(node);
    // pressAfterGift compares the front popup with this one. Null means that none was open, and
    // then none may be open later.
    pressedBefore = frontPopup();
    press = afterwards;
    // The wait lasts as long as the gift's layer is on show.
    giftIsGone.startOnce(HiddenTreasureLayer::secondsToLive);

    TextFields fields;
    fields.addIf("Event", gift->getKey());
    fields.addIf("RewardType", gift->getRewardTypeString());
    fields.add("RewardValue", engine::truncated(gift->getRewardValue()));
    locator()->getVizidTracker()->trackVipEventName("hiddengift_collect", fields);
    return true;
}

bool HiddenGiftsController::showHiddenGiftIfAvailable(unsigned type, Node* node, engine::Object* target,
                                                      engine::ObjectSelector selector) {
    return showHiddenGiftIfAvailable(type, node, CallWithObject::create(target, selector, node));
}

/// Not when something else has happened meanwhile: the button has gone out of sight or can't be pressed any more, or a
/// popup has come.
void HiddenGiftsController::pressAfterGift(float) {
    // Taken out of the member first: the action may lead to another gift, which stores a new
    // press. The local pointer keeps the action alive while it runs.
    const StrongPointer<engine::CallAction> action = std::exchange(press, nullptr);
    if (action && triggerBtn && triggerBtn->isRunning() && isEnabled(triggerBtn) &&
        frontPopup() == pressedBefore.getObject())
        action->execute();
}

void HiddenGiftsController::claimHiddenGift(HiddenGift* gift) {
    using Answer = ClosureDelegate<ClaimHiddenGiftResult*>;
    // The answer may come after the controller is gone, so it holds the controller weakly. It
    // holds the gift strongly, since hiddenGiftResponce needs its mask.
    locator()->getRemoteEngineServices()->getHiddenGiftService()->claimEntitlementHiddenGift(
        gift->getMask(), Answer::create([self = WeakPointer(this), gift = StrongPointer(gift)](const auto* result) {
            if (self)
                self->hiddenGiftResponce(gift, result);
        }));
}

/// Refused, it can be found again.
void HiddenGiftsController::hiddenGiftResponce(const HiddenGift* gift, const ClaimHiddenGiftResult* result) {
    // Done before looking at the result, so a failed or missing answer doesn't block the gift for
    // good.
    giftsInProcessing->removeObject(gift);
    if (!result || !result->isSuccess() || !result->getGift())
        return;
    auto* players = locator()->getActivePlayerService();
    if (result->getPlayerPOCO())
        players->updateActivePlayer(result->getPlayerPOCO(), false);
    else
        locator()->getLobbyEngine()->pullPlayer();
    // Read after the update, which may have put other data in place.
    const auto* player = players->getActivePlayer();
    // Clears this gift's bit and leaves the others: 48 without mask 16 becomes 32. Otherwise the
    // gift could be found again until newer player data arrives.
    if (auto* data = player ? player->getGameData() : nullptr)
        data->setEntitlementHiddenGiftValue(data->getEntitlementHiddenGiftValue() & ~gift->getMask());
}

void HiddenGiftsController::showHiddenGift(const HiddenGift* gift, Node* node) {
    locator()->getGUIManager()->presentHiddenGiftLayer(engine::truncated(gift->getRewardValue()), node,
                                                       getGiftAnchorPoint(gift->getMask()));
}

// Mask 8 (bit 3) shares the first row with bit 1 and gives {0.2, 1.2}. Values below 0 or above 1
// lie outside the button. The first row with a common bit wins, so order matters for a mask of
// several bits; one that is in no row gets the point at the end.
Point HiddenGiftsController::getGiftAnchorPoint(unsigned type) {
    struct {
        unsigned types;
        Point anchor;
    } places[] = {
        {1u << 1 | 1u << 3, {0.2f, 1.2f}},
        {1u << 2, {0, 1.2f}},
        {1u << 4, {0.5f, 1.2f}},
        {1u << 5, {-0.2f, 1.2f}},
        {1u << 9, {0.5f, -0.2f}},
        {1u << 10, {0.5f, 0.2f}},
        {1u << 11, {0.6f, 0.2f}},
        {1u << 19, {0.7f, 1.2f}},
        {1u << 21 | 1u << 22, {0.35f, -0.2f}},
        {1u << 23, {0, -0.8f}},
        {1u << 24, {0.4f, -0.2f}},
        {1u << 25, {0.2f, 1.2f}},
        {1u << 26, {0.65f, 1.2f}},
        {1u << 27, {0.35f, 0.2f}},
    };
    for (const auto& place : places)
        if (place.types & type)
            return place.anchor;
    return {0.35f, 0.5f};
}
