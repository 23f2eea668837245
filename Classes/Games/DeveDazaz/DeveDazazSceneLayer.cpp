/*
 * Runs the rounds of the game on top of the large symbols: the kiss, the respins with their
 * popups, and the warning before a higher bet. The kiss and its reverse rename cells of the
 * result, remember them in kissAffectedCells and reload the reels; winning lines through those
 * cells can then be left out. Respins are driven by named round actions that return how long they
 * take, or untilFinished when a popup has to be dismissed first. respinActive and
 * respinPanelPending carry the state from one action to the next. The bet warning opens in one
 * call and takes effect in another, when its popup has gone.
 */
#include "Classes/Games/DeveDazaz/DeveDazazSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Popups/RespinPopupLayers.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;
using Base = DeveDazazReelsSceneLayer;
using Scene = DeveDazazSceneLayer;

// These must match the symbol names in the results and settings, as cells are found and renamed by
// them.
static constexpr const char* standing = "DeveDazazIcon14";
static constexpr const char* lying = "DeveDazazIcon15";
static constexpr const char* apple = "DeveDazazIcon5";

// ---- The game

void Scene::createLayers() {
    constexpr int kissPage = 4, order = 201;
    Base::createLayers();
    kissAnimationLayer = engine::Layer::create();
    layOutScenePage(kissPage, kissAnimationLayer);
    addChild(kissAnimationLayer, order);
}

void Scene::createGUI() {
    // Both flags are reset before the base class builds the GUI, so nothing of an earlier series
    // carries over.
    respinActive = respinPanelPending = false;
    Base::createGUI();
    respins.setStageVisible(false);
    setCaptionVisible(true);
    // recoverLastBet() does nothing unless she lies there, so the flag has to be taken from the
    // zone before it is called.
    setSnowDead(getPlayerZoneData() && getPlayerZoneData()->getIconTurnHorizontal());
    recoverLastBet();
}

LayoutPopupLayer* Scene::showWelcomePopup() {
    auto* popup = Base::showWelcomePopup();
    // The exchange stands first so that the first call counts as the entrance even when a popup is
    // shown. The sound is then skipped for good, not put off until the next call.
    if (!std::exchange(hasEntered, true) && !popup)
        playSound(getSoundEnterGame());
    return popup;
}

/// Also when he comes back from the bonus game.
void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    // Without a result there are no symbols to turn, and the zone's data may be null. When the
    // zone has her lying, a result that still shows her standing is turned to match.
    if (!getLastLotteriesReceived()->isEmpty() && getPlayerZoneData() && getPlayerZoneData()->getIconTurnHorizontal())
        antiKiss();
}

void Scene::willStartNewRound() {
    // Cells left from the last round would make getWinningLines() drop lines of the new one.
    kissAffectedCells.clear();
    respinActive = false;
    showAllIcons();
    Base::willStartNewRound();
}

// Doesn't go on at once: the callback that continues the round comes after the configured delay.
void Scene::slotMachineStopped(::SlotMachineLayer*) {
    scheduleOnce(&Scene::slotMachineStoppedCallback, getslotMachineStoppedCallbackDelay());
}

void Scene::handleLevelCleared() {
    Base::handleLevelCleared();
    showAllIcons();
    recoverLastBet();
}

// ---- The kiss

void Scene::wakeUp(const IconMask::Run& run) {
    // Takes the rightmost cell of the lying run. If she lies on reels 1 and 2 in row 1, then (1,
    // 1) becomes an apple and (2, 1) and (2, 2) become the two halves of her standing. antiKiss()
    // is the reverse and has to stay in step with this.
    const auto [reel, row] = run.at(run.length - 1);
    for (const auto& [cell, name] :
         {std::pair(Pairs::Pair{reel - 1, row}, apple), {{reel, row}, standing}, {{reel, row + 1}, standing}}) {
        renameSymbol(cell.first, cell.second, name);
        kissAffectedCells.insert(cell);
    }
}

/// Without a kiss, wherever she lies.
void Scene::wakeUpBeside(const Pairs* kiss) {
    // The runs are found once, before any cell is renamed, so waking her in one place doesn't
    // disturb the search for the others.
    for (const auto& run : findBigSymbols(getWideIconNames(), IconMask::Along::Rows)) {
        const auto isBeside = [&](const Pairs::Pair& cell) {  // which is the left one of a pair
            // If she lies on reels 1 and 2, a kiss counts when its pair begins on reel 0, to her
            // left, or on reel 2, where her last cell is the pair's left one. It must be in her
            // row.
            return cell.second == run.first.y &&
                   (cell.first + 1 == run.first.x || cell.first + 1 == run.first.x + run.length);
        };
        // A single lying cell isn't woken, as the apple on its left would replace a symbol that
        // isn't part of her.
        if (run.length > 1 && (!kiss || std::any_of(kiss->begin(), kiss->end(), isBeside)))
            wakeUp(run);
    }
    reloadLargeSymbols();
}

