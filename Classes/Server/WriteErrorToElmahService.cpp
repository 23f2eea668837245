/*
 * Turns errors into JSON reports and sends them to the server, within a limit for each kind of
 * message. writeErrorMessage() checks the limit, counts the message and then sends it if the
 * configuration allows; failed assertions take the same way. The limits and counts share one
 * dictionary, which setupLogLimits() fills from the games bundle. keyForMessage() chooses the
 * entry for the check as well as for the count, so the two agree.
 */
#include "Classes/Server/WriteErrorToElmahService.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Classes/Server/AuthorizationService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Text/JSONUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Base/Values.h"

using engine::Array;
using engine::CCNumber;
using engine::Dictionary;
using engine::String;

// ---- The report

/// Ids are long runs of letters and digits: six characters of each are enough to find a device again.
static String* withShortIds(const String* text) {
    // A run of 15 characters stays whole, one of 16 is cut. Hyphens belong to the run, so a dashed
    // id is shortened as one: "id=0123-4567-89ab-cdef" becomes "id=0123-4...".
    constexpr std::size_t longest = 15, kept = 6;
    std::string result, run;
    const auto endRun = [&] {
        result += run.size() > longest ? run.substr(0, kept) + "..." : run;
        run.clear();
    };
    for (const char character : text->getText()) {
        // The cast is needed because std::isalnum() is undefined for negative values, which a
        // plain char can have outside ASCII.
        if (std::isalnum(static_cast<unsigned char>(character)) || character == '-') {
            run += character;
            continue;
        }
        endRun();
        result += character;
    }
    // The last run has no separator after it to end it.
    endRun();
    return String::create(result);
}

String* ElmahErrorData::createParamsJson() const {
    std::string members;
    // Null leaves the member out. The comma goes before each member but the first, so omitted ones
    // leave no gap.
    const auto add = [&](const char* key, const String* value) {
        if (value)
            members +=
                engine::format("%s\"%s\" : %s", members.empty() ? "" : ",", key, JSONUtils::makeJSONValue(value));
    };
    const auto shortened = [](const String* text) { return text ? withShortIds(text) : nullptr; };

    add("Method", method);
    add("errorMessage", errorMessage);
    add("exceptionType", exceptionType);
    // Credentials given with the error come first, then those of the authorization service. If
    // both are null, the whole group of login members is missing.
    const Credentials* login = credentials;
    if (!login)
        login = locator()->getRemoteEngineServices()->getAuthorizationService()->getCredentials();
    if (login) {
        const String android("Android"), none;
        // The platform is named only when the login's device type is that of this program.
        add("Platfrom", login->getDeviceType() == Credentials::thisPlatform ? &android : nullptr);
        add("SCNMemberKey", login->getSCNMemberKey());
        add("SCNAppUniqueKey", login->getSCNAppUniqueKey());
        add("DeviceToken", login->getDeviceToken() ? &none : nullptr);
        add("Ref", shortened(login->getRef()));
    }
    const auto* device = locator()->getDeviceManager();
    add("DeviceId", shortened(SettingsManager::getMvGDeviceId()));
    add("DeviceType", device->getDeviceType());
    add("OSVersion", device->getOsVersion());
    add("ApplicationVersion", device->getApplicationVersion());
    if (const auto* player = locator()->getActivePlayerService()->getActivePlayer())
        add("UserID", String::create(std::to_string(player->getUserId())));
    add("BoosterMissionId", mission ? mission->getId() : nullptr);
    add("PrettyFunction", prettyFunction);
    if (lineIndex.hasValue())
        add("LineIndex", String::create(std::to_string(lineIndex.value())));

    const String json("{" + members + "}");
    return String::create(RemoteMessageFactory::getCStringEscaped(&json, 1));
}

// ---- Sending

WriteErrorToElmahService::WriteErrorToElmahService() {
    // An empty dictionary, not null: messages are counted from the start, each against the default
    // limit in updateLimitCount(). Null would switch counting off.
    setErrorLimits(Dictionary::create());
}

WriteErrorToElmahService::~WriteErrorToElmahService() = default;

void WriteErrorToElmahService::writeErrorMessage(String* method, String* errorMessage, String* exceptionType,
                                                 Credentials* credentials) {
    writeErrorMessage(
        {.method = method, .errorMessage = errorMessage, .exceptionType = exceptionType, .credentials = credentials});
}

