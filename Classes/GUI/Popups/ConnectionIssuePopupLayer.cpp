/*
 * Asks whether to try the connection again and brings the delegate the answer. Accepting answers
 * with onRetry; closing, the back key and any other end answer with onCancel. The offline variant
 * also watches the type of connection while it is on the stage and schedules a retry by itself.
 */
#include "Classes/GUI/Popups/ConnectionIssuePopupLayer.h"

#include "Classes/App/IocContainer.h"

using engine::Array;
using engine::String;

bool ConnectionIssuePopupLayer::init(ConnectionIssuePopupLayerDelegate* newDelegate, Array* sectionPath) {
    delegate = newDelegate;
    // Without a path the popup uses its own section, Popups / ConnectionIssue.
    return init(sectionPath ? sectionPath
                            : Array::create({String::create("Popups"), String::create("ConnectionIssue")}));
}

void ConnectionIssuePopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    connect(getAcceptBtn(), &ConnectionIssuePopupLayer::acceptClicked);
}

void ConnectionIssuePopupLayer::acceptClicked(engine::Object*) {
    // Has to come before the dismissal: popupClosed answers with onCancel whichever way the popup
    // went, so the retry must be the first answer.
    delegate.answer(&ConnectionIssuePopupLayerDelegate::onRetry);
    playClick();
    dismissSelf();
}

void ConnectionIssuePopupLayer::closeClicked(engine::Object*) {
    // Shares the back key's click and onCancel, so both ways of giving up act alike.
    onPopupClosedByAndroidHWBackButton();
    dismissSelf();
}

void ConnectionIssuePopupLayer::onPopupClosedByAndroidHWBackButton() {
    playClick();
    delegate.answer(&ConnectionIssuePopupLayerDelegate::onCancel);
}

void ConnectionIssuePopupLayer::popupClosed() {
    delegate.answer(&ConnectionIssuePopupLayerDelegate::onCancel);
}

// ---- Offline

bool NoConnectionPopupLayer::init(ConnectionIssuePopupLayerDelegate* delegate, Array* sectionPath) {
    return ConnectionIssuePopupLayer::init(
        delegate,
        sectionPath ? sectionPath : Array::create({String::create("Popups"), String::create("NoConnectionPopup")}));
}

void NoConnectionPopupLayer::onEnterTransitionDidFinish() {
    ConnectionIssuePopupLayer::onEnterTransitionDidFinish();
    locator()->getDeviceManager()->addObserver(this);
}

void NoConnectionPopupLayer::onExitTransitionDidStart() {
    // The counterpart of addObserver above; without it the device manager would go on calling a
    // popup that has left the stage.
    locator()->getDeviceManager()->removeObserver(this);
    ConnectionIssuePopupLayer::onExitTransitionDidStart();
}

void NoConnectionPopupLayer::deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) {
    constexpr double secondsToSettle = 3;
    // Any type but offline starts the wait, which gives a connection that has just come up three
    // seconds before the retry.
    if (type != InternetConnectionTypeOffline)
        scheduleOnce(&NoConnectionPopupLayer::delayedRetry, secondsToSettle);
}
