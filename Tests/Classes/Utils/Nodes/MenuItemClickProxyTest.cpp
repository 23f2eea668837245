/*
 * Puts additional click handlers on a menu item through a proxy that is attached to the item. A
 * handler can replace those already there, run before or after them, or receive an action with
 * which it lets them run later. The screen used here notes a letter per handler, so one string
 * shows which ran and in what order. The last tests cover rejected arguments and the decorating of
 * objects in general.
 */
#include "Classes/Utils/Nodes/MenuItemClickProxy.h"

#include <gtest/gtest.h>

#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/AutoreleasePool.h"
#include "Engine/Controls/MenuItem.h"
#include "Tests/Classes/Utils/Nodes/ReportedAssertions.h"

using namespace engine;

namespace {

/// Notes which of its handlers ran.
class Screen : public Object {
public:
    // A null sender leaves a question mark, so each "a" in the results also proves that the item
    // was passed along.
    void a(Object* sender) { heard += sender ? "a" : "?"; }
    void b(Object*) { heard += "b"; }
    void ask(Object*, CallAction* proceed) {
        heard += "ask ";
        // The action is held strongly because a test executes it long after the click is over.
        asked = proceed;
    }
    void close(Object*) { item = nullptr; }

    std::string heard;
    StrongPointer<CallAction> asked;
    StrongPointer<MenuItem> item = MenuItem::create();
};

class MenuItemClickProxyTest : public ::testing::Test {
protected:
    std::string click() {
        // Taking the notes empties them, so each click is judged by itself.
        screen->item->activate();
        return std::exchange(screen->heard, {});
    }

    AutoreleasePool pool;
    ReportedAssertions assertions;
    StrongPointer<Screen> screen = autoreleased(new Screen);
    // The item has to exist first, so screen is declared above. The pointer here owns nothing: the
    // proxy stays alive through the item that carries it.
    MenuItemClickProxy* proxy = MenuItemClickProxy::create(screen->item);
};

TEST_F(MenuItemClickProxyTest, ordersTheHandlers) {
    EXPECT_EQ(click(), "");
    struct {
        int order;
        // Order 0 puts b in the place of a, 1 runs it after a and -1 before it.
        const char* heard;
    } cases[] = {{0, "b"}, {1, "ba"}, {-1, "ab"}};
    for (const auto& [order, heard] : cases) {
        // Handlers stay on an item, so each row needs a new one with a proxy of its own.
        screen->item = MenuItem::create();
        proxy = MenuItemClickProxy::create(screen->item);
        proxy->injectClickHandler(screen, &Screen::a, 0);
        EXPECT_EQ(click(), "a");
        proxy->injectClickHandler(screen, &Screen::b, order);
        EXPECT_EQ(click(), heard);
    }
}

TEST_F(MenuItemClickProxyTest, goesOnWhenTheHandlerSaysSo) {
    proxy->injectClickHandler(DELEGATE(screen, ask));
    EXPECT_EQ(click(), "ask ");
    // No earlier handler is there to go on to, so the action is null and an asking handler has to
    // allow for that.
    EXPECT_EQ(screen->asked, nullptr);
    proxy->injectClickHandler(screen, &Screen::a, 0);
    // The plain handler with order 0 replaced the first question. Now the question comes in front
    // of it, and a runs only when the action is executed.
    proxy->injectClickHandler(DELEGATE(screen, ask));
    EXPECT_EQ(click(), "ask ");
    screen->item = nullptr;  // the screen was rebuilt while the player was asked
    screen->asked->execute();
    // The action keeps what it needs, so it works after the screen has dropped the item, and more
    // than once. Both runs still pass a sender.
    screen->asked->execute();
    EXPECT_EQ(screen->heard, "aa");
}

TEST_F(MenuItemClickProxyTest, outlivesItsItemDuringAClick) {
    proxy->injectClickHandler(screen, &Screen::a, 0);
    proxy->injectClickHandler(screen, &Screen::close, 1);
    // Emptying the pool leaves the screen as the item's owner. The second handler then drops the
    // item in the middle of its own click, which has to finish without touching freed memory.
    AutoreleasePool::drain();
    screen->item->activate();
    EXPECT_EQ(screen->heard, "a");
}

TEST_F(MenuItemClickProxyTest, reportsMisuse) {
    proxy->injectClickHandler(nullptr, &Screen::a, 0);
    proxy->injectClickHandler(screen, nullptr, 0);
    proxy->injectClickHandler(nullptr);
    EXPECT_EQ(assertions.take(), "target may not be NULL!selector may not be NULL!newHandler may not be NULL!");
    // None of the rejected handlers was added, so the click stays silent.
    EXPECT_EQ(click(), "");
    // The item already carries the first proxy and has room for one. A second is refused with null
    // instead of pushing out the first.
    EXPECT_EQ(MenuItemClickProxy::create(screen->item), nullptr);
    EXPECT_EQ(assertions.take(),
              "decoratableNode may not have userObject!Failed to decorate menuItem with MenuItemClickProxy!");
}

struct Wrapper : Object, DecoratableObject {};

TEST_F(MenuItemClickProxyTest, decoratesNodesAndDecorators) {
    auto* wrapper = autoreleased(new Wrapper);
    auto* other = autoreleased(new Wrapper);
    // A node keeps its decorator as its user object, the wrapper through DecoratableObject, so the
    // same refusal is worded differently for each.
    Object* decorated[] = {Node::create(), wrapper};
    for (Object* object : decorated) {
        EXPECT_TRUE(DecoratableObject::saveDecorator(object, screen));
        // Saving the same decorator again counts as success. Another one is refused, and the first
        // stays in place.
        EXPECT_TRUE(DecoratableObject::saveDecorator(object, screen));
        EXPECT_FALSE(DecoratableObject::saveDecorator(object, other));
        EXPECT_EQ(DecoratorUtils::getDecorator(object), screen);
    }
    EXPECT_EQ(assertions.take(), "decoratableNode may not have userObject!decoratableObj may not have decorator!");
    EXPECT_FALSE(DecoratableObject::saveDecorator(wrapper, nullptr));
    EXPECT_FALSE(DecoratableObject::saveDecorator(nullptr, other));
    // A screen is neither a node nor decoratable, so it has no place to keep a decorator.
    EXPECT_FALSE(DecoratableObject::saveDecorator(screen, other));
    EXPECT_EQ(DecoratorUtils::getDecorator(nullptr), nullptr);
}

}  // namespace
