#pragma once

#include "Classes/Play/Bonus/EnemyObjectDelegate.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

/// An enemy's ship, which sails sideways with its foam. It tells its delegate when it is touched.
class EnemyObject : public engine::SpriteMenuItem {
public:
    /// Another ship than the one before.
    static EnemyObject* createRandom(EnemyObjectDelegate* delegate);
    static constexpr int typesCount = 6;
    int getTypeIndex() const { return typeIndex; }
    bool isAnyKindOfThinShip() const { return typeIndex == 1 || typeIndex == 3 || typeIndex == 4; }

    /// Once it has its place and size. Foam and smoke lie in the layer. The velocity is in points a second.
    void setup(engine::Layer* interactionLayer, float velocity);

    void move() { moving = true; }
    void stop() { moving = false; }
    void update(float) override;
    void enemyClicked(engine::Object*);

    // ---- It goes after so many seconds, and may come back

    void hide(float delay);
    /// Sinks, and smoke rises.
    void destroy(float delay);
    bool isDestroyed() const { return destroyed; }
    void recover();

private:
    void setShown(bool shown);
    void showDestroyAnimation();
    void showSmokeDestroyAnimation(engine::Object*);

    int typeIndex = 0;
    float velocity = 0;
    bool moving = false;
    bool destroyed = false;
    WeakInterface<EnemyObjectDelegate> delegate;
    WeakPointer<engine::Layer> interactionLayer;
    StrongPointer<engine::Sprite> foamSprite;
};
