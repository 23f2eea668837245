/*
 * Adapts the shared matrix-win scene to one game by overriding its steps: how items are made and
 * laid out on the field, how line, item, wild, bonus and scatter wins are shown, and what the
 * round adds before and after them. The two inline overrides are fixed answers that depend on no
 * state. The private helpers take a delay, so that several effects can be set up at once and still
 * play one after another.
 */
#pragma once

#include "Classes/Play/FallingItems/MatrixWinsSceneLayer.h"

/// Fluffies: the fluffy creatures: those that win fly to the win field.
class VuzovuDirururSceneLayer : public MatrixWinsSceneLayer {
public:
    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    engine::Size getItemsCellSizeFromGameField(const engine::Sprite* field) const override;
    engine::Point getItemsStartPointFromGameField(const engine::Sprite* field,
                                                  const engine::Size& cellSize) const override;
    int getFallingDirection() const override { return 1; }

    // ---- The wins of a state

    std::span<const PayRuleColor> getPayRuleColors() const override;
    bool startsWithLastItem() const override { return true; }
    float showLineWin(WinningLine* line, int index, const WonItem& first) override;
    float showItemWin(const WonItem& won) override;
    float didShowLineWins(float seconds) override;
    float animateWildItem(MatrixItemSprite* item, int cell) override;
    float didAnimateWildItems(const Leftovers& found, float seconds) override;
    float animateBonusItem(const SpecialItem& bonus) override;
    float animateScatterItem(const SpecialItem& scatter) override;
    void showBonusCatchAnimation(float duration) override;
    void showScatterCatchAnimation(float duration) override;

    // ---- The round

    void createGUI() override;
    void didStartNewRound() override;
    void showBonusAnimation() override;
    void showScatterAnimation() override;
    void showFreeRoundsSummary() override;

private:
    float getWonItemDelay(const WonItem& won) const;
    void flyToWinField(MatrixItemSprite* item, float delay, float duration);
    void showWinValueWithUpdateStep(float delay, WinningLine* line);

    // A weak pointer does not keep the label alive, so something else, such as the node tree, has
    // to own it for as long as it is used.
    WeakPointer<engine::Label> winLabelTemplate;
};
