/*
 * Declares the scene of a slot game whose extra reel sits behind a door, and ties the door, the
 * spinning multipliers, the cost and the leprechaun to the timelines they play. Taps and swipes
 * come in through the touch handlers, while the MF_ overrides are told what to show: the door's
 * activation, the multiplier of a round, that of the free rounds and the cost. Whether the door is
 * open is asked of the gameplay engine; the layer keeps only passing state, on what moves or is
 * shown at the moment. Nodes and timings are looked up through settings keys, so names here and in
 * the settings have to agree.
 */
#pragma once

#include "Classes/Games/Shared/HiddenSymbolsSceneLayer.h"
#include "Classes/Play/Scene/SoldMultiplier.h"

/// Clover Cottage: the leprechaun's cottage. Wild cards and scatters come in boxes. A door stands in place of the last
/// reel, and what the win is multiplied by waits behind it: for the player who pays for it, or for who is lucky.
class RadodovoviDezoSceneLayer : public HiddenSymbolsSceneLayer, public SoldMultiplier::Game {
public:
    RadodovoviDezoSceneLayer();

// The name does double duty: #Name turns it into the settings key, so DOOR_NODE(ExtraReelDoorCCB)
// is looked up as "ExtraReelDoorCCB" under "SlotMachine". Renaming such a node changes its key
// too, and the settings must follow.
#define DOOR_NODE(Name) GAME_NODE(engine::Node, Name, ForegroundLayer, "SlotMachine", #Name)
// For nodes whose key differs from their name or that hang below another node than the foreground
// layer. One key can serve two parents: the labels of the opened and of the scatter multiplier
// share a tag path, and only the parent tells them apart.
#define DOOR_PART(Type, Name, Parent, key) GAME_NODE(Type, Name, Parent, "SlotMachine", key)

    // ---- What spins behind the door: one of four multipliers

    DOOR_NODE(ExtraReelMultiplierCCB)
    DOOR_PART(engine::Node, ExtraReelMovedMultiplierNode1, ExtraReelMultiplierCCB,
              "ExtraReelMovedMiltiplierNodeTagPath1")
    DOOR_PART(engine::Node, ExtraReelMovedMultiplierNode2, ExtraReelMultiplierCCB,
              "ExtraReelMovedMiltiplierNodeTagPath2")
    DOOR_PART(engine::Node, ExtraReelMovedMultiplierNode3, ExtraReelMultiplierCCB,
              "ExtraReelMovedMiltiplierNodeTagPath3")
    DOOR_PART(engine::Node, ExtraReelMovedMultiplierNode10, ExtraReelMultiplierCCB,
              "ExtraReelMovedMiltiplierNodeTagPath10")
    OWN_TIMELINE(MovingExtraReelMultiplierTimeline)
    /// Another one by lot, each time that it has gone by.
    void updateMultiplierLabelString();
    // The float has a default, so the method can be called directly and also fits a scheduler,
    // which passes the elapsed time.
    void startMovingExtraReelMultiplierAnimation(float = 0);
    GAME_SETTING(engine::String*, getStoppingExtraReelPreCompletionAction, getString,
                 engine::String::create("StoppingExtraReel"), "Game", "SlotMachine",
                 "StoppingExtraReelPreCompletionAction")
    RoundActions getRoundActions() override;

    // ---- The multiplier: in the open door, or on the closed one

    DOOR_NODE(ExtraReelOpenedMultiplierCCB)
    DOOR_NODE(ExtraReelClosedMultiplierCCB)
    DOOR_PART(engine::Label, ExtraReelOpenedMultiplierLabel, ExtraReelOpenedMultiplierCCB,
              "ExtraReelOpenedMultiplierLabelTagPath")
    DOOR_PART(engine::Label, ExtraReelClosedMultiplierLabel, ExtraReelClosedMultiplierCCB,
              "ExtraReelClosedMultiplierLabelTagPath")
    OWN_TIMELINE(ShowingExtraReelOpenedMultiplierTimeline)
    OWN_TIMELINE(HidingExtraReelOpenedMultiplierTimeline)
    OWN_TIMELINE(ShowingExtraReelClosedMultiplierTimeline)
    void MF_setMultiplierVisible(bool visible, int multiplier) override;

