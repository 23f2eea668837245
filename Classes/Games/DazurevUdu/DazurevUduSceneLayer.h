#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// The dragons' nest. The last reel has no symbols but a large egg, which may hatch what the win is multiplied by. Wild
/// and scatter symbols are small eggs as long as the reels move.
class DazurevUduSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    // ---- The large egg, and what stands around it

    GAME_NODE(engine::Node, ExtraReelFireCCB, ForegroundLayer, "SlotMachine", "ExtraReelFireCCB")
    GAME_NODE(engine::Node, ExtraReelMultiplierCCB, ForegroundLayer, "SlotMachine", "ExtraReelMultiplierCCB")
    GAME_NODE(engine::Node, ExtraReelEggCCB, ForegroundLayer, "SlotMachine", "ExtraReelEggCCB")
    GAME_NODE(engine::Node, ExtraMultiplierCCB, ForegroundLayer, "SlotMachine", "ExtraMultiplierCCB")
    GAME_NODE(engine::Node, BackgroundDragonHeadCCB, ForegroundLayer, "SlotMachine", "BackgroundDragonHeadCCB")
    GAME_NODE(engine::Node, BackgroundDragonPawCCB, ForegroundLayer, "SlotMachine", "BackgroundDragonPawCCB")
    GAME_NODE(engine::Node, ExtraReelMultiplierPopupCCB, ForegroundLayer, "SlotMachine", "ExtraReelMultiplierPopupCCB")
    PLAIN_OBJECT(engine::Label, ExtraReelMultiplierLabel)
    PLAIN_OBJECT(engine::Label, ExtraReelWinMultiplierLabel)
    PLAIN_OBJECT(engine::SpriteMenuItem, ExtraReelMultiplierButton)

#define NEST_TIMELINE(Name) GAME_SETTING(engine::String*, get##Name, getString, nullptr, "Game", "TimelineNames", #Name)
    NEST_TIMELINE(DefaultTimeline)
    NEST_TIMELINE(EggShakingTimeline)
    NEST_TIMELINE(EggExplodingTimeline)
    NEST_TIMELINE(EggCombiningTimeline)
    NEST_TIMELINE(ExtraMultiplierTimeline)
    NEST_TIMELINE(ExtraMultiplierGrayTimeline)
    NEST_TIMELINE(ExtraReelFireTimeline)
    NEST_TIMELINE(ExtraReelMultiplierShowingTimeline)
    NEST_TIMELINE(ExtraReelMultiplierHidingTimeline)
    NEST_TIMELINE(ExtraReelWinMultiplierShowingTimeline)
    NEST_TIMELINE(ExtraReelWinMultiplierHidingTimeline)
    NEST_TIMELINE(BackgroundDragonHeadTimeline)
    NEST_TIMELINE(BackgroundDragonPawTimeline)
    NEST_TIMELINE(ExtraReelMultiplierPopupShowingTimeline)
    NEST_TIMELINE(ExtraReelMultiplierPopupHidingTimeline)
