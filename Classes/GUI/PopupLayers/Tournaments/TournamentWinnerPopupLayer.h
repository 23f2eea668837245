#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class TournamentReward;
class TournamentWinnerPopupLayerDelegate;

/// What the player has won in a tournament. May close itself after a while.
class TournamentWinnerPopupLayer : public BasePopupLayer {
public:
    static TournamentWinnerPopupLayer* create(TournamentReward* reward, TournamentWinnerPopupLayerDelegate* delegate,
                                              bool closesItself);
};
