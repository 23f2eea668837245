/*
 * Binds the nodes around the last reel to their timelines and settings, and overrides the steps of
 * the round in which they play. The start and stop methods merely run a timeline on a node;
 * showMultiplier() and hideMultiplier() put them in order and keep the two flags in step with the
 * screen. willStartNewRound() leads to the hiding, doUncommonOperationsAfterSlotMachineStopped()
 * to the showing. The small eggs, the wilds' pulse and the dragons' fire hang on hooks for single
 * symbols and need no state here.
 */
#pragma once

#include "Classes/Games/Shared/HiddenSymbolsSceneLayer.h"
#include "Engine/Controls/MenuItem.h"

/// Dragon Nest: the dragons' nest. The last reel has no symbols but a large egg, which may hatch what the win is
/// multiplied by. Wild and scatter symbols are small eggs as long as the reels move.
class DazurevUduSceneLayer : public HiddenSymbolsSceneLayer {
public:
    // ---- The large egg, and what stands around it

    GAME_NODE(engine::Node, ExtraReelFireCCB, ForegroundLayer, "SlotMachine", "ExtraReelFireCCB")
    GAME_NODE(engine::Node, ExtraReelMultiplierCCB, ForegroundLayer, "SlotMachine", "ExtraReelMultiplierCCB")
    GAME_NODE(engine::Node, ExtraReelEggCCB, ForegroundLayer, "SlotMachine", "ExtraReelEggCCB")
    GAME_NODE(engine::Node, ExtraMultiplierCCB, ForegroundLayer, "SlotMachine", "ExtraMultiplierCCB")
    GAME_NODE(engine::Node, BackgroundDragonHeadCCB, ForegroundLayer, "SlotMachine", "BackgroundDragonHeadCCB")
    GAME_NODE(engine::Node, BackgroundDragonPawCCB, ForegroundLayer, "SlotMachine", "BackgroundDragonPawCCB")
    GAME_NODE(engine::Label, ExtraReelMultiplierLabel, ExtraReelMultiplierCCB, "SlotMachine",
              "ExtraReelMultiplierLabelTagPath")
    GAME_NODE(engine::Label, ExtraReelWinMultiplierLabel, ExtraReelMultiplierCCB, "SlotMachine",
              "ExtraReelWinMultiplierLabelTagPath")
    GAME_NODE(engine::SpriteMenuItem, ExtraReelMultiplierButton, ForegroundLayer, "SlotMachine",
              "ExtraReelMultiplierButtonTagPath")

    OWN_TIMELINE(EggShakingTimeline)
    OWN_TIMELINE(EggExplodingTimeline)
    OWN_TIMELINE(EggCombiningTimeline)
    OWN_TIMELINE(ExtraMultiplierTimeline)
    OWN_TIMELINE(ExtraMultiplierGrayTimeline)
    OWN_TIMELINE(ExtraReelFireTimeline)
    OWN_TIMELINE(ExtraReelMultiplierShowingTimeline)
    OWN_TIMELINE(ExtraReelMultiplierHidingTimeline)
    OWN_TIMELINE(ExtraReelWinMultiplierShowingTimeline)
    OWN_TIMELINE(ExtraReelWinMultiplierHidingTimeline)
    OWN_TIMELINE(BackgroundDragonHeadTimeline)
    OWN_TIMELINE(BackgroundDragonPawTimeline)

