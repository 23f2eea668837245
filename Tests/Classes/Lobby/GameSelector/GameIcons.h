/*
 * Gives the lobby icon tests a stage on which a fake policy supplies the state of games and a fake
 * owner writes down what icons report. A test puts a status into the policy, builds an icon with
 * both fakes, touches it and then compares the owner's text. Tests whose code looks games up in
 * the bundle put them there with setGames.
 */
#pragma once

#include <map>

#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Model/Games/GameZoneFiltersCollection.h"
#include "Tests/Classes/GUI/BarStage.h"

/// Games whose status the test sets, all of them known to the application.
struct FakePolicy : engine::Object, GameRulePolicyProtocol {
    bool isGameBuiltIn(const GameZone*) const override { return builtIn; }
    engine::String* getGameNameDefault() const override { return nullptr; }
    bool isGameInBundle(const GameZone*) override { return true; }
    // Indexing the map adds a zone that it lacks with the zero status, so a test need only set
    // statuses that differ from that. The zone must not be null.
    GameZoneStatus getGameZoneStatus(const GameZone* zone) override { return statuses[zone->getZoneId()]; }
    bool isGameAvailableForCurrentPlatform(const GameZone*, std::string* version) const override {
        *version = "7.1";
        return false;
    }

    std::map<int, GameZoneStatus> statuses;
    bool builtIn = true;
};

/// Notes what icons tell their owner.
struct IconOwner : engine::Object, GameIconDelegate {
    void gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object*) override {
        note("selected", zone, status);
    }
    void gameIconReceivedLongTouch(GameZone* zone) override { note("held", zone, {}); }
    void gameIconRemoved(GameZone* zone, engine::Object*) override { note("removed", zone, {}); }

    // Each note ends in a space, so several join into one string. A null zone reads as -1 and the
    // zero status is left out: game 7 gives "selected 7 ", while no game with status 3 gives
    // "selected -1:3 ".
    void note(const char* what, const GameZone* zone, GameZoneStatus status) {
        heard += what + std::string(" ") + std::to_string(zone ? zone->getZoneId() : -1) +
                 (status == GameZoneStatus{} ? " " : ":" + std::to_string(static_cast<int>(status)) + " ");
    }
    std::string take() { return std::exchange(heard, ""); }
    std::string heard;
};

/// A stage for game icons and their selectors.
struct GameIcons : BarStage {
    static GameZone* makeZone(int id, const char* iconType = "Horizontal") {
        auto* zone = GameZone::create();
        zone->setZoneId(id);
        zone->setName(engine::String::create("game" + std::to_string(id)));
        zone->setMinRank(engine::String::create("12"));
        zone->setZoneData(ZoneData::create());
        zone->getZoneData()->setIconType(engine::String::create(iconType));
        return zone;
    }

    /// Those that the server tells of.
    void setGames(std::initializer_list<engine::Object*> games) const {
        auto* room = GameZone::createZeroRoom();
        room->setSubZones(engine::Array::create(games));
        bundle->setGameZones(engine::Array::create({room}));
        // Drops filtered results, which could otherwise still stem from the games set before.
        bundle->getGameZoneFiltersCollection()->clearFilteredData();
    }

    StrongPointer<FakePolicy> policy = engine::autoreleased(new FakePolicy);
    StrongPointer<IconOwner> owner = engine::autoreleased(new IconOwner);
};
