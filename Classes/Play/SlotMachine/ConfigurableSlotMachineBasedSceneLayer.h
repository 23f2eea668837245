#pragma once

#include <set>

#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Play/SlotMachine/GamePart.h"
#include "Classes/Play/SlotMachine/IconMask.h"
#include "Classes/Play/SlotMachine/RoundActions.h"
#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"
#include "Classes/Utils/Sound/SoundID.h"
#include "Engine/Actions/ValueActions.h"

/// A layer over the machine, made when it is first asked for: `MACHINE_LAYER(SubstrateLayer, 1)` declares
/// getSubstrateLayer(), and onSubstrateLayerCreated() for whoever derives from the class. What the class itself does
/// with the new `layer` can follow: `MACHINE_LAYER(CoinsLayer, 9, layer->setClipsToBounds(true))`.
#define MACHINE_LAYER(Name, order, ...)                               \
    virtual engine::Layer* get##Name() {                              \
        if (!made##Name) {                                            \
            made##Name = createMachineLayer(order);                   \
            [[maybe_unused]] engine::Layer* const layer = made##Name; \
            __VA_ARGS__;                                              \
            on##Name##Created(made##Name);                            \
        }                                                             \
        return made##Name;                                            \
    }                                                                 \
    virtual void on##Name##Created(engine::Layer*) {}                 \
                                                                      \
private:                                                              \
    StrongPointer<engine::Layer> made##Name;                          \
                                                                      \
public:

namespace engine {
struct FontDefinition;
}

/// The animation of a symbol.
struct IconAnimationAssociationData {
    StrongPointer<engine::String> framePathFormat;  // with a place for the number, from 1 on
    int framesCount = 0;
    bool isIgnored = false;  // on winning lines
};

class LayoutPopupLayer;
enum class CCBMegaWinEvolutionStage;

/// A game whose look comes from its configuration. Without a class of its own such a game is this one. Features that
/// only some games have are parts; see GamePart.
///
/// The subjects follow one another below, each with a source of its own in Scene/:
///
/// | subject | source |
/// |---|---|
/// | how long reels spin, and what is heard meanwhile | SpinningReels.cpp |
/// | symbols, sizes and places | ConfiguredReels.cpp |
/// | round actions and matrix states | RoundActions.cpp |
/// | how the lines of a win show, and what they sound like | ConfiguredLines.cpp |
/// | lines that are drawn | DrawnLines.cpp |
/// | animations of symbols and frames | AnimatedSymbols.cpp |
/// | effects of symbols that land, by their names | LandedSymbols.cpp |
/// | reels that run on with suspense | CrazyReels.cpp |
/// | symbols that stay | StickyIcons.cpp |
/// | kisses | Kisses.cpp |
/// | popups of large wins, coupons, the win field | ConfiguredWins.cpp |
/// | background, caption and messages of free rounds | FreeRoundsLook.cpp |
/// | where the settings stand in the configuration | ConfiguredSettings.cpp |
class ConfigurableSlotMachineBasedSceneLayer : public SlotMachineBasedGameSceneLayer {
public:
    ConfigurableSlotMachineBasedSceneLayer();
    ~ConfigurableSlotMachineBasedSceneLayer() override;

    using RoundActions = ::RoundActions;

    // ---- The features that the game is put together from

    /// Made with the scene and the arguments. The scene owns it.
    template <std::derived_from<GamePart> Part, class... Arguments>
    Part& addPart(Arguments&&... arguments) {
        auto* part = engine::autoreleased(new Part(this, std::forward<Arguments>(arguments)...));
        parts.push_back(part);
        return *part;
    }
    bool isReelHeld(int reel) const;

    QuellarGameConfiguration* getLogoHintsSettings() const override;

    // ---- A page explains the game when it is opened for a normal round, the first times

