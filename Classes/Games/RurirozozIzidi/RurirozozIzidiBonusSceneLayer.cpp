/*
 * Runs a bonus game in which chains of coloured marbles roll along tracks and a frog shoots at
 * groups of one colour. The controller moves the chains and the shot and reports back through
 * calls such as ballInserted and collapsed, while this class keeps a sprite and a colour for each
 * marble number. A touch picks a group, its release fires, and the marble's arrival makes the
 * bonus pick, whose result bursts the group and shows a win or extra balls. Touches stay off from
 * the shot until the chain has closed up, the shot is cancelled or the pick can't be made.
 */
#include "Classes/Games/RurirozozIzidi/RurirozozIzidiBonusSceneLayer.h"

#include <algorithm>
#include <numbers>
#include <numeric>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Input/Touch.h"
#include "Engine/Text/Label.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = RurirozozIzidiBonusSceneLayer;

namespace tags {
constexpr int menu = 1, start = 5100, back = 5200;
constexpr int hud = 300, title = 27, scores = 29, extraBalls = 30, win = 31, balls = 32, value = 1;
constexpr int field = 33, frogContainer = 34, frog = 4501, rotor = 4502, tongue = 4503;
constexpr std::pair<int, int> tracks[] = {{0, 13}, {100, 111}};  // the first and last markers
}  // namespace tags

static constexpr float clearance = 0.72f;  // of a marker's width: the rest of the picture is light
static constexpr int colorOfExtraBalls = 5;

static Point toEngine(Zuma::Point<float> place) {
    return {place.x, place.y};
}

static Zuma::Point<float> fromEngine(Point place) {
    return {place.x, place.y};
}

/// A place in one node as a place in the other.
static Point carry(Point place, const Node* from, const Node* to) {
    // Goes through world coordinates. If either node is missing, the place comes back unchanged.
    return from && to ? to->convertToNodeSpace(from->convertToWorldSpace(place)) : place;
}

// Colour 3 gives bonus_ball3_active.png when lit and bonus_ball3.png otherwise.
static std::string frameOf(int color, bool isLit) {
    return "rurirozozizidiBonus/bonus_ball" + std::to_string(color) + (isLit ? "_active.png" : ".png");
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
}

void Scene::initClickListeners() {
    bindButton(NodeUtils::getChildByTagPath(getWelcomeLayer(), tags::menu, tags::start, -1), this,
               &Scene::startButtonClicked);
    bindButton(NodeUtils::getChildByTagPath(getCongratulationsLayer(), tags::menu, tags::back, -1),
               static_cast<Base*>(this), &Base::backToGameClicked);
}

Node* Scene::getHUD() const {
    return getGameLayer()->getChildByTag(tags::hud);
}

Node* Scene::getField() const {
    return getGameLayer()->getChildByTag(tags::field);
}

Node* Scene::getFrogContainer() const {
    return getGameLayer()->getChildByTag(tags::frogContainer);
}

Node* Scene::getFrog() const {
    return NodeUtils::getChildByTagPath(getFrogContainer(), tags::frog, -1);
}

Node* Scene::getTongue() const {
    return NodeUtils::getChildByTagPath(getFrogContainer(), tags::rotor, tags::tongue, -1);
}

Label* Scene::getWinLabel() const {
    return engine::cast<Label>(NodeUtils::getChildByTagPath(getHUD(), tags::win, tags::value, -1));
}

Label* Scene::getLivesLabel() const {
    return engine::cast<Label>(NodeUtils::getChildByTagPath(getHUD(), tags::balls, tags::value, -1));
}

std::vector<Node*> Scene::getScoreLabels() const {
    const Node* scores = NodeUtils::getChildByTagPath(getHUD(), tags::scores, -1);
    // With one or two children, the node counts as a wrapper and the labels are taken from its
    // first child. Their order matters: showWin picks the label by colour.
    if (scores && scores->getChildrenCount() <= 2)
        scores = scores->getChildren()->at<Node>(0);
    return scores ? scores->getChildren()->all<Node>() : std::vector<Node*>();
}

