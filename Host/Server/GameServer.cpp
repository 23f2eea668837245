/*
 * Runs an HTTP server on a thread of its own and answers from tables of methods and documents. A
 * request first passes spoil, which may delay it or put an error in place of the reply; then call,
 * callPlainly or read looks up the name and answers. The tables and hooks are guarded by the lock
 * answering, under which replies are made one at a time. Delays, troubles and closing have a
 * second lock, so that they can change while a reply is being made.
 */
#include "Host/Server/GameServer.h"

#include <httplib.h>

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Engine/Base/Log.h"
#include "Host/Server/Envelope.h"
#include "Host/World.h"

namespace host {

struct GameServer::Inside {
    explicit Inside(World* world) : world(world) {}

    World* const world;
    httplib::Server server;
    int port = 0;
    // Guards closed, trouble, troubles and answerTimes, and is released while a thread waits on
    // closing.
    std::mutex mutex;
    std::condition_variable closing;
    bool closed = false;
    Trouble trouble;
    // Goes up with each setTrouble, so that a waiting reply notices a new trouble even if it
    // equals the old one.
    int troubles = 0;  // so far
    // Held while a method, the review, the door or the listener runs. It isn't recursive, so none
    // of them may call ask or the setters that take it on the same server.
    std::mutex answering;
    std::map<std::string, Method> methods;
    // Until others are set, the review and the door just pass the call on.
    Review review = [](const std::string&, const Json& parameters, const Method& method) { return method(parameters); };
    Door door = [](const std::string&, const std::function<Json()>& serve) { return serve(); };
    std::map<std::string, std::chrono::milliseconds> answerTimes;
    std::map<std::string, Document> documents;
    Listener listener = [](const std::string&) {};
    std::thread thread;

