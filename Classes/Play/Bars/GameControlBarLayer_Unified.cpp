/*
 * Builds a control bar from a configured skin and runs its win field as a small state machine. The
 * skin chosen in init decides which configuration createGUI reads; createGUI lays out the nodes,
 * lets the tablet's bar build on them, then adds the win field controller and the spin button.
 * Whether a button works depends on controlEnabled, and for the bet buttons also on the bet
 * limits. A win enters through animateWin, which picks the state and its timeline and hands the
 * counting action to winField.
 */
#include "Classes/Play/Bars/GameControlBarLayer_Unified.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::ControlButton;
using engine::Node;
using engine::Point;
using engine::String;
using Bar = GameControlBarLayer_Unified;
using State = GameControlBarWinState;

/// What all skins share.
static AppConfiguration* barSettings() {
    // Settings common to the skins, such as the adjustment timeline, lie at this level; the skins
    // themselves are entries of UnifiedBarSkins below it.
    return locator()->getGUIConfiguration()->getSubConfiguration("Game", "ControlBar");
}

bool Bar::isSkinAvailable(const String* name) {
    const auto* skins = barSettings()->findDictionary("UnifiedBarSkins");
    // A missing name, a missing skin dictionary and an unknown name all end in the log line and
    // false.
    if (!StringUtils::isStringEmpty(name) && skins && skins->objectForKey(name->getText()))
        return true;
    engine::log("Err: Skin name don't found: <%s>", name ? name->getCString() : "");
    return false;
}

bool Bar::init(const char* skin) {
    if (!GameControlBarLayer_Tablet::init())
        return false;
    skinName = String::create(skin ? skin : "");
    // The default name is taken without a second check, so a wrong default isn't noticed here.
    if (!isSkinAvailable(skinName))
        skinName = barSettings()->findString("UnifiedBarSkinByDefault");
    return true;
}

AppConfiguration* Bar::lazyConfiguration() const {
    // skinName is null until init with a skin has run, and the inherited init doesn't set it,
    // hence the check.
    return barSettings()->getSubConfiguration("UnifiedBarSkins", skinName ? skinName->getText() : std::string());
}

engine::Array* Bar::getAtlasDescriptorTags() const {
    return getConfiguration()->findArray("AtlasDescriptorTags");
}

// ---- The GUI

bool Bar::layOut() {
    auto* fileName = getConfiguration()->findString("InterfaceFileName");
    auto* provider = StringUtils::isStringEmpty(fileName) ? nullptr : InterfaceProviderFactory::create(fileName);
    // Without a layout nothing has been added yet and rootNode is left alone, so createGUI can
    // simply stop.
    if (!provider)
        return false;
    rootNode = this;
    setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    const auto* adjustment = barSettings()->findString("AdjustmentTimelineDescription");
    if (!StringUtils::isStringEmpty(adjustment)) {
        CCBUtils::adjustToAspectRatio(this, adjustment, false, false);
        NodeUtils::adjustNodeToScreenHeight(this);
    }
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    // With the anchor honoured and set to the middle, the bar's centre lands on the window's
    // centre: a window of 1024 by 768 gives (512, 384).
    setIgnoreAnchorPointForPosition(false);
    setAnchorPoint(0.5f, 0.5f);
    setPosition(window.width / 2, window.height / 2);
    return true;
}

void Bar::createGUI() {
    constexpr int priority = -900;
    // Has to come first, because the tablet's createGUI looks for nodes that this step puts into
    // the bar.
    if (!layOut())
        return;
    GameControlBarLayer_Tablet::createGUI();
    winField = GameControlBar::WinFieldUpdateController::create(
        getWinUpdateNode(), getConfiguration()->getSubConfiguration("WinUpdate_Config"));
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, true);
    setTouchMode(engine::TouchMode::AllAtOnce);
    // The qualified call is needed: this class overrides setTouchPriority with an empty body, so a
    // plain call would change nothing.
    GameControlBarLayer_Tablet::setTouchPriority(priority);
    setTouchEnabled(true);
    // The member is a weak pointer; the node that receives the button as a child is its owner.
    spinButton = createSpinButton();
    if (spinButton && getSpinBtnNode())
        getSpinBtnNode()->addChild(spinButton);
    assignLocalizedStringsToChildLabels();
    for (auto* button : {getDecreaseBetBtn(), getIncreaseBetBtn()})
        if (button)
            button->setTouchAreaRelatively(0, 0, 1, 1);
    // On the first build the state is Idle, so this plays only the idle timeline yet leaves the
    // state at Win. If the state is Win already, it does nothing.
    updateWinState(State::Win, true);
    // The position is relative to the pointer node's parent, so the parent converts it. This must
    // follow the tablet's createGUI to have the last word on the point.
    if (getTotalBetTickerPointerNode())
        maxTotalBetPoint =
            getTotalBetTickerPointerNode()->getParent()->convertToWorldSpace(getMaxTotalBetTickerPosition());
    // Controls may have been disabled before the buttons existed, so the remembered flag is
    // applied to them now.
    setMainControlsEnabled(controlEnabled);
}

