#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

/// The best players: friends, those of now and those of yesterday.
class LeaderboardPopupLayer : public BasePopupLayer {
public:
    static LeaderboardPopupLayer* create();
};
