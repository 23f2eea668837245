/*
 * Plays a bonus round in which the player shoots a ball through candies into one of the baskets. A
 * touch or a click on a candy ends in checkForShoot, which aims the gun, locks it and hands the
 * ball to the field. Each update then moves the field and looks whether the ball has dropped below
 * its nearest basket marker; if so, showHitResult makes the selection and shows the result there.
 * The lock allows one shot at a time: startGameplay opens it, and so does a result that had to be
 * refused.
 */
#include "Classes/Games/ZodirIvez/ZodirIvezBonusSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZodirIvez/SweetsBurst.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Scene = ZodirIvezBonusSceneLayer;

// ---- Pages

namespace tags {
constexpr int firstBasket = 120, baskets = 5;
constexpr int slowMonkey = 160, quickMonkey = 161;
constexpr int candiesMenu = 1, firstCandy = 200, candies = 56;
constexpr int gun = 300;
}  // namespace tags

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(4, 12));
    setGameLayer(addPage(1, 5));
    setGameplayOverlayLayer(addPage(2, 6));
    setAnimationLayer(addPage(3, 7));
    setCongratulationsLayer(addPage(5, 13));
    assignLocalizedStringsToChildLabels();
}

engine::Menu* Scene::getCandiesMenu() const {
    return engine::cast<engine::Menu>(getGameLayer()->getChildByTag(tags::candiesMenu));
}

// Looks the candies up anew on each call. Tags run from 200 to 255, and one without a button is
// skipped, such as a candy that has burst and left the menu.
std::vector<engine::SpriteMenuItem*> Scene::getCandies() const {
    std::vector<engine::SpriteMenuItem*> candies;
    const auto* menu = getCandiesMenu();
    for (int i = 0; menu && i < tags::candies; ++i)
        if (auto* candy = engine::cast<engine::SpriteMenuItem>(menu->getChildByTag(tags::firstCandy + i)))
            candies.push_back(candy);
    return candies;
}

void Scene::initClickListeners() {
    SimpleBaseSelectionBonusSceneLayer::initClickListeners();
    for (auto* candy : getCandies()) {
        candy->setTarget(this, &Scene::gameplayElementClicked);
        candy->setVisible(true);
    }
    // The buttons stay off until startGameplay, so no candy takes a click during the welcome
    // screen.
    enableCandies(false);
}

void Scene::enableCandies(bool enable) {
    if (auto* menu = getCandiesMenu())
        menu->setEnabled(enable);
}

static Point placeOf(const Node* corner) {
    return corner ? corner->getPosition() : Point();
}

// The origin is the bottom left corner. With top left (10, 500), top right (310, 500) and bottom
// left (10, 100), the walls start at (10, 100) and are 300 wide and 400 high. A corner that isn't
// there counts as (0, 0).
engine::Rect Scene::getWalls() const {
    const Point high = placeOf(getTopLeftCorner()), low = placeOf(getBottomLeftCorner());
    return {low, {placeOf(getTopRightCorner()).x - high.x, high.y - low.y}};
}

std::vector<Node*> Scene::getBasketCrossingMarkers() const {
    std::vector<Node*> markers;
    for (int i = 0; i < tags::baskets; ++i)
        if (auto* marker = getBackgroundLayer()->getChildByTag(tags::firstBasket + i))
            markers.push_back(marker);
    return markers;
}

void Scene::onPrepareUIComplete() {
    // The field must be there before scheduleUpdate, because update uses it without a check.
    field = CandyField::create(getAnimationLayer(), getWalls());
    field->createPhysicBodiesForCandies(getCandies());
    // Steps already played are taken off when a bonus is resumed: 5 steps at index 2 leave 3
    // shots. A negative index counts as 0 and leaves all 5.
    remainingShots = getStepsCount() - std::max(0, getStepIndex(getBonusStep()));
    showRemainingShots();
    isGunLocked = true;
    scheduleUpdate();
}

void Scene::onWelcomeScreenShown() {
    constexpr bool forever = true;
    moveBoard(getWelcomeLayer(), "ShowWelcome");
    playSoundEffect("ZodirIvezBonusOpening.wav", 0, forever);
}

void Scene::onWelcomeScreenHidden() {
    constexpr float untilMusic = 0.5f;
    // The opening sound repeats for ever, so it has to be stopped here, and before the next
    // effect, which would otherwise be cut off too.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    playSoundEffect("ZodirIvezBonusStartGame.wav");
    scheduleOnce(&Scene::playBackgroundMusic, untilMusic);
}

void Scene::playBackgroundMusic(float) {
    getBackgroundMusicChannel()->play("ZodirIvezBonusBackgroundMusic.mp3");
}

