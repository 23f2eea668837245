#pragma once

#include <vector>

#include "Engine/Nodes/Node.h"

/// How a game's logo takes turns with hints. Rounds are counted.
struct LogoHintsData {
    int logoContainerTag = 0;
    int hintsCount = 0;
    int roundsBeforeFirstHint = 0;
    int roundsHintStays = 0;
    int roundsBetweenHints = 0;
    int roundsBetweenCycles = 0;
    float crossfadeDuration = 0;
    bool dependOnSecondsInsteadOfRounds = false;
    float secondsBetweenHints = 5;
};

/// Shows the logo, the first hint, the logo, the next hint and so on.
class LogoHints {
public:
    /// The next round, or moment. The logo may be null.
    void takeTurn(engine::Node* logo, const std::vector<engine::Node*>& hints, const LogoHintsData& data);
    /// For new nodes.
    void showCurrent(engine::Node* logo, const std::vector<engine::Node*>& hints) const;

private:
    bool hasBegun = false;
    bool hintShown = false;
    std::size_t currentHint = 0;
    int roundsLeft = 0;
};
