/*
 * Declares a slot scene that joins its opening, its flying reels and its shaded wins to the hooks
 * of the stacked animals scene. Nodes, timelines and sounds come from settings and are looked up
 * by getters, while three private fields hold the state: the flying reels, whether the opening
 * still runs, and which look is shown. The overrides for round starts and popups consult that
 * state and may put the base's work off until the reels have landed. createLayers has to run
 * before createGUI, which looks for the sign in one of the new layers.
 */
#pragma once

#include "Classes/Games/RuzeZar/FlyingReels.h"
#include "Classes/Games/Shared/StackedAnimalsSceneLayer.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"

/// Outback Bounce: the outback. A kangaroo opens the game, and only then the reels come down. Before and after scatter
/// rounds they fly up while the day turns to night, or back.
class RuzeZarSceneLayer : public StackedAnimalsSceneLayer {
public:
    RuzeZarSceneLayer()
        : StackedAnimalsSceneLayer({.best = "Kangaroo", .high = {"Koala", "Dingo"}, .medium = {"Platypus", "Eagle"}}) {}

// Shortens the string settings below "Game". Their default is null, so whoever uses one must cope
// with a timeline that is not configured. The name is undefined again after its last use in the
// class.
#define ZAR_TIMELINE(getter, ...) GAME_SETTING(engine::String*, getter, getString, nullptr, "Game", __VA_ARGS__)

    // ---- The opening

    PLAIN_OBJECT(engine::Layer, LayerHigherThenControlBar)
    PLAIN_OBJECT(engine::Layer, TopAnimationsLayer)
    GAME_NODE(engine::Node, IntroSceneNode, LayerHigherThenControlBar, "Features", "EnteringScene", "IntroSceneNode")
    GAME_NODE(engine::Node, SignCCB, TopAnimationsLayer, "TagPaths", "SignCCB")
    ZAR_TIMELINE(getIntroTimeline, "Features", "EnteringScene", "IntroTimeline")
    ZAR_TIMELINE(getInitialTimeline, "Features", "EnteringScene", "InitialTimeline")
    ZAR_TIMELINE(getEnteringTransitionTimeline, "Features", "EnteringScene", "EnteringTransitionTimeline")
    ZAR_TIMELINE(getEnteringSignAnimation, "Timelines", "EnteringSignAnimation")
    GAME_SOUND(getSoundOpeningSceneKangarooJumpIn, nullptr, "sound for opening scene kangaroo jump in")
    GAME_SOUND(getSoundOpeningSceneKangarooJumpOut, nullptr, "sound for opening scene kangaroo jump out")
    GAME_SOUND(getSoundOpeningSceneSign, nullptr, "sound for opening scene sign")
    GAME_SOUND(getSoundMainGameSign, nullptr, "sound for main game sign")
    GAME_SOUND(getSoundMainGameReelsTransition, nullptr, "sound for main game reels transition")
    void onEnteringSceneClosed(float = 0);
    float getAppearingDelay() override;
    // Refused during the opening, while the control bar and the top bar are hidden.
    bool allowToOpenGameTournamentBarAutomatically() const override;
    /// The bars above and below, too.
    void setGameGUIElementsVisible(bool visible);

    // ---- Reels that fly; spins and popups wait until they are down

    GAME_NODE(engine::Node, BackgroundCCB, LayerGame, "TagPaths", "BackgroundCCB")
    GAME_NODE(engine::Node, ReelsCCB, LayerGame, "TagPaths", "ReelsCCB")
    GAME_NODE(engine::Node, ReelsScatterNode, LayerGame, "TagPaths", "ReelsScatterNode")
    GAME_NODE(engine::Node, InfoLayerContentNode, InfoLayer, "InfoLayer", "TagPaths", "InfoLayerContentNode")
    ZAR_TIMELINE(getToNormalTimeline, "Timelines", "ToNormalTimeline")
    ZAR_TIMELINE(getToScatterTimeline, "Timelines", "ToScatterTimeline")
    ZAR_TIMELINE(getToScatterTransitionTimeline, "Timelines", "ToScatterTransitionTimeline")
    void moveReelsUp(bool scatterLook);
    // The second half of a change of look, started by the closure that moveReelsUp hands to the
    // rise. The bars come back when it has ended.
    void moveReelsDown();
    // The base's start of the round may come much later than this call: after the opening, or
    // after a whole flight up and down when a scatter round needs its look.
    void didStartNewRound() override;
    // Waits for the landing too, so that the base does not resume a round while the reels are
    // away.
    void handleIncompleteRound() override;
    /// No coupon is shared from here.
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    // Empty on purpose of the override: a call that reaches this scene has no effect.
    void shareCustomTickerCoupon(const engine::String*, TickerEvent*) override {}

