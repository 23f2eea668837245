/*
 * Plays a bingo round on a board whose nodes are looked up by tag, and skips parts that the layout
 * lacks. didStartNewRound clears the last draw; stopRoundAnimation turns the spin's result into
 * hidden ball sprites and schedules playBalls. From there placeBalls sends number balls to the
 * rack until it meets a bonus or scatter ball. That one goes through fire and endFiring, which
 * calls placeBalls again, until finishRound reports the end. The steps are chained by timers and
 * share the lists of balls, so clearRack has to cancel the timers whenever it empties the lists.
 */
#include "Classes/Games/VezuvUdavi/VezuvUdaviSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Base/Values.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::MoveBy;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = QuellarGameSceneLayer;
using Scene = VezuvUdaviSceneLayer;

namespace {

/// In the layout. Of the rows that is the first one's.
namespace tags {
// Fairies and cards are numbered on from these tags: the second fairy is 151, the third card
// background 452.
constexpr int fairies = 150, rack = 349, machine = 350, infoCounterpart = 445, cards = 450, progressFrame = 550;
constexpr int bonusAnnouncement = 650, scatterAnnouncement = 651;
constexpr int firedBalls = 352;  // the place of the first one that rests
constexpr int winLamp = 870;     // on the control bar
}  // namespace tags

// Lets fire stop the running film alone. Its own sequence runs on the same node, so stopping all
// actions there would end that sequence too.
constexpr int machineRuns = 1234;  // the action's tag
constexpr std::size_t rackRows = 3, rackColumns = 14;
// Drawn balls pass behind the rack, fired ones in front of it. The swipe layer lies above them
// all.
enum Order { DrawnBalls = 100, Rack = 400, FiredBall = 500, SwipeLayer = 800 };

ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

// Multiplies before dividing, as integer division would otherwise give 0 for every part below the
// whole: 5 of 30 is 500 / 30 = 16. The whole must not be 0.
int percentOf(std::size_t part, std::size_t all) {
    return static_cast<int>(part * 100 / all);
}

}  // namespace

bool Scene::isFastPlay() const {
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind();
}

// ---- The board

void Scene::createGUI() {
    Base::createGUI();
    // Without a board the members set up below stay empty, which is why later methods test
    // drawnBalls and progress before using them.
    if (!getContentNode())
        return;
    for (const int tag : {tags::bonusAnnouncement, tags::scatterAnnouncement})
        if (auto* sign = find(tag))
            sign->setVisible(false);
    if (auto* rack = find<Node>(tags::rack))
        rack->setZOrder(Rack);
    // The balls get a parent of their own, so that clearRack can drop them all at once. It stays
    // at the board's origin, so positions read from the rack and the machine hold inside it
    // unchanged.
    drawnBalls = Node::create();
    getContentNode()->addChild(drawnBalls, DrawnBalls);
    createProgressBar();
    createCards();
    startFairies();
}

// fire and announce divide by this to show a ball's picture at its own size: on a board scaled by
// 2 the picture gets 0.5. It is 1 on phones and without a board.
float Scene::getBoardScale() const {
    return isTablet() && getContentNode() ? getContentNode()->getScale() : 1;
}

/// A swipe over them spins.
void Scene::createCards() {
    engine::Rect area;
    for (int index = 0; index < getGameplay()->getGameZone()->getZoneData()->getMaxCards(); ++index)
        if (auto* background = find(tags::cards + index)) {
            const auto box = background->getBoundingBox();
            // The first box replaces the empty area instead of being united with it, or the area
            // would also stretch to the origin.
            area = cards.empty() ? box : area.united(box);
            // The list grows only here. getPlayedCards hands out pointers into it, and adding a
            // card later could leave these dangling.
            cards.emplace_back(background);
        }
    swipeLayer = Node::create();
    swipeLayer->setPosition(area.origin);
    swipeLayer->setContentSize(area.size);
    getContentNode()->addChild(swipeLayer, SwipeLayer);
}

void Scene::createProgressBar() {
    auto* frame = find(tags::progressFrame);
    if (!frame)
        return;
    progress = engine::ProgressTimer::create(pictures()->createSprite("progressLoad.png"));
    progress->setType(engine::ProgressTimer::Type::Bar);
    // The midpoint at the bottom and a change rate of 1 in height only make the bar grow upwards
    // at full width.
    progress->setMidpoint({0, 0});
    progress->setBarChangeRate({0, 1});
    progress->setPercentage(0);
    progress->setAnchorPoint(-1.15f, -0.02f);
    frame->addChild(progress, 1);
}