    void startEggShakingAnimation(float = 0) { run(getExtraReelEggCCB(), getEggShakingTimeline()); }
    // Stopping means running the default timeline on the same node, which is why a stop must
    // precede a new animation of the egg and not follow it.
    void stopEggShakingAnimation() { run(getExtraReelEggCCB(), getDefaultTimeline()); }
    void startEggExplodingAnimation() { run(getExtraReelEggCCB(), getEggExplodingTimeline()); }
    // Puts the burst egg together again; the shaking is scheduled to follow after
    // getEggCombiningAnimationDuration().
    void startEggCombiningAnimation() { run(getExtraReelEggCCB(), getEggCombiningTimeline()); }
    void startExtraReelFireAnimation() { run(getExtraReelFireCCB(), getExtraReelFireTimeline()); }
    // Needed just after a win with a multiplier, as the fire is not lit otherwise.
    void stopExtraReelFireAnimation() { run(getExtraReelFireCCB(), getDefaultTimeline()); }
    // The plain and the winning multiplier share one node and differ in label and timeline.
    // Whichever was shown has to be hidden by its own counterpart.
    void startExtraReelMultiplierShowingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelMultiplierShowingTimeline());
    }
    void startExtraReelMultiplierHidingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelMultiplierHidingTimeline());
    }
    // Goes with getExtraReelWinMultiplierLabel(), whose text is set before this runs.
    void startExtraReelWinMultiplierShowingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelWinMultiplierShowingTimeline());
    }
    void startExtraReelWinMultiplierHidingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelWinMultiplierHidingTimeline());
    }
    void startExtraMultiplierAnimation() { run(getExtraMultiplierCCB(), getExtraMultiplierTimeline()); }
    // Takes the place of the coloured animation when the round has a multiplier but no win.
    void startExtraMultiplierGrayAnimation() { run(getExtraMultiplierCCB(), getExtraMultiplierGrayTimeline()); }
    // Ends the coloured and the gray animation alike, so a new round can call it without knowing
    // which one ran, if any.
    void stopExtraMultiplierAnimation() { run(getExtraMultiplierCCB(), getDefaultTimeline()); }
    void startBackgroundDragonAnimation();
    // Seconds from the start of the combining to the start of the shaking. A value shorter than
    // the combining timeline would let the shaking cut in.
    GAME_SETTING(float, getEggCombiningAnimationDuration, getFloat, 0.6f, "Game", "SlotMachine",
                 "EggCombiningAnimationDuration")

    // ---- The small eggs

    engine::String* getCoverName() const override { return engine::String::create("DazurevUduIconEgg"); }
    // Opening and closing use different pictures and speeds, but the same number of frames, and
    // neither repeats.
    Film getCoverFilm(Cover cover) const override;
    /// It grows out of the egg, or shrinks into it.
    engine::Action* createActionUnderCover(engine::Sprite* symbol, Cover cover) const override;
    // Pulses twice around the sprite's present scale and ends on it. getFrameAnimationIcon() runs
    // it on wild cards.
    engine::IntervalAction* getWildIconAnimationAction(const engine::Sprite* sprite) const;
    // Used in two places: for the growing and shrinking in the egg, and for each half of a wild's
    // beat. Changing it alters both.
    GAME_SETTING(float, getIconAnimationDuration, getFloat, 0.25f, "Game", "SlotMachine", "IconAnimationDuration")
    GAME_SETTING(float, getIconAnimationScale, getFloat, 1.1f, "Game", "SlotMachine", "IconAnimationScale")
    GAME_SETTING(float, getIconAnimationRate, getFloat, 2, "Game", "SlotMachine", "IconAnimationRate")
    GAME_SETTING(float, getIconAnimationDelay, getFloat, 0.1f, "Game", "SlotMachine", "IconAnimationDelay")
    GAME_SETTING(float, getIconInitialScaleCoefficient, getFloat, 0.3f, "Game", "SlotMachine",
                 "IconInitialScaleCoefficient")
    GAME_SETTING(engine::String*, getEggExplodingFramePathFormat, getString,
                 engine::String::create("dazurevudu/animations/egg_exploding/%02d.png"), "Game", "SlotMachine",
                 "EggExplodingFramePathFormat")
    GAME_SETTING(engine::String*, getEggCombiningFramePathFormat, getString,
                 engine::String::create("dazurevudu/animations/egg_combining/%02d.png"), "Game", "SlotMachine",
                 "EggCombiningFramePathFormat")

    // ---- A round

    void willStartNewRound() override;
    // Ends the shaking, then shows the multiplier if it is above 1, and moves the dragon's head
    // and paw on any win. Without a finished spin it stops after the shaking.
    void doUncommonOperationsAfterSlotMachineStopped() override;

    // ---- The win

    /// Dragons breathe fire; the others have nothing over them.
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    // Adds the pulse to the base's icon if the cell holds a wild card; a null icon is passed on as
    // it is.
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    // A configured path should keep both placeholders: "%s" takes the folder of the dragon's fire,
    // "%02d" the frame's number. The default runs 48 frames at 30 a second, which is 1.6 seconds a
    // turn.
    GAME_SETTING(
        engine::String*, getIconForegroundFramePathFormat, getString,
        engine::String::create("frames:48, frameRate:30 @ size:(363*363) @dazurevudu/icon_animations/%s/%02d.png"),
        "Game", "SlotMachine", "IconForegroundFramePathFormat")
    /// It leaves out the egg.
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 17140, "Game", "SlotMachine", "MistLayerTag")

    // ---- Free rounds

    void showScatterAnimation() override;
    void scatterRoundsInScatterPopupDidClose() override;
    GAME_SETTING_OVERRIDE(int, getLogoTag, getInt, 17131, "Game", "SlotMachine", "LogoSpriteTag")
    GAME_SETTING_OVERRIDE(float, getLogoDelay, getFloat, 0.7f, "Game", "InfoLayer", "LogoAnimationDuration")
    GAME_SETTING(float, getScatterAnimationDelay, getFloat, 1.5f, "Game", "Popup", "ScatterWelcome",
                 "ScatterAnimationDelay")

    void createGUI() override;

private:
    // Expects a multiplier above 1 and an egg that no longer shakes; the caller sees to both.
    void showMultiplier(int multiplier, bool wins);
    void hideMultiplier();
    // The scheduler hands over a time that is of no use here; the method exists to give the
    // delayed call a fitting signature.
    void goOnAfterScatterAnimation(float) { didFinishScatterAnimation(); }
    void goOnAfterScatterInScatter(float) { didHandleScatterInScatter(); }

    // At most one of these two is set: a stopped round sets one, and the start of the next clears
    // it. They choose the hiding timeline and tell whether the egg has to be put together first.
    bool multiplierShown = false;
    bool winMultiplierShown = false;
};
