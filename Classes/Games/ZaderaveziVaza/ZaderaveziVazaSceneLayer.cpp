/*
 * Shows a multiplier bar with seven steps beside the reels and raises it when pots land. The
 * shared symbol bar keeps the count, while the code here draws it: a dark and a lit node for each
 * step, and a label with the number. A pot flies from its cell to its target, which grows for a
 * moment while the step before it goes dark. Tablets use the steps as targets and add a burst and
 * a running light; other devices use the label. The rest clips winning symbols and chooses films
 * and sounds.
 */
#include "Classes/Games/ZaderaveziVaza/ZaderaveziVazaSceneLayer.h"

#include <algorithm>

#include "Classes/Games/Shared/SymbolFlight.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Nodes/ClippingNode.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Text/Label.h"

using engine::DelayTime;
using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Size;
using engine::Sprite;
using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = ZaderaveziVazaSceneLayer;

// The number of places in the bar and also its last step, so loops over the steps run from 1 to 7.
static constexpr int highest = 7;

/// Plays once.
static Film landing(const char* frames, float anchorHeight = 0.5f) {
    // 15 frames at 25 a second last 0.6 seconds.
    return {.framePathFormat = frames,
            .framesCount = 15,
            .framesPerSecond = 25,
            .repeats = false,
            .size = {{230.7f, 153.4f}, {261, 173.5f}},
            .anchor = {{0.5f, anchorHeight}}};
}

Scene::ZaderaveziVazaSceneLayer()
    : bar(addPart<SymbolBar>(*this, SymbolBar::Bar{.symbol = "ZaderaveziVazaIcon4", .places = highest, .atFirst = 1})) {
}

// ---- The bar

namespace tags {
// A step's tag is its base plus the multiplier: 21 to 27 for dark, 31 to 37 for lit. There is room
// for nine steps; a tenth lit one would get 40, the tag of the bar.
constexpr int bar = 40, multiplier = 41, darkSteps = 20, litSteps = 30;
constexpr int besideReels[] = {60, 61, 4};
}  // namespace tags

static constexpr float stepScale = 0.4f, labelScale = 0.5f;

int Scene::readBarCount(bool withThisRound) const {
    return withThisRound ? getGameplayEngine()->getScatterMultiplierForCurrentRound()
                         : getGameplayEngine()->getScatterMultiplier();
}

Node* Scene::getStep(Step look, int multiplier) const {
    // No step exists for 0 or less. fillPlace relies on this when it asks for the step before the
    // first.
    return multiplier > 0
               ? getChild(getInfoLayer(), (look == Step::Lit ? tags::litSteps : tags::darkSteps) + multiplier)
               : nullptr;
}

/// Where the pots fly to.
Node* Scene::getTarget(int multiplier) const {
    return isTablet() ? getStep(Step::Lit, multiplier) : getChild(getInfoLayer(), tags::multiplier);
}

void Scene::setBarVisible(bool visible) {
    for (const int tag : tags::besideReels)
        setChildByTagVisible(getLayerGame(), tag, visible);
    for (const int tag : {tags::bar, tags::multiplier})
        setChildByTagVisible(getInfoLayer(), tag, visible);
}

void Scene::writeMultiplier(int multiplier) {
    if (auto* label = engine::cast<engine::Label>(getChild(getInfoLayer(), tags::multiplier)))
        label->setString("x" + std::to_string(multiplier));
}

void Scene::showBar(int multiplier) {
    setBarVisible(true);
    writeMultiplier(multiplier);
    for (int step = 1; step <= highest; ++step)
        for (const Step look : {Step::Dark, Step::Lit})
            if (Node* node = getStep(look, step)) {
                // A growth or light still running would change scale and visibility again after
                // they are set here.
                node->stopAllActions();
                node->setScale(stepScale);
                // Exactly one of the two looks is visible at each step. For a multiplier of 3,
                // step 3 shows its lit node and the other six their dark ones.
                node->setVisible((step == multiplier) == (look == Step::Lit));
            }
}

void Scene::hideBar() {
    setBarVisible(false);
}

/// Along the bar, before the first round. Answers the seconds.
float Scene::runLight() {
    constexpr float each = 0.2f;
    float seconds = 0;
    for (int step = 1; step <= highest; ++step, seconds += each)
        if (Node* node = getStep(Step::Lit, step)) {
            // Remembered before hiding, so the step that belongs to the current multiplier is lit
            // again at the end.
            const bool stays = node->isVisible();
            node->setVisible(false);
            // Each step waits for its turn, is lit for 0.2 seconds, then waits for the rest. Step
            // 3 goes on at 0.4 and off at 0.6, then waits 0.8 more. All steps thus end together at
            // 1.4 seconds, which is also the answer.
            node->runAction(Sequence::create({DelayTime::create(seconds), SetVisible::create(true),
                                              DelayTime::create(each), SetVisible::create(false),
                                              DelayTime::create((highest - step) * each), SetVisible::create(stays)}));
        }
    return seconds;
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    setInfoLayerVisible(true);
    // The bar has to be shown in its final state before the light runs, as runLight restores the
    // visibility it finds. The base class goes on only when the light is through, or without a
    // delay where there is none.
    showFreeRoundsInfo();
    runDelayedAction(engine::CallClosure::create([this] { Base::scatterRoundsWelcomePopupDidClose(); }),
                     isTablet() ? runLight() : 0);
}

