/*
 * Adds what accompanies play: the jackpot display and its win popup, short notices at the control
 * bar, the extra experience announcement and the free coins icon. A jackpot win ends in
 * didHandleJackpotWin by one of two ways: at once when no popup can be made, or when the tagged
 * popup is dismissed. The layers for bet notices and extra experience are created on first use and
 * reused, while the hint after free spins removes itself.
 */
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/App/Social/SocialService.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/HUD/MaxBetInfoLayer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Director/Director.h"

static constexpr int topmost = 3000, jackpotPopupTag = 4;

// ---- Jackpots

bool QuellarGameSceneLayer::areJackpotsAvailable() const {
    const auto* general = locator()->getApplicationBootstrapper()->getGeneralConfiguration();
    // A missing general configuration doesn't turn jackpots off, but the game's own setting has to
    // turn them on.
    return !(general && general->isJackpotsFeatureDisabled()) &&
           getConfiguration()->getBool(false, "Jackpot", "Visualize");
}

void QuellarGameSceneLayer::createJackpotLayer() {
    constexpr int order = 100;
    if (!areJackpotsAvailable() || !gameController)
        return;
    jackpotLayer = JackpotLayer::create();
    jackpotLayer->setGameController(gameController);
    addChild(jackpotLayer, order);
}

void QuellarGameSceneLayer::handleJackpotWin() {
    auto* jackpot = locator()->getJackpotManager()->getWinningJackpot(gameplayEngine->getActiveCallback());
    auto* popup = JackpotWinPopupLayer::create(jackpot, getConfiguration(), this);
    // Without a popup no dismissal will come, so the win has to be finished here.
    if (!popup)
        return didHandleJackpotWin();
    popup->setShareJackpotWinDelegate(this);
    // gameEventPopupDidDismiss finishes the win only for this tag, so it has to be set before the
    // popup is presented.
    popup->setTag(jackpotPopupTag);
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
}

void QuellarGameSceneLayer::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    if (popup->getTag() == jackpotPopupTag)
        didHandleJackpotWin();
}

void QuellarGameSceneLayer::shareGameJackpotWin() {
    // The jackpot is looked up again from the active callback, so sharing works only while that
    // callback still belongs to the winning round.
    const auto* jackpot = locator()->getJackpotManager()->getWinningJackpot(gameplayEngine->getActiveCallback());
    const char* coupon = getConfiguration()->getCString(nullptr, "Game", "Popup", "Jackpot", "CouponName");
    // The cast drops the fraction: a win of 1250.75 is shared as 1250.
    if (jackpot && coupon)
        locator()->getSocialService()->shareGameCoupon(coupon, static_cast<long long>(jackpot->getWinValue()));
}

// ---- Notices

void QuellarGameSceneLayer::showNotice(const char* textKey, engine::Point place) {
    constexpr int order = 1200;
    // One layer serves both bet notices, so a new notice replaces the text of the last one instead
    // of lying over it. The place is given in world coordinates and set anew each time.
    if (!maxBetInfo) {
        auto* layer = MaxBetInfoLayer::create();
        layer->setAnchorPoint(0.5f, 0);
        addChild(layer, order);
        maxBetInfo = layer;
    }
    maxBetInfo->setPosition(convertToNodeSpace(place));
    maxBetInfo->setCaption(locator()->getLocalizer()->getString(textKey));
    maxBetInfo->show();
}

void QuellarGameSceneLayer::didReachMaxBet() {
    if (controlBar && !isSuggestedBarEnabled())
        showNotice("MaxBet_Notification", controlBar->getMaxBetPresentationPoint());
}

void QuellarGameSceneLayer::didReachMaxTotalBet() {
    if (controlBar && !isSuggestedBarEnabled())
        showNotice("MaxTotalBet_Notification", controlBar->getMaxTotalBetPresentationPoint());
}

void QuellarGameSceneLayer::createHintAfterFreeSpin() {
    constexpr float seconds = 4, fadeSeconds = 0.5f, gap = 20;
    auto* hint = MaxBetInfoLayer::create();
    hint->setAnchorPoint(0.5f, 0);
    // The place is found in three tries: above the total bet title, else at the control bar's
    // maximum total bet point, else in the middle at a fifth of the scene's height.
    engine::Point place{getContentSize().width / 2, getContentSize().height / 5};
    if (const auto* title = controlBar ? controlBar->getTotalBetTitle() : nullptr) {
        const engine::Rect area = NodeUtils::getWorldRect(title);
        place = convertToNodeSpace({area.origin.x + area.size.width / 2, area.origin.y + area.size.height});
        // Added after the conversion, so the gap is 20 in the scene's own units. A title at (100,
        // 40) sized 60 by 20 gives (130, 80) if the scene and the world coincide.
        place.y += gap;
    } else if (controlBar && controlBar->getMaxTotalBetPositionNode()) {
        place = convertToNodeSpace(controlBar->getMaxTotalBetPresentationPoint());
    }
    hint->setPosition(place);
    addChild(hint, topmost);
    hint->setCaption(locator()->getLocalizer()->getString("free_spin_hints_default_bet"));
    if (auto* caption = hint->getCaption())
        caption->setFontSize(caption->getFontSize() * 0.8f);
    hint->show(fadeSeconds);
    // The scene keeps no pointer to the hint, so its own action has to remove it.
    hint->runAction(engine::Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
}

// ---- More experience for higher bets

bool QuellarGameSceneLayer::isSuggestedBarEnabled() const {
    return controlBarUseUnifiedDesign() && locator()->getExtraXpService()->isSuggestedBetXpFeatureAvailable();
}

void QuellarGameSceneLayer::onSuggestedXpFinished() {
    locator()->getExtraXpService()->updateXpMode();
}

engine::Point QuellarGameSceneLayer::getCenterPointForExtraXpInfoLabelAnimation() {
    const engine::Size size = engine::Director::sharedDirector()->getWinSize();
    const bool isPhone = !locator()->getDeviceTypeRulePolicy()->isTablet();
    // The label follows the game only if the game layer is itself among the shifted ones. In a
    // window 1000 wide, a shift of 50 moves the centre from 500 to 550.
    const bool isAside = getTournamentBar() && getTournamentBar()->isOpen() && layerGame &&
                         getLayersToMoveDuringTournamentBarShifting()->containsObject(layerGame);
    return {size.width / 2 + (isAside ? getGameSceneHorizontalShift() : 0),
            size.height * (layerGame && isPhone ? 0.525f : 0.5f)};
}

void QuellarGameSceneLayer::announceExtraXp() {
    // Both ends of the flight are worked out only at creation; later calls replay it between the
    // same points.
    if (!extraXpInfo) {
        engine::Point source;
        if (controlBar) {
            source = controlBar->getMaxBetPresentationPoint();
            // A point at height 0 or below is taken as missing, and the total bet's point is used
            // instead. The test has to come before the conversion, which changes the coordinates.
            if (source.y <= 0)
                source = controlBar->getMaxTotalBetPresentationPoint();
            source = convertToNodeSpace(source);
        }
        auto* layer =
            ExtraXpInfoLayer::create(source, convertToNodeSpace(getExtraXpInfoDestinationPointInWorldCoord()), this);
        addChild(layer, topmost);
        extraXpInfo = layer;
    }
    extraXpInfo->start();
}

// ---- Coins for an advertisement

void QuellarGameSceneLayer::onDynamicAdFloatingIconStarted(EventMessage*) {
    if (!getFreeCoinsIconLayer())
        addFreeCoinsIcon(false);
    updateFreeCoinsIcon();
}
