#pragma once

#include "Classes/Play/SlotMachine/GamePart.h"
#include "Classes/Play/SlotMachine/Scene/FreeRoundsLookSceneLayer.h"

class LayoutPopupLayer;

/// A game whose look comes from its configuration. Without a class of its own such a game is this one.
///
/// What a game can ask and change stands in its bases in Classes/Play/SlotMachine/Scene, a subject each:
///
/// | subject | base |
/// |---|---|
/// | how long reels spin, and what is heard meanwhile | SpinningReelsSceneLayer |
/// | symbols, sizes and places | ConfiguredReelsSceneLayer |
/// | round actions and matrix states | RoundActionsSceneLayer |
/// | how the lines of a win show, and what they sound like | ConfiguredLinesSceneLayer |
/// | lines that are drawn | DrawnLinesSceneLayer |
/// | animations of symbols and frames | AnimatedSymbolsSceneLayer |
/// | effects of symbols that land, by their names | LandedSymbolsSceneLayer |
/// | reels that run on with suspense | CrazyReelsSceneLayer |
/// | symbols that stay | StickyIconsSceneLayer |
/// | kisses | KissesSceneLayer |
/// | popups of large wins, coupons, the win field | ConfiguredWinsSceneLayer |
/// | background, caption and messages of free rounds | FreeRoundsLookSceneLayer |
/// | everything else about reels | those of AbstractSlotMachineBasedGameSceneLayer |
class ConfigurableSlotMachineBasedSceneLayer : public FreeRoundsLookSceneLayer {
public:
    ConfigurableSlotMachineBasedSceneLayer();
    ~ConfigurableSlotMachineBasedSceneLayer() override;

    // ---- The features that the game is put together from

    /// Made with the scene and the arguments. The scene owns it.
    template <std::derived_from<GamePart> Part, class... Arguments>
    Part& addPart(Arguments&&... arguments) {
        auto* part = engine::autoreleased(new Part(this, std::forward<Arguments>(arguments)...));
        parts.push_back(part);
        return *part;
    }
    bool isReelHeld(int reel) const;
    RoundActions getRoundActionsOfParts() override;
    void pushFirstActionsOfParts() override;

    QuellarGameConfiguration* getLogoHintsSettings() const override;

    // ---- A page explains the game when it is opened for a normal round, the first times

    GAME_SETTING(engine::String*, getWelcomePopupInterfaceFile, getString, nullptr, "Game", "Popup",
                 "WelcomePopupInterfaceFile")
    /// The player's device keeps under it whether he has seen the page, or how often.
    GAME_SETTING(engine::String*, getWelcomePopupKeyForUserDefault, getString, nullptr, "Game", "Popup",
                 "WelcomePopupKeyForUserDefault")
    virtual int getWelcomePopupShowings() const { return 1; }
    /// Of the settings; "…IntroPopup" with the game's prefix.
    virtual std::string getWelcomePopupSection() const;
    virtual const char* getWelcomePopupButtonKey() const { return "PlayButtonTagPath"; }
    virtual const char* getWelcomePopupTimeline() const { return "Default Timeline"; }
    /// Null when it isn't due.
    virtual LayoutPopupLayer* showWelcomePopup();
    void closeWelcomePopup(engine::Object* = nullptr);

    void createGUI() override;
    void updateGUI() override;
    void updateTotalBet() override;
    void showFreeRoundsInfo() override;
    void setInfoLayerVisible(bool visible) override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    void onBackToLobbyBtnClicked(engine::Object* button) override;

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    engine::String* getSoundReelWillBounce(int reel) const override;

private:
    void tellParts(void (GamePart::*event)()) const;
    bool isWelcomePopupDue() const;

    std::vector<StrongPointer<GamePart>> parts;
    WeakPointer<LayoutPopupLayer> welcomePopup;
};
