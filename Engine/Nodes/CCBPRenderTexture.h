#pragma once

#include "Engine/Nodes/ColorProtocol.h"

namespace engine {

class RenderTexture;

/// A group of nodes that fades and is tinted as one picture, which cuts it to the node's size.
class CCBPRenderTexture : public ColoredNode {
public:
    static CCBPRenderTexture* create();
    CCBPRenderTexture();
    ~CCBPRenderTexture() override;

    /// What the picture is filled with before the group is drawn. Any part above 0 counts in full.
    Color3 getClearColor() const { return clearColor; }
    void setClearColor(Color3 color) { clearColor = color; }
    std::uint8_t getClearOpacity() const { return clearOpacity; }
    void setClearOpacity(std::uint8_t opacity) { clearOpacity = opacity; }

    /// There is no picture before this, so that reading a layout makes only one.
    void setReadingPropertiesFinished();
    /// Null for a node below one point.
    RenderTexture* getRenderTexture() const { return renderTexture; }

    using Node::setContentSize;
    void setContentSize(const Size& size) override;
    void visit() override;

protected:
    void displayedColorChanged() override;

private:
    void createRenderTexture();

    Retained<RenderTexture> renderTexture;
    Color3 clearColor = colors::black;
    std::uint8_t clearOpacity = 0;
    bool readingPropertiesFinished = false;
};

}  // namespace engine
