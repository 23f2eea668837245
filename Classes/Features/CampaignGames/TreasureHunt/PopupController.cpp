/*
 * Runs a board game's popup in which a character walks from station to station and chests are
 * opened. Everything hangs on one state: enterState stores it, updateState sets up its page and
 * starts the root timeline, and onStateUpdated goes on from there. Map leads through a click on
 * the station to PickChest and PickResult, and onRoundFinished leads back to PickChest or Map.
 * When the picks have run out, the map ends in Summary or SpinMore. pickCount selects the server's
 * next pick, whichever chest the player clicks.
 */
#include "Classes/Features/CampaignGames/TreasureHunt/PopupController.h"

#include "Classes/Features/CampaignGames/Campaign/Sounds.h"
#include "Classes/GUI/NodeControllers/LabelLongLongCounterWrapper.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::Node;
using engine::String;

namespace DynamicTemplateControllers::TreasureHunt {

using Base = Campaign::PopupController<Model::TurnData, JsonReadable>;
using Model::PickType;

static void run(Node* node, const char* timeline) {
    if (node)
        CCBUtils::runTimeline(node, String::create(timeline), false);
}

Node* PopupController::findNode(const Node* container, const char* key) const {
    const auto* path = container ? getConfiguration()->getTagPath(nullptr, "TagPaths", key) : nullptr;
    return path ? NodeUtils::getChildByTagPath(container, path) : nullptr;
}

void PopupController::playSound(const char* key) const {
    Campaign::Sounds::play(getConfiguration(), key);
}

// ---- The turn

bool PopupController::init(EventMessage* message) {
    if (!Base::init(message))
        return false;
    currentStation = getStartPosition() - 1;
    return true;
}

int PopupController::getStartPosition() const {
    return lazyAssignmentFunc(startPosition, this, &PopupController::findStartPosition);
}

// The server lists the picks in the order of opening, and pickCount is the index of the next one.
// With Picks {Extra, Success}, a count of 0 gives Extra, 1 gives Success and 2 gives None. So None
// means no turn, no pick left or a word that the parser didn't know.
PickType PopupController::getPickingResult() const {
    const auto& turn = getTurnToPlay();
    return turn.hasValue() && pickCount < turn.value().Picks.size() ? turn.value().Picks[pickCount] : PickType::None;
}

CachingService* PopupController::getCachingService() const {
    return lazyAssignmentFunc(cachingService, this, &PopupController::lazyCachingService);
}

CachingService* PopupController::lazyCachingService() const {
    return CachingService::create(getEventMessage(), getCampaignDataCache()->getCampaignVersion());
}

// ---- The popup

void PopupController::bindToControllable(GUIControllable* controllable) {
    Base::bindToControllable(controllable);
    if (shouldPlayTurn())
        VizidTracking::Campaign::Popup::trackShown(getEventMessage());
}

void PopupController::createGUI() {
    // The stations must be there first: setCharacterPosition limits the position by their count,
    // and entering a state locks them.
    initStations();
    bindButtonHandlers();
    const State entry = getEntryState();
    if (entry == State::Welcome)
        getCachingService()->reset();
    // At Welcome the character waits before the first station, so the later Map state has a walk
    // to play. A popup that enters at Map finds him in place, and moveCharacterTo goes straight
    // on.
    setCharacterPosition(entry == State::Welcome ? -1 : currentStation);
    enterState(entry);
    // Set after the first enterState, since getPage picks the "Instantly" timeline as long as this
    // is false.
    guiCreated = true;
    Campaign::Sounds::playMusic(getConfiguration(), "Music_background", getBackgroundMusicChannel());
}

PopupController::State PopupController::getEntryState() const {
    if (!shouldPlayTurn())
        return State::SpinMore;
    return getCampaignDataCache()->getTotalProgress() != 0 ? State::Map : State::Welcome;
}

// The state is stored before updateState runs, because getPage, preparePage and onStateUpdated
// read it. Entering the current state again does nothing, so a repeated call can't restart its
// page.
void PopupController::enterState(State newState) {
    if (std::exchange(state, newState) != newState)
        updateState();
}

void PopupController::updateState() {
    lockStations();
    const Page page = getPage();
    preparePage();
    if (page.picker)
        run(getPopupPickerCCB(), page.picker);
    setStartPointVisible(state == State::Welcome);
    setStationHintVisible(false);
    TimelineRun::start(getRootNode(), page.timeline, this, &PopupController::onStateUpdated);
    if (page.sound)
        playSound(page.sound);
}

PopupController::Page PopupController::getPage() const {
    const char* game = guiCreated ? "Show Game Popup: Animated" : "Show Game Popup: Instantly";
    switch (state) {
        case State::Welcome:
            return {"Show Welcome Popup", nullptr, "Sound_popup_Welcome"};
        case State::Summary:
            return {"Show Summary Popup", nullptr, "Sound_popup_Summary"};
        case State::SpinMore:
            return shouldPlayTurn() ? Page{game, "Spin more", "Sound_popup_game_SpinMore"} : Page{"Spin more"};
        case State::PickChest:
            return {game, "Pick chest", "Sound_popup_game_ChestPicking"};
        case State::PickResult:
            return getPageOfResult(game);
        default:
            return {"Default Timeline"};
    }
}

PopupController::Page PopupController::getPageOfResult(const char* gameTimeline) const {
    switch (getPickingResult()) {
        case PickType::Success:
            return {gameTimeline, "Pick result: take win", "Sound_popup_game_pick_result_Success"};
        case PickType::Extra:
            return {gameTimeline, "Pick result: pick again", "Sound_popup_game_pick_result_Extra"};
        default:
            return {gameTimeline, "Pick result: spin more", "Sound_popup_game_pick_result_Fail"};
    }
}

void PopupController::preparePage() {
    if (state == State::PickChest)
        return initChestsPickingNode();
    if (state == State::PickResult)
        return initPickingResultNode();
    if (state != State::Summary)
        return;
    // The reward starts at 0 and counts up after the delay, in onSummaryPopupShown. A count still
    // waiting from before is cancelled first.
    if (auto* reward = getSummaryReward())
        reward->setValue(0, 0);
    rewardCount.unschedule();
    rewardCount.scheduleOnce(getConfiguration()->getFloat(0, "Constants", "SummaryRewardAnimationDelay"));
}

// Called back by the page's root timeline. Map sends the character off; SpinMore with a turn, like
// Fail, shows its page and then dismisses the popup. Extra and Success wait for a button, whose
// handler calls onRoundFinished.
void PopupController::onStateUpdated() {
    if (state == State::Map)
        return moveCharacterTo(currentStation);
    if (state == State::SpinMore && shouldPlayTurn()) {
        TimelineRun::start(getGamePopup_SpinMoreCCB(), "Show", this, &PopupController::dismissControllable);
    } else if (state == State::PickResult) {
        const PickType pick = getPickingResult();
        // Reached after an Extra, because onRoundFinished shows the chests again without looking
        // at the next pick. With Picks {Extra, None} the second chest ends here.
        if (pick == PickType::None)
            return dismissControllable();  // the server's word isn't known here: nothing could lead on
        if (pick == PickType::Fail)
            TimelineRun::start(getPickingResultNode(pick), "Show", this, &PopupController::dismissControllable);
        else
            run(getPickingResultNode(pick), "Show");
    }
}

// ---- The map

void PopupController::initStations() {
    stations->removeAllObjects();
    if (!getStationsNode())
        return;
    int index = 0;
    for (const auto* place : getStationsNode()->getChildren()->all<Node>()) {
        auto* node = findNode(place, "TagPath_StationCCB");
        if (auto* station =
                node ? Chest::create(node, getConfiguration(), index, DELEGATE(this, onStationClicked)) : nullptr) {
            station->setIndex(index);
            stations->addObject(station);
        }
        ++index;
    }
}

Chest* PopupController::getStation(int index) const {
    // The sign is checked before the cast: -1, the start before the first station, would turn into
    // a huge index.
    return index >= 0 ? stations->at<Chest>(static_cast<std::size_t>(index)) : nullptr;
}

void PopupController::lockStations() const {
    for (auto* station : stations->all<Chest>())
        station->setTouchEnabled(false);
}

/// Each way on the map has a timeline: 01 leads from the first station to the second.
static String* nameOfWay(int number) {
    return String::createWithFormat("%02d", number);
}

void PopupController::setCharacterPosition(int position) {
    characterPosition = position;
    if (!getCharacterCCB())
        return;
    if (position < 0)
        return run(getCharacterCCB(), "Default Timeline");
    // A standing character is shown by the way that leaves his station: position 2 jumps to "03".
    // With 5 stations any position above 5 is treated as 5.
    const int shown = std::min(position, static_cast<int>(stations->count()));
    CCBUtils::jumpTimeline(getCharacterCCB(), nameOfWay(shown + 1), 0, false, true);
}

void PopupController::moveCharacterTo(int station) {
    if (std::exchange(characterPosition, station) == station)
        return onCharacterMovedToStation();
    // A walk plays the way that ends at the station, so there is no + 1 here: station 2 gives
    // "02", which leads from the second station to the third.
    const int shown = std::min(station, static_cast<int>(stations->count()));
    if (TimelineRun::start(getCharacterCCB(), nameOfWay(shown), this, &PopupController::onCharacterMovedToStation) > 0)
        playSound("Sound_game_character_moving");
}

void PopupController::onCharacterMovedToStation() {
    // Without a pick left the turn is over: Summary if it has completed the board, otherwise
    // SpinMore. With one left the station is unlocked and waits for a click, on itself or on the
    // hint.
    if (getPickingResult() == PickType::None)
        return enterState(isBoardCompleted() ? State::Summary : State::SpinMore);
    auto* station = getStation(currentStation);
    if (!station)
        return enterState(State::SpinMore);
    station->setTouchEnabled(true);
    setStationHintVisible(true);
}

void PopupController::onStationSelected() {
    if (state == State::Map)  // the hint may have led there before the station's animation has ended
        enterState(State::PickChest);
}

void PopupController::onStationClicked(engine::Object* sender) {
    auto* station = engine::cast<Chest>(sender);
    if (!station)
        return onStationSelected();
    // Locked at once, so that more clicks can't start the animation again. PickChest follows when
    // the animation calls onStationSelected.
    station->setTouchEnabled(false);
    station->animate(Chest::AnimationType::Selection, this, &PopupController::onStationSelected);
    playSound("Sound_game_station_selection");
    VizidTracking::Campaign::Popup::trackPlayed(getEventMessage());
}

void PopupController::setStartPointVisible(bool visible) {
    if (getStartPointCCB() && std::exchange(startPointShown, visible) != visible)
        run(getStartPointCCB(), visible ? "Show" : "Hide");
}

void PopupController::setStationHintVisible(bool visible) {
    auto* hint = getStationHintCCB();
    if (!hint)
        return REPORT_ASSERTION("StationHint Node not found!");
    if (visible)
        setStationHintPosition(currentStation);
    hint->setVisible(visible);
    if (visible)
        run(hint, "Show");
}

/// A mirrored hint must not have mirrored texts.
static void restoreTextDirection(Node* node, float scaleX) {
    if (auto* label = engine::cast<engine::Label>(node)) {
        // A negative product means mirrored text. With the hint at -1 and a label at 1, the label
        // becomes -1. If the next station sets the hint back to 1, the product is negative again
        // and the label returns to 1, so repeated moves work in both directions.
        if (scaleX * label->getScaleX() < 0)
            label->setScaleX(-label->getScaleX());
        return;
    }
    for (auto* child : node->getChildren()->all<Node>())
        restoreTextDirection(child, scaleX);
}

void PopupController::setStationHintPosition(int station) {
    const auto* places = getStationsNode() ? getStationsNode()->getChildren() : nullptr;
    const auto* place = places && station >= 0 ? places->at<Node>(static_cast<std::size_t>(station)) : nullptr;
    const auto* model = findNode(place, "TagPath_StationHintModelNode");
    if (!model)
        return REPORT_ASSERTION("StationHint model not found!");
    auto* hint = getStationHintCCB();
    // Hint and model hang under different parents, so the position goes through world space into
    // the coordinates of the hint's parent.
    hint->setPosition(
        hint->getParent()->convertToNodeSpace(model->getParent()->convertToWorldSpace(model->getPosition())));
    hint->setAnchorPoint(model->getAnchorPoint());
    hint->setScaleX(model->getScaleX());
    hint->setScaleY(model->getScaleY());
    restoreTextDirection(hint, hint->getScaleX());
}

// ---- The chests

void PopupController::initChestsPickingNode() {
    auto* rooms = findNode(getGamePopup_ChestsCCB(), "TagPath_ChestsCCB_StationsNode");
    if (!rooms)
        return REPORT_ASSERTION("stationsNode may not be NULL");
    const auto* room =
        currentStation >= 0 ? rooms->getChildren()->at<Node>(static_cast<std::size_t>(currentStation)) : nullptr;
    if (!room) {
        REPORT_ASSERTION("invalid station index");
        return run(rooms, "Default Timeline");
    }
    initChests(room->getChildren(), currentStation);
    run(getGamePopup_ChestsCCB(), engine::format("Station %02d", currentStation + 1).c_str());
}

void PopupController::initChests(const Array* nodes, int station) {
    // The start position counts from 1: with 3 the test holds for station 2, where the turn
    // begins, and fails from station 3 on. There the set stays empty and each chest can be
    // clicked.
    const bool isStart = currentStation < getStartPosition();
    const auto opened = isStart ? matchOpenedChests(station, nodes->count()) : std::set<int>();
    chests->removeAllObjects();
    for (int index = 0; auto* element : *nodes) {
        auto* node = engine::cast<Node>(element);
        if (!node)
            return;
        if (auto* chest = Chest::create(node, getConfiguration(), station, DELEGATE(this, onChestClicked))) {
            const bool isClosed = !opened.contains(index);
            chest->setEnabled(isClosed);
            chest->setTouchEnabled(isClosed);
            chest->setIndex(index);
            chests->addObject(chest);
        }
        // A chest that couldn't be created is counted too: the index must stay the place in the
        // room, because the cache stores it.
        ++index;
    }
}

/// The server knows how many are open, the device which ones.
std::set<int> PopupController::matchOpenedChests(int station, std::size_t chestsCount) const {
    auto* cache = getCachingService();
    auto opened = cache->getChestsIndexes(station);
    const std::size_t earlier = getTurnToPlay().hasValue() ? getTurnToPlay().value().Selected : 0;
    // Openings of earlier turns and of this popup together, limited to the chests in the room so
    // that the indexes filled in below exist there.
    const std::size_t count = std::min(earlier + pickCount, chestsCount);
    if (opened.size() == count)
        return opened;
    // Too many are remembered, so the highest indexes go: {1, 4} with a count of 1 becomes {1}.
    while (opened.size() > count)
        opened.erase(std::prev(opened.end()));
    // Too few are remembered, so the lowest free places are filled: {2} with a count of 3 becomes
    // {0, 1, 2}. Inserting an index that is already there changes nothing and the loop goes on.
    for (int index = 0; opened.size() < count; ++index)
        opened.insert(index);
    // The matched set replaces the old one, so that the next call finds equal sizes and shows the
    // same chests open.
    cache->reset();
    for (const int index : opened)
        cache->addChest(station, index);
    cache->cache();
    return opened;
}

void PopupController::onChestClicked(engine::Object* sender) {
    auto* clicked = engine::cast<Chest>(sender);
    if (!clicked)
        return onChestSelected();
    // Saved before the animation starts. When an Extra brings the chests back, matchOpenedChests
    // then finds this index along with the raised pickCount.
    getCachingService()->saveChestIndex(currentStation, clicked->getIndex());
    for (auto* chest : chests->all<Chest>())
        chest->setTouchEnabled(false);
    clicked->animate(Chest::AnimationType::Selection, this, &PopupController::onChestSelected);
    playSound("Sound_game_chest_selection");
}

Node* PopupController::getPickingResultNode(PickType pick) const {
    const auto* pages = getGamePopup_ResultsNode() ? getGamePopup_ResultsNode()->getChildren() : nullptr;
    // The pick's value is the index of its page: Extra 0, Success 1, Fail 2. The children must
    // keep the order of the enum; None is -1 and has no page.
    return pages && pick != PickType::None ? pages->at<Node>(static_cast<std::size_t>(pick)) : nullptr;
}

void PopupController::initPickingResultNode() {
    const PickType pick = getPickingResult();
    const auto* page = getPickingResultNode(pick);
    if (pick == PickType::Success) {
        if (auto* claim = findNode(page, "TagPath_GamePopup_Success_ClaimCouponNode"))
            claim->setVisible(!isBoardCompleted());
        if (auto* goOn = findNode(page, "TagPath_GamePopup_Success_ContinueNode"))
            goOn->setVisible(isBoardCompleted());
    }
    auto* picture = findNode(page, "TagPath_ResultNode_ChestCCB");
    if (auto* chest = picture ? Chest::create(picture, getConfiguration(), currentStation, nullptr) : nullptr)
        chest->setShadowVisible(false);
}

void PopupController::onRoundFinished() {
    if (state != State::PickResult)
        return;  // a second tap
    // The pick is read before pickCount moves on, and the count is raised before enterState, which
    // builds the next page from it. Take start position 2, final position 3 and Picks {Extra,
    // Success}: the first call shows the chests again with a count of 1. The second sets
    // currentStation to 2 and the count to 2, and after the walk no pick is left.
    const PickType pick = getPickingResult();
    if (pick == PickType::Success)
        currentStation = getFinalPosition() - 1;
    ++pickCount;
    enterState(pick == PickType::Extra ? State::PickChest : State::Map);
}

// ---- The buttons

void PopupController::bindButtonHandlers() {
    const auto menuOf = [this](PickType pick, const char* key) {
        return engine::cast<engine::Menu>(findNode(getPickingResultNode(pick), key));
    };
    injectClickHandler(getWelcomeMenu(), DELEGATE(this, onStartClicked));
    injectClickHandler(getSummaryMenu(), DELEGATE(this, onSummaryPopup_Clicked));
    injectClickHandler(getStationHintMenu(), DELEGATE(this, onStationHintClicked));
    injectClickHandler(menuOf(PickType::Extra, "TagPath_GamePopup_TryAgain_Menu"),
                       DELEGATE(this, onTryAgainPopup_Clicked));
    for (const char* key :
         {"TagPath_GamePopup_Success_ClaimCouponNode_Menu", "TagPath_GamePopup_Success_ContinueNode_Menu"})
        injectClickHandler(menuOf(PickType::Success, key), DELEGATE(this, onSuccessPopup_Clicked));
}

void PopupController::onStartClicked(engine::Object*, engine::CallAction*) {
    getCachingService()->onStartBtnClicked();
    enterState(State::Map);
}

void PopupController::onSuccessPopup_Clicked(engine::Object* sender, engine::CallAction* continuation) {
    if (state != State::PickResult)
        return;
    if (continuation) {
        // The game goes on in this popup, so the button may not dismiss it while the continuation
        // runs.
        setButtonDismissAllowed(sender, false);
        continuation->execute();
        setButtonDismissAllowed(sender, true);
    }
    // On a completed board the summary's button tracks the collecting instead, so it isn't
    // reported here as well.
    if (!isBoardCompleted())
        VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
    onRoundFinished();
}

void PopupController::onSummaryPopup_Clicked(engine::Object*, engine::CallAction* continuation) {
    if (continuation)
        continuation->execute();
    VizidTracking::Campaign::Popup::trackCollected(getEventMessage());
}

// ---- The summary

LabelLongLongCounterWrapper* PopupController::getSummaryReward() const {
    auto* label = getSummaryRewardLabel();
    if (!label)
        return nullptr;
    auto* fitted = FitLabelWidthWrapper::create(label);
    // A counter that an earlier call has put on the label is used again, so that
    // onSummaryPopupShown counts on from the 0 that preparePage has set.
    auto* counter = engine::cast<LabelLongLongCounterWrapper>(fitted->getDecorator());
    return counter
               ? counter
               : LabelLongLongCounterWrapper::create(
                     fitted, getConfiguration()->getCString("%s", "StringFormats", "SummaryRewardStringFormat"), ",");
}

void PopupController::onSummaryPopupShown(float) {
    rewardCount.markUnscheduled();
    const long long value = getCouponValue(0);
    auto* reward = getSummaryReward();
    if (!reward || value <= 0)
        return;
    reward->setValue(value, getConfiguration()->getFloat(0, "Constants", "SummaryRewardAnimationDuration"));
    playSound("Sound_popup_SummaryCounter");
}

}  // namespace DynamicTemplateControllers::TreasureHunt
