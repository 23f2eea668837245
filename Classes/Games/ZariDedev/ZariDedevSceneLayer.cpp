/*
 * Adds to the classic slot machine scene a touch-to-pick scatter, a pulsing multiplier in scatter
 * rounds, an animation for winning wild cards, and its own sounds. The wild card animation is a
 * chain: showWildCardAnimation, showColumns, showChase and showCaptions each add nodes to one
 * clipped layer, and playWildCardStage schedules the next stage. The scene reports the animation
 * as finished when the chase begins, so later stages may still be pending when something else
 * starts. For that reason a new round and stopAllAnimations both go through stopWildCardAnimation,
 * which cancels the stages and empties the layer.
 */
#include "Classes/Games/ZariDedev/ZariDedevSceneLayer.h"

#include <algorithm>

#include "Classes/Games/ZariDedev/ZariDedevMegaWinPopup.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RotateBy;
using engine::ScaleBy;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using Base = ClassicSlotMachineSceneLayer;
using Scene = ZariDedevSceneLayer;

// Tags of two children of the info layer, visible only in scatter rounds and hidden again for the
// summary.
static constexpr int multiplierShadow = 20, multiplierGlow = 21;

/// 25 frames a second.
static Film filmOf(const char* frames, int count, bool repeats = false) {
    return {.framePathFormat = frames, .framesCount = count, .framesPerSecond = 25, .repeats = repeats};
}

// ---- Free rounds

void Scene::handleScatter() {
    // The pointer is weak: it reads null before the first use and again once the object is gone,
    // and in both cases a new one is made.
    if (!scatterPick)
        scatterPick =
            ScatterPick::create(this, {.arrow = "zaridedev/common/scatterArrow.png",
                                       .arrowSize = {81, 91},
                                       .arrowAnchor = {0.4f, 0},
                                       .arrowLift = 0.05f,
                                       .arrowLiftAtTop = isTablet() ? 0.05f : -0.1f,
                                       .number = {.fontName = "PFCosmonutPro-Bold.ttf",
                                                  .fontSize = 60,
                                                  .fillColor = {254, 244, 88},
                                                  .stroke = {.enabled = true, .color = {58, 13, 31}, .size = 2}},
                                       .picked = "zaridedev_chooseScatter.wav"});
    // Both callbacks hold the bare scene pointer, so the scene has to outlive the pick. The round
    // goes on through didHandleScatter(), which is called from the second one.
    scatterPick->begin(
        [this](int stage) {
            if (stage == ScatterPick::Rounds)
                setInfoLayerVisible(true);
            setScatterStage(stage);
        },
        [this] { didHandleScatter(); });
}

void Scene::setScatterStage(int stage) const {
    // Any other stage leaves the info layer as it is.
    if (stage != ScatterPick::Rounds && stage != ScatterPick::Done)
        return;
    const bool isPickDue = stage == ScatterPick::Rounds;
    // The two groups of tags exclude each other: at Rounds 8 and 9 show and 1, 2, 5 and 6 are
    // hidden, at Done it is the reverse.
    for (const int tag : {1, 2, 5, 6})
        setChildByTagVisible(getInfoLayer(), tag, !isPickDue);
    for (const int tag : {8, 9})
        setChildByTagVisible(getInfoLayer(), tag, isPickDue);
}

/// Swells and tilts, and comes back.
static engine::Action* pulse(float growth) {
    constexpr float half = 0.3f, tilt = 12;
    // The second half undoes the first without knowing where the node started: 1.3 * (1 / 1.3) = 1
    // and 12 - 12 = 0. The whole takes 0.6 seconds.
    return Sequence::create({Spawn::create({ScaleBy::create(half, growth), RotateBy::create(half, tilt)}),
                             Spawn::create({ScaleBy::create(half, 1 / growth), RotateBy::create(half, -tilt)})});
}

