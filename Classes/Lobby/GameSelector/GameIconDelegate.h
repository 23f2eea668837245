#pragma once

class GameZone;
enum class GameZoneStatus;
namespace engine {
class Object;
}

/// The owner of game icons hears what the player does with them. The user object is what it gave the icon.
class GameIconDelegate {
public:
    virtual ~GameIconDelegate() = default;
    virtual void gameIconSelected(GameZone*, GameZoneStatus, engine::Object* /*userObject*/) {}
    virtual void gameIconReceivedLongTouch(GameZone*) {}
    virtual void gameIconCanceled(GameZone*) {}
    virtual void gameIconRemoved(GameZone*, engine::Object* /*userObject*/) {}
};
