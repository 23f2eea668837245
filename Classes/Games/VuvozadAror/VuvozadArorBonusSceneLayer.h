/*
 * Fills in the steps of a bonus game with its own pages, flights and timelines. The base class
 * decides when a step is called, and the private methods do the showing. Two fields carry what was
 * opened to the last pages.
 */
#pragma once

#include "Classes/Play/Bonus/EqualItemsBonusSceneLayer.h"

/// The fairy turns rags into dresses until three have the same colour. Then a gift multiplies what they are worth.
class VuvozadArorBonusSceneLayer : public EqualItemsBonusSceneLayer {
public:
    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    void additionalConfigForEachSelectionBtn(engine::MenuItem* button) override;

    float openItem(engine::MenuItem* item, const GameLottery* option, bool isRecovered) override;
    float showEqualItems() override;
    // In seconds. showEqualItems() itself asks for no wait, so this is the time for the fairy's
    // flight off the page.
    float getDelayForProceedToNextBonusStep() override { return 2; }

    void onNewStepStarted() override;
    float openMultiplier(engine::MenuItem* item, const GameLottery* option, bool isChosen) override;
    void showCongratulationsPage() override;

private:
    // Recovered items are shown as already opened, without the delays of new ones.
    enum class Pick { New, Recovered };
    static std::vector<engine::Node*> findAll(const engine::Node* page, int tag);
    static engine::Node* findOne(const engine::Node* page, int tag, std::size_t place);
    /// Of the buttons.
    static std::size_t placeOf(const Buttons& buttons, const engine::MenuItem* button);
    engine::Node* getFairyContainerNode() const;
    void flyTo(const engine::MenuItem* item);
    void showDress(std::size_t place, Pick pick);
    void showRewardValue(std::size_t place, const GameLottery* option, Pick pick);
    void runOnRewardValues(const std::vector<std::size_t>& picks, const char* timeline);
    // The parameter is there for scheduleOnce().
    void activateMultiplierSelectionBtns(float) { setMultiplierItemButtonsEnabled(true); }
    void showMultiplierSummaryAnimation();
    void showSummary(float);
    engine::String* getWinValueFormatForMultiplierPage(double value);

    // Counted from 0; recovered items set it too.
    int colorIndex = 0;  // of the last dress
    // From the opening of the chosen gift until showCongratulationsPage() clears it.
    bool isMultiplied = false;
};
