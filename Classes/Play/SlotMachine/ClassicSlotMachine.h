#pragma once

#include <map>
#include <string>
#include <vector>

#include "Classes/Resources/Film.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Text/FontDefinition.h"

class QuellarGameConfiguration;

/// How a classic game looks, besides what every configured game has: the section "Look" of its configuration. Its keys
/// are the fields' names, with a capital letter. What is left out isn't there, unless a comment says otherwise.
struct ClassicSlotMachine {
    ClassicSlotMachine() = default;
    explicit ClassicSlotMachine(const QuellarGameConfiguration& configuration);

    /// Those of symbols on a winning line, by what follows the game's prefix in the symbol's name. They come from the
    /// "IconAnimationAssociation"; a symbol without one stands still there.
    std::map<std::string, Film, std::less<>> symbols;

    /// How far the machine's front and title reach beyond the reels. Where the bars leave them less room than the
    /// layout does, the game with its scenery becomes smaller. Without margins it never does.
    struct Margins {
        float below = 0;
        float above = 0;
    };
    Margins margins;
    int title = 0;  // the tag, in the foreground layer, of what the display of free rounds takes the place of

    // ---- Symbols that bring a bonus game or free rounds

    struct SpecialSymbol {
        Film win;  // differs from that on a winning line where it says so
        float seconds = 1;
        Film landed;             // over one that a reel has brought; a single picture blinks
        std::vector<int> reels;  // that bring any; without some all do
    };
    SpecialSymbol bonus;
    SpecialSymbol scatter;
    bool framesShowWithScatter = false;

    /// Reels that may bring the last symbol that is needed.
    struct Anticipation {
        float stoppingGap = 1.5f;
        Film foreground;
        engine::Size foregroundScale{1, 1};  // of the reel
        engine::Point foregroundOffset;      // from its middle
        const char* background = nullptr;    // behind the symbols, as large as the reel
        bool showsOnFollowingReels = false;  // too, where the reels move by the game's own figures
        bool needsBonusOnEachReel = false;   // before it, from the first one on
        bool soundsAgain = false;            // on each of them
    };
    Anticipation anticipation;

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
        bool hideSymbolsBelow = false;  // their animations take their place
        bool bonusLineShows = false;    // that of the bonus symbols, as any other
        bool winSounds = false;         // with them
    };
    Lines lines;

    /// Around, over or behind each winning cell.
    struct CellEffect {
        Film film;
        engine::Size size;  // without one the symbol's
        engine::Point anchor{0.5f, 0.5f};
        engine::Point offset;  // from the cell's lower left corner
    };
    const char* frameFormat = nullptr;  // by the line's number; games with frames place effects at the cells' corners
    CellEffect foreground;              // over the middle of the cell
    CellEffect background;

    struct WinValue {
        engine::FontDefinition font;  // without a name no value shows
        bool isInLastCell = false;    // else on the middle reel
        bool pulses = true;
    };
    WinValue winValue;

    /// The tags of the popups for large wins; a win without one has no popup. They come behind a fade of some seconds.
    struct WinPopups {
        bool areOwn = false;  // else the configuration says which ones there are, as for any game
        int big = 0;
        int mega = 0;
        int epic = 0;
        float fade = 0.4f;
        bool areQuiet = false;  // but for the sound that the configuration names
    };
    WinPopups winPopups;
    bool winPopupsEndSounds = false;  // those of the game, when they go
    bool hintsGoOn = false;           // from visit to visit: those that take turns with the game's name

    // ---- Sounds are those of the configuration, but for music

    std::vector<const char*> musicOfNormalRounds;  // one by lot, whenever it is asked for
    const char* musicOfFreeRounds = nullptr;

    // ---- What only tablets have, by tags

    struct Tablet {
        int logoInfo = 0;  // in the foreground layer: in it the logo (1) and hints take turns
        int winField = 0;  // in the control bar: its first child blinks with a win
        Film winFilm;      // in place of that it is a picture, which runs the film
    };
    Tablet tablet;

private:
    StrongPointer<engine::Dictionary> section, machine;  // have the texts that are pointed to
};
