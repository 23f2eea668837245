/*
 * Sets the scenery of the win popup moving once its presentation is over. The sign, the barn and
 * the animals are gathered first, then the shared timeline is started on those able to play it.
 */
#include "Classes/Games/VovuZoruva/VovuZoruvaMegaWinPopupLayer.h"

#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::Node;

// Null gives null, so the calls can be nested three deep without checks between them.
static Node* firstChild(const Node* node) {
    return node ? node->getChildren()->at<Node>(0) : nullptr;
}

void VovuZoruvaMegaWinPopupLayer::popupPresentationFinished() {
    constexpr int sign = 1301, barn = 1302, animals = 1303;
    CCBMegaWinPopupLayer::popupPresentationFinished();
    std::vector<Node*> layouts{getCCBLayer()->getCCBLayerChildByTag(sign), getCCBLayer()->getCCBLayerChildByTag(barn)};
    if (const Node* all = getCCBLayer()->getCCBLayerChildByTag(animals))
        for (const Node* animal : all->getChildren()->all<Node>())
            layouts.push_back(firstChild(firstChild(firstChild(animal))));
    for (Node* layout : layouts)
        if (layout && CCBUtils::getAnimationManagerFromNode(layout))
            CCBUtils::runTimeline(layout, getTimelineName(), false);
}
