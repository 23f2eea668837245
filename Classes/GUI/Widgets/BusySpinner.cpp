/*
 * Places one request for the overlay spinner with the GUI manager and takes back no more than that
 * one.
 */
#include "Classes/GUI/Widgets/BusySpinner.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"

BusySpinner::~BusySpinner() {
    hide();
}

void BusySpinner::show(const char* reason) {
    if (isShown())
        return;
    screen = locator()->getGUIManager();
    screen->incrementOverlaySpinnerNecessarity(reason);
}

bool BusySpinner::hide(const char* reason) {
    const StrongPointer<GUIManager> shownBy = screen;
    // Cleared before the call, so that a second hide can't take the request back twice.
    screen = nullptr;
    if (shownBy)
        shownBy->decrementOverlaySpinnerNecessarity(reason);
    return shownBy;
}

bool BusySpinner::isShown() const {
    return screen != nullptr;
}
