#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Nodes/Sprite.h"

/// Keeps the card of the player's loyalty tier on a sprite.
class LoyaltyIconController : public engine::Object, public ActivePlayerUpdateListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(LoyaltyIconController)
    virtual bool init(engine::Sprite* statusIcon);

    virtual void updateState();
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;

private:
    WeakPointer<engine::Sprite> sprite;
};

/// The button of the player's loyalty tier. The counter of the running campaign can lie on it.
class LoyaltyNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(LoyaltyNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    LAZY_NODE(engine::Sprite, StatusIcon)

private:
    StrongPointer<LoyaltyIconController> icon;
};
