#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/ExtraWinDisplay.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/CampaignAdapters.h"
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"
#include "Classes/Features/Challenges/ChallengesInGameNodeController.h"
#include "Classes/Features/Challenges/ChallengesTracking.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/VIPStatus/VIPCounterLayer.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::String;
using Scene = QuellarGameSceneLayer;

// ---- The VIP status of new players

VIPCounterLayer* Scene::getVIPCounterLayer() {
    constexpr float inset = 44;
    if (vipCounter || DEBUG_DISABLE_NPE || !TargetAppUtils::shouldEnableNPE)
        return vipCounter;
    const bool isLobby = TopSceneLayerUtils::getLobbySceneWhenCurrent() != nullptr;
    auto* counter = VIPCounterLayer::create(isLobby, this, engine::CallSelector(&Scene::onVIPCounterClicked));
    if (!counter)
        return nullptr;
    const float top = getContentSize().height - getTopBarHeight();
    counter->setPosition(getContentSize().width / 2,
                         locator()->getDeviceManager()->getDeviceInset() ? top + inset : top);
    addChild(counter, getInfoBarZOrder() - 2);
    vipCounter = counter;
    return counter;
}

void Scene::setVIPCounterVisible(bool visible, float delay) {
    if (visible && getVIPCounterLayer())
        vipCounter->show(delay);
    else if (!visible && vipCounter)
        vipCounter->hide(delay);
}

bool Scene::showVIPCounterIfNeedTo() {
    const bool isDue = TopInformationBarSceneLayer::showVIPCounterIfNeedTo();
    if (isDue)
        setVIPCounterVisible(true, 0);
    return isDue;
}

void Scene::VIPStatusFinished() {
    TopInformationBarSceneLayer::VIPStatusFinished();
    setVIPCounterVisible(false, 0);
}

void Scene::onVIPExtendFreeBtnClicked() {
    TopInformationBarSceneLayer::onVIPExtendFreeBtnClicked();
    showVIPCounterIfNeedTo();
}

void Scene::showVIPFreeCoisTickerIfNeedTo() {
    auto* status = locator()->getControllers()->getVIPStatusController();
    if (!status->shouldShowFreeCoinsTicker())
        return;
    for (auto* ticker : status->getVIPTickers()->all<TickerEvent>())
        showTicker(ticker, String::create("FreeCoinsPerSpin"), String::create("vip_tickers"));
    status->getVIPTickers()->removeAllObjects();
}

// ---- The challenge's button on the control bar

void Scene::showChallengesIndicator(Node* node, AppConfiguration* section) {
    auto* message = Challenges::Utils::getNewChallengeMessage();
    if (message && section)
        challengesIndicator =
            ChallengesInGameNodeController::create(node, section, nullptr, String::create("button_click.wav"), message);
    node->setVisible(challengesIndicator != nullptr);
    if (!challengesIndicator)
        return engine::log("ChallengesNodeController is not initialized");
    challengesIndicator->setCallback(DELEGATE(this, onChallengesBtnClicked));
    auto* reminder = locator()->getControllers()->getChallengeExpirationPopupController();
    reminder->setBaseNode(challengesIndicator->getTickerNode());
    reminder->setMessage(message);
}

void Scene::createChallengesIndicator() {
    auto* node = getControlBar() ? getControlBar()->getChallengesLayer() : nullptr;
    if (!node || challengesIndicator)  // it is still there when the player comes back from the table's game
        return;
    showChallengesIndicator(node, locator()->getGUIConfiguration()->getSubConfiguration(
                                      "Lobby", "BottomBar", "TagPaths", "ChallengesInGameNode_Subconfig"));
    if (challengesIndicator)
        locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::InGameIndicator,
                                                                DELEGATE(this, onResourcePackLoaded));
}

void Scene::onResourcePackLoaded(ResourcePackWrapper* pack) {
    auto* node = challengesIndicator ? challengesIndicator->getRootNode() : nullptr;
    auto* configuration = pack ? pack->getConfiguration() : nullptr;
    auto* look = ChallengesInGameNodeController::exchangeLook(node, configuration);
    if (!look)
        return;
    challengesPack = pack;  // its pictures stay while they are shown
    showChallengesIndicator(look, AppConfiguration::create(configuration));
}