    DECLARE_SETTING(engine::String*, getWelcomePopupInterfaceFile)
    /// The player's device keeps under it whether he has seen the page, or how often.
    DECLARE_SETTING(engine::String*, getWelcomePopupKeyForUserDefault)
    virtual int getWelcomePopupShowings() const { return 1; }
    /// Of the settings; "…IntroPopup" with the game's prefix.
    virtual std::string getWelcomePopupSection() const;
    virtual const char* getWelcomePopupButtonKey() const { return "PlayButtonTagPath"; }
    virtual const char* getWelcomePopupTimeline() const { return "Default Timeline"; }
    /// Null when it isn't due.
    virtual LayoutPopupLayer* showWelcomePopup();
    void closeWelcomePopup(engine::Object* = nullptr);

    void createGUI() override;
    void updateGUI() override;
    void updateTotalBet() override;
    void showFreeRoundsInfo() override;
    void setInfoLayerVisible(bool visible) override;
    void willStartNewRound() override;
    void didStartNewRound() override;
    void onBackToLobbyBtnClicked(engine::Object* button) override;

    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    engine::String* getSoundReelWillBounce(int reel) const override;

private:
    void tellParts(void (GamePart::*event)()) const;
    RoundActions getRoundActionsOfParts();
    void pushFirstActionsOfParts();
    bool isWelcomePopupDue() const;

    std::vector<StrongPointer<GamePart>> parts;
    WeakPointer<LayoutPopupLayer> welcomePopup;

public:
    // ==== SpinningReels.cpp
    //
    // How long reels spin that move by the game's own figures, and what is heard meanwhile.

    // -- Seconds. Who presses stop doesn't wait for them

    /// From the start of the round until the first reel may stop.
    DECLARE_SETTING(float, getDelayAfterSpinStartBeforeStopRoundAnimationMinimal)
    // Before a reel stops; without them the usual gaps.
    DECLARE_SETTING(float, getReelStoppingGapOfAllReels)
    DECLARE_SETTING_FIXED(float, getReelStoppingGapInNonStoppingMode_NormalFirstReel)
    DECLARE_SETTING_FIXED(float, getReelStoppingGapInNonStoppingMode_NormalOtherReel)
    float getUsualReelStoppingGap(Machine* machine, int reel) const;

    // -- Reels that move together

    /// For each reel the one that it follows, or -1.
    DECLARE_SETTING_FIXED(engine::Array*, getReelsToFollowForReels)
    int slotMachineGetReelToFollowForReel(Machine* machine, int reel) override;

    // -- Sounds. The configuration has them under several names

    /// "sound for start reel" or "sound for start round".
    virtual engine::String* getSoundStartReel() const;
    /// As long as the reels spin: "sound for reel loop", "sound for loop reel" or "sound for reel spin".
    virtual engine::String* getSoundReelLoop() const;
    virtual bool isReelLoopHeardInFreeRounds() const { return true; }
    DECLARE_SETTING(float, getReelLoopSoundVolume)
    /// Whether all effects end when the reels stand, or the loop alone.
    virtual bool shouldSilenceWhenReelsStand() const { return true; }
    void didFinishStartNewRound() override;
    void doUncommonOperationsAfterSlotMachineStopped() override;

protected:
    static constexpr const char* spinSounds = "SOUND_GROUP_SPIN";

private:
    static constexpr float usualGap = -1;
    engine::String* findSound(std::initializer_list<const char*> keys) const;

    SoundID reelLoopSound;

public:
    // ==== ConfiguredReels.cpp
    //
    // Reels whose symbols, sizes and places stand in the game's configuration.

    DECLARE_SETTING_OVERRIDE(engine::Array*, lazyIconNames)
    DECLARE_SETTING_OVERRIDE(engine::Size, getIconSize)
    DECLARE_SETTING_OVERRIDE(engine::Size, getSlotMachineSize)
    DECLARE_SETTING_OVERRIDE(engine::Point, getSlotMachinePosition)
    /// Of a symbol in the middle of its cell.
    virtual engine::Point getFramePositionWithoutReelCorrection(int reel, int row) const;
    engine::Point getFramePosition(int reel, int row) override;
    /// The middle of a cell, for games whose reels stand elsewhere, or differ in height: see getReelRect().
    engine::Point getPlaceInReel(int reel, int row) const;
    engine::Array* getCustomSlotMachinePositionedLayers() const override;

