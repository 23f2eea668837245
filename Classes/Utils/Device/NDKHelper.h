#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Selector.h"

namespace engine {
class Dictionary;
class String;
}  // namespace engine

/// Who gets the answers of one name.
struct NDKCallbackNode {
    std::string group;
    std::string name;
    engine::ObjectSelector selector;
    WeakPointer<engine::Object> target;

    friend bool operator==(const NDKCallbackNode& one, const NDKCallbackNode& two) {
        return one.group == two.group && one.name == two.name && one.selector == two.selector &&
               one.target.getObject() == two.target.getObject();
    }
};

/// The bridge to the app's Java layer: JSON messages out, answers back to registered callbacks, HTTP requests out.
///
/// Answers arrive on any Java thread as texts. They wait for the next frame, where they are read and handed, in the
/// order of their arrival, to the callback that is registered under their name then. It gets the parameters, in which
/// numbers and flags have become texts ("1" and "0"), or the whole message as a text for the few that read it
/// themselves.
class NDKHelper : public engine::Object {
public:
    static NDKHelper* SharedHelper();
    /// Forgets the callbacks and the waiting answers; the next SharedHelper() starts from scratch.
    static void DestroyHelper();

    /// `selector` of `target` gets the answers named `name`, unless somebody asked for them earlier. Without a selector
    /// they go nowhere. Owners remove their group when they go.
    static void AddSelector(const char* groupName, const char* name, engine::ObjectSelector selector,
                            engine::Object* target);
    static void RemoveSelectorsInGroup(const char* groupName);
    static void PrintSelectorList();

    /// An answer's way in, from any thread.
    static void receiveMessage(std::string message);

    /// Hands a request to the Java layer's HTTP client; the reply goes to the FetcherConnector. Session data and body
    /// may be null. False when nobody took it.
    static bool callOkHttp(std::int32_t requestId, const engine::String* url, const engine::String* contentType,
                           const engine::String* sessionData, const engine::String* body, int connectTimeout,
                           int readTimeout);

private:
    void ExecuteCallfuncs(float);
    void handle(const std::string& message);
    void HandleMessage(std::string_view name, engine::Object* params);

    std::vector<NDKCallbackNode> callbacks;
};

/// Sends a message to the Java layer. Of `params`, which may be null, it gets dictionaries, arrays, texts and integers;
/// the rest is left out.
void SendMessageWithParams(const char* methodName, const engine::Object* params);

/// Sends a message whose answer comes back under its own name, to `selector` of `target`.
void SendMessageForAnswer(const char* groupName, const char* methodName, engine::ObjectSelector selector,
                          engine::Object* target, engine::Dictionary* params = nullptr);
