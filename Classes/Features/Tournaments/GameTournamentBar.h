#pragma once

#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Utils/Objects/Properties.h"

class GameController;
class TournamentInfo;

class GameTournamentBarSourcePermission {
public:
    virtual ~GameTournamentBarSourcePermission() = default;
    virtual bool allowToOpenGameTournamentBarAutomatically() = 0;
};

class GameTournamentBarSourceGUI {
public:
    virtual ~GameTournamentBarSourceGUI() = default;
    virtual bool tournamentBarUseUnifiedDesign() = 0;
};

class GameTournamentBarDelegateGUI {
public:
    virtual ~GameTournamentBarDelegateGUI() = default;
    virtual void onClickGameTournamentBarButtonOpen() = 0;
    virtual void onClickGameTournamentBarButtonClose() = 0;
    // `keepsPlace` when it only changes places with its list of prizes.
    virtual void onGameTournamentBarOpen(bool keepsPlace) = 0;
    virtual void onGameTournamentBarClose(bool keepsPlace) = 0;
    /// Null for none.
    virtual void onGameTournamentUpdated(TournamentInfo* current, TournamentInfo* previous) = 0;
};

/// Why the bar leaves the screen.
enum class GameTournamentBar_NavigationState { None, InGame, ToBonus, ToLobby };

/// Stands at the left of a running game and shows the tournament that the player takes part in there.
class GameTournamentBar : public BaseLayer {
public:
    virtual void open() = 0;
    virtual void close() = 0;
    virtual void setOpenButtonEnabled(bool enabled) = 0;
    virtual bool isOpen() const = 0;
    virtual bool isSliding() const = 0;
    /// Makes room for the bar of the social cashback.
    virtual void setRisen(bool risen) = 0;
    virtual bool isRisen() const = 0;
    virtual void setExtended(bool extended) = 0;
    virtual bool isExtended() const = 0;
    virtual engine::Node* getDestinationNodeForSocialPoints() const = 0;
    PLAIN_VALUE(GameTournamentBar_NavigationState, NavigationState, GameTournamentBar_NavigationState::None)
};
