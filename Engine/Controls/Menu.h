#pragma once

#include <initializer_list>

#include "Engine/Base/Weak.h"
#include "Engine/Nodes/Layer.h"

namespace engine {

class MenuItem;

/// A layer of buttons: it takes the touches that press one of its items and leaves the others alone.
class Menu : public WithColor<Layer> {
public:
    /// In front of the layers around it.
    static constexpr int defaultTouchPriority = -128;

    static Menu* create(std::initializer_list<MenuItem*> items = {});
    bool init() override;

    /// A disabled menu takes no touches; its items look as before.
    bool isEnabled() const { return enabled; }
    virtual void setEnabled(bool newEnabled) { enabled = newEnabled; }

    /// Where items overlap, the first child gets the touch; in reverse, the last one.
    bool isReverseTouchItemPassing() const { return reverse; }
    void setReverseTouchItemPassing(bool newReverse) { reverse = newReverse; }

    /// Puts the items in a row around the menu's origin.
    void alignItemsHorizontallyWithPadding(float padding);

    bool ccTouchBegan(Touch* touch) override;
    void ccTouchMoved(Touch* touch) override;
    void ccTouchEnded(Touch* touch) override;
    void ccTouchCancelled(Touch* touch) override;
    void onExit() override;

private:
    MenuItem* itemUnder(const Touch* touch) const;
    /// Moves the finger from the pressed item to another one, or to none.
    void press(MenuItem* item);

    Weak<Touch> finger;
    Weak<MenuItem> pressed;
    bool enabled = true;
    bool reverse = false;
};

}  // namespace engine
