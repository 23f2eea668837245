#pragma once

#include "Engine/Math/Color.h"

/// What holds where neither configuration nor server says otherwise.
namespace DefaultConstants {

inline constexpr engine::Color3 ZoneData_FrameColor{240, 62, 255};

/// False until the general configuration has arrived, then as it says.
bool isAutoSpinWinLabelAnimationEnabled();

}  // namespace DefaultConstants
