#pragma once

#include "Classes/Games/VeravuRiDi/GameBonusSceneLayer.h"

/// The player opens one of three doors. Behind it are the lives with which he goes on to the balls.
class StrikeBonusLivesSelectionSceneLayer : public GameBonusSceneLayer {
public:
    StrikeBonusLivesSelectionSceneLayer()
        : GameBonusSceneLayer("veravu_ri_di_strike_bonus_live_selection", "bonus_strike_background.png") {}

    void createPage() override;
    void handleDoorSelection(engine::Object* door);
    void onSettleBonusResponseReceived(SettleBonusResult* result) override;

private:
    void createDoorsArrowAnimation() const;
    /// At each door, in the doors' order.
    GameLottery* getLottery(int door) const;
    void showResultAnimation(int door) const;
    void showResultForSelectedDoor(float) { showResultAnimation(selectedDoor); }
    void showResultForUnselectedDoors(float);
    void settle(float = 0);
    void showStrikeBonusGame();

    std::vector<engine::SpriteMenuItem*> doors;
    int selectedDoor = -1;
    bool goesOn = false;
};
