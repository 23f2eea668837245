#pragma once

#include "Classes/GUI/Base/ConfigurableLayout.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

/// A popup whose content comes from a section of the configuration: layout, sprite sheets, timelines, and the menu that
/// closes it. Subclasses name their nodes with LAZY_NODE and fill them in initGUI() or updateGUI().
class GUIConfigurablePopupLayer : public BasePopupLayer, public ConfigurableLayout {
public:
    CREATE_WITH_INIT_ARGUMENTS(GUIConfigurablePopupLayer)

    /// The popup lies at the same part of the screen as its anchor point.
    virtual bool init(engine::Array* sectionPath, engine::Point anchorPoint);
    virtual bool init(engine::Array* sectionPath) { return init(sectionPath, {0.5f, 0.5f}); }
    virtual bool init(QuellarGameConfiguration* gameConfiguration, engine::Point anchorPoint);
    virtual bool init(QuellarGameConfiguration* gameConfiguration) { return init(gameConfiguration, {0.5f, 0.5f}); }

    /// Touches reach what lies under the popup.
    bool isTouchInterceptionOff() const;
    virtual bool lazyIsTouchInterceptionOff() const;
    /// Shown at once, as a part of another screen.
    bool isEmbedded() const;
    virtual bool lazyIsEmbedded() const;

    LAZY_NODE(engine::Menu, CloseMenu)
    virtual void closeClicked(engine::Object* sender);

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void changeTouchPriority() override;
    bool attemptPresentationAnimation() override;
    /// An embedded popup leaves the key to the screen that it is a part of.
    bool keyBackClicked() override { return !isEmbedded() && BasePopupLayer::keyBackClicked(); }
    engine::Point popupPosition() const override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    using BasePopupLayer::setPosition;
    /// Does nothing once the popup is tied to the node that the section names.
    void setPosition(engine::Point position) override;

protected:
    // For nodes of the layout, which may be missing.

    void connect(engine::Targetable* button, engine::ObjectSelector pressed);
    /// All buttons of a menu.
    void connectAll(const engine::Menu* menu, engine::ObjectSelector pressed);
    static void show(engine::Node* node, bool visible);
    static void setText(engine::LabelProtocol* label, const std::string& text);

private:
    bool initContent(engine::Point anchorPoint);
    /// Puts the node "AnchorNode" of the layout at the part of the screen where it lies in the layout.
    void anchorToScreen();

    LazyWrapper<bool> touchInterceptionOff;
    LazyWrapper<bool> embedded;
    bool anchored = false;
};
