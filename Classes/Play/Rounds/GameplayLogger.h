#pragma once

#include <string>

#include "Engine/Base/Object.h"

class QuellarGameEvent;

/// What happened in the last round, for the debug panel.
class GameplayLogger : public engine::Object {
public:
    static GameplayLogger* create() { return engine::autoreleased(new GameplayLogger); }

    void addEvent(const QuellarGameEvent* event);
    /// Null adds nothing.
    void addMessage(const char* text);
    void clear() { log.clear(); }

private:
    std::string log;
};
