/*
 * Runs a service's requests one at a time from a queue and repeats failed ones silently before
 * anyone hears of them. The front request stays in the queue while it is under way. Its reply
 * passes through onResultDataReceived, which either schedules another attempt or lets
 * completeRequest hand it to handleResponseData, pop it and start the next. The attempt counter,
 * the start time and the last method's name belong to the front request, so reports that use them
 * have to be written before the next one starts.
 */
#include "Classes/Server/ServerAPIService.h"

#include <ctime>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/RequestNumbers.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/SecuredMethods/SecureMethodResult.h"
#include "Classes/Server/SecuredMethods/SecuredMethodExecutorFactory.h"
#include "Classes/Server/StartUpProtocol.h"
#include "Classes/Server/Transport/RemoteResponse.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Files/FileUtils.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Clock.h"
#include "Engine/Director/Director.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;

namespace {

/// How often it looks whether the player is back.
constexpr double secondsUntilNextLook = 0.5;

std::int64_t epochMilliseconds() {
    return engine::Clock::microseconds() / 1000;
}

// The text "null" is checked first because its error code is None, which would otherwise make it a
// Success. An answer with neither text nor error does count as Success.
ServerAPIResultCode resultCodeOf(const SecureMethodResult* answer) {
    if (answer->getResultData() && answer->getResultData()->getText() == "null")
        return ServerAPIResultCode::EmptyResponse;
    switch (answer->getErrorCode()) {
        case SecuredMethodErrorCode::None:
            return ServerAPIResultCode::Success;
        case SecuredMethodErrorCode::NoReply:
        case SecuredMethodErrorCode::Unreadable:
            return ServerAPIResultCode::ServerNotReached;
        case SecuredMethodErrorCode::Undecodable:
            return ServerAPIResultCode::WrongJSON;
        case SecuredMethodErrorCode::Empty:
            return ServerAPIResultCode::EmptyResponse;
        case SecuredMethodErrorCode::DecodingFailed:
            return ServerAPIResultCode::NotDeciphered;
        case SecuredMethodErrorCode::DecompressionFailed:
            return ServerAPIResultCode::NotUncompressed;
        case SecuredMethodErrorCode::BodyNull:
            return ServerAPIResultCode::NoBody;
    }
    return ServerAPIResultCode::Success;
}

/// The server's way to say that there is nothing, inside an answer.
bool isEmptyEnvelope(std::string text) {
    // The text is a copy, so the caller's stays whole. Only spaces are dropped: { "d": null }
    // matches, one with line breaks doesn't.
    std::erase(text, ' ');
    return text == R"({"d":null})";
}

/// In seconds, before the repetition after `attempts` attempts.
int getDelayForSilentAttemptBasedOnRequestRetryDelayLogic(const GeneralConfiguration* configuration, int attempts) {
    // With a base of 3, attempts 1, 2 and 3 give 3, 3, 3 for "fixed", 3, 6, 9 for "linear" and 3,
    // 9, 27 for "exponential". A missing or different name gives 0, so the repetition isn't
    // delayed.
    const auto* logic = configuration->getRequestRetryDelayLogic();
    const int base = configuration->getRequestRetryDelaySeconds();
    const std::string_view name = logic ? std::string_view(logic->getText()) : "";
    if (name == "fixed")
        return base;
    if (name == "linear")
        return base * attempts;
    if (name == "exponential")
        return engine::truncated<int>(std::pow(base, attempts));
    return 0;
}

/// Keeps an answer for the developers, if the application configuration lists the service.
void saveResponse(const char* service, const String* method, const String* text) {
    const auto* debug = locator()->getAppConfiguration()->findDictionary("Debug");
    const auto* services = debug ? debug->get<engine::Array>("SaveResponses") : nullptr;
    if (!services || !services->containsObject(String::create(service)))
        return;
    const auto now = static_cast<std::time_t>(engine::Clock::seconds());
    char date[32];
    std::strftime(date, sizeof(date), "%Y-%m-%d %H:%M:%S", std::localtime(&now));
    std::string name = engine::format("%s_%s_(%s).json", date, service, method->getCString());
    // The time contains colons, and an unsecured request's method name is a URL with slashes,
    // which would be read as folders.
    std::replace_if(
        name.begin(), name.end(), [](char c) { return c == ':' || c == '/'; }, '-');
    const std::string folder = FileUtils::getWritablePath()->getText() + "_SavedResponses";
    FileUtils::createDirectory(String::create(folder));
    // A call without a text still leaves a file, with empty content.
    FileUtils::saveDataAtPath(engine::Data::create(text ? text->getText() : ""), String::create(folder + "/" + name));
}

}  // namespace

