/*
 * Declares a bonus scene that is also the delegate of its climbing level. The base class supplies
 * the pages, steps and settling, while the level calls mayClimb(), bananaCaught(), crownReached()
 * and levelCompleted() as the climb goes on. The scene only holds the level weakly, and finds its
 * buttons and labels through the tag paths named below.
 */
#pragma once

#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusLevel.h"
#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// A monkey climbs palms; each row of bananas is a step, and the banana that it meets on its palm the pick.
class VeduzaRaradBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer, public VeduzaRaradBonusLevelDelegate {
public:
    // ---- Pages

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void onPrepareUIComplete() override;
    void onStateRecovered() override;
    void startGameplay() override;
    void onCongratulationScreenShown() override;
    engine::String* constructWinCalculateDescriptionValue() override;
    // The running total during the climb and the win label asked for through the base class are
    // the same node.
    engine::Label* getWinLabel() const override { return getTotalWinLable(); }
    // The 1.5 here and the 1.2 below are the values given as defaults. The velocity is read when
    // the level is made, so a later change does not reach the player.
    GAME_SETTING(float, getSummaryWinValueAnimationDuration, getFloat, 1.5f, "Bonus",
                 "SummaryWinValueAnimationDuration")
    GAME_SETTING(float, getVelocityMultiplier, getFloat, 1.2f, "Bonus", "VelocityMultiplier")

    // ---- The palms

    bool mayClimb() override;
    // The row is the number of the step, and the index is the place of the option within it, both
    // counted from 0.
    void bananaCaught(int row, int index) override;
    void crownReached() override;
    void levelCompleted() override { showCongratulationsPage(); }
    void update(float elapsed) override;

    BONUS_NODE(engine::Node, BackgroundContainer, BackgroundLayer, "TagPaths", "BackgroundContainer")
    BONUS_NODE(engine::Node, GameContainer, GameLayer, "TagPaths", "GameContainer")
    BONUS_NODE(engine::MenuItem, LeftButton, GameLayer, "TagPaths", "LeftButton")
    BONUS_NODE(engine::MenuItem, RightButton, GameLayer, "TagPaths", "RightButton")
    BONUS_NODE(engine::Node, TotalWinCBB, GameLayer, "TagPaths", "TotalWinCBB")
    BONUS_NODE(engine::Node, CollectedCBB, GameLayer, "TagPaths", "CollectedCBB")
    BONUS_NODE(engine::Label, TotalWinLable, GameLayer, "TagPaths", "TotalWinLable")
    BONUS_NODE(engine::Label, CollectedLable, GameLayer, "TagPaths", "CollectedLable")
    /// Has what the three bananas of a row are worth.
    BONUS_NODE(engine::Node, WinNode, GameLayer, "TagPaths", "WinNode")

private:
    void startGameClicked(engine::Object* button);
    void leftButtonClicked(engine::Object* button);
    void rightButtonClicked(engine::Object* button);
    void showPalm(int palm);
    void showCollected(int rows);
    void showTotalWin();
    void showValue(int index, double value, bool isCaught);

    // Weak, as the game container has the level as its child; it has to be checked before use.
    WeakPointer<VeduzaRaradBonusLevel> level;
    // Set in onPrepareUIComplete(); update() subtracts the shift from it.
    float backgroundHeight = 0;
    // Holds the last answer of mayClimb(), so that the message comes only when the connection is
    // newly lost.
    bool isWaiting = false;  // for the connection
};
