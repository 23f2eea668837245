/*
 * Turns two dictionaries of a game's configuration, one for its look and one for its slot machine,
 * into the plain fields of ClassicSlotMachine. The constructor wraps them in LookSections and
 * hands most subsections to the overload of read for the struct that they fill. It relies on a
 * read leaving its field alone where the key is missing: so the header's defaults survive, and so
 * a later read can refine what an earlier one brought.
 */
#include "Classes/Play/SlotMachine/ClassicSlotMachine.h"

#include "Classes/Play/SlotMachine/LookSection.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

namespace {

void read(const LookSection& section, ClassicSlotMachine::SpecialSymbol& symbol) {
    section.read("Win", symbol.win);
    section.read("Seconds", symbol.seconds);
    section.read("Landed", symbol.landed);
    section.read("Reels", symbol.reels);
}

void read(const LookSection& section, ClassicSlotMachine::Anticipation& anticipation) {
    section.read("StoppingGap", anticipation.stoppingGap);
    section.read("Foreground", anticipation.foreground);
    section.read("ForegroundScale", anticipation.foregroundScale);
    section.read("ForegroundOffset", anticipation.foregroundOffset);
    section.read("Background", anticipation.background);
    section.read("ShowsOnFollowingReels", anticipation.showsOnFollowingReels);
    section.read("NeedsBonusOnEachReel", anticipation.needsBonusOnEachReel);
    section.read("SoundsAgain", anticipation.soundsAgain);
}

void read(const LookSection& section, ClassicSlotMachine::Lines& lines) {
    section.read("PictureFormat", lines.pictureFormat);
    section.read("Seconds", lines.seconds);
    section.read("SecondsTogether", lines.secondsTogether);
    section.read("SecondsAlone", lines.secondsAlone);
    section.read("Fade", lines.fade);
    section.read("OnlySeveralShowTogether", lines.onlySeveralShowTogether);
    section.read("SymbolsStandStillTogether", lines.symbolsStandStillTogether);
    section.read("FramesShowTogether", lines.framesShowTogether);
    section.read("HideSymbolsBelow", lines.hideSymbolsBelow);
    section.read("BonusLineShows", lines.bonusLineShows);
    section.read("WinSounds", lines.winSounds);
}

void read(const LookSection& section, ClassicSlotMachine::CellEffect& effect) {
    section.read("Film", effect.film);
    section.read("Size", effect.size);
    section.read("Anchor", effect.anchor);
    section.read("Offset", effect.offset);
}

void read(const LookSection& section, ClassicSlotMachine::WinValue& value) {
    auto& stroke = value.font.stroke;
    section.read("FontName", value.font.fontName);
    section.read("FontSize", value.font.fontSize);
    section.read("Color", value.font.fillColor);
    section.read("StrokeColor", stroke.color);
    section.read("StrokeSize", stroke.size);
    // The presence of the section turns the stroke on, even if it names neither StrokeColor nor
    // StrokeSize; these then keep the font's defaults.
    stroke.enabled = section.isThere();
    section.read("IsInLastCell", value.isInLastCell);
    section.read("Pulses", value.pulses);
}

void read(const LookSection& section, ClassicSlotMachine::WinPopups& popups) {
    // An empty section counts too: its tags stay 0, and the game then has no popups for large wins
    // rather than those that Base would offer.
    popups.areOwn = section.isThere();
    section.read("Big", popups.big);
    section.read("Mega", popups.mega);
    section.read("Epic", popups.epic);
    section.read("Fade", popups.fade);
    section.read("AreQuiet", popups.areQuiet);
}

}  // namespace

ClassicSlotMachine::ClassicSlotMachine(const QuellarGameConfiguration& configuration)
    : section(configuration.getDictionary(nullptr, "Game", "Look")),
      machine(configuration.getDictionary(nullptr, "Game", "SlotMachine")) {
    const LookSection look(section.getObject());
    // These films come from the machine's dictionary, not from the look, and have to be in place
    // before the sections Bonus and Scatter are read below.
    for (const auto& entry : LookSection(machine.getObject()).in("IconAnimationAssociation")) {
        const LookSection film(engine::cast<const engine::Dictionary>(entry.value));
        bool isIgnored = false;
        film.read("IsIgnored", isIgnored);
        // An ignored entry gets no place in symbols, so a lookup there finds nothing, but for
        // Bonus and Scatter it still supplies the film of the win.
        if (!isIgnored)
            film.read(symbols[entry.key]);
        if (entry.key == "Bonus")
            film.read(bonus.win);
        if (entry.key == "Scatter")
            film.read(scatter.win);
    }
    look.in("Margins").read("Below", margins.below);
    look.in("Margins").read("Above", margins.above);
    look.read("Title", title);
    look.read("HintsGoOn", hintsGoOn);
    look.read("WinPopupsEndSounds", winPopupsEndSounds);
    // Must follow the loop, as Win changes only what it names in the film taken from there: one
    // that gives just a width keeps the frames. Read the other way round, the association would
    // overwrite it. The same goes for the scatter.
    read(look.in("Bonus"), bonus);
    read(look.in("Scatter"), scatter);
    look.read("FramesShowWithScatter", framesShowWithScatter);
    read(look.in("Anticipation"), anticipation);
    read(look.in("Lines"), lines);
    look.read("FrameFormat", frameFormat);
    read(look.in("Foreground"), foreground);
    read(look.in("Background"), background);
    read(look.in("WinValue"), winValue);
    read(look.in("WinPopups"), winPopups);
    look.read("MusicOfNormalRounds", musicOfNormalRounds);
    look.read("MusicOfFreeRounds", musicOfFreeRounds);
    look.in("Tablet").read("LogoInfo", tablet.logoInfo);
    look.in("Tablet").read("WinField", tablet.winField);
    look.in("Tablet").read("WinFilm", tablet.winFilm);
}
