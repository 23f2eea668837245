/*
 * Keeps a chained wild card over the middle of the reels during scatter rounds. The handlers that
 * lead into such rounds go through afterStickyAppear, which starts the flight and calls the base
 * class only when the card has landed. didStartNewRound then spins or hides the card, depending on
 * the last round and the current one. The visibility of the sticky layer is shared state: it tells
 * didStartFreeRound whether the card is already there. The rest adjusts the number films, the font
 * and the tablet's autoplay panel.
 */
#include "Classes/Games/VozevuvAzudo/VozevuvAzudoSceneLayer.h"

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/TurnCamera.h"
#include "Engine/Actions/ValueActions.h"

using engine::Action;
using engine::DelayTime;
using engine::Node;
using engine::ScaleBy;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::TurnCamera;
using Base = ClassicSlotMachineSceneLayer;
using Scene = VozevuvAzudoSceneLayer;

/// Light over a special symbol.
static const Film landed{.framePathFormat = "vozevuvazudo/iconStopping/%04d.png",
                         .framesCount = 15,
                         .framesPerSecond = 25,
                         .firstFrame = 0,
                         .repeats = false};

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// ---- The chained wild card

enum StickyPart { FlyingWild = 1, Chain = 2, StandingWild = 3 };

// Each part has its enum value as its tag, by which showStickyAppear and showStickyRegular find
// it. The standing card has the picture, size and place of the flying one.
void Scene::fillStickyLayer(engine::Layer* layer) {
    const auto add = [&](const char* frame, engine::Size size, StickyPart part) {
        auto* sprite = getResourceProvider()->createSprite(frame);
        sprite->setSizeScaled(size);
        sprite->setPosition(getSlotMachineSize().width / 2, getSlotMachineSize().height / 2);
        layer->addChild(sprite, 0, part);
    };
    add("vozevuvazudo/iconWild/0050.png", {166, 153}, StandingWild);
    add("vozevuvazudo/iconWild/0050.png", {166, 153}, FlyingWild);
    add("vozevuvazudo/chain/0004.png", {192, 185}, Chain);
    layer->setVisible(false);
}

/// Once round its vertical axis for each turn. The wild card speeds up and slows down on its way, the chain doesn't.
static Action* turnRound(StickyPart part, float secondsPerStep, int turns) {
    struct Step {
        float from, by;
    };
    // Each row adds up to a full turn in four steps of equal time: the wild card by 45, 135, 45
    // and 135 degrees, the chain by 90 each time.
    static constexpr Step wild[] = {{0, -45}, {-45, -135}, {-180, -45}, {-225, -135}},
                          chain[] = {{0, 90}, {90, 90}, {180, 90}, {270, 90}};
    engine::Array* steps = engine::Array::create();
    for (int turn = 0; turn < turns; ++turn)
        for (const auto& [from, by] : part == Chain ? chain : wild)
            steps->addObject(
                TurnCamera::create(secondsPerStep, TurnCamera::Axis::Vertical, from, by, part == Chain ? 0.5f : 1));
    return Sequence::create(steps);
}

float Scene::showStickyAppear(bool show) {
    constexpr float large = 5, growing = 0.01f, flight = 0.7f, lastFrames = 0.1f;
    getStickyLayer()->setVisible(show);
    if (!show)
        return 0;
    for (const auto part : {FlyingWild, Chain}) {
        auto* sprite = static_cast<Sprite*>(getStickyLayer()->getChildByTag(part));
        sprite->stopAllActions();
        // Back to the plain size, because an interrupted flight may have left a scale that the
        // ScaleBy pair below would keep.
        sprite->setSizeScaled(part == Chain ? engine::Size{192, 185} : engine::Size{166, 153});
        sprite->setOpacity(0);
        // Five frames at 5 / 0.1 = 50 per second fill the last 0.1 seconds. The wild card has no
        // such film.
        auto* frames = part == Chain
                           ? getResourceProvider()->createFilmRound({"vozevuvazudo/chain/%04d.png", 5, 5 / lastFrames})
                           : nullptr;
        // Eight steps of 0.7 / 8 seconds make two turns during the flight. Meanwhile the part
        // jumps to five times its size and shrinks back.
        sprite->runAction(engine::Spawn::create(
            {turnRound(part, flight / 8, 2),
             Sequence::create({ScaleBy::create(growing, large), ScaleBy::create(flight, 1 / large), frames}),
             engine::FadeIn::create(flight)}));
    }
    // 0.01 + 0.7 + 0.1 = 0.81 seconds, which afterStickyAppear takes as its delay.
    const float seconds = growing + flight + lastFrames;
    auto* standing = getStickyLayer()->getChildByTag(StandingWild);
    // Also drops a delayed appearance from an earlier call, which would show the card too soon.
    standing->stopAllActions();
    standing->setVisible(false);
    standing->runDelayedAction(SetVisible::create(true), seconds);
    playSound("vozevuvazudo_sfx_stickyWild_Fly_To_Middle.wav");
    return seconds;
}

void Scene::showStickyRegular() {
    // Four steps of 0.125 seconds make one turn in half a second. The layer must already be
    // visible from showStickyAppear.
    for (const auto part : {FlyingWild, Chain})
        getStickyLayer()->getChildByTag(part)->runAction(turnRound(part, 0.125f, 1));
    playSound("vozevuvazudo_sfx_stiskyWild_Spin.wav");
}

