/*
 * Holds the bodies of the HUD's accessors, which one macro writes from the HUD_ELEMENTS list. The
 * header expands the same list into the declarations and the fields, so a new entry in the list
 * reaches both places without an edit here. The last function makes this class the one that the
 * base class's factory returns.
 */
#include "Classes/App/Screens/HUDControllerImpl.h"

#include "Classes/Features/Challenges/ChallengesNodeController.h"
#include "Classes/Features/DailyBonus/DailyBonusNodeController.h"
#include "Classes/Features/FacebookConnect/FacebookNodeController.h"
#include "Classes/Features/Gifts/GiftsNodeController.h"
#include "Classes/Features/Loyalty/LoyaltyNodeController.h"
#include "Classes/Features/PunchProgram/PunchNodeController.h"
#include "Classes/Features/Purchases/BuyCoinsNodeController.h"
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"
#include "Classes/Features/UserNotificationCenter/IconNodeController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/FavouriteGamesNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"

// An entry (Foo, Bar) gives setBar(Foo*) and getBar(), both working on storedBar. The field is a
// WeakPointer: storing an element here doesn't keep it alive, so whoever reads one back must
// expect null.
#define DEFINE_HUD_ELEMENT(Class, Name)                 \
    void HUDControllerImpl::set##Name(Class* element) { \
        stored##Name = element;                         \
    }                                                   \
    Class* HUDControllerImpl::get##Name() const {       \
        return stored##Name;                            \
    }
HUD_ELEMENTS(DEFINE_HUD_ELEMENT)

HUDController* HUDController::create() {
    return HUDControllerImpl::create();
}
