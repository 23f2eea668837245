#include "Classes/App/AppDelegate.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Server/Analytics/FirstSessionTracking.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Values.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Director;
using engine::log;
using engine::String;

namespace {

constexpr long TIME_IN_BACKGROUND_TO_RECONNECT = 1200;
constexpr double nextFrame = 1.0 / (1 << 23);

void track(const char* action) {
    locator()->getGATracker()->trackEvent("General", action);
}

/// Calls the selector once in the next frame, when the application is awake.
template <class Target>
void scheduleForNextFrame(std::type_identity_t<Target>* target, void (Target::*selector)(engine::Object*),
                          engine::Object* object) {
    Director::sharedDirector()->getScheduler()->scheduleCall(engine::CallWithObject::create(target, selector, object),
                                                             target, nextFrame, false);
}

/// Writes how the start ended.
struct StartObserver : engine::Object {
    void bootstrappingComplete(BootstrapCompleteCode code) {
        log(code == BootstrapCompleteCode::Complete ? "Bootstrapping complete!" : "Bootstrapping failed!");
    }
};

/// Reports the session that a new player had before this login.
void endFirstSession() {
    FirstSessionTracking::trackSessionTime();
    FirstSessionTracking::trackRank();
    FirstSessionTracking::setFirstSession(false);
}

}  // namespace

AppDelegate::AppDelegate() = default;
AppDelegate::~AppDelegate() = default;

CCDate* AppDelegate::getLastTime() const {
    return lastTime;
}

void AppDelegate::setLastTime(CCDate* date) {
    lastTime = date;
}

bool AppDelegate::applicationDidFinishLaunching() {
    log("Application did finish launching");
    SettingsManager::setEnginePartLaunchTimestamp(TimeUtils::getCurrentEpochTimestamp());
    auto* director = Director::sharedDirector();
    auto* device = locator()->getDeviceTypeRulePolicy();
    device->setDpi(director->getDeviceDPI());
    track("app opened");
    if (FirstSessionTracking::isFirstSession() && SettingsManager::getFirstSessionRank() >= 1)
        endFirstSession();
    QuellarGameEventManager::sharedManager();  // makes the events of games
    SettingsManager::setLaunchedFirstTime(false);

    device->setOriginalScreenSize(director->getFrameSize());
    device->initialize();
    log("Screen dpi: %d", device->getDpi());
    log("Screen width: %f", device->getOriginalScreenSize().width);
    log("Screen height: %f", device->getOriginalScreenSize().height);
    log("Screen width (inches): %f", device->getScreenSize().width);
    log("Screen height (inches): %f", device->getScreenSize().height);

    if (DISPLAY_FPS_STATS)
        director->setDisplayStats(true);
    director->setAnimationInterval(1.0 / 60);
    locator()->getLocalizer()->initialize();
    locator()->getAudioEngine();
    locator()->getApplicationBootstrapper()->bootstrap(engine::autoreleased(new StartObserver),
                                                       &StartObserver::bootstrappingComplete);
    SettingsManager::appLaunched();
    locator()->getControllers()->getSocialCashbackController()->cancelSocialCashbackNotification();
    return true;
}

void AppDelegate::applicationDidEnterBackground() {
    log("Application did enter background");
    track("app to background");
    Director::sharedDirector()->pause();
    Director::sharedDirector()->getRenderer()->prepareForLostContext();
    FirstSessionTracking::saveTrackSession();
    locator()->getAudioEngine()->pauseEngine();
    if (ApplicationBootstrapper::findGeneralConfiguration()) {
        locator()->getJackpotManager()->pauseJackpotsPolling();
        locator()->getRemoteEngineServices()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(
            nullptr);
    }
    locator()->getControllers()->getSocialCashbackController()->showSocialCashbackNotification();
    setLastTime(CCDate::createWithCurrentTime());
}

void AppDelegate::applicationWillEnterForeground() {
    log("Application will enter foreground");
    track("app back from background");
    Director::sharedDirector()->resume();
    locator()->getAudioEngine()->resumeEngine();
    if (lastTime)
        wakeUpAfter(static_cast<long>(CCDate::createWithCurrentTime()->getSecondsCut() - lastTime->getSecondsCut()));
    locator()->getControllers()->getSocialCashbackController()->cancelSocialCashbackNotification();
}

void AppDelegate::wakeUpAfter(long seconds) {
    log("Time in background: %ld", seconds);
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    if (seconds >= 1) {
        scheduleForNextFrame(popups, &DynamicPopupsController::tickCachedMessageTimers,
                             engine::Integer::create(seconds));
        locator()->getControllers()->getTournamentsController()->tickTournamentsTimers(seconds);
        engine::NotificationCenter::sharedNotificationCenter()->postNotification(
            "applicationBecomeActiveNotification", String::create(std::to_string(seconds)));
    }
    if (seconds > TIME_IN_BACKGROUND_TO_RECONNECT && !locator()->getGUIManager()->isOnSplash()) {
        endFirstSession();
        popups->setIgnoreAddingMessages(true);
        locator()->getPromotionsSchemeHandler()->disablePendingEvents();  // what has woken it waits for the new login
        scheduleForNextFrame(locator()->getApplicationBootstrapper(), &ApplicationBootstrapper::reloginToFacebookObj,
                             engine::Boolean::create(true));
    } else if (ApplicationBootstrapper::findGeneralConfiguration()) {
        locator()->getJackpotManager()->resumeJackpotsPolling();
    }
}
