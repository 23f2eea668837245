#pragma once

#include <vector>

#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusPlayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Nodes/TileMap.h"
#include "Engine/Physics/PhysicsWorld.h"

class VeduzaRaradBonusLevelDelegate {
public:
    virtual ~VeduzaRaradBonusLevelDelegate() = default;
    /// Asked before each frame; without a connection the monkey waits.
    virtual bool mayClimb() = 0;
    /// On the monkey's palm; those of the others only burst.
    virtual void bananaCaught(int row, int index) = 0;
    virtual void crownReached() = 0;
    /// The monkey has counted its money.
    virtual void levelCompleted() = 0;
};

/// Three palms with rows of bananas, which a monkey climbs. The view goes up with it.
///
/// The tile map has the objects "Player", "End" on top of the palms, and the bananas "B1" to "B3", with the "row" and
/// the "index" of their palms.
class VeduzaRaradBonusLevel : public engine::Node {
public:
    /// Null without a map, or without a player in it. `velocity` multiplies the monkey's push.
    static VeduzaRaradBonusLevel* create(const char* map, float velocity, VeduzaRaradBonusLevelDelegate* delegate);

    void startGame() { scheduleUpdate(); }
    /// Below this row, whose predecessors are gone.
    void startAt(int row);
    // Both answer on which palm the monkey is then.
    int moveLeft() { return player->moveLeft(palmDistance); }
    int moveRight() { return player->moveRight(palmDistance); }

    /// How far the view has gone up.
    float getCameraHeight() const { return -getPositionY(); }
    void update(float elapsed) override;

private:
    struct Banana {
        engine::Sprite* sprite;
        StrongPointer<engine::PhysicsBody> body;
        int row, index;
    };

    explicit VeduzaRaradBonusLevel(VeduzaRaradBonusLevelDelegate* delegate);
    bool init(const char* map, float velocity);
    void addObject(const engine::Dictionary& object, float velocity);
    engine::PhysicsBody* addBody(engine::Node* node, engine::Size metres, engine::PhysicsWorld::Mobility mobility);
    const Banana* findBanana(int row, int index) const;

    void step(float seconds);
    void touch(const engine::PhysicsBody* body);
    void burst(const Banana& banana);
    void showLevelComplete(float);
    void moveCamera(float height);

    WeakInterface<VeduzaRaradBonusLevelDelegate> delegate;
    StrongPointer<engine::PhysicsWorld> world;
    engine::TileMap* map = nullptr;
    VeduzaRaradBonusPlayer* player = nullptr;
    std::vector<Banana> bananas;
    float palmDistance = 0;
    float accumulated = 0;  // time that the world has still to pass
    bool isComplete = false;
};
