#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <map>
#include <random>

namespace host {

/// A world that plays the same way every time: its time is the sum of the frames, its chance has one seed, and whatever
/// isn't the library's comes in a frame of its own choice. There is one at a time.
class World {
public:
    /// 14 March 2026, six in the evening (UTC).
    static constexpr double anEvening = 1773511200;

    /// What becomes of the answers to requests. The chances are parts of one; the rest arrives as it should.
    struct Connection {
        double quickest = 0.02;  // seconds for an answer
        double slowest = 0.08;
        double late = 0;     // takes up to a hundred times as long
        double doubled = 0;  // arrives twice
        double cut = 0;      // is lost on its way back: the server has done its work
        double refused = 0;  // never reaches the server
        double unheard = 0;  // as if cut, but nobody says so before the time for it is over
    };
    struct Fate {
        double seconds = 0;
        bool isDoubled = false, isCut = false, isRefused = false, isUnheard = false;
    };

    explicit World(std::uint32_t seed = 1, double date = anEvening);
    ~World();

    /// Does it at the beginning of the first frame after so many seconds; those of one moment in the order given.
    void after(double seconds, std::function<void()> act);

    void setConnection(const Connection& newConnection) { connection = newConnection; }
    Fate drawFate();

    /// All answers of the server wait so long, also those that are on their way. From any thread.
    void setServerDelay(double seconds) { serverDelay = seconds; }
    double getServerDelay() const { return serverDelay; }

private:
    void beginFrame();

    Connection connection;
    std::atomic<double> serverDelay = 0;
    std::mt19937 random;
    std::multimap<double, std::function<void()>> plans;  // by the time that they wait for
};

/// Ends the library, as when its program is closed.
void endLibrary();

}  // namespace host
