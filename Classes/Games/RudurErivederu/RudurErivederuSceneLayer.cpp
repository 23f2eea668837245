/*
 * Adds sound, light and colour to the respins and free rounds of a slot machine. The steps of a
 * respin play their own effect first, then hand over to the respins part and return the time it
 * gives. A coloured background fades in with the welcome and out when the sticky symbols are
 * cleared. During respins, a light runs one reel ahead of the reel that has just stopped.
 */
#include "Classes/Games/RudurErivederu/RudurErivederuSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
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

Node* Scene::getRespinColorBG() const {
    return NodeUtils::getChildByTagPath(getLayerGame(), getRespinColorBGTagPath());
}

float Scene::showRespinWelcome() {
    constexpr float untilColor = 1, untilSwirl = 1.4f;
    playSound(getSoundRespinBallBlink());
    // The fade waits 1 second and takes 0.5, so the colour is full after 1.5 seconds, shortly
    // after the swirl starts at 1.4.
    if (Node* color = getRespinColorBG())
        color->runDelayedAction(engine::FadeIn::create(colorFade), untilColor);
    if (Node* swirl = getBallSwirlAnimationCCB())
        swirl->runDelayedAction(engine::CallClosure::create([swirl] { CCBUtils::runTimeline(swirl, "swirl"); }),
                                untilSwirl);
    return respins.showRespinWelcome();
}

float Scene::showRespinsLeft() {
    playSound(getSoundRespinLeft());
    return respins.showRespinsLeft();
}

float Scene::animateRespinIcons() {
    // State 0 is left without blink and swirl; they belong to the states after it.
    if (getCurrentMatrixStateIndex() > 0) {
        playSound(getSoundRespinBallBlink());
        CCBUtils::runTimeline(getBallSwirlAnimationCCB(), "swirl");
    }
    return respins.animateRespinIcons();
}

/// What hasn't won is seen until the next round.
float Scene::finishRespins() {
    if (getGameplayEngine()->hasWon())
        respins.clearStickyIcons();
    return respins.finishRespins();
}

void Scene::didClearStickyIcons() {
    if (Node* color = getRespinColorBG()) {
        // A fade-in that is still running would work against the fade-out, so it has to end first.
        color->stopAllActions();
        color->runAction(engine::FadeTo::create(colorFade, 0));
    }
}

// ---- Symbols that have landed

String* Scene::getWildCardName() const {
    // Both the list of landed symbols and the choice of picture use this name, so the two have to
    // agree.
    return String::createWithFormat("%sWildCard", getGamePrefix());
}

std::vector<Scene::LandedSymbol> Scene::getLandedSymbols() const {
    return {{getWildCardName(), getSoundWildCardAppeared()}, {getScatterIconName(), getSoundScatterIconAppeared()}};
}

void Scene::showLandedSymbol(const String* name, int reel, int row) {
    // Whether it is a wild card is settled now and captured as a bool, so the name needn't outlive
    // the delay. Any other name gets the scatter picture.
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
    if (!respins.isRespin())
        return;
    // With 5 reels, the stop of reel 2 moves the light to reel 3, and the stop of reel 4 only
    // removes it, as no reel follows.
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
    // Shows each visible cell and not just the scatters, so nothing has to remember which ones
    // showScatterAnimation hid.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            setContainerNodeVisible(reel, row, true);
    Base::didFinishScatterAnimation();
}

/// Its message lies in the layout of the respins.
void Scene::handleScatterInScatter() {
    if (respins.getRespinCCB()) {
        // An action left over from the respins could go on changing the node after it is shown.
        respins.getRespinCCB()->stopAllActions();
        respins.getRespinCCB()->setVisible(true);
    }
    Base::handleScatterInScatter();
}

// ---- The screen

void Scene::configureLayers() {
    Base::configureLayers();
    // The path is asked for with a null default, so a game without this setting skips the lookup
    // of the label.
    if (getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", "ReferenceLabelTagPath") &&
        getWinValueReferenceLabel())
        getWinValueReferenceLabel()->setVisible(false);
}