ServerAPIService::ServerAPIService() = default;

ServerAPIService::~ServerAPIService() = default;

// Builds the whole URL, because sendRequest uses an unsecured request's method name as the
// address.
String* ServerAPIService::urlForUnsecuredMethod(const char* name) {
    return String::create(IocContainer::currentGeneralConfiguration()->getServerAPIUrl()->getText() + name);
}

// ---- Sending

void ServerAPIService::pushRequest(ServerAPIServiceRequest* request) {
    if (!request)
        return;
    requests.emplace_back(request);
    // One entry right after adding means that nothing was under way. Otherwise completeRequest
    // starts this request when its turn comes.
    if (requests.size() == 1)
        executeNextRequest();
}

void ServerAPIService::abandonRequests() {
    // The front request stays, since its reply or its timer is still due, but it gets no further
    // attempt. Those behind it are dropped without a call of handleResponseData: of three, one is
    // left.
    isAbandoned = !requests.empty();
    if (isAbandoned)
        requests.resize(1);
}

void ServerAPIService::executeNextRequest() {
    // Copied out because sendRequest can end in giveUp, which pops the front before the parameters
    // are shown.
    const auto request = requests.front();
    sendRequest(false);
    showToDevelopers("?", request->getParameters());
}

void ServerAPIService::sendRequest(bool isSilent) {
    const auto request = requests.front();
    // Checked before each attempt, as the caller may have left while the request was queued or
    // waiting for its repetition.
    if (hasCallerLeft())
        return giveUp();
    // The owner is away but hasn't left: nothing is sent, no request number is taken and no
    // attempt is counted until a later look finds the owner present.
    if (request->isSecured() && !request->getOwner().isPresent())
        return engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(
            &ServerAPIService::makeSilentAttempt, this, secondsUntilNextLook, false);
    methodNameForLastRequest = request->getMethodName();
    isAttemptSilent = isSilent;
    // Each attempt takes a new number, repetitions included.
    requestNumber = RequestNumbers::takeNext();
    // Zero means that no attempt was made yet, so the time remains that of the first attempt
    // through all repetitions.
    if (requestStartTime == 0)
        requestStartTime = epochMilliseconds();

    if (request->isSecured()) {
        auto* executor = locator()->getSecuredMethodExecutorFactory()->create();
        executor->execute(request->getMethodName(), request->getParameters(), this,
                          &ServerAPIService::onSecuredResponseReceived);
    } else {
        auto* fetcher = locator()->getFetcherFactory()->create(
            request->getMethodName(), this, &ServerAPIService::onUnsecuredResponseReceived, request->getParameters());
        fetcher->setContentType(String::create("application/json; charset=UTF-8"));
        fetcher->enqueue(0);
    }
}

// ---- Receiving

void ServerAPIService::onSecuredResponseReceived(SecureMethodResult* answer) {
    auto* info = ServerAPIResultInfo::create();
    info->setResultCode(resultCodeOf(answer));
    info->setHttpResponseCode(answer->getHttpResponseCode());
    info->setRequestSentTimestamp(answer->getRequestSentTimestamp());
    info->setResponseReceivedTimestamp(answer->getResponseReceivedTimestamp());

    // The text "null" passes as a success here, although its result code is EmptyResponse.
    auto* text = answer->isSuccess() ? answer->getResultData() : nullptr;
    if (text) {
        showToDevelopers("", text);
        if (const auto* raw = answer->getRawResponseData())
            showToDevelopers("*", String::create(raw->getBytes()));
    }
    // A failure needs both a bad code and the lack of a usable text. An unreachable server is
    // therefore tried again, while the text "null" goes straight on to completeRequest, even where
    // empty answers count as errors.
    onResultDataReceived(!isResponseValid(info) && (!text || isEmptyEnvelope(text->getText())), info, text);
}

