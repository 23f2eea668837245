/*
 * Adds lightning, wild substitutions, a storm before free rounds and glowing tubes to a slot
 * machine. Each longer effect is a chain of scheduled steps that ends by calling the base, which
 * then goes on with the round: bolts, substitution and finish for the wilds, storm and finish for
 * the free rounds. Bolts, lights and caption share the lightning layer, and each step clears it as
 * a whole, so nothing that must last belongs there. The tubes lie in a layer of their own and are
 * found again by tag.
 */
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvSceneLayer.h"

#include <cmath>
#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Games/VuvividovOvuv/VuvividovOvuvWinPopups.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Size;
using engine::Sprite;
using engine::String;
using Scene = VuvividovOvuvSceneLayer;

// Sets three fields and leaves the others at their defaults. A film that should run once needs
// repeats turned off afterwards.
static Film filmOf(const char* frames, int count, float framesPerSecond) {
    return {.framePathFormat = frames, .framesCount = count, .framesPerSecond = framesPerSecond};
}

// ---- Flashes

Point Scene::getLightningSourcePosition(Source source) const {
    const ByDevice<Point> place =
        source == Source::Left ? ByDevice<Point>{{92, 536}, {206, 610}} : ByDevice<Point>{{1040, 536}, {1154, 610}};
    // Takes the machine's position off, so the point can be compared with those of
    // getIconPosition().
    return choose(place) - getSlotMachinePosition();
}

/// The picture's stroke begins at its left edge, and ends a little below that before the right one.
void Scene::strike(Source source, int reel, int row) {
    constexpr Size picture{464, 230};
    constexpr Point start{0, 164}, end{384, 88};
    // Steepness in degrees, without direction, so strike() counts on cells that lie below the
    // source, as the picture's own stroke falls. The lower bound of 1 avoids a division by zero
    // for a cell straight below: a drop of 100 gives about 89.4 degrees.
    const auto slopeOf = [](Point from, Point to) {
        return std::atan(std::abs((to.y - from.y) / std::max(std::abs(to.x - from.x), 1.0f))) * 180 /
               std::numbers::pi_v<float>;
    };
    const Point from = getLightningSourcePosition(source), to = getIconPosition(reel, row);
    // The stroke is about 391 long in the picture, so a cell 783 away doubles the picture's size.
    const float scale = from.distance(to) / start.distance(end);
    Sprite* flash = createFilm(filmOf("vuvividovovuv/animation/Lightning/%02d.png", 15, 15), picture * scale);
    if (!flash)
        return;
    const bool isToTheLeft = to.x < from.x;
    // The stroke already falls by about 11 degrees, so only the rest is turned: a cell at 45
    // degrees needs about 34.
    const float turn = slopeOf(from, to) - slopeOf(start, end);
    // The anchor is the point where the stroke begins, so the flash both sits on the source and
    // turns about it. Flipping mirrors the picture but not the anchor, which therefore moves to
    // the right edge.
    flash->setAnchorPoint(isToTheLeft ? 1 : 0, start.y / picture.height);
    flash->setFlipX(isToTheLeft);
    flash->setRotation(isToTheLeft ? -turn : turn);
    flash->setPosition(from);
    getLightningLayer()->addChild(flash);
}

bool Scene::needWildCardAnimation() const {
    // Both are needed: outside free rounds the cells are left alone, and without cells there would
    // be nothing to strike.
    return getGameplayEngine()->isScatterRound() && getCoordinates(LotteryKind::Deleted)->hasElements();
}

void Scene::showWildCardAnimation() {
    constexpr float untilTheyHit = 1;
    constexpr int reelsOfTheLeftOne = 3;
    // Reels 0 to 2 are struck from the left, the others from the right.
    for (const auto& [reel, row] : *getCoordinates(LotteryKind::Deleted))
        strike(reel < reelsOfTheLeftOne ? Source::Left : Source::Right, reel, row);
    playSound("vuvividovovuv_scatterRoundsElectrodot.wav");
    // One second is one run of the lightning film, 15 frames at 15 a second.
    scheduleOnce(&Scene::substituteIconsWithWildCards, untilTheyHit);
}

