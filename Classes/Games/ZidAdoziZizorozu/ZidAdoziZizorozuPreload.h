#pragma once

#include "Classes/Play/PicturePreloadSceneLayer.h"

/// A dragon that flaps its wings, lowers its head and breathes fire.
extern const PicturePreload zidAdoziZizorozuPreload;
