#include "Classes/Games/RudurErivederu/RudurErivederuSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RudurErivederuSceneLayer;

static constexpr float colorFade = 0.5f;

// ---- Respins

Scene::RoundActions Scene::getRoundActions() {
    auto actions = Base::getRoundActions();
    actions["RespinMode_WelcomeAnimation"] = [this] { return showRespinWelcome(); };
    actions["RespinMode_LeftRoundsAnimation"] = [this] { return showRespinsLeft(); };
    actions["RespinMode_InRespinIconAnimation"] = [this] { return animateRespinIcons(); };
    actions["RespinMode_Finished"] = [this] { return finishRespins(); };
    return actions;
}

float Scene::runRespinTimeline(const String* name) const {
    return CCBUtils::runTimeline(getRespinCCB(), name, false);
}

Node* Scene::getRespinColorBG() const {
    return NodeUtils::getChildByTagPath(getLayerGame(), getRespinColorBGTagPath());
}

float Scene::showRespinWelcome() {
    constexpr float untilColor = 1, untilSwirl = 1.4f;
    const String started("MC_RespinStarted");
    lockStickyIconsOnReel();
    playSound(getSoundRespinBallBlink());
    playSound(getSoundRespinWelcome());
    getSlotMachineLayer()->setReelVisible(false, 0);
    if (getRespinCCB())
        getRespinCCB()->setVisible(true);
    if (Node* color = getRespinColorBG())
        color->runDelayedAction(engine::FadeIn::create(colorFade), untilColor);
    if (Node* swirl = getBallSwirlAnimationCCB())
        swirl->runDelayedAction(engine::CallClosure::create([swirl] { CCBUtils::runTimeline(swirl, "swirl"); }),
                                untilSwirl);
    animateWildIconsOnce();
    bgMusic_SendEvent(&started);
    return runRespinTimeline(getRespinsWelcomeTimeline());
}

float Scene::showRespinsLeft() {
    lockStickyIconsOnReel();
    playSound(getSoundRespinLeft());
    if (getRespinsCounter())
        getRespinsCounter()->setString(getRespinsCounterString());
    return runRespinTimeline(getRespinsLeftTimeline());
}

std::string Scene::getRespinsCounterString() const {
    const int left = getMatrixStatesLeft();
    const auto* key = getConfiguration()->getString(
        nullptr, "Game", "SlotMachine", "Respin",
        left == 1 ? "RespinsCounterLocalizationKey" : "RespinsCounterLocalizationKey_Plural");
    return key ? IocContainer::sharedInstance()->getLocalizer()->format(key->getCString(), left) : "";
}

float Scene::animateRespinIcons() {
    if (getCurrentMatrixStateIndex() == 0)
        return 0;
    playSound(getSoundRespinBallBlink());
    animateWildIconsOnce();
    CCBUtils::runTimeline(getBallSwirlAnimationCCB(), "swirl");
    return runRespinTimeline(getRespinsMediumTimeline());
}

/// What hasn't won is seen until the next round.
float Scene::finishRespins() {
    const String finished("MC_RespinFinished");
    if (getGameplayEngine()->hasWon())
        clearStickyIcons();
    bgMusic_SendEvent(&finished);
    return 0;
}

// ---- Symbols that stay

engine::Layer* Scene::getStickyIconsLayer() {
    return getStickyIconsContainer() ? getStickyIconsContainer() : Base::getStickyIconsLayer();
}

int Scene::numberOf(int reel, int row) const {
    return (getVisibleRowsCount() - 1 - row) * getReelsCount() + reel;
}

Node* Scene::getGlow(int cell) const {
    const int place = cell - cell / getReelsCount() - 1;
    return getRespinGlowCCBs() ? getRespinGlowCCBs()->getChildren()->at<Node>(static_cast<std::size_t>(place))
                               : nullptr;
}

void Scene::lockStickyIconsOnReel() {
    const auto* cells = getGrid().select([](const GameLottery* symbol) { return symbol->getIsSticky(); });
    for (const auto& [reel, row] : *cells->selectAllWhereFirstIsBetween(1, getReelsCount() - 1)) {
        const int cell = numberOf(reel, row);
        if (Node* glow = getGlow(cell)) {
            glow->stopAllActions();
            glow->setVisible(true);
            CCBUtils::runTimeline(glow, getRespinsGlowTimelineWildCard(), false);
        }
        getStickyIcon(cell, 0, &StickyIconsSceneLayer::getIcon, false);
    }
}