void Scene::substituteIconsWithWildCards(float) {
    constexpr int frames = 52, framesUntilLight = 33;
    constexpr float framesPerSecond = 30;
    const Pairs* cells = getCoordinates(LotteryKind::Deleted);
    // Takes the bolts away before the flashes go into the same layer.
    getLightningLayer()->removeAllChildren();
    for (const auto& [reel, row] : *cells) {
        Film film = filmOf("vuvividovovuv/animation/Substitution/%02d.png", frames, framesPerSecond);
        // One run is enough, as the layer is cleared when the last frame is due.
        film.repeats = false;
        if (Sprite* flashes = createFilm(film, getIconSize())) {
            flashes->setPosition(getIconPosition(reel, row));
            getLightningLayer()->addChild(flashes);
        }
    }
    playSound("vuvividovovuv_substituteIconWithWildCard.wav");
    // The symbols change at 33 / 30 = 1.1 seconds, in the middle of the film, which covers the
    // swap. The whole film lasts 52 / 30, about 1.7 seconds. The rate is a float, so neither
    // division is cut to whole seconds.
    changeSymbolsLater(cells, String::create("VuvividovOvuvWildCard"), framesUntilLight / framesPerSecond);
    scheduleOnce(&Scene::finishSubstitution, frames / framesPerSecond);
}

void Scene::finishSubstitution(float) {
    getLightningLayer()->removeAllChildren();
    // Tells the base that the animation asked for by needWildCardAnimation() is over.
    didFinishWildCardAnimation();
}

// ---- Before free rounds: the machine goes, and the storm is in the room

static constexpr float stormSeconds = 4;

// Holds the base's own step back until the storm has passed: finishScatterIntroduction() makes
// that call.
void Scene::didFinishScatterAnimation() {
    stopWinningLines();
    getLightningLayer()->removeAllChildren();
    setReelsShown(false);
    flashLights();
    // The sources alternate like a chessboard: cell 0, 0 is struck from the left, cell 0, 1 from
    // the right.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            strike((reel + row) % 2 == 0 ? Source::Left : Source::Right, reel, row);
    showScatterCaption();
    playSound("vuvividovovuv_scatterRoundsThunder.wav");
    playSound("vuvividovovuv_scatterRoundsScream.wav");
    // The interval is 4 / 4 = 1 second. The end of the storm unschedules it too, so no burst
    // sounds after it.
    schedule(&Scene::playElectricalBurstSound, stormSeconds / 4, 2, 0);
    scheduleOnce(&Scene::finishScatterIntroduction, stormSeconds);
}

void Scene::finishScatterIntroduction(float) {
    unschedule(&Scene::playElectricalBurstSound);
    // Removes bolts, lights and caption together. The lights repeat without end, so this is also
    // what stops them.
    getLightningLayer()->removeAllChildren();
    setReelsShown(true);
    Base::didFinishScatterAnimation();
}

void Scene::playElectricalBurstSound(float) {
    playSound("vuvividovovuv_scatterRoundsElectricalBurst.wav");
}

void Scene::setReelsShown(bool shown) {
    constexpr int machine = 101, title = 12;
    for (const Node* layer : {getLayerGame(), getForegroundLayer()})
        setChildByTagVisible(layer, machine, shown);
    // The title comes back only if the info layer is not up, so showing the reels again does not
    // put both on the screen.
    setChildByTagVisible(getForegroundLayer(), title, shown && !isInfoLayerVisible());
    getSlotMachineLayer()->setVisible(shown);
}

/// The room is dark, then white, again and again.
void Scene::flashLights() {
    // Half a second, so a storm has eight turns. The times passed to add() are fractions of it.
    constexpr float turn = stormSeconds / 8;
    constexpr std::uint8_t opacity = 200;
    constexpr float beyondTheScreen = 3;
    const Size size = getGameLayer()->getContentSize() * beyondTheScreen;
    const auto add = [&](engine::Color3 color, float from, float until) {
        auto* light = engine::ColorLayer::create({color.red, color.green, color.blue, opacity});
        light->setContentSize(size);
        // Moves the light back by half its size. At three times the game's width it reaches from
        // -1.5 to 1.5 widths around the layer's origin.
        light->setPosition(size.width / -2, size.height / -2);
        light->setVisible(false);
        // The three waits add up to one turn, which keeps both lights in step. For white they are
        // 0.375, 0.075 and 0.05 seconds.
        light->runAction(engine::Repeat::create(Sequence::create(
            {DelayTime::create(from * turn), engine::SetVisible::create(true), DelayTime::create((until - from) * turn),
             engine::SetVisible::create(false), DelayTime::create((1 - until) * turn)})));
        getLightningLayer()->addChild(light);
    };
    // White shines from 0.75 to 0.9 of a turn and black from 0.05 to 0.5, so the two do not
    // overlap.
    add(engine::colors::white, 0.75f, 0.9f);
    add(engine::colors::black, 0.05f, 0.5f);
}

