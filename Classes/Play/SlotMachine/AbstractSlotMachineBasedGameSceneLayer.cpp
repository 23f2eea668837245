/*
 * Drives a reel game through a round: the reels start to run, the result is stored, the reels
 * brake onto it and the round ends. The playing, stop-clicked and response flags link these steps,
 * because the player's wish to stop and the result can come in either order. stopRoundAnimation()
 * stores the symbols before it stops the reels, and slotMachineStopped() ends the round only once
 * the response flag is set. A round that is given up takes the same way through the machine and
 * parts from it only at the end.
 */
#include "Classes/Play/SlotMachine/AbstractSlotMachineBasedGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/FileUtils.h"

using engine::String;
using Scene = AbstractSlotMachineBasedGameSceneLayer;

Scene::AbstractSlotMachineBasedGameSceneLayer() = default;
Scene::~AbstractSlotMachineBasedGameSceneLayer() = default;

void Scene::createGUI() {
    QuellarGameSceneLayer::createGUI();
    createLayers();
    addLayers();
    configureLayers();
    generatePairsOfCoordinates();
    createLineDrawer();
    if (getLastLotteriesReceived()->isEmpty())
        getSlotMachineLayer()->reloadReels(false);

    std::string cheats;
    // One number for each reel, separated by commas: three reels give "%d,%d,%d".
    for (int reel = 0; reel < getReelsCount(); ++reel)
        cheats += reel == 0 ? "%d" : ",%d";
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(String::create(cheats), this);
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

// ---- A round

void Scene::didStartNewRound() {
    silence();
    setClearSubstratesEnabled(true);
    setHideMistEnabled(true);
    if (getLotteryAppearedAnimationLayer())
        getLotteryAppearedAnimationLayer()->removeAllChildren();
    QuellarGameSceneLayer::didStartNewRound();
}

void Scene::didFinishStartNewRound() {
    // The flags are reset before the machine runs, so that a click or a result of the round before
    // can't hurry this one.
    setPlaying(true);
    setStopClicked(false);
    setResponseReceived(false);
    for (int reel = 0; reel < getReelsCount(); ++reel)  // some machines don't tell it, and a respin is no new round
        slotMachineReelStartAccelerating(getSlotMachineLayer(), reel);
    getSlotMachineLayer()->run();
    QuellarGameSceneLayer::didFinishStartNewRound();
}

void Scene::stopRoundAnimation() {
    QuellarGameSceneLayer::stopRoundAnimation();
    // Without an active callback there is no new result, and the reels stop on what was stored
    // before.
    if (getGameplayEngine()->getActiveCallback()) {
        // This has to come before stopReels(), since the machine fills its last cells from the
        // sprites made here.
        setLastLotteriesReceivedAndTheirSprites(getIconsFromLastLotteriesReceived());
        printLastLotteriesReceivedB();
        printWinningLinesB();
    }
    stopReels();
}

void Scene::stopReels() {
    auto* machine = getSlotMachineLayer();
    setPlaying(false);
    // Set before the machine brakes or is reported as stopped, because slotMachineStopped()
    // ignores a stop without a response.
    setResponseReceived(true);
    if (machine->isSpinning()) {
        machine->brake();
        // A click that came before the result has waited for this call; without a click it does
        // nothing.
        _stop();
    } else {  // it had nothing to spin by
        machine->reloadReels(true);
        // A machine at rest is reported as stopped from here, so that the round still reaches its
        // end.
        slotMachineStopped(machine);
    }
}

void Scene::giveUpRound() {
    // Remembered until didFinishStoppingRoundAnimation(), so that the reels come to rest before
    // the base class gives the round up.
    givesUpRound = true;
    setLastLotteriesReceivedAndTheirSprites(nullptr);  // the symbols of the round before bring no suspense again
    stopReels();
}

void Scene::stop() {
    setStopClicked(true);
    _stop();
    if (getControlBar())
        getControlBar()->setStopButtonDisabled();
}

void Scene::_stop() {
    // Both stop() and stopReels() come here after setting their own flag, so the later of the two
    // hurries the reels, whichever it is.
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
    // Changes that still wait are carried out first, so that the wins are shown on the final
    // symbols.
    finishSymbolChanges();
    // The flag is read and cleared in one step, so the next round isn't given up too. A round
    // given up sends no finish event from here.
    if (std::exchange(givesUpRound, false))
        return QuellarGameSceneLayer::giveUpRound();
    const auto* engine = getGameplayEngine();
    const bool nextRoundFollows = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    // A round without a win pauses for 0.5 seconds when a free or autoplay round follows, so that
    // the player can see the result. Otherwise the event is due at nextFrame.
    dispatchFinishEvent(QuellarGameEventManager::sharedManager()->STOP_ROUND_ANIMATION_FINISHED, nullptr,
                        engine->getTotalWinValue() <= 0 && nextRoundFollows ? pauseBetweenRounds : nextFrame);
    if (needStopMode()) {
        getControlBar()->setPlayButtonVisible(true);
        getControlBar()->setStopButtonVisible(false);
    }
    setStopping(false);
}

void Scene::showFreeRoundsSummary() {
    silence();
    playSound(getSoundFreeRoundsSummary());
    QuellarGameSceneLayer::showFreeRoundsSummary();
}

// ---- What the machine tells

void Scene::slotMachineReelWillStop(::SlotMachineLayer*, int reel) {
    blur.setResultRequested(reel, true);
    // Only the first reel to the left has this sound; it replaces the effects that still play.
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
    // This kind has no name and so matches every symbol on the reel. It comes without a sound, as
    // the special kinds have had theirs.
    showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Any, reel, nullptr);
    engine::log("TIME>> SlotMachineReelStopped    [%d] TIME:%.02f ", reel, TimeUtils::getCurrentTime());
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    didFinishStoppingRoundAnimation();
}
