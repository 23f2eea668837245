/*
 * Adds particle systems to a win popup; the game's settings say where they are in the layout and
 * how long they wait.
 */
#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// Coins rain while a large win counts up.
class VuvozadArorMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(VuvozadArorMegaWinPopupLayer)
    using CCBMegaWinPopupLayer::init;
    // An init() declared here hides those of the base, hence the using-declaration above. This one
    // leaves out the stage and passes None.
    bool init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate) {
        return init(win, game, CCBMegaWinEvolutionStage::None, delegate);
    }

    // Null when the setting is missing, which means no coins.
    GAME_SETTING(engine::Array*, getCoinParticleSystemContainerNodeTagPath, getTagPath, nullptr, "Game", "Popup",
                 "MegaWin", "CoinParticleSystem", "CoinParticleSystemContainerNodeTagPath")
    GAME_SETTING(float, getCoinParticleSystemStartDelay, getFloat, 0, "Game", "Popup", "MegaWin", "CoinParticleSystem",
                 "CoinParticleSystemStartDelay")
    void updateGUI() override;
    void popupPresentationFinished() override;

private:
    std::vector<engine::ParticleSystem*> getCoinParticleSystems() const;
    void runCoinsParticleSystem(float);
};
