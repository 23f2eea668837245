/*
 * Gives the game scene its challenge button, the popup for a challenge whose time is up, and the
 * display of extra wins. createChallengesIndicator shows the button in its configured look and
 * then requests a component; when that arrives, onResourcePackLoaded exchanges the look and runs
 * showChallengesIndicator again on the new node. Presses end in onChallengesBtnClicked, which
 * hands a message to the GUI manager. An elapsed timer sets `challengeTimeUpPopupOwed`, which
 * stays set until showOwedChallengeTimeUpPopup is called.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/App/Player/CurrentSessionDataService.h"
#include "Classes/App/Screens/GUIManager.h"
#include "Classes/Features/BoosterMultiplier/ExtraWinDisplay.h"
#include "Classes/Features/Campaigns/CampaignComponentsLoader.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/Challenges/CampaignAdapters.h"
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"
#include "Classes/Features/Challenges/ChallengesInGameNodeController.h"
#include "Classes/Features/Challenges/ChallengesTracking.h"
#include "Classes/Features/Challenges/ChallengesUtils.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Base/GUIControllableLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Resources/ResourcePackWrapper.h"
#include "Engine/Base/Log.h"

using engine::Array;
using engine::Node;
using engine::String;
using Scene = QuellarGameSceneLayer;

// ---- The challenge's button on the control bar

void Scene::showChallengesIndicator(Node* node, AppConfiguration* section) {
    auto* message = Challenges::Utils::getNewChallengeMessage();
    if (message && section)
        challengesIndicator =
            ChallengesInGameNodeController::create(node, section, nullptr, String::create("button_click.wav"), message);
    // Without a message or a section no indicator is made, and the empty place on the control bar
    // is hidden.
    node->setVisible(challengesIndicator != nullptr);
    if (!challengesIndicator)
        return engine::log("ChallengesNodeController is not initialized");
    challengesIndicator->setCallback(DELEGATE(this, onChallengesBtnClicked));
    auto* reminder = locator()->getControllers()->getChallengeExpirationPopupController();
    // Bound again on each run, because an indicator in a new look has a ticker node of its own.
    reminder->setBaseNode(challengesIndicator->getTickerNode());
    reminder->setMessage(message);
}

void Scene::createChallengesIndicator() {
    auto* node = controlBar ? controlBar->getChallengesLayer() : nullptr;
    if (!node)
        return;
    showChallengesIndicator(node, locator()->getGUIConfiguration()->getSubConfiguration(
                                      "Lobby", "BottomBar", "TagPaths", "ChallengesInGameNode_Subconfig"));
    // Requested only when there is a button, as onResourcePackLoaded needs its root node to
    // exchange the look.
    if (challengesIndicator)
        locator()->getCampaignComponentsLoader()->loadComponent(CampaignComponentType::InGameIndicator,
                                                                DELEGATE(this, onResourcePackLoaded));
}

void Scene::onResourcePackLoaded(ResourcePackWrapper* pack) {
    // The indicator, the pack or its configuration may be missing; each is then passed on as null,
    // and when no new look comes back the button stays as it was.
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
    // Presses do nothing while a campaign trigger locks the button, the pay table is open, or
    // rounds run by autoplay or for free.
    if (challengesIndicator->isLockedByCampaignTrigger() || isPayTableVisible() ||
        gameplayEngine->isAutoplayEnabled() || gameplayEngine->isFreeRoundOfAnyKind())
        return;
    // The button rests for one second, so that a quick second press does not open the same thing
    // twice.
    challengesIndicator->getActiveBtn()->setEnabled(false);
    scheduleOnce(&Scene::enableChallengesIndicator, secondsBetweenPresses);
    auto* challenge = Utils::getNewChallengeProfileType();
    auto* message = challengesIndicator->getMessage();
    // The indicator may carry another kind of message, such as a welcome. With a running
    // challenge, an info message is then built from its profile; without one, the indicator's own
    // message is passed on untracked.
    if (challenge && (!message || !message->isChallangeInfoMessage()))
        message = Utils::buildMessageForVisual(challenge, String::create("Info"));
    if (challenge)
        Utils::VizidTracking::trackIndicatorClick(message, challenge, Utils::VizidTracking::Place::Game,
                                                  gameplay->getStrongGameZone()->getZoneId());
    locator()->getGUIManager()->showMissionBash(message);
}

// Runs a second after the press. By then a resource pack may have brought another indicator, so
// the button is looked up anew and not remembered from the press.
void Scene::enableChallengesIndicator(float) {
    if (challengesIndicator && challengesIndicator->getActiveBtn())
        challengesIndicator->getActiveBtn()->setEnabled(true);
}

// ---- The time of a challenge

void Scene::listenToCampaign(bool listen) {
    auto* campaign = CampaignUtils::getCounterCampaignController();
    if (!campaign)
        return;
    // Removing comes first in both cases, so that switching on twice does not register the scene
    // twice.
    campaign->removeListener(this);
    if (listen)
        campaign->addListener(this);
}

/// Whether some goal of the challenge could have been reached in the game.
static bool concerns(const Challenges::Model::ChallengeProfile* challenge, int zoneId) {
    // One matching goal is enough. With goals for games 12 and 40, zone 40 concerns the challenge
    // and zone 7 does not; a goal that names no games matches any zone, and a challenge without
    // goals matches none.
    for (const auto* goal : Challenges::leading<Challenges::Model::ChallengeGoal>(challenge->getChallengeGoals())) {
        const auto games = Challenges::leading<String>(goal->getZoneIds());
        if (games.empty() || std::ranges::any_of(games, [&](auto* id) { return id->intValue() == zoneId; }))
            return true;
    }
    return false;
}

void Scene::onCampaignTimerElapsed(CampaignDataCache* cache) {
    // Other campaigns' timers arrive here too; the cast gives null for their caches, and they are
    // ignored.
    const auto* challenge = dynamic_cast<Challenges::CampaignAdapters::ChallengeDataCache*>(cache);
    if (!challenge || !challenge->getChallenge() ||
        !concerns(challenge->getChallenge(), gameplay->getStrongGameZone()->getZoneId()))
        return;
    // Noted before the conditions are tested, so that a popup that cannot be shown during a bonus,
    // or while pending popups are disabled, is still owed.
    challengeTimeUpPopupOwed = true;
    if (!locator()->getCurrentSessionDataService()->isOnSpecialBonus() &&
        locator()->getControllers()->getVIPStatusController()->getEnabledPendingPopups() &&
        !locator()->getGUIManager()->isInGameBonus())
        showOwedChallengeTimeUpPopup();
}

void Scene::showOwedChallengeTimeUpPopup() {
    // Reads and clears the debt in one step: a second call shows nothing, and several challenges
    // that ran out meanwhile share one popup.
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

// The control bar's multiplier moves only once the display has reported the end of its own
// animation, through the selector given to it at creation.
void Scene::onExtraWinAnimationFinished() {
    controlBar->animateBoosterMultiplier();
}
