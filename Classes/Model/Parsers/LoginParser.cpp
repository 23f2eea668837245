/*
 * Turns a login answer into an AuthorizationResult and the requests of friends into PendingRequest
 * objects. parse hands the player, the games and the cashback to their own parsers and gets the
 * requests from parsePendingRequests. The text and dictionary forms of that method both end in the
 * array form, which maps the elements with parsePendingRequest, and this in turn asks parseSender
 * who sent the request. Everything is static and keeps nothing between calls.
 */
#include "Classes/Model/Parsers/LoginParser.h"

#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Results/AuthorizationResult.h"
#include "Classes/Model/Social/Sender.h"

using engine::Array;
using engine::Dictionary;

AuthorizationResult* LoginParser::parse(const Dictionary* dictionary) {
    // The result is created before the null test so that a failed read has a place for its code.
    // Callers have to look for NotParsed, since a null test tells them nothing.
    auto* result = AuthorizationResult::create(ServerAPIResultInfo::create());
    if (!dictionary) {
        result->getResultInfo()->setResultCode(ServerAPIResultCode::NotParsed);
        return result;
    }
    const JsonFields json(dictionary);
    // PlayerParser takes the whole answer and the key, not the inner object. Without the key the
    // player isn't set at all.
    if (json.has("Player"))
        result->setPlayer(PlayerParser::parse(dictionary, "Player"));
    if (auto* requests = parsePendingRequests(dictionary))
        result->setPendingRequest(requests);
    result->setSessionData(json["SessionData"]);
    // "DeviceSettings" is a string with JSON inside, so it is parsed a second time. If the text is
    // missing or doesn't parse, the result keeps its starting value; if it parses but lacks the
    // key, the setter still runs with the default of getBool.
    if (const auto* settings = json.text("DeviceSettings"))
        if (const auto* read = jsonObjectFrom(settings->getCString()))
            result->setAllowNotifications(getBool(read, "AllowNotifications"));
    if (const auto* bundle = json.object("DataDictionary"))
        result->setGamesBundle(GamesBundleParser::parse(bundle));
    result->setSocialCashback(SocialCashbackParser::parseCashback(json.object("SocialCashback")));
    result->setSocialCashbackIcons(SocialCashbackParser::parseIcons(
        getArray(json.object("SocialCashbackIconsData"), "SocialCashbackIcons"), nullptr));
    return result;
}

Array* LoginParser::parsePendingRequests(const char* text) {
    // The text is a bare array, while jsonObjectFrom reads an object, so it is wrapped first:
    // [{"Type":1}] becomes {"d":[{"Type":1}]}, and the array is taken out again under "d".
    const auto* wrapped = text ? jsonObjectFrom((std::string(R"({"d":)") + text + "}").c_str()) : nullptr;
    return parsePendingRequests(getArray(wrapped, "d"));
}

Array* LoginParser::parsePendingRequests(const Array* requests) {
    auto* list = listOf(requests, [](const Dictionary* json) { return parsePendingRequest(json); });
    // Reversing works in place on the new list and not on the array of the answer: requests sent
    // as A, B, C are returned as C, B, A.
    if (list)
        list->reverseObjects();
    return list;
}

// The sender comes in one of two shapes. A "Sender" object wins and is accepted whatever fields it
// has. Otherwise the flat keys beside the request are used, and these need all three texts and an
// id above zero: a "SenderId" of 0 gives a null sender even when the names are there.
static Sender* parseSender(const Dictionary* dictionary) {
    const JsonFields json(dictionary);
    auto* sender = Sender::create();
    if (const auto* object = json.object("Sender")) {
        const JsonFields described(object);
        sender->setCreditPoints(described["CreditPoints"]);
        sender->setFirstName(described["FirstName"]);
        sender->setFullName(described["FullName"]);
        sender->setIsOnlineChat(described["IsOnlineChat"]);
        sender->setLastName(described["LastName"]);
        sender->setSquarePicURL(described["SquarePicURL"]);
        sender->setUserId(described["UserId"]);
        return sender;
    }
    const long long id = json["SenderId"];
    if (!json.has("SenderFirstName") || !json.has("SenderLastName") || !json.has("SenderSquarePicURL") || id <= 0)
        return nullptr;
    sender->setFirstName(json["SenderFirstName"]);
    sender->setLastName(json["SenderLastName"]);
    sender->setSquarePicURL(json["SenderSquarePicURL"]);
    sender->setUserId(id);
    return sender;
}

static const JsonProperties<PendingRequest> pendingRequestProperties{
    {"FirstName", &PendingRequest::setFirstName},
    {"IsTrigered", &PendingRequest::setIsTrigered},
    {"LastName", &PendingRequest::setLastName},
    {"Params", &PendingRequest::setParams},
    {"PictureURL", &PendingRequest::setPictureURL},
    {"RequestId", &PendingRequest::setRequestId},
    {"SCNRequestId", &PendingRequest::setSCNRequestId},
    {"SCNSenderMemberKey", &PendingRequest::setSCNSenderMemberKey},
    {"SCNReceiverMemberKey", &PendingRequest::setSCNReceiverMemberKey},
    {"SenderId", &PendingRequest::setSenderId},
    {"Type", &PendingRequest::setType}};

PendingRequest* LoginParser::parsePendingRequest(const Dictionary* dictionary) {
    if (!dictionary)
        return nullptr;
    const JsonFields json(dictionary);
    auto* request = PendingRequest::create();
    pendingRequestProperties.fill(request, json);
    // This has to follow the fill, as it tests what the table stored. A request without
    // "RequestId" takes its id from "RequestIdToken" inside the "Key" object.
    if (!request->getRequestId())
        request->setRequestId(getString(json.object("Key"), "RequestIdToken"));
    request->setSender(parseSender(dictionary));
    return request;
}