void Scene::didCountBar(int multiplier) {
    setScatterMultiplier(multiplier);
}

// ---- A pot raises the multiplier

void Scene::flyPot(int multiplier, int reel, int row, float delay) {
    constexpr float seconds = 0.5f, scaleAtTheEnd = 0.1f;
    const String name("ZaderaveziVazaIcon4");
    Sprite* pot = getIcon(&name, false, 1);
    pot->setSizeScaled(getIconSize());
    // The number is written by the callback of the flight and not at its start, so the label keeps
    // the old value while the pot is on its way.
    SymbolFlight::start(pot, getInfoLayer(), bar.placeOfCell(getInfoLayer(), reel, row), getTarget(multiplier), seconds,
                        delay, scaleAtTheEnd, [this, multiplier] { writeMultiplier(multiplier); });
    playSound("zaderavezivaza_sfx_Multiplier_Fly.wav", delay);
}

void Scene::burst(const Node* target, float delay) {
    constexpr Size size{680, 680};
    auto* light = getResourceProvider()->createSprite("zaderavezivaza/multiplier/0001.png");
    light->setSizeScaled(size);
    light->setPosition(target->getPosition());
    light->setVisible(false);
    light->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                                       createFilmAction({.framePathFormat = "zaderavezivaza/multiplier/%04d.png",
                                                         .framesCount = 14,
                                                         .framesPerSecond = 15,
                                                         .repeats = false}),
                                       engine::RemoveSelf::create()}));
    // One below its target, so the light shines from behind the step. It is hidden until its delay
    // is over and removes itself after the film.
    getInfoLayer()->addChild(light, target->getZOrder() - 1);
}

float Scene::fillPlace(int multiplier, int reel, int row, float delay) {
    // The hit comes 0.25 seconds after the start, halfway through the pot's flight of 0.5.
    // burstSeconds is the length of the film in burst: 14 frames at 15 a second.
    constexpr float untilHit = 0.25f, untilBurst = 0.15f, burstSeconds = 14 / 15.0f, growing = 0.5f, shrinking = 0.15f;
    flyPot(multiplier, reel, row, delay);
    const float hit = delay + untilHit, usualScale = isTablet() ? stepScale : labelScale;
    Node* target = getTarget(multiplier);
    if (!target)
        return hit;
    if (isTablet())
        burst(target, hit + untilBurst);
    target->runAction(Sequence::create({DelayTime::create(hit), SetVisible::create(true), ScaleTo::create(growing, 1),
                                        ScaleTo::create(shrinking, usualScale)}));
    const auto showLater = [hit](Node* node, bool visible) {
        if (node)
            node->runDelayedAction(SetVisible::create(visible), hit);
    };
    showLater(getStep(Step::Dark, multiplier), false);
    // The step before is switched from lit to dark only when the bar really rises. From 3 to 4,
    // lit 3 goes and dark 3 comes back; when the count is already reached, the step before is dark
    // anyway.
    if (multiplier > bar.getBarCount()) {
        showLater(getStep(Step::Lit, multiplier - 1), false);
        showLater(getStep(Step::Dark, multiplier - 1), true);
    }
    playSound("zaderavezivaza_sfx_Multiplier_Hit.wav", hit);
    // Answers half of the effect's time after the hit, so what follows overlaps its second half.
    // Without a delay this is 0.25 + 0.65 / 2 = 0.575 seconds, and about 1.12 on a tablet, where
    // the burst counts too.
    return hit + (growing + shrinking + (isTablet() ? untilBurst + burstSeconds : 0)) / 2;
}

// ---- Symbols that win

Sprite* Scene::lineDrawerGetIcon(const Pairs* cells, bool animated) {
    const Size window = isTablet() ? Size{174, 164} : Size{160, 150};
    Sprite* icon = Base::lineDrawerGetIcon(cells, animated);
    auto* cell = Sprite::create();
    // The new node takes over the icon's position before the icon is moved to the middle of it. In
    // the other order the position would be lost.
    cell->setPosition(icon->getPosition());
    auto* stencil = engine::ColorLayer::create({255, 255, 255, 255}, window);
    // The layer is drawn from its corner, so it moves back by half its size to centre the window
    // on the icon: by 87 and 82 on a tablet.
    stencil->setPosition(window.width / -2, window.height / -2);
    auto* clip = engine::ClippingNode::create(stencil);
    icon->setPosition(0, 0);
    clip->addChild(icon);
    cell->addChild(clip);
    return cell;
}

Node* Scene::createWildCardAppearedAnimation() {
    return createFilm(landing("zaderavezivaza/wildCardStopping/%04d.png", 0.46f), getIconSize());
}

// ---- What stands around the reels, and sounds

String* Scene::getSoundReelWillBounce(int reel) const {
    // Each reel uses the sound of the next number, up to 5: reel 0 takes 1, and reel 4 takes 5.
    return Base::getSoundReelWillBounce(std::min(reel + 1, 5));
}

void Scene::didHandleFreeRoundsSummary(bool withShareCheckBox) {
    getBackgroundMusicChannel()->stop();
    Base::didHandleFreeRoundsSummary(withShareCheckBox);
}
