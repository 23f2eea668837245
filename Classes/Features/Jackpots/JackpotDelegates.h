#pragma once

class Jackpot;
class JackpotWinner;

class JackpotObserver {
public:
    virtual ~JackpotObserver() = default;
    /// The previous one is null for a jackpot that is new.
    virtual void onJackpotUpdated(Jackpot* /*previous*/, Jackpot* /*current*/) {}
    virtual void onSomeoneWonJackpot(JackpotWinner*) {}
};

class JackpotWinnerLayerDelegate {
public:
    virtual ~JackpotWinnerLayerDelegate() = default;
    virtual void playGameWithZoneId(int zoneId) = 0;
};
