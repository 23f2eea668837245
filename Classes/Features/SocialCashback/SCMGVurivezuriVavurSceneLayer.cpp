/*
 * Builds the table of the mini game from its layout and sets up what runs it: a flow controller,
 * bars for the seated players, a top bar and a turn timer. init stores the game and its partners,
 * createGUI then builds the parts in an order that matters, and onEnterTransitionDidFinish starts
 * the flow, or ends it at once when nobody is seated. If the layout can't be created, these parts
 * stay null, which is why later methods test them first. The helpers at the end turn message
 * types, names and node positions into what the steps of the game show.
 */
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SocialCashback/GameTopBar.h"
#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/NodeControllers/CompoundTimerWrapper.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Objects/SortUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Text/Label.h"
#include "Engine/Text/Utf8.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::String;
using Scene = SCMGVurivezuriVavurSceneLayer;
using namespace SCMGVurivezuriVavur;

// The observer is registered before init and createGUI run, so the notification can arrive while
// the game, the players and the timer are still null.
Scene::SCMGVurivezuriVavurSceneLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(this, &Scene::applicationBecameActiveUpdated,
                                                                        "applicationBecomeActiveNotification");
}

Scene::~SCMGVurivezuriVavurSceneLayer() {
    auto* notifications = engine::NotificationCenter::sharedNotificationCenter();
    // The flow controller's observers are removed here too, because releasing the member
    // afterwards need not destroy the controller if somebody else still holds it.
    notifications->removeAllObservers(this);
    if (flowController)
        notifications->removeAllObservers(flowController);
}

bool Scene::init(SocialCashbackMiniGame* game, QuellarGameConfiguration* configuration,
                 SocialCashbackMiniGameDelegate* delegate, SocialCashbackMiniGameRestarter* newRestarter) {
    if (!BaseSceneLayer::init())
        return false;
    // Only the game is required. getPlayersNumber and createPlayerBar dereference it without
    // testing it again.
    if (!game) {
        REPORT_ASSERTION("cashbackMiniGame may not be NULL!");
        return false;
    }
    miniGame = game;
    // Has to be set before createGUI, which hands the configuration to the top bar and to each
    // player bar.
    setConfiguration(configuration);
    miniGameDelegate = delegate;
    restarter = newRestarter;
    return true;
}

String* Scene::getInterfaceFileName() const {
    return String::create("SCMG_VurivezuriVavur.ccbi");
}

PlayersController* Scene::getPlayersController() const {
    return players;
}

// A game without a list of players counts as 0, and initPlaces then hides all place labels and
// numbers.
int Scene::getPlayersNumber() const {
    return miniGame->getPlayers() ? static_cast<int>(miniGame->getPlayers()->count()) : 0;
}

// ---- The life of the scene

