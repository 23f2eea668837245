#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/GUI/Widgets/AbstractStretchableBar.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class ScrollBar;

class ScrollBarDelegate {
public:
    virtual ~ScrollBarDelegate() = default;
    virtual void scrollBarDragStarted(ScrollBar*) {}
    virtual void scrollBarDragged(ScrollBar*) {}
    virtual void scrollBarDragEnded(ScrollBar*) {}
};

/// A handle that fingers drag along a track. Its size says how much of the whole is seen, its position from 0 to 1
/// where that lies. Setting anything from outside ends a drag.
class ScrollBar : public BaseLayer, public AbstractStretchableBar {
public:
    /// Null without both bars, and when one of them lies somewhere already.
    static ScrollBar* create(AbstractStretchableBar* background, AbstractStretchableBar* handle,
                             ScrollBarDelegate* delegate);
    using BaseLayer::init;
    virtual bool init(AbstractStretchableBar* newBackground, AbstractStretchableBar* newHandle,
                      ScrollBarDelegate* newDelegate);

    /// A part of the track, up to 1.
    virtual float getHandleSize() const { return handleSize; }
    virtual void setHandleSize(float size);
    virtual float getHandlePosition() const { return handlePosition; }
    virtual void setHandlePosition(float position);
    /// The position in handles' ways; 0 for a handle that can't move.
    float getHandleOffset() const { return handleSize < 1 ? handlePosition / (1 - handleSize) : 0; }
    void setHandleOffset(float position) { setHandlePosition(position); }
    bool isDragged() const { return finger; }

    void setLength(float length) override;
    /// Covers the size with caps of the right proportions.
    void setSizeScaled(const engine::Size& size) override;
    using BaseLayer::setSizeScaled;
    /// It takes touches while it is visible.
    void setVisible(bool visible) override;
    void onExit() override;

    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchMoved(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override { followTouch(touch, Phase::Ended); }
    void ccTouchCancelled(engine::Touch* touch) override { followTouch(touch, Phase::Cancelled); }

private:
    enum class Phase { Moving, Ended, Cancelled };
    void followTouch(engine::Touch* touch, Phase phase);
    bool startsOnBar(const engine::Touch* touch) const;
    void moveHandleUnder(const engine::Touch* touch);
    void endDrag();
    void updateBars();
    void tell(void (ScrollBarDelegate::*what)(ScrollBar*));

    float handleSize = 1;
    float handlePosition = 0;
    float positionBeforeDrag = 0;
    StrongPointer<engine::Touch> finger;
    WeakInterface<ScrollBarDelegate> delegate;
    WeakInterface<AbstractStretchableBar> background;
    WeakInterface<AbstractStretchableBar> handle;
};
