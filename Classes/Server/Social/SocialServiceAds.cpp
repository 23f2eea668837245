/*
 * Requests go to the Java layer as named messages, and the answers come back to private methods
 * that pass the result to the caller waiting in adsCheck or ads. Showing an advertisement also
 * changes the running game: a silent channel takes over the music, a spinner goes up and the
 * scheduler's targets pause, until interstitialLoaded undoes all three.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Server/ScreensProtocol.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/JsonFields.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Scheduler/Scheduler.h"

// The advertisements.

using engine::Array;
using engine::Dictionary;
using engine::String;

static engine::Scheduler* scheduler() {
    return engine::Director::sharedDirector()->getScheduler();
}

/// The answer's parameters; some answers come as the whole message.
static const Dictionary* parametersOf(engine::Object* answer) {
    if (const auto* raw = engine::cast<String>(answer))
        return AbstractJsonParser::getDictionary(jsonObjectFrom(raw->getCString()), "calling_method_params");
    return engine::cast<Dictionary>(answer);
}

// The match is exact, so a missing or differently spelt result counts as a failure.
static bool isSuccess(const Dictionary* json) {
    return textOf(AbstractJsonParser::getString(json, "result")) == "success";
}

void SocialService::initAdsSdk(const String* appKey) {
    TextFields parameters;
    const auto* deviceId = SettingsManager::getMvGDeviceId();
    // Key and device id travel together or not at all: with a key but an empty device id the
    // message goes out without parameters.
    if (appKey && !appKey->isEmpty() && !deviceId->isEmpty()) {
        parameters.add("ironSourceAppId", appKey);
        parameters.add("kMvGDeviceIdKey", deviceId);
    }
    ask("initAdsSdk", &SocialService::didAdsSdkInitialized, parameters);
}

void SocialService::didAdsSdkInitialized(engine::Object*) {
    engine::log("IronSource Sdk inited");
    // What the answer says isn't looked at; its arrival is the signal to load the first
    // interstitial.
    loadInterstitial();
}

void SocialService::loadInterstitial() {
    SendMessageWithParams("loadInterstitialAd", Dictionary::create());
}

void SocialService::checkVideoAds(bool isInterstitial, engine::Object* target, engine::Selector<bool> selector) {
    adsCheck = {target, selector};
    TextFields parameters;
    parameters.add("isInterstitial", isInterstitial);
    ask("checkVideoAd", &SocialService::checkedVideoAdsLoaded, parameters);
}

void SocialService::checkedVideoAdsLoaded(engine::Object* answer) {
    adsCheck.answer(isSuccess(parametersOf(answer)));
}

void SocialService::loadVideoAds(bool isInterstitial, String* dynamicUserId, engine::Object* target,
                                 AdSelector selector) {
    constexpr int musicPriority = 9;  // above everything else
    silentChannel = locator()->getAudioEngine()->getBackgroundMusicChannel(musicPriority);
    silentChannel->play("");
    ads = {target, selector};
    isInterstitialAd = isInterstitial;
    locator()->getScreens()->incrementOverlaySpinnerNecessarity("Loading video ad");

    auto* paused = scheduler()->pauseAllTargets();
    auto* bridge = NDKHelper::SharedHelper();  // brings the answer
    // A paused bridge couldn't deliver the answer that ends the pause, so it is struck from the
    // list and set going again at once.
    paused->removeObject(bridge);
    scheduler()->resumeTarget(bridge);
    // Overwriting the member would lose the targets still held, and nothing would resume them. If
    // A and B wait from the first call and C joins with the second, the next answer resumes all
    // three.
    if (pausedTargets)  // by an advertisement that hasn't answered yet
        paused->addObjectsFromArray(pausedTargets);
    pausedTargets = paused;

    TextFields parameters;
    parameters.add("isInterstitial", isInterstitial);
    parameters.addIf("dynamicUserId", dynamicUserId);
    ask("showAd", &SocialService::interstitialLoaded, parameters);
}

void SocialService::interstitialLoaded(engine::Object* answer) {
    // The game is restored before the answer is read, so a failed advertisement ends the pause
    // too. The caller is told last and may start another one from its selector.
    scheduler()->resumeTargets(std::exchange(pausedTargets, nullptr));
    locator()->getScreens()->decrementOverlaySpinnerNecessarity("Interstitial ad loaded");
    silentChannel = nullptr;
    const auto* json = parametersOf(answer);
    const auto text = [json](const char* key) { return AbstractJsonParser::getString(json, key); };
    ads.answer(isSuccess(json), isInterstitialAd, text("placementName"), text("rewardName"), text("rewardAmount"),
               text("adStart"), text("adEnd"));
}
