/*
 * Joins a slot machine scene to a respin panel, and declares the turns, kisses, line pictures and
 * popups that this machine adds to the base scene. Calls pass both ways: the scene gives itself to
 * the panel as its game, and answers requests for the respin message, its label and the music rule
 * by asking the panel. Nodes, sounds and settings come from macros that name a configuration path,
 * mostly with a fallback beside it. The private steps carry out the turning and the respins, and
 * the flags and counters at the end keep state between calls.
 */
#pragma once

#include "Classes/Games/Shared/RespinPanel.h"

/// Capital Kisses: the capital. For free rounds the machine turns upside down, with all its symbols. For respins it
/// turns round and round, until others have taken their place; wild cards in its middle bring some more.
class ZoveZuvudSceneLayer : public ConfigurableSlotMachineBasedSceneLayer, public RespinPanel::Game {
public:
    // The panel gets this scene while the scene is still being built. Members are initialised in
    // the order of their declaration, so the flags and counters declared after respins have no
    // values yet when addPart runs; nothing reached from there may read them.
    ZoveZuvudSceneLayer() : respins(addPart<RespinPanel>(*this)) {}

    // ---- Upside down

    GAME_SETTING(float, getScatterAnimationSoundDelay, getFloat, 0.8f, "Game", "ScatterAnimationSoundDelay")
    GAME_SOUND(getSound_ScatterAnimation, nullptr, "sound for scatter animation")
    GAME_SOUND(getSound_ScatterWelcomeStart, nullptr, "sound for scatter welcome popup start")
    /// From the summary of free rounds on, until the round goes on.
    GAME_SETTING(float, getScatterReelsShuffleDuration, getFloat, 4, "Game", "Popup", "ScatterWelcome",
                 "ScatterReelsShuffleDuration")
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    // An override hides the base's other functions of the same name, so the using-declaration
    // above keeps those callable on this class. Without it, a call with a different list of
    // arguments would not compile.
    engine::Sprite* getIcon(const engine::String* name, const engine::String* prefix, bool sized, float scale) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    using ConfigurableSlotMachineBasedSceneLayer::createBonusAnimation;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    // Here too the base's overloads stay reachable through the using-declarations above, next to
    // the version without arguments.
    engine::Node* createBonusAnimation() override;
    engine::Node* createScatterAnimation() override;
    // The leading :: picks the global SlotMachineLayer, even where a class scope has a member of
    // the same name.
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer* machine, engine::Node* cell, int reel,
                                              int row) override;
    void didHandleScatterWelcome() override;
    void didHandleFreeRoundsSummary(bool withShareCheckBox) override;

    // ---- Respins

#define RESPIN_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Respin", key)
    // RESPIN_SETTING puts "Game" and "Respin" in front of the key, so this one is read at Game,
    // Respin, RespinLotteryName. The macro is undefined after the last of these settings, so that
    // it doesn't reach the files that include this header.
    RESPIN_SETTING(engine::String*, getRespinLotteryName, getString, engine::String::create("ZoveZuvudIcon8"),
                   "RespinLotteryName")
    RESPIN_SETTING(
        engine::String*, getRespinLotterySpriteOptions, getString,
        engine::String::create("frames:46, frameRate:30 @ size:(200*200) @zovezuvud/animations/respin_icon/%05d.png"),
        "RespinLotterySpriteOptions")
    RESPIN_SETTING(engine::String*, getIconNameForRespin, getString,
                   engine::String::create("zovezuvud/animations/respin_icon/00045.png"), "IconNameForRespin")
    RESPIN_SETTING(float, getRespinIconAnimationDuration, getFloat, 1.5f, "RespinIconAnimationDuration")
    RESPIN_SETTING(float, getRespinIconAnimationStarsDuration, getFloat, 2, "RespinIconAnimationStarsDuration")
