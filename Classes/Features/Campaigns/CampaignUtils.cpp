/*
 * Decides whether the campaign or a challenge shown as one answers for the counter, for a message
 * or for a click on a banner. For the counter's data the campaign comes first if it has a counter;
 * for a message the challenge named in its data comes first and the campaign is the fallback.
 * Small lookups that give null at a missing link are chained for this, and nothing is kept between
 * calls.
 */
#include "Classes/Features/Campaigns/CampaignUtils.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignDataCache.h"
#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Model/Messages/EventMessage.h"

using Challenges::Model::ChallengeProfile;

static CampaignDataController* campaign() {
    return locator()->getControllers()->getCampaignDataController();
}

static Challenges::DataController* challenges() {
    return locator()->getControllers()->getChallengesDataController();
}

static CampaignDataController* challengeWithId(long long id) {
    // A negative id stands for no challenge, so callers can pass on an id without testing it.
    return id >= 0 && challenges() ? challenges()->getCampaignController(id) : nullptr;
}

static CampaignDataController* counterChallenge() {
    return challenges() ? challengeWithId(challenges()->getCounterChallengeID()) : nullptr;
}

static CampaignCounter* counterOf(CampaignDataController* controller) {
    const auto* cache = controller ? controller->getCampaignDataCache() : nullptr;
    return cache ? cache->getCampaignCounter() : nullptr;
}

// ---- The counter

CampaignDataController* CampaignUtils::getCounterCampaignController() {
    // Having a counter is enough here; whether the campaign is available now is not asked.
    if (counterOf(campaign()))
        return campaign();
    const auto* all = challenges() ? challenges()->getAllChallenges() : nullptr;
    if (!all)
        return nullptr;
    for (auto* element : *all) {
        const auto* challenge = engine::cast<ChallengeProfile>(element);
        if (!challenge)
            break;
        // The search ends at the first challenge without the new mission configuration, even if no
        // controller is found for its id.
        if (!challenge->isNewChallengeMissionConfig())
            return challengeWithId(challenge->getId());
    }
    return nullptr;
}

CampaignCounter* CampaignUtils::getActiveCounter() {
    auto* counter = counterOf(getCounterCampaignController());
    // The counter challenge is the last resort, also when the controller found above exists but
    // has no counter.
    return counter ? counter : counterOf(counterChallenge());
}

/// Whose data the counter shows.
static CampaignDataController* counterSource() {
    // The data and the timer are both chosen here, so within one state they belong to the same
    // source.
    return counterOf(campaign()) ? campaign() : counterChallenge();
}

CampaignDataCache* CampaignUtils::getCounterDataCache() {
    auto* source = counterSource();
    return source ? source->getCampaignDataCache() : nullptr;
}

RealTimeClock* CampaignUtils::getCounterTimer() {
    const auto* source = counterSource();
    return source ? source->getTimer() : nullptr;
}

void CampaignUtils::showInfoMessageForCounter() {
    // This asks for availability and not for a counter, so the source can differ from
    // counterSource(): a campaign that is over gives way to the counter challenge even if it has a
    // counter.
    auto* source = campaign() && campaign()->isCampaignAvailable() ? campaign() : counterChallenge();
    if (source)
        source->showInfoMessage(EventMessageShowReason::CampaignCounter);
}

bool CampaignUtils::isCounterAllowedOnCurrentScene() {
    return TopSceneLayerUtils::isGameScene() || TopSceneLayerUtils::isBonusScene();
}

// ---- Messages

static CampaignDataController* controllerForMessage(const EventMessage* message) {
    // A null message, or one whose challenge has no controller, falls back to the campaign.
    auto* challenge = message ? challengeWithId(Challenges::Utils::getChallengeID(message->getData())) : nullptr;
    return challenge ? challenge : campaign();
}

CampaignDataCache* CampaignUtils::getDataCacheForMessage(const EventMessage* message) {
    auto* controller = controllerForMessage(message);
    return controller ? controller->getCampaignDataCache() : nullptr;
}

RealTimeClock* CampaignUtils::getTimerForMessage(const EventMessage* message) {
    const auto* controller = controllerForMessage(message);
    return controller ? controller->getTimer() : nullptr;
}

RealTimeClock* CampaignUtils::getNextOccurrenceTimerForMessage(const EventMessage* message) {
    const auto* controller = controllerForMessage(message);
    return controller ? controller->getNextOccurrenceTimer() : nullptr;
}

bool CampaignUtils::isInvalidCampaignMessage(const EventMessageData* data) {
    // Data bound to the campaign is judged by the campaign alone; the rest, null included, is left
    // to the challenges' own test.
    if (data && data->isBindToCampaign())
        return !campaign() || !campaign()->isCampaignAvailable();
    return Challenges::Utils::isInvalidChallengeMessage(data);
}

bool CampaignUtils::attemptCampaignBannerClick(const EventMessageData* data) {
    // The challenge is tried first, so it takes the click even if the data is bound to the
    // campaign as well. True means that a controller was asked, not that it had a message to show.
    if (auto* challenge = challengeWithId(Challenges::Utils::getChallengeID(data))) {
        challenge->showInfoMessage(EventMessageShowReason::CampaignCounter);
        return true;
    }
    if (!data || !data->isBindToCampaign() || !campaign())
        return false;
    campaign()->showInfoMessage(EventMessageShowReason::LobbyBanner);
    return true;
}

int CampaignUtils::getTurnIndex(const EventMessageData* data) {
    const int turn = Challenges::Utils::getTurnIndex(data);
    // A challenge's turn wins when it is 0 or more. With null data there is nothing else to ask,
    // so even a negative answer stands.
    return turn >= 0 || !data ? turn : data->getTurnIndex();
}

engine::String* CampaignUtils::getCampaignClientConfiguration(const EventMessageData* data) {
    // The data's own configuration wins over the fixed text for challenges; null means that the
    // data has neither a configuration nor a challenge id above 0.
    if (data && data->getCampaignClientConfiguration())
        return data->getCampaignClientConfiguration();
    return Challenges::Utils::getChallengeID(data) > 0 ? engine::String::create("k") : nullptr;
}
