/*
 * Passes the first steps and purchases of a player to the platform side as messages of NDKHelper.
 * The other track methods put their values into a new dictionary and hand it to trackEvent, which
 * registers the callback for the answer and sends name and values together. The callbacks are
 * registered with this object as their target, so the destructor has to remove their group.
 */
#include "Classes/Server/Analytics/AppsFlyerTrackerCPP.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Utils/Device/NDKHelper.h"

using engine::Dictionary;
using engine::String;

static constexpr const char* selectorsGroup = "AppsFlyerSelectors";
static constexpr const char* message = "trackAppsFlyerEvent";

AppsFlyerTrackerCPP::~AppsFlyerTrackerCPP() {
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

// The dictionary must not be null, and it is changed: the selector for the answer is added to the
// values themselves, not beside them. A null name is sent as empty text.
void AppsFlyerTrackerCPP::trackEvent(const String* name, Dictionary* values) {
    NDKHelper::AddSelector(selectorsGroup, message, &AppsFlyerTrackerCPP::trackEventComplete, this);
    values->setObject(String::create(message), "to_be_called");
    auto* parameters = Dictionary::create();
    parameters->setObject(String::create(name ? name->getText() : ""), "name");
    parameters->setObject(values, "value");
    SendMessageWithParams(message, parameters);
}

void AppsFlyerTrackerCPP::trackPlayerRankUpdated(String* rank) {
    // The rank comes as text and is compared as a number. Nothing remembers that the event was
    // sent, so a second call with 20 sends it again.
    if (!rank || rank->intValue() != 20)
        return;
    auto* values = Dictionary::create();
    values->setObject(rank, "af_level");
    trackEvent(String::create("af_level20"), values);
}

void AppsFlyerTrackerCPP::checkForTutorialCompleteEvent(const GameZone* zone, const PlayerZone* playerZone) {
    const auto* zones = locator()->getGamesModel()->getGamesBundle()->getPlainGameZonesList();
    if (!zone || !playerZone || playerZone->getVisits() != 1 || !zone->isEqual(zones->objectAtIndex(3)))
        return;
    auto* values = Dictionary::create();
    values->setObject(String::create("true"), "af_success");
    values->setObject(zone->getName(), "af_content_id");
    trackEvent(String::create("af_tutorial_completion"), values);
}

void AppsFlyerTrackerCPP::trackPurchaseEvent(String* contentType, double revenue) {
    auto* values = Dictionary::create();
    values->setObject(contentType, "af_content_type");
    // Two decimals are kept, so 4.5 goes out as "4.50".
    values->setObject(String::createWithFormat("%.2f", revenue), "af_revenue");
    values->setObject(String::create("USD"), "af_currency");
    trackEvent(String::create("af_purchase"), values);
}

void AppsFlyerTrackerCPP::trackNTimeDepositPurchaseEvent(double revenue, const String* name) {
    auto* values = Dictionary::create();
    values->setObject(String::createWithFormat("%.2f", revenue), "af_revenue");
    values->setObject(String::create("USD"), "af_currency");
    trackEvent(name, values);
}
