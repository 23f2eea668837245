#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Resources/Film.h"

/// The name of a timeline, by which the configuration has it, too.
#define OWN_TIMELINE(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "TimelineNames", #Name)

/// The base of games that hide wild and scatter symbols until the reels stand: in eggs, or in boxes. These open over
/// the new symbols, and close over them when the next round starts.
///
/// The last reel of such a game has no symbols. What it shows may multiply the win.
class HiddenSymbolsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- What hides them

    /// The symbol that is seen in their place.
    virtual engine::String* getCoverName() const = 0;
    enum class Cover { Opens, Closes };
    virtual Film getCoverFilm(Cover cover) const = 0;
    /// What the symbol itself does meanwhile.
    virtual engine::Action* createActionUnderCover(engine::Sprite* symbol, Cover cover) const = 0;

    GAME_SETTING_FIXED(engine::String*, getExplodingIconsRoundPreCompletionAction, getString,
                       engine::String::create("ExplodingWildAndScatterIconsAnimation"), "Game", "SlotMachine",
                       "ExplodingIconsRoundPreCompletionAction")
    GAME_SETTING(float, getFinishingRoundActionDelay, getFloat, 0.3f, "Game", "SlotMachine",
                 "FinishingRoundActionDelay")
    GAME_SETTING_FIXED(float, getStartingRoundActionDelay, getFloat, 0.15f, "Game", "SlotMachine",
                       "StartingRoundActionDelay")
    RoundActions getRoundActions() override;

    // ---- The reels

    int getExtraReel() const { return getReelsCount() - 1; }
    engine::String* getRandomIconName(int reel) const override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    /// What is seen in the cell, a symbol under an open cover, too. The cell itself stays.
    void setContainerNodeVisible(int reel, int row, bool visible) override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) override;
    void didFinishStartNewRound() override;
    GAME_SETTING_OVERRIDE(float, getReelLoopSoundVolume, getFloat, 0.5f, "Game", "Audio", "ReelLoopSoundVolume")
    engine::String* getSoundStartReel() const override;
    bool shouldSilenceWhenReelsStand() const override { return false; }
    bool isLineHeard(int iteration) const override { return iteration < 2; }

    // ---- A hint explains the last reel, and goes by itself

    GAME_NODE(engine::Node, ExtraReelMultiplierPopupCCB, ForegroundLayer, "SlotMachine", "ExtraReelMultiplierPopupCCB")
    virtual void startExtraReelMultiplierPopupShowingAnimation(engine::Object* = nullptr);
    void startExtraReelMultiplierPopupHidingAnimation(float = 0) {
        run(getExtraReelMultiplierPopupCCB(), getExtraReelMultiplierPopupHidingTimeline());
    }
    OWN_TIMELINE(ExtraReelMultiplierPopupShowingTimeline)
    OWN_TIMELINE(ExtraReelMultiplierPopupHidingTimeline)
    GAME_SETTING_FIXED(float, getExtraReelMultiplierPopupDelay, getFloat, 2, "Game", "SlotMachine",
                       "ExtraReelMultiplierPopupDelay")
    /// In which nodes rest.
    OWN_TIMELINE(DefaultTimeline)

    // ---- Free rounds. A tablet hides the game's name meanwhile

    virtual int getLogoTag() const = 0;
    virtual float getLogoDelay() const = 0;
    void setInfoLayerVisible(bool visible) override;
    void scatterRoundsWelcomePopupDidClose() override;
    void showFreeRoundsSummary() override;
    GAME_SETTING_FIXED(float, getScatterStartingRoundsDelay, getFloat, 1, "Game", "Popup", "ScatterWelcome",
                       "ScatterStartingRoundsDelay")

    void createGUI() override;

protected:
    void configureLayers() override;
    /// Answers its seconds; nothing runs without the node or a name.
    static float run(engine::Node* node, const engine::String* timeline);
    void playOwnSound(const char* key) const;
    static constexpr const char* ownSounds = "SOUND_GROUP_DEFAULT";

private:
    bool isHidden(const engine::String* name) const;
    void setSymbolsOfCellVisible(int reel, int row, bool visible);
    Pairs* getHiddenCells() const;
    void animateCovers(int kind, Cover cover);
    float openCovers();
    void startReels(float);
    engine::Node* findLogo() const;
    void updateLogo(float = 0);
    void goOnAfterScatterWelcome(float) { didHandleScatterWelcome(); }

    std::map<std::pair<int, int>, WeakPointer<engine::Node>> found;  // the symbols over open covers, by their cells
};
