/*
 * Connects a game's control bar with its delegate: presses go out as calls, and values come in as
 * label texts. Buttons, labels and the delegate may be missing, in which case the step is skipped.
 * Presses take one of two ways: tell() passes them on at once, while tellOnce() also locks the
 * play buttons for a while. Play, starting autoplay, maximum lines and maximum bet share this one
 * lock, so each of them holds back the others.
 */
#include "Classes/Play/Bars/GameControlBarLayer.h"

#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/Action.h"
#include "Engine/Base/Array.h"

using engine::MenuItem;
using engine::Node;
using engine::Object;
using engine::String;

// Builds no controls itself; it only reports to the delegate that the bar is ready.
void GameControlBarLayer::createGUI() {
    if (auto* hearer = getDelegate())
        hearer->didInitializeControlBar();
}

void GameControlBarLayer::deleteGUI() {
    removeAllChildren();
}

// ---- The controls

void GameControlBarLayer::deactivateUIinPayTableMode() {
    // The order matters where both calls touch the same control: deactivateUI() has the last word.
    activateUIRestrictedly();
    deactivateUI();
}

static void show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

void GameControlBarLayer::setPlayButtonVisible(bool visible) {
    // Without the button its title is left as it is, too.
    if (!getPlayButton())
        return;
    show(getPlayButton(), visible);
    show(getPlayButtonTitle(), visible);
}

void GameControlBarLayer::setStopButtonVisible(bool visible) {
    auto* button = getStopButton();
    if (!button)
        return;
    // Showing the button also enables it again after setStopButtonDisabled(), which leaves it
    // visible.
    button->setVisible(visible);
    button->setEnabled(visible);
    show(getStopButtonTitle(), visible);
}

void GameControlBarLayer::setStopButtonDisabled() {
    if (auto* button = getStopButton())
        button->setEnabled(false);
}

// The button is looked up by tag in the menu, itself the child with tag 1. Without that menu the
// call does nothing.
void GameControlBarLayer::setButtonTarget(int tag, Object* target, engine::ObjectSelector selector) {
    constexpr int menuTag = 1;
    const auto* menu = getChildByTag(menuTag);
    if (auto* button = menu ? engine::cast<MenuItem>(menu->getChildByTag(tag)) : nullptr)
        button->setTarget(target, selector);
}

void GameControlBarLayer::setButtonsEnabled(const engine::Array* buttons, bool enabled) {
    for (std::size_t index = 0; buttons && index < buttons->count(); ++index) {
        auto* button = buttons->at<MenuItem>(index);
        if (!button)
            return;
        button->setEnabled(enabled);
    }
}

// ---- The fields

static void write(engine::Label* label, const String* text) {
    if (label)
        label->setString(std::string(TextView(text)));
}

/// Ends what counts there.
static void stopAndWrite(engine::Label* label, const String* text) {
    // A running action could write over the new text with its next step, so it has to stop first.
    // Balance and win need this because they are animated; the other fields are simply written.
    if (label)
        label->stopAllActions();
    write(label, text);
}

void GameControlBarLayer::updateBalance(const String* text) {
    stopAndWrite(balanceLabel, text);
}

void GameControlBarLayer::animateBalance(engine::Action* action) {
    // Without an action this returns early, so an animation that is already running goes on.
    if (!balanceLabel || !action)
        return;
    balanceLabel->stopAllActions();
    balanceLabel->runAction(action);
}

void GameControlBarLayer::updateNumLines(const String* text) {
    write(linesLabel, text);
}

void GameControlBarLayer::updateBet(const String* text) {
    write(betLabel, text);
}

void GameControlBarLayer::updateTotalBet(const String* text) {
    write(totalBetLabel, text);
}

void GameControlBarLayer::updateWin(const String* text) {
    stopAndWrite(winLabel, text);
}

void GameControlBarLayer::animateWin(engine::IntervalAction* action, double) {
    if (!action || !winLabel)
        return;
    // Stops the previous count, so that two actions don't write to the label in turn.
    winLabel->stopAllActions();
    const auto* source = getDataSource();
    if (source && source->isWinLabelAnimationAllowed()) {
        winLabel->runAction(action);
        return;
    }
    // Takes the action to its end in one go: progress 1 is the final state, so the label shows the
    // result without counting. The action needs its target before update() can change anything.
    // This way is also taken when there is no data source.
    action->startWithTarget(winLabel);
    action->update(1);
    action->stop();
}

