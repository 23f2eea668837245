/*
 * Shows the wild cards and winning symbols, picks the win sounds and fades the night background in
 * and out. Symbols are shown by films where there is one, and by blinking otherwise. The win sound
 * is scheduled with a delay and cancelled when a new round starts. Scatters are announced when a
 * reel begins to bounce, so the later announcement lets only wild cards through.
 */
#include "Classes/Games/Zuvude/ZuvudeSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"

using engine::Sprite;
using engine::String;
using Base = MotivationalHintsSceneLayer;
using Scene = ZuvudeSceneLayer;

static constexpr const char* winSounds = "SOUND_GROUP_WINNING_LINES";

// A null name matches nothing; the comparison is exact, including case.
static bool isOneOf(const String* name, std::initializer_list<std::string_view> names) {
    return name && std::find(names.begin(), names.end(), name->getText()) != names.end();
}

// ---- Pandas

engine::Node* Scene::createWildCardAppearedAnimation() {
    // 59 frames at 100 a second last 0.59 seconds, just within the default 0.6 after which the
    // film removes itself. A shorter setting would cut it off.
    constexpr int frames = 59, framesPerSecond = 100;
    const auto* format = getWildAppearingAnimationFrameFormat();
    if (!format)
        return nullptr;
    auto* film = getResourceProvider()->createFilm({.framePathFormat = format,
                                                    .framesCount = frames,
                                                    .framesPerSecond = framesPerSecond,
                                                    .firstFrame = 0,
                                                    .repeats = false});
    film->setSizeScaled(getIconSize());
    film->runDelayedAction(engine::RemoveSelf::create(), getWildAppearingAnimationDuration());
    return film;
}

Scene::RoundActions Scene::getRoundActions() {
    return {{getWildAppearingAnimationActionName()->getText(), [this] {
                 // Reels count from 0, so with five of them the last is 4. Wilds on other reels
                 // cost the round no time.
                 const auto* last = getCoordinates(getWildIconName())->selectAllWhereFirstIs(getReelsCount() - 1);
                 return last->empty() ? 0 : getWildAppearingAnimationDelay();
             }}};
}

// ---- Winning symbols

const String* Scene::getFilmName(const GameLottery* symbol) const {
    // In a scatter round a wild worth 3 plays WildCardX3. The fraction is dropped, so 2.5 gives
    // X2, and anything below 1 keeps the plain picture name, as does a missing symbol.
    const auto* name = getPictureName(symbol);
    const auto multiplier = symbol ? engine::truncated(symbol->getRewardValue()) : 0;
    return getGameplayEngine()->isScatterRound() && getWildIconName()->isEqual(name) && multiplier >= 1
               ? String::createWithFormat("WildCardX%lld", static_cast<long long>(multiplier))
               : name;
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    // A null film means that there is none for this symbol, and its icon blinks instead.
    if (auto* film = createSymbolAnimation(getFilmName(getLotteryFromTheLastLotteriesReceived(reel, row)), false,
                                           getLineDrawerBlinkStayDuration(), 1))
        return film;
    auto* symbol = getIcon(reel, row);
    auto* blink = engine::Sequence::create(
        {engine::SetVisible::create(true), engine::DelayTime::create(getWildAppearingAnimationActionDelay()),
         engine::SetVisible::create(false), engine::DelayTime::create(getWildAppearingAnimationActionDelay())});
    // Two blinks of two delays each take 4 * 0.51 = 2.04 seconds by default.
    symbol->runAction(engine::Repeat::create(blink, 2));
    return symbol;
}

// ---- What a win sounds like

bool Scene::isHighIcon(const String* payRule) const {
    // Medium symbols are ruled out before the base class is asked, so that none of them counts as
    // both.
    return isOneOf(payRule, {"Tiger", "Goldfish"}) || (!isMediumIcon(payRule) && Base::isHighIcon(payRule));
}

bool Scene::isMediumIcon(const String* payRule) const {
    return isOneOf(payRule, {"Teapot", "Lotus Flower"});
}

std::string Scene::getWinSoundWord(const WinningLine* highest) const {
    // Without a wild in the highest line the win sounds low, whatever it is worth.
    if (!highest || !highest->getWithWild())
        return "Low";
    return getGameplayEngine()->isScatterRound() ? "Multiplier" : "Panda";
}

void Scene::animateWinUpdate() {
    const auto* engine = getGameplayEngine();
    // When rounds follow by themselves, the base class handles the update and this class schedules
    // no sound.
    if (engine->isFreeRoundOfAnyKind() || shouldNextRoundBeAnyKindOfFreeOrAutoplayRound())
        return Base::animateWinUpdate();
    animateWinUpdateLater();
    // A mega win gets no sound from here.
    if (engine->hasWon() && !engine->hasGotMegaWin())
        scheduleOnce(&Scene::playWinSound, getUpdateWinDelay());
}

void Scene::playWinSound(float) {
    const auto* engine = getGameplayEngine();
    if (const auto* format = getSoundIconAnimationFormat()) {
        // Winning just the bet is still medium: 10 on a bet of 10 is Medium, 11 is High.
        const bool isHigh = engine->getTotalWinValue() > engine->getTotalBet();
        const String sound(engine::formatText(format->getText(), isHigh ? "High" : "Medium"));
        playSound(&sound, winSounds);
    }
}

// ---- The reels

void Scene::willStartNewRound() {
    // A sound still waiting for its delay would otherwise play into the new round.
    unschedule(&Scene::playWinSound);
    Base::willStartNewRound();
}

void Scene::startGoingCrazyAnimation(int reel) {
    Base::startGoingCrazyAnimation(reel);
    playSound(getSoundGoingCrazyPandaImplementation(), suspenseSounds);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // Names the base class because the override below drops scatters.
    Base::showLotteriesAppearedOnReelAndPlaySound(LotteryKind::Scatter, reel, getSoundScatterIconAppeared());
}

void Scene::showLotteriesAppearedOnReelAndPlaySound(int kind, int reel, const String* sound) {
    if (kind == LotteryKind::WildCard)
        Base::showLotteriesAppearedOnReelAndPlaySound(kind, reel, sound);
}

// ---- Free spins are played at night

void Scene::showBackground(BackgroundType type) {
    constexpr float seconds = 1;
    Base::showBackground(type);
    auto* night = getBackgroundContainerNodeScatter();
    if (!night)
        return;
    // A fade out still running would hide the node at its end, even after a change back to night.
    night->stopAllActions();
    // An earlier fade out may have left it hidden, and a fade in alone would not show it.
    night->setVisible(true);
    if (type == BackgroundType::ScatterRound)
        night->runAction(engine::FadeIn::create(seconds));
    else
        night->runAction(
            engine::Sequence::create({engine::FadeOut::create(seconds), engine::SetVisible::create(false)}));
}

void Scene::showScatterWelcome() {
    animateBackgroundChanging(BackgroundType::ScatterRound);
    Base::showScatterWelcome();
}

void Scene::showFreeRoundsSummary() {
    animateBackgroundChanging(BackgroundType::NormalRound);
    Base::showFreeRoundsSummary();
}
