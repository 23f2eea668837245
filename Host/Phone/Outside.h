#pragma once

#include <atomic>
#include <random>
#include <string>

#include "Host/Phone/Phone.h"

namespace host {

/// What comes to the phone from outside while the player is somewhere else in his thoughts: links with coupons, and
/// notifications, which he opens at once, and the casino's mail.
class Outside {
public:
    /// The coupons are the server's in that folder.
    Outside(Phone& phone, const std::string& serverFolder, std::uint32_t seed);

    /// Each frame.
    void update();
    /// The server was called; from any thread.
    void hearCall(const std::string& method);

private:
    Phone::Json draw();
    double drawPause();

    Phone& phone;
    std::mt19937 random;
    std::vector<std::string> coupons;
    double next;  // in the clock's seconds
    std::atomic<bool> isMailSent = false;
    double mailArrives = 0;
};

}  // namespace host
