/*
 * Opens one game, lays the debug panel over it and goes through six of its pages with the same two
 * steps: press the title, then take the picture together with a node of the panel. A single walk
 * holds all six, since the panel is opened just once.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/DeveloperTools/Unreleased/DebugPanelLayer.h"
#include "Host/Pictures/Tour.h"
#include "Host/Pictures/Walks.h"

namespace host {

namespace {

/// In a game, which accepts cheats.
void turnPages(Tour& tour) {
    tour.openGame("zavevir");
    locator()->getControllers()->getDebugInfoController()->showDebugPanel();
    const auto* panel = tour.waitForA<DebugPanelLayer>("the panel");
    const auto visit = [&](const char* title, const char* picture, const engine::Node* shown) {
        tour.press(title);
        tour.take(picture, shown);
    };
    visit("Switches", "panel-switches", panel->getGlobalFlagsContainerNode());
    visit("In objects", "panel-objects", panel->getLocalFlagsContainerNode());
    visit("Game cheat", "panel-game-cheat", panel->getCheatCodeLabel());
    visit("Any cheat", "panel-any-cheat", panel->getApplyRawCheatButton());
    visit("Commands", "panel-commands", panel->getDebugActionsContainerNode());
    visit("Texts", "panel-texts", panel->getDebugInfoKeyLabel());
}

}  // namespace

// The names have to be those that turnPages takes.
Walks developerToolsWalks() {
    return {
        {{"panel-switches", "panel-objects", "panel-game-cheat", "panel-any-cheat", "panel-commands", "panel-texts"},
         turnPages}};
}

}  // namespace host
