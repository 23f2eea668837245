#pragma once

#include "Engine/Base/Object.h"

namespace engine {
class Dictionary;
class String;
}  // namespace engine

/// Sends events to the general analytics service.
class GATracker : public engine::Object {
public:
    void trackEvent(engine::String* category, engine::String* action, engine::String* label = nullptr,
                    engine::Dictionary* customValues = nullptr, engine::String* value = nullptr);
};
