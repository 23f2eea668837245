#pragma once

/// What a game has to say about bets and wins.
class GameplayEnginePolicyDelegate {
public:
    virtual ~GameplayEnginePolicyDelegate() = default;
    virtual bool gameEnginePolicyIsBiggerBetAllowed(double /*bet*/) { return true; }
    virtual bool gameEnginePolicyIsLowerBetAllowed(double /*bet*/) { return true; }
    /// How many times its cost a round wins at the least for a mega win.
    virtual int gameEnginePolicyGetMegaWinMinMultiplier() = 0;
};
