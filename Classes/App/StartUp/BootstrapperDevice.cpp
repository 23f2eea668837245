/*
 * Carries the start from the device token through the general configuration and the age gate to
 * the version check. Each step either has its answer at hand or hands a member function to a
 * service and waits; both ways meet in the same continuation, which calls
 * setNextBootstrapStartedSubstate(). The age gate and the version check read generalConfiguration
 * without testing it, so the configuration step has to come first. The only failure that stops the
 * sequence here is a missing configuration, which goes to failStep().
 */
#include "Classes/App/StartUp/ApplicationBootstrapper.h"

#include <array>
#include <sstream>

#include "Classes/App/StartUp/StartUpEvents.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/SmallEntities.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Credentials.h"
#include "Classes/Server/Requestors/GeneralConfigurationRequestor.h"
#include "Classes/Server/Transport/FetcherConnector.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/LazyService.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/NotificationCenter.h"

using engine::log;
using engine::String;

void ApplicationBootstrapper::requestDeviceToken() {
    log("<boot> requestDeviceToken called");
    auto* device = locator()->getDeviceManager();
    // A known id goes through the same callback as a fresh one, so the launch times are reported
    // on both ways.
    if (device->getDeviceId())
        deviceTokenReceived(true, device->getDeviceId());
    else
        device->requestDeviceToken(this, &ApplicationBootstrapper::deviceTokenReceived);
}

// Neither argument is read: the start goes on to the configuration even if the device gave no
// token.
void ApplicationBootstrapper::deviceTokenReceived(bool, String*) {
    log("<boot> deviceTokenReceived called");
    // Values that aren't strings are passed over. Emptying the dictionary afterwards keeps a
    // repeated step from reporting the same times again.
    if (auto* times = locator()->getDeviceManager()->getNativeTimestamps()) {
        for (const auto& entry : *times)
            if (const auto* time = engine::cast<String>(entry.value))
                locator()->getVizidTracker()->trackTimestampEvent(entry.key.c_str(), time->longLongValue());
        times->removeAllObjects();
    }
    // Zero stands for "nothing to report"; storing it after the event makes this a single report
    // for each stored time.
    if (const auto time = SettingsManager::getEnginePartLaunchTimestamp(); time > 0) {
        locator()->getVizidTracker()->trackTimestampEvent("common_engine_start", time);
        SettingsManager::setEnginePartLaunchTimestamp(0);
    }
    setNextBootstrapStartedSubstate();
}

void ApplicationBootstrapper::requestGeneralConfiguration() {
    log("<boot> requestGeneralConfiguration called");
    // A configuration that is already held is kept, so running this step again costs no request.
    if (generalConfiguration)
        return setNextBootstrapStartedSubstate();
    trackStartUp("appconfig_get");
    locator()->getGeneralConfigurationRequestor()->requestCofiguration(
        this, &ApplicationBootstrapper::generalConfigurationReceived);
}

void ApplicationBootstrapper::generalConfigurationReceived(GeneralConfiguration* configuration, DataRequestResultCode) {
    log("<boot> generalConfigurationReceived called");
    // Leaves before anything is stored, so the player's retry finds no configuration and asks for
    // it again.
    if (!configuration)
        return failStep("<boot>Failed to get general configuration!", "Failed to get General Configuration");
    // The stub replaces a configuration that has arrived, not one that failed to. The two switches
    // below then apply to whichever of them is in use.
    if (IS_USE_STUB_FOR_GENERAL_CONFIGURATION)
        configuration = GeneralConfiguration::createStub();
    if (DEBUG_FORCE_TOURNAMENTS_ENABLED)
        configuration->setTournamentsFeatureDisabled(false);
    if (DEBUG_FORCE_JACKPOTS_ENABLED)
        configuration->setJackpotsFeatureDisabled(false);
    // Must be stored before the step advances, because the following steps read the member and not
    // this argument.
    setGeneralConfiguration(configuration);
    trackStartUp("appconfig_success");
    locator()->getDeviceManager()->handleDeviceIdChange();
    auto* connector = locator()->getFetcherConnector();
    connector->setTimeoutForConnect(configuration->getRequestTimeoutSeconds());
    connector->setTimeoutForRead(configuration->getRequestResponseTimeoutSeconds());
    locator()->getSocialService()->initAdsSdk(configuration->getAdSdkKey());
    // The next step may begin inside this call, so those who hear the notification below can find
    // the start already further on.
    setNextBootstrapStartedSubstate();
    engine::NotificationCenter::sharedNotificationCenter()->postNotification("GeneralConfigurationReceived");
}

void ApplicationBootstrapper::executeAgeGateCheck() {
    log("<boot> executeAgeGateCheck called");
    // A player who has passed before isn't asked again; the device's check gets the same
    // continuation.
    if (SettingsManager::hasUserPassedAgeGateCheck())
        ageGatePassed();
    else
        locator()->getDeviceManager()->executeAgeGateCheck(generalConfiguration->getAgeGateConfiuration(), this,
                                                           &ApplicationBootstrapper::ageGatePassed);
}

void ApplicationBootstrapper::ageGatePassed() {
    log("<boot> ageGatePassed called");
    setNextBootstrapStartedSubstate();
}

/// Three numbers, or nothing.
static std::optional<std::array<int, 3>> versionNumbers(const std::string& text) {
    std::array<int, 3> numbers{};
    std::istringstream parts(text);
    std::string part;
    for (int& number : numbers) {
        if (!std::getline(parts, part, '.'))
            return {};
        number = String(part).intValue();
    }
    return numbers;
}

bool ApplicationBootstrapper::mayLogIn(const std::string& own, const std::string& required) {
    const auto ownNumbers = versionNumbers(own), requiredNumbers = versionNumbers(required);
    // Arrays compare number by number from the left, so 2.10.0 passes a required 2.9.5, which a
    // comparison as text would refuse. An unreadable version on either side doesn't lock the
    // player out.
    return !ownNumbers || !requiredNumbers || *ownNumbers >= *requiredNumbers;
}

bool ApplicationBootstrapper::isNewer(const std::string& latest, const std::string& own) {
    const auto latestNumbers = versionNumbers(latest), ownNumbers = versionNumbers(own);
    // Equal versions aren't newer, so the player isn't bothered when he is up to date.
    return latestNumbers && ownNumbers && *latestNumbers > *ownNumbers;
}

void ApplicationBootstrapper::checkForNewVersion() {
    log("<boot> checkForNewVersion called");
    const std::string own = textOf(SettingsManager::getAppVersion());
    const auto* version = generalConfiguration->getAppVersion(Credentials::thisPlatform);
    auto* manager = locator()->getGUIManager();
    // The required version is tested first: with own 1.2.0, required 1.3.0 and latest 1.4.0 both
    // tests would hold, and the popup that can be closed must not win. Without an entry for this
    // platform the start simply goes on.
    if (version && !mayLogIn(own, textOf(version->getRequiredVersion())))
        manager->presentNewVersionPopupLayer(true, nullptr);  // nothing leads on
    else if (version && isNewer(textOf(version->getLatestVersion()), own))
        manager->presentNewVersionPopupLayer(false, this);
    else
        setNextBootstrapStartedSubstate();
}

// Only the optional popup gets this object as its delegate above, so closing it is what continues
// the start.
void ApplicationBootstrapper::newVersionPopupLayerDidClose() {
    log("<boot> newVersionPopupLayerDidClose called");
    setNextBootstrapStartedSubstate();
}
