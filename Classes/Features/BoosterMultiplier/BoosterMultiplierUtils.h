#pragma once

#include "Engine/Forward.h"

namespace BoosterMultiplier {

namespace Logic {
class MissionEntity;
}

/// Layouts write key words such as "{Booster_TotalWin}" where a mission's figures belong.
class Utils {
public:
    /// In all labels from the node on down. Labels with the time left count on by themselves.
    static void replaceMarkers(engine::Node* node, Logic::MissionEntity* mission);
    static void initTimer(engine::LabelProtocol* label, Logic::MissionEntity* mission);
};

}  // namespace BoosterMultiplier
