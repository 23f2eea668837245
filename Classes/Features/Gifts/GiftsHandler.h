#pragma once

#include "Engine/Base/Object.h"

/// The application's one place for gifts. What is done with them lies in the popups of gifts and the lobby engine.
class GiftsHandler : public engine::Object {};
