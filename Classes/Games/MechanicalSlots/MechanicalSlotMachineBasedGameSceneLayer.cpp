/*
 * Arranges the layers of a mechanical machine and adds scenery, sounds, an info bar and free-round
 * handling to the course of a round. The overrides mainly let the base do its step and then pass
 * the event on to scenery, infoBar or the background music. infoBar is made in init and scenery in
 * createLayers, and the round handlers use both without checks, so these two must have run first.
 * Nodes change their parents in configureLayers and in placeLayers, which createGUI calls. Steps
 * that must wait go through scheduleOnce and end in the same finishing methods as the usual
 * course.
 */
#include "Classes/Games/MechanicalSlots/MechanicalSlotMachineBasedGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/AbstractInterfaceProvider.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/GameMusic.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Math/Truncated.h"

using engine::Layer;
using engine::Node;
using engine::Point;
using engine::String;
using Base = MechanicalWinsSceneLayer;
using Scene = MechanicalSlotMachineBasedGameSceneLayer;

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    infoBar = addPart<MechanicalInfoBar>();
    return true;
}

// ---- Where things lie

static void moveTo(Node* parent, Node* node, int order) {
    // A layer that this game's layout lacks is skipped, so callers that pass a null parent or node
    // need no check of their own.
    if (!parent || !node)
        return;
    // Without this reference, the removal could drop the last owner and destroy the node before it
    // gets its new parent.
    const StrongPointer<Node> kept = node;
    // No cleanup, because the node stays in use: its running actions and timers have to survive
    // the move.
    node->removeFromParentAndCleanup(false);
    parent->addChild(node, order);
}

// Pages count from 0, so topPage 4 is the fifth page of the layout. RoundScenery works on the new
// layer, and getTopAnimationsLayer() gives null until it is made here.
void Scene::createLayers() {
    constexpr int topPage = 4, order = 6;
    Base::createLayers();
    auto* layer = Layer::create();
    layOutScenePage(topPage, layer);
    addChild(layer, order);
    scenery = addPart<RoundScenery>(layer);
}

void Scene::configureLayers() {
    constexpr int icons = 1000, below = 256;
    Base::configureLayers();
    if (needConfigureAnimatedIconsLayers()) {
        auto* landed = getLotteryAppearedAnimationLayer();
        moveTo(getForegroundLayer(), getIconLayer(), icons);
        // The order is worked out before the move: a layer at 6 arrives at 6 - 256 = -250, far
        // below the symbols, which have just been put at 1000.
        moveTo(useIconAnimatonOverFreePannel() ? getTopAnimationsLayer() : getForegroundLayer(), landed,
               landed->getZOrder() - below);
    }
    const auto* device = locator()->getDeviceManager();
    const float scale = device->getDeviceGlobalScale();
    // Besides the setting and the inset, the scale has to be positive, since the next lines divide
    // by it.
    if (!shouldScaleTopAnimationsLayer() || !device->getDeviceInset() || scale <= 0)
        return;
    auto* top = getTopAnimationsLayer();
    // Takes the device scale out again: at 0.8, a layer scale of 1 becomes 1.25, and 1.25 * 0.8 is
    // 1. The position then loses (1 - 0.8) / 2, a tenth, of the layout's width and height.
    top->setScale(top->getScaleX() / scale, top->getScaleY() / scale);
    top->setPosition(top->getPosition() - Point{getLayoutSize().width, getLayoutSize().height} * ((1 - scale) / 2));
}

// In the game layer, the tag of a child doubles as its z-order. Sorting at once makes the new
// orders count without waiting for the next change.
void Scene::setZOrdersOnBGLayerAccordingToTags() {
    for (auto* child : getLayerGame()->getChildren()->all<Node>())
        child->setZOrder(child->getTag());
    getLayerGame()->sortAllChildren();
}

void Scene::placeLayers() {
    enum Order { Gradient = 4, Shadow = 7, UsualLines = 8, Anticipation = 11 };
    // Has to come first: it sets the order of every child of the game layer by tag, and would
    // overwrite the order of the anticipation layer that may be moved there below.
    setZOrdersOnBGLayerAccordingToTags();
    if (needPlaceIndicatorsOnForeground())
        for (auto* leds : {getStaticLedsLayer(), getAnimatedLedsLayer()})
            moveTo(getForegroundLayer(), leds, leds->getZOrder());
    // The foreground wins if both settings are on.
    if (needPlaceAnticipationOnForeground())
        moveTo(getForegroundLayer(), getGoingCrazyBackgroundLayer(), getGoingCrazyBackgroundLayer()->getZOrder());
    else if (needPlaceAnticipationOnBackground())
        moveTo(getLayerGame(), getGoingCrazyBackgroundLayer(), Anticipation);
    if (needPlaceReelShadowOnMistLayer())
        moveTo(getGameLayer(), getReelsShadowContainer(), Shadow);
    // Both -1 and the usual 8 leave the line layer as it is; another value, such as 12, is set.
    if (getLinesOrder() != -1 && getLinesOrder() != UsualLines)
        getLineLayer()->setZOrder(getLinesOrder());
    if (getGradientLayerTagPath())
        moveTo(getGameLayer(), NodeUtils::getChildByTagPath(getForegroundLayer(), getGradientLayerTagPath()), Gradient);
    // Replaces whatever order the layer had, also one that was lowered in configureLayers.
    getLotteryAppearedAnimationLayer()->setZOrder(getLotteryAppearedAnimationZOrder());
}

