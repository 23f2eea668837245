#pragma once

#include "Classes/Model/Player/OwningPlayer.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/String.h"

/// One call of a server method that waits in a service's queue.
class ServerAPIServiceRequest : public engine::Object {
public:
    /// A request that isn't secured goes plainly to the URL that stands in place of the method's name.
    ServerAPIServiceRequest(engine::String* methodName, engine::String* parameters, bool isSecured,
                            engine::Object* target)
        : methodName(methodName), parameters(parameters), target(target), secured(isSecured) {}

    engine::String* getMethodName() const { return methodName; }
    engine::String* getParameters() const { return parameters; }
    engine::Object* getTarget() const { return target; }
    bool isSecured() const { return secured; }
    /// Who has asked for it.
    const OwningPlayer& getOwner() const { return owner; }

private:
    StrongPointer<engine::String> methodName;
    StrongPointer<engine::String> parameters;
    StrongPointer<engine::Object> target;  // held until the call is done
    bool secured;
    OwningPlayer owner = OwningPlayer::present();
};

/// A call with the delegate that gets its result.
template <class ResultDelegate>
class GenericServerAPIServiceRequest : public ServerAPIServiceRequest {
public:
    static GenericServerAPIServiceRequest* create(engine::String* methodName, engine::String* parameters,
                                                  bool isSecured, ResultDelegate* delegate,
                                                  engine::Object* target = nullptr) {
        auto* request = new GenericServerAPIServiceRequest(methodName, parameters, isSecured, target);
        request->delegate = delegate;
        return engine::autoreleased(request);
    }

    ResultDelegate* getDelegate() const { return delegate; }

private:
    using ServerAPIServiceRequest::ServerAPIServiceRequest;

    StrongPointer<ResultDelegate> delegate;
};