void Scene::onChallengesBtnClicked(engine::Object*) {
    namespace Utils = Challenges::Utils;
    constexpr double secondsBetweenPresses = 1;
    if (!challengesIndicator)
        return engine::log("ERROR QuellarGameSceneLayer::onChallengesBtnClicked");
    if (challengesIndicator->isLockedByCampaignTrigger() || isPayTableVisible() ||
        getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    challengesIndicator->getActiveBtn()->setEnabled(false);
    scheduleOnce(&Scene::enableChallengesIndicator, secondsBetweenPresses);
    auto* challenge = Utils::getNewChallengeProfileType();
    auto* message = challengesIndicator->getMessage();
    if (challenge && (!message || !message->isChallangeInfoMessage()))
        message = Utils::buildMessageForVisual(challenge, String::create("Info"));
    if (challenge)
        Utils::VizidTracking::trackIndicatorClick(message, challenge, Utils::VizidTracking::Place::Game,
                                                  getGameplay()->getStrongGameZone()->getZoneId());
    locator()->getGUIManager()->showMissionBash(message);
}

void Scene::enableChallengesIndicator(float) {
    if (challengesIndicator && challengesIndicator->getActiveBtn())
        challengesIndicator->getActiveBtn()->setEnabled(true);
}

// ---- The time of a challenge

void Scene::listenToCampaign(bool listen) {
    auto* campaign = CampaignUtils::getCounterCampaignController();
    if (!campaign)
        return;
    campaign->removeListener(this);
    if (listen)
        campaign->addListener(this);
}

/// Whether some goal of the challenge could have been reached in the game.
static bool concerns(const Challenges::Model::ChallengeProfile* challenge, int zoneId) {
    for (const auto* goal : Challenges::leading<Challenges::Model::ChallengeGoal>(challenge->getChallengeGoals())) {
        const auto games = Challenges::leading<String>(goal->getZoneIds());
        if (games.empty() || std::ranges::any_of(games, [&](auto* id) { return id->intValue() == zoneId; }))
            return true;
    }
    return false;
}

void Scene::onCampaignTimerElapsed(CampaignDataCache* cache) {
    const auto* challenge = dynamic_cast<Challenges::CampaignAdapters::ChallengeDataCache*>(cache);
    if (!challenge || !challenge->getChallenge() ||
        !concerns(challenge->getChallenge(), getGameplay()->getStrongGameZone()->getZoneId()))
        return;
    challengeTimeUpPopupOwed = true;
    if (!locator()->getCurrentSessionDataService()->isOnSpecialBonus() &&
        locator()->getControllers()->getVIPStatusController()->getEnabledPendingPopups() &&
        !locator()->getGUIManager()->isInGameBonus())
        showOwedChallengeTimeUpPopup();
}

void Scene::showOwedChallengeTimeUpPopup() {
    if (std::exchange(challengeTimeUpPopupOwed, false))
        locator()->getGUIManager()->presentChallengeTimeUpPopupLayer(nullptr);
}

// ---- What a booster adds to wins

void Scene::createExtraWinDisplay() {
    using BoosterMultiplier::UI::ExtraWin::ContentController;
    constexpr int order = 1150;  // above the control bar
    auto* display = ContentController::create(this, engine::CallSelector(&Scene::onExtraWinAnimationFinished));
    auto* path =
        Array::create({String::create("BoosterMultiplier"), String::create("ExtraWins"), String::create("Display")});
    addChild(GUIControllableLayer::create(path, static_cast<GUIControllerProtocol*>(display)), order);
    extraWinDisplay = display;
}

void Scene::placeExtraWinDisplay() {
    extraWinDisplay->setFlyingSrcPoint(getCenterPointForExtraXpInfoLabelAnimation());
    extraWinDisplay->setFlyingDstNode(getControlBar()->getWinAmountLabel());
}

void Scene::onExtraWinAnimationFinished() {
    getControlBar()->animateBoosterMultiplier();
}
