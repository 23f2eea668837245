#pragma once

#include "Classes/GUI/Popups/BaseGameEventPopupLayer.h"
#include "Classes/Play/Popups/GlowStars.h"
#include "Engine/Nodes/Sprite.h"

/// Announces a game's event with one picture in the middle of the screen, between light rays and twinkling stars.
class SpriteGameEventPopupLayer : public BaseGameEventPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(SpriteGameEventPopupLayer)
    using BaseGameEventPopupLayer::init;
    /// The tag is that of the picture's sheet; it may be null.
    virtual bool init(engine::String* spriteFrameName, engine::String* atlasDescriptorTag, float lifeDuration,
                      GameEventPopupLayerDelegate* delegate);

    // Before the popup is shown:

    /// The part of the screen's height that the picture takes.
    PLAIN_VALUE(float, SpriteScreenHeightRelativeScale, 1)
    PLAIN_VALUE(bool, Glows, false)
    /// Whether the rays are seen.
    PLAIN_VALUE(bool, Stars, false)

    engine::Sprite* getSprite() const { return sprite; }

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;

private:
    using Sprites = std::vector<WeakPointer<engine::Sprite>>;

    Sprites addSprites(const char* frameName, int count);
    void shine();
    static engine::Action* getStarRaySpriteAction();
    void showSprite();

    StrongPointer<engine::String> atlasDescriptorTag;
    StrongPointer<engine::String> spriteFrameName;
    Sprites starRaySprites;
    GlowStars glowStars;
    WeakPointer<engine::Sprite> sprite;
};
