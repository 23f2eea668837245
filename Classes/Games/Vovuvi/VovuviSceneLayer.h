/*
 * Declares the scene of a matching game in two halves: the field, with its waiting message, wins
 * and vortex, and a tank beside it that gathers wins over several rounds. The base scene drives a
 * round through the overrides, and the private methods do the steps in between. Names, sizes,
 * durations and nodes come from the configuration, by way of macros that turn a path of keys into
 * a getter. What has to outlast a step or a round, such as the collected wins and the creatures on
 * the tank, is kept in members, with weak pointers for nodes that belong to the node tree.
 */
#pragma once

#include "Classes/Games/Shared/ConfiguredItemsSceneLayer.h"

class VovuviItemSprite;

/// Bubble Buddies: Round creatures blow up when enough of a kind lie side by side. Now and then a vortex takes all of a
/// kind, which from then on multiplies the wins.
class VovuviSceneLayer : public ConfiguredItemsSceneLayer {
public:
    // ---- The field

    GAME_SETTING(engine::Size, getIconScaledSize, getSize, engine::Size(850, 850), "Game", "Matrix", "IconSprites",
                 "IconScaledSize")
    engine::Sprite* findGameField() const override;
    MatrixItemSprite* createItemSpriteWithName(engine::String* name, const engine::Size& cellSize) override;
    // Answers null whatever sprite comes in, so this scene has no pay line sprites and code that
    // asks for one must cope with null. Wins are presented through animateWinningLines() instead.
    MatrixPayLineSprite* createPayLineSprite(engine::Sprite*) override { return nullptr; }
    float performOneItemAppearing(MatrixItemSprite* item, int cell, float duration) override;
    /// Row by row, the lowest one first.
    float hideItems(float duration) override;
    engine::String* getItemsFallingSoundName() const override;
    void performIdleAnimation() override;

    // ---- While the player waits for a late answer

#define GOOD_LUCK_SETTING(Type, getter, read, missing, key) \
    GAME_SETTING(Type, getter, read, missing, "Game", "Popup", "Messages", key)
    // The macro puts "Game", "Popup" and "Messages" before the key. The showing duration further
    // down is written out in full because its path has no "Popup" in it; moving it into the macro
    // would make it read another key.
    GOOD_LUCK_SETTING(engine::String*, getMessageGoodLuckFramePath, getString, nullptr, "MessageGoodLuckFramePath")
    GOOD_LUCK_SETTING(engine::String*, getMessageGoodLuckAnimationFormat, getString, nullptr,
                      "MessageGoodLuckAnimationFormat")
    GOOD_LUCK_SETTING(engine::Size, getMessageGoodLuckScaledSize, getSize, engine::Size(400, 400),
                      "MessageGoodLuckScaledSize")
#undef GOOD_LUCK_SETTING
    GAME_SETTING(float, getMessageGoodLuckShowingDuration, getFloat, 0.75f, "Game", "Messages",
                 "MessageGoodLuckShowingDuration")
    void didStartNewRound() override;
    // The empty body replaces whatever the base class does at this point, so a round here has no
    // random phase. Work for the start of a round belongs in didStartNewRound().
    void startRandomizing() override {}
    void finishPreparingForTheNextRound() override;
    // A round can end with an answer, with a failure or by being given up, and each of these has
    // its own override. Whichever way is taken, the message and its two flags have to be left so
    // that didStartNewRound() can begin afresh.
    void checkCallback() override;
    void stopRoundAnimation() override;
    void didFailRound() override;
    void giveUpRound() override;

    // ---- What a state has won

    GAME_SETTING(float, getTiming_LineWinRewardPresentationDelay, getFloat, 1, "Game", "Matrix", "Timings",
                 "LineWinRewardPresentationDelay")
    GAME_SETTING(float, getTiming_IconsInRowDisappeareDelay, getFloat, 0.2f, "Game", "Matrix", "Timings",
                 "IconsInRowDisappeareDelay")
    GAME_NODE(engine::Label, LineWinLabel, LayerGame, "TagPaths", "LineWinTemplateLabel")
    engine::Label* getLineWinTemplateLabel() const override { return getLineWinLabel(); }
    void animateWinningLines() override;

