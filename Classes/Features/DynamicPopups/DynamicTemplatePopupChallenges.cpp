/*
 * Ties a dynamic popup to a challenge: reports it as shown, settles the reward that a click
 * claims, and opens a game of the challenge. A click's parameter, once its key words are filled
 * in, is read as the id of a goal or of a zone. A claim is opened under a name, sent to the server
 * and closed under the same name by the answer, while the balance can rise at once. The message's
 * list of completed goals decides which goals can be claimed, and a granted goal leaves that list.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/Challenges/ChallengesTracking.h"
#include "Classes/Features/DynamicPopups/DynamicTemplatePopupLayer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateUtils.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Rounds/PlayLotteryCallback.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Objects/ClosureDelegate.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"

using engine::Dictionary;
using engine::String;

namespace Model = Challenges::Model;
namespace Tracking = Challenges::Utils::VizidTracking;

static Challenges::DataController* challenges() {
    return locator()->getControllers()->getChallengesDataController();
}

static long long challengeOf(const EventMessage* message) {
    return message ? Challenges::Utils::getChallengeID(message->getData()) : -1;
}

void DynamicTemplatePopupLayer::trackChallengeShown() {
    const long long id = challengeOf(message);
    if (id <= 0)
        return;
    Tracking::trackPopupShown(message, challenges()->getChallenge(id));
    // The flag is cleared only after the tracking call has had the message, so the report still
    // goes out with the old value.
    message->setGeneratedByUser(false);
}

String* DynamicTemplatePopupLayer::filledParameter(const String* parameter) const {
    return DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(parameter, nullptr, message, singleProduct());
}

// ---- Rewards

/// The number that a parameter comes to; -1 while a key word of it has no value.
static long long goalIdFrom(const String* filled) {
    // A brace that is left after the replacement marks an unfilled key word and gives -1, which
    // findGoal turns down; "42" gives 42.
    return filled->getText().find('{') != std::string::npos ? -1 : filled->longLongValue();
}

static Model::ChallengeGoal* findGoal(const Model::ChallengeProfile* profile, long long id) {
    // The id is tested first, so a negative one never touches the profile; with any other id the
    // profile must not be null.
    if (id >= 0 && profile->getChallengeGoals())
        for (auto* goal : profile->getChallengeGoals()->all<Model::ChallengeGoal>())
            if (goal->getId() == id)
                return goal;
    return nullptr;
}

/// Only what the message reports as reached has a reward to give.
static bool isCompleted(const EventMessage* message, long long goalId) {
    const auto* goals = message && message->getData() ? message->getData()->getCompletedGoals() : nullptr;
    if (goals)
        for (const auto* json : goals->all<Dictionary>()) {
            auto* goal = Model::ChallengeGoal::create();
            goal->readFromJson(json);
            if (goal->getId() == goalId)
                return true;
        }
    return false;
}

/// From then on the message doesn't offer its reward any more.
static void removeCompletedGoal(const EventMessage* message, long long goalId) {
    auto* goals = message && message->getData() ? message->getData()->getCompletedGoals() : nullptr;
    // The loop walks a vector of its own, so removing from the array doesn't disturb it, and the
    // strong pointer keeps an entry alive through its own removal. Repeated entries with the id
    // all go.
    for (const StrongPointer<Dictionary> json : goals ? goals->all<Dictionary>() : std::vector<Dictionary*>())
        if (AbstractJsonParser::getLongLong(json, "Id") == goalId)
            goals->removeObject(json);
}

/// Ends the claim with the server's answer, which knows what the player has.
static ClosureDelegate<ServerAPIResult*>* answerToClaim(const std::string& reward, EventMessage* message,
                                                        long long goalId) {
    // The answer may come after the popup is gone, so the closure copies the name and the goal's
    // id and holds the message by a strong pointer.
    return ClosureDelegate<ServerAPIResult*>::create([=, held = StrongPointer(message)](const ServerAPIResult* result) {
        const bool isGranted = result && result->isSuccess();
        // The claim is closed for success and failure alike, under the name it was begun with; a
        // null result counts as a failure.
        locator()->getLobbyEngine()->getRewardClaims()->end(reward, isGranted, held);
        if (isGranted)
            return removeCompletedGoal(held, goalId);
        // The click may already have raised the balance, so a failed claim has the player pulled
        // again besides offering the message anew.
        DynamicTemplatePopupLayer::offerAgain(held);
        locator()->getLobbyEngine()->pullPlayer();
    });
}

void DynamicTemplatePopupLayer::actionSettleChallengeReward(const Click& click) {
    const long long id = challengeOf(message);
    if (id >= 0)
        actionSettleChallengeReward(click.node, id, click.element->getActionParam(), message, singleProduct());
}

// With a parameter the claim is for one goal, without one for the whole challenge. Both ways track
// the click first, then begin the claim, and only then call the server, so a claim that can't
// begin still counts as a click but sends no request and adds no coins.
void DynamicTemplatePopupLayer::actionSettleChallengeReward(engine::Node* node, long long challengeId,
                                                            const String* parameter, EventMessage* message,
                                                            Product* product) {
    auto* profile = challenges()->getChallenge(challengeId);
    if (!profile)
        return;
    auto* service = locator()->getRemoteEngineServices()->getSettleChallengeRewardService();
    auto* claims = locator()->getLobbyEngine()->getRewardClaims();
    // The name tells claims apart: for challenge 12 it is "challenge 12", and for its goal 3
    // "challenge 12 goal 3".
    std::string name = "challenge " + std::to_string(challengeId);
    long long reward = 0;
    if (parameter) {
        const long long goalId = goalIdFrom(
            DynamicTemplateUtils::executeSpecialKeyWordsTextReplacement(parameter, nullptr, message, product));
        // The message must list the goal as completed and the profile must have it too.
        const auto* goal = isCompleted(message, goalId) ? findGoal(profile, goalId) : nullptr;
        Tracking::trackPopupClick(message, profile, goal);
        name += " goal " + std::to_string(goalId);
        // The goal is tested before begin, so no claim is opened that no answer would end.
        if (!goal || !claims->begin(name, message))
            return;
        reward = challenges()->getChallengeGoalTotalRewardValue(goal, true);
        service->settleChallengeReward(challengeId, goalId, answerToClaim(name, message, goalId));
    } else {
        constexpr long long noGoal = -1;
        Tracking::trackPopupClick(message, profile);
        if (!claims->begin(name, message))
            return;
        reward = challenges()->getChallengeTotalRewardValue(profile, true);
        service->settleChallengeReward(challengeId, answerToClaim(name, message, noGoal));
    }
    // Without a node, or with a reward of 0, the request has gone out but the balance isn't raised
    // here.
    if (node && reward > 0) {
        const auto coins = static_cast<double>(reward);
        locator()->getActivePlayerService()->increasePlayerBalance(coins);  // nobody waits for the server's answer
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(node, coins);
    }
    VizidTracking::Campaign::Popup::trackCollected(message);
}

// ---- The way to the challenge's games

static bool isKnownZone(int zoneId) {
    return zoneId >= 1 && locator()->getGamesModel()->getGameZoneWithZoneId(zoneId);
}

Model::ChallengeGoal* DynamicTemplatePopupLayer::getGoalByID(const Model::ChallengeProfile* profile,
                                                             const String* parameter) const {
    return findGoal(profile, goalIdFrom(filledParameter(parameter)));
}

// Zones named by the parameter come first, then those of the goal it names; the result is -1 or a
// zone that the games model knows.
int DynamicTemplatePopupLayer::getZoneID(const ClickableElement* element) const {
    constexpr int none = -1;
    const long long id = challengeOf(message);
    const auto* profile = id >= 0 ? challenges()->getChallenge(id) : nullptr;
    const auto* parameter = element->getActionParam();
    if (!profile || !parameter)
        return none;
    // This looks at the raw parameter, as the key is gone once a value has replaced it.
    const auto names = [parameter](const char* key) { return parameter->getText().find(key) != std::string::npos; };
    if (names(".ZoneIDs") || names(".ExistedZoneIDs"))
        if (const int zoneId = filledParameter(parameter)->intValue(); isKnownZone(zoneId))
            return zoneId;
    const auto* goal = getGoalByID(profile, parameter);
    if (goal && goal->getZoneIds())
        for (const auto* zone : goal->getZoneIds()->all<String>())
            if (isKnownZone(zone->intValue()))
                return zone->intValue();
    return none;
}

void DynamicTemplatePopupLayer::actionGoToSlot(const ClickableElement* element) {
    if (const int zoneId = getZoneID(element); zoneId >= 1)
        locator()->getLobbyEngine()->attemptOpenGame(zoneId, {});
}

/// From wherever the player is.
void DynamicTemplatePopupLayer::forceGoToSlot(const ClickableElement* element) {
    const int zoneId = getZoneID(element);
    if (zoneId < 1)
        return;
    locator()->getLobbyEngine()->attemptOpenGame(zoneId, {});
    auto* zone = locator()->getGamesModel()->getGameZoneWithZoneId(zoneId);
    // Having no current zone counts as being elsewhere, so the GUI is told of the zone then too.
    const auto* present = DynamicTemplateUtils::getCurrentPlayerZone();
    if (zone && (!present || present->getZoneId() != zone->getZoneId()))
        locator()->getGUIManager()->gameUnlockedWithGameZone(zone);
}
