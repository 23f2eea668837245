#pragma once

#include "Engine/Nodes/PercentageProtocol.h"
#include "Engine/Nodes/Sprite.h"

namespace engine {

/// Shows a part of a sprite, from 0 to 100 percent of it.
class ProgressTimer : public WithColor<Node>, public PercentageProtocol {
public:
    enum class Type {
        Radial,  // a clock's hand uncovers it, starting upwards
        Bar,     // it grows from the midpoint along one axis or both
    };

    static ProgressTimer* create(Sprite* sprite);
    virtual bool init(Sprite* newSprite);

    /// Not a child; its colour, opacity, flips and blending show.
    Sprite* getSprite() const { return sprite; }
    virtual void setSprite(Sprite* newSprite);

    void setType(Type newType) { type = newType; }

    float getPercentage() const override { return percentage; }
    /// Held between 0 and 100.
    void setPercentage(float percent) override;

    /// Where the hand turns or the bar grows from, in fractions of the size.
    void setMidpoint(Point fractions);
    /// How much of each axis goes with the percentage: (1, 0) changes the width alone.
    void setBarChangeRate(Point rate) { barChangeRate = rate; }
    /// The hand turns counterclockwise.
    void setReverseDirection(bool reverse) { reversed = reverse; }

    void draw() override;

private:
    using Node::init;
    void drawBar() const;
    void drawRadial() const;
    Vertex cornerAt(Point place) const;

    Retained<Sprite> sprite;
    Type type = Type::Radial;
    float percentage = 0;
    Point midpoint{0.5f, 0.5f};
    Point barChangeRate{1, 1};
    bool reversed = false;
};

}  // namespace engine
