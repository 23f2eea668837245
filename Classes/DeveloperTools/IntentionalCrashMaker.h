#pragma once

#include "Classes/Utils/Objects/Pointers.h"

class DebugInfoController;

/// Ends the process.
class IntentionalCrash : public engine::Object {
public:
    void crash();
};

/// Lets developers test what a crash leads to. Three steps keep it from happening by accident: a global flag shows a
/// local one, which arms the maker, which adds the command.
class IntentionalCrashMaker : public engine::Object {
public:
    IntentionalCrashMaker();
    ~IntentionalCrashMaker() override;
    static IntentionalCrashMaker* getInstance();

    bool isArmed() const { return armed; }
    void setArmed(bool arm);
    /// Off replaces the instance by a fresh one.
    void onEnableChanged(bool enable);

private:
    static StrongPointer<IntentionalCrashMaker>& instance();

    WeakPointer<DebugInfoController> controller;
    StrongPointer<IntentionalCrash> armed;
    bool enabled = false;
};
