/*
 * Asks for the counter's resource pack when the campaign wants a counter shown, and hangs the
 * layer built from it into the container node once the pack arrives.
 */
#include "Classes/Features/Campaigns/CampaignCounterIcon.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/Campaigns/CampaignCounterContent.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Objects/DecoratableObject.h"
#include "Classes/Utils/Objects/Delegates.h"

namespace CampaignCounterIcon {

RootNodeController::RootNodeController() = default;

RootNodeController::~RootNodeController() = default;

bool RootNodeController::init(engine::Node* newContainerNode) {
    if (!newContainerNode)
        return REPORT_ASSERTION("containerNode may not be NULL!"), true;
    containerNode = newContainerNode;
    DecoratableObject::saveDecorator(newContainerNode, this);
    if (auto* campaign = CampaignUtils::getCounterCampaignController(); campaign && campaign->shouldShowCounter())
        locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::Counter,
                                                                DELEGATE(this, onResourcePackLoaded));
    return true;
}

void RootNodeController::onResourcePackLoaded(ResourcePackWrapper* pack) {
    // Keeps the pack alive: the loader itself holds open packs by weak pointers.
    resourcePack = pack;
    auto* configuration = pack ? pack->getConfiguration() : nullptr;
    // The container is held weakly and may have gone while the pack was loading. Without a pack or
    // its "Status" section no counter is added either.
    if (!configuration || !configuration->getDictionary(nullptr, "Status") || !containerNode)
        return;
    // The content gets the whole configuration, because it looks up its own layer sections there;
    // the "Status" part describes just the layer that carries them.
    auto* content = ContentController::create(configuration);
    if (auto* layer = GUIControllableLayer::create(configuration->getSubConfiguration("Status"),
                                                   static_cast<GUIControllerProtocol*>(content)))
        containerNode->addChild(layer);
}

}  // namespace CampaignCounterIcon
