/*
 * Runs one turn from activating a player to the pick and the item thrown into the pot. A turn
 * parks its input delegate in potPicked; touches, a bot's scheduled call or the elapsed timer then
 * lead to handlePotPicking, which stops the clock and answers it. The selected pot, the pick
 * filter and the alert flag are shared between these methods and set afresh when a turn starts.
 * The throwing animation is a separate step with its own delegate, itemFlewToPot.
 */
#include "Classes/Features/SocialCashback/GameTopBar.h"
#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

// Whose turn it is, and which pot he picks.

using engine::Array;
using engine::Ease;
using engine::Node;
using engine::Point;
using Scene = SCMGVurivezuriVavurSceneLayer;
using namespace SCMGVurivezuriVavur;
namespace easing = engine::easing;

// ---- A turn begins

void Scene::waitForPlayerToPickAPot(Player* player, Array*, Optional<float> turnDuration, float maxTurnDuration,
                                    Optional<long long> strategicPlayerId,
                                    AbstractVoidDelegate2<Optional<int>, bool>* input) {
    constexpr double nextFrame = 1.1920929e-07;
    // Without a player there is no turn: the caller gets no pot and autoPlay false at once.
    if (!player)
        return input->execute({}, false);
    potPicked->add(input);
    // Kept for timerElapsed, which has to choose from the same pots if the time runs out.
    pickFilter = strategicPlayerId;
    setSelectedPot(nullptr);
    rewardArrived = cardArrived = wildCardHandled = cardAnimationFinished = false;
    timeAlertShown = false;
    playSoundEffect("SCMG_VurivezuriVavur_player's_turn.wav");

    // Has to come before getActivePlayer, which the lines below and the timer callbacks use to
    // find the bar.
    players->activatePlayer(player->getId());
    if (auto* bar = players->getActivePlayer()) {
        bar->animateAvatar(AvatarAnimationType::Idle, 0);
        bar->setGlowAnimationVisible(true);
        // Starting the turn uses up one extra turn, so 2 left becomes 1; at 0 nothing is taken.
        if (bar->getExtraTurnsLeft() >= 1)
            bar->setExtraTurnsLeft(bar->getExtraTurnsLeft() - 1, true);
        if (topBar)
            topBar->activatePlayer(bar->getPlayerType());
        showPlayerNumber(bar);
    }
    if (player->isBot())
        showMessage(TopBarMessage::PickAPot, getAbbreviatedPlayerName(player));
    else
        writeMessage(locator()->getLocalizer()->format("TopBarMessage_YourTurn"));
    turnTimer->setSecondsLeft(maxTurnDuration);
    turnTimer->setTicking(true);

    // A bot leaves here, before the GUI is enabled for touches. Without a turnDuration its pick
    // still comes through the scheduler, not inside this call.
    if (player->isBot())
        return scheduleOnce(&Scene::simulatePotPicking,
                            turnDuration.hasValue() ? static_cast<double>(turnDuration.value()) : nextFrame);
    setGUIEnabled(true);
    playSoundEffect("SCMG_VurivezuriVavur_voice_YourTurnNow.wav");
}

void Scene::showPlayerNumber(const PlayerBar* bar) {
    enum Tag { Badge = 1, Number = 2 };
    constexpr float growingTime = 0.3f;
    auto* node = getPlayerNumberCCB();
    if (!node)
        return;
    if (auto* badge = engine::cast<engine::Sprite>(node->getChildByTag(Badge)))
        badge->setColor(bar->getPlayerColor());
    if (auto* number = engine::cast<engine::Label>(node->getChildByTag(Number)))
        number->setString(std::to_string(bar->getOrder()).c_str());
    // A badge already on screen just changes colour and number; the growing is for its first
    // appearance.
    if (node->isVisible())
        return;
    // The scale must be read before it is set to 0, as it is the size the badge grows back to.
    const engine::PerAxis size(node->getScaleX(), node->getScaleY());
    node->setScale(0);
    node->setVisible(true);
    node->runAction(Ease::create(engine::ScaleTo::create(growingTime, size), easing::backOut, 1.70158f));
}

// ---- The time runs