void Scene::startFairies() {
    constexpr float way = 20, seconds = 2.5f;
    const char* const films[] = {"Fairy1/fairy1_%02d.png", "Fairy2/fairy2_%02d.png"};
    for (int index = 0; index < 2; ++index)
        if (auto* fairy = find(tags::fairies + index)) {
            fairy->runAction(pictures()->createFilmAction(
                {.framePathFormat = films[index], .framesCount = 2, .framesPerSecond = 25, .firstFrame = 0}));
            // The way down is as long as the way up, so a fairy ends each round where it began and
            // does not drift.
            fairy->runAction(engine::Repeat::create(
                Sequence::create({MoveBy::create(seconds, {0, way}), MoveBy::create(seconds, {0, -way})})));
        }
}

// Pausing, unlike stopping, keeps the actions, so a fairy goes on from the point where it was
// held.
void Scene::letFairiesFly(bool fly) const {
    for (int index = 0; index < 2; ++index)
        if (auto* fairy = find(tags::fairies + index))
            fly ? fairy->resumeSchedulerAndActions() : fairy->pauseSchedulerAndActions();
}

void Scene::onEnter() {
    Base::onEnter();
    updateBet();
    updateNumLines();
    updateTotalBet();
    bars->updateBalance();
    updateFastPlay();
    updateAutoPlay();
}

// The cards from the front are the enabled ones: with 3 lines these are the indexes 0 to 2.
// onEnter calls this too, so the cards match the lines as soon as the scene appears.
void Scene::updateNumLines() {
    Base::updateNumLines();
    for (std::size_t index = 0; index < cards.size(); ++index)
        cards[index].setCardEnabled(static_cast<long long>(index) < getGameplayEngine()->getLines());
}

// The pointers belong to the card list and are meant for immediate use. If there are more lines
// than cards, all cards are returned.
std::vector<VezuvUdaviCardLayer*> Scene::getPlayedCards() {
    std::vector<VezuvUdaviCardLayer*> played;
    for (auto& card : cards)
        if (static_cast<long long>(played.size()) < getGameplay()->getLines())
            played.push_back(&card);
    return played;
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    return {find<Node>(tags::infoCounterpart)};
}

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    // Reads the state back after Base has handled the call instead of using the argument, so board
    // and pay table can't disagree.
    for (Node* node : {find<Node>(tags::rack), drawnBalls.getObject()})
        if (node)
            node->setVisible(!isPayTableVisible());
    for (const auto& card : cards)
        card.getCardBg()->setVisible(!isPayTableVisible());
}

// ---- The draw

void Scene::didStartNewRound() {
    constexpr float firstAcceleration = 0.002f;
    letFairiesFly(false);
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play("vezuvudavi_music_round.mp3");
    // The lamp is on the control bar, out of reach of find, which searches the board only. Its
    // film from the last win is stopped first; then the first frame is set, as it would otherwise
    // rest on whichever one was showing.
    if (auto* lamp = engine::cast<Sprite>(NodeUtils::getChildByUniqueTag(getControlBar(), tags::winLamp))) {
        lamp->stopAllActions();
        lamp->setDisplayFrameName("Win/win_00.png");
    }
    clearRack();
    // Everything that builds up during a draw starts afresh: the spacing of the balls, the shift
    // between fired pictures, the slowing at the end and the multipliers whose signs have been
    // shown.
    ballCounter = 0;
    bonusOffset = 0;
    acceleration = firstAcceleration;
    shownMultipliers.clear();
    for (auto* card : getPlayedCards())
        card->PlayCard();
    Base::didStartNewRound();
}

/// The progress bar steps down, ball by ball.
void Scene::clearRack() {
    constexpr float stepTime = 0.025f;
    // The timers go first, since each of them would carry on a draw whose balls are removed below.
    unschedule(&Scene::playBalls);
    unschedule(&Scene::endFiring);
    unschedule(&Scene::finishRound);
    stopBallMachine();
    if (progress) {
        progress->stopAllActions();
        // Has to run before the balls are cleared, as their count sets the steps. With 30 balls
        // the bar is set to 100 at once, to 96 after 0.025 s and to 93 after 0.05 s. With none the
        // loop is skipped, and so is the division by their count.
        for (std::size_t step = 0; step < balls.size(); ++step)
            progress->runDelayedAction(
                engine::ProgressTo::create(0, static_cast<float>(percentOf(balls.size() - step, balls.size()))),
                static_cast<float>(step) * stepTime);
    }
    if (drawnBalls)
        drawnBalls->removeAllChildren();
    // The pictures of fired balls hang on the board itself and not on drawnBalls, so they are
    // taken off one by one.
    for (const auto& ball : firedBalls)
        if (ball.sprite)
            ball.sprite->removeFromParent();
    balls.clear();
    firedBalls.clear();
}

