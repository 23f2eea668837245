#pragma once

#include <string>

#include "Host/Server/SlotMachine.h"

namespace host {

/// A spin on its way.
struct SlotSpin {
    const SlotMachine& machine;
    const SlotMachine::Round& round;
    SlotMachine::Random& random;
    SlotMachine::Board board;
    SlotMachine::Json answer;  // once the board stands
    SlotMachine::Json& memory;
};

/// Makes its own part of a spin. The settings are those of the game's entry in the catalogue.
struct SlotFeature {
    using Json = SlotMachine::Json;

    /// Changes the board before its lines are counted. A wish makes the feature come.
    void (*prepare)(SlotSpin& spin, const Json& settings, bool isWished);
    void (*answer)(SlotSpin& spin, const Json& settings) = nullptr;
};

/// Throws for a name that isn't known: a misspelt catalogue shows at the start.
const SlotFeature& findSlotFeature(const std::string& name);

}  // namespace host