// Puts the effect nodes back to their default timelines but removes no nodes. The tablet's version
// is empty, so it isn't called.
void Bar::deleteGUI() {
    if (getWinEffectAnimationsNode())
        CCBUtils::runTimeline(getWinEffectAnimationsNode(), "Default Timeline");
    stopAnimations();
}

ControlButton* Bar::createSpinButton() {
    constexpr HiddenGiftType playGift = 1u << 23;
    const auto* path = getConfiguration()->findString("SpinBtnSpritesPath");
    if (StringUtils::isStringEmpty(path))
        return nullptr;
    const auto picture = [&](const char* state) {
        // The parts are joined without a separator, so the configured path must bring its own:
        // "bar/spin_" becomes "bar/spin_normal.png".
        const std::string name = path->getText() + state;
        return locator()->getResourceProvider()->createSprite(ResourceProvider::Picture{.frameName = name});
    };
    auto* normal = picture("normal.png");
    if (!normal)
        return nullptr;
    auto* button = ControlButton::create(normal);
    button->setBackground(picture("selected.png"), engine::ControlState::Highlighted);
    button->setBackground(picture("disabled.png"), engine::ControlState::Disabled);
    button->setIgnoreAnchorPointForPosition(false);
    button->setAnchorPoint(0.5f, 0.5f);
    button->setZoomsOnTouchDown(false);
    // Takes the stop button's position and size, since the two take turns on screen.
    if (const auto* stopBtn = getStopBtn()) {
        button->setPosition(stopBtn->getPosition());
        button->setSizeScaled(stopBtn->getSizeScaled());
    }
    // One button serves two gestures: a tap starts a round, a long touch starts autoplay.
    auto* presses = HiddenGiftControlBtnWrapper::create(button);
    presses->addTargetEventForTouchUpInside(playGift, this, &Bar::onSpinTapped);
    presses->addTargetEventForLongTouch(playGift, this, &Bar::onSpinHeld);
    return button;
}

void Bar::onSpinHeld(engine::Object*, unsigned) {
    spinButton->interruptTouch();  // or its end would be a tap
    pressAutoPlayButton();
}

// ---- Effects

void Bar::onEnterTransitionDidFinish() {
    constexpr float seconds = 6, firstDelay = 2;
    GameControlBarLayer_Tablet::onEnterTransitionDidFinish();
    if (getWinEffectAnimationsNode())
        CCBUtils::runTimeline(getWinEffectAnimationsNode(), "Effect Animation Timeline");
    // The effects first run 2 seconds after the transition, then every 6: at 2, 8, 14 and so on.
    schedule(&Bar::runEffects, seconds, engine::Scheduler::forever, firstDelay);
}

void Bar::playEffects(const char* timeline) const {
    const StrongPointer<String> name = String::create(timeline);
    // A skin may lack some of these nodes. The win effect node is not in the list: it is started
    // once when the transition ends and reset in deleteGUI.
    for (auto* node :
         {getBackgroundEffectAnimationsNode(), getMaxBetEffectAnimationsNode(), getSpinEffectAnimationsNode()})
        if (node)
            CCBUtils::runTimeline(node, name, false);
}

void Bar::runAnimations() {
    playEffects("Effect Animation Timeline");
}

void Bar::stopAnimations() {
    // Doesn't touch the schedule, so its next tick plays the effects again.
    playEffects("Default Timeline");
}

// ---- The controls