void Scene::timerTicked(CompoundTimerWrapper* timer, double secondsLeft) {
    constexpr double hurry = 2;
    // Rounded up, so 1.2 seconds shows as 2 and the label reaches 0 only when no time is left.
    if (getTimerLabel())
        getTimerLabel()->setString(engine::format("%.f", std::ceil(secondsLeft)).c_str());
    auto* bar = players->getActivePlayer();
    if (!bar)
        return;
    bar->updateTimer(secondsLeft, timer->getInitialValue());
    // The alert comes once a turn, on the first tick below 2 seconds; exactly 2 is still too
    // early.
    if (secondsLeft >= hurry || timeAlertShown)
        return;
    timeAlertShown = true;
    if (bar->getPlayer()->isBot())
        showMessage(TopBarMessage::TimeIsRunningOut, getAbbreviatedPlayerName(bar));
    else
        writeMessage(locator()->getLocalizer()->format("TopBarMessage_YourTimeIsRunningOut"));
    playSoundEffect("SCMG_VurivezuriVavur_TurnOverAlert.wav");
}

// Picks for a real player who let the time run out. A bot is left alone, since its pick comes from
// simulatePotPicking.
void Scene::timerElapsed(CompoundTimerWrapper*) {
    const auto* bar = players->getActivePlayer();
    if (!bar || bar->getPlayer()->isBot())
        return;
    // Must come before the GUI is disabled, because onTouchEndedWithCancel does nothing once
    // guiEnabled is false and the pot would stay highlighted.
    onTouchEndedWithCancel(true);
    setGUIEnabled(false);
    if (getTimerLabel())
        getTimerLabel()->setString("0");
    // A random pot among those pickFilter allows. If there is none, the turn is still answered,
    // with no pot and autoPlay true.
    const auto* candidates = getUnpickedPotWrappers(pickFilter);
    const auto* wrapper = candidates ? static_cast<PotWrapper*>(candidates->randomObject()) : nullptr;
    handlePotPicking(wrapper ? Optional<int>(wrapper->getPotId()) : Optional<int>(), true);
}

// Reaching the limit is enough: with a limit of 30, 30 seconds away stops the timer and 29 lets it
// run on.
void Scene::applicationBecameActiveUpdated(engine::Object* secondsAway) {
    const auto* configuration =
        locator()->getControllers()->getSocialCashbackController()->getSocialCashbackConfiguration();
    if (configuration && turnTimer &&
        StringUtils::getInt(secondsAway, 0) >= configuration->getMiniGameLightResumeIntervalSeconds())
        turnTimer->setTicking(false);  // the server will say how the table stands
}

// ---- The pick

void Scene::simulatePotPicking(float) {
    // Names no pot; which one the bot takes is left to whoever listens to potPicked.
    handlePotPicking({}, false);
}

// The way out of a turn for touches, bots and the timer alike. The delegate comes last: a listener
// that starts the next turn at once would otherwise have its timer and GUI switched off again.
void Scene::handlePotPicking(Optional<int> potId, bool autoPlay) {
    turnTimer->setTicking(false);
    setGUIEnabled(false);
    if (topBar)
        topBar->stopAllAnimations();
    potPicked->executeWithClear(potId, autoPlay);
}

// Null means there are no wrappers at all, an empty array that none fits. A filter asks for both
// the player's id and his colour.
Array* Scene::getUnpickedPotWrappers(Optional<long long> filter) const {
    if (!getPotWrappers())
        return nullptr;
    auto* unpicked = Array::create();
    for (auto* wrapper : getPotWrappers()->all<PotWrapper>())
        if (wrapper->isAvailable() &&
            (!filter.hasValue() || (wrapper->getPlayerId() == filter.value() &&
                                    wrapper->getColorType() == players->getPlayerType(filter.value()))))
            unpicked->addObject(wrapper);
    return unpicked;
}

PotWrapper* Scene::getPotWrapper(int potId) const {
    if (getPotWrappers())
        for (auto* wrapper : getPotWrappers()->all<PotWrapper>())
            if (wrapper->getPotId() == potId)
                return wrapper;
    return nullptr;
}

