/*
 * Copies the section "StickyReels" into plain fields once, so that the scene can read them without
 * looking up keys.
 */
#include "Classes/Games/Shared/StickyReels.h"

#include "Classes/Play/SlotMachine/LookSection.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"

// The text fields point into the dictionary, so `section` has to hold it for as long as they are
// used. A copy of the struct shares it through the same kind of pointer, which is why the scene
// can assign a temporary one. A new field needs its line here, or it keeps its default.
StickyReels::StickyReels(const QuellarGameConfiguration& configuration)
    : section(configuration.getDictionary(nullptr, "Game", "StickyReels")) {
    const LookSection all(section.getObject());
    all.read("WildReel", wildReel);
    all.read("WildReelSize", wildReelSize);
    all.read("Expansion", expansion);
    all.read("ReelFrame", reelFrame);
    all.read("ReelFrameWidth", reelFrameWidth);
    all.read("LinesCoverWildReels", linesCoverWildReels);
    all.read("PickerFrame", pickerFrame);
    all.read("PickerFrameSize", pickerFrameSize);

    const LookSection notice = all.in("BetNotice");
    notice.read("Background", betNotice.background);
    notice.read("BackgroundSize", betNotice.backgroundSize);
    notice.read("Anchor", betNotice.anchor);
    notice.read("CaptionAnchor", betNotice.captionAnchor);
    notice.read("CaptionSize", betNotice.captionSize);

    all.in("Logo").read("Tag", logo.tag);
    all.in("Logo").read("IsInForeground", logo.isInForeground);
    all.in("Logo").read("TakesTurnsWithHints", logo.takesTurnsWithHints);

    all.in("Sounds").read("Frozen", sounds.frozen);
    all.in("Sounds").read("Expands", sounds.expands);
    all.in("Sounds").read("Picking", sounds.picking);
    all.in("Sounds").read("Picked", sounds.picked);
    all.in("Sounds").read("ReelStopsCutEachOther", sounds.reelStopsCutEachOther);
}
