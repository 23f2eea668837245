#pragma once

#include "Classes/Games/Shared/ItemPickBonusSceneLayer.h"

/// Items that have a button for each level, in a menu with the tag 1. Only that of the level in play is there.
///
/// Sounds and texts are called after the game: "…_sfx_Bonus_ItemWin.wav" and "…_Bonus_CongratsFormula_Normal".
class LevelButtonsBonusSceneLayer : public ItemPickBonusSceneLayer {
public:
    LevelButtonsBonusSceneLayer(const char* game, const Pace& pace) : ItemPickBonusSceneLayer(pace), game(game) {}

    /// From the first level on.
    std::vector<engine::MenuItem*> getItemButtons(const engine::Node* item) const;
    /// Null when the item has none for it.
    engine::MenuItem* getButtonOfLevel(int item) const;

    /// Of the items that can be touched now.
    std::vector<engine::MenuItem*> getAllItemButtons() const override;
    int getItemOfButton(const engine::Object* button) const override;
    void enableAllItems(bool enabled) override;
    bool needsOptionForEachItem() const override { return false; }

    engine::Label* getWinLabel() const override { return findLabel(getGameLayer(), 5000); }
    const char* getWinPrefix() const override { return "$ "; }
    void onPrepareUIComplete() override;
    void onWelcomeScreenShown() override { playOwnSound("Wel"); }
    void onBonusStepActivated() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override;

protected:
    const char* getGame() const { return game; }
    void playOwnSound(const char* name, float delay = 0) const;

private:
    const char* const game;
};
