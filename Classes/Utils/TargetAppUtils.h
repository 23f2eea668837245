#pragma once

#include "Classes/Utils/BuildSettings.h"
#include "Engine/Base/String.h"

/// What is special to this target application.
class TargetAppUtils {
public:
    static constexpr const char* targetAppCode = "ZUV";
    static constexpr const char* customerSupportEmail = BuildSettings::supportEmail;
    static constexpr const char* customerSupportSubject = "ZUV Mobile Feedback";

    /// Heights of the busy spinner, in parts of what it lies on.
    static constexpr float progressSpinnerSizeFactorFullscreen = 0.2f;
    static constexpr float progressSpinnerSizeFactorPlaceholder = 0.125f;

    /// "name_ZUV.plist" when there is such a file, else the name.
    static engine::String* getTargetAppSpecificPlistName(const engine::String* name);
};
