#pragma once

/// Marks a body that is still to be written: logs `what` once, then the caller returns its neutral value.
#define UNFINISHED(what)                                                                     \
    do {                                                                                     \
        static const bool logged = (engine::log("UNFINISHED %s: %s", __func__, what), true); \
        (void)logged;                                                                        \
    } while (false)

#include "Engine/Base/Log.h"