// Shows all kisses of the round as one animation and returns its length, so that the round can
// wait. Unless she wakes everywhere, the list must not be empty, because its first kiss decides
// where she wakes.
float Scene::showKisses(const std::vector<WinningLine*>& kisses) {
    const String action("AnimateKiss");
    double win = 0;
    for (const auto* kiss : kisses)
        win = std::trunc(win + kiss->getWinValue());
    const bool isEverywhere = getDefaultDeveDazazShouldWakeUpEverywhere();
    const float seconds = roundActionDuration(&action, getKissAnimationDuration());
    // Beside a single kiss she wakes before the animation, and everywhere only when the mist
    // lifts.
    if (!isEverywhere)
        wakeUpBeside(getKissCells(kisses.front()));
    // Comes after wakeUpBeside(), whose reload derives kissPending anew and could set it again.
    endKiss();
    setMistVisible(true);
    kissPopup(win);
    runDelayedAction(engine::CallClosure::create([this, isEverywhere] {
                         setMistVisible(false);
                         if (isEverywhere)
                             wakeUpBeside(nullptr);
                     }),
                     seconds);
    return seconds;
}

void Scene::kissPopup(double win) {
    playSound(getSoundKiss());
    // The node, the timeline and the label are each optional; the sound plays without them too.
    if (getKissAnimationsContainerNode() && getKissAnimationTimelineName())
        CCBUtils::runTimeline(getKissAnimationsContainerNode(), getKissAnimationTimelineName(), false);
    if (auto* label = getKissAnimationsWinValueLabel()) {
        label->setString("0");
        label->runAction(createIncreaseNumberAnimation(0, win, getKissAnimationIncreaseDuration()));
    }
}

// Lays her down where she stands, the reverse of wakeUp(). Standing on (2, 1) and (2, 2), she
// comes to lie on (1, 1) and (2, 1), and (2, 2) becomes an apple.
void Scene::antiKiss() {
    kissAffectedCells.clear();
    for (const auto& run : findBigSymbols(getHighIconNames())) {
        const auto [reel, row] = run.first;
        const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
        // On reel 0 there is no reel to the left for her other half, so she stays standing there.
        // Other tall symbols are left alone.
        if (reel == 0 || !String(standing).isEqual(symbol->getName()))
            continue;
        for (const auto& [cell, name] :
             {std::pair(Pairs::Pair{reel - 1, row}, lying), {{reel, row}, lying}, {{reel, row + 1}, apple}})
            if (cell.second < row + run.length) {
                renameSymbol(cell.first, cell.second, name);
                kissAffectedCells.insert(cell);
            }
    }
    reloadLargeSymbols();
}

/// Those through symbols that have changed would show others than they have won by.
Array* Scene::getWinningLines() const {
    auto* lines = Base::getWinningLines();
    // Without changed cells, or with the setting off, the base class's list is passed on as it is.
    if (!lines || kissAffectedCells.empty() || !getDefaultShouldRemoveAllAffectedIconsFromWinningLines())
        return lines;
    auto* kept = Array::create();
    for (auto* line : lines->all<WinningLine>()) {
        const auto* cells = getCoordinatesOfIconsToHighlight(line);
        // A line without cells to highlight can't touch a changed one and is kept.
        if (!cells || std::none_of(cells->begin(), cells->end(),
                                   [this](const auto& cell) { return kissAffectedCells.contains(cell); }))
            kept->addObject(line);
    }
    return kept;
}

// ---- Respins

