/*
 * Declares the scene of a slot game that adds to its reels base a layer for kiss animations, a
 * respin panel and a warning popup for bet raises. Its settings, nodes and sounds are declared
 * through macros that name a configuration path and, for settings, a fallback value. The respin
 * part is bound in the constructor and asks this scene for its nodes through the RespinPanel::Game
 * interface. Rounds, popups and bet buttons report back through separate overrides, so the flags
 * and weak popup pointers at the end carry the state between them.
 */
#pragma once

#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/Games/DeveDazaz/DeveDazazReelsSceneLayer.h"
#include "Classes/Games/Shared/RespinPanel.h"

// A forward declaration is enough here, because the header handles this popup only through
// pointers.
class RespinPopupLayer;

/// Snow White's Kiss: a poisoned apple lets her lie on the reels until the Prince comes to stand beside
/// her, or the bet is raised. Respins begin and end with a popup.
class DeveDazazSceneLayer : public DeveDazazReelsSceneLayer,
                            public RespinPanel::Game,
                            public LayoutPopupLayerCustomAndroidBackDelegate {
public:
    // The base classes are complete at this point, but the members declared after respins are not
    // yet initialised. The part may keep the reference it is given, but must not reach those
    // members while it is being constructed.
    DeveDazazSceneLayer() : respins(addPart<RespinPanel>(*this)) {}

    // ---- The kiss, which wakes her

    bool hasKisses() const override { return true; }
// Spares the settings below their common path, so that each names just its last key. The macro is
// undefined right after its last use to keep it out of the files that include this header.
#define KISS_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "KissAnimationProperties", key)
    KISS_SETTING(float, getKissAnimationDuration, getFloat, 4.5f, "KissAnimationDuration")
    KISS_SETTING(float, getKissAnimationIncreaseDuration, getFloat, 2.5f, "KissAnimationIncreaseDuration")
    KISS_SETTING(engine::String*, getKissAnimationTimelineName, getString, nullptr, "KissAnimationTimelineName")
#undef KISS_SETTING
    /// Otherwise only where the kiss is.
    GAME_SETTING(bool, getDefaultDeveDazazShouldWakeUpEverywhere, getBool, false, "Game", "SlotMachine",
                 "DefaultDeveDazazShouldWakeUpEverywhere")
    GAME_SETTING(bool, getDefaultShouldRemoveAllAffectedIconsFromWinningLines, getBool, false, "Game", "SlotMachine",
                 "DefaultShouldRemoveAllAffectedIconsFromWinningLines")
    GAME_NODE(engine::Node, KissAnimationsContainerNode, KissAnimationLayer, "KissAnimationProperties", "TagPaths",
              "KissAnimationsContainerNode")
    GAME_NODE(engine::Label, KissAnimationsWinValueLabel, KissAnimationsContainerNode, "KissAnimationProperties",
              "TagPaths", "KissAnimationsWinValueLabel")
    GAME_SOUND(getSoundKiss, nullptr, "sound for kiss")
    engine::Layer* getKissAnimationLayer() const { return kissAnimationLayer; }
    float showKisses(const std::vector<WinningLine*>& kisses) override;
    engine::Array* getWinningLines() const override;
    /// She lies down where she stands.
    void antiKiss();

    // ---- Respins

    GAME_NODE(engine::Node, RespinPanelNode, ForegroundLayer, "InfoLayer", "TagPaths", "RespinPanel")
    GAME_NODE(engine::Label, RespinPanelLeftLabel, RespinPanelNode, "InfoLayer", "TagPaths", "RespinPanelLeftLabel")
    engine::Node* getRespinPanel() const override { return getRespinPanelNode(); }
    engine::Label* getRespinPanelLabel() const override { return getRespinPanelLeftLabel(); }
    bool enableStoppingBackgroundMusic() const override { return respins.enableStoppingBackgroundMusic(); }
    MACHINE_LAYER(FlyingElementsLayer, 21)
    GAME_SETTING(bool, getShowStaticIconsInRespinAnimation, getBool, false, "Game", "SlotMachine",
                 "ShowStaticIconsInRespinAnimation")
    GAME_SETTING(engine::Array*, getFireworksAnimationArray, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "FireworksAnimationArray")
    GAME_SETTING(float, getFireworksAnimationScale, getFloat, 2, "Game", "FireworksAnimationScaleParameter",
                 "FireworksAnimationScale")
    GAME_SOUND(getSoundRespinMiddleEffect, nullptr, "sound for respin middle effect")
    RoundActions getRoundActions() override;
    void handleRespinSummary() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- Who raises the bet while she lies there is warned once

#define WARNING_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Feature", "BetIncreasePopupWarning", key)
    // The fallback is false, so a game whose configuration lacks this key reads the warning as
    // disabled.
    WARNING_SETTING(bool, betIncreasePopupWarningOnSnowdeadEnabled, getBool, false,
                    "BetIncreasePopupWarningOnSnowdeadEnabled")
    WARNING_SETTING(engine::String*, getBetIncreasePopupWarningInterfaceFile, getString, nullptr,
                    "BetIncreasePopupWarningInterfaceFile")
    WARNING_SETTING(engine::Array*, getBetIncreasePopupWarningShow_buttonCancel_tagPath, getTagPath, nullptr,
                    "BetIncreasePopupWarningShow_buttonCancel_tagPath")
    WARNING_SETTING(engine::Array*, getBetIncreasePopupWarningShow_buttonPlay_tagPath, getTagPath, nullptr,
                    "BetIncreasePopupWarningShow_buttonPlay_tagPath")
#undef WARNING_SETTING
    void increaseBet() override;
    void pressMaxBetButton() override;
    // A const query, kept apart from pressMaxBetButton so that the question can be asked without
    // pressing anything.
    bool canPressMaxBetWithoutDispell() const;
    void androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) override;

    // ---- Symbols and lines

    engine::Point getIconPosition(int reel, int row) override;
    int getIconZOrder(int tag) const override;
    engine::Node* createBonusAppearedAnimation() override;
    engine::Sprite* getLine(const WinningLine* line) override {
        // The inset grows with the symbols: an icon 100 high gives an inset of 5.
        return drawLine(line, {.inset = getIconSize().height / 20});
    }
    // The fallback is an empty array and not null, so a game without such rules simply has nothing
    // to loop over.
    GAME_SETTING(engine::Array*, getLowIconPayRules, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "LowIconPayRules")
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return nullptr; }

    // ---- The game

    GAME_SETTING(float, getslotMachineStoppedCallbackDelay, getFloat, 0.5f, "Game", "SlotMachine",
                 "slotMachineStoppedCallbackDelay")
    GAME_SOUND(getSoundEnterGame, nullptr, "sound for enter game")
    GAME_SOUND(getSoundEnterPopup, nullptr, "sound for enter popup")
    LayoutPopupLayer* showWelcomePopup() override;
    void createGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    void handleLevelCleared() override;

