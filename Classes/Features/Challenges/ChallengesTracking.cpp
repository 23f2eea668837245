/*
 * Builds the field dictionaries for the challenge events and hands them to the tracker. Small
 * helpers each add one group of fields (message, reward, challenge, current goal), and the public
 * functions combine them and add what is special to their event. A click carries the reward of
 * what was pressed next to that of the challenge, under separate keys. The current goal is read
 * from the challenge itself, so it must be set before the fields are built.
 */
#include "Classes/Features/Challenges/ChallengesTracking.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Engine/Base/TextFormat.h"

using engine::Dictionary;
using engine::String;

namespace Challenges::Utils {

using Model::ChallengeGoal;
using Model::ChallengeProfile;

// A null text still writes its key, with null as the value. Callers that want the field left out
// have to check first.
static void add(Dictionary* fields, const char* key, String* text) {
    JSONUtils::setObjectOrNull(fields, text, key);
}

static void add(Dictionary* fields, const char* key, const std::string& text) {
    add(fields, key, String::create(text));
}

// No message or no data leaves the field out, but data without a visual event sends it as null.
static void addMessage(Dictionary* fields, const EventMessage* message) {
    if (message && message->getData())
        add(fields, "VisualEvent", message->getData()->getVisualEvent());
}

/// The names of the fields for a reward.
struct RewardKeys {
    const char* base;
    const char* type;
    const char* total;
};

static std::string totalOf(RewardType type, double value) {
    return std::to_string(RewardProtocol(type, value).getTotalRewardValue(true));
}

/// A kind that only the catalogue names has no field.
template <class Rewarded>
static void addReward(Dictionary* fields, const Rewarded* rewarded, const RewardKeys& keys) {
    // The base value is rounded to a whole number, so 2500.4 is sent as "2500".
    add(fields, keys.base, engine::format("%.0f", rewarded->getRewardValue()));
    auto type = RewardProtocol::getRewardTypeFromString(rewarded->getRewardTypeName());
    // Without a name the kind is looked up by its id in the data controller.
    if (!rewarded->getRewardTypeName())
        type = locator()->getControllers()->getChallengesDataController()->getRewardType(rewarded->getRewardTypeId());
    // A kind found by its id is left out of the type field but still counts in the total below.
    // One that stays Unknown is written.
    if (rewarded->getRewardTypeName() || type == RewardType::Unknown)
        add(fields, keys.type, RewardProtocol::getStringFromRewardType(type));
    add(fields, keys.total, totalOf(type, rewarded->getRewardValue()));
}

// clickFields puts both sets into one dictionary, so their names must differ or the challenge's
// reward would overwrite the pressed one.
static constexpr RewardKeys ofReward{"BaseRewardValue", "RewardType", "RewardValue"};
static constexpr RewardKeys ofChallenge{"ChallengeBaseRewardValue", "ChallengeRewardType", "ChallengeRewardValue"};

enum class GoalDetails { Yes, No };

// Finds the goal whose id is the challenge's current one; if none has it, no goal field is added.
// The number is its place counted from 1: with ids 11, 12 and 13 and current goal 12, GoalNumber
// is 2. Without details only GoalId is sent.
static void addCurrentGoal(Dictionary* fields, const ChallengeProfile* challenge, GoalDetails details) {
    int number = 0;
    for (const auto* goal : leading<ChallengeGoal>(challenge->getChallengeGoals())) {
        ++number;
        if (goal->getId() != challenge->getCurrentGoal())
            continue;
        add(fields, "GoalId", std::to_string(goal->getId()));
        if (details == GoalDetails::No)
            return;
        add(fields, "GoalNumber", std::to_string(number));
        return add(fields, "GoalTypeName", goal->getGoalTypeName());
    }
}

static void addChallenge(Dictionary* fields, const ChallengeProfile* challenge, GoalDetails details) {
    if (!challenge)
        return;
    add(fields, "ChallengeName", challenge->getName());
    add(fields, "ChallengeId", std::to_string(challenge->getId()));
    // An id of 0 or less means that no goal is current.
    if (challenge->getCurrentGoal() > 0)
        addCurrentGoal(fields, challenge, details);
    addReward(fields, challenge, ofChallenge);
}

/// What a press on the challenge tells.
template <class Rewarded>
static Dictionary* clickFields(const EventMessage* message, const ChallengeProfile* challenge,
                               const Rewarded* rewarded) {
    auto* fields = Dictionary::create();
    addMessage(fields, message);
    // A null goal drops the reward fields only; message and challenge are still reported.
    if (rewarded)
        addReward(fields, rewarded, ofReward);
    addChallenge(fields, challenge, GoalDetails::Yes);
    return fields;
}

static void track(const char* name, Dictionary* fields) {
    locator()->getVizidTracker()->trackEvent(name, fields);
}

// A popup that the player opened is "PlayerClick" whatever it shows, as this is tested first.
// Otherwise the visual event decides, and a missing message, missing data or any other event
// counts as "Info".
static const char* sourceOf(const EventMessage* message) {
    if (message && message->getGeneratedByUser())
        return "PlayerClick";
    const auto* data = message ? message->getData() : nullptr;
    const std::string visual = data && data->getVisualEvent() ? data->getVisualEvent()->getText() : "";
    if (visual == "Welcome")
        return "Welcome";
    if (visual == "GoalCompletion")
        return "GoalCompleted";
    return visual == "ChallengeCompletion" ? "ChallangeCompleted" : "Info";
}

void VizidTracking::trackPopupShown(const EventMessage* message, const ChallengeProfile* challenge) {
    auto* fields = Dictionary::create();
    addMessage(fields, message);
    addChallenge(fields, challenge, GoalDetails::No);
    // Goals are reported only if the message lists some that its challenge has; otherwise this is
    // null and the loop adds nothing.
    const auto* reached = message ? getCompletedGoals(message->getData()) : nullptr;
    // Each goal writes the same four keys, so the event describes one goal even when several were
    // reached.
    for (const auto* goal : leading<ChallengeGoal>(reached)) {
        add(fields, "GoalName", goal->getName());
        add(fields, "BaseRewardValue", engine::format("%.0f", goal->getRewardValue()));
        add(fields, "RewardType", goal->getRewardTypeName());
        add(fields, "RewardValue",
            totalOf(RewardProtocol::getRewardTypeFromString(goal->getRewardTypeName()), goal->getRewardValue()));
    }
    add(fields, "Source", std::string(sourceOf(message)));
    track("challenge_popup_show", fields);
}

void VizidTracking::trackPopupClick(const EventMessage* message, const ChallengeProfile* challenge) {
    // The challenge is also what was pressed, so its reward goes out under both sets of keys.
    track("challenge_popup_click", clickFields(message, challenge, challenge));
}

void VizidTracking::trackPopupClick(const EventMessage* message, ChallengeProfile* challenge,
                                    const ChallengeGoal* goal) {
    // This has to come before clickFields, which reads the current goal back from the challenge
    // for GoalId, GoalNumber and GoalTypeName. The change stays in the profile after the event.
    if (challenge && goal)
        challenge->setCurrentGoal(goal->getId());
    track("challenge_popup_click", clickFields(message, challenge, goal));
}

void VizidTracking::trackIndicatorClick(const EventMessage* message, const ChallengeProfile* challenge, Place place,
                                        int gameId) {
    // Unlike the popup events, this one isn't sent at all without a challenge.
    if (!challenge)
        return;
    auto* fields = clickFields(message, challenge, challenge);
    add(fields, "Source", std::string(place == Place::Lobby ? "Lobby" : "Game"));
    if (place == Place::Game)
        add(fields, "GameId", std::to_string(gameId));
    track("challenge_indicator_click", fields);
}

}  // namespace Challenges::Utils
