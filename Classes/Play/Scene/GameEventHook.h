#pragma once

#include <algorithm>
#include <span>

#include "Classes/Model/Rounds/GameEvent.h"

/// What a scene does when the engine raises an event.
template <class Scene>
struct GameEventHook {
    QuellarGameEvent* event;
    void (*run)(Scene& scene);
};

/// Whether one of the hooks is for the event.
template <class Scene>
bool runHook(std::span<const GameEventHook<Scene>> hooks, const GameEvent* event, Scene& scene) {
    const auto hook = std::ranges::find(hooks, event, &GameEventHook<Scene>::event);
    if (hook != hooks.end())
        hook->run(scene);
    return hook != hooks.end();
}
