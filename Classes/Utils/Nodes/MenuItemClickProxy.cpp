/*
 * Puts itself in as a menu item's click target and keeps the handlers as a linked list, newest
 * first, each link holding the one injected before it. A click enters at the head. A link with a
 * delegate hands it a continuation action that resumes the list at the next link, now or later; a
 * plain link calls its selector and places the rest of the list by the sign of its order.
 */
#include "Classes/Utils/Nodes/MenuItemClickProxy.h"

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Objects/SmallTypes.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Controls/MenuItem.h"

namespace MenuItemClickProxyHelpers {

/// A handler that gets the continuation, or a plain one, and the link to the earlier ones.
struct MenuItemNextClickData {
    // When this is set, the target, the selector and the order of the link are not looked at.
    StrongPointer<MenuItemClickProxy::ClickHandler> handler;
    WeakPointer<engine::Object> target;
    engine::ObjectSelector selector;
    StrongPointer<engine::Object> next;
    // Only the sign matters.
    int order = 0;
};

}  // namespace MenuItemClickProxyHelpers

using MenuItemClickProxyHelpers::MenuItemNextClickData;
using Link = CCCopyValueWrapper<MenuItemNextClickData>;

namespace {

/// Goes on with a click, also much later: the item stays until then.
class Continuation : public engine::CallAction {
public:
    Continuation(MenuItemClickProxy* proxy, engine::MenuItem* item, engine::Object* next)
        : proxy(proxy), item(item), next(next) {}

    void execute() override { proxy->callNextHandler(next); }
    // The copy resumes at the same link.
    Object* copyWithZone() const override { return engine::autoreleased(new Continuation(proxy, item, next)); }

private:
    StrongPointer<MenuItemClickProxy> proxy;
    StrongPointer<engine::MenuItem> item;
    StrongPointer<engine::Object> next;
};

}  // namespace

MenuItemClickProxy* MenuItemClickProxy::create(engine::MenuItem* item) {
    auto* proxy = new MenuItemClickProxy;
    return engine::created(proxy, proxy->init(item));
}

bool MenuItemClickProxy::init(engine::MenuItem* menuItem) {
    // Comes before the target is replaced, so an item that can't be decorated keeps the target it
    // had.
    if (!DecoratableObject::saveDecorator(menuItem, this))
        return REPORT_ASSERTION("Failed to decorate menuItem with MenuItemClickProxy!"), false;
    menuItem->setTarget(this, &MenuItemClickProxy::onMenuItemClicked);
    // A weak pointer, because the item already holds the proxy and a strong one would keep both
    // alive in a circle.
    item = menuItem;
    return true;
}

void MenuItemClickProxy::injectClickHandler(engine::Object* target, engine::ObjectSelector selector, int order) {
    if (!target)
        return REPORT_ASSERTION("target may not be NULL!");
    if (!selector)
        return REPORT_ASSERTION("selector may not be NULL!");
    // With A injected first, then B with order -1 and C with order 1, a click runs C, A, B: C goes
    // on after itself, and B lets A go first. With order 0 for B, A would not run.
    head = Link::create({.target = target, .selector = selector, .next = head, .order = order});
}

void MenuItemClickProxy::injectClickHandler(ClickHandler* handler) {
    if (!handler)
        return REPORT_ASSERTION("newHandler may not be NULL!");
    head = Link::create({.handler = handler, .next = head});
}

void MenuItemClickProxy::onMenuItemClicked(engine::Object*) {
    callNextHandler(head);
}

void MenuItemClickProxy::callNextHandler(engine::Object* link) {
    if (!link)
        return;
    const auto* wrapped = engine::cast<Link>(link);
    if (!wrapped)
        return REPORT_ASSERTION("Casting failed!");
    // A handler may close the screen that the item is on.
    const StrongPointer<MenuItemClickProxy> kept = this;
    const StrongPointer<engine::MenuItem> sender = item;
    const auto& [handler, target, selector, next, order] = wrapped->getValue();
    // Returns here, so the list goes on only if the delegate executes the continuation.
    if (handler)
        return handler->execute(sender, next ? engine::autoreleased(new Continuation(this, sender, next)) : nullptr);
    if (order < 0)
        callNextHandler(next);
    selector.call(target, sender);
    if (order > 0)
        callNextHandler(next);
}
