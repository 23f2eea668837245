/*
 * Plays the large egg through a round and animates the small eggs, the wilds and the dragons'
 * fire. A new round hides the multiplier of the round before and sets the egg shaking; when the
 * reels have stopped, the shaking ends and the egg may burst to show a new multiplier. Two flags
 * carry over which multiplier is on the screen, so that the next round plays the hiding that fits.
 * The scatter steps play a sound and go on with the game after a delay.
 */
#include "Classes/Games/DazurevUdu/DazurevUduSceneLayer.h"

#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = HiddenSymbolsSceneLayer;
using Scene = DazurevUduSceneLayer;

static const String wildCard("DazurevUduWildCard");

// ---- The GUI

void Scene::createGUI() {
    Base::createGUI();
    if (auto* button = getExtraReelMultiplierButton())
        button->setTarget(this, &Scene::startExtraReelMultiplierPopupShowingAnimation);
}

// ---- The large egg

void Scene::startBackgroundDragonAnimation() {
    run(getBackgroundDragonHeadCCB(), getBackgroundDragonHeadTimeline());
    run(getBackgroundDragonPawCCB(), getBackgroundDragonPawTimeline());
}

// Bursts the egg and fills one of two labels, "X5" for a multiplier of 5. With a win come sound,
// fire and the coloured animation, without one the gray animation. The flag set at the end is what
// hideMultiplier() goes by in the next round.
void Scene::showMultiplier(int multiplier, bool wins) {
    startEggExplodingAnimation();
    auto* label = wins ? getExtraReelWinMultiplierLabel() : getExtraReelMultiplierLabel();
    if (label)
        label->setString("X" + std::to_string(multiplier));
    // A tablet leaves out the extra multiplier animation during free rounds; a phone plays it in
    // any round.
    const bool hasRoom = !isTablet() || !getGameplayEngine()->isFreeRoundOfAnyKind();
    if (wins) {
        playOwnSound("sound for scatter multiplier win");
        startExtraReelFireAnimation();
        startExtraReelWinMultiplierShowingAnimation();
        if (hasRoom)
            startExtraMultiplierAnimation();
    } else {
        startExtraReelMultiplierShowingAnimation();
        if (hasRoom)
            startExtraMultiplierGrayAnimation();
    }
    (wins ? winMultiplierShown : multiplierShown) = true;
}

void Scene::hideMultiplier() {
    // The exchange reads the flag and clears it in one step, so a multiplier is hidden once. With
    // neither flag set the egg is whole already and goes straight to shaking.
    if (std::exchange(winMultiplierShown, false)) {
        stopExtraReelFireAnimation();
        startExtraReelWinMultiplierHidingAnimation();
    } else if (std::exchange(multiplierShown, false)) {
        startExtraReelMultiplierHidingAnimation();
    } else {
        return startEggShakingAnimation();
    }
    startEggCombiningAnimation();
    // The shaking waits until the egg has been put together, because both timelines run on the
    // same node.
    scheduleOnce(&Scene::startEggShakingAnimation, getEggCombiningAnimationDuration());
}

// ---- A round

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    hideMultiplier();
    stopExtraMultiplierAnimation();
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    Base::doUncommonOperationsAfterSlotMachineStopped();
    // If the reels stop before the egg is whole again, the shaking is still scheduled and would
    // start on an egg that should stand still or has burst.
    unschedule(&Scene::startEggShakingAnimation);
    // This has to come before showMultiplier(): the default timeline runs on the same node as the
    // explosion.
    stopEggShakingAnimation();
    // A round that was given up has left the spin before it.
    const auto* spin = getLastLotteriesReceived()->isEmpty() ? nullptr : getGameplayEngine()->getActiveCallback();
    if (!spin)
        return;
    const bool wins = spin->getWinValue() > 0;
    // A multiplier of 1 changes nothing, so the egg stays closed. A multiplier of 3 without a win
    // is still shown, in its gray form.
    if (spin->getRoundMultiplier() > 1)
        showMultiplier(spin->getRoundMultiplier(), wins);
    if (wins)
        startBackgroundDragonAnimation();
}

