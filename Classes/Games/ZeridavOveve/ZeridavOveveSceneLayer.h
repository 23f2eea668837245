#pragma once

#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Games/ZeridavOveve/DerbyRace.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"
#include "Engine/Controls/MenuItem.h"

/// Derby Day. The player backs a rider before each race. Its end pays what was collected meanwhile, as many times as
/// his place is worth.
class ZeridavOveveSceneLayer : public ConfigurableSlotMachineBasedSceneLayer,
                               public LayoutPopupLayerCustomAndroidBackDelegate {
public:
    ZeridavOveveSceneLayer();
    DerbyRace& race;

    // ---- The player backs a rider

#define DERBY_POPUP(Type, read, missing, section, key) \
    GAME_SETTING(Type, get##key, read, missing, "Game", "Popup", section, #key)
    DERBY_POPUP(engine::String*, getString, nullptr, "RaceRestartPopup", RaceRestartPopupInterfaceFile)
    GAME_SOUND(getSoundRaceRestartPopup, nullptr, "sound for race restart popup")
    GAME_SOUND(getSoundAnnouncedHorseNameFormat, nullptr, "sound for announced horse name")
    GAME_SOUND(getSoundSelectHorse, nullptr, "sound for select horse")
    GAME_SOUND(getSoundStartRace, nullptr, "sound for start race")
    GAME_NODE(engine::MenuItem, ResetButton, LayerGame, "ResetButtonTagPath")
    void showHorseSelectionPopup(float = 0);
    void onClickResetButton(engine::Object*) { showHorseSelectionPopup(); }
    void closeSelection(engine::Object*);
    void horseSelected(engine::Object* item);
    /// The race begins with the server's answer.
    void horseSelectionPopupPicked(int rider);
    void onUpdateLotteryCardPropertiesResultReceived(PlayLotteryResult* result, engine::Dictionary*);
    void onRetry() override;
    void onCancel() override;
    void activateUI() override;
    void deactivateUI() override;

    // ---- The scoreboard counts what the race pays

    GAME_NODE(engine::Node, RaceScoreboardCCB, ForegroundLayer, "TagPaths", "RaceScoreboardCCB")
    GAME_NODE(engine::Label, RaceScoreboardLabel, ForegroundLayer, "TagPaths", "RaceScoreboardLabel")
    GAME_SETTING(float, getScoreboardValueIncreaseDuration, getFloat, 1, "Game", "RacingFeature",
                 "ScoreboardValueIncreaseDuration")
    void animateCashbackScoreboard();

    // ---- The end of a race, and its last section

    DERBY_POPUP(engine::String*, getString, nullptr, "ZeridavOveveRaceWinPopup", WinRaceEndPopupInterfaceFile)
    DERBY_POPUP(engine::String*, getString, nullptr, "ZeridavOveveRaceEndPopup", MiniRaceEndWinPopupInterfaceFile)
    DERBY_POPUP(float, getFloat, 1, "ZeridavOveveRaceEndPopup", MiniRaceWinIncreaseDuration)
    DERBY_POPUP(engine::Array*, getTagPath, nullptr, "ZeridavOveveRaceEndPopup", FormulaDynamicLabelsContainerTagPath)
    DERBY_POPUP(engine::String*, getString, nullptr, "ZeridavOveveRaceFinalSectionPopup",
                MiniRaceFinalSectionInterfaceFile)
    DERBY_POPUP(float, getFloat, 3.5f, "ZeridavOveveRaceFinalSectionPopup", FinalSectionWinIncreaseDuration)
    DERBY_POPUP(engine::String*, getString, nullptr, "PublishCoupons", RaceWinnerShareCouponName)
    DERBY_POPUP(engine::String*, getString, nullptr, "PublishCoupons", RaceWinnerPublishAtlasDescriptorTagFormat)
#undef DERBY_POPUP
    GAME_SETTING(float, getShowPopupDelayIfWin, getFloat, 1.8f, "Game", "ShowPopupDelayIfWin")
    GAME_SOUND(getSoundYouWinRacePopup, nullptr, "sound for you win race popup")
    GAME_SOUND(getSoundEndWinRacePopup, nullptr, "sound for end win race popup")
    void handleRespinSummary() override;
    void didHandleRespinSummary() override;
    void showWinRacePopup(float = 0);
    void showRaceEndWinPopup(float = 0);
    void updateWinFieldOnGameEnd(float = 0);
    void closeFinishRacePopup(engine::Object*);
    void showRaceFinalSectionPopupOnGameOpened();
    /// Each popup, whatever has closed it.
    void androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) override;

    // ---- Rounds

    void updateGUI() override;
    void didFinishStartNewRound() override;
    void doUncommonOperationsAfterSlotMachineStopped() override;
    void didHandleIncompleteRound(bool skipped) override;
    void onEnterTransitionDidFinish() override;

private:
    /// Null where the file is missing. Where the player has to choose, the back key doesn't close it.
    LayoutPopupLayerCustomAndroidBack* showPopup(const engine::String* interfaceFile, bool needsChoice = false);
    /// A node of a popup, by its key in that section; null where there is none.
    engine::Node* findInPopup(const LayoutPopupLayer* popup, const char* section, const char* key) const;
    void bindInPopup(const LayoutPopupLayer* popup, engine::Node* button, engine::ObjectSelector action);
    void showFinishPopup(const engine::String* interfaceFile, const char* section, const engine::String* sound);
    bool isInFinalSection() const;
    void sendPick();
    void takeRaceState(const PlayerZoneData* answer);
    void moveRidersLater(float) { race.moveRiders(); }
    engine::String* formatPayout(double value);

    StrongPointer<CollectedCashback> scoreboard;
    CashbackPayout payout;
    WeakPointer<LayoutPopupLayerCustomAndroidBack> selectionPopup;
    WeakPointer<LayoutPopupLayerCustomAndroidBack> finishPopup;
    WeakPointer<LayoutPopupLayerCustomAndroidBack> finalSectionPopup;
    int pickedRider = -1;  // until the server has answered
    bool isSummaryOpen = false;
    bool finalSectionPopupShown = false;  // in this race
    bool startRaceSoundPending = false;

public:
    // ==== ZeridavOveveReels.cpp
    //
    // The derby's reels. Each belongs to a rider, whose symbol has the reel's colour and gallops as soon as it stands.
    // One that has landed on a hurdle falls.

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

    bool hasKisses() const override { return true; }
    void showWinningLinesAnimation() override;
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundWin(); }
    engine::Sprite* getLine(const WinningLine*) override { return engine::Sprite::create(); }
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override { return isRacer(reel, row); }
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
