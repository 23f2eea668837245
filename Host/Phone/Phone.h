#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <nlohmann/json.hpp>
#include <string>

#include "Host/Phone/Workers.h"

namespace host {

class World;
struct HttpReply;
struct HttpRequest;

/// The app's Java layer, as the library finds it on a phone: hears its messages, sends its HTTP requests, and answers
/// both from threads of its own.
class Phone {
public:
    using Json = nlohmann::json;
    /// Gets a message's parameters and gives those of the answer. Runs on a thread of the phone.
    using Answer = std::function<Json(const Json& parameters)>;

    /// All HTTP requests go to the local server at `serverPort`. With a world, the answers come in its frames, and on
    /// the thread that plays them.
    explicit Phone(int serverPort, World* world = nullptr);
    ~Phone();

    void setAnswer(const std::string& message, Answer answer);
    /// Tells the library something that it didn't ask for just now.
    void tell(const std::string& message, const Json& parameters);

private:
    void hear(const std::string& text);
    void request(std::int64_t id, const HttpRequest& request);
    void requestInWorld(std::int64_t id, const HttpRequest& request);
    /// The reply to what was sent then.
    void replyInWorld(std::int64_t id, const HttpReply& reply, double sent, double timeout);

    const int serverPort;
    World* const world;
    std::mutex mutex;
    std::map<std::string, Answer> answers;
    Workers messages{1};
    Workers requests{5};
};

}  // namespace host
