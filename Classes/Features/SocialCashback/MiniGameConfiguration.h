#pragma once

#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

// What the classes of the social cashback's mini game read from their pack's configuration. They have
// getConfiguration().

/// A node of the layout; see LAZY_NODE_IN. What follows the name are the keys of the section with its tag path:
/// `MINI_GAME_NODE_IN(TopBarCCB, engine::Label, TitleLabel, "Game", "TagPaths", "TopBar")`.
#define MINI_GAME_NODE_IN(Container, Type, Name, ...) \
    LAZY_NODE_AT(Container, Type, Name,               \
                 getConfiguration()->getTagPath(nullptr, "MiniGame", "VurivezuriVavur", __VA_ARGS__, #Name))

/// getName(), which reads the value of that name once: `MINI_GAME_SETTING(float, FlyingSpeed, getFloat, 0, "Game")`.
#define MINI_GAME_SETTING(Type, Name, read, missing, ...) \
    GAME_SETTING(Type, get##Name, read, missing, "MiniGame", "VurivezuriVavur", __VA_ARGS__, #Name)
