#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The derby's reels. Each belongs to a rider, whose symbol has the reel's colour and gallops as soon as it stands. One
/// that has landed on a hurdle falls.
class ZeridavOveveReelsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
#define DERBY_REELS(Type, read, missing, key) GAME_SETTING(Type, get##key, read, missing, "Game", "SlotMachine", #key)
    /// The reels' colours, which pictures and timelines are named after.
    DERBY_REELS(engine::Array*, getArray, engine::Array::create(), ColorsToReelsAssociation)
    DERBY_REELS(engine::String*, getString, nullptr, RacerIconName)
    DERBY_REELS(engine::String*, getString, engine::String::create(), ShadowedRacerIconSuffix)
    // Formats with the colour: the symbol, the film that it gallops in, the one of a winning line, and one on a hurdle.
    DERBY_REELS(engine::String*, getString, nullptr, ColoredRacerIconNameFormat)
    DERBY_REELS(engine::String*, getString, nullptr, ColoredRacerIconAnimatedDefaultFormat)
    DERBY_REELS(engine::String*, getString, nullptr, ColoredRacerIconAnimatedWinFormat)
    DERBY_REELS(engine::String*, getString, nullptr, ColoredRacerObstacleAnimatedFormat)
    /// Of hurdles; also their picture's name.
    DERBY_REELS(engine::String*, getString, nullptr, LotteryRewardTypeBlockingPattern)
    DERBY_REELS(engine::Size, getSize, engine::Size(), SlotMachineLayerBoundsClipInsets)
#undef DERBY_REELS
    GAME_SETTING(float, getOuchSoundPlayDelay, getFloat, 0.4f, "Game", "OuchSoundPlayDelay")
    GAME_SOUND(getSoundHorseOuch, nullptr, "sound for horse ouch")

    /// The name of the reel's colour, filled into a format; null where one of them is missing.
    engine::String* colored(const engine::String* format, int reel) const;
    bool isRacer(int reel, int row) const;
    bool isHurdle(int reel, int row) const;

    // ---- Symbols

    engine::String* getRandomIconName(int reel) const override;
    engine::Sprite* getIcon(int reel, int row) override;
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    int getIconTag(const engine::String* name) const override;
    int getIconZOrder(int tag) const override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // ---- Rounds

    void createGUI() override;
    void didStartNewRound() override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- Wins

    bool hasKisses() const override {
        return true;
    }
    void showWinningLinesAnimation() override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override {
        return getSoundWin();
    }
    engine::Sprite* getLine(const WinningLine*) override {
        return engine::Sprite::create();
    }
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override {
        return isRacer(reel, row);
    }
    engine::Node* createBonusAnimation() override;
    void showBonusAnimation() override;

private:
    static constexpr int racerTag = 200;

    /// From its first frame on; null for a symbol without one.
    engine::Sprite* createFilm(const engine::String* name, int framesPerSecond, unsigned repeats);
    void showRacers(int reel);
    void clearFilms();
    /// Those of the first reel.
    void shadeRacers(bool shaded);

    std::vector<int> firstRacerRows;  // by reel, before the first round
    bool allLinesShown = false;       // in this round
    bool ouchSoundPlayed = false;
};