// An empty array, not null, stands for a game that stays where it is. The top layer is added only
// if it exists.
engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    if (!shouldGameSlideWithTournamentBar())
        return engine::Array::create();
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    if (shiftTopAnimatonLayerDuringTournament() && getTopAnimationsLayer())
        layers->addObject(getTopAnimationsLayer());
    return layers;
}

// ---- The course of a round

void Scene::createGUI() {
    Base::createGUI();
    scenery->gameOpens();
    // The base has built the lamps on their layers by now; moving a layer takes its children
    // along, so the lamps stay intact.
    placeLayers();
}

void Scene::updateGUI() {
    Base::updateGUI();
    infoBar->setBonusWinValueInScatterBar();
    separatePaytableDataByCount();
    scenery->showKindOfRound();
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    scenery->roundStarts();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    playStartSounds();
    if (getReelsBgContainer())
        for (auto* background : getReelsBgContainer()->getChildren()->all<Node>())
            CCBUtils::runTimeline(background, hasBlurredReels() ? "Spin Start Timeline" : "Default Timeline");
}

// The counter picks the sound before it grows, so three sounds are played as 0, 1, 2, 0 and so on.
// An empty array falls back to the single sound, which also avoids a division by zero in the
// remainder. That single sound waits half a second in free rounds with custom foreground
// animations.
void Scene::playStartSounds() {
    const auto* choices = getSoundStartSpinArray();
    const bool isGreeted = scenery->getCustomForegroundAnimationsCCB() && getGameplayEngine()->isFreeRoundOfAnyKind();
    if (choices && !choices->isEmpty())
        playSound(choices->at<String>(startSpinSoundCounter++ % choices->count()));
    else
        playSound(getSoundStartSpin(), isGreeted ? 0.5f : 0);
    if (scenery->areRespinsShown())
        playSound(getSoundStartSpin());
}

void Scene::stop() {
    const String event("FAST_STOP");
    Base::stop();
    bgMusic_SendEvent(&event);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // Found by tag, not by position among the children, so the order of the backgrounds in the
    // layout doesn't matter. A reel without a background needs nothing more.
    auto* background = getReelsBgContainer() ? getReelsBgContainer()->getChildByTag(reel) : nullptr;
    if (!background)
        return;
    // Ends the timeline that didStartNewRound began, before the closing one can start on the same
    // node.
    CCBUtils::stopTimeline(background);
    if (hasBlurredReels())
        CCBUtils::runTimeline(background, "Spin End Timeline");
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    const String event("SLOT_MACHINE_STOPPED");
    Base::slotMachineStopped(machine);
    bgMusic_SendEvent(&event);
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    Base::doUncommonOperationsAfterSlotMachineStopped();
    scenery->reelsHaveStopped();
}

void Scene::didFinishStoppingRoundAnimation() {
    Base::didFinishStoppingRoundAnimation();
    if (getConfiguration()->getBool(true, "Game", "Audio", "UnscheduleSendTimeout"))
        music->forgetTimeout();
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    scenery->linesHaveWon();
}

// The base starts this directly or by a timer. The method is virtual, so the timer's member
// pointer leads here too, and the bar follows the win field in both cases.
void Scene::animateWinUpdateDelayed(float) {
    Base::animateWinUpdateDelayed();
    infoBar->setBonusWinValueInScatterBar();
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    scenery->hideKindOfRound();
}

// If the scenery has its own animations and free rounds are about to begin, the base's animation
// is left out. The end is then timed by the scenery: if hiding takes 1.5 seconds, the scatter
// animation finishes after 2. Further scatters within a scatter round keep the usual way.
void Scene::showScatterAnimation() {
    constexpr float pause = 0.5f;
    const auto* engine = getGameplayEngine();
    if (!scenery->needForegroundCustomAnimations() || engine->isScatterRound() ||
        !engine->shouldNextRoundBeScatterRound())
        return Base::showScatterAnimation();
    scheduleOnce(&Scene::endScatterAnimation, scenery->hideKindOfRound() + pause);
}

// ---- Respins