    // ---- The vortex

    GAME_SETTING(float, getExclusionPopupLifeDuration, getFloat, 0, "Game", "Popup", "ExclusionSymbols", "LifeDuration")
    GAME_SETTING(engine::String*, getColorfulVortexAnimationFrameFormat, getString, nullptr, "Game",
                 "MultiplierFeature", "ColorfulVortexAnimationFrameFormat")
    GAME_SETTING(engine::Size, getColorfulVortexScaledSize, getSize, engine::Size(200, 200), "Game",
                 "MultiplierFeature", "ColorfulVortexScaledSize")
    void gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) override;

    // ---- The first visits

#define WELCOME_SETTING(Type, getter, read, key) \
    GAME_SETTING(Type, getter, read, nullptr, "Game", "Popup", "VovuviWelcomePopup", key)
    // This macro has no parameter for a missing value: all five getters fall back to null. A
    // configuration without the welcome popup is therefore a normal case, and code that uses these
    // getters has to test them.
    WELCOME_SETTING(engine::String*, getWelcomePopupKeyForUserDefault, getString, "WelcomePopupKeyForUserDefault")
    WELCOME_SETTING(engine::String*, getWelcomePopupInterfaceFile, getString, "WelcomePopupInterfaceFile")
    WELCOME_SETTING(engine::Array*, getPlayButtonTagPath, getTagPath, "PlayButtonTagPath")
    WELCOME_SETTING(engine::Array*, getBigMultiplierValueTagPath, getTagPath, "BigMultiplierValueTagPath")
    WELCOME_SETTING(engine::Array*, getMultipliersValueTagPath, getTagPath, "MultipliersValueTagPath")
#undef WELCOME_SETTING

    // ---- Coupons

    int howMuchInARow() const override { return getNumberOfColumns(); }
    void shareCustomTickerCoupon(const engine::String* name, TickerEvent* event) override;

    // False when the key is missing, so a game has to ask for the correction in its configuration.
    GAME_SETTING(bool, needToCorrectPaytableData, getBool, false, "Game", "NeedToCorrectPaytableData")
    GAME_SETTING(engine::String*, getPaytableRuleForWildCard, getString, engine::String::create("WildCard"), "Game",
                 "MultiplierFeature", "PaytableRuleForWildCard")
    GAME_SOUND(getSoundStartRound, nullptr, "SoundStartRound")
    GAME_SOUND(getSoundClearGameField, nullptr, "SoundClearGameField")
    GAME_SOUND(getSoundCompletingEmptySpaceAfterExploding, nullptr, "SoundCompletingEmptySpaceAfterExploding")
    GAME_SOUND(getSoundWildSpinEffect, nullptr, "SoundWildSpinEffect")
    GAME_SOUND(getSoundColorfulVortex, nullptr, "SoundColorfulVortex")
    GAME_SOUND(getSoundExplodingAnimationFormat, engine::String::create("%s.wav"), "SoundExplodingAnimationFormat")
    GAME_SOUND(getSoundIdleAnimationFormat, engine::String::create("%s.wav"), "SoundIdleAnimationFormat")

    void createGUI() override;
    void updateGUI() override;

