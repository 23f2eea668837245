#include "Classes/Features/Challenges/ChallengesUtils.h"

#include "Engine/Base/Unfinished.h"

namespace Challenges::Utils {

EventMessage* getNewChallengeMessage() {
    UNFINISHED("the challenges' messages");
    return nullptr;
}

}  // namespace Challenges::Utils
