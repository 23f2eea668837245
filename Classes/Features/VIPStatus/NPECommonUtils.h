#pragma once

namespace engine {
class Label;
class String;
}  // namespace engine

/// What the screens about the VIP status of new players share.
class NPECommonUtils {
public:
    /// The coins that come free with every 50 spins, as a text.
    static engine::String* getNPEFreeCoins();
    /// As large as the label has room for them; it may be null.
    static void writeFreeCoins(engine::Label* label);
    /// The sound that the configuration has for that key, after so many seconds.
    static void playSound(const char* key, float delay = 0);
};
