#pragma once

#include <string>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"

namespace engine {
class String;
}
class FetcherFactory;
class RemoteResponse;
class SecureMethodResult;

/// Sends one call of a server method in the envelope and opens the envelope of the answer.
///
/// The general configuration says how: its CompressionType is 1 for compressed parameters, 2 for plain ones and 3 for
/// compressed and enciphered ones. Each call has a new initialisation vector, with which its answer is enciphered too.
class SecuredMethodExecutor : public engine::Object {
public:
    using Callback = engine::Selector<SecureMethodResult*>;

    explicit SecuredMethodExecutor(FetcherFactory* fetcherFactory);
    ~SecuredMethodExecutor() override;

    /// `callback` gets the result once; the executor and `target` are held until then. One call for each executor.
    virtual void execute(const engine::String* methodName, engine::String* parameters, engine::Object* target,
                         Callback callback);

protected:
    void send(const std::string& url, const std::string& body, engine::Object* userData, engine::Object* target,
              Callback callback);
    /// Fills `result` from the reply's body.
    virtual void readResponse(RemoteResponse* response, SecureMethodResult* result) const;

private:
    void onResponseReceived(RemoteResponse* response);

    StrongPointer<FetcherFactory> fetcherFactory;
    StrongPointer<engine::Object> target;
    Callback callback;
    int compressionType = 1;
};
