#pragma once

#include "Classes/Games/Shared/CollectedScatters.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"

/// The base of games that collect scatters for each total bet, until there are enough for free rounds. Who leaves such
/// a game is asked first. The round action "CollectScatters" shows the new ones.
class CollectedScattersSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    CollectedScattersSceneLayer(const ClassicSlotMachine& look, int neededForFreeRounds,
                                const CollectedScatters::Texts& question);

    const CollectedScatters& getCollectedScatters() const { return *collected; }
    /// So many are there, when a round begins or the bet is another one. The nodes may not be there yet.
    virtual void showCollectedScatters(int count) = 0;
    /// New ones lie on the reels, each below its animation. Answers the seconds until the round goes on.
    virtual float collectScatters(const std::vector<engine::Node*>& animations) = 0;

    RoundActions getRoundActions() override;
    void onBackToLobbyBtnClicked(engine::Object* button) override;
    void updateTotalBet() override;
    void createGUI() override;
    void willStartNewRound() override;

private:
    std::vector<engine::Node*> animateScatterIcons();
    void finishCollecting(float);

    StrongPointer<CollectedScatters> collected;
    CollectedScatters::Texts question;
};
