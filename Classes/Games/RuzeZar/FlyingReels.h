#pragma once

#include <functional>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Node.h"

/// The reels and what belongs to them, which fly up out of the screen and come down again. What needs them waits until
/// they are down.
class FlyingReels : public engine::Node {
public:
    using Closure = std::function<void()>;

    /// `reels` is the layout with their timelines; it may be null. All nodes rise by the height. A child of the scene.
    static FlyingReels* create(engine::Node* scene, engine::Node* reels, const std::vector<engine::Node*>& others,
                               float height);
    /// At once, from wherever the others belong.
    void placeAbove(const engine::String* timeline);
    void rise(const engine::String* timeline, Closure ended);
    /// Answers the seconds until they are down.
    float drop(const engine::String* timeline, Closure ended);
    bool areDown() const { return isDown; }
    /// At once where they are.
    void whenDown(Closure begin);

private:
    struct Part {
        WeakPointer<engine::Node> node;
        engine::Point home;
    };
    float move(const engine::String* timeline, Closure ended);
    void arrive(float);

    WeakPointer<engine::Node> reels;
    std::vector<Part> parts;
    std::vector<Closure> waiting;
    Closure arrived;
    float height = 0;
    bool isDown = true;
    bool isLanding = false;
};
