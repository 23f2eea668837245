// What the scenes of games and of their bonus games need, for their precompiled headers.
#pragma once

#include "Classes/App/IocContainer.h"
#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