void Scene::afterStickyAppear(std::function<void()> goOn) {
    runDelayedAction(engine::CallClosure::create(std::move(goOn)), showStickyAppear(true));
}

void Scene::didHandleScatterWelcome() {
    // Naming Base calls its method directly, so the delayed call does not come back to this
    // override and start another flight.
    afterStickyAppear([this] { Base::didHandleScatterWelcome(); });
}

void Scene::didHandleScatterInScatter() {
    afterStickyAppear([this] { Base::didHandleScatterInScatter(); });
}

void Scene::didStartFreeRound() {
    // A visible layer means that the card has already been brought, so it does not fly in twice.
    if (!getGameplayEngine()->isScatterRound() || getStickyLayer()->isVisible())
        return Base::didStartFreeRound();
    afterStickyAppear([this] { Base::didStartFreeRound(); });
}

void Scene::didHandleIncompleteRound(bool skipped) {
    if (skipped || getGameplayEngine()->getCurrentRoundMode() != RoundMode::Scatter)
        return Base::didHandleIncompleteRound(skipped);
    afterStickyAppear([this] { Base::didHandleIncompleteRound(false); });
}

void Scene::handleBeforeFirstCompleteFreeRoundOfAnyKind() {
    if (!getGameplayEngine()->shouldNextRoundBeScatterRound())
        return Base::handleBeforeFirstCompleteFreeRoundOfAnyKind();
    afterStickyAppear([this] { Base::handleBeforeFirstCompleteFreeRoundOfAnyKind(); });
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // After any other round there is nothing to spin or hide: the card for a first scatter round
    // comes from the handlers above.
    if (!getGameplay()->isLastRoundScatter())
        return;
    if (getGameplay()->isCurrentRoundScatter())
        showStickyRegular();
    else
        showStickyAppear(false);
}

void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    if (!visible && getGameLayer())  // none yet while the scene is made
        showStickyAppear(false);
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    constexpr int inItsPlace = 92;
    return {getChild(getForegroundLayer(), inItsPlace), getChild(getControlBar(), inItsPlace)};
}

// ---- The reels

Sprite* Scene::getLine(const WinningLine*) {
    // An empty sprite over the whole reels, so that callers get a node whatever the line is.
    auto* line = Sprite::create();
    line->setPosition(getSlotMachinePosition());
    line->setContentSize(getSlotMachineSize());
    return line;
}

Node* Scene::createWildCardAppearedAnimation() {
    return createFilm(landed, getIconSize());
}

// ---- What stands around them

/// Run along both sides of the reels now and then.
void Scene::showNumbers(const Node* layer, int tag, const char* frames) const {
    constexpr float pause = 12;
    Node* numbers = getChild(layer, tag);
    if (!numbers)
        return;
    // Without this, configuring the layers again would run a second film on the same node.
    numbers->stopAllActions();
    numbers->runAction(getResourceProvider()->createFilmAction(
        {.framePathFormat = frames, .framesCount = 50, .framesPerSecond = 30, .pause = pause}));
}

void Scene::configureLayers() {
    Base::configureLayers();
    showNumbers(getLayerGame(), 231, "vozevuvazudo/backgroundNumberLR/%04d.png");
    showNumbers(getControlBar(), 232, "vozevuvazudo/backgroundNumberRL/%04d.png");
    if (isTablet() && getAutoplayPanel())
        getAutoplayPanel()->setVisible(false);
}

float Scene::getFontModifierForNumberOfDigits(unsigned digits) {
    if (!isTablet() || digits < 3)
        return 1;
    // Four and five digits share 0.6; six and more get 0.5.
    return digits == 3 ? 0.8f : digits <= 5 ? 0.6f : 0.5f;
}

/// Half of a card that turns over: it becomes narrow and goes, or comes when the other one has gone.
static Action* turnCard(bool comes) {
    // The coming card waits 0.125 + 0.01 seconds, just as long as the other takes to go. The
    // factors 0.1 and 10 cancel out, so each card ends at the width it had.
    constexpr float seconds = 0.125f, atOnce = 0.01f, narrow = 0.1f;
    if (comes)
        return Sequence::create({DelayTime::create(seconds + atOnce), ScaleBy::create(atOnce, {narrow, 1}),
                                 SetVisible::create(true), ScaleBy::create(seconds, {1 / narrow, 1})});
    return Sequence::create(
        {ScaleBy::create(seconds, {narrow, 1}), SetVisible::create(false), ScaleBy::create(atOnce, {1 / narrow, 1})});
}

void Scene::setAutoplayPanelVisibility(bool visible) {
    constexpr int menu = 1, opener = 70;
    Base::setAutoplayPanelVisibility(visible);
    if (!isTablet())
        return;
    const Node* bar = getControlBar();
    // Buttons and panel get opposite halves: when the panel comes, the buttons go.
    for (Node* button : {getChild(getChild(bar, menu), opener), getChild(bar, 88), getChild(bar, 89)})
        if (button)
            button->runAction(turnCard(!visible));
    for (Node* panel : {getAutoplayPanel(), getChild(getAutoplayPanel(), menu)})
        if (panel)
            panel->runAction(turnCard(visible));
}
