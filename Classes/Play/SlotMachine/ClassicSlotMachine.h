#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "Classes/Resources/Film.h"
#include "Engine/Text/FontDefinition.h"

/// How a classic game looks and sounds. What is left out isn't there, unless a comment says otherwise.
struct ClassicSlotMachine {
    /// Each begins the names of the game's symbols.
    const char* prefix = "";

    struct Symbol {
        const char* name;  // after the prefix
        Film win{};        // on a winning line; without one the symbol stands still there
    };
    std::vector<Symbol> symbols;  // a symbol's tag is its place
    std::vector<std::string_view> highPayRules;

    // The reels, in the game's layout. Without a size all three come from the configuration.
    ByDevice<engine::Point> position{};
    ByDevice<engine::Size> size{};
    ByDevice<engine::Size> iconSize{};  // without one it is the cell's
    int mistOpacity = 0;                // without one the configuration's

    /// How far the machine's front and title reach beyond the reels. Where the bars leave them less room than the
    /// layout does, the game with its scenery becomes smaller. Without margins it never does.
    struct Margins {
        float below = 0;
        float above = 0;
    };
    ByDevice<Margins> margins{};

    // ---- Symbols that bring a bonus game or free rounds

    struct SpecialSymbol {
        Film win{};
        float seconds = 1;
        Film landed{};             // over one that a reel has brought; a single picture blinks
        std::vector<int> reels{};  // that bring any; without some all do
    };
    SpecialSymbol bonus{};
    SpecialSymbol scatter{};
    bool showsFramesWithScatter = false;

    /// Reels that may bring the last symbol that is needed.
    struct Anticipation {
        float stoppingGap = 1.5f;
        Film foreground{};
        engine::Size foregroundScale{1, 1};  // of the reel
        engine::Point foregroundOffset{};    // from its middle
        const char* background = nullptr;    // behind the symbols, as large as the reel
        bool showsOnFollowingReels = false;  // too, where the reels move by the game's own figures
        bool needsBonusOnEachReel = false;   // before it, from the first one on
    };
    Anticipation anticipation{};

    // ---- The lines of a win: first all of them together, then each one

    struct Lines {
        const char* pictureFormat = nullptr;  // without one they are drawn
        float seconds = 1;                    // each
        float secondsTogether = 0;            // without a number as long as each
        float secondsAlone = 0;               // of a line without others; the same
        float fade = 0;                       // before and after
        bool onlySeveralShowTogether = false;
        bool symbolsStandStillTogether = false;
        bool framesShowTogether = false;
        bool hidesSymbolsBelow = false;  // their animations take their place
        bool bonusLineShows = false;     // that of the bonus symbols, as any other
    };
    Lines lines{};

    /// Around, over or behind each winning cell.
    struct CellEffect {
        Film film{};
        ByDevice<engine::Size> size{};  // without one the symbol's
        engine::Point anchor{0.5f, 0.5f};
        ByDevice<engine::Point> offset{};  // from the cell's lower left corner
    };
    const char* frameFormat = nullptr;  // by the line's number; games with frames place effects at the cells' corners
    CellEffect foreground{};            // over the middle of the cell
    CellEffect background{};

    struct WinValue {
        engine::FontDefinition font{};  // without a name no value shows
        enum Place { LastCell, MiddleReel } place = MiddleReel;
        bool pulses = true;
    };
    WinValue winValue{};

    /// The tags of the popups for large wins; a win without one has no popup. They come behind a fade of some seconds.
    struct WinPopups {
        int big = 0;
        int mega = 0;
        int epic = 0;
        float fade = 0.4f;
    };
    WinPopups winPopups{};

    // ---- Sounds: files. The configuration has those that are left out; "" is silence

#define CLASSIC_SOUNDS(SOUND)                                          \
    SOUND(increaseLines, getSoundIncreaseLines)                        \
    SOUND(decreaseLines, getSoundDecreaseLines)                        \
    SOUND(increaseBet, getSoundIncreaseBet)                            \
    SOUND(decreaseBet, getSoundDecreaseBet)                            \
    SOUND(increaseAutoPlayRounds, getSoundIncreaseAutoPlayRoundsCount) \
    SOUND(decreaseAutoPlayRounds, getSoundDecreaseAutoPlayRoundsCount) \
    SOUND(openPayTable, getSoundOpenPayTable)                          \
    SOUND(closePayTable, getSoundClosePayTable)                        \
    SOUND(nextPayTablePage, getSoundPayTableNextButton)                \
    SOUND(previousPayTablePage, getSoundPayTablePreviousButton)        \
    SOUND(stopRound, getSoundStopRoundAnimation)                       \
    SOUND(reelStops, getSoundReelWillBounceFormat)                     \
    SOUND(wildCardAppeared, getSoundWildCardAppeared)                  \
    SOUND(bonusAppeared, getSoundBonusIconAppeared)                    \
    SOUND(scatterAppeared, getSoundScatterIconAppeared)                \
    SOUND(goingCrazy, getSoundGoingCrazy)                              \
    SOUND(win, getSoundWin)                                            \
    SOUND(allLines, getSoundAnimateAllWinningLines)                    \
    SOUND(megaWin, getSoundMegaWin)                                    \
    SOUND(multipleInARow, getSoundMultipleInARow)                      \
    SOUND(bonusAnimation, getSoundBonusAnimation)                      \
    SOUND(scatterAnimation, getSoundScatterAnimation)                  \
    SOUND(chooseScatter, getSoundChooseScatter)                        \
    SOUND(scatterWelcome, getSoundScatterWelcome)                      \
    SOUND(freeRoundsSummary, getSoundFreeRoundsSummary)
#define CLASSIC_SOUND_FIELD(name, getter) const char* name = nullptr;
    struct Sounds {
        CLASSIC_SOUNDS(CLASSIC_SOUND_FIELD)
        const char* spinButton = nullptr;
        const char* openAutoplayPanel = nullptr;
        const char* closeAutoplayPanel = nullptr;
        std::vector<std::pair<std::string_view, const char*>> linesByPayRule{};  // without some the configuration's
        bool winPlaysWithLines = false;
        std::vector<const char*> musicOfNormalRounds{};  // one by lot, whenever it is asked for
        const char* musicOfFreeRounds = nullptr;
    };
#undef CLASSIC_SOUND_FIELD
    Sounds sounds{};

    // ---- What only tablets have, by tags

    struct Tablet {
        int logoInfo = 0;  // in the foreground layer: in it the logo (1) and hints take turns
        int winField = 0;  // in the control bar: its first child blinks with a win
        Film winFilm{};    // in place of that it is a picture, which runs the film
    };
    Tablet tablet{};
};