    void call(const httplib::Request& request, httplib::Response& response);
    /// A call that isn't wrapped; the address has the method's name.
    void callPlainly(const httplib::Request& request, httplib::Response& response);
    void read(const httplib::Request& request, httplib::Response& response);
    void takeTime(const std::string& method);
    /// Whether the trouble took the place of the reply.
    bool spoil(httplib::Response& response);
};

void GameServer::Inside::call(const httplib::Request& request, httplib::Response& response) {
    const auto call = ServerCall::read(request.body);
    if (!call || call->appKey != BuildSettings::appUniqueKey) {
        // A body that can't be read as a call gets 400, and one with another app key 403.
        response.status = call ? 403 : 400;
        return;
    }
    // Waits before the lock is taken, so that a slow method doesn't hold up the others.
    takeTime(call->method);
    std::lock_guard lock(answering);
    listener(call->method);
    const auto method = methods.find(call->method);
    if (method == methods.end()) {
        engine::log("The server has no method %s", call->method.c_str());
        response.set_content(R"({"d":null})", "application/json");
        return;
    }
    // Parsing doesn't throw here; what is no JSON is marked as discarded and handed on as a text.
    const auto parameters = Json::parse(call->parameters, nullptr, false);
    // The review runs inside serve, so it sees nothing of a call that the door answers by itself.
    const Json result = door(call->method, [&] {
        return review(call->method, parameters.is_discarded() ? Json(call->parameters) : parameters, method->second);
    });
    response.set_content(call->makeReply(result.dump()), "application/json");
}

void GameServer::Inside::takeTime(const std::string& method) {
    std::unique_lock lock(mutex);
    const auto time = answerTimes.find(method);
    if (!world && time != answerTimes.end())
        closing.wait_for(lock, time->second, [this] { return closed; });
}

void GameServer::Inside::callPlainly(const httplib::Request& request, httplib::Response& response) {
    // Takes what follows the last slash: "/some/path/GetX" asks for GetX.
    const std::string name = request.path.substr(request.path.rfind('/') + 1);
    std::lock_guard lock(answering);
    listener(name);
    const auto method = methods.find(name);
    if (method == methods.end())
        response.status = 404;
    else
        response.set_content(
            Json{{"d", review(name, Json::parse(request.body, nullptr, false), method->second)}}.dump(),
            "application/json");
}

void GameServer::Inside::read(const httplib::Request& request, httplib::Response& response) {
    std::lock_guard lock(answering);
    listener(request.path);
    const auto document = documents.find(request.path);
    if (document == documents.end())
        response.status = 404;
    else
        response.set_content(document->second(), "application/octet-stream");
}

bool GameServer::Inside::spoil(httplib::Response& response) {
    std::unique_lock lock(mutex);
    // Copied before the count goes down, so that the last spoiled reply still gets its trouble:
    // with replies at 1 this one is spoiled and the next is well. A count of 0 isn't touched and
    // so has no end.
    const Trouble now = trouble;
    if (trouble.replies > 0 && --trouble.replies == 0)
        trouble = {};
    const int troubles = this->troubles;
    if (!world)
        closing.wait_for(lock, now.delay, [&] { return closed || troubles != this->troubles; });
    response.status = now.status;
    // Promises 100 bytes, then the provider fails without sending any, which breaks the connection
    // off.
    if (now.cut)
        response.set_content_provider(100, "application/json", [](auto, auto, httplib::DataSink&) { return false; });
    else if (now.garbage)
        response.set_content("\x1F\x8B{\"d\":\xFF", "application/json");
    // With nothing but a delay the request goes on to its handler, only later.
    return now.cut || now.garbage || now.status != 200;
}

GameServer::GameServer(World* world) : inside(std::make_unique<Inside>(world)) {
    auto& server = inside->server;
    server.set_pre_routing_handler([this](const httplib::Request&, httplib::Response& response) {
        return inside->spoil(response) ? httplib::Server::HandlerResponse::Handled
                                       : httplib::Server::HandlerResponse::Unhandled;
    });
    // What a method throws ends as a 500 for this request alone. It has to be thrown again to get
    // at its message.
    server.set_exception_handler([](const auto& request, auto& response, const std::exception_ptr& exception) {
        response.status = 500;
        try {
            std::rethrow_exception(exception);
        } catch (const std::exception& error) {
            engine::log("The server's method for %s broke off: %s", request.path.c_str(), error.what());
        } catch (...) {
            engine::log("The server's method for %s broke off", request.path.c_str());
        }
    });
    // Handlers are tried in the order they were added, so this has to stand before the pattern
    // that fits any path.
    server.Post(".*/APIMethod", [this](const auto& request, auto& response) { inside->call(request, response); });
    server.Post(".*", [this](const auto& request, auto& response) { inside->callPlainly(request, response); });
    server.Get(".*", [this](const auto& request, auto& response) { inside->read(request, response); });
    // Binds before the thread starts, so the port is known once the constructor is done.
    inside->port = server.bind_to_any_port("127.0.0.1");
    inside->thread = std::thread([&server] { server.listen_after_bind(); });
    while (!server.is_running())  // stop() would do nothing before that
        std::this_thread::yield();
}

// First wakes the replies that wait, then stops the server and joins its thread. The lock is given
// back before stop, because the woken threads need it to go on.
GameServer::~GameServer() {
    {
        std::lock_guard lock(inside->mutex);
        inside->closed = true;
        inside->closing.notify_all();
    }
    inside->server.stop();
    inside->thread.join();
}

int GameServer::getPort() const {
    return inside->port;
}

void GameServer::setMethod(const std::string& name, Method method) {
    // Waits for a reply that is being made, so a method isn't replaced while it runs.
    std::lock_guard lock(inside->answering);
    inside->methods[name] = std::move(method);
}

GameServer::Json GameServer::ask(const std::string& method, const Json& parameters) {
    std::lock_guard lock(inside->answering);
    // Passes the review, but neither door, listener, answer time nor trouble. An unknown name
    // throws, unlike in call, which answers null.
    return inside->review(method, parameters, inside->methods.at(method));
}

void GameServer::setReview(Review review) {
    std::lock_guard lock(inside->answering);
    inside->review = std::move(review);
}

void GameServer::setDoor(Door door) {
    std::lock_guard lock(inside->answering);
    inside->door = std::move(door);
}

void GameServer::setDocument(const std::string& path, Document document) {
    std::lock_guard lock(inside->answering);
    inside->documents[path] = std::move(document);
}

void GameServer::setAnswerTime(const std::string& method, std::chrono::milliseconds time) {
    // Takes the lock that takeTime reads under, so it doesn't have to wait for a method that is
    // running.
    std::lock_guard lock(inside->mutex);
    inside->answerTimes[method] = time;
}

void GameServer::setListener(Listener listener) {
    std::lock_guard lock(inside->answering);
    inside->listener = std::move(listener);
}

void GameServer::setTrouble(const Trouble& trouble) {
    {
        std::lock_guard lock(inside->mutex);
        inside->trouble = trouble;
        ++inside->troubles;
    }
    // Wakes replies held up by the earlier trouble; they still go out with the status and body
    // that one gave them.
    inside->closing.notify_all();
    // In a world spoil doesn't wait, so the delay is handed over in seconds: 1500 ms become 1.5.
    if (inside->world)
        inside->world->setServerDelay(std::chrono::duration<double>(trouble.delay).count());
}

}  // namespace host
