#include "Classes/GUI/Widgets/CheckBoxControl.h"

using engine::Sprite;

CheckBoxControl* CheckBoxControl::create(Sprite* checked, Sprite* unchecked) {
    auto* box = new CheckBoxControl;
    return engine::created(box, box->init(checked, unchecked));
}

bool CheckBoxControl::init(Sprite* checked, Sprite* unchecked) {
    if (!ControlButton::init())
        return false;
    setCheckedSprite(checked);
    setUncheckedSprite(unchecked);
    addTarget(this, &CheckBoxControl::checkBoxClicked, engine::ControlEventTouchUpInside);
    return true;
}

void CheckBoxControl::checkBoxClicked(engine::Object*, unsigned) {
    setIsChecked(!getIsChecked());
    if (auto* listener = getDelegate())
        listener->checkBoxClicked(getIsChecked());
}

void CheckBoxControl::setIsChecked(bool check) {
    isChecked = check;
    showPicture();
}

void CheckBoxControl::setCheckedSprite(Sprite* sprite) {
    checkedSprite = sprite;
    showPicture();
}

void CheckBoxControl::setUncheckedSprite(Sprite* sprite) {
    uncheckedSprite = sprite;
    showPicture();
}

void CheckBoxControl::showPicture() {
    setBackground(isChecked ? checkedSprite : uncheckedSprite, engine::ControlState::Normal);
}

void CheckBoxControl::setContentSize(const engine::Size& size) {
    ControlButton::setContentSize(size);
    if (size != getPreferredSize())
        setPreferredSize(size);
}
