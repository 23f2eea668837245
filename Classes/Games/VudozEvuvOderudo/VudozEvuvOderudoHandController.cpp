/*
 * Carries an item from one cell to another with a hand that hangs on two wires. run lays out a
 * path of seven points; each stage ends in stateNext, which enters the following one until the
 * table is done. A stage either moves the hand along one leg while the wires stretch with it, or
 * plays a timeline at one point. The delegate hears of the beginning and middle of certain stages
 * and of the end of the trip.
 */
#include "Classes/Games/VudozEvuvOderudo/VudozEvuvOderudoHandController.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::Node;
using engine::Point;
using Hand = VudozEvuvOderudoHandController;

// Ties a sound to the life of an object: it stops when the last reference is gone.
class SoundRef : public engine::Object {
public:
    static SoundRef* create(const char* fileName, bool loop) {
        return engine::autoreleased(
            new SoundRef(locator()->getAudioEngine()->playSoundEffectGroup(fileName, 1, 1, loop)));
    }
    ~SoundRef() override { sound.stop(); }

private:
    explicit SoundRef(SoundID sound) : sound(sound) {}

    SoundID sound;
};

/// A part of a trip: the way from one point of the path to the next, or what the hand does at one.
struct Hand::Stage {
    SoundFX sound;
    const char* timeline;
    std::size_t from, to;
    void (VudozEvuvOderudoHandControllerDelegate::*begins)(Hand*) = nullptr;
    void (VudozEvuvOderudoHandControllerDelegate::*halfWay)(Hand*) = nullptr;
};

// The two numbers are indices into path, and equal ones mean a stop. Each stage starts where the
// one before ended; otherwise the hand would jump, since enter sets its position.
const std::array<Hand::Stage, 10> Hand::stages = {{
    {ArmMove1, "ArmStart", 0, 0},
    {ArmMove2, "ArmCarryingEmpty", 0, 1},
    {ArmMove2, "ArmCarryingEmpty", 1, 2},
    {ArmGet, "ArmPick", 2, 2, &VudozEvuvOderudoHandControllerDelegate::onItemGetBeginTime,
     &VudozEvuvOderudoHandControllerDelegate::onItemGetTime},
    {ArmMove2, "ArmCarrying", 2, 3},
    {ArmMove2, "ArmCarrying", 3, 4},
    {ArmPut, "ArmPut", 4, 4, nullptr, &VudozEvuvOderudoHandControllerDelegate::onItemPutTime},
    {ArmMove3, "ArmCarryingEmpty", 4, 5},
    {ArmMove3, "ArmCarryingEmpty", 5, 6},
    {ArmMove3, "ArmEnd", 6, 6},
}};
// Indices into the table above, which have to follow when stages are added or removed.
static constexpr std::size_t firstLeg = 1, put = 6;

Hand* Hand::create(ConfigurableSlotMachineBasedSceneLayer* game, Node* hand, Node* displayContainer,
                   Node* wireContainer) {
    return engine::autoreleased(new Hand(game, hand, displayContainer, wireContainer));
}

Hand::VudozEvuvOderudoHandController(ConfigurableSlotMachineBasedSceneLayer* game, Node* hand, Node* displayContainer,
                                     Node* wireContainer)
    : configuration(game->getConfiguration()),
      game(game),
      hand(hand),
      displayContainer(displayContainer),
      wireContainer(wireContainer),
      home(hand->getPosition()) {
    // The hand's offset is in both places and cancels out, which leaves the distance between
    // neighbouring cells. It is at least 1, because getLegDuration divides by it.
    const Point size = getPlace({1, 1}) - getPlace({0, 0});
    cellSize = {std::max(std::abs(size.x), 1.0f), std::max(std::abs(size.y), 1.0f)};
    if (wireContainer) {
        // The anchors are the ends that stay in place: the right one of the horizontal wire, the
        // upper one of the vertical.
        horizontalWire = createWire({1, 1});
        verticalWire = createWire({0, 1});
        resetWires();
    }
}

