/*
 * Plays a bonus game in which the player picks a wheel to win lives and then shoots at two lines
 * of ships sailing in opposite directions. The outcome of a shot is already known when
 * showSelectionResultAnimation() runs; a selected multiplier means a hit, and the code here only
 * stages it. A shot is a set of independent delayed actions, films and sounds, kept in step by
 * nothing but their delays, so a change to one duration usually needs a change to others. Ships
 * are stopped during a shot and are reused: one that was hit or hidden returns when it has passed
 * the end of its line.
 */
#include "Classes/Games/VuvuzidOdir/VuvuzidOdirBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/AnimationHelper.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/FrameAnimationInfo.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = SimpleBaseStrikeBonusSceneLayer;
using Scene = VuvuzidOdirBonusSceneLayer;

namespace tags {
// The first tags of rows are counted upwards: wheels 900 to 902, ships 500 to 504 and 520 to 524,
// damage spots 820 to 827, damage pictures 840 to 843. The nodes on the pages must carry the same
// numbers, or they are skipped.
constexpr int menu = 1, wheels = 900;
constexpr int swings[] = {920, 922}, bobs = 921;
constexpr int upperLine = 500, lowerLine = 520;
constexpr int leftTop = 540, leftBottom = 541, rightTop = 542, rightBottom = 543;
constexpr int cannon = 800, monkey = 801, damageSpots = 820, damage = 840;
}  // namespace tags

static constexpr int wheelsCount = 3, shipsInLine = 5, spotsCount = 8, damageCount = 4;
// In the animation layer the result texts lie above the balls and the cannon's smoke. The films
// have their order in the ship layer.
static constexpr int balls = 9, films = 11, texts = 12;  // their order

// Looks inside the page's menu, not among its direct children. Gives null when there is no page,
// and callers must expect null for an absent node as well.
static Node* findInMenu(const Node* page, int tag) {
    return page ? NodeUtils::getChildByTagPath(page, tags::menu, tag) : nullptr;
}

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setGameLayer(addPage(1, 5));
    setGameplayOverlayLayer(addPage(2, 6));
    setAnimationLayer(addPage(3, 7));
    setShipLayer(addPage(4, 11));
    setWelcomeLayer(addPage(5, 12));
    setCongratulationsLayer(addPage(6, 13));
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (auto* wheel : getWheels())
        bindButton(wheel, this, &Scene::wheelClicked);
}

void Scene::onPrepareUIComplete() {
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->play("vuvuzidodirBonusGame_mainTheme.mp3");
    // Also hides the markers whose positions update() reads, so it comes before updates are
    // scheduled.
    addShips();
    scheduleUpdate();
}

// The second action must undo the first, or the node would drift a little further with each
// repetition.
static engine::Action* again(engine::Action* there, engine::Action* back) {
    return engine::Repeat::create(Sequence::create({there, back}));
}

void Scene::onWelcomeScreenShown() {
    constexpr float seconds = 0.3f, angle = 20, height = 30;
    // The ships are already in place behind the welcome page; they neither sail nor take touches
    // until onGameplayStarted().
    setShipsReady(false);
    float direction = 1;
    for (const int tag : tags::swings) {
        if (Node* swinging = getWelcomeLayer()->getChildByTag(tag))
            swinging->runAction(again(engine::RotateBy::create(seconds, direction * angle),
                                      engine::RotateBy::create(seconds, -direction * angle)));
        // Lets the two swinging nodes turn against each other: the first starts with +20 degrees,
        // the second with -20.
        direction = -direction;
    }
    if (Node* bobbing = getWelcomeLayer()->getChildByTag(tags::bobs))
        bobbing->runAction(
            again(engine::MoveBy::create(seconds, {0, -height}), engine::MoveBy::create(seconds, {0, height})));
}

void Scene::onCongratulationScreenShown() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    // Used when there is no active player or the player has no first name, so that a text is
    // passed in either case.
    const String nobody("");
    TextUtils::replaceTextValue(getCongratulationsLayer(), "firstName",
                                player && player->getFirstName() ? player->getFirstName() : &nobody);
    const String ships(std::to_string(shipsDestroyed));
    TextUtils::replaceTextValue(getCongratulationsLayer(), "ships", &ships);
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("vuvuzidodirBonusGame_summary.wav");
}

