#pragma once

// What other features use of the challenges.

#include "Classes/Features/Challenges/ChallengesDataController.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
