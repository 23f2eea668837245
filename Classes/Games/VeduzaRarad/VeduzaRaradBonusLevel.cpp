/*
 * Builds a climbing game from the objects of a tile map and runs it in a physics world. Each frame
 * update() asks the delegate for leave, moves the world on in fixed steps and lets the camera
 * follow the player. step() hands the bodies that the player has begun to touch to touch(), which
 * bursts a banana or ends the game at the crown. The bananas vector lists those still to be
 * caught, and an entry leaves it together with its body.
 */
#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusLevel.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/String.h"

using engine::Node;
using engine::PhysicsBody;
using engine::PhysicsWorld;
using engine::Point;
using engine::Sprite;
using engine::String;
using Level = VeduzaRaradBonusLevel;
using Mobility = PhysicsWorld::Mobility;

static constexpr engine::Point gravity{0, -46.376812f};  // metres a second squared

static bool isTablet() {
    return locator()->getDeviceTypeRulePolicy()->isTablet();
}

// The points per metre must be the same here as in addBody(), or boxes and world would differ in
// scale.
Level::VeduzaRaradBonusLevel(VeduzaRaradBonusLevelDelegate* delegate)
    : delegate(delegate), world(PhysicsWorld::create(gravity, isTablet() ? 64 : 32)) {}

Level* Level::create(const char* map, float velocity, VeduzaRaradBonusLevelDelegate* delegate) {
    auto* level = new Level(delegate);
    return engine::created(level, level->init(map, velocity));
}

bool Level::init(const char* file, float velocity) {
    map = engine::TileMap::create(file);
    if (!map)
        return false;
    addChild(map, 0);
    for (const auto& object : map->getObjects())
        addObject(*object, velocity);
    if (!player) {
        engine::log("Player is null");
        return false;
    }
    // One distance serves for both jumps, so the palms must stand evenly. Without one of these two
    // bananas it is 0, and a jump then changes the palm but not the place.
    const auto *first = findBanana(0, 0), *second = findBanana(0, 1);
    palmDistance = first && second ? second->sprite->getPositionX() - first->sprite->getPositionX() : 0;
    moveCamera(player->getPositionY());
    return true;
}

// ---- What is in the map

static float numberIn(const engine::Dictionary& object, const char* key) {
    const auto* text = object.get<String>(key);
    return text ? text->floatValue() : 0;
}

static Sprite* createSprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

void Level::addObject(const engine::Dictionary& object, float velocity) {
    constexpr int bananaOrder = 10, playerOrder = 11, crownOrder = 12;
    const auto* text = object.get<String>("type");
    const std::string type = text ? text->getText() : "";
    const Point place{numberIn(object, "x"), numberIn(object, "y")};
    // A second "Player" object matches no branch and is ignored.
    if (type == "Player" && !player) {
        constexpr engine::Size wholeJungle{50, 0.4f};  // it reaches the bananas of all palms
        const float pull = isTablet() ? 200 : 800;
        player = VeduzaRaradBonusPlayer::create();
        player->setPosition(place);
        addChild(player, playerOrder);
        // With a velocity of 1.2 the pull is 240 on a tablet and 960 elsewhere.
        player->setBody(addBody(player, wholeJungle, Mobility::Moving), pull * velocity);
    } else if (type == "B1" || type == "B2" || type == "B3") {
        auto* banana = createSprite(("veduzararadBonus/Banana" + type.substr(1) + ".png").c_str());
        banana->setPosition(place);
        addChild(banana, bananaOrder);
        auto* body = addBody(banana, {1, 1}, Mobility::Moving);
        body->setWeightless();
        bananas.push_back(
            {banana, body, static_cast<int>(numberIn(object, "row")), static_cast<int>(numberIn(object, "index"))});
    } else if (type == "End") {
        auto* crown = createSprite("veduzararadBonus/Palm.png");
        crown->setPosition(place);
        addChild(crown, crownOrder);
        addBody(crown, {13, 0.4f}, Mobility::Fixed);
    }
}

/// All weigh a kilogram.
PhysicsBody* Level::addBody(Node* node, engine::Size metres, Mobility mobility) {
    const float pointsPerMetre = isTablet() ? 64 : 32;
    auto* body = world->addBody(node, mobility);
    // Density times area gives the mass: the player's box of 50 by 0.4 metres has 20 square metres
    // and a density of 0.05, which makes 1.
    body->addBox(metres * pointsPerMetre,
                 {.density = 1 / (metres.width * metres.height), .friction = 0.69f, .restitution = 0.1f});
    body->setUpright();
    return body;
}

