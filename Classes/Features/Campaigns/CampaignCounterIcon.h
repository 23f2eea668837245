#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Forward.h"

class ResourcePackWrapper;

namespace CampaignCounterIcon {

/// Puts the counter of the running campaign into a node, which holds it. What the counter looks like is in a pack of
/// the campaign.
class RootNodeController : public engine::Object {
public:
    CREATE_WITH_INIT_ARGUMENTS(RootNodeController)
    RootNodeController();
    ~RootNodeController() override;
    virtual bool init(engine::Node* newContainerNode);

private:
    void onResourcePackLoaded(ResourcePackWrapper* pack);

    WeakPointer<engine::Node> containerNode;
    StrongPointer<ResourcePackWrapper> resourcePack;
};

}  // namespace CampaignCounterIcon
