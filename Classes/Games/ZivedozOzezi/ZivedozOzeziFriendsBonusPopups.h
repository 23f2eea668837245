/*
 * Two popups that keep all behaviour of their base classes and change only the settings section
 * from which the interface file and its type are read.
 */
#pragma once

#include "Classes/Play/Popups/FreeSpinsSummaryPopupLayer.h"
#include "Classes/Play/Popups/ScatterRoundsWelcomePopupLayer.h"

// The usual popups of free rounds in the looks of those with friends.

class ZivedozOzeziFriendsBonusWelcomePopupLayer : public ScatterRoundsWelcomePopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZivedozOzeziFriendsBonusWelcomePopupLayer)

    engine::String* getInterfaceFileName() const override {
        // Name and type come from the same section, so a new layout file of another kind needs
        // both keys changed together.
        return getSettings("FriendsBonusWelcome")->getString(engine::String::create(), "InterfaceFileName");
    }
    engine::String* getInterfaceType() const override {
        // Without an InterfaceType key the file counts as "ccb".
        return getSettings("FriendsBonusWelcome")->getString(engine::String::create("ccb"), "InterfaceType");
    }
};

class ZivedozOzeziFriendsBonusSummaryPopupLayer : public FreeSpinsSummaryPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(ZivedozOzeziFriendsBonusSummaryPopupLayer)

    engine::String* getInterfaceFileName() const override {
        // Read from a section apart from the welcome popup's, so each of the two can have its own
        // layout.
        return getSettings("FriendsBonusSummary")->getString(engine::String::create(), "InterfaceFileName");
    }
    engine::String* getInterfaceType() const override {
        return getSettings("FriendsBonusSummary")->getString(engine::String::create("ccb"), "InterfaceType");
    }
};
