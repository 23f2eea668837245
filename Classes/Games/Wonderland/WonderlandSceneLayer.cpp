/*
 * Adds Wonderland's own pictures and effects to the classic slot machine: win lines and frames, a
 * teapot that throws cards, waves for the reel in suspense, and a header on tablets.
 * configureLayers builds them once, after Base; later the game's events start and stop them. A win
 * goes through animateWinUpdate, which tips the teapot and lets the board throw the cards, and the
 * board then asks this class for the time, height and look of each. Header, waves and teapot may
 * be absent, so the events check for them.
 */
#include "Classes/Games/Wonderland/WonderlandSceneLayer.h"

#include <iterator>
#include <limits>

#include "Classes/Games/Wonderland/ChasingWaves.h"
#include "Classes/Games/Wonderland/WonderlandHeader.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = WonderlandSceneLayer;

// The teapot keeps this tag when it changes its parent, so one number finds it in either layer.
static constexpr int teapotTag = 1234;
static constexpr int aboveAll = std::numeric_limits<int>::max();
static constexpr Size cellSize{147, 147}, iconSize{149, 149}, frameSize{159, 158};  // they overlap

// ---- The lines and the cells of a win

/// Of the pictures' middles, from the top of a tablet's layout.
static constexpr Point linePositions[] = {
    {494, 393}, {494, 230}, {494, 562}, {494, 365}, {494, 419}, {511, 318}, {494, 466}, {511, 402}, {511, 419},
    {494, 391}, {494, 391}, {511, 318}, {494, 466}, {511, 296}, {511, 464}, {494, 318}, {511, 468}, {511, 384},
    {511, 393}, {494, 392}, {494, 391}, {511, 395}, {511, 390}, {494, 364}, {511, 417}};
// Parallel to linePositions: line n has entry n - 1 in both. getLine checks the number against the
// positions alone, so both tables must keep the same length.
static constexpr Size lineSizes[] = {{732, 14},  {732, 14},  {732, 14},  {732, 360}, {732, 360}, {732, 163}, {732, 162},
                                     {732, 330}, {732, 255}, {732, 310}, {732, 310}, {732, 163}, {732, 162}, {732, 211},
                                     {732, 165}, {738, 164}, {732, 164}, {732, 320}, {732, 308}, {732, 310}, {732, 311},
                                     {732, 311}, {732, 309}, {732, 359}, {732, 364}};

Point Scene::getLinePosition(int line) const {
    const Point fromTop = linePositions[line - 1] - (isTablet() ? Point() : Point{20, 92});
    return {fromTop.x, getLayoutSize().height - fromTop.y};
}

Sprite* Scene::getLine(const WinningLine* line) {
    constexpr int lastStraightLine = 3;
    const int number = line->getLineIndex();
    if (number < 1 || number > static_cast<int>(std::size(linePositions)))
        return nullptr;
    auto* sprite = getResourceProvider()->createSprite(
        engine::formatText("wonderland/lines/%02d.png", number <= lastStraightLine ? 1 : number));
    sprite->setPosition(getLinePosition(number));
    sprite->setSizeScaled(lineSizes[number - 1]);
    return sprite;
}

/// The lines' numbers, at both sides of the reels.
void Scene::configureLineLayer() {
    // The points are those of the plate's upper left corner, counted from the layout's top, hence
    // the anchor and the turned y.
    const auto add = [this](const char* name, int order, Point tablet, Point phone, float height) {
        auto* plate = getResourceProvider()->createSprite(name);
        const Point fromTop = isTablet() ? tablet : phone;
        plate->setAnchorPoint(0, 1);
        plate->setPosition(fromTop.x, getLayoutSize().height - fromTop.y);
        // A picture without height would mean a division by zero; it keeps its scale instead.
        if (plate->getContentSize().height > 0)
            plate->setScale(height / plate->getContentSize().height);
        getLineLayer()->addChild(plate, order);
    };
    add("wonderland/numbers/left.png", 26, {95, 176}, {71, 84}, 433);
    add("wonderland/numbers/right.png", 27, {874, 180}, {846, 89}, 431);
}

Sprite* Scene::getFrame(const WinningLine*) {
    return createFilm({.framePathFormat = "wonderland/frame.png", .width = frameSize.width}, {});
}

// Centres the larger frame on the icon: half the difference is -5 across and -4.5 up, so reel 2,
// row 1 gives 294 - 5 = 289 and 147 - 4.5 = 142.5.
Point Scene::getFramePosition(int reel, int row) {
    return Point{cellSize.width * static_cast<float>(reel), cellSize.height * static_cast<float>(row)} +
           Point{iconSize.width - frameSize.width, iconSize.height - frameSize.height} * 0.5f;
}

