/*
 * Raises a game event without needing an engine object: the event is recorded by the gameplay
 * logger, logged if it has a name, and handed to the shared dispatcher.
 */
#include "Classes/Play/Rounds/GameplayEvents.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/GameEventsDispatcher.h"
#include "Classes/Play/Rounds/GameplayLogger.h"
#include "Classes/Utils/Files/LogArchiver.h"
#include "Engine/Base/Log.h"

void dispatchGameEvent(QuellarGameEvent* event) {
    locator()->getGameplayLogger()->addEvent(event);
    if (event->getName()) {
        const std::string line = engine::format("GameplayEngineImpl outcoming (dispatchGameEvent) event: %s",
                                                event->getName()->getCString());
        LogArchiver::saveLog(line.c_str());
        engine::log("%s", line.c_str());
    }
    // Clears what an earlier dispatch of the same event object may have left, before listeners see
    // it.
    event->setCanceled(false);
    event->setCancelPermitted(false);
    GameEventsDispatcher::sharedInstance()->dispatchGameEvent(event);
}
