#pragma once

#include "Classes/Play/Popups/FreeSpinsSummaryPopupLayer.h"

/// Takes the place of the summary where free rounds have won nothing.
class DevorOvovaNoSummaryPopupLayer : public FreeSpinsSummaryPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(DevorOvovaNoSummaryPopupLayer)

    engine::String* getInterfaceFileName() const override {
        return getSettings("DevorOvovaNoSummary")->getString(engine::String::create(), "InterfaceFileName");
    }
    engine::String* getInterfaceType() const override {
        return getSettings("DevorOvovaNoSummary")->getString(engine::String::create("ccb"), "InterfaceType");
    }
};
