#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/ColorProtocol.h"

/// A point of a layout that others follow, for example to fly tokens there. Above the scene it draws a framed square
/// with a dot in its own colour and opacity, so that a visible opacity shows where it is.
class TrackablePointNode : public engine::ColoredNode {
public:
    /// The marker's side is a part of the screen's height, the dot's side a part of the marker's.
    static TrackablePointNode* create(engine::Color4 color, float sizeToScreenHeightRatio = 0.1f,
                                      float centerRatio = 0.1f);
    virtual bool init(engine::Color4 color, float sizeToScreenHeightRatio, float centerRatio);

    void setColor(engine::Color3 color) override;
    void setOpacity(std::uint8_t opacity) override;
    void setPosition(engine::Point position) override;
    using ColoredNode::setPosition;
    void setParent(engine::Node* parent) override;
    void onEnter() override;
    void onExit() override;

private:
    void updateMarker();
    engine::Node* createMarker() const;

    WeakPointer<engine::Node> marker;
    float sizeRatio = 0;
    float frameRatio = 0;
    float centerRatio = 0;
};
