/*
 * Fills the tags in a label's text with the values of a challenge or a goal. Both replaceTextValue
 * methods leave at once if the label lacks their prefix; otherwise they create a Tags object,
 * which puts in the configured texts and then takes one value after another. A challenge passes
 * the label on to its goals with longer prefixes. Rewards come from the data controller, and the
 * way numbers are written can be set by display policies in the configuration.
 */
#include "Classes/Features/Challenges/ChallengesDynamicTags.h"

#include <concepts>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Model/DisplayPolicy.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Dictionary;
using engine::LabelProtocol;
using engine::String;

namespace Challenges {

using Model::ChallengeGoal;

namespace {

// Reads the label's present text on each call, so tags brought in by an earlier replacement are
// found too.
bool says(const LabelProtocol* label, const std::string& text) {
    return label && std::string_view(label->getString()).find(text) != std::string_view::npos;
}

/// Puts values into a label's tags, all with one prefix.
class Tags {
public:
    Tags(LabelProtocol* label, const std::string& prefix, const engine::Object* configuration)
        : label(label), prefix(prefix), policies(Utils::DynamicTags::collectDisplayPolicies(configuration)) {
        // Has to come before any value is added: a configured text may contain tags itself, and
        // the later add calls fill those.
        Utils::DynamicTags::replaceDynamicTexts(label, configuration, prefix + "DynamicText.");
    }

    void add(const char* tag, std::integral auto value) const {
        addNumber(tag, static_cast<double>(value), value, std::to_string(value));
    }
    void add(const char* tag, std::floating_point auto value) const {
        // The plain tag gets the number without its fraction, the raw one keeps it: 2.75 gives 2
        // and "2.75". The %g format keeps six significant digits, so 1234567 turns into
        // "1.23457e+06".
        addNumber(tag, value, engine::truncated(value), engine::format("%g", static_cast<double>(value)));
    }
    /// Null leaves the tag.
    void add(const std::string& tag, const String* value) const {
        if (value)
            TextUtils::replaceTextValue(label, (prefix + tag).c_str(), value);
    }
    void addFlag(const char* tag, bool value) const { add(tag, String::create(value ? "true" : "false")); }

private:
    void addNumber(const char* tag, double value, long long whole, const std::string& raw) const {
        const std::string key = prefix + tag;
        // Saves the formatting when the tag isn't there. A label with only the raw form passes as
        // well, since "RewardRaw" contains "Reward".
        if (!says(label, key))
            return;
        // Policies are found by the tag without its prefix. The formatted text goes in first; if
        // there is no policy or it gives no text, the tag is still there for the plain number
        // below.
        if (const auto policy = policies.find(tag); policy != policies.end())
            add(tag, DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(
                         value, policy->second->getDisplayPolicyName()));
        TextUtils::replaceTextValue(label, key.c_str(), static_cast<std::int64_t>(whole));
        add(tag + std::string("Raw"), String::create(raw));
    }

