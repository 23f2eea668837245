#pragma once

#include "Classes/Games/Shared/JoinedSymbolsFeature.h"
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

class BestKiss;
class FeatureUnlocks;

/// Valentine Ball: the ball of the lovers. Trophies open the bonus game and free rounds with friends, a kiss turns
/// symbols wild, and in free rounds equal symbols join to large pictures. The free rounds with friends have popups,
/// music and sounds of their own.
class ZivedozOzeziSceneLayer : public ConfigurableSlotMachineBasedSceneLayer {
public:
    ZivedozOzeziSceneLayer();
    bool init(GameController* controller) override;
    RoundActions getRoundActions() override;
    MACHINE_LAYER(JoinedIconsLayer, 13)
    /// What flies over the reels, until the next round.
    MACHINE_LAYER(FlyingElementsLayer, 22)
    /// A feature that is locked raises no hope.
    bool shouldIgnoreGoingCrazyActivatingPayRule(const engine::String* payRule, int reel) const override;

    // ---- Free rounds with friends

    /// Whether the friends are there: their free rounds last.
    bool isScatterMixPay() const;
    engine::String* getScatterIconName() const;
    const char* getLotteryName(int kind) const override;
    using ConfigurableSlotMachineBasedSceneLayer::createScatterAnimation;
    engine::Node* createScatterAnimation() override;
    void showScatterWelcome() override;
    void handleScatterInScatter() override;
    void scatterRoundsWelcomePopupDidClose() override;
    bool presentScatterCongratulationsPopup() override;
    void freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) override;
#define COUPON_SETTING(getter, key) \
    GAME_SETTING(engine::String*, getter, getString, nullptr, "Game", "Popup", "PublishCoupons", key)
    COUPON_SETTING(getFriendsBonusShareCouponName, "FriendsBonusShareCouponName")
    COUPON_SETTING(getFriendsBonusShareAtlasDescriptorTags, "FriendsBonusShareAtlasDescriptorTags")
    COUPON_SETTING(getBestKissShareCouponName, "BestKissShareCouponName")
    COUPON_SETTING(getBestKissShareAtlasDescriptorTags, "BestKissShareAtlasDescriptorTags")
#undef COUPON_SETTING

    // ---- Their music

    void bgMusic_SendEvent(const engine::String* name) override;
    bool enableStoppingBackgroundMusicDuringScatterRounds() const override;
    GAME_SETTING(bool, disableStoppingBackgroundMusicDuringFriendsBonus, getBool,
                 disableStoppingBackgroundMusicDuringFreeRounds(), "Game", "Audio",
                 "disable stopping background music during friends bonus")
    GAME_SOUND(getMusic_FriendsBonus, nullptr, "music for friends bonus")
    engine::String* getBackgroundMusicScatterRound() override;

    // ---- The display of free rounds

    GAME_SETTING_OVERRIDE(engine::Array*, getFreeSpinsLabelTagPath, getTagPath, nullptr, "Game", "InfoLayer",
                          "TagPaths", "ScatterCountLabel")
    GAME_NODE(engine::Label, ScatterModeNameLabel, InfoLayer, "InfoLayer", "TagPaths", "ScatterModeNameLabel")
    engine::String* getLocalizedString_FriendsBonus() const { return findModeName("Friends", "FriendsBonus"); }
    engine::String* getLocalizedString_FreeSpins() const { return findModeName("Scatter", "FreeSpins"); }
    engine::Node* getLogo() const override { return getChild(getChild(getForegroundLayer(), 2901), 1); }
    void setInfoLayerVisible(bool visible) override;
    GAME_SOUND(getSound_ScatterTitle, nullptr, "sound for scatter title")
    GAME_SOUND(getSound_FriendsBonusTitle, nullptr, "sound for friends bonus title")

    // ---- The win. High symbols open like doors

    bool shouldRemoveSpecialWinningLines() const override { return true; }
    engine::Sprite* getLine(const WinningLine*) override { return engine::Sprite::create(); }
    GAME_SETTING(engine::String*, getGoldenFrameSpriteName, getString, nullptr, "Game", "SlotMachine",
                 "GoldenFrameSpriteName")
    GAME_SETTING(float, getHighIconTransformationDuration, getFloat, 0.5f, "Game", "SlotMachine",
                 "HighIconTransformationDuration")
    GAME_SETTING(bool, highIconsDoorEnabled, getBool, true, "Game", "SlotMachine", "HighIconsDoorEnabled")
    /// Shows the mirror of the last kiss.
    GAME_SETTING(engine::String*, getRandomWildTrigerLotteryName, getString, nullptr, "Game", "SlotMachine",
                 "RandomWildTrigerLotteryName")
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    GAME_SOUND(getSound_BestKissRound, nullptr, "sound for best kiss round")
    GAME_SOUND(getSound_FriendsRound, nullptr, "sound for friends round")
    GAME_SOUND(getSound_4IconsMaximum, nullptr, "sound for 4 icons maximum")
    GAME_SOUND(getSound_5IconsMaximum, nullptr, "sound for 5 icons maximum")
    GAME_SOUND(getSound_LineHigh, nullptr, "sound for line with high icons")
    GAME_SOUND(getSound_LineLow, nullptr, "sound for line with low icons")
    GAME_SOUND(getSound_Scatter2Win, nullptr, "sound for scatter2win")
    void willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) override;
    bool isLineHeard(int iteration) const override { return iteration == 0; }
    engine::String* getSoundOfLine(const WinningLine* line) const override;
    engine::String* getSoundOfOtherLines(const WinningLine*) const override { return getSoundWin(); }
    int getSufficientSequenceCounterForMultipleInARowWin() const override { return 5; }
    void handleMultipleInARowWin() override;

    // ---- The bonus game is announced by the spinner

    void handleBonus() override;
    void onEnterTransitionDidFinish() override;
    void roundFinished() override;

    void willStartNewRound() override;
    void didStartNewRound() override;

private:
    bool showFriendsWelcome();
    engine::String* findModeName(const char* missing, const char* key) const;
    engine::String* findSoundOfAllLines() const;
    engine::Sprite* createDoor(const engine::String* name, engine::Sprite* behind);

    FeatureUnlocks& unlocks;
    BestKiss& kiss;
    JoinedSymbolsFeature joinedSymbols{this};
    mutable std::string lotteryName;  // without the prefix
    bool startedWithFriends = false;
    bool welcomesAgain = false;  // free rounds won in free rounds
    bool isModeTitlePending = false;
};