    // -- Symbols larger than a cell: the result has their name in each of their cells, and none passes by

    DECLARE_SETTING_FIXED(engine::Array*, getIconBigNames)
    engine::String* getRandomIconName(int reel) const override;
    /// By reel and row; the id is the name's place in the list, from 1 on.
    std::vector<IconMask::Run> findBigSymbols(const engine::Array* names,
                                              IconMask::Along along = IconMask::Along::Columns) const;
    /// One picture takes the place of their symbols, in the cell `place` of the run.
    void replaceSymbols(const IconMask::Run& run, engine::Sprite* picture, int place);

protected:
    /// In the game layer, as large as the machine.
    engine::Layer* createMachineLayer(int order);
    /// A layout that fills the reel; empty when there is no such layout.
    engine::Node* createReelLayout(const char* layout, int reel) const;
    /// A picture as high as the reel takes the place of its symbols, and leaves with it at the next spin. Its anchor is
    /// in the top row. Then the machine has to reload its reels.
    void replaceSymbolsOfReel(int reel, engine::Sprite* picture);

public:
    // ==== RoundActions.cpp
    //
    // Between the stop of the reels and the engine's own steps a game may show round actions, one at a time. Its
    // configuration lists them. Some results go through several grids, the matrix states, with actions around them. A
    // game shows its own actions and leaves the others to the base.

    /// Does this, and goes on after the seconds that the configuration has for the name.
    RoundAction timed(const char* name, std::function<void()> act) const;
    /// A game's own ones.
    virtual RoundActions getRoundActions() { return {}; }
    /// Shows it; it ends with finishRoundAction().
    virtual void executeRoundAction(const engine::String* name);
    /// Nothing when another one is shown.
    void finishRoundAction(const engine::String* name);
    bool hasActionInProgress() const { return !RoundCompletionAction::Unknown->isEqual(getCurrentAction()); }
    /// "Unknown" for none.
    const engine::String* getCurrentAction() const;

    // -- Those of this round

    void setPreCompletionActionsForCurrentRound();
    void pushRoundAction(engine::String* name);
    void pushRoundActions(const engine::Array* names);
    bool hasPendingRoundActions() const;
    void cancelPendingRoundActions();

    // -- Those of the configuration

    DECLARE_SETTING_FIXED(engine::Dictionary*, getRoundActionsDurations)
    float roundActionDuration(const engine::String* name, float missing = 0) const;
    DECLARE_SETTING_FIXED(engine::Array*, getRoundPreCompletionActions)
    // Around the matrix states.
    DECLARE_SETTING_FIXED(engine::Array*, getPreMatrixStatesActions)
    DECLARE_SETTING_FIXED(engine::Array*, getFirstOfManyMatrixStatesActions)
    DECLARE_SETTING_FIXED(engine::Array*, getMatrixStateCompletionActions)
    DECLARE_SETTING_FIXED(engine::Array*, getMatrixStateTransitionActions)
    DECLARE_SETTING_FIXED(engine::Array*, getPostLastOfManyMatrixStatesActions)
    DECLARE_SETTING_FIXED(engine::Array*, getPostMatrixStatesActions)

    // -- Matrix states

    engine::Array* getMatrixStates() const;
    /// Null for a round without respins.
    RespinParameters* getRespinParameters() const;
    bool areMatrixStatesAvailable() const;
    int getCurrentMatrixStateIndex() const { return currentMatrixStateIndex; }
    void setCurrentMatrixStateIndex(int index) { currentMatrixStateIndex = index; }
    /// Null without one.
    MatrixState* getCurrentMatrixState() const;
    /// Those that are still to come.
    int getMatrixStatesLeft() const;
    /// The reels show its symbols without a spin.
    void showMatrixState();
    /// Its symbols fall into the gaps that removed cells have left; see SlotMachineLayer::removeContainerNode(). For a
    /// round action to answer with, which then ends with the fall.
    float refillReels();
    engine::Array* getIconsFromLastLotteriesReceived() const override;
    virtual void showWinningLinesAnimationForMatrixState(const engine::String* action);
    /// Whether each of them adds its win to the field when its lines show, once, instead of all at the end.
    virtual bool countsWinOfEachMatrixState() const { return false; }
    /// Whether the field goes on from one to the next, instead of beginning at 0 with each respin.
    virtual bool addsUpWinsOfMatrixStates() const { return true; }
    /// What the field has counted up in this round.
    double getCountedWin() const { return countedWin; }

