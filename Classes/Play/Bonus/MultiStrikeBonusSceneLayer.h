#pragma once

#include <map>
#include <optional>
#include <span>

#include "Classes/Play/Bonus/BaseGameBonusSceneLayer.h"

enum class MultiStrikeBonusLayerType { TransitionController, PermanentHUD, WelcomePopup, CongratulationsPopup, Stages };

/// What an option of one kind does when it comes up, in play and after a restart alike.
struct StrikeEffect {
    enum class Lives { Stay, LoseOne, Become, Grow };  // the last two by the option's value; growing costs one, too
    enum class Multiplier { Stay, Grow, Multiply };    // by its value

    RewardType type;
    Lives lives = Lives::LoseOne;
    bool isWon = false;  // adds to the win
    Multiplier multiplier = Multiplier::Stay;
    bool givesFreeRounds = false;
    bool opensNextStage = false;
    bool endsStage = false;  // and the lives that are left go along to the next one
};

/// The base of bonus games in stages: each touch brings the next option of the step, in the server's order, until there
/// are no more lives or options. Then the other items are opened, and the game goes on to the next stage if a pick has
/// unlocked it.
///
/// Each layer has its own layout, which is there while it is needed. They lie in the layout of the transition
/// controller, whose timelines lead from stage to stage. A game says where everything is, and has a table of what the
/// kinds of options do. Whoever comes back after his last pick sees the summary.
class MultiStrikeBonusSceneLayer : public BaseGameBonusSceneLayer {
public:
    using LayerType = MultiStrikeBonusLayerType;

    MultiStrikeBonusSceneLayer();
    ~MultiStrikeBonusSceneLayer() override;

    PLAIN_VALUE(double, CurrentWinValue, 0)  // shown and paid as it is
    PLAIN_VALUE(int, CurrentBonusStepIndex, 0)
    PLAIN_VALUE(int, LastBonusStepIndex, 0)
    PLAIN_VALUE(int, CurrentOptionIndex, 0)
    PLAIN_VALUE(int, CurrentStageIndex, 0)
    PLAIN_VALUE(int, Lives, 0)
    PLAIN_FLAG(NextLevelUnlocked, false)
    /// While there are lives, the next pick doesn't wait for the animation of this one.
    PLAIN_FLAG(AutoMoveToNextLotteryAfterSelection, true)
    PLAIN_VALUE(float, CongratsPopupDisplayDelay, 0)
    PLAIN_OBJECT(engine::Layer, TransitionControllerLayer)
    bool isRecovering() const { return recovering; }
    engine::MenuItem* getLastItemPressed() const { return lastItemPressed; }
    BonusStep* getCurrentBonusStep() const { return getStep(getCurrentBonusStepIndex()); }
    /// The next one to come up; null when the step has no more.
    GameLottery* getCurrentLottery() const { return getOption(getCurrentBonusStepIndex(), getCurrentOptionIndex()); }

    // ---- What a layer consists of; the index is that of the stage. Null for none

    virtual engine::Array* atlasDescriptionTagsForLayer(LayerType type, int index) = 0;
    virtual engine::String* ccbFileNameForLayer(LayerType type, int index) = 0;
    virtual engine::String* backgroundSoundForLayer(LayerType type, int index) = 0;
    virtual engine::String* appearanceSoundForLayer(LayerType type, int index) = 0;
    virtual engine::Array* tagPathForLayerContainer(LayerType type, int index) const = 0;
    virtual engine::Array* tagPathForMenuInLayer(LayerType type, int index) = 0;
    // With a node for each item.
    virtual engine::Array* tagPathForRewardsContainerInLayer(LayerType type, int index) = 0;
    virtual engine::Array* tagPathForRewardAnimationsInLayer(LayerType type, int index) = 0;
    virtual engine::Array* tagPathForWinLabel() = 0;
    virtual engine::Array* tagPathForLivesLabel() = 0;
    virtual engine::Array* tagPathForCongratsWinLabel() = 0;
    virtual engine::Array* tagPathForRewardLabel() = 0;
    virtual engine::String* timelineNameForTransition(int from, int to) = 0;
    virtual engine::String* timelineNameForLotteryReward(GameLottery* option, bool selected) = 0;
    virtual engine::String* timelineNameForLotteryAnimation(GameLottery*, bool /*selected*/) {
        return timelineNameForAnimation();
    }
    virtual engine::String* timelineNameForAnimation() { return engine::String::create("Animation Timeline"); }
    virtual int stageIndexForBonusStepIndex(int step) = 0;
    virtual int maxStagesNumber() = 0;

    // ---- What an option is worth

