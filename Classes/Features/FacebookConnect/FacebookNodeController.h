#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Engine/Nodes/Sprite.h"

/// The player's picture from the social network, shown while he is connected.
class FacebookIconController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(FacebookIconController)
    /// The mask may be missing.
    virtual bool init(engine::Node* iconContainer, engine::Sprite* maskSprite);

    void updateState();
    void setIcon(engine::Sprite* newIcon);

private:
    WeakPointer<engine::Node> container;
    WeakPointer<engine::Sprite> icon;
    WeakPointer<engine::Sprite> mask;
};

/// The button that connects with the social network.
class FacebookNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(FacebookNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;
    void updateState() override;

    LAZY_NODE(engine::Node, IconContainer)
    LAZY_NODE(engine::Sprite, IconMaskSprite)

private:
    StrongPointer<FacebookIconController> icon;
};
