#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>

#include "Classes/Model/Rounds/RoundCompletionAction.h"
#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"
#include "Classes/Utils/Nodes/NodeUtils.h"

class CCBMegaWinPopupLayer;
namespace engine {
struct FontDefinition;
}

/// The animation of a symbol.
struct IconAnimationAssociationData {
    StrongPointer<engine::String> framePathFormat;  // with a place for the number, from 1 on
    int framesCount = 0;
    bool isIgnored = false;  // on winning lines
};

/// How the game's logo takes turns with hints. Rounds are counted.
struct LogoHintsData {
    int logoContainerTag = 0;
    int hintsCount = 0;
    int roundsHintStays = 0;
    int roundsBetweenHints = 0;
    int roundsBetweenCycles = 0;
    float crossfadeDuration = 0;
    bool dependOnSecondsInsteadOfRounds = false;
    float secondsBetweenHints = 5;
};

/// A layer over the machine, made when it is first asked for; then the hook is called:
/// `MACHINE_LAYER(SubstrateLayer, 1)` declares getSubstrateLayer() and onSubstrateLayerCreated().
#define MACHINE_LAYER(Name, order)                    \
    engine::Layer* get##Name() {                      \
        if (!made##Name) {                            \
            made##Name = createMachineLayer(order);   \
            on##Name##Created(made##Name);            \
        }                                             \
        return made##Name;                            \
    }                                                 \
    virtual void on##Name##Created(engine::Layer*) {} \
                                                      \
private:                                              \
    StrongPointer<engine::Layer> made##Name;          \
                                                      \
public:

/// A game whose look comes from its configuration. Without a class of its own such a game is this one.
///
/// Between the stop of the reels and the engine's own steps it may show round actions, one at a time: the game's
/// configuration lists them, and executeRoundAction() shows them.
class ConfigurableSlotMachineBasedSceneLayer : public SlotMachineBasedGameSceneLayer {
public:
    // ---- The machine

    GAME_SETTING_OVERRIDE(engine::Array*, lazyIconNames, getArray, nullptr, "Game", "SlotMachine", "IconNames")
    GAME_SETTING_OVERRIDE(engine::Size, getIconSize, getSize, engine::Size(), "Game", "SlotMachine", "IconSize")
    GAME_SETTING(engine::Size, getAnimatedIconSize, getSize, getIconSize(), "Game", "SlotMachine", "AnimatedIconSize")
    GAME_SETTING_OVERRIDE(engine::Size, getSlotMachineSize, getSize, engine::Size(), "Game", "SlotMachine",
                          "SlotMachineSize")
    GAME_SETTING_OVERRIDE(engine::Point, getSlotMachinePosition, getPoint, engine::Point(), "Game", "SlotMachine",
                          "SlotMachinePosition")
    /// Of a symbol in the middle of its cell.
    virtual engine::Point getFramePositionWithoutReelCorrection(int reel, int row) const;
    engine::Point getFramePosition(int reel, int row) override;
    engine::Array* getCustomSlotMachinePositionedLayers() const override;

    // What makes room for the tournament's bar, besides the game itself.
    GAME_SETTING(bool, foregroundShouldSlide, getBool, true, "Game", "ForegroundShouldSlide")
    GAME_SETTING(bool, controlBarShouldSlide, getBool, false, "Game", "ControlBarShouldSlide")
    GAME_SETTING(bool, jackpotLayerShouldSlide, getBool, true, "Game", "JackpotLayerShouldSlide")
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;

    // ---- The lines of a win. The presentation counts its iterations from 0 on

