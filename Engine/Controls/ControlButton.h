#pragma once

#include <array>
#include <vector>

#include "Engine/Base/Selector.h"
#include "Engine/Base/Weak.h"
#include "Engine/Nodes/Layer.h"

namespace engine {

/// What a control button tells of; several together are a sum.
enum ControlEvent : unsigned {
    ControlEventTouchDown = 1,
    ControlEventTouchUpInside = 32,
    ControlEventTouchUpOutside = 64,
    ControlEventTouchCancel = 128,
    ControlEventLongTouch = 512,  // once, when the finger has rested on the button for a second
};

enum class ControlState { Normal, Highlighted, Disabled };

/// Gets the button and the event.
using ControlSelector = Selector<Object*, unsigned>;

/// A button of its own, with a background and a title for each state. What a state lacks is that of the
/// normal one.
class ControlButton : public WithColor<Layer> {
public:
    static constexpr double longTouchDuration = 1;

    static ControlButton* create(Node* background = nullptr, Node* title = nullptr);
    bool init() override;

    bool isEnabled() const { return enabled; }
    /// Disabling breaks off a running touch.
    virtual void setEnabled(bool newEnabled);
    ControlState getState() const;

    Node* getBackground(ControlState state) const { return backgrounds[static_cast<int>(state)]; }
    virtual void setBackground(Node* background, ControlState state);
    Node* getTitle(ControlState state) const { return titles[static_cast<int>(state)]; }
    virtual void setTitle(Node* title, ControlState state);

    /// The button is at least as large; zero leaves it to the background and the title.
    const Size& getPreferredSize() const { return preferredSize; }
    virtual void setPreferredSize(const Size& size);
    /// Whether the backgrounds are stretched over the whole button. On at first.
    virtual void setAdjustsBackground(bool adjusts);
    /// Sizes the button and centres what it shows: after changes of its pictures from outside.
    virtual void layout();

    /// Whether the button grows a little under the finger. On at first.
    void setZoomsOnTouchDown(bool newZooms) { zooms = newZooms; }

    /// The receiver is not held. The same one may be added for several events.
    void addTarget(Object* target, ControlSelector action, unsigned events);
    void removeTarget(Object* target, ControlSelector action, unsigned events);
    void sendActions(unsigned events);

    /// Breaks off the running touch: the button hears nothing more of it.
    void interruptTouch();
    /// Whether a finger that moves on does the same, for buttons on what can be scrolled.
    void setInterruptedByMoves(bool interrupted) { interruptedByMoves = interrupted; }

    bool ccTouchBegan(Touch* touch) override;
    void ccTouchMoved(Touch* touch) override;
    void ccTouchEnded(Touch* touch) override;
    void ccTouchCancelled(Touch* touch) override;
    void onExit() override;

private:
    struct Receiver {
        Weak<Object> target;
        ControlSelector action;
        unsigned events;
    };
    using Faces = std::array<Retained<Node>, 3>;  // by state

    void replaceFace(Faces& faces, Node* face, ControlState state, int order);
    void showState();
    void setHighlighted(bool newHighlighted);
    void longTouch(float);
    void letGo();

    Faces backgrounds;
    Faces titles;
    std::vector<Receiver> receivers;
    Weak<Touch> finger;  // the one that holds the button
    Size preferredSize;
    bool enabled = true;
    bool highlighted = false;
    bool adjustsBackground = true;
    bool zooms = true;
    bool zoomed = false;
    bool interruptedByMoves = false;
};

}  // namespace engine
