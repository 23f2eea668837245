#pragma once

#include <array>

#include "Classes/Model/Rounds/Pairs.h"
#include "Classes/Utils/Configuration/GameSetting.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/Layer.h"

class ConfigurableSlotMachineBasedSceneLayer;
class VudozEvuvOderudoHandController;

class VudozEvuvOderudoHandControllerDelegate {
public:
    virtual ~VudozEvuvOderudoHandControllerDelegate() = default;
    // In the course of a trip.
    virtual void onItemGetBeginTime(VudozEvuvOderudoHandController* hand) = 0;
    virtual void onItemGetTime(VudozEvuvOderudoHandController* hand) = 0;
    virtual void onItemPutTime(VudozEvuvOderudoHandController* hand) = 0;
    /// It is home again.
    virtual void onArmFinished(VudozEvuvOderudoHandController* hand) = 0;
};

/// Plays until nobody holds it any more.
class SoundRef;

/// A claw that hangs from wires above the reels. It fetches an item from a cell, or from the display, and puts it into
/// another cell.
class VudozEvuvOderudoHandController : public engine::Object {
public:
    using Cell = Pairs::Pair;
    static constexpr Cell display{-1, -1};

    /// The hand has the timelines. `displayContainer` is where items lie in the display; it and the wires may be null.
    static VudozEvuvOderudoHandController* create(ConfigurableSlotMachineBasedSceneLayer* game, engine::Node* hand,
                                                  engine::Node* displayContainer, engine::Node* wireContainer);
    ~VudozEvuvOderudoHandController() override;

    /// The delegate is told of this trip by its number.
    void run(unsigned orderId, Cell source, Cell destination, engine::Node* item,
             VudozEvuvOderudoHandControllerDelegate* delegate);
    unsigned getOrderId() const { return orderId; }
    engine::Node* getHand() const { return hand; }
    QuellarGameConfiguration* getConfiguration() const { return configuration; }

    enum SoundFX { ArmMove1, ArmGet, ArmMove2, ArmPut, ArmMove3, None };

#define HAND_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Shifting", __VA_ARGS__)
    // Cells in a second.
    HAND_SETTING(float, getSpeed, getFloat, 1, "ArmCorrections", "Speed")
    HAND_SETTING(float, getSpeedReturn, getFloat, 1, "ArmCorrections", "SpeedReturn")
    /// From the middle of a cell to where the hand is above it.
    HAND_SETTING(engine::Point, getHandOffsetInIcons, getPoint, engine::Point(), "ArmCorrections", "HandOffsetInIcons")
    /// Where the hand holds the item, in parts of its container.
    HAND_SETTING(engine::Point, getContainerForIconInsidePosition, getPoint, engine::Point(), "ArmCorrections",
                 "ContainerForIconInsidePosition")
    HAND_SETTING(engine::Size, getContainerForIconInsideScale, getSize, engine::Size(1, 1), "ArmCorrections",
                 "ContainerForIconInsideScale")
    HAND_SETTING(engine::Color4, getWireColor, getColor4b, engine::Color4(0, 255, 0), "Wires", "WireColor")
    HAND_SETTING(float, getWireThickness, getFloat, 10, "Wires", "WireThickness")
    HAND_SETTING(engine::Point, getWireOffset, getPoint, engine::Point(), "Wires", "WireOffset")
    HAND_SETTING(engine::Point, getWireOffsetInitial, getPoint, engine::Point(), "Wires", "WireOffsetInitial")
    HAND_SETTING(float, getWireFixedVertical, getFloat, 0, "Wires", "WireFixedVertical")
    /// Whether each hand is heard, or all together once.
    HAND_SETTING(bool, fxMultipleHands, getBool, true, "Sound", "FXMultipleHands")
    HAND_SETTING(bool, fxRepeatForever, getBool, false, "Sound", "FXRepeatForever")

private:
    struct Stage;
    static const std::array<Stage, 10> stages;

    VudozEvuvOderudoHandController(ConfigurableSlotMachineBasedSceneLayer* game, engine::Node* hand,
                                   engine::Node* displayContainer, engine::Node* wireContainer);
    engine::ColorLayer* createWire(engine::Point anchor) const;
    void resetWires();
    void setWiresVisible(bool visible);
    void stretchWires(engine::Point target, float seconds);
    engine::Point getPlace(Cell cell) const;
    engine::Node* getContainerForIcon() const;
    float getLegDuration(const Stage& stage) const;
    void stateNext();
    void enter(const Stage& stage);
    void notifyHalfWay();
    void soundRun(SoundFX fx);
    SoundRef* findSound(SoundFX fx) const;

    StrongPointer<QuellarGameConfiguration> configuration;
    WeakPointer<ConfigurableSlotMachineBasedSceneLayer> game;
    StrongPointer<engine::Node> hand;
    StrongPointer<engine::Node> displayContainer;
    StrongPointer<engine::Node> wireContainer;
    StrongPointer<engine::ColorLayer> horizontalWire;
    StrongPointer<engine::ColorLayer> verticalWire;
    WeakInterface<VudozEvuvOderudoHandControllerDelegate> delegate;
    engine::Point home;
    engine::Point cellSize;
    std::array<engine::Point, 7> path;  // from home back to it
    std::size_t nextStage = 0;
    unsigned orderId = 0;
    SoundFX currentSound = None;
    StrongPointer<SoundRef> sound;  // as long as this hand wants it
};

#undef HAND_SETTING