    void stopRoundAnimation() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;
    /// The end of showWildCardAnimation(): the round goes on with its actions.
    void didFinishWildCardAnimation();
    void slotMachineCollapsed(::SlotMachineLayer* machine) override;

protected:
    void finishRoundActionLater(const engine::String* name, float seconds);
    /// Into the field: a win that has no line, before the others.
    void countWinAhead(double win);

private:
    void countWinOfMatrixState();
    void countWinOfLines();
    void countWin(double win);
    void countUp(double win);
    /// What the field lacks of the whole win.
    void countRestOfWin();
    void animateWinOfRound(float = 0);
    void executePendingRoundActions();
    void executeCurrentRoundAction();

    void endRoundAction(engine::Object* name) { finishRoundAction(engine::cast<engine::String>(name)); }
    void stopRespin(float) { stopRoundAnimation(); }

    int currentMatrixStateIndex = 0;
    int countedMatrixStates = 0;
    double countedWin = 0;
    bool countsLines = false;
    bool isRefilling = false;

public:
    // ==== ConfiguredLines.cpp
    //
    // How the lines of a win show. The presentation counts its iterations from 0 on.

    engine::Sprite* getLine(const WinningLine* line) override;
    DECLARE_SETTING_FIXED(engine::String*, getLineFramePathFormat)

    // -- All lines at once, or one after the other

    using Iterations = std::set<int>;
    const Iterations& getIterationsToAnimateAllLines() const;
    const Iterations& getIterationsToShowIconsWhileAnimatingAllLines() const;
    DECLARE_SETTING_FIXED(bool, getDefaultShouldAnimateAllLines)
    DECLARE_SETTING_FIXED(bool, shouldUseFramesForAllLines)
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    bool needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int iteration) override;
    bool needToUseFramesInAllWinningLinesSimultaneousAnimation() override { return shouldUseFramesForAllLines(); }

    // -- How long

    DECLARE_SETTING_FIXED(float, getLineDrawerBlinkStayDuration)
    DECLARE_SETTING_FIXED(float, getLineDrawerAllLinesBlinkStayDuration)
    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;
    float getDidFinishWinningLinesAnimationDelay() const override { return getLineDrawerAllLinesBlinkStayDuration(); }

    // -- Lines of bonus and scatter symbols

    /// Their symbols are shown in another way.
    virtual bool isSpecialWinningLine(const WinningLine* line) const;
    DECLARE_SETTING(bool, shouldRemoveSpecialWinningLines)
    /// The special lines' pay rules; their symbols let reels go crazy.
    DECLARE_SETTING(engine::Array*, getGoingCrazyActivatingPayRules)

    // -- The mist over the reels

    DECLARE_SETTING(bool, shouldDisableMistBlink)
    /// A layer of the foreground that dims the reels during wins, in place of the plain mist; 0 for none.
    virtual int getMistLayerTag() const { return 0; }
    virtual engine::Color3 getMistLayerColor() const { return {0, 24, 51}; }
    engine::Node* lineDrawerGetMistLayer() override;
    void showWinningLinesAnimation() override;

    // -- The sound of a line that shows alone

    /// When it first shows, in games that have sounds for lines.
    virtual bool isLineHeard(int iteration) const {
        return iteration == 0 && (getSoundIconAnimationFormat() || getIconsAudio());
    }
    virtual void playLineSound(int line) const;
    /// By its pay rule: "sound for icon win" filled with it.
    virtual engine::String* getSoundOfLine(const WinningLine* line) const;
    /// For lines without a sound, or whose file isn't there.
    virtual engine::String* getSoundOfOtherLines(const WinningLine*) const {
        return getIconsAudio() ? nullptr : getSoundWin();
    }
    /// Whether a wild card in the line is heard, too.
    DECLARE_SETTING(bool, getPlayWildWithItherSounds)
    /// Files by pay rule, in place of the format.
    DECLARE_SETTING(engine::Dictionary*, getIconsAudio)
    using SoundNumbers = std::initializer_list<std::pair<std::string_view, int>>;
    using SlotMachineBasedGameSceneLayer::getSoundIconAnimation;
    /// For games that number these sounds, in getSoundOfLine(). Null for a pay rule that isn't listed.
    engine::String* getSoundIconAnimation(const WinningLine* line, SoundNumbers numbers) const;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;

    // -- Its value

    /// What the line has won, in the middle of a cell; null for the line of the bonus.
    engine::Node* createWinValueNode(const WinningLine* line, engine::Point place, const engine::FontDefinition& font,
                                     unsigned short mostDigits = 5) const;

