/*
 * Creates the bars and notices around a game, adds them to the scene and passes news between them,
 * the scene and the gameplay engine. The tournament bar reports opening and closing here, and the
 * scene's movable layers slide aside or back, always measured from their remembered first
 * positions. The cashback bar is placed by the control bar and the tournament bar, so updateGUI
 * has to run once those exist. Changes of balance and bet go to the control bar, or to notices
 * that are created on first use and then reused. Most methods accept that a bar is absent and skip
 * it.
 */
#include "Classes/Play/Scene/PlayerBars.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/HUD/MaxBetInfoLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;
using Bars = PlayerBars;
using Scene = QuellarGameSceneLayer;

static constexpr int topmost = 3000;

Bars::PlayerBars(Scene* scene) : scene(scene) {}
Bars::~PlayerBars() = default;

void Bars::updateGUI() {
    if (jackpotLayer)
        jackpotLayer->showSuitableTooltip();
    if (tournamentBar)
        tournamentBar->setExtended(scene->controlBarUseUnifiedDesign());
    placeSocialCashbackBar();
}

// Only the references go: the layers are not taken out of the scene here. Afterwards the getters
// return null and the other methods skip these two.
void Bars::deleteGUI() {
    tournamentBar = nullptr;
    jackpotLayer = nullptr;
}

// The tournament bar is closed and opened again, while the jackpots are merely hidden.
void Bars::didShowPayTable(bool visible) {
    if (tournamentBar && visible)
        tournamentBar->close();
    else if (tournamentBar)
        tournamentBar->open();
    if (jackpotLayer)
        jackpotLayer->setVisible(!visible);
}

// ---- The tournament

bool Bars::areTournamentsEnabled() {
    // A missing general configuration counts as enabled; only an explicit switch turns tournaments
    // off.
    const auto* general = IocContainer::findGeneralConfiguration();
    return !general || !general->isTournamentsFeatureDisabled();
}

void Bars::createTournamentBar() {
    constexpr int order = 190;
    const float roomForBoth = scene->getConfiguration()->getFloat(1.7f, "Game", "TournamentBar", "RoomForBoth");
    if (!areTournamentsEnabled())
        return;
    // With the default 1.7, a scene of 1024 by 768 is narrower than 1305.6 and the bar waits for a
    // click; one of 1136 by 640 is wider than 1088 and leaves the flag alone. The flag is set
    // before the bar is created, because the bar receives this object and may ask it for
    // permission right away.
    if (scene->getContentSize().width < scene->getContentSize().height * roomForBoth)
        setAllowToOpenTournamentBarAutomatically(false);  // it would lie over the game: the player decides
    tournamentBar = GameTournamentBarImpl::create(scene->getGameController(), this, this, this);
    if (tournamentBar)
        scene->addChild(tournamentBar, order);
}

void Bars::setTournamentBarVisible(bool visible) {
    if (tournamentBar)
        tournamentBar->setVisible(visible);
}

// The scene, the player's last click and the pay table each have a veto.
bool Bars::allowToOpenGameTournamentBarAutomatically() {
    return scene->allowToOpenGameTournamentBarAutomatically() && getAllowToOpenTournamentBarAutomatically() &&
           !scene->isPayTableVisible();
}

bool Bars::tournamentBarUseUnifiedDesign() {
    return scene->controlBarUseUnifiedDesign();
}

void Bars::onGameTournamentUpdated(TournamentInfo* current, TournamentInfo*) {
    scene->getGameplayEngine()->setTournamentAvailable(current != nullptr);
}

// A click is remembered twice: here for allowToOpenGameTournamentBarAutomatically, and in the
// engine.
void Bars::onClickGameTournamentBarButtonOpen() {
    setAllowToOpenTournamentBarAutomatically(true);
    scene->getGameplayEngine()->setUserClosedTournamentBar(false);
}

void Bars::onClickGameTournamentBarButtonClose() {
    setAllowToOpenTournamentBarAutomatically(false);
    scene->getGameplayEngine()->setUserClosedTournamentBar(true);
}

// ---- The game makes room for it

static constexpr float secondsToSlide = 0.2333f;

/// With the control bar that they point at.
static void moveNoticesOfBet(const QuellarGameSceneLayer& scene, float way) {
    auto* bar = scene.getControlBar();
    // If the control bar stays put, so do the points of its notices.
    if (!bar || !scene.getLayersToMoveDuringTournamentBarShifting()->containsObject(bar))
        return;
    bar->adjustMaxBetPresentationPoint({way, 0});
    bar->adjustMaxTotalBetPresentationPoint({way, 0});
}

