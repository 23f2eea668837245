/*
 * Builds the tournament bar from its layout, keeps the game's tournament up to date and shows its
 * prize pool, participants and countdown. New data comes from a repeated request or from the
 * tournaments controller; both lead to show, which stores the old standing, follows the new
 * tournament and starts the update of rows and labels. The countdown arrives as observer calls of
 * the followed tournament. The bar and its prize list take turns, so the list must be closed
 * before the bar can open. A slide is remembered in sliding until finishSliding puts the bar in
 * its final place.
 */
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Model/Social/TournamentRecords.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/TournamentServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::MenuItem;
using engine::Node;
using engine::Point;
using engine::String;
using Bar = GameTournamentBarImpl;

static TournamentsController* tournaments() {
    return locator()->getControllers()->getTournamentsController();
}

/// Below the node, a tag for each level; null when it isn't there.
template <class T = Node>
static T* find(Node* from, std::initializer_list<int> tags) {
    // Reads as a path: {2, 1, 1, 1} is child 2, its child 1 and so on. The start may be null too.
    for (const int tag : tags)
        from = from ? from->getChildByTag(tag) : nullptr;
    return engine::cast<T>(from);
}

static void write(Node* label, const std::string& text) {
    if (auto* texts = dynamic_cast<engine::LabelProtocol*>(label))
        texts->setString(text);
}

static void setVisible(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

bool Bar::init(GameController* game, GameTournamentBarSourcePermission* newPermission,
               GameTournamentBarSourceGUI* newSource, GameTournamentBarDelegateGUI* newDelegate) {
    gameController = game;
    permission = newPermission;
    source = newSource;
    delegate = newDelegate;
    return GameTournamentBar::init();
}

// ---- The GUI

engine::Array* Bar::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("game_tournament_bar")});
}

String* Bar::getLayoutName(const char* key) const {
    const auto* configuration = gameController ? gameController->getGameConfiguration() : nullptr;
    return configuration ? configuration->getString(nullptr, "Game", "TournamentBar", key) : nullptr;
}

void Bar::createGUI() {
    constexpr float inset = 10;
    const String type("ccb");
    auto* provider = InterfaceProviderFactory::create(getLayoutName("InterfaceFileName"), &type);
    // Without a provider contentLayer isn't set here, and updateGUI, animateOpen and animateClose
    // return at once while it is null.
    if (!provider)
        return;
    auto* layer = engine::Layer::create();
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Left);
    addChild(layer);
    contentLayer = layer;
    NodeUtils::adjustChildLabelVisualQuality(layer, true, true, false);
    // By this the end of a timeline reaches completedAnimationSequence, which finishes a slide.
    if (auto* manager = CCBUtils::getAnimationManagerFromNode(layer))
        manager->setDelegate(this);

    container = find(layer, {1, 1});
    if (container && locator()->getDeviceManager()->getDeviceInset()) {
        // With an inset the device's global scale is divided out: at 1.25 a container scaled 1
        // gets 0.8. The prize list is treated the same way in createPrizeList.
        const float scale = locator()->getDeviceManager()->getDeviceGlobalScale();
        container->setScale(container->getScaleX() / scale, container->getScaleY() / scale);
        layer->setPosition(layer->getPosition() + Point{inset, inset});
    }
    body = find(container, {2});
    statistics = find(container, {2, 1, 1, 1});
    tournamentInfoLabel = find(statistics, {200, 8});
    timerLabel = find(statistics, {2, 1});
    timerLabelGreen = find(statistics, {2, 2});
    setTimerMode(TimerMode::Normal);
    connectButtons();
    populate_cells();
    assignLocalizedStringsToChildLabels(layer);  // those of the rows too
    createPrizeList();
    update_cells();
    finishSliding();  // it waits beside the screen
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "TournamentBarLayerVisible", this, [this] { return isVisible(); },
        [this](bool visible) { setVisible(visible); });
}