    LabelProtocol* label;
    // Only a reference, so the string has to outlive this object. Both users pass their own
    // parameter, which lasts until they return.
    const std::string& prefix;
    std::map<std::string, DisplayPolicy*> policies;
};

DataController* dataController() {
    return locator()->getControllers()->getChallengesDataController();
}

void addZones(const Tags& tags, const engine::Array* zones) {
    tags.add("ZoneIDs.Count", zones ? zones->count() : 0);
    // Two counters keep both lists free of gaps. Of the zones 12, 40 and 7, with 40 unknown to the
    // games, ZoneIDs gets all three at 0 to 2, and ExistedZoneIDs gets 12 at 0 and 7 at 1.
    int index = 0, existing = 0;
    for (const auto* zone : leading<String>(zones)) {
        tags.add("ZoneIDs[" + std::to_string(index++) + "]", zone);
        if (locator()->getGamesModel()->getGameZoneWithZoneId(zone->intValue()))
            tags.add("ExistedZoneIDs[" + std::to_string(existing++) + "]", zone);
    }
}

}  // namespace

std::map<std::string, DisplayPolicy*> Utils::DynamicTags::collectDisplayPolicies(const engine::Object* configuration) {
    std::map<std::string, DisplayPolicy*> found;
    const auto* names =
        AbstractJsonParser::getDictionary(engine::cast<const Dictionary>(configuration), "DisplayPolicies");
    if (!names)
        return found;
    // A name without a policy is left out, and its number is then written plainly.
    for (const auto& entry : *names)
        if (auto* policy = DisplayPolicyUtils::getDisplayPolicy(engine::cast<String>(entry.value)))
            found.emplace(entry.key, policy);
    return found;
}

void Utils::DynamicTags::replaceDynamicTexts(LabelProtocol* label, const engine::Object* configuration,
                                             const std::string& prefix) {
    const auto* texts =
        AbstractJsonParser::getDictionary(engine::cast<const Dictionary>(configuration), "DynamicTexts");
    if (!texts)
        return;
    // Entries that aren't strings are skipped, and their tags stay in the label.
    for (const auto& entry : *texts)
        if (const auto* text = engine::cast<String>(entry.value))
            TextUtils::replaceTextValue(label, (prefix + entry.key).c_str(), text);
}

void Utils::DynamicTags::replaceTextValue(LabelProtocol* label, const ChallengeGoal* goal, int index,
                                          const std::string& prefix) {
    if (!goal || !says(label, prefix))
        return;
    const Tags tags(label, prefix, goal->getClientConfiguration());
    // With false, a reward other than credits counts by its value. A negative reward value arrives
    // here as -1 and is written like that.
    const long long reward = dataController()->getChallengeGoalTotalRewardValue(goal, false);
    const double target = goal->getNormalizedGoalValue();
    tags.add("Index", index);
    tags.add("ID", goal->getId());
    tags.add("Reward", reward);
    tags.add("ChallengeRewardValue", reward);
    tags.add("Progress", goal->getProgress());
    tags.add("GoalValue", goal->getGoalValue());
    tags.add("GoalTypeId", goal->getGoalTypeId());
    tags.add("NormalizedGoalValue", target);
    tags.add("GoalRequiredBet", goal->getGoalRequiredBet());
    // Without a positive target there is nothing to divide by, and the percentage tag stays.
    // Progress 30 of 40 gives 75; 50 of 40 would give 125 and is held at 100.
    if (target > 0)
        tags.add("PercentageProgress", static_cast<float>(std::min(goal->getProgress() * 100 / target, 100.0)));
    tags.add("Name", goal->getName());
    tags.add("Title", goal->getTitle());
    tags.add("GoalTypeName", goal->getGoalTypeName());
    tags.addFlag("Ended", goal->isEnded());
    addZones(tags, goal->getZoneIds());
}

void Utils::DynamicTags::replaceTextValue(LabelProtocol* label, const Model::ChallengeProfile* challenge,
                                          const std::string& prefix) {
    if (!challenge || !says(label, prefix))
        return;
    const Tags tags(label, prefix, challenge->getClientConfiguration());
    const long long reward = dataController()->getChallengeTotalRewardValue(challenge, false);
    const auto* goals = challenge->getChallengeGoals();
    tags.add("ID", challenge->getId());
    tags.add("Reward", reward);
    tags.add("ChallengeRewardValue", reward);
    tags.add("BaseTotalBet", challenge->getBaseTotalBet());
    tags.add("Name", challenge->getName());
    tags.add("Title", challenge->getTitle());
    tags.addFlag("Ended", challenge->isEnded());
    tags.add("CurrentGoalID", challenge->getCurrentGoal());
    tags.add("Goals.Count", goals ? goals->count() : 0);
    int ended = 0;
    for (unsigned index = 0; goals && index < goals->count(); ++index) {
        const auto* goal = goals->at<ChallengeGoal>(index);
        // An empty place is skipped but keeps its number, so the tags of the goals after it don't
        // shift.
        if (!goal)
            continue;
        const int place = static_cast<int>(index);
        // One goal can be addressed in three ways. With the prefix "Challenge.", goal 42 at index
        // 1 answers to "Challenge.Goals[1].", to "Challenge.Goals[#42]." and, if it is the current
        // one, to "Challenge.Goals.Current.".
        replaceTextValue(label, goal, place, prefix + "Goals[" + std::to_string(index) + "].");
        replaceTextValue(label, goal, place, prefix + "Goals[#" + std::to_string(goal->getId()) + "].");
        if (goal->getId() == challenge->getCurrentGoal())
            replaceTextValue(label, goal, place, prefix + "Goals.Current.");
        ended += goal->isEnded();
    }
    // Known only after the loop has seen all the goals.
    tags.add("EndedGoalsCount", ended);
}

}  // namespace Challenges