// The scene is told in either case; with keepsPlace nothing slides and the engine's flag stays as
// it is.
void Bars::onGameTournamentBarOpen(bool keepsPlace) {
    scene->onGameTournamentBarOpen(keepsPlace);
    if (keepsPlace)
        return;
    moveSceneLayers(secondsToSlide, 1);
    moveNoticesOfBet(*scene, getGameSceneHorizontalShift());
    // An opening that moves the game clears the flag, whoever caused it. The counterpart below
    // doesn't set it: only the click handler does, so a close that the player didn't ask for isn't
    // taken for his wish.
    scene->getGameplayEngine()->setUserClosedTournamentBar(false);
}

void Bars::onGameTournamentBarClose(bool keepsPlace) {
    scene->onGameTournamentBarClose(keepsPlace);
    if (keepsPlace)
        return;
    moveSceneLayers(secondsToSlide, 0);
    // The points move by a difference, unlike the layers, which get absolute targets. Opening and
    // closing must therefore come in pairs with the same shift, or the points drift.
    moveNoticesOfBet(*scene, -getGameSceneHorizontalShift());
}

// The bar's sizes are meant for a height of 768 on tablets and 640 on phones: a tablet scene 1536
// high gives 2.
float Bars::getTournamentBarScaleFactor() const {
    return scene->getContentSize().height / (Scene::isTablet() ? 768 : 640);
}

float Bars::getTournamentBarWidth() const {
    return scene->getConfiguration()->getFloat(0, "Game", "TournamentBar", Scene::isTablet() ? "tablet" : "phone",
                                               "Width") *
           getTournamentBarScaleFactor();
}

// Interpolates between the two configured limits by the scene's aspect ratio, from 4:3 to 16:9,
// and then scales. With limits 20 and 60, a bar 160 wide and scale 1, a ratio of 1.5 lies 0.375 of
// the way and gives 20 + 40 * 0.375 = 35. Limits absent from the configuration count as 0, so
// nothing moves.
float Bars::getGameSceneHorizontalShift() const {
    constexpr float narrow = 4.0f / 3, wide = 16.0f / 9;
    const auto limit = [this](const char* key) {
        return scene->getConfiguration()->getFloat(0, "Game", "TournamentBar", "GameSceneLayersHorizontalShift", key);
    };
    // The lower limit is capped by the upper one, so a wider scene never gets a smaller shift.
    const float most = std::min(limit("max"), getTournamentBarWidth() / 2), least = std::min(limit("min"), most);
    const Size size = scene->getContentSize();
    // A scene without height counts as narrow, which avoids dividing by zero.
    const float ratio = size.height > 0 ? std::clamp(size.width / size.height, narrow, wide) : narrow;
    return getTournamentBarScaleFactor() * (least + (most - least) * (ratio - narrow) / (wide - narrow));
}

// Remembers where a layer stood when first asked about, and returns that from then on. The first
// call for a layer must come before it is shifted, or the shifted place becomes its home.
Point Bars::getPreTournamentPosition(Node* layer) {
    // Entries whose node is gone are dropped, so the list doesn't grow with replaced layers.
    std::erase_if(preTournamentPositions, [](const auto& entry) { return !entry.first; });
    for (const auto& [known, position] : preTournamentPositions)
        if (known == layer)
            return position;
    preTournamentPositions.emplace_back(layer, layer->getPosition());
    return layer->getPosition();
}

void Bars::moveSceneLayers(float seconds, float part) {
    constexpr int moveTag = 190;
    // Part 1 is fully aside and 0 is home. A layer from x 100 with a shift of 35 heads for 135; if
    // the bar closes when it has reached 120, its target is still 100, so interrupted slides don't
    // add up.
    const Point way{getGameSceneHorizontalShift() * part, 0};
    for (auto* layer : scene->getLayersToMoveDuringTournamentBarShifting()->all<Node>()) {
        auto* move = engine::MoveTo::create(seconds, getPreTournamentPosition(layer) + way);
        // The tag is how the next call finds this slide. Two MoveTo actions running at once would
        // both set the position.
        move->setTag(moveTag);
        layer->stopActionByTag(moveTag);  // the bar may turn back on its way
        layer->runAction(move);
    }
}

// ---- The social cashback

void Bars::createSocialCashbackBar() {
    constexpr int order = 700;
    socialCashbackBar = SocialCashbackBarImpl::create(scene->getGameController(), this);
    if (!socialCashbackBar)
        return;
    // The world's origin in the scene's coordinates, so the bar starts from the screen's corner
    // wherever the scene stands.
    socialCashbackBar->setPosition(scene->convertToNodeSpace({0, 0}));
    scene->addChild(socialCashbackBar, order);
}

