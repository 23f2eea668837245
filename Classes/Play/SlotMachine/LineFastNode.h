#pragma once

#include <vector>

#include "Classes/Play/SlotMachine/LineFast.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Render/Renderer.h"

/// A smooth line through points. Its colours are fixed when it is made: later changes of colour and opacity don't show.
class LineFastNode : public engine::WithColor<engine::Layer>, public engine::BlendProtocol {
public:
    /// As large as the window, without points.
    static LineFastNode* create();
    static LineFastNode* create(engine::Color4 color, float width, float height, float halfWidth,
                                const engine::Point* points, int count);
    virtual bool initWithColor(engine::Color4 color);

    void changeWidth(float width) { setContentSize(width, getContentSize().height); }
    void changeHeight(float height) { setContentSize(getContentSize().width, height); }
    void changeWidthAndHeight(float width, float height) { setContentSize(width, height); }

    engine::BlendFunction getBlendFunction() const override { return blendFunction; }
    void setBlendFunction(engine::BlendFunction function) override { blendFunction = function; }
    void draw() override;

protected:
    bool init(engine::Color4 color, float width, float height, const LineFastStrip& strip);
    static std::vector<LineFastPoint::Vector> line(const engine::Point* points, int count);

private:
    using engine::Layer::init;

    std::vector<engine::Vertex> corners;
    engine::BlendFunction blendFunction;
};

/// The same with a core of even colour and a band beside it in which it fades.
class LineFastNodeSmoothWidth : public LineFastNode {
public:
    static LineFastNodeSmoothWidth* create();
    /// The second colour changes nothing.
    static LineFastNodeSmoothWidth* create(engine::Color4 color, engine::Color4 secondColor, float width, float height,
                                           float coreWidth, float featherWidth, const engine::Point* points, int count);
};
