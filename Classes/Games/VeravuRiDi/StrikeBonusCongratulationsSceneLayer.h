/*
 * Declares the summary page, which gives the base its sheet and background and leaves the bonus
 * when backClicked is called.
 */
#pragma once

#include "Classes/Games/VeravuRiDi/GameBonusSceneLayer.h"

/// What the balls have won.
class StrikeBonusCongratulationsSceneLayer : public GameBonusSceneLayer {
public:
    StrikeBonusCongratulationsSceneLayer()
        : GameBonusSceneLayer("ridirevi_strike_bonus_congratulatioons", "strike_bonus_congratulations_background.png") {
    }

    void createPage() override;
    void backClicked(engine::Object*) { exitGame(); }
};