void ServerAPIService::onUnsecuredResponseReceived(RemoteResponse* response) {
    auto* info = ServerAPIResultInfo::create();
    info->setResultCode(response->isSuccess() ? ServerAPIResultCode::Success : ServerAPIResultCode::ServerNotReached);
    info->setHttpResponseCode(response->getHttpResponseCode());
    info->setRequestSentTimestamp(response->getRequestSentTimestamp());
    info->setResponseReceivedTimestamp(response->getCallbackReceivedTimestamp());

    auto* text = response->getResponseString();
    showToDevelopers("", text);
    onResultDataReceived(!isResponseValid(info), info, text);
}

// Empty answers are valid unless the service regards them as errors; Unknown passes as valid, and
// codes not named here are failures.
bool ServerAPIService::isResponseValid(const ServerAPIResultInfo* info) const {
    switch (info->getResultCode()) {
        case ServerAPIResultCode::Success:
        case ServerAPIResultCode::Unknown:
            return true;
        case ServerAPIResultCode::EmptyResponse:
        case ServerAPIResultCode::NoBody:
            return !shouldRecognizeEmptyResponseAsError();
        default:
            return false;
    }
}

void ServerAPIService::onResultDataReceived(bool failed, ServerAPIResultInfo* info, String* text) {
    // Comes before the counting, so an answer for a caller who has left isn't noted as missed.
    if (hasCallerLeft())
        return giveUp();
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    if (failed)
        locator()->getActivePlayerService()->missAnswer();
    // The counter rises only for a failure that isn't abandoned. With a limit of 3, the first two
    // failures are repeated and the third completes the request, three sendings in all; a limit of
    // 0 or 1 allows no repetition.
    if (!failed || isAbandoned || ++silentAttemptsCount >= configuration->getRequestRetrySilentAttempts())
        return completeRequest(info, text);
    silentAttemptFailed(info, text);
    // The counter has already been raised, so the first delay is worked out for 1 attempt, not 0.
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(
        &ServerAPIService::makeSilentAttempt, this,
        getDelayForSilentAttemptBasedOnRequestRetryDelayLogic(configuration, silentAttemptsCount), false);
}

// Serves both timers, the one for a repetition and the one that waits for the owner. The request
// may have been abandoned while either was running.
void ServerAPIService::makeSilentAttempt(float) {
    if (isAbandoned)
        giveUp();
    else
        sendRequest(true);
}

// Needs a request in the queue. Unsecured requests are never given up for their caller's sake.
bool ServerAPIService::hasCallerLeft() const {
    const auto& request = requests.front();
    return request->isSecured() && request->getOwner().hasLeft();
}

// Ends the request the normal way, so handleResponseData still hears of it, with ServerNotReached
// and a null text.
void ServerAPIService::giveUp() {
    completeRequest(ServerAPIResultInfo::create(ServerAPIResultCode::ServerNotReached), nullptr);
}

void ServerAPIService::completeRequest(ServerAPIResultInfo* info, String* text) {
    const auto request = requests.front();
    const RequestNumbers::Reading reading(requestNumber);
    info->setRequest(request);
    saveResponse(description(), request->getMethodName(), text);
    // A null result skips the post actions, which would have reset the two counters, so that
    // happens here.
    if (auto* result = handleResponseData(info, text, request)) {
        executeHandleResponsePostActions(result);
    } else {
        silentAttemptsCount = 0;
        requestStartTime = 0;
    }
    // Popped only after the handler has run: a request pushed by the handler finds the queue
    // occupied and waits, instead of starting in the middle of this one.
    requests.pop_front();
    // The mark concerned only the request that has just ended; later ones get their repetitions
    // again.
    isAbandoned = false;
    if (!requests.empty())
        executeNextRequest();
}