#undef NEST_TIMELINE

    void startEggShakingAnimation(float = 0) {
        run(getExtraReelEggCCB(), getEggShakingTimeline());
    }
    void stopEggShakingAnimation() {
        run(getExtraReelEggCCB(), getDefaultTimeline());
    }
    void startEggExplodingAnimation() {
        run(getExtraReelEggCCB(), getEggExplodingTimeline());
    }
    void startEggCombiningAnimation() {
        run(getExtraReelEggCCB(), getEggCombiningTimeline());
    }
    void startExtraReelFireAnimation() {
        run(getExtraReelFireCCB(), getExtraReelFireTimeline());
    }
    void stopExtraReelFireAnimation() {
        run(getExtraReelFireCCB(), getDefaultTimeline());
    }
    void startExtraReelMultiplierShowingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelMultiplierShowingTimeline());
    }
    void startExtraReelMultiplierHidingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelMultiplierHidingTimeline());
    }
    void startExtraReelWinMultiplierShowingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelWinMultiplierShowingTimeline());
    }
    void startExtraReelWinMultiplierHidingAnimation() {
        run(getExtraReelMultiplierCCB(), getExtraReelWinMultiplierHidingTimeline());
    }
    void startExtraMultiplierAnimation() {
        run(getExtraMultiplierCCB(), getExtraMultiplierTimeline());
    }
    void startExtraMultiplierGrayAnimation() {
        run(getExtraMultiplierCCB(), getExtraMultiplierGrayTimeline());
    }
    void stopExtraMultiplierAnimation() {
        run(getExtraMultiplierCCB(), getDefaultTimeline());
    }
    void startBackgroundDragonAnimation();
    /// A hint, which goes by itself.
    void startExtraReelMultiplierPopupShowingAnimation(engine::Object* = nullptr);
    void startExtraReelMultiplierPopupHidingAnimation(float = 0) {
        run(getExtraReelMultiplierPopupCCB(), getExtraReelMultiplierPopupHidingTimeline());
    }
    GAME_SETTING(float, getEggCombiningAnimationDuration, getFloat, 0.6f, "Game", "SlotMachine",
                 "EggCombiningAnimationDuration")
    GAME_SETTING(float, getExtraReelMultiplierPopupDelay, getFloat, 2, "Game", "SlotMachine",
                 "ExtraReelMultiplierPopupDelay")

    // ---- The small eggs. They close over the symbols of the last result, and open over those of the new one

    void showCombiningAnimationForIconWithName(const engine::String* name);
    void showExplodingAnimationForIconWithName(const engine::String* name);
    bool needExpodingAnimationForIconWithName(const engine::String* name) const;
    bool needExplodingScatterAndWildIconAnimation() const;
    void showIcon(const engine::String* name, bool visible);
    void showWildCardIcon();
    void showScatterIcon();
    PLAIN_VALUE(float, IconInitialScale, 0)
    engine::IntervalAction* getIconCombiningAnimationAction() const;
    engine::IntervalAction* getIconExplodingAnimationAction() const;
    engine::IntervalAction* getWildIconAnimationAction(const engine::Sprite* sprite) const;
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
    GAME_SETTING(engine::String*, getExplodingIconsRoundPreCompletionAction, getString,
                 engine::String::create("ExplodingWildAndScatterIconsAnimation"), "Game", "SlotMachine",
                 "ExplodingIconsRoundPreCompletionAction")
    GAME_SETTING(float, getFinishingRoundActionDelay, getFloat, 0.3f, "Game", "SlotMachine",
                 "FinishingRoundActionDelay")
    GAME_SETTING(float, getStartingRoundActionDelay, getFloat, 0.15f, "Game", "SlotMachine", "StartingRoundActionDelay")
    RoundActions getRoundActions() override;

    // ---- The reels

    engine::String* getRandomIconName(int reel) const override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(int reel, int row) override;
    /// What is in the cell; the cell itself stays.
    void setContainerNodeVisible(int reel, int row, bool visible) override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) override;
    void willStartNewRound() override;
    void didFinishStartNewRound() override;
    void didFinishStartNewRoundDelayed(float = 0);
    void doUncommonOperationsAfterSlotMachineStopped() override;
    GAME_SETTING(float, getReelLoopSoundVolume, getFloat, 0.5f, "Game", "Audio", "ReelLoopSoundVolume")

    // ---- The win

    /// Dragons breathe fire; the others have nothing over them.
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    void willAnimateWinningLineWithFrames(int line, int frame, Pairs* cells) override;
    GAME_SETTING(
        engine::String*, getIconForegroundFramePathFormat, getString,
        engine::String::create("frames:48, frameRate:30 @ size:(363*363) @dazurevudu/icon_animations/%s/%02d.png"),
        "Game", "SlotMachine", "IconForegroundFramePathFormat")
    /// It leaves out the egg.
    GAME_SETTING_OVERRIDE(int, getMistLayerTag, getInt, 17140, "Game", "SlotMachine", "MistLayerTag")
    GAME_SETTING(engine::String*, getMegaWinPublishCouponName, getString, nullptr, "Game", "Popup", "PublishCoupons",
                 "MegaWinPublishCouponName")
    GAME_SETTING(engine::String*, getMegaWinPublishAtlasDescriptorTagFormat, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MegaWinPublishAtlasDescriptorTagFormat")
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    // ---- Free rounds. A tablet hides the game's name meanwhile

    void setInfoLayerVisible(bool visible) override;
    void updateLogo(float = 0);
    void showScatterAnimation() override;
    void scatterRoundsWelcomePopupDidClose() override;
    void scatterRoundsInScatterPopupDidClose() override;
    void showFreeRoundsSummary() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    GAME_SETTING(int, getLogoSpriteTag, getInt, 17131, "Game", "SlotMachine", "LogoSpriteTag")
    GAME_SETTING(float, getLogoAnimationDuration, getFloat, 0.7f, "Game", "InfoLayer", "LogoAnimationDuration")
    GAME_SETTING(float, getScatterAnimationDelay, getFloat, 1.5f, "Game", "Popup", "ScatterWelcome",
                 "ScatterAnimationDelay")
    GAME_SETTING(float, getScatterStartingRoundsDelay, getFloat, 1, "Game", "Popup", "ScatterWelcome",
                 "ScatterStartingRoundsDelay")

    void createGUI() override;

protected:
    void configureLayers() override;

private:
    static void run(engine::Node* node, const engine::String* timeline);
    template <class T>
    T* findAt(const engine::Node* parent, const char* section, const char* key) const;
    engine::Node* getLogoSprite() const;
    void showMultiplier(int multiplier, bool wins);
    void hideMultiplier();
    struct EggAnimation;
    bool animateEggs(const engine::String* name, const EggAnimation& animation);
    float explodeEggs();
    void playOwnSound(const char* key) const;
    void goOnAfterScatterAnimation(float) {
        didFinishScatterAnimation();
    }
    void goOnAfterScatterWelcome(float) {
        didHandleScatterWelcome();
    }
    void goOnAfterScatterInScatter(float) {
        didHandleScatterInScatter();
    }

    SoundID reelLoopSound;
    bool multiplierShown = false;
    bool winMultiplierShown = false;
};
