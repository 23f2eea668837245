/*
 * Reads the view's settings from the Game, JackpotView section of the GUI configuration.
 */
#include "Classes/Features/Jackpots/JackpotView.h"

#include "Classes/App/IocContainer.h"

AppConfiguration* JackpotView::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Game", "JackpotView");
}
