/*
 * Shows a ticker layer over the lobby or game scene for a few seconds and watches the clock of the
 * message's challenge or campaign. setMessage() picks the clock, show() brings up the layer made
 * in init(), and two delayed steps hide and then remove it.
 */
#include "Classes/Features/Challenges/ChallengeExpirationPopupController.h"

#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/GUI/Screens/TopSceneLayerUtils.h"
#include "Classes/Utils/Time/RealTimeClock.h"

ChallengeExpirationPopupController::ChallengeExpirationPopupController()
    : hiding(this, &ChallengeExpirationPopupController::hideInTime),
      removal(this, &ChallengeExpirationPopupController::removeInTime) {}

ChallengeExpirationPopupController::~ChallengeExpirationPopupController() {
    // Unregisters the callback, which would otherwise point to a destroyed object.
    watch(nullptr);
}

bool ChallengeExpirationPopupController::init() {
    tickerLayer = ChallengeExpirationTickerPopupLayer::create(this);
    if (tickerLayer)
        tickerLayer->setVisible(false);
    return true;
}

void ChallengeExpirationPopupController::setMessage(EventMessage* message) {
    auto* clock = message ? CampaignUtils::getTimerForMessage(message) : nullptr;
    // A clock that has run out counts as none, and the former one is let go.
    watch(clock && clock->getSecondsLeft(true) > 0 ? clock : nullptr);
}

void ChallengeExpirationPopupController::watch(RealTimeClock* clock) {
    // Leaves the old clock before the switch, so only one can call back.
    if (timer)
        timer->unregisterTimeElapsedCallback(DELEGATE(this, onChallengeTimerExpired));
    timer = clock;
    if (timer)
        timer->registerTimeElapsedCallback(DELEGATE(this, onChallengeTimerExpired));
}

void ChallengeExpirationPopupController::show() {
    constexpr int aboveTheScene = 15002;
    constexpr double secondsToRead = 6;
    if (!baseNode || !tickerLayer)
        return;
    tickerLayer->setVisible(true);
    if (auto* scene = TopSceneLayerUtils::getLobbyOrGameScene()) {
        // A node has one parent, so it must leave the old one first.
        tickerLayer->removeFromParent();
        scene->addChild(tickerLayer, aboveTheScene);
        tickerLayer->setScale(NodeUtils::deviceScaleFactor());
        tickerLayer->setPosition(baseNode->convertToWorldSpace({0, 0}));
    }
    hiding.scheduleOnce(secondsToRead);
    tickerLayer->show();
}

void ChallengeExpirationPopupController::hide() {
    // The layer's hide() returns the delay before removal.
    removal.scheduleOnce(tickerLayer ? tickerLayer->hide() : 0);
}

void ChallengeExpirationPopupController::removeReminder() {
    if (tickerLayer)
        tickerLayer->removeFromParent();
    tickerLayer = nullptr;
}
