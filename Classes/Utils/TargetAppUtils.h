#pragma once

#include "Engine/Base/String.h"

/// What is special to this target application.
class TargetAppUtils {
public:
    static constexpr const char* targetAppCode = "ZUV";

    /// "name_ZUV.plist" when there is such a file, else the name.
    static engine::String* getTargetAppSpecificPlistName(const engine::String* name);
};
