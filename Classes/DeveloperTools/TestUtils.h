#pragma once

#include <cstdint>

class TestUtils {
public:
    /// A notification as the special bonus would leave it, in `delay` seconds. 4 is the mega bonus.
    static void testNotification(std::int64_t delay, int type);
};
