#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// A bird that flaps its wings before the stars.
extern const PicturePreload rezEvaroPreload;
