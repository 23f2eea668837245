/*
 * Brings in the games after the login, preloads the lobby's first icons and greets a new player.
 * The bundle comes from the model, the cache or the server, and every successful way ends in
 * handleGamesBundleCompletion(), which sets up what depends on the games and the player's
 * messages. The icon step then reads the sorted zones from the model, so the bundle has to be
 * stored there first. The welcome bonus is looked up in the active player's messages, and its
 * popup calls back here to let the start continue.
 */
#include "Classes/App/StartUp/ApplicationBootstrapper.h"

#include "Classes/App/StartUp/StartUpEvents.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/Requestors/GamesBundleRequestor.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Objects/AsyncTaskSynchronizer.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Base/Log.h"
#include "Engine/Nodes/Sprite.h"

using engine::Array;
using engine::Dictionary;
using engine::log;
using engine::String;
using Step = BootstrapStartedSubstate;

void ApplicationBootstrapper::loadGamesBundle() {
    log("<boot> loadGamesBundle called");
    auto* bundle = locator()->getGamesModel()->getGamesBundle();
    bundle->removeDuplicatedZones();
    // Zones that are already in the model are used as they are, without a request and without the
    // events of a download.
    if (const auto* zones = bundle->getGameZones(); zones && !zones->isEmpty())
        return handleGamesBundleCompletion();
    trackStartUp("datadictionary_get");
    auto* version = generalConfiguration->getDataDictionaryVersion();
    auto* requestor = locator()->getGamesBundleRequestor();
    // The cache serves only if its version equals the one in the general configuration; without a
    // configured version the bundle is requested. Both requests answer to onGamesBundleReceived().
    if (version && version->isEqual(SettingsManager::getDataDictionaryCachedVersion()))
        requestor->useCachedGamesBundle(this, &ApplicationBootstrapper::onGamesBundleReceived);
    else
        requestor->requestGamesBundle(this, &ApplicationBootstrapper::onGamesBundleReceived, version);
}

// Success is judged by the bundle alone; the result code and the HTTP code aren't read.
void ApplicationBootstrapper::onGamesBundleReceived(GamesBundle* bundle, DataRequestResultCode, int,
                                                    std::int64_t timestamp) {
    log("<boot> onGamesBundleReceived called");
    if (bundle) {
        locator()->getVizidTracker()->trackTimestampEvent("datadictionary_success", timestamp);
        trackStartUp("datadictionary_parsed");
        log("<boot>app loading: games bundle loading and parsing %f",
            TimeUtils::getCurrentTime() - loginCompletionTime);
        // The model must have the new bundle before handleGamesBundleCompletion(), which takes it
        // from there and not from this function.
        locator()->getGamesModel()->updateGamesBundle(bundle);
        locator()->getControllers()->getCampaignDataController()->reset(
            locator()->getActivePlayerService()->getActivePlayer());
        // The counter is for failures in a row, so a success starts it afresh.
        gamesBundleFailures = 0;
        return handleGamesBundleCompletion();
    }
    constexpr int failuresWithAddress = 3;
    failStep("<boot>Failed to get games bundle!", "Failed to get games bundle");
    // The value is compared before it grows: the first three failures see 0, 1 and 2 and report
    // the bundle's address, the fourth sees 3 and reports the connection issue instead, as do
    // those after it until a bundle arrives.
    if (gamesBundleFailures++ < failuresWithAddress) {
        trackLoginFailure("DataDictionary",
                          generalConfiguration->getGamesBundleUrl(generalConfiguration->getDataDictionaryVersion()));
    } else {
        const String label("DataDictionary");
        trackLoginFailure("ConnectionIssueDisplayed", &label);
    }
}

void ApplicationBootstrapper::handleGamesBundleCompletion() {
    log("<boot> handleGamesBundleCompletion called");
    auto* player = locator()->getActivePlayerService()->getActivePlayer();
    locator()->getControllers()->getUserNotificationCenterController();  // hears the first messages too
    locator()->getEventMessagesRelay()->processArrivedMessages(player);
    locator()->getRemoteEngineServices()->getFavouriteGamesService()->removeUnavailableGames(false);
    // A new array on each pass keeps messages of an earlier login from staying or doubling.
    // Without a player it is empty, not null.
    setDynamicLobbyMessages(Array::create());
    if (const auto* messages = player ? player->getMessages() : nullptr)
        for (auto* message : messages->all<EventMessage>())
            if (message->isDynamicLobby())
                dynamicLobbyMessages->addObject(message);
    // The next step may begin inside this call, before the controllers and services below are set
    // up, so it must not depend on them.
    setNextBootstrapStartedSubstate();
    locator()->getControllers()->getSocialCashbackController()->tryInit();
    locator()->getControllers()->getVisualsModelController()->tryInit();

    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    locator()->getGameRulePolicy()->configureGameZonesAvailability(bundle->getPlainGameZonesList());
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->setupLogLimits();
    const auto* configurations = bundle->getGameConfigurationsBundle();
    // The parameter is sent even if no shift is configured, so the Java side gets the key in both
    // cases.
    auto* shift = configurations ? configurations->getString("PriorityNotificationMinutesShift", nullptr) : nullptr;
    auto* parameters = Dictionary::create();
    parameters->setObject(shift ? shift : String::create(), "time_shift");
    SendMessageWithParams("setNotificationsTimeShift", parameters);
}

