/*
 * Keeps the number on the gifts button up to date. Changed requests, ticks of the daily bonus
 * timer and its end all lead to showGifts(), which works out the whole number anew from the
 * player's requests and the bonus. init() signs up for these events and fills the badge once by
 * hand; the destructor takes the timer's callbacks back.
 */
#include "Classes/Features/Gifts/GiftsNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

bool GiftsNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                               engine::String* sound) {
    static constexpr HiddenGiftType giftType = 1024;
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    playerService()->addPendingRequestChangingListener(this);
    dailyBonusTimer = playerService()->getDailyBonusTimer();
    if (dailyBonusTimer) {
        dailyBonusTimer->registerTimeElapsedCallback(DELEGATE(this, onDailyBonusTimerElapsed));
        dailyBonusTimer->registerTimeTickedCallback(DELEGATE(this, onDailyBonusTimerTicked));
    }
    onDailyBonusTimerElapsed();
    return true;
}

GiftsNodeController::~GiftsNodeController() {
    // The timer is held weakly and may be gone or never have existed; then there is nothing to
    // take back.
    if (!dailyBonusTimer)
        return;
    dailyBonusTimer->unregisterTimeElapsedCallback(DELEGATE(this, onDailyBonusTimerElapsed));
    dailyBonusTimer->unregisterTimeTickedCallback(DELEGATE(this, onDailyBonusTimerTicked));
}

void GiftsNodeController::pendingRequestChanged(engine::Array* requests) {
    showGifts(requests, playerService()->isDailyBonusAvailable());
}

void GiftsNodeController::onDailyBonusTimerElapsed() {
    showGifts(playerService()->getPendingRequest(), playerService()->isDailyBonusAvailable());
}

void GiftsNodeController::onDailyBonusTimerTicked(double) {
    showGifts(playerService()->getPendingRequest(), false);
}

void GiftsNodeController::showGifts(const engine::Array* requests, bool dailyBonusAvailable) {
    const int gifts = requests ? static_cast<int>(requests->count()) : 0;
    // With 3 requests and the bonus available the badge shows 4, or 3 if the app's setting leaves
    // the bonus out.
    const bool countsBonus = TargetAppUtils::dailyBonusIncreasesGiftsNodeCounter && dailyBonusAvailable;
    if (getBadgeLayer())
        getBadgeLayer()->setDisplayedNumber(gifts + (countsBonus ? 1 : 0));
}

void GiftsNodeController::increaseBadge(int gifts) {
    // Adds to what is shown without touching the requests; the next showGifts() replaces the sum.
    if (getBadgeLayer())
        getBadgeLayer()->setDisplayedNumber(getBadgeLayer()->getDisplayedNumber() + gifts);
}

NumericBadgeCircleLayer* GiftsNodeController::getBadgeLayer() const {
    return lazyAssignmentFunc(badgeLayer, this, &GiftsNodeController::lazyBadgeLayer);
}

NumericBadgeCircleLayer* GiftsNodeController::lazyBadgeLayer() const {
    // Null without a node for the badge, which is why callers check before they set a number.
    return getGiftsBadgeNode() ? NumericBadgeCircleLayer::createInside(getGiftsBadgeNode()) : nullptr;
}
