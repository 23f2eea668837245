/*
 * Runs a round of the melon game: reels that go crazy before they stop, then melons that shake and
 * fall, cherries that change, and the collapse to the next matrix state. The steps of
 * getRoundActions hand data on through members. The fall fills changedCells for the cherries,
 * notes lying melons that are drawn after the refill, and sets watermelonFell for
 * slotMachineCollapsed. The flags collapsing and watermelonPhase hold back effects of the base
 * class meanwhile, and didStartNewRound resets them. Scatter and free round handlers wrap those of
 * the base class with sounds, pictures and delays.
 */
#include "Classes/Games/ZivovAdoviva/ZivovAdovivaSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::CallClosure;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZivovAdovivaSceneLayer;

static const String cherry("ZivovAdovivaIcon1");

// ---- The reels

float Scene::getReelStoppingGapInNonStoppingMode(Machine*, int reel) const {
    return willReelGoCrazy(reel) ? getGoingCrazyReelStoppingGap() : getReelStoppingGapOfAllReels();
}

// The factor of the reel scales the speed: a factor of 2 gives 140.
float Scene::slotMachineGetMaxReelSpeed(Machine*, int reel) {
    constexpr float speed = 70;
    return getGoingCrazyModeSpeedFactor(reel) * speed;
}

float Scene::slotMachineGetMaxReelCollapseSpeed(Machine* machine, int reel) {
    constexpr float onTablets = 1000, onPhones = 35;
    // The last reel collapses at its ordinary speed; the others take the speed for the device,
    // scaled by the same factor.
    return reel == getReelsCount() - 1 ? slotMachineGetMaxReelSpeed(machine, reel)
                                       : getGoingCrazyModeSpeedFactor(reel) * (isTablet() ? onTablets : onPhones);
}

void Scene::configureLayers() {
    enum Order { Lines = 3, Machine = 4 };
    Base::configureLayers();
    // The layers are ordered after the base class has configured them. The machine is above the
    // lines, so symbols cover a line where they overlap.
    getLineLayer()->setZOrder(Lines);
    getSlotMachineLayer()->setZOrder(Machine);
    sortAllChildren();
}

void Scene::updateGUI() {
    Base::updateGUI();
    const auto* path =
        getConfiguration()->getTagPath(nullptr, "Game", "SlotMachine", "SlotMachineIlluminationCCBTagPath");
    // The lights are optional: without a path, or without a node at its end, nothing is started.
    if (Node* lights = path ? NodeUtils::getChildByTagPath(getForegroundLayer(), path) : nullptr) {
        lights->setVisible(true);
        CCBUtils::runTimeline(lights, "Ilumination");
    }
}

void Scene::didStartNewRound() {
    // The state of the last round is cleared before the base class starts the new one. A lying
    // melon left in the map would otherwise still be found by its cell when a win is shown.
    shakeDuringLines = true;
    collapsing = watermelonPhase = false;
    changedCells.clear();
    forgetLyingWatermelons();
    showAllIcons();
    Base::didStartNewRound();
    if (getFreeSpinsGameField())
        getFreeSpinsGameField()->setVisible(getGameplayEngine()->isFreeRoundOfAnyKind());
}

// ---- They go crazy

String* Scene::getGoingCrazyBackgroundData() const {
    // Only reels 2 to 4 have a background of their own. For another reel, or when the setting is
    // missing, the one of the base class is used.
    String* own = crazyReel == 2   ? getGoingCrazyBackgroundDataReel2()
                  : crazyReel == 3 ? getGoingCrazyBackgroundDataReel3()
                  : crazyReel == 4 ? getGoingCrazyBackgroundDataReel4()
                                   : nullptr;
    return own ? own : Base::getGoingCrazyBackgroundData();
}

void Scene::startGoingCrazyAnimation(int reel) {
    // No reel goes crazy while the board collapses, that is from showNextMatrixState until
    // slotMachineCollapsed.
    if (collapsing)
        return;
    // The reel is noted before the base call, so that getGoingCrazyBackgroundData already answers
    // for it there.
    crazyReel = reel;
    Base::startGoingCrazyAnimation(reel);
}

