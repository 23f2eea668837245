/*
 * Declares the slot scene with its settings, nodes and sounds, and the points where it departs
 * from the cashback scene it extends. Features that change symbols are offered to the base as
 * named actions, and the book is a separate part that this scene asks for symbols and informs of
 * events. Short overrides answer the base's questions in place; longer ones are in the source
 * file. The state kept here is small: the book, the notice about higher bets and whether that
 * notice has been used.
 */
#pragma once

#include "Classes/Games/Shared/CashbackSceneLayer.h"
#include "Classes/Utils/Objects/Pointers.h"

// Declared and not included, since a reference and a weak pointer need no more here.
class BookOfLove;
class LayoutPopupLayer;

/// Book of Hearts. Symbols become others while hearts burst over them: those that the book has collected, or some that
/// turn wild.
class VozavurevEzizSceneLayer : public CashbackSceneLayer {
public:
    // Adds the book as a part and binds the reference below.
    VozavurevEzizSceneLayer();

    // ---- Symbols that change

#define HEARTS(Type, read, missing, key) \
    GAME_SETTING(Type, get##key, read, missing, "Game", "Features", "ChangingIcon", #key)
    // The size that the film of hearts is scaled to, whatever its frames measure.
    HEARTS(engine::Size, getSize, engine::Size(), ChangingIconAnimationSize)
    HEARTS(engine::String*, getString, nullptr, ChangingIconAnimationFramePathFormat)
    HEARTS(int, getInt, 0, ChangingIconAnimationIndex)
    HEARTS(int, getInt, 0, ChangingIconAnimationCount)
    HEARTS(int, getInt, 1, ChangingIconAnimationFPS)
    HEARTS(int, getInt, 1, ChangingIconAnimationTimes)
    /// Until the new symbol is there.
    HEARTS(float, getFloat, 0.5f, ChangingIconAnimationDelay)
    // After the first cell, after each of the others, and what follows the last one.
    HEARTS(float, getFloat, 0, ChangingIconAnimationFirstDelay)
    HEARTS(float, getFloat, 0, ChangingIconAnimationSecondDelay)
    HEARTS(float, getFloat, 0, ChangingIconAnimationDuration)
#undef HEARTS
    GAME_SOUND(getExploadingHeartsAnimationSoundName, nullptr, "sound for BookOfLove heart exploding")
#define EZIZ_ACTION(key, missing) \
    GAME_SETTING(engine::String*, get##key, getString, engine::String::create(missing), "Game", "SlotMachine", #key)
    EZIZ_ACTION(ChangingIconsRoundPreCompletionAction, "ChangingIcons")
    EZIZ_ACTION(TurnToWildIconsRoundPreCompletionAction, "TurnToWild")
    EZIZ_ACTION(BookOfLoveRoundPreCompletionAction, "BookOfLove")
#undef EZIZ_ACTION
    RoundActions getRoundActions() override;
    /// They leave when they have burst.
    engine::Sprite* createExplodingHearts(float slowness);
    // Holds the bursting hearts and also runs the timers that start them, so removing it would end
    // bursts still to come.
    MACHINE_LAYER(ChangingIconsLayer, 12)
    MACHINE_LAYER(FeaturesAnimationsLayer, 22)
    /// The book's reel has it among them.
    engine::String* getRandomIconName(int reel) const override;
    // The base shows its welcome first, then the book is told.
    void showScatterWelcome() override;

    // ---- Popups. One explains the game, the first times; the other one that a higher bet forgets the symbols

#define EZIZ_POPUP(Type, read, missing, key) \
    GAME_SETTING(Type, get##key, read, missing, "Game", "Popup", "VozavurevEziz", #key)
    // Reaches the base through getWelcomePopupShowings.
    EZIZ_POPUP(int, getInt, 0, WelcomePopupAppearanceMaxCount)
    EZIZ_POPUP(engine::String*, getString, nullptr, MaxBetFeaturePopupInterfaceFile)
#undef EZIZ_POPUP
    GAME_SETTING_OVERRIDE(engine::String*, getWelcomePopupInterfaceFile, getString, nullptr, "Game", "Popup",
                          "VozavurevEziz", "WelcomePopupInterfaceFile")
    GAME_SETTING_OVERRIDE(engine::String*, getWelcomePopupKeyForUserDefault, getString, nullptr, "Game", "Popup",
                          "VozavurevEziz", "WelcomePopupKeyForUserDefault")
    GAME_SETTING(engine::String*, getDefaultTimeline, getString, nullptr, "Game", "Timelines", "DefaultTimeline")
    std::string getWelcomePopupSection() const override { return "VozavurevEziz"; }
    // The notice about higher bets finds its button by this same key and section, so both popups
    // depend on it.
    const char* getWelcomePopupButtonKey() const override { return "CloseButtonTagPath"; }
    int getWelcomePopupShowings() const override { return getWelcomePopupAppearanceMaxCount(); }
    // May show the notice and leave the bet unchanged; a later call then raises it.
    void increaseBet() override;

    // ---- Collected coins

#define EZIZ_COINS(Type, getter, read, missing, key) \
    GAME_SETTING_OVERRIDE(Type, getter, read, missing, "Game", "Features", "Cashback", key)
// These nodes are looked up in the foreground layer, by a key that is the name itself.
#define EZIZ_COINS_NODE(Type, Name) GAME_NODE(Type, Name, ForegroundLayer, "Features", "Cashback", "TagPaths", #Name)
    EZIZ_COINS_NODE(engine::Node, CashbackContainer)
    EZIZ_COINS_NODE(engine::Node, CashbackBalloonCCB)
    EZIZ_COINS_NODE(engine::Label, AccumulatedCashbackLabel)
    EZIZ_COINS(engine::String*, getCashbackIconName, getString, nullptr, "CashbackIconName")
    EZIZ_COINS(engine::String*, getAccumulatedCashbackFormat, getString, engine::String::create("%s"),
               "AccumulatedCashbackFormat")
    EZIZ_COINS(float, getCashValueRisingDuration, getFloat, 1, "CashbackValueRisingDuration")
    EZIZ_COINS(float, getUpdatingCashbackBalanceDelay, getFloat, 0.8f, "UpdateBalanceFromCashbackDelay")
#undef EZIZ_COINS
#undef EZIZ_COINS_NODE
    engine::Label* getCollectedCashLabel() const override { return getAccumulatedCashbackLabel(); }
    // The longest amount in characters, passed on by formatCashValue: 8 on tablets, 6 on phones.
    unsigned short getMaxLengthForJackpot() const override { return isTablet() ? 8 : 6; }
    engine::String* formatCashValue(double value) const override;
    GAME_SOUND(getSoundCashbackAppeared, nullptr, "sound for cashback icon appeared")
    GAME_SOUND(getJackpotIconAnimationSoundName, engine::String::create("vozavureveziz_sfx_IconWins_Cashback.wav"),
               "sound for cashback win")
    void handleCashBack() override;
    /// The win field waits until the popup has gone.
    void animateWinUpdate() override;
    // Stops the animations and then brings the win field up to date, which animateWinUpdate had
    // put off.
    void didShowCashback() override;
    engine::Node* createCashbackAnimation() override;
    // Coins take as long as scatters, so changing the scatter's duration changes both.
    float getCashbackAnimationDuration() const override { return getScatterAnimationDuration(); }
    BaseGameEventPopupLayer* createCashbackPopup(double amount) override;
    int getCashbackPopupTag() const override { return 777; }
    /// On phones they share their place with the display of free rounds.
    GAME_SETTING(float, getChangeFreeSpinsBarToJackpotBarForPhonesDelay, getFloat, 0, "Game", "Features", "Cashback",
                 "ChangeFreeSpinsBarToJackpotBarForPhonesDelay")
    void didStartFreeRound() override;

    // ---- Symbols that land or win

#define EZIZ_MOTION(key, missing) GAME_SETTING(float, get##key, getFloat, missing, "Game", "SlotMachine", #key)
    // Also sets how long the light over a landed symbol lasts.
    EZIZ_MOTION(IconAppearedAnimationDuration, 0.15f)
    EZIZ_MOTION(IconAppearedAnimationScaleX, 0.9f)
    EZIZ_MOTION(IconAppearedAnimationScaleY, 0.87f)
    EZIZ_MOTION(IconAppearedAnimationActionRate, 3)
    // Those without a film beat.
    EZIZ_MOTION(IconAnimationDuration, 2)
    EZIZ_MOTION(IconAnimationScale, 1.3f)
    EZIZ_MOTION(IconAnimationDelay, 0.4f)
#undef EZIZ_MOTION
#define EZIZ_LIGHT(key) GAME_SETTING(engine::String*, get##key, getString, nullptr, "Game", "SlotMachine", #key)
    EZIZ_LIGHT(IconAppearedAnimationBackgroundBonusPathFormat)
    EZIZ_LIGHT(IconAppearedAnimationBackgroundScatterPathFormat)
    EZIZ_LIGHT(IconAppearedAnimationBackgroundWildCardPathFormat)
#undef EZIZ_LIGHT
    std::vector<LandedSymbol> getLandedSymbols() const override;
    // The name picks the light; reel and row say where it goes.
    void showLandedSymbol(const engine::String* name, int reel, int row) override;
    engine::Sprite* getFrameAnimationIcon(int reel, int row) override;
    // True for every cell, so the animation stands in for the symbol and isn't drawn on top of it.
    bool shouldHideSymbolUnderAnimation(int, int) const override { return true; }
    engine::String* getSoundOfOtherLines(const WinningLine* line) const override;

    engine::Sprite* getLine(const WinningLine* line) override;
    // The line passed in makes no difference to the look.
    LineLook getLineLook(const WinningLine* line) const override;
    int getMaxLengthFormulaWinValueForSingleRound() const override { return 14; }
    // The sound stops with the reels in crazy mode alone.
    bool shouldSilenceWhenReelsStand() const override { return isGoingCrazyModeEnabled(); }
    Nodes getNodesHiddenByInfoLayer() const override { return {getChild(getForegroundLayer(), 1)}; }
    void willStartNewRound() override;

protected:
    /// Over the mist.
    void addSymbolAnimation(engine::Node* animation) override { getIconLayer()->addChild(animation); }
    // Empties the whole icon layer, so whatever else is put there goes along with the animations.
    void clearSymbolAnimations() override { getIconLayer()->removeAllChildren(); }

private:
    /// They become that one, or show what they are. Answers the seconds.
    float burstHearts(const Pairs* cells, engine::String* newName);
    // Undoes what didStartFreeRound hid and puts the info layer away in its place.
    void showCashbackAgain(float);
    // Harmless when the popup has already gone.
    void closeMaxBetPopup(engine::Object*);

    BookOfLove& book;
    // Weak, so that it doesn't keep a popup alive that was closed in another way.
    WeakPointer<LayoutPopupLayer> maxBetPopup;
    // Set by the first raise that would cost symbols, and not reset while this scene lives.
    bool maxBetFeaturePopupShown = false;  // in this visit
};