    using Iterations = std::set<int>;
    const Iterations& getIterationsToAnimateAllLines() const;
    const Iterations& getIterationsToShowIconsWhileAnimatingAllLines() const;
    GAME_SETTING(bool, getDefaultShouldAnimateAllLines, getBool, false, "Game", "SlotMachine",
                 "DefaultShouldAnimateAllLines")
    GAME_SETTING(bool, shouldUseFramesForAllLines, getBool, false, "Game", "SlotMachine", "ShouldUseFramesForAllLines")
    GAME_SETTING(bool, shouldRemoveSpecialWinningLines, getBool, false, "Game", "SlotMachine",
                 "ShouldRemoveSpecialWinningLines")
    GAME_SETTING(float, getLineDrawerBlinkStayDuration, getFloat, 1, "Game", "SlotMachine",
                 "LineDrawerBlinkStayDuration")
    GAME_SETTING(float, getLineDrawerAllLinesBlinkStayDuration, getFloat, getLineDrawerBlinkStayDuration(), "Game",
                 "SlotMachine", "LineDrawerAllLinesBlinkStayDuration")
    GAME_SETTING(bool, shouldDisableMistBlink, getBool, false, "Game", "SlotMachine", "ShouldDisableMistBlink")
    GAME_SETTING(engine::String*, getLineFramePathFormat, getString, engine::String::create("line%04d.png"), "Game",
                 "SlotMachine", "LineFramePathFormat")
    GAME_SETTING(int, getLineDrawerFrameBlinkCount, getInt, 3, "Game", "SlotMachine", "LineDrawerFrameBlinkCount")
    /// Animations, with "#" between them.
    GAME_SETTING(engine::String*, getLineDrawerFrameName, getString, engine::String::create(), "Game", "SlotMachine",
                 "LineDrawerFrameName")

    engine::Sprite* getLine(const WinningLine* line) override;
    engine::Action* lineDrawerGetBlink() override;
    engine::Action* lineDrawerGetSinglelineBlink() override;
    engine::Action* lineDrawerGetAllLinesBlink(int iteration) override;
    bool needToAnimateAllWinningLinesSimultaneously(int iteration) override;
    bool needToShowWinningIconsWhileAnimatingAllWinningLinesSimultaneously(int iteration) override;
    bool needToUseFramesInAllWinningLinesSimultaneousAnimation() override { return shouldUseFramesForAllLines(); }
    engine::Array* getWinningLines() const override;
    /// Its symbols are shown in another way.
    virtual bool isSpecialWinningLine(const WinningLine* line) const;
    void showWinningLinesAnimation() override;
    float getDidFinishWinningLinesAnimationDelay() const override { return getLineDrawerAllLinesBlinkStayDuration(); }

    /// A layer of the foreground that dims the reels during wins, in place of the plain mist; 0 for none.
    virtual int getMistLayerTag() const { return 0; }
    virtual engine::Color3 getMistLayerColor() const { return {0, 24, 51}; }
    engine::Node* lineDrawerGetMistLayer() override;

    // ---- Lines that are drawn, for games without pictures of them

    GAME_SETTING(float, getLineWidth, getFloat, 5, "Game", "Line", "LineWidth")
    GAME_SETTING(float, getLineWidthSmooth, getFloat, 1, "Game", "Line", "LineWidthSmooth")
    GAME_SETTING(engine::Color4, getLineColorsSmooth, getColor4b, engine::Color4(0, 255, 0, 0), "Game", "Line",
                 "LineColorsSmooth")
    using Colors = std::vector<engine::Color4>;
    /// One for each line; chooseLineColor() gives those that the configuration lacks.
    virtual const Colors& getLineColors() const;
    /// The outer points lie so far inside the machine, and the line goes on so far beyond them.
    struct LineEnds {
        float inset;
        float beyond;
    };
    /// From cell to cell. A game with drawn lines answers this in getLine(). `narrowing` is by how much its reels are
    /// narrower together than the machine.
    engine::Sprite* drawLine(const WinningLine* line, LineEnds ends, float narrowing = 0);

    // ---- Single lines. A game calls these when one is shown

    /// The sound for the line's pay rule, or that of all wins.
    virtual void playLineSound(int line) const;
    virtual engine::String* getSoundOfOtherLines() const { return getSoundWin(); }
    /// Their animations take the place of the symbols.
    void hideSymbolsUnderAnimations(const Pairs* cells);
    void showAllIcons(float = 0) { setAllContainerNodesVisible(true); }
    /// What the line has won, in the middle of a cell; null for the line of the bonus.
    engine::Node* createWinValueNode(const WinningLine* line, engine::Point place,
                                     const engine::FontDefinition& font) const;

    // ---- Animated symbols