#undef RESPIN_SETTING
    engine::Node* getRespinPanel() const override { return respins.getMessageRespinsLeftCCB(); }
    engine::Label* getRespinPanelLabel() const override { return respins.getMessageRespinsLeftLabel(); }
    // Respins won on top are added to what the cells give: with 3 by the cells and respinsAdded at
    // 2, the answer is 5. A change to respinsAdded therefore shows in the next answer, with no
    // total to keep in step.
    int getRespinsLeft(int byCells) const override { return byCells + respinsAdded; }
    bool enableStoppingBackgroundMusic() const override { return respins.enableStoppingBackgroundMusic(); }
    MACHINE_LAYER(FlyingElementsLayer, 21)
    RoundActions getRoundActions() override;

    // ---- Kisses

    bool hasKisses() const override { return true; }
    GAME_SOUND(getSound_Kiss, nullptr, "sound for kiss")
    MACHINE_LAYER(KissElementsLayer, 23)
    float showKisses(const std::vector<WinningLine*>& kisses) override;

    // ---- Lines and wins

    engine::Sprite* getLine(const WinningLine* line) override {
        // Both lengths follow the height of a symbol, so the line keeps its proportions when the
        // symbols change size: a height of 200 gives 100 for each. Designated initialisers must
        // stay in the order in which the fields are declared.
        return drawLine(line, {.inset = getIconSize().height / 2, .beyond = getIconSize().height / 2});
    }
    // The cell is ignored, so the symbol under an animation is hidden wherever it stands.
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    // Iterations count from zero: the lines sound in the first pass and are silent when they are
    // shown again.
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    MACHINE_LAYER(SubstrateLayer, 9)
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    /// Behind each symbol that wins.
    GAME_SETTING(engine::String*, getIconBackgroundAnimationData, getString, engine::String::create(), "Game",
                 "SlotMachine", "IconBackgroundAnimationData")
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    // Uses the position of the frame for the same reel and row, so the background moves along with
    // it if that changes.
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override { return getFramePosition(reel, row); }
    // Bonus and scatter symbols wait for the lines.
    GAME_SETTING(float, getWinningLinesAnimationDuration, getFloat, 1.7f, "Game", "SlotMachine",
                 "WinningLinesAnimationDuration")
    GAME_SETTING(float, getBonusAnimationFinishDelay, getFloat, 3.8f, "Game", "SlotMachine",
                 "BonusAnimationFinishDelay")
    GAME_SETTING(float, getScatterAnimationFinishDelay, getFloat, 3.8f, "Game", "SlotMachine",
                 "ScatterAnimationFinishDelay")
    float getBonusAnimationDuration() const override;
    float getScatterAnimationDuration() const override;
    // Replaces the base's start of the animation; the base version is still reached through
    // startBonusAnimation.
    void showBonusAnimation() override;
    void showScatterAnimation() override;

    // ---- The display of free rounds

    GAME_NODE(engine::Node, FreeSpinsTitleNode, InfoLayer, "InfoLayer", "TagPaths", "FreeSpinsTitleNode")
    GAME_NODE(engine::Node, MessageScatterInScatterCCB, ForegroundLayer, "Popup", "Messages",
              "MessageScatterInScatterCCB")
    GAME_SETTING(float, getCounterSoundStartDelay, getFloat, 1, "Game", "Popup", "ScatterSummary",
                 "CounterSoundStartDelay")
    GAME_SOUND(getSound_ScatterCounter, nullptr, "sound for scatter counter")
    void setInfoLayerVisible(bool visible) override;
    void showFreeRoundsInfo() override;
    void showFreeRoundsSummary() override;
    void handleScatterInScatter() override;

    // What symbols sound like that have landed is heard to its end, and the suspense until its reel stands.
    bool shouldSilenceWhenReelsStand() const override { return false; }
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;

    void createGUI() override;
    void willStartNewRound() override;

private:
    /// Answers whether it has to turn.
    bool scatterEnvironmentAnimate(bool upsideDown);
    void didTurnMachine();
    void reloadRellsUpsideDown();
    // Takes the choice as an object, while didHandleFreeRoundsSummary has it as a bool, so it must
    // be wrapped before it gets here.
    void answerFreeRoundsSummary(engine::Object* withShareCheckBox);
    /// Copies of all symbols, which turn with it.
    void fillStage();
    // Gives back the type it was given, so a caller needs no cast. The body is not in this header,
    // so it can be instantiated only where its definition is visible.
    template <class T>
    T* spriteRotateIfScatter(T* picture) const;

    void respinFirstAppeared();
    float announceRespins();
    float showStars();
    float respinIconAnimation();
    void respinIconAnimation_Finished(float);
    Pairs* getRespinSymbols() const;
    void createRespinIconAnimation(int reel, int row);
    void showRespinIcon(int reel, int row);
    float respinTwist();
    void respinAnimate_Finished();
    float respinNewStateIconsAppear();
    void showNewSymbols(float);
    void respinEndAnimate_Finished();

    // The qualified name calls the base version directly. Without it the call would go to this
    // class's own showBonusAnimation. The float is not used.
    void startBonusAnimation(float) { ConfigurableSlotMachineBasedSceneLayer::showBonusAnimation(); }
    void startScatterAnimation(float);
    void showRoundsLeft(engine::Object* text);

    // Bound once in the constructor; a reference can't be pointed at another panel later.
    RespinPanel& respins;
    // This and the members below have their starting values here and the constructor sets none of
    // them, so a new scene begins with false and zero throughout.
    bool isUpsideDown = false;
    bool isTurning = false;  // the symbols change places
    bool isTwisting = false;
    bool isFirstRespin = false;
    int respinsAdded = 0;
    // Counted apart from respinsAdded: getRespinsLeft doesn't include it.
    int respinsUntold = 0;
};
