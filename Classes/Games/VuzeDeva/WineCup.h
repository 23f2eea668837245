#pragma once

#include <optional>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Sprite.h"

/// A cup whose wine stands at a mark for each free round that is left.
class WineCup {
public:
    /// Any may be null.
    struct Nodes {
        engine::Node* meter = nullptr;  // as high as the cup, with the marks
        engine::Node* arrow = nullptr;
        engine::Node* surface = nullptr;
        engine::Node* mask = nullptr;  // cuts the wine off
        engine::Node* bubbles = nullptr;
    };
    explicit WineCup(const Nodes& nodes) : nodes(nodes) {}

    /// With marks for so many rounds, and at least five.
    void build(int rounds);
    /// The wine flows there. Marks above aren't seen; with -1 none is.
    void setLevel(int level);
    void hideMarks();
    /// One more than marks; 0 before it is built.
    int getLevelsCount() const { return static_cast<int>(levels.size()); }

private:
    std::vector<engine::Sprite*> getMarks() const;
    /// As wide as the cup is there.
    float getSurfaceScale(float height);

    Nodes nodes;
    std::vector<float> levels;  // heights
    std::vector<WeakPointer<engine::Sprite>> marks;
    std::optional<float> surfaceScale;
};
