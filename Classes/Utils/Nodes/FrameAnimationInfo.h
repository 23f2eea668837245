#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"
#include "Engine/Base/String.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

/// Describes an animation of a sprite by the frames of a sheet.
class FrameAnimationInfo : public engine::Object {
public:
    static FrameAnimationInfo* create() { return engine::autoreleased(new FrameAnimationInfo); }

    // ---- The sprite: one that is there already, or a new one at a place of a layer

    StrongPointer<engine::Sprite> startSprite;
    StrongPointer<engine::Layer> layer;
    engine::Point position;
    int zOrder = 0;
    float scale = 1;
    float rotate = 0;
    bool flipHorizontally = false;

    // ---- The frames

    /// With a placeholder for the number: "fx_%d.png".
    StrongPointer<engine::String> name;
    int startIndex = 0;
    int framesCount = 0;
    /// Seconds that each frame stays.
    float updateInterval = 0;

    // ---- The course

    float delay = 0;
    /// The sprite is hidden until then.
    bool delayBeforeFirstFrame = true;
    /// 0 for once.
    int repeatCount = 0;
    /// Once backwards at the end.
    bool reverse = false;
    /// Everything again and again; there is no end to reach.
    bool reapeatForever = false;
    bool removeOnCompletion = false;
    /// Called last, with the sprite.
    WeakPointer<engine::Object> target;
    engine::ObjectSelector completeAction;

    /// For whoever describes the animation.
    StrongPointer<engine::Object> payload;
};