void Scene::didStartFreeRound() {
    constexpr float growth = 1.3f, shadowGrowth = 2.3f, glowGrowth = 3, glowComes = 0.2f, glowGoes = 0.1f;
    Base::didStartFreeRound();
    const bool isScatterRound = getGameplayEngine()->isScatterRound();
    // Set in every free round, so that an ordinary round clears what a scatter round left visible.
    for (const int tag : {multiplierShadow, multiplierGlow})
        setChildByTagVisible(getInfoLayer(), tag, isScatterRound);
    if (!isScatterRound)
        return;
    // The casts give the two pointers one common type, which the braced list needs. Either may be
    // null.
    for (Node* badge : {static_cast<Node*>(getMultiplierBackground()), static_cast<Node*>(getMultiplierLabel())})
        if (badge)
            badge->runAction(pulse(growth));
    if (Node* shadow = getChild(getInfoLayer(), multiplierShadow))
        shadow->runAction(pulse(shadowGrowth));
    if (auto* glow = engine::cast<Sprite>(getChild(getInfoLayer(), multiplierGlow))) {
        glow->setOpacity(0);
        // The glow grows threefold while it fades in for 0.2 seconds, then fades out in 0.1. The
        // last step takes no time and restores the size while nothing is visible; without it the
        // glow would start three times larger in each further round.
        glow->runAction(Sequence::create(
            {Spawn::create({ScaleBy::create(glowComes, glowGrowth), engine::FadeIn::create(glowComes)}),
             engine::FadeOut::create(glowGoes), ScaleBy::create(0, 1 / glowGrowth)}));
    }
    playSound("zaridedev_updateMultiplier.wav");
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    for (const int tag : {multiplierShadow, multiplierGlow})
        setChildByTagVisible(getInfoLayer(), tag, false);
}

// ---- Wild cards that win. The next stage begins when the one before has ended

BaseLayer* Scene::getWildCardAnimationLayer() {
    // Made on first use. The weak pointer does not keep the layer alive, its parent does, and if
    // the parent drops it the next call builds another.
    if (!wildCardAnimationLayer) {
        auto* layer = BaseLayer::create();
        layer->setContentSize(getSlotMachineSize());
        // The stages start their pictures below the reels and push some out at the top; clipping
        // hides whatever is outside.
        layer->setClipsToBounds(true);
        getWildCardHolderLayer()->addChild(layer);
        wildCardAnimationLayer = layer;
    }
    return wildCardAnimationLayer;
}

// Calls `show` once for each winning wild card, not once for each reel, and waits for the longest
// time returned before `next`. A null `next` ends the chain. Every stage reads the coordinates
// anew, so they must stay valid until the last one has begun.
template <class Show>
void Scene::playWildCardStage(Show show, Stage next) {
    float seconds = 0;
    for (const auto& [reel, row] : *getActiveWildCardCoordinates())
        seconds = std::max(seconds, show(reel, row));
    if (next)
        scheduleOnce(next, seconds);
}

void Scene::showWildCardAnimation() {
    // The film's 15 frames at 25 a second last exactly this long.
    constexpr float seconds = 0.6f;
    playSound("zaridedev_wildCard.wav");
    playWildCardStage(
        [this](int reel, int row) {
            // A film that cannot be made is left out, but the time is still returned, so the chain
            // keeps its pace.
            if (Sprite* card = createFilm(filmOf("zaridedev/animation/WildCard/%02d.png", 15), getIconSize())) {
                card->setPosition(getIconPosition(reel, row));
                getWildCardAnimationLayer()->addChild(card);
            }
            return seconds;
        },
        &Scene::showColumns);
}

void Scene::showColumns(float) {
    constexpr float seconds = 0.3f, width = 1.08f, height = 1.1f;
    playWildCardStage(
        [this](int reel, int row) {
            // The column hangs from its top edge. At y = 0 it is entirely below the reels; for a
            // machine 500 high it then rises to 550 and covers everything from 0 up.
            const float top = height * getSlotMachineSize().height, x = getIconPosition(reel, row).x;
            if (Sprite* column = createFilm({.framePathFormat = "zaridedev/common/animation/wild_animation/bg.png"},
                                            {width * getIconSize().width, top})) {
                column->setAnchorPoint(0.5f, 1);
                column->setPosition(x, 0);
                column->runAction(MoveTo::create(seconds, {x, top}));
                getWildCardAnimationLayer()->addChild(column);
            }
            return seconds;
        },
        &Scene::showChase);
}

/// As large as the reel; below it.
Node* Scene::createReelPicture(int reel) const {
    const Size size{getIconSize().width, getSlotMachineSize().height};
    Node* picture = Node::create();
    picture->setContentSize(size);
    // Reels are taken to adjoin without gaps: at an icon width of 100, reel 2 starts at x = 200.
    // The caller has to add the node to a parent.
    picture->setPosition(size.width * static_cast<float>(reel), -size.height);
    return picture;
}

