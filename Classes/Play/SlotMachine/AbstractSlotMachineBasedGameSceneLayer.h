#pragma once

#include "Classes/Play/GameSetting.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/SlotMachine/LineDrawer.h"
#include "Classes/Play/SlotMachine/SlotMachineLayer.h"

/// The kinds of symbols that do more than pay, as the result's queries number them.
namespace LotteryKind {
constexpr int Any = -1, Bonus = 0, Scatter = 1, WildCard = 2, Deleted = 3, DeletedWildCard = 4, Split = 5;
}

/// The base of all games with reels. It spins them when a round starts, stops them on the result, and shows on them
/// what has won.
///
/// Reels are counted from the left, rows from the lowest one. The server sends the symbols row by row from the top; the
/// scene turns that round once, in setLastLotteriesReceivedAndTheirSprites(). Positions are those in the machine.
class AbstractSlotMachineBasedGameSceneLayer : public QuellarGameSceneLayer,
                                               public LineDrawerDataSource,
                                               public LineDrawerLayerContainer,
                                               public LineDrawerDelegate,
                                               public virtual SlotMachineDataSource,
                                               public virtual SlotMachineDelegate {
public:
    // ---- The machine

    GAME_SETTING_OVERRIDE(int, getLinesCount, getInt, 0, "Game", "Line drawer", "amount of lines")
    GAME_SETTING_OVERRIDE(int, getReelsCount, getInt, 5, "Game", "Line drawer", "amount of reels")
    GAME_SETTING_OVERRIDE(int, getVisibleRowsCount, getInt, 3, "Game", "Line drawer", "amount of visible rows")
    GAME_SETTING(engine::Array*, getLineCoords, getArray, nullptr, "Game", "Line coordinates")
    virtual int getRowsCount() const { return getVisibleRowsCount(); }
    /// In the game layer, which is as large as the layout.
    virtual engine::Size getSlotMachineSize() const { return {}; }
    virtual engine::Point getSlotMachinePosition() const { return {}; }
    virtual engine::Size getIconSize() const { return getCellSize(); }
    engine::Size getCellSize() const;
    virtual engine::Rect getReelRect(int reel) const;
    /// The middle of a cell.
    virtual engine::Point getIconPosition(int reel, int row);
    /// Its lower left corner.
    engine::Point getFramePosition(int reel, int row) override;
    engine::Node* getSpinSwipeSensitiveNode() const override { return getSlotMachineLayer(); }

    // The cells of the machine, and whether they are seen.
    engine::Node* getContainerNode(int reel, int row) const;
    virtual void setContainerNodeVisible(int reel, int row, bool visible);
    void setContainerNodesVisible(const Pairs* cells, bool visible);
    void setAllContainerNodesVisible(bool visible);

    // ---- Layers, from the lowest one up; null before the GUI is there

    PLAIN_OBJECT(engine::Layer, GameLayer)  // the others lie in it
    PLAIN_OBJECT(::SlotMachineLayer, SlotMachineLayer)
    PLAIN_OBJECT(engine::Layer, LotteryAppearedAnimationLayer)
    PLAIN_OBJECT(engine::ColorLayer, MistLayer)  // null where the game has none
    PLAIN_OBJECT(engine::Layer, LineLayer)
    PLAIN_OBJECT(BaseLayer, IconLayer)
    PLAIN_OBJECT(engine::Layer, FrameLayer)
    PLAIN_OBJECT(::LineDrawer, LineDrawer)
    /// Those that lie over the machine and are as large.
    virtual engine::Array* getCustomSlotMachinePositionedLayers() const { return nullptr; }
    /// Those that keep their size where the screen has an inset.
    virtual engine::Array* getScalableLayers() const;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void setMistVisible(bool visible);

    // ---- Symbols

    engine::Array* getIconNames() const;
    virtual engine::Array* lazyIconNames() const = 0;
    /// Its place among the names; -1 for a name that isn't there.
    virtual int getIconTag(const engine::String* name) const;
    engine::String* getIconNameByTag(int tag) const;
    /// Of a symbol's cell.
    virtual int getIconZOrder(int /*tag*/) const { return 1; }
    virtual engine::String* getRandomIconName(int reel) const;
    engine::Sprite* getRandomIcon(int reel) { return getIcon(getRandomIconName(reel)); }
    /// An empty sprite where there is no picture.
    virtual engine::Sprite* getIcon(const engine::String* name) { return getIcon(name, true, 1); }
    virtual engine::Sprite* getIcon(const engine::String* name, bool sized, float scale);
    virtual engine::Sprite* getIcon(const engine::String* name, const engine::String* prefix, bool sized, float scale);
    virtual engine::Sprite* getIcon(int reel, int row);
    /// What the symbol's pictures and animations are named after; null for no symbol.
    virtual engine::String* getPictureName(const GameLottery* symbol) const;
    GAME_SETTING(engine::String*, getSharpIconNamePrefix, getString, nullptr, "Game", "icon name prefix")
    GAME_SETTING(engine::String*, getBlurredIconNamesPrefix, getString, nullptr, "Game", "BlurredIconNamesPrefix")
    /// Of the pictures: another one for a moment when they are blurred.
    virtual engine::String* getIconNamePrefix() const;
    /// Puts the symbol into the cell.
    void addIcon(engine::Node* cell, engine::Sprite* icon);
    virtual void containerZOrderChange(engine::Node* cell, int order);

    // ---- The result

    /// Null takes the result away.
    void setLastLotteriesReceivedAndTheirSprites(const engine::Array* symbols);
    virtual void updateLastLotteriesReceivedSprites();
    virtual engine::Array* getIconsFromLastLotteriesReceived() const;
    /// Reel by reel; empty before the first result.
    const engine::Array* getLastLotteriesReceived() const { return lastLotteriesReceived; }
    GameLottery* getLotteryFromTheLastLotteriesReceived(int reel, int row) const;
    virtual engine::Sprite* getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const;
    void setIconInTheLastLotteriesReceived(engine::Sprite* icon, int reel, int row);

    // Its cells with these symbols.
    Pairs* getCoordinates(int kind) const override { return getCoordinates(kind, getLotteryToDeleteFlag(kind)); }
    virtual Pairs* getCoordinates(int kind, bool toDeleteOnly) const;
    virtual Pairs* getCoordinates(const engine::String* name) const;
    /// On the reels of the longest win.
    Pairs* getCoordinatesOfLotteriesWithRewardType(const engine::String* type) const;
    bool isLotteryScatterWildCard(int reel, int row) const;
    // The result in the log: each cell, the grid by short names, and the lines' pay rules.
    virtual void printLastLotteriesReceivedA() const;
    virtual void printLastLotteriesReceivedB() const;
    virtual void printWinningLinesB() const;
    /// What the name has after the game's prefix; null for every symbol.
    virtual const char* getLotteryName(int kind) const;
    static bool getLotteryToDeleteFlag(int kind);

    // ---- Lines

    /// The cells of the whole line; null when they aren't known.
    virtual Pairs* getCoordinates(const WinningLine* line) const;
    virtual void generatePairsOfCoordinates();
    /// Of the lines from 1 on.
    const std::vector<StrongPointer<Pairs>>& getPairsOfCoordinates() const { return pairsOfCoordinates; }
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    engine::Array* getWinningLines() const override;
    virtual WinningLine* getWinningLine(int index) const;
    bool isSingleWinningLine() const override;
    virtual int getSequenceStartIndex(const WinningLine* line) const;
    virtual int getSequenceCounter(const WinningLine* line) const { return line->getSequenceCounter(); }
    /// The length of the longest win.
    virtual int howMuchInARow() const;
    virtual bool hasHighIconsInARowOf(int count) const;
    virtual bool isHighIcon(const engine::String* /*payRule*/) const { return false; }
    virtual Pairs* getActiveWildCardCoordinates() const;
    GAME_SETTING(bool, needBonusPayRuleCheck, getBool, false, "Game", "Line drawer", "need bonus pay rule check")
    GAME_SETTING(bool, needScatterPayRuleCheck, getBool, false, "Game", "Line drawer", "need scatter pay rule check")

    // ---- A round

    PLAIN_FLAG(Playing, false)      // until the result is there
    PLAIN_FLAG(Stopping, false)     // the player hurries the reels
    PLAIN_FLAG(StopClicked, false)  // in this round
    bool isResponseReceived() const { return responseReceived; }
    virtual void setResponseReceived(bool received) { responseReceived = received; }

    void willStartNewRound() override;
    void didStartNewRound() override;
    void didFinishStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void didFinishStoppingRoundAnimation() override;
    /// The player wants to see the result at once.
    void stop() override;
    /// Hurries the reels once the player wants it and the result is there.
    virtual void _stop();
    virtual void doCommonOperationsAfterSlotMachineStopped();
    virtual void doUncommonOperationsAfterSlotMachineStopped();
    virtual bool shouldNextRoundBeAnyKindOfFreeOrAutoplayRound() const;
    void stopAllAnimations() override;
    void pauseAnimations() override;
    void resumeAnimations(float = 0) override;

    // ---- What the machine asks and tells

    int slotMachineGetVisibleItemsNumber(::SlotMachineLayer*, int) override { return getRowsCount(); }
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    void slotMachineReelStartAccelerating(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStartFastStop(::SlotMachineLayer*, int reel) override;
    void slotMachineReelWillStop(::SlotMachineLayer*, int reel) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer*, int reel) override;
    void slotMachineStopped(::SlotMachineLayer*) override;

    // ---- Symbols that blur while their reel runs

    bool isPassingIconBlurred(int reel) const;
    enum BluringState {
        BluringStateNone = 0,
        BluringStateStart = 1,     // the reel gathers speed
        BluringStateProgress = 2,  // the result comes into view
        BluringStateFastStop = 4,
    };
    BluringState getIconBluringState(int reel) const;
    GAME_SETTING(bool, isEnableFadeInOutStates, getBool, true, "Game", "BluredIconsStates", "enableFadeInOutStates")
    GAME_SETTING(int, getNumberOfStartRandom, getInt, 12, "Game", "BluredIconsStates", "NumberOfStartRandom")
    GAME_SETTING(float, getIconBluredFadeDuration, getFloat, 0.2f, "Game", "BluredIconsStates",
                 "IconBluredFadeDuration")
    GAME_SETTING(int, getStartIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "StartIconBluredOpacity")
    GAME_SETTING(int, getEndsIconBluredOpacity, getInt, 128, "Game", "BluredIconsStates", "EndsIconBluredOpacity")
    // Seconds; the fade comes so long after the state has begun.
    virtual float getProgressDuration(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDelay(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDuration(int /*reel*/) const { return 0; }

    // ---- Effects of games, which have none here. Nodes are new ones, or null

    /// When the reel stops: an animation over each of its cells with the kind, and one sound.
    virtual void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound);
    virtual engine::Node* createLotteryAppearedAnimation(int kind);
    virtual engine::Node* createBonusAppearedAnimation() { return nullptr; }
    virtual engine::Node* createScatterAppearedAnimation() { return nullptr; }
    virtual engine::Node* createWildCardAppearedAnimation() { return nullptr; }
    virtual engine::Node* createRegularIconAppearedAnimation() { return nullptr; }
    virtual engine::Node* createBonusAnimation(int /*reel*/, int /*row*/) { return createBonusAnimation(); }
    virtual engine::Node* createBonusAnimation() { return nullptr; }
    virtual engine::Node* createScatterAnimation(int /*reel*/, int /*row*/) { return createScatterAnimation(); }
    virtual engine::Node* createScatterAnimation() { return nullptr; }
    virtual engine::Sprite* getFrameAnimationIcon(int /*reel*/, int /*row*/) { return nullptr; }
    virtual bool needWildCardAnimation() const { return false; }
    virtual void showWildCardAnimation() {}
    virtual float getWildCardAnimationDelay() const { return 0; }
    static engine::Size getScatterNodeSize() { return {10, 10}; }
    /// 0, 1, 2 and so on: so many.
    static std::vector<int> getNonNegativeIntegralSequence(int count);
    /// The same numbers, but `first` comes first.
    static std::vector<int> getRandomNumberSequenceWithFirstPredefined(int first, const std::vector<int>& numbers);
    /// The reel may bring what the player hopes for.
    virtual void startGoingCrazyAnimation(int reel);
    virtual void stopGoingCrazyAnimation() {}

    // ---- The win

    void showWinningLinesAnimation() override;
    void didFinishWinningLinesAnimation() override { QuellarGameSceneLayer::didFinishWinningLinesAnimation(); }
    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    void showFreeRoundsSummary() override;
    bool hasMultipleInARowWin() const override;
    void showMultipleInARowWinPopup() override;
    virtual int getSufficientSequenceCounterForMultipleInARowWin() const { return 5; }
    virtual engine::String* getMultipleInARowCouponName() const;
    virtual engine::String* getMultipleInARowAtlasDescriptorTag() const;
    virtual float getBonusAnimationDuration() const;
    virtual float getScatterAnimationDuration() const;
    virtual bool needToShowFramesDuringBonusAnimation() const { return true; }
    virtual bool needToShowFramesDuringScatterAnimation() const;

    // ---- What the line drawer asks and tells

    virtual void createLineDrawer();
    PLAIN_VALUE(bool, ClearSubstratesEnabled, true)
    PLAIN_VALUE(bool, HideMistEnabled, true)
    bool isClearSubstratesEnabled() override { return getClearSubstratesEnabled(); }
    bool isHideMistEnabled() override { return getHideMistEnabled(); }
    bool lineDrawerIsRoundPlaying() const override { return isPlaying(); }
    bool allowSkipBlinkingOnSingleWinningLineFeature() override;
    engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) override;
    engine::Action* lineDrawerGetBlink() override;
    bool needToProceedAnimation(int) override { return !shouldNextRoundBeAnyKindOfFreeOrAutoplayRound(); }
    bool needToAnimateIconsDuringAllWinningLinesAnimation() override;
    bool showForegroundAnimationForLottery(int kind) override;
    engine::Node* lineDrawerGetLineLayer() override { return getLineLayer(); }
    engine::Node* lineDrawerGetIconLayer() override { return getIconLayer(); }
    engine::Node* lineDrawerGetFrameLayer() override { return getFrameLayer(); }
    engine::Node* lineDrawerGetMistLayer() override { return getMistLayer(); }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;

    // ---- Sounds

    GAME_SOUND(getSoundWildCardAppeared, nullptr, "sound for wild card appeared")
    GAME_SOUND(getSoundBonusIconAppeared, nullptr, "sound for bonus icon appeared")
    GAME_SOUND(getSoundScatterIconAppeared, nullptr, "sound for scatter icon appeared")
    GAME_SOUND(getSoundWildCardAnimation, nullptr, "sound for wild card win")
    GAME_SOUND(getSoundBonusAnimation, nullptr, "sound for bonus win")
    GAME_SOUND(getSoundScatterAnimation, nullptr, "sound for scatter win")
    GAME_SOUND(getSoundStopRoundAnimation, nullptr, "sound for stop round animation")
    GAME_SOUND(getSoundGoingCrazy, nullptr, "sound for going crazy reel")
    GAME_SOUND(getSoundWin, nullptr, "sound for regular win")
    GAME_SOUND(getSoundMegaWin, nullptr, "sound for mega win")
    GAME_SOUND(getSoundBigWin, getSoundMegaWin(), "sound for big win")
    GAME_SOUND(getSoundMultipleInARow, nullptr, "sound for multiple in a row win")
    GAME_SOUND(getSoundAnimateAllWinningLines, getSoundWin(), "sound for all lines animation")
    GAME_SOUND(getSoundChooseScatter, nullptr, "sound for choose scatter")
    GAME_SOUND(getSoundScatterWelcome, nullptr, "sound for scatter welcome pop-up")
    GAME_SOUND(getSoundFreeRoundsSummary, nullptr, "sound for scatter summary pop-up")
    // One for each reel or symbol, by its number.
    GAME_SOUND(getSoundReelWillBounceFormat, nullptr, "sound for stop reel")
    GAME_SOUND(getSoundIconAnimationFormat, nullptr, "sound for icon win")
    virtual engine::String* getSoundReelWillBounce(int reel) const;
    virtual engine::String* getSoundIconAnimation(int number) const;
    virtual float getSoundBonusAnimationDelay() const { return 0; }

    // ---- The controls

    void increaseLines() override;
    void decreaseLines() override;
    void setPayTableVisible(bool visible) override;

    // ---- What the engine calls

    void createGUI() override;
    void deleteGUI() override;
    void onExit() override;
    void onEnterTransitionDidFinish() override;

protected:
    virtual ::SlotMachineLayer* createSlotMachine(int reelsCount) = 0;
    virtual void createLayers();
    virtual void addLayers();
    virtual void configureLayers();
    virtual int getMistOpacity() const;
    virtual bool shouldRestoreContainerNodesVisibilityOnEnterTranstition() const;

private:
    struct ReelState {
        bool isFinalIconRequested = true;
        BluringState blurring = BluringStateNone;
        double since = 0;
    };
    ReelState& stateOf(int reel);
    void enterBluringState(int reel, BluringState state);
    engine::Sprite* getPassingIcon(const engine::String* name, int reel);
    struct FadeWindow;
    void crossFade(engine::Sprite* icon, bool comes, const FadeWindow& window, float seconds);

    /// On the result, or on what was there before.
    void stopReels();
    void updateLines();
    void stopWinningLines();
    /// Over each of the cells, by createBonusAnimation() or its like.
    void showAnimations(int kind, engine::Node* (AbstractSlotMachineBasedGameSceneLayer::*create)(int, int));
    void finishBonusAnimation(float) { didFinishBonusAnimation(); }
    void finishScatterAnimation(float) { didFinishScatterAnimation(); }
    template <class Wanted>
    Pairs* selectCells(const Wanted& isWanted) const;

    StrongPointer<engine::Array> lastLotteriesReceived = engine::Array::create();
    StrongPointer<engine::Array> lastLotteriesReceivedSprites = engine::Array::create();
    std::vector<StrongPointer<Pairs>> pairsOfCoordinates;
    LazyWrapper<StrongPointer<engine::Array>> iconNames;
    std::vector<ReelState> reelStates;
    bool responseReceived = false;
    bool givesUpRound = false;
    bool blurredIconRequested = false;
};
