#pragma once

#include "Classes/Play/QuellarGameSceneLayer.h"

/// Takes the place of a game's scene to find out which symbols each cheat brings: it plays the rounds with one cheat
/// after the other, a number for each reel, and writes the results to the log. There is nothing to see but the bars.
class CheatsBuilderGameSceneLayer : public QuellarGameSceneLayer {
public:
    /// -1 when the game's data is missing.
    int getReelsCount() const {
        return lazyAssignmentFunc(reelsCount, this, &CheatsBuilderGameSceneLayer::lazyReelsCount);
    }
    virtual int lazyReelsCount() const;
    int getRowsCount() const {
        return lazyAssignmentFunc(rowsCount, this, &CheatsBuilderGameSceneLayer::lazyRowsCount);
    }
    virtual int lazyRowsCount() const;

    engine::String* getRoundOptions() override;
    void willStartNewRound() override;
    void onRetry() override;
    void onCancel() override;
    void stopRoundAnimation() override;
    void showScatterWelcome() override { didHandleScatterWelcome(); }
    void showFreeRoundsSummary() override { didHandleFreeRoundsSummary(false); }
    void handleScatterInScatter() override { didHandleScatterInScatter(); }
    bool controlBarUseUnifiedDesign() const override { return true; }
    engine::Node* getSpinSwipeSensitiveNode() const override { return nullptr; }

private:
    const ZoneData* getZoneData() const;
    /// Goes on to the next cheat.
    void updateRoundOptions();
    void reportResult() const;

    LazyWrapper<int> reelsCount;
    LazyWrapper<int> rowsCount;
    std::vector<int> values;  // of the cheat, one for each reel
    std::string roundOptions;
};