void Scene::stopRoundAnimation() {
    constexpr double untilDraw = 0.25;
    Base::stopRoundAnimation();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // No active result means that the spin failed. The event is sent and no draw is scheduled.
    if (!spin)
        return dispatchEvent(QuellarGameEventManager::sharedManager()->ROUND_FAILED);
    // Kept in a member because the cards are needed only when playBalls runs, a quarter of a
    // second later.
    bingoCards = spin->getBingoCards();
    balls.clear();
    // A result without balls leaves the list empty. playBalls then finds nothing to place and goes
    // straight on to the end of the round.
    if (spin->getWinningBalls() && drawnBalls)
        for (const auto* number : spin->getWinningBalls()->all<engine::CCNumber>())
            createBall(number->getLongLongValue());
    scheduleOnce(&Scene::playBalls, untilDraw);
}

// Balls are made in the order of the result, and their place in the list later decides their place
// in the rack. The result marks a bonus ball by -1 and a scatter ball by -2. These get a sprite as
// well, but fire removes it while it is still hidden.
void Scene::createBall(long long number) {
    constexpr int colors = 5;
    constexpr float phoneSize = 30, tabletSize = 66, swelling = 1.2f, textPart = 14.0f / 30;
    constexpr int bonus = -1, scatter = -2;
    auto* sprite =
        pictures()->createSprite(engine::formatText("ball%d.png", static_cast<int>(engine::arc4random() % colors) + 1));
    const auto size = sprite->getContentSize();
    const float shown = isTablet() ? tabletSize : phoneSize;
    sprite->setSizeScaled(shown, shown);
    // A ball leaves the machine a fifth larger than it will lie in the rack, on phones 36 instead
    // of 30. flyToRack shrinks it on the way.
    sprite->setScale(sprite->getScale() * swelling);
    sprite->setVisible(false);
    if (const auto* machine = find(tags::machine))
        sprite->setPosition(machine->getPositionX() - machine->getSizeScaled().width / 1.5f,
                            machine->getPositionY() - shown / 2.5f);
    // The label is a child and is scaled along with the sprite, so font size and position are
    // reckoned from the unscaled picture: one 60 high gets size 28.
    auto* label =
        engine::Label::create(engine::formatText("%lld", number).c_str(), "Arial Bold.ttf", size.height * textPart);
    label->setColor({0, 0, 0});
    label->setPosition(size.width / 2, size.height / 2);
    sprite->addChild(label);
    drawnBalls->addChild(sprite, -static_cast<int>(balls.size()));  // earlier ones lie above later ones
    balls.push_back({number,
                     number == scatter ? WinningBalls::Scatter
                     : number == bonus ? WinningBalls::Bonus
                                       : WinningBalls::Number,
                     sprite});
}

void Scene::runBallMachine() const {
    if (auto* machine = find(tags::machine)) {
        auto* film = pictures()->createFilmAction({.framePathFormat = "BallsMachine/ballMachine_%02d.png",
                                                   .framesCount = 30,
                                                   .framesPerSecond = 25,
                                                   .firstFrame = 0});
        film->setTag(machineRuns);
        machine->runAction(film);
    }
}

void Scene::stopBallMachine() const {
    if (auto* machine = find(tags::machine)) {
        machine->stopAllActions();
        // Puts the first frame back, as the machine would otherwise stand still in the middle of
        // its film.
        machine->setDisplayFrameName("BallsMachine/ballMachine_00.png");
    }
}

void Scene::playBalls(float) {
    runBallMachine();
    const auto played = getPlayedCards();
    // Cards and results are paired by position, so the first card played gets the first entry. If
    // the spin brought no cards, each one gets null.
    for (std::size_t index = 0; index < played.size(); ++index)
        played[index]->StopCard(bingoCards ? bingoCards->at<BingoCard>(index) : nullptr);
    placeBalls();
}

