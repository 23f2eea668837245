#pragma once

#include "Classes/Utils/Configuration/GameSetting.h"

/// A setting of the section for mechanical machines: `MECHANICAL_SETTING(bool, hasBlurredReels, getBool, false,
/// "HasBlurredReels")`.
#define MECHANICAL_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", "MechanicalConfiguration", __VA_ARGS__)
/// A node that such a setting leads to.
#define MECHANICAL_NODE(Name, Container, ...) \
    GAME_NODE(engine::Node, Name, Container, "SlotMachine", "MechanicalConfiguration", __VA_ARGS__)
