#pragma once

#include "Classes/Games/ZivovAdoviva/ZivovAdovivaMelonsSceneLayer.h"

/// The melon garden. Melons shake when the reels have stopped. Some topple onto the next reel, others roll away; then
/// the board collapses, and what has come pays once more.
class ZivovAdovivaSceneLayer : public ZivovAdovivaMelonsSceneLayer {
public:
    // ---- The reels move by the game's own figures

    RoundProperties* getRoundProperties() const override { return nullptr; }
    GAME_SETTING_OVERRIDE(float, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal, getFloat, 0.203f, "Game",
                          "SlotMachine", "DelayAfterSpinStartBeforeStopRoundAnimationMinimal")
    GAME_SETTING_OVERRIDE(float, getReelStoppingGapOfAllReels, getFloat, 0.3f, "Game", "SlotMachine",
                          "ReelStoppingGapInNonStoppingMode")
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    float slotMachineGetMaxReelSpeed(Machine* machine, int reel) override;
    MELON_SETTING(float, getReelBounceDuration, getFloat, 0.3f, "ReelBounceDuration")
    float slotMachineGetReelBounceDuration(Machine*, int) override { return getReelBounceDuration(); }
    MELON_SETTING(float, getReelCollapseBounceDuration, getFloat, 0.5f, "ReelCollapseBounceDuration")
    float slotMachineGetReelCollapseBounceDuration(Machine*, int) override { return getReelCollapseBounceDuration(); }
    /// In symbols.
    MELON_SETTING(float, getReelCollapseDecelerationPath, getFloat, 0.3f, "ReelCollapseDecelerationPath")
    float slotMachineGetReelCollapseDecelerationPath(Machine*, int) override {
        return getIconSize().height * getReelCollapseDecelerationPath();
    }
    float slotMachineGetMaxReelCollapseSpeed(Machine* machine, int reel) override;
    float slotMachineGetReelCollapseAcceleration(Machine*, int) override { return isTablet() ? 3.5f : 0; }