void Scene::createGUI() {
    // Without a layout the method stops before any controller exists, and
    // onEnterTransitionDidFinish then neither starts nor ends a flow.
    auto* layout = InterfaceProviderFactory::create(getInterfaceFileName());
    if (!layout)
        return;
    layout->layoutAsSinglePage(this, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    // Must come before initControllers, because liftForeground copies the position, size and scale
    // of the container and the seats. Copies made earlier would keep the old geometry, and the
    // foregrounds would no longer sit on their players.
    adjustContentIfNeedTo();
    topBar = GameTopBar::create(getTopBarNode(), getConfiguration());
    initControllers();
    initButtons();
    initRules();
    if (const auto* back = getSummaryPopupActiveIconsBackgSprite())
        activeIconsBackScale = back->getScaleY();
    initPlaces();

    const auto* device = locator()->getDeviceManager();
    if (device->getDeviceInset()) {
        // The shift is one and a half times the size lost by scaling. At a scale of 0.9, a scene
        // with a content size of 1000 x 600 moves by 1000 * 1.5 * 0.1 = 150 and 600 * 1.5 * 0.1 =
        // 90 points.
        const float scale = device->getDeviceGlobalScale();
        const Size shift = getContentSize() * (1.5f * (1 - scale));
        setScale(getScaleX() * scale, getScaleY() * scale);
        setPosition(getPosition() + Point{shift.width, shift.height});
    }

    initTimer();
    if (getPlayingAreaNode()) {
        // The places go into an array of their own, so shuffling changes the order in which they
        // are handed out but not the order of the children in the layout.
        setPotDstNodes(Array::create());
        getPotDstNodes()->addObjectsFromArray(getPlayingAreaNode()->getChildren());
        SortUtils::shuffle(getPotDstNodes());
    }
    // Nobody may pick until a step of the flow enables it, since canPick needs this flag.
    setGUIEnabled(false);
    if (players)
        players->hidePlayers();
}

void Scene::updateGUI() {
    if (getPlayerNumberCCB())
        getPlayerNumberCCB()->setVisible(false);
}

void Scene::deleteGUI() {
    // Drops the steps still scheduled on this scene. The timer is an object of its own and has to
    // be stopped separately, or it would go on calling timerTicked and timerElapsed.
    unscheduleAllSelectors();
    if (turnTimer)
        turnTimer->setTicking(false);
}

void Scene::onEnterTransitionDidFinish() {
    BaseSceneLayer::onEnterTransitionDidFinish();
    // The flow starts only after the transition, when createGUI has had its chance to build the
    // bars that the steps work with.
    if (flowController && players)
        flowController->startFlow();
    else if (flowController)
        miniGameFlowEnded(miniGame);  // nobody sits here
}

// ---- Construction

void Scene::adjustContentIfNeedTo() {
    auto* container = getPlayersContainerNode();
    auto* seats = container ? container->getChildren() : nullptr;
    const auto* seat = seats ? seats->at<Node>(0) : nullptr;
    const float screen = engine::Director::sharedDirector()->getWinSize().width;
    // The container's width plus one whole seat has to fit on the screen. With 900 for the
    // container, 200 for a seat and a scene scale of 1, 1100 points are needed: a screen of 1136
    // keeps the layout, one of 1024 changes it. A seat exists only if the container does, so the
    // container needs no test of its own.
    if (!seat || (container->getSizeScaled().width + seat->getSizeScaled().width) * getScaleX() <= screen)
        return;
    container->setScale(getPlayersContainerScale());
    container->setContentSize(getPlayersContainerContentSize());
    container->setPositionY(static_cast<float>(getPlayersContainerPositionY()));
    const auto [width, height] = container->getContentSize();
    // In the order of the seats: 1 and 2 get the full width as x, which matches the two indices
    // that createPlayerBar treats as being on the right. Seats after the fourth keep their
    // position.
    const Point corners[] = {{0, height}, {width, height}, {width, 0}, {0, 0}};
    for (std::size_t index = 0; index < std::size(corners); ++index)
        if (auto* other = seats->at<Node>(index))
            other->setPosition(corners[index]);
    if (getTopBarNode())
        getTopBarNode()->setScale(getTopBarScale());
    if (getSummaryPopupNode())
        getSummaryPopupNode()->setScale(getSummaryPopupScale());
    // Runs after the scales above are set, so the labels are adjusted for their new scale.
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Scene::initControllers() {
    // The scene has several base classes, so the cast picks the delegate part of it explicitly.
    flowController = Flow::Controller::create(miniGame.getObject(), static_cast<Flow::Controller::Delegate*>(this),
                                              restarter.getInterface());
    auto* bars = Array::create();
    int index = 0;
    if (getPlayersContainerNode())
        for (auto* seat : getPlayersContainerNode()->getChildren()->all<Node>()) {
            // The index grows for seats without a bar as well, so a seat and its player always
            // share one index. With four seats and two players, seats 0 and 1 get bars while 2 and
            // 3 are hidden.
            if (auto* bar = createPlayerBar(seat, index++))
                bars->addObject(bar);
            else
                seat->setVisible(false);
        }
    players = PlayersController::create(bars);
}

// Copies the geometry only: size, position, scale and anchor. Rotation, visibility, content and
// children are left out, so the result is an empty frame for something else to stand in.
Node* Scene::cloneNode(const Node* node) {
    if (!node)
        return nullptr;
    auto* clone = Node::create();
    clone->setContentSize(node->getContentSize());
    clone->setPosition(node->getPosition());
    clone->setScale(node->getScaleX(), node->getScaleY());
    clone->setAnchorPoint(node->getAnchorPoint());
    return clone;
}

PlayerBar* Scene::createPlayerBar(Node* seat, int index) {
    auto* player =
        miniGame->getPlayers() ? miniGame->getPlayers()->at<Player>(static_cast<std::size_t>(index)) : nullptr;
    // The index is also cast to a PlayerType, so a player beyond the table of colours gets no bar
    // and initControllers hides the seat.
    if (!player || index >= static_cast<int>(std::size(playerColors)))
        return nullptr;
    const bool isOnTheRight = index == 1 || index == 2;
    auto* bar = PlayerBar::create(seat, player, static_cast<PlayerType>(index), isOnTheRight, getConfiguration(),
                                  static_cast<PlayerBarDelegate*>(this));
    bar->setBalance(player->getBalanceOnGameStart(), PlayerBalanceAnimationType::None, 0);
    // Orders count from 1 while seats count from 0.
    bar->setOrder(index + 1);
    bar->hide();
    liftForeground(bar);
    sortAllChildren();
    return bar;
}

/// What the players wear is drawn above the coins that fly over the table.
void Scene::liftForeground(const PlayerBar* bar) {
    // The strong pointer keeps the node alive between leaving its old parent and joining the new
    // one, when no parent holds it.
    const StrongPointer<Node> foreground = bar->getForegroundNode();
    if (!foreground || !getAnimationsMiddleLayer())
        return;
    // The foreground moves into a copy of the container and a copy of the seat, so the same chain
    // of offsets and scales applies in the new layer as in the old one.
    auto* container = cloneNode(getPlayersContainerNode());
    auto* seat = cloneNode(bar->getPlayerBarCCB());
    getAnimationsMiddleLayer()->addChild(container);
    container->addChild(seat);
    // Without cleanup, the node's running actions and scheduled calls survive the move.
    foreground->removeFromParentAndCleanup(false);
    seat->addChild(foreground);
}

void Scene::initButtons() {
    // Buttons missing from the layout are skipped, so a layout may leave some of them out.
    const auto connect = [this](engine::MenuItem* button, engine::ObjectSelector action) {
        if (button)
            button->setTarget(this, action);
    };
    connect(getGameRulesBtn(), &Scene::showGameRulesPopup);
    connect(getGameRulesPopupBtn(), &Scene::closeGameRulesPopup);
    connect(getSummaryPopupBtn(), &Scene::closeSummaryPopup);
    connect(getSummaryPopupInfoBtn(), &Scene::showSummaryGameRulesPopup);
    connect(getGameRulesPopupBtnPrev(), &Scene::onGameRulesPopupBtnPrev);
    connect(getGameRulesPopupBtnNext(), &Scene::onGameRulesPopupBtnNext);
}

void Scene::initRules() {
    constexpr int pages = 3;
    constexpr int containerTag = 100;
    if (auto* view = getGameRulesScrollView()) {
        // Has to be read before the container is widened, as it is the size of one page. A page of
        // 600 x 400 makes a container of 1800 x 400; read afterwards, it would count as one page
        // of 1800.
        const Size page = view->getContainer()->getContentSize();
        view->setPagingEnabled(true);
        view->updateViewPageOffset();
        view->setDelegate(this);
        view->setPageSize(page);
        view->setViewSize(page);
        view->getContainer()->setContentSize({pages * page.width, page.height});
        view->getContainer()->setTag(containerTag);
        updateInfoPageButtons(0, view->getPageColumns());
    }
    const std::pair<Label*, const char*> texts[] = {
        {getUseYourCashbackLabel(), "UseYourCashback"},
        {getEachPlayerLabel(), "EachPlayer"},
        {getWhenItLabel(), "WhenIt"},
        {getTheCoinsLabel(), "TheCoins"},
        {getHiddenCardsLabel(), "HiddenCards"},
        {getOnceAllLabel(), "OnceAll"},
        {getPotsWithGoldLabel(), "PotsWithGold"},
        {getCrownLabel(), "Crown"},
        {getGoldCardsLabel(), "GoldCards"},
        {getUseYourCashbackRandomlyLabel(), "UseYourCashbackRandomly"},
        {getTheCrownGoesLabel(), "TheCrownGoes"},
        {getWinMorePicksLabel(), "WinMorePicks"},
        {getMultiplyTheCoinsLabel(), "MultiplyTheCoins"},
        {getChangeDirectionLabel(), "ChangeDirection"},
        {getTakeFromTheCashLabel(), "TakeFromTheCash"},
        {getGiveAwayYourCashLabel(), "GiveAwayYourCash"},
    };
    // A label keeps the text of the layout when the localizer has none for its key. The key for
    // the crown, for example, becomes SocialCashbackPopup_Crown.
    for (const auto& [label, key] : texts)
        if (const char* text =
                locator()->getLocalizer()->getCString((std::string("SocialCashbackPopup_") + key).c_str());
            text && label)
            label->setString(text);
}

/// What each place wins.
void Scene::initPlaces() {
    // The position among the children decides the place, so their order in the layout matters.
    // Rewards are asked for places counted from 1, hence the increment before the call.
    int place = 0;
    if (const auto* icons = getInfoPageDynamicIconsNode())
        for (const auto* icon : icons->getChildren()->all<Node>())
            changeIconBadge(icon, getResultAnimationType(getRewardForPlace(++place), nullptr));
    place = 0;
    if (const auto* labels = getInfoPageDynamicLabelsNode())
        for (auto* label : labels->getChildren()->all<Label>()) {
            // An empty description leaves the label as it was laid out, but the test on the number
            // of players still applies. With three players the fourth label is hidden, whatever
            // its text.
            const auto* text = composePlaceDescription(getRewardForPlace(++place));
            if (text && !text->isEmpty()) {
                label->setString(text->getCString());
                label->setVisible(true);
            }
            if (place > getPlayersNumber())
                label->setVisible(false);
        }
    place = 0;
    // Here the place counts from 0, which hides the same rows as above: with three players 0, 1
    // and 2 stay and 3 goes.
    if (const auto* numbers = getInfoPageDynamicNumbersNode())
        for (auto* number : numbers->getChildren()->all<Node>())
            number->setVisible(place++ < getPlayersNumber());
}

void Scene::initTimer() {
    constexpr double hundredth = 0.01;
    turnTimer = CompoundTimerWrapper::create();
    if (getTimerLabel_s())
        turnTimer->addLabel(getTimerLabel_s(), CompoundTimerLabelRole::Seconds);
    if (getTimerLabel_cs())
        turnTimer->addLabel(getTimerLabel_cs(), 1.0, hundredth);
    // The timer is ready but stands still, so neither callback comes before a turn sets it
    // ticking.
    turnTimer->setTicking(false);
    turnTimer->registerTimeTickedCallback(DELEGATE(this, timerTicked));
    turnTimer->registerTimeElapsedCallback(DELEGATE(this, timerElapsed));
}

// ---- Texts and sounds

const char* Scene::keyOf(TopBarMessage type) {
    // Indexed by the enum value, so both lists need the same order and length: CardGet is 7 and
    // finds TopBarMessage_WildCard_Get. The keys are looked up exactly as spelled here.
    static constexpr const char* keys[] = {
        "TopBarMessage_PleaseWait",          "TopBarMessage_PickAPot",         "TopBarMessage_PlayerWon",
        "TopBarMessage_PlayerStarts",        "TopBarMessage_WaitingForJoing",  "TopBarMessage_WildCard_Dirrection",
        "TopBarMessage_WildCard_Pick",       "TopBarMessage_WildCard_Get",     "TopBarMessage_WildCard_Give",
        "TopBarMessage_WildCard_Multiplier", "TopBarMessage_TimeIsRunningOut", "TopBarMessage_ZivivOvUzodIsOver",
    };
    return keys[static_cast<int>(type)];
}

void Scene::writeMessage(const std::string& text) {
    if (topBar)
        topBar->setMessage(text.c_str());
}

void Scene::showTitle(TopBarTitle type) {
    if (topBar)
        topBar->setTitle(
            locator()
                ->getLocalizer()
                ->format(type == TopBarTitle::OpenTable ? "TopBarMessage_OpenTable" : "TopBarMessage_CloseTable",
                         getTableNumber())
                .c_str());
}

// Cuts by characters, not bytes, so a letter of several bytes is never split. A name of 14
// two-byte letters has 28 bytes; after 12 letters 4 bytes remain, and the first 24 are returned.
// Shorter names come back whole.
std::string Scene::getAbbreviatedPlayerName(const Player* player) {
    constexpr int mostCharacters = 12;
    const auto* name = player ? player->getName() : nullptr;
    if (!name)
        return "(null)";
    std::string_view rest = name->getText();
    for (int character = 0; character < mostCharacters && !rest.empty(); ++character)
        engine::takeCodePoint(rest);
    return name->getText().substr(0, name->getText().size() - rest.size());
}

std::string Scene::getAbbreviatedPlayerName(const PlayerBar* bar) {
    return getAbbreviatedPlayerName(bar ? bar->getPlayer() : nullptr);
}

String* Scene::constructBalanceStr(double amount) {
    return StringUtils::formatAmount(amount);
}

void Scene::playSoundEffect(const char* name) {
    if (name)
        locator()->getAudioEngine()->playSoundEffectGroup(name, 1, 1, false, 0, "SOUND_GROUP_DEFAULT");
}

// For use within a sequence of actions: the sound plays when the action's turn comes, whereas
// playSoundEffect starts it at once.
engine::Action* Scene::soundAction(const char* name) {
    return locator()->getAudioEngine()->makePlaySoundCallFunc(String::create(name));
}

// ---- Places

Point Scene::worldPositionOf(const Node* node) {
    // A node's position is given in its parent's space, so the parent has to convert it. Without a
    // parent it is taken as a world position already.
    return node->getParent() ? node->getParent()->convertToWorldSpace(node->getPosition()) : node->getPosition();
}

Point Scene::placeIn(const Node* space, const Node* node) {
    return space->convertToNodeSpace(worldPositionOf(node));
}

Size Scene::scaleInScene(const Node* node) const {
    // The layers for moving nodes already inherit the scene's scale, so it is divided out here or
    // it would count twice. A world scale of 0.45 in a scene scaled to 0.9 gives 0.5.
    const Size scale = NodeUtils::getWorldScale(node);
    return {scale.width / getScaleX(), scale.height / getScaleY()};
}

float Scene::flightTime(Point from, Point to) const {
    const int speed = getFlyingSpeed();
    // 300 points at a speed of 600 take half a second. A speed of 0 or less gives no flight time
    // instead of a division by zero.
    return speed > 0 ? from.distance(to) / static_cast<float>(speed) : 0;
}
