#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// The rings of a temple's door turn.
extern const PicturePreload voriraVuzadiPreload;
