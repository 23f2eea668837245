#pragma once

#include "Classes/Games/Shared/StickyReels.h"
#include "Classes/Play/SlotMachine/ClassicSlotMachineSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"

/// A classic game whose wild cards may spread over their reels, which stay wild for some rounds. Whoever wins free
/// rounds stops a frame that runs over the reels, and gets one more wild reel for them.
///
/// The server decides all of it: the zone's data has a number for each reel, which isn't 0 as long as the reel is wild,
/// and -1 for the one of the free rounds. Meanwhile the bet can't be raised above that of the last round.
class StickyReelsSceneLayer : public ClassicSlotMachineSceneLayer {
public:
    StickyReelsSceneLayer() : betLock(this, sticky.betNotice, [this] { return areThereAnyActiveStickyWildReels(); }) {}
    bool init(GameController* controller) override;

    // ---- Which reels are wild

    /// The lowest number for a reel without one.
    long long getStickyWildValue(int reel) const;
    bool isReelStickyWild(int reel) const;
    bool isReelNewStickyWild(int reel) const { return getStickyWildValue(reel) == -1; }
    bool wasReelStickyWild(int reel) const;
    bool areThereAnyActiveStickyWildReels() const;
    /// The first reel of the free rounds, or -1.
    int getScatterStickyWildPosition() const;

    // ---- Their pictures. Children have the reel's number as tag

    MACHINE_LAYER(WildCardAnimationLayer, 13)
    MACHINE_LAYER(StickyWildReelForegroundLayer, 22)
    void showWildReel(int reel, bool withForeground);
    void recoverStickyWildState();
    engine::Sprite* createWildReelSprite(int reel) const;
    /// Over the wild reel: the layout "…_sticky_wild_reel_foreground_animation" of the game.
    virtual engine::Node* createStickyWildReelForegroundNode(int reel);

    // ---- Wild cards that spread when the reels stand

    bool needWildCardAnimation() const override;
    void showWildCardAnimation() override;
    virtual engine::Node* createWildCardAnimation(int reel, int row);
    /// Seconds until the round goes on.
    float getWildCardAnimationDelay() const override;

    // ---- The reel picker

    void handleScatter() override;
    void showReelPicker();
    void stopReelPicker(engine::Object* = nullptr);

    // ---- The bet

    void increaseBet() override;
    void pressMaxBetButton() override;
    void activateUI() override;
    void onEnter() override;

    // ---- The logo and its hints

    enum class Info { Nothing = -1, Logo, FirstHint, SecondHint };
    void setInfo(Info info);
    void setInfoLayerVisible(bool visible) override;

    // ---- The course of a round

    void willStartNewRound() override;
    void didStartNewRound() override;
    void didStartFreeRound() override;
    void didFinishStoppingRoundAnimation() override;
    void showFreeRoundsSummary() override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    bool willReelGoCrazy(int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    // ---- The lines of a win: where they cross a wild reel, all of it shines

    std::vector<int> getIndicesOfReelsToHighlight(const WinningLine* line) override;
    std::vector<int> getIndicesOfReelsToHighlightForAllLines() override;
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    engine::Sprite* getReelFrame(int line) override;

    int getMaxLengthFormulaWinValueForSingleRound() const override { return 14; }
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;

protected:
    void createLayers() override;
    void configureLayers() override;
    /// In the middle of the reel, and with its number as tag.
    void placeOnReel(engine::Node* node, int reel) const;

private:
    const PlayerZoneData* getStickyWildData() const;
    /// Whether the wild card covers the cell now.
    bool isCellWild(int reel, int row) const;
    bool isFullOfWildCards(int reel) const;

    bool doReelNeedToClearStickyWildState(int reel);
    void prepareReelToClearStickyWildState(int reel);
    void prepareReelsToClearStickyWildStateIfNeedTo();
    void updatePreviousStickyWildValues();
    void showStickyWildReelForegroundAnimationIfNeedTo();
    engine::String* getWildCardName() const;
    void finishWildCardAnimation(float);

    void populateWildReelsForPicking();
    void startRunningFrameAnimation();
    engine::Sprite* getWildReelPickerFrame();
    void movePickerFrameTo(int reel);
    void moveWildPickerFrame(float = 0);
    void setReelPickerVisible(bool visible);
    /// False when there is no such button.
    bool setReelPickerStopButtonTarget();
    void showStickyWildReelForScatterRounds();
    void didShowStickyWildReelForScatterRounds(float);

    Info takeInfoTurn();

    StickyReels sticky;
    BetLock betLock;
    std::vector<long long> previousStickyWildValues;
    StrongPointer<engine::Layer> reelPickerInfoLayer;
    StrongPointer<engine::Sprite> wildReelPickerFrame;
    int wildReelPickerFramePosition = 0;
    bool isPicking = false;
    SoundID pickerSound;
};