/// Sends off all balls up to the next one to be fired. Once none is left, the round ends.
void Scene::placeBalls() {
    constexpr float untilEnd = 0.5f, untilNextRound = 0.7f, fastPlayFactor = 1.4f;
    float delay = 0;
    // Of the balls 7, 12, -1, 30 the first two fly to places 0 and 1. The bonus ball is erased and
    // fired, 30 moves up to place 2, and the call from endFiring skips the first two and sends it
    // there. Placed balls thus form the front of the list and keep their places. The rack holds 3
    // * 14 = 42 balls, and none is sent beyond that.
    for (std::size_t place = 0; place < std::min(balls.size(), rackRows * rackColumns); ++place) {
        if (balls[place].isPlaced)
            continue;
        if (balls[place].type != WinningBalls::Number) {
            // Copied before erasing, because the following ball then moves into this slot.
            const WinningBalls fired = balls[place];
            balls.erase(balls.begin() + static_cast<std::ptrdiff_t>(place));
            return fire(fired);
        }
        delay = flyToRack(balls[place], place);
    }
    const auto* engine = getGameplayEngine();
    const bool isFollowed = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    // A round without win or bonus that is followed by another on its own gets a pause of 0.7 s,
    // or 0.7 / 1.4 = 0.5 s in fast play. The delay so far is when the last ball sets off, and the
    // half second added below covers its flight of 0.25 s.
    if (engine->getActiveCallback() && !engine->hasGotBonus() && isFollowed && engine->getWinValue() == 0)
        delay += untilNextRound / (isFastPlay() ? fastPlayFactor : 1);
    scheduleOnce(&Scene::finishRound, delay + untilEnd);
}

/// They fill three rows.
Point Scene::getRackPlace(std::size_t place) const {
    constexpr float gap = 1.44f;
    const auto* rack = find<Node>(tags::rack);
    if (!rack)
        return {};
    const float width = isTablet() ? 66 : 30;
    // Place 16 is row 1, column 2. On a phone with a rack of 600 by 90 at the origin, x is 1.44 *
    // 30 * 2 - 300 + 15 = -198.6, cut to -198, and y is 30 * (1 - 2) + 45 = 15. Each further row
    // lies 30 higher.
    const auto row = static_cast<float>(place / rackColumns), column = static_cast<float>(place % rackColumns);
    const auto size = rack->getSizeScaled();
    return {std::trunc(rack->getPositionX() + gap * width * column - size.width / 2 + width / 2),
            std::trunc(rack->getPositionY() + width * (row - 2) + size.height / 2)};
}

/// The last four balls come more and more slowly.
float Scene::slowDown(std::size_t place) {
    constexpr std::size_t slowBalls = 4;
    constexpr float first = 0.0017f, then = 0.0047f;
    // With fewer than four balls nothing is slowed. The size includes balls still waiting to be
    // fired.
    if (balls.size() < slowBalls || place < balls.size() - slowBalls)
        return 0;
    // Each call raises the stored acceleration, so it must be made once per ball and in order.
    // With 30 balls, place 26 waits 0.0037 * 26, about 0.1 s more, place 27 waits 0.0101 * 27,
    // about 0.27 s, and place 29 about 0.66 s.
    const float grown = acceleration + first;
    acceleration = grown + then;
    return grown * static_cast<float>(place);
}

float Scene::flyToRack(WinningBalls& ball, std::size_t place) {
    constexpr float gap = 0.04f, flight = 0.25f;
    // Balls set off 0.04 s apart, counted from the last firing. The returned delay is the moment
    // of departure and leaves out the flight.
    const float delay = gap * static_cast<float>(ballCounter++) + slowDown(place);
    const float scale = (isTablet() ? 66 : 30) / std::max(1.0f, ball.sprite->getContentSize().width);
    // Set at departure and not on landing, since placeBalls may run again and must not send the
    // same ball twice.
    ball.isPlaced = true;
    ball.sprite->runAction(
        Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                          CallClosure::create([] { playSound("vezuvudavi_sfx_pop.wav"); }),
                          Spawn::create({ScaleTo::create(flight, scale), MoveTo::create(flight, getRackPlace(place))}),
                          CallClosure::create([this, number = ball.number, place] { land(number, place); })}));
    return delay;
}

