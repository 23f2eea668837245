#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/ControlButton.h"
#include "Engine/Nodes/Sprite.h"

class CheckBoxControlDelegate {
public:
    virtual ~CheckBoxControlDelegate() = default;
    virtual void checkBoxClicked(bool isChecked) = 0;
};

/// A button that each press checks or clears. Its two pictures fill it.
class CheckBoxControl : public engine::ControlButton {
public:
    /// At first it is not checked.
    static CheckBoxControl* create(engine::Sprite* checked, engine::Sprite* unchecked);
    using ControlButton::init;
    virtual bool init(engine::Sprite* checked, engine::Sprite* unchecked);

    virtual bool getIsChecked() const { return isChecked; }
    /// Doesn't tell the delegate.
    virtual void setIsChecked(bool check);
    virtual engine::Sprite* getCheckedSprite() const { return checkedSprite; }
    virtual void setCheckedSprite(engine::Sprite* sprite);
    virtual engine::Sprite* getUncheckedSprite() const { return uncheckedSprite; }
    virtual void setUncheckedSprite(engine::Sprite* sprite);
    virtual CheckBoxControlDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(CheckBoxControlDelegate* newDelegate) { delegate = newDelegate; }

    /// Presses in that area of its parent count as well: what is written beside the box.
    void setReach(const engine::Rect& area);
    using ControlButton::setContentSize;
    void setContentSize(const engine::Size& size) override;
    /// After changes of the pictures from outside.
    virtual void updateBackroundSpriteScale() { layout(); }

private:
    void checkBoxClicked(engine::Object* sender, unsigned event);
    void reachClicked(engine::Object* sender, unsigned event);
    void showPicture();

    bool isChecked = false;
    StrongPointer<engine::Sprite> checkedSprite;
    StrongPointer<engine::Sprite> uncheckedSprite;
    WeakInterface<CheckBoxControlDelegate> delegate;
};