Hand::~VudozEvuvOderudoHandController() = default;

// ---- Places, as the hand's parent has them

Point Hand::getPlace(Cell cell) const {
    const Node* parent = hand->getParent();
    const Point offset{cellSize.x * getHandOffsetInIcons().x, cellSize.y * getHandOffsetInIcons().y};
    if (cell == display && displayContainer)
        return parent->convertToNodeSpace(
                   displayContainer->getParent()->convertToWorldSpace(displayContainer->getPosition())) +
               offset;
    auto* scene = game.getObject();
    // Without a display container the display cell ends up here, too; negative indices become 0.
    const Point middle = scene->getIconPosition(std::max(cell.first, 0), std::max(cell.second, 0));
    return parent->convertToNodeSpace(scene->getSlotMachineLayer()->convertToWorldSpace(middle)) + offset;
}

// ---- Wires: one point large, so that their scale is their size

engine::ColorLayer* Hand::createWire(Point anchor) const {
    auto* wire = engine::ColorLayer::create(getWireColor(), {1, 1});
    wire->setIgnoreAnchorPointForPosition(false);
    wire->setAnchorPoint(anchor);
    wire->setPosition(wireContainer->convertToNodeSpace(hand->convertToWorldSpace(getWireOffsetInitial())));
    wireContainer->addChild(wire);
    return wire;
}

void Hand::resetWires() {
    if (!horizontalWire)
        return;
    horizontalWire->setScale(0, getWireThickness());
    verticalWire->setScale(getWireThickness(), getWireFixedVertical());
    verticalWire->setPosition(horizontalWire->getPosition());
    setWiresVisible(false);
}

void Hand::setWiresVisible(bool visible) {
    for (Node* wire : {horizontalWire.getObject(), verticalWire.getObject()})
        if (wire)
            wire->setVisible(visible);
}

/// The horizontal one leads from home to the place above the hand, where the other one hangs.
void Hand::stretchWires(Point target, float seconds) {
    if (!horizontalWire)
        return;
    // With a way of (-120, -200) and a fixed length of 30, the horizontal wire becomes 120 wide
    // and the vertical one 230 long. A way to the other side gives a negative scale, which turns
    // the wire over at its anchor.
    const Point way = target - home + getWireOffset();
    const float fixed = way.y <= 0 ? getWireFixedVertical() : -getWireFixedVertical();
    horizontalWire->runAction(engine::ScaleTo::create(seconds, {-way.x, getWireThickness()}));
    verticalWire->runAction(engine::ScaleTo::create(seconds, {getWireThickness(), fixed - way.y}));
    verticalWire->runAction(engine::MoveTo::create(seconds, horizontalWire->getPosition() + Point{way.x, 0}));
}

// ---- A trip

Node* Hand::getContainerForIcon() const {
    return NodeUtils::getLayoutNode<Node>(
        "ContainerForIcon", configuration->getTagPath(nullptr, "Game", "Shifting", "GuiTag", "ContainerForIcon"), hand,
        "LayerCCB_main");
}

void Hand::run(unsigned id, Cell source, Cell destination, Node* item,
               VudozEvuvOderudoHandControllerDelegate* listener) {
    orderId = id;
    delegate = listener;
    const Point get = getPlace(source), put = getPlace(destination);
    // Each leg runs along one axis. With home (0, 300), get (100, 50) and put (200, 120) the
    // points are (0, 300), (100, 300), (100, 50), (200, 50), (200, 120), (200, 300) and (0, 300).
    path = {home, {get.x, home.y}, get, {put.x, get.y}, put, {put.x, home.y}, home};
    if (Node* container = getContainerForIcon(); container && item) {
        const engine::Size size = container->getContentSize(), scale = getContainerForIconInsideScale();
        const Point place = getContainerForIconInsidePosition();
        item->setPosition(size.width * place.x, size.height * place.y);
        item->setScale(item->getScaleX() * scale.width, item->getScaleY() * scale.height);
        container->removeAllChildren();
        container->addChild(item);
    }
    resetWires();
    nextStage = 0;
    stateNext();
}