void Scene::showScatterCaption() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    engine::FontDefinition font{.fontName = "Daela.ttf", .fontSize = 66, .dimensions = {800, 0}};
    font.fillColor = engine::colors::white;
    font.stroke = {.enabled = true, .color = {12, 34, 92}, .size = 8};
    // Without an active callback the caption counts 0 rounds.
    auto* caption = engine::Label::createWithFontDefinition(
        engine::formatText("%d FREE ROUNDS\n WITH ELECTRIC WILDS",
                           static_cast<int>(spin ? spin->getScatterFreeGames() : 0))
            .c_str(),
        font);
    caption->setAnchorPoint(0.5f, 0.5f);
    caption->setPosition(getSlotMachineSize().width / 2, getSlotMachineSize().height / 2);
    // Order 1 keeps the caption above the bolts and lights, which are added without an order.
    getLightningLayer()->addChild(caption, 1);
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    // Clears whatever the last round left in the layer.
    getLightningLayer()->removeAllChildren();
}

// ---- A reel that may bring more

static constexpr int tubesTag = 100;  // beyond those of the reels

void Scene::startGoingCrazyAnimation(int reel) {
    constexpr Size tubes{296, 548};
    constexpr float left = 50, right = 246, bottom = 0, top = 548, lamps = 534, lamp = 24;
    constexpr float rise = 0.5f, pause = 0.025f, untilSecondOnes = 0.15f;
    Base::startGoingCrazyAnimation(reel);
    auto* holder = BaseLayer::create();
    holder->setContentSize(tubes);
    // The bubbles start and end with their centres on the edges, so half of each would stick out.
    holder->setClipsToBounds(true);
    const engine::Rect rect = getReelRect(reel);
    holder->setPosition(rect.midX() - tubes.width / 2, rect.midY() - tubes.height / 2);
    // Gives null when there is no picture, and that part is left out. The cast makes both returns
    // the same type, which the lambda's deduced result needs.
    const auto add = [&](const Film& film, Size size, Point place) {
        Sprite* sprite = createFilm(film, size);
        if (!sprite)
            return static_cast<Sprite*>(nullptr);
        sprite->setPosition(place);
        holder->addChild(sprite);
        return sprite;
    };
    add({"vuvividovovuv/animation/GoingCrazy/bg.png"}, tubes, {tubes.width / 2, tubes.height / 2});
    for (const float x : {left, right})
        for (const float delay : {0.0f, untilSecondOnes}) {
            // An exact comparison works here, as x is a copy of that very constant. Bubbles rise
            // in the left tube and sink, turned over, in the right one.
            const bool rises = x == left;
            const Point from{x, rises ? bottom : top}, to{x, rises ? top : bottom};
            if (Sprite* bubbles = add({"vuvividovovuv/animation/GoingCrazy/bubbles.png"}, {22, 42}, from)) {
                bubbles->setRotation(rises ? 0 : 180);
                // Each round puts the bubbles back at the start and takes 0.525 seconds. The
                // second ones follow 0.15 seconds behind.
                bubbles->runDelayedAction(
                    engine::Repeat::create(Sequence::create(
                        {engine::Place::create(from), engine::MoveTo::create(rise, to), DelayTime::create(pause)})),
                    delay);
            }
        }
    add(filmOf("vuvividovovuv/animation/GoingCrazy/indicatorLeft/%02d.png", 17, 30), {lamp, lamp}, {left, lamps});
    add(filmOf("vuvividovovuv/animation/GoingCrazy/indicatorRight/%02d.png", 17, 30), {lamp, lamp}, {right, lamps});
    // Removes the tubes of an earlier reel first, so there is one holder under this tag and
    // stopGoingCrazyAnimation() leaves none behind.
    getGoingCrazyAnimationLayer()->removeChildByTag(tubesTag);
    getGoingCrazyAnimationLayer()->addChild(holder, 1, tubesTag);
}

void Scene::stopGoingCrazyAnimation() {
    Base::stopGoingCrazyAnimation();
    getGoingCrazyAnimationLayer()->removeChildByTag(tubesTag);
}

// ---- Popups of large wins

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // Any size other than Big gets the mega popup.
    return PictureWinPopupLayer::create(size == WinSize::Big ? vuvividovOvuvBigWinPopup : vuvividovOvuvMegaWinPopup,
                                        getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    // Sounds are stopped for these popups alone, and before the base goes on, so that what it may
    // start is not cut off.
    if (isMegaWinPopup(popup))
        locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    Base::gameEventPopupDidDismiss(popup);
}
