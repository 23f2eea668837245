/*
 * Declares small services that each wrap one or more server methods of a feature. A public method
 * builds the parameters with the factory and hands them to call() with the server method's name
 * and the caller's delegate. The answer comes back as text to read(), which fills the result type
 * given as the template argument. Names, debug tags and failure reports are set once, in the
 * constructors. The punch-card service alone sends through a step of its own, which records the
 * method's name first.
 */
#pragma once

#include "Classes/Model/Player/PunchProgramVocabulary.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/TypedServerAPIService.h"

// Challenges, booster missions, the punch-card programme and the social cashback.

class InitializeChallengeService : public TypedServerAPIService<ServerAPIResult> {
public:
    InitializeChallengeService()
        : TypedServerAPIService({.name = "InitializeChallengeService", .debugTag = "LastInitializeChallengeResponse"}) {
    }
    // Null stands for an empty argument list; the method's name says all the server needs.
    void initializeChallengeReward(Delegate* delegate) {
        call(Methods::INITIALIZE_CHALLENGES, Factory::createArrayBasedRequestBody(nullptr), delegate);
    }

private:
    void read(ServerAPIResult* result, const String* text) override;
};

// The two overloads call the same server method and differ only in the second argument, so one
// read() serves both.
class SettleChallengeRewardService : public TypedServerAPIService<ServerAPIResult> {
public:
    SettleChallengeRewardService()
        : TypedServerAPIService({.name = "SettleChallengeRewardService", .debugTag = "LastSettleChallengeResponse"}) {}
    void settleChallengeReward(long long challengeId, long long value, Delegate* delegate);
    // For a challenge settled without a value; null is sent in its place rather than 0, which
    // would be a value.
    void settleChallengeReward(long long challengeId, Delegate* delegate);

private:
    void read(ServerAPIResult* result, const String* text) override;
};

namespace BoosterMultiplier {

/// An answer that can't be read is a success without a callback.
class Service : public TypedServerAPIService<GenericServerAPIResult<APICallback>> {
public:
    Service() : TypedServerAPIService({.name = "BoosterMultiplierService"}) {}
    // Goes through updateMission, which sees the Get action and picks the fetching method instead
    // of the updating one.
    void getMission(String* missionId, Delegate* delegate) {
        updateMission(missionId, MissionAPIActions::Get, delegate);
    }
    void updateMission(String* missionId, MissionAPIActions action, Delegate* delegate);

private:
    // Sets the callback even when it is null, and the player only from a callback that exists.
    void read(GenericServerAPIResult<APICallback>* result, const String* text) override;
};

}  // namespace BoosterMultiplier

/// Every answer is the updated player.
class PunchProgramService : public TypedServerAPIService<ServerAPIResult> {
public:
    // This flag isn't among the options passed to the base class, so it is set in the body.
    PunchProgramService() : TypedServerAPIService({.name = "PunchProgramService"}) { reportsConnectionIssues = true; }

    void getCurrentPunchProgram(Delegate* delegate) {
        ask(Methods::GET_CURRENT_PUNCH_PROGRAM, Factory::createGetCurrentPunchProgramBody(), delegate);
    }
    // Sends the same body as getCurrentPunchProgram; only the method's name tells the server to
    // punch.
    void setPunch(Delegate* delegate) {
        ask(Methods::SET_PUNCH, Factory::createGetCurrentPunchProgramBody(), delegate);
    }
    /// Any collection for a negative id.
    void drawPunchCollectionAndCard(int collectionId, Delegate* delegate) {
        ask(Methods::DRAW_PUNCH_COLLECTION_AND_CARD, Factory::createDrawPunchCollectionAndCardBody(collectionId),
            delegate);
    }
    // -1 is the negative id that leaves the choice of collection open.
    void drawPunchCollectionAndCard(Delegate* delegate) { drawPunchCollectionAndCard(-1, delegate); }
    // The prize travels as the enum's number, so renumbering PunchPrizeType would change what the
    // server receives.
    void settlePunchProgramReward(PunchPrizeType prize, Delegate* delegate) {
        ask(Methods::SETTLE_PUNCH_PROGRAM_REWARD, Factory::createSettlePunchProgramRewardBody(static_cast<int>(prize)),
            delegate);
    }
    // The expiration type is sent as a number too, and its values must stay in step with the
    // server.
    void acknowledgeExpiration(PunchExpirationType type, Delegate* delegate) {
        ask(Methods::ACKNOWLEDGE_EXPIRATION, Factory::createAcknowledgeExpirationBody(static_cast<int>(type)),
            delegate);
    }
    // For the developer tools.
    void resetPunchProgramForTest(Delegate* delegate) {
        ask(Methods::RESET_PUNCH_PROGRAM_FOR_TEST, Factory::createGetCurrentPunchProgramBody(), delegate);
    }
    // The fractions are cut off, not rounded: 2.9, 5.0 and 3 give [2,5,3].
    void setPendingPunchesForTest(float first, float second, int count, Delegate* delegate) {
        ask(Methods::SET_PENDING_PUNCHES_FOR_TEST,
            String::createWithFormat("[%d,%d,%d]", static_cast<int>(first), static_cast<int>(second), count), delegate);
    }

