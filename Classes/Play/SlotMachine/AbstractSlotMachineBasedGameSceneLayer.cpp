#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Classes/App/Device/DeviceManager.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/Sound/AudioEngine.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"

using engine::Array;
using engine::Layer;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

static void silence() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
}

// ---- The GUI

void Scene::createGUI() {
    QuellarGameSceneLayer::createGUI();
    createLayers();
    addLayers();
    configureLayers();
    generatePairsOfCoordinates();
    createLineDrawer();
    if (lastLotteriesReceived->isEmpty())
        getSlotMachineLayer()->reloadReels(false);

    std::string cheats;
    for (int reel = 0; reel < getReelsCount(); ++reel)
        cheats += reel == 0 ? "%d" : ",%d";
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(String::create(cheats), this);
}

void Scene::createLayers() {
    setGameLayer(Layer::create());
    setSlotMachineLayer(createSlotMachine(getReelsCount()));
    setLotteryAppearedAnimationLayer(Layer::create());
    setLineLayer(Layer::create());
    setIconLayer(BaseLayer::create());
    setFrameLayer(Layer::create());
    if (getMistOpacity() != 0)
        setMistLayer(engine::ColorLayer::create({0, 0, 0, static_cast<std::uint8_t>(getMistOpacity())}));
}

void Scene::addLayers() {
    enum Order { Machine = 3, Appeared = 6, Mist = 7, Lines = 8, Icons = 10, Frames = 14 };
    constexpr int aboveTheLayout = 2;
    addChild(getGameLayer(), aboveTheLayout);
    getGameLayer()->addChild(getSlotMachineLayer(), Machine);
    getGameLayer()->addChild(getLotteryAppearedAnimationLayer(), Appeared);
    if (getMistLayer())
        getGameLayer()->addChild(getMistLayer(), Mist);
    getGameLayer()->addChild(getLineLayer(), Lines);
    getGameLayer()->addChild(getIconLayer(), Icons);
    getGameLayer()->addChild(getFrameLayer(), Frames);
}

void Scene::configureLayers() {
    const Size layout = getLayoutSize();
    const Size window = engine::Director::sharedDirector()->getWinSize();
    if (layout.height > 0) {
        const float scale = window.height / layout.height;
        getGameLayer()->setAnchorPoint(0, 0);
        getGameLayer()->setPosition((window.width - layout.width * scale) / 2, 0);
        getGameLayer()->setContentSize(layout);
        getGameLayer()->setScale(scale);
    }
    auto* overMachine =
        Array::create({getSlotMachineLayer(), getLotteryAppearedAnimationLayer(), getFrameLayer(), getMistLayer()});
    overMachine->addObjectsFromArray(getCustomSlotMachinePositionedLayers());
    for (auto* layer : overMachine->all<Node>()) {
        layer->setPosition(getSlotMachinePosition());
        layer->setContentSize(getSlotMachineSize());
    }
    constexpr int beforeTheControls = -50;
    getSlotMachineLayer()->setTouchPriority(beforeTheControls);
    setMistVisible(false);

    if (!locator()->getDeviceManager()->getDeviceInset())
        return;
    const float scale = locator()->getDeviceManager()->getDeviceGlobalScale();
    for (auto* layer : getScalableLayers()->all<Node>()) {
        layer->setScale(layer->getScaleX() / scale, layer->getScaleY() / scale);
        layer->setPosition(layer->getPosition() - Point{layout.width, layout.height} * ((1 - scale) / 2));
    }
}

Array* Scene::getScalableLayers() const {
    return Array::create({getLayerGame(), getGameLayer(), getInfoLayer(), getForegroundLayer()});
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Array::create({getGameLayer()});
    layers->addObjectsFromArray(QuellarGameSceneLayer::getLayersToMoveDuringTournamentBarShifting());
    return layers;
}

int Scene::getMistOpacity() const {
    return getConfiguration()->getInt(0, "Game", "mist opacity") & 255;
}

void Scene::setMistVisible(bool visible) {
    if (getMistLayer())
        getMistLayer()->setVisible(visible);
}

void Scene::deleteGUI() {
    QuellarGameSceneLayer::deleteGUI();
    stopWinningLines();
}

void Scene::onExit() {
    QuellarGameSceneLayer::onExit();
    stopWinningLines();
}

bool Scene::shouldRestoreContainerNodesVisibilityOnEnterTranstition() const {
    return getConfiguration()->getBool(false, "Game", "should restore container nodes visibility on Enter Transtition");
}

void Scene::onEnterTransitionDidFinish() {
    QuellarGameSceneLayer::onEnterTransitionDidFinish();
    setMistVisible(false);
    if (shouldRestoreContainerNodesVisibilityOnEnterTranstition())
        setAllContainerNodesVisible(true);
}