private:
    engine::Sprite* getMessageGoodLuck();
    void showMessageGoodLuck(bool show);
    void endMessageGoodLuck();

    // The method for a single line, below, takes a start and answers an end on the same clock. A
    // line that starts at 0.5 and needs 1 second answers 1.5, not 1. To learn when several lines
    // have gone, take the largest answer; adding them up would count the starts more than once.
    void destroyMatchedItems();
    void destroyOthers();
    /// Answers when all of it has gone, counted from the start of the first line.
    float destroyLine(WinningLine* line, float start);
    void showWinOfWinningLine(WinningLine* line, engine::Point anchor, float delay);

    // The end of the popup is reported through gameEventPopupDidDismiss(), not by the return of
    // this call. Steps that must wait for the popup belong there.
    void showExclusionSymbolsPopup();
    /// Answers the seconds that it lasts.
    float addVortex(engine::Node* parent, engine::Point place, float delay);
    void removeExcludedItems();

    void correctPaytableData();
    void showWelcomePopup();
    void closeWelcomePopup(engine::Object*);

    // Weak, so this member doesn't keep the sprite alive. It can turn null between two uses and
    // has to be tested each time.
    WeakPointer<engine::Sprite> messageGoodLuck;
    float messageGoodLuckScale = 1;
    // One number for each cell, in the form that performOneItemAppearing() takes, and not a pair
    // of column and row.
    std::vector<int> destroyedCells;  // of the state
    // Kept apart from isMessageShown because the message stays for a while: the answer can be
    // there while the message is still up, so neither flag can be worked out from the other.
    bool isAnswerThere = false;
    bool isMessageShown = false;  // it stays for a while
    bool exclusionPopupWasShown = false;

public:
    // ==== VovuviMultiplierBar.cpp
    //
    // Beside the field stands a tank, whose water rises with all wins over the rounds. Some of its levels belong to a
    // creature: it lights up when it has been excluded, and the highest one's multiplier counts. A full tank pays, and
    // is empty again.

#define BAR_SETTING(Type, getter, read, missing, ...) \
    GAME_SETTING(Type, getter, read, missing, "Game", "MultiplierFeature", __VA_ARGS__)
// The name serves twice: BAR_TIMELINE(BoosterWinTimelineName) makes the getter
// getBoosterWinTimelineName() and reads the key "BoosterWinTimelineName", with null if it is
// missing. Renaming an entry thus changes the key too, and the configuration has to follow.
#define BAR_TIMELINE(Name) BAR_SETTING(engine::String*, get##Name, getString, nullptr, #Name)
    // BAR_SETTING takes any number of keys at its end, which lets the two tag paths go one level
    // deeper, through "TagPaths". This rule and the accumulator field fall back to the same text,
    // "WinningsCount", but they are separate keys and can be configured apart.
    BAR_SETTING(engine::String*, getPaytableRuleForBigMultiplier, getString, engine::String::create("WinningsCount"),
                "PaytableRuleForBigMultiplier")
    BAR_SETTING(engine::String*, getCrossRoundPayTableItem, getString, engine::String::create("CrossRound"),
                "CrossRoundPayTableItem")
    BAR_SETTING(engine::String*, getCrossRoundAccumulatorField, getString, engine::String::create("WinningsCount"),
                "CrossRoundAccumulatorField")
    BAR_SETTING(engine::String*, getSymbolMultiplierKey, getString, nullptr, "SymbolMultiplierKey")
    BAR_SETTING(float, getHeightForSymbolOnBar, getFloat, 40, "HeightForSymbolOnBar")
    BAR_SETTING(float, getWaveMovingDuration, getFloat, 1.6f, "WaveMovingDuration")
    BAR_SETTING(float, getBoosterWinAnimationDuration, getFloat, 1, "BoosterWinAnimationDuration")
    BAR_SETTING(engine::Size, getDividorScaledSize, getSize, engine::Size(100, 10), "DividorScaledSize")
    BAR_SETTING(engine::String*, getDividerLevelSpriteFramePath, getString, nullptr, "DividerLevelSpriteFramePath")
    // With a place for the creature's name.
    BAR_SETTING(engine::String*, getIconsLocationFrameFormat, getString, engine::String::create("%s"),
                "IconsLocationFrameFormat")
    BAR_SETTING(engine::String*, getIconsSilhouettesFrameFormat, getString, nullptr, "IconsSilhouettesFrameFormat")
    // In the layout of a creature on the tank.
    BAR_SETTING(engine::Array*, getBarSymbolSpriteTagPath, getTagPath, nullptr, "TagPaths", "BarSymbolSpriteTagPath")
    BAR_SETTING(engine::Array*, getBarSilhouetSpriteTagPath, getTagPath, nullptr, "TagPaths",
                "BarSilhouetSpriteTagPath")
    BAR_SETTING(bool, shouldResetBarLevelOnIncreasedBet, getBool, true, "ShouldResetBarLevelOnIncreasedBet")
    BAR_SETTING(engine::Point, getOffsetToMoveValuesDuringTournamentBarShifting, getPoint, engine::Point(10, 0),
                "OffsetToMoveValuesDuringTournamentBarShifting")
    BAR_TIMELINE(BoosterWinTimelineName)
    BAR_TIMELINE(BigMultiplierAnimationTimelineName)
    BAR_TIMELINE(ActivateBarSymbolTimelineName)
    BAR_TIMELINE(DeactivateBarSymbolTimelineName)
    BAR_TIMELINE(ShowBarSymbolTimelineName)
    BAR_TIMELINE(HideBarSymbolTimelineName)
    BAR_TIMELINE(ActivateBarValueTimelineName)
    BAR_TIMELINE(DeactivateBarValueTimelineName)
    BAR_TIMELINE(MissBarValueTimelineName)
    BAR_TIMELINE(RestoreMissBarValueTimelineName)
