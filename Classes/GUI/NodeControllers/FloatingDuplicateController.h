#pragma once

#include <string>

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Base/ConfigurableLayout.h"

/// A copy of an element of the screen's bars above all popups, for the time in which rewards fly into it.
///
/// Its layout and its place are a section of "FloatingDuplicates". It lies in a container on the stage, which holds it
/// until hide() is over; without the container all operations do nothing.
class FloatingDuplicateController : public BaseLayer, public ConfigurableLayout {
public:
    CREATE_WITH_INIT_ARGUMENTS(FloatingDuplicateController)
    using BaseLayer::init;
    /// False, and a failed assertion, when there is no such section.
    virtual bool init(const char* sectionName);

    engine::Node* getNode() const { return container; }
    engine::ColorProtocol* getRGBA() const { return container; }

    virtual int getPunchAmount() const { return punchAmount; }
    /// Only an amount above 0 can be seen.
    virtual void setPunchAmount(int amount);

    virtual void setDesiredPosition(engine::Point position);
    virtual void setDesiredAnchorPoint(engine::Point anchorPoint);
    virtual void setInitialScale(float scale);
    /// What show() grows to.
    virtual void setMaximumScale(float scale) { maximumScale = scale; }

    /// Either fades, or the layouts' own timelines run.
    virtual void show(bool fade);
    virtual void hide(bool fade);

    // Where rewards fly to, on the screen.

    /// The place and the size that the section gives to the duplicate.
    engine::Rect getDesiredRect() const;
    /// The middle of the node that the layout copies; zero when the section names none.
    engine::Point getOriginalNodePoint() const { return middleOf("OriginalNode"); }
    engine::Point getTargetPoint() const { return middleOf("TargetNode"); }
    engine::Point getDestinationOffset() const;
    bool shouldShowDefaultAnimation() const;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override { return copyAtlasDescriptorTags(); }
    void createGUI() override;

private:
    engine::Point middleOf(const char* key) const;
    /// "Position" or "Size", of which parts grow with the screen's width, height and proportions.
    engine::Point onScreen(const char* key) const;
    void addContainer();
    void fadeGlow(float opacity);

    WeakPointer<engine::ColorLayer> container;
    int punchAmount = -1;
    float initialScale = 1;
    float maximumScale = 1.1f;
};
