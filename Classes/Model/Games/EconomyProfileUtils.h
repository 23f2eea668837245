#pragma once

class EconomyProfile;

/// The rules for the player's bets, as the games bundle has them.
class EconomyProfileUtils {
public:
    /// Null when there are none.
    static EconomyProfile* getEconomyProfile();
    /// Whether the player chooses among bets that the server gives him, whatever his level.
    static bool isEconomyVersionGen2();
};
