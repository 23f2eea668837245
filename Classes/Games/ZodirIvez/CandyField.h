#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Physics/PhysicsWorld.h"

/// Candies between four walls, and a ball that bounces off them. A hit turns a big candy round, makes a middle one
/// small, and bursts a small one. The payload of a candy's button is its size.
class CandyField : public engine::Object {
public:
    /// The ball and what bursts are shown on `stage`, whose space the walls and the candies count in.
    static CandyField* create(engine::Layer* stage, const engine::Rect& walls);

    void createPhysicBodiesForCandies(const std::vector<engine::SpriteMenuItem*>& candies);
    /// It flies off from the gun.
    void spawnBallInDirectionToPoint(engine::Point gun, engine::Point target);
    /// Null when none flies.
    engine::Sprite* getBall() const;
    void removeBall();
    /// Lets the time pass.
    void update(float elapsed) override;

private:
    explicit CandyField(engine::Layer* stage) : stage(stage) {}

    void preparePhysicsEngine(const engine::Rect& walls);
    void createStaticObstacle(float size, engine::SpriteMenuItem* candy);
    void hitCandy(engine::PhysicsBody* candy);
    void showDestroyAnimation(engine::Point place) const;
    void spawnBall(engine::Point place);
    /// In degrees, counterclockwise from the right.
    void spawnBallWithAngle(engine::Point place, float degrees);
    void spawnBallTailElement() const;
    void checkForBallMinVelocityThreshold() const;
    void pullBallDown(float elapsed);

    static constexpr float pointsPerMetre = 32;
    StrongPointer<engine::PhysicsWorld> world = engine::PhysicsWorld::create({0, -10}, pointsPerMetre);
    StrongPointer<engine::PhysicsBody> ball;
    float flightSeconds = 0;
    WeakPointer<engine::Layer> stage;
};
