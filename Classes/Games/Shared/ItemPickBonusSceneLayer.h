#pragma once

#include "Classes/Play/Bonus/SimpleBaseSelectionBonusSceneLayer.h"

/// The base of bonus games with some items, of which the player touches one in each step. That one shows what the
/// server has chosen; then the others show what is left. A multiplier counts at once, and its label flies to the total.
///
/// The layout has a background, a welcome page, the game and a summary. On the game's page the node with the tag 303
/// holds a button for each item, and another node a slot for each; in a slot, the node with the tag 3 shows the value.
/// Where it is otherwise, a game says so in the hooks; LevelButtonsBonusSceneLayer has a button for each level.
class ItemPickBonusSceneLayer : public SimpleBaseSelectionBonusSceneLayer {
public:
    /// Seconds after a touch.
    struct Pace {
        float untilOthersOpen;
        float untilSummary;    // when the game is over
        float untilNextStep;   // or as long as the item moves, if that is longer
        float levelPulse;      // of a quarter of the level's movement; 0 for none
        float untilTotal = 0;  // where the total counts up by itself; else a label flies there first
        float totalDuration = 0.5f;
    };
    explicit ItemPickBonusSceneLayer(const Pace& pace) : pace(pace) {}

    // ---- What a game has of its own

    /// Has the slots.
    virtual engine::Node* getItemsContainer() const = 0;
    virtual engine::Label* getLevelLabel() const { return nullptr; }
    virtual engine::Label* getRewardValueLabel(int item) const = 0;
    /// The item is touched, or opens after another one. Answers the seconds that it takes.
    virtual float animateItem(int item, const GameLottery* option, bool isTouched) = 0;
    /// Shows the value, on the value's node; null where animateItem() does.
    virtual engine::String* getRewardTimeline(bool /*isTouched*/) const { return nullptr; }
    virtual engine::String* getRewardText(const GameLottery* option) const = 0;
    /// Before the total.
    virtual const char* getWinPrefix() const { return "X "; }
    /// Else the others show what is left as far as it goes.
    virtual bool needsOptionForEachItem() const { return true; }

    // ---- Items

    int getSelectedItemIndex() const { return selectedItemIndex; }
    /// The slots.
    virtual std::vector<engine::Node*> getItems() const;
    virtual std::vector<engine::MenuItem*> getAllItemButtons() const;
    virtual int getItemOfButton(const engine::Object* button) const;
    int getItemsCount() const { return static_cast<int>(getItems().size()); }
    /// A child of the item's slot; null for none.
    engine::Node* getItemPart(int item, int tag) const;
    engine::Node* getRewardValueNode(int item) const { return getItemPart(item, 3); }
    virtual void enableAllItems(bool enabled);
    void itemClicked(engine::Object* button);

    /// "X 2,500"
    engine::String* convertToWinValueString(double value);
    virtual void setValueForLevelLabel();

    void inflatePagesToLayers() override;
    void initClickListeners() override;
    void startGameplay() override;
    void onBonusStepActivated() override;
    void recoverWinValue() override;

protected:
    void showTotal();
    /// Once at a time; it comes by itself when the others open.
    void animateLevelValue();
    /// Grows and shrinks twice.
    static void pulse(engine::Node* label, float quarter, float delay = 0);

private:
    void showRewardValueLabel(int item, const GameLottery* option);
    void animateUnselectedItems(float);
    void moveSelectedItemRewardLabelToTotalWin();
    void countTotalUp();
    void countTotalUpLater(float) { countTotalUp(); }

    const Pace pace;
    int selectedItemIndex = 0;
    double shownTotal = 0;
};
