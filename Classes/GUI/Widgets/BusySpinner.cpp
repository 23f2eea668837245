#include "Classes/GUI/Widgets/BusySpinner.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"

BusySpinner::~BusySpinner() {
    hide();
}

void BusySpinner::show(const char* newReason) {
    if (isShown())
        return;
    reason = newReason;
    screen = IocContainer::sharedInstance()->getGUIManager();
    screen->incrementOverlaySpinnerNecessarity(reason);
}

void BusySpinner::hide() {
    const StrongPointer<GUIManager> shownBy = screen;
    screen = nullptr;
    if (shownBy)
        shownBy->decrementOverlaySpinnerNecessarity(reason);
}

bool BusySpinner::isShown() const {
    return screen != nullptr;
}
