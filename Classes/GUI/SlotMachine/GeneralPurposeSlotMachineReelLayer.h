#pragma once

#include <vector>

#include "Classes/GUI/SlotMachine/GeneralPurposeSlotMachineDataSource.h"
#include "Classes/GUI/SlotMachine/SlotMachineReelLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

class GeneralPurposeSlotMachineReelDataSource : public virtual SlotMachineReelDataSource {
public:
    virtual int slotMachineReelGetNumberOfExtraContainerNodes(SlotMachineReelLayer* reel) = 0;
    virtual float slotMachineReelGetCollapseBounceDuration(SlotMachineReelLayer* reel) = 0;
    virtual float slotMachineReelGetBounceDuration(SlotMachineReelLayer* reel) = 0;
};

class GeneralPurposeSlotMachineReelDelegate : public virtual SlotMachineReelDelegate {
public:
    virtual void slotMachineReelWillStartBouncing(SlotMachineReelLayer* reel) = 0;
};

/// A cell of a speed-driven reel.
class SlotMachineContainerNode : public engine::Node {
public:
    SIMPLE_CREATE(SlotMachineContainerNode)

    PLAIN_VALUE(int, RowIndex, 0)          // the row it stands for; from the visible rows on it waits above them
    PLAIN_VALUE(float, CollapseOffset, 0)  // what is left to wait, or to fall, in a collapse
};

/// A chain of cells that moves down by its speed with each tick. What leaves at the bottom returns at the top with a
/// new symbol. See GeneralPurposeSlotMachineDataSource for the units.
class GeneralPurposeSlotMachineReelLayer : public SlotMachineReelLayer {
public:
    SIMPLE_CREATE(GeneralPurposeSlotMachineReelLayer)

    void setDataSource(GeneralPurposeSlotMachineReelDataSource* source) { dataSource = source; }
    void setDelegate(GeneralPurposeSlotMachineReelDelegate* newDelegate) { delegate = newDelegate; }

    void reloadItems(bool final) override;
    /// Its cells may still be on their way back to their places.
    bool isStill() const override { return currentSpeed == 0 && acceleration == 0; }
    bool isBouncing() const { return bouncing; }
    bool isStopping() const { return currentSpeed != 0 && acceleration < 0; }
    bool isGatheringSpeed() const { return acceleration > 0; }
    engine::Node* getContainerNode(int row) override;
    void removeContainerNode(int row) override;
    /// From the lowest row up.
    std::vector<int> getVisibleIconTags() const;

    // A reel that follows another one ignores these three.
    void startSpinning(float newMaxSpeed, float newAcceleration);
    void updateSpinning(float newMaxSpeed, float newAcceleration);
    /// Brings the result into the window.
    void stopSpinning(float deceleration);

    struct Fall {
        float maxSpeed;
        float acceleration;
        float decelerationPath;
        bool refill;
        SlotMachineCollapsingMode mode;
    };
    /// Closes the gaps of removed cells. Without gaps it is over at once.
    void collapse(const Fall& fall);

    // ---- Reels that share one movement

    GeneralPurposeSlotMachineReelLayer* getReelToFollow() const { return reelToFollow; }
    void setReelToFollow(GeneralPurposeSlotMachineReelLayer* leader);
    void addFollowingReel(GeneralPurposeSlotMachineReelLayer* follower);
    void removeFollowingReel(GeneralPurposeSlotMachineReelLayer* follower);
    void removeAllFollowingReels();
    const std::vector<StrongPointer<GeneralPurposeSlotMachineReelLayer>>& getFollowingReels() const {
        return followingReels;
    }

    void onEnter() override;
    void uninitialize() override;

private:
    using Cells = std::vector<StrongPointer<SlotMachineContainerNode>>;

    SlotMachineContainerNode* addCell(int row);
    void fillPassingCell(SlotMachineContainerNode* cell);
    int countExtraCells() const;
    float cellHeight() const { return containerSize.height; }
    float restOf(std::size_t place) const { return cellHeight() * static_cast<float>(place); }

    void passTime(float elapsed);
    void tick();
    void changeSpeed();
    void moveDown();
    void fall();

    void start(float newMaxSpeed, float newAcceleration);
    void update(float newMaxSpeed, float newAcceleration);
    using SlotMachineReelLayer::update;
    void stop(float deceleration);
    void planLanding();

    void bounceContainerNodes();
    void placeAtRest();
    void endBounce(float = 0);

    WeakInterface<GeneralPurposeSlotMachineReelDataSource> dataSource;
    WeakInterface<GeneralPurposeSlotMachineReelDelegate> delegate;

    Cells containerNodes;  // from the lowest one up
    engine::Size containerSize;
    int visibleItemsCount = 0;
    float sunk = 0;  // how far the lowest cell is below its place

    float untilNextTick = 1.0f / 60;
    float currentSpeed = 0;
    float maxSpeed = 0;
    float acceleration = 0;
    float extraPath = 0;  // to run before the reel slows down
    int itemsLeft = 0;    // cells still to pass until the reel is at rest, without those above the window
    bool bouncing = false;

    bool collapsing = false;
    bool stopAfterCollapse = false;
    SlotMachineCollapsingMode collapsingMode = SlotMachineCollapsingMode::FromTheTop;
    float collapsePathLeft = 0;
    float collapseDecelerationPath = 0;

    WeakPointer<GeneralPurposeSlotMachineReelLayer> reelToFollow;
    std::vector<StrongPointer<GeneralPurposeSlotMachineReelLayer>> followingReels;
};
