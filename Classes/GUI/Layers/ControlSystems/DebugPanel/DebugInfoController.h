#pragma once

#include <functional>

#include "Classes/Model/Properties.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"

/// The registry of developer switches and diagnostics that the debug panel shows.
class DebugInfoController : public engine::Object {
public:
    /// Shows a boolean of `target`, which is held weakly: the entry goes with it. Read-only without a setter.
    void registerLocalFlag(const char* flagName, engine::Object* target, std::function<bool()> getter,
                           std::function<void(bool)> setter);
    /// Shows a value, under a name, as long as its owner lives.
    void setDebugInfo(const char* infoKey, engine::Object* value, engine::Object* owner);
    /// A switch of all the application; off until the panel turns it on.
    static bool getGlobalFlag(const char* flagName);
    /// The target, which is held weakly, hears each new value; answers the present one.
    bool registerGlobalFlagObserver(const char* flagName, engine::Object* target,
                                    engine::Selector<bool> updateSelector);

    /// What the next spin asks of the server; null for nothing.
    engine::String* getActiveCheat() const { return activeCheat; }
    void setActiveCheat(const engine::String* cheat);
    PLAIN_VALUE(bool, KeepActiveCheatAfterSpin, false)

private:
    StrongPointer<engine::String> activeCheat;
};