    // ---- They go crazy

    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel2, getString, nullptr,
                  "GoingCrazyBackgroundDataReel2")
    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel3, getString, nullptr,
                  "GoingCrazyBackgroundDataReel3")
    MELON_SETTING(engine::String*, getGoingCrazyBackgroundDataReel4, getString, nullptr,
                  "GoingCrazyBackgroundDataReel4")
    engine::String* getGoingCrazyBackgroundData() const override;
    void startGoingCrazyAnimation(int reel) override;
    void slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

    // ---- Melons shake, fall, and the board collapses

    RoundActions getRoundActions() override;
    bool countsWinOfEachMatrixState() const override { return true; }
    MELON_SETTING(float, getWinningLinesShowAllIconsDelay, getFloat, 0.2f, "WinningLinesShowAllIconsDelay")
    MELON_SETTING(float, getShakingWatermelonAnimationDelay, getFloat, 1.1f, "ShakingWatermelonAnimationDelay")
    MELON_TEXT(getWatermelonShakingSpriteOptions,
               "frames:33, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/%04d.png",
               "WatermelonShakingSpriteOptions")
    MELON_SETTING(engine::Point, getWatermelonShakingAnchorPoint, getPoint, engine::Point(0.5f, 0.5f),
                  "WatermelonShakingAnchorPoint")
    MELON_TEXT(getWatermelonFallingLeftSpriteOptions,
               "frames:39, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/l%04d.png",
               "WatermelonFallingLeftSpriteOptions")
    MELON_TEXT(getWatermelonFallingRightSpriteOptions,
               "frames:37, frameRate:60 @ size:(575*475) @zivovadoviva/animations/animated_icons/watermelon/r%04d.png",
               "WatermelonFallingRightSpriteOptions")
    MELON_SETTING(float, getFallingWatermelonAnimationDelayAction, getFloat, 0.81f,
                  "FallingWatermelonAnimationDelayAction")
    MELON_SETTING(float, getFallingWatermelonAnimationDelay, getFloat, 2.85f, "FallingWatermelonAnimationDelay")
    MELON_SETTING(float, getClearIconDelay, getFloat, 2.5f, "ClearIconDelay")
    GAME_SOUND(getSound_Watermelon_Shaking, nullptr, "sound for watermelon shaking")
    GAME_SOUND(getSound_Watermelon_Dropping, nullptr, "sound for watermelon dropping")
    GAME_SOUND(getSound_Watermelon_Meet_Cherry, nullptr, "sound for watermelon meets cherry")
    GAME_SOUND(getSound_Collapsing, nullptr, "sound for collapsing")
    /// Answers its seconds, 0 when there is no melon.
    float shakeWatermelon();
    float checkWatermelonAnimation();
    float getWinningLinesSeparatelyWithFramesAnimationDelay(int iteration) override;
    void slotMachineCollapsed(::SlotMachineLayer* machine) override;

    // ---- Cherries above a melon that goes come back anew

    MELON_SETTING(float, getCherryFeatureDelay, getFloat, 3, "CherryFeatureDelay")
    MELON_SETTING(float, getCheryFeatureBackgroundAnimationDelay, getFloat, 0.7f,
                  "CheryFeatureBackgroundAnimationDelay")
    MELON_SETTING(float, getCheryFeatureDisapperIconsDelay, getFloat, 0.7f, "CheryFeatureDisapperIconsDelay")
    MELON_SETTING(float, getCherryAppearAnimationDelay, getFloat, 1.5f, "CherryAppearAnimationDelay")
    MELON_TEXT(getCherryChangeAnimationData, "", "CherryChangeAnimationData")
    MELON_TEXT(getCherryIconData, "zivovadoviva/main/common/icons/ZivovAdovivaIcon1.png", "CherryIconData")
    GAME_SOUND(getSound_CherryReplace, nullptr, "sound for cherry replace")
    float checkCherryChanges();

    // ---- The win

    MELON_SETTING(float, getWinningLinesAnimationDuration, getFloat, 1.7f, "WinningLinesAnimationDuration")
    GAME_SETTING(bool, isLineStripeVisualEnabled, getBool, true, "Game", "Line", "Enabled", "LineStripeVisualEnabled")
    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs*) override { return engine::Sprite::create(); }
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    /// That of its fruit: "sound for banana".
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundWin(); }
    engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                            engine::Size animatedSize, unsigned repeats) override;

    // ---- Scatters and free rounds

    MELON_TEXT(getScatterIconAnimationData, "zivovadoviva/animations/animated_icons/freespin/%04d.png",
               "ScatterIconAnimationData")
    MELON_SETTING(int, getScatterAnimationFrames, getInt, 21, "ScatterAnimationFrames")
    MELON_SETTING(float, getScatterAnimationRefreshRate, getFloat, 0.1f, "ScatterAnimationRefreshRate")
    MELON_SETTING(int, getScatterAnimationTimes, getInt, 3, "ScatterAnimationTimes")
    MELON_TEXT(getScatterAppearIconAnimationData, "zivovadoviva/animations/animated_icons/freespinappear/%04d.png",
               "ScatterAppearIconAnimationData")
    MELON_SETTING(int, getScatterAppearAnimationFrames, getInt, 34, "ScatterAppearAnimationFrames")
    MELON_SETTING(float, getScatterAppearAnimationRefreshRate, getFloat, 0.1f, "ScatterAppearAnimationRefreshRate")
    MELON_SETTING(int, getScatterAppearAnimationTimes, getInt, 1, "ScatterAppearAnimationTimes")
    MELON_SETTING(float, getScatterAppearAnimationDelay, getFloat, 1, "ScatterAppearAnimationDelay")
    MELON_SETTING(float, getScatterInScatterAnimationDelay, getFloat, 2.5f, "ScatterInScatterAnimationDelay")
    using ZivovAdovivaMelonsSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;
    engine::Node* createScatterAppearedAnimation() override;
    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    GAME_NODE(engine::Node, FreeSpinsGameField, LayerGame, "TagPaths", "FreeSpinsGameField")
    GAME_NODE(engine::Node, MessageScatterInScatterCCB, ForegroundLayer, "Popup", "Messages",
              "MessageScatterInScatterCCB")
    GAME_NODE(engine::Label, MessageSpinsLabel, MessageScatterInScatterCCB, "Popup", "Messages", "MessageSpinsLabel")
    GAME_SOUND(getSound_ScatterWelcomeStart, nullptr, "sound for scatter welcome popup start")
    void showScatterWelcome() override;
    void didHandleScatterWelcome() override;
    void handleScatterInScatter() override;
    void didHandleFreeRoundsSummary(bool hasShareCheckbox) override;

    void updateGUI() override;
    void didStartNewRound() override;

protected:
    void configureLayers() override;

private:
    struct Fall;
    bool hasWatermelonFoot(int reel, int row) const;
    void addToIconLayer(engine::Sprite* animation, engine::Point place, float seconds);
    engine::Sprite* createWatermelonAnimation(const engine::String* options);
    void animateFallingWatermelon(int reel, int row, const GameLottery* melon);
    void squash(int reel, int row);
    void playWatermelonMeetCherrySound(float) { playSound(getSound_Watermelon_Meet_Cherry()); }
    void changeSpriteToCherry(engine::Node* cell);
    float showNextMatrixState();
    void startScatterAnimation(float);
    engine::Sprite* createScatterFilm(const engine::String* format, int frames, float seconds, int times);

    std::set<Cell> changedCells;  // what stands above a melon that goes
    int crazyReel = 0;
    bool watermelonPhase = false;  // melons move; what lands isn't greeted
    bool shakeDuringLines = false;
    bool collapsing = false;
    bool watermelonFell = false;
};
