/*
 * Shows campaigns inside a running game: the VIP counter and tickers, the challenge button, the
 * notice that a challenge's time is up, and the extra win display. The scene passed to the
 * constructor is the parent of the layers added here and the source of the game's zone id and
 * state. The challenge button is built first with its default configuration and then built again
 * when a resource pack brings another look. The time's-up notice goes through a flag, so it can be
 * raised at a bad moment and shown later.
 */
#include "Classes/Play/Scene/GameCampaigns.h"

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
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::String;
using Scene = QuellarGameSceneLayer;

// The scene is kept as a plain pointer because it owns this object; a counted reference back would
// make a cycle.
GameCampaigns::GameCampaigns(Scene* scene) : scene(scene) {}
GameCampaigns::~GameCampaigns() = default;

// ---- The VIP status of new players

VIPCounterLayer* GameCampaigns::getVIPCounterLayer() {
    constexpr float inset = 44;
    // An existing counter is handed back, so repeated calls do not stack several layers on the
    // scene. Where new-player status is switched off, the same line returns null, and callers must
    // expect that.
    if (vipCounter || DEBUG_DISABLE_NPE || !TargetAppUtils::shouldEnableNPE)
        return vipCounter;
    const bool isLobby = TopSceneLayerUtils::getLobbySceneWhenCurrent() != nullptr;
    auto* counter = VIPCounterLayer::create(isLobby, scene, engine::CallSelector(&Scene::onVIPCounterClicked));
    if (!counter)
        return nullptr;
    // The counter is centred horizontally at the lower edge of the top bar. With a content height
    // of 768 and a bar of 68, top is 700; on a device that reports an inset it becomes 744.
    const float top = scene->getContentSize().height - scene->getTopBarHeight();
    counter->setPosition(scene->getContentSize().width / 2,
                         locator()->getDeviceManager()->getDeviceInset() ? top + inset : top);
    // Two steps below the info bar in z-order, so the bar is drawn over the counter where they
    // overlap.
    scene->addChild(counter, scene->getInfoBarZOrder() - 2);
    vipCounter = counter;
    return counter;
}

// Showing creates the counter on demand, while hiding leaves a missing one uncreated. The delay is
// passed on to the counter in both cases.
void GameCampaigns::setVIPCounterVisible(bool visible, float delay) {
    if (visible && getVIPCounterLayer())
        vipCounter->show(delay);
    else if (!visible && vipCounter)
        vipCounter->hide(delay);
}

void GameCampaigns::showVIPFreeCoisTickerIfNeedTo() {
    auto* status = locator()->getControllers()->getVIPStatusController();
    if (!status->shouldShowFreeCoinsTicker())
        return;
    for (auto* ticker : status->getVIPTickers()->all<TickerEvent>())
        scene->showTicker(ticker, String::create("FreeCoinsPerSpin"), String::create("vip_tickers"));
    // The list is emptied after the loop, not inside it, so the iteration is undisturbed and the
    // next call does not show the same tickers again.
    status->getVIPTickers()->removeAllObjects();
}

// ---- The challenge's button on the control bar

void GameCampaigns::showChallengesIndicator(Node* node, AppConfiguration* section) {
    // Runs twice when a pack arrives: once for the default node, then for the exchanged one. Each
    // run sets the node's visibility, the callback and the reminder anew, because they belong to
    // the controller just made.
    auto* message = Challenges::Utils::getNewChallengeMessage();
    if (message && section)
        challengesIndicator =
            ChallengesInGameNodeController::create(node, section, nullptr, String::create("button_click.wav"), message);
    // A node without a controller would be a button that does nothing, so it is hidden.
    node->setVisible(challengesIndicator != nullptr);
    if (!challengesIndicator)
        return engine::log("ChallengesNodeController is not initialized");
    challengesIndicator->setCallback(DELEGATE(this, onChallengesBtnClicked));
    auto* reminder = locator()->getControllers()->getChallengeExpirationPopupController();
    // The expiration reminder hangs on the ticker node of the current indicator, so it has to be
    // moved whenever the indicator is replaced.
    reminder->setBaseNode(challengesIndicator->getTickerNode());
    reminder->setMessage(message);
}

void GameCampaigns::createChallengesIndicator() {
    auto* node = scene->getControlBar() ? scene->getControlBar()->getChallengesLayer() : nullptr;
    if (!node || challengesIndicator)  // it is still there when the player comes back from the table's game
        return;
    showChallengesIndicator(node, locator()->getGUIConfiguration()->getSubConfiguration(
                                      "Lobby", "BottomBar", "TagPaths", "ChallengesInGameNode_Subconfig"));
    // The pack is requested once a default indicator exists, since its look is swapped into that
    // indicator's root node.
    if (challengesIndicator)
        locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::InGameIndicator,
                                                                DELEGATE(this, onResourcePackLoaded));
}

void GameCampaigns::onResourcePackLoaded(ResourcePackWrapper* pack) {
    // The indicator or the pack may be missing by now; the nulls go to exchangeLook, and without a
    // resulting look the default button stays as it was.
    auto* node = challengesIndicator ? challengesIndicator->getRootNode() : nullptr;
    auto* configuration = pack ? pack->getConfiguration() : nullptr;
    auto* look = ChallengesInGameNodeController::exchangeLook(node, configuration);
    if (!look)
        return;
    challengesPack = pack;  // its pictures stay while they are shown
    showChallengesIndicator(look, AppConfiguration::create(configuration));
}

