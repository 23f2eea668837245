#pragma once

#include "Classes/Play/Boards/ThrowingItemsBoardLayer.h"
#include "Classes/Play/Popups/BaseMegaWinPopupLayer.h"

class CCBLayer;
namespace engine {
class Label;
}

/// The win counts up while coins fly to both sides.
class DodiVivazovMegaWinPopupLayer : public BaseMegaWinPopupLayer,
                                     public ThrowingItemsBoardLayerDataSource,
                                     public ThrowingItemsBoardLayerDelegate {
public:
    CREATE_WITH_INIT_ARGUMENTS(DodiVivazovMegaWinPopupLayer)
    using BaseMegaWinPopupLayer::init;
    bool init(double winValue, QuellarGameConfiguration* game, GameEventPopupLayerDelegate* delegate);

    void createGUI() override;
    void updateGUI() override;
    void deleteGUI() override;
    void popupPresentationFinished() override;
    void closeButtonClicked(engine::Object*) { popupDismissed(); }
    engine::String* convertToAmountString(double value);

    float throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer* board) override;
    float throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer* board) override;
    void throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer* board, engine::Node* holder,
                                               float duration) override;

private:
    engine::Label* getAmountLabel() const;
    ThrowingItemsBoardLayer* createBoard();
    void countingFinished(float) { stopAllSoundEffects(); }

    double winValue = 0;
    StrongPointer<CCBLayer> layout;
    StrongPointer<ThrowingItemsBoardLayer> leftBoard;
    StrongPointer<ThrowingItemsBoardLayer> rightBoard;
};