// Needs both bars. Each is touched only if its state differs, so a start followed by an unlocked
// mini-game doesn't open the bar twice.
void Bars::animateSocialCashbackBarAppearing(bool appears) {
    SocialCashbackBar* bar = socialCashbackBar;
    if (!bar || !tournamentBar)
        return;
    if (tournamentBar->isRisen() != appears)
        tournamentBar->setRisen(appears);
    if (bar->isOpened() == appears)
        return;
    if (appears)
        bar->open();
    else
        bar->close();
}

/// It keeps clear of the other bars, and tokens fly between them.
void Bars::placeSocialCashbackBar() {
    SocialCashbackBar* bar = socialCashbackBar;
    if (!bar)
        return;
    bar->setFlyingTokensLayer(scene->getSocialPointsLayer());
    if (tournamentBar)
        bar->setFlyingTokensDestination(tournamentBar->getDestinationNodeForSocialPoints());
    if (!scene->getControlBar())
        return;
    bar->setControlBarControlPoint(scene->getControlBar()->getControlPointForSocialCashback());
    // Built in the scene's coordinates from the tournament bar's width and the heights of the
    // control and top bars, then handed over as a world point.
    bar->setTournamentsControlPoint(scene->convertToWorldSpace(
        {getTournamentBarWidth(), scene->getControlBar()->getPositionY() + scene->getTopBarHeight()}));
    bar->setFlyingTokensSource(scene->getControlBar()->getNodeForLaunchingSocialPoints());
    if (!scene->controlBarUseUnifiedDesign())
        bar->setVisible(false);
}

// ---- Jackpots

bool Bars::areJackpotsAvailable() const {
    const auto* general = IocContainer::findGeneralConfiguration();
    // Two switches: the general one is on unless disabled, the game's own is off unless
    // configured.
    return !(general && general->isJackpotsFeatureDisabled()) &&
           scene->getConfiguration()->getBool(false, "Jackpot", "Visualize");
}

void Bars::createJackpotLayer() {
    constexpr int order = 100;
    if (!areJackpotsAvailable() || !scene->getGameController())
        return;
    jackpotLayer = JackpotLayer::create();
    jackpotLayer->setGameController(scene->getGameController());
    scene->addChild(jackpotLayer, order);
}

// ---- The balance

void Bars::updateBalance() {
    if (auto* bar = scene->getControlBar())
        bar->updateBalance(convertToBalanceDisplayString(scene->getGameplayEngine()->getBalance()));
}

// A gain is counted up over three seconds, a loss appears at once: 500 to 800 runs through the
// numbers, 500 to 450 just shows 450. Equal credits leave the bar alone.
void Bars::activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) {
    constexpr double seconds = 3;
    auto* bar = scene->getControlBar();
    if (!bar || !previous || !current)
        return;
    const double change = current->getCredits() - previous->getCredits();
    if (change > 0)
        bar->animateBalance(IncreaseNumberBy::create(change, seconds, previous->getCredits(), this,
                                                     &Bars::convertToBalanceDisplayString));
    else if (change < 0)
        bar->updateBalance(convertToBalanceDisplayString(current->getCredits()));
}

engine::String* Bars::convertToBalanceDisplayString(double value) {
    return DisplayPolicyUtils::formatValueForDisplayPolicyType(value, RequiredDisplayPolicyType::Balance);
}

// ---- The bet

bool Bars::isSuggestedBarEnabled() const {
    return scene->controlBarUseUnifiedDesign() && locator()->getExtraXpService()->isSuggestedBetXpFeatureAvailable();
}

void Bars::createSuggestedBar() {
    constexpr int order = 900;
    if (!isSuggestedBarEnabled())
        return;
    suggestedBar = SuggestedBar::create();
    suggestedBar->setGameController(scene->getGameController());
    suggestedBar->setDelegate(this);
    // Without an interface provider the bar exists and is held here, but is not part of the scene.
    if (scene->getInterfaceProvider())
        scene->addChild(suggestedBar, order);
}

void Bars::onSuggestedXpFinished() {
    locator()->getExtraXpService()->updateXpMode();
}

// The scene holds the layer and this class only a weak pointer, so a notice whose layer has gone
// is simply created anew.
void Bars::showNotice(const char* textKey, engine::Point place) {
    constexpr int order = 1200;
    if (!maxBetInfo) {
        auto* layer = MaxBetInfoLayer::create();
        layer->setAnchorPoint(0.5f, 0);
        scene->addChild(layer, order);
        maxBetInfo = layer;
    }
    maxBetInfo->setPosition(scene->convertToNodeSpace(place));
    maxBetInfo->setCaption(locator()->getLocalizer()->getString(textKey));
    maxBetInfo->show();
}

