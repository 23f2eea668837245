#pragma once

#include <deque>
#include <optional>
#include <string>

namespace host {

/// Where the robot is while it listens.
struct Hearing {
    std::string place;      // a game or a scene
    bool hasMusic = false;  // of its own, with nothing open in front of it
    bool isRoundRunning = false;
};

/// Listens to an evening: writes down what is played, and says what no player may hear.
class Ears {
public:
    Ears();
    ~Ears();

    /// To be called in each frame. Answers what is wrong.
    std::optional<std::string> listen(const Hearing& now);

private:
    std::optional<std::string> listenToEffects() const;
    std::optional<std::string> listenToRound(const Hearing& now);
    std::optional<std::string> listenToMusic(const Hearing& now);

    struct Effect {
        double begin;
        std::string name;
    };
    std::deque<Effect> heard;  // of the last seconds
    int effectsOfRound = 0;
    double beginOfRound = 0;
    bool wasRoundRunning = false;
    std::string lastPlace;
    double lastMusic = 0;
};

}  // namespace host
