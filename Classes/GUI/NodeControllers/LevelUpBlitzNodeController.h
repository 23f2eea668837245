/*
 * Declares a listener to player updates that plays a ticker for the next bonus level. Names,
 * threshold and delay are read from the configuration section at each call, so the getters keep
 * nothing. What it does remember is whether this level's announcement is still due and the delay
 * that is running.
 */
#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Text/Label.h"

/// Announces the next level that brings more than others, once on each level, when the player is well on his way.
class LevelUpBlitzNodeController : public ActiveElementController, public ActivePlayerUpdateListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(LevelUpBlitzNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    // Registers with the active player service, whose updates drive the ticker; the call below
    // undoes it.
    void enableListeningForActivePlayerUpdate();
    void disableListeningForActivePlayerUpdate();
    // Ignores a null current player, and makes no difference between immediate and other updates.
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;

    /// 0 when there is none.
    int getNextBlitzLevelValue() const;
    float getXpProgressInPerc(const ZuvPlayer* player) const;
    // Does nothing when getNextBlitzLevelValue() is 0. Otherwise the label changes at once and the
    // timelines follow after the delay.
    void showTickerIfNeeded();
    void showTicker();

    LAZY_NODE(engine::Label, NextBlitzLevelValueLabel)
    LAZY_NODE(engine::Node, LevelUpBlitzNodeLightingsCCB)

    // ---- The section's values

    /// In percent.
    float getLevelUpBlitzTickerXPProgress() const {
        return getConfiguration()->getFloat("Constants", "LevelUpBlitzTickerXPProgress");
    }
    float getLevelUpBlitzTickerDelay() const {
        return getConfiguration()->getFloat("Constants", "LevelUpBlitzTickerDelay");
    }
    engine::String* getDefaultTimelineName() const {
        return getConfiguration()->getString("TimelineNames", "DefaultTimelineName");
    }
    engine::String* getShowTimelineName() const {
        return getConfiguration()->getString("TimelineNames", "ShowTimelineName");
    }
    // Names of the server's values.
    engine::String* getLevelUpBlitzModeParamName() const {
        return getConfiguration()->getString("ParamNames", "LevelUpBlitzModeParamName");
    }
    engine::String* getLevelUpBlitzMultiplierParamName() const {
        return getConfiguration()->getString("ParamNames", "LevelUpBlitzMultiplierParamName");
    }

private:
    void onTickerDelayPassed(float) { showTicker(); }

    // Set from the start, so the first update far enough into a level announces even if the level
    // didn't change.
    bool armed = true;
    WeakTimer tickerDelay{this, &LevelUpBlitzNodeController::onTickerDelayPassed};
};
