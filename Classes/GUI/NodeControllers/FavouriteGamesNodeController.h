#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"

class NumericBadgeCircleLayer;

/// The button of the player's favourite games, with room for a number.
class FavouriteGamesNodeController : public ActiveElementController {
public:
    CREATE_WITH_INIT_ARGUMENTS(FavouriteGamesNodeController)

    NumericBadgeCircleLayer* getBadgeLayer() const;
    virtual NumericBadgeCircleLayer* lazyBadgeLayer() const;

    LAZY_NODE(engine::Node, BadgeNode)

private:
    LazyWrapper<WeakPointer<NumericBadgeCircleLayer>> badgeLayer;
};