void Scene::slotMachineReelWillStop(::SlotMachineLayer* machine, int reel) {
    // The next reel starts while this one is about to stop. As this begins with reel 2, the first
    // one started here is reel 3.
    if (reel >= 2 && willReelGoCrazy(reel + 1))
        startGoingCrazyAnimation(reel + 1);
    Base::slotMachineReelWillStop(machine, reel);
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    Base::slotMachineStopped(machine);
    bgMusic_SendEvent(String::create("StopRoundMusic"));
}

// ---- Melons shake, fall, and the board collapses

Scene::RoundActions Scene::getRoundActions() {
    // Each step does its work and returns the seconds that it takes, with 0 when there is nothing
    // to wait for. The order matters: the fall collects the cells that the cherry step goes
    // through, and both use the present state, before the last step moves on to the next.
    return {{"WatermelonShakingAppear",
             [this] {
                 watermelonPhase = true;
                 // From here on the melons shake in a step of their own, so the lines must not
                 // start it again.
                 shakeDuringLines = false;
                 bgMusic_SendEvent(String::create("StopRoundMusic"));
                 return 0.0f;
             }},
            {"PrepareShaking", [this] { return getWinningLinesShowAllIconsDelay(); }},
            {"WatermelonShake",
             [this] {
                 stopWinningLines();
                 showAllIcons();
                 return shakeWatermelon();
             }},
            {"CheckFallingWatermelon",
             [this] {
                 showAllIcons();
                 return checkWatermelonAnimation();
             }},
            {"CherryChanges",
             [this] {
                 watermelonPhase = false;
                 return checkCherryChanges();
             }},
            {"CheckWatermelonResults", [this] { return showNextMatrixState(); }}};
}

void Scene::addToIconLayer(Sprite* animation, Point place, float seconds) {
    animation->setPosition(place);
    // The sprite takes itself away after the given seconds, so callers keep no pointer to it.
    animation->runDelayedAction(engine::RemoveSelf::create(), seconds);
    getIconLayer()->addChild(animation);
}

Sprite* Scene::createWatermelonAnimation(const String* options) {
    auto* animation = getResourceProvider()->createSpriteWithOptions(options, getIconSize(), getAnimatedIconSize(), 1,
                                                                     getWatermelonIconTag());
    animation->setSizeScaled(getWatermelonAnimatedIconSize());
    animation->setAnchorPoint(getWatermelonShakingAnchorPoint());
    return animation;
}

/// One that can shake: it is whole, or cut off by an end of the reel.
bool Scene::hasWatermelonFoot(int reel, int row) const {
    const int top = getVisibleRowsCount() - 1;
    // In the top row the cell below must be free of tall symbols, so a melon cut off above another
    // one does not shake. With melons over rows 0 to 1 and in row 2, only the foot in row 0
    // counts. In the rows between, a single cell without its other half is left out.
    return isNamed(reel, row, getHighIconName()) && getIconMask(reel, row) >= 1 &&
           (row == top ? getIconMask(reel, row - 1) == Nothing
                       : getIconMask(reel, row + 1) == HiddenByLower || row == 0);
}

float Scene::shakeWatermelon() {
    const float seconds = getShakingWatermelonAnimationDelay();
    bool found = false;
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row) {
            if (!hasWatermelonFoot(reel, row))
                continue;
            found = true;
            const bool isWhole = getIconMask(reel, row + 1) == HiddenByLower;
            const bool isCutOffBelow = row == 0 && !isWhole;
            // A melon in row 0 whose foot is cut off is drawn a quarter of a cell lower: 50 for a
            // cell height of 200.
            addToIconLayer(createWatermelonAnimation(getWatermelonShakingSpriteOptions()),
                           getIconPosition(reel, row) - Point{0, isCutOffBelow ? getIconSize().height / 4 : 0},
                           seconds);
            playSound(getSound_Watermelon_Shaking());
            // The bool counts as 0 or 1, so a whole melon hides two cells and a cut off one hides
            // one. They come back when the animation ends.
            for (int hidden = row; hidden <= row + isWhole; ++hidden)
                if (Node* cell = getContainerNode(reel, hidden)) {
                    cell->setVisible(false);
                    cell->runDelayedAction(engine::SetVisible::create(true), seconds);
                }
        }
    // Without a melon that shakes the round does not wait.
    return found ? seconds : 0;
}