// ---- The teapot

Node* Scene::getTeapot() const {
    // Null until configureThrowingItemsBoardLayer has moved the teapot into the game layer.
    return getGameLayer() ? getGameLayer()->getChildByTag(teapotTag) : nullptr;
}

void Scene::configureThrowingItemsBoardLayer() {
    // The strong pointer keeps the teapot alive between its removal from one parent and its
    // adoption by the next.
    const StrongPointer<Node> teapot = getLayerGame() ? getLayerGame()->getChildByTag(teapotTag) : nullptr;
    if (!teapot || !getControlBar())
        return;
    // Its position counts in the old parent's space; the way through world space keeps it at the
    // same spot on the screen.
    teapot->setPosition(getGameLayer()->convertToNodeSpace(getLayerGame()->convertToWorldSpace(teapot->getPosition())));
    teapot->removeFromParentAndCleanup(false);
    getGameLayer()->addChild(teapot, aboveAll);

    // The board copies the game layer's size, position and scale, so lengths on it match those in
    // the game.
    board = ThrowingItemsBoardLayer::create();
    board->setContentSize(getGameLayer()->getContentSize());
    board->setPosition(getGameLayer()->getPosition());
    board->setScale(getGameLayer()->getScale());
    board->setDelegate(this);
    board->setDataSource(this);
    addChild(board, getControlBar()->getZOrder());  // over the bar, which has the win field
}

void Scene::animateWinUpdate() {
    constexpr int cards = 10;
    // Ten cards at 0.15 seconds apart take 1.5 seconds, which is how long the teapot stays tipped;
    // change these together.
    constexpr float interval = 0.15f, untilTeapotStands = 1.5f, secondsPerFrame = 0.030625f, flareSeconds = 5;
    const auto film = [this](int first, int count) {
        return getResourceProvider()->createFilmRound({.framePathFormat = "wonderland/teapot/Teapot_%04d.png",
                                                       .framesCount = count,
                                                       .framesPerSecond = 1 / secondsPerFrame,
                                                       .firstFrame = first});
    };
    // Base and the sound come before the check for the teapot, so a win is shown and heard without
    // one too.
    Base::animateWinUpdate();
    playSound(getSoundWin());
    Node* teapot = getTeapot();
    if (!teapot)
        return;
    // A win may come while the last one is still being poured; the old film must not run against
    // the new one.
    teapot->stopAllActions();
    teapot->runAction(Sequence::create({film(1, 7), DelayTime::create(untilTeapotStands), film(7, -7)}));

    // A teapot in the game layer implies that the board was made as well, since
    // configureThrowingItemsBoardLayer does both or neither.
    const Point winField = getControlBar()->getWinLabelPosition();
    // The departure area has no size, so the cards all leave from one point; the arrival area
    // spreads them a little around the win field.
    board->setDepartureAreaRect({board->convertToNodeSpace(teapot->convertToWorldSpaceAR({})), {}});
    board->setArrivalAreaRect({board->convertToNodeSpace(winField), {50, 10}});
    board->throwItems(cards, interval);
    auto* flare = createFlare();
    flare->setPosition(board->convertToNodeSpace(winField));
    // Takes the flare away again; otherwise they would pile up on the board with each win.
    flare->runDelayedAction(engine::RemoveSelf::create(), flareSeconds);
    board->addChild(flare);
}

Sprite* Scene::createFlare() const {
    constexpr int faint = 124;
    auto* flare = getResourceProvider()->createSprite("wonderland/flare.png");
    flare->setOpacity(faint);
    return flare;
}

float Scene::throwingItemsBoardLayerItemThrowingDuration(ThrowingItemsBoardLayer*) {
    // From 0.5 to 0.99 seconds in steps of a hundredth, so that the cards do not fly in rank.
    return 0.5f + static_cast<float>(engine::lrand48() % 50) / 100;
}

float Scene::throwingItemsBoardLayerItemThrowingHeight(ThrowingItemsBoardLayer*) {
    return 0.04f * getGameLayer()->getContentSize().height;
}

