// What the tests of games need, for their precompiled headers.
#pragma once

#include "Tests/Classes/GUI/BonusStage.h"
#include "Tests/Classes/Play/HostedGame.h"