void Bar::connectButtons() {
    const std::pair<MenuItem*, engine::ObjectSelector> buttons[] = {
        {find<MenuItem>(container, {1, 1}), &Bar::openClicked},
        {find<MenuItem>(container, {1, 2}), &Bar::closeClicked},
        {find<MenuItem>(container, {3, 1}), &Bar::openClicked},
        {find<MenuItem>(container, {3, 2}), &Bar::closeClicked},
        {find<MenuItem>(statistics, {1, 1}), &Bar::prizesClicked}};
    for (const auto& [button, action] : buttons)
        if (button)
            button->setTarget(this, action);
    // These buttons aren't the rows' own, so get_cell_index takes their tag as the number of the
    // row.
    if (auto* rowButtons = find(statistics, {5}))
        for (auto* button : rowButtons->getChildren()->all<MenuItem>())
            button->setTarget(this, &Bar::select_cell);
}

void Bar::createPrizeList() {
    Node* place = find(contentLayer, {1, 3});
    auto* list = place ? PrizeListBar::create() : nullptr;
    if (!list)
        return;
    list->setDelegate(this);
    place->addChild(list);
    if (locator()->getDeviceManager()->getDeviceInset())
        list->setScale(1 / locator()->getDeviceManager()->getDeviceGlobalScale());
    prizeListBar = list;
}

void Bar::deleteGUI() {
    cells.clear();
    removeAllChildren();
}

void Bar::updateGUI() {
    if (!contentLayer)
        return;
    if (tournament) {
        const auto* segment = tournament->getSegmentInfo();
        write(find(statistics, {4}), std::to_string(segment ? segment->getNumberOfParticipants() : 0) + " PLAYERS");
        updateTournamentInfoLabel();
        if (prizeListBar && segment)
            prizeListBar->updatePrizeList(segment->getPrizes());
        open();
    } else {
        if (prizeListBar && prizeListBar->isBarOpened()) {
            // Closed first, since animateOpen does nothing while the list counts as open.
            prizeListBar->close();
            animateOpen(false);
        }
        scheduleTournamentInfoRequest(1);
    }
    if (auto* hearer = delegate.getInterface())
        hearer->onGameTournamentUpdated(tournament, nullptr);
}

// ---- The tournament of the game

bool Bar::isValid(const TournamentInfo* info) {
    constexpr long long tooLate = 2;
    // A tournament counts when there is a prize pool and more than 2 seconds are left: 3 will do,
    // 2 will not.
    return info && info->getBaseInfo() && info->getPrizePoolSum() > 0 &&
           info->getBaseInfo()->getSecondsToFinish() > tooLate;
}

int Bar::getZoneId() const {
    const auto* zone = gameController ? gameController->getGameZone() : nullptr;
    return zone ? zone->getZoneId() : 0;
}

/// Its countdown is heard.
void Bar::follow(TournamentInfo* info) {
    // Leaving the old one before joining the new keeps the bar registered once, also when both are
    // the same.
    if (tournament)
        tournament->removeObserver(this);
    tournament = info;
    if (tournament)
        tournament->addObserver(this);
}

static constexpr double secondsBetweenRequests = 20;

void Bar::onEnter() {
    constexpr double afterBonus = 0.5, withoutTournament = 1;
    tournaments()->addObserver(this);
    if (locator()->getDeviceTypeRulePolicy()->isPhone())
        previousPrizePoolSum = 0;
    if (getZoneId() != 0)
        follow(tournaments()->tournamentForGameZoneId(getZoneId()));
    if (isValid(tournament)) {
        setOpenButtonEnabled(true);
        open();
        // The navigation state still tells why the bar last left the screen, so it has to be read
        // before the reset to InGame below.
        scheduleTournamentInfoRequest(
            getNavigationState() == GameTournamentBar_NavigationState::ToBonus ? afterBonus : secondsBetweenRequests);
    } else {
        scheduleTournamentInfoRequest(withoutTournament);
    }
    setNavigationState(GameTournamentBar_NavigationState::InGame);
    needsAnotherUpdate = false;
    GameTournamentBar::onEnter();
}

