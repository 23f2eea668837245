#include "Classes/App/IocContainer.h"

#include "Classes/App/GameZoneLauncher.h"
#include "Classes/Features/SocialCashback/SocialCashbackController.h"

#include "Classes/App/LazyService.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/HiddenGifts/HiddenGiftsController.h"
#include "Classes/GUI/Layers/ControlSystems/DebugPanel/DebugInfoController.h"
#include "Engine/Base/Unfinished.h"

namespace IocContainer_ {

DebugInfoController* Controllers::getDebugInfoController() {
    return LazyService<DebugInfoController>::construct();
}

GameZoneLauncher* Controllers::getGameZoneLauncher() {
    return LazyService<GameZoneLauncher>::construct();
}

HiddenGiftsController* Controllers::getHiddenGiftsController() {
    return LazyService<HiddenGiftsController>::construct();
}

SocialCashbackController* Controllers::getSocialCashbackController() {
    return LazyService<SocialCashbackController>::construct();
}

DynamicPopupsController* Controllers::getDynamicPopupsController() {
    return LazyService<DynamicPopupsController>::construct([](DynamicPopupsController* controller) {
        controller->init();
        UNFINISHED("the wiring: game zone launcher, active player service, games model");
    });
}

#define UNFINISHED_GETTER(Class, getter) \
    Class* Controllers::getter() {       \
        UNFINISHED(#Class);              \
        return nullptr;                  \
    }

UNFINISHED_GETTER(BoosterMultiplier::Logic::Controller, getBoosterMultiplierController)
UNFINISHED_GETTER(CampaignDataController, getCampaignDataController)
UNFINISHED_GETTER(Challenges::DataController, getChallengesDataController)
UNFINISHED_GETTER(ChallengeExpirationPopupController, getChallengeExpirationPopupController)
UNFINISHED_GETTER(DynamicBannersController, getDynamicBannersController)
UNFINISHED_GETTER(EventMessageExpirationController, getEventMessageExpirationController)
UNFINISHED_GETTER(HUDController, getHUDController)
UNFINISHED_GETTER(PunchProgramController, getPunchProgramController)
UNFINISHED_GETTER(TournamentsController, getTournamentsController)
UNFINISHED_GETTER(UserNotificationCenter::Controller, getUserNotificationCenterController)
UNFINISHED_GETTER(VIPStatusController, getVIPStatusController)
UNFINISHED_GETTER(VisualsModel::Controller, getVisualsModelController)

}  // namespace IocContainer_
