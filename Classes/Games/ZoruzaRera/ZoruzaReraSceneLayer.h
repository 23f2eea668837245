#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Halos and Horns: Heaven and hell. The reels stand in an arch, and lines are read from both of its feet, so all hope
/// lies on the middle one, which stops last. In free rounds one of the two realms rules, and a wild card on that reel
/// brings the other.
class ZoruzaReraSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The realm that rules

    enum class HHScatterMode { Normal = 0, Heaven = 1, Hell = 2 };
    HHScatterMode getScatterMode() const { return scatterMode; }
    void didFinishStartNewRound() override;
    /// The reels start.
    void didFinishStartNewRoundDelayed();
    void startHeavenModeAnimation(float = 0);
    void startHellModeAnimation(float = 0);
    void startScatterBackgroundAnimation(float = 0);
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

#define REALM_TIMELINE(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "Timelines", #Name)
    REALM_TIMELINE(ShowDefaultZoruzaReraBackground)
    REALM_TIMELINE(ShowHeavenModeTimeline)
    REALM_TIMELINE(ShowHellModeTimeline)
    REALM_TIMELINE(ShowHeavenBackgroundTimeline)
    REALM_TIMELINE(ShowHellBackgroundTimeline)
    REALM_TIMELINE(ShowNormalFromHeavenBackgroundTimeline)
    REALM_TIMELINE(ShowNormalFromHellBackgroundTimeline)
#undef REALM_TIMELINE
    GAME_NODE(engine::Node, BackgroundContainerNode, LayerGame, "BackgroundContainerNodeTagPath")
    GAME_NODE(engine::Node, HeavenModeNode, ForegroundLayer, "HeavenModeNodeTagPath")
    GAME_NODE(engine::Node, HellModeNode, ForegroundLayer, "HellModeNodeTagPath")
    /// In place of the number of free rounds, as heaven is eternal.
    GAME_NODE(engine::Node, InfinitySign, InfoLayer, "IntinityTagPath")

    // ---- An angel or a devil over the wild card tells what comes next

    bool needScatterWildCardAnimation() const;
    void showScatterWildCardAnimationForMode(HHScatterMode mode);
    MACHINE_LAYER(WildCardAnimationLayer, 13)

    // ---- The reels

    engine::Rect getReelRect(int reel) const override;
    engine::Rect slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) override;
    engine::Point slotMachineGetReelPositionOffset(Machine*, int reel) override;
    engine::Point getIconPosition(int reel, int row) override { return getPlaceInReel(reel, row); }
    engine::Point getFramePosition(int reel, int row) override;
    bool willReelGoCrazy(int reel) const override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    GAME_SOUND(getsoundForStopCentralReel, nullptr, "soundForStopCentralReel")
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    void didFinishStoppingRoundAnimation() override;
    engine::String* getSoundReelLoop() const override;
    bool shouldSilenceWhenReelsStand() const override { return false; }

    // The arch's shape, in which reels and mist show.
    GAME_SETTING(engine::String*, getMainMaskSpriteFrameName, getString, nullptr, "Game", "SlotMachine",
                 "MainMaskSpriteFrameName")
    GAME_SETTING(engine::String*, getMistMaskSpriteFrameName, getString, nullptr, "Game", "SlotMachine",
                 "MistMaskSpriteFrameName")

    // ---- Symbols

    int getIconZOrder(int icon) const override;
    /// Against a weight of 1 for every other symbol, on the middle reel while a realm rules.
    GAME_SETTING(float, getScatterWildCardWeight, getFloat, 1, "Game", "SlotMachine", "ScatterWildCardWeight")
    engine::String* getRandomIconName(int reel) const override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(const engine::String* name, bool sized, float scale) override;

    // ---- The win

    GAME_SETTING(engine::Color4, getLineColorsSmoothHell, getColor4b, engine::Color4(0, 255, 0, 0), "Game", "Line",
                 "LineColorsSmoothHell")
    bool hasSeparateSpritesForNegativeLines() override { return true; }
    LineLook getLineLook(const WinningLine* line) const override;
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    void showWinningLinesAnimation() override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 11)
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;

    // ---- The page that explains free rounds

    engine::String* getWelcomePopupInterfaceFile() const override;
    engine::String* getWelcomePopupKeyForUserDefault() const override;
    std::string getWelcomePopupSection() const override { return "ZoruzaReraWelcomePopup"; }
    LayoutPopupLayer* showWelcomePopup() override;

    void createGUI() override;
    void updateGUI() override;

protected:
    void configureLayers() override;

private:
    struct Realm;
    static const Realm& realmOf(HHScatterMode mode);
    /// What the server has decided for the next free round; Normal when it says nothing.
    HHScatterMode readMode() const;
    void switchTo(HHScatterMode mode);
    void showRoundsLeft();
    /// Around all reels, in the machine.
    engine::Rect getArch() const;
    void maskMachine(engine::Sprite* shape);
    void maskMist(engine::Sprite* shape);

    HHScatterMode scatterMode = HHScatterMode::Normal;
    bool wildCardTransformationPending = false;
};