void GameCampaigns::onChallengesBtnClicked(engine::Object*) {
    namespace Utils = Challenges::Utils;
    constexpr double secondsBetweenPresses = 1;
    if (!challengesIndicator)
        return engine::log("ERROR QuellarGameSceneLayer::onChallengesBtnClicked");
    // Presses are ignored while the campaign locks the button, the pay table is open, or autoplay
    // or a free round is running, so the challenge screen does not cover them.
    if (challengesIndicator->isLockedByCampaignTrigger() || scene->isPayTableVisible() ||
        scene->getGameplayEngine()->isAutoplayEnabled() || scene->getGameplayEngine()->isFreeRoundOfAnyKind())
        return;
    // The button rests for one second after an accepted press, which keeps a double tap from
    // opening the screen twice.
    challengesIndicator->getActiveBtn()->setEnabled(false);
    scene->callLater(secondsBetweenPresses, [this] { enableChallengesIndicator(); });
    auto* challenge = Utils::getNewChallengeProfileType();
    auto* message = challengesIndicator->getMessage();
    // An info message already on the button is used as it is. Another kind, or none, is replaced
    // by an "Info" message built from the challenge; with no challenge the button's own message
    // goes through unchanged and nothing is tracked.
    if (challenge && (!message || !message->isChallangeInfoMessage()))
        message = Utils::buildMessageForVisual(challenge, String::create("Info"));
    if (challenge)
        Utils::VizidTracking::trackIndicatorClick(message, challenge, Utils::VizidTracking::Place::Game,
                                                  scene->getGameplay()->getStrongGameZone()->getZoneId());
    locator()->getGUIManager()->showMissionBash(message);
}

// Looks the indicator up again because it may have been replaced or cleared during the second of
// waiting.
void GameCampaigns::enableChallengesIndicator() {
    if (challengesIndicator && challengesIndicator->getActiveBtn())
        challengesIndicator->getActiveBtn()->setEnabled(true);
}

// ---- The time of a challenge

void GameCampaigns::listen(bool listens) {
    auto* campaign = CampaignUtils::getCounterCampaignController();
    if (!campaign)
        return;
    // Removing before adding keeps a single registration, which matters because
    // onCampaignDataUpdated calls this with true on each update.
    campaign->removeListener(this);
    if (listens)
        campaign->addListener(this);
}

/// Whether some goal of the challenge could have been reached in the game.
static bool concerns(const Challenges::Model::ChallengeProfile* challenge, int zoneId) {
    // One matching goal is enough, and a goal that lists no games counts for all of them. In zone
    // 15, a goal for 12 and 15 matches and a goal for 12 alone does not; a challenge without goals
    // gives false.
    for (const auto* goal : Challenges::leading<Challenges::Model::ChallengeGoal>(challenge->getChallengeGoals())) {
        const auto games = Challenges::leading<String>(goal->getZoneIds());
        if (games.empty() || std::ranges::any_of(games, [&](auto* id) { return id->intValue() == zoneId; }))
            return true;
    }
    return false;
}

void GameCampaigns::onCampaignTimerElapsed(CampaignDataCache* cache) {
    // The cast gives null for campaigns of other kinds, which are then ignored.
    const auto* challenge = dynamic_cast<Challenges::CampaignAdapters::ChallengeDataCache*>(cache);
    if (!challenge || !challenge->getChallenge() ||
        !concerns(challenge->getChallenge(), scene->getGameplay()->getStrongGameZone()->getZoneId()))
        return;
    // The debt is noted before the checks. If a special bonus, disabled pending popups or a bonus
    // game stands in the way, the flag stays set until showOwedChallengeTimeUpPopup is called
    // again.
    challengeTimeUpPopupOwed = true;
    if (!locator()->getCurrentSessionDataService()->isOnSpecialBonus() &&
        locator()->getControllers()->getVIPStatusController()->getEnabledPendingPopups() &&
        !locator()->getGUIManager()->isInGameBonus())
        showOwedChallengeTimeUpPopup();
}

void GameCampaigns::showOwedChallengeTimeUpPopup() {
    // The flag is cleared before the popup is presented, so several calls after one elapsed timer
    // give one popup, and a call with nothing owed does nothing.
    if (std::exchange(challengeTimeUpPopupOwed, false))
        locator()->getGUIManager()->presentChallengeTimeUpPopupLayer(nullptr);
}

// ---- What a booster adds to wins

void GameCampaigns::createExtraWinDisplay() {
    using BoosterMultiplier::UI::ExtraWin::ContentController;
    constexpr int order = 1150;  // above the control bar
    auto* display = ContentController::create(this, engine::CallSelector(&GameCampaigns::onExtraWinAnimationFinished));
    auto* path =
        Array::create({String::create("BoosterMultiplier"), String::create("ExtraWins"), String::create("Display")});
    // The layer shows the display under the configured path, while the strong pointer set below
    // keeps the controller for later placing.
    scene->addChild(GUIControllableLayer::create(path, static_cast<GUIControllerProtocol*>(display)), order);
    extraWinDisplay = display;
}

// Needs the display from createExtraWinDisplay and an existing control bar. The flight runs from
// the scene's info label point to the win amount label, so call it again if either has moved.
void GameCampaigns::placeExtraWinDisplay() {
    extraWinDisplay->setFlyingSrcPoint(scene->bars->getCenterPointForExtraXpInfoLabelAnimation());
    extraWinDisplay->setFlyingDstNode(scene->getControlBar()->getWinAmountLabel());
}

// The control bar's own booster animation starts when the flight has ended, so the two play one
// after the other.
void GameCampaigns::onExtraWinAnimationFinished() {
    scene->getControlBar()->animateBoosterMultiplier();
}
