#pragma once

#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"
#include "Engine/Math/Geometry.h"

/// Small stars that twinkle around the picture of a popup.
class GlowStars {
public:
    void add(engine::Node* popup, int zOrder = 0);
    /// Places a star somewhere in the area over the middle of its parent, and lets it twinkle. The later ones twinkle
    /// faster; they count from 1.
    static engine::Action* twinkle(engine::Node* star, const engine::Size& area, int number);
    /// Over the middle of the popup, until it goes after so many seconds.
    void twinkle(const engine::Size& area, float seconds) const;
    void clear() { stars.clear(); }

private:
    std::vector<WeakPointer<engine::Sprite>> stars;
};
