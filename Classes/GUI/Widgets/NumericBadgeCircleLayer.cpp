/*
 * Shows a count in a badge and hides both the circle and the label when the count isn't positive.
 */
#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"

NumericBadgeCircleLayer* NumericBadgeCircleLayer::createInside(engine::Node* node) {
    auto* badge = create();
    if (badge)
        badge->putInside(node);
    return badge;
}

void NumericBadgeCircleLayer::setDisplayedNumber(int number) {
    if (number == displayedNumber)
        return;
    displayedNumber = number;
    // Before the GUI exists the number is merely stored; createGUI shows it later.
    if (isGUICreated())
        updateDisplayedValue();
}

// Negative numbers hide the badge just as 0 does, and the label then keeps its old text unseen.
void NumericBadgeCircleLayer::updateDisplayedValue() {
    const bool shown = displayedNumber > 0;
    if (getContentNode())
        getContentNode()->setVisible(shown);
    if (!getCounterLabel())
        return;
    getCounterLabel()->setVisible(shown);
    if (shown)
        getCounterLabel()->setString(std::to_string(displayedNumber));
}

AppConfiguration* NumericBadgeCircleLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("NumericBadgeCircle");
}

void NumericBadgeCircleLayer::createGUI() {
    BadgeLayer::createGUI();
    updateDisplayedValue();
}
