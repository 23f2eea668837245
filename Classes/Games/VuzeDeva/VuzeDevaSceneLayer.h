#pragma once

#include "Classes/Games/VuzeDeva/WineCup.h"
#include "Classes/Play/Rounds/UserActivatedFeatures.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Royal Feast: the banquet. Free rounds are wine in a cup, and cups that land meanwhile fill it up.
class VuzeDevaSceneLayer : public ConfigurableSlotMachineBasedSceneLayer,
                           public UserActivatedFeature::SettingsDelegate {
public:
    // ---- The cup

#define CUP_NODE(Type, Name) GAME_NODE(Type, Name, ForegroundLayer, "ScatterRetriggerFeature", "TagPaths", #Name)
#define CUP_TIMELINE(Name) \
    GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "ScatterRetriggerFeature", "Timelines", #Name)
    CUP_NODE(engine::Node, WineCupCCB)
    CUP_NODE(engine::Node, CupBarMainMeterContainer)
    CUP_NODE(engine::Node, LevelArrowNode)
    CUP_NODE(engine::Node, LevelTopLiquidNode)
    CUP_NODE(engine::Node, LevelLiquidMaskNode)
    CUP_NODE(engine::Node, CupBubblesCCB)
    CUP_NODE(engine::Node, CupBubblesContainer)
    CUP_NODE(engine::Node, AddedRoundsLabelCCB)
    CUP_NODE(engine::Label, AddedRoundsLabel)
    CUP_TIMELINE(ShowCupTimeline)
    CUP_TIMELINE(HideCupTimeline)
    CUP_TIMELINE(HideTableTimeline)
    CUP_TIMELINE(HideFrontTimeline)
    CUP_TIMELINE(AddingRoundsTimeline)
#undef CUP_NODE
#undef CUP_TIMELINE
    void createGUI() override;
    void didStartNewRound() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    void showScatterWelcome() override;
    void showFreeRoundsSummary() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    // ---- Cups that land in free rounds fly to it

    GAME_SETTING(engine::String*, getScatterRetriggerIconName, getString,
                 engine::String::create("VuzeDevaIconScatterRetrigger"), "Game", "ScatterRetriggerFeature",
                 "ScatterRetriggerIconName")
    GAME_SETTING(engine::String*, getFlyingCupFramePath, getString, nullptr, "Game", "ScatterRetriggerFeature",
                 "FlyingCupFramePath")
    GAME_SETTING(engine::Size, getFlyingCupDestinationOffset, getSize, engine::Size(), "Game",
                 "ScatterRetriggerFeature", "FlyingCupDestinationOffset")
    GAME_SOUND(getScatterRetriggerIconSound, nullptr, "scatter retrigger icon sound")
    void handleScatterInScatter() override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    /// A scatter is such a cup then.
    engine::Sprite* getIcon(const engine::String* name, bool sized, float scale) override;

    // ---- Lines and symbols that win

    engine::Sprite* getLine(const WinningLine* line) override {
        return drawLine(line, {.inset = getCellSize().height / 2, .beyond = getCellSize().width / 2});
    }
    GAME_SETTING(engine::Array*, getMediumIconPayRules, getArray, nullptr, "Game", "SlotMachine", "MediumIconPayRules")
    bool isMediumIcon(const engine::String* payRule) const;
    GAME_SETTING(engine::String*, getHighLineDrawerFrameName, getString, engine::String::create(), "Game",
                 "SlotMachine", "HighLineDrawerFrameName")
    GAME_SETTING(engine::String*, getMediumLineDrawerFrameName, getString, engine::String::create(), "Game",
                 "SlotMachine", "MediumLineDrawerFrameName")
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    GAME_SOUND(getLowIconsSoundWin, nullptr, "sound for low icon win")
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    bool hasMultipleInARowWin() const override { return false; }

    /// Under a symbol that wins; as large as the reel where that is bought.
    MACHINE_LAYER(SubstrateLayer, 5)
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    GAME_SETTING(engine::String*, getSubstrateFrameName, getString,
                 engine::String::create("vuzedeva/main/substrate.png"), "Game", "SlotMachine", "SubstrateFrameName")
    engine::Sprite* getSubstrate(const Pairs* cells) override;
    engine::Point getSubstratePosition(int reel, int row) override;

    // ---- A tablet shows wild cards above the frame of the reels

    void restoreWildIcon(int reel);
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void showScatterAnimation() override;
    void showBonusAnimation() override;

    // ---- A page explains the thrones, the first five times

    GAME_SETTING_OVERRIDE(engine::String*, getWelcomePopupInterfaceFile, getString, nullptr, "Game", "Popup",
                          "WelcomePopup", "WelcomePopupInterfaceFile")
    GAME_SETTING_OVERRIDE(engine::String*, getWelcomePopupKeyForUserDefault, getString, engine::String::create(),
                          "Game", "Popup", "WelcomePopup", "WelcomePopupKeyForUserDefault")
    int getWelcomePopupShowings() const override { return 5; }
    std::string getWelcomePopupSection() const override { return "WelcomePopup"; }
    const char* getWelcomePopupButtonKey() const override { return "StartButtonTagPath"; }
    const char* getWelcomePopupTimeline() const override { return "start"; }

private:
    long long getAllFreeRoundsCount() const;
    int getCurrentScatterRoundsCount() const;
    void writeFreeRounds(long long count);
    void updateFreeRoundsLabel();
    void emptyCup(const engine::String* timeline);
    void pourCup(int reel, int row);
    void announceAddedRounds(int count);
    void goOnAfterCups(float) { didHandleScatterInScatter(); }

    std::optional<WineCup> cup;
    bool isCupFilled = false;  // for this series of free rounds
    int animatedLine = -1;     // alone; -1 while lines show together

public:
    // ==== Thrones.cpp
    //
    // Reels that the player turns wild for a price: he touches the button of a reel, and a throne falls onto it. A
    // board tells what a round costs then.

    // ---- The reels that are bought, as the scene shows them

    bool isReelActivated(int reel) const;
    bool isWildReelFeatureActivated() const;
    /// Since the last round has begun.
    bool isCurrentReelsStatesSameAsPrevious() const { return boughtReels == playedReels; }
    void wildReelButtonClicked(engine::Object* button);
    /// The server has changed them.
    void userFeatureSettingsUpdated() override;
    // Between paid rounds.
    void activateUI() override;
    void deactivateUI() override;

#define THRONE_NODE(Type, Name, Layer) GAME_NODE(Type, Name, Layer, "WildReelFeature", "TagPaths", #Name)
#define THRONE_TIMELINE(Name) \
    GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "WildReelFeature", "Timelines", #Name)
    // Their children have the reels' numbers as tags.
    THRONE_NODE(engine::Node, WildReelsContainer, ForegroundLayer)
    THRONE_NODE(engine::Node, WildReelButtonsMenu, ForegroundLayer)
    THRONE_NODE(engine::Node, WildReelBGsContainer, LayerGame)
    THRONE_TIMELINE(ShowThroneTimeline)
    THRONE_TIMELINE(HideThroneTimeline)
    THRONE_TIMELINE(WinLineThroneTimeline)
    THRONE_TIMELINE(StopThroneAnimationsTimeline)
    THRONE_TIMELINE(StartBGThroneTimeline)
    THRONE_TIMELINE(StopBGThroneTimeline)
    GAME_SOUND(getActivatedWildReelSound, nullptr, "activated wild reel sound")
    GAME_SOUND(getDeactivatedWildReelSound, nullptr, "deactivated wild reel sound")

    // ---- What a round costs. With no reel bought there is the game's logo

    THRONE_NODE(engine::Node, WildReelFeatureCostScoreboard, ForegroundLayer)
    THRONE_NODE(engine::Label, WildReelFeatureCostLabel, ForegroundLayer)
    THRONE_NODE(engine::Node, VuzeDevaLogo, BackgroundLayer)
#undef THRONE_NODE
#undef THRONE_TIMELINE
    /// The layout's last page, over the reels.
    engine::Layer* getBackgroundLayer() const { return backgroundLayer; }
    void updateWildReelFeatureCostScoreboard();
    void showScoreboardOrLogo();
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxBetButton() override;
    void setInfoLayerVisible(bool visible) override;

    // ---- A round

    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    /// A throne covers the symbols.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// What lies over the reels until the next round.
    MACHINE_LAYER(ScatterAnimationsLayer, 100)

private:
    static float run(engine::Node* node, const engine::String* timeline);
    void createThrones();
    void showThronesOfNewRound();
    UserActivatedFeature::ToggledReels* getWildReelFeature() const;
    engine::Node* getThrone(int reel) const;
    engine::Node* getThroneBackground(int reel) const;
    bool setReelActive(int reel, bool active);
    void didMoveThrone(int reel, bool active);
    void animateIconsOnThroneFalling(int reel, bool falling);
    void animateWildReelInWinLine(const Pairs* cells);
    void stopLinesOfOtherReels(int reel);
    void setWildReelButtonsEnabled(bool enabled);
    float getWidthOfCost() const;

    StrongPointer<engine::Layer> backgroundLayer;
    std::vector<bool> boughtReels;  // by reel
    std::vector<bool> playedReels;  // those of the last round
};
