/*
 * Settles a finished bonus game and lets the player share wins as coupons. onBonusComplete has to
 * come before settleBonus, because it notes whether the bonus offered a share checkbox, and a
 * ticker is shown only if it didn't. A ticker carries a coupon name and an event; when its button
 * is clicked both come back to tickerButtonClicked, which picks the way to share by the event's
 * reason.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Scene/GameInterruptions.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/TextFormat.h"

using engine::String;
using Scene = QuellarGameSceneLayer;

// ---- A bonus game

void Scene::onBonusComplete(double win, bool shareCheckboxShown, bool shareChecked) {
    // Noted even if the box was left unchecked: the player has had the offer and shouldn't get it
    // again as a ticker.
    lastBonusHadShareCheckbox = shareCheckboxShown;
    if (shareCheckboxShown && shareChecked)
        shareBonusCoupon(getBonusShareCouponName(), win);
}

void Scene::settleBonus() {
    auto* round = getGameplay()->getCurrentRound();
    // Comparing with the remembered round makes a second call for the same round harmless: the
    // coins are shown once and one finish event goes out.
    if (!round || !round->getBonusCompleted() || round == roundWithPaidBonus)
        return;
    // Remembered before the steps below, so a call that comes back here during them returns at the
    // check.
    roundWithPaidBonus = round;
    if (!lastBonusHadShareCheckbox)
        showTicker(TickerEvent::bonusCompleted(round->getBonusWinCount()), getBonusShareCouponName(),
                   getBonusPublishCouponAtlasDescriptorTag());
    const double win = getGameplayEngine()->getBonusWinValue();
    locator()->getActivePlayerService()->showPaidCoins(win, round->getBonusRequest());
    animateBonusWinUpdate();
    // Sent last, with the win as text without decimals: 1250.0 becomes "1250".
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->BONUS_HANDLE_FINISHED,
                        String::createWithFormat("%.0f", win));
}

// ---- Coupons for friends

void Scene::tickerButtonClicked(String* couponName, TickerEvent* event) {
    TopInformationBarSceneLayer::tickerButtonClicked(couponName, event);
    switch (event->getReasonType()) {
        case TickerEventType::NewGameUnlocked:
            return interruptions->gameUnlockedPopupPlayClicked(event->getUnlockedGameZone());
        case TickerEventType::MultipleInARow:
            return shareMultipleInARowWinCoupon(couponName, event->getWinValue());
        case TickerEventType::BonusCompleted:
            return shareBonusCoupon(couponName, event->getWinValue());
        case TickerEventType::FreeSpinsCompleted:
            // Unlike the other coupons, this one takes neither the name nor the win from the
            // ticker.
            shareFreeRoundsCoupon();
            return;
        case TickerEventType::Custom:
            return shareCustomTickerCoupon(couponName, event);
        default:
            return;
    }
}

void Scene::shareBonusCoupon(const String* name, double value) {
    // The cast cuts off the fraction, so 99.9 is shared as 99.
    locator()->getSocialService()->shareGameCoupon(textOf(name).c_str(), static_cast<long long>(value));
}

String* Scene::getBonusShareCouponName() const {
    return String::create(std::string(getGamePrefix()) + "BonusPublish");
}

String* Scene::getBonusPublishCouponAtlasDescriptorTag() const {
    return String::create(std::string(getZoneName()) + "_bonus_publish");
}

// ---- The coupon for many equal symbols

static String* fill(const String* format, int number) {
    // Null tells the caller that the game gave no format and that the default is needed.
    return StringUtils::isStringEmpty(format) ? nullptr : String::create(engine::formatText(format->getText(), number));
}

String* Scene::getMultipleInARowCouponName() const {
    // For the prefix "Abc" and 5 symbols the default is "Abc5InARowPublish".
    auto* name = fill(getMultipleInARowShareCouponNameFormat(), howMuchInARow());
    return name ? name : String::createWithFormat("%s%dInARowPublish", getGamePrefix(), howMuchInARow());
}

String* Scene::getMultipleInARowAtlasDescriptorTag() const {
    // For a zone "abc" and 5 symbols the default is "abc_5_in_a_row_publish".
    auto* tag = fill(getMultipleInARowAtlasDescriptorTagFormat(), howMuchInARow());
    return tag ? tag : String::createWithFormat("%s_%d_in_a_row_publish", getZoneName(), howMuchInARow());
}

void Scene::showMultipleInARowTicker(double win) {
    // Without a coupon name the ticker's button would have nothing to share, so no ticker appears.
    if (auto* name = getMultipleInARowCouponName(); !StringUtils::isStringEmpty(name))
        showTicker(TickerEvent::multipleInARow(win), name, getMultipleInARowAtlasDescriptorTag());
}
