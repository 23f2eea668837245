/*
 * Overrides bootstrap() for the four developer starts: each body holds only UNFINISHED with a text
 * naming its screen, and none calls the base class, so the ordinary sequence of steps isn't
 * entered from here.
 */
#include "Classes/App/StartUp/ApplicationBootstrapperDebug.h"

#include "Engine/Base/Unfinished.h"

void ApplicationBootstrapperDebugJson::bootstrap(engine::Object*, CompletionSelector) {
    UNFINISHED("the start with the pages of a layout");
}

void ApplicationBootstrapperDebugBonusGames::bootstrap(engine::Object*, CompletionSelector) {
    UNFINISHED("the start with a bonus game");
}

void ApplicationBootstrapperDebugDynamicPopups::bootstrap(engine::Object*, CompletionSelector) {
    UNFINISHED("the start with a popup of the server");
}

void ApplicationBootstrapperDebugDynamicBanners::bootstrap(engine::Object*, CompletionSelector) {
    UNFINISHED("the start with a banner of the lobby");
}