    // ---- The logo gives way to hints

    GAME_NODE(engine::Node, GameLogo, ForegroundLayer, "TagPaths", "GameLogo")
    void toggleGameLogoOff();
    // Does nothing while the info layer is visible or the opening runs.
    void toggleGameLogoOn();
    void willShowMotivationalHint() override { toggleGameLogoOff(); }

    // ---- Symbols

    using StackedAnimalsSceneLayer::getIcon;
    /// Only those that win or land show how they multiply.
    engine::Sprite* getIcon(const engine::String* name, const engine::String* prefix, bool sized, float scale) override;
    // 30 frames at 100 a second, so the film lasts 0.3 s.
    Film getWildCardFilm() const override { return {.framesCount = 30, .framesPerSecond = 100}; }
    void showLandedScatter(int reel, int row) override;
    ZAR_TIMELINE(getShowScatterAnimationFramePathFormat, "SlotMachine", "ShowScatterAnimationFramePathFormat")
    GAME_SETTING(float, getShowScatterAnimationFramesCount, getFloat, 1, "Game", "SlotMachine",
                 "ShowScatterAnimationFramesCount")
    engine::Node* createScatterAnimation() override;
    using StackedAnimalsSceneLayer::createScatterAnimation;
#undef ZAR_TIMELINE

    // ---- Wins

    /// Scatters count to a line only where nothing else shows.
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    // While this is off, shadeAllIcons returns at once and the two colours below are not used.
    GAME_SETTING(bool, shouldShadeIconsOnWin, getBool, false, "Game", "SlotMachine", "ShouldShadeIconsOnWin")
    GAME_SETTING(engine::Color3, getIconsShadeColor, getColor, engine::colors::black, "Game", "SlotMachine",
                 "IconsShadeColor")
    GAME_SETTING(engine::Color3, getReelsShadeColor, getColor, engine::colors::black, "Game", "SlotMachine",
                 "ReelsShadeColor")
    void shadeAllIcons(bool shaded);
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    // Leaves the update to the base's later variant instead of doing it within this call.
    void animateWinUpdate() override { animateWinUpdateLater(); }
    GAME_SETTING_OVERRIDE(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2, "Game", "SlotMachine",
                          "UpdateWinDelayIfMegawinAppeares")
    bool hasMultipleInARowWin() const override { return false; }

    // Serves as the loop of the reels through the getter below.
    GAME_SOUND(getSoundMainGameSpin, nullptr, "sound for main game spin")
    engine::String* getSoundReelLoop() const override { return getSoundMainGameSpin(); }

    void createLayers() override;
    engine::Array* getScalableLayers() const override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void createGUI() override;
    void updateGUI() override;
    void willStartNewRound() override;

private:
    // First step of the opening, called from updateGUI. It schedules scaleBackgroundAnim and
    // onEnteringSceneClosed; the latter schedules playSignSound and sendOpeningSceneClosed.
    void open();
    void scaleBackgroundAnim(float);
    void playSignSound(float);
    void sendOpeningSceneClosed(float);
    void setScatterLook(bool scatter);
    // May run twice for one round, before and after the flight that brings the scatter look.
    void startSpin();

    // Weak because the scene already holds it as a child. It is made in createGUI, which must have
    // run before rounds, updates or popups reach this class.
    WeakPointer<FlyingReels> flyingReels;
    // True from createGUI until the reels first land. Meanwhile the logo cannot be switched on,
    // and a scatter round takes its look without a flight.
    bool isOpening = false;
    // Changed by setScatterLook alone once createGUI has reset it, so that it agrees with the
    // background and the overlay.
    bool hasScatterLook = false;
};