private:
    /// Of the result, or of its present matrix state; without the special ones where these are removed.
    engine::Array* getLinesToShow() const;
    Iterations readIterations(const char* key) const;
    Iterations lazyIterationsToAnimateAllLines() const { return readIterations("IterationsToAnimateAllLines"); }
    Iterations lazyIterationsToShowIconsWhileAnimatingAllLines() const {
        return readIterations("IterationsToShowIconsWhileAnimatingAllLines");
    }

    LazyWrapper<Iterations> iterationsToAnimateAllLines;
    LazyWrapper<Iterations> iterationsToShowIcons;

public:
    // ==== DrawnLines.cpp
    //
    // Lines that are drawn, for games without pictures of them. Such a game answers drawLine() in getLine().

    DECLARE_SETTING_FIXED(float, getLineWidth)
    DECLARE_SETTING_FIXED(float, getLineWidthSmooth)
    DECLARE_SETTING_FIXED(engine::Color4, getLineColorsSmooth)
    using Colors = std::vector<engine::Color4>;
    /// One for each line; chooseLineColor() gives those that the configuration lacks.
    const Colors& getLineColors() const;
    struct LineLook {
        engine::Color4 core;
        engine::Color4 edge;
    };
    virtual LineLook getLineLook(const WinningLine* line) const;
    /// The outer points lie so far inside the box, and the line goes on so far beyond them.
    struct LineEnds {
        float inset = 0;
        float beyond = 0;
    };
    /// From cell to cell of the machine. A line that is read from the right has the way of the other one.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends) {
        return drawLine(line, ends, {getSlotMachinePosition(), getSlotMachineSize()});
    }
    /// For games whose cells fill another box in the game layer.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends, engine::Rect box);

protected:
    /// For the next line after those that have colours; drawn by lot here.
    virtual engine::Color4 chooseLineColor(const Colors& colors) const;
    /// In the line's colour through points in the box, which lies in the game layer.
    engine::Sprite* createLineSprite(const WinningLine* line, engine::Rect box,
                                     const std::vector<engine::Point>& points) const;

private:
    Colors lazyLineColors() const;

    LazyWrapper<Colors> lineColors;

public:
    // ==== AnimatedSymbols.cpp
    //
    // The symbols' animations, which the configuration lists, and the frames around them.

    using IconAnimations = std::map<std::string, IconAnimationAssociationData, std::less<>>;
    const IconAnimations& getIconAnimationAssociation() const;
    /// Comes first in free rounds.
    const IconAnimations& getIconScatterAnimationAssociation() const;
    /// Null when the symbol has none, or one of the other kind.
    const IconAnimationAssociationData* getFrameDataForLottery(const engine::String* name, bool isIgnored) const;
    DECLARE_SETTING_FIXED(engine::Size, getAnimatedIconSize)
    /// The symbol's animation, one run in `duration`; null when it has none of the kind.
    engine::Sprite* createSymbolAnimation(const engine::String* name, bool isIgnored, float duration, unsigned repeats);
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// The best symbols, where the configuration names them; otherwise those with an animation that aren't special.
    DECLARE_SETTING_FIXED(engine::Array*, getHighIconPayRules)
    bool isHighIcon(const engine::String* payRule) const override;

    // -- Bonus and scatter symbols

    engine::String* getBonusIconName() const;
    engine::String* getScatterIconName() const;
    using SlotMachineBasedGameSceneLayer::createBonusAnimation;
    using SlotMachineBasedGameSceneLayer::createScatterAnimation;
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    DECLARE_SETTING_FIXED(bool, allowBonusBlinkAnimationDuration)
    DECLARE_SETTING_FIXED(float, getBonusBlinkAnimationDuration)

    // -- Frames

    /// Animations, with "#" between them.
    DECLARE_SETTING_FIXED(engine::String*, getLineDrawerFrameName)
    DECLARE_SETTING_FIXED(int, getLineDrawerFrameBlinkCount)
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    /// See ResourceProvider::createSpriteWithOptions(); it blinks as often as the game's frames do.
    virtual engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                                    engine::Size animatedSize, unsigned repeats);

