/*
 * Gives a slot machine respins with sounds, and films that are scaled by configuration. The respin
 * methods play their sound, leave the work to `respins` and return its result. While reels stop,
 * hasNewStickyIcons gathers whether any icon was locked, and the stop of the whole machine turns
 * that into one sound. The methods that start a win animation note its kind in lineAnimation
 * before they call Base, as the sprites made for the cells depend on it.
 */
#include "Classes/Games/DidezirOradiza/DidezirOradizaSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = DidezirOradizaSceneLayer;

// ---- Respins

float Scene::showRespinWelcome() {
    playSound(getSoundRespinUnicornExpand());
    return respins.showRespinWelcome();
}

float Scene::showRespinsLeft() {
    if (const auto* format = getSoundRespinPathFormatRemaining()) {
        // The number of states left goes into the path, so each count can have a sound of its own.
        const String sound(engine::formatText(format->getText(), getMatrixStatesLeft()));
        playSound(&sound);
    }
    return respins.showRespinsLeft();
}

float Scene::animateRespinIcons() {
    // State 0 is shown without the win sound.
    if (getCurrentMatrixStateIndex() > 0)
        playSound(getSoundRespinUnicornWin());
    return respins.animateRespinIcons();
}

float Scene::finishRespins() {
    respins.clearStickyIcons();
    return respins.finishRespins();
}

const String* Scene::getGlowTimeline(const GameLottery* symbol) const {
    return symbol->getRewardType() == RewardType::WildCard ? getRespinsGlowTimelineWildCard()
                                                           : getRespinsGlowTimelineUnicorn();
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    if (!respins.isRespin())
        return;
    // The lock stands before the flag so that it runs for every reel but the first; with the flag
    // in front, one reel with new icons would keep the later ones from being locked.
    hasNewStickyIcons = (reel > 0 && respins.lockStickyIconsOnReel(reel)) || hasNewStickyIcons;
    // Each stopped reel excites the next: of five reels, reel 2 starts reel 3, and reel 4 has none
    // to start.
    if (reel + 1 < getReelsCount() && !isStopping())
        startGoingCrazyAnimation(reel + 1);
}

void Scene::slotMachineStopped(::SlotMachineLayer* machine) {
    // Read and cleared in one step, so the next spin begins without news.
    if (std::exchange(hasNewStickyIcons, false))
        playSound(getSoundRespinStickyIconStop());
    Base::slotMachineStopped(machine);
}

// ---- Films

Size Scene::getSizeAround(const char* section, Size place) const {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", section);
    const Size whole = settings->getSize({}, "FrameSize"), inner = settings->getSize({}, "RectSize");
    const bool hasSizes = inner.width > 0 && inner.height > 0 && whole.width > 0 && whole.height > 0;
    // The film's frame is larger or smaller than the rectangle in it that should cover the place.
    // A place 150 wide, a rectangle of 200 and a frame of 240 give 150 * 240 / 200 = 180. If a
    // size is missing or zero, the place is used as it is.
    return hasSizes ? Size{place.width * whole.width / inner.width, place.height * whole.height / inner.height} : place;
}

Sprite* Scene::createFilmAround(const char* section, Size place) const {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", section);
    const auto* format = settings->getString(nullptr, "FramePathFormat");
    // No path means no film, and callers put an empty node in its place. Missing counts and rates
    // fall back to 1.
    if (!format)
        return nullptr;
    auto* film = getResourceProvider()->createFilm(
        {format, settings->getInt(1, "FrameCount"), static_cast<float>(settings->getInt(1, "FrameRate"))});
    film->setSizeScaled(getSizeAround(section, place));
    return film;
}

Node* Scene::createGoingCrazyForeground(int reel) {
    const engine::Rect rect = getReelRect(reel);
    Node* film = createFilmAround("GoingCrazy", rect.size);
    if (!film)
        film = Node::create();
    film->setPosition(rect.midX(), rect.midY());
    return film;
}

// ---- Winning cells

Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs*) {
    // Lines shown all at once have no background, scatters no foreground, and a single line has
    // both.
    Sprite* film =
        lineAnimation == LineAnimation::AllLines ? nullptr : createFilmAround("BackgroundAnimation", getCellSize());
    return film ? film : Sprite::create();
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs*) {
    Sprite* film =
        lineAnimation == LineAnimation::Scatter ? nullptr : createFilmAround("ForegroundAnimation", getCellSize());
    return film ? film : Sprite::create();
}

/// Of its lower left corner.
engine::Point Scene::getIconBackgroundAnimationPosition(int reel, int row) {
    const Size size = getSizeAround("BackgroundAnimation", getCellSize());
    // Half the scaled film is taken off the cell's position: a film of 180 by 120 at 300, 200
    // starts at 210, 140.
    return getIconPosition(reel, row) - engine::Point{size.width, size.height} * 0.5f;
}

Node* Scene::createScatterAnimation() {
    // Set before Base builds the animation, which may ask for cell sprites while doing so.
    lineAnimation = LineAnimation::Scatter;
    return Base::createScatterAnimation();
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    lineAnimation = LineAnimation::AllLines;
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    lineAnimation = LineAnimation::OneLine;
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

/// Over the line's second symbol when it has no more, else over the third.
Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int labelTag = 1;
    const auto* cells = line ? getCoordinates(line) : nullptr;
    // Places count from 0, so 1 is the second symbol and 2 the third. A line with too few cells
    // gets no value.
    const int place = line && getSequenceCounter(line) == 2 ? 1 : 2;
    if (!cells || cells->count() <= place)
        return nullptr;
    const auto [reel, row] = cells->at(place);
    Node* value = createWinValueNode(line, getIconPosition(reel, row),
                                     {.fontName = "Cooper-Italic.ttf",
                                      .fontSize = 36,
                                      .fillColor = {255, 251, 0},
                                      .stroke = {.enabled = true, .color = {66, 36, 2}, .size = 2}});
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "WinningLineWinValueLabel");
    if (!value || !settings->getBool(false, "HasAction"))
        return value;
    // At least 0.1, so that the 1 / growth below can't divide by zero.
    const float growth = std::max(settings->getFloat(1, "Action", "ScaleFactor"), 0.1f);
    // Growing by 1.25 and then by 1 / 1.25 = 0.8 ends at the size it began with, so repeating
    // doesn't make the label drift larger or smaller.
    value->getChildByTag(labelTag)->runAction(engine::Repeat::create(engine::Sequence::create(
        {engine::ScaleBy::create(settings->getFloat(1, "Action", "EnscalingDuration"), growth),
         engine::ScaleBy::create(settings->getFloat(1, "Action", "DescalingDuration"), 1 / growth),
         engine::DelayTime::create(settings->getFloat(1, "Action", "StableDelay"))})));
    return value;
}
