#pragma once

#include "Engine/Math/Color.h"

/// The mini game of the social cashback: players around a table pick pots in turn.
namespace SCMGVurivezuriVavur {

/// The seats by the colours of their players.
enum class PlayerType { Red, Purple, Blue, Yellow };

inline constexpr engine::Color3 playerColors[] = {{254, 7, 54}, {249, 33, 201}, {0, 176, 255}, {255, 255, 0}};
/// As the names of pictures have them.
inline constexpr const char* colorNames[] = {"red", "purple", "blue", "yellow"};

inline engine::Color3 colorOf(PlayerType type) {
    return playerColors[static_cast<int>(type)];
}
inline const char* colorNameOf(PlayerType type) {
    return colorNames[static_cast<int>(type)];
}

}  // namespace SCMGVurivezuriVavur
