// What reports of crashes tell about the player: where he is, and what lies open.

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Games/OpenGame.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/GameplayEngine.h"
#include "Classes/Utils/Configuration/SettingsManager.h"

using engine::String;

// Gathers the facts as strings in one dictionary and hands them over together at the end. Needs an
// active player, which is read without a check.
void ActivePlayerService::sendFactsForCrashReports() {
    auto* keys = engine::Dictionary::create();
    const auto add = [&](const char* key, const std::string& value) { keys->setObject(String::create(value), key); };
    const auto* data = activePlayer->getGameData();
    const auto* engine = locator()->getOpenGame()->findGameplayEngine();
    // Without a running game or a zone, the report carries the zone id 0.
    const auto* zone = engine ? engine->getPlayerZone() : nullptr;
    const auto* message = locator()->getControllers()->getDynamicPopupsController()->getCurrentMessage();
    // Missing game data counts as "false", so the key is there in either case.
    add("IsDeveloper", data && data->getIsDeveloper() ? "true" : "false");
    add("IsUserConnectedToFacebook", SettingsManager::isUserConnectedToFacebook() ? "true" : "false");
    add("ZoneId", std::to_string(zone ? zone->getZoneId() : 0));
    // Unlike the others, this key is left out when no message is current or it has no name.
    if (message && message->getName())
        add("CurrentMessageName", message->getName()->getText());
    add("UserId", std::to_string(activePlayer->getUserId()));
    setCrashlyticsKeys(keys);
}
