#pragma once

#include "Classes/GUI/Popups/BasePopupLayer.h"

/// The best players: friends, those of now and those of yesterday.
class LeaderboardPopupLayer : public BasePopupLayer {
public:
    static LeaderboardPopupLayer* create();
};
