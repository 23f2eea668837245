#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>

namespace host {

class World;

/// The game server on this machine, a real HTTP server on a free port of the loopback interface.
///
/// It answers the methods and documents that it was given, one after the other, on threads of its own.
class GameServer {
public:
    using Json = nlohmann::json;
    /// Gets the call's parameters and gives the result. Parameters that are no JSON come as a text.
    using Method = std::function<Json(const Json& parameters)>;
    /// Makes the content of a file.
    using Document = std::function<std::string()>;

    /// Gets a method's name or a document's path, on a thread of the server.
    using Listener = std::function<void(const std::string& name)>;

    /// What goes wrong with its replies.
    struct Trouble {
        std::chrono::milliseconds delay{0};
        int status = 200;
        bool garbage = false;  // the body is noise
        bool cut = false;      // the connection breaks in the middle of the body
        int replies = 0;       // that it spoils, then all is well; 0 for no end
    };

    /// With a world, delays pass there.
    explicit GameServer(World* world = nullptr);
    ~GameServer();

    int getPort() const;

    void setMethod(const std::string& name, Method method);
    /// What the method answers, without a connection.
    Json ask(const std::string& method, const Json& parameters);
    /// `path` starts with a slash; queries don't count.
    void setDocument(const std::string& path, Document document);

    /// A real server is far away and has more to do. Not in a world, which has its own delays.
    void setAnswerTime(const std::string& method, std::chrono::milliseconds time);

    /// Does what a method does, and may look at what changes with it.
    using Review = std::function<Json(const std::string& name, const Json& parameters, const Method& method)>;
    void setReview(Review review);

    /// Answers a call from outside, by what `serve` answers or not. Who asks for himself isn't concerned.
    using Door = std::function<Json(const std::string& name, const std::function<Json()>& serve)>;
    void setDoor(Door door);

    /// Hears of each reply just before it is made; of none that trouble takes the place of.
    void setListener(Listener listener);

    /// Replies that wait for an earlier trouble's delay go out.
    void setTrouble(const Trouble& trouble);

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

}  // namespace host
