/*
 * Runs the voyage popup as a state machine: a paddle click moves the character along a map
 * timeline, and the arrival picks the next state, which may be a collect, mega win or summary
 * view, or idle. The buttons and the ends of timelines drive it, and enterState switches the view.
 * The steps share currentPosition, the island that the next move goes to, which goes up only after
 * an arrival. They also share the coupon list, whose front entry is the prize being shown, and the
 * flags turnPlayed and turnInProgress.
 */
#include "Classes/Features/CampaignGames/ChristmasInJuly/PopupController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/CampaignGames/Campaign/Sounds.h"
#include "Classes/GUI/Base/OptionalNode.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Layouts/AnimationManager.h"

using engine::Node;
using engine::String;
using Ticker = DynamicTemplateControllers::ChristmasInJuly::XmassTickerType;

namespace DynamicTemplateControllers::ChristmasInJuly {

using Base = Campaign::PopupController<Model::TurnData, JsonReadable>;

// Accepts null, so callers can pass on a node that the lookup did not find.
static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

static void setText(engine::Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

/// In at most nine digits.
static std::string describe(long long value) {
    return StringUtils::formatThousandSeparatorWithSuffix(value, 9, Optional<long>())->getText();
}

// The key is looked up in the configuration and is not itself the name of a timeline. Without a
// node or an entry for the key nothing runs.
void PopupController::runOwn(Node* node, const char* key) const {
    if (node && getTimeline(key))
        CCBUtils::runTimeline(node, getTimeline(key), false);
}

// A key for which the configuration has no sound stays silent.
void PopupController::playSound(const char* key, float delay) const {
    if (const char* file = Campaign::Sounds::find(getConfiguration(), key))
        locator()->getAudioEngine()->playSoundEffectGroup(file, 1, 1, false, delay);
}

// ---- The turn

bool PopupController::init(EventMessage* message) {
    if (!Base::init(message))
        return false;
    // Has to follow Base::init, as the start position is derived from the data of the turn.
    currentPosition = getStartPosition();
    return true;
}

// Computed by findStartPosition on first use and then kept in startPosition, so it stays put while
// currentPosition moves on.
int PopupController::getStartPosition() const {
    return lazyAssignmentFunc(startPosition, this, &PopupController::findStartPosition);
}

// Coupons still to be collected allow a move even after turnPlayed is set; without coupons the
// turn is good for one move.
bool PopupController::canMakeTurn() const {
    return hasCoupons() || (shouldPlayTurn() && !turnPlayed);
}

// ---- The popup

void PopupController::bindToControllable(GUIControllable* controllable) {
    Base::bindToControllable(controllable);
    if (shouldPlayTurn())
        VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

/// The layout can't clip: where it wants that, a layer takes the node's place.
void PopupController::clipContainers() {
    if (!getGameNode())
        return;
    // Collected first and converted afterwards, because a conversion changes the tree that the
    // walk goes through. The strong pointers keep the nodes alive until their turn comes.
    std::vector<StrongPointer<Node>> clipping;
    // Starts at the parent, so that the game node itself is visited too.
    NodeUtils::foreachRecursively(getGameNode()->getParent(), [&](Node* node) {
        const auto* design = engine::cast<engine::Dictionary>(node->getPayload());
        // The presence of the key is enough, whatever its value. Nodes without children are left
        // alone.
        if (design && design->objectForKey("ClipToBounds") && node->getChildrenCount() > 0)
            clipping.emplace_back(node);
        return true;
    });
    for (Node* node : clipping)
        NodeUtils::convertToBaseLayer(node, {});
    foundGameNode.forget();  // it may be one of them
}

// The order matters: clipping replaces nodes, so it comes before the other lookups, and the
// islands must be known before a state is entered, since the idle state updates them.
void PopupController::createGUI() {
    constexpr int infoPriority = -2011, overlayPriority = -2010;
    clipContainers();
    if (getProgressSprite()) {
        setProgressTimer(NodeUtils::convertSpriteToProgressTimer(getProgressSprite()));
        progressTimer->setType(engine::ProgressTimer::Type::Bar);
        // Anchored at the left edge, with a change rate of zero in height, the bar grows from left
        // to right only.
        progressTimer->setMidpoint({0, 0.5f});
        progressTimer->setBarChangeRate({1, 0});
    }
    updateProgress();
    initIslands();
    bindButtonHandlers();
    const State entry = getEntryState();
    // A newcomer sees the character at position 0, before the first island; otherwise it stands
    // where the turn starts.
    setCharacterPosition(entry == State::Welcome ? 0 : currentPosition);
    enterState(entry);
    guiCreated = true;
    updateIslands();
    updateCouponButton();
    updateFooter();
    Campaign::Sounds::playMusic(getConfiguration(), "Music_Background", getBackgroundMusicChannel());
    setVisible(getInfoLayerCCB(), false);
    // A lower number gets touches earlier, so the menu of the info layer at -2011 comes before the
    // overlay at -2010, which would otherwise take its taps.
    if (getInfoLayerMenu())
        getInfoLayerMenu()->setTouchPriority(infoPriority);
    if (isInLayout(getConfiguration(), "InfoLayerTouchOverlayMenu") && getInfoLayerTouchOverlayMenu())
        getInfoLayerTouchOverlayMenu()->setTouchPriority(overlayPriority);
}

// Without a turn to play the board is just shown. With one, the welcome appears only while the
// total progress is still zero.
PopupController::State PopupController::getEntryState() const {
    if (!shouldPlayTurn())
        return State::Idle;
    return getCampaignDataCache()->getTotalProgress() != 0 ? State::Playing : State::Welcome;
}

// Entering the current state again does nothing, so its timeline and sound don't restart.
void PopupController::enterState(State newState) {
    if (std::exchange(state, newState) != newState)
        updateState();
}

// Fills in the content of the state first, then starts its timeline and sound. Playing has no row
// in the table, so entering it leaves the timeline of the root node running.
void PopupController::updateState() {
    struct {
        State state;
        const char* timeline;
        const char* sound = nullptr;
    } const views[] = {
        {State::Idle, "Default Timeline"},
        {State::Welcome, "Show Welcome Popup"},
        {State::IntroSwim, "Show IntroSwim Popup", "Sound_Effect_Santa_Ho_Ho_Ho"},
        {State::MegaWin, "Show Megawin Popup", "Sound_Effect_Mystery_Treasure_Win"},
        {State::Summary, "Show Summary Popup", "Sound_Effect_Island_Last_Win"},
        {State::Collect, guiCreated ? "Show Game Popup: Animated" : "Show Game Popup: Instantly",
         "Sound_Effect_Santa_Ho_Ho_Ho"},
        {State::MiniMap, "Show Game Popup: Instantly"},
    };
    // Labels and the mini map have to be ready before the timeline brings them into view.
    prepareState();
    for (const auto& view : views) {
        if (view.state != state)
            continue;
        CCBUtils::runTimelineWithCallback(getRootNode(), String::create(view.timeline), this,
                                          &PopupController::onStateUpdated);
        if (view.sound)
            playSound(view.sound);
    }
    // Set on every change of state, so leaving Collect or MiniMap hides its popup without further
    // code.
    setVisible(getCollectPopup(), state == State::Collect);
    setVisible(getMiniMapPopup(), state == State::MiniMap);
}

void PopupController::prepareState() {
    switch (state) {
        case State::Idle:
            updateIslands();
            // Runs after the collected coupon was removed, so the hint appears only if another
            // prize is waiting.
            if (hasCoupons() && turnPlayed)
                showTicker(Ticker::ShowMore);
            return;
        case State::MegaWin:
            return setText(getMegawinRewardLabel(), describe(getCouponValue(0)));
        case State::Summary:
            return startSummaryReward();
        case State::Collect:
            setText(getCollectRewardLabel(), describe(getCouponValue(0)));
            // Undoes the disabling in onCollectPopup_Clicked, so that the next prize can be
            // claimed as well.
            if (auto* menu = getGamePopup_Collect_ClaimCouponNode_Menu())
                menu->setEnabled(true);
            return;
        case State::MiniMap:
            return updateMiniMap();
        default:
            return;
    }
}

// Called when the timeline of a state ends. Only Playing reacts, which is how the first move
// starts after the welcome; the other states wait for the player.
void PopupController::onStateUpdated() {
    if (state == State::Playing)
        moveCharacterTo(currentPosition);
}

// Shows "0" at once and counts up to the value of the front coupon after a delay. With a value
// below 1 the label stays at "0".
void PopupController::startSummaryReward() {
    auto* label = getSummaryRewardLabel();
    if (!label)
        return;
    label->setString("0");
    if (getCouponValue(0) < 1)
        return;
    label->runDelayedAction(
        IncreaseNumberBy::create(static_cast<double>(getCouponValue(0)), getConstant("SummaryRewardAnimationDuration"),
                                 0, this, &PopupController::constructSummaryRewardString),
        getConstant("SummaryRewardAnimationDelay"));
}

// Called for the values on the way up; the fraction is cut off, so 1234.9 is shown as 1234.
// Without a configured format the text is "0" throughout.
String* PopupController::constructSummaryRewardString(double value) {
    const char* format = getConfiguration()->getCString(nullptr, "StringFormats", "SummaryRewardStringFormat");
    return String::create(format ? engine::formatText(format, describe(static_cast<long long>(value))) : "0");
}

// ---- The map

void PopupController::initIslands() {
    islands.clear();
    const auto* ids = getConfiguration()->getArray(nullptr, "View", "IslandsIds");
    if (!ids || !getMapNode())
        return;
    for (unsigned index = 0; const auto* id = ids->at<String>(index); ++index)
        if (auto* island = NodeUtils::getChildByUniqueTag(getMapNode(), id->intValue()))
            islands.emplace_back(island);
}

// Gives null for an index outside the list, such as -1 at position 0, and for an island without
// the coins. Callers have to expect that.
Node* PopupController::getCoinsCCBForIndex(int index) const {
    const bool isKnown = index >= 0 && index < static_cast<int>(islands.size());
    const Node* island = isKnown ? islands[index].getObject() : nullptr;
    const auto* path = getConfiguration()->getTagPath(nullptr, "TagPaths", "TagPath_CollectCCB");
    return island && path ? NodeUtils::getChildByTagPath(island, path) : nullptr;
}

// Hides the coins of the islands already passed and lets the others idle. At position 3 the coins
// at indexes 0 and 1 disappear, and those from index 2 on keep their animation.
void PopupController::updateIslands() {
    if (currentPosition < 1)
        return;
    for (int index = 0; index < static_cast<int>(islands.size()); ++index) {
        auto* coins = getCoinsCCBForIndex(index);
        if (index < currentPosition - 1)
            setVisible(coins, false);
        else
            runOwn(coins, "IslandAnimationIdleTimeline");
    }
}

Node* PopupController::findCharacter() const {
    const int tag = getConfiguration()->getInt(Node::noTag, "View", "CharacterUniqueTag");
    return getMapNode() ? NodeUtils::getChildByUniqueTag(getMapNode(), tag) : nullptr;
}

/// In two digits. All positions beyond the last timeline have that one.
std::string PopupController::nameOfPosition(int position) const {
    const float last = getConstant("TimelinesCount");
    // With a TimelinesCount of 12, position 5 gives "05", while 12 and 15 both give "12".
    return engine::format("%02d", last > static_cast<float>(position) ? position : static_cast<int>(last));
}

static bool hasTimeline(const Node* node, const std::string& name) {
    const auto* manager = node ? CCBUtils::getAnimationManagerFromNode(node) : nullptr;
    return manager && manager->getTimelineId(name) != engine::AnimationManager::noTimeline;
}

// Places the character without playing the way there. A negative position only runs the finishing
// timeline of the character, and a position without a timeline changes nothing.
void PopupController::setCharacterPosition(int position) {
    if (position < 0)
        return runOwn(findCharacter(), "CharacterMoveFinishTimeline");
    if (const std::string name = nameOfPosition(position); hasTimeline(getMapNode(), name))
        CCBUtils::jumpTimeline(getMapNode(), String::create(name), 0, false, true);
}

// Plays the way to the island and leaves currentPosition as it is; the steps after the arrival
// raise it.
void PopupController::moveCharacterTo(int position) {
    runOwn(findCharacter(), "CharacterMoveTimeline");
    std::string name = nameOfPosition(position);
    // The move to the final position has a timeline of its own, named by the doubled number: for
    // final position 9, "09" becomes "09-09".
    if (name == engine::format("%02d", getFinalPosition()))
        name += "-" + name;
    TimelineRun::start(getMapNode(), name.c_str(), this, &PopupController::onCharacterMovedToIsland);
}

// Decides what the arrival brings. A completed board goes before a mega win, so a turn that is
// both shows the summary. Otherwise a coupon leads to the collect popup, and without one the turn
// ends here.
void PopupController::onCharacterMovedToIsland() {
    if (isBoardCompleted() || isMegaWin()) {
        enterState(isBoardCompleted() ? State::Summary : State::MegaWin);
        turnPlayed = true;
        return;
    }
    runOwn(findCharacter(), "CharacterMoveFinishTimeline");
    if (!hasCoupons()) {
        // Set before the two updates, because both the footer and its sound depend on canMakeTurn.
        turnPlayed = true;
        updateCouponButton();
        updateFooter();
        ++currentPosition;
        enterState(State::Idle);
        turnInProgress = false;
        return;
    }
    // The character has reached currentPosition, whose coins are one index lower.
    auto* coins = getCoinsCCBForIndex(currentPosition - 1);
    auto* collecting = getTimeline("CoinAnimationCollectTimeline");
    // Without a coin animation there is no end of one to wait for, so the popup opens right away.
    if (!coins || !collecting || !hasTimeline(coins, collecting->getText()))
        return enterState(State::Collect);
    TimelineRun::start(coins, collecting, this, &PopupController::onCoinAnimationFinished);
    playSound("Sound_Effect_Island_Regular_Win", getConstant("IslandRegularWinDelay"));
}

void PopupController::onCoinAnimationFinished() {
    // Drops a call that is still pending, so that only one remains scheduled.
    collectDelay.unschedule();
    collectDelay.scheduleOnce(getConstant("CollectPopupShowingDelay"));
}

// Closes a round once its prize was claimed: it frees the paddle, moves the position on, books the
// coupon and returns to Idle. The mini map follows only when no coupon is left.
void PopupController::onRoundFinished() {
    turnInProgress = false;
    setPaddleEnabled(true);
    // Has to be read before Idle is entered below, which overwrites the state.
    if (state == State::MegaWin || state == State::Collect)
        ++currentPosition;
    if (hasCoupons()) {
        // Added before the removal, since index 0 belongs to the next coupon afterwards.
        collectedTotal += getCouponValue(0);
        getCoupons()->removeObjectAtIndex(0);
        turnPlayed = true;
    }
    const bool isLast = !hasCoupons();
    updateCouponButton();
    updateFooter();
    enterState(State::Idle);
    if (!isLast)
        return;
    miniMapDelay.unschedule();
    miniMapDelay.scheduleOnce(getConstant("MiniMapShowingDelay"));
}

// ---- What lies around the map

void PopupController::showTicker(Ticker type) {
    // Indexed by the value of the ticker type, so the entries must keep the order of the enum. The
    // types that hide a hint play a timeline too.
    const char* timelines[] = {nullptr,
                               "HintShowFirstTimeline",
                               "HintHideFirstTimeline",
                               "HintShowMoreTimeline",
                               currentTicker == Ticker::None ? nullptr : "HintHideMoreTimeline",
                               "HintNoMoreTurnTimeline",
                               "HintHideNoMoreTimeline"};
    if (const char* timeline = timelines[static_cast<int>(type)])
        runOwn(getHintCCB(), timeline);
    currentTicker = type;
}

// Only a hint that is showing has a counterpart here. Afterwards currentTicker holds the hiding
// type, so a second call does nothing.
void PopupController::hideTicker() {
    if (currentTicker == Ticker::ShowFirst)
        showTicker(Ticker::HideFirst);
    else if (currentTicker == Ticker::ShowNoMoreTurns)
        showTicker(Ticker::HideNoMoreTurns);
    else if (currentTicker == Ticker::ShowMore)
        showTicker(Ticker::HideMore);
}

// Disabling also closes an info layer that is open; enabling does not open it.
void PopupController::setInfoMenuEnable(bool enabled) {
    if (getInfoMenu())
        getInfoMenu()->setEnabled(enabled);
    if (!enabled)
        setVisible(getInfoLayerCCB(), false);
}

// Null if there is no menu, or if its last child is not a menu item.
static engine::MenuItem* lastItemOf(const engine::Menu* menu) {
    return menu ? engine::cast<engine::MenuItem>(menu->getChildren()->lastObject()) : nullptr;
}

// Exactly one of the two menus is visible: collecting everything while coupons remain, closing
// once there are none.
void PopupController::updateCouponButton() {
    const auto showMenu = [](engine::Menu* menu, bool visible) {
        setVisible(menu, visible);
        setVisible(lastItemOf(menu), visible);
    };
    showMenu(getGamePopup_Success_CloseNode_Menu(), !hasCoupons());
    showMenu(getGamePopup_Success_CollectAllNode_Menu(), hasCoupons());
}

// Reads turnPlayed, the coupons and currentPosition, so callers change those first. While no move
// is possible, each call also plays the sound for the end of the round.
void PopupController::updateFooter() {
    const bool canMove = canMakeTurn();
    const auto* mysteries = getConfiguration()->getArray(nullptr, "Constants", "MysteryIslandsIndexes");
    bool isMystery = false;
    for (unsigned index = 0; const auto* mystery = mysteries ? mysteries->at<String>(index) : nullptr; ++index)
        isMystery = isMystery || mystery->intValue() == currentPosition;
    setText(getButtonLabel(), isMystery ? "EXPLORE" : "PADDLE");
    setVisible(getSpinNode(), canMove);
    setVisible(getSpinMoreNode(), !canMove);
    setInfoMenuEnable(true);
    // The mini map can be opened only when no move is left.
    if (getMiniMapMenu())
        getMiniMapMenu()->setEnabled(!canMove);
    setText(getWinsLabel(),
            StringUtils::currencyFormatThousandSeparator(static_cast<double>(getWinnings()))->getText());
    engine::log("island %d", currentPosition - getStartPosition());
    setText(getLocationLabel(), nameOfIsland(currentPosition));
    setText(getNextLocationLabel(), nameOfIsland(currentPosition + 1));
    if (!canMove)
        playSound("Sound_Effect_End_Round");
}

/// Those of earlier turns and of this popup.
long long PopupController::getWinnings() const {
    const auto& turns = getCampaignFlowConfig().first;
    // The current turn is left out of the earlier ones while it can still be played or once its
    // prizes are in collectedTotal, or it would count twice. With goal index 3 and a move left, 2
    // earlier turns are summed; with index 0 the count is -1 and the loop doesn't run.
    const int present = canMakeTurn() || collectedTotal > 0 ? 1 : 0;  // it counts with what was collected
    const int played =
        std::min(getCampaignDataCache()->getCurrentGoalIndex() - present, static_cast<int>(turns.size()));
    long long total = collectedTotal;
    for (int turn = 0; turn < played; ++turn)
        for (const long long prize : turns[turn].data.Prizes)
            total += RewardProtocol(RewardType::CreditsByRank, static_cast<double>(prize)).getTotalRewardValue(true);
    return total;
}

/// Later turns name an island anew.
std::string PopupController::nameOfIsland(int position) const {
    std::string name;
    for (const auto& turn : getCampaignFlowConfig().first) {
        const int index = position - turn.data.StartPosition;
        if (index >= 0 && position < turn.data.FinalPosition && index < static_cast<int>(turn.data.Islands.size()))
            name = turn.data.Islands[index];
    }
    return name;
}

void PopupController::updateProgress() {
    const float percent = getCampaignDataCache()->getCurrentGoalProgressInPercentage();
    if (progressTimer)
        progressTimer->setPercentage(percent);
    // The label gets whole percents, cut off and not rounded, so 66.7 reads 66; the bar takes the
    // exact value.
    if (const char* format = getConfiguration()->getCString(nullptr, "StringFormats", "CompleteProgressStringFormat"))
        setText(getProgressLabel(), engine::formatText(format, std::to_string(static_cast<int>(percent))));
}

void PopupController::updateMiniMap() {
    auto *markers = getMiniMap_MarkersNode(), *character = getMiniMap_CharacterNode();
    if (!markers || !character)
        return;
    markers->setVisible(false);  // they only mark places
    if (currentPosition <= 1)
        return character->setVisible(false);
    // The markers start with the first island, and the last one reached is one before
    // currentPosition: position 2 uses marker 0, position 5 marker 3.
    if (const auto* marker = markers->getChildren()->at<Node>(static_cast<std::size_t>(currentPosition - 2))) {
        character->setPosition(marker->getPosition());
        character->setVisible(true);
    }
}

// ---- The buttons

void PopupController::bindButtonHandlers() {
    injectClickHandler(getWelcomeMenu(), DELEGATE(this, onStartClicked));
    // Both buttons share one handler, which tells by canMakeTurn whether to move or to show that
    // no turns are left.
    for (auto* menu : {getSpinButtonMenu(), getSpinMoreButtonMenu()})
        injectClickHandler(menu, DELEGATE(this, onPaddleButtonClicked));
    for (auto* menu : {getGamePopup_Collect_ClaimCouponNode_Menu(), getGamePopup_MegaWin_ClaimCouponNode_Menu()})
        injectClickHandler(menu, DELEGATE(this, onCollectPopup_Clicked));
    injectClickHandler(getGamePopup_Success_CloseNode_Menu(), DELEGATE(this, onClosePopup_Clicked));
    injectClickHandler(getGamePopup_Success_CollectAllNode_Menu(), DELEGATE(this, onCollectAllPopup_Clicked));
    injectClickHandler(getInfoMenu(), DELEGATE(this, onInfoBtn_Clicked));
    injectClickHandler(getInfoLayerMenu(), DELEGATE(this, onInfoLayer_Clicked));
    injectClickHandler(getMiniMapMenu(), DELEGATE(this, onMiniMapBtn_Clicked));
    injectClickHandler(getMiniMapPopupMenu(), DELEGATE(this, onMiniMapPopoup_Clicked));
}

void PopupController::setPaddleEnabled(bool enabled) {
    if (auto* item = lastItemOf(getSpinButtonMenu()))
        item->setEnabled(enabled);
}

// With a timeline for the welcome's end, the intro comes first and the paddle click ends it.
// Otherwise the board opens directly, and no callback is passed, because onStateUpdated would
// start the move by itself.
void PopupController::onStartClicked(engine::Object*, engine::CallAction*) {
    if (!getTimeline("WelcomeMenuAnimationFinishedTimeline")) {
        // The welcome goes; the first move waits for the player.
        CCBUtils::runTimelineWithCallback(getRootNode(), String::create("Default Timeline"), nullptr, nullptr);
        return enterState(State::Playing);
    }
    enterState(State::IntroSwim);
    showTicker(Ticker::ShowFirst);
}

void PopupController::onPaddleButtonClicked(engine::Object*, engine::CallAction*) {
    // Ignores taps during a move. The flag is cleared when the turn ends without a coupon or when
    // onRoundFinished runs.
    if (turnInProgress)
        return;
    // In the intro the click ends the welcome, so it is let through without asking canMakeTurn.
    if (state != State::IntroSwim && !canMakeTurn())
        return showTicker(Ticker::ShowNoMoreTurns);
    turnInProgress = true;  // a move without a way ends at once
    setPaddleEnabled(false);
    setInfoMenuEnable(false);
    VizidTracking::Campaign::Popup::trackPlayed(getEventMessage());
    if (state == State::IntroSwim) {
        showTicker(Ticker::HideFirst);
        TimelineRun::start(getIngameSwimCCB(), getTimeline("WelcomeMenuAnimationFinishedTimeline"), this,
                           &PopupController::dismissWelcomePopup);
    } else {
        hideTicker();
        moveCharacterTo(currentPosition);
    }
}

/// The first move follows by itself.
void PopupController::dismissWelcomePopup() {
    TimelineRun::start(getRootNode(), "Default Timeline", this, &PopupController::onStateUpdated);
    enterState(State::Playing);
}

void PopupController::onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation) {
    if (state != State::Collect && state != State::MegaWin)
        return;  // a second tap
    if (auto* menu = getGamePopup_Collect_ClaimCouponNode_Menu())
        menu->setEnabled(false);
    // Dismissal by this button is switched off before the continuation runs, as the popup is still
    // needed for the rest of the round.
    if (continuation) {
        setButtonDismissAllowed(sender, false);
        continuation->execute();
    }
    VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
    // Comes last, because it leaves the state that the check at the top relies on.
    onRoundFinished();
}

void PopupController::onClosePopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackClosed(getEventMessage());
    if (continuation)
        continuation->execute();
}

// The continuation runs while the list is still full. Emptying it afterwards makes hasCoupons
// false for whatever asks later.
void PopupController::onCollectAllPopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
    if (continuation)
        continuation->execute();
    if (hasCoupons())
        getCoupons()->removeAllObjects();
}

void PopupController::onInfoBtn_Clicked(engine::Object*, engine::CallAction*) {
    setVisible(getInfoLayerCCB(), true);
}

void PopupController::onInfoLayer_Clicked(engine::Object*, engine::CallAction*) {
    setVisible(getInfoLayerCCB(), false);
}

}  // namespace DynamicTemplateControllers::ChristmasInJuly
