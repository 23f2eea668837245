#pragma once

#include <vector>

#include "Engine/Base/Selector.h"
#include "Engine/Base/Weak.h"
#include "Engine/Math/Geometry.h"
#include "Engine/Nodes/ColorProtocol.h"
#include "Engine/Nodes/Node.h"

namespace engine {

/// What can be pressed: it has one receiver and can be switched off.
class Targetable {
public:
    virtual ~Targetable() = default;
    virtual bool isEnabled() const = 0;
    virtual void setEnabled(bool enabled) = 0;
    /// Replaces the receiver, which is not held. The selector gets what was pressed.
    virtual void setTarget(Object* target, ObjectSelector selector) = 0;
};

/// A button of a menu. It shows nothing itself.
class MenuItem : public WithColor<Node>, public Targetable {
public:
    static MenuItem* create(Object* target = nullptr, ObjectSelector selector = nullptr);
    bool init() override;

    bool isEnabled() const override { return enabled; }
    void setEnabled(bool newEnabled) override { enabled = newEnabled; }
    void setTarget(Object* newTarget, ObjectSelector newSelector) override;

    /// An item without touches looks as before and doesn't react.
    bool isTouchEnabled() const { return touchEnabled; }
    virtual void setTouchEnabled(bool newEnabled) { touchEnabled = newEnabled; }

    /// Where the item takes touches, in its own space: its bounds until set, and again after each change of
    /// its size.
    const Rect& getTouchArea() const { return touchArea; }
    virtual void setTouchArea(const Rect& area) { touchArea = area; }
    /// The same in fractions of the item's size.
    void setTouchAreaRelatively(float x, float y, float width, float height);
    void setContentSize(const Size& size) override;
    using WithColor<Node>::setContentSize;
    /// Whether a touch at `point`, in the item's space, presses the item.
    virtual bool containsTouch(Point point) const { return touchArea.containsPoint(point); }

    bool isSelected() const { return pressed; }
    /// A finger is on the item.
    virtual void selected() { pressed = true; }
    /// The finger has left it.
    virtual void unselected() { pressed = false; }
    /// Tells the receiver, unless the item is disabled.
    virtual void activate();

private:
    Weak<Object> target;
    ObjectSelector selector;
    Rect touchArea;
    bool enabled = true;
    bool touchEnabled = true;
    bool pressed = false;
};

/// An item with a picture, and others for while it is pressed and while it is disabled. The item is as large
/// as the first one.
class SpriteMenuItem : public MenuItem {
public:
    static SpriteMenuItem* create(Node* normal, Node* selected = nullptr, Node* disabled = nullptr,
                                  Object* target = nullptr, ObjectSelector selector = nullptr);

    Node* getNormalImage() const { return normalImage; }
    virtual void setNormalImage(Node* image);
    Node* getSelectedImage() const { return selectedImage; }
    virtual void setSelectedImage(Node* image);
    Node* getDisabledImage() const { return disabledImage; }
    virtual void setDisabledImage(Node* image);

    /// Whether touches count only where the normal picture is not transparent.
    void setChecksTransparency(bool checks) { checksTransparency = checks; }
    bool containsTouch(Point point) const override;

    void setEnabled(bool enabled) override;
    void selected() override;
    void unselected() override;

private:
    void replaceImage(Retained<Node>& place, Node* image);
    void showImage();

    Retained<Node> normalImage;
    Retained<Node> selectedImage;
    Retained<Node> disabledImage;
    bool checksTransparency = false;
};

/// An item that goes on to its next state with each press. The items that are added to it are its states.
class ToggleMenuItem : public MenuItem {
public:
    static ToggleMenuItem* create(std::initializer_list<MenuItem*> states = {}, Object* target = nullptr,
                                  ObjectSelector selector = nullptr);

    int getSelectedIndex() const { return index; }
    /// Out of range does nothing.
    virtual void setSelectedIndex(int newIndex);
    MenuItem* getSelectedItem() const { return states.empty() ? nullptr : states[index]; }

    void setEnabled(bool enabled) override;
    void selected() override;
    void unselected() override;
    void activate() override;
    using MenuItem::addChild;
    void addChild(Node* child, int zOrder, int tag) override;

private:
    std::vector<MenuItem*> states;  // all of them children
    int index = 0;
};

}  // namespace engine
