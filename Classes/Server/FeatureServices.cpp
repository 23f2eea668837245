/*
 * Builds the less simple request bodies and turns the answers' text into typed results. Each
 * read() passes the text to a parser and stores what comes back in the result. Some wrap the
 * parser in orFail with an error code, while others store its outcome as it is, so the services
 * differ in how they treat an answer that can't be read. The punch-card service also remembers the
 * request's parameters for its error report.
 */
#include "Classes/Server/FeatureServices.h"

#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Engine/Base/Values.h"

using engine::CCNumber;
using engine::String;
using Code = ServerAPIResultCode;

// Lets a missing text reach the parsers that take characters as a null pointer, instead of being
// dereferenced.
static const char* charactersOf(const String* text) {
    return text ? text->getCString() : nullptr;
}

void InitializeChallengeService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(orFail(PlayerParser::parse(text), result, Code::EmptyResponse));
}

void SettleChallengeRewardService::settleChallengeReward(long long challengeId, long long value, Delegate* delegate) {
    call(Methods::SETTLE_CHALLENGE_REWARD,
         Factory::createArrayBasedRequestBody(
             engine::Array::create({CCNumber::create(challengeId), CCNumber::create(value)})),
         delegate);
}

// Without a value, a null object takes the second place, so the array keeps two elements:
// challenge 12 gives 12 and null, where the other overload might give 12 and 500.
void SettleChallengeRewardService::settleChallengeReward(long long challengeId, Delegate* delegate) {
    call(Methods::SETTLE_CHALLENGE_REWARD,
         Factory::createArrayBasedRequestBody(
             engine::Array::create({CCNumber::create(challengeId), engine::CCNull::create()})),
         delegate);
}

void SettleChallengeRewardService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(orFail(PlayerParser::parse(text), result, Code::EmptyResponse));
}

void BoosterMultiplier::Service::updateMission(String* missionId, MissionAPIActions action, Delegate* delegate) {
    // Indexed by the action's number, so the order must follow the enum: 2 gives "skip".
    static constexpr const char* actions[] = {nullptr, "start", "skip", "end"};
    auto* mission = engine::Dictionary::create();
    mission->setObject(missionId, "MissionId");
    const int index = static_cast<int>(action);
    // An action without a word here, such as number 0, sends the mission id alone.
    if (index > 0 && index < std::ssize(actions))
        mission->setObject(String::create(actions[index]), "Action");
    call(action == MissionAPIActions::Get ? Methods::GET_BOOSTER_MULTIPLIER_MISSION
                                          : Methods::UPDATE_BOOSTER_MULTIPLIER_MISSION,
         Factory::createPayloadBasedRequestBody(mission), delegate);
}

void BoosterMultiplier::Service::read(GenericServerAPIResult<APICallback>* result, const String* text) {
    auto* callback = Model::parseCallback(jsonObjectFrom(charactersOf(text)));
    result->setCallback(callback);
    // The player comes from inside the callback, so without a callback none is set.
    if (callback)
        result->setPlayer(callback->getPlayer());
}

// ---- The punch-card programme

ServerAPIResult* PunchProgramService::handleResponseData(ServerAPIResultInfo* info, String* text,
                                                         ServerAPIServiceRequest* request) {
    // Stored before the base class handles the answer, because complete() needs the parameters and
    // isn't given the request.
    answeredParameters = request->getParameters();
    return TypedServerAPIService::handleResponseData(info, text, request);
}

void PunchProgramService::read(ServerAPIResult* result, const String* text) {
    // There is no orFail here, so this method sets no error code when the parser finds no player.
    result->setPlayer(PlayerParser::parse(text));
}

void PunchProgramService::complete(ServerAPIResult* result, const String*) {
    if (!result->isSuccess())
        writeErrorToServer(engine::format("punch program request failed: [%s]",
                                          answeredParameters ? answeredParameters->getCString() : "")
                               .c_str(),
                           result);
}

// ---- The social cashback

void PollDataService::read(PollDataResult* result, const String* text) {
    // No error code is set here for data that can't be parsed.
    result->setCallback(PollDataParser::parse(charactersOf(text)));
}

void PlaySocialCashbackMiniGameRoundService::read(PlaySocialCashbackMiniGameRoundResult* result, const String* text) {
    result->setMiniGame(SocialCashbackParser::parseMiniGame(charactersOf(text)));
}

void SettleSocialCashbackMiniGameService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(PlayerParser::parse(text));
}
