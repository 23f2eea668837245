#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// Four travellers rise into view and sink away, one after the other.
extern const PicturePreload veravuRiDiPreload;
