/*
 * Declares a registry through which code finds the controllers of a screen's bar elements without
 * knowing the bars. HUD_ELEMENTS is the single list of places, and HUDController expands it into a
 * pure virtual setter and getter for each. A bar implements HUDFillerProtocol and enters its own
 * controllers with the setters when it is handed a registry; other code then asks the getters and
 * has to expect null.
 */
#pragma once

#include "Classes/Utils/Objects/Pointers.h"

// The type of seven places, such as MenuNodeController and ZoomOutNodeController, so there the
// name of the place, not the class, tells the elements apart.
class ActiveElementController;
class BalanceNodeController;
class BuyCoinsNodeController;
class ChallengesNodeController;
class DailyBonusNodeController;
class FacebookNodeController;
class FavouriteGamesNodeController;
class GiftsNodeController;
class LevelNodeController;
class LevelUpBlitzNodeController;
class LoyaltyNodeController;
class NetworkStateNodeController;
class PunchNodeController;
class SpecialBonusNodeController;
namespace UserNotificationCenter {
// Declared inside its namespace because HUD_ELEMENTS uses the qualified name, and a qualified name
// can't introduce a class by itself.
class IconNodeController;
}

/// The places of the registry: `ELEMENT(class, name)` for each.
#define HUD_ELEMENTS(ELEMENT)                                                        \
    ELEMENT(SpecialBonusNodeController, SpecialBonusNodeController)                  \
    ELEMENT(DailyBonusNodeController, DailyBonusNodeController)                      \
    ELEMENT(PunchNodeController, PunchNodeController)                                \
    ELEMENT(GiftsNodeController, GiftsNodeController)                                \
    ELEMENT(ActiveElementController, FriendsNodeController)                          \
    ELEMENT(ActiveElementController, RecentGamesNodeController)                      \
    ELEMENT(FavouriteGamesNodeController, FavouriteGamesNodeController)              \
    ELEMENT(BalanceNodeController, BalanceNodeController)                            \
    ELEMENT(LevelNodeController, LevelNodeController)                                \
    ELEMENT(LevelUpBlitzNodeController, LevelUpBlitzNodeController)                  \
    ELEMENT(NetworkStateNodeController, NetworkStateNodeController)                  \
    ELEMENT(FacebookNodeController, FacebookNodeController)                          \
    ELEMENT(BuyCoinsNodeController, BuyCoinsNodeController)                          \
    ELEMENT(LoyaltyNodeController, LoyaltyNodeController)                            \
    ELEMENT(ActiveElementController, BackToLobbyNodeController)                      \
    ELEMENT(ActiveElementController, MenuNodeController)                             \
    ELEMENT(ActiveElementController, SettingsNodeController)                         \
    ELEMENT(ActiveElementController, ZoomOutNodeController)                          \
    ELEMENT(ActiveElementController, LeaderboardNodeController)                      \
    ELEMENT(UserNotificationCenter::IconNodeController, NotificationsNodeController) \
    ELEMENT(ChallengesNodeController, ChallengesNodeController)

/// Knows the controllers of the elements on a screen's bars, whichever bar has them: `getLevelNodeController()` and so
/// on. It doesn't hold them; what isn't there, or not any more, is null.
class HUDController : public engine::Object {
public:
    /// One without any elements.
    static HUDController* create();
    virtual bool init() { return true; }

// ELEMENT(ActiveElementController, MenuNodeController), for example, becomes
// setMenuNodeController(ActiveElementController*) and getMenuNodeController(). A new line in
// HUD_ELEMENTS therefore adds two pure virtual methods, and a concrete registry can't be
// instantiated until it implements both.
#define DECLARE_HUD_ELEMENT(Class, Name)        \
    virtual void set##Name(Class* element) = 0; \
    virtual Class* get##Name() const = 0;
    HUD_ELEMENTS(DECLARE_HUD_ELEMENT)
#undef DECLARE_HUD_ELEMENT
};

/// A bar with such elements.
class HUDFillerProtocol {
public:
    // Lets a bar be deleted through a pointer to this interface, which doesn't derive from
    // engine::Object.
    virtual ~HUDFillerProtocol() = default;
    /// Null is nothing to fill.
    virtual void fillHUDController(HUDController* hud) = 0;
};
