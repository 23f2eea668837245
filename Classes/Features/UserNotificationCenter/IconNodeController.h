#pragma once

#include "Classes/Features/UserNotificationCenter/Controller.h"
#include "Classes/GUI/NodeControllers/ActiveElementController.h"

class NumericBadgeCircleLayer;

namespace UserNotificationCenter {

/// Shows how many notifications wait for the player, and presents them. Without any it is hidden.
class IconNodeController : public ActiveElementController, public Listener {
public:
    CREATE_WITH_INIT_ARGUMENTS(IconNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    LAZY_NODE(engine::Node, BadgeNode)
    void updateState() override;
    void onBtnClicked(engine::Object* sender) override;
    void onUserNotificationsCountUpdated(int) override { updateState(); }

private:
    WeakPointer<NumericBadgeCircleLayer> badge;
    bool isShown = false;
};

}  // namespace UserNotificationCenter