// ---- The machine's geometry

Size Scene::getCellSize() const {
    const Size machine = getSlotMachineSize();
    return {machine.width / static_cast<float>(getReelsCount()),
            machine.height / static_cast<float>(getVisibleRowsCount())};
}

engine::Rect Scene::getReelRect(int reel) const {
    const float width = getCellSize().width;
    return {static_cast<float>(reel) * width, 0, width, getSlotMachineSize().height};
}

Point Scene::getIconPosition(int reel, int row) {
    const Size cell = getCellSize();
    return {(static_cast<float>(reel) + 0.5f) * cell.width, (static_cast<float>(row) + 0.5f) * cell.height};
}

Point Scene::getFramePosition(int reel, int row) {
    const Size icon = getIconSize();
    return {static_cast<float>(reel) * icon.width, static_cast<float>(row) * icon.height};
}

Node* Scene::getContainerNode(int reel, int row) const {
    return getSlotMachineLayer() ? getSlotMachineLayer()->getContainerNode(reel, row) : nullptr;
}

void Scene::setContainerNodeVisible(int reel, int row, bool visible) {
    if (Node* cell = getContainerNode(reel, row))
        cell->setVisible(visible);
}

void Scene::setContainerNodesVisible(const Pairs* cells, bool visible) {
    for (int index = 0; index < cells->count(); ++index)
        setContainerNodeVisible(cells->at(index).first, cells->at(index).second, visible);
}

void Scene::setAllContainerNodesVisible(bool visible) {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            setContainerNodeVisible(reel, row, visible);
}

// ---- A round

void Scene::willStartNewRound() {
    for (int reel = 0; reel < getReelsCount(); ++reel) {
        stateOf(reel).isFinalIconRequested = false;
        enterBluringState(reel, BluringStateStart);
    }
    engine::log("Interim>> BluringStateStart");
    QuellarGameSceneLayer::willStartNewRound();
}

void Scene::didStartNewRound() {
    silence();
    setClearSubstratesEnabled(true);
    setHideMistEnabled(true);
    if (getLotteryAppearedAnimationLayer())
        getLotteryAppearedAnimationLayer()->removeAllChildren();
    QuellarGameSceneLayer::didStartNewRound();
}

void Scene::didFinishStartNewRound() {
    setPlaying(true);
    setStopClicked(false);
    setResponseReceived(false);
    getSlotMachineLayer()->run();
    QuellarGameSceneLayer::didFinishStartNewRound();
}

void Scene::stopRoundAnimation() {
    QuellarGameSceneLayer::stopRoundAnimation();
    if (getGameplayEngine()->getActiveCallback()) {
        setLastLotteriesReceivedAndTheirSprites(getIconsFromLastLotteriesReceived());
        printLastLotteriesReceivedB();
        printWinningLinesB();
    }
    stopReels();
}

void Scene::stopReels() {
    auto* machine = getSlotMachineLayer();
    setPlaying(false);
    setResponseReceived(true);
    if (machine->isSpinning()) {
        machine->brake();
        _stop();
    } else {  // it had nothing to spin by
        machine->reloadReels(true);
        slotMachineStopped(machine);
    }
}

void Scene::giveUpRound() {
    givesUpRound = true;
    lastLotteriesReceived->removeAllObjects();  // the symbols of the round before bring no suspense again
    stopReels();
}

void Scene::stop() {
    setStopClicked(true);
    _stop();
    if (getControlBar())
        getControlBar()->setStopButtonDisabled();
}

void Scene::_stop() {
    if (!isStopClicked() || !isResponseReceived())
        return;
    getGameplayEngine()->setRoundStoppingForced(true);
    setStopping(true);
    getSlotMachineLayer()->brake();
    stopAllAnimations();
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    engine::log("TIME>> doUncommonOperationsAfterSlotMachineStopped   TIME:%.02f ", TimeUtils::getCurrentTime());
    silence();
}

void Scene::doCommonOperationsAfterSlotMachineStopped() {
    doUncommonOperationsAfterSlotMachineStopped();
    setStopping(false);
    if (getControlBar())
        getControlBar()->setStopButtonDisabled();
}

void Scene::didFinishStoppingRoundAnimation() {
    constexpr float pauseBetweenRounds = 0.5f;
    if (std::exchange(givesUpRound, false))
        return QuellarGameSceneLayer::giveUpRound();
    const auto* engine = getGameplayEngine();
    const bool nextRoundFollows = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->STOP_ROUND_ANIMATION_FINISHED, nullptr,
                        engine->getTotalWinValue() <= 0 && nextRoundFollows ? pauseBetweenRounds : nextFrame);
    if (needStopMode()) {
        getControlBar()->setPlayButtonVisible(true);
        getControlBar()->setStopButtonVisible(false);
    }
    setStopping(false);
}

