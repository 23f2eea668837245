#pragma once

#include "Classes/Model/Social/TournamentPlayer.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Nodes/Layer.h"

/// A row of the tournament bar: a player's place and score, and his name on the other side.
///
/// It alone knows whom it shows and who comes next, so that late frames can't mix players up.
class TournamentRow : public engine::Layer {
public:
    /// Null when there is no such layout.
    static TournamentRow* create(engine::String* layoutName, engine::Size designed);

    /// Null for an empty row.
    TournamentPlayer* getPlayer() const { return player; }
    engine::MenuItem* getButton() const;
    /// Ends what the row was about to do.
    void show(TournamentPlayer* newPlayer);
    /// Flips after so many seconds; the new player comes while its edge is seen.
    void flipTo(TournamentPlayer* newPlayer, float delay);
    /// The new player comes with showNext().
    void prepare(TournamentPlayer* newPlayer);
    void showNext();
    /// Whatever has not happened yet is done now.
    void finish();

    void runTimeline(const char* name);
    /// Another row bumps into this one.
    void crack();

private:
    bool init(engine::String* layoutName, engine::Size designed);
    engine::Node* getContent() const;
    void fill();

    WeakPointer<engine::Layer> face;  // its timelines end the actions of their own node
    StrongPointer<TournamentPlayer> player;
    StrongPointer<TournamentPlayer> next;
    bool hasNext = false;
};