Scene::RoundActions Scene::getRoundActions() {
    // Static, because the actions refer to these names after this method has returned.
    static const String start("StartRespinAnimation"), finish("FinishRespinAnimation");
    if (!scenery->needForegroundCustomAnimations() || !getRespinParameters())
        return Base::getRoundActions();
    // The start lasts as long as its action plus the time that the scenery asks for; the finish
    // lasts as long as its action alone.
    return {{start.getText(), [this] { return roundActionDuration(&start) + scenery->startRespins(); }},
            {finish.getText(), [this] {
                 scenery->finishRespins();
                 return roundActionDuration(&finish);
             }}};
}

// ---- The way back from the bonus game

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    if (const auto* round = getGameplay()->getCurrentRound(); round && round->getBonusCompleted()) {
        countBonusWin();
        scenery->showKindOfRound();
    }
    // Symbols hidden for an animation stay hidden if the player leaves meanwhile, as
    // willClearLineDrawer restores nothing in a scene that isn't running. They come back here.
    if (shouldHideStaticIconsDuringAnimation() || shouldHideBonusStaticIconsDuringAnimation())
        setAllContainerNodesVisible(true);
}

/// Once, however often the player comes back in this round.
void Scene::countBonusWin() {
    auto* round = getGameplay()->getCurrentRound();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // A bonus with fewer than two entries in its selection isn't counted, and the round isn't
    // marked then, so a later return checks it again.
    if (round == roundWithCountedBonus || !spin || !spin->getSelectionBonus() || spin->getSelectionBonus()->count() < 2)
        return;
    roundWithCountedBonus = round;
    infoBar->setBonusWinValue(round->getBonusWinCount());
    infoBar->setBonusWinValueInScatterBar();
    // Within a scatter round the win isn't added as an extra reward.
    if (bonusIsExtraScatterReward() && !getGameplay()->isCurrentRoundScatter())
        getGameplay()->addExtraScatterReward(round->getBonusWinCount());
}

// ---- Free rounds

void Scene::setInfoLayerVisible(bool visible) {
    // The bar has to compare the old visibility with the new one, so it is told before the base
    // changes it.
    infoBar->willSetVisible(isInfoLayerVisible(), visible);
    Base::setInfoLayerVisible(visible);
    infoBar->didSetVisible();
}

void Scene::showFreeRoundsInfo() {
    Base::showFreeRoundsInfo();
    infoBar->showFreeRoundsInfo();
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    Base::scatterRoundsWelcomePopupDidClose();
    scenery->scatterRoundsAreWelcomed();
}

void Scene::handleScatterInScatter() {
    // Scheduled before the base call, which may finish at once when there is no popup.
    // didHandleScatterInScatter then cancels the timer; in the reverse order it would stay behind.
    if (autocloseScatterInScatter())
        scheduleOnce(&Scene::dismissTopPopupLayer, getScatterInScatterDuration());
    Base::handleScatterInScatter();
}

void Scene::didHandleScatterInScatter() {
    unschedule(&Scene::dismissTopPopupLayer);  // the player was faster, or there was no popup
    Base::didHandleScatterInScatter();
}

void Scene::dismissTopPopupLayer(float) {
    locator()->getGUIManager()->dismissTopPopupLayer();
    didHandleScatterInScatter();
}

int Scene::getMaxLengthFormulaWinValueForSingleRound() const {
    return scatterSummaryPopupDisabledShortening() ? 0 : Base::getMaxLengthFormulaWinValueForSingleRound();
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    scenery->scatterRoundsAreOver();
}

void Scene::didHandleFreeRoundsSummary(bool) {
    // The info stays while more free rounds follow, for example when new ones were won in the
    // last.
    if (!getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound())
        setInfoLayerVisible(false);
    if (getGameplayEngine()->isAutoplayEnabled() && getControlBar())
        getControlBar()->setAutoPlayStopButtonEnabled(true);
    dispatchFreeSpinsSummaryHandleEvent();
}

// ---- Coupons for friends

bool Scene::shareFreeRoundsCoupon() {
    if (useDefaultFreeRoundsShareCoupon())
        return Base::shareFreeRoundsCoupon();
    // The coupon carries the bonus win and the scatter wins together: 300 and 1200 make 1500.
    shareBonusCoupon(getBonusShareCouponName(), infoBar->getBonusWinValue() + infoBar->getScatterWinsSum());
    return false;
}

String* Scene::getBonusShareCouponName() const {
    return needCustomBonusShareCoupon() ? getCustomBonusShareCouponName() : Base::getBonusShareCouponName();
}

String* Scene::getBonusPublishCouponAtlasDescriptorTag() const {
    return needCustomBonusShareCoupon() ? getCustomBonusPublishCouponAtlasDescriptorTag()
                                        : Base::getBonusPublishCouponAtlasDescriptorTag();
}