void Bar::onExit() {
    // The pending callbacks are dropped below, onComplete_updateAnimated_cells among them, so the
    // flag is cleared here; left set, it would hold back touches and updates after the next entry.
    cellsAreAnimated = false;
    unselect_cells();
    reset_cells_positions(0);
    stopBeeping();
    unscheduleAllSelectors();
    // Keeps the tournament alive while the controller removes it, for the last removeObserver.
    const StrongPointer<TournamentInfo> shown = tournament;
    if (shown && getNavigationState() == GameTournamentBar_NavigationState::ToLobby) {
        shown->transferObserversToTournament(nullptr);
        tournaments()->removeTournament(shown);
    }
    tournaments()->removeObserver(this);
    if (shown)
        shown->removeObserver(this);
    GameTournamentBar::onExit();
}

void Bar::scheduleTournamentInfoRequest(double delay) {
    // Replaces a running series, so requests don't pile up and the new delay counts from now.
    unschedule(&Bar::requestTournamentInfo);
    schedule(&Bar::requestTournamentInfo, secondsBetweenRequests, engine::Scheduler::forever, delay);
}

void Bar::requestTournamentInfo(float) {
    if (getZoneId() != 0)
        locator()->getRemoteEngineServices()->getTournamentsService()->getTournamentsGameZoneInfo(
            getZoneId(), DELEGATE(this, onTournamentInfoReceived));
}

void Bar::onTournamentInfoReceived(TournamentsServiceResult* result) {
    const StrongPointer<TournamentInfo> info = result ? result->getTournamentInfo() : nullptr;
    // An answer that comes after the bar has left the scene is dropped, and so is a tournament
    // that isValid refuses; the shown one stays.
    if (!isRunning() || !isValid(info))
        return;
    if (const StrongPointer<TournamentInfo> shown = tournament) {
        // The observers and the lobby's data move to the new object before the old one leaves the
        // controller, so they carry over.
        shown->transferObserversToTournament(info);
        info->setLobbyInfo(shown->getLobbyInfo());
        tournaments()->removeTournament(shown);
    }
    tournaments()->addTournament(info);
    show(info);
}

void Bar::onTournamentUpdated(TournamentInfo*, TournamentInfo* current) {
    if (current == tournaments()->tournamentForGameZoneId(getZoneId()))  // others may be news of the lobby
        show(current);
}

void Bar::show(TournamentInfo* info) {
    // Taken before follow replaces the tournament, because the rows are animated from the
    // difference of the two.
    previousTournament = tournament;
    follow(info);
    if (tournament) {
        try_updateAnimated_cells();
        updateGUI();
    }
    if (auto* hearer = delegate.getInterface())
        hearer->onGameTournamentUpdated(tournament, info);
    setPleaseWaitLayerVisible(false);
}

void Bar::onTournamentFinished(TournamentInfo* info) {
    constexpr double untilNextTournament = 3;
    const auto nameOf = [](const TournamentInfo* it) {
        return it && it->getBaseInfo() ? it->getBaseInfo()->getName() : nullptr;
    };
    // Compared by the names in their base info, not by pointer, so another object for the same
    // tournament counts as well.
    if (!nameOf(info) || !nameOf(info)->isEqual(nameOf(tournament)))
        return;
    setTimerMode(TimerMode::Over);
    stopBeeping();
    setPleaseWaitLayerVisible(true);
    if (prizeListBar && prizeListBar->isBarOpened()) {
        prizeListBar->close();
        animateOpen(false);
    }
    // updateTournamentInfoLabel ignores a sum that isn't larger than the last, so without this a
    // smaller pool in the next tournament would not be written.
    previousPrizePoolSum = 0;
    scheduleTournamentInfoRequest(untilNextTournament);
}

void Bar::onTournamentStarted(TournamentInfo*) {
    setPleaseWaitLayerVisible(false);
}

