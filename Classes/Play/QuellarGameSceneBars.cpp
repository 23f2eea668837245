/*
 * Attaches optional bars to the game scene and makes room for one of them. The tournament bar
 * reports its opening and closing, and the scene answers by sliding its layers, measured from the
 * positions they had when first moved. The social cashback bar takes its points from the control
 * bar and the tournament bar, so its placing is complete only once both exist. The VIP counter is
 * created on first demand, then shown and hidden.
 */
#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/Device/DeviceTypeRulePolicy.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Screens/TopSceneLayerUtils.h"
#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/App/TargetAppUtils.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/Features/VIPStatus/VIPCounterLayer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Actions/ValueActions.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;
using Scene = QuellarGameSceneLayer;

static bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

// ---- The tournament

bool Scene::areTournamentsEnabled() {
    const auto* general = locator()->getApplicationBootstrapper()->getGeneralConfiguration();
    // A general configuration that isn't there counts as permission.
    return !general || !general->isTournamentsFeatureDisabled();
}

void Scene::createTournamentBar() {
    constexpr int order = 190;
    if (!areTournamentsEnabled())
        return;
    setTournamentBar(GameTournamentBarImpl::create(gameController, this, this, this));
    if (getTournamentBar())
        addChild(getTournamentBar(), order);
}

void Scene::setTournamentBarVisible(bool visible) {
    if (getTournamentBar())
        getTournamentBar()->setVisible(visible);
}

bool Scene::allowToOpenGameTournamentBarAutomatically() {
    // The flag follows the player's clicks on the bar's open and close buttons; an open pay table
    // overrules it.
    return getAllowToOpenTournamentBarAutomatically() && !isPayTableVisible();
}

void Scene::onGameTournamentUpdated(TournamentInfo* current, TournamentInfo*) {
    gameplayEngine->setTournamentAvailable(current != nullptr);
}

void Scene::onClickGameTournamentBarButtonOpen() {
    setAllowToOpenTournamentBarAutomatically(true);
    gameplayEngine->setUserClosedTournamentBar(false);
}

void Scene::onClickGameTournamentBarButtonClose() {
    setAllowToOpenTournamentBarAutomatically(false);
    gameplayEngine->setUserClosedTournamentBar(true);
}

// ---- The game makes room for it

static constexpr float secondsToSlide = 0.2333f;

void Scene::onGameTournamentBarOpen(bool keepsPlace) {
    // A bar that keeps its place needs no room, so the layers stay still and the mark of the
    // player's choice isn't touched.
    if (keepsPlace)
        return;
    moveSceneLayers(secondsToSlide, 1);
    // The close callback leaves this mark alone; it is the close button's handler that sets it.
    gameplayEngine->setUserClosedTournamentBar(false);
}

void Scene::onGameTournamentBarClose(bool keepsPlace) {
    if (!keepsPlace)
        moveSceneLayers(secondsToSlide, 0);
}

float Scene::getTournamentBarScaleFactor() const {
    // Relates the scene's height to a reference of 768 on tablets and 640 otherwise: a phone scene
    // 320 high gives 0.5.
    return getContentSize().height / (isTablet() ? 768 : 640);
}

float Scene::getTournamentBarWidth() const {
    return getConfiguration()->getFloat(0, "Game", "TournamentBar", isTablet() ? "tablet" : "phone", "Width") *
           getTournamentBarScaleFactor();
}

float Scene::getGameSceneHorizontalShift() const {
    constexpr float narrow = 4.0f / 3, wide = 16.0f / 9;
    const auto limit = [this](const char* key) {
        return getConfiguration()->getFloat(0, "Game", "TournamentBar", "GameSceneLayersHorizontalShift", key);
    };
    // Neither limit may exceed half the bar's width, and capping the lower one by the upper keeps
    // the range from running backwards. With a width of 120, limits of 80 and 100 both become 60.
    const float most = std::min(limit("max"), getTournamentBarWidth() / 2), least = std::min(limit("min"), most);
    const Size size = getContentSize();
    // Wider screens than 16:9 count as 16:9, narrower than 4:3 as 4:3, and a height of zero as 4:3
    // to avoid dividing by it.
    const float ratio = size.height > 0 ? std::clamp(size.width / size.height, narrow, wide) : narrow;
    // The shift grows evenly with the ratio. For limits of 20 and 100, a ratio of 1.5 lies 0.375
    // of the way from 4:3 to 16:9, which gives 20 + 80 * 0.375 = 50 before scaling.
    return getTournamentBarScaleFactor() * (least + (most - least) * (ratio - narrow) / (wide - narrow));
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    return Array::create({getLayerGame(), getInfoLayer(), getForegroundLayer(), getJackpotLayer()});
}

// Remembers where a layer stood when it was first asked about, so repeated openings don't add up
// their shifts. That first request has to come while the layer is in its resting place.
Point Scene::getPreTournamentPosition(Node* layer) {
    // Entries whose layer pointer has turned null are dropped, or the list would grow as layers
    // are replaced.
    std::erase_if(preTournamentPositions, [](const auto& entry) { return !entry.first; });
    for (const auto& [known, position] : preTournamentPositions)
        if (known == layer)
            return position;
    preTournamentPositions.emplace_back(layer, layer->getPosition());
    return layer->getPosition();
}

