/*
 * Runs a machine with an extra reel of multipliers behind a door. Taps and swipes on the door ask
 * soldMultiplier to switch the feature on or off, while the methods that begin with MF_ turn its
 * state into timelines, labels and sounds. In each round the extra reel starts shortly after the
 * others and is stopped by a round action, which reveals the multiplier on the label that suits an
 * open or a closed door. extraReelAnimating blocks input while the door moves, and leprechaunShown
 * and openedMultiplierShown remember what has to be undone later.
 */
#include "Classes/Games/RadodovoviDezo/RadodovoviDezoSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Input/Touch.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = HiddenSymbolsSceneLayer;
using Scene = RadodovoviDezoSceneLayer;

static void setMultiplier(engine::Label* label, int multiplier) {
    if (label)
        label->setString("x" + std::to_string(multiplier));
}

Scene::RadodovoviDezoSceneLayer() {
    soldMultiplier = engine::autoreleased(new SoldMultiplier(this, *this));
}

// ---- A round

void Scene::didFinishStartNewRound() {
    constexpr float untilItSpins = 0.33f;
    // The figure of the last win has to leave before the new round gets going.
    hideLeprechaun();
    scheduleOnce(&Scene::startMovingExtraReelMultiplierAnimation, untilItSpins);
    Base::didFinishStartNewRound();
}

void Scene::giveUpRound() {
    // Also cancels a start of the extra reel that is still waiting, so it can't begin to spin in a
    // round that was given up.
    stopExtraReel();
    Base::giveUpRound();
}

Scene::RoundActions Scene::getRoundActions() {
    auto actions = Base::getRoundActions();
    // The action answers the length of the reveal, as stopExtraReel() returns it. Its name comes
    // from the settings and must not be null here.
    actions[getStoppingExtraReelPreCompletionAction()->getText()] = [this] { return stopExtraReel(); };
    return actions;
}

// ---- What spins behind the door

void Scene::updateMultiplierLabelString() {
    Node* const multipliers[] = {getExtraReelMovedMultiplierNode1(), getExtraReelMovedMultiplierNode2(),
                                 getExtraReelMovedMultiplierNode3(), getExtraReelMovedMultiplierNode10()};
    // The remainder by 4 picks one of the nodes: 10 gives 2, the third one. If the scene lacks the
    // chosen node, shown is null and the others are all hidden.
    const Node* shown = multipliers[static_cast<std::size_t>(engine::lrand48()) % std::size(multipliers)];
    for (Node* multiplier : multipliers)
        if (multiplier)
            multiplier->setVisible(multiplier == shown);
}

void Scene::startMovingExtraReelMultiplierAnimation(float) {
    // The timeline calls back to swap the visible multiplier, which gives the impression of a reel
    // with changing values.
    CCBUtils::runTimelineWithCallback(getExtraReelMultiplierCCB(), getMovingExtraReelMultiplierTimeline(), this,
                                      &Scene::updateMultiplierLabelString);
    run(getExtraReelOpenedMultiplierCCB(), getDefaultTimeline());
}

float Scene::stopExtraReel() {
    // A quick stop may come before the 0.33 seconds of didFinishStartNewRound() are over; the
    // pending start would otherwise set the reel moving after its stop.
    unschedule(&Scene::startMovingExtraReelMultiplierAnimation);
    run(getExtraReelMultiplierCCB(), getDefaultTimeline());
    // Just one of the two labels may stay: the other is put to rest or sent away, and the answer
    // is the duration of the one that appears.
    if (isDoorOpen()) {
        run(getExtraReelClosedMultiplierCCB(), getDefaultTimeline());
        return run(getExtraReelOpenedMultiplierCCB(), getShowingExtraReelOpenedMultiplierTimeline());
    }
    run(getExtraReelOpenedMultiplierCCB(), getHidingExtraReelOpenedMultiplierTimeline());
    return run(getExtraReelClosedMultiplierCCB(), getShowingExtraReelClosedMultiplierTimeline());
}

// ---- The multiplier

void Scene::MF_setMultiplierVisible(bool visible, int multiplier) {
    constexpr float untilTheOpenedOneGoes = 0.15f;
    if (visible) {
        // Both labels get the number, since the door may still move before or after the reveal.
        // Showing them is left to stopExtraReel() and to the methods of the door.
        setMultiplier(getExtraReelClosedMultiplierLabel(), multiplier);
        setMultiplier(getExtraReelOpenedMultiplierLabel(), multiplier);
        playOwnSound("sound for multiplier");
    } else {
        run(getExtraReelClosedMultiplierCCB(), getDefaultTimeline());
        // The closed label goes at once, the opened one 0.15 seconds later and with its own
        // timeline.
        scheduleOnce(&Scene::hideOpenedMultiplier, untilTheOpenedOneGoes);
    }
}

