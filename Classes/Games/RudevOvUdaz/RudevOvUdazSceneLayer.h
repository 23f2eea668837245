#pragma once

#include "Classes/Games/RudevOvUdaz/RudevOvUdazWilds.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

/// Hero Patrol: the city of heroes, who are wild cards of several kinds. One that lands shoots at other cells, which
/// turn into wild cards of its kind. They stay for some rounds: in free ones they are seen while the reels spin below
/// them.
class RudevOvUdazSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    using Cell = RudevOvUdazWilds::Cell;

    // ---- The kinds of wild cards

#define WILDS_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "SlotMachine", "WildEpandingAnimations", key)
    /// Their names; the first one's kind is 1.
    WILDS_SETTING(engine::Array*, getWildEpandingStaticIcon, getArray, engine::Array::create(),
                  "WildEpandingStaticIcon")
    // By kind; see ResourceProvider::createSpriteWithOptions().
    WILDS_SETTING(engine::Array*, getWildEpandingAnimationsRay, getArray, nullptr, "WildEpandingAnimationsRay")
    WILDS_SETTING(engine::Array*, getWildEpandingAnimationsCurcle, getArray, nullptr, "WildEpandingAnimationsCurcle")
#undef WILDS_SETTING
    /// -1 for a name that isn't listed.
    int getWildIconTypeByName(const engine::String* name) const;
    /// Null for a kind that there isn't.
    engine::String* getBlastIconName(int kind) const;
    using ConfigurableSlotMachineBasedSceneLayer::getCoordinates;
    Pairs* getCoordinates(int kind, bool toDeleteOnly) const override;

    // ---- They shoot

    GAME_SETTING(float, getReplaceWildIconsTime, getFloat, 0.4f, "SlotMachine", "WildEpandingAnimations",
                 "ReplaceWildIconsTime")
    GAME_SETTING(float, getReplaceWildIconsPhaseTime, getFloat, 2, "SlotMachine", "WildEpandingAnimations",
                 "ReplaceWildIconsPhaseTime")
    GAME_SOUND(getSoundExpandingWild, nullptr, "sound for expanding wild")
    RoundActions getRoundActions() override;
    void updateLastLotteriesReceivedSprites() override;

    // ---- They stay

    MACHINE_LAYER(StickyElementsLayer, 23)
    void didStartNewRound() override;
    void didFinishStoppingRoundAnimation() override;

    // ---- Symbols. Those of the outer rows lie a little nearer to the middle one; in free rounds all of them move

#define ANCHOR_SETTING(getter, missing, key) \
    GAME_SETTING(float, getter, getFloat, missing, "Game", "SlotMachine", "CustomAnchorPoints", key)
    ANCHOR_SETTING(getAnchorPointDifferenceStaticIcon, 0.05f, "AnchorPointDifferenceStaticIcon")
    ANCHOR_SETTING(getAnchorPointDifferenceAnimation, 0.03f, "AnchorPointDifferenceAnimation")
    ANCHOR_SETTING(getRayPosOffsetY, 0.05f, "RayPosOffsetY")
    ANCHOR_SETTING(getRayAnchorPointY, 0.07f, "RayAnchorPointY")
#undef ANCHOR_SETTING
    using ConfigurableSlotMachineBasedSceneLayer::getIcon;
    engine::Sprite* getIcon(const engine::String* name, bool sized, float scale) override;
    engine::Sprite* getIcon(int reel, int row) override;
    void slotMachinePrepareInitialContainerNode(::SlotMachineLayer*, engine::Node* cell, int reel, int row) override;

    // ---- The win

    GAME_SETTING(engine::Size, getFakeSlotMachineSizeForLineDrawing, getSize, getSlotMachineSize(), "Game",
                 "SlotMachine", "FakeSlotMachineSizeForLineDrawing")
    engine::Sprite* getLine(const WinningLine* line) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfOtherLines(const WinningLine* line) const override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    bool shouldHideSymbolUnderAnimation(int reel, int row) const override;
    GAME_SETTING(engine::String*, getScatterIconAnimationData, getString,
                 engine::String::create("rudevovudaz/iconScatter/%04d.png"), "Game", "SlotMachine",
                 "ScatterIconAnimationData")
    GAME_SETTING(int, getScatterAnimationFrames, getInt, 15, "Game", "SlotMachine", "ScatterAnimationFrames")
    GAME_SETTING(float, getScatterAnimationRefreshRate, getFloat, 20, "Game", "SlotMachine",
                 "ScatterAnimationRefreshRate")
    engine::Node* createScatterAnimation() override;
    engine::Node* createScatterAnimation(int reel, int row) override;
    void showMegaWinPopup() override;
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- A word of praise for wins that are large for the bet

    GAME_NODE(engine::Label, MotivationLabel, LayerGame, "TagPaths", "MotivationLabel")
    GAME_SETTING(engine::Array*, getMotivationLabelsConfiguration, getArray, nullptr, "Game",
                 "MotivationLabelsConfiguration")
    GAME_SETTING(engine::String*, getMotivationLabelsLocaliztionKeyFormat, getString, engine::String::create("%u"),
                 "Game", "MotivationLabelsDescription", "MotivationLabelsLocaliztionKeyFormat")
    GAME_SOUND(getVoiceForMotivationLabel, nullptr, "voice for motivation label")
    void showWinningLinesAnimation() override;

    // ---- Free rounds

    GAME_NODE(engine::Label, FreeSpinLabelNode, InfoLayer, "InfoLayer", "TagPaths", "FreeSpinLabelNode")
    GAME_NODE(engine::Label, FreeSpinLabelNode2, InfoLayer, "InfoLayer", "TagPaths", "FreeSpinLabelNode2")
    GAME_NODE(engine::Node, MessageScatterInScatterCCB, ForegroundLayer, "Popup", "Messages",
              "MessageScatterInScatterCCB")
    GAME_NODE(engine::Label, MessageSpinsLabel, MessageScatterInScatterCCB, "Popup", "Messages", "MessageSpinsLabel")
    GAME_SETTING(float, getScatterInScatterAnimationDelay, getFloat, 2.5f, "Game", "SlotMachine",
                 "ScatterInScatterAnimationDelay")
    engine::String* getLocalizedString_FreeRoundsCountLabel() const;
    void setInfoLayerVisible(bool visible) override;
    /// The last number gives way to the new one.
    void showFreeRoundsInfo() override;
    void handleScatterInScatter() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
    void handleLevelCleared() override;

    void createGUI() override;
    void willStartNewRound() override;

protected:
    void configureLayers() override;

private:
    void turnToWildExpand();
    void createRay(Cell from, Cell to, int kind);
    void createWildIconForBlast(Cell from, Cell to, int kind);
    void showShooter(Cell cell, int kind);
    void replaceWildIcons(float);
    engine::Sprite* createSpriteFromDesc(const engine::Array* descriptions, int kind, int actionTag);
    engine::Sprite* createWild(Cell cell, int kind);
    void putOnCell(engine::Sprite* sprite, Cell cell);

    void turnToWildStickyAppear(const RudevOvUdazWilds::Kinds& wilds);
    void turnToWildStickyDisappear();

    bool isWinMotivating() const;
    void showMotivationLabel(engine::Label* sample, int number);

    RudevOvUdazWilds wilds;
    RudevOvUdazWilds previousWilds;
    std::map<Cell, WeakPointer<engine::Node>> stickyElements;
    bool freeRoundsSummaryClosed = false;  // until the next round
};
