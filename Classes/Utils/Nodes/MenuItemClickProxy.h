#pragma once

#include "Classes/Utils/Objects/DelegatesForward.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"

namespace engine {
class CallAction;
class MenuItem;
}  // namespace engine

/// Makes a chain of handlers out of a menu item's single click target. The latest handler runs first and decides
/// whether, and when, the earlier ones run. The item holds its proxy as its user object.
class MenuItemClickProxy : public engine::Object {
public:
    /// Gets the item and what runs the earlier handlers, which is null when there are none.
    using ClickHandler = AbstractVoidDelegate2<engine::Object*, engine::CallAction*>;

    /// Replaces the item's target. Null when the item has another user object.
    static MenuItemClickProxy* create(engine::MenuItem* item);
    virtual bool init(engine::MenuItem* menuItem);

    /// Puts a plain menu handler in front. The earlier handlers run before it when `order` is below 0, after it when
    /// it is above, and not at all when it is 0.
    void injectClickHandler(engine::Object* target, engine::ObjectSelector selector, int order);
    void injectClickHandler(ClickHandler* handler);

    void onMenuItemClicked(engine::Object* sender);
    /// Runs the handler of a link and those behind it.
    void callNextHandler(engine::Object* link);

private:
    WeakPointer<engine::MenuItem> item;
    StrongPointer<engine::Object> head;
};
