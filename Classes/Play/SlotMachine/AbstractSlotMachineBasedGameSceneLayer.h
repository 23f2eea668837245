#pragma once

#include <map>
#include <optional>

#include "Classes/GUI/SlotMachine/SlotMachineLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/SlotMachine/LineDrawer.h"
#include "Classes/Play/SlotMachine/LineDrawerProtocols.h"
#include "Classes/Play/SlotMachine/PassingSymbolsBlur.h"
#include "Classes/Play/SlotMachine/SymbolGrid.h"

/// The kinds of symbols that do more than pay, as the result's queries number them.
namespace LotteryKind {
constexpr int Any = -1, Bonus = 0, Scatter = 1, WildCard = 2, Deleted = 3, DeletedWildCard = 4, Split = 5;
}

/// The base of all games with reels. It spins them when a round starts, stops them on the result, and shows on them
/// what has won.
///
/// The subjects follow one another below, each with a source of its own in Scene/:
///
/// | subject | source |
/// |---|---|
/// | sounds | SlotSounds.cpp |
/// | reels, cells and layers | SlotGrid.cpp |
/// | names, pictures and blur of symbols | SlotSymbols.cpp |
/// | the result, and symbols in it | SlotResult.cpp |
/// | symbols that become others | SlotChanges.cpp |
/// | pay lines and their presentation | SlotLines.cpp |
/// | effects of special symbols and long wins | SlotEffects.cpp |
/// | where the settings stand in the configuration | SlotSettings.cpp |
class AbstractSlotMachineBasedGameSceneLayer : public QuellarGameSceneLayer,
                                               public LineDrawerDataSource,
                                               public virtual SlotMachineDataSource,
                                               public virtual SlotMachineDelegate,
                                               public LineDrawerLayerContainer,
                                               public LineDrawerDelegate {
public:
    AbstractSlotMachineBasedGameSceneLayer();
    ~AbstractSlotMachineBasedGameSceneLayer() override;

    PLAIN_FLAG(Playing, false)      // until the result is there
    PLAIN_FLAG(Stopping, false)     // the player hurries the reels
    PLAIN_FLAG(StopClicked, false)  // in this round
    bool lineDrawerIsRoundPlaying() const override { return isPlaying(); }
    bool isResponseReceived() const { return responseReceived; }
    virtual void setResponseReceived(bool received) { responseReceived = received; }

    void didStartNewRound() override;
    void didFinishStartNewRound() override;
    void stopRoundAnimation() override;
    void giveUpRound() override;
    void didFinishStoppingRoundAnimation() override;
    /// The player wants to see the result at once.
    void stop() override;
    /// Hurries the reels once the player wants it and the result is there.
    void _stop();
    virtual void doCommonOperationsAfterSlotMachineStopped();
    virtual void doUncommonOperationsAfterSlotMachineStopped();
    void showFreeRoundsSummary() override;

    void slotMachineReelWillStop(::SlotMachineLayer*, int reel) override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer*, int reel) override;
    void slotMachineStopped(::SlotMachineLayer*) override;

    void createGUI() override;
    void onEnterTransitionDidFinish() override;

protected:
    virtual bool shouldRestoreContainerNodesVisibilityOnEnterTranstition() const;

private:
    /// On the result, or on what was there before.
    void stopReels();

    bool responseReceived = false;
    bool givesUpRound = false;