float Scene::getWinningLinesSeparatelyWithFramesAnimationDelay(int iteration) {
    // Only the first pass over the lines shakes the melons, and only until the round has its own
    // shaking step.
    return iteration == 0 && shakeDuringLines ? shakeWatermelon() : 0;
}

float Scene::checkWatermelonAnimation() {
    watermelonFell = false;
    // Both lists belong to a single fall. Cells from an earlier state would change cherries, or
    // draw melons, in the wrong places.
    changedCells.clear();
    forgetLyingWatermelons();
    for (int row = getVisibleRowsCount() - 1; row >= 0; --row)
        for (int reel = 0; reel < getReelsCount(); ++reel) {
            const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
            // The name is tested first because isNamed is false for a missing symbol; only then is
            // the pointer used.
            if (isNamed(reel, row, getHighIconName()) && symbol->getData() && symbol->getData()->getIconFalled())
                animateFallingWatermelon(reel, row, symbol);
        }
    return getFallingWatermelonAnimationDelayAction();
}

/// One that has turned lies below its place and on the next reel, unless it stays in the upper row. One without a
/// direction rolls away from the ground, towards the middle. Beyond the board nothing is squashed.
void Scene::animateFallingWatermelon(int reel, int row, const GameLottery* melon) {
    const int top = getVisibleRowsCount() - 1;
    const auto* orientation = melon->getData()->getFallingIconOrientation();
    const bool hasTurned = orientation && !orientation->isEmpty(), isDeleted = melon->getToDelete();
    // Three kinds get past the next test: one that has turned in the top row and is not deleted, a
    // deleted one that has turned, and a deleted one without a direction in row 0.
    const bool stays = hasTurned && !isDeleted && row == top;
    if (!stays && (!isDeleted || (!hasTurned && row != 0)))
        return;
    const String left("Left");
    const bool right = hasTurned ? !left.isEqual(orientation) : reel < 2;
    // A deleted melon on reel 1 and row 1 that turns right has its ground in row 0, so it squashes
    // cells {1, 0} and {2, 0}. From row 0 the ground is -1, and the melon is drawn 0.3 of a cell
    // below the board.
    const int next = reel + (right ? 1 : -1), ground = stays ? row : row - 1;

    const float icon = getIconSize().height;
    const Point place = ground >= 0 ? getIconPosition(reel, ground) : getIconPosition(reel, 0) - Point{0, 0.3f * icon};
    addToIconLayer(createWatermelonAnimation(right ? getWatermelonFallingRightSpriteOptions()
                                                   : getWatermelonFallingLeftSpriteOptions()),
                   place, getFallingWatermelonAnimationDelay());
    playSound(getSound_Watermelon_Dropping());
    if (ground >= 0 && next >= 0 && next < getReelsCount()) {
        squash(reel, ground);
        squash(next, ground);
        layWatermelon({reel, ground}, right);
    }
    // The symbols above are those that checkCherryChanges looks through later. The head of a whole
    // melon is part of what falls, so it is left out.
    for (int above = row + 1; above <= top; ++above)
        if (getIconMask(reel, above) != HiddenByLower)
            changedCells.insert({reel, above});
    if (stays) {
        // This melon keeps its cells in the machine; the flag makes slotMachineCollapsed reload
        // the reels instead.
        watermelonFell = true;
        return;
    }
    // The head goes before the foot, so that taking it away cannot change which cell the row of
    // the foot means.
    if (getIconMask(reel, row + 1) == HiddenByLower)
        getSlotMachineLayer()->removeContainerNode(reel, row + 1);
    getSlotMachineLayer()->removeContainerNode(reel, row);
}

