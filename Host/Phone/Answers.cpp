/*
 * Builds the tables from which Phone answers the library's messages: the key is the message's
 * name, the value a function from its parameters to those of the answer. Most entries give back a
 * fixed JSON object; the gift dialogue looks at what it was sent, and the entries about purchases
 * come from Store. The account's table is separate and is meant to be laid over the standard one.
 */
#include "Host/Phone/Answers.h"

#include "Engine/Base/Clock.h"
#include "Host/Phone/Store.h"

namespace host {

namespace {

using Json = Phone::Json;

constexpr const char* applicationVersion = "9.0.0";

Json describeDevice() {
    // Milliseconds as text. The device is described while the table is built, so each later answer
    // repeats the same time of opening.
    const std::string launchTime = std::to_string(engine::Clock::microseconds() / 1000);
    return {{"success", "true"},
            {"deviceId", "desktop-0001"},
            {"ANDROID_ID", "desktop-0001"},
            {"applicationVersion", applicationVersion},
            {"osVersion", "13"},
            {"deviceType", "Android"},
            {"model", "Desktop"},
            {"ipAddress", "127.0.0.1"},
            {"deviceNotificationsEnabled", "false"},
            {"timestamps", {{"app_open", launchTime}}}};
}

/// The social network's dialogue, confirmed. Nobody chooses friends in it.
Json sendGift(const Json& parameters) {
    const Json friends = parameters.value("friendsIds", Json::array());
    // Without friends the dialogue counts as cancelled; otherwise all those that were proposed get
    // the gift.
    if (friends.empty())
        return {{"cancelled", "1"}};
    return {{"requestId", "gift"}, {"friendIs", friends}};
}

}  // namespace

std::map<std::string, Phone::Answer> standardAnswers() {
    // Each answer owns its JSON and gives out a copy, so a caller can change what it gets without
    // changing the next answer.
    const auto always = [](Json answer) { return [answer = std::move(answer)](const Json&) { return answer; }; };
    std::map<std::string, Phone::Answer> answers{
        {"getNetworkStatus", always({{"status", "wifi"}})},
        {"getApplicationVersion", always({{"version", applicationVersion}})},
        {"requestDeviceTokens", always(describeDevice())},
        {"unregisterFromNotifications", always(describeDevice())},
        {"registerForNotifications", always({{"success", "true"}, {"pushToken", "desktop"}})},
        {"executeAgeGateCheck", always({{"result", "1"}})},
        {"safeInsetArea", always({{"left", "0"}, {"right", "0"}, {"top", "0"}, {"bottom", "0"}})},
        {"checkVideoAd", always({{"result", "success"}})},
        {"showAd", always({{"result", "success"}})},   // the films are very short
        {"loadOnDemand", always({{"success", "1"}})},  // the content is all here
        {"endOnDemand", always(Json::object())},
        {"updateFacebookToken", always({{"error", "none"}})},
        {"sendGiftToFacebookFriends", sendGift},
        {"connectToNativeFacebook", always({{"error", "cancelled"}})},
    };
    // merge() takes over only names that aren't in the map yet, so an entry above would win over
    // one of the store's with the same name.
    answers.merge(Store::answers());
    return answers;
}

std::map<std::string, Phone::Answer> accountAnswers() {
    // Connecting and updating the token give the same account. Both names are in the standard
    // table too, so they take effect only where they replace its entries, as Phone::setAnswer()
    // does.
    const auto connect = [](const Json&) -> Json {
        return {{"data", {{"accessToken", "token"}, {"userId", "60982"}}}};
    };
    const auto share = [](const Json&) -> Json { return {{"success", "1"}}; };
    return {{"connectToNativeFacebook", connect}, {"updateFacebookToken", connect}, {"shareGameEvent", share}};
}

}  // namespace host
