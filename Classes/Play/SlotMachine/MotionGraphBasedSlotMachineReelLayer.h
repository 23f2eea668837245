#pragma once

#include <functional>
#include <vector>

#include "Classes/GUI/SlotMachine/SlotMachineReelLayer.h"
#include "Classes/Model/Rounds/RoundProperties.h"
#include "Classes/Play/SlotMachine/MotionGraph.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"

/// How much of a reel one container shows. A symbol may span several rows.
struct SlotMachineContainerShape {
    int rows = 1;
    int anchorRow = 0;       // the one of its rows, from below, whose cell the node stands for
    engine::Rect drawnRect;  // what it covers in the node's own space; the node's cell always belongs to it
};

/// Can give containers a shape of their own.
class MotionGraphBasedSlotMachineReelDataSource : public virtual SlotMachineReelDataSource {
public:
    using SlotMachineReelDataSource::slotMachineReelPrepareFinalContainerNode;
    using SlotMachineReelDataSource::slotMachineReelPrepareInitialContainerNode;
    using SlotMachineReelDataSource::slotMachineReelPrepareInterimContainerNode;

    virtual void slotMachineReelPrepareInitialContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row,
                                                            SlotMachineContainerShape& /*shape*/) {
        slotMachineReelPrepareInitialContainerNode(reel, node, row);
    }
    virtual void slotMachineReelPrepareFinalContainerNode(SlotMachineReelLayer* reel, engine::Node* node, int row,
                                                          SlotMachineContainerShape& /*shape*/) {
        slotMachineReelPrepareFinalContainerNode(reel, node, row);
    }
    virtual void slotMachineReelPrepareInterimContainerNode(SlotMachineReelLayer* reel, engine::Node* node,
                                                            SlotMachineContainerShape& /*shape*/) {
        slotMachineReelPrepareInterimContainerNode(reel, node);
    }
    /// Where containers can be seen, beyond the reel's own rectangle.
    virtual engine::Rect slotMachineReelGetHabitableRect(SlotMachineReelLayer*) { return {}; }
};

/// Hears where the reel's movement stands, with how often the tag counted before and counts now.
class MotionGraphBasedSlotMachineReelDelegate : public virtual SlotMachineReelDelegate {
public:
    virtual void slotMachineReelEnteredTaggedSection(SlotMachineReelLayer*, const std::string& /*tag*/,
                                                     int /*oldCount*/, int /*newCount*/) {}
    virtual void slotMachineReelExitedTaggedSection(SlotMachineReelLayer*, const std::string& /*tag*/, int /*oldCount*/,
                                                    int /*newCount*/) {}
};

/// A reel whose whole movement is a motion graph, made from its round properties. It depends on the time alone, not on
/// the frames.
///
/// Its containers exist only around the window. For a stop the result is laid out above the others, as far up as the
/// reel still has to run.
class MotionGraphBasedSlotMachineReelLayer : public SlotMachineReelLayer {
public:
    SIMPLE_CREATE(MotionGraphBasedSlotMachineReelLayer)

    void setDataSource(MotionGraphBasedSlotMachineReelDataSource* source) { dataSource = source; }
    void setDelegate(MotionGraphBasedSlotMachineReelDelegate* newDelegate) { delegate = newDelegate; }
    PLAIN_OBJECT(ReelRoundProperties, RoundProperties)

    void reloadItems(bool final) override;
    bool isStill() const override;
    engine::Node* getContainerNode(int row) override;
    void removeContainerNode(int row) override;

    /// Each takes the names of the spin's modes, the most specific one first.
    void startSpinning(const engine::Array* modes);
    void startNormalStopping(const engine::Array* modes, int dependencyCount, bool goesCrazy);
    /// Not once the result has come into view.
    void startFastStopping();
    /// Once each frame.
    void onUpdate(float elapsed);

    /// Whether the movement is in a section with the tag.
    bool stateIs(const std::string& tag) const { return stateWillBe(tag, 0); }
    bool stateWillBe(const std::string& tag, float dt) const { return graph.tagsAt(time + dt).contains(tag); }
    /// Seconds at full speed.
    float getDurationForProgressingTag() const { return graph.durationForTag("Progressing"); }

    /// Plots the movement of each container into the log, for developers.
    void drawIconTracks() const;

private:
    struct Container {
        StrongPointer<engine::Node> node;
        SlotMachineContainerShape shape;
        int row = -1;  // it was laid out for; -1 for one that only passes by
        float startTime = 0;
        float startHeight = 0;  // of its node, at that time
        bool prepared = false;  // filled
    };
    using Containers = std::vector<Container>;
    /// From the lower to the upper end.
    struct Span {
        float bottom;
        float top;
    };
    /// What a stop consists of, in seconds and points.
    struct Stop {
        float speed;
        float hold;  // at that speed
        float deceleration;
        float before = 0;     // the way from the stop's start to its hold
        float otherwise = 0;  // the way that the reel makes apart from the stop, the bounce included
    };

    engine::Size getIconSize() const;
    float restOf(int row) const;
    Span spanOf(const Container& container) const;
    Span spanOf(const Containers& list) const;
    bool isInSafeArea(const Container& container) const;

    Container makeContainer(int row);
    void normalize(Container& container) const;
    void moveTo(Container& container, float height) const;
    void startFrom(Container& container, float height) const;
    /// The visible rows, at rest.
    Containers preloadStaticIcons(bool final);
    /// Fills the container once it can be seen, and hides it when it can't; answers which.
    bool show(Container& container);
    void showContainersInSafeArea(bool removeOthers);
    void populateEmptyArea(bool alsoBelow);
    void drop(const std::function<bool(Container&)>& isUnwanted);

    /// Null when the reel can't spin in these modes.
    RoundModeProperties* extractModeProperties(const engine::Array* modes) const;
    float getLowestMaxSpeed() const;
    void resetSpinValues(bool keepRows);
    void reportTags(float elapsed);
    void onStopped();
    void alignFinalPosition(Stop& stop);
    static void appendBounce(MotionGraph& tail, const BounceProperties& bounce, float height);

    WeakInterface<MotionGraphBasedSlotMachineReelDataSource> dataSource;
    WeakInterface<MotionGraphBasedSlotMachineReelDelegate> delegate;

    int visibleItemsCount = 0;
    engine::Rect safeRect;
    Containers containers;

    MotionGraph graph;
    float time = 0;  // since its start
    MotionGraph::Tags activeTags;
    bool stopping = false;
    bool fastStopping = false;
    bool stopped = false;
    bool skipNextUpdate = false;  // the frame in which so much was made took longer
};