// The part is the share of the full shift. With a shift of 50, a layer first seen at x 10 goes to
// 60 for part 1 and back to 10 for part 0, wherever it is at the moment.
void Scene::moveSceneLayers(float seconds, float part) {
    constexpr int moveTag = 190;
    const Point way{getGameSceneHorizontalShift() * part, 0};
    for (auto* layer : getLayersToMoveDuringTournamentBarShifting()->all<Node>()) {
        auto* move = engine::MoveTo::create(seconds, getPreTournamentPosition(layer) + way);
        move->setTag(moveTag);
        layer->stopActionByTag(moveTag);  // the bar may turn back on its way
        layer->runAction(move);
    }
}

// ---- The social cashback

void Scene::createSocialCashbackBar() {
    constexpr int order = 700;
    setSocialCashbackBar(SocialCashbackBarImpl::create(gameController, this));
    if (!getSocialCashbackBar())
        return;
    // Converting the world's origin puts the bar at the window's corner even if the scene itself
    // is offset.
    getSocialCashbackBar()->setPosition(convertToNodeSpace({0, 0}));
    addChild(getSocialCashbackBar(), order);
}

void Scene::animateSocialCashbackBarAppearing(bool appears) {
    auto* bar = getSocialCashbackBar();
    if (!bar || !getTournamentBar())
        return;
    // Both bars change only when their state differs from the wanted one, so a repeated call
    // doesn't restart an opening or closing.
    if (getTournamentBar()->isRisen() != appears)
        getTournamentBar()->setRisen(appears);
    if (bar->isOpened() == appears)
        return;
    if (appears)
        bar->open();
    else
        bar->close();
}

/// It keeps clear of the other bars, and tokens fly between them.
void Scene::placeSocialCashbackBar() {
    auto* bar = getSocialCashbackBar();
    if (!bar)
        return;
    bar->setFlyingTokensLayer(socialPointsLayer);
    if (getTournamentBar())
        bar->setFlyingTokensDestination(getTournamentBar()->getDestinationNodeForSocialPoints());
    // What follows needs the control bar; the token layer and destination set above remain valid
    // without it.
    if (!controlBar)
        return;
    bar->setControlBarControlPoint(controlBar->getControlPointForSocialCashback());
    bar->setTournamentsControlPoint(
        convertToWorldSpace({getTournamentBarWidth(), controlBar->getPositionY() + getTopBarHeight()}));
    bar->setFlyingTokensSource(controlBar->getNodeForLaunchingSocialPoints());
    // Without the unified design the bar is hidden; with it, the visibility is left as it was.
    if (!controlBarUseUnifiedDesign())
        bar->setVisible(false);
}

// ---- The VIP status of new players

VIPCounterLayer* Scene::getVIPCounterLayer() {
    constexpr float inset = 44;
    // Null is a normal answer here: the counter may be switched off. A failed creation isn't
    // remembered, so the next call tries again.
    if (vipCounter || DEBUG_DISABLE_NPE || !TargetAppUtils::shouldEnableNPE)
        return vipCounter;
    const bool isLobby = TopSceneLayerUtils::getLobbySceneWhenCurrent() != nullptr;
    auto* counter = VIPCounterLayer::create(isLobby, this, engine::CallSelector(&Scene::onVIPCounterClicked));
    if (!counter)
        return nullptr;
    const float top = getContentSize().height - getTopBarHeight();
    counter->setPosition(getContentSize().width / 2,
                         locator()->getDeviceManager()->getDeviceInset() ? top + inset : top);
    // Two below the info bar's order, so the counter is drawn behind it.
    addChild(counter, getInfoBarZOrder() - 2);
    vipCounter = counter;
    return counter;
}

// Showing may create the counter, while hiding looks at the field directly so as not to create one
// just to hide it.
void Scene::setVIPCounterVisible(bool visible, float delay) {
    if (visible && getVIPCounterLayer())
        vipCounter->show(delay);
    else if (!visible && vipCounter)
        vipCounter->hide(delay);
}

bool Scene::showVIPCounterIfNeedTo() {
    const bool isDue = GameMusicSceneLayer::showVIPCounterIfNeedTo();
    if (isDue)
        setVIPCounterVisible(true, 0);
    return isDue;
}

void Scene::VIPStatusFinished() {
    GameMusicSceneLayer::VIPStatusFinished();
    setVIPCounterVisible(false, 0);
}

void Scene::onVIPExtendFreeBtnClicked() {
    GameMusicSceneLayer::onVIPExtendFreeBtnClicked();
    showVIPCounterIfNeedTo();
}

void Scene::showVIPFreeCoisTickerIfNeedTo() {
    auto* status = locator()->getControllers()->getVIPStatusController();
    if (!status->shouldShowFreeCoinsTicker())
        return;
    for (auto* ticker : status->getVIPTickers()->all<TickerEvent>())
        showTicker(ticker, String::create("FreeCoinsPerSpin"), String::create("vip_tickers"));
    // Emptied after the loop, so the tickers aren't shown twice and the array doesn't change while
    // it is walked.
    status->getVIPTickers()->removeAllObjects();
}
