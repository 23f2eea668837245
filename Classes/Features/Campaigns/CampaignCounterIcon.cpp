#include "Classes/Features/Campaigns/CampaignCounterIcon.h"

#include "Engine/Base/Unfinished.h"

namespace CampaignCounterIcon {

bool RootNodeController::init(engine::Node*) {
    UNFINISHED("the counter of the running campaign");
    return true;
}

}  // namespace CampaignCounterIcon
