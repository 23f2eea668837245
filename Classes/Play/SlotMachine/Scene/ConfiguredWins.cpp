#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Node;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- Popups of large wins

QuellarGameEvent* Scene::finishEventOf(WinPopupKind kind) {
    const auto& all = *QuellarGameEventManager::sharedManager();
    switch (kind) {
        case WinPopupKind::Big:
            return all.BIGWIN_FINISHED;
        case WinPopupKind::Epic:
            return all.EPICWIN_FINISHED;
        default:
            return all.MEGAWIN_FINISHED;
    }
}

bool Scene::hasWinPopup(WinPopupKind kind) const {
    switch (kind) {
        case WinPopupKind::Big:
            return hasBigWin();
        case WinPopupKind::Epic:
            return hasEpicWin();
        default:
            return hasMegaWin();
    }
}

int Scene::getWinPopupTag(WinPopupKind kind) const {
    return getMegaWinTagOffset() + static_cast<int>(kind);
}

std::optional<Scene::WinPopupKind> Scene::getWinPopupKind(const BaseGameEventPopupLayer* popup) const {
    for (const auto kind : {WinPopupKind::AloneMega, WinPopupKind::Big, WinPopupKind::Mega, WinPopupKind::Epic})
        if (hasWinPopup(kind) && popup->getTag() == getWinPopupTag(kind))
            return kind;
    return {};
}

void Scene::showBigWinPopup() {
    showWinPopup(WinPopupKind::Big);
}

void Scene::showMegaWinPopup() {
    showWinPopup(hasBigWin() || hasEpicWin() ? WinPopupKind::Mega : WinPopupKind::AloneMega);
}

void Scene::showEpicWinPopup() {
    showWinPopup(WinPopupKind::Epic);
}

CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind kind) {
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                        static_cast<CCBMegaWinEvolutionStage>(kind), this);
}

void Scene::showWinPopup(WinPopupKind kind) {
    auto* popup = hasWinPopup(kind) ? createWinPopup(kind) : nullptr;
    if (!popup)
        return dispatchFinishEvent(finishEventOf(kind));
    popup->setTag(getWinPopupTag(kind));
    IocContainer::sharedInstance()->getGUIManager()->presentPopupLayer(popup, getWinPopupFadeDuration(), false);
}

bool Scene::isMegaWinPopup(const BaseGameEventPopupLayer* popup) const {
    return getWinPopupKind(popup).has_value();
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    if (const auto kind = getWinPopupKind(popup))
        dispatchFinishEvent(finishEventOf(*kind));
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (!isMegaWinPopup(popup))
        return SlotMachineBasedGameSceneLayer::gameEventPopupDidDismiss(popup);
    if (hasMegawinTicker())
        showPublishTicker(getBigWinPublishEvent(), getGameplayEngine()->getWinValue());
    displayingMegaWinFinished(popup);
}

// ---- The banner that offers to share a win

void Scene::showPublishTicker(const char* event, double amount) {
    const auto* coupons = getConfiguration()->getSubConfiguration("Game", "Popup", "PublishCoupons");
    const auto setting = [&](const char* ending) {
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
    scheduleOnce(&Scene::animateWinOfRound,
                 getGameplayEngine()->hasGotMegaWin() ? getUpdateWinDelayIfMegawinAppeares() : getUpdateWinDelay());
}

float Scene::getUpdateWinDelay() const {
    return SlotMachineBasedGameSceneLayer::getUpdateWinDelay() + getUpdateWinAddtitionalDelay();
}

Node* Scene::lazyWinFieldUpdateCCB() const {
    const auto* path = getWinFieldUpdateCCBTagPath();
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getControlBar(), path) : nullptr;
}

Node* Scene::getWinFieldUpdateCCB() const {
    return lazyAssignmentFunc(winFieldUpdateCCB, this, &Scene::lazyWinFieldUpdateCCB);
}

void Scene::startWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->setVisible(true);
        CCBUtils::runTimeline(node, getWinFieldUpdateCCBTimeline(), false);
    }
}

void Scene::stopWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->stopAllActions();
        node->setVisible(false);
    }
}
