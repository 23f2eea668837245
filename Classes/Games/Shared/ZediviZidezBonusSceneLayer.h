#pragma once

#include "Classes/Play/Bonus/PagedBonusSceneLayer.h"

/// A picture of the game slides away, and a popup tells what the server has given. The player only watches.
class ZediviZidezBonusSceneLayer : public PagedBonusSceneLayer {
public:
    ZediviZidezBonusSceneLayer() : PagedBonusSceneLayer(LabelTags{}) {}

    GameLottery* getOption() const { return getStep(0) ? getStep(0)->getSelected() : nullptr; }
    /// How the game has looked; null when it hasn't come along.
    PLAIN_OBJECT(engine::Sprite, GameLayerSprite)
    void visitGameLayer(engine::Layer* game) override;

    void createGUI() override;
    void inflatePagesToLayers() override;
    void onPrepareUIComplete() override;
    void sendSettleBonus() override;
    void hideWelcomePage() override {}

    // ---- The way in

    /// Takes the game away and brings the page of the win.
    void movePupupUp(float duration);
    void showCongratulationsPage() override;
    void animateCongratulationsPage();
    void enableCloseButton(float = 0);
    engine::String* constructWinAmountLabelValue(double value) { return formatWin(value); }
    /// In whole coins of the bet, without the round's multipliers.
    double calculateWinSum() const override;

    // ---- The way back

    void backToGameClicked(engine::Object* button);
    void movePupupDown(float duration);
    void closeAnimation(float = 0) { exitGame(); }

    /// Of the popup with all that is on it.
    void showOpacity(int opacity, float duration);
    static void setOpacityRecursiveNode(engine::Node* node, int opacity, float duration);

    // ---- Settings

#define SNAPSHOT_DELAY(getter, missing, key) GAME_SETTING(float, getter, getFloat, missing, "Bonus", "Delays", key)
    SNAPSHOT_DELAY(getShiftDuration, 1, "ShiftDuration")
    SNAPSHOT_DELAY(getDelayBeforShowPopupDuration, 0.5f, "DelayBeforShowPopupDuration")
    SNAPSHOT_DELAY(getShowPopupDuration, 0.1f, "ShowPopupDuration")
    // How long the win counts up: so long for each digit, within these bounds.
    SNAPSHOT_DELAY(getMultiplyDuration, 3, "MultiplyDuration")
    SNAPSHOT_DELAY(getMinDuration, 13, "MinDuration")
    SNAPSHOT_DELAY(getMaxDuration, 28, "MaxDuration")
#undef SNAPSHOT_DELAY
    GAME_SETTING_FIXED(engine::String*, getDefaultTimeLineName, getString, engine::String::create("Default Timeline"),
                       "Bonus", "Time Lines", "DefaultTimeLineName")
    BONUS_SOUND(getBackgroundMusic, "BackgroundMusic")

#define SNAPSHOT_NODE(Type, Name) BONUS_NODE(Type, Name, CongratulationsLayer, "TagPaths", #Name)
    SNAPSHOT_NODE(engine::Node, PopupLayer)
    SNAPSHOT_NODE(engine::Node, LayerCCB)  // holds layouts that move
    SNAPSHOT_NODE(engine::Label, SummaryWinLabel)
    SNAPSHOT_NODE(engine::Label, CloseLabel)
    SNAPSHOT_NODE(engine::MenuItem, ExitBonusGameBtn)
#undef SNAPSHOT_NODE

private:
    void openPopup(float) { showCongratulationsPage(); }
    void fillPopup(float) { animateCongratulationsPage(); }
    float getCountingDuration() const;
    /// Of the pages on the screen.
    float getPageHeight() const;
    void movePages(float distance, float duration);
};