// A report without a message text has no limit. The count goes up before the configuration is
// asked, so messages count even while sending is switched off. A report that is dropped for either
// reason ends silently, without a call to the delegate.
void WriteErrorToElmahService::writeErrorMessage(const ElmahErrorData& error, Delegate* delegate) {
    if (error.errorMessage) {
        if (isReachedLimits(error.errorMessage))
            return;
        updateLimitCount(error.errorMessage);
    }
    const auto* configuration = IocContainer::findGeneralConfiguration();
    if (configuration && configuration->getWriteErrorToElmahAPIEnabled())
        executeSecuredRequest(SecuredMethods::WRITE_ERROR_MESSAGE,
                              RemoteMessageFactory::createWriteErrorMessageBody(error.createParamsJson()), delegate);
}

// Assertions have a switch of their own, and writeErrorMessage() then applies the general switch
// and the limits, so both switches must be on.
void WriteErrorToElmahService::logAssertionFailure(const char* message, const char* function, int line) {
    const auto* configuration = IocContainer::findGeneralConfiguration();
    if (configuration && configuration->getWriteCCAssertToElmahAPIEnabled())
        writeErrorMessage({.method = String::create("CCAssert"),
                           .errorMessage = String::create(message),
                           .lineIndex = line,
                           .prettyFunction = String::create(function)});
}

// The text of the answer is ignored; the delegate gets just the result code and what else is in
// the info.
ServerAPIResult* WriteErrorToElmahService::handleResponseData(ServerAPIResultInfo* info, String*,
                                                              ServerAPIServiceRequest* request) {
    return delivered(ServerAPIResult::create(info), request);
}

// ---- Limits

/// The pieces between the separators.
static auto split(const String* text, const char* separator) {
    const String between(separator);
    return StringUtils::splitString(text, &between)->all<String>();
}

// Position 0 holds the limit and position 1 the count; the readers below rely on this order.
static Array* makeLimit(long long limit, long long count) {
    return Array::create({CCNumber::create(limit), CCNumber::create(count)});
}

// Until the games model is initialized the limits are null, so nothing is limited or counted.
// Afterwards the counts start again at 0. The text "Timeout::5;;Load*failed::3" gives two limits,
// 5 and 3; an entry that doesn't split into exactly two parts is skipped.
void WriteErrorToElmahService::setupLogLimits() {
    setErrorLimits(nullptr);
    auto* model = locator()->getGamesModel();
    if (!model->isInitialized())
        return;
    const auto* configurations = model->getGamesBundle()->getGameConfigurationsBundle();
    const auto* text = configurations ? configurations->getString("ErrorTokenSessionLimit", nullptr) : nullptr;
    auto* limits = Dictionary::create();
    for (const auto* entry : split(text, ";;"))
        if (const auto parts = split(entry, "::"); parts.size() == 2)
            limits->setObject(makeLimit(StringUtils::getInt(parts[1], 1), 0), parts[0]->getText());
    setErrorLimits(limits);
}

// The first entry that fits wins, in the order of the dictionary, even if a later one is the exact
// text. The pieces of a pattern may stand anywhere and in any order: "Load*failed" fits "failed to
// Load" too. A key without "*" has to equal the message. When nothing fits, the message is its own
// key.
String* WriteErrorToElmahService::keyForMessage(const String* errorMessage) const {
    const std::string& message = errorMessage->getText();
    if (getErrorLimits())
        for (const auto& entry : *getErrorLimits()) {
            const String key(entry.key);
            const auto pieces = split(&key, "*");
            const auto isInMessage = [&](const String* piece) { return StringUtils::contains(errorMessage, piece); };
            if (entry.key == message || (pieces.size() > 1 && std::all_of(pieces.begin(), pieces.end(), isInMessage)))
                return String::create(entry.key);
        }
    return String::create(message);
}

bool WriteErrorToElmahService::isReachedLimits(const String* errorMessage) const {
    const auto* limit =
        getErrorLimits() ? getErrorLimits()->get<Array>(keyForMessage(errorMessage)->getText()) : nullptr;
    // The message about to be written is counted in: with a limit of 3, counts 0 and 1 let it
    // through, and at 2 the limit is reached. A message without an entry has not reached any
    // limit.
    return limit && limit->at<CCNumber>(1)->getLongLongValue() + 1 >= limit->at<CCNumber>(0)->getLongLongValue();
}

void WriteErrorToElmahService::updateLimitCount(const String* errorMessage) {
    constexpr long long ownLimit = 500;
    if (!getErrorLimits())
        return;
    const std::string key = keyForMessage(errorMessage)->getText();
    const auto* limit = getErrorLimits()->get<Array>(key);
    // The array is replaced by a new one with the count raised. A message without an entry gets
    // one under its own text, so the dictionary grows with each new text that fits no key.
    getErrorLimits()->setObject(
        limit ? makeLimit(limit->at<CCNumber>(0)->getLongLongValue(), limit->at<CCNumber>(1)->getLongLongValue() + 1)
              : makeLimit(ownLimit, 1),
        key);
}
