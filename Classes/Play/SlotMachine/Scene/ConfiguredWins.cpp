/*
 * Handles what follows a win: the popup for its size, the ticker that offers to share it, and the
 * update of the win field. The popup's stage and tag are derived from the size of the win and from
 * which sizes the game has. When a mega win popup is dismissed, the ticker may follow, and its
 * coupon is shared through the social service. The win field's animation node is looked up in the
 * control bar, and starting and stopping do nothing without it.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- Popups of large wins

bool Scene::hasWinPopup(WinSize size) const {
    // A size that is neither Big nor Mega is treated as Epic.
    return size == WinSize::Big ? hasBigWin() : size == WinSize::Mega ? hasMegaWin() : hasEpicWin();
}

CCBMegaWinEvolutionStage Scene::getWinPopupStage(WinSize size) const {
    // A mega win has no stages to pass through if the game has neither of the other popups. In the
    // other cases the size is cast to the stage, so both enumerations must keep matching values.
    const bool isAlone = size == WinSize::Mega && !hasBigWin() && !hasEpicWin();
    return isAlone ? CCBMegaWinEvolutionStage::None : static_cast<CCBMegaWinEvolutionStage>(size);
}

int Scene::getWinPopupTag(WinSize size) const {
    // The tag follows the stage, not the size: a mega win that stands alone uses the tag of stage
    // None. With the default offset, a stage of value 2 gives 291302.
    return getMegaWinTagOffset() + static_cast<int>(getWinPopupStage(size));
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                        getWinPopupStage(size), this);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // The ticker is requested before the base handles the dismissal, and only for mega win popups.
    if (isMegaWinPopup(popup) && hasMegawinTicker())
        showPublishTicker(getBigWinPublishEvent(), getGameplayEngine()->getWinValue());
    SlotMachineBasedGameSceneLayer::gameEventPopupDidDismiss(popup);
}

// ---- The banner that offers to share a win

void Scene::showPublishTicker(const char* event, double amount) {
    const auto* coupons = getConfiguration()->getSubConfiguration("Game", "Popup", "PublishCoupons");
    const auto setting = [&](const char* ending) {
        // The event's name is the first part of the key: for an event "Sample" the coupon is
        // looked up as "SamplePublishCouponName". Without that entry no ticker shows.
        return coupons->getString(nullptr, (event + std::string(ending)).c_str());
    };
    if (auto* coupon = setting("PublishCouponName"))
        showTicker(TickerEvent::custom(coupon, amount), coupon, setting("PublishAtlasDescriptorTagFormat"));
}

void Scene::shareCustomTickerCoupon(const String* name, TickerEvent* event) {
    locator()->getSocialService()->shareGameCoupon(name->getCString(), engine::truncated(event->getWinValue()));
}

// ---- The win field

void Scene::animateWinUpdate() {
    animateWinOfRound();
    startWinFieldUpdateAnimation();
}

void Scene::animateWinUpdateLater() {
    // After a mega win its delay replaces the usual one, so the additional delay isn't counted in.
    // Only the amount is animated later; unlike animateWinUpdate(), this doesn't start the field's
    // own animation.
    scheduleOnce(&Scene::animateWinOfRound,
                 getGameplayEngine()->hasGotMegaWin() ? getUpdateWinDelayIfMegawinAppeares() : getUpdateWinDelay());
}

float Scene::getUpdateWinDelay() const {
    return SlotMachineBasedGameSceneLayer::getUpdateWinDelay() + getUpdateWinAddtitionalDelay();
}

Node* Scene::lazyWinFieldUpdateCCB() const {
    const auto* path = getWinFieldUpdateCCBTagPath();
    // A missing and an empty path both mean that the game has no such node.
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getControlBar(), path) : nullptr;
}

Node* Scene::getWinFieldUpdateCCB() const {
    // The search starts at the control bar, so the bar should exist before the first call.
    return lazyAssignmentFunc(winFieldUpdateCCB, this, &Scene::lazyWinFieldUpdateCCB);
}

void Scene::startWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        // The node has to be made visible again, because stopWinFieldUpdateAnimation() leaves it
        // hidden.
        node->setVisible(true);
        CCBUtils::runTimeline(node, getWinFieldUpdateCCBTimeline(), false);
    }
}

void Scene::stopWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        // Running actions are stopped as well as hidden, so they don't carry on unseen into the
        // next start.
        node->stopAllActions();
        node->setVisible(false);
    }
}