void Scene::animateWildIconsOnce() {
    const auto* cells = getCoordinates(getWildCardName())->selectAllWhereFirstIsBetween(1, getReelsCount() - 1);
    for (const auto& [reel, row] : *cells)
        setStickyIcon(numberOf(reel, row), 0, getFrameAnimationIcon(reel, row));
}

void Scene::clearStickyIcons() {
    if (getRespinGlowCCBs())
        for (Node* glow : getRespinGlowCCBs()->getChildren()->all<Node>()) {
            glow->stopAllActions();
            glow->setVisible(false);
        }
    getSlotMachineLayer()->setReelVisible(true, 0);
    if (Node* color = getRespinColorBG()) {
        color->stopAllActions();
        color->runAction(engine::FadeTo::create(colorFade, 0));
    }
    getStickyIconsLayer()->removeAllChildren();
    if (getRespinCCB())
        getRespinCCB()->setVisible(false);
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    clearStickyIcons();
}

// ---- Symbols that have landed

String* Scene::getWildCardName() const {
    return String::createWithFormat("%sWildCard", getGamePrefix());
}

std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    return {{getWildCardName(), getSoundWildCardAppeared()}, {getScatterIconName(), getSoundScatterIconAppeared()}};
}

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    const auto show = [this, isWild = name->isEqual(getWildCardName()), reel, row] {
        const String picture(isWild ? "vedidizad/main/HiglitedIcons/VedidizadWildCard.png"
                                    : "vedidizad/main/HiglitedIcons/VedidizadScatter.png");
        auto* flash = createFlash(&picture, getIconAppearedBlinkDuration());
        flash->setPosition(getIconPosition(reel, row));
        getLotteryAppearedAnimationLayer()->addChild(flash);
    };
    getLotteryAppearedAnimationLayer()->runDelayedAction(engine::CallClosure::create(show),
                                                         getIconAppearedBlinkDelay());
}

// ---- Suspense

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    if (reel == getBreakGoingCrazyAnimationOnReel() && isGoingCrazyModeEnabled())
        getGoingCrazyBackgroundLayer()->removeAllChildren();
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    const String respin("Respin");
    if (!respin.isEqual(getCurrentAction()) || getCurrentMatrixStateIndex() < 1 || !getCurrentMatrixState())
        return;
    getGoingCrazyBackgroundLayer()->removeAllChildren();
    if (reel >= getReelsCount() - 1 || !getGoingCrazyBackgroundData())
        return;
    const engine::Rect next = getReelRect(reel + 1);
    auto* light =
        makeAnimationWithString(getGoingCrazyBackgroundData(), next.size, next.size, ResourceProvider::repeatForever);
    light->setAnchorPoint(0.5f, 0.5f);
    light->setPosition(next.midX(), next.midY());
    getGoingCrazyBackgroundLayer()->addChild(light);
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    Base::slotMachineStopped(machine);
    getGoingCrazyBackgroundLayer()->removeAllChildren();
}

// ---- Free rounds

void Scene::showScatterAnimation() {
    setContainerNodesVisible(getCoordinates(LotteryKind::Scatter), false);
    Base::showScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            setContainerNodeVisible(reel, row, true);
    Base::didFinishScatterAnimation();
}

/// Its message lies in the layout of the respins.
void Scene::handleScatterInScatter() {
    if (getRespinCCB()) {
        getRespinCCB()->stopAllActions();
        getRespinCCB()->setVisible(true);
    }
    Base::handleScatterInScatter();
}

int Scene::getScatterRoundsInScatterPopupRoundsCount() {
    const auto* state = getCurrentMatrixState();
    const int rounds = state ? state->getScatterFreeGames() : 0;
    return rounds > 0 ? rounds : Base::getScatterRoundsInScatterPopupRoundsCount();
}

// ---- The screen

void Scene::configureLayers() {
    Base::configureLayers();
    if (getWinValueReferenceLabel())
        getWinValueReferenceLabel()->setVisible(false);
}

void Scene::updateGUI() {
    Base::updateGUI();
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Respin");
    Node* overReels =
        getRespinCCB() ? getRespinCCB()->getChildByTag(settings->getInt(0, "RespinLayerNodeTag")) : nullptr;
    if (!overReels)
        return;
    overReels->setPosition(getSlotMachinePosition());
    overReels->setContentSize(getSlotMachineSize());
    overReels->setScale(1);
    if (getRespinGlowCCBs())
        getRespinGlowCCBs()->setSizeScaled(getSlotMachineSize());
    if (Node* striker =
            NodeUtils::getChildByTagPath(overReels, settings->getTagPath(nullptr, "QuadraFootballerReelTagPath"))) {
        striker->setSizeScaled(getReelRect(0).size);
        striker->setPosition(0, 0);
    }
}
