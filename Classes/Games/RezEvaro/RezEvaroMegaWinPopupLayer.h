#pragma once

#include "Classes/Play/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/Play/Popups/GlowStars.h"

class SpriteMaskLabel;

/// Counts a large win up between stars that swing to and fro.
class RezEvaroMegaWinPopupLayer : public BaseMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(RezEvaroMegaWinPopupLayer)
    using BaseMegaWinPopupLayer::init;
    bool init(double win, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    void createGUI() override;
    void initGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void popupPresentationFinished() override;

private:
    engine::String* convertToAmountString(double value);
    void setTouchDisabled(float = 0) { setTouchEnabled(false); }

    std::vector<WeakPointer<engine::Sprite>> pictures;  // in the order of their table
    WeakPointer<SpriteMaskLabel> amountLabel;
    GlowStars glowStars;
    double win = 0;
};
