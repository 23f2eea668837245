#pragma once

#include "Classes/Server/RemoteMessageFactory.h"
#include "Classes/Server/SecuredMethods/SecuredMethods.h"
#include "Classes/Server/ServerAPIService.h"

/// What sets one service apart from the next.
struct ServiceTraits {
    const char* name;
    const char* failureReport = nullptr;  // for the server's error log, when a call fails
    bool reportsUnreadable = false;       // report answers too that came but can't be read
    bool emptyIsError = true;
    bool relogins = true;        // failures count towards a new login
    bool hasPostActions = true;  // the base learns of the result
    const char* debugTag = nullptr;
};

/// A service whose calls all end in one kind of result: most services need only their calls and read().
template <class Result>
class TypedServerAPIService : public ServerAPIService {
public:
    using Delegate = AbstractVoidDelegate1<Result*>;
    using String = engine::String;

    explicit TypedServerAPIService(const ServiceTraits& traits) : traits(traits) {}
    const char* description() const override { return traits.name; }

    /// Listeners hear of every result, after the caller. Null is ignored.
    void registerListener(Delegate* delegate) { getListenersMultiCallback()->add(delegate); }
    MulticastVoidDelegate1<Result*>* getListenersMultiCallback() {
        if (!listeners)
            listeners = MulticastVoidDelegate1<Result*>::create();
        return listeners;
    }

protected:
    using Factory = RemoteMessageFactory;
    using Methods = SecuredMethods;

    /// The delegate may be null.
    void call(const char* method, String* parameters, Delegate* delegate, engine::Object* target = nullptr) {
        executeSecuredRequest(method, parameters, delegate, target);
    }

    /// Fills the result of a successful call. The text may be null.
    virtual void read(Result* /*result*/, const String* /*text*/) {}
    /// The same for every call, before the failure is reported.
    virtual void complete(Result* /*result*/, const String* /*text*/) {}

    static void fail(Result* result, ServerAPIResultCode code) { result->getResultInfo()->setResultCode(code); }
    /// The code stays as it is when there is something, else it becomes `code`.
    template <class T>
    static T* orFail(T* read, Result* result, ServerAPIResultCode code) {
        if (!read)
            fail(result, code);
        return read;
    }

    ServerAPIResult* handleResponseData(ServerAPIResultInfo* info, String* text,
                                        ServerAPIServiceRequest* request) override {
        auto* result = Result::create(info);
        const bool arrived = info->getResultCode() == ServerAPIResultCode::Success;
        if (arrived)
            read(result, text);
        complete(result, text);
        if (traits.failureReport && !result->isSuccess() && (!arrived || traits.reportsUnreadable))
            writeErrorToServer(traits.failureReport, result);
        delivered(result, request);
        return traits.hasPostActions ? result : nullptr;
    }
    void executeHandleResponsePostActions(ServerAPIResult* result) override {
        if (auto* own = engine::cast<Result>(result); own && listeners)
            listeners->execute(own);
        ServerAPIService::executeHandleResponsePostActions(result);
    }
    bool shouldReloginOnFailure() const override { return traits.relogins; }
    bool shouldRecognizeEmptyResponseAsError() const override { return traits.emptyIsError; }
    const char* getDebugInfoResponseTag() const override { return traits.debugTag; }

private:
    ServiceTraits traits;
    StrongPointer<MulticastVoidDelegate1<Result*>> listeners;
};