// ---- The wheels

std::vector<engine::MenuItem*> Scene::getWheels() const {
    // Wheels that are absent or no menu items are left out, so the list can be shorter than
    // wheelsCount and an index in it is not a wheel number.
    std::vector<engine::MenuItem*> found;
    for (int wheel = 0; wheel < wheelsCount; ++wheel)
        if (auto* item = engine::cast<engine::MenuItem>(findInMenu(getWelcomeLayer(), tags::wheels + wheel)))
            found.push_back(item);
    return found;
}

static engine::Label* createResult(const std::string& text) {
    constexpr float size = 165, stroke = 0.03f;
    auto* label = engine::Label::createWithFontDefinition(
        text.c_str(), {.fontName = "Goddess of Fortune.ttf",
                       .fontSize = size,
                       .fillColor = {255, 0, 0},
                       .stroke = {.enabled = true, .color = {255, 255, 255}, .size = size * stroke}});
    label->setAnchorPoint(0.5f, 0.5f);
    // The label starts transparent and small. Whoever creates one has to fade it in and run
    // appear(), or it stays invisible.
    label->setOpacity(0);
    label->setScale(0.3f);
    return label;
}

/// Grows a little too large.
static engine::Action* appear() {
    // Takes 0.4 seconds and ends at scale 1, whatever scale the node had before.
    return Sequence::create({ScaleTo::create(0.3f, 1.2f), ScaleTo::create(0.1f, 1)});
}

void Scene::showLives(const Node* wheel, const GameLottery* option, float delay) {
    auto* label = createResult(StringUtils::formatRewardValue(option->getRewardValue())->getText());
    label->setPosition(wheel->getPosition());
    label->runDelayedAction(Spawn::create({appear(), engine::FadeIn::create(0.3f)}), delay);
    getWelcomeLayer()->addChild(label, texts);
}

void Scene::wheelClicked(engine::Object* wheel) {
    constexpr float untilOthers = 1, untilBattle = 2.5f;
    // Nothing is shown or disabled unless the choice was accepted, and the selected lottery is
    // read only after that.
    if (!chooseLives())
        return;
    playSoundEffect("vuvuzidodirBonusGame_chooseWheel.wav");
    auto others = getWheels();
    // Includes the wheel just clicked, so no second choice can be made while the results appear.
    // It leaves the list only afterwards.
    for (auto* each : others)
        each->setTouchEnabled(false);
    std::erase(others, wheel);
    showLives(static_cast<const Node*>(wheel), getSelectedLottery(), 0);
    // The chosen wheel shows its lives at once, the others follow after 1 second, and the battle
    // is due after 2.5 seconds, when all labels have grown.
    showOptionsLeft(others, [&](const Node* other, const GameLottery* option) {
        showLives(other, option, untilOthers);
        return 0.0f;
    });
    handleLivesSelectionComplete(untilBattle);
}

// ---- The enemy's ships

void Scene::addShips() {
    addShipLine(tags::upperLine, Line::Upper);
    addShipLine(tags::lowerLine, Line::Lower);
    auto* menu = engine::Menu::create();
    // With anchor and position at zero, a ship's position in this menu is also its position in the
    // game layer.
    menu->setAnchorPoint(0, 0);
    menu->setPosition(0, 0);
    menu->setContentSize(getGameLayer()->getContentSize());
    for (const auto* line : {&upperLine, &lowerLine})
        for (const auto& ship : *line)
            menu->addChild(ship);
    getGameLayer()->addChild(menu, 7);
    // The markers are only hidden and must not be removed: update() takes the ends of both lines
    // from them.
    for (const int marker : {tags::leftTop, tags::leftBottom, tags::rightTop, tags::rightBottom})
        hidePage(findInMenu(getGameLayer(), marker));
}

