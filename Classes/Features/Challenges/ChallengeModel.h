#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Utils/JsonConvertible.h"

class CampaignDataController;
class EventMessage;
class EventMessageData;
class ZuvPlayer;

namespace Challenges {

namespace Model {

/// One thing to do in a challenge.
class ChallengeGoal : public engine::Object {
public:
    PLAIN_VALUE(long long, Id, -1)
    PLAIN_OBJECT(engine::Array, ZoneIds)  // texts
};

/// One challenge.
class ChallengeProfile : public engine::Object {
public:
    /// An offer of the lobby's and the games' buttons; it never has the counter.
    bool isNewChallengeMissionConfig() const;

    PLAIN_VALUE(long long, Id, -1)
    PLAIN_OBJECT(engine::Object, ClientConfiguration)
    PLAIN_OBJECT(engine::Array, ChallengeGoals)
};

/// The catalogue of all challenges that the player can get.
class ChallengeProfilesFull : public engine::Object, public JsonReadable {
public:
    static ChallengeProfilesFull* create() { return engine::autoreleased(new ChallengeProfilesFull); }
    void readFromJson(const engine::Dictionary* dictionary) override;
};

}  // namespace Model

/// Knows the challenges that run.
class DataController : public engine::Object {
public:
    virtual Model::ChallengeProfile* getChallenge(long long id) = 0;
    /// Those that run, in a new array.
    virtual engine::Array* getAllChallenges() = 0;
    /// The first one with a counter; -1 when there is none.
    virtual long long getCounterChallengeID() = 0;
    /// The challenge as a campaign; null when it doesn't run.
    virtual CampaignDataController* getCampaignController(long long id) = 0;
    /// Takes what came with the player.
    virtual void processChallengesData(ZuvPlayer* player) = 0;
};

namespace Utils {

/// -1 for a message that is about no challenge.
long long getChallengeID(const EventMessageData* data);
/// Whether the message is about a challenge that nobody knows.
bool isInvalidChallengeMessage(const EventMessageData* data);
/// The place, in its challenge, of the first goal that the message reports as reached; -1 without one.
int getTurnIndex(const EventMessageData* data);
/// The challenge that the player should hear of now, or null.
Model::ChallengeProfile* getNewChallengeProfileType();
/// What the server would send for one of the challenge's looks, such as "Info"; null when it has no such look.
EventMessage* buildMessageForVisual(Model::ChallengeProfile* profile, const engine::String* visualType);

}  // namespace Utils

}  // namespace Challenges
