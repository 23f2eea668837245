/*
 * Declares a bar that slides open and closed and shows a tournament as rows of players, with a
 * countdown and a prize pool. Word of the tournament comes in two ways: as the answer to a request
 * that the bar schedules, and through the tournament and timer callbacks that it overrides. The
 * record in use and the one before it are kept side by side. Records and rows are held strongly,
 * the views that display them weakly.
 */
#pragma once

#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/Features/Tournaments/PrizeListBar.h"
#include "Classes/Features/Tournaments/TournamentRow.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Engine/Layouts/AnimationManager.h"

// Used here only as a pointer, in onTournamentInfoReceived(), so this declaration is enough and
// the header need not pull in the whole type.
class TournamentsServiceResult;

/// Keeps the tournament of its game current by itself: it asks the server now and then, and follows the countdown.
///
/// Some rows show the players around the player. A new standing turns them over one after the other; when the player
/// has climbed, his row takes off first.
class GameTournamentBarImpl : public GameTournamentBar,
                              public TournamentsObserver,
                              public TournamentInfoObserver,
                              public PrizeListBar_Delegate,
                              public engine::AnimationManagerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameTournamentBarImpl)
    using GameTournamentBar::init;
    virtual bool init(GameController* game, GameTournamentBarSourcePermission* permission,
                      GameTournamentBarSourceGUI* source, GameTournamentBarDelegateGUI* delegate);

    TournamentInfo* getTournament() const { return tournament; }

    void open() override;
    void close() override;
    void setOpenButtonEnabled(bool enabled) override;
    bool isOpen() const override { return opened; }
    // True while it opens and while it closes. isOpen() reads a separate field, so only both
    // answers together tell an open bar at rest from one on its way.
    bool isSliding() const override { return sliding != Sliding::None; }
    // Only stores the flag for isRisen(); the call by itself moves and redraws nothing.
    void setRisen(bool newRisen) override { risen = newRisen; }
    bool isRisen() const override { return risen; }
    void setExtended(bool newExtended) override;
    bool isExtended() const override { return extended; }
    engine::Node* getDestinationNodeForSocialPoints() const override;
    /// Its buttons keep their height on the screen.
    void setPosition(engine::Point position) override;
    using GameTournamentBar::setPosition;

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromFirstEnter; }
    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void onEnter() override;
    void onExit() override;

    void onTournamentStarted(TournamentInfo* info) override;
    void onTournamentUpdated(TournamentInfo* previous, TournamentInfo* current) override;
    void onTournamentFinished(TournamentInfo* info) override;
    void onTimerStarted(TournamentInfo* info, long long seconds) override;
    void onTimerTicked(TournamentInfo* info, long long seconds) override;
    void onTimerReachedEnd(TournamentInfo* info) override;
    // PrizeListBar calls this after it has closed itself, so its isBarOpened() is already false
    // here. Calling close() on the list directly does not lead here; only its close button does.
    void prizeListBar_onCloseBtnClicked() override;
    void completedAnimationSequence(engine::AnimationManager* manager, std::string_view name) override;

    // ---- The rows, from the highest one down

    int get_visiblePositions_count() const;
    engine::Size get_cell_sizeScaled() const;
    engine::Point get_cell_position(int index) const;
    TournamentRow* get_cell(int index) const;
    void update_cells();
    /// Turns a row, to show its other side for a moment.
    void select_cell(engine::Object* button);
    /// Answers how long that takes.
    float unselect_cells();

    using Players = std::vector<TournamentPlayer*>;
    /// Those that the rows show.
    Players get_visiblePositionSegment(const TournamentInfo* info) const;

