#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"

namespace engine {
class SpriteMenuItem;
}

/// Makes a check box of a menu item with two pictures: each press exchanges them. Whoever needs it holds it, mostly the
/// item itself.
class CheckboxWrapper : public engine::Object {
public:
    /// The item shows the state that it is given here already. The selector gets the wrapper after each change. Null
    /// without an item.
    static CheckboxWrapper* create(engine::SpriteMenuItem* item, bool checked, engine::Object* target = nullptr,
                                   engine::ObjectSelector selector = nullptr);
    virtual bool init(engine::SpriteMenuItem* item, bool isChecked, engine::Object* newTarget,
                      engine::ObjectSelector newSelector);

    engine::SpriteMenuItem* getMenuItem() const { return menuItem; }
    virtual void setTarget(engine::Object* newTarget, engine::ObjectSelector newSelector);

    virtual bool isChecked() const { return checked; }
    virtual void setChecked(bool check);
    /// Takes note of what the item shows already, and tells nobody.
    virtual void _setChecked(bool check) { checked = check; }
    void notifyStateChanged();

    virtual void menuItemClicked(engine::Object* item);

private:
    WeakPointer<engine::SpriteMenuItem> menuItem;
    bool checked = false;
    WeakPointer<engine::Object> target;
    engine::ObjectSelector selector;
};