#undef BAR_TIMELINE
#undef BAR_SETTING
    GAME_SETTING(float, getTiming_UpdateBarLevelDelay, getFloat, 0.3f, "Game", "Matrix", "Timings",
                 "UpdateBarLevelDelay")
    GAME_SETTING(engine::String*, getMassiveMultiplierShareCouponName, getString, nullptr, "Game", "Popup",
                 "PublishCoupons", "MassiveMultiplierShareCouponName")
    GAME_SETTING(engine::String*, getMassiveMultiplierPublishCouponAtlasDescriptorTag, getString, nullptr, "Game",
                 "Popup", "PublishCoupons", "MassiveMultiplierPublishCouponAtlasDescriptorTag")
    GAME_SOUND(getSoundWaterLevelRising, nullptr, "SoundWaterLevelRising")
    GAME_SOUND(getSoundLevelBackToZero, nullptr, "SoundLevelBackToZero")
    GAME_SOUND(getSoundBigMultiplierWin, nullptr, "SoundBigMultiplierWin")

    // Each may be null.
#define BAR_NODE(Type, Name, Container) GAME_NODE(engine::Type, Name, Container, "MultiplierFeature", "TagPaths", #Name)
    BAR_NODE(Node, WaveAnimationContainer, LayerGame)
    BAR_NODE(Node, WaveAnimationCBB, LayerGame)
    BAR_NODE(Node, BarBubbleAnimationCBB, LayerGame)
    BAR_NODE(Node, VortexAnimationContainer, LayerGame)
    BAR_NODE(Node, MultiplierBarMainMeterContainer, LayerGame)
    BAR_NODE(Node, BoosterCCB, ForegroundLayer)
    BAR_NODE(Node, BigMultiplierAnimationCBB, MultiplierValuesLayer)
    BAR_NODE(Node, BigMultiplierPopupCBB, MultiplierValuesLayer)
    BAR_NODE(Label, BigMultiplierValueLabel, MultiplierValuesLayer)
    BAR_NODE(Label, BigMultiplierPopupValueLabel, MultiplierValuesLayer)
    BAR_NODE(Node, MultiplierValuesContainer, MultiplierValuesLayer)