// By default there is no result, hence no post actions and no report of a failure.
ServerAPIResult* ServerAPIService::handleResponseData(ServerAPIResultInfo*, String*, ServerAPIServiceRequest*) {
    return nullptr;
}

void ServerAPIService::silentAttemptFailed(ServerAPIResultInfo*, String*) {
    engine::log("silent attempt failed");
}

// ---- After a call

void ServerAPIService::executeHandleResponsePostActions(ServerAPIResult* result) {
    if (auto* player = result->getPlayer()) {
        locator()->getActivePlayerService()->handleSCNGraphActions(player);
        locator()->getActivePlayerService()->hearOf(player);
    }
    const bool failed = result->isFailedToReach() || result->isFailedToRead() ||
                        (shouldRecognizeEmptyResponseAsError() && result->isEmpty());
    // The front is still this request, as it is popped later. A failure whose caller has left is
    // neither reported nor counted.
    const bool isOthers = failed && hasCallerLeft();
    if (failed && !isOthers && reportsConnectionIssues)
        reportConnectionIssuesEvent(result);
    // Reset only after the report, which quotes both values.
    silentAttemptsCount = 0;
    requestStartTime = 0;
    if (!isOthers && shouldReloginOnFailure())
        countFailure(failed);
}

// Counts completed requests that fail in a row while online, not their silent attempts. With a
// limit of 3, the third failure triggers a new login and the count restarts at 0. A success or a
// failure while offline also clears it, so two failures, an offline one and another failure leave
// it at 1.
void ServerAPIService::countFailure(bool failed) {
    const bool isOnline = locator()->getDeviceManager()->getInternetConnectionType() != InternetConnectionTypeOffline;
    if (!failed || !isOnline) {
        failsCount = 0;
    } else if (++failsCount == IocContainer::currentGeneralConfiguration()->getRequestRetryDialogAttempts()) {
        failsCount = 0;
        locator()->getStartUp()->reloginToFacebook(true);
    }
}

void ServerAPIService::reportConnectionIssuesEvent(const ServerAPIResult* result) {
    const char* name = "MobileConnectionIssues";
    auto* url = IocContainer::currentGeneralConfiguration()->getServerAPIUrl();
    getGaTracker()->trackEvent(String::create(name), methodNameForLastRequest, result->getResultMessage());
    getVizidTracker()->trackRequestFailure(name, methodNameForLastRequest, url, result->getResultMessage(),
                                           result->getResultInfo()->getHttpResponseCode());
    // Both times are in milliseconds, and their difference covers all attempts with the pauses
    // between them. The tabs are mere white space in the JSON.
    writeErrorToServer(
        engine::format("{\t\t\t\t\t\t\t\"IsAttemptSilent\": \"%s\",\t\t\t\t\t\t\t\"OriginalTimeOfRequest\":\"%lld\","
                       "\t\t\t\t\t\t\t\"ReportTime\":\"%lld\",\t\t\t\t\t\t\t\"RetryAttemptNumber\":\"%d\","
                       "\t\t\t\t\t\t\t\"RequestUrl\":\"%s\"\t\t\t\t\t\t\t}",
                       isAttemptSilent ? "true" : "false", static_cast<long long>(requestStartTime),
                       static_cast<long long>(epochMilliseconds()), silentAttemptsCount, url->getCString())
            .c_str(),
        result);
}

// Names the method of the last request sent, so it has to be called before sendRequest starts
// another.
void ServerAPIService::writeErrorToServer(const char* details, const ServerAPIResult* result,
                                          Credentials* credentials) {
    locator()->getRemoteEngineServices()->getWriteErrorToElmahService()->writeErrorMessage(
        methodNameForLastRequest, String::create(details), result->getResultMessage(), credentials);
}

// A null tag turns the display off. With the tag "Spin", the request appears as "Spin?", the
// answer as "Spin" and the raw reply as "Spin*".
void ServerAPIService::showToDevelopers(const char* suffix, engine::String* text) {
    const char* tag = getDebugInfoResponseTag();
    if (tag && text)
        locator()->getControllers()->getDebugInfoController()->setDebugInfo((std::string(tag) + suffix).c_str(), text,
                                                                            this);
}
