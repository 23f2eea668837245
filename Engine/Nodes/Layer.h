#pragma once

#include "Engine/Input/Touch.h"
#include "Engine/Math/Color.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Node.h"

namespace engine {

class RenderTexture;

enum class TouchMode { AllAtOnce, OneByOne };

/// A node that can receive touches and keys. It starts as large as the window, its position being that of
/// its lower left corner.
class Layer : public Node, public TouchDelegate, public KeypadDelegate {
public:
    static Layer* create();
    bool init() override;
    ~Layer() override;

    bool isTouchEnabled() const { return touchEnabled; }
    /// Registered with the touch dispatcher while the layer runs.
    virtual void setTouchEnabled(bool enabled);
    virtual void setTouchMode(TouchMode mode);

    int getTouchPriority() const { return touchPriority; }
    virtual void setTouchPriority(int priority);
    /// The sum over this layer and all layers above it, held at the ends of int: what the dispatcher sorts by.
    int getSummedTouchPriority() const;
    /// One by one only: a claimed touch goes no further.
    virtual void setSwallowsTouches(bool swallows);

    /// While it is true, no button and no list inside the layer takes a touch.
    virtual bool isArriving() const { return false; }

    virtual void setKeypadEnabled(bool enabled);

    /// Tells the dispatcher about this layer; overriders choose another way to listen.
    virtual void registerWithTouchDispatcher();
    bool ccTouchBegan(Touch* touch) override;

    void onEnter() override;
    void onExit() override;

private:
    void unregister();
    void registerAnew();

    TouchMode touchMode = TouchMode::AllAtOnce;
    int touchPriority = 0;
    bool touchEnabled = false;
    bool swallowsTouches = true;
    bool keypadEnabled = false;
};

/// A layer filled with one colour.
class ColorLayer : public WithColor<Layer>, public BlendProtocol {
public:
    static ColorLayer* create(Color4 color);
    static ColorLayer* create(Color4 color, const Size& size);
    ColorLayer();
    ~ColorLayer() override;
    using Layer::init;
    virtual bool init(Color4 color, const Size& size);

    /// Draws the layer and its children into a picture first, which cuts them to its size, so that they fade as a
    /// whole.
    void enableRenderingToTexture(bool enable);
    bool renderingToTextureEnabled() const { return rendersToTexture; }
    using Layer::setContentSize;
    void setContentSize(const Size& size) override;

    BlendFunction getBlendFunction() const override { return blendFunction; }
    void setBlendFunction(BlendFunction function) override { blendFunction = function; }
    void visit() override;
    void draw() override;

protected:
    /// The colours of the corners: lower left, lower right, upper left, upper right.
    virtual void fillCornerColors(Color4 (&corners)[4]) const;
    /// The opacity to draw with: a picture fades by itself.
    std::uint8_t getDrawnOpacity() const { return renderTexture ? 255 : getDisplayedOpacity(); }
    void displayedColorChanged() override;

private:
    void createRenderTexture();

    Retained<RenderTexture> renderTexture;
    bool rendersToTexture = false;
    BlendFunction blendFunction{BlendFunction::SourceAlpha, BlendFunction::OneMinusSourceAlpha};
};

/// A layer that runs from one colour to another along a vector.
class GradientLayer : public ColorLayer {
public:
    static GradientLayer* create(Color4 start, Color4 end, Point vector = {0, -1});
    virtual bool init(Color4 start, Color4 end, Point vector);
    using ColorLayer::init;

    Color3 getStartColor() const { return getColor(); }
    void setStartColor(Color3 color) { setColor(color); }
    Color3 getEndColor() const { return endColor; }
    void setEndColor(Color3 color) { endColor = color; }
    std::uint8_t getStartOpacity() const { return startOpacity; }
    void setStartOpacity(std::uint8_t opacity) { startOpacity = opacity; }
    std::uint8_t getEndOpacity() const { return endOpacity; }
    void setEndOpacity(std::uint8_t opacity) { endOpacity = opacity; }
    Point getVector() const { return vector; }
    void setVector(Point direction) { vector = direction; }

protected:
    void fillCornerColors(Color4 (&corners)[4]) const override;

private:
    Color3 endColor = colors::black;
    std::uint8_t startOpacity = 255;
    std::uint8_t endOpacity = 255;
    Point vector{0, -1};
};

}  // namespace engine
