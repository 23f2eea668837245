#include "Classes/Games/RuroveVurodi/RuroveVurodiSceneLayer.h"

#include "Classes/Play/Popups/QuietMegaWinPopupLayer.h"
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
constexpr int cowgirl = 3527, winGlow = 1120, tumbleweed = 1245;
}

static Film filmOf(const char* frames, int count, float framesPerSecond = 23) {
    return {.framePathFormat = frames, .framesCount = count, .framesPerSecond = framesPerSecond};
}

static const ClassicSlotMachine west{
    .prefix = "RuroveVurodi",
    .symbols = {{"Icon1"},
                {"Icon2"},
                {"Icon3"},
                {"Icon4"},
                {"Icon5"},
                {"Icon6", filmOf("rurovevurodi/icon6/%04d.png", 60)},
                {"Icon7", filmOf("rurovevurodi/icon7/%04d.png", 60)},
                {"Icon8", filmOf("rurovevurodi/icon8/%04d.png", 86)},
                {"Icon9", filmOf("rurovevurodi/icon9/%04d.png", 60)},
                {"Icon10", filmOf("rurovevurodi/icon10/%04d.png", 60)},
                {"Bonus"},
                {"Scatter"},
                {"WildCard", filmOf("rurovevurodi/iconWild/%04d.png", 39)}},
    .highPayRules = {"Sheriff", "Bank teller", "Black Girl", "Redhead", "Blonde"},
    .position = {{152, 105}, {96, 150}},
    .size = {{830, 459}},
    .margins = {{28, 44}, {28, 44}},
    .bonus = {.win = filmOf("rurovevurodi/iconBonus/%04d.png", 50), .seconds = 3.5f},
    .scatter = {.win = filmOf("rurovevurodi/iconFreeSpins/%04d.png", 19), .seconds = 1.7f},
    .showsFramesWithScatter = true,
    .anticipation = {.stoppingGap = 3.2f,
                     .foreground = filmOf("rurovevurodi/goingCrazy/%04d.png", 13, 15),
                     .foregroundScale = {237.5f / 166, 525.0f / 459},
                     .showsOnFollowingReels = true},
    .lines = {.pictureFormat = "rurovevurodi/lines/%04d.png", .seconds = 1.5f, .hidesSymbolsBelow = true},
    .foreground = {.film = filmOf("rurovevurodi/chain/%04d.png", 47, 30), .size = {{295, 280}}},
    .winValue = {.font = {.fontName = "Brandoll Thunderbirds Are GO!.ttf",
                          .fontSize = 48,
                          .fillColor = {255, 204, 0},
                          .stroke = {.enabled = true, .color = {5, 5, 5}, .size = 1.3f}}},
    .winPopups = {.mega = 2913, .fade = 0},
    .tablet = {.winField = tags::winGlow,
               .winFilm = {.framePathFormat = "rurovevurodi/winGlow/%04d.png",
                           .framesCount = 51,
                           .framesPerSecond = 50,
                           .firstFrame = 0}}};

Scene::RuroveVurodiSceneLayer() : Base(west) {}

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
    lastIdle = (lastIdle + 1 + static_cast<int>(engine::lrand48() % (count - 1))) % count;
    const auto& idle = idles[lastIdle];
    getCowgirl()->runAction(
        Sequence::create({getResourceProvider()->createFilmAction(idle.film), DelayTime::create(idle.rest),
                          CallClosure::create([this] { performCawgirlIdleAnim(); })}));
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
    Film act{"rurovevurodi/win/%04d.png", 30, 25};
    if (type == GirlAnimType::ReelGun) {
        act = {"rurovevurodi/reelGun/%04d.png", 57, 1 / 0.035f};
        playSound(getAudioFileName("sound for cawgirl reelgun"), "SOUND_GROUP_DEFAULT", untilReelGun);
    } else if (type == GirlAnimType::Shooting) {
        act = {"rurovevurodi/shooting/%04d.png", 111, 1 / 0.03f};
        playSound(getAudioFileName("sound for cawgirl shooting"), "SOUND_GROUP_DEFAULT", untilShots);
    }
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
    hit->setVisible(false);
    hit->runAction(Sequence::create(
        {DelayTime::create(untilHit), engine::SetVisible::create(true), getResourceProvider()->createFilmRound(hole)}));
    getShotsLayer()->addChild(hit);
}

void Scene::endShots(float) {
    finishSymbolChanges();
    getShotsLayer()->removeAllChildren();
    didFinishWildCardAnimation();
}

// ---- Wins

String* Scene::getSoundOfLine(const WinningLine* line) const {
    auto* own = line->getPayRule() ? getAudioFileName(("sound for " + line->getPayRule()->getText()).c_str()) : nullptr;
    return own || !line->getWithWild() ? own : getAudioFileName("sound for wild card win");
}

String* Scene::getBonusShareCouponName() const {
    return String::create("RuroveVurodiBonusPublish");
}

String* Scene::getMultipleInARowCouponName() const {
    return String::createWithFormat("RuroveVurodi%dInARowPublish", howMuchInARow());
}

CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind) {
    return QuietMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
