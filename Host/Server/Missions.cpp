/*
 * Keeps the player's daily challenges and his single booster mission as JSON records that are
 * changed in place. Played rounds advance the goals and the running mission; takeNews then offers
 * the prizes of reached goals, and claim pays each of them once. Time is only looked at when a
 * method is called: describe and the mission's methods first settle what has run out. A mission
 * goes from ready to in_progress to completed and stays until the player ends or skips it.
 */
#include "Host/Server/Missions.h"

#include <algorithm>

namespace host {

static long long secondsTo(ServerClock::time_point end) {
    // Rounded up, so that 0 appears only when the end has come: a fifth of a second still counts
    // as 1.
    const auto left = std::chrono::ceil<std::chrono::seconds>(end - ServerClock::now());
    return std::max<long long>(left.count(), 0);
}

/// Whether there is time left.
static bool isOpen(const Missions::Json& challenge) {
    // A challenge without SecondsLeft, which describe writes, counts as open.
    return challenge.value("SecondsLeft", 1LL) > 0;
}

Missions::Missions(const Json& data) : data(data), running(data.at("Running")) {
    offerMission();
}

const Missions::Json& Missions::beginSession() {
    for (auto& challenge : running)
        for (auto& goal : challenge["ChallengeGoals"])
            goal.erase("IsTold");
    return data.at("Catalogue");
}

void Missions::describe(Json& player) {
    endMissionInTime();
    // The mission is empty only after act has removed it; a completed one blocks the next offer.
    if (mission.empty() && Clock::now() >= nextOffer)
        offerMission();
    // Before the loop, since it may move the start from which the seconds are counted and replace
    // the challenges.
    beginDay();
    player["ActiveChallenges"] = Json::array();
    for (auto& challenge : running) {
        challenge["SecondsLeft"] = secondsTo(start + std::chrono::seconds(challenge["Duration"].get<int>()));
        if (isOpen(challenge))
            player["ActiveChallenges"].push_back(challenge);
    }
    player["GameData"]["BoosterMultiplierData"] = {{"CurrentMission", mission}};
}

// ---- Challenges

void Missions::beginDay() {
    constexpr std::chrono::hours day(24);
    const auto days = (Clock::now() - start) / day;
    if (days == 0)
        return;
    // Moves by whole days, so the hour of the change stays the same: after 50 hours the start
    // moves by 48. The fresh copy drops all progress and the marks of paid prizes.
    start += days * day;
    running = data.at("Running");
}

double Missions::countRound(int zoneId, double totalBet, double win, double multiplier) {
    const std::string zone = std::to_string(zoneId);
    const auto counts = [&](const Json& goal) {
        // The ids are strings here, and a goal without any counts in every zone.
        const auto& zones = goal["ZoneIds"];
        return !goal["IsEnded"] && (zones.empty() || std::find(zones.begin(), zones.end(), zone) != zones.end());
    };
    for (auto& challenge : running)
        for (auto& goal : challenge["ChallengeGoals"])
            if (isOpen(challenge) && counts(goal))
                countGoal(challenge, goal, totalBet, win);
    if (!isRunning())
        return 0;
    // Only what comes on top: a win of 100 at a multiplier of 3 adds 200. WinAmount collects the
    // 200, BaseWinAmount the 100.
    const double addition = win * (multiplier - 1);
    mission["CompletedSpins"] = mission["CompletedSpins"].get<int>() + 1;
    mission["LastWinAmount"] = addition;
    mission["WinAmount"] = mission["WinAmount"].get<double>() + addition;
    mission["BaseWinAmount"] = mission["BaseWinAmount"].get<double>() + win;
    return addition;
}

void Missions::countGoal(Json& challenge, Json& goal, double totalBet, double win) {
    const std::string kind = goal["GoalTypeName"];
    // Any kind but Spins and Bets counts the win.
    const double step = kind == "Spins" ? 1 : kind == "Bets" ? totalBet : win;
    // The cap makes the comparison below exact: 95 and a step of 10 towards 100 give 100, not 105.
    goal["Progress"] = std::min(goal["Progress"].get<double>() + step, goal["GoalValue"].get<double>());
    goal["IsEnded"] = goal["Progress"] == goal["GoalValue"];
    const auto& goals = challenge["ChallengeGoals"];
    const auto open = std::find_if(goals.begin(), goals.end(), [](const Json& other) { return !other["IsEnded"]; });
    challenge["IsEnded"] = open == goals.end();
    // Once all goals are reached, CurrentGoal keeps its last value.
    if (open != goals.end())
        challenge["CurrentGoal"] = (*open)["Id"];
}

Missions::Json Missions::findPath(const Json& challenge) const {
    for (const auto& profile : data.at("Catalogue").at("ChallengeProfiles"))
        for (const auto& visual : profile.at("ChallengeVisuals"))
            if (profile["Id"] == challenge["Id"] && visual["VisualEventName"] == "GoalCompletion")
                return visual["Path"];
    return data.at("News").at("TemplatePath");
}

Missions::Json Missions::takeNews() {
    Json news = Json::array();
    for (auto& challenge : running) {
        if (!isOpen(challenge))
            continue;
        Json reached = Json::array();
        // A missing IsTold comes back from the exchange as null, which is no boolean, so the goal
        // is told; the next time it is true. The exchange must stand last, or goals that aren't
        // reached would be marked too.
        for (auto& goal : challenge["ChallengeGoals"])
            if (goal["IsEnded"] && !goal.contains("IsPaid") && !std::exchange(goal["IsTold"], true).is_boolean())
                reached.push_back({{"Id", goal["Id"]}});
        if (reached.empty())
            continue;
        Json message = data.at("News");
        message.update({{"Id", challenge["Id"]}, {"TemplatePath", findPath(challenge)}});
        message["Data"].update({{"Profile", challenge["Id"]}, {"CompletedGoals", reached}});
        news.push_back(message);
    }
    return news;
}

double Missions::claim(long long challengeId, const Json& goalId) {
    for (auto& challenge : running) {
        if (challenge["Id"] != challengeId)
            continue;
        // Null stands for the whole challenge. An unknown goal leaves no prize, and the answer is
        // 0.
        Json* prize = goalId.is_null() ? &challenge : nullptr;
        for (auto& goal : challenge["ChallengeGoals"])
            if (goal["Id"] == goalId)
                prize = &goal;
        // IsPaid is set only for a prize that was reached. The time left isn't asked, so it can be
        // claimed until the next day replaces the challenge.
        if (prize && (*prize)["IsEnded"] && !std::exchange((*prize)["IsPaid"], true).is_boolean())
            return (*prize)["RewardValue"];
    }
    return 0;
}

// ---- Booster missions

void Missions::offerMission() {
    const auto& offers = data.at("Missions");
    // Takes the offers in turn and begins again after the last. The count goes up here, so the
    // first mission is mission-1, and no id comes twice from this object.
    mission = offers.at(missionsSoFar++ % offers.size());
    mission.update({{"Id", "mission-" + std::to_string(missionsSoFar)},
                    {"Status", "ready"},
                    {"SecondsLeft", mission["DurationSeconds"]},
                    {"CompletedSpins", 0},
                    {"LastWinAmount", 0},
                    {"WinAmount", 0},
                    {"BaseWinAmount", 0}});
}

void Missions::endMissionInTime() {
    if (!isRunning())
        return;
    mission["SecondsLeft"] = secondsTo(missionEnd);
    if (mission["SecondsLeft"] == 0)
        mission["Status"] = mission["WinAmount"] > 0 ? "completed_win" : "completed_no_win";
}

double Missions::getMultiplier() {
    // First, so that a mission whose time is up no longer multiplies.
    endMissionInTime();
    return isRunning() ? mission.value("Multiplier", 1.0) : 1;
}

GameServer::Json Missions::act(const std::string& missionId, const std::string& action) {
    endMissionInTime();
    if (mission.value("Id", "") != missionId)
        return {{"Result", "not_found"}};
    // A second start changes nothing and doesn't prolong the mission, but is answered with success
    // as well.
    if (action == "start" && mission["Status"] == "ready") {
        mission["Status"] = "in_progress";
        missionEnd = Clock::now() + std::chrono::seconds(mission["DurationSeconds"].get<int>());
    }
    // Copied before the mission is emptied, as the answer to "end" shows its last state.
    const Json answer = {{"Result", "success"}, {"Mission", mission}};
    if (action != "skip" && action != "end")
        return answer;
    mission = Json::object();
    nextOffer = Clock::now() + std::chrono::seconds(data.at("SecondsBetweenMissions").get<int>());
    return action == "skip" ? Json{{"Result", "success"}} : answer;
}

}  // namespace host
