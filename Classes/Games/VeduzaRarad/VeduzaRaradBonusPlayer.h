#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Physics/PhysicsBody.h"

/// The monkey. It climbs by itself and can jump from palm to palm.
class VeduzaRaradBonusPlayer : public engine::Node {
public:
    static VeduzaRaradBonusPlayer* create();

    /// It pulls itself up with so many newtons.
    void setBody(engine::PhysicsBody* newBody, float newPull);

    int getCurrentPalmIndex() const { return palm; }
    /// To the next palm, which stands so many points away. Both answer on which one it is then.
    int moveLeft(float distance);
    int moveRight(float distance);
    void setPlayerPosition(engine::Point place);

    void climb(float seconds);
    /// It stands on the crown and counts its money. It jumps no more.
    void finish();

private:
    static constexpr int lastPalm = 2;

    void jump(float distance);

    engine::Sprite* sprite = nullptr;
    StrongPointer<engine::PhysicsBody> body;
    float pull = 0;
    int palm = 1;
    bool hasFinished = false;
};