/// The lower ones come from the right, and are nearer.
void Scene::addShipLine(int firstPlaceholder, Line line) {
    constexpr float width = 500, far = 0.7f, near = 0.9f, velocity = 240;
    const bool isUpper = line == Line::Upper;
    for (int number = 0; number < shipsInLine; ++number) {
        Node* placeholder = findInMenu(getGameLayer(), firstPlaceholder + number);
        if (!placeholder)
            continue;
        hidePage(placeholder);
        auto* ship = EnemyObject::createRandom(this);
        // Brings pictures of different sizes to one width per line: 0.7 * 500 = 350 points above
        // and 0.9 * 500 = 450 below. A picture 700 wide gets scale 0.5 in the upper line. One
        // without width keeps scale 1, which avoids a division by zero.
        const float own = ship->getContentSize().width, scale = own > 0 ? (isUpper ? far : near) * width / own : 1;
        // The negative x scale mirrors the lower ships to face left. The film of a sinking ship
        // reads this sign too.
        ship->setScale(isUpper ? scale : -scale, scale);
        ship->setPosition(placeholder->getPosition());
        // Must follow scale and position, because the foam is placed by both.
        ship->setup(getAnimationLayer(), isUpper ? velocity : -velocity);
        (isUpper ? upperLine : lowerLine).emplace_back(ship);
    }
}

// Touch and movement change together, so a ship can be chosen only while it sails.
void Scene::setShipsReady(bool ready) {
    for (const auto* line : {&upperLine, &lowerLine})
        for (const auto& ship : *line) {
            ship->setEnabled(ready);
            ready ? ship->move() : ship->stop();
        }
}

/// Who has sailed out of the picture comes back at the other side.
void Scene::update(float elapsed) {
    Base::update(elapsed);
    const auto* menu = getGameLayer();
    const auto turnBack = [menu](const auto& line, int end, int start) {
        const Node *last = findInMenu(menu, end), *first = findInMenu(menu, start);
        if (!last || !first)
            return;
        // The direction follows from the markers and not from the velocity, so the sign given in
        // addShipLine() must agree with their places. With the end at 1100 and the start at -100,
        // a ship at 1105 goes back to -100.
        const bool sailsRight = last->getPositionX() > first->getPositionX();
        for (const auto& ship : line)
            if (sailsRight ? ship->getPositionX() > last->getPositionX()
                           : ship->getPositionX() < last->getPositionX()) {
                ship->setPosition(first->getPosition());
                // A destroyed ship goes on sailing unseen with its line and becomes visible again
                // only here, outside the picture.
                if (ship->isDestroyed())
                    ship->recover();
            }
    };
    turnBack(upperLine, tags::rightTop, tags::leftTop);
    turnBack(lowerLine, tags::leftBottom, tags::rightBottom);
}

// ---- The player's own ship

Node* Scene::getOwnShipPart(int tag) const {
    // Searches only direct children of the ship layer. Null is a normal answer, and the callers
    // here go on without the part.
    return getShipLayer() ? getShipLayer()->getChildByTag(tag) : nullptr;
}

void Scene::onGameplayStarted() {
    // Comes before the search for the monkey, so the ships sail even if its place is absent.
    setShipsReady(true);
    const Node* place = getOwnShipPart(tags::monkey);
    if (!place)
        return;
    // One run lasts 90 * 0.07 = 6.3 seconds.
    AnimationHelper::show(
        {.framePathFormat = "Monkey_r/Monkey_000%02d.png",
         .framesCount = 90,
         .framesPerSecond = 1 / 0.07f,
         .firstFrame = 0,
         .width = 770},
        {.layer = getShipLayer(), .position = place->getPosition(), .zOrder = films, .delay = 3, .isSeenBefore = true});
}

// ---- A shot

EnemyObject* Scene::getTarget() const {
    // Null when the selected node is no enemy's ship; showSelectionResultAnimation() then skips
    // the whole shot.
    return engine::cast<EnemyObject>(getSelectedNode());
}

/// In degrees; the cannon doesn't turn far.
float Scene::getAim(const Node* ship) const {
    constexpr float most = 30, whole = 360;
    const Node* cannon = getOwnShipPart(tags::cannon);
    if (!cannon || cannon->getPositionX() == ship->getPositionX())
        return 0;
    // Subtracting a whole turn makes the angle signed: 345 becomes -15 and 375 becomes 15. Beyond
    // 30 degrees either way only the sign counts, so 300 gives -60 and then -30.
    const float angle = std::trunc(calculateFaceRotationAngle(cannon, ship) - whole);
    return std::abs(angle) <= most ? angle : angle < 1 ? -most : most;
}