bool Scene::shouldNextRoundBeAnyKindOfFreeOrAutoplayRound() const {
    return getGameplayEngine()->isAutoplayEnabled() || getGameplayEngine()->shouldNextRoundBeAnyKindOfFreeRound();
}

void Scene::stopWinningLines() {
    if (getLineDrawer())
        getLineDrawer()->stopWinningLineAnimation();
}

void Scene::stopAllAnimations() {
    QuellarGameSceneLayer::stopAllAnimations();
    stopWinningLines();
    setMistVisible(false);
}

void Scene::pauseAnimations() {
    QuellarGameSceneLayer::pauseAnimations();
    if (getLineDrawer())
        getLineDrawer()->pauseSchedulerAndActions();
}

void Scene::resumeAnimations(float) {
    QuellarGameSceneLayer::resumeAnimations();
    if (getLineDrawer())
        getLineDrawer()->resumeSchedulerAndActions();
}

// ---- What the machine tells

void Scene::slotMachineReelStartAccelerating(::SlotMachineLayer*, int reel) {
    enterBluringState(reel, BluringStateStart);
}

void Scene::slotMachineReelStartFastStop(::SlotMachineLayer*, int reel) {
    enterBluringState(reel, BluringStateFastStop);
}

void Scene::slotMachineReelWillStop(::SlotMachineLayer*, int reel) {
    stateOf(reel).isFinalIconRequested = true;
    const auto* sound = reel == 0 ? getSoundStopRoundAnimation() : nullptr;
    if (!sound || sound->isEmpty() || !engine::FileUtils::sharedFileUtils()->isFileExist(sound->getText()))
        return;
    silence();
    playSound(sound, "SOUND_GROUP_SPIN");
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer*, int reel) {
    playSound(getSoundReelWillBounce(reel), "SOUND_GROUP_SPIN");
}

void Scene::slotMachineReelStopped(::SlotMachineLayer*, int reel) {
    showLotteriesAppearedOnReelAndPlaySound(LotteryKind::WildCard, reel, getSoundWildCardAppeared());
    showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Bonus, reel, getSoundBonusIconAppeared());
    showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Scatter, reel, getSoundScatterIconAppeared());
    showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Any, reel, nullptr);
    engine::log("TIME>> SlotMachineReelStopped    [%d] TIME:%.02f ", reel, TimeUtils::getCurrentTime());
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    didFinishStoppingRoundAnimation();
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    const auto* cells = getCoordinates(kind)->selectAllWhereFirstIs(reel);
    for (int index = 0; index < cells->count(); ++index)
        if (Node* animation = createLotteryAppearedAnimation(kind)) {
            animation->setPosition(getIconPosition(reel, cells->at(index).second));
            getLotteryAppearedAnimationLayer()->addChild(animation);
        }
    if (cells->hasElements())
        playSound(sound, "SOUND_GROUP_SPIN");
}

Node* Scene::createLotteryAppearedAnimation(int kind) {
    switch (kind) {
        case LotteryKind::WildCard:
            return createWildCardAppearedAnimation();
        case LotteryKind::Scatter:
            return createScatterAppearedAnimation();
        case LotteryKind::Bonus:
            return createBonusAppearedAnimation();
        default:
            return createRegularIconAppearedAnimation();
    }
}

void Scene::startGoingCrazyAnimation(int) {
    playSound(getSoundGoingCrazy(), "SOUND_GROUP_GOING_CRAZY");
}

// ---- The controls

void Scene::updateLines() {
    stopAllAnimations();
    if (getLineDrawer())
        getLineDrawer()->showLines(static_cast<int>(getGameplayEngine()->getLines()));
}

void Scene::increaseLines() {
    QuellarGameSceneLayer::increaseLines();
    updateLines();
}

void Scene::decreaseLines() {
    QuellarGameSceneLayer::decreaseLines();
    updateLines();
}

void Scene::setPayTableVisible(bool visible) {
    QuellarGameSceneLayer::setPayTableVisible(visible);
    if (getGameLayer())
        getGameLayer()->setVisible(!isPayTableVisible());
    if (isPayTableVisible())
        silence();
}

static String* numbered(const String* format, int number) {
    return format ? String::create(engine::formatText(format->getText(), number)) : nullptr;
}

String* Scene::getSoundReelWillBounce(int reel) const {
    return numbered(getSoundReelWillBounceFormat(), reel);
}

String* Scene::getSoundIconAnimation(int number) const {
    return numbered(getSoundIconAnimationFormat(), number);
}