    /// The method of the last call.
    PLAIN_OBJECT(engine::String, CallName)

private:
    // Each request of this service must pass through here rather than use call() directly, or
    // CallName would go stale. The name is set before sending, so it is right even if the answer
    // comes at once. With two requests out, it names the later one.
    void ask(const char* method, String* parameters, Delegate* delegate) {
        setCallName(String::create(method));
        call(method, parameters, delegate);
    }
    void read(ServerAPIResult* result, const String* text) override;
    // Reports a failed request to the server, along with the parameters that were sent.
    void complete(ServerAPIResult* result, const String* text) override;
    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, String* text,
                                        ServerAPIServiceRequest* request) override;

    // Belongs to the answer being handled, not to the last call as CallName does. The strong
    // pointer keeps the text until the next answer replaces it.
    StrongPointer<String> answeredParameters;
};

// ---- The social cashback

class PollDataService : public TypedServerAPIService<PollDataResult> {
public:
    // The failure report is a fixed text for the base class, so unlike the punch-card service this
    // one needs no complete().
    PollDataService() : TypedServerAPIService({.name = "PollDataService", .failureReport = "poll data failed"}) {}
    /// The mask chooses what to ask for; the parameters, a JSON object, may be null.
    void pollData(long mask, const String* parameters, Delegate* delegate) {
        call(Methods::POLL_DATA, Factory::createPollDataBodySecured(mask, parameters), delegate);
    }

private:
    void read(PollDataResult* result, const String* text) override;
};

// Has no read() of its own, so what happens to the answer's text is left to the base class.
class StartSocialCashbackMiniGameService : public TypedServerAPIService<ServerAPIResult> {
public:
    StartSocialCashbackMiniGameService()
        : TypedServerAPIService({.name = "StartSocialCashbackMiniGameService",
                                 .failureReport = "settle social cashback mini game failed"}) {}
    void startSocialCashbackMiniGame(const String* miniGameId, const String* status, Delegate* delegate) {
        call(Methods::START_SOCIAL_CASHBACK_MINI_GAME,
             Factory::createPlaySocialCashbackMiniGameStatusSecured(miniGameId, status), delegate);
    }
};

// Playing and resuming share one server method and one kind of answer; the body alone tells them
// apart, and read() doesn't need to know which it was.
class PlaySocialCashbackMiniGameRoundService : public TypedServerAPIService<PlaySocialCashbackMiniGameRoundResult> {
public:
    PlaySocialCashbackMiniGameRoundService()
        : TypedServerAPIService({.name = "PlaySocialCashbackMiniGameRoundService",
                                 .failureReport = "play social cashback mini game round failed"}) {}
    // The caller supplies the last round's id with each call, as the service keeps no state of the
    // game.
    void playSocialCashbackMiniGameRound(const String* miniGameId, int potId, int lastRoundId, bool autoPlay,
                                         Delegate* delegate) {
        call(Methods::PLAY_SOCIAL_CASHBACK_MINI_GAME_ROUND,
             Factory::createPlaySocialCashbackMiniGameRoundBodySecured(miniGameId, potId, lastRoundId, autoPlay),
             delegate);
    }
    /// The present state of an interrupted game.
    void resumeSocialCashbackMiniGameState(const String* miniGameId, Delegate* delegate) {
        // Sends only the game's id, with no pot or round, since nothing is played.
        call(Methods::PLAY_SOCIAL_CASHBACK_MINI_GAME_ROUND,
             Factory::createResumeSocialCashbackMiniGameStatusSecured(miniGameId), delegate);
    }

private:
    void read(PlaySocialCashbackMiniGameRoundResult* result, const String* text) override;
};

// The answer carries the player, not the mini game, so the result type is the plain one.
class SettleSocialCashbackMiniGameService : public TypedServerAPIService<ServerAPIResult> {
public:
    SettleSocialCashbackMiniGameService()
        : TypedServerAPIService({.name = "SettleSocialCashbackMiniGameService",
                                 .failureReport = "settle social cashback mini game failed"}) {}
    void settleSocialCashbackMiniGame(const String* miniGameId, Delegate* delegate) {
        call(Methods::SETTLE_SOCIAL_CASHBACK_MINI_GAME,
             Factory::createSettleSocialCashbackMiniGameBodySecured(miniGameId), delegate);
    }

private:
    // Stores the parser's player as it is, without an error code of its own if there is none.
    void read(ServerAPIResult* result, const String* text) override;
};
