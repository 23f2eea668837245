#pragma once

#include "Engine/Base/Array.h"
#include "Engine/Math/Color.h"
#include "Engine/Nodes/Node.h"

namespace engine {

/// Colour and opacity of what can be tinted and faded. Plain nodes don't have them.
///
/// What is displayed is the own value times the parent's displayed one, where the parent cascades.
class ColorProtocol {
public:
    virtual ~ColorProtocol() = default;

    virtual Color3 getColor() const = 0;
    virtual void setColor(Color3 color) = 0;
    virtual Color3 getDisplayedColor() const = 0;
    virtual bool isCascadeColorEnabled() const = 0;
    virtual void setCascadeColorEnabled(bool enabled) = 0;
    virtual void updateDisplayedColor(Color3 parentColor) = 0;

    virtual std::uint8_t getOpacity() const = 0;
    virtual void setOpacity(std::uint8_t opacity) = 0;
    virtual std::uint8_t getDisplayedOpacity() const = 0;
    virtual bool isCascadeOpacityEnabled() const = 0;
    virtual void setCascadeOpacityEnabled(bool enabled) = 0;
    virtual void updateDisplayedOpacity(std::uint8_t parentOpacity) = 0;
};

/// What blends with the picture below it in a way of its own.
class BlendProtocol {
public:
    virtual ~BlendProtocol() = default;
    virtual BlendFunction getBlendFunction() const = 0;
    virtual void setBlendFunction(BlendFunction function) = 0;
};

/// Gives the node class `Base` a colour and an opacity.
template <class Base>
class WithColor : public Base, public ColorProtocol {
public:
    Color3 getColor() const override { return color; }
    void setColor(Color3 newColor) override;
    Color3 getDisplayedColor() const override { return displayedColor; }
    bool isCascadeColorEnabled() const override { return cascadesColor; }
    void setCascadeColorEnabled(bool enabled) override;
    void updateDisplayedColor(Color3 parentColor) override;

    std::uint8_t getOpacity() const override { return opacity; }
    void setOpacity(std::uint8_t newOpacity) override;
    std::uint8_t getDisplayedOpacity() const override { return displayedOpacity; }
    bool isCascadeOpacityEnabled() const override { return cascadesOpacity; }
    void setCascadeOpacityEnabled(bool enabled) override;
    void updateDisplayedOpacity(std::uint8_t parentOpacity) override;

    void setParent(Node* newParent) override;

protected:
    /// Runs after the displayed colour or opacity changed.
    virtual void displayedColorChanged() {}

private:
    Color3 parentColor() const;
    std::uint8_t parentOpacity() const;

    Color3 color;
    Color3 displayedColor;
    std::uint8_t opacity = 255;
    std::uint8_t displayedOpacity = 255;
    bool cascadesColor = false;
    bool cascadesOpacity = false;
};

/// A container that can be tinted and faded as a whole.
class ColoredNode : public WithColor<Node> {
public:
    static ColoredNode* create();
};

}  // namespace engine
