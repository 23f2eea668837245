#pragma once

#include <chrono>
#include <optional>

#include "Host/Server/GameServer.h"
#include "Host/Server/ServerClock.h"

namespace host {

/// The challenges that run for the player, each anew every day, and his booster missions: one is offered after the
/// other.
class Missions {
public:
    using Json = GameServer::Json;

    /// The catalogue of challenges, those that run and the missions.
    explicit Missions(const Json& data);

    /// For a player who logs in. He hasn't heard of anything yet.
    const Json& beginSession();
    /// Adds what is so now.
    void describe(Json& player);
    /// A round was played, and all that it wins is worth so many times as much. Answers what that adds to this win.
    double countRound(int zoneId, double totalBet, double win, double multiplier);

    /// The messages that offer the prizes of reached goals, one for each challenge, and each goal once a session.
    Json takeNews();

    /// What a mission's call asks for. Nothing happens to another mission than the present one.
    Json act(const std::string& missionId, const std::string& action);
    /// The prize of a goal, or of the whole challenge for null; 0 when it wasn't reached or is paid already.
    double claim(long long challengeId, const Json& goalId);

    double getMultiplier();

private:
    using Clock = ServerClock;

    bool isRunning() const { return mission.value("Status", "") == "in_progress"; }
    void beginDay();
    /// The look of its news, which the catalogue has.
    Json findPath(const Json& challenge) const;
    void offerMission();
    void endMissionInTime();
    static void countGoal(Json& challenge, Json& goal, double totalBet, double win);

    Json data;
    Json running;  // challenges, with those of today that are over
    Json mission;  // empty for a while after each
    std::size_t missionsSoFar = 0;
    Clock::time_point start = Clock::now();
    Clock::time_point missionEnd, nextOffer;
};

}  // namespace host
