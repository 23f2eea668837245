/*
 * Stores the controllers of the screen's elements and gives them back, through one setter and one
 * getter for each entry of HUD_ELEMENTS. Layers such as the top bar put their controllers in, and
 * other code can then reach these without knowing the layers.
 */
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/HUDControllerImpl.h"

#include "Classes/Features/UserNotificationCenter/IconNodeController.h"
#include "Classes/GUI/NodeControllers/BalanceNodeController.h"
#include "Classes/GUI/NodeControllers/BuyCoinsNodeController.h"
#include "Classes/GUI/NodeControllers/ChallengesNodeController.h"
#include "Classes/GUI/NodeControllers/DailyBonusNodeController.h"
#include "Classes/GUI/NodeControllers/FacebookNodeController.h"
#include "Classes/GUI/NodeControllers/FavouriteGamesNodeController.h"
#include "Classes/GUI/NodeControllers/GiftsNodeController.h"
#include "Classes/GUI/NodeControllers/LevelNodeController.h"
#include "Classes/GUI/NodeControllers/LevelUpBlitzNodeController.h"
#include "Classes/GUI/NodeControllers/LoyaltyNodeController.h"
#include "Classes/GUI/NodeControllers/NetworkStateNodeController.h"
#include "Classes/GUI/NodeControllers/PunchNodeController.h"
#include "Classes/GUI/NodeControllers/SpecialBonusNodeController.h"

// With BuyCoinsNodeController as Name this gives setBuyCoinsNodeController and
// getBuyCoinsNodeController over storedBuyCoinsNodeController. A setter replaces what was there
// without any check, so null clears the entry.
#define DEFINE_HUD_ELEMENT(Class, Name)                 \
    void HUDControllerImpl::set##Name(Class* element) { \
        stored##Name = element;                         \
    }                                                   \
    Class* HUDControllerImpl::get##Name() const {       \
        return stored##Name;                            \
    }
// A new entry in the list gets its methods here by itself, but its class needs an include above.
HUD_ELEMENTS(DEFINE_HUD_ELEMENT)
