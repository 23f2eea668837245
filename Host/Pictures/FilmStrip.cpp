/*
 * Counts down to the next picture and sets each reduced screen below the earlier ones.
 */
#include "Host/Pictures/FilmStrip.h"

#include "Engine/Render/Thumbnail.h"

namespace host {

bool FilmStrip::isDue(float seconds) {
    untilTheNext -= seconds;
    if (untilTheNext > 0)
        return false;
    // Added, not set, so that lateness carries over: 1.6 seconds leave 1.4.
    untilTheNext += betweenPictures;
    return true;
}

void FilmStrip::add(const engine::Picture& screen) {
    const engine::Picture small = engine::makeThumbnail(screen, reduction);
    strip.width = small.width;
    strip.height += small.height;
    strip.pixels.insert(strip.pixels.end(), small.pixels.begin(), small.pixels.end());
    frameHeight = small.height;
}

}  // namespace host