void Scene::onPrepareUIComplete() {
    constexpr std::uint8_t half = 127;
    getBackgroundMusicChannel()->play("rurirozozizidi_music_bonus_background.mp3");
    if (!locator()->getDeviceTypeRulePolicy()->isTablet())
        hidePage(getHUD()->getChildByTag(tags::title));
    if (auto* tongue = engine::cast<Sprite>(getTongue()))
        tongue->setOpacity(half);
    hideTongue();
    if (Node* label = getHUD()->getChildByTag(tags::extraBalls)) {
        // showExtraBalls animates the label away from its place and scale, so both are kept here
        // as the layout has them.
        livesRewardScale = label->getScale();
        livesRewardPlace = label->getPosition();
        label->setVisible(false);
    }
    for (Node* label : getScoreLabels())
        label->setVisible(false);
    // assignZumaLines needs the tracks and the marker width that this reads.
    readTracks();
}

void Scene::onWelcomeScreenShown() {
    constexpr int first = 5;
    // Short chains are laid out behind the welcome page. They stand still until onGameplayStarted
    // schedules rollOn, which alone steps the controller.
    assignZumaLines(first);
}

void Scene::startButtonClicked(engine::Object*) {
    constexpr float seconds = 3, factor = 10;
    if (getStepIndex(getBonusStep()) != 0 || !getLivesChoice())
        return;  // a second tap
    // The lives have to be set before the selection is completed, since the game goes on from
    // there.
    setLives(static_cast<long long>(getLivesChoice()->getRewardValue()));
    playSoundEffect("rurirozozizidi_sfx_bonus_balls_entering.wav");
    controller.commandSetBoosSpeedXForTime(seconds, factor);
    handleLivesSelectionComplete();
}

void Scene::onGameplayStarted() {
    schedule(&Scene::rollOn);
}

void Scene::onCongratulationScreenShown() {
    constexpr float seconds = 3;
    playSoundEffect("rurirozozizidi_sfx_bonus_summary.wav");
    countSummaryUp(seconds);
}

// ---- The chains

/// The layout has their points as children of the field, which are gone when marbles come.
void Scene::readTracks() {
    Node* field = getField();
    if (!field)
        return;
    const auto markers = field->getChildren()->all<Node>();
    // Gives the index among the children, or their count if no child has the tag.
    const auto placeOfTag = [&](int tag) { return std::ranges::find(markers, tag, &Node::getTag) - markers.begin(); };
    const auto count = static_cast<std::ptrdiff_t>(markers.size());
    for (const auto& [first, last] : tags::tracks) {
        const auto from = placeOfTag(first), to = placeOfTag(last);
        // A track without both its end markers is left out, so there can be fewer tracks than
        // pairs of tags.
        if (from == count || to == count)
            continue;
        Zuma::Points points;
        // Points are taken in the order of the children, whatever their tags, and in either
        // direction. From index 9 to 4 it takes 9 down to 5; the line after the loop adds 4.
        for (auto place = from; place != to; place += from < to ? 1 : -1)
            points.push_back(fromEngine(markers[static_cast<std::size_t>(place)]->getPosition()));
        points.push_back(fromEngine(markers[static_cast<std::size_t>(to)]->getPosition()));
        tracks.push_back(points);
    }
    // Marbles get their size and spacing from the first marker of the first track, which must be
    // measured before the markers are removed.
    if (const Node* marker = field->getChildByTag(tags::tracks[0].first)) {
        markerWidth = marker->getSizeScaled().width;
        ballScale = marker->getScale();
    }
    field->removeAllChildren();
}

void Scene::assignZumaLines(int balls) {
    // ballInserted draws colours from the bag of its line, so there has to be one for each track
    // before the controller gets its lines.
    colorBags.assign(tracks.size(), {});
    // A marker 50 wide gives a distance of 36 between marbles and a speed of 50.
    controller.assignBallsClearDistance(clearance * markerWidth);
    controller.assignBallsSpeed(markerWidth);  // each second
    // The controller reckons in the field's coordinates, while the frog lies in a container of its
    // own.
    if (const Node* frog = getFrog())
        controller.setCannon(fromEngine(carry(frog->getPosition(), getFrogContainer(), getField())));
    controller.assignNewLines(tracks, balls);
    drawBalls();
}

