/*
 * Searches the game's layer for a button the player could press now, and only while a round exists
 * and the interface is disabled.
 */
#include "Host/GameChoice.h"

#include <typeinfo>

#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Controls/MenuItem.h"

using engine::Node;

namespace host {

static bool isOffered(Node* node) {
    constexpr float leastWidth = 50;
    const auto* item = dynamic_cast<engine::MenuItem*>(node);
    if (!item || !item->isEnabled() || !item->isTouchEnabled() || node->getContentSize().width < leastWidth)
        return false;
    // A hidden parent hides the button too, so the whole chain has to be visible.
    for (const Node* one = node; one; one = one->getParent())
        if (!one->isVisible())
            return false;
    return true;
}

engine::MenuItem* findChoice(const QuellarGameSceneLayer* game) {
    if (!game || game->getGameplayEngine()->isUIEnabled() || !game->getGameplay()->getCurrentRound())
        return nullptr;
    // typeid matches this exact class, where dynamic_cast would let derived bars through. The cast
    // below holds because isOffered() accepts menu items only.
    for (Node* part : game->getChildren()->all<Node>())
        if (typeid(*part) == typeid(engine::WithColor<engine::Layer>))  // bars have classes of their own
            if (auto* found = NodeUtils::findRecursively(part, isOffered))
                return static_cast<engine::MenuItem*>(found);
    return nullptr;
}

}  // namespace host