// ---- The small eggs

Film Scene::getCoverFilm(Cover cover) const {
    const bool opens = cover == Cover::Opens;
    // Nine frames take 0.45 seconds when the egg opens and 0.15 seconds when it closes.
    return {.framePathFormat = opens ? getEggExplodingFramePathFormat() : getEggCombiningFramePathFormat(),
            .framesCount = 9,
            .framesPerSecond = opens ? 20.0f : 60.0f,
            .repeats = false};
}

engine::Action* Scene::createActionUnderCover(Sprite* symbol, Cover cover) const {
    // The symbol must have its full scale when this is called, since that scale is taken as the
    // whole. With the default coefficient a scale of 1 becomes 0.3 in the egg; an opening symbol
    // is set to 0.3 at once and grows back to 1.
    const float whole = symbol->getScaleX(), inEgg = whole * getIconInitialScaleCoefficient();
    if (cover == Cover::Opens)
        symbol->setScale(inEgg);
    return engine::ScaleTo::create(getIconAnimationDuration(), cover == Cover::Opens ? whole : inEgg);
}

// ---- The win

engine::IntervalAction* Scene::getWildIconAnimationAction(const Sprite* sprite) const {
    // By default one beat is 0.25 seconds of growing to 1.1 times the size, 0.1 of rest and 0.25
    // of shrinking; two beats take 1.2 seconds. The scale is read now, so the sprite should be at
    // rest.
    const float scale = sprite->getScaleX(), duration = getIconAnimationDuration(), rate = getIconAnimationRate();
    auto* grow = engine::ScaleTo::create(duration, scale * getIconAnimationScale());
    auto* shrink = engine::ScaleTo::create(duration, scale);
    return engine::Repeat::create(engine::Sequence::create({engine::Ease::create(grow, engine::easing::out, rate),
                                                            engine::DelayTime::create(getIconAnimationDelay()),
                                                            engine::Ease::create(shrink, engine::easing::in, rate)}),
                                  2);
}

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    Sprite* icon = Base::getFrameAnimationIcon(reel, row);
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (icon && lottery && wildCard.isEqual(lottery->getName()))
        icon->runAction(getWildIconAnimationAction(icon));
    return icon;
}

Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    static const std::map<std::string, const char*, std::less<>> fires{{"DazurevUduIcon4", "OrangeDragonFire"},
                                                                       {"DazurevUduIcon5", "GreenDragonFire"},
                                                                       {"DazurevUduIcon6", "RedDragonFire"},
                                                                       {"DazurevUduIcon7", "GoldenDragonFire"}};
    const auto [reel, row] = cells->current();
    const auto* lottery = getLotteryFromTheLastLotteriesReceived(reel, row);
    // A cell without a lottery or a name counts as one without fire.
    const auto fire = lottery && lottery->getName() ? fires.find(lottery->getName()->getText()) : fires.end();
    if (fire == fires.end())
        return nullptr;
    std::string animation = getIconForegroundFramePathFormat()->getText();
    // Just the folder is filled in here, as in "RedDragonFire/%02d.png". The number's placeholder
    // has to stay for the frames, so the whole string cannot be run through a formatter at this
    // point.
    if (const auto folder = animation.find("%s"); folder != std::string::npos)
        animation.replace(folder, 2, fire->second);
    return makeAnimationWithString(String::create(animation), getIconSize(), getAnimatedIconSize(),
                                   ResourceProvider::repeatForever);
}

// ---- Free rounds

void Scene::showScatterAnimation() {
    playSound(getSoundScatterAnimation(), ownSounds);
    // The game waits here: goOnAfterScatterAnimation() reports the end of the animation when the
    // delay is over.
    scheduleOnce(&Scene::goOnAfterScatterAnimation, getScatterAnimationDelay());
}

void Scene::scatterRoundsInScatterPopupDidClose() {
    playOwnSound("sound for scatter welcome popup close");
    scheduleOnce(&Scene::goOnAfterScatterInScatter, getScatterStartingRoundsDelay());
}
