#pragma once

#include "Classes/Model/Player/ActivePlayerService.h"

/// The game scene and the display of the level.
class ExtraXpServiceListener {
public:
    virtual ~ExtraXpServiceListener() = default;
    virtual void onExtraXpModeUpdated() = 0;
};

/// Knows whether the next round of the open game gives more experience than usual: twice as much, or some more for the
/// highest or the suggested bet. It looks again with every update of the player, and tells what has changed.
class ExtraXpService : public engine::Object, public ActivePlayerUpdateListener {
public:
    ExtraXpService();

    void addListener(ExtraXpServiceListener* listener) { listeners.add(listener); }
    void removeListener(ExtraXpServiceListener* listener) { listeners.remove(listener); }

    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { updateXpMode(); }
    /// Without an open game everything stays as it is.
    void updateXpMode();

    // As things are now. The setters keep what the listeners know.

    bool isDoubleXpOn() const;
    void setDoubleXpOn(bool on);
    bool isMaxBetExtraXpOn() const;
    /// Ends the extra for the suggested bet.
    void setMaxBetExtraXpOn(bool on);
    bool isSuggestedBetExtraXpOn() const;
    void setSuggestedBetExtraXpOn(bool on);

    bool isMaxBetExtraXpFeatureAvailable() const { return getMaxBetExtraXpMultiplier() > 0; }
    /// 1.5 for half as much again; 0 when there is no extra.
    float getMaxBetExtraXpMultiplier() const;
    bool isSuggestedBetXpFeatureAvailable() const;

    // What the server has configured for this device; -1 for nothing.
    int getMaxBetExtraXpPercentage() const;
    int getSuggetedBetExtraXpPercentage() const;

private:
    void notify() const { listeners.notify(&ExtraXpServiceListener::onExtraXpModeUpdated); }

    InterfacedWeakPool<ExtraXpServiceListener> listeners;
    bool doubleXpOn = false;
    bool maxBetExtraXpOn = false;
    bool suggestedBetExtraXpOn = false;
};