Scene::RoundActions Scene::getRoundActions() {
    // Starts with the base class's actions and replaces those that this game plays differently.
    // The number an action returns is the time in seconds that it takes; 0 lets the round go on at
    // once.
    auto actions = Base::getRoundActions();
    actions["RespinFirstAppeared"] = [this] {
        // Ends the state of an earlier series, so that beginRespins() opens its popup again.
        respinActive = false;
        return 0.0f;
    };
    actions["MessageRespinsBegin"] = [this] { return beginRespins(); };
    actions["RespinPanelAppear"] = timed("RespinPanelAppear", [this] {
        // Pending from the opening popup until the first twist, so later respins of the series
        // don't bring the panel in anew.
        if (respinPanelPending)
            respins.showRespinPanel(getMatrixStatesLeft());
    });
    actions["RespinPanelTransition"] = timed("RespinPanelTransition", [this] {
        if (respinActive)
            respins.changeRespinPanel(getMatrixStatesLeft());
    });
    actions["RespinBGAnimation"] = [this] { return showStars(); };
    actions["RespinIconAnimation"] = [this] { return showFireworks(); };
    actions["RespinTwist"] = [this] { return twist(); };
    actions["RespinTwistEnd"] = [this] { return endTwist(); };
    actions["RespinsEnd"] = timed("RespinsEnd", [this] {
        respins.hideRespinPanel();
        setMistVisible(false);
    });
    if (respins.isSeries())  // the music goes on
        actions["StopRespinMusic"] = [] { return 0.0f; };
    return actions;
}

void Scene::present(RespinPopupLayer* popup) {
    // Animations may have hidden symbols, which would be gone from the reels behind the popup.
    showAllIcons();
    locator()->getGUIManager()->presentPopupLayer(popup, 0, false);
}

float Scene::beginRespins() {
    // Only the first call of a series opens the popup. Later ones find the flag set and take no
    // time.
    if (std::exchange(respinActive, true))
        return 0;
    respinPanelPending = true;
    auto* popup = RespinBeginPopupLayer::create(getConfiguration(), this, 0.0, getMatrixStatesLeft());
    // Without a popup nothing would ever finish the action, so it must not return untilFinished.
    // The series still counts as active.
    if (!popup)
        return 0;
    // Set before the popup is presented, since gameEventPopupDidDismiss() recognises it by this
    // pointer.
    beginPopup = popup;
    present(popup);
    return untilFinished;
}

// didHandleRespinSummary() lets the round go on and is reached either way: at once when there is
// no series or no popup, otherwise from gameEventPopupDidDismiss(). The exchange ends the series,
// so a second call opens no second summary.
void Scene::handleRespinSummary() {
    auto* popup = std::exchange(respinActive, false)
                      ? RespinEndPopupLayer::create(getConfiguration(), this, getCountedWin(),
                                                    static_cast<int>(getMatrixStates()->count()) - 1)
                      : nullptr;
    if (!popup)
        return didHandleRespinSummary();
    endPopup = popup;
    pauseAnimations();
    present(popup);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    const String begin("MessageRespinsBegin");
    if (popup == beginPopup) {
        beginPopup = nullptr;
        setMistVisible(false);
        // Ends the wait that beginRespins() began by returning untilFinished. The name must be the
        // action's key in getRoundActions().
        finishRoundAction(&begin);
    } else if (popup == endPopup) {
        endPopup = nullptr;
        resumeAnimationsAfterDelay(0.01f);  // unless a large win's popup follows
        didHandleRespinSummary();
    } else {
        Base::gameEventPopupDidDismiss(popup);
    }
}

float Scene::showStars() {
    constexpr float seconds = 1.1f;
    // Within a running series the stars are left out and take no time.
    if (respinActive)
        return 0;
    respins.endLines();
    setMistVisible(false);
    if (respins.getRespinAnimationNode())
        CCBUtils::runTimeline(respins.getRespinAnimationNode(), "RespinStars Timeline");
    return seconds;
}

/// Over the large symbols of the first board.
float Scene::showFireworks() {
    const String action("RespinIconAnimation");
    const auto* films = getFireworksAnimationArray();
    const auto symbols = findBigSymbols(getHighIconNames());
    // Only the first board, with index 0, has fireworks, and only if it has large symbols and
    // there are films to choose from.
    if (getCurrentMatrixStateIndex() > 0 || symbols.empty() || films->isEmpty())
        return 0;
    respins.endLines();
    setMistVisible(false);
    for (const auto& run : symbols)
        for (int place = 0; place < run.length; ++place) {
            auto* firework = getResourceProvider()->createSpriteWithOptions(engine::cast<String>(films->randomObject()),
                                                                            getIconSize(), getAnimatedIconSize(), 1,
                                                                            respins.getRespinIconTag());
            firework->setSizeScaled(getAnimatedIconSize());
            // Multiplies the scale that fitting to the icon size has just set, so it has to come
            // after setSizeScaled().
            firework->setScale(firework->getScaleX() * getFireworksAnimationScale());
            firework->setAnchorPoint(0.5f, 0.5f);
            firework->setPosition(getIconPosition(run.at(place).x, run.at(place).y));
            // The film is found by the tag it was created with, and the sprite removes itself when
            // the film has run. Without a film it goes after a delay of 0.
            const auto* film =
                dynamic_cast<engine::IntervalAction*>(firework->getActionByTag(respins.getRespinIconTag()));
            firework->runDelayedAction(engine::RemoveSelf::create(), film ? film->getDuration() : 0);
            getFlyingElementsLayer()->addChild(firework);
        }
    playSound(respins.getSoundRespinIcon());
    return roundActionDuration(&action);
}

