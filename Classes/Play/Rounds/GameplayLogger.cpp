/*
 * Builds one growing text of HTML lines from events and messages and hands the whole of it to the
 * debug panel after each addition, until clear() empties it.
 */
#include "Classes/Play/Rounds/GameplayLogger.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Rounds/GameEvent.h"

void GameplayLogger::addEvent(const QuellarGameEvent* event) {
    if (!event || !event->getName())
        return;
    const auto text = [](bool value) { return value ? "true" : "false"; };
    addMessage(("** event: " + event->getName()->getText() + " [CP:" + text(event->isCancelPermitted()) +
                "; C:" + text(event->isCanceled()) + "]")
                   .c_str());
}

void GameplayLogger::addMessage(const char* text) {
    if (!text)
        return;
    // The break goes in front, so the first message after clear() starts with one too.
    log.append(" <br/>\n").append(text);
    locator()->getControllers()->getDebugInfoController()->setDebugInfo("GameplayLogger", engine::String::create(log),
                                                                        this);
}