Point Scene::getMuzzle(const Node* ship) const {
    constexpr float length = 220, degree = 3.14159265f / 180;
    const Node* cannon = getOwnShipPart(tags::cannon);
    const Point place = cannon ? cannon->getPosition() : Point();
    // The ball starts 220 points above the cannon and is shifted sideways by the aim, about 127
    // points at 30 degrees. The limit in getAim() keeps the tangent small.
    return place + Point{std::tan(getAim(ship) * degree) * length, length};
}

Sprite* Scene::addBall(Point place, float width) {
    auto* ball = locator()->getResourceProvider()->createSprite("core.png");
    if (ball->getContentSize().width > 0)
        ball->setScale(width / ball->getContentSize().width);
    ball->setPosition(place);
    // The caller has to run an action that shows the ball and removes it at the end.
    ball->setVisible(false);
    getAnimationLayer()->addChild(ball, balls);
    return ball;
}

static constexpr float ballWidth = 100, ballSeconds = 0.2f, ballHeight = 300;

void Scene::fire(const Node* ship) {
    constexpr float turning = 0.3f, pulse = 0.1f, untilShot = 0.6f, untilSmoke = 0.5f;
    if (Node* cannon = getOwnShipPart(tags::cannon)) {
        const float scale = cannon->getScale();
        // Turning and three pulses take 0.3 + 3 * 0.1 = 0.6 seconds, which is untilShot: the ball
        // leaves when the cannon is back at its own scale.
        cannon->runAction(
            Sequence::create({engine::RotateTo::create(turning, getAim(ship)), ScaleTo::create(pulse, 0.8f * scale),
                              ScaleTo::create(pulse, 1.2f * scale), ScaleTo::create(pulse, scale)}));
    }
    Sprite* ball = addBall(getMuzzle(ship), ballWidth);
    const float scale = ball->getScale();
    // The ball shrinks as it flies away, from 100 points wide to 50 at the top and 10 at the ship.
    // It lands 0.6 + 0.4 = 1 second after the shot began, just when showResult() brings up its
    // label.
    ball->runDelayedAction(
        Sequence::create({SetVisible::create(true),
                          Spawn::create({ScaleTo::create(ballSeconds, 0.5f * scale),
                                         MoveTo::create(ballSeconds, ship->getPosition() + Point{0, ballHeight})}),
                          Spawn::create({ScaleTo::create(ballSeconds, 0.1f * scale),
                                         engine::MoveBy::create(ballSeconds, {0, -ballHeight})}),
                          RemoveSelf::create()}),
        untilShot);
    AnimationHelper::show(
        {.framePathFormat = "cannon_r/canon_00%02d.png",
         .framesCount = 7,
         .firstFrame = 10,
         .repeats = false,
         .width = 574},
        {.layer = getAnimationLayer(), .position = getMuzzle(ship), .zOrder = balls, .delay = untilSmoke});
    playSoundEffect("vuvuzidodirBonusGame_fire.wav", 0.7f);
    playSoundEffect("vuvuzidodirBonusGame_monkeyShouts.wav", 0.2f);
}

void Scene::showResult(const Node* ship) {
    constexpr float untilHit = 1, tilt = 10;
    constexpr std::uint8_t opacity = 200;
    auto* label =
        createResult(hasSelectedMultiplier() ? "X" + StringUtils::formatRewardValue(getSelectedValue())->getText()
                                             : locator()->getLocalizer()->format("vuvuzidodir_bonus_miss_title"));
    label->setPosition(ship->getPosition());
    label->setRotation(tilt);
    // The fade to 200 is over after 0.3 seconds, before the fade out starts at 0.4, so the two
    // don't fight over the opacity. The label removes itself 1.4 seconds after it appeared.
    label->runDelayedAction(
        Spawn::create({Sequence::create({appear(), engine::FadeOut::create(1), RemoveSelf::create()}),
                       engine::FadeTo::create(0.3f, opacity)}),
        untilHit);
    getAnimationLayer()->addChild(label, texts);
}

