/*
 * Shows the popups of large wins, names the coupon for several wins in a row and animates the win
 * field. A request for a popup leads to a finish event either way: at once when there is no popup
 * of that kind, otherwise when the popup is dismissed. In between, the popup's tag is what tells
 * its kind, so showing and dismissal have to compute tags alike. The field's animation starts with
 * a win update, which may be delayed, and a new round cancels both.
 */
#include "Classes/Play/SlotMachine/Scene/ConfiguredWinsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::String;

// ---- Popups of large wins

QuellarGameEvent* ConfiguredWinsSceneLayer::finishEventOf(WinPopupKind kind) {
    const auto& all = *QuellarGameEventManager::sharedManager();
    switch (kind) {
        case WinPopupKind::Big:
            return all.BIGWIN_FINISHED;
        case WinPopupKind::Epic:
            return all.EPICWIN_FINISHED;
        // AloneMega and Mega both end here, so the event doesn't tell which of the two was shown.
        default:
            return all.MEGAWIN_FINISHED;
    }
}

bool ConfiguredWinsSceneLayer::hasWinPopup(WinPopupKind kind) const {
    switch (kind) {
        case WinPopupKind::Big:
            return hasBigWin();
        case WinPopupKind::Epic:
            return hasEpicWin();
        default:
            return hasMegaWin();
    }
}

int ConfiguredWinsSceneLayer::getWinPopupTag(WinPopupKind kind) const {
    // With the default offset of 291300, AloneMega gets 291300 and Epic 291303. An override must
    // keep the tags of the kinds distinct, since getWinPopupKind() takes the first that matches.
    return getMegaWinTagOffset() + static_cast<int>(kind);
}

std::optional<ConfiguredWinsSceneLayer::WinPopupKind> ConfiguredWinsSceneLayer::getWinPopupKind(
    const BaseGameEventPopupLayer* popup) const {
    // Kinds that the game has switched off are skipped, so another popup that happens to bear such
    // a tag isn't taken for a win popup.
    for (const auto kind : {WinPopupKind::AloneMega, WinPopupKind::Big, WinPopupKind::Mega, WinPopupKind::Epic})
        if (hasWinPopup(kind) && popup->getTag() == getWinPopupTag(kind))
            return kind;
    return {};
}

void ConfiguredWinsSceneLayer::showBigWinPopup() {
    showWinPopup(WinPopupKind::Big);
}

void ConfiguredWinsSceneLayer::showMegaWinPopup() {
    // Mega is a stage among others when the game also has big or epic wins, and stands alone
    // otherwise.
    showWinPopup(hasBigWin() || hasEpicWin() ? WinPopupKind::Mega : WinPopupKind::AloneMega);
}

void ConfiguredWinsSceneLayer::showEpicWinPopup() {
    showWinPopup(WinPopupKind::Epic);
}

CCBMegaWinPopupLayer* ConfiguredWinsSceneLayer::createWinPopup(WinPopupKind kind) {
    // The kind's number is cast straight to the popup's stage, so the two enums must be changed
    // together.
    return CCBMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(),
                                        static_cast<CCBMegaWinEvolutionStage>(kind), this);
}

void ConfiguredWinsSceneLayer::showWinPopup(WinPopupKind kind) {
    // An override of createWinPopup() may return null; that is handled like a kind that is
    // switched off.
    auto* popup = hasWinPopup(kind) ? createWinPopup(kind) : nullptr;
    if (!popup)
        return dispatchFinishEvent(finishEventOf(kind));
    popup->setTag(getWinPopupTag(kind));
    IocContainer::sharedInstance()->getGUIManager()->presentPopupLayer(popup, getWinPopupFadeDuration(), false);
}

bool ConfiguredWinsSceneLayer::isMegaWinPopup(const BaseGameEventPopupLayer* popup) const {
    return getWinPopupKind(popup).has_value();
}

void ConfiguredWinsSceneLayer::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    // The condition tests whether a kind was found, not its number, so AloneMega passes although
    // its value is 0.
    if (const auto kind = getWinPopupKind(popup))
        dispatchFinishEvent(finishEventOf(*kind));
}

void ConfiguredWinsSceneLayer::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (isMegaWinPopup(popup))
        displayingMegaWinFinished(popup);
    else
        StickyIconsSceneLayer::gameEventPopupDidDismiss(popup);
}

// ---- Coupons for friends

String* ConfiguredWinsSceneLayer::getMultipleInARowCouponName() const {
    const auto* format = getMultipleInARowShareCouponNameFormat();
    return StringUtils::isStringEmpty(format) ? StickyIconsSceneLayer::getMultipleInARowCouponName()
                                              : String::create(engine::formatText(format->getText(), howMuchInARow()));
}

// ---- The win field

void ConfiguredWinsSceneLayer::animateWinUpdate() {
    StickyIconsSceneLayer::animateWinUpdate();
    startWinFieldUpdateAnimation();
}

void ConfiguredWinsSceneLayer::animateWinUpdateLater() {
    // updateWinNow() calls this class's animateWinUpdate() by its qualified name, so an override
    // of animateWinUpdate() may call this method without scheduling itself again. The delay for a
    // mega win, 2.5 seconds by default, replaces the usual one, and the additional delay isn't
    // added to it.
    scheduleOnce(&ConfiguredWinsSceneLayer::updateWinNow,
                 getGameplayEngine()->hasGotMegaWin() ? getUpdateWinDelayIfMegawinAppeares() : getUpdateWinDelay());
}

float ConfiguredWinsSceneLayer::getUpdateWinDelay() const {
    return StickyIconsSceneLayer::getUpdateWinDelay() + getUpdateWinAddtitionalDelay();
}

Node* ConfiguredWinsSceneLayer::lazyWinFieldUpdateCCB() const {
    const auto* path = getWinFieldUpdateCCBTagPath();
    // Without a path there is no node, and starting or stopping the animation then does nothing.
    return path && !path->isEmpty() ? NodeUtils::getChildByTagPath(getControlBar(), path) : nullptr;
}

Node* ConfiguredWinsSceneLayer::getWinFieldUpdateCCB() const {
    return lazyAssignmentFunc(winFieldUpdateCCB, this, &ConfiguredWinsSceneLayer::lazyWinFieldUpdateCCB);
}

void ConfiguredWinsSceneLayer::startWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->setVisible(true);
        CCBUtils::runTimeline(node, getWinFieldUpdateCCBTimeline(), false);
    }
}

void ConfiguredWinsSceneLayer::stopWinFieldUpdateAnimation() {
    if (Node* node = getWinFieldUpdateCCB()) {
        node->stopAllActions();
        node->setVisible(false);
    }
}

void ConfiguredWinsSceneLayer::createGUI() {
    StickyIconsSceneLayer::createGUI();
    // The node stays hidden until the first win update shows it.
    if (getWinFieldUpdateCCB())
        getWinFieldUpdateCCB()->setVisible(false);
}

void ConfiguredWinsSceneLayer::willStartNewRound() {
    StickyIconsSceneLayer::willStartNewRound();
    // Otherwise an update still waiting from the last round would start the animation during the
    // new one.
    unschedule(&ConfiguredWinsSceneLayer::updateWinNow);
    stopWinFieldUpdateAnimation();
}
