/*
 * Fills the results of the player calls from the text of the server's answers. A call about the
 * player himself reads him from the top of the JSON and sets an error code if he isn't there; an
 * event's answer keeps him under "d" and may do without him. Promotion actions go the other way,
 * from an enumerator through a table to the two texts that the server gets.
 */
#include "Classes/Server/PlayerServices.h"

#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"

using engine::String;
using Code = ServerAPIResultCode;

/// The answer's player, or the code that says why there is none.
static void readPlayer(ServerAPIResult* result, const String* text) {
    const auto* json = jsonObjectFrom(text ? text->getCString() : nullptr);
    auto* player = PlayerParser::parseNode(json);
    result->setPlayer(player);
    // The codes tell the causes apart: WrongJSON when the text gave no JSON object, NotParsed when
    // it did but no player came out of it.
    if (!player)
        result->getResultInfo()->setResultCode(json ? Code::NotParsed : Code::WrongJSON);
}

void PullGamePlayerService::read(ServerAPIResult* result, const String* text) {
    readPlayer(result, text);
}

void UpdatePlayerService::read(ServerAPIResult* result, const String* text) {
    readPlayer(result, text);
}

void UpdateDeviceSettingsService::read(UpdateDeviceSettingsResult* result, const String* text) {
    const std::string answer = text ? text->getText() : "";
    result->setResult(answer == "true");
    // "false" is a proper answer: the result is false, yet the call doesn't fail. Anything else
    // fails, a missing text or "True" included, as the comparison is exact.
    if (answer != "true" && answer != "false")
        fail(result, Code::EmptyResponse);
}

/// The player that an event's answer wraps in "d".
static ZuvPlayer* wrappedPlayer(const String* text) {
    const auto* json = jsonObjectFrom(text ? text->getCString() : nullptr);
    // The test for the "d" object comes first, so an answer without one gives null and parse isn't
    // run.
    return AbstractJsonParser::getDictionary(json, "d") ? PlayerParser::parse(json, "d") : nullptr;
}

void DispatchEventService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(wrappedPlayer(text));
}

void DispatchGameEventService::read(DispatchGameEventResult* result, const String* text) {
    result->setMessagesCallback(
        orFail(EventMessagesParser::parseArray(text ? text->getCString() : nullptr), result, Code::NotParsed));
}

void DispatchGameEventService::complete(DispatchGameEventResult* result, const String*) {
    // EmptyResponse is kept out of the error reports; other failures, such as NotParsed from read,
    // are written to the server.
    if (!result->isSuccess() && result->getResultCode() != Code::EmptyResponse)
        writeErrorToServer("dispatch game event failed", result);
}

void VIPStatusService::executeRequest(Delegate* delegate) {
    // getSCNAppUniqueKey gives the key with its quotes, or a bare null, so the %s has none around
    // it.
    executeUnsecuredRequest(urlForUnsecuredMethod(Methods::DISPATCH_EVENT),
                            String::createWithFormat("{\"iEvent\": \"VIPStatusEnded\",  \"iSCNAppUniqueKey\" : %s}",
                                                     Factory::getSCNAppUniqueKey()),
                            delegate);
}

void VIPStatusService::read(ServerAPIResult* result, const String* text) {
    result->setPlayer(wrappedPlayer(text));
}

// ---- Promotions

namespace {

struct PromotionActivity {
    const char* action;
    const char* promotion;
};

// An Action is the index into this table, so the rows must keep the order of the enumerators:
// RateRateUs is 9 and finds {"Rate", "RateUsFunnel"}.
constexpr PromotionActivity activities[] = {
    {"Show", "VaveDero"},        {"Click", "VaveDero"},       {"Indicator", "RateUsFunnel"},
    {"Show", "RateUsFunnel"},    {"Close", "RateUsFunnel"},   {"Like", "RateUsFunnel"},
    {"Dislike", "RateUsFunnel"}, {"Contact", "RateUsFunnel"}, {"NoContact", "RateUsFunnel"},
    {"Rate", "RateUsFunnel"},    {"NoRate", "RateUsFunnel"},  {"Show", "RateUsSteps"},
    {"Rate", "RateUsSteps"},     {"Contact", "RateUsSteps"},  {"OpenStore", "RateUsSteps"},
};

const PromotionActivity* find(int action) {
    return action >= 0 && action < std::ssize(activities) ? &activities[action] : nullptr;
}

}  // namespace

String* UpdatePromotionActivityService::actionTypeNames(Action action) {
    const auto* activity = find(action);
    return activity ? String::create(activity->action) : nullptr;
}

void UpdatePromotionActivityService::updatePromotionActivity(Action action, Delegate* delegate) {
    const auto* activity = find(action);
    updatePromotionActivityRaw(action, activity ? String::create(activity->promotion) : nullptr, delegate);
}

void UpdatePromotionActivityService::updatePromotionActivity(const char* action, const char* promotion,
                                                             Delegate* delegate) {
    // The lambda returns String*, so the call below picks the String overload and doesn't come
    // back to this one.
    const auto orNull = [](const char* text) { return text ? String::create(text) : nullptr; };
    updatePromotionActivity(orNull(action), orNull(promotion), delegate);
}

void UpdatePromotionActivityService::updatePromotionActivityRaw(Action action, const String* promotion,
                                                                Delegate* delegate) {
    updatePromotionActivity(actionTypeNames(action), promotion, delegate);
}
