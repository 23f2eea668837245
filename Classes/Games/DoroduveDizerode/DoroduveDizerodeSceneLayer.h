#pragma once

#include "Classes/Play/FallingItems/MatrixGameSceneLayer.h"

class DiamondsWinLinesCardSprite;

/// Mermaid's Gems: a field of diamonds. The winning lines light up one after the other, each writes its win on a card,
/// and then all of them burst together.
class DoroduveDizerodeSceneLayer : public MatrixGameSceneLayer {
public:
    const char* getGamePrefix() const override { return "DoroduveDizerode"; }

    // ---- The field

    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    MatrixPayLineSprite* createPayLineSprite(engine::Sprite* line) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite* field,
                                                  const engine::Size& cellSize) const override;

    // ---- The round

    void createGUI() override;
    void onExit() override;
    void didStartNewRound() override;
    void prepareForTheNextRound() override;
    void animateWinningLines() override;

    // ---- What a round leads to

    void showScatterAnimation() override;
    void showBonusAnimation() override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    float getFontModifierForNumberOfDigits(unsigned digits) override;

private:
    void lightUp(WinningLine* line, float delay);
    void destroyMatchedItems();
    void showMotivation(float delay);
    void bonusWasShown(float) { didFinishBonusAnimation(); }

    // Each may be null.
    WeakPointer<DiamondsWinLinesCardSprite> card;
    WeakPointer<engine::Sprite> scatterGlow;
    // Of the bonus diamond that has been caught, while it flies to the field.
    engine::Point bonusPlace;
    float bonusScale = 1;
};
