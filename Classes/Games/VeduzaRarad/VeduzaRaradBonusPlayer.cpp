/*
 * Moves and animates the climbing figure. The node and its physics body hold the true place, while
 * the sprite inside the node only shows the way there. climb() is called for each step of the
 * world and needs the body from setBody(). After finish() the palm no longer changes, and climb()
 * must not be called again.
 */
#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusPlayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Point;
using Player = VeduzaRaradBonusPlayer;

// Tags for the climbing and jumping actions let both run on one sprite and be found or stopped
// separately.
static constexpr int climbing = 1;

Player* Player::create() {
    auto* player = engine::autoreleased(new Player);
    player->sprite = locator()->getResourceProvider()->createSprite("veduzararadBonus/MonkeyClimb/MC0000.png");
    player->addChild(player->sprite);
    return player;
}

void Player::setBody(engine::PhysicsBody* newBody, float newPull) {
    body = newBody;
    pull = newPull;
}

// ---- From palm to palm

int Player::moveLeft(float distance) {
    // At the outermost palm, or after the end, nothing moves and the present palm is returned.
    if (palm > 0 && !hasFinished) {
        --palm;
        jump(-distance);
    }
    return palm;
}

int Player::moveRight(float distance) {
    if (palm < lastPalm && !hasFinished) {
        ++palm;
        jump(distance);
    }
    return palm;
}

/// It is there at once, and is seen on its way.
void Player::jump(float distance) {
    constexpr float seconds = 0.12f;
    constexpr int jumping = 2;
    setPlayerPosition(getPosition() + Point{distance, 0});
    sprite->setFlipX(distance > 0);
    sprite->stopActionByTag(jumping);
    // Shifting the sprite back hides the sudden move of the node. If a jump of 200 is interrupted
    // with the sprite at -100, another to the right starts it at -300, so it glides on from where
    // it was seen.
    sprite->setPosition(sprite->getPosition() - Point{distance, 0});
    sprite->runAction(engine::MoveTo::create(seconds, Point()))->setTag(jumping);
}

void Player::setPlayerPosition(Point place) {
    setPosition(place);
    if (body)
        body->setPosition(place);
}

// ---- Up

void Player::climb(float seconds) {
    constexpr float slow = 8;  // metres a second
    // Starting the film in every step would hold it at its first frame.
    if (!sprite->getActionByTag(climbing))
        sprite
            ->runAction(locator()->getResourceProvider()->createFilmRound(
                {.framePathFormat = "veduzararadBonus/MonkeyClimb/MC%04d.png",
                 .framesCount = 17,
                 .framesPerSecond = 1 / 0.03f,
                 .firstFrame = 0}))
            ->setTag(climbing);
    // The impulse is force times time: a pull of 960 over 1/60 second gives 16. Above the limit
    // there is no push, which keeps the climb from growing ever faster.
    if (std::abs(body->getVelocity().y) < slow)
        body->applyImpulse({0, pull * seconds});
}

void Player::finish() {
    constexpr float lift = 45, seconds = 0.1f;
    constexpr float anchors[] = {0.43f, 0.53f, 0.6f};
    constexpr unsigned rounds = 2;
    hasFinished = true;
    sprite->stopAllActions();
    // An interrupted jump may have left the sprite beside its node.
    sprite->setPosition(0, 0);
    // Each palm has its own horizontal anchor, so palm must stay within 0 to 2.
    sprite->setAnchorPoint(anchors[palm], 0);
    const auto* resources = locator()->getResourceProvider();
    sprite->runAction(engine::MoveBy::create(seconds, {0, lift}));
    sprite->runAction(
        engine::Repeat::create(resources->createFilmRound({.framePathFormat = "veduzararadBonus/MonkeyMoney/MH%04d.png",
                                                           .framesCount = 33,
                                                           .framesPerSecond = 20,
                                                           .firstFrame = 0}),
                               rounds));
    locator()->getAudioEngine()->playSoundEffectGroup("veduzararad_sfx_BonusMonkeyEnd.wav");
}
