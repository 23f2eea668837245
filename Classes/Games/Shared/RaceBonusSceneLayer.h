#pragma once

#include "Classes/Play/Bonus/SingleOptionBonusSceneLayer.h"

/// The base of races in which the player backs one of five. The result, among those that there are, decides his place.
class RaceBonusSceneLayer : public SingleOptionBonusSceneLayer {
public:
    static constexpr int racersCount = 5;

    /// From 0, the last one, to 4.
    int getPlaceOfChosen() const;
    /// The lowest result leads to it.
    virtual int getWorstPlace() const { return 0; }
    /// The round's multipliers don't count.
    double calculateWinSum() const override;

    // The summary is a page of the layout.
    engine::String* getSummaryPopupWinAmountString() override { return nullptr; }
    engine::String* getSummaryPopupWinFormulaString() override { return nullptr; }
    engine::String* getSummaryPopupWinFormulaDescriptionString() override { return nullptr; }

protected:
    /// In the server's order of their values, the lowest first.
    std::vector<const GameLottery*> getOptionsByValue() const;
    /// Of all racers. The others get by lot what the chosen one leaves.
    std::vector<int> drawPlaces(int chosen) const;
    /// That a racer takes to the finish.
    static float getSecondsOf(int place);
    static std::vector<engine::Node*> childrenOf(const engine::Node* node);
};
