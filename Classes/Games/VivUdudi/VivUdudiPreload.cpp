#include "Classes/Games/VivUdudi/VivUdudiPreload.h"

static constexpr PreloadPicture pictures[] = {
    {.name = "vivududi_preload_background.png", .place = {0.5f, 0.5f}, .height = 1},
    {.name = "vivududi_preload_stars_%d.png", .place = {0.53f, 0.505f}, .height = 0.98f, .frames = {0, 20, 15}},
};

const PicturePreload vivUdudiPreload = {
    pictures, {.font = "ZaviZora.rir", .place = {0.595f, 0.15f}, .height = 0.08f, .fill = {255, 243, 128}}};
