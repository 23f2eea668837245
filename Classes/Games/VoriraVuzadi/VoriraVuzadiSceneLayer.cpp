/*
 * Adds this game's pictures, sounds and timing to the course that MatrixWinsSceneLayer runs.
 * createGUI finds the nodes for the effects by tag; where one is missing, its effect is skipped
 * and the round goes on. In a win, showLineWin and showItemWin derive the same start from the
 * item's group, so flame, glow and number fit the breaking of the items. For wild cards,
 * animateWildItem collects places which didAnimateWildItems turns into flames and then clears.
 * Bonus and scatter items fly to their catch nodes, and the big animations later report their end
 * through answerLater.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiSceneLayer.h"

#include <numbers>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiItemSprite.h"
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiMegaWinPopup.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Action;
using engine::CallFunction;
using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Scene = VoriraVuzadiSceneLayer;

namespace tags {
// The glow is a child of the control bar, the others are children of the game layer.
constexpr int glow = 703, winLabel = 1565, waiting = 3884, powder = 3885, bonusBanner = 5690, bonusSpinner = 5691,
              scatterBall = 5700, scatterRounds = 5701, flame = 5702, linesOverlay = 15652;
}  // namespace tags

/// In the end the sprite is as it was.
static Action* playFilm(Film film) {
    film.restoresPicture = true;
    return locator()->getResourceProvider()->createFilmRound(film);
}

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(String* name, const Size& cellSize) {
    return VoriraVuzadiItemSprite::createWithName(name, cellSize);
}

Size Scene::getItemsCellSizeFromGameField(const Sprite* field) const {
    const float width = field->getContentSize().width;
    // Both sides come from the field's width, so the cells keep their shape whatever its height: a
    // field 1000 wide has cells of 150.8 by 150.
    return {width * 0.754f / 5, width * 0.75f / 5};
}

Point Scene::getItemsStartPointFromGameField(const Sprite* field, const Size&) const {
    const Size size = field->getContentSize();
    return {size.width * 0.116f, size.height * 0.03f};
}

void Scene::buildInitialMatrixState(bool random) {
    constexpr int dust = 15;
    MatrixWinsSceneLayer::buildInitialMatrixState(random);
    // The dust starts after a fifth of the falling time, sooner in fast play, and takes 15 / 50 =
    // 0.3 seconds. Fades of no duration switch it on and off.
    if (powder)
        powder->runDelayedAction(Sequence::create({FadeTo::create(0, 255), playFilm({"Dust/Dust_%04d.png", dust, 50}),
                                                   FadeTo::create(0, 0)}),
                                 0.2f * getItemsFallingDuration() / getPlayDivisor());
}

float Scene::hideItems(float duration) {
    // showScatterAnimation and showBonusAnimation clear the field through this method too, so the
    // sound belongs to them as well.
    playSound(getItemsFallingSoundName(), "SOUND_GROUP_DEFAULT");
    return MatrixWinsSceneLayer::hideItems(duration);
}

static constexpr float overlayFading = 0.2f;

void Scene::hideAllLines(bool animated) {
    MatrixWinsSceneLayer::hideAllLines(animated);
    // Counterpart of onLinesCountChange, which fades the overlay in. Without animation it is gone
    // at once.
    if (linesOverlay)
        linesOverlay->runAction(FadeTo::create(animated ? overlayFading : 0, 0));
}

void Scene::onLinesCountChange() {
    MatrixWinsSceneLayer::onLinesCountChange();
    if (linesOverlay)
        linesOverlay->runAction(FadeTo::create(overlayFading, 255));
}

// ---- The GUI

template <class T>
static T* findTransparent(const Node* layout, int tag) {
    auto* node = engine::cast<T>(layout->getChildByTag(tag));
    // Hidden by opacity and not by visibility, since the effects bring these nodes back with
    // FadeTo or setOpacity.
    if (node)
        node->setOpacity(0);
    return node;
}

void Scene::createGUI() {
    // The base comes first, because the lookups below need its game layer.
    MatrixWinsSceneLayer::createGUI();
    const Node* layout = getLayerGame();
    winLabelTemplate = engine::cast<Label>(layout->getChildByTag(tags::winLabel));
    waitingSprite = engine::cast<Sprite>(layout->getChildByTag(tags::waiting));
    flameTemplate = engine::cast<Sprite>(layout->getChildByTag(tags::flame));
    linesOverlay = findTransparent<Sprite>(layout, tags::linesOverlay);
    bonusBanner = findTransparent<Sprite>(layout, tags::bonusBanner);
    bonusSpinner = findTransparent<Sprite>(layout, tags::bonusSpinner);
    scatterBall = findTransparent<Sprite>(layout, tags::scatterBall);
    scatterRoundsLabel = findTransparent<Label>(layout, tags::scatterRounds);
    powder = findTransparent<Sprite>(layout, tags::powder);
    glowSprite = getControlBar() ? engine::cast<Sprite>(getControlBar()->getChildByTag(tags::glow)) : nullptr;
    if (glowSprite) {
        // The scale of the layout is kept before it is set to 0; runGlowAnimationAction grows the
        // glow back to it.
        glowScale = glowSprite->getScale();
        glowSprite->setScale(0);
    }
    // Comes last, as the powder has to be found by then or the first fall would have no dust.
    buildInitialMatrixState(true);
}

void Scene::onExit() {
    MatrixWinsSceneLayer::onExit();
    // showBonusAnimation leaves both fully visible at its end, so they are cleared here for the
    // return to the scene.
    for (Sprite* sprite : {bonusBanner.getObject(), bonusSpinner.getObject()})
        if (sprite)
            sprite->setOpacity(0);
}

// ---- The round

void Scene::didStartNewRound() {
    constexpr float untilLightning = 5;
    // Outside fast play one of two tracks is drawn: the remainder is 0 or 1, which gives 1 or 2.
    if (!backgroundMusicUsesStates()) {
        if (isInFastPlay())
            getBackgroundMusicChannel()->play("VoriraVuzadiFreeSpinsBackgroundMusic.mp3");
        else
            getBackgroundMusicChannel()->play(
                engine::formatText("VoriraVuzadiBackgroundMusic%d.mp3", engine::lrand48() % 2 + 1).c_str());
    }
    // A wait of five seconds brings the lightning. stopRoundAnimation and didFailRound cancel it,
    // so a quick answer goes without.
    if (waitingSprite)
        schedule(&Scene::startWaitingAnimation, untilLightning);
    MatrixWinsSceneLayer::didStartNewRound();
}

void Scene::startWaitingAnimation(float) {
    constexpr int lightning = 7;
    playSound("VoriraVuzadiLightning.wav");
    // No null check is needed, since didStartNewRound schedules this just when the sprite exists.
    waitingSprite->runAction(playFilm({"gt_waiting_anim_%04d.png", lightning, 1 / 0.06f}));
}

void Scene::stopRoundAnimation() {
    unschedule(&Scene::startWaitingAnimation);
    MatrixWinsSceneLayer::stopRoundAnimation();
}

// A failed round needs its own unschedule, or the lightning could strike after the failure.
void Scene::didFailRound() {
    unschedule(&Scene::startWaitingAnimation);
    MatrixWinsSceneLayer::didFailRound();
}

void Scene::showFreeRoundsSummary() {
    MatrixWinsSceneLayer::showFreeRoundsSummary();
    playSound("VoriraVuzadiSummaryScreen.wav");
}

// Null for sizes other than Mega, which have no popup of this kind.
BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    return size == WinSize::Mega
               ? PictureWinPopupLayer::create(voriraVuzadiMegaWinPopup, getGameplayEngine()->getTotalWinValue(),
                                              getConfiguration(), this)
               : nullptr;
}

// ---- The lines

static constexpr float untilNextPayRule = 0.5f, breaking = 1.2f;

float Scene::showLineWin(WinningLine* line, int index, const WonItem& first) {
    constexpr float untilFlame = 0.72f, flight = 0.48f, untilGlow = 1.08f, betweenLines = 0.1f;
    // Must stay the same formula as in showItemWin. Group 2 starts after 1 second in normal play,
    // and after half of that with a divisor of 2.
    const float start = untilNextPayRule * static_cast<float>(first.group) / getPlayDivisor();
    // Spreads the numbers of several lines: the line with index 3 comes 0.3 seconds later than the
    // first.
    const float later = betweenLines * static_cast<float>(index);
    playOneOf("VoriraVuzadiWinSound%d.wav", 2, start);
    runGlowAnimationAction(start + untilGlow, breaking + later);
    // The flame arrives at 0.72 + 0.48 = 1.2, just when the items have finished breaking. Both
    // ends are given in world space, as runFlameAction expects.
    if (getControlBar())
        runFlameAction(getGameField()->convertToWorldSpace(getCenter(line)), getControlBar()->getWinLabelPosition(),
                       flight, start + untilFlame);
    showWinValueWithUpdateStep(start + breaking + later, line);
    // The extra time of later lines isn't part of the result.
    return start + breaking;
}

float Scene::showItemWin(const WonItem& won) {
    constexpr float highlight = 0.18f;
    const float start = untilNextPayRule * static_cast<float>(won.group) / getPlayDivisor();
    // The cast relies on createItemSpriteWithName, which makes each item of this class.
    auto* item = static_cast<VoriraVuzadiItemSprite*>(won.item);
    item->highlightBeforeDestruction(start, highlight);
    // Highlight and destruction share the breaking time, 0.18 + 1.02 = 1.2, so the item is removed
    // as its explosion ends.
    item->destroy(start + highlight, breaking - highlight, getPlayDivisor());
    // Lifts the item above its neighbours while it shakes and bursts.
    item->runDelayedAction(ChangeZOrder::createWithDelta(1), start + highlight);
    removeLater(item, start + breaking);
    return start + breaking;
}

void Scene::runGlowAnimationAction(float delay, float duration) {
    constexpr float low = 0.8f;
    // The shares 0.3, 0.2, 0.2 and 0.3 add up to the whole duration: for 1.2 seconds they are
    // 0.36, 0.24, 0.24 and 0.36. The glow ends at scale 0, as createGUI left it.
    if (glowSprite)
        glowSprite->runDelayedAction(
            Sequence::create({ScaleTo::create(0, 0), ScaleTo::create(0.3f * duration, low * glowScale),
                              ScaleTo::create(0.2f * duration, glowScale),
                              ScaleTo::create(0.2f * duration, low * glowScale), ScaleTo::create(0.3f * duration, 0)}),
            delay);
}

void Scene::runFlameAction(Point from, Point to, float duration, float delay) {
    constexpr int flames = 6;
    if (!flameTemplate)
        return;
    const Point way = to - from;
    // Each flight gets its own copy, so several flames can be in the air while the template stays
    // in its place.
    auto* flame = Sprite::createWithFrame(flameTemplate->getDisplayFrame());
    flame->setContentSize(flameTemplate->getContentSize());
    flame->setScale(flameTemplate->getScaleX(), flameTemplate->getScaleY());
    flame->setAnchorPoint(0.5f, 0.5f);
    flame->setOpacity(0);
    // The picture has to point right at 0 degrees. A way of (10, 0) gives 0, and one of (0, 10)
    // gives -90.
    flame->setRotation(std::atan2(-way.y, way.x) * 180 / std::numbers::pi_v<float>);
    flame->setPosition(getLayerGame()->convertToNodeSpace(from));
    getLayerGame()->addChild(flame, flameTemplate->getZOrder());
    // The film repeats until RemoveSelf below takes the whole sprite away; until the delay is over
    // it runs unseen.
    flame->runAction(engine::Repeat::create(playFilm({"Flame/Flame_%04d.png", flames, 1 / 0.03f})));
    flame->runDelayedAction(Sequence::create({FadeTo::create(0, 255),
                                              engine::MoveTo::create(duration, getLayerGame()->convertToNodeSpace(to)),
                                              engine::RemoveSelf::create()}),
                            delay);
}

/// The number falls over before it goes.
void Scene::showWinValueWithUpdateStep(float delay, WinningLine* line) {
    constexpr float rise = 1.2f, untilFall = 0.7f, falling = 0.1f, fading = 0.2f, turn = 45;
    // Stands before the check of the label, so that the win is updated even if no number can be
    // shown.
    winUpdateStepLater(line, delay);
    auto* label = addWinValueLabel(winLabelTemplate, line);
    if (!label)
        return;
    const float width = label->getContentSize().width;
    label->setVisible(true);
    // The label removes itself after 0.7 + 0.2 = 0.9 seconds, so it covers about three quarters of
    // the rise of 1.2.
    label->runDelayedAction(
        Spawn::create({FadeTo::create(0, 255),
                       engine::MoveTo::create(rise, {label->getPositionX(), getGameField()->getPositionY()}),
                       Sequence::create({DelayTime::create(untilFall),
                                         Spawn::create({engine::RotateBy::create(falling, turn),
                                                        engine::MoveBy::create(falling, {width / 12, 0}),
                                                        FadeTo::create(fading, 0)}),
                                         engine::RemoveSelf::create()})}),
        delay);
}

// ---- Wild cards, bonus and scatter

float Scene::animateWildItem(MatrixItemSprite* item, int) {
    // Has to cover both films of the item's animateWild, the longer of which takes 1.25 seconds.
    constexpr float seconds = 1.25f;
    auto& places = item->isWildCard() ? wildPlaces : otherPlaces;
    // Kept in world space and taken before the parent changes, so that both lists can be used
    // together later.
    places.push_back(item->getParent()->convertToWorldSpace(item->getPosition()));
    // A wild card grows beyond its cell, so it moves to the game layer, above the field. Others
    // are just raised among their neighbours.
    if (item->isWildCard())
        changeParentForItem(item, getLayerGame(), getGameField()->getZOrder() + 1);
    else
        item->setZOrder(item->getZOrder() + 1);
    static_cast<VoriraVuzadiItemSprite*>(item)->animateWild();
    removeLater(item, seconds);
    return seconds;
}

float Scene::didAnimateWildItems(const Leftovers& found, float seconds) {
    // Equals 0.31 + 0.1 in the item's animateWild: the flame arrives as the explosion begins. This
    // needs the flights to start together with those animations.
    constexpr float flight = 0.41f;
    constexpr Burst pace{.coming = 0.4f, .staying = 0.3f, .leaving = 0.4f, .fading = 0.4f, .growth = 10};
    // The others are dealt out to the wild cards in turn: with two wild cards, others 0, 2 and 4
    // get their flame from the first, 1 and 3 from the second. The test for empty comes first, or
    // the remainder would divide by zero.
    for (std::size_t other = 0; !wildPlaces.empty() && other < otherPlaces.size(); ++other)
        runFlameAction(wildPlaces[other % wildPlaces.size()], otherPlaces[other], flight, 0);
    // Places left here would send flames to the wrong cells the next time.
    wildPlaces.clear();
    otherPlaces.clear();
    if (found.any())
        playSound("VoriraVuzadiWild.wav");
    auto* label = writeMotivation("VoriraVuzadiMotivationText%d", 6);
    return label ? burst(label, pace, seconds) : seconds;
}

float Scene::flyToCatchNode(MatrixItemSprite* item, Action* first, float flight, const Node* target,
                            engine::CallSelector caught) {
    changeParentForItem(item, getLayerGame(), getGameField()->getZOrder() + 1);
    // Without a target the item stays where it is, but the catch is still reported after the same
    // time. The target's position is used as it is, so its parent must share the game layer's
    // coordinates.
    item->runAction(
        Sequence::create({first, engine::MoveTo::create(flight, target ? target->getPosition() : item->getPosition()),
                          CallFunction::create(this, caught), engine::RemoveSelf::create()}));
    return first->getDuration() + flight;
}

float Scene::animateBonusItem(const SpecialItem& bonus) {
    constexpr float highlight = 0.1f;
    constexpr int frameCount = 65;
    // Several items may be caught together; the sound belongs to the first one.
    if (bonus.place == 0)
        playSound("VoriraVuzadiBonusCatch.wav");
    static_cast<VoriraVuzadiItemSprite*>(bonus.item)->highlightBeforeDestruction(0, highlight);
    // The items set off one after another: place 0 waits 0.15 seconds, place 2 waits 0.25. The
    // film then takes 65 * 0.024 = 1.56.
    auto* turns = Sequence::create({DelayTime::create(highlight + static_cast<float>(bonus.place + 1) / 20),
                                    playFilm({"Bonus/Bonus_%04d.png", frameCount, 1 / 0.024f})});
    return flyToCatchNode(bonus.item, turns, 0.5f / getPlayDivisor(), getBonusCatchNode(), &Scene::catchBonus);
}

float Scene::animateScatterItem(const SpecialItem& scatter) {
    constexpr float highlight = 0.21f, flight = 0.54f;
    if (scatter.place == 0)
        playSound("VoriraVuzadiScatterCatch.wav");
    static_cast<VoriraVuzadiItemSprite*>(scatter.item)->highlightBeforeDestruction(0, highlight);
    // 0.21 + 0.54 = 0.75 seconds, the same for each place and not shortened in fast play.
    return flyToCatchNode(scatter.item, DelayTime::create(highlight), flight, getScatterCatchNode(),
                          &Scene::catchScatter);
}

static void hide(Node* node) {
    // A null node or one without colour gives null here and is left alone.
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(node))
        colored->setOpacity(0);
}

void Scene::showScatterAnimation() {
    constexpr float growth = 0.5f, staying = 2.5f, turn = -90;
    constexpr int ballFrames = 8, rounds = 8;
    // The time until the field is empty; what follows is counted from it.
    const float start = hideItems(getItemsHiddingDuration() / getPlayDivisor());
    itemsAreHidden = true;
    hide(getScatterCatchNode());
    if (scatterBall) {
        // The scale of the layout is read before it is set to 0, because the growth has to end
        // there.
        const engine::PerAxis scale(scatterBall->getScaleX(), scatterBall->getScaleY());
        scatterBall->setScale(0);
        scatterBall->setOpacity(255);
        // 8 rounds of 8 / 20 = 0.4 seconds make 3.2. They begin now and not at the start, while
        // the ball still has scale 0.
        scatterBall->runAction(engine::Repeat::create(playFilm({"Ball/Ball%04d.png", ballFrames, 20}), rounds));
        scatterBall->runDelayedAction(Sequence::create({ScaleTo::create(growth, scale), DelayTime::create(staying),
                                                        FadeTo::create(0, 0), ScaleTo::create(0, scale)}),
                                      start);
    }
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const auto* format = locator()->getLocalizer()->getString("VoriraVuzadiScatterRounds");
    // If the label, the answer of the server or the text is missing, the label stays transparent.
    if (scatterRoundsLabel && spin && format) {
        const engine::PerAxis scale(scatterRoundsLabel->getScaleX(), scatterRoundsLabel->getScaleY());
        scatterRoundsLabel->setString(engine::formatText(format->getText(), spin->getScatterFreeGames()));
        scatterRoundsLabel->setScale(0);
        scatterRoundsLabel->setOpacity(255);
        scatterRoundsLabel->setRotation(turn);
        scatterRoundsLabel->runDelayedAction(
            Sequence::create({Spawn::create({ScaleTo::create(growth, scale), engine::RotateTo::create(growth, 0)}),
                              DelayTime::create(staying), FadeTo::create(0, 0)}),
            start);
    }
    playSound("VoriraVuzadiScatterAnimation.wav", start);
    // 0.5 + 2.5 = 3 seconds after the start, when ball and label disappear. It stands outside the
    // checks, so the round goes on even without these nodes.
    answerLater(start + growth + staying, [this] { didFinishScatterAnimation(); });
}

void Scene::showBonusAnimation() {
    constexpr float growth = 0.5f, untilSpin = 0.45f, fading = 0.05f, spinning = 2.5f, wide = 1.25f,
                    untilShrinking = 2.25f;
    constexpr float turns = 1080;
    const float start = hideItems(getItemsHiddingDuration() / getPlayDivisor());
    itemsAreHidden = true;
    hide(getBonusCatchNode());
    if (bonusBanner) {
        const engine::PerAxis scale(bonusBanner->getScaleX(), bonusBanner->getScaleY());
        bonusBanner->setScale(0);
        // Nothing in this method makes the banner transparent again; onExit does that.
        bonusBanner->setOpacity(255);
        bonusBanner->runDelayedAction(ScaleTo::create(growth, scale), start);
    }
    if (bonusSpinner) {
        const engine::PerAxis scale(bonusSpinner->getScaleX(), bonusSpinner->getScaleY());
        // Starts a quarter larger than laid out and shrinks to its own size from 2.25 to 2.5
        // seconds, while it still turns.
        bonusSpinner->setScale(wide * scale.x, wide * scale.y);
        // Three full turns in 2.5 seconds, as 1080 / 360 = 3.
        bonusSpinner->runDelayedAction(
            Sequence::create({FadeTo::create(fading, 255), engine::RotateBy::create(spinning, turns)}),
            start + untilSpin);
        bonusSpinner->runDelayedAction(ScaleTo::create(growth / 2, scale), start + untilShrinking);
    }
    playSound("VoriraVuzadiBonusAnimation.wav", start);
    // 0.45 + 0.05 + 2.5 = 3 seconds after the start, the moment the spinner stops. Changing one of
    // its times moves this answer too.
    answerLater(start + untilSpin + fading + spinning, [this] { didFinishBonusAnimation(); });
}