void Scene::squash(int reel, int row) {
    // The cell stays visible until the melon reaches it, and the sound for a cherry waits just as
    // long.
    if (Node* cell = getContainerNode(reel, row))
        cell->runDelayedAction(engine::SetVisible::create(false), getClearIconDelay());
    if (isNamed(reel, row, &cherry))
        scheduleOnce(&Scene::playWatermelonMeetCherrySound, getClearIconDelay());
}

/// It ends with the fall.
float Scene::showNextMatrixState() {
    if (getMatrixStatesLeft() == 0)
        return 0;
    // The index moves on before the refill, and the lying melons are drawn after it, because they
    // replace symbols of the new state. The flag is set before the refill too, so that no reel
    // goes crazy during it.
    setCurrentMatrixStateIndex(getCurrentMatrixStateIndex() + 1);
    bgMusic_SendEvent(String::create("Collapsing"));
    collapsing = true;
    const float seconds = refillReels();
    drawLyingWatermelons();
    playSound(getSound_Collapsing());
    return seconds;
}

void Scene::slotMachineCollapsed(::SlotMachineLayer* machine) {
    collapsing = false;
    // The exchange reads and clears the flag in one go, so one fall causes one reload.
    if (std::exchange(watermelonFell, false))
        getSlotMachineLayer()->reloadReels(true);
    Base::slotMachineCollapsed(machine);
}

// ---- Cherries

float Scene::checkCherryChanges() {
    float duration = 0;
    for (const auto& [reel, row] : changedCells) {
        // Among the cells above the fallen melons only cherries change. A cell without a node or a
        // picture is passed over, and if none is left the step takes no time.
        Node* cell = isNamed(reel, row, &cherry) ? getContainerNode(reel, row) : nullptr;
        auto* old = cell ? cell->getChildren()->at<Node>(0) : nullptr;
        if (!old)
            continue;
        duration = getCherryFeatureDelay();
        auto* animation =
            makeAnimationWithString(getCherryChangeAnimationData(), getIconSize(), getAnimatedIconSize(), 1);
        animation->setAnchorPoint(0.5f, 0.5f);
        addToIconLayer(animation, getIconPosition(reel, row), getCherryAppearAnimationDelay());
        playSound(getSound_CherryReplace());
        old->runAction(ScaleTo::create(getCheryFeatureDisapperIconsDelay(), 0));
        // The old picture shrinks first; the new cherry replaces it after the background delay and
        // then grows for the same time.
        cell->runDelayedAction(CallClosure::create([this, cell = cell] { changeSpriteToCherry(cell); }),
                               getCheryFeatureBackgroundAnimationDelay());
    }
    return duration;
}

void Scene::changeSpriteToCherry(Node* cell) {
    auto* fresh = getResourceProvider()->createSprite(getCherryIconData());
    fresh->setSizeScaled(getIconSize());
    // The scale that fits the picture to the cell is read before it is set to 0, as the growth has
    // to end there. A picture of 100 in a cell of 50 starts at 0 and ends at 0.5.
    const engine::PerAxis size{fresh->getScaleX(), fresh->getScaleY()};
    cell->removeAllChildren();
    addIcon(cell, fresh);
    fresh->setScale(0);
    fresh->runAction(ScaleTo::create(getCheryFeatureBackgroundAnimationDelay(), size));
}

// ---- The win

Sprite* Scene::getLine(const WinningLine* line) {
    const float half = getCellSize().width / 2;
    // With stripes switched off the caller still gets a sprite, but an empty one.
    return isLineStripeVisualEnabled() ? drawLine(line, {.inset = half, .beyond = half}) : Sprite::create();
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    std::string fruit = line->getPayRule() ? line->getPayRule()->getText() : "";
    for (const char* known :
         {"Banana", "Bell", "Cherry", "Diamond", "Grapes", "Lemon", "Orange", "Plum", "Seven", "Watermelon"})
        if (fruit == known) {
            // Only the first letter is made small, by its distance from A, which holds because
            // each known word starts with a capital. The rule "Banana" so asks for "sound for
            // banana", and an unknown or missing rule has no sound.
            fruit[0] = static_cast<char>(fruit[0] - 'A' + 'a');
            return getAudioFileName(("sound for " + fruit).c_str());
        }
    return nullptr;
}

