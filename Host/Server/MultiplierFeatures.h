#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// After the reels that pay there is one without symbols. It brings what the whole win is multiplied by.
SlotFeature extraReel();

}  // namespace host
