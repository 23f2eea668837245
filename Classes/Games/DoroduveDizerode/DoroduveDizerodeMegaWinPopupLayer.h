#pragma once

#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"

/// Its particles begin when the popup is there.
class DoroduveDizerodeMegaWinPopupLayer : public CCBMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(DoroduveDizerodeMegaWinPopupLayer)

    GAME_SETTING(engine::Array*, getParticlesContainerNodeTagPath, getTagPath, nullptr, "Game", "Popup", "MegaWin",
                 "ParticlesContainerNodeTagPath")
    void updateGUI() override;
    void popupPresentationFinished() override;

private:
    /// The container's children, up to the first one of another kind.
    std::vector<engine::ParticleSystem*> getParticles() const;
};