void Scene::land(long long number, std::size_t place) {
    constexpr float filling = 0.25f, untilSign = 0.5f;
    for (auto* card : getPlayedCards()) {
        const auto* won = card->SelectCardCell(number) ? findBingoMultiplier(card->getMultiplier()) : nullptr;
        // Several cards may reach the same multiplier, but its sign is played once a round.
        if (!won || std::ranges::count(shownMultipliers, won->value) > 0)
            continue;
        shownMultipliers.push_back(won->value);
        if (auto* sign = find(won->signTag))
            sign->runDelayedAction(pictures()->createFilmRound({.framePathFormat = won->signFrames,
                                                                .framesCount = 25,
                                                                .framesPerSecond = 1 / 0.03f,
                                                                .firstFrame = 0}),
                                   untilSign);
    }
    if (progress)
        progress->runAction(
            engine::ProgressTo::create(filling, static_cast<float>(percentOf(place + 1, balls.size()))));
}

// ---- A bonus or scatter ball flies to the middle and on to the side

void Scene::fire(WinningBalls ball) {
    constexpr float gap = 0.08f, frameTime = 0.05f, untilPicture = 0.8f, small = 0.15f, move = 0.3f, rest = 1.2f;
    constexpr int frames = 31;
    // The machine fires after the balls already sent have had time to leave: ten of them give 0.8
    // s. Exchanging the counter for 0 makes the balls after this one count from the start again.
    const float delay = gap * static_cast<float>(std::exchange(ballCounter, 0));
    const bool isBonus = ball.type == WinningBalls::Bonus;
    // Scheduled before the machine is looked up, so the draw goes on even if the layout has none.
    // After ten balls this is at 0.8 + 0.05 * 32 = 2.4 s, while the picture is still resting in
    // the middle.
    scheduleOnce(&Scene::endFiring, delay + frameTime * (frames + 1));
    ball.sprite->removeFromParent();
    auto* machine = find(tags::machine);
    if (!machine)
        return;
    machine->runDelayedAction(
        Sequence::create({CallClosure::create([machine] { machine->stopActionByTag(machineRuns); }),
                          pictures()->createFilmRound({.framePathFormat = "BallsMachineFire/ballsMachineFire_%02d.png",
                                                       .framesCount = frames + 1,
                                                       .framesPerSecond = 1 / frameTime,
                                                       .firstFrame = 0})}),
        delay);

    const Point start = machine->getPosition();
    const auto* shelf = find<Node>(tags::firedBalls);
    // Without a shelf the picture goes to the point opposite the machine. The board's origin is
    // its middle, so (120, -80) becomes (-120, 80).
    const Point aside = shelf ? shelf->getPosition() : Point{-start.x, -start.y};
    auto* picture = pictures()->createSprite(isBonus ? "BallBonus/ballBonus_00.png" : "BallScatter/ballScatter_00.png");
    const float whole = 1 / getBoardScale();
    picture->setPosition(start.x - 20, start.y - 34);
    picture->setScale(small * whole);
    picture->setVisible(false);
    getContentNode()->addChild(picture, FiredBall);
    picture->runAction(Sequence::create(
        {DelayTime::create(untilPicture + delay), SetVisible::create(true), CallClosure::create([isBonus] {
             playSound(isBonus ? "vezuvudavi_sfx_bonus_fire.wav" : "vezuvudavi_sfx_scatter_fire.wav");
         }),
         Spawn::create({ScaleTo::create(move, whole), MoveTo::create(move, {0, 0})}), DelayTime::create(rest),
         Spawn::create({ScaleTo::create(move, small * whole), MoveTo::create(move, aside)}),
         MoveBy::create(move, {bonusOffset, 0})}));
    // Raised after the sequence has taken its value, so the first picture isn't shifted, the
    // second on a phone is shifted by 25 and the third by 50.
    bonusOffset += isTablet() ? 65 : 25;
    // From here on the entry stands for the picture at the side, which announce and
    // removeFiredBalls look for.
    ball.sprite = picture;
    firedBalls.push_back(ball);
}

void Scene::endFiring(float) {
    runBallMachine();
    placeBalls();
}

void Scene::finishRound(float) {
    stopBallMachine();
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    letFairiesFly(true);
    didFinishStoppingRoundAnimation();
}

void Scene::giveUpRound() {
    // Also cancels the pending timers, so finishRound can't report the end of a round that was
    // given up.
    clearRack();
    for (auto& card : cards)
        card.clear();
    letFairiesFly(true);
    Base::giveUpRound();
}