void ApplicationBootstrapper::preloadLobbyIcons() {
    // Without a configuration both numbers are 0 and no icon is waited for. A negative first
    // number counts as 0; a negative last one needs no such care, since the test and the loop
    // below treat it like 0.
    const int first =
        generalConfiguration ? std::max(0, generalConfiguration->getRequiredGamesIconsOnLobbyShowFirst()) : 0;
    const int last = generalConfiguration ? generalConfiguration->getRequiredGamesIconsOnLobbyShowLast() : 0;
    const auto* bundle = locator()->getGamesModel()->getGamesBundle();
    const auto* zones = bundle ? bundle->getSortedGamesZones() : nullptr;
    if ((first == 0 && last <= 0) || !zones || zones->isEmpty())
        return handleLobbyIconsPreloaded(nullptr);
    log("--- Sorted lobby icons list start");
    for (const auto* zone : zones->all<GameZone>())
        log("'%s'", textOf(zone->getName()).c_str());
    log("--- Sorted lobby icons list end");

    const int count = static_cast<int>(zones->count());
    std::vector<int> indices;
    // With 10 zones, 3 first and 2 last, the indices are 0, 1, 2, 9, 8. With only 4 zones they are
    // 0, 1, 2, 3, 2: where both ends overlap a zone is listed twice, and each entry gets an icon
    // and a channel of its own.
    for (int index = 0; index < std::min(first, count); ++index)
        indices.push_back(index);
    for (int index = count - 1; index >= std::max(0, count - last); --index)  // they stand left of the first ones
        indices.push_back(index);

    auto* tasks = AsyncTaskSynchronizer::create();
    // Channel 0 belongs to this function and the icons get the numbers from 1. It is executed
    // after the loop and brings the final call with it, so an icon that is ready at once can't
    // continue the start while others are still to be created.
    const StrongPointer<CallFuncResultCallback> allStarted = tasks->getTaskChannel(0);
    const StrongPointer<Array> icons = Array::create();
    {
        const engine::AutoreleasePool pool;  // icons that nobody waits for drop their links here
        // Grows only for a zone that exists, so the numbers have no gaps and no channel is taken
        // that lacks an icon to execute it.
        int channel = 0;
        for (const int index : indices)
            if (const auto* zone = zones->at<GameZone>(index)) {
                log("Preloading lobby icon #%d (%s) out of %d", index, textOf(zone->getName()).c_str(), count);
                icons->addObject(locator()->getResourceProvider()->createGameZoneIconSprite(
                    zone, nullptr, GameZone_IconType::Undefined, tasks->getTaskChannel(++channel)));
            }
    }
    allStarted->execute(
        engine::CallWithObject::create(this, &ApplicationBootstrapper::handleLobbyIconsPreloaded, icons));
}

void ApplicationBootstrapper::handleLobbyIconsPreloaded(engine::Object*) {
    // Without this test a late answer would push the new start past a step that isn't done. The
    // direct call for "nothing to preload" passes it, as the substate is still LobbyIcons then.
    if (substate != Step::LobbyIcons)
        return;  // the start has begun anew meanwhile
    log("<boot> all required lobby icons preloaded");
    setNextBootstrapStartedSubstate();
}

/// What greets a new player, or null.
static const EventMessageData* findWelcomeBonus() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* messages = player ? player->getMessages() : nullptr;
    if (TargetAppUtils::shouldSkipWelcomeBonusInBootstrapper || !messages)
        return nullptr;
    // The first message that is for a new user, has data and asks for the intro wins; later ones
    // are ignored.
    for (const auto* message : messages->all<EventMessage>())
        if (message->isNewUser() && message->getData() && message->getData()->getShowIntro())
            return message->getData();
    return nullptr;
}

void ApplicationBootstrapper::checkForWelcomeBonus(float) {
    constexpr double untilPresentation = 0.2;
    log("<boot> checkForWelcomeBonus called");
    // The usual case for a returning player: no bonus, so the step is over at once.
    if (!findWelcomeBonus())
        return setNextBootstrapStartedSubstate();
    // The spinner covers the 0.2 seconds until the popup. presentWelcomeBonus() takes it back, and
    // the two calls must stay in balance or the spinner's count is off.
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Welcome bonus available");
    startUpScheduler()->scheduleSelectorOnce(&ApplicationBootstrapper::presentWelcomeBonus, this, untilPresentation,
                                             false);
}

void ApplicationBootstrapper::presentWelcomeBonus(float) {
    // The message is looked up anew, since nothing is kept from the check before the delay. The
    // closing time is turned into a float before the division, so 2500 ms become 2.5 seconds and
    // not 2.
    if (const auto* bonus = findWelcomeBonus())
        locator()->getGUIManager()->presentWelcomeBonusPopupLayer(
            this, bonus->getPlayWelcomeAnimation(), static_cast<float>(bonus->getAutoCloseWelcomeBonusMS()) / 1000);
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("Welcome Bonus presented");
}

// The start goes on as soon as the intro has been shown, while the popup may still be open.
void ApplicationBootstrapper::welcomeBonusPopupLayerIntroShown() {
    log("<boot> welcomeBonusPopupLayerIntroShown called");
    setNextBootstrapStartedSubstate();
}

// Only tells the listeners. Advancing here as well would move the start on twice for one popup.
void ApplicationBootstrapper::welcomeBonusPopupLayerDidClose() {
    log("<boot> welcomeBonusPopupLayerDidClose called");
    listeners.notify(&ApplicationBootstrapperListener::onWelcomeBonusPopupClosed);
}
