#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Actions/Action.h"
#include "Engine/Math/Geometry.h"

namespace engine {
class SpriteMenuItem;
class Sprite;
}  // namespace engine

/// Shows one sprite's picture in another one, which keeps its size or gets the given one.
class CCSwapSpriteAction : public engine::InstantAction {
public:
    static CCSwapSpriteAction* create(engine::Sprite* source, engine::Sprite* destination,
                                      const engine::Size& size = {});

    virtual engine::Sprite* getSrcSprite() const { return source; }
    virtual void setSrcSprite(engine::Sprite* sprite);
    virtual engine::Sprite* getDstSprite() const { return destination; }
    virtual void setDstSprite(engine::Sprite* sprite);

    void update(float progress) override;
    engine::Object* copyWithZone() const override { return create(source, destination, size); }
    /// The same once more, without a size.
    engine::Action* reverse() const override { return create(source, destination); }

private:
    StrongPointer<engine::Sprite> source;
    StrongPointer<engine::Sprite> destination;
    engine::Size size;
};

/// Exchanges the pictures of a button that shows whether something is on. Its touch area stays.
void swapNormalWithSelectedStateSprites(engine::SpriteMenuItem* item);

/// How far `other` stands out from `own` on each side when both have the same centre, in fractions of `own`.
engine::Point getAnchorPointCenteredForTwoRects(const engine::Size& own, const engine::Size& other);
