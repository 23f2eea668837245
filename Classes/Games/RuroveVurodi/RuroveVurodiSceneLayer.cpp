/*
 * Keeps the cowgirl beside the reels moving and lets her shots turn symbols wild. Her idling is a
 * loop of two methods: one waits and calls the other, which plays a film, rests and calls the
 * first again. An act for a spin, a bonus or a scatter breaks that loop and restarts it at its
 * end. For wild cards, hit sprites go into the shots layer while the symbol change is timed beside
 * them, and endShots closes the step.
 */
#include "Classes/Games/RuroveVurodi/RuroveVurodiSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Sequence;
using engine::Sprite;
using engine::String;
using Scene = RuroveVurodiSceneLayer;

namespace tags {
constexpr int cowgirl = 3527, tumbleweed = 1245;
}

Sprite* Scene::getCowgirl() const {
    return engine::cast<Sprite>(getChild(getForegroundLayer(), tags::cowgirl));
}

void Scene::createGUI() {
    Base::createGUI();
    performCawgirlIdleAnim();
}

// ---- The cowgirl

void Scene::performCawgirlIdleAnim() {
    constexpr float least = 3.84f, spread = 7;
    constexpr int steps = 100;
    // Without a cowgirl in the layout the loop never starts, and playCawgirlAnim returns early for
    // the same reason.
    if (Sprite* cowgirl = getCowgirl())
        cowgirl->runAction(Sequence::create({DelayTime::create(least + MathUtils::getRandomFloatNumber(spread, steps)),
                                             CallClosure::create([this] { playCawgirlIdls(); })}));
}

void Scene::playCawgirlIdls() {
    struct Idle {
        Film film;
        float rest;
    };
    static const Idle idles[] = {
        {{.framePathFormat = "rurovevurodi/itsHot/%04d.png", .framesCount = 13, .repeats = false, .times = 4}, 3.6f},
        {{.framePathFormat = "rurovevurodi/standWithGun/%04d.png", .framesCount = 25, .repeats = false}, 7.2f},
        {{.framePathFormat = "rurovevurodi/waiting/%04d.png",
          .framesCount = 13,
          .framesPerSecond = 1 / 0.06f,
          .repeats = false,
          .times = 4},
         3.84f}};
    constexpr int count = std::size(idles), idlesBetween = 4;
    // Steps on by 1 or 2 of the 3 idles, so the result differs from the last one: after idle 1
    // comes 2 (1 + 1) or 0 (1 + 2, wrapped round).
    lastIdle = (lastIdle + 1 + static_cast<int>(engine::lrand48() % (count - 1))) % count;
    const auto& idle = idles[lastIdle];
    getCowgirl()->runAction(
        Sequence::create({getResourceProvider()->createFilmAction(idle.film), DelayTime::create(idle.rest),
                          CallClosure::create([this] { performCawgirlIdleAnim(); })}));
    // The counter is compared before it grows: the values 0 to 3 return here, and 4 lets the
    // tumbleweed roll. So it accompanies each fifth idle, after which the count starts at 0 again.
    if (idlesSinceTumbleweed++ < idlesBetween)
        return;
    playThumbleweedAnim();
    idlesSinceTumbleweed = 0;
}

/// Only tablets have one.
void Scene::playThumbleweedAnim() {
    if (auto* tumbleweed = getChild(getForegroundLayer(), tags::tumbleweed))
        CCBUtils::runTimeline(tumbleweed, "Thumbleweed");
}

void Scene::playCawgirlAnim(GirlAnimType type) {
    constexpr float untilReelGun = 0.3f, untilShots = 0.5f;
    Sprite* cowgirl = getCowgirl();
    if (!cowgirl)
        return;
    // The act for a win, kept unless one of the branches below replaces it. It has 30 frames at 25
    // a second, so 1.2 seconds.
    Film act{"rurovevurodi/win/%04d.png", 30, 25};
    if (type == GirlAnimType::ReelGun) {
        act = {"rurovevurodi/reelGun/%04d.png", 57, 1 / 0.035f};
        playSound(getAudioFileName("sound for cawgirl reelgun"), "SOUND_GROUP_DEFAULT", untilReelGun);
    } else if (type == GirlAnimType::Shooting) {
        act = {"rurovevurodi/shooting/%04d.png", 111, 1 / 0.03f};
        playSound(getAudioFileName("sound for cawgirl shooting"), "SOUND_GROUP_DEFAULT", untilShots);
    }
    // Drops the idle that is running or waiting. Otherwise its callback would still fire during
    // the act, and two idle loops would then run side by side.
    cowgirl->stopAllActions();
    cowgirl->runAction(Sequence::create(
        {getResourceProvider()->createFilmRound(act), CallClosure::create([this] { performCawgirlIdleAnim(); })}));
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    getShotsLayer()->removeAllChildren();
    playCawgirlAnim(GirlAnimType::ReelGun);
}

void Scene::showBonusAnimation() {
    Base::showBonusAnimation();
    playCawgirlAnim(GirlAnimType::Win);
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    playCawgirlAnim(GirlAnimType::Win);
}

// ---- Shots

/// The round waits for them even when there are none.
void Scene::showWildCardAnimation() {
    constexpr float seconds = 1.625f;
    const Pairs* cells = getCoordinates(LotteryKind::Deleted)
                             ->relativeComplementOf(getCoordinates(LotteryKind::Bonus))
                             ->relativeComplementOf(getCoordinates(LotteryKind::Scatter));
    for (const auto& [reel, row] : *cells)
        shoot(reel, row);
    if (cells->hasElements())
        playCawgirlAnim(GirlAnimType::Shooting);
    // The change of symbols and the end of the step share one duration, so both must be altered
    // together.
    changeSymbolsLater(cells, String::create("RuroveVurodiWildCard"), seconds);
    scheduleOnce(&Scene::endShots, seconds);
}

void Scene::shoot(int reel, int row) {
    static const Film hole{
        .framePathFormat = "rurovevurodi/wild/%04d.png", .framesCount = 51, .framesPerSecond = 40, .firstFrame = 0};
    constexpr float untilHit = 0.6f;
    auto* hit = getResourceProvider()->createSprite("rurovevurodi/wild/0000.png");
    hit->setSizeScaled(getIconSize());
    hit->setPosition(getIconPosition(reel, row));
    // Hidden until the bullet lands; the delay in the sequence below runs all the same and then
    // shows the sprite.
    hit->setVisible(false);
    hit->runAction(Sequence::create(
        {DelayTime::create(untilHit), engine::SetVisible::create(true), getResourceProvider()->createFilmRound(hole)}));
    getShotsLayer()->addChild(hit);
}

void Scene::endShots(float) {
    // The symbol changes are completed before the hits above them vanish, and the step is reported
    // as finished last.
    finishSymbolChanges();
    getShotsLayer()->removeAllChildren();
    didFinishWildCardAnimation();
}

// ---- Wins

String* Scene::getSoundOfLine(const WinningLine* line) const {
    auto* own = line->getPayRule() ? getAudioFileName(("sound for " + line->getPayRule()->getText()).c_str()) : nullptr;
    // The sound of the pay rule comes first. The wild card sound is only a fallback for lines with
    // a wild, and a line with neither yields null.
    return own || !line->getWithWild() ? own : getAudioFileName("sound for wild card win");
}

String* Scene::getBonusShareCouponName() const {
    return String::create("RuroveVurodiBonusPublish");
}

String* Scene::getMultipleInARowCouponName() const {
    return String::createWithFormat("RuroveVurodi%dInARowPublish", howMuchInARow());
}
