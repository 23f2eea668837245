#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// Two creatures hop about, below twinkling stars.
extern const PicturePreload vuzovuDirururPreload;
