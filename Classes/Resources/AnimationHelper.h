#pragma once

#include "Classes/Utils/Nodes/FrameAnimationInfo.h"
#include "Engine/Forward.h"

/// Can bring its own sprite and its own frames; null for those that the description names.
class AnimationHelperDelegate {
public:
    virtual ~AnimationHelperDelegate() = default;
    virtual engine::Sprite* createStartSprite(FrameAnimationInfo* info) = 0;
    virtual engine::Animation* createAnimation(FrameAnimationInfo* info) = 0;
};

/// Plays animations of frames.
class AnimationHelper {
public:
    /// Starts the animation and answers its sprite.
    static engine::Sprite* addFramesAnimation(FrameAnimationInfo* info, AnimationHelperDelegate* delegate = nullptr);
    /// One frame of it; the pattern has a placeholder for the number.
    static engine::Sprite* getAnimationSprite(const engine::String* pattern, int index);
};
