#pragma once

#include <cstdint>
#include <deque>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Results/ServerAPIResult.h"
#include "Classes/Model/Results/ServerAPIServiceRequest.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Base/Cast.h"

class Credentials;
class RemoteResponse;
class SecureMethodResult;

/// The base of the services, one for each family of server methods.
///
/// A service sends its requests one after the other. One that fails is repeated without a word, as often and as late as
/// the general configuration says; then its result is what it is, and the next one leaves. After too many failures in a
/// row the game logs in again.
///
/// A call belongs to the player who has made it, and waits while he logs in again. When another one has come, it
/// doesn't leave any more, and whatever the server answers, it counts as not reached.
///
/// A service builds its parameters with the getRemoteMessageFactory(), calls executeSecuredRequest() and reads the
/// answer in handleResponseData().
class ServerAPIService : public engine::Object {
public:
    ServerAPIService();
    ~ServerAPIService() override;

    /// The service's name.
    virtual const char* description() const { return "ServerAPIService"; }

    void pushRequest(ServerAPIServiceRequest* request);
    /// Nobody waits for them any more: those that haven't left never do, and the one on its way isn't repeated.
    void abandonRequests();
    /// How many requests failed in a row while the device was online.
    int getFailsCount() const { return failsCount; }

    engine::Object* getTarget() const { return target; }
    void setTarget(engine::Object* object) { target = object; }
    void resetTarget() { target = nullptr; }

protected:
    /// `target` is held until the call is done; it may be null, and so may the delegate.
    template <class ResultDelegate>
    void executeSecuredRequest(const char* methodName, engine::String* parameters, ResultDelegate* delegate,
                               engine::Object* target = nullptr) {
        pushRequest(GenericServerAPIServiceRequest<ResultDelegate>::create(engine::String::create(methodName),
                                                                           parameters, true, delegate, target));
    }
    /// A plain request, without the envelope.
    template <class ResultDelegate>
    void executeUnsecuredRequest(engine::String* url, engine::String* body, ResultDelegate* delegate,
                                 engine::Object* target = nullptr) {
        pushRequest(GenericServerAPIServiceRequest<ResultDelegate>::create(url, body, false, delegate, target));
    }
    static engine::String* urlForUnsecuredMethod(const char* name);

    // ---- What a service fills in

    /// Makes the result, hands it to the request's delegate and returns it. `text` is null unless the code is Success,
    /// and may be even then. Without a result there are no post actions.
    virtual ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, engine::String* text,
                                                ServerAPIServiceRequest* request);
    /// Before each repetition.
    virtual void silentAttemptFailed(ServerAPIResultInfo* info, engine::String* text);
    virtual void executeHandleResponsePostActions(ServerAPIResult* result);
    virtual bool shouldReloginOnFailure() const { return true; }
    virtual bool shouldRecognizeEmptyResponseAsError() const { return true; }
    /// The name under which the developer tools show the last answer.
    virtual const char* getDebugInfoResponseTag() const { return nullptr; }

    /// The end of most handleResponseData(): tells the delegate, if the request has one for this kind of result.
    template <class Result>
    static Result* delivered(Result* result, ServerAPIServiceRequest* request) {
        using Request = GenericServerAPIServiceRequest<AbstractVoidDelegate1<Result*>>;
        if (auto* generic = engine::cast<Request>(request))
            if (auto* delegate = generic->getDelegate())
                delegate->execute(result);
        return result;
    }

    bool isBusy() const { return !requests.empty(); }

    /// Reports to the server's error log, with the method of the last request and the result's message.
    void writeErrorToServer(const char* details, const ServerAPIResult* result, Credentials* credentials = nullptr);

    // What the services work with.
    static RemoteMessageFactory* getRemoteMessageFactory() { return locator()->getRemoteMessageFactory(); }
    static ParsersFactory* getParsersFactory() { return locator()->getParsersFactory(); }
    static GATracker* getGaTracker() { return locator()->getGATracker(); }
    static VizidTracker* getVizidTracker() { return locator()->getVizidTracker(); }

    /// Tells analytics and the server's error log of every failed call.
    bool reportsConnectionIssues = false;

private:
    void executeNextRequest();
    void sendRequest(bool isSilent);
    void makeSilentAttempt(float);
    void giveUp();
    bool hasCallerLeft() const;
    void onSecuredResponseReceived(SecureMethodResult* answer);
    void onUnsecuredResponseReceived(RemoteResponse* response);
    bool isResponseValid(const ServerAPIResultInfo* info) const;
    void onResultDataReceived(bool failed, ServerAPIResultInfo* info, engine::String* text);
    void completeRequest(ServerAPIResultInfo* info, engine::String* text);
    void countFailure(bool failed);
    void reportConnectionIssuesEvent(const ServerAPIResult* result);
    void showToDevelopers(const char* suffix, engine::String* text);

    std::deque<StrongPointer<ServerAPIServiceRequest>> requests;  // the first is on its way
    StrongPointer<engine::String> methodNameForLastRequest;
    WeakPointer<engine::Object> target;
    int failsCount = 0;
    int silentAttemptsCount = 0;
    std::int64_t requestNumber = 0;
    std::int64_t requestStartTime = 0;  // of the first attempt, in milliseconds since 1970
    bool isAttemptSilent = false;
    bool isAbandoned = false;
};