void Scene::rollOn(float seconds) {
    controller.step(seconds);
    drawBalls();
}

void Scene::drawBalls() {
    // Sprites are created hidden and shown here along with their first position, so none appears
    // at the origin. Numbers without a sprite are skipped.
    for (const auto& line : controller.getBalls())
        for (const auto& ball : line)
            if (const auto found = marbles.find(ball.number); found != marbles.end()) {
                found->second.sprite->setVisible(true);
                found->second.sprite->setPosition(toEngine(ball.position));
            }
    if (fired.sprite) {
        fired.sprite->setVisible(controller.isFireSeen());
        // The fired marble is a child of the frog's container, unlike those in the chains, so its
        // place has to be converted.
        fired.sprite->setPosition(carry(toEngine(controller.getFirePos()), getField(), getFrogContainer()));
    }
    // The chain rolls on under a resting finger. Once a marble of the group is gone or in the
    // blind zone, the touch is given up without a shot.
    if (activeTouch && !isActiveGroupThere())
        ccTouchCancelled(activeTouch);
}

// The sprite stays hidden until someone places it; without a parent it is returned unattached.
Sprite* Scene::createBall(int color, Node* parent, int zOrder) const {
    auto* ball = locator()->getResourceProvider()->createSprite(frameOf(color, false));
    ball->setVisible(false);
    ball->setScale(ballScale);
    if (parent)
        parent->addChild(ball, zOrder);
    return ball;
}

/// They come two or three of a colour together, and then in another one.
int Scene::getBallNewColor(int line) {
    constexpr long colorsCount = 5;
    auto& [colors, last] = colorBags[static_cast<std::size_t>(line)];
    if (colors.empty()) {
        // Draws a run of 2 or 3. The colours are 1 to 4 and 6: 13 gives 3, and 10 gives 6 instead
        // of 0. Colour 5 is kept for marbles that burst into extra balls.
        const long count = 2 + engine::lrand48() % 2, drawn = engine::lrand48();
        const auto colorFor = [](long number) {
            return number % colorsCount == 0 ? 6 : static_cast<int>(number % colorsCount);
        };
        // The next number always has another remainder, so it can't repeat the last colour. If 13
        // would give 3 again, 14 gives 4.
        last = colorFor(drawn) == last ? colorFor(drawn + 1) : colorFor(drawn);
        colors.assign(static_cast<std::size_t>(count), last);
    }
    const int color = colors.back();
    colors.pop_back();
    return color;
}

// Returns 0 for an unknown number, which no marble has as its colour.
int Scene::colorOf(unsigned number) const {
    const auto found = marbles.find(number);
    return found == marbles.end() ? 0 : found->second.color;
}

void Scene::ballRemoved(int, unsigned number, Event) {
    const auto found = marbles.find(number);
    if (found == marbles.end())
        return;
    // Sprite and entry go together, so that the map doesn't keep a sprite that has left the field.
    found->second.sprite->removeFromParent();
    marbles.erase(found);
}

// ---- Aiming

Zuma::Point<float> Scene::placeOf(const engine::Touch* touch) const {
    return getField() ? fromEngine(getField()->convertToNodeSpace(touch->getLocation())) : Zuma::Point<float>();
}

/// The marbles of one colour at that place, if a shot can hit them.
Scene::Group Scene::getSelectedBallGroup(Zuma::Point<float> place) const {
    // Finds the touched marble, then walks from it both ways while the colour stays the same. With
    // colours 1 3 3 3 6 and a touch on index 2, the group holds the numbers at 2, 1 and 3, in that
    // order. If several marbles are within the radius, the last one found counts.
    const float radius = clearance * markerWidth;
    const auto lines = controller.getBalls();
    const auto aim = controller.getPointItself(place);
    Group group;
    std::size_t touched = 0;
    bool isTouched = false;
    for (std::size_t line = 0; line < lines.size(); ++line)
        for (std::size_t ball = 0; ball < lines[line].size(); ++ball)
            if ((lines[line][ball].position - place).length() < radius) {
                group.line = static_cast<int>(line);
                touched = ball;
                isTouched = true;
            }
    if (!isTouched || !aim || aim->line != group.line)
        return {};
    const auto& balls = lines[static_cast<std::size_t>(group.line)];
    const int color = colorOf(balls[touched].number);
    group.numbers.push_back(balls[touched].number);
    for (std::size_t ball = touched; ball > 0 && colorOf(balls[ball - 1].number) == color; --ball)
        group.numbers.push_back(balls[ball - 1].number);
    for (std::size_t ball = touched + 1; ball < balls.size() && colorOf(balls[ball].number) == color; ++ball)
        group.numbers.push_back(balls[ball].number);
    // The marble that the controller finds for this place must belong to the group too, or nothing
    // is selected.
    return std::ranges::count(group.numbers, aim->number) > 0 ? group : Group{};
}