void Bar::setPleaseWaitLayerVisible(bool visible) {
    Node* notice = find(statistics, {6});
    // A request to hide is overruled while the tournament's time is below zero.
    visible = visible || (tournament && tournament->getSecondsToFinish() < 0);
    if (!notice || notice->isVisible() == visible)
        return;
    notice->setVisible(visible);
    ::setVisible(find(statistics, {5}), !visible);
    ::setVisible(find(statistics, {4}), !visible);
    ::setVisible(layerForCells, !visible);
    if (!visible)
        return;
    const auto* text = locator()->getLocalizer()->getString("TournamentBar_Loading");
    write(tournamentInfoLabel, text ? text->getText() : "--:--");
}

// ---- Its prizes

/// Stars that come and go over a label for a while.
static void showStars(Node* label) {
    constexpr float seconds = 5, fade = 0.5f;
    const engine::Size size = label->getContentSize();
    // Two stars for each square of the label's height: 120 by 20 makes 12. A height of 0 makes
    // none and avoids the division.
    const int count = size.height > 0 ? static_cast<int>(2 * size.width / size.height) : 0;
    for (int index = 0; index < count; ++index) {
        auto* star = locator()->getResourceProvider()->createSprite("top_bar/white_star.png");
        if (!star || star->getContentSize().height <= 0)
            return;
        star->setPosition(size.width * (0.1f + 0.8f * MathUtils::getRandomFloatNumber(1, 100)),
                          size.height * MathUtils::getRandomFloatNumber(1, 100));
        star->setScale(0);
        label->addChild(star);
        // A round starts with a wait of 2.5, 1.25, 0.83 seconds and so on, shorter with every
        // star, so they don't blink together. The second action takes the star away after 5.5
        // seconds, wherever the loop stands.
        star->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::DelayTime::create(2.5f / static_cast<float>(index + 1)),
                                      engine::ScaleTo::create(fade, size.height / star->getContentSize().height * 1.6f),
                                      engine::ScaleTo::create(fade, 0)})));
        star->runAction(
            engine::Sequence::create({engine::DelayTime::create(seconds + fade), engine::RemoveSelf::create()}));
    }
}

String* Bar::formatPrizePool(double value) {
    constexpr unsigned short mostCharacters = 7;
    return String::create("$" + StringUtils::formatAmount(value, {.maxLength = mostCharacters})->getText());
}

void Bar::updateTournamentInfoLabel() {
    constexpr double seconds = 5;
    const double sum = tournament->getPrizePoolSum();
    if (!tournamentInfoLabel || sum <= previousPrizePoolSum)
        return;
    tournamentInfoLabel->stopAllActions();
    // From 1000 to 1500 this adds 500 in 5 seconds, starting at 1000. The sum is stored at once,
    // so a further rise begins at 1500 even when the count hasn't got there.
    tournamentInfoLabel->runAction(IncreaseNumberBy::create(sum - previousPrizePoolSum, seconds, previousPrizePoolSum,
                                                            this, &Bar::formatPrizePool));
    showStars(tournamentInfoLabel);
    previousPrizePoolSum = sum;
}

// ---- Coming and going

void Bar::slide(Sliding way) {
    // Set before the timeline starts, because the end of the timeline is matched against it. A
    // result of 0 or less is taken to mean that nothing plays, so the slide is finished on the
    // spot.
    sliding = way;
    const String timeline(way == Sliding::Opening ? "open" : "close");
    if (CCBUtils::runTimeline(contentLayer, &timeline, false) <= 0)
        finishSliding();
}

void Bar::completedAnimationSequence(engine::AnimationManager*, std::string_view name) {
    // The end of an opening that has meanwhile turned into a closing must not move the container,
    // so name and direction have to agree.
    if ((name == "open" && sliding == Sliding::Opening) || (name == "close" && sliding == Sliding::Closing))
        finishSliding();
}

void Bar::finishSliding() {
    // Clears the slide and tells in the same step whether it was an opening. Without a slide the
    // answer is false, which is how createGUI puts the bar beside the screen.
    const bool isHere = std::exchange(sliding, Sliding::None) == Sliding::Opening;
    if (!container)
        return;
    container->stopAllActions();
    container->setPositionX(isHere ? 0 : -container->getContentSize().width);
    ::setVisible(body, isHere);
    ::setVisible(tournamentInfoLabel, isHere);
    showButtons();
}

