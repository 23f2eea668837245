#pragma once

#include "Classes/Model/Properties.h"
#include "Engine/Forward.h"

namespace CampaignCounterIcon {

/// Puts the counter of the running campaign into a node, which holds it.
class RootNodeController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(RootNodeController)
    virtual bool init(engine::Node* containerNode);
};

}  // namespace CampaignCounterIcon
