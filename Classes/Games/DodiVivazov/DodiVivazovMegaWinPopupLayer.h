/*
 * Declares the mega win popup, whose layout and coin boards exist between createGUI and deleteGUI,
 * and whose win and sound ID are kept for later steps of the presentation.
 */
#pragma once

#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

class CCBLayer;
class ThrowingBoardsLayer;
namespace engine {
class Label;
}

/// The win counts up while coins fly to both sides.
class DodiVivazovMegaWinPopupLayer : public BaseMegaWinPopupLayer {
public:
    CREATE_WITH_INIT_ARGUMENTS(DodiVivazovMegaWinPopupLayer)
    using BaseMegaWinPopupLayer::init;
    // Would hide the overloads of the base class without the using declaration above.
    bool init(double winValue, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void popupPresentationFinished() override;
    void popupClosed() override;
    void closeButtonClicked(engine::Object*) { popupDismissed(); }

private:
    engine::Label* getAmountLabel() const;
    // Silences all effects, the arrival sound among them.
    void countingFinished(float) { stopAllSoundEffects(); }

    double winValue = 0;
    SoundID arrivalSound;
    StrongPointer<CCBLayer> layout;
    StrongPointer<ThrowingBoardsLayer> boards;
};
