#pragma once

/// The developers' commands that no feature owns.
namespace DebugUtils {

/// Registers them all, after each login anew.
void bootstrapGlobalDebugActions();

}  // namespace DebugUtils
