/*
 * Creates and places the bars and notices around the game: tournament, jackpots, social cashback,
 * suggested bet and hints about bets. When the tournament bar opens, the layers chosen by the
 * configuration slide aside, and they return to their remembered positions when it closes. The
 * other bars depend on the control bar and the tournament bar for their places, so
 * `placeSocialCashbackBar` has an effect only for those that exist by then. Most bars can be
 * missing, and the methods check for that.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/HUD/MaxBetInfoLayer.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;
using Scene = QuellarGameSceneLayer;

// Above the orders of the bars and notices here, which end at 1200.
static constexpr int topmost = 3000;

void Scene::deleteBars() {
    setTournamentBar(nullptr);
    jackpotLayer = nullptr;
}

void Scene::setControlBarVisible(bool visible) {
    Scene::showControlBar(visible);
    // The cashback bar belongs to the unified design; in the other one it stays hidden even when
    // the control bar appears.
    if (getSocialCashbackBar())
        getSocialCashbackBar()->setVisible(visible && controlBarUseUnifiedDesign());
}

void Scene::setPayTableVisible(bool visible) {
    Scene::showPayTable(visible);
    if (isPayTableVisible() != visible)  // there is none
        return;
    if (auto* bar = getTournamentBar(); bar && visible)
        bar->close();
    else if (bar)
        bar->open();
    // The jackpots give way to the pay table and come back when it goes.
    if (jackpotLayer)
        jackpotLayer->setVisible(!visible);
}

// ---- The tournament

bool Scene::areTournamentsEnabled() {
    const auto* general = IocContainer::findGeneralConfiguration();
    // Without a general configuration tournaments count as enabled.
    return !general || !general->isTournamentsFeatureDisabled();
}

void Scene::createTournamentBar() {
    constexpr int order = 190;
    constexpr float roomForBoth = 1.55f;
    if (!areTournamentsEnabled())
        return;
    // At 1024 by 768 the limit is about 1190, so the bar waits for the player; at 1136 by 640 it
    // is 992, and the bar may open by itself.
    if (getContentSize().width < getContentSize().height * roomForBoth)
        setAllowToOpenTournamentBarAutomatically(false);  // it would lie over the game: the player decides
    setTournamentBar(GameTournamentBarImpl::create(getGameController(), this, this, this));
    if (getTournamentBar())
        addChild(getTournamentBar(), order);
}

void Scene::setTournamentBarVisible(bool visible) {
    if (getTournamentBar())
        getTournamentBar()->setVisible(visible);
}

bool Scene::allowToOpenGameTournamentBarAutomatically() {
    // The pay table only suspends the permission; the flag itself stays as it was.
    return getAllowToOpenTournamentBarAutomatically() && !isPayTableVisible();
}

void Scene::onGameTournamentUpdated(TournamentInfo* current, TournamentInfo*) {
    getGameplayEngine()->setTournamentAvailable(current != nullptr);
}

void Scene::onClickGameTournamentBarButtonOpen() {
    // A click is the player's own choice, so it is noted both here, for automatic opening, and in
    // the engine.
    setAllowToOpenTournamentBarAutomatically(true);
    getGameplayEngine()->setUserClosedTournamentBar(false);
}

void Scene::onClickGameTournamentBarButtonClose() {
    setAllowToOpenTournamentBarAutomatically(false);
    getGameplayEngine()->setUserClosedTournamentBar(true);
}

// ---- The game makes room for it

static constexpr float secondsToSlide = 0.2333f;

/// With the control bar that they point at.
static void moveNoticesOfBet(const QuellarGameSceneLayer& scene, float way) {
    auto* bar = scene.getControlBar();
    // The notices follow only if the control bar itself slides; otherwise they would point beside
    // it.
    if (!bar || !scene.getLayersToMoveDuringTournamentBarShifting()->containsObject(bar))
        return;
    bar->adjustMaxBetPresentationPoint({way, 0});
    bar->adjustMaxTotalBetPresentationPoint({way, 0});
}

void Scene::onGameTournamentBarOpen(bool keepsPlace) {
    if (keepsPlace)
        return;
    // A part of 1 is the full shift and 0 is the original place. The notices get a relative way
    // instead, so closing has to pass the same shift with a minus.
    moveSceneLayers(secondsToSlide, 1);
    moveNoticesOfBet(*this, getGameSceneHorizontalShift());
    getGameplayEngine()->setUserClosedTournamentBar(false);
}

void Scene::onGameTournamentBarClose(bool keepsPlace) {
    if (keepsPlace)
        return;
    moveSceneLayers(secondsToSlide, 0);
    moveNoticesOfBet(*this, -getGameSceneHorizontalShift());
}

float Scene::getTournamentBarScaleFactor() const {
    // The bar is measured for a height of 768 on tablets and 640 on phones: a phone layer 960 high
    // gives a factor of 1.5.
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
    // The game moves by half the bar's width at most, and `least` is capped by `most` so that a
    // wider screen never gets a smaller shift.
    const float most = std::min(limit("max"), getTournamentBarWidth() / 2), least = std::min(limit("min"), most);
    const Size size = getContentSize();
    const float ratio = size.height > 0 ? std::clamp(size.width / size.height, narrow, wide) : narrow;
    // The shift grows evenly from 4:3 to 16:9. On a phone layer of 960 by 640 with limits of 20
    // and 75, the ratio 1.5 lies 0.375 of the way, so the shift is 20 + 55 * 0.375 = 40.625.
    return getTournamentBarScaleFactor() * (least + (most - least) * (ratio - narrow) / (wide - narrow));
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    const struct {
        Node* layer;
        const char* setting;
        // What applies when the configuration doesn't say. The control bar stays put unless the
        // setting asks for it, and in the unified design it is left out altogether.
        bool usually;
    } choices[] = {{getLayerGame(), "BackgroundShouldSlide", true},
                   {getInfoLayer(), "InfoLayerShouldSlide", true},
                   {getForegroundLayer(), "ForegroundShouldSlide", true},
                   {controlBarUseUnifiedDesign() ? nullptr : getControlBar(), "ControlBarShouldSlide", false},
                   {getJackpotLayer(), "JackpotLayerShouldSlide", true}};
    auto* layers = Array::create();
    for (const auto& [layer, setting, usually] : choices)
        if (layer && getConfiguration()->getBool(usually, "Game", setting))
            layers->addObject(layer);
    return layers;
}

Point Scene::getPreTournamentPosition(Node* layer) {
    // Entries whose layer is gone are dropped, so the list doesn't grow with each replaced layer.
    std::erase_if(preTournamentPositions, [](const auto& entry) { return !entry.first; });
    for (const auto& [known, position] : preTournamentPositions)
        if (known == layer)
            return position;
    // The position is noted at the first request, which therefore has to come before the layer's
    // first slide. Later calls return that place even while the layer stands aside.
    preTournamentPositions.emplace_back(layer, layer->getPosition());
    return layer->getPosition();
}

void Scene::moveSceneLayers(float seconds, float part) {
    constexpr int moveTag = 190;
    const Point way{getGameSceneHorizontalShift() * part, 0};
    for (auto* layer : getLayersToMoveDuringTournamentBarShifting()->all<Node>()) {
        // The target is counted from the remembered place, not from where the layer is now. With a
        // layer at 0 and a shift of 40, opening twice still ends at 40, and closing halfway ends
        // at 0.
        auto* move = engine::MoveTo::create(seconds, getPreTournamentPosition(layer) + way);
        move->setTag(moveTag);
        layer->stopActionByTag(moveTag);  // the bar may turn back on its way
        layer->runAction(move);
    }
}

// ---- The social cashback

void Scene::createSocialCashbackBar() {
    constexpr int order = 700;
    setSocialCashbackBar(SocialCashbackBarImpl::create(getGameController(), this));
    if (!getSocialCashbackBar())
        return;
    // The world's origin in the scene's coordinates, so the bar starts there even if the scene
    // itself is moved.
    getSocialCashbackBar()->setPosition(convertToNodeSpace({0, 0}));
    addChild(getSocialCashbackBar(), order);
}

void Scene::animateSocialCashbackBarAppearing(bool appears) {
    auto* bar = getSocialCashbackBar();
    // The two bars move together, so without a tournament bar the cashback bar neither opens nor
    // closes here.
    if (!bar || !getTournamentBar())
        return;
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
    bar->setFlyingTokensLayer(getSocialPointsLayer());
    // Without a tournament bar the tokens get no new destination, but the rest is still set.
    if (getTournamentBar())
        bar->setFlyingTokensDestination(getTournamentBar()->getDestinationNodeForSocialPoints());
    if (!getControlBar())
        return;
    bar->setControlBarControlPoint(getControlBar()->getControlPointForSocialCashback());
    // The point is given in world coordinates: the tournament bar's width across, and the control
    // bar's position plus the top bar's height up.
    bar->setTournamentsControlPoint(
        convertToWorldSpace({getTournamentBarWidth(), getControlBar()->getPositionY() + getTopBarHeight()}));
    bar->setFlyingTokensSource(getControlBar()->getNodeForLaunchingSocialPoints());
    if (!controlBarUseUnifiedDesign())
        bar->setVisible(false);
}

// ---- Jackpots

bool Scene::areJackpotsAvailable() const {
    const auto* general = IocContainer::findGeneralConfiguration();
    // Two switches must agree: the general configuration must not disable jackpots, and the game's
    // own must ask for them, which it doesn't by default.
    return !(general && general->isJackpotsFeatureDisabled()) &&
           getConfiguration()->getBool(false, "Jackpot", "Visualize");
}

void Scene::createJackpotLayer() {
    constexpr int order = 100;
    if (!areJackpotsAvailable() || !getGameController())
        return;
    jackpotLayer = JackpotLayer::create();
    jackpotLayer->setGameController(getGameController());
    addChild(jackpotLayer, order);
}

JackpotLayer* Scene::getJackpotLayer() const {
    return jackpotLayer;
}

// ---- The bet

bool Scene::isSuggestedBarEnabled() const {
    return controlBarUseUnifiedDesign() && locator()->getExtraXpService()->isSuggestedBetXpFeatureAvailable();
}

void Scene::createSuggestedBar() {
    constexpr int order = 900;
    if (!isSuggestedBarEnabled())
        return;
    suggestedBar = SuggestedBar::create();
    suggestedBar->setGameController(getGameController());
    suggestedBar->setDelegate(this);
    if (getInterfaceProvider())
        addChild(suggestedBar, order);
}

void Scene::onSuggestedXpFinished() {
    locator()->getExtraXpService()->updateXpMode();
}

void Scene::showNotice(const char* textKey, engine::Point place) {
    constexpr int order = 1200;
    // One layer serves all notices of the bet, so a new notice moves the old one and changes its
    // text instead of covering it.
    if (!maxBetInfo) {
        auto* layer = MaxBetInfoLayer::create();
        // The anchor is the middle of the lower edge, so the notice stands above its point.
        layer->setAnchorPoint(0.5f, 0);
        addChild(layer, order);
        maxBetInfo = layer;
    }
    // Callers give the place in world coordinates, as the control bar reports it.
    maxBetInfo->setPosition(convertToNodeSpace(place));
    maxBetInfo->setCaption(locator()->getLocalizer()->getString(textKey));
    maxBetInfo->show();
}

void Scene::didReachMaxBet() {
    auto* bar = getControlBar();
    // With the suggested bar enabled, neither of the two limits shows a notice.
    if (bar && !isSuggestedBarEnabled())
        showNotice("MaxBet_Notification", bar->getMaxBetPresentationPoint());
}

void Scene::didReachMaxTotalBet() {
    auto* bar = getControlBar();
    if (bar && !isSuggestedBarEnabled())
        showNotice("MaxTotalBet_Notification", bar->getMaxTotalBetPresentationPoint());
}

void Scene::createHintAfterFreeSpin() {
    constexpr float seconds = 4, fadeSeconds = 0.5f, gap = 20;
    auto* hint = MaxBetInfoLayer::create();
    hint->setAnchorPoint(0.5f, 0);
    // The place if the control bar offers none: the middle of the scene, a fifth of the way up.
    // The title of the total bet is preferred, then the node for the maximum total bet.
    engine::Point place{getContentSize().width / 2, getContentSize().height / 5};
    auto* bar = getControlBar();
    if (const auto* title = bar ? bar->getTotalBetTitle() : nullptr) {
        const engine::Rect area = NodeUtils::getWorldRect(title);
        place = convertToNodeSpace({area.origin.x + area.size.width / 2, area.origin.y + area.size.height});
        // Added after the conversion, so the gap is measured in the scene's own units.
        place.y += gap;
    } else if (bar && bar->getMaxTotalBetPositionNode()) {
        place = convertToNodeSpace(bar->getMaxTotalBetPresentationPoint());
    }
    hint->setPosition(place);
    addChild(hint, topmost);
    hint->setCaption(locator()->getLocalizer()->getString("free_spin_hints_default_bet"));
    if (auto* caption = hint->getCaption())
        caption->setFontSize(caption->getFontSize() * 0.8f);
    hint->show(fadeSeconds);
    // Each hint is a new layer that removes itself after 4 seconds, counted from the start of its
    // fade.
    hint->runAction(engine::Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
}

void Scene::announceExtraXp() {
    // The layer and its end points are made once; later announcements only start it again.
    if (!extraXpInfo) {
        engine::Point source;
        if (const auto* bar = getControlBar()) {
            source = bar->getMaxBetPresentationPoint();
            // A point at or below the bottom edge is no use as a source, so the point for the
            // total bet stands in. This is checked in world coordinates, before the conversion.
            if (source.y <= 0)
                source = bar->getMaxTotalBetPresentationPoint();
            source = convertToNodeSpace(source);
        }
        auto* layer =
            ExtraXpInfoLayer::create(source, convertToNodeSpace(getExtraXpInfoDestinationPointInWorldCoord()), this);
        addChild(layer, topmost);
        extraXpInfo = layer;
    }
    extraXpInfo->start();
}

engine::Point Scene::getCenterPointForExtraXpInfoLabelAnimation() {
    const engine::Size size = engine::Director::sharedDirector()->getWinSize();
    const bool isPhone = !locator()->getDeviceTypeRulePolicy()->isTablet();
    // Only if the game layer is among those that slide has the visible centre moved with the open
    // bar.
    const bool isAside = getTournamentBar() && getTournamentBar()->isOpen() && getLayerGame() &&
                         getLayersToMoveDuringTournamentBarShifting()->containsObject(getLayerGame());
    // On a phone 640 high with a game layer, the label stands at 336 instead of 320.
    return {size.width / 2 + (isAside ? getGameSceneHorizontalShift() : 0),
            size.height * (getLayerGame() && isPhone ? 0.525f : 0.5f)};
}

// ---- Coins for an advertisement

void Scene::onDynamicAdFloatingIconStarted(EventMessage*) {
    // A missing icon is added before the update, which runs in both cases.
    if (!getFreeCoinsIconLayer())
        addFreeCoinsIcon(false);
    updateFreeCoinsIcon();
}
