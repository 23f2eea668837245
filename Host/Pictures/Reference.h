#pragma once

#include "Engine/Render/Picture.h"

namespace host {

/// A few shapes and letters in the current GL context. The engine has no part in the drawing, so that only other fonts
/// and drivers change it.
engine::Picture drawReference();

}  // namespace host