float Scene::twist() {
    const String action("RespinTwist");
    // The panel's chance to appear ends with the first twist; from here on it only changes.
    respinPanelPending = false;
    respins.setStageVisible(true);
    if (getShowStaticIconsInRespinAnimation())
        showAllIcons();
    playSound(respins.getSoundRespinEffect());
    // The timeline's own length is handed on, or 0 when there is no such node, so the action also
    // works without the animation.
    const float seconds =
        roundActionDuration(&action, respins.getScatterAnimationNode()
                                         ? CCBUtils::runTimeline(respins.getScatterAnimationNode(), "Respin Timeline")
                                         : 0);
    playSound(getSoundRespinMiddleEffect(), seconds);
    return seconds;
}

float Scene::endTwist() {
    const String action("RespinTwistEnd");
    respins.endLines();
    setMistVisible(false);
    // The new board is shown while the stage still covers the reels; the stage is hidden only
    // after the closing timeline.
    showMatrixState();
    const float seconds = roundActionDuration(
        &action, respins.getScatterAnimationNode()
                     ? CCBUtils::runTimeline(respins.getScatterAnimationNode(), "RespinEnd Timeline")
                     : 0);
    runDelayedAction(engine::CallClosure::create([this] { respins.setStageVisible(false); }), seconds);
    return seconds;
}

// ---- Who raises the bet

void Scene::recoverLastBet() {
    // The last bet is put back only while she lies there; otherwise the player's choice stays.
    if (!isSnowDead())
        return;
    getGameplayEngine()->setBetAndLinesFromLastCallback();
    if (getControlBar())
        getControlBar()->disableMaxLinesButton();
}

void Scene::increaseBet() {
    // The bet is raised first and compared afterwards, so the warning is about a step already
    // taken. androidBackClicked() takes it back unless the player confirms.
    Base::increaseBet();
    const auto* zone = getPlayerZoneData();
    if (betIncreasePopupWarningOnSnowdeadEnabled() && isSnowDead() && !betWarningShown && zone &&
        std::trunc(zone->getLastBet()) < std::trunc(getGameplayEngine()->getCurrentBet()))
        warn(Warning::BetIncreased);
}

bool Scene::canPressMaxBetWithoutDispell() const {
    const auto* zone = getPlayerZoneData();
    // While she lies there, the maximum must not exceed the last bet. Without zone data that can't
    // be told, and the answer is no.
    return !isSnowDead() ||
           (zone && std::trunc(zone->getLastBet()) >= std::trunc(getGameplayEngine()->calculateMaxBetForPlayerRank()));
}

void Scene::pressMaxBetButton() {
    // The order matters: warn() opens the popup, so it is asked last. If it can't open one, the
    // button works at once; if it can, the press waits for androidBackClicked().
    if (betWarningShown || canPressMaxBetWithoutDispell() || !warn(Warning::MaxBetWanted))
        Base::pressMaxBetButton();
}