// Looks the marbles up by number, as their positions change with each step. Those that have left
// the chain are missing from the result, which is how isActiveGroupThere notices them.
Zuma::Balls Scene::findGroup(const Group& group) const {
    const auto lines = controller.getBalls();
    Zuma::Balls found;
    for (const unsigned number : group.numbers) {
        const auto& balls = lines[static_cast<std::size_t>(group.line)];
        if (const auto ball = std::ranges::find(balls, number, &Zuma::Ball::number); ball != balls.end())
            found.push_back(*ball);
    }
    return found;
}

/// None has reached the end of the track.
bool Scene::isActiveGroupThere() const {
    const auto balls = findGroup(activeGroup);
    return balls.size() == activeGroup.numbers.size() && std::ranges::none_of(balls, &Zuma::Ball::insideBlindZone);
}

/// Single marbles are never hit.
bool Scene::canHitActiveGroup(Zuma::Point<float> place) const {
    // Half the clearance for each circle, so two of them touch when their centres are one
    // clearance apart.
    const float radius = clearance * markerWidth / 2;
    const auto balls = findGroup(activeGroup);
    const auto aim = controller.getPointItself(place);
    if (!aim || !isActiveGroupThere() || std::ranges::count(activeGroup.numbers, aim->number) == 0)
        return false;
    // The finger's circle stands still while the other sweeps from one marble to the next, so a
    // touch in the gap between two marbles counts. Starting at 1 leaves a group of one without any
    // pair, hence false.
    for (std::size_t i = 1; i < balls.size(); ++i) {
        float time = 1;
        if (Zuma::TextIntersectionCircles(Zuma::movingCircle(place, place, radius),
                                          Zuma::movingCircle(balls[i].position, balls[i - 1].position, radius), time))
            return true;
    }
    return false;
}

void Scene::setActiveGroupHighlighted(bool highlighted) {
    for (const unsigned number : activeGroup.numbers)
        if (const auto found = marbles.find(number); found != marbles.end())
            found->second.sprite->setDisplayFrameName(frameOf(found->second.color, highlighted));
}

void Scene::clearActiveGroup() {
    // The frames have to be reset while the group still knows its numbers.
    setActiveGroupHighlighted(false);
    activeGroup = {};
}

void Scene::directFrogTowards(Zuma::Point<float> place, bool showTongue) {
    Node* frog = getFrog();
    Node* tongue = getTongue();
    if (!frog || !tongue)
        return;
    const Point way = carry(toEngine(place), getField(), getFrogContainer()) - frog->getPosition();
    const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    // Rotation runs against the angle of atan2: a target straight above has 90 degrees and needs
    // -90.
    frog->setRotation(-angle);
    tongue->getParent()->setRotation(-angle);
    // Measured after the turn, because the target's coordinates in the tongue's parent depend on
    // the rotation of that parent.
    const float length = carry(toEngine(place), getField(), tongue->getParent()).distance(tongue->getPosition());
    tongue->setSizeScaled(length, tongue->getSizeScaled().height);
    tongue->setVisible(showTongue);
}

void Scene::hideTongue() {
    hidePage(getTongue());
}

