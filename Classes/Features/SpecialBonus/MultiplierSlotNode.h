#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Nodes/Node.h"

class MultiplierSlotNodeDelegate {
public:
    virtual ~MultiplierSlotNodeDelegate() = default;
    virtual void multiplierSlotDidFinishSpin() = 0;
};

/// Drives the extra reel of the special bonus, a strip of multipliers behind a frame. The nodes are those of a layout;
/// this one shows nothing itself and has to be on the stage.
class MultiplierSlotNode : public engine::Node {
public:
    CREATE_WITH_INIT_ARGUMENTS(MultiplierSlotNode)
    using Node::init;
    virtual bool init(engine::Node* container);

    /// Stops by itself, on the multiplier that is known by then.
    virtual void spin();
    /// The layout's strip stays when this node goes; the next one has to find it where it was.
    void putStripBack();

    virtual MultiplierSlotNodeDelegate* getDelegate() const { return delegate.getInterface(); }
    virtual void setDelegate(MultiplierSlotNodeDelegate* newDelegate) { delegate = newDelegate; }
    virtual engine::Node* getSlotContainer() const { return slotContainer; }
    virtual void setSlotContainer(engine::Node* container) { slotContainer = container; }
    virtual bool getIsSpinning() const { return spinning; }
    /// Counted from 1.
    virtual int getIndexToStop() const { return indexToStop; }
    virtual void setIndexToStop(int index) { indexToStop = index; }

protected:
    virtual void stopSpinning();

private:
    static const engine::Array* getSlotFrameMaskNodeTagPath();
    engine::Node* getMask() const;
    engine::Node* getStrip() const;
    engine::Node* findWinningLabel() const;
    static void labelStrip(const engine::Node* strip);

    void startFakeSpin();
    void stopSpinningLater(float) { stopSpinning(); }
    void endFakeSpin(float);
    void finish();

    WeakInterface<MultiplierSlotNodeDelegate> delegate;
    WeakPointer<engine::Node> slotContainer;
    engine::Point stripPlace;
    bool spinning = false;
    int indexToStop = -1;
};