void Bar::setMainControlsEnabled(bool enabled) {
    for (auto* button : {&payTableButton, &decreaseLinesButton, &increaseLinesButton, &maxLinesButton, &maxBetButton})
        setButtonEnabled(*button, enabled);
    // Both conditions must hold: at the lowest bet the decrease button stays off even when the bar
    // is enabled.
    setButtonEnabled(decreaseBetButton, enabled && getDecreaseBetEnabled());
    setButtonEnabled(increaseBetButton, enabled && getIncreaseBetEnabled());
    if (spinButton)
        spinButton->setEnabled(enabled);
    // The button is looked up inside the challenges node, so that node must exist first.
    if (getChallenges())
        setButtonEnabled(getChallengesActiveButton(), enabled);
}

void Bar::setControlsEnabled(bool enabled) {
    // Remembered for createGUI and the bet setters, which run at other times.
    // setMainControlsEnabled alone doesn't change it.
    controlEnabled = enabled;
    setMainControlsEnabled(enabled);
}

void Bar::setIncreaseBetEnabled(bool enabled) {
    GameControlBarLayer_Tablet::setIncreaseBetEnabled(enabled);
    // A limit lifted while the bar is disabled must not wake the button; activateUI turns it on
    // later.
    setButtonEnabled(increaseBetButton, enabled && controlEnabled);
}

void Bar::setDecreaseBetEnabled(bool enabled) {
    GameControlBarLayer_Tablet::setDecreaseBetEnabled(enabled);
    setButtonEnabled(decreaseBetButton, enabled && controlEnabled);
}

void Bar::activateUI() {
    GameControlBarLayer_Tablet::activateUI();
    setControlsEnabled(true);
    if (!isAutoplayEnabled()) {  // it may have ended after the reels had stopped
        setPlayButtonVisible(true);
        setStopButtonVisible(false);
    }
    // Only a running spin goes back to idle. A win on display stays until the next change of
    // state.
    if (winState == State::Spin)
        updateWinState(State::Idle, true);
}

void Bar::deactivateUI() {
    GameControlBarLayer_Tablet::deactivateUI();
    setControlsEnabled(false);
}

void Bar::activateUIRestrictedly() {
    // Frees the spin button alone; controlEnabled stays as it was, so the bet buttons remain off.
    if (spinButton)
        spinButton->setEnabled(true);
    if (getSpinTextNode())
        getSpinTextNode()->setVisible(true);
}

void Bar::setPlayButtonVisible(bool visible) {
    // Autoplay blocks only showing, so hiding still works when autoplay is on.
    if (isAutoplayEnabled() && visible)
        return;
    for (Node* node : std::initializer_list<Node*>{spinButton, getSpinTextNode()})
        if (node)
            node->setVisible(visible);
}

void Bar::setStopButtonVisible(bool visible) {
    // The mirror of setPlayButtonVisible: during autoplay a request to hide is ignored, so the
    // player can still stop it.
    if (!isAutoplayEnabled() || visible)
        GameControlBarLayer_Tablet::setStopButtonVisible(visible);
}

void Bar::stop(engine::Object* sender) {
    GameControlBarLayer_Tablet::stop(sender);
    pressAutoStopButton(sender);
}

// ---- The win field's state

void Bar::playWinTimeline(const char* key) const {
    // The names are read from the violet entry whatever skin is in use, so other skins' win
    // content must have timelines with the same names.
    const auto* name = barSettings()->findString("UnifiedBarSkins", "violet", "Timelines", key);
    if (getWinContentNode())
        CCBUtils::runTimeline(getWinContentNode(), name, false);
}

void Bar::updateWinState(State state, bool longForm) {
    // Indexed by the state's numeric value, so the order must match the enum.
    static constexpr const char* leaving[] = {"HideIdleStateTimeline", "HideSpinStateTimeline", "HideWinStateTimeline",
                                              "HideWinShortStateTimeline"};
    // A repeated state plays nothing, even if longForm differs.
    if (state == winState)
        return;
    const State from = std::exchange(winState, state);
    const bool showsWin = state == State::Win || state == State::WinShort;
    // The win timelines play only straight after a spin. Spin to Win plays HideSpinStateTimeline
    // and then a win timeline; Win to WinShort plays only the idle one, though the new state is
    // kept.
    if (showsWin && from != State::Spin)
        return playWinTimeline("ShowIdleStateTimeline");
    playWinTimeline(leaving[static_cast<int>(from)]);
    switch (state) {
        case State::Spin:
            return playWinTimeline("ShowSpinStateTimeline");
        case State::Win:
            return playWinTimeline(longForm ? "ShowWinStateLongTimeline" : "ShowWinStateShortTimeline");
        case State::WinShort:
            return playWinTimeline(longForm ? "ShowWinShortStateLongTimeline" : "ShowWinShortStateShortTimeline");
        default:
            return playWinTimeline("ShowIdleStateTimeline");
    }
}

