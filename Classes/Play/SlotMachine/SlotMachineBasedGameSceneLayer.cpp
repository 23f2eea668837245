/*
 * Picks a machine that moves by the server's reel figures or one that asks this scene for speeds
 * and gaps, and runs the going-crazy mode and the round music around it. The mode begins in
 * slotMachineReelStopped, when a reel stops and the next one is to go crazy, and ends in
 * doCommonOperationsAfterSlotMachineStopped. Round music starts in didStartNewRound and either
 * ends with the round or runs on, as musicStarted and the enableStopping settings decide. Where
 * music follows states, the scene leaves the channel alone.
 */
#include "Classes/Play/SlotMachine/SlotMachineBasedGameSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"

using engine::Point;
using engine::String;
using Scene = SlotMachineBasedGameSceneLayer;

/// One for all scenes, as they share the sound.
static bool goingCrazySoundPlaying = false;

// ---- The machine

/// Whether each reel that the server describes has a speed.
static bool canSpinBy(const RoundProperties* properties) {
    const auto* modes = engine::Array::create({String::create("Normal")});
    const auto reels = properties && properties->getReels() ? properties->getReels()->all<ReelRoundProperties>()
                                                            : std::vector<ReelRoundProperties*>();
    // The check for no reels is needed because all_of is true for an empty range, which would pick
    // the server's figures when there are none.
    return !reels.empty() && std::all_of(reels.begin(), reels.end(), [&](const auto* reel) {
        auto* mode = reel->extractModeProperties(modes);
        return mode && mode->getMax().speed > 0;
    });
}

::SlotMachineLayer* Scene::createSlotMachine(int reelsCount) {
    const auto* properties = getRoundProperties();
    // Properties marked dirty are passed over even when each reel has a speed.
    if (canSpinBy(properties) && !properties->getDirty())
        return DynamicSlotMachineBasedGameSceneLayer::createSlotMachine(reelsCount);
    return GeneralPurposeSlotMachineLayer::create(reelsCount, this, this);
}

GeneralPurposeSlotMachineLayer* Scene::getGeneralPurposeMachine() const {
    return engine::cast<GeneralPurposeSlotMachineLayer>(getSlotMachineLayer());
}

bool Scene::isSlotMachineGeneralPurpose() const {
    return getGeneralPurposeMachine() != nullptr;
}

float Scene::getSpeedFactor(int reel) const {
    // Scales with the machine's height: at a height of 600, a factor of 1 gives 0.6 and one of 4
    // gives 2.4, which slotMachineGetMaxReelSpeed turns into 54 and 216.
    return static_cast<float>(double{getGoingCrazyModeSpeedFactor(reel)} * 0.001 * double{getSlotMachineSize().height});
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine*, int reel) const {
    if (reel == 0)
        return 0;
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind() ? 0.1f : 0.15f;
}

Point Scene::getReelOffset(int reel) {
    return slotMachineGetReelPositionOffset(getGeneralPurposeMachine(), reel);
}

Point Scene::getIconPosition(int reel, int row) {
    // Adds the reel's own offset, as getFramePosition does, so that icons and frames shift by the
    // same amount.
    return DynamicSlotMachineBasedGameSceneLayer::getIconPosition(reel, row) + getReelOffset(reel);
}

Point Scene::getFramePosition(int reel, int row) {
    return DynamicSlotMachineBasedGameSceneLayer::getFramePosition(reel, row) + getReelOffset(reel);
}

// ---- Going crazy

bool Scene::willLotteryTypeInitiateGoingCrazyMode(int type) const {
    // Counts cells, not reels: with the default of 2, two symbols on one reel are enough.
    return canLotteryTypeInitiateGoingCrazyMode(type) &&
           getCoordinates(type)->count() >= getSufficientLotteriesCountForGoingCrazyModeInitiation(type);
}

int Scene::getLotteryTypeForGoingCrazyModeInitiation() const {
    // The order is the priority when several types qualify. Wild cards count only if a subclass
    // lets them in through canLotteryTypeInitiateGoingCrazyMode.
    for (const int type : {LotteryKind::Bonus, LotteryKind::Scatter, LotteryKind::WildCard})
        if (willLotteryTypeInitiateGoingCrazyMode(type))
            return type;
    return -1;
}

bool Scene::willReelGoCrazy(int reel) const {
    const int type = getLotteryTypeForGoingCrazyModeInitiation();
    // Callers ask about reel + 1, so after the last reel the answer must be false.
    if (reel >= getReelsCount() || type < 0)
        return false;
    // The cell that completes the needed number decides, and the reels after it go crazy. With 2
    // needed and symbols on reels 0, 2 and 4, at(1) is on reel 2, so reels 3 and 4 do. The cells
    // must be in order of reels; the index exists because the type was found only with enough of
    // them.
    const int last = getSufficientLotteriesCountForGoingCrazyModeInitiation(type) - 1;
    return getCoordinates(type)->at(last).first < reel && canBeLotteryOnReel(type, reel);
}

float Scene::getGoingCrazyModeSpeedFactor(int reel) const {
    // The 4 replaces the fast play factor and isn't multiplied with it.
    return isGoingCrazyModeEnabled() && willReelGoCrazy(reel) ? 4 : getFastPlaySpeedFactor();
}

float Scene::getGoingCrazyModeAccelerationFactor(int reel) const {
    // This comes on top of the speed factor: at a height of 600, a crazy reel accelerates by 2.4 *
    // 12 * 100 = 2880, against 7.2 at a factor of 1.
    return isGoingCrazyModeEnabled() && willReelGoCrazy(reel) ? 100 : 1;
}