// Where pots overlap, the one earlier in the array wins.
PotWrapper* Scene::getPotWrapperIfContainsTouch(const engine::Touch* touch) const {
    if (getPotWrappers())
        for (auto* wrapper : getPotWrappers()->all<PotWrapper>())
            if (wrapper->isTouchInside(touch))
                return wrapper;
    return nullptr;
}

// Null or a pot already taken clears the selection. The old highlight goes first, so no two pots
// are lit together.
void Scene::selectPot(PotWrapper* wrapper) {
    if (getSelectedPot())
        getSelectedPot()->setHighlighted(false);
    setSelectedPot(wrapper && wrapper->isAvailable() ? wrapper : nullptr);
    if (getSelectedPot())
        getSelectedPot()->setHighlighted(true);
}

bool Scene::ccTouchBegan(engine::Touch* touch) {
    if (canPick())
        selectPot(getPotWrapperIfContainsTouch(touch));
    return true;
}

void Scene::ccTouchMoved(engine::Touch* touch) {
    // Sliding off a pot clears the selection, so lifting the finger there picks nothing. Staying
    // on the same pot changes nothing.
    if (canPick())
        if (auto* wrapper = getPotWrapperIfContainsTouch(touch); !wrapper || wrapper != getSelectedPot())
            selectPot(wrapper);
    BaseSceneLayer::ccTouchMoved(touch);
}

void Scene::ccTouchEnded(engine::Touch*) {
    onTouchEndedWithCancel(false);
}

void Scene::ccTouchCancelled(engine::Touch*) {
    onTouchEndedWithCancel(true);
}

void Scene::onTouchEndedWithCancel(bool cancelled) {
    // Held strongly, because the listeners called by handlePotPicking may replace the selected
    // pot.
    const StrongPointer<PotWrapper> pot = getSelectedPot();
    if (!guiEnabled || !pot || !pot->isAvailable())
        return;
    pot->setHighlighted(false);
    if (cancelled)
        setSelectedPot(nullptr);
    else
        handlePotPicking(pot->getPotId(), false);
}

// ---- The player throws something into the pot

void Scene::showPotPickingAnimation(Player* player, Pot* pot, AbstractVoidDelegate0* done) {
    constexpr float shrinkingTime = 0.2f;
    if (!player || !pot)
        return done->execute();
    // Parked before anything can be found lacking, so the way out without a flight runs done as
    // well.
    itemFlewToPot->add(done);
    const auto* bar = players->getActivePlayer();
    auto* item = bar ? bar->getPlayerItemSprite() : nullptr;
    // Selected by id because a bot's or timed-out pick comes without a touch. An id with no
    // wrapper gives null, and then nothing flies.
    setSelectedPot(getPotWrapper(pot->getId()));
    if (getSelectedPot())
        getSelectedPot()->runAnimation(GamePotAnimationType::Shake);
    playSoundEffect("SCMG_VurivezuriVavur_selecting_pot.wav");
    auto* layer = getAnimationsForegroundLayer();
    auto* flying = item && layer && getSelectedPot() ? CloneUtils::cloneTree(item) : nullptr;
    if (!flying)
        return onPlayerItemFlewToPot();

    layer->addChild(flying);
    const Point start = placeIn(layer, item);
    const Point end = placeIn(layer, getSelectedPot()->getPotCCB());
    // The copy hangs in the layer, not under the bar, so it needs the item's scale as seen in the
    // scene to start at the same size.
    const engine::Size scale = scaleInScene(item);
    flying->setScale(scale.width, scale.height);
    flying->setPosition(start);
    // The copy is made visible first, then flies, shrinks to nothing in 0.2 seconds and reports;
    // its removal comes last.
    flying->runAction(engine::Sequence::create(
        {engine::SetVisible::create(true),
         Ease::create(engine::MoveTo::create(flightTime(start, end), end), easing::inOut, 2),
         Ease::create(engine::ScaleTo::create(shrinkingTime, 0.0f), easing::backIn, 1.70158f),
         engine::CallFunction::create(this, &Scene::onPlayerItemFlewToPot), engine::RemoveSelf::create()}));
}

void Scene::onPlayerItemFlewToPot() {
    itemFlewToPot->executeWithClear();
}
