#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// The stage, with stars that glimmer.
extern const PicturePreload vivUdudiPreload;