void GameControlBarLayer::updateAutoPlay(const String* text) {
    write(autoPlayRoundsLabel, text);
}

// ---- The presses

void GameControlBarLayer::tell(Answer answer) const {
    if (auto* hearer = getDelegate())
        (hearer->*answer)();
}

void GameControlBarLayer::tellOnce(Answer answer) {
    if (!playButtonsEnabled)
        return;
    // The lock is set before the delegate is told, so a further press that arrives during its work
    // is already dropped.
    disablePlayButtonsTemporarily();
    tell(answer);
}

// Presses during the delay are dropped, not kept for later. enablePlayButtons() ends the lock
// after getPlayRestrictionDelay().
void GameControlBarLayer::disablePlayButtonsTemporarily() {
    playButtonsEnabled = false;
    scheduleOnce(&GameControlBarLayer::enablePlayButtons, getPlayRestrictionDelay());
}

// Does the same as tellOnce(), but closes the autoplay panel before the delegate hears of it. A
// dropped press leaves the panel open.
void GameControlBarLayer::play(Object*) {
    if (!playButtonsEnabled)
        return;
    disablePlayButtonsTemporarily();
    hideAutoplayPanel();
    tell(&GameControlBarLayerDelegate::play);
}

// Doesn't look at the lock, so a round can be stopped right after play was pressed.
void GameControlBarLayer::stop(Object*) {
    tell(&GameControlBarLayerDelegate::stop);
}

// One button with two meanings: ending autoplay works at once, even during the lock, while
// starting it has to pass the lock.
void GameControlBarLayer::pressAutoPlayStopButton(Object*) {
    if (isAutoplayEnabled())
        tell(&GameControlBarLayerDelegate::autoStop);
    else
        tellOnce(&GameControlBarLayerDelegate::autoPlay);
}

// This button only starts and pressAutoStopButton() only stops; a press that doesn't fit the
// current state has no effect.
void GameControlBarLayer::pressAutoPlayButton(Object*) {
    if (!isAutoplayEnabled())
        tellOnce(&GameControlBarLayerDelegate::autoPlay);
}

void GameControlBarLayer::pressAutoStopButton(Object*) {
    if (isAutoplayEnabled())
        tell(&GameControlBarLayerDelegate::autoStop);
}

void GameControlBarLayer::checkFastPlay(Object*) {
    tell(&GameControlBarLayerDelegate::switchFastPlayMode);
}

// The step buttons for lines, bet and rounds bypass the lock, so quick repeated presses each reach
// the delegate.
void GameControlBarLayer::increaseLines(Object*) {
    tell(&GameControlBarLayerDelegate::increaseLines);
}

void GameControlBarLayer::decreaseLines(Object*) {
    tell(&GameControlBarLayerDelegate::decreaseLines);
}

void GameControlBarLayer::increaseBet(Object*) {
    tell(&GameControlBarLayerDelegate::increaseBet);
}

void GameControlBarLayer::decreaseBet(Object*) {
    tell(&GameControlBarLayerDelegate::decreaseBet);
}

void GameControlBarLayer::switchPayTableVisibility(Object*) {
    tell(&GameControlBarLayerDelegate::switchPayTableVisibility);
}

// Takes the lock as play does, so a play press directly afterwards is dropped until the delay is
// over.
void GameControlBarLayer::pressMaxLinesButton(Object*) {
    tellOnce(&GameControlBarLayerDelegate::pressMaxLinesButton);
}

void GameControlBarLayer::pressMaxBetButton(Object*) {
    tellOnce(&GameControlBarLayerDelegate::pressMaxBetButton);
}

void GameControlBarLayer::increaseAutoPlayRoundsCount(Object*) {
    tell(&GameControlBarLayerDelegate::increaseAutoPlayRoundsCount);
}

void GameControlBarLayer::decreaseAutoPlayRoundsCount(Object*) {
    tell(&GameControlBarLayerDelegate::decreaseAutoPlayRoundsCount);
}
