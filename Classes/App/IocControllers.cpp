/*
 * Makes the feature controllers on demand and sets them up. construct() serves where LazyService
 * can build the class itself, make() where a factory lambda picks the class; a further lambda,
 * where there is one, wires the new object, mostly by calling its init(). That happens at the
 * first call, and later callers get the finished object. One wiring reaches for a second
 * controller: the popups controller signs up with the GameZoneLauncher.
 */
#include "Classes/App/IocContainer.h"

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"
#include "Classes/Features/Challenges/ChallengesDataControllerImpl.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/SocialCashback/SocialCashbackControllerImpl.h"

#include "Classes/App/Screens/HUDControllerImpl.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/Campaigns/CampaignDataControllerImpl.h"
#include "Classes/Features/DynamicPopups/DynamicBannersController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/EventMessageExpirationController.h"
#include "Classes/Features/Gifts/HiddenGiftsController.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/Tournaments/TournamentsControllerStub.h"
#include "Classes/Features/UserNotificationCenter/ControllerImpl.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/VisualsModel.h"
#include "Classes/Utils/Objects/LazyService.h"

namespace IocContainer_ {

DebugInfoController* Controllers::getDebugInfoController() {
    return LazyService<DebugInfoController>::construct();
}

GameZoneLauncher* Controllers::getGameZoneLauncher() {
    return LazyService<GameZoneLauncher>::construct();
}

BoosterMultiplier::Logic::Controller* Controllers::getBoosterMultiplierController() {
    return LazyService<BoosterMultiplier::Logic::Controller>::construct(
        [](BoosterMultiplier::Logic::Controller* controller) { controller->init(); });
}

Challenges::DataController* Controllers::getChallengesDataController() {
    return LazyService<Challenges::DataController>::make(
        [] { return new Challenges::DataControllerImpl; },
        [](Challenges::DataController* controller) {
            // The lambda receives the base pointer, while init() is called on the implementing
            // class, hence the cast. It is valid because the factory above returns nothing but a
            // DataControllerImpl; whoever changes the class there must change it here too.
            static_cast<Challenges::DataControllerImpl*>(controller)->init();
        });
}

ChallengeExpirationPopupController* Controllers::getChallengeExpirationPopupController() {
    return LazyService<ChallengeExpirationPopupController>::construct([](auto* controller) { controller->init(); });
}

CampaignDataController* Controllers::getCampaignDataController() {
    return LazyService<CampaignDataController>::make(
        [] { return new CampaignDataControllerImpl; },
        [](CampaignDataController* controller) { static_cast<CampaignDataControllerImpl*>(controller)->init(); });
}

DynamicBannersController* Controllers::getDynamicBannersController() {
    return LazyService<DynamicBannersController>::construct(
        [](DynamicBannersController* controller) { controller->init(); });
}

// Chosen once, at the first call. With a configuration present and the feature disabled, the stub
// is made; with the feature enabled, or no configuration yet, the full controller. A configuration
// that comes later doesn't swap the object. The lambda spells out its return type because its two
// branches return different pointer types, from which none can be deduced.
TournamentsController* Controllers::getTournamentsController() {
    return LazyService<TournamentsController>::make([]() -> TournamentsController* {
        const auto* configuration = ApplicationBootstrapper::findGeneralConfiguration();
        if (configuration && configuration->isTournamentsFeatureDisabled())
            return new TournamentsControllerStub;
        return new TournamentsController;
    });
}

HiddenGiftsController* Controllers::getHiddenGiftsController() {
    return LazyService<HiddenGiftsController>::construct();
}

SocialCashbackController* Controllers::getSocialCashbackController() {
    // The setup step is listen() here, not init(), and is again called on the implementing class.
    return LazyService<SocialCashbackController>::make(
        [] { return new SocialCashbackControllerImpl; },
        [](SocialCashbackController* controller) { static_cast<SocialCashbackControllerImpl*>(controller)->listen(); });
}

DynamicPopupsController* Controllers::getDynamicPopupsController() {
    return LazyService<DynamicPopupsController>::construct([](DynamicPopupsController* controller) {
        // Comes first, so that the controller is set up before the launcher can notify it.
        controller->init();
        // Makes the launcher if nobody has asked for it yet. getGameZoneLauncher() passes no
        // wiring of its own, so no wiring there leads back into this getter.
        locator()->getControllers()->getGameZoneLauncher()->addObsever(controller);
    });
}

EventMessageExpirationController* Controllers::getEventMessageExpirationController() {
    return LazyService<EventMessageExpirationController>::construct(
        [](EventMessageExpirationController* controller) { controller->init(); });
}

VIPStatusController* Controllers::getVIPStatusController() {
    return LazyService<VIPStatusController>::construct([](VIPStatusController* controller) { controller->init(); });
}

VisualsModel::Controller* Controllers::getVisualsModelController() {
    // LazyService is given the implementing class, so init() needs no cast. The pointer turns into
    // the base type on return, which the compiler can do because the full class definition is
    // included above.
    return LazyService<VisualsModel::ControllerImpl>::construct([](auto* controller) { controller->init(); });
}

PunchProgramController* Controllers::getPunchProgramController() {
    // A factory without a wiring lambda: no setup call follows the constructor.
    return LazyService<PunchProgramController>::make([] { return new PunchProgramControllerImpl; });
}

HUDController* Controllers::getHUDController() {
    return LazyService<HUDControllerImpl>::construct([](HUDControllerImpl* controller) { controller->init(); });
}

UserNotificationCenter::Controller* Controllers::getUserNotificationCenterController() {
    return LazyService<UserNotificationCenter::ControllerImpl>::construct([](auto* controller) { controller->init(); });
}

}  // namespace IocContainer_
