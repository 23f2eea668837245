#pragma once

#include <cstdint>
#include <memory>

/// Chooses one of several numbered files.
class GettingIndexStrategy {
public:
    virtual ~GettingIndexStrategy() = default;
    virtual std::uint16_t getIndex() = 0;
};

class GettingIndexStrategyFactory {
public:
    /// "consistent" for one after the other, "random" for any of them; null for other names. A count of 0 is as good
    /// as 1.
    static std::unique_ptr<GettingIndexStrategy> create(const char* name, unsigned short start, unsigned short count);
};