/// A suit that turns over and over, with its edge while that is all one sees.
void Scene::throwingItemsBoardLayerItemJustThrown(ThrowingItemsBoardLayer*, Node* item, float) {
    constexpr const char* suits[] = {"wonderland/suits/suit_hearts.png", "wonderland/suits/suit_spades.png",
                                     "wonderland/suits/suit_clubs.png", "wonderland/suits/suit_diamonds.png"};
    constexpr float wide = 0.5f, narrow = 0.05f, turn = 0.4f, rest = 0.1f;
    // The mask 3 yields 0 to 3, one for each of the four suits; another number of suits needs
    // another way to draw.
    auto* suit = getResourceProvider()->createSprite(suits[engine::lrand48() & 3]);
    // Narrow in height as well, so the card grows to full height during its first turn and keeps
    // that height afterwards.
    suit->setScale(narrow);
    suit->runAction(engine::Repeat::create(Sequence::create(
        {ScaleTo::create(turn, {wide, wide}), DelayTime::create(rest), ScaleTo::create(turn, {narrow, wide})})));
    auto* edge = getResourceProvider()->createSprite("wonderland/suits/suit_edge.png");
    edge->setScale(wide);
    // Must last as long as the suit's cycle: 0.1 + 0.7 + 0.1 = 0.9 seconds here, 0.4 + 0.1 + 0.4
    // there. The edge then shows just around the moment when the suit is narrowest; with unequal
    // sums the two would drift apart.
    edge->runAction(engine::Repeat::create(
        Sequence::create({DelayTime::create(rest), SetVisible::create(false), DelayTime::create(2 * turn - rest),
                          SetVisible::create(true), DelayTime::create(rest)})));
    for (Sprite* part : {suit, edge, createFlare()})
        item->addChild(part);
}

// ---- The reels

void Scene::configureGoingCrazyAnimationLayer() {
    const auto createWave = [this] {
        return createFilm({.framePathFormat = "wonderland/goingCrazyWave/%d.png",
                           .framesCount = 8,
                           .framesPerSecond = 25,
                           .width = 60},
                          {});
    };
    // Two films, as a node can have one parent and one place at a time. The size is that of reel 0
    // and serves for whichever reel the waves are moved to.
    waves = ChasingWaves::create(getReelRect(0).size, createWave(), createWave());
    if (waves)
        getGoingCrazyAnimationLayer()->addChild(waves);
}

void Scene::startGoingCrazyAnimation(int reel) {
    // The music hears of the suspense even when there are no waves to show.
    const String event("AnticipationStarted");
    bgMusic_SendEvent(&event);
    Base::startGoingCrazyAnimation(reel);
    if (!waves)
        return;
    waves->setPosition(getReelRect(reel).origin);
    waves->start();
}

void Scene::stopGoingCrazyAnimation() {
    const String event("AnticipationEnded");
    bgMusic_SendEvent(&event);
    Base::stopGoingCrazyAnimation();
    if (waves)
        waves->stop();
}

// ---- The header, and the course of the game

void Scene::configureLayers() {
    Base::configureLayers();
    configureLineLayer();
    configureGoingCrazyAnimationLayer();
    configureHeader();
    configureThrowingItemsBoardLayer();
}

void Scene::configureHeader() {
    constexpr int order = 19;
    if (!isTablet())
        return;
    header = WonderlandHeader::create();
    // The header hangs from its position, so it is put at the layout's upper edge.
    header->setPosition(0, getLayoutSize().height);
    getGameLayer()->addChild(header, order);
}

void Scene::createGUI() {
    Base::createGUI();
    if (header)
        header->startHeaderAnimation();
}

void Scene::deleteGUI() {
    // The header's actions end before Base takes the GUI down.
    if (header)
        header->stopHeaderActions();
    Base::deleteGUI();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // In free rounds the title stays. In other rounds the start is asked for each time, which does
    // nothing if the turns are already running.
    if (header)
        getGameplayEngine()->isFreeRoundOfAnyKind() ? header->stopHeaderAnimation() : header->startHeaderAnimation();
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    Base::didHandleFreeRoundsSummary(hasShareCheckbox);
    // Brings the hints back right after the free rounds, without waiting for the next round.
    if (header)
        header->startHeaderAnimation();
}

/// The white roses are painted red when the display first changes, and stay so.
void Scene::setInfoLayerVisible(bool visible) {
    // Shows the children 101 to 104 and hides 201 to 204, whatever the argument says; repeating it
    // changes nothing.
    for (int rose = 1; rose <= 4; ++rose) {
        setChildByTagVisible(getLayerGame(), 100 + rose, true);
        setChildByTagVisible(getLayerGame(), 200 + rose, false);
    }
    Base::setInfoLayerVisible(visible);
}
