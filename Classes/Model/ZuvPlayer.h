#pragma once

#include "Engine/Base/String.h"

/// The player, as the server knows them.
class ZuvPlayer : public engine::Object {};
