#include "Classes/Features/Challenges/ChallengeModel.h"

#include "Engine/Base/Unfinished.h"

namespace Challenges {

void Model::ChallengeProfilesFull::readFromJson(const engine::Dictionary*) {
    UNFINISHED("reading the catalogue of challenges");
}

long long Utils::getChallengeID(const EventMessageData*) {
    UNFINISHED("the challenge that a message is about");
    return -1;
}

}  // namespace Challenges
