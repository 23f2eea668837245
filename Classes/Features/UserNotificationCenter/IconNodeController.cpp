/*
 * Ties an icon to the notification centre: it shows the count in a badge, hides itself at zero,
 * and turns a press into a request for the next notification. Changes in the count arrive through
 * the listener and run the same updateState as init does.
 */
#include "Classes/Features/UserNotificationCenter/IconNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"

namespace UserNotificationCenter {

static Controller* center() {
    return locator()->getControllers()->getUserNotificationCenterController();
}

bool IconNodeController::init(engine::Node* root, AppConfiguration* section, Callback* callback,
                              engine::String* sound) {
    if (!ActiveElementController::init(root, section, callback, sound))
        return false;
    if (getBadgeNode())
        badge = NumericBadgeCircleLayer::createInside(getBadgeNode());
    center()->addListener(this);
    updateState();
    return true;
}

void IconNodeController::updateState() {
    const int count = center()->getNotificationsCount();
    if (badge)
        badge->setDisplayedNumber(count);
    setVisible(count > 0);
    // The centre is told on the change from hidden to shown, not on each update that finds the
    // icon still visible.
    const bool wasShown = std::exchange(isShown, count > 0);
    if (isShown && !wasShown)
        center()->onNotificationsIndicatorShown();
}

void IconNodeController::onBtnClicked(engine::Object* sender) {
    ActiveElementController::onBtnClicked(sender);
    const engine::Rect place = getRootNode() ? NodeUtils::getWorldRect(getRootNode()) : engine::Rect();
    // Passes the middle of the icon: an origin of (10, 20) and a size of 40 by 60 give (30, 50).
    center()->presentNextNotification(place.origin + engine::Point{place.size.width / 2, place.size.height / 2});
}

}  // namespace UserNotificationCenter
