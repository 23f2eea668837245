#pragma once

#include "Engine/Base/Object.h"

/// Handles promotion links from outside the application.
class PromotionsSchemeHandler : public engine::Object {
public:
    /// While they are disabled, links wait.
    virtual void enablePendingEvents();
    virtual void disablePendingEvents();
};