public:
    // ==== SlotSounds.cpp
    //
    // What a game with reels sounds like: names of files, from its configuration. Null is silent.

    // -- Reels

    DECLARE_SETTING(engine::String*, getSoundStopRoundAnimation)
    DECLARE_SETTING_FIXED(engine::String*, getSoundReelWillBounceFormat)
    /// One for each reel, by its number.
    virtual engine::String* getSoundReelWillBounce(int reel) const;
    DECLARE_SETTING(engine::String*, getSoundGoingCrazy)
    DECLARE_SETTING_FIXED(engine::String*, getSoundWildCardAppeared)
    DECLARE_SETTING_FIXED(engine::String*, getSoundBonusIconAppeared)
    DECLARE_SETTING_FIXED(engine::String*, getSoundScatterIconAppeared)

    // -- Wins

    DECLARE_SETTING_FIXED(engine::String*, getSoundWin)
    DECLARE_SETTING_FIXED(engine::String*, getSoundMegaWin)
    DECLARE_SETTING_FIXED(engine::String*, getSoundBigWin)
    DECLARE_SETTING_FIXED(engine::String*, getSoundMultipleInARow)
    DECLARE_SETTING(engine::String*, getSoundAnimateAllWinningLines)
    DECLARE_SETTING_FIXED(engine::String*, getSoundIconAnimationFormat)
    /// One for each symbol, by its number.
    engine::String* getSoundIconAnimation(int number) const;
    DECLARE_SETTING_FIXED(engine::String*, getSoundWildCardAnimation)

    // -- Bonus games and free rounds

    DECLARE_SETTING(engine::String*, getSoundBonusAnimation)
    virtual float getSoundBonusAnimationDelay() const { return 0; }
    DECLARE_SETTING(engine::String*, getSoundScatterAnimation)
    DECLARE_SETTING_FIXED(engine::String*, getSoundChooseScatter)
    DECLARE_SETTING_FIXED(engine::String*, getSoundScatterWelcome)
    DECLARE_SETTING_FIXED(engine::String*, getSoundFreeRoundsSummary)

protected:
    /// All effects.
    static void silence();

public:
    // ==== SlotGrid.cpp
    //
    // Where the reels and their cells are, and the layers over them. Reels are counted from the left, rows from the
    // lowest one. Positions are those in the machine.

    DECLARE_SETTING_OVERRIDE(int, getLinesCount)
    DECLARE_SETTING_OVERRIDE(int, getReelsCount)
    DECLARE_SETTING_OVERRIDE(int, getVisibleRowsCount)
    virtual int getRowsCount() const { return getVisibleRowsCount(); }
    int slotMachineGetVisibleItemsNumber(::SlotMachineLayer*, int) override { return getRowsCount(); }

    // -- Places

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

    // -- The cells of the machine, and whether they are seen

    engine::Node* getContainerNode(int reel, int row) const;
    virtual void setContainerNodeVisible(int reel, int row, bool visible);
    void setContainerNodesVisible(const Pairs* cells, bool visible);
    void setAllContainerNodesVisible(bool visible);

    // -- Layers, from the lowest one up; null before the GUI is there

    PLAIN_OBJECT(engine::Layer, GameLayer)  // the others lie in it
    PLAIN_OBJECT(::SlotMachineLayer, SlotMachineLayer)
    PLAIN_OBJECT(engine::Layer, LotteryAppearedAnimationLayer)
    PLAIN_OBJECT(engine::ColorLayer, MistLayer)  // null where the game has none
    PLAIN_OBJECT(engine::Layer, LineLayer)
    PLAIN_OBJECT(BaseLayer, IconLayer)
    PLAIN_OBJECT(engine::Layer, FrameLayer)
    /// Those that lie over the machine and are as large.
    virtual engine::Array* getCustomSlotMachinePositionedLayers() const { return nullptr; }
    /// Those that keep their size where the screen has an inset.
    virtual engine::Array* getScalableLayers() const;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void setMistVisible(bool visible);
    void setPayTableVisible(bool visible) override;

protected:
    virtual ::SlotMachineLayer* createSlotMachine(int reelsCount) = 0;
    virtual void createLayers();
    virtual void addLayers();
    virtual void configureLayers();
    int getMistOpacity() const;

