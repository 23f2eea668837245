/*
 * Turns a press on a lobby banner into an action. open() first offers the message's data to the
 * campaign code, then takes an action name from the banner or, failing that, from the tournament
 * data. handleBannerAction() maps that name to a game, a page, a popup or a social request, and
 * hands names it doesn't know to the message controller. Nothing is kept between presses.
 */
#include "Classes/Lobby/LobbyBanners.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/HUDHandlerSceneLayer.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Base/Log.h"

static DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

void LobbyBanners::open(EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    // The campaign code has the first go: when it takes the click, the banner's own action isn't
    // looked at.
    if (!data || CampaignUtils::attemptCampaignBannerClick(data))
        return;
    const auto* banner = data->getBanner();
    std::string action = banner ? textOf(banner->getActionType()) : "";
    // A fallback for an empty action type: a banner of type "Game" stays "Game" even when
    // tournament data is there too.
    if (action.empty() && data->getTournamentData())
        action = "Tournament";
    if (!action.empty())
        handleBannerAction(action, message);
}

void LobbyBanners::showPaymentPage() {
    if (auto* message = messages()->showSaleMessageForPaymentPage())
        locator()->getGATracker()->trackBuyCoinsOpenForBuyButton(message);
}

static void openGame(const EventMessageData* data) {
    auto* zone = locator()->getGamesModel()->getGameZoneWithZoneId(data->getOpenGameZoneID());
    if (!zone)
        return;
    auto* source = engine::String::create("Banner");
    locator()->getVizidTracker()->trackGameIconClick(zone, source);
    locator()->getVizidTracker()->getEventData("opengame")->setObject(source, "Source");
    locator()->getLobbyEngine()->attemptOpenGame(zone->getZoneId(), {});
}

static void openPage(const EventMessageData* data) {
    // The banner can't be null here: "ExternalURL" comes from nowhere but a banner's action type,
    // as the fallback in open() yields "Tournament".
    auto* url = data->getBanner()->getURL();
    if (!url)
        return engine::log("Application opens empty URL");
    engine::log("Application opens URL: %s", url->getCString());
    locator()->getSocialService()->openUrl(url);
}

void LobbyBanners::handleBannerAction(const std::string& action, EventMessage* message) {
    auto* social = locator()->getSocialService();
    // Asking has a side effect: on a false answer the connection popup has been called up already,
    // so the branches that use this add no message of their own.
    const auto isOnline = [] { return !HUDHandlerSceneLayer::showConnectionIssuesPopupIfNeedTo(); };
    if (action == "PaymentPage") {
        showPaymentPage();
    } else if (action == "Game") {
        openGame(message->getData());
    } else if (action == "ExternalURL") {
        openPage(message->getData());
    } else if (action == "Tournament") {
        if (isOnline())
            locator()->getGUIManager()->presentLeaderboardsPopup();
    } else if (action == "RateUs") {
        social->rateApp();
        SettingsManager::denyRateUsPopup(true);
    } else if (action == "FBConnect") {
        if (isOnline())
            social->reloginToFacebook(true);
    } else if (action == "FBGiveSharePermissions") {
        if (isOnline())
            social->requestPublishPermissions(this, &LobbyBanners::permissionsReceived);
    } else {
        messages()->showMessageWithReason(message, EventMessageShowReason::LobbyBanner, false);
    }
}