bool Scene::ccTouchBegan(engine::Touch* touch) {
    // One finger at a time, and none while a shot is on its way.
    if (activeTouch || !areTouchesEnabled)
        return false;
    const auto place = placeOf(touch);
    const Group group = getSelectedBallGroup(place);
    if (group.numbers.empty() || refusesPicks())
        return false;
    activeTouch = touch;
    activeGroup = group;
    directFrogTowards(place, true);
    setActiveGroupHighlighted(true);
    return true;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    if (touch != activeTouch || refusesPicks())
        return;
    const auto place = placeOf(touch);
    const bool canHit = canHitActiveGroup(place);
    // Off the group the light goes out, but the group is kept, so the finger can slide back and
    // aim again.
    setActiveGroupHighlighted(canHit);
    if (canHit)
        directFrogTowards(place, true);
    else
        hideTongue();
    Base::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(engine::Touch* touch) {
    if (touch != activeTouch)
        return;
    activeTouch = nullptr;
    const auto place = placeOf(touch);
    // Has to be worked out before clearActiveGroup, as the test reads the active group.
    const bool shoots = areTouchesEnabled && canHitActiveGroup(place) && !refusesPicks();
    clearActiveGroup();
    hideTongue();
    // The controller can refuse the shot; then no life is taken and touches stay on.
    if (!shoots || !controller.commandFireAtPos(place))
        return;
    directFrogTowards(place, true);
    playSoundEffect("rurirozozizidi_sfx_bonus_shoot_ball.wav");
    areTouchesEnabled = false;
    // Taken early so that the player sees the ball go. ballInserted or fireCancelled gives it
    // back.
    setLives(getLives() - 1);
    updateLivesValue();
}

void Scene::ccTouchCancelled(engine::Touch* touch) {
    if (touch != activeTouch)
        return;
    activeTouch = nullptr;
    clearActiveGroup();
    hideTongue();
}

// ---- A shot

void Scene::shootStarted(unsigned number) {
    constexpr int other = 6;
    removeFiredBall();
    // The shot takes the colour of the marble it is aimed at, so that it joins that run on
    // arrival. A marble no longer known gives colour 6.
    fired.color = colorOf(number) > 0 ? colorOf(number) : other;
    fired.sprite = createBall(fired.color, getFrogContainer(), 1);
}

void Scene::removeFiredBall() {
    if (fired.sprite)
        fired.sprite->removeFromParent();
    fired = {};
}

void Scene::fireCancelled() {
    removeFiredBall();
    hideTongue();
    // Undoes what ccTouchEnded did when it fired: the life returns and touches are allowed again.
    setLives(getLives() + 1);
    updateLivesValue();
    areTouchesEnabled = true;
}

/// The marbles of one colour in a row around that one.
Scene::Group Scene::findRun(int line, unsigned number) const {
    const auto lines = controller.getBalls();
    const auto& balls = lines[static_cast<std::size_t>(line)];
    const auto differs = [color = colorOf(number), this](const Zuma::Ball& ball) {
        return colorOf(ball.number) != color;
    };
    const auto place = std::ranges::find(balls, number, &Zuma::Ball::number);
    // Searches backwards from the marble for another colour; base() then points just after it, at
    // the start of the run. With colours 2 4 4 4 1 and the marble at index 2, the search stops at
    // 0 and the run is 1 to 3. If none differs, it starts at the beginning.
    const auto first = std::find_if(std::make_reverse_iterator(place), balls.rend(), differs).base();
    Group run{line, {}};
    for (auto ball = first; ball != balls.end() && !differs(*ball); ++ball)
        run.numbers.push_back(ball->number);
    return run;
}

void Scene::ballInserted(int line, unsigned number, Event event) {
    // Marbles that weren't shot only extend the chain: they get a colour from the bag and a
    // sprite, and no pick is made.
    if (event != Event::byCommand) {
        const int color = getBallNewColor(line);
        marbles.try_emplace(number, Marble{color, createBall(color, getField())});
        return;
    }
    // Copied first, since removeFiredBall resets the fired marble along with its colour.
    const int color = fired.color;
    removeFiredBall();
    colorOfBurst = color;
    // The colour must be stored before findRun, which looks it up by number.
    marbles[number] = {color, createBall(color, getField())};
    hideTongue();
    setLives(getLives() + 1);  // the pick costs it
    // Kept in a member because showSelectionResultAnimation and burst need the run later, after
    // the pick has its result.
    hit = findRun(line, number);
    if (handleSelection(nullptr))
        return;
    updateLivesValue();  // without a connection the marble stays in the chain
    areTouchesEnabled = true;
}

long long Scene::getLivesOf(const GameLottery* option) const {
    // The net change of one pick: an option with 3 extra balls gives 2, as the shot costs one, and
    // a multiplier gives -1.
    return (option->isMultiplier() ? 0 : static_cast<long long>(option->getRewardValue())) - 1;
}

void Scene::showSelectionResultAnimation() {
    // Positions are read before the marbles are removed from the chain below. At least one has to
    // be left there, as both the mean and the extremes are taken from them.
    const auto balls = findGroup(hit);
    getSelectedLottery()->setIsSelected(true);
    showPaidLife();
    std::vector<Point> places;
    float sum = 0;
    for (const auto& ball : balls) {
        places.push_back(toEngine(ball.position));
        sum += ball.linePos;
    }
    controller.commandRemoveBallsWithNumbers(hit.line, hit.numbers);
    // The gap closes around the mean position on the line: 100, 136 and 172 give 136.
    controller.commandCollapse(hit.line, sum / static_cast<float>(balls.size()));
    // Holds the line while its marbles burst; burst lifts the pause after a delay.
    controller.commandPause(hit.line, true);
    const auto [left, right] = std::ranges::minmax(places, {}, &Point::x);
    const auto [lowest, highest] = std::ranges::minmax(places, {}, &Point::y);
    // The middle of the box around the marbles, in the coordinates of the HUD, where the reward
    // labels lie.
    const Point middle = carry({(left.x + right.x) / 2, (lowest.y + highest.y) / 2}, getField(), getHUD());
    burst(places);
    if (hasSelectedMultiplier())
        showWin(middle);
    else
        showExtraBalls(middle);
}

// ---- Marbles burst

/// Trembles, and comes to rest where it was.
static engine::Action* makeWobblingAction(int moves, float seconds, float amplitude) {
    constexpr long circle = 360, quarter = 90;
    constexpr float degree = std::numbers::pi_v<float> / 180;
    auto* steps = engine::Array::create();
    Point last;
    auto angle = static_cast<float>(engine::lrand48() % circle);
    for (int move = 0; move <= moves; ++move) {
        // The first and last move take half as long, so the total is kept: 5 moves in 0.5 seconds
        // make 0.05, four times 0.1, and 0.05.
        const bool isHalf = move == 0 || move == moves;
        const Point next =
            move == moves ? Point() : Point{std::cos(angle * degree), std::sin(angle * degree)} * amplitude;
        // Each step is the difference between two offsets from the start. The last offset is zero,
        // so the steps add up to no movement at all.
        steps->addObject(engine::MoveBy::create(seconds / static_cast<float>(isHalf ? 2 * moves : moves), next - last));
        last = next;
        angle = -45 - angle + static_cast<float>(engine::lrand48() % quarter);
    }
    return Sequence::create(steps);
}

void Scene::burst(const std::vector<Point>& places) {
    constexpr int moves = 5;
    constexpr float seconds = 0.5f, amplitude = 7, untilChainMoves = 0.2933f, explosion = 0.7333f;
    // Extra balls burst in a colour that the chains don't deal, which sets them apart from a win.
    const int color = hasSelectedMultiplier() ? colorOfBurst : colorOfExtraBalls;
    for (const Point place : places) {
        Sprite* marble = createBall(color, getFrogContainer());
        marble->setDisplayFrameName(frameOf(color, true));
        marble->setPosition(carry(place, getField(), getFrogContainer()));
        marble->setVisible(true);
        auto* film = locator()->getResourceProvider()->createFilmRound(
            {"rurirozozizidiBonus/bonus_ball_explode_%02d.png", 11, 11 / explosion});
        marble->runAction(
            Sequence::create({makeWobblingAction(moves, seconds, amplitude), film, engine::RemoveSelf::create()}));
    }
    // The chain is released after 0.7933 seconds, while the explosion, which follows the 0.5
    // seconds of trembling, is still playing. The line is copied, as a later shot changes hit.
    runDelayedAction(CallClosure::create([this, line = hit.line] { controller.commandPause(line, false); }),
                     seconds + untilChainMoves);
}

void Scene::collapsed(int) {
    constexpr float untilSummary = 2;
    playSoundEffect("rurirozozizidi_sfx_bonus_balls_closing_gaps.wav");
    // Ends the turn: either the next shot is allowed, or touches stay off and the summary opens.
    if (hasPicksLeft())
        areTouchesEnabled = true;
    else
        scheduleOnce(&Scene::openSummary, untilSummary);
}

// ---- What they bring

void Scene::showWin(Point place) {
    playSoundEffect("rurirozozizidi_sfx_bonus_regular_win.wav");
    Node* scores = getHUD()->getChildByTag(tags::scores);
    const auto labels = getScoreLabels();
    // Labels are ordered by colour from 1 on, so colour 1 takes index 0 and colour 6 takes index
    // 5. A layout with fewer labels shows none for it.
    const auto number = static_cast<std::size_t>(colorOfBurst - 1);
    if (scores)
        scores->setPosition(place);
    if (number < labels.size()) {
        setText(labels[number], convertToWinValueString(getSelectedValue()));
        labels[number]->setVisible(true);
    }
    TimelineRun::start(scores, "Reward Timeline", this, &Scene::countWin);
}

String* Scene::convertToWinValueString(double value) {
    return StringUtils::formatAmount(value, {.prefix = "X "});
}

void Scene::countWin() {
    constexpr float seconds = 1;
    for (Node* label : getScoreLabels())
        label->setVisible(false);
    // The total already includes this pick, so counting starts below it: with 12 in all and 5 just
    // won, from 7.
    countUp(getWinLabel(), getWinValue() - getSelectedValue(), getSelectedValue(), seconds, this,
            &Scene::convertToWinValueString);
}

/// The number rises from the marbles to its place, and then goes to the balls that are left.
void Scene::showExtraBalls(Point place) {
    constexpr float speed = 300, appearing = 0.3f, stay = 0.8f, leaving = 0.5f;
    playSoundEffect("rurirozozizidi_sfx_bonus_extra_ball_win.wav");
    auto* label = engine::cast<Label>(getHUD()->getChildByTag(tags::extraBalls));
    const Node* balls = getLivesLabel();
    const auto count = static_cast<long long>(getSelectedValue());
    // Without the labels there is nothing to animate, but the count still has to be brought up to
    // date.
    if (!label || !balls)
        return updateLivesValue();
    label->setString(locator()->getLocalizer()->format("rurirozozizidi_bonus_game_reward_balls", count));
    // An earlier run may still be moving the label; two at once would fight over its place and
    // opacity.
    label->stopAllActions();
    label->setPosition(place);
    label->setOpacity(0);
    label->setScale(0);
    label->setVisible(true);
    // The rise takes as long as the way needs at 300 a second, so 450 takes 1.5 seconds. The count
    // of balls changes after the stay, just as the label sets off towards it.
    label->runAction(Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(place.distance(livesRewardPlace) / speed, livesRewardPlace),
                                engine::ScaleTo::create(appearing, livesRewardScale),
                                engine::FadeIn::create(appearing)}),
         DelayTime::create(stay), CallClosure::create([this] { updateLivesValue(); }),
         engine::Spawn::create(
             {engine::MoveTo::create(leaving, carry(balls->getPosition(), balls->getParent(), getHUD())),
              engine::FadeOut::create(leaving)}),
         engine::SetVisible::create(false)}));
}

// ---- After a restart

bool Scene::shouldRecoverState() const {
    // Step 0 is the choice of lives, so there is something to recover only once a shot has been
    // picked in step 1.
    return getStep(1) && searchSelectedLottery(getStep(1)->getOptions());
}

void Scene::onStateRecovered() {
    constexpr int longChain = 30;
    // The chains start long, as if they had been rolling for a while. Their colours are drawn anew
    // and don't match those from before.
    assignZumaLines(longChain);
    areTouchesEnabled = true;
}
