#pragma once

#include "Classes/Resources/Film.h"
#include "Classes/Utils/Nodes/FrameAnimationInfo.h"
#include "Engine/Forward.h"

/// Can bring its own sprite and its own frames; null for those that the description names.
class AnimationHelperDelegate {
public:
    virtual ~AnimationHelperDelegate() = default;
    virtual engine::Sprite* createStartSprite(FrameAnimationInfo* info) = 0;
    virtual engine::Animation* createAnimation(FrameAnimationInfo* info) = 0;
};

/// Where and when a film is seen.
struct FilmPlace {
    engine::Layer* layer = nullptr;
    engine::Point position{};
    int zOrder = 0;
    float scale = 1;  // of a film without a width
    float rotation = 0;
    bool flipsX = false;
    float delay = 0;            // before each round of one that repeats
    bool isSeenBefore = false;  // while that lasts
    bool runsBack = false;      // after it
    bool stays = false;         // else it is removed at its end
};

/// Plays animations of frames.
class AnimationHelper {
public:
    /// Shows a film on a layer, its first frame as wide as it says.
    static engine::Sprite* show(const Film& film, const FilmPlace& place);
    /// What show() shows, for whoever wants to be told of its end. Pauses of the film don't count.
    static FrameAnimationInfo* describe(const Film& film, const FilmPlace& place);
    /// Starts the animation and answers its sprite.
    static engine::Sprite* addFramesAnimation(FrameAnimationInfo* info, AnimationHelperDelegate* delegate = nullptr);
    /// One frame of it; the pattern has a placeholder for the number.
    static engine::Sprite* getAnimationSprite(const engine::String* pattern, int index);
};
