#pragma once

#include "Classes/Play/FallingItems/MatrixItemSprite.h"
#include "Classes/Resources/Film.h"
#include "Engine/Math/Easing.h"

/// An item that plays films, and moves as the table of its game says. In the names of pictures, each "%s" stands for
/// the item's name.
class AnimatedItemSprite : public MatrixItemSprite {
public:
    struct Motion {
        bool stretchesWhileAppearing = false;
        float landingHop = 0;  // in heights of the item; below 0 it dips
        engine::easing::Curve landingCurve = nullptr;
        Film idle;  // special items have none
    };
    explicit AnimatedItemSprite(const Motion& motion) : ownMotion(motion) {}

    engine::Action* getAdditionalAppearingAction(float duration) override;
    engine::Action* getPostFallingAction(bool appearing, float duration) override;
    void performIdleAnimation() override;
    /// At that speed, and perhaps the first half alone.
    void performIdleAnimation(float delay, float speed, bool half);

protected:
    engine::Action* play(Film film) const;
    engine::Action* hop(float height, float duration) const;
    /// Moves the anchor to that part of the height, and leaves the item where it is on the screen.
    void moveAnchorTo(float height);

    /// Pieces of a picture fly off from the item's middle, and stay when the item goes.
    struct Explosion {
        unsigned pieces;
        float speed;
        engine::Point gravity = {};
    };
    void explode(const Explosion& explosion, engine::SpriteFrame* picture) const;

    // ---- Sprites over the item, as large and in its middle

    /// An empty one plays effects.
    engine::Sprite* addOverlay(const char* frameFormat = nullptr);
    /// After the delay; then the sprite is hidden.
    static void playOnce(engine::Sprite* overlay, engine::Action* frames, float delay = 0);
    // At once.
    static engine::Action* hide();
    static engine::Action* show();

private:
    std::string fill(TextView format) const;

    const Motion& ownMotion;
};