void Bars::didReachMaxBet() {
    auto* bar = scene->getControlBar();
    if (bar && !isSuggestedBarEnabled())
        showNotice("MaxBet_Notification", bar->getMaxBetPresentationPoint());
}

void Bars::didReachMaxTotalBet() {
    auto* bar = scene->getControlBar();
    if (bar && !isSuggestedBarEnabled())
        showNotice("MaxTotalBet_Notification", bar->getMaxTotalBetPresentationPoint());
}

// Uses a layer of its own, not the shared notice, and tries three places: above the title of the
// total bet, the point for the total bet notice, or the middle at a fifth of the height.
void Bars::createHintAfterFreeSpin() {
    constexpr float seconds = 4, fadeSeconds = 0.5f, gap = 20;
    auto* hint = MaxBetInfoLayer::create();
    hint->setAnchorPoint(0.5f, 0);
    engine::Point place{scene->getContentSize().width / 2, scene->getContentSize().height / 5};
    auto* bar = scene->getControlBar();
    if (const auto* title = bar ? bar->getTotalBetTitle() : nullptr) {
        const engine::Rect area = NodeUtils::getWorldRect(title);
        place = scene->convertToNodeSpace({area.origin.x + area.size.width / 2, area.origin.y + area.size.height});
        // Added after the conversion, so the gap is in the scene's units. In an unshifted,
        // unscaled scene, a title at (400, 30) sized 200 by 40 gives (500, 70), then (500, 90).
        place.y += gap;
    } else if (bar && bar->getMaxTotalBetPositionNode()) {
        place = scene->convertToNodeSpace(bar->getMaxTotalBetPresentationPoint());
    }
    hint->setPosition(place);
    scene->addChild(hint, topmost);
    hint->setCaption(locator()->getLocalizer()->getString("free_spin_hints_default_bet"));
    if (auto* caption = hint->getCaption())
        caption->setFontSize(caption->getFontSize() * 0.8f);
    hint->show(fadeSeconds);
    // The delay has to come first in the sequence, since RemoveSelf takes the hint out of the
    // scene.
    hint->runAction(engine::Sequence::create({engine::DelayTime::create(seconds), engine::RemoveSelf::create()}));
}

void Bars::updateMaxBetIndicator() {
    // Only a change passes. While the scene isn't running, wasMaxBet keeps its old value, so the
    // change is still noticed by the next call that finds it running.
    if (!scene->isRunning() || scene->getGameplayEngine()->isMaxBet() == wasMaxBet)
        return;
    wasMaxBet = !wasMaxBet;
    if (auto* bar = scene->getControlBar())
        bar->setMaxBetIndicatorEnabled(wasMaxBet);
    // Reached only on a change, so the extra XP is announced when the bet becomes the highest, not
    // while it stays there.
    if (wasMaxBet && locator()->getExtraXpService()->isMaxBetExtraXpOn() && !isSuggestedBarEnabled())
        announceExtraXp();
}

void Bars::announceExtraXp() {
    // Both ends of the flight are fixed when the layer is created; as long as it lives, later
    // calls just start it again.
    if (!extraXpInfo) {
        engine::Point source;
        if (const auto* bar = scene->getControlBar()) {
            source = bar->getMaxBetPresentationPoint();
            // A point not above zero counts as unset, and the total bet's point stands in.
            if (source.y <= 0)
                source = bar->getMaxTotalBetPresentationPoint();
            source = scene->convertToNodeSpace(source);
        }
        auto* layer = ExtraXpInfoLayer::create(
            source, scene->convertToNodeSpace(scene->getExtraXpInfoDestinationPointInWorldCoord()), this);
        scene->addChild(layer, topmost);
        extraXpInfo = layer;
    }
    extraXpInfo->start();
}

float Bars::getAppearingDelay() {
    return scene->getAppearingDelay();
}

engine::Point Bars::getCenterPointForExtraXpInfoLabelAnimation() {
    const engine::Size size = engine::Director::sharedDirector()->getWinSize();
    const bool isPhone = !locator()->getDeviceTypeRulePolicy()->isTablet();
    // The centre follows the game only if the bar is open and the game's layer is among those that
    // move. On a phone of 1136 by 640 with a shift of 35 that gives (603, 336).
    const bool isAside = tournamentBar && tournamentBar->isOpen() && scene->getLayerGame() &&
                         scene->getLayersToMoveDuringTournamentBarShifting()->containsObject(scene->getLayerGame());
    return {size.width / 2 + (isAside ? getGameSceneHorizontalShift() : 0),
            size.height * (scene->getLayerGame() && isPhone ? 0.525f : 0.5f)};
}