private:
    // None is the state of rest that isSliding() tests for, so a slide has to come back to it, or
    // the bar counts as moving for good.
    enum class Sliding { None, Opening, Closing };
    enum class TimerMode { Normal, Ending, Over };

    static bool isValid(const TournamentInfo* info);
    int getZoneId() const;
    void follow(TournamentInfo* info);
    void show(TournamentInfo* info);
    void scheduleTournamentInfoRequest(double delay);
    void requestTournamentInfo(float);
    void onTournamentInfoReceived(TournamentsServiceResult* result);

    engine::String* getLayoutName(const char* key) const;
    void connectButtons();
    void createPrizeList();
    /// `comesOrGoes` unless it only changes places with its prizes.
    void animateOpen(bool comesOrGoes);
    void animateClose(bool comesOrGoes);
    void finishSliding();
    void slide(Sliding way);
    void showButtons();
    void openClicked(engine::Object*);
    void closeClicked(engine::Object*);
    void prizesClicked(engine::Object*);
    void setPleaseWaitLayerVisible(bool visible);
    void updateTournamentInfoLabel();
    engine::String* formatPrizePool(double value);
    void showTime(long long seconds);
    void setTimerMode(TimerMode mode);
    void playBeep(float);
    void stopBeeping();

    void populate_cells();
    TournamentRow* create_cell(int index) const;
    int get_cell_index(const engine::Node* button) const;
    void reset_cells_positions(float duration);
    // The unnamed float has the shape of a scheduled callback and is not used. The rows get a
    // fixed sixth of a second, about 0.17 s, as their duration.
    void settleCells(float) { reset_cells_positions(1.0f / 6); }
    // Gives unselect_cells() the shape of a scheduled callback and drops the duration that it
    // answers.
    void unselectLater(float) { unselect_cells(); }
    int get_activePlayer_placeChange() const;
    int get_upstairsNeighborFromPreviousTournament_placeChange() const;

    // The default argument lets one method serve both a direct call and the scheduler, which
    // passes a float.
    void try_updateAnimated_cells(float = 0);
    void updateAnimated_cells();
    void onComplete_updateAnimated_cells(float);
    void playLater(const char* sound, float delay) const;
    void exchange_cells(int one, int other);
    // Each begins after so many seconds, and answers when it is over.
    float takeOff(int from, float time);
    // Times here are moments counted from one common start, not durations, so the answer of one
    // step can be handed on as the start of the next: if this answers 1.5, flip(1.5) begins just
    // as the take-off ends.
    float bigTakeOff(int from, int to, float time);
    float flip(float time);

    StrongPointer<GameController> gameController;
    // These three are held weakly, so the bar does not keep them alive, and each has to be checked
    // before it is used.
    WeakInterface<GameTournamentBarSourcePermission> permission;
    WeakInterface<GameTournamentBarSourceGUI> source;
    WeakInterface<GameTournamentBarDelegateGUI> delegate;
    StrongPointer<TournamentInfo> tournament;
    // Strong like the current one, so the older record stays readable after it has been replaced
    // and the two can be compared.
    StrongPointer<TournamentInfo> previousTournament;
    double previousPrizePoolSum = 0;

    WeakPointer<engine::Layer> contentLayer;
    WeakPointer<engine::Node> container;  // that slides
    WeakPointer<engine::Node> body;
    WeakPointer<engine::Node> statistics;
    WeakPointer<engine::Node> tournamentInfoLabel;
    WeakPointer<engine::Node> timerLabel;
    WeakPointer<engine::Node> timerLabelGreen;
    WeakPointer<PrizeListBar> prizeListBar;
    Sliding sliding = Sliding::None;
    bool opened = false;
    bool risen = false;
    bool extended = false;

    bool beeps = false;
    int beepInterval = 60;  // in frames, as the next one
    int framesToBeep = 0;

    WeakPointer<BaseLayer> layerForCells;
    // Strong references, so a row lives on even while it is out of its parent node.
    std::vector<StrongPointer<TournamentRow>> cells;
    // An index into cells. -1 fits no row, so nothing is selected at first.
    int selectedCell = -1;
    bool cellsAreAnimated = false;
    bool needsAnotherUpdate = false;
};