    /// That of all free rounds.
    DOOR_NODE(ExtraReelScatterMultiplierCCB)
    DOOR_PART(engine::Label, ExtraReelScatterMultiplierLabel, ExtraReelScatterMultiplierCCB,
              "ExtraReelOpenedMultiplierLabelTagPath")
    OWN_TIMELINE(ShowingExtraReelScatterMultiplierTimeline)
    OWN_TIMELINE(HidingExtraReelScatterMultiplierTimeline)
    void MF_setConditionMultiplierVisible(bool visible, int multiplier) override;

    // ---- The door

    DOOR_NODE(ExtraReelDoorCCB)
    DOOR_NODE(ExtraReelHaloCCB)
    DOOR_PART(engine::Sprite, ExtraReelDoorGrayArrowSprite, ExtraReelDoorCCB, "ExtraReelDoorGrayArrowSpriteTagPath")
    OWN_TIMELINE(OpeningExtraReelDoorTimeline)
    OWN_TIMELINE(ClosingExtraReelDoorTimeline)
    OWN_TIMELINE(ShowingExtraReelHaloTimeline)
    void MF_showActivationAnimation(bool byPlayer) override;
    // Unlike its counterpart it isn't told whether the player was the cause, so closing can't look
    // different by that.
    void MF_showDeactivationAnimation() override;
    /// While it moves, it can't be touched.
    GAME_SETTING(float, getExtraReelAnimationDelay, getFloat, 1, "Game", "SlotMachine", "ExtraReelAnimationDelay")

    // A tap on these, or a swipe over the door: to the right opens it.
    DOOR_PART(engine::ColorLayer, ExtraReelOpenDoorButton, ForegroundLayer, "ExtraReelOpenDoorButtonTagPath")
    DOOR_PART(engine::ColorLayer, ExtraReelCloseDoorButton, ForegroundLayer, "ExtraReelCloseDoorButtonTagPath")
    DOOR_PART(engine::ColorLayer, ExtraReelMultiplierButton, ForegroundLayer, "ExtraReelMultiplierButtonTagPath")
    bool ccTouchBegan(engine::Touch* touch) override;
    void ccTouchEnded(engine::Touch* touch) override;
    // Zero asks for no least horizontal distance, so even a short sideways movement can count as a
    // swipe.
    float getSwipeGestureMinimumDeltaX() const override { return 0; }
    void layerWasSwiped(Direction direction, engine::Touch* touch) override;
    // With its null default the parameter lets this be called directly or serve as a callback that
    // passes its sender.
    void startExtraReelMultiplierPopupShowingAnimation(engine::Object* = nullptr) override;
    void activateUI() override;
    void deactivateUI() override;

    // ---- What it costs

    DOOR_NODE(ExtraReelBetCCB)
    DOOR_PART(engine::Label, ExtraReelBetLabel, ExtraReelBetCCB, "ExtraReelBetLabelTagPath")
    OWN_TIMELINE(ShowingExtraReelBetTimeline)
    OWN_TIMELINE(HidingExtraReelBetTimeline)
    void MF_setFeatureCostVisible(bool visible) override;
    // Sets the figure apart from its visibility, which MF_setFeatureCostVisible handles. The cost
    // is a long long, so don't narrow it to int on the way to the label.
    void MF_updateFeatureCostValue(long long cost) override;

#undef DOOR_NODE
#undef DOOR_PART

    // ---- The leprechaun comes when a multiplier that was paid for has won

    GAME_NODE(engine::Node, LeprechaunCCB, ForegroundLayer, "SlotMachine", "LeprechaunCCB")
    GAME_NODE(engine::Node, LeprechaunParticlesCCB, ForegroundLayer, "SlotMachine", "LeprechaunParticlesCCB")
    OWN_TIMELINE(ShowingLeprechaunTimeline)
    OWN_TIMELINE(HidingLeprechaunTimeline)
    OWN_TIMELINE(ShowingLeprechaunParticlesTimeline)
    void animateWinUpdate() override;
    void setPayTableVisible(bool visible) override;