void Scene::hideOpenedMultiplier(float) {
    run(getExtraReelOpenedMultiplierCCB(), getHidingExtraReelOpenedMultiplierTimeline());
}

void Scene::showClosedMultiplier(float) {
    run(getExtraReelClosedMultiplierCCB(), getShowingExtraReelClosedMultiplierTimeline());
}

void Scene::MF_setConditionMultiplierVisible(bool visible, int multiplier) {
    // When it hides, the label keeps its old number, so that the text doesn't change while it
    // fades from view.
    if (visible)
        setMultiplier(getExtraReelScatterMultiplierLabel(), multiplier);
    run(getExtraReelScatterMultiplierCCB(),
        visible ? getShowingExtraReelScatterMultiplierTimeline() : getHidingExtraReelScatterMultiplierTimeline());
}

// ---- The door

void Scene::moveDoor(const String* timeline, const char* sound) {
    run(getExtraReelDoorCCB(), timeline);
    // Set for as long as the door moves: taps, swipes and the popup are ignored meanwhile, so a
    // second switch can't cut into the first.
    extraReelAnimating = true;
    scheduleOnce(&Scene::didMoveDoor, getExtraReelAnimationDelay());
    playOwnSound(sound);
}

void Scene::MF_showActivationAnimation(bool byPlayer) {
    // A closing door may have left this call pending. Without the cancellation the closed label
    // would turn up on a door that has just opened.
    unschedule(&Scene::showClosedMultiplier);
    run(getExtraReelClosedMultiplierCCB(), getDefaultTimeline());
    if (byPlayer)
        run(getExtraReelOpenedMultiplierCCB(), getShowingExtraReelOpenedMultiplierTimeline());
    else
        run(getExtraReelHaloCCB(), getShowingExtraReelHaloTimeline());
    // Once the player has opened the door, an activation by other means doesn't clear this;
    // MF_showDeactivationAnimation() does.
    openedMultiplierShown = openedMultiplierShown || byPlayer;
    moveDoor(getOpeningExtraReelDoorTimeline(), "sound for multiplier on");
}

void Scene::MF_showDeactivationAnimation() {
    // The closed label comes back if the player's activation had replaced it, and it waits as long
    // as the door takes to shut.
    if (std::exchange(openedMultiplierShown, false))
        scheduleOnce(&Scene::showClosedMultiplier, getExtraReelAnimationDelay());
    moveDoor(getClosingExtraReelDoorTimeline(), "sound for multiplier off");
}

// ---- Touches

bool Scene::ccTouchBegan(engine::Touch* touch) {
    // Remembered so that ccTouchEnded() accepts a tap from the same touch alone; a swipe over the
    // door clears it.
    currentTouch = touch;
    return Base::ccTouchBegan(touch);
}

void Scene::ccTouchEnded(engine::Touch* touch) {
    const auto isOn = [touch](const Node* button) { return button && button->isTouchInside(touch); };
    if (touch != currentTouch.getObject() || extraReelAnimating || isPayTableVisible())
        return;
    // The areas are tried in order and the first one hit takes the tap, even if the door is
    // already in the wanted state and nothing happens.
    if (isOn(getExtraReelOpenDoorButton())) {
        if (!isDoorOpen())
            soldMultiplier->MF_Activate();
    } else if (isOn(getExtraReelCloseDoorButton())) {
        if (isDoorOpen())
            soldMultiplier->MF_Deactivate();
    } else if (isOn(getExtraReelMultiplierButton())) {
        // The override below checks again that the door is closed, so an open door doesn't bring
        // up the popup.
        startExtraReelMultiplierPopupShowingAnimation();
    }
}

void Scene::layerWasSwiped(Direction direction, engine::Touch* touch) {
    const Node* door = getExtraReelDoorCCB();
    // Swipes that don't end on the door keep their usual meaning in the base class.
    if (!door || !door->isTouchInside(touch))
        return Base::layerWasSwiped(direction, touch);
    currentTouch = nullptr;  // no tap any more
    if (extraReelAnimating || isPayTableVisible())
        return;
    // Right opens and left closes. A swipe towards the state the door is in already has no effect.
    if (direction == Direction::Right && !isDoorOpen())
        soldMultiplier->MF_Activate();
    else if (direction == Direction::Left && isDoorOpen())
        soldMultiplier->MF_Deactivate();
}

void Scene::startExtraReelMultiplierPopupShowingAnimation(engine::Object* sender) {
    // Guards calls from elsewhere too, such as a button that passes itself as sender, and not just
    // the taps handled above.
    if (!extraReelAnimating && !isDoorOpen())
        Base::startExtraReelMultiplierPopupShowingAnimation(sender);
}

