#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Forward.h"
#include "Engine/Nodes/ColorProtocol.h"

/// What a kiss is worth, in large outlined letters. It grows, flies to the middle of the machine, changes its colours
/// there, rises once more and goes.
class KissLabel : public engine::ColoredNode {
public:
    struct Route {
        engine::Point meeting;  // of the multipliers and the bet
        engine::Point end;
        float rise;  // while it grows
        /// A figure of the game's configuration, by its key.
        std::function<float(const char* key, float missing)> read;
    };
    /// The share of one pair, which becomes that of all pairs when they meet.
    static KissLabel* createMultiplier(const std::string& share, const std::string& all, engine::Point place,
                                       const Route& route);
    /// It is there from the start.
    static KissLabel* createBet(const std::string& bet, const Route& route);

private:
    enum class Side { Left, Right };  // of its place
    static KissLabel* create(const std::string& text, engine::Color3 outline, Side side, const Route& route);
    void setText(const std::string& text);
    void changeOutline(engine::Color3 color, const std::string& key, float delay, const Route& route);
    /// The keys begin with its kind.
    void travel(const std::string& kind, const Route& route);

    std::vector<engine::Label*> labels;  // the last one is in front
};