void Bar::showButtons() {
    // The same pair of buttons exists in menus 1 and 3, child 1 for opening and child 2 for
    // closing; one of the two shows, depending on opened.
    for (const int menu : {1, 3}) {
        ::setVisible(find(container, {menu, 1}), !opened);
        ::setVisible(find(container, {menu, 2}), opened);
    }
}

void Bar::open() {
    animateOpen(true);
    // Runs even when animateOpen has refused, so the notice matches the tournament in either case.
    setPleaseWaitLayerVisible(!isValid(tournament));
}

// comesOrGoes is false when the bar changes places with its prize list; the delegate gets it
// reversed as keepsPlace. Without a permission source, opening is allowed.
void Bar::animateOpen(bool comesOrGoes) {
    auto* source = permission.getInterface();
    if (opened || !contentLayer || sliding == Sliding::Opening || (prizeListBar && prizeListBar->isBarOpened()) ||
        (source && !source->allowToOpenGameTournamentBarAutomatically()))
        return;
    opened = true;
    ::setVisible(body, true);
    ::setVisible(tournamentInfoLabel, true);
    showButtons();
    slide(Sliding::Opening);
    if (auto* hearer = delegate.getInterface())
        hearer->onGameTournamentBarOpen(!comesOrGoes);
}

void Bar::close() {
    animateClose(true);
}

void Bar::animateClose(bool comesOrGoes) {
    const bool showsPrizes = prizeListBar && prizeListBar->isBarOpened();
    if (!contentLayer || (!opened && !showsPrizes))
        return;
    unselect_cells();
    if (showsPrizes)
        prizeListBar->close();
    // With the list alone on screen opened is false already, so no slide starts, yet the delegate
    // still hears of the closing.
    if (std::exchange(opened, false)) {
        showButtons();
        slide(Sliding::Closing);
    }
    if (auto* hearer = delegate.getInterface())
        hearer->onGameTournamentBarClose(!comesOrGoes);
}

void Bar::openClicked(engine::Object*) {
    if (auto* hearer = delegate.getInterface())
        hearer->onClickGameTournamentBarButtonOpen();
    open();
}

void Bar::closeClicked(engine::Object*) {
    if (auto* hearer = delegate.getInterface())
        hearer->onClickGameTournamentBarButtonClose();
    close();
}

void Bar::prizesClicked(engine::Object*) {
    if (prizeListBar && !prizeListBar->isBarOpened() && isValid(tournament)) {
        // The bar goes before the list opens; the other way round animateClose would close the
        // list again.
        animateClose(false);
        prizeListBar->open();
        if (auto* hearer = delegate.getInterface())
            hearer->onGameTournamentBarOpen(true);
    }
    unselect_cells();
}

void Bar::prizeListBar_onCloseBtnClicked() {
    if (auto* hearer = delegate.getInterface())
        hearer->onGameTournamentBarClose(true);
    animateOpen(false);
}

void Bar::setOpenButtonEnabled(bool enabled) {
    for (const int menu : {1, 3})
        if (auto* button = find<MenuItem>(container, {menu, 1}))
            button->setEnabled(enabled);
    ::setVisible(find(statistics, {200, 12}), !enabled);
}

void Bar::setExtended(bool newExtended) {
    extended = newExtended;
    if (prizeListBar)
        prizeListBar->setExtended(extended);
    ::setVisible(find(container, {2, 1, 1, 11}), !extended);
    ::setVisible(find(container, {2, 1, 1, 12}), extended);
}

Node* Bar::getDestinationNodeForSocialPoints() const {
    if (!statistics)
        REPORT_ASSERTION("ContentNodeMainStats may not be NULL!");
    return find(statistics, {3});
}

