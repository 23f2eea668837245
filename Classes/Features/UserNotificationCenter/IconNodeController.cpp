#include "Classes/Features/UserNotificationCenter/IconNodeController.h"

#include "Engine/Base/Unfinished.h"

namespace UserNotificationCenter {

void IconNodeController::updateState() {
    UNFINISHED("the number of notifications");
}

}  // namespace UserNotificationCenter
