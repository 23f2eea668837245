/*
 * Plays the world around the phone: at random moments it sends the library a coupon link or a
 * notification, and some time after a change of personal data the link of a verification mail.
 * update() does the sending, once a frame; hearCall() only leaves a flag for it, since it may run
 * on another thread. The answer that the constructor installs covers the start of the application.
 */
#include "Host/Phone/Outside.h"

#include <fstream>

#include "Engine/Base/Clock.h"

namespace host {

using Json = Phone::Json;

static constexpr const char* message = "handleExternalPromotionEvent";
static constexpr const char* mailAction = "EmailVerificationCompleted";

static Json couponLink(const std::string& guid, const std::string& action = "") {
    return {{"type", "2"},      {"couponGuid", guid}, {"couponId", "1"},           {"couponPublisherId", "1"},
            {"action", action}, {"onLaunch", "0"},    {"onNotificationClick", "0"}};
}

static Json notification(const char* type) {
    return {{"type", type}, {"onLaunch", "0"}, {"onNotificationClick", "1"}};
}

Outside::Outside(Phone& phone, const std::string& serverFolder, std::uint32_t seed) : phone(phone), random(seed) {
    for (const auto& coupon : Json::parse(std::ifstream(serverFolder + "/link_coupons.json")))
        if (!coupon.contains("Action"))
            coupons.push_back(coupon["GUID"]);
    // It also keeps the list from being empty, on which the modulo in draw() relies.
    coupons.emplace_back("of-last-year");  // nobody takes it any more
    next = engine::Clock::uptime() + drawPause();
    // Some open the application with one.
    phone.setAnswer(message, [this](const Json&) {
        // One start in four comes with an event; an empty object stands for none.
        Json event = random() % 4 == 0 ? draw() : Json::object();
        if (!event.empty())
            event["onLaunch"] = "1";
        return event;
    });
}

double Outside::drawPause() {
    // Seconds on average. Short pauses are more frequent than long ones, but there is no upper
    // limit.
    constexpr double usual = 400;
    return std::exponential_distribution(1 / usual)(random);
}

Json Outside::draw() {
    // Of five equally likely numbers 0 is a gift, 1 a special bonus, and 2 to 4 a coupon, so three
    // events in five are coupons.
    enum { Gifts, SpecialBonus, Kinds = 5 };
    switch (random() % Kinds) {
        case Gifts:
            return notification("3");
        case SpecialBonus:
            return notification("4");
        default:
            return couponLink(coupons[random() % coupons.size()]);
    }
}

void Outside::hearCall(const std::string& method) {
    if (method == "UpdatePlayerPersonalInfo")
        isMailSent = true;
}

void Outside::update() {
    constexpr double secondsToRead = 20;
    const double now = engine::Clock::uptime();
    // Takes the flag and clears it in one step, so a call that comes in between isn't lost.
    // Another call before the mail arrives starts the 20 seconds again.
    if (isMailSent.exchange(false))
        mailArrives = now + secondsToRead;
    // Zero means that no mail is on its way.
    if (mailArrives > 0 && now > mailArrives) {
        mailArrives = 0;
        phone.tell(message, couponLink("verified", mailAction));
    }
    if (now < next)
        return;
    // Counted from now, not from the time that was due, so a long frame isn't followed by a burst
    // of events.
    next = now + drawPause();
    phone.tell(message, draw());
}

}  // namespace host
