/*
 * Describes the loading screen as data: a background of full height, a film of twenty star frames
 * over it, and the font, place and colour of the text.
 */
#include "Classes/Games/VivUdudi/VivUdudiPreload.h"

static constexpr PreloadPicture pictures[] = {
    {.name = "vivududi_preload_background.png", .place = {0.5f, 0.5f}, .height = 1},
    {.film = {.framePathFormat = "vivududi_preload_stars_%d.png",
              .framesCount = 20,
              .framesPerSecond = 15,
              .firstFrame = 0},
     .place = {0.53f, 0.505f},
     .height = 0.98f},
};

const PicturePreload vivUdudiPreload = {
    pictures, {.font = "ZaviZora.rir", .place = {0.595f, 0.15f}, .height = 0.08f, .fill = {255, 243, 128}}};