protected:
    /// A table of the section "SlotMachine".
    IconAnimations readIconAnimations(const char* key) const;
    virtual IconAnimations lazyIconAnimationAssociation() const {
        return readIconAnimations("IconAnimationAssociation");
    }

private:
    IconAnimations lazyIconScatterAnimationAssociation() const {
        return readIconAnimations("IconScatterAnimationAssociation");
    }
    engine::String* lazyBonusIconName() const { return findSpecialIconName("Bonus"); }
    engine::String* lazyScatterIconName() const { return findSpecialIconName("Scatter"); }
    engine::String* findSpecialIconName(const char* payRule) const;

    LazyWrapper<IconAnimations> iconAnimationAssociation;
    LazyWrapper<IconAnimations> iconScatterAnimationAssociation;
    LazyWrapper<StrongPointer<engine::String>> bonusIconName;
    LazyWrapper<StrongPointer<engine::String>> scatterIconName;

public:
    // ==== LandedSymbols.cpp
    //
    // Symbols that show by their names that they have landed, as soon as their reel bounces.

    struct LandedSymbol {
        const engine::String* name;   // null is left out
        const engine::String* sound;  // one for all of them on a reel
    };
    /// Without any, symbols show by their kind, when their reel has stopped.
    virtual std::vector<LandedSymbol> getLandedSymbols() const { return {}; }
    /// One of them, which swells here.
    virtual void showLandedSymbol(const engine::String* name, int reel, int row);
    DECLARE_SETTING_FIXED(float, getLandingScaleFactor)

    void showLotteriesAppearedOnReelAndPlaySound(const engine::String* name, int reel, const engine::String* sound);
    void showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const engine::String* sound) override;

protected:
    /// Grows or shrinks, and returns to the size that it had.
    struct Swelling {
        engine::PerAxis factor;
        float seconds = 0.2f;  // each way
        float easingRate = 2;
        int faintest = 255;  // opacity
    };
    /// All that is in the cell.
    void swellSymbol(int reel, int row, const Swelling& swelling) const;
    /// A picture as large as a symbol that lights up, and goes; each takes half of the seconds.
    engine::Sprite* createFlash(const engine::String* picture, float seconds) const;

public:
    // ==== CrazyReels.cpp
    //
    // Reels go crazy when those before them have brought enough bonus or scatter symbols: they run on with suspense,
    // behind an effect.

    // -- Which reels

    bool willReelGoCrazy(int reel) const override;
    /// One less than what wins.
    virtual int getCountOfSymbolsRequiredToGoCrazy(const engine::String* payRule) const;
    virtual int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const;
    virtual bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String*, int /*reel*/) const { return false; }
    DECLARE_SETTING_FIXED(bool, goingCrazyAllowedOnMultipleReels)
    DECLARE_SETTING(bool, goingCrazyStartsOnMultipleReels)
    DECLARE_SETTING(float, getGoingCrazyReelStoppingGap)
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;

    // -- The effect

    void startGoingCrazyAnimation(int reel) override;
    void stopGoingCrazyAnimation() override;
    /// What shows it over the reel, in its place already.
    virtual engine::Node* createGoingCrazyForeground(int reel);
    DECLARE_SETTING_FIXED(engine::String*, getGoingCrazyForegroundData)
    DECLARE_SETTING(engine::String*, getGoingCrazyBackgroundData)
    DECLARE_SETTING_FIXED(bool, goingCrazyShouldHaveMirror)
    DECLARE_SETTING_FIXED(bool, goingCrazyShouldHaveBackground)
    MACHINE_LAYER(GoingCrazyBackgroundLayer, 2)
    MACHINE_LAYER(GoingCrazyForegroundLayer, 11)

    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

