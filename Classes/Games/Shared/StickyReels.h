#pragma once

#include "Classes/Games/Shared/BetLock.h"

/// How the reels that stay wild look and sound, and where the game's logo is: the section "StickyReels" of the
/// configuration. Its keys are the fields' names, with a capital letter. What is left out isn't there.
struct StickyReels {
    StickyReels() = default;
    explicit StickyReels(const QuellarGameConfiguration& configuration);

    const char* wildReel = nullptr;  // the picture over the whole reel
    engine::Size wildReelSize;       // without one the reel's
    Film expansion;                  // of a wild card over its reel; its name has a place for the row, too
    Film reelFrame;                  // around a wild reel that wins
    float reelFrameWidth = 1;        // of the reel
    bool linesCoverWildReels = false;
    const char* pickerFrame = nullptr;  // runs over the reels until the player stops it
    engine::Size pickerFrameSize;

    BetLock::Notice betNotice;

    /// By its tag. It makes room for the display of free rounds.
    struct Logo {
        int tag = 0;
        bool isInForeground = false;
        bool takesTurnsWithHints = false;  // 301 and 302 in the game's layout: the third and the sixth of six rounds
    };
    Logo logo;

    struct Sounds {
        const char* frozen = nullptr;  // a round starts with wild reels
        const char* expands = nullptr;
        const char* picking = nullptr;  // again and again
        const char* picked = nullptr;
        bool reelStopsCutEachOther = false;
    };
    Sounds sounds;

private:
    StrongPointer<engine::Dictionary> section;  // has the texts that are pointed to
};
