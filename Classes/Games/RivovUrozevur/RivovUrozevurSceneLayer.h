#pragma once

#include "Classes/Games/Shared/BetLock.h"
#include "Classes/Games/Shared/TallSymbols.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// Rhino Stampede: the savanna. Where the longest line of rhinos ends, a great rhino fills the reel in the next spin.
/// In a stampede one walks over the reels, one to the left with each respin. A giraffe is three rows tall.
class RivovUrozevurSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    RivovUrozevurSceneLayer();

    // ---- The great rhino, which counts as wild

    /// As large as the machine, which cuts it off.
    BaseLayer* getRunningRhinoLayer();
    /// The reel that it fills in the next spin, as the server has told; -1 for none.
    int getExpandingWildReelLocation() const;
    bool hasRhino(int reel) { return getRunningRhinoLayer()->getChildByTag(reel); }
    enum class Arrival { Grows, IsThere };
    void showWildReel(int reel, Arrival arrival);
    enum class Departure { Jumps, IsGone };
    void hideWildReels(Departure departure, int but = -1);
    GAME_NODE(engine::Node, BigWildUnActiveIndicatorCCB, ForegroundLayer, "TagPaths", "BigWildUnActiveIndicatorCCB")
    GAME_SOUND(getSound_BigRhinoAppear, nullptr, "sound for big rhino appeared")
    GAME_SOUND(getSound_BigRhinoLoop, nullptr, "sound for big rhino loop")
    GAME_SOUND(getSound_BigRhinoAnnounced, nullptr, "sound for big rhino announced")
    GAME_SOUND(getSound_BigRhinoIndicator, nullptr, "sound for big rhino indicator")
    GAME_SETTING(float, getBigRhinoAnnoncedSoundDelay, getFloat, 0.5f, "Game", "Audio", "BigRhinoAnnoncedSoundDelay")

    // ---- As long as it is due, the bet can't be raised

    void increaseBet() override;
    void pressMaxBetButton() override;
    void activateUI() override;

    // ---- The stampede

    GAME_NODE(engine::Node, RivovUrozevurMainNode, ForegroundLayer, "TagPaths", "RivovUrozevurMainNode")
    GAME_NODE(engine::Node, RivovUrozevurLogo, ForegroundLayer, "TagPaths", "RivovUrozevurLogo")
    GAME_NODE(engine::Node, RivovUrozevurWordsNode, ForegroundLayer, "TagPaths", "RivovUrozevurWordsNode")
    GAME_NODE(engine::Sprite, RespinCountNode, ForegroundLayer, "TagPaths", "RespinCountNode")
    GAME_NODE(engine::Node, RespinEndPopup, ForegroundLayer, "TagPaths", "RespinEndPopup")
    GAME_NODE(engine::Node, RespinEndNoWinPopup, ForegroundLayer, "TagPaths", "RespinEndNoWinPopup")
    GAME_NODE(engine::Label, RespinEndPopupWinLabel, ForegroundLayer, "TagPaths", "RespinEndPopupWinLabel")
    GAME_SETTING(engine::String*, getStampedeBirdsAnimation, getString, engine::String::create(), "Game",
                 "StampedeBirdsAnimation")
    GAME_SETTING(engine::Point, getStampedeBirdsOffset, getPoint, engine::Point(), "Game", "StampedeBirdsOffset")
    GAME_SETTING(engine::String*, getRespinCountSpriteFrameNameFormat, getString,
                 engine::String::create("rivovurozevur/animations/stampede/%d.png"), "Game",
                 "RespinCountSpriteFrameNameFormat")
    /// Of the rhino, the dust and the sign.
    GAME_SETTING(engine::String*, getRespinDefaultAnimationTimelineName, getString, nullptr, "Game",
                 "RespinAnimationProperties", "RespinDefaultAnimationTimelineName")
    GAME_SOUND(getSound_RespinBirds, nullptr, "sound for respin birds")
    GAME_SOUND(getSound_RespinStampede, nullptr, "sound for respin stampede")
    GAME_SOUND(getSound_RespinWolf, nullptr, "sound for respin wolf")
    GAME_SOUND(getSound_RespinCounter, nullptr, "sound for respin counter")
    MACHINE_LAYER(StampedeAnimationsLayer, 22)
    RoundActions getRoundActions() override;
    bool needToProceedAnimation(int iteration) override;

    // ---- Symbols

    /// By the row of the symbol that stands in the first cell: the middle, the upper and the lower one.
    GAME_SETTING(engine::Array*, getIconBigStaticAnchorPoint, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "IconBigStaticAnchorPoint")
    GAME_SETTING(engine::Array*, getLowIconNames, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "LowIconNames")
    GAME_SETTING(engine::Array*, getLowIconPayRules, getArray, engine::Array::create(), "Game", "SlotMachine",
                 "LowIconPayRules")
    GAME_SETTING(engine::String*, getMultiplierAnimationFormatString, getString, engine::String::create(), "Game",
                 "MultiplierAnimationFormatString")
    GAME_SETTING(engine::String*, getScatterAppearedAnimation, getString, nullptr, "Game", "ScatterAppearedAnimation")
    const char* getLotteryName(int kind) const override;
    void updateLastLotteriesReceivedSprites() override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    engine::Node* createScatterAppearedAnimation() override;

    // ---- The win

    engine::Sprite* getLine(const WinningLine* line) override { return drawLine(line, {}); }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 6; }

    // ---- The game

    float getGoingCrazyModeSpeedFactor(int reel) const override {
        return 2 * ConfigurableSlotMachineBasedSceneLayer::getGoingCrazyModeSpeedFactor(reel);
    }
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    void stopRoundAnimation() override;

private:
    using Cell = std::pair<int, int>;
    void showPendingRhino();
    /// Those reels whose symbols are all wild.
    void showRhinosOfBoard();
    bool isWild(int reel, int row) const;
    /// The end of the longest line of rhinos; none for {-1, -1}.
    Cell findRhinoExpandingIndicator() const;
    engine::Sprite* placeBigSymbol(engine::Sprite* picture, const IconMask::Run& run, int row) const;
    engine::Sprite* cutByMachine(engine::Sprite* picture, engine::Point place) const;
    engine::Sprite* createHeartbeat(const engine::String* name);
    float startRespins();
    void showRespinCount(float);
    void stampede();
    bool frightenBirds();
    float showNewBoard();
    float endRespins();
    void showRespinEndPopup(float);

    StrongPointer<BaseLayer> runningRhinoLayer;
    BetLock betLock;
    SoundID rhinoLoop;
    Cell rhinoExpandingIndicator{-1, -1};
    TallSymbols bigSymbols;
};
