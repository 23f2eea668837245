#pragma once

#include "Classes/Model/Player/ChallengeEntities.h"

class EventMessage;
class EventMessageData;
class ZuvPlayer;

/// Between the challenges and the server's event messages that show them.
namespace Challenges::Utils {

// ---- Messages

/// -1 for a message that is about no challenge.
long long getChallengeID(const EventMessageData* data);
/// Whether the message is about a challenge that nobody knows.
bool isInvalidChallengeMessage(const EventMessageData* data);
/// What the server would send for one of the challenge's looks, such as "Info"; null when it has no such look.
EventMessage* buildMessageForVisual(const Model::ChallengeProfile* profile, const engine::String* visualType);
/// For the kind of device that the player has.
engine::String* replacedTemplatePath(engine::String* path);
/// Whether both show the same of the same challenge.
bool isSameChallengeMessage(const EventMessage* one, const EventMessage* two);
/// Where the settings keep the version of the message's visuals.
engine::String* getVisualsVersionKey(const EventMessage* message);

/// The challenge's goals that the message reports as reached, in the message's order; null without any. `profile` gets
/// the challenge, `indexes` the places of the goals in it.
engine::Array* getCompletedGoals(const EventMessageData* data, Model::ChallengeProfile** profile = nullptr,
                                 std::vector<int>* indexes = nullptr);
/// The place of the first of them; -1 without one.
int getTurnIndex(const EventMessageData* data);

engine::Array* filterChallengeMessagesByID(const engine::Array* messages, long long id);
/// Each id once, as a number.
engine::Array* getAllChallengeIDs(const engine::Array* messages);
/// The last challenge's welcome or info message whose pictures are there, or that of one challenge; null without one.
EventMessage* getChallengeMessage(long long id = -1);
/// The message of the challenge that the buttons are for; null when there is none.
EventMessage* getNewChallengeMessage();

// ---- Challenges

Model::ChallengeProfile* getChallengeProfileForId(const engine::Array* challenges, long long id);
/// Those that run.
engine::Array* getAllActiverChallenges(ZuvPlayer* player = nullptr);
engine::Array* getAllChallengesFullProfile();
/// The running challenge that the lobby's and the games' buttons are for, or null.
Model::ChallengeProfile* getNewChallengeProfileType();
/// In a new array.
engine::Array* getVisualForType(const Model::ChallengeProfile* profile, Model::ChallengeVisualVersionType type);

}  // namespace Challenges::Utils