public:
    // ==== SlotSymbols.cpp
    //
    // The symbols of a game with reels: their names, their pictures, and how they pass by.

    // -- Names

    engine::Array* getIconNames() const;
    virtual engine::Array* lazyIconNames() const = 0;
    /// Its place among the names; -1 for a name that isn't there.
    virtual int getIconTag(const engine::String* name) const;
    engine::String* getIconNameByTag(int tag) const;
    virtual engine::String* getRandomIconName(int reel) const;

    // -- Pictures; an empty sprite where there is none

    virtual engine::Sprite* getIcon(const engine::String* name) { return getIcon(name, true, 1); }
    virtual engine::Sprite* getIcon(const engine::String* name, bool sized, float scale);
    virtual engine::Sprite* getIcon(const engine::String* name, const engine::String* prefix, bool sized, float scale);
    engine::Sprite* getRandomIcon(int reel) { return getIcon(getRandomIconName(reel)); }
    DECLARE_SETTING_FIXED(engine::String*, getSharpIconNamePrefix)
    DECLARE_SETTING_FIXED(engine::String*, getBlurredIconNamesPrefix)
    /// Of the pictures: another one for a moment when they are blurred.
    engine::String* getIconNamePrefix() const;

    // -- In the machine's cells

    /// Puts the symbol into the cell.
    void addIcon(engine::Node* cell, engine::Sprite* icon);
    /// Of a symbol's cell.
    virtual int getIconZOrder(int /*tag*/) const { return 1; }
    void containerZOrderChange(engine::Node* cell, int order);
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;

    // -- They blur while their reel runs

    bool isPassingIconBlurred(int reel) const;
    BluringState getIconBluringState(int reel) const { return blur.getState(reel); }
    DECLARE_SETTING_FIXED(bool, isEnableFadeInOutStates)
    DECLARE_SETTING_FIXED(int, getNumberOfStartRandom)
    DECLARE_SETTING_FIXED(float, getIconBluredFadeDuration)
    DECLARE_SETTING_FIXED(int, getStartIconBluredOpacity)
    DECLARE_SETTING_FIXED(int, getEndsIconBluredOpacity)
    // Seconds; the fade comes so long after the state has begun.
    virtual float getProgressDuration(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDelay(int /*reel*/) const { return 0; }
    virtual float getIconBlurFadeDuration(int /*reel*/) const { return 0; }
    void slotMachineReelStartAccelerating(::SlotMachineLayer*, int reel) override;
    void slotMachineReelStartFastStop(::SlotMachineLayer*, int reel) override;
    void willStartNewRound() override;

protected:
    /// The result comes into view.
    void showBlurProgress(int reel);

private:
    engine::Sprite* getPassingIcon(const engine::String* name, int reel);

    LazyWrapper<StrongPointer<engine::Array>> iconNames;
    PassingSymbolsBlur blur;
    bool blurredIconRequested = false;

public:
    // ==== SlotResult.cpp
    //
    // The result on which the reels stop: its symbols, and where there are those of a name or kind. The server sends
    // the symbols row by row from the top; the scene turns that round once, in
    // setLastLotteriesReceivedAndTheirSprites().

    /// Null takes the result away.
    void setLastLotteriesReceivedAndTheirSprites(const engine::Array* symbols);
    virtual engine::Array* getIconsFromLastLotteriesReceived() const;
    /// Reel by reel; empty before the first result.
    const engine::Array* getLastLotteriesReceived() const { return getGrid().getSymbols(); }
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // -- A cell

    GameLottery* getLotteryFromTheLastLotteriesReceived(int reel, int row) const { return getGrid().at(reel, row); }
    bool isLotteryScatterWildCard(int reel, int row) const;
    /// What the symbol's pictures and animations are named after; null for no symbol.
    virtual engine::String* getPictureName(const GameLottery* symbol) const;
    virtual engine::Sprite* getIconFromTheLastLotteriesReceivedSprites(int reel, int row) const;
    void setIconInTheLastLotteriesReceived(engine::Sprite* icon, int reel, int row);

    // -- The cells with these symbols

    Pairs* getCoordinates(int kind) const override { return getCoordinates(kind, getLotteryToDeleteFlag(kind)); }
    virtual Pairs* getCoordinates(int kind, bool toDeleteOnly) const;
    virtual Pairs* getCoordinates(const engine::String* name) const;
    Pairs* getCoordinatesOfLotteriesWithName(const engine::String* name) const { return getCoordinates(name); }
    /// On the reels of the longest win.
    Pairs* getCoordinatesOfLotteriesWithRewardType(const engine::String* type) const;
    /// What the name has after the game's prefix; null for every symbol.
    virtual const char* getLotteryName(int kind) const;
    static bool getLotteryToDeleteFlag(int kind);

    // -- In the log: each cell, and the grid by short names

    void printLastLotteriesReceivedA() const;
    void printLastLotteriesReceivedB() const;

protected:
    SymbolGrid& getGrid() const;

private:
    mutable std::optional<SymbolGrid> grid;
    StrongPointer<engine::Array> lastLotteriesReceivedSprites = engine::Array::create();

public:
    // ==== SlotChanges.cpp
    //
    // Symbols that become others in their cells. Result, picture and cell change in one step, so that later actions,
    // lines and effects all see the new symbol. Some results bring the old symbols, and the game changes them. Others
    // bring the new ones already: their cells are disguised until the game reveals them.

    // -- Symbols that change

    void changeSymbol(int reel, int row, engine::String* name);
    void changeSymbols(const Pairs* cells, engine::String* name);
    /// When their animation has come so far; at the latest when the round goes on to its wins.
    void changeSymbolsLater(const Pairs* cells, engine::String* name, float seconds);
    /// Those that the server has marked for it.
    Pairs* getCellsToTurnWild() const;
    /// Where several symbols change some of the cells each: the cells of one of them, by its number from 0 on. The last
    /// one takes what is left over.
    static Pairs* getShareOf(const Pairs* cells, int number, int count);

    // -- Symbols in disguise

    /// The name of the symbol that the cell shows at first: an empty one for nothing, null for its own symbol. Asked
    /// once for each result.
    virtual engine::String* getDisguise(int reel, int row) const;
    Pairs* getDisguisedCells() const;
    void revealSymbols(const Pairs* cells);
    /// As with changeSymbolsLater().
    void revealSymbolsLater(const Pairs* cells, float seconds);

    virtual engine::Sprite* getIcon(int reel, int row);
    virtual void updateLastLotteriesReceivedSprites();

protected:
    /// All that still waits.
    void finishSymbolChanges();

private:
    struct Change;
    void scheduleChange(const Pairs* cells, engine::String* name, float seconds);
    void carryOut(engine::Object* change);
    void showSymbol(int reel, int row);

    std::vector<StrongPointer<Change>> pendingChanges;
    std::map<Pairs::Pair, StrongPointer<engine::String>> disguises;

public:
    // ==== SlotLines.cpp
    //
    // The pay lines, those of them that win, and their presentation by the line drawer.

    // -- All lines

    DECLARE_SETTING(engine::Array*, getLineCoords)
    void generatePairsOfCoordinates();
    /// Of the lines from 1 on.
    const std::vector<StrongPointer<Pairs>>& getPairsOfCoordinates() const { return pairsOfCoordinates; }
    void increaseLines() override;
    void decreaseLines() override;

    // -- The lines that win

    engine::Array* getWinningLines() const override;
    WinningLine* getWinningLine(int index) const;
    bool isSingleWinningLine() const override;
    void printWinningLinesB() const;
    /// The cells of the whole line; null when they aren't known.
    virtual Pairs* getCoordinates(const WinningLine* line) const;
    Pairs* getCoordinatesOfIconsToHighlight(const WinningLine* line) const override;
    DECLARE_SETTING_FIXED(bool, needBonusPayRuleCheck)
    DECLARE_SETTING_FIXED(bool, needScatterPayRuleCheck)

    // -- How many symbols win in a row

    int getSequenceStartIndex(const WinningLine* line) const;
    virtual int getSequenceCounter(const WinningLine* line) const { return line->getSequenceCounter(); }
    /// The length of the longest win.
    int howMuchInARow() const override;
    virtual bool hasHighIconsInARowOf(int count) const;
    virtual bool isHighIcon(const engine::String* /*payRule*/) const { return false; }
    // On the reels of the longest win.
    virtual Pairs* getActiveWildCardCoordinates() const;

    // -- The line drawer

    PLAIN_OBJECT(::LineDrawer, LineDrawer)
    virtual void createLineDrawer();
    PLAIN_VALUE(bool, ClearSubstratesEnabled, true)
    PLAIN_VALUE(bool, HideMistEnabled, true)
    bool isClearSubstratesEnabled() override { return getClearSubstratesEnabled(); }
    bool isHideMistEnabled() override { return getHideMistEnabled(); }
    bool allowSkipBlinkingOnSingleWinningLineFeature() override;
    engine::Sprite* lineDrawerGetIcon(const Pairs* cells, bool animated) override;
    virtual engine::Sprite* getFrameAnimationIcon(int /*reel*/, int /*row*/) { return nullptr; }
    engine::Action* lineDrawerGetBlink() override;
    bool needToProceedAnimation(int) override { return !shouldNextRoundBeAnyKindOfFreeOrAutoplayRound(); }
    bool needToAnimateIconsDuringAllWinningLinesAnimation() override;
    bool showForegroundAnimationForLottery(int kind) override;
    engine::Node* lineDrawerGetLineLayer() override { return getLineLayer(); }
    engine::Node* lineDrawerGetIconLayer() override { return getIconLayer(); }
    engine::Node* lineDrawerGetFrameLayer() override { return getFrameLayer(); }
    engine::Node* lineDrawerGetMistLayer() override { return getMistLayer(); }
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;

    // -- Symbols under their animations

    /// Whether the animation takes the symbol's place as long as it shows.
    virtual bool shouldHideSymbolUnderAnimation(int /*reel*/, int /*row*/) const { return false; }
    /// Until the line drawer clears.
    void hideSymbolUnderAnimation(int reel, int row);
    void showAllIcons(float = 0) { setAllContainerNodesVisible(true); }
    void willClearLineDrawer() override;

    // -- When the lines show

    void showWinningLinesAnimation() override;
    void didFinishWinningLinesAnimation() override { QuellarGameSceneLayer::didFinishWinningLinesAnimation(); }
    bool shouldNextRoundBeAnyKindOfFreeOrAutoplayRound() const;
    void stopAllAnimations() override;
    void pauseAnimations() override;
    void resumeAnimations(float = 0) override;
    void deleteGUI() override;
    void onExit() override;
    void stopWinningLines();

private:
    void updateLines();

    std::vector<StrongPointer<Pairs>> pairsOfCoordinates;
    bool hidesSymbols = false;

public:
    // ==== SlotEffects.cpp
    //
    // What a game shows when special symbols land or win, and for long wins. Nodes are new ones, or null: games
    // without a class of their own have none.

    // -- Special symbols have landed

    /// When the reel stops: an animation over each of its cells with the kind, and one sound.
    virtual void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound);
    engine::Node* createLotteryAppearedAnimation(int kind);
    virtual engine::Node* createBonusAppearedAnimation() { return nullptr; }
    virtual engine::Node* createScatterAppearedAnimation() { return nullptr; }
    virtual engine::Node* createWildCardAppearedAnimation() { return nullptr; }
    engine::Node* createRegularIconAppearedAnimation() { return nullptr; }
    /// The reel may bring what the player hopes for.
    virtual void startGoingCrazyAnimation(int reel);
    virtual void stopGoingCrazyAnimation() {}

    // -- They win

    void showBonusAnimation() override;
    void didFinishBonusAnimation() override;
    virtual engine::Node* createBonusAnimation(int /*reel*/, int /*row*/) { return createBonusAnimation(); }
    virtual engine::Node* createBonusAnimation() { return nullptr; }
    virtual float getBonusAnimationDuration() const;
    virtual bool needToShowFramesDuringBonusAnimation() const { return true; }

    void showScatterAnimation() override;
    void didFinishScatterAnimation() override;
    virtual engine::Node* createScatterAnimation(int /*reel*/, int /*row*/) { return createScatterAnimation(); }
    virtual engine::Node* createScatterAnimation() { return nullptr; }
    virtual float getScatterAnimationDuration() const;
    virtual bool needToShowFramesDuringScatterAnimation() const;

    virtual bool needWildCardAnimation() const { return false; }
    virtual void showWildCardAnimation() {}
    virtual float getWildCardAnimationDelay() const { return 0; }

    // -- Many symbols win in a row

    bool hasMultipleInARowWin() const override;
    void showMultipleInARowWinPopup() override;
    virtual int getSufficientSequenceCounterForMultipleInARowWin() const { return 5; }

    // -- By lot

    /// 0, 1, 2 and so on: so many.
    static std::vector<int> getNonNegativeIntegralSequence(int count);
    /// The others follow in their order.
    static std::vector<int> getRandomNumberSequenceWithFirstPredefined(int first, const std::vector<int>& numbers);
    static engine::Size getScatterNodeSize() { return {10, 10}; }

private:
    /// Over each of the cells, by createBonusAnimation() or its like.
    void showAnimations(int kind, engine::Node* (AbstractSlotMachineBasedGameSceneLayer::*create)(int, int));
    void finishBonusAnimation(float) { didFinishBonusAnimation(); }
    void finishScatterAnimation(float) { didFinishScatterAnimation(); }
};
