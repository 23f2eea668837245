#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"

namespace UserNotificationCenter {

/// Shows how many notifications wait for the player.
class IconNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(IconNodeController)
    void updateState() override;
};

}  // namespace UserNotificationCenter