float Hand::getLegDuration(const Stage& stage) const {
    const Point way = path[stage.to] - path[stage.from];
    // The longer share counts: 300 points with cells 100 wide are 3 cells, which take 0.5 seconds
    // at speed 6. The legs after the put have the return speed, and the minimum of 0.1 prevents a
    // division by zero.
    const float cells = std::max(std::abs(way.x) / cellSize.x, std::abs(way.y) / cellSize.y);
    return cells / std::max(stage.from < 4 ? getSpeed() : getSpeedReturn(), 0.1f);
}

void Hand::stateNext() {
    if (nextStage == firstLeg)
        setWiresVisible(true);
    // nextStage is raised before the stage begins, so notifyHalfWay finds the running one at
    // nextStage - 1.
    if (nextStage < stages.size())
        return enter(stages[nextStage++]);
    resetWires();
    sound = nullptr;
    // Lets the first stage of the next trip count as a change and start its sound.
    currentSound = None;
    CCBUtils::runTimeline(hand, "Default Timeline");
    if (auto* listener = delegate.getInterface())
        listener->onArmFinished(this);
}

void Hand::enter(const Stage& stage) {
    soundRun(stage.sound);
    hand->setPosition(path[stage.from]);
    if (stage.from != stage.to) {
        const engine::String timeline(stage.timeline);
        const float seconds = getLegDuration(stage);
        CCBUtils::runTimeline(hand, &timeline, true);
        // Wires and hand take the same time, so they stay joined on the way.
        stretchWires(path[stage.to], seconds);
        hand->runAction(engine::Sequence::create(
            {engine::MoveTo::create(seconds, path[stage.to]), engine::CallFunction::create(this, &Hand::stateNext)}));
        return;
    }
    if (auto* listener = delegate.getInterface(); listener && stage.begins)
        (listener->*stage.begins)(this);
    const float seconds = TimelineRun::start(hand, stage.timeline, this, &Hand::stateNext);
    // A timeline without length has no middle, so the call comes at once.
    if (seconds > 0)
        hand->runDelayedAction(engine::CallFunction::create(this, &Hand::notifyHalfWay), seconds / 2);
    else
        notifyHalfWay();
}

void Hand::notifyHalfWay() {
    // The listener may let go of this controller, which is still needed below.
    const StrongPointer<Hand> kept = this;
    const Stage& stage = stages[nextStage - 1];
    if (auto* listener = delegate.getInterface(); listener && stage.halfWay)
        (listener->*stage.halfWay)(this);
    // The item leaves the hand in the middle of the put stage, after the listener has heard of it.
    if (Node* container = &stage == &stages[put] ? getContainerForIcon() : nullptr)
        container->removeAllChildren();
}

// ---- What it sounds like. A sound goes on where the next stage has it, too

void Hand::soundRun(SoundFX fx) {
    // Stages 1 and 2 both have ArmMove2, so one sound runs through both. A new sound replaces the
    // reference, and the old one stops if no other hand holds it.
    if (std::exchange(currentSound, fx) != fx)
        sound = findSound(fx);
}

SoundRef* Hand::findSound(SoundFX fx) const {
    // Weak, so that this list alone keeps no sound running. It has no place for None, which must
    // not be passed, and the keys below must stand in the order of the enum.
    static std::array<WeakPointer<SoundRef>, None> shared;
    constexpr const char* keys[] = {"FXArmMove1", "FXArmGet", "FXArmMove2", "FXArmPut", "FXArmMove3"};
    if (auto* running = fxMultipleHands() ? nullptr : shared[fx].getObject())
        return running;
    const auto* file = configuration->getString(nullptr, "Game", "Shifting", "Sound", keys[fx]);
    auto* started = file ? SoundRef::create(file->getCString(), fxRepeatForever()) : nullptr;
    if (!fxMultipleHands())
        shared[fx] = started;
    return started;
}
