/*
 * Holds the cheat that the next spin asks for. registerGlobalFlagObserver() answers through
 * getGlobalFlag(), so a new observer starts from the same value that a direct query gives.
 */
#include "Classes/GUI/Layers/ControlSystems/DebugPanel/DebugInfoController.h"

#include "Engine/Base/Unfinished.h"

void DebugInfoController::registerLocalFlag(const char*, engine::Object*, std::function<bool()>,
                                            std::function<void(bool)>) {
    UNFINISHED("local debug flags");
}

void DebugInfoController::setDebugInfo(const char*, engine::Object*, engine::Object*) {
    UNFINISHED("debug values");
}

bool DebugInfoController::getGlobalFlag(const char*) {
    UNFINISHED("global debug flags");
    return false;
}

bool DebugInfoController::registerGlobalFlagObserver(const char* flagName, engine::Object*, engine::Selector<bool>) {
    UNFINISHED("observers of global debug flags");
    return getGlobalFlag(flagName);
}

void DebugInfoController::setActiveCheat(const engine::String* cheat) {
    // Stores a new string made from the text instead of sharing the caller's object; null clears
    // the cheat.
    activeCheat = cheat ? engine::String::create(cheat->getText()) : nullptr;
    if (cheat)
        setDebugInfo("ActiveCheat", engine::String::create(cheat->getText()), activeCheat);
}