void Scene::showChase(float) {
    // Static, like the table below, so that the lambda can use them without capturing them.
    static constexpr float comes = 0.3f, stays = 0.6f, leaves = 0.3f, scale = 0.9f;
    struct Runner {
        const char* frames;
        int count;
        Size size;
        float height;
    };
    // The heights are shares of the reel: the mouse at 0.75 is ahead of the cat at 0.25, since
    // both run upwards.
    static constexpr Runner runners[] = {{"zaridedev/animation/wild animation/mouse/%02d.png", 4, {72, 139}, 0.75f},
                                         {"zaridedev/animation/wild animation/cat/%02d.png", 7, {145, 317}, 0.25f}};
    playWildCardStage(
        [this](int reel, int) {
            Node* chase = createReelPicture(reel);
            const Size size = chase->getContentSize();
            for (const auto& [frames, count, runnerSize, height] : runners)
                if (Sprite* runner = createFilm({frames, count, 30}, runnerSize * scale)) {
                    runner->setPosition(size.width / 2, height * size.height);
                    chase->addChild(runner);
                }
            const auto moveTo = [&](float seconds, float part) {
                return MoveTo::create(seconds, {chase->getPositionX(), part * size.height});
            };
            // Both runners ride on one node. From one reel height below, it reaches 0 in 0.3
            // seconds, creeps to 0.15 in 0.6, and leaves to 1.15 in 0.3, so showCaptions comes
            // after 1.2 seconds.
            chase->runAction(Sequence::create({moveTo(comes, 0), moveTo(stays, 0.15f), moveTo(leaves, 1.15f)}));
            getWildCardAnimationLayer()->addChild(chase);
            return comes + stays + leaves;
        },
        &Scene::showCaptions);
    // Reported while the chase has only just been set going; the captions follow by schedule.
    didFinishWildCardAnimation();
}

void Scene::showCaptions(float) {
    static constexpr float seconds = 0.2f, height = 0.55f;
    playWildCardStage(
        [this](int reel, int) {
            Node* wild = createReelPicture(reel);
            if (Sprite* caption =
                    createFilm({"zaridedev/animation/wild animation/text/%02d.png", 13, 30}, {151, 483})) {
                caption->setPosition(wild->getContentSize().width / 2, height * wild->getContentSize().height);
                wild->addChild(caption);
            }
            // The caption rises to 0 and stays there with the column until the layer is emptied.
            // Nothing is scheduled after it, so the time returned below has no effect.
            wild->runAction(MoveTo::create(seconds, {wild->getPositionX(), 0}));
            getWildCardAnimationLayer()->addChild(wild);
            return seconds;
        },
        nullptr);
}

void Scene::stopWildCardAnimation() {
    // Cancel first: a stage still scheduled would put new nodes into the emptied layer.
    for (const Stage next : {&Scene::showColumns, &Scene::showChase, &Scene::showCaptions})
        unschedule(next);
    // Asking for the layer creates it if need be, inside the wild card holder, so this is done
    // only when there is a game layer. The layer itself is kept for the next win.
    if (getGameLayer())
        getWildCardAnimationLayer()->removeAllChildren();
}

void Scene::didStartNewRound() {
    // Clears the old columns and captions before the base class begins the round.
    stopWildCardAnimation();
    Base::didStartNewRound();
}

void Scene::stopAllAnimations() {
    Base::stopAllAnimations();
    stopWildCardAnimation();
    stopGoingCrazyAnimation();
}

// ---- The lines of a win

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    playSound(getSoundWin());
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
    // A lone line plays the win sound in iteration 0, while isLineHeard() accepts iteration 1 for
    // it, so the two do not coincide.
    if (iteration == 0 && isSingleWinningLine())
        playSound(getSoundWin());
}

void Scene::showScatterAnimation() {
    Base::showScatterAnimation();
    // Set after the base call, so that these values are the ones that stand.
    setClearSubstratesEnabled(false);
    setHideMistEnabled(false);
}

// ---- Others

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    // Announces the next reel when this one stops. After the last reel the index is one past the
    // end, and willReelGoCrazy() has to cope with it.
    if (isGoingCrazyModeEnabled() && willReelGoCrazy(reel + 1))
        playSound(getSoundGoingCrazy());
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize) {
    // The size of the win is ignored: every win that gets here shows the same popup. Its
    // description is a global constant and outlives the layer.
    return PictureWinPopupLayer::create(zariDedevMegaWinPopup, getGameplayEngine()->getTotalWinValue(),
                                        getConfiguration(), this);
}

void Scene::createGUI() {
    constexpr int behindTheBar = 777;
    Base::createGUI();
    // Null on anything but a tablet, and also when the bar has no sprite with this tag.
    auto* picture = isTablet() ? engine::cast<Sprite>(getChild(getControlBar(), behindTheBar)) : nullptr;
    if (picture)
        picture->setZOrder(-10);
}