Sprite* Scene::makeAnimationWithString(const String* descriptor, engine::Size size, engine::Size animatedSize,
                                       unsigned repeats) {
    return getResourceProvider()->createSpriteWithOptions(descriptor, size, animatedSize, repeats,
                                                          ResourceProvider::noActionTag);
}

// ---- Scatters

Sprite* Scene::createScatterFilm(const String* format, int frames, float seconds, int times) {
    // The seconds are squared for the frame rate, so 0.2 gives 25 frames a second, and 0 must not
    // be passed. If times is 0, the film repeats without a count.
    auto* film = getResourceProvider()->createFilm({.framePathFormat = format,
                                                    .framesCount = frames,
                                                    .framesPerSecond = 1 / (seconds * seconds),
                                                    .firstFrame = 0,
                                                    .repeats = times == 0,
                                                    .times = static_cast<unsigned>(times)});
    film->setSizeScaled(getAnimatedIconSize());
    return film;
}

Node* Scene::createScatterAnimation() {
    return createScatterFilm(getScatterIconAnimationData(), getScatterAnimationFrames(),
                             getScatterAnimationRefreshRate(), getScatterAnimationTimes());
}

Node* Scene::createScatterAppearedAnimation() {
    // While the melons shake and fall, scatters do not play their arrival again; an empty sprite
    // stands in for the film.
    if (watermelonPhase)
        return Sprite::create();
    auto* film = createScatterFilm(getScatterAppearIconAnimationData(), getScatterAppearAnimationFrames(),
                                   getScatterAppearAnimationRefreshRate(), getScatterAppearAnimationTimes());
    film->runDelayedAction(engine::RemoveSelf::create(), getScatterAppearAnimationDelay());
    return film;
}

void Scene::showScatterAnimation() {
    // The films wait until the winning lines have been shown.
    scheduleOnce(&Scene::startScatterAnimation, getWinningLinesAnimationDuration());
}

void Scene::startScatterAnimation(float) {
    // The still scatters are hidden under their films, and didFinishScatterAnimation shows them
    // again. The base method is called by name here, as the override would only schedule this
    // method once more.
    setContainerNodesVisible(getCoordinates(LotteryKind::Scatter), false);
    Base::showScatterAnimation();
}

void Scene::didFinishScatterAnimation() {
    showAllIcons();
    Base::didFinishScatterAnimation();
}

// ---- Free rounds

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    playSound(getSoundScatterWelcome());
}

void Scene::didHandleScatterWelcome() {
    playSound(getSound_ScatterWelcomeStart());
    // The field appears with the welcome, before the first free round starts. Later
    // didStartNewRound decides about it in each round, and the summary hides it.
    if (getFreeSpinsGameField())
        getFreeSpinsGameField()->setVisible(true);
    Base::didHandleScatterWelcome();
}

void Scene::handleScatterInScatter() {
    const auto* key = getConfiguration()->getString(nullptr, "Game", "Popup", "ScatterInScatter",
                                                    "FreeRoundsCountLabelLocalizationKey");
    // The configuration holds a key, not the text itself. If the key, its translation or the
    // timeline is missing, an empty string goes into the message.
    const auto* text = key ? locator()->getLocalizer()->getString(key->getCString()) : nullptr;
    const auto* timeline = getConfiguration()->getString(nullptr, "Game", "Popup", "ScatterInScatterTimelineName");
    showRetriggerMessage({.label = getMessageSpinsLabel(),
                          .node = getMessageScatterInScatterCCB(),
                          .timeline = timeline ? timeline->getCString() : "",
                          .text = text ? text->getText() : "",
                          .seconds = getScatterInScatterAnimationDelay(),
                          .secondsSeen = 2});
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    if (getFreeSpinsGameField())
        getFreeSpinsGameField()->setVisible(false);
    Base::didHandleFreeRoundsSummary(hasShareCheckbox);
}
