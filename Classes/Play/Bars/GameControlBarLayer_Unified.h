#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/Play/Bars/GameControlBarLayer_Tablet.h"
#include "Classes/Play/Bars/WinFieldUpdateController.h"
#include "Engine/Controls/ControlButton.h"

/// The control bar that games share on all screens. Its layout comes from a skin of the GUI configuration.
///
/// A tap on its spin button plays a round, a long one lets the game play by itself. The win field tells what goes on:
/// it plays a timeline for each change of its state.
class GameControlBarLayer_Unified : public GameControlBarLayer_Tablet, public GUIConfigurable {
public:
    CREATE_WITH_INIT_ARGUMENTS(GameControlBarLayer_Unified)
    using GameControlBarLayer_Tablet::init;
    /// An unknown skin is replaced by the usual one.
    virtual bool init(const char* skin);

    static bool isSkinAvailable(const engine::String* name);
    engine::String* getSkinName() const { return skinName; }
    AppConfiguration* lazyConfiguration() const override;
    engine::Node* getRootNode() const { return rootNode; }

    LAZY_NODE(engine::Node, WinUpdateNode)
    LAZY_NODE(engine::MenuItem, PayTableBtn)
    LAZY_NODE(engine::MenuItem, DecreaseBetBtn)
    LAZY_NODE(engine::MenuItem, IncreaseBetBtn)
    LAZY_NODE(engine::Node, Challenges)
    LAZY_NODE_IN(Challenges, engine::MenuItem, ChallengesActiveButton)
    LAZY_NODE(engine::MenuItem, MaxBetBtn)
    LAZY_NODE(engine::Node, SpinBtnNode)
    LAZY_NODE(engine::Node, SpinTextNode)
    LAZY_NODE(engine::MenuItem, StopBtn)
    LAZY_NODE(engine::Node, StopTextNode)
    LAZY_NODE(engine::Label, TotalBetLabel)
    LAZY_NODE(engine::Node, TotalBetTickerPointerNode)
    LAZY_NODE(engine::Node, WinContentNode)
    LAZY_NODE_IN(WinContentNode, engine::Label, WinLabel)
    LAZY_NODE_IN(WinContentNode, engine::Label, WinShortLabel)
    LAZY_NODE_IN(WinContentNode, engine::Label, WinDescriptionLabel)
    // Layouts that play an effect now and then.
    LAZY_NODE(engine::Node, BackgroundEffectAnimationsNode)
    LAZY_NODE(engine::Node, MaxBetEffectAnimationsNode)
    LAZY_NODE(engine::Node, SpinEffectAnimationsNode)
    LAZY_NODE(engine::Node, WinEffectAnimationsNode)

    engine::ControlButton* getSpinButton() const { return spinButton; }
    GameControlBar::WinFieldUpdateController* getWinFieldUpdateController() const { return winField; }
    GameControlBarWinState getWinState() const { return winState; }

    // ---- Where the tablet's bar finds its nodes; its own tags do for what the skin doesn't name

    engine::Node* getSwitchPayTableVisibilityNode() const override {
        return either<engine::Node>(getPayTableBtn(), GameControlBarLayer_Tablet::getSwitchPayTableVisibilityNode());
    }
    engine::Node* getDecreaseBetNode() const override {
        return either<engine::Node>(getDecreaseBetBtn(), GameControlBarLayer_Tablet::getDecreaseBetNode());
    }
    engine::Node* getIncreaseBetNode() const override {
        return either<engine::Node>(getIncreaseBetBtn(), GameControlBarLayer_Tablet::getIncreaseBetNode());
    }
    engine::Node* getPressMaxBetButtonNode() const override {
        return either<engine::Node>(getMaxBetBtn(), GameControlBarLayer_Tablet::getPressMaxBetButtonNode());
    }
    engine::Node* getPlayNode() const override {
        return either<engine::Node>(spinButton, GameControlBarLayer_Tablet::getPlayNode());
    }
    engine::Node* getStopNode() const override {
        return either<engine::Node>(getStopBtn(), GameControlBarLayer_Tablet::getStopNode());
    }
    engine::Node* getPlayButtonTitle() const override {
        return either<engine::Node>(getSpinTextNode(), GameControlBarLayer_Tablet::getPlayButtonTitle());
    }
    engine::Node* getStopButtonTitle() const override {
        return either<engine::Node>(getStopTextNode(), GameControlBarLayer_Tablet::getStopButtonTitle());
    }
    engine::Label* getValueTotalBet() const override {
        return either<engine::Label>(getTotalBetLabel(), GameControlBarLayer_Tablet::getValueTotalBet());
    }
    engine::Label* getValueWin() const override {
        return either<engine::Label>(getWinLabel(), GameControlBarLayer_Tablet::getValueWin());
    }
    engine::Label* getValueWinShort() const override { return getWinShortLabel(); }
    engine::Label* getValueWinDescription() const override { return getWinDescriptionLabel(); }

    // ---- The controls

    bool isControlEnabled() const { return controlEnabled; }
    void setControlsEnabled(bool enabled);
    void activateUI() override;
    void deactivateUI() override;
    void activateUIRestrictedly() override;
    void setIncreaseBetEnabled(bool enabled) override;
    void setDecreaseBetEnabled(bool enabled) override;
    /// While the game plays by itself, there is the stop button only.
    void setPlayButtonVisible(bool visible) override;
    void setStopButtonVisible(bool visible) override;
    /// Ends autoplay too.
    void stop(engine::Object* = nullptr) override;
    /// The bar keeps its own.
    void setTouchPriority(int) override {}

    // ---- The win

    void updateWin(const engine::String* text) override;
    void updateShortWin(const engine::String* text) override;
    void animateWin(engine::IntervalAction* action, double delay) override;
    void updateWinState(GameControlBarWinState state, bool longForm) override;
    void animateBoosterMultiplier() override;
    engine::String* formatStringFromNumberByWinnerPaidDisplayPolicy(double value);

    // ---- Places for others

    engine::Point getMaxTotalBetTickerPosition() const;
    engine::Node* getMaxTotalBetPositionNode() const override { return getTotalBetTickerPointerNode(); }
    engine::Node* getChallengesLayer() const override { return getChallenges(); }
    engine::Node* getNodeForLaunchingSocialPoints() const override;
    engine::Label* getWinAmountLabel() const override;

    void runAnimations() override;
    void stopAnimations() override;

    engine::Array* getAtlasDescriptorTags() const override;
    void createGUI() override;
    void deleteGUI() override;
    void onEnterTransitionDidFinish() override;

private:
    template <class T>
    static T* either(T* named, T* tagged) {
        return named ? named : tagged;
    }

    /// False without a layout.
    bool layOut();
    /// Null without pictures for it.
    engine::ControlButton* createSpinButton();
    void onSpinTapped(engine::Object*, unsigned) { play(); }
    void onSpinHeld(engine::Object*, unsigned);
    void setMainControlsEnabled(bool enabled);
    void runEffects(float) { runAnimations(); }
    void playEffects(const char* timeline) const;
    void playWinTimeline(const char* key) const;
    /// In full, or with its short form where the server wants one.
    void showWinOf(double value, bool longForm);
    void updateWinFieldStateWithValue(engine::Object* value);

    StrongPointer<engine::String> skinName;
    WeakPointer<engine::Node> rootNode;
    WeakPointer<engine::ControlButton> spinButton;
    StrongPointer<GameControlBar::WinFieldUpdateController> winField;
    GameControlBarWinState winState = GameControlBarWinState::Idle;
    bool controlEnabled = true;
};