void Bar::setPosition(Point position) {
    Node* buttons = find(container, {1});
    // The buttons keep their height on the screen while the bar moves, so it is measured before
    // the move. If the bar goes up by 40, they go down by 40 within it when nothing is scaled.
    // Menu 3 takes over the height of menu 1.
    const float height = buttons ? buttons->getParent()->convertToWorldSpace(buttons->getPosition()).y : 0;
    GameTournamentBar::setPosition(position);
    for (Node* menu : {buttons, find(container, {3})})
        if (buttons && menu)
            menu->setPositionY(menu->getParent()->convertToNodeSpace({0, height}).y);
}

// ---- The countdown

void Bar::onTimerStarted(TournamentInfo*, long long seconds) {
    showTime(seconds);
}

void Bar::onTimerTicked(TournamentInfo*, long long seconds) {
    constexpr long long last = 10;
    showTime(seconds);
    // The order of the two tests matters: above 10 seconds beeps stays untouched, and from 10 on
    // it is set once, so later ticks don't schedule playBeep again.
    if (seconds > last || std::exchange(beeps, true))
        return;
    schedule(&Bar::playBeep);
}

void Bar::onTimerReachedEnd(TournamentInfo*) {
    setTimerMode(TimerMode::Over);
    stopBeeping();
}

void Bar::showTime(long long seconds) {
    constexpr long long soon = 30;
    if (seconds >= 0)
        setPleaseWaitLayerVisible(false);
    // Minutes aren't turned into hours: 125 seconds give 02:05 and 3725 give 62:05.
    const std::string text = engine::format("%02lld:%02lld", seconds / 60, seconds % 60);
    write(timerLabel, text);
    write(timerLabelGreen, text);
    setTimerMode(seconds < soon ? TimerMode::Ending : TimerMode::Normal);
    auto* colour = find<engine::ColorLayer>(statistics, {2, 3});
    if (!colour)
        return;
    const int total = tournament && tournament->getBaseInfo() ? tournament->getBaseInfo()->getTotalSeconds() : 1;
    // The strip shrinks and turns from green to red. With 150 of 600 seconds, left is 0.25, which
    // gives red 191 and green 63. A total of 0 counts as 1, so there is no division by zero.
    const float left = std::clamp(static_cast<float>(seconds) / static_cast<float>(std::max(total, 1)), 0.0f, 1.0f);
    colour->setScaleX(left);
    colour->setColor({static_cast<std::uint8_t>((1 - left) * 255), static_cast<std::uint8_t>(left * 255), 0});
}

void Bar::setTimerMode(TimerMode mode) {
    constexpr float blink = 0.5f;
    if (!timerLabel || !timerLabelGreen)
        return;
    timerLabel->stopAllActions();
    // A fade that was stopped halfway would leave the label half transparent.
    if (auto* colors = dynamic_cast<engine::ColorProtocol*>(timerLabel.getObject()))
        colors->setOpacity(255);
    // Normal shows timerLabel, Ending shows both with timerLabel blinking, and Over shows
    // timerLabelGreen alone.
    timerLabel->setVisible(mode != TimerMode::Over);
    timerLabelGreen->setVisible(mode != TimerMode::Normal);
    if (mode == TimerMode::Ending)
        timerLabel->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::FadeOut::create(blink), engine::FadeIn::create(blink)})));
    else if (mode == TimerMode::Over)
        write(timerLabelGreen, "00:00");
}

/// Faster and faster.
void Bar::playBeep(float) {
    // Counts its own calls, one per frame. The interval starts at 60 and loses 2 with each beep,
    // so the first beep comes at once, the next after 58 silent calls, then 56. After 30 beeps it
    // is 0 and the beeping ends itself.
    if (beepInterval < 1)
        return stopBeeping();
    if (framesToBeep-- > 0)
        return;
    locator()->getAudioEngine()->playSoundEffectGroup("TournamentsBeep.wav");
    beepInterval -= 2;
    framesToBeep = beepInterval;
}

// Puts the counters back to the start as well, so the next countdown begins slowly again and
// onTimerTicked can schedule it.
void Bar::stopBeeping() {
    unschedule(&Bar::playBeep);
    beeps = false;
    beepInterval = 60;
    framesToBeep = 0;
}
