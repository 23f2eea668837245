#pragma once

#include "Host/Server/SlotFeatures.h"

namespace host {

/// A share of each bet is collected for the player. Some symbols pay it out.
SlotFeature cashback();

}  // namespace host
