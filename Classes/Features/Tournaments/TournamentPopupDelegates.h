/*
 * Lets the owners of the two tournament popups hear of their closing without including the popups.
 */
#pragma once

class TournamentWinnerPopupLayerDelegate {
public:
    virtual ~TournamentWinnerPopupLayerDelegate() = default;
    /// The popup begins to close.
    virtual void onTournamentWinnerDismissed() = 0;
};

// Its callback has an empty body, so overriding it is optional.
class TournamentHasEndedPopupLayerDelegate {
public:
    virtual ~TournamentHasEndedPopupLayerDelegate() = default;
    virtual void onTournamentHasEndedPopupClosed() {}
};