protected:
    void createLayers() override;

private:
    void wakeUp(const IconMask::Run& lying);
    void wakeUpBeside(const Pairs* kiss);
    void kissPopup(double win);

    float beginRespins();
    float showStars();
    float showFireworks();
    float twist();
    float endTwist();
    void present(RespinPopupLayer* popup);

    void recoverLastBet();
    // The values start at 1, so an integer that was merely zero-initialised matches neither kind.
    enum class Warning { BetIncreased = 1, MaxBetWanted = 2 };
    /// False when there is none to show.
    bool warn(Warning kind);
    // This and cancelBet take an engine::Object* they leave unnamed, which gives them the shape of
    // a button callback.
    void confirmBet(engine::Object*);
    void cancelBet(engine::Object*);
    // The qualified name matters: a plain call would land in this class's own slotMachineStopped
    // again. The float is the time a scheduler passes and is not used. No machine comes with such
    // a call, so it is fetched anew.
    void slotMachineStoppedCallback(float) { DeveDazazReelsSceneLayer::slotMachineStopped(getSlotMachineLayer()); }

    // Being a reference, it is bound once in the constructor and cannot be pointed at another part
    // later.
    RespinPanel& respins;
    // Holds the layer for the scene, while getKissAnimationLayer hands out a plain pointer that
    // adds no ownership. Callers must not keep that pointer beyond the scene's hold on the layer.
    StrongPointer<engine::Layer> kissAnimationLayer;
    // A set, so a cell touched by two kisses is still entered once.
    std::set<Pairs::Pair> kissAffectedCells;
    // Weak, as are endPopup and warning: the scene does not keep a popup alive, so each of these
    // pointers has to be tested before use.
    WeakPointer<RespinPopupLayer> beginPopup;
    WeakPointer<RespinPopupLayer> endPopup;
    bool respinActive = false;
    bool respinPanelPending = false;
    WeakPointer<LayoutPopupLayerCustomAndroidBack> warning;
    // This flag, like the others here, lives in the scene object, so a newly created scene starts
    // with it cleared.
    bool betWarningShown = false;
    bool isBetConfirmed = false;
    bool hasEntered = false;
};
