/*
 * Makes the number badge inside its node when first asked for it, and gives null when the layout
 * has no such node.
 */
#include "Classes/GUI/NodeControllers/FavouriteGamesNodeController.h"

#include "Classes/GUI/Widgets/NumericBadgeCircleLayer.h"

NumericBadgeCircleLayer* FavouriteGamesNodeController::getBadgeLayer() const {
    return lazyAssignmentFunc(badgeLayer, this, &FavouriteGamesNodeController::lazyBadgeLayer);
}

NumericBadgeCircleLayer* FavouriteGamesNodeController::lazyBadgeLayer() const {
    return getBadgeNode() ? NumericBadgeCircleLayer::createInside(getBadgeNode()) : nullptr;
}
