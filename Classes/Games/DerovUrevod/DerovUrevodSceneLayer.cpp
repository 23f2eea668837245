/*
 * Sends planes from the wild cards to other cells, which may then turn wild, and picks the
 * background girl's timeline and the sounds of winning lines. sendPlanes() is a round action that
 * plans everything ahead: it gives each wild a time slot and a share of the cells, and returns the
 * total seconds. Within a slot, flashes, flights and the change of symbols are separate delayed
 * actions that meet only through their constants, so these have to be changed together. The
 * pictures gather on one layer, which is emptied when the round animation has been stopped.
 */
#include "Classes/Games/DerovUrevod/DerovUrevodSceneLayer.h"

#include <cmath>
#include <numbers>

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"

using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = DerovUrevodSceneLayer;

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// ---- Planes

Scene::RoundActions Scene::getRoundActions() {
    return {{"WildPlanes", [this] { return sendPlanes(); }}};
}

// Wilds take turns of 3.2 seconds, so three of them take 9.6 seconds. Without wilds it returns 0
// and plays nothing.
float Scene::sendPlanes() {
    constexpr float secondsPerWild = 3.2f, untilWild = 2.3f;
    const auto* wilds = getCoordinates(LotteryKind::WildCard);
    if (wilds->count() == 0)
        return 0;
    playSound(getSoundWildCardAnimation());
    const auto* cells = getCoordinates(LotteryKind::Deleted);
    const auto* turningWild = getCellsToTurnWild();
    for (int number = 0; number < wilds->count(); ++number) {
        const float start = secondsPerWild * static_cast<float>(number);
        // The delayed closure holds a copy of this strong pointer, which keeps the cells alive
        // until the wild's turn comes.
        const StrongPointer<Pairs> targets = getShareOf(cells, number, wilds->count());
        getWildCardAnimationLayer()->runDelayedAction(
            engine::CallClosure::create(
                [this, wild = wilds->at(number), targets] { runWildCardAnimation(wild, targets); }),
            start);
        // Only cells of this share that are also due to turn wild are changed. For the second wild
        // this is at 3.2 + 2.3 = 5.5 seconds, 0.3 after its planes have arrived.
        changeSymbolsLater(targets->intersectionWith(turningWild), String::create("TexasWildCard"), start + untilWild);
    }
    return secondsPerWild * static_cast<float>(wilds->count());
}

void Scene::runWildCardAnimation(Pairs::Pair wild, const Pairs* targets) {
    // Counted from the start of this wild's turn. The hit at 2 seconds must match the start and
    // flight in sendPlane(), 1.3 + 0.7.
    constexpr float untilFlash = 0.7f, untilFlight = 1, untilHit = 2;
    const Point from = getIconPosition(wild.first, wild.second);
    // A separate icon is laid over the wild's cell; it stays on the layer until that is cleared.
    auto* symbol = getFrameAnimationIcon(wild.first, wild.second);
    symbol->setPosition(from);
    getWildCardAnimationLayer()->addChild(symbol);
    flash(from, untilFlash);
    playSound(getSoundPlanesFly(), untilFlight);
    for (const auto& [reel, row] : *targets) {
        const Point to = getIconPosition(reel, row);
        sendPlane(from, to);
        flash(to, untilHit);
        playSound(getSoundWildConvert(), untilHit);
    }
}

void Scene::sendPlane(Point from, Point to) {
    constexpr float size = 0.6f, start = 1.3f, flight = 0.7f, stay = 0.2f;
    auto* plane = addPicture("plane.png", from, getIconSize() * size, 2);
    plane->setRotation(calculatePlaneRotationAngle(from, to));
    // The plane already sits on the wild's cell and stays hidden until its start. It removes
    // itself at 2.2 seconds, just before the symbols change.
    plane->setVisible(false);
    plane->runDelayedAction(Sequence::create({engine::SetVisible::create(true), engine::MoveTo::create(flight, to),
                                              engine::DelayTime::create(stay), engine::RemoveSelf::create()}),
                            start);
}

float Scene::calculatePlaneRotationAngle(Point from, Point to) {
    // The difference in y is reversed, so a target with a greater y gives a negative angle, which
    // is then brought into the range from 0 to 360. From (0, 0) to (100, 100) it is -45, hence
    // 315; straight towards greater x it is 0.
    const float degrees = std::atan2(from.y - to.y, to.x - from.x) * 180 / std::numbers::pi_v<float>;
    return degrees < 0 ? degrees + 360 : degrees;
}

Sprite* Scene::addPicture(const char* name, Point place, engine::Size size, int zOrder) {
    auto* picture = getResourceProvider()->createSprite(name);
    picture->setSizeScaled(size);
    picture->setPosition(place);
    getWildCardAnimationLayer()->addChild(picture, zOrder);
    return picture;
}

// The film of 44 frames at 30 a second lasts about 1.5 seconds. Its z-order of 1 puts it under the
// planes, which have 2.
void Scene::flash(Point place, float delay) {
    constexpr int frames = 44, framesPerSecond = 30;
    addPicture("animations/flashAnimation/flash0001.png", place, getAnimatedIconSize(), 1)
        ->runDelayedAction(getResourceProvider()->createFilmRound(
                               {"animations/flashAnimation/flash%04d.png", frames, framesPerSecond}),
                           delay);
}

void Scene::didFinishStoppingRoundAnimation() {
    // Clears away the icons, flashes and any planes left before the base goes on.
    getWildCardAnimationLayer()->removeAllChildren();
    Base::didFinishStoppingRoundAnimation();
}

// ---- The lady at the fence

Node* Scene::getGirlNode() const {
    // There is no girl on a tablet; the null makes showBackground() skip her timeline.
    return isTablet() ? nullptr : findNode<Node>(getLayerGame(), "LayerGame", "GirlContainerNodeTagPath");
}

void Scene::showBackground(BackgroundType type) {
    Base::showBackground(type);
    if (Node* girl = getGirlNode())
        CCBUtils::runTimeline(
            girl, type == BackgroundType::ScatterRound ? getShowGirlNightTimeline() : getHideGirlNightTimeline(),
            false);
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    // On a phone the list still has one entry, a null, so whoever walks through it has to expect
    // that.
    return {isTablet() ? getChild(getForegroundLayer(), 1) : nullptr};
}

// ---- The win

String* Scene::getSoundOfLine(const WinningLine* line) const {
    const String richMan("RuziRudazEza"), woman("BlondeGirl");
    const auto* special = richMan.isEqual(line->getPayRule()) ? getSound_RichManWin()
                          : woman.isEqual(line->getPayRule()) ? getSound_WomanWin()
                                                              : nullptr;
    // A special sound that is not set falls through to the choice between high and low icons.
    if (special)
        return getAudioFileName(special->getCString());
    return isHighIcon(line->getPayRule()) ? getSound_LineHigh() : getSound_LineLow();
}