// ---- The win

void Bar::updateWin(const String* text) {
    // There is no controller before createGUI has succeeded, and text that arrives until then is
    // dropped.
    if (winField)
        winField->updateWin(text);
}

void Bar::updateShortWin(const String* text) {
    if (winField)
        winField->updateShortWin(text);
}

void Bar::animateBoosterMultiplier() {
    if (winField)
        winField->animateBoosterMultiplier();
}

engine::Label* Bar::getWinAmountLabel() const {
    return winField ? winField->getWinLabel() : GameControlBarLayer_Tablet::getWinAmountLabel();
}

String* Bar::formatStringFromNumberByWinnerPaidDisplayPolicy(double value) {
    const String policy("WinnerPaidLong");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void Bar::showWinOf(double value, bool longForm) {
    const String policy("WinnerPaidShort");
    // The short form needs both an applicable policy and a text that isn't empty; otherwise the
    // field shows the full win.
    const auto* text = DisplayPolicyUtils::isAvailableFormatStringFromNumberByDisplayPolicyName(value, &policy)
                           ? DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy)
                           : nullptr;
    if (StringUtils::isStringEmpty(text))
        return updateWinState(State::Win, longForm);
    updateWinState(State::WinShort, longForm);
    updateShortWin(text);
}

void Bar::updateWinFieldStateWithValue(engine::Object* value) {
    // The amount comes as a string because the scheduled call carries an object: 12.5 travels as
    // "12.500000" and is parsed back.
    showWinOf(static_cast<String*>(value)->doubleValue(), false);
}

void Bar::animateWin(engine::IntervalAction* action, double delay) {
    if (!action || !winField)
        return;
    const auto pause = static_cast<float>(delay);
    auto* source = getDataSource();
    // Without a data source, animation counts as not allowed.
    const bool allowed = source && source->isWinLabelAnimationAllowed();
    const auto* count = engine::cast<IncreaseNumberBy>(action);
    if (!count) {
        // An action that doesn't count has no amount to judge, so the field goes to the full form
        // at once, even if the action itself waits.
        updateWinState(State::Win, allowed);
        return winField->animateWin(engine::Sequence::create({engine::DelayTime::create(pause), action}), allowed);
    }
    if (const auto* message = source ? source->getCongratulatoryWinMessage() : nullptr;
        message && getWinDescriptionLabel())
        getWinDescriptionLabel()->setString(message->getText());
    // The form is chosen by the final amount, not the increase: a start of 100 and an increase of
    // 50 make 150. At zero or below nothing is animated.
    const double win = count->getStartValue() + count->getIncrease();
    if (win <= 0)
        return;
    // The given action is only read. A new one with the same numbers and duration counts with this
    // bar's long format.
    auto* own = IncreaseNumberBy::create(count->getIncrease(), count->getDuration(), count->getStartValue(), this,
                                         &Bar::formatStringFromNumberByWinnerPaidDisplayPolicy);
    if (pause > 0) {
        // The change of state waits as long as the action does: with a delay of 1.5 seconds, the
        // field switches when the counting begins.
        scheduleOnce(&Bar::updateWinFieldStateWithValue, String::createWithFormat("%f", win), delay);
        return winField->animateWin(engine::Sequence::create({engine::DelayTime::create(pause), own}), false);
    }
    showWinOf(win, allowed);
    winField->animateWin(own, allowed);
}

// ---- Places for others

Point Bar::getMaxTotalBetTickerPosition() const {
    // Relative to the pointer's parent; createGUI converts it to world space.
    return getTotalBetTickerPointerNode() ? getTotalBetTickerPointerNode()->getPosition() : Point();
}

Node* Bar::getNodeForLaunchingSocialPoints() const {
    // Tries the spin button, then the node with the tablet's tag, and last the stored play button.
    return getPlayNode() ? getPlayNode() : getPlayButton();
}