    using IconAnimations = std::map<std::string, IconAnimationAssociationData, std::less<>>;
    const IconAnimations& getIconAnimationAssociation() const;
    /// Null when the symbol has none, or one of the other kind.
    const IconAnimationAssociationData* getFrameDataForLottery(const engine::String* name, bool isIgnored) const;
    /// See ResourceProvider::createSpriteWithOptions(); it blinks as often as the game's frames do.
    virtual engine::Sprite* makeAnimationWithString(const engine::String* descriptor, engine::Size size,
                                                    engine::Size animatedSize, unsigned repeats);
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    /// The symbol's animation, one run in `duration`; null when it has none of the kind.
    engine::Sprite* createSymbolAnimation(const engine::String* name, bool isIgnored, float duration, unsigned repeats);
    engine::Sprite* getIconForegroundAnimationSprite(const Pairs* cells) override;
    using SlotMachineBasedGameSceneLayer::createBonusAnimation;
    using SlotMachineBasedGameSceneLayer::createScatterAnimation;
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    engine::String* getBonusIconName() const;
    engine::String* getScatterIconName() const;
    GAME_SETTING(bool, allowBonusBlinkAnimationDuration, getBool, false, "Game", "SlotMachine",
                 "AllowBonusBlinkAnimationDuration")
    GAME_SETTING(float, getBonusBlinkAnimationDuration, getFloat, 1, "Game", "SlotMachine",
                 "BonusBlinkAnimationDuration")

    // ---- What a win leads to

    GAME_SETTING(bool, has4InARowPopup, getBool, false, "Game", "SlotMachine", "Has4InARowPopup")
    GAME_SETTING(bool, hasBigWin, getBool, false, "Game", "HasBigWin")
    GAME_SETTING(bool, hasMegaWin, getBool, false, "Game", "HasMegaWin")
    GAME_SETTING(bool, hasEpicWin, getBool, false, "Game", "HasEpicWin")
    enum class WinPopupKind { AloneMega = 0, Big = 1, Mega = 2, Epic = 3 };
    /// Null where there is none for this kind.
    virtual CCBMegaWinPopupLayer* createWinPopup(WinPopupKind kind);
    virtual int getWinPopupTag(WinPopupKind kind) const;
    /// Seconds in which a popup comes.
    virtual float getWinPopupFadeDuration() const { return 0; }
    /// The popups' tags begin here.
    GAME_SETTING(int, getMegaWinTagOffset, getInt, 291300, "Game", "MegaWinTagOffset")
    GAME_SETTING(engine::String*, getMultipleInARowShareCouponNameFormat, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MultipleInARowShareCouponNameFormat")
    GAME_SETTING_OVERRIDE(engine::String*, getBonusShareCouponName, getString,
                          SlotMachineBasedGameSceneLayer::getBonusShareCouponName(), "Game", "Popup", "PublishCoupons",
                          "BonusShareCouponName")
    bool isHighIcon(const engine::String* payRule) const override;
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return has4InARowPopup() ? 4 : 5; }
    engine::String* getMultipleInARowCouponName() const override;
    void showBigWinPopup() override;
    void showMegaWinPopup() override;
    void showEpicWinPopup() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;
    virtual bool isMegaWinPopup(const BaseGameEventPopupLayer* popup) const;
    virtual void displayingMegaWinFinished(const BaseGameEventPopupLayer* popup);

    // ---- The win field

    GAME_SETTING(float, getUpdateWinAddtitionalDelay, getFloat, 0, "Game", "UpdateWinAddtitionalDelay")
    GAME_SETTING(float, getWinUpdateAnimationDuration, getFloat, 1.5f, "Game", "WinUpdateAnimationDuration")
    GAME_SETTING(engine::Array*, getWinFieldUpdateCCBTagPath, getTagPath, nullptr, "Game", "SlotMachine",
                 "WinFieldUpdateCCBTagPath")
    GAME_SETTING(engine::String*, getWinFieldUpdateCCBTimeline, getString, nullptr, "Game", "SlotMachine",
                 "WinFieldUpdateCCBTimeline")
    /// In the control bar; may be null.
    engine::Node* getWinFieldUpdateCCB() const;
    virtual engine::Node* lazyWinFieldUpdateCCB() const;
    virtual void startWinFieldUpdateAnimation();
    virtual void stopWinFieldUpdateAnimation();
    void animateWinUpdate() override;
    float getUpdateWinDelay() const override;
    GAME_SETTING(float, getUpdateWinDelayIfMegawinAppeares, getFloat, 2.5f, "Game", "SlotMachine",
                 "UpdateWinDelayIfMegawinAppeares")
    /// For games whose win field waits, longer when a large win is shown first.
    void animateWinUpdateLater();
    float getWinValueUpdateAnimationDuration() const override { return getWinUpdateAnimationDuration(); }

