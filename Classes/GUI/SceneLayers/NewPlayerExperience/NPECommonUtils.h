#pragma once

namespace engine {
class String;
}

/// What the screens about the VIP status of new players share.
class NPECommonUtils {
public:
    /// The coins that come free with every 50 spins, as a text.
    static engine::String* getNPEFreeCoins();
};
