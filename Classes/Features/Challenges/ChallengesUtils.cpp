/*
 * Links event messages, challenge profiles and their visuals. Messages are matched to challenges
 * by the profile id in their data, which counts only if the data has the challenge type; -1 stands
 * for no challenge. Profiles come from the data controller and queued messages from the popups
 * controller, and nothing is stored here. Lookups of a single object return null when nothing
 * fits, while list filters return an empty array, so their callers can loop without a check.
 */
#include "Classes/Features/Challenges/ChallengesUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::String;

namespace Challenges {

using Model::ChallengeGoal;
using Model::ChallengeProfile;
using Model::ChallengeVisual;

// Marks messages as being about a challenge: buildMessageForVisual writes it and isAboutChallenge
// compares with it, so both must use the same text.
static constexpr const char* challengeType = "DynamicChallenge";

static DataController* dataController() {
    return locator()->getControllers()->getChallengesDataController();
}

// ---- Messages

static bool isAboutChallenge(const EventMessageData* data) {
    return data && data->getType() && data->getType()->getText() == challengeType;
}

long long Utils::getChallengeID(const EventMessageData* data) {
    return isAboutChallenge(data) ? data->getProfileID() : -1;
}

// True only for a challenge message whose id is negative or unknown to the data controller.
// Messages of other types, and null, are not invalid.
bool Utils::isInvalidChallengeMessage(const EventMessageData* data) {
    return isAboutChallenge(data) &&
           (data->getProfileID() < 0 || !dataController()->getChallenge(data->getProfileID()));
}

// The first visual with this event type wins; visuals without a type are passed over.
static ChallengeVisual* findVisual(const ChallengeProfile* profile, const String* type) {
    for (auto* visual : leading<ChallengeVisual>(profile->getChallengeVisuals()))
        if (visual->getVisualEventType() && visual->getVisualEventType()->isEqual(type))
            return visual;
    return nullptr;
}

EventMessage* Utils::buildMessageForVisual(const ChallengeProfile* profile, const String* visualType) {
    if (!profile)
        REPORT_ASSERTION("challengeProfile may not be NULL!");
    if (!visualType)
        REPORT_ASSERTION("visualType may not be NULL!");
    // The arguments are tested again after the assertions, so a null one ends in a null result
    // here too.
    auto* visual = profile && visualType ? findVisual(profile, visualType) : nullptr;
    if (!visual)
        return nullptr;
    auto* data = EventMessageData::create();
    data->setType(String::create(challengeType));
    data->setProfileID(profile->getId());
    data->setVisualVersion(copied(visual->getVisualVersion()));
    auto* message = EventMessage::create();
    message->setEvent(copied(visualType));
    message->setData(data);
    // The path is resolved for the device now, so the message already holds the final one.
    message->setTemplatePath(copied(replacedTemplatePath(visual->getPath())));
    return message;
}

// On a phone "popups/device_type/Info" becomes "popups/phone/Info". A null path, or one without
// the placeholder, is returned as the same object.
String* Utils::replacedTemplatePath(String* path) {
    static constexpr const char* placeholder = "device_type";
    if (!path || path->getText().find(placeholder) == std::string::npos)
        return path;
    const char* device = locator()->getDeviceTypeRulePolicy()->isTablet() ? "tablet" : "phone";
    return StringUtils::stringByReplacingOccurrencesOfString(path, placeholder, device);
}

// The same object, or null twice, is the same message. Two different objects need data on both
// sides, with equal profile id and visual event.
bool Utils::isSameChallengeMessage(const EventMessage* one, const EventMessage* two) {
    if (one == two)
        return true;
    const auto* data = one ? one->getData() : nullptr;
    const auto* otherData = two ? two->getData() : nullptr;
    return data && otherData && data->getProfileID() == otherData->getProfileID() &&
           areEqual(data->getVisualEvent(), otherData->getVisualEvent());
}

// Id 42 with the event "Welcome" gives "event_message_challenge_42_Welcome_visuals_version".
// Without data the id is -1 and the event is empty, so a key always comes back.
String* Utils::getVisualsVersionKey(const EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    return String::createWithFormat("event_message_challenge_%lld_%s_visuals_version", data ? data->getProfileID() : -1,
                                    data && data->getVisualEvent() ? data->getVisualEvent()->getCString() : "");
}

// ---- Goals that a message reports as reached

Array* Utils::getCompletedGoals(const EventMessageData* data, ChallengeProfile** profile, std::vector<int>* indexes) {
    const auto* reached = data ? data->getCompletedGoals() : nullptr;
    auto* challenge = reached && !reached->isEmpty() ? dataController()->getChallenge(getChallengeID(data)) : nullptr;
    if (profile)
        *profile = challenge;
    if (indexes)
        indexes->clear();
    if (!challenge)
        return nullptr;
    auto* found = Array::create();
    const auto goals = leading<ChallengeGoal>(challenge->getChallengeGoals());
    // Results follow the order of the message, not of the challenge, and each index belongs to the
    // goal at the same place. With goals 11, 12 and 13, a message that lists 13 and 11 gives the
    // indexes 2 and 0. Ids that the challenge lacks are skipped.
    for (const auto* goal : leadingObjects(reached)) {
        const long long id = AbstractJsonParser::getLongLong(goal, "Id");
        for (std::size_t index = 0; index < goals.size(); ++index) {
            if (goals[index]->getId() != id)
                continue;
            found->addObject(goals[index]);
            if (indexes)
                indexes->push_back(static_cast<int>(index));
        }
    }
    // Callers need to test for null alone, since an empty array isn't returned. The profile stays
    // set in that case.
    return found->isEmpty() ? nullptr : found;
}

// The place, counted from 0, of the first goal that the message lists and the challenge has; -1 if
// there is none.
int Utils::getTurnIndex(const EventMessageData* data) {
    std::vector<int> indexes;
    getCompletedGoals(data, nullptr, &indexes);
    return indexes.empty() ? -1 : indexes.front();
}

// ---- Lists of messages

static long long idOf(const EventMessage* message) {
    return message->getData() ? Utils::getChallengeID(message->getData()) : -1;
}

Array* Utils::filterChallengeMessagesByID(const Array* messages, long long id) {
    auto* found = Array::create();
    // Messages without data are left out even for id -1, which otherwise picks those whose data is
    // about something else.
    for (auto* message : leading<EventMessage>(messages))
        if (message->getData() && idOf(message) == id)
            found->addObject(message);
    return found;
}

Array* Utils::getAllChallengeIDs(const Array* messages) {
    auto* ids = Array::create();
    for (const auto* message : leading<EventMessage>(messages)) {
        auto* id = engine::CCNumber::create(idOf(message));
        // Drops the -1 of messages that aren't about a challenge, and ids already in the list.
        if (id->getLongLongValue() > 0 && !ids->containsObject(id))
            ids->addObject(id);
    }
    return ids;
}

// The first welcome or info message in the list, whichever of the two comes earlier.
static EventMessage* findIntroduction(const Array* messages) {
    for (auto* message : leading<EventMessage>(messages))
        if (message->isChallangeWelcomeMessage() || message->isChallangeInfoMessage())
            return message;
    return nullptr;
}

// An id of -1 searches all challenges in the queue, any other just its own. The loop goes on after
// a hit, so of several challenges the last one with an introduction supplies the message.
EventMessage* Utils::getChallengeMessage(long long id) {
    auto* queue = locator()->getControllers()->getDynamicPopupsController();
    EventMessage* last = nullptr;
    for (const auto* known : queue->getAllChallengeIDs()->all<engine::CCNumber>()) {
        const long long knownId = known->getLongLongValue();
        if (id != -1 && id != knownId)
            continue;
        if (auto* message = findIntroduction(queue->searchChallengesForId(knownId)))
            last = message;
    }
    return last;
}

EventMessage* Utils::getNewChallengeMessage() {
    const auto* challenge = getNewChallengeProfileType();
    // Without a new challenge 0 is passed and not -1, which would bring up the introduction of any
    // challenge.
    return getChallengeMessage(challenge ? challenge->getId() : 0);
}

// ---- Challenges

ChallengeProfile* Utils::getChallengeProfileForId(const Array* challenges, long long id) {
    for (auto* challenge : leading<ChallengeProfile>(challenges))
        if (challenge->getId() == id)
            return challenge;
    return nullptr;
}

Array* Utils::getAllActiverChallenges(ZuvPlayer*) {
    return dataController()->getAllChallenges();
}

Array* Utils::getAllChallengesFullProfile() {
    return dataController()->getAllChallenges();
}

ChallengeProfile* Utils::getNewChallengeProfileType() {
    // If several challenges are marked as new, the first in the data controller's list is taken.
    for (auto* challenge : leading<ChallengeProfile>(getAllChallengesFullProfile()))
        if (challenge->isNewChallengeMissionConfig())
            return challenge;
    return nullptr;
}

Array* Utils::getVisualForType(const ChallengeProfile* profile, Model::ChallengeVisualVersionType type) {
    auto* found = Array::create();
    // A null profile gives an empty array, so callers may pass on a challenge that wasn't found.
    for (auto* visual : leading<ChallengeVisual>(profile ? profile->getChallengeVisuals() : nullptr))
        if (visual->getChallengeVisualVersionType() == type)
            found->addObject(visual);
    return found;
}

}  // namespace Challenges
