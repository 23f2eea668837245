#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// A mermaid flaps her tail, beside a bubble with the percentage.
extern const PicturePreload doroduveDizerodePreload;