void Scene::startGameplay() {
    startMonkeysAnimations();
    enableCandies(true);
    isGunLocked = false;
}

void Scene::onCongratulationScreenShown() {
    SimpleBaseSelectionBonusSceneLayer::onCongratulationScreenShown();
    enableCandies(false);
    moveBoard(getCongratulationsLayer(), "ShowSummary");
    // The music may still be waiting for its half second; without this it could start over the
    // summary.
    unschedule(&Scene::playBackgroundMusic);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("ZodirIvezBonusSummary.wav");
}

/// They jump now and then.
void Scene::startMonkeysAnimations() {
    constexpr float height = 100, turn = 3, half = 0.3f;
    // The way down undoes both the move and the turn, so a monkey doesn't drift however often it
    // jumps.
    const auto jump = [&](float side) {
        return Sequence::create(
            {Spawn::create({engine::MoveBy::create(half, {0, height}), engine::RotateBy::create(half, side * turn)}),
             Spawn::create(
                 {engine::MoveBy::create(half, {0, -height}), engine::RotateBy::create(half, -side * turn)})});
    };
    // Adds 0 to 4 seconds to the shortest pause: 3 to 7 for one monkey, 5 to 9 for the other. The
    // number is drawn once, when the sequence is built, so each monkey then keeps its rhythm.
    const auto pause = [](int shortest) {
        return DelayTime::create(static_cast<float>(shortest + static_cast<int>(engine::arc4random() % 5)));
    };
    if (auto* monkey = getBackgroundLayer()->getChildByTag(tags::slowMonkey))
        monkey->runAction(engine::Repeat::create(Sequence::create({jump(1), pause(3)})));
    if (auto* monkey = getBackgroundLayer()->getChildByTag(tags::quickMonkey))
        monkey->runAction(engine::Repeat::create(Sequence::create({pause(5), jump(-1)})));
}

// ---- Shots

void Scene::gameplayElementClicked(engine::Object* candy) {
    checkForShoot(static_cast<Node*>(candy)->getPosition());
}

void Scene::ccTouchEnded(engine::Touch* touch) {
    checkForShoot(getAnimationLayer()->convertTouchToNodeSpace(touch));
}

void Scene::checkForShoot(Point point) {
    if (refusesPicks())
        return;
    auto* gun = getAnimationLayer()->getChildByTag(tags::gun);
    // Without a gun the ball starts where the player touched.
    const Point muzzle = gun ? gun->getPosition() : point;
    // This angle only turns the gun and the label with the shots. The field works out the ball's
    // direction itself, from the same two points.
    const float rotation = calculateFaceRotationAngle(muzzle, point) + 180;
    for (auto* turning : {gun, static_cast<Node*>(getStrikesCountLabel())})
        if (turning)
            turning->setRotation(rotation);
    // Reads the old lock and sets it in one go. While a ball flies, a touch still turns the gun,
    // but gets no further than this and costs no shot.
    if (std::exchange(isGunLocked, true))
        return;
    --remainingShots;
    showRemainingShots();
    field->spawnBallInDirectionToPoint(muzzle, point);
    playSoundEffect("ZodirIvezBonusShot.wav");
}

void Scene::showRemainingShots() {
    setText(getStrikesCountLabel(), String::createWithFormat("%lld", static_cast<long long>(remainingShots)));
}

void Scene::update(float elapsed) {
    // The field moves first, so the basket check sees the ball where it is now.
    field->update(elapsed);
    checkForBallFallIntoBasket();
}

void Scene::checkForBallFallIntoBasket() {
    if (!field->getBall())
        return;
    const Point ball = field->getBall()->getPosition();
    const auto markers = getBasketCrossingMarkers();
    // Markers lie on the background layer and the ball on the animation layer, yet their positions
    // are compared directly, so both layers must share one coordinate space.
    const auto closest = std::min_element(markers.begin(), markers.end(), [&](const Node* one, const Node* other) {
        return one->getPosition().distance(ball) < other->getPosition().distance(ball);
    });
    // The ball is in once it is below the nearest marker: with markers at (100, 50) and (300, 50),
    // a ball at (120, 49) falls into the first. With no markers at all, it ends at once where it
    // is.
    if (closest != markers.end() && ball.y >= (*closest)->getPositionY())
        return;
    field->removeBall();
    showHitResult(closest != markers.end() ? (*closest)->getPosition() : ball);
}

// ---- Results

