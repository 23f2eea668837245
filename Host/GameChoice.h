#pragma once

class QuellarGameSceneLayer;
namespace engine {
class MenuItem;
}

namespace host {

/// The button by which a game itself makes the player choose while a round runs: it is in none of the bars around the
/// game. Null for none.
engine::MenuItem* findChoice(const QuellarGameSceneLayer* game);

}  // namespace host