// ---- The win

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    if (auto* lamp = engine::cast<Sprite>(NodeUtils::getChildByUniqueTag(getControlBar(), tags::winLamp)))
        lamp->runAction(pictures()->createFilmAction(
            {.framePathFormat = "Win/win_%02d.png", .framesCount = 3, .framesPerSecond = 5, .firstFrame = 0}));
}

/// The ball's picture comes back to the middle, with a sign over it.
void Scene::announce(WinningBalls::Type type, Answer answer) {
    constexpr float growing = 0.5f, fading = 0.6f, signAppears = 0.8f, signStays = 2.6f, signGoes = 0.5f;
    const bool isBonus = type == WinningBalls::Bonus;
    playSound(isBonus ? "vezuvudavi_sfx_bonus_start.wav" : "vezuvudavi_sfx_scatter_start.wav");
    const auto ball = std::ranges::find(firedBalls, type, &WinningBalls::type);
    // With no picture to show, the answer is called at once. Otherwise the bonus would wait for an
    // announcement that never ends.
    if (ball == firedBalls.end() || !ball->sprite)
        return (this->*answer)(0);
    // The picture may still be on its way to the side, and those moves would work against the ones
    // started here.
    ball->sprite->stopAllActions();
    ball->sprite->runAction(Sequence::create(
        {Spawn::create({ScaleTo::create(growing, 1 / getBoardScale()), MoveTo::create(growing, {0, 0})}),
         engine::Repeat::create(
             pictures()->createFilmRound({isBonus ? "BallBonus/ballBonus_%02d.png" : "BallScatter/ballScatter_%02d.png",
                                          isBonus ? 28 : 27, 20}),
             2),
         engine::FadeOut::create(fading)}));
    if (auto* sign = find(isBonus ? tags::bonusAnnouncement : tags::scatterAnnouncement))
        sign->runAction(Sequence::create({SetVisible::create(true), engine::FadeIn::create(signAppears),
                                          DelayTime::create(signStays), engine::FadeOut::create(signGoes),
                                          SetVisible::create(false)}));
    // The sign takes 0.8 + 2.6 + 0.5 = 3.9 s. The bonus ball needs as long: 0.5 s to grow, twice
    // 28 frames at 20 a second, which is 2.8 s, and 0.6 s to fade.
    scheduleOnce(answer, signAppears + signStays + signGoes);
}

// Takes the pictures off the board but leaves the entries in the list, which clearRack empties.
void Scene::removeFiredBalls(WinningBalls::Type type) {
    for (const auto& ball : firedBalls)
        if (ball.type == type && ball.sprite)
            ball.sprite->removeFromParent();
}

void Scene::endBonusAnnouncement(float) {
    removeFiredBalls(WinningBalls::Bonus);
    didFinishBonusAnimation();
}

void Scene::endScatterAnnouncement(float) {
    removeFiredBalls(WinningBalls::Scatter);
    didFinishScatterAnimation();
}

void Scene::showBonusAnimation() {
    announce(WinningBalls::Bonus, &Scene::endBonusAnnouncement);
}

void Scene::showScatterAnimation() {
    announce(WinningBalls::Scatter, &Scene::endScatterAnnouncement);
}

bool Scene::hasMultipleInARowWin() const {
    constexpr int least = 1000;
    return std::ranges::any_of(cards, [](const auto& card) { return card.getMultiplier() >= least; });
}

void Scene::showMultipleInARowWinPopup() {
    int multiplier = 0;
    for (const auto& card : cards)
        if (card.getMultiplier() > 99)
            multiplier = card.getMultiplier();
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // Only these multipliers have a message, so 500 is published and 250 is passed over. Without
    // an active result there is no win to name and nothing is shown.
    for (const int published : {100, 500, 1000})
        if (spin && multiplier == published)
            showTicker(TickerEvent::multipleInARow(spin->getWinValue()),
                       String::createWithFormat("BingoSpecialWinPublishX%d", multiplier), nullptr);
}

void Scene::showFreeRoundsSummary() {
    // Free rounds that won nothing get no summary, but they still have to be reported as handled
    // for the game to go on.
    if (getGameplay()->getFreeRoundsWinSum() == 0)
        return didHandleFreeRoundsSummary(false);
    playSound("vezuvudavi_sfx_free_spins_summary.wav");
    Base::showFreeRoundsSummary();
}

void Scene::didHandleFreeRoundsSummary(bool hasShareCheckbox) {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    Base::didHandleFreeRoundsSummary(hasShareCheckbox);
}