void Scene::activateUI() {
    Base::activateUI();
    // The gray arrow stands for a door that can't be used, so it's seen while the controls are
    // off.
    if (Node* arrow = getExtraReelDoorGrayArrowSprite())
        arrow->setVisible(false);
}

void Scene::deactivateUI() {
    Base::deactivateUI();
    if (Node* arrow = getExtraReelDoorGrayArrowSprite())
        arrow->setVisible(true);
}

// ---- What it costs

void Scene::MF_setFeatureCostVisible(bool visible) {
    run(getExtraReelBetCCB(), visible ? getShowingExtraReelBetTimeline() : getHidingExtraReelBetTimeline());
}

void Scene::MF_updateFeatureCostValue(long long cost) {
    const auto* text = StringUtils::formatAmount(cost, {.maxLength = getMaxLengthForTotalBet()});
    if (getExtraReelBetLabel())
        getExtraReelBetLabel()->setString(text->getText());
}

// ---- The leprechaun

void Scene::animateWinUpdate() {
    Base::animateWinUpdate();
    // A multiplier of 1 leaves a win as it is, so the figure comes from 2 upwards, and just when
    // the player switched the feature on.
    if (!getGameplayEngine()->MF_isActivatedByPlayer() || getGameplayEngine()->MF_getMultiplier() < 2)
        return;
    run(getLeprechaunCCB(), getShowingLeprechaunTimeline());
    run(getLeprechaunParticlesCCB(), getShowingLeprechaunParticlesTimeline());
    leprechaunShown = true;
    playOwnSound("sound for multiplier leprechaun");
}

void Scene::hideLeprechaun() {
    // Each new round calls this, but the timeline of leaving makes sense only after an entrance.
    // The exchange also keeps it from running twice.
    if (!std::exchange(leprechaunShown, false))
        return;
    run(getLeprechaunCCB(), getHidingLeprechaunTimeline());
    run(getLeprechaunParticlesCCB(), getDefaultTimeline());
}

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    // The figure would otherwise stand in front of the open pay table; it returns when the table
    // closes.
    if (getGameplayEngine()->MF_isActivatedByPlayer() && getLeprechaunCCB())
        getLeprechaunCCB()->setVisible(!visible);
}

// ---- The boxes

Film Scene::getCoverFilm(Cover cover) const {
    // 21 frames at 21 frames per second make a cover of one second, played once.
    return {.framePathFormat = cover == Cover::Opens ? getMysteryBoxExplodingFramePathFormat()
                                                     : getMysteryBoxCombiningFramePathFormat(),
            .framesCount = 21,
            .framesPerSecond = 21,
            .repeats = false};
}

engine::Action* Scene::createActionUnderCover(Sprite*, Cover cover) const {
    const bool opens = cover == Cover::Opens;
    // An opening box hides the symbol for 0.5 seconds, half of the cover film, and then reveals
    // it. In the other case the symbol stays for 0.3 seconds and then vanishes under the cover.
    return engine::Sequence::create({engine::SetVisible::create(!opens), engine::DelayTime::create(opens ? 0.5f : 0.3f),
                                     engine::SetVisible::create(opens)});
}

// ---- The look of wins and of free rounds

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const bool isWild = getCoordinates(LotteryKind::WildCard)->contains(reel, row);
    // Wild symbols get a film timed by the blinking of the line drawer. Other symbols, and wild
    // ones for which no film can be made, use the icon of the base class.
    auto* film =
        isWild ? createSymbolAnimation(symbol->getName(), false, getLineDrawerWildBlinkStayDuration(), 1) : nullptr;
    return film ? film : Base::getFrameAnimationIcon(reel, row);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    const String diamond("Diamond");
    // Lines of diamonds borrow the sound of the clover. Without a format for sounds there is
    // nothing to put the name into, so the base class decides.
    if (!diamond.isEqual(line->getPayRule()) || !getSoundIconAnimationFormat())
        return Base::getSoundOfLine(line);
    return String::create(engine::formatText(getSoundIconAnimationFormat()->getText(), "Clover"));
}

Node* Scene::lazyBackgroundNode() const {
    return findNode<Node>(getLayerGame(), "LayerGame", "SlotMachine", "BackgroundCCB");
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    Base::scatterRoundsWelcomePopupDidClose();
    // A multiplier below 2 adds nothing worth announcing, so the ticker stays away.
    if (getGameplayEngine()->MF_getConditionalMultiplier() >= 2)
        showPublishTicker("ExtraMultiplier", getGameplayEngine()->getWinValue());
}
