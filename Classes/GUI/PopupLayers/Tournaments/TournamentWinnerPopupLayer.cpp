/*
 * create ignores the reward, the delegate and the flag and returns null, so callers must check the
 * result.
 */
#include "Classes/GUI/PopupLayers/Tournaments/TournamentWinnerPopupLayer.h"

#include "Engine/Base/Unfinished.h"

TournamentWinnerPopupLayer* TournamentWinnerPopupLayer::create(TournamentReward*, TournamentWinnerPopupLayerDelegate*,
                                                               bool) {
    UNFINISHED("the popup for winners of tournaments");
    return nullptr;
}