void Scene::showHitResult(Point basket) {
    if (refusesPicks()) {  // the connection went while the ball flew
        // Gives the shot back: 3 became 2 when it was fired and is 3 again, and the gun is free
        // for another try.
        ++remainingShots;
        isGunLocked = false;
        return showRemainingShots();
    }
    // No button is passed, so the basket has no say in the outcome; it decides only where the
    // result appears. The win is asked for after the selection, because it depends on it.
    handleSelection(nullptr);
    const bool hasWon = hasSelectedMultiplier();
    playSoundEffect(hasWon ? "ZodirIvezBonusWin.wav" : "ZodirIvezBonusLose.wav");
    if (hasWon)
        showFlyingCandiesAnimation(basket);
    // After a win the label waits a second, so that the sweets burst first, and the number handed
    // on below is larger by the same one.
    showResultLabelsAnimation(basket, hasWon ? 1 : 0);
    handleAnimatingResultComplete(hasWon ? 3 : 2);
}

void Scene::showResultLabelsAnimation(Point basket, float delay) {
    showResultLabelAnimation(basket, getSelectedLottery(), delay);
    // What wasn't won appears a second later over the other baskets. Without a bonus step there is
    // only the player's own label.
    const auto* others = getBonusStep() ? searchUnselectedLotteries(getBonusStep()->getOptions()) : nullptr;
    std::size_t next = 0;
    for (const auto* marker : getBasketCrossingMarkers())
        if (marker->getPosition() != basket && others && next < others->count())
            showResultLabelAnimation(marker->getPosition(), others->at<GameLottery>(next++), delay + 1);
}

void Scene::showResultLabelAnimation(Point basket, const GameLottery* option, float delay) {
    constexpr float fade = 0.2f, flight = 1.2f, height = 300, strokePart = 0.06f;
    constexpr int zOrder = 9;
    if (!option)
        return;
    const float size = option->isMultiplier() ? 95 : 90;
    auto* label = engine::Label::create(describeOption(option).c_str(), "BlablaHawk.ttf", size, {450, 550},
                                        engine::HorizontalAlignment::Center, engine::VerticalAlignment::Center);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(basket);
    label->setFillColor({255, 188, 0});
    label->enableStroke(engine::colors::black, size * strokePart);
    // Unseen until the delay is over. Then it fades in for 0.2 seconds and rises for 1.2, fading
    // during the last 0.2, so it is gone 1.4 seconds after the delay.
    label->setOpacity(0);
    getAnimationLayer()->addChild(label, zOrder);
    label->runAction(Sequence::create(
        {DelayTime::create(delay), engine::FadeIn::create(fade),
         Spawn::create({engine::MoveBy::create(flight, {0, height}),
                        Sequence::create({DelayTime::create(flight - fade), engine::FadeOut::create(fade)})}),
         engine::RemoveSelf::create()}));
}

void Scene::showFlyingCandiesAnimation(Point basket) {
    // Longer than the slowest flight: the last sweets wait 0.35 seconds and fly for 0.84, which
    // makes 1.19.
    constexpr float untilAllAreGone = 2;
    const float reach = 0.25f * getAnimationLayer()->getContentSize().height;
    auto* holder = Node::create();
    holder->setPosition(basket);
    // Undoes the layer's vertical scale, so the burst keeps its size whatever that scale is.
    holder->setScale(1 / getAnimationLayer()->getScaleY());
    holder->runDelayedAction(engine::RemoveSelf::create(), untilAllAreGone);
    getAnimationLayer()->addChild(holder);
    const auto start = [&](const std::string& picture, const SweetsBurst& flight) {
        auto* sprite = locator()->getResourceProvider()->createSprite(picture.c_str());
        // Sprites are added at once but start one after another, so each has to be invisible while
        // it waits.
        sprite->setOpacity(0);
        sprite->runDelayedAction(Sequence::create({flight.way, engine::RemoveSelf::create()}), flight.delay);
        holder->addChild(sprite);
        return sprite;
    };
    // Picture and flight use the same remainder by 8, so sweets 3 and 11 look alike and fly as
    // mirror images.
    for (int i = 0; i < SweetsBurst::sweets; ++i)
        start(engine::formatText("zodirivez_bonus_candy_%d.png", i % SweetsBurst::looks),
              SweetsBurst::throwSweet(i, reach));
    for (int i = 0; i < SweetsBurst::stars; ++i)
        start("zodirivez_bonus_star.png", SweetsBurst::throwStar(i, reach));
    for (const float side : {-0.25f, 0.25f}) {
        auto* flash = start("zodirivez_bonus_flare.png", SweetsBurst::flash(4));
        flash->setPositionX(side * reach);
        // The flash grows from nothing; SweetsBurst::flash sets only the scales it grows and
        // shrinks to.
        flash->setScale(0);
    }
}
