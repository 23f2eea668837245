#include "Classes/Utils/Device/DeviceManager.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Director/Director.h"

using engine::Dictionary;
using engine::String;

namespace {

/// The text under `key`, if `parameters` are a dictionary with one.
String* textIn(const engine::Object* parameters, const char* key) {
    const auto* dictionary = engine::cast<const Dictionary>(parameters);
    return dictionary ? dictionary->get<String>(key) : nullptr;
}

bool isTrue(const String* text) {
    return text && text->boolValue();
}

}  // namespace

DeviceManager::DeviceManager() {
    SendMessageForAnswer(selectorsGroup, "getNetworkStatus", &DeviceManager::networkStatusChanged, this);
}

DeviceManager::~DeviceManager() {
    NDKHelper::RemoveSelectorsInGroup(selectorsGroup);
}

// ---- The connection

void DeviceManager::networkStatusChanged(engine::Object* parameters) {
    const auto* status = textIn(parameters, "status");
    const std::string_view text = status ? std::string_view(status->getText()) : "";
    const auto type = text == "wifi"       ? InternetConnectionTypeWiFi
                      : text == "cellular" ? InternetConnectionTypeCellular
                                           : InternetConnectionTypeOffline;
    if (std::exchange(internetConnectionType, type) != type)
        notifyObserversInternetConnectionTypeChanged(type);
}

void DeviceManager::notifyObserversInternetConnectionTypeChanged(InternetConnectionType type) {
    observers.notify(&DeviceManagerObserver::deviceManagerInternetConnectionTypeChanged, type);
}

// ---- Tokens and facts

void DeviceManager::requestDeviceToken(engine::Object* target, TokenSelector selector) {
    tokenCaller = {target, selector};
    SendMessageForAnswer(selectorsGroup, "requestDeviceTokens", &DeviceManager::deviceTokenReceived, this);
}

void DeviceManager::deviceTokenReceived(engine::Object* parameters) {
    if (const auto* facts = engine::cast<Dictionary>(parameters))
        keepFacts(facts);
    tokenCaller.answer(isTrue(textIn(parameters, "success")), getDeviceId());
}

void DeviceManager::keepFacts(const Dictionary* facts) {
    static constexpr std::pair<const char*, void (DeviceManager::*)(String*)> setters[] = {
        {"pushToken", &DeviceManager::setPushToken},
        {"deviceId", &DeviceManager::setDeviceId},
        {"previous_IDFV", &DeviceManager::setPreviousIDFV},
        {"current_IDFV", &DeviceManager::setCurrentIDFV},
        {"adref", &DeviceManager::setAdref},
        {"osVersion", &DeviceManager::setOsVersion},
        {"applicationVersion", &DeviceManager::setApplicationVersion},
        {"deviceType", &DeviceManager::setDeviceType},
        {"ipAddress", &DeviceManager::setIpAddress},
        {"model", &DeviceManager::setDeviceModel},
        {"ANDROID_ID", &DeviceManager::setAndroidID},
    };
    for (const auto& [key, set] : setters)
        (this->*set)(facts->get<String>(key));
    if (DEBUG_USE_FAKE_DEVICE_ID)
        setDeviceId(String::create(FAKE_DEVICE_ID));
    if (!getAdref() || getAdref()->isEmpty())
        setAdref(String::create("app"));

    auto* suffix = facts->get<String>("config_suffix");
    if (suffix && !suffix->isEmpty() && suffix->getText() != "null")
        setAppConfigSuffix(suffix);

    auto* timestamps = facts->get<Dictionary>("timestamps");
    if (timestamps && !getNativeTimestamps()) {
        setNativeTimestamps(timestamps);
        if (const auto* opened = timestamps->get<String>("app_open"))
            startSession(opened);
    }

    const auto* notifications = facts->get<String>("deviceNotificationsEnabled");
    if (notifications && !notifications->isEmpty())
        setDeviceNotificationsEnabled(notifications->getText() == "true");

    if (auto* hash = facts->get<String>("AndroidKeyHash"))
        locator()->getControllers()->getDebugInfoController()->setDebugInfo("AndroidKeyHash", hash, this);
}

void DeviceManager::requestPushToken(engine::Object* target, TokenSelector selector) {
    if (target)
        tokenCaller = {target, selector};
    SendMessageForAnswer(selectorsGroup, "registerForNotifications", &DeviceManager::pushTokenReceived, this);
}

void DeviceManager::pushTokenReceived(engine::Object* parameters) {
    if (parameters)
        setPushToken(textIn(parameters, "pushToken"));
    tokenCaller.answer(isTrue(textIn(parameters, "success")), getPushToken());
}

void DeviceManager::appConfigDataReceived(engine::Object*, Dictionary* data) {
    if (auto* suffix = textIn(data, "config_suffix"))
        setAppConfigSuffix(suffix);
}

// ---- The age gate

void DeviceManager::executeAgeGateCheck(String* config, engine::Object* target, engine::CallSelector selector) {
    ageGateCaller = {target, selector};
    auto* parameters = Dictionary::create();
    parameters->setObject(config, "ageGateConfig");
    SendMessageForAnswer(selectorsGroup, "executeAgeGateCheck", &DeviceManager::ageGateCheckPassed, this, parameters);
}

void DeviceManager::ageGateCheckPassed(engine::Object* message) {
    const auto* text = engine::cast<String>(message);
    const auto* parsed = text ? CCJSONConverter::sharedConverter()->dictionaryFrom(text->getText()) : nullptr;
    if (const auto* parameters = parsed ? parsed->get<Dictionary>("calling_method_params") : nullptr) {
        const auto* result = parameters->get<String>("result");
        if (result && result->intValue() == 1) {
            engine::log("age gate passed and saved!");
            SettingsManager::userHasPassedAgeGateCheck();
        } else {
            engine::log("age gate skipped!");
        }
    }
    ageGateCaller.answer();
}

// ---- The screen's inset

void DeviceManager::executeSafeInsetAreaCheck(engine::Object* target, engine::CallSelector selector) {
    insetCaller = {target, selector};
    SendMessageForAnswer(selectorsGroup, "safeInsetArea", &DeviceManager::safeInsetAreaReceived, this);
}

void DeviceManager::safeInsetAreaReceived(engine::Object* parameters) {
    const auto distance = [&](const char* side) {
        const auto* text = textIn(parameters, side);
        return text ? text->floatValue() : 0;
    };
    if (parameters)
        deviceInset = {distance("left"), distance("right"), distance("top"), distance("bottom")};
    insetCaller.answer();
}

void DeviceManager::updateInsets() {
    const auto [left, right] = deviceInset.origin;
    deviceGlobalScale = 1 - (left + right) / engine::Director::sharedDirector()->getWinSize().width;
    hasDeviceInset = hasDeviceInset || deviceGlobalScale != 1;
}

engine::Rect DeviceManager::getDeviceInsetRect() const {
    return locator()->getDeviceTypeRulePolicy()->isTablet() ? engine::Rect() : deviceInset;
}
