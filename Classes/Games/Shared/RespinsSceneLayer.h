#pragma once

#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// The base of games with a series of respins. The reels that have started it stand still under copies of their
/// symbols, the others spin again, and what each board wins adds up in the win field. Messages tell of the series and
/// of what is left of it, and its title takes the place of the display of free rounds.
///
/// The game's configuration says when which action comes: see getRoundActions().
class RespinsSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    bool init(GameController* controller) override;

    // ---- The series

    /// Null for a round without respins.
    RespinParameters* getRespinParameters() const;
    /// What the messages and the title go by: the pay rule of the symbol that has started the series, or another name
    /// of the game's. Null for none.
    virtual engine::String* getRespinName() const = 0;
    /// Of the title.
    virtual engine::String* getRespinTitleName() const { return getTriggerPayRule(); }
    bool countsWinOfEachMatrixState() const override { return true; }
    /// But for series of scatters and of four equal symbols in a row.
    bool addsUpWinsOfMatrixStates() const override;

    // The server's table of wins may lack the wild card, which can start a series.
    engine::Dictionary* getPayRuleToIconNameDictionary() const override;
    engine::Dictionary* getIconNameToPayRuleDictionary() const override;

    // ---- Reels that stand still

    void freezeReels();
    void freezeReel(int reel);
    void unfreezeReels();
    bool isFrozen(int reel) const;
    int getStickyIconsLayerZOrder() const override { return 10; }
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareFinalContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;
    void slotMachinePrepareInterimContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel) override;
    float slotMachineGetReelStoppingGap(Machine* machine, int reel) override;
    engine::String* getSoundReelWillBounce(int reel) const override;

    // ---- Messages and the title

    GAME_NODE(engine::Node, MessageRespinCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinCCB")
    GAME_NODE(engine::Node, MessageRespinsLeftCCB, ForegroundLayer, "Popup", "Messages", "MessageRespinsLeftCCB")
    GAME_NODE(engine::Label, MessageRespinLabel, MessageRespinCCB, "Popup", "Messages", "MessageRespinLabel")
    GAME_NODE(engine::Label, MessageRespinsLeftLabel, MessageRespinsLeftCCB, "Popup", "Messages",
              "MessageRespinsLeftLabel")
    GAME_NODE(engine::Node, GameCaptionNode, ForegroundLayer, "InfoLayer", "TagPaths", "GameCaptionNode")
    GAME_SETTING(int, getPermissibleRespinsCount, getInt, 3, "Game", "Popup", "Messages", "PermissibleRespinsCount")
    GAME_SETTING(engine::Dictionary*, getRespinTriggerToTitleTagPathDictionary, getDictionary, nullptr, "Game",
                 "SlotMachine", "RespinTriggerToTitleTagPathDictionary")
    GAME_SETTING(engine::String*, getSound_ScatterInScatter, getString, engine::String::create(), "Game", "Popup",
                 "ScatterInScatter", "SoundEffectName")
    virtual void showMessageRespin(const engine::String* name);
    void showMessageRespinsLeft(int count);
    engine::Node* getRespinTitle() const;
    void showRespinTitle();
    void hideRespinTitle();
    void setInfoLayerVisible(bool visible) override;
    void handleScatterInScatter() override;

    // ---- Music

    void playRespinBackgroundMusic();
    bool enableStoppingBackgroundMusic() const override;
    void didStartNewRound() override;

    // ---- Reels that go crazy: those that may go on with the series

    engine::Array* getGoingCrazyActivatingPayRules() const override;
    bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String* payRule, int reel) const override;
    int getCountOfSymbolsRequiredToGoCrazy(const engine::String* payRule) const override;
    int getCountOfSymbolsPresentBeforeReelStop(const engine::String* name, int reel) const override;
    float getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const override;
    void slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) override;

    // ---- The win

    MACHINE_LAYER(SubstrateLayer, getSubstrateLayerZOrder())
    virtual int getSubstrateLayerZOrder() const { return getLineLayer() ? getLineLayer()->getZOrder() + 1 : 1; }
    MACHINE_LAYER(WinningLineWinValueAnimationLayer, 11)
    GAME_SETTING(engine::String*, getIconBackgroundAnimationData, getString, engine::String::create(), "Game",
                 "SlotMachine", "IconBackgroundAnimationData")
    engine::Node* lineDrawerGetSubstrateLayer() override { return getSubstrateLayer(); }
    engine::Node* lineDrawerGetWinningLineWinValueAnimationLayer() override {
        return getWinningLineWinValueAnimationLayer();
    }
    engine::Sprite* getIconBackgroundAnimationSprite(const Pairs* cells) override;
    engine::Point getIconBackgroundAnimationPosition(int reel, int row) override { return getFramePosition(reel, row); }
    engine::Node* getWinningLineWinValueAnimationContainerNode(const WinningLine* line) override;
    void willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) override;

    RoundActions getRoundActions() override;

protected:
    engine::String* getTriggerPayRule() const;
    /// The server's name for the kind of respins; null for none.
    engine::String* getStatsName() const;

private:
    engine::String* getWildCardName() const;
    float announceRespins();
    float tellRespinsLeft();
    float startRespinMusic();
    float stopRespinMusic();
    bool isSeries() const { return getMatrixStates() && getMatrixStates()->count() >= 2; }
    int getRespinsLeft() const;
    /// "sound for %s respin message" and the like.
    template <class Name>
    engine::String* getAudioFileNameFor(const char* keyFormat, Name name) const;

    std::vector<bool> frozenReels;
    bool infoLayerWasVisible = false;
};