#undef BAR_NODE
    /// The last page of the layout, above the control bar.
    engine::Layer* getMultiplierValuesLayer() const { return multiplierValuesLayer; }

    // ---- What the server tells

    int getCollectedWinsFromLastResponse() const;
    engine::Array* getExcludedSymbolsListFromLastResponse() const;
    /// Of this round; null for none.
    engine::String* getExclusionSymbolFromLastResponse() const;
    int getMaxMultiplierBarLevel() const;
    int getBigMultiplier() const;
    /// 0 for a creature without one.
    long long getSymbolMultiplier(const engine::String* pseudo) const;

    // ---- The tank

    void setCollectedWins(int count) { collectedWins = count; }
    // Reaching the maximum is enough: with a maximum of 100, a count of 99 gives false, while 100
    // and 130 give true. A maximum of 0 makes even an empty tank count as full. The test reads the
    // member and not the last response, so setCollectedWins() has to come first.
    bool hasBigMultiplierWin() const { return collectedWins >= getMaxMultiplierBarLevel(); }
    void updateBarWaveToLevel(int level);
    /// Null for an unknown symbol.
    const engine::Point* findBarSymbolPlace(const engine::String* name) const;
    void activateBarSymbol(const engine::String* name, float delay);
    void proceedWithRoundFinishing() override;

    // These three overrides stand with the tank because a raised bet can reset it:
    // shouldResetBarLevelOnIncreasedBet() is true when the configuration says nothing. A further
    // way to change the bet would have to be covered here as well.
    void increaseBet() override;
    void decreaseBet() override;
    void pressMaxBetButton() override;
    void setPayTableVisible(bool visible) override;
    engine::Array* getLayersToMoveDuringTournamentBarShifting() const override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;

private:
    /// A creature that can be excluded, from the lowest one up.
    struct BarSymbol {
        // The entry shares in owning its name, but only watches its two nodes. Those may vanish
        // while the entry lives on, so picture and value need a test before use.
        StrongPointer<engine::String> name;
        int level = 0;  // from 0 on
        engine::Point place = {};
        WeakPointer<engine::Node> picture = {};
        WeakPointer<engine::Node> value = {};
        bool isActive = false;
        // Set against the present state, this tells a creature that has just been excluded from
        // one that was already out. It has to be brought up to date once a round, after that
        // comparison.
        bool wasExcluded = false;  // at the end of the last round
    };

    void createMultiplierBar();
    void showMultiplierBar();
    void forgetExcludedSymbolsOfLowerBet();
    void readBarSymbols();
    void buildMultiplierBar();
    engine::Node* createBarSymbolNode(const engine::String* name) const;
    engine::Node* takeValueNode(long long multiplier, engine::Point place) const;
    // The pointer leads into barSymbols and becomes invalid when the vector grows or is filled
    // anew. Look the symbol up again in a delayed action instead of capturing the pointer.
    BarSymbol* findBarSymbol(const engine::String* name);
    bool isExcluded(const BarSymbol& symbol) const;

    // Static, so all it works on comes in as arguments. Both pointers can be null in a normal
    // configuration: the nodes of the bar may be missing, and the timeline names fall back to
    // null. A change here must reckon with both.
    static void runTimeline(engine::Node* layout, engine::String* name, float delay = 0);
    void setMultiplierBarState();
    void updateBarWave();
    void updateActiveMultipliers();
    void updateExcludedSymbols();
    void showBooster();
    void runBoosterWaitAnimation();
    void deactivateAllBarSymbols();
    void updateMultiplierBarSymbolState();
    // It can be const because the positions are held by the nodes and no member changes. The
    // offset is 10 across and 0 up or down unless the configuration gives another one.
    void moveMultipliers(bool open) const;

    void showBigMultiplierWin();
    void addRewardToWin();
    void countReward();
    void hideBigMultiplierWin();
    double getReward() const;

    // Strong, so the layer lives on even when it is out of the node tree. It is null until it has
    // been set, which must happen before the nodes that BAR_NODE seeks in MultiplierValuesLayer
    // are asked for.
    StrongPointer<engine::Layer> multiplierValuesLayer;
    std::vector<BarSymbol> barSymbols;
    std::vector<engine::Point> levelPoints;
    // Strong, so the object stays alive as long as this points to it, even when its other holders
    // have let go. It has to be cleared to give the object up.
    StrongPointer<PlayLotteryCallback> rewardedSpin;
    // The count that the tank goes by, apart from the one in the last response. setCollectedWins()
    // changes this number and nothing else, so the water has to be moved by a call of its own.
    int collectedWins = 0;
    bool isBetHigherThenBefore = false;
};