    // ---- The boxes

    engine::String* getCoverName() const override { return engine::String::create("RadodovoviDezoIconMystery"); }
    Film getCoverFilm(Cover cover) const override;
    engine::Action* createActionUnderCover(engine::Sprite* symbol, Cover cover) const override;
    GAME_SETTING(engine::String*, getMysteryBoxExplodingFramePathFormat, getString, engine::String::create(), "Game",
                 "SlotMachine", "MysteryBoxExplodingFramePathFormat")
    GAME_SETTING(engine::String*, getMysteryBoxCombiningFramePathFormat, getString, engine::String::create(), "Game",
                 "SlotMachine", "MysteryBoxCombiningFramePathFormat")
    GAME_SETTING_OVERRIDE(float, getFinishingRoundActionDelay, getFloat, 0.8f, "Game", "SlotMachine",
                          "FinishingRoundActionDelay")

    // ---- The look of wins and of free rounds

    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    GAME_SETTING(float, getLineDrawerWildBlinkStayDuration, getFloat, 2.5f, "Game", "SlotMachine",
                 "LineDrawerWildBlinkStayDuration")
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    // The number is the tag used when the settings have none; it must then match the tag of a node
    // in the layout. The same holds for the logo below.
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 18441, "Game", "SlotMachine", "MistLayerColorTag")
    engine::Color3 getMistLayerColor() const override { return engine::colors::black; }
    GAME_SETTING_OVERRIDE(int, getLogoTag, getInt, 18437, "Game", "SlotMachine", "LogoTitleSpriteTag")
    GAME_SETTING_OVERRIDE(float, getLogoDelay, getFloat, 0.7f, "Game", "InfoLayer", "InfoAnimationDuration")
    engine::Node* lazyBackgroundNode() const override;
    // There is no timeline of its own for leaving the scatter background: the hiding getter reads
    // the key that shows the normal one. Both are nullptr when the settings name none, so a caller
    // has to allow for that.
    GAME_SETTING_OVERRIDE(engine::String*, getShowScatterBackgroundTimeline, getString, nullptr, "Game",
                          "TimelineNames", "ShowingScatterBackgroundTimeline")
    GAME_SETTING_OVERRIDE(engine::String*, getHideScatterBackgroundTimeline, getString, nullptr, "Game",
                          "TimelineNames", "ShowingNormalBackgroundTimeline")
    void scatterRoundsWelcomePopupDidClose() override;

    void didFinishStartNewRound() override;
    void giveUpRound() override;

private:
    // Asked anew at each call and not stored, so the layer has no second copy of the door's state
    // to keep in step with the engine.
    bool isDoorOpen() const { return getGameplayEngine()->MF_isActivated(); }
    void hideLeprechaun();
    // Takes a time without a default, in the shape of a scheduled callback; showClosedMultiplier
    // can also be called without one.
    void hideOpenedMultiplier(float);
    void showClosedMultiplier(float = 0);
    float stopExtraReel();
    // One path for both directions: the caller picks the timeline and the sound that belong
    // together.
    void moveDoor(const engine::String* timeline, const char* sound);
    // Ends the time in which the door ignores touches. Whatever sets extraReelAnimating must see
    // to it that this is called later, or the flag stays set.
    void didMoveDoor(float) { extraReelAnimating = false; }

    // Held weakly, so the layer doesn't keep the touch alive; it may be gone by the time it is
    // looked at.
    WeakPointer<engine::Touch> currentTouch;
    // True while the door is moving. It starts as false, so the door can be used from the
    // beginning.
    bool extraReelAnimating = false;
    // Tells whether there is an opened multiplier to hide; hiding is a step of its own and may be
    // asked for when none is shown.
    bool openedMultiplierShown = false;
    bool leprechaunShown = false;
};
