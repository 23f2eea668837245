#pragma once

#include <functional>
#include <map>
#include <string>

#include "Classes/DeveloperTools/OwnedEntries.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"

class BaseLayer;

/// A boolean inside some object, as the panel lists it.
class LocalDebugFlagInfo : public engine::Object {
public:
    LocalDebugFlagInfo(std::string_view name, engine::Object* target, bool readOnly);

    engine::String* getName() const { return name; }
    engine::Object* getTarget() const { return target; }
    bool isReadOnly() const { return readOnly; }

private:
    StrongPointer<engine::String> name;
    WeakPointer<engine::Object> target;
    bool readOnly;
};

/// A published text, as the panel lists it.
class DebugInfoData : public engine::Object {
public:
    DebugInfoData(std::string_view key, engine::String* value, engine::Object* owner);

    engine::String* getKey() const { return key; }
    engine::String* getValue() const { return value; }
    engine::Object* getOwner() const { return owner; }

private:
    StrongPointer<engine::String> key;
    StrongPointer<engine::String> value;
    WeakPointer<engine::Object> owner;
};

/// A command, as the panel lists it.
class DebugActionData : public engine::Object {
public:
    DebugActionData(engine::Object* owner, std::string_view description, std::function<void()> action);

    engine::String* getDescription() const { return description; }
    /// Does nothing once the object whose function it is has gone.
    const std::function<void()>& getAction() const { return action; }

private:
    WeakPointer<engine::Object> owner;
    StrongPointer<engine::String> description;
    std::function<void()> action;
};

/// The registry of developer switches and diagnostics that the debug panel shows.
///
/// Whoever has something to show registers it with an owner, mostly itself. Owners are held weakly: what they
/// registered goes with them. The same owner and name again replaces the entry.
class DebugInfoController : public engine::Object {
public:
    using LocalSelector = std::function<void()>;

    DebugInfoController();
    ~DebugInfoController() override;

    // ---- Switches of the whole application. A name that nobody used yet is a switch that is off.

    bool getGlobalFlag(const char* flagName);
    /// Observers hear of changes alone.
    void setGlobalFlag(const char* flagName, bool value);
    /// The target hears each new value; answers the present one.
    bool registerGlobalFlagObserver(const char* flagName, engine::Object* target,
                                    engine::Selector<bool> updateSelector);
    /// Back to what the application's configuration says.
    void resetGlobalFlags();
    /// The sorted names.
    engine::Array* getGlobalFlags();

    // ---- Booleans inside objects

    /// Read-only without a setter.
    void registerLocalFlag(const char* flagName, engine::Object* target, std::function<bool()> getter,
                           std::function<void(bool)> setter);
    /// LocalDebugFlagInfos.
    engine::Array* getLocalFlagsList();
    bool getLocalFlag(const LocalDebugFlagInfo* localFlag);
    void setLocalFlag(const LocalDebugFlagInfo* localFlag, bool value);

    // ---- Texts

    void setDebugInfo(const char* infoKey, engine::String* value, engine::Object* owner);
    /// DebugInfoDatas.
    engine::Array* getDebugInfo();

    // ---- Commands

    void registerDebugAction(const char* description, engine::Object* owner, engine::CallSelector selector);
    void registerDebugAction(const char* description, engine::Object* owner, LocalSelector function);
    /// DebugActionDatas.
    engine::Array* getDebugActions();

    // ---- Cheats

    /// What the open game accepts, with a "%d" for each number; it lasts as long as the acceptor. The arrays hold
    /// texts and may be null.
    void setCheatsFormat(engine::String* format, engine::Object* acceptor, engine::Array* items = nullptr,
                         engine::Array* descriptions = nullptr);
    /// Null when no game accepts cheats.
    engine::String* getCheatsFormat() const;
    engine::Array* getAllowedItems() const { return cheatsAcceptor ? allowedItems.getObject() : nullptr; }
    engine::Array* getItemDescriptions() const { return cheatsAcceptor ? itemDescriptions.getObject() : nullptr; }

    /// What the next spin asks of the server; null for nothing.
    engine::String* getActiveCheat() const { return activeCheat; }
    void setActiveCheat(const engine::String* cheat);
    PLAIN_VALUE(bool, KeepActiveCheatAfterSpin, false)

    // ---- The panel

    void showDebugPanel();
    bool isDebugPanelShown() const;
    void hideDebugPanel();
    /// For developers' accounts, or for everybody when the configuration says so. Answers whether it was allowed.
    bool showDebugPanelIfAllowed();

private:
    struct LocalFlag {
        std::function<bool()> getter;
        std::function<void(bool)> setter;
    };

    const LocalFlag* findLocalFlag(const LocalDebugFlagInfo* localFlag);
    void notifyObservers(std::string_view flagName, bool value);

    std::map<std::string, bool, std::less<>> globalFlags;
    OwnedEntries<engine::Selector<bool>> globalFlagObservers;
    OwnedEntries<LocalFlag> localFlags;
    OwnedEntries<StrongPointer<engine::String>> debugInfo;
    OwnedEntries<LocalSelector> debugActions;

    StrongPointer<engine::String> cheatsFormat;
    WeakPointer<engine::Object> cheatsAcceptor;
    StrongPointer<engine::Array> allowedItems;
    StrongPointer<engine::Array> itemDescriptions;
    StrongPointer<engine::String> activeCheat;
    WeakPointer<BaseLayer> debugPanel;
};
