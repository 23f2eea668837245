#pragma once

#include "Classes/Games/Shared/ConfiguredPart.h"

class VozavurevEzizSceneLayer;

/// A book on the reels collects symbols, which become better ones in the rounds after. It opens, the newest of them
/// rises from it and flies to a bar above the reels, which shows it with what it becomes. When the server has forgotten
/// them all, a heart breaks.
class BookOfLove : public ConfiguredPart {
public:
    BookOfLove(ConfigurableSlotMachineBasedSceneLayer* scene, VozavurevEzizSceneLayer& game);

#define BOOK_SETTING(Type, read, missing, key) \
    GAME_SETTING(Type, get##key, read, missing, "Game", "Features", "BookOfLove", #key)
#define BOOK_PART(Type, read, missing, part, key) \
    GAME_SETTING(Type, get##key, read, missing, "Game", "Features", "BookOfLove", part, #key)

    // ---- The book among the symbols

    BOOK_SETTING(engine::String*, getString, nullptr, BookOfLoveIconName)
    BOOK_SETTING(int, getInt, -1, BookOfLoveIconReel)
    /// While its reel spins every so manieth symbol is the book; the others are of a list.
    BOOK_SETTING(int, getInt, 0, BookOfLoveIconFrequency)
    BOOK_SETTING(engine::Array*, getArray, nullptr, ExcludedBookOfLoveIconsNames)
    /// Null where the reel has the usual ones.
    engine::String* findPassingSymbol(int reel) const;

    // ---- The bar

    GAME_NODE(engine::Node, BookOfLoveBarCCBFile, ForegroundLayer, "Features", "BookOfLove", "TagPaths",
              "BookOfLoveBarCCBFile")
    GAME_NODE(engine::Node, ChangingIconNode, ForegroundLayer, "Features", "BookOfLove", "TagPaths", "ChangingIconNode")
    BOOK_PART(engine::String*, getString, nullptr, "Timelines", BookOfLoveBarActivationTimeline)
    BOOK_PART(engine::String*, getString, nullptr, "Timelines", BookOfLoveBarDeactivationTimeline)
    BOOK_PART(engine::String*, getString, nullptr, "Timelines", BookOfLoveBarScatterActivationTimeline)
    BOOK_PART(engine::String*, getString, nullptr, "Timelines", BookOfLoveBarSilentActivationTimeline)
    // Seconds until the symbol slides onto the next one, how long that takes, and then until that one is there.
    BOOK_PART(float, getFloat, 0, "BookOfLoveBar", BookOfLoveBarChangingIconMovingAnimationDelay)
    BOOK_PART(float, getFloat, 0, "BookOfLoveBar", BookOfLoveBarChangingIconMovingAnimationDuration)
    BOOK_PART(float, getFloat, 0, "BookOfLoveBar", BookOfLoveBarNextIconShowingAnimationDelay)
    BOOK_PART(float, getFloat, 0, "BookOfLoveBar", BookOfLoveBarNextIconFadingInAnimationDuration)
    BOOK_PART(float, getFloat, 0, "BookOfLoveBar", BookOfLoveBarScatterUpdateDelay)
    /// What the pay table says that the symbol becomes; null for nothing.
    engine::String* getNextIconForIcon(const engine::String* symbol) const;
    /// To what the server has now.
    void updateBookOfLoveBarIfNeeded();
    bool isBookOfLoveBarActive() const { return collectedSymbol; }
    void deactivateBookOfLoveBar();

    // ---- The book opens

    BOOK_SETTING(float, getFloat, 0, BookOfLoveFeatureAnimationDuration)
    BOOK_SETTING(engine::String*, getString, nullptr, BookOfLoveEmptyIconPathFormat)
    BOOK_PART(engine::String*, getString, nullptr, "BookOfLoveAnimation", BookOfLoveAnimationFramePathFormat)
    BOOK_PART(engine::Point, getPoint, engine::Point(), "BookOfLoveAnimation", BookOfLoveAnimationPositionOffset)
    BOOK_PART(engine::Size, getSize, engine::Size(), "BookOfLoveAnimation", BookOfLoveAnimationSize)
    BOOK_PART(float, getFloat, 0, "BookOfLoveAnimation", BookOfLoveAnimationInitScaleFactorX)
    BOOK_PART(float, getFloat, 0, "BookOfLoveAnimation", BookOfLoveAnimationInitScaleFactorY)
    BOOK_PART(int, getInt, 0, "BookOfLoveAnimation", BookOfLoveAnimationIndex)
    BOOK_PART(int, getInt, 0, "BookOfLoveAnimation", BookOfLoveAnimationCount)
    BOOK_PART(int, getInt, 1, "BookOfLoveAnimation", BookOfLoveAnimationFPS)
    BOOK_PART(int, getInt, 1, "BookOfLoveAnimation", BookOfLoveClosingAnimationFPSFactor)
    BOOK_PART(float, getFloat, 0, "BookOfLoveAnimation", BookOfLoveClosingAnimationMovingDelay)
    BOOK_PART(float, getFloat, 0, "BookOfLoveAnimation", BookOfLoveClosingAnimationMovingDuration)
    BOOK_PART(engine::String*, getString, nullptr, "BrokenHeartAnimation", BrokenHeartAnimationFramePathFormat)
    BOOK_PART(engine::Point, getPoint, engine::Point(), "BrokenHeartAnimation", BrokenHeartAnimationPositionOffset)
    BOOK_PART(engine::Size, getSize, engine::Size(), "BrokenHeartAnimation", BrokenHeartAnimationSize)
    BOOK_PART(int, getInt, 0, "BrokenHeartAnimation", BrokenHeartAnimationIndex)
    BOOK_PART(int, getInt, 0, "BrokenHeartAnimation", BrokenHeartAnimationCount)
    BOOK_PART(int, getInt, 1, "BrokenHeartAnimation", BrokenHeartAnimationFPS)
    BOOK_PART(float, getFloat, 0, "BrokenHeartAnimation", BrokenHeartAnimationRemovingDelay)
    // The symbol that rises from it.
    BOOK_PART(engine::String*, getString, nullptr, "BookOfLoveIconAnimation", BookOfLoveIconAnimationFramePathFormat)
    BOOK_PART(engine::Point, getPoint, engine::Point(), "BookOfLoveIconAnimation",
              BookOfLoveIconAnimationPositionOffset)
    BOOK_PART(float, getFloat, 1, "BookOfLoveIconAnimation", BookOfLoveIconAnimationInitScaleFactorX)
    BOOK_PART(float, getFloat, 1, "BookOfLoveIconAnimation", BookOfLoveIconAnimationInitScaleFactorY)
    BOOK_PART(float, getFloat, 0, "BookOfLoveIconAnimation", BookOfLoveIconAnimationScaleByDuration)
    BOOK_PART(float, getFloat, 1, "BookOfLoveIconAnimation", BookOfLoveIconAnimationScaleByFactor)
    BOOK_PART(float, getFloat, 0, "BookOfLoveIconAnimation", BookOfLoveIconAnimationScaleToDuration)
    BOOK_PART(float, getFloat, 0, "BookOfLoveIconAnimation", BookOfLoveIconMovingAnimationDuration)
    BOOK_PART(engine::Point, getPoint, engine::Point(), "BookOfLoveIconAnimation", BookOfLoveIconMoveToPosition)
    BOOK_PART(engine::Point, getPoint, engine::Point(), "BookOfLoveIconAnimation", BookOfLoveIconChangingDistance)
#undef BOOK_SETTING
#undef BOOK_PART
    GAME_SOUND(getBookAppearsAndOpensAnimationSoundName, nullptr, "sound for BookOfLove appears and opens")
    GAME_SOUND(getBookClosesAndGoesBackAnimationSoundName, nullptr, "sound for BookOfLove closes and goes back")
    GAME_SOUND(getSymbolFliesToLeftUpperCornerAnimationSoundName, nullptr,
               "sound for BookOfLove symbol flies to left upper corner")
    GAME_SOUND(getBookOfLoveEndsAnimationSoundName, nullptr, "sound for BookOfLove ends")
    /// The round action "BookOfLove"; answers its seconds.
    float readBookOfLove();

    void createGUI() override;
    void willStartNewRound() override;
    void stopRoundAnimation() override;
    /// The welcome of free rounds is there.
    void showScatterWelcome();

private:
    enum class SymbolsOf { ThisRound, MainGame };
    engine::String* getNewestSymbol(SymbolsOf rounds) const;
    void runBarTimeline(const engine::String* timeline);
    void showInBar(engine::String* symbol);
    engine::Point getMiddle() const;
    void showBookSymbols(const Pairs* cells, float seconds);
    /// Of the book that lies there; answers the seconds until it is open.
    void openBook(int reel, int row, float delay, float untilClosing);
    void showRisingSymbol(engine::String* symbol, float delay);
    void showBrokenHeart(float delay);

    VozavurevEzizSceneLayer& game;
    StrongPointer<engine::String> collectedSymbol;  // that the bar shows
    mutable int passingSymbols = 0;                 // since the last book
    bool reelsStop = false;
};
