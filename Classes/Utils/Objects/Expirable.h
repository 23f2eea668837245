#pragma once

class RealTimeClock;

/// What has a countdown of its own.
class Expirable {
public:
    virtual ~Expirable() = default;
    /// Null while there is none.
    virtual RealTimeClock* getTimer() const = 0;
};
