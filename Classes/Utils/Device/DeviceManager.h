#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/WaitingCaller.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Geometry.h"

class UpdateDeviceSettingsResult;

enum InternetConnectionType {
    InternetConnectionTypeUnknown,  // nothing heard yet
    InternetConnectionTypeOffline,
    InternetConnectionTypeWiFi,
    InternetConnectionTypeCellular,
};

class DeviceManagerObserver {
public:
    virtual ~DeviceManagerObserver() = default;
    virtual void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) = 0;
};

/// All that the Java layer knows of the device: who and what it is, how it is connected, how its screen is cut.
///
/// Of each kind of request one waits for its answer: a new one takes the place of the old one.
class DeviceManager : public engine::Object {
public:
    /// Gets whether it worked, and the token or id that was asked for.
    using TokenSelector = engine::Selector<bool, engine::String*>;

    /// Asks for the connection at once; from then on the Java layer tells every change.
    DeviceManager();
    ~DeviceManager() override;

    /// The facts of the device; the selector gets its id.
    void requestDeviceToken(engine::Object* target, TokenSelector selector);
    /// Without a target the waiting one gets the token.
    void requestPushToken(engine::Object* target, TokenSelector selector);
    void pushTokenWasNotRequested() { setPushToken(engine::String::create()); }
    /// These two tell the server first.
    void registerForRemoteNotifications(engine::Object* target, TokenSelector selector);
    void unregisterFromRemoteNotifications(engine::Object* target, TokenSelector selector);

    /// `config` may be null. The selector is called whatever the answer; a pass is kept in the settings.
    void executeAgeGateCheck(engine::String* config, engine::Object* target, engine::CallSelector selector);
    void executeSafeInsetAreaCheck(engine::Object* target, engine::CallSelector selector);

    /// Lets the screens heed the inset that the check has found.
    void updateInsets();
    /// Whether the screen has an inset.
    bool getDeviceInset() const { return hasDeviceInset; }
    /// Left, right, top and bottom as x, y, width and height; none on a tablet.
    engine::Rect getDeviceInsetRect() const;
    /// What the inset leaves of the screen's width.
    float getDeviceGlobalScale() const { return deviceGlobalScale; }

    void appConfigDataReceived(engine::Object* node, engine::Dictionary* data);
    /// Reports to the server that the vendor's identifier isn't what it was.
    void handleDeviceIdChange();

    InternetConnectionType getInternetConnectionType() const { return internetConnectionType; }
    void addObserver(DeviceManagerObserver* observer) { observers.add(observer); }
    void removeObserver(DeviceManagerObserver* observer) { observers.remove(observer); }
    void notifyObserversInternetConnectionTypeChanged(InternetConnectionType type);

    PLAIN_OBJECT(engine::String, PushToken)
    PLAIN_OBJECT(engine::String, DeviceId)
    PLAIN_OBJECT(engine::String, PreviousIDFV)
    PLAIN_OBJECT(engine::String, CurrentIDFV)
    PLAIN_OBJECT(engine::String, Adref)
    PLAIN_OBJECT(engine::String, DeviceType)
    PLAIN_OBJECT(engine::String, OsVersion)
    PLAIN_OBJECT(engine::String, ApplicationVersion)
    PLAIN_OBJECT(engine::String, DeviceModel)
    PLAIN_OBJECT(engine::String, IpAddress)
    PLAIN_OBJECT(engine::String, AppConfigSuffix)  // of the general configuration's address
    PLAIN_OBJECT(engine::String, AndroidID)
    PLAIN_OBJECT(engine::Dictionary, NativeTimestamps)  // of the launch
    PLAIN_FLAG(DeviceNotificationsEnabled, true)

private:
    void networkStatusChanged(engine::Object* parameters);
    void deviceTokenReceived(engine::Object* parameters);
    void pushTokenReceived(engine::Object* parameters);
    void ageGateCheckPassed(engine::Object* message);
    void safeInsetAreaReceived(engine::Object* parameters);
    void keepFacts(const engine::Dictionary* facts);
    // In DeviceAtServer.cpp, as all that the server hears of.
    void startSession(const engine::String* timestamp);
    void registerServerSettingsUpdated(UpdateDeviceSettingsResult* result);
    void unregisterServerSettingsUpdated(UpdateDeviceSettingsResult* result);

    static constexpr const char* selectorsGroup = "DeviceManagerSelectors";

    WaitingCaller<bool, engine::String*> tokenCaller;
    WaitingCaller<> ageGateCaller;
    WaitingCaller<> insetCaller;
    InternetConnectionType internetConnectionType = InternetConnectionTypeUnknown;
    InterfacedWeakPool<DeviceManagerObserver> observers;
    engine::Rect deviceInset;
    bool hasDeviceInset = false;
    float deviceGlobalScale = 1;
};