    // ---- The display of free rounds

    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Show, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Show")
    GAME_SETTING(engine::String*, getInfoLayerTimelineName_Hide, getString, nullptr, "Game", "InfoLayer",
                 "TimelineNames", "Hide")
    GAME_SETTING_OVERRIDE(engine::Array*, getInfoLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                          "InfoLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getMultiplierLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "MultiplierLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getMultiplierBackgroundTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "MultiplierBackground")
    GAME_SETTING_OVERRIDE(engine::Array*, getFreeSpinsLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "FreeSpinsLabel")
    GAME_SETTING_OVERRIDE(engine::Array*, getTotalWinLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer", "TagPaths",
                          "TotalWinLabel")
    /// For games that tell of free rounds won in free rounds with a message: plays it, when there is a label for it.
    void showRetriggerMessage(engine::Label* label);
    bool isInfoLayerVisible() const override { return infoLayerVisible; }
    void setInfoLayerVisible(bool visible) override;

    // ---- Reels that go crazy

    GAME_SETTING(engine::String*, getGoingCrazyForegroundData, getString, nullptr, "Game", "SlotMachine",
                 "GoingCrazyForegroundData")
    GAME_SETTING(engine::String*, getGoingCrazyBackgroundData, getString, nullptr, "Game", "SlotMachine",
                 "GoingCrazyBackgroundData")
    GAME_SETTING(float, getGoingCrazyReelStoppingGap, getFloat, 1.5f, "Game", "SlotMachine",
                 "GoingCrazyReelStoppingGap")
    GAME_SETTING(engine::Array*, getGoingCrazyActivatingPayRules, getArray,
                 engine::Array::create({engine::String::create("Bonus"), engine::String::create("Scatter")}), "Game",
                 "SlotMachine", "GoingCrazyActivatingPayRules")
    GAME_SETTING(bool, goingCrazyShouldHaveMirror, getBool, false, "Game", "SlotMachine", "GoingCrazyShouldHaveMirror")
    GAME_SETTING(bool, goingCrazyShouldHaveBackground, getBool, false, "Game", "SlotMachine",
                 "GoingCrazyShouldHaveBackground")
    GAME_SETTING(bool, goingCrazyAllowedOnMultipleReels, getBool, true, "Game", "SlotMachine",
                 "GoingCrazyAllowedOnMultipleReels")
    GAME_SETTING(bool, goingCrazyStartsOnMultipleReels, getBool, false, "Game", "SlotMachine",
                 "GoingCrazyStartsOnMultipleReels")
    /// One less than what wins.
    virtual int getCountOfSymbolsRequiredToGoCrazy(const engine::String* payRule) const;
    virtual int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const;
    virtual bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String*, int /*reel*/) const { return false; }
    bool willReelGoCrazy(int reel) const override;
    void startGoingCrazyAnimation(int reel) override;
    /// What shows it over the reel, in its place already.
    virtual engine::Node* createGoingCrazyForeground(int reel);
    void stopGoingCrazyAnimation() override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;
    void slotMachineReelStopped(::SlotMachineLayer* machine, int reel) override;

    MACHINE_LAYER(GoingCrazyBackgroundLayer, 2)
    MACHINE_LAYER(GoingCrazyForegroundLayer, 11)
    MACHINE_LAYER(StickyIconsLayer, getStickyIconsLayerZOrder())
    virtual int getStickyIconsLayerZOrder() const { return 11; }

    // ---- Symbols that stay while the reels spin again. Cells are counted row by row from the top, groups from 0 on

    using StickyIconFactory = engine::Sprite* (ConfigurableSlotMachineBasedSceneLayer::*)(int reel, int row);
    engine::Sprite* getStickyIcon(int cell, int group);
    /// Made when there is none, or anew to replace it.
    engine::Sprite* getStickyIcon(int cell, int group, StickyIconFactory factory, bool replace);
    void setStickyIcon(int cell, int group, engine::Sprite* icon);
    void setStickyIconWithoutCheck(int cell, int group, engine::Sprite* icon);
    virtual int getStickyIconsTagGroupOffset() const;
    /// Null for none.
    engine::Array* getStickyIconNames() const;
    bool isLotterySticky(const GameLottery* symbol) const;
    GAME_SETTING(engine::Dictionary*, getStickyIconsOffsets, getDictionary, nullptr, "Game", "SlotMachine",
                 "StickyIconsOffsets")
    engine::Point offsetForStickyIcon(int reel, int row) const;
    Pairs* getCoordinatesOfLotteriesWithName(const engine::String* name) const { return getCoordinates(name); }

    // ---- The logo and its hints

    engine::Node* getLogoHintsContainerNode() const;
    virtual engine::Node* lazyLogoHintsContainerNode() const;
    virtual engine::Node* getLogo() const;
    /// The container's other children.
    std::vector<engine::Node*> getHints() const;
    const LogoHintsData& getLogoHintsData() const;
    /// The next round, or moment, of the turn.
    virtual void updateLogoHintsPanel();

    // ---- Round actions. A game shows its own ones and leaves the others to the base

    /// A game's own ones by name. Each begins what it shows, and answers the seconds until the round goes on.
    using RoundActions = std::map<std::string, std::function<float()>, std::less<>>;
    virtual RoundActions getRoundActions() { return {}; }
    /// Ends with finishRoundAction().
    virtual void executeRoundAction(const engine::String* name);
    /// Nothing when another one is shown.
    void finishRoundAction(const engine::String* name);
    void setPreCompletionActionsForCurrentRound();
    void pushRoundAction(engine::String* name);
    void pushRoundActions(const engine::Array* names);
    void cancelPendingRoundActions();
    bool hasPendingRoundActions() const;
    bool hasActionInProgress() const { return !RoundCompletionAction::Unknown->isEqual(getCurrentAction()); }
    /// "Unknown" for none.
    const engine::String* getCurrentAction() const;
    float roundActionDuration(const engine::String* name, float missing = 0) const;

    GAME_SETTING(engine::Dictionary*, getRoundActionsDurations, getDictionary, nullptr, "Game", "RoundActionsDurations")
    GAME_SETTING(engine::Array*, getRoundPreCompletionActions, getArray, nullptr, "Game", "RoundPreCompletionActions")
    // Around the grids that a result goes through.
    GAME_SETTING(engine::Array*, getPreMatrixStatesActions, getArray, nullptr, "Game", "PreMatrixStatesActions")
    GAME_SETTING(engine::Array*, getFirstOfManyMatrixStatesActions, getArray, nullptr, "Game",
                 "FirstOfManyMatrixStatesActions")
    GAME_SETTING(engine::Array*, getMatrixStateCompletionActions, getArray, nullptr, "Game",
                 "MatrixStateCompletionActions")
    GAME_SETTING(engine::Array*, getMatrixStateTransitionActions, getArray, nullptr, "Game",
                 "MatrixStateTransitionActions")
    GAME_SETTING(engine::Array*, getPostLastOfManyMatrixStatesActions, getArray, nullptr, "Game",
                 "PostLastOfManyMatrixStatesActions")
    GAME_SETTING(engine::Array*, getPostMatrixStatesActions, getArray, nullptr, "Game", "PostMatrixStatesActions")

    engine::Array* getMatrixStates() const;
    virtual bool areMatrixStatesAvailable() const;
    virtual int getCurrentMatrixStateIndex() const { return currentMatrixStateIndex; }
    virtual void setCurrentMatrixStateIndex(int index) { currentMatrixStateIndex = index; }
    /// Null without one.
    MatrixState* getCurrentMatrixState() const;
    engine::Array* getIconsFromLastLotteriesReceived() const override;
    virtual void showWinningLinesAnimationForMatrixState(const engine::String* action);
    /// Whether each of them adds its win to the field when its lines show, once, instead of all at the end.
    virtual bool countsWinOfEachMatrixState() const { return false; }

    void createGUI() override;
    void updateGUI() override;
    void onEnterTransitionDidFinish() override;
    void willStartNewRound() override;
    void stopRoundAnimation() override;
    void slotMachineStopped(::SlotMachineLayer* machine) override;