// Returns whether the popup is up. It fails without a configured file, a provider or a popup, and
// then leaves the flags untouched, so that the attempt doesn't count as a warning given.
bool Scene::warn(Warning kind) {
    const String type("ccb");
    auto* file = getBetIncreasePopupWarningInterfaceFile();
    auto* provider = StringUtils::isStringEmpty(file) ? nullptr : InterfaceProviderFactory::create(file, &type);
    auto* popup = provider ? LayoutPopupLayerCustomAndroidBack::create(provider, GUIManagementType::FromInit) : nullptr;
    if (!popup)
        return false;
    // The tag carries the kind to androidBackClicked(), which gets nothing but the popup.
    popup->setTag(static_cast<int>(kind));
    popup->assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(popup, true, true, false);
    popup->setAndroidBackDelegate(this);
    // A button that has no path, or isn't a menu item, is passed over, and the popup opens without
    // it.
    const auto wire = [&](const Array* path, engine::ObjectSelector action) {
        auto* button =
            path ? engine::cast<engine::MenuItem>(NodeUtils::getChildByTagPath(popup->getContainerLayer(), path))
                 : nullptr;
        if (!button)
            return;
        button->setTarget(this, action);
        if (auto* menu = dynamic_cast<engine::Layer*>(button->getParent()))
            menu->setTouchPriority(popup->getTouchPriority() - 1);
    };
    wire(getBetIncreasePopupWarningShow_buttonCancel_tagPath(), engine::ObjectSelector(&Scene::cancelBet));
    wire(getBetIncreasePopupWarningShow_buttonPlay_tagPath(), engine::ObjectSelector(&Scene::confirmBet));
    warning = popup;
    betWarningShown = true;
    // A confirmation from an earlier popup must not count for this one.
    isBetConfirmed = false;
    playSound(getSoundEnterPopup());
    locator()->getGUIManager()->presentPopupLayer(popup, false);
    return true;
}

void Scene::confirmBet(engine::Object* button) {
    // Has to be set before the popup is dismissed, because androidBackClicked() reads it then.
    isBetConfirmed = true;
    cancelBet(button);
}

void Scene::cancelBet(engine::Object*) {
    silence();
    if (warning)
        warning->dismissSelf();
}

/// It has gone, whichever way.
void Scene::androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) {
    // The two kinds work in opposite ways. The maximum bet hasn't been set yet, so confirming
    // carries it out and cancelling needs nothing. The increased bet already stands, so confirming
    // needs nothing and cancelling lowers it again.
    const bool isMaxBet = popup->getTag() == static_cast<int>(Warning::MaxBetWanted);
    if (isMaxBet && isBetConfirmed)
        Base::pressMaxBetButton();
    else if (!isMaxBet && !isBetConfirmed)
        decreaseBet();
}

// ---- Symbols and lines

engine::Point Scene::getIconPosition(int reel, int row) {
    // Some symbols' animations sit off the cell's centre, by an offset under the symbol's name
    // that differs between tablet and phone. With an offset of (5, -3), a place at (100, 200)
    // becomes (105, 197). Symbols without an entry stay where the base class puts them.
    const auto* offsets = getConfiguration()->getDictionary(
        nullptr, "Game", "SlotMachine",
        isTablet() ? "LotteryAnimatedIconPositionOffsetTablet" : "LotteryAnimatedIconPositionOffsetPhone");
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const auto* offset =
        offsets && symbol && symbol->getName() ? offsets->get<String>(symbol->getName()->getText()) : nullptr;
    const engine::Point place = Base::getIconPosition(reel, row);
    return offset ? place + StringUtils::stringToPoint(offset) : place;
}

// The wild card and the bonus symbol share one high order; for the others the tag itself is the
// order.
int Scene::getIconZOrder(int tag) const {
    constexpr int inFront = 99;
    const auto* name = getIconNameByTag(tag);
    return String("DeveDazazWildCard").isEqual(name) || String("DeveDazazBonus").isEqual(name) ? inFront : tag;
}

Node* Scene::createBonusAppearedAnimation() {
    auto* shine = getResourceProvider()->createFilm({.framePathFormat = "devedazaz/bonus_appear_shine/border_%04d.png",
                                                     .framesCount = 17,
                                                     .framesPerSecond = 25,
                                                     .firstFrame = 0,
                                                     .repeats = false});
    // Fits the film to the icon's width and keeps its proportions: 200 wide on an icon of 150
    // gives 0.75.
    shine->setScale(getIconSize().width / shine->getContentSize().width);
    shine->setAnchorPoint(0.5f, 0.5f);
    return shine;
}

// Lines with a low pay rule share sound 11. That list is asked first, so it wins over the names
// below.
String* Scene::getSoundOfLine(const WinningLine* line) const {
    constexpr int low = 11;
    return getLowIconPayRules()->containsObject(line->getPayRule())
               ? getSoundIconAnimation(low)
               : getSoundIconAnimation(line, {{"DeveDazazVertical", 1},
                                              {"Queen", 2},
                                              {"Prince", 3},
                                              {"Twins", 4},
                                              {"Grumpy", 5},
                                              {"Sleepy", 6},
                                              {"Bashful", 7},
                                              {"Dopey", 8},
                                              {"Sneezy", 9},
                                              {"Apple", 10}});
}
