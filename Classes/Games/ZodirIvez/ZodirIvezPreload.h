#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// Sweets shoot out of a shop's window, before running stripes.
extern const PicturePreload zodirIvezPreload;