    /// Other kinds change nothing.
    virtual std::span<const StrikeEffect> getEffects() const { return {}; }
    virtual double getWinOf(const GameLottery* option) const {
        return calculateMultipliedWinValue(option->getRewardValue());
    }
    /// Gives its value as lives, and leads on: a selection that is alone in its step.
    virtual bool comesWithoutTouch(const GameLottery* option) const;
    int getAccumulatedMultiplier() const { return accumulatedMultiplier.value_or(getFirstMultiplier()); }
    /// What it grows from.
    virtual int getFirstMultiplier() const { return 1; }
    /// The game gets them at the end.
    int getFreeRoundsWon() const { return freeRoundsWon; }
    /// Changes the win, the lives, and whether the next stage is open.
    virtual void updateValues(GameLottery* option, engine::MenuItem*) { performRecoveryOnLottery(option); }
    /// The same for one that was played before a restart.
    virtual void performRecoveryOnLottery(GameLottery* option);
    virtual void performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option);
    virtual engine::String* rewardStringLorLottery(GameLottery* option) = 0;
    virtual engine::String* selectionSoundForLottery(GameLottery* option) = 0;

    // ---- Hooks

    /// Takes it when it needs no touch.
    virtual void movedToNextLottery(GameLottery* option);
    virtual void movedToNextBonusStep(BonusStep*) {}
    virtual void movedToNextStage(int /*stage*/, bool /*recovering*/) {}
    virtual void movedToNextStage(int stage) { movedToNextStage(stage, false); }
    virtual void stateRecoveryFinished() {}
    virtual void launchedPickedItemAnimation(engine::Node*, GameLottery*, bool /*waits*/) {}

    // ---- Labels

    virtual void updateWinLabel(bool animated);
    virtual void updateLivesLabel(bool animated);
    virtual void animateWinValueUpdate() { updateWinLabel(false); }
    virtual void animateLivesValueUpdate() { updateLivesLabel(false); }
    virtual const char* winLabelFormatForUpdate() const { return "%s"; }
    virtual const char* livesLabelFormatForUpdate() const { return "%d"; }
    /// As high as the game's labels have room for.
    virtual int getMaxLengthForResultBonusWinLabel() const { return 9; }
    engine::Node* getWinLabel();
    engine::Node* getLivesLabel();
    engine::Node* getCongratsTotalWinLabel();

    // ---- The course of the game

    virtual void startButtonClicked(engine::Object* item);
    virtual void selectionItemClicked(engine::Object* item);
    virtual void exitButtonClicked(engine::Object* item);
    virtual void animationFinishedCallback() { moveOnToNextOption(); }
    /// Shows what the item would have brought. Answers whether the callback is attached by now.
    virtual bool openUnselectedItem(engine::MenuItem* item, GameLottery* option, bool attachCallback);
    virtual void stageTransitionFinished();
    virtual bool attemptValueRecovery();
    void moveOnToNextOption();
    void openUnselectedItems();
    void openingUnselectedItemsFinished();
    void showCongratulationsPopup(float = 0);
    void sendSettleBonus();

    // ---- Layers

    virtual void loadLayer(LayerType type, int index);
    virtual void unloadLayer(LayerType type, int index);
    engine::Node* getSpecificLayer(LayerType type, int index) const;
    engine::Node* getSpecificMenu(LayerType type, int index);
    engine::Node* getSpecificRewardsNode(LayerType type, int index);
    engine::Node* getSpecificAnimationsNode(LayerType type, int index);
    engine::Node* getCurrentStageNode() { return getSpecificLayer(LayerType::Stages, getCurrentStageIndex()); }
    /// Of one of the rewards' nodes.
    engine::Node* getRewardLabel(const engine::Node* reward);
    /// Whether the buttons of its menu take touches.
    void setLayerMenuTouchEnabled(bool enabled, LayerType type, int index);
    void bindButtonsOnLayer(LayerType type, int index);
    void setBackgroundMusic(engine::String* name);
    void playBackgroundMusicForLayer(LayerType type, int index);
    void playAppearanceSoundForLayer(LayerType type, int index);

    /// Whether the timeline has started. The callback comes once.
    using Callback = void (MultiStrikeBonusSceneLayer::*)();
    bool animateNode(engine::Node* node, const engine::String* timeline, Callback callback = nullptr);
    static void stopAnimatingNode(engine::Node* node);
    /// `makeTagPath(3, 5)`
    template <std::same_as<int>... Tags>
    static engine::Array* makeTagPath(Tags... tags) {
        auto* path = engine::Array::create();
        for (const int tag : {tags...}) {
            if (tag == 0)
                break;
            path->addObject(engine::String::create(std::to_string(tag)));
        }
        return path;
    }

    double calculateWinSum() const override { return getCurrentWinValue(); }
    engine::String* constructWinValue() override;
    void onGameCompleted() override;
    void createGUI() override;

protected:
    engine::String* formatCoins(double value) const;

private:
    const StrikeEffect* findEffect(const GameLottery* option) const;
    bool wasCurrentLotteryPlayed() const;
    GameLottery* getOption(int step, int option) const;
    void recoverState();
    void constructGUI(bool restored);
    void recoverGUI();
    void activateStep(int index);
    void openNextStage();
    void animateTransition(int from, int to);
    /// Shows the option's reward at the item, and its animation. Answers whether one of them carries the callback.
    bool showOption(engine::MenuItem* item, GameLottery* option, bool selected, Callback callback);
    void timelineFinished();

    Callback afterTimeline = nullptr;
    bool recovering = false;
    bool wasLastPickMade = false;
    std::optional<int> accumulatedMultiplier;
    int freeRoundsWon = 0;
    int livesForNextStage = 0;
    WeakPointer<engine::MenuItem> lastItemPressed;
    StrongPointer<engine::String> backgroundMusic;
    std::map<std::pair<LayerType, int>, StrongPointer<engine::Array>> sheets;  // of the layers that are there
};