private:
    engine::Sprite* makeReelAnimation(const engine::String* descriptor, int reel);
    void removeCrazyEffect(int reel);
    void addCrazyEffect(int reel);

    std::map<int, std::vector<StrongPointer<engine::Node>>> crazyReels;  // the effect's nodes

public:
    // ==== StickyIcons.cpp
    //
    // Symbols that stay while the reels spin again. Cells are counted row by row from the top, groups from 0 on.

    using StickyIconFactory = engine::Sprite* (ConfigurableSlotMachineBasedSceneLayer::*)(int reel, int row);
    engine::Sprite* getStickyIcon(int cell, int group);
    /// Made when there is none, or anew to replace it.
    engine::Sprite* getStickyIcon(int cell, int group, StickyIconFactory factory, bool replace);
    void setStickyIcon(int cell, int group, engine::Sprite* icon);
    void setStickyIconWithoutCheck(int cell, int group, engine::Sprite* icon);
    int getStickyIconsTagGroupOffset() const;
    MACHINE_LAYER(StickyIconsLayer, getStickyIconsLayerZOrder())
    virtual int getStickyIconsLayerZOrder() const { return 11; }

    // -- Which symbols

    /// Null for none.
    engine::Array* getStickyIconNames() const;
    /// By its name, or by itself.
    bool isLotterySticky(const GameLottery* symbol) const;
    Pairs* getStickyCells() const;
    DECLARE_SETTING_FIXED(engine::Dictionary*, getStickyIconsOffsets)
    engine::Point offsetForStickyIcon(int reel, int row) const;

public:
    // ==== Kisses.cpp
    //
    // Kisses, and other wins of single cells. The server sends them as lines with a negative number and the numbers of
    // their cells. They aren't drawn: the round action "AnimateKiss" shows them.

    /// Whether the game has them. In other games a line with a negative number is read from the right.
    virtual bool hasKisses() const { return false; }
    /// Shows them, and answers the seconds until the round goes on. There is at least one.
    virtual float showKisses(const std::vector<WinningLine*>& /*kisses*/) { return 0; }

    /// Of the last result, or its present matrix state.
    std::vector<WinningLine*> getKisses() const;
    /// By reel and row, in the line's order.
    Pairs* getKissCells(const WinningLine* kiss) const;

    engine::Array* getWinningLines() const override;

public:
    // ==== ConfiguredWins.cpp
    //
    // What a win leads to: the popups of large wins, coupons for friends, and the animation of the win field.

    // -- Popups of large wins

    DECLARE_SETTING(bool, hasBigWin)
    DECLARE_SETTING(bool, hasMegaWin)
    DECLARE_SETTING(bool, hasEpicWin)
    bool hasWinPopup(WinSize size) const override;
    /// None for mega wins where they are the only ones.
    CCBMegaWinEvolutionStage getWinPopupStage(WinSize size) const;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
    /// The popups' tags begin here.
    DECLARE_SETTING_FIXED(int, getMegaWinTagOffset)
    int getWinPopupTag(WinSize size) const override;
    float getWinPopupFadeDuration(WinSize) const override { return 0; }
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // -- Coupons for friends

    DECLARE_SETTING_FIXED(bool, has4InARowPopup)
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return has4InARowPopup() ? 4 : 5; }
    DECLARE_SETTING_OVERRIDE(engine::String*, getBonusShareCouponName)

    // -- The banner that offers to share a win

    /// The section "PublishCoupons" names a coupon and a picture for the event, such as "MegaWinPublishCouponName" and
    /// "MegaWinPublishAtlasDescriptorTagFormat". Without a coupon there is no banner.
    void showPublishTicker(const char* event, double amount);
    /// After the popups of large wins.
    virtual const char* getBigWinPublishEvent() const { return "MegaWin"; }
    DECLARE_SETTING(bool, hasMegawinTicker)
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    // -- The win field

    DECLARE_SETTING_FIXED(float, getWinUpdateAnimationDuration)
    float getWinValueUpdateAnimationDuration() const override { return getWinUpdateAnimationDuration(); }
    void animateWinUpdate() override;
    /// For games whose win field waits, longer when a large win is shown first.
    void animateWinUpdateLater();
    DECLARE_SETTING_FIXED(float, getUpdateWinAddtitionalDelay)
    DECLARE_SETTING(float, getUpdateWinDelayIfMegawinAppeares)
    float getUpdateWinDelay() const override;

    /// What runs around the field; in the control bar, and may be null.
    engine::Node* getWinFieldUpdateCCB() const;
    virtual engine::Node* lazyWinFieldUpdateCCB() const;
    DECLARE_SETTING(engine::Array*, getWinFieldUpdateCCBTagPath)
    DECLARE_SETTING(engine::String*, getWinFieldUpdateCCBTimeline)
    virtual void startWinFieldUpdateAnimation();
    virtual void stopWinFieldUpdateAnimation();