void Scene::setGoingCrazyModeEnabled(bool enabled) {
    // Set before the machine is touched, because the speed and acceleration factors and the
    // permission to stop read this flag.
    goingCrazyModeEnabled = enabled;
    if (!enabled)
        return stopGoingCrazyAnimation();
    auto* machine = getGeneralPurposeMachine();
    if (!machine)
        return;
    machine->updateSpinningReels();
    machine->brake();
    constexpr int none = 65535;
    int first = 0;
    // With the two deciding symbols on reels 0 and 1, this ends at reel 2. If no reel qualifies it
    // runs to the reel count, and the animation gets 65535 instead.
    while (first < getReelsCount() && !willReelGoCrazy(first))
        ++first;
    startGoingCrazyAnimation(first < getReelsCount() ? first : none);
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(getBackgroundMusicGoingCrazy());
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    DynamicSlotMachineBasedGameSceneLayer::slotMachineReelWillStartBouncing(machine, reel);
    // Moves the animation on to the next reel while this one settles. Past the last reel
    // willReelGoCrazy is false, so it stays where it is.
    if (isGoingCrazyModeEnabled() && !isStopping() && willReelGoCrazy(reel + 1) && isSlotMachineGeneralPurpose())
        startGoingCrazyAnimation(reel + 1);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    // The mode starts on the stop of the reel before the first crazy one, and not when the player
    // has asked for a stop or the machine no longer spins.
    if (!isGoingCrazyModeEnabled() && willReelGoCrazy(reel + 1) && !isStopping() && machine->isSpinning()) {
        setGoingCrazyModeEnabled(true);
        // Unless the setting allows it anew, the sound plays once until some scene's last reel
        // stops and clears the shared flag.
        if (isSlotMachineGeneralPurpose() && (enableStoppingSoundGoingCrazy() || !goingCrazySoundPlaying)) {
            playSound(getSoundGoingCrazy());
            goingCrazySoundPlaying = true;
        }
    }
    if (reel == getReelsCount() - 1)
        goingCrazySoundPlaying = false;
    // The base comes last, so what it does on this stop already finds the mode switched on.
    DynamicSlotMachineBasedGameSceneLayer::slotMachineReelStopped(machine, reel);
}

// ---- Music

void Scene::createGUI() {
    DynamicSlotMachineBasedGameSceneLayer::createGUI();
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(getBackgroundMusicAmbiance());
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "IsSlotMachineGeneralPurpose", this, [this] { return isSlotMachineGeneralPurpose(); }, nullptr);
}

String* Scene::getBackgroundMusic() {
    const auto* engine = getGameplayEngine();
    // The first kind that fits wins, so fast play during a free round still gets the free round's
    // music.
    if (engine->isScatterRound())
        return getBackgroundMusicScatterRound();
    if (engine->isFreeRound())
        return getBackgroundMusicFreeRound();
    if (engine->isFastplayEnabled())
        return getBackgroundMusicFastplayRound();
    return engine->isAutoplayEnabled() ? getBackgroundMusicAutoplayRound() : getBackgroundMusicNormalRound();
}

String* Scene::getBackgroundMusicGoingCrazy() const {
    auto* name = getAudioFileName("music for going crazy mode");
    return name && doesFileExist(name->getCString()) ? name : nullptr;
}

bool Scene::enableStoppingBackgroundMusic() const {
    const auto* engine = getGameplayEngine();
    if (engine->isFreeRound())
        return enableStoppingBackgroundMusicDuringFreeRounds();
    if (engine->isScatterRound())
        return enableStoppingBackgroundMusicDuringScatterRounds();
    // Outside free and scatter rounds, music ends with a round unless autoplay is on and its
    // setting lets it run on.
    return !engine->isAutoplayEnabled() || enableStoppingBackgroundMusicDuringAutoPlayRounds();
}

void Scene::playRoundMusic() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
    musicStarted = true;
}

void Scene::stopRoundMusic() {
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    musicStarted = false;
}

void Scene::didStartNewRound() {
    DynamicSlotMachineBasedGameSceneLayer::didStartNewRound();
    if (backgroundMusicUsesStates())
        return;
    const auto* engine = getGameplayEngine();
    const auto* last = getGameplay()->getLastRound();
    const bool isFirst = engine->getCompletedFreeRoundsCount() == 1 || (last && last->getBonusCompleted());
    const bool isFreeSeries = (engine->isFreeRound() && !enableStoppingBackgroundMusicDuringFreeRounds()) ||
                              (engine->isScatterRound() && !enableStoppingBackgroundMusicDuringScatterRounds());
    // Music that still plays is left to run on, except where each round has its own or a series
    // with continuous music begins: there the earlier round's music has to give way.
    if (!getBackgroundMusicChannel()->isPlaying() || !musicStarted || enableStoppingBackgroundMusic() ||
        (isFreeSeries && isFirst))
        playRoundMusic();
}

void Scene::doCommonOperationsAfterSlotMachineStopped() {
    DynamicSlotMachineBasedGameSceneLayer::doCommonOperationsAfterSlotMachineStopped();
    if (enableStoppingBackgroundMusic())
        stopRoundMusic();
    // Runs after rounds without the mode too; it clears the flag and stops the animation, but
    // doesn't switch the music back.
    setGoingCrazyModeEnabled(false);
}

void Scene::showFreeRoundsSummary() {
    DynamicSlotMachineBasedGameSceneLayer::showFreeRoundsSummary();
    stopRoundMusic();
}

void Scene::didHandleJackpotWin() {
    // Cleared so that the next round starts its music again even if the channel is still playing.
    musicStarted = false;
    DynamicSlotMachineBasedGameSceneLayer::didHandleJackpotWin();
}