protected:
    /// In the game layer, as large as the machine.
    engine::Layer* createMachineLayer(int order);
    /// A layout that fills the reel; empty when there is no such layout.
    engine::Node* createReelLayout(const char* layout, int reel) const;
    /// A picture as high as the reel takes the place of its symbols, and leaves with it at the next spin. Its anchor is
    /// in the top row. Then the machine has to reload its reels.
    void replaceSymbolsOfReel(int reel, engine::Sprite* picture);
    /// For the next line after those that have colours; drawn by lot here.
    virtual engine::Color4 chooseLineColor(const Colors& colors) const;
    /// In the line's colour through points in the box, which lies in the game layer.
    engine::Sprite* createLineSprite(const WinningLine* line, engine::Rect box,
                                     const std::vector<engine::Point>& points) const;

private:
    void showWinPopup(WinPopupKind kind);
    bool hasWinPopup(WinPopupKind kind) const;
    /// None for another popup.
    std::optional<WinPopupKind> getWinPopupKind(const BaseGameEventPopupLayer* popup) const;
    static QuellarGameEvent* finishEventOf(WinPopupKind kind);

    Iterations readIterations(const char* key) const;
    Iterations lazyIterationsToAnimateAllLines() const { return readIterations("IterationsToAnimateAllLines"); }
    Iterations lazyIterationsToShowIconsWhileAnimatingAllLines() const {
        return readIterations("IterationsToShowIconsWhileAnimatingAllLines");
    }
    IconAnimations lazyIconAnimationAssociation() const;
    engine::String* lazyBonusIconName() const { return findSpecialIconName("Bonus"); }
    engine::String* lazyScatterIconName() const { return findSpecialIconName("Scatter"); }
    engine::String* findSpecialIconName(const char* payRule) const;
    Colors lazyLineColors() const;
    void updateWinNow(float) { ConfigurableSlotMachineBasedSceneLayer::animateWinUpdate(); }

    engine::Sprite* makeReelAnimation(const engine::String* descriptor, int reel);
    void removeCrazyEffect(int reel);
    void addCrazyEffect(int reel);

    LogoHintsData lazyLogoHintsData() const;
    void repeatLogoHints();
    void takeLogoHintsTurn(float) { updateLogoHintsPanel(); }
    void crossfade(engine::Node* node, bool comes) const;

    void countWinOfMatrixState();
    /// What the field lacks of the whole win.
    void countRestOfWin();
    void executePendingRoundActions();
    void executeCurrentRoundAction();
    void endRoundAction(engine::Object* name) { finishRoundAction(engine::cast<engine::String>(name)); }
    void stopRespin(float) { stopRoundAnimation(); }

    LazyWrapper<Iterations> iterationsToAnimateAllLines;
    LazyWrapper<Iterations> iterationsToShowIcons;
    LazyWrapper<IconAnimations> iconAnimationAssociation;
    LazyWrapper<Colors> lineColors;
    LazyWrapper<StrongPointer<engine::String>> bonusIconName;
    LazyWrapper<StrongPointer<engine::String>> scatterIconName;
    LazyWrapper<WeakPointer<engine::Node>> winFieldUpdateCCB;
    LazyWrapper<WeakPointer<engine::Node>> logoHintsContainerNode;
    LazyWrapper<LogoHintsData> logoHintsData;

    std::map<int, std::vector<StrongPointer<engine::Node>>> crazyReels;  // the effect's nodes

    bool infoLayerVisible = false;
    bool hintShown = false;
    std::size_t currentHint = 0;
    int hintRoundsLeft = 0;
    int currentMatrixStateIndex = 0;
    int countedMatrixStates = 0;
    double countedWin = 0;
};