void Scene::showReturnFire(const Node* ship) {
    constexpr float untilShot = 2;
    constexpr int reach = 500;
    const Node* cannon = getOwnShipPart(tags::cannon);
    // From -500 to 499 points to the side of the cannon, so the balls don't all come down at the
    // same place.
    const auto aside = static_cast<float>(engine::lrand48() % (2 * reach) - reach);
    Sprite* ball = addBall(ship->getPosition(), ballWidth);
    const float scale = ball->getScale();
    ball->setScale(0.1f);
    // The reverse of fire(): this ball grows as it comes nearer. It starts after 2 seconds, while
    // the ship is still visible, and comes down at 2.4.
    ball->runDelayedAction(
        Sequence::create(
            {SetVisible::create(true),
             Spawn::create({ScaleTo::create(ballSeconds, 0.5f * scale),
                            MoveTo::create(ballSeconds, ship->getPosition() + Point{0, ballHeight})}),
             Spawn::create({ScaleTo::create(ballSeconds, scale),
                            MoveTo::create(ballSeconds, (cannon ? cannon->getPosition() : Point()) + Point{aside, 0})}),
             RemoveSelf::create()}),
        untilShot);
    playSoundEffect("vuvuzidodirBonusGame_shipFiresBack.wav", untilShot);
}

void Scene::showDamage() {
    constexpr float untilHit = 3, untilShaking = 2.5f, width = 320;
    constexpr int repeats = 5;
    // Spreads the starts in ten steps so that the spots don't burn in unison: soon(1) gives 3 to
    // 3.9 seconds, soon(0.5) gives 3 to 3.45.
    const auto soon = [](float most) { return untilHit + most * static_cast<float>(engine::lrand48() % 10) / 10; };
    for (int spot = 0; spot < spotsCount; ++spot) {
        const Node* place = getOwnShipPart(tags::damageSpots + spot);
        if (!place)
            continue;
        AnimationHelper::show(
            {.framePathFormat = "burning_r/ShipSmouldering_00%02d.png",
             .framesCount = 18,
             .repeats = false,
             .times = repeats,
             .width = width},
            {.layer = getShipLayer(), .position = place->getPosition(), .zOrder = films, .delay = soon(1)});
        // Each spot smoulders, but only the even ones, four of eight, also burst into flames.
        if (spot % 2 == 0)
            AnimationHelper::show(
                {.framePathFormat = "fire_r/shipBlastPNGAnim_00%02d.png",
                 .framesCount = 6,
                 .repeats = false,
                 .times = repeats,
                 .width = width},
                {.layer = getShipLayer(), .position = place->getPosition(), .zOrder = films, .delay = soon(0.5f)});
    }
    if (Node* hole = getOwnShipPart(tags::damage + damage))
        hole->runDelayedAction(SetVisible::create(true), untilHit);
    // Each miss uncovers one more picture, and the earlier ones stay. The index stops at 3, the
    // last of the four, so further misses only show that one again.
    damage = std::min(damage + 1, damageCount - 1);
    getShipLayer()->runDelayedAction(Shake::create(1, 5, 1), untilShaking);
    playSoundEffect("vuvuzidodirBonusGame_gettingHitByEnemyShip.wav", untilHit);
    playSoundEffect("vuvuzidodirBonusGame_monkeyAffraid.wav", 3.2f);
}

void Scene::showSelectionResultAnimation() {
    constexpr float untilSinking = 2, untilGone = 3, afterHit = 3, afterMiss = 4;
    // Aim, flight and label use the ship's position as it is now, so it must not sail on during
    // the shot.
    setShipsReady(false);
    EnemyObject* ship = getTarget();
    // Without a ship there is nothing to show, but the round must still be reported as complete,
    // or the game would wait.
    if (!ship)
        return handleAnimatingResultComplete();
    fire(ship);
    showResult(ship);
    if (hasSelectedMultiplier()) {
        // Counts hits only; the congratulations page shows the sum.
        ++shipsDestroyed;
        // The ball lands after 1 second and the label is seen first; the ship sinks at 2 seconds,
        // and the round completes at 3.
        ship->destroy(untilSinking);
        playSoundEffect("vuvuzidodirBonusGame_hitShipAndShipDrowns.wav", untilSinking);
        playSoundEffect("vuvuzidodirBonusGame_monkeyHappy.wav", 2.2f);
        return handleAnimatingResultComplete(afterHit);
    }
    showReturnFire(ship);
    // After a miss the ship vanishes too, once it has fired back, and returns at the start of its
    // line like a sunken one. It doesn't count as destroyed by the player.
    ship->hide(untilGone);
    showDamage();
    // One second later than after a hit, as the damage to the player's ship starts only at about 3
    // seconds.
    handleAnimatingResultComplete(afterMiss);
}