private:
    LazyWrapper<WeakPointer<engine::Node>> winFieldUpdateCCB;

public:
    // ==== FreeRoundsLook.cpp
    //
    // What changes on the screen for free rounds, besides their display: see QuellarGameSceneLayer for this and for
    // nodes that come and go with it.

    // -- The background

    enum class BackgroundType { NormalRound = 0, ScatterRound = 1 };
    /// What it goes by.
    enum class BackgroundCue {
        Rounds,          // from the welcome of scatter rounds to their summary
        InfoLayer,       // as long as the display of free rounds is there
        ScatterCredits,  // as long as there are any, whenever the display changes
    };
    virtual BackgroundCue getBackgroundCue() const { return BackgroundCue::Rounds; }
    void animateBackgroundChanging(BackgroundType type);
    /// It is another one from now on: here it runs a timeline, if the configuration names one.
    virtual void showBackground(BackgroundType type);
    GAME_NODE(engine::Node, BackgroundNode, LayerGame, "TagPaths", "BackgroundNode")
    DECLARE_SETTING(engine::String*, getShowScatterBackgroundTimeline)
    DECLARE_SETTING(engine::String*, getHideScatterBackgroundTimeline)
    /// In the last result, or before it.
    bool hasScatterCredits() const;

    // -- The caption

    GAME_NODE(engine::Node, GameCaptionNode, ForegroundLayer, "InfoLayer", "TagPaths", "GameCaptionNode")
    /// Whether it leaves when the display of free rounds comes, and returns after it.
    virtual bool doesCaptionLeave() const { return false; }
    /// Runs "Logo Left Appear" or "Logo Left Disappear", unless it has been so before.
    void setCaptionVisible(bool visible);

    // -- A message tells of free rounds that are won in free rounds, in place of the popup

    struct RetriggerMessage {
        engine::Label* label = nullptr;
        engine::Node* node = nullptr;  // that the timeline belongs to; without one the label's parent
        const char* timeline = "Retrigger Timeline";
        std::string text{};     // with a place for the number; without one the zone's "…_scatter_retriggerFormat"
        float seconds = 0;      // until the round goes on; without any as long as the timeline
        float secondsSeen = 0;  // then it fades; without any the timeline takes it away
        const engine::String* sound = nullptr;
    };
    /// For handleScatterInScatter(). Without a node the round goes on at once.
    void showRetriggerMessage(const RetriggerMessage& message);
    /// That of the section "SlotMachine"/"Rescatter"; empty when its text is missing.
    RetriggerMessage getConfiguredRetriggerMessage() const;
    /// Shows it where the game's configuration has that section.
    void handleScatterInScatter() override;

    void scatterRoundsWelcomePopupDidClose() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;

private:
    void endRetriggerMessage(float) { didHandleScatterInScatter(); }

    BackgroundType backgroundType = BackgroundType::NormalRound;
    bool captionVisible = false;
};