// The pointer leads into the vector, so it must not be used after a banana is added or erased.
const Level::Banana* Level::findBanana(int row, int index) const {
    const auto found =
        std::ranges::find_if(bananas, [&](const Banana& one) { return one.row == row && one.index == index; });
    return found == bananas.end() ? nullptr : &*found;
}

// ---- The course of the game

void Level::startAt(int row) {
    constexpr float below = 400;
    const auto* banana = findBanana(row, 1);
    if (!banana)
        return;
    // Row 4, for example, puts the player 400 below the middle banana of that row and removes rows
    // 0 to 3. This line comes before the erasing, which would leave the pointer to the banana
    // invalid.
    player->setPlayerPosition(banana->sprite->getPosition() - Point{0, below});
    std::erase_if(bananas, [&](const Banana& one) {
        if (one.row >= row)
            return false;
        world->removeBody(one.body);
        one.sprite->removeFromParent();
        return true;
    });
    moveCamera(player->getPositionY());
}

/// The world goes in even steps, however long a frame takes. Time in which the app stood still is lost.
void Level::update(float elapsed) {
    constexpr float interval = 1 / 60.0f, longestFrame = 0.25f;
    // Returns before the time is added, so waiting leaves nothing to catch up on.
    if (!delegate || !delegate->mayClimb())
        return;
    // A frame of 0.04 seconds makes two steps and leaves about 0.007 for the next frame. The limit
    // of 0.25 allows some fifteen steps at once, and reaching the crown ends the loop early.
    for (accumulated += std::min(elapsed, longestFrame); accumulated > interval && !isComplete; accumulated -= interval)
        step(interval);
    moveCamera(player->getPositionY());
}

void Level::step(float seconds) {
    constexpr int velocityIterations = 8, positionIterations = 1;
    // The contacts are handled after the world has finished its step, because touch() removes
    // bodies from it.
    const auto contacts = world->step(seconds, velocityIterations, positionIterations).begun;
    for (const auto& [one, other] : contacts)
        if (one->getNode() == player || other->getNode() == player)
            touch(one->getNode() == player ? other : one);
    // touch() may just have ended the game, and climb() would then start the climbing film over
    // the final one.
    if (!isComplete)
        player->climb(seconds);
}

void Level::touch(const PhysicsBody* body) {
    // The final film lasts 2 * 33 / 20 = 3.3 seconds, so the summary follows half a second after
    // it.
    constexpr float untilSummary = 3.8f;
    const auto found = std::ranges::find(bananas, body, [](const Banana& one) { return one.body.getObject(); });
    if (found != bananas.end()) {
        // The copy keeps the body and the sprite at hand after the erasing. What is not found
        // among the bananas counts as the crown, so another kind of object with a body would end
        // the game.
        const Banana banana = *found;
        bananas.erase(found);
        burst(banana);
        // The player's box is wide enough to touch the whole row, so the palm decides which banana
        // is reported.
        if (banana.index == player->getCurrentPalmIndex())
            delegate->bananaCaught(banana.row, banana.index);
    } else if (!std::exchange(isComplete, true)) {
        unscheduleUpdate();
        player->finish();
        delegate->crownReached();
        scheduleOnce(&Level::showLevelComplete, untilSummary);
    }
}

void Level::burst(const Banana& banana) {
    constexpr float growing = 0.1f, fading = 0.2f, size = 1.3f;
    // The body goes at once, while the sprite plays for 0.3 seconds more and then removes itself.
    world->removeBody(banana.body);
    banana.sprite->setScale(0);
    banana.sprite->setDisplayFrameName("veduzararadBonus/BananaBoom.png");
    banana.sprite->runAction(engine::Sequence::create(
        {engine::ScaleTo::create(growing, size), engine::FadeOut::create(fading), engine::RemoveSelf::create()}));
}

void Level::showLevelComplete(float) {
    if (delegate)
        delegate->levelCompleted();
}

/// The monkey stays in the middle, but for both ends of its way.
void Level::moveCamera(float height) {
    constexpr float middle = 320;  // of the layout
    // In a map 2000 high, a height of 1000 gives -680 and one of 100 gives 0. The inner maximum
    // keeps the upper bound from falling below the lower one in a map under 640, for which
    // std::clamp would be undefined.
    setPositionY(middle - std::clamp(height, middle, std::max(middle, map->getContentSize().height - middle)));
}
