/*
 * Draws one game of the lobby: a button with the game's picture and, above it, ribbon, lock,
 * tournament badge, jackpot bar, download bar and spinner. The controller answers what state the
 * game is in and what a touch does, and this layer turns the answers into nodes. createGUI() makes
 * the button, the spinner and the download bar, while updateGUI() refreshes the whole and lets the
 * other parts be made when they are first needed. Those parts are kept as null until then, so a
 * null pointer means "not made yet". A new game zone replaces the controller and rebuilds the GUI.
 */
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"

#include <algorithm>
#include <optional>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/Lobby/GameSelector/GameIconController.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Render/SpriteFrameCache.h"

using namespace engine;
using State = GameIconDisplay::DownloadingState;

namespace {

constexpr const char* fontName = "Myriad Web Pro";
constexpr Color3 green{118, 212, 4};
constexpr Color3 purple{181, 2, 254};
constexpr Color3 grey{153, 153, 153};
// 153 of 255 is an opacity of 60 percent.
constexpr std::uint8_t barOpacity = 153;

// Counts up from 1, so the spinner gets 7 and the debug labels lie above it with 9. A part
// inserted here moves the later ones up.
enum Order { ButtonOrder = 1, RibbonOrder, LockOrder, TournamentOrder, JackpotOrder, DownloadOrder, SpinnerOrder };
constexpr int debugOrder = 9;

ResourceProvider* provider() {
    return locator()->getResourceProvider();
}

Sprite* badge(const char* name) {
    return provider()->createSprite(std::string("lobby/icon_bages/") + name);
}

const char* localized(const std::string& key) {
    return locator()->getLocalizer()->getCString(key.c_str());
}

// A std::string must not be made from a null pointer, and the localizer's result is treated as
// possibly null.
std::string textOrNothing(const char* text) {
    return text ? text : "";
}

Label* label(const char* text, float size) {
    return Label::create(text, fontName, size);
}

// Reads the container's present size, so that has to be set before. It also resets the anchor, so
// a node that needs another one gets it after this call.
void centre(Node* node, const Node* container) {
    const Size size = container->getContentSize();
    node->setAnchorPoint(0.5f, 0.5f);
    node->setPosition(size.width / 2, size.height / 2);
}

// Accepts null, because many parts are not made until they are first shown.
void show(Node* node, bool visible) {
    if (node)
        node->setVisible(visible);
}

}  // namespace

GameSelectorItemLayer* GameSelectorItemLayer::create(GameZone* zone, GameZone_IconType iconType,
                                                     GameRulePolicyProtocol* policy, GameIconDelegate* delegate) {
    auto* item = new GameSelectorItemLayer;
    return created(item, item->init(zone, iconType, policy, delegate));
}

GameSelectorItemLayer::GameSelectorItemLayer() = default;
GameSelectorItemLayer::~GameSelectorItemLayer() = default;

bool GameSelectorItemLayer::init(GameZone* zone, GameZone_IconType newIconType, GameRulePolicyProtocol* policy,
                                 GameIconDelegate* delegate) {
    if (!BaseLayer::init() || !GameIconDisplay::init(policy))
        return false;
    // The type and the delegate have to be in place before setGameZone(), which hands the delegate
    // to the new controller and fills in an undefined type.
    iconType = newIconType;
    iconDelegate = delegate;
    setGameZone(zone);
    return true;
}

// The same zone again changes nothing. For another one the controller is replaced first, as it
// belongs to the old zone.
void GameSelectorItemLayer::setGameZone(GameZone* zone) {
    if (zone == gameZone)
        return;
    gameZone = zone;
    dropController();
    createController();
    // The zone's own type is taken just while none is set. Once the first zone has given one,
    // later zones are shown in that same type.
    if (zone && iconType == GameZone_IconType::Undefined)
        iconType = zone->getIconType();
    if (!isGUICreated())
        return;
    // The GUI is rebuilt rather than refreshed, because sizes and pictures depend on the zone.
    // deleteGUI() drops the controller too, and createGUI() makes it again.
    manageGUIDeletion();
    manageGUICreation();
    updateGUI();
}

// Can be called repeatedly: an existing controller stays. To get one for another zone, call
// dropController() first.
void GameSelectorItemLayer::createController() {
    if (!controller)
        controller = GameIconController::create(gameZone, this, iconDelegate.getInterface());
}

// Without a controller the game counts as not locked.
bool GameSelectorItemLayer::isGameLocked() const {
    return controller && controller->isGameLocked();
}

bool GameSelectorItemLayer::hasJackpots() const {
    return controller && controller->hasJackpots();
}

// ---- The GUI

void GameSelectorItemLayer::createGUI() {
    if (!gameZone)
        return;
    // Comes first, as the spinner, the bars and the lock take their measures from this size.
    setContentSize(isVertical() ? verticalSize : horizontalSize);
    setGameBtn(createControlButton(nullptr, this, &GameSelectorItemLayer::gameSelected,
                                   &GameSelectorItemLayer::longTouchAction));
    addChild(getGameBtn(), ButtonOrder);

    setSpinnerLayer(OverlaySpinnerLayer::create());
    getSpinnerLayer()->setPosition(0, 0);
    getSpinnerLayer()->setContentSize(getContentSize());
    getSpinnerLayer()->setVisible(false);
    addChild(getSpinnerLayer(), SpinnerOrder);

    createController();
    createDownloadingBar();
    updateDebugLabels();
}

// The lock has to be settled before the tournament badge, which moves down when a lock is visible.
// Sorting and the label quality come last, when the new children are in place.
void GameSelectorItemLayer::updateGUI() {
    if (!gameZone)
        return;
    updateIcon();
    if (isPremiumGame())
        engine::log("PremiunGame Detected: %s", std::string(TextView(gameZone->getName())).c_str());
    updateDownloadingBar();
    showRibbonIfNeedTo();
    showLockStateIfNeedTo();
    showTournamentsBadgeIfNeedTo();
    createJackpotBarIfNeedTo();
    updateDebugLabels();
    sortAllChildren();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void GameSelectorItemLayer::updateIcon() {
    auto* icon = provider()->createGameZoneIconSprite(
        gameZone, isVertical() ? "comingsoon_vertical.png" : "comingsoon_horizontal.png", iconType);
    auto* button = getGameBtn();
    // If no picture can be made, the button keeps its present background.
    if (!icon || !button)
        return;
    button->setBackground(icon, ControlState::Normal);
    button->layout();
    // A locked game is greyed, but a premium one keeps its colours. showUnlockingAnimation() takes
    // the grey away again.
    button->setColor(isGameLocked() && !isPremiumGame() ? grey : colors::white);
}

void GameSelectorItemLayer::deleteGUI() {
    dropController();
    // Also cancels a delayed start, which would otherwise still be waiting after the nodes are
    // gone.
    stopGlowingAnimation();
    removeAllChildren();
#define FORGET_NODE(Class, Name) set##Name(nullptr);
    // Sets the pointers of the listed nodes to null. The methods that make parts on demand test
    // these pointers, so a stale one would keep a part from being made again.
    GAME_SELECTOR_ITEM_NODES(FORGET_NODE)
#undef FORGET_NODE
}

// The lock or the unlocking is settled before the controller hears that the transition is over.
void GameSelectorItemLayer::onEnterTransitionDidFinish() {
    BaseLayer::onEnterTransitionDidFinish();
    attemptUnlockingAnimation();
    if (controller)
        controller->iconDisplayEnterTransitionFinished();
}

void GameSelectorItemLayer::onExitTransitionDidStart() {
    BaseLayer::onExitTransitionDidStart();
    if (controller)
        controller->iconDisplayExitTransitionFinished();
}

// ---- The download

void GameSelectorItemLayer::createDownloadingBar() {
    if (!getDownloadProgressNode())
        createDownloadNodes();
    layOutDownloadingBar();
    getDownloadProgressNode()->setVisible(false);
}

void GameSelectorItemLayer::createDownloadNodes() {
    auto* timer = ProgressTimer::create(badge("progress_timer/back.png"));
    timer->setType(ProgressTimer::Type::Bar);
    // The filling changes along x alone and starts at the left edge.
    timer->setBarChangeRate({1, 0});
    timer->setMidpoint({0, 0});
    timer->getSprite()->setColor(green);
    timer->getSprite()->setOpacity(barOpacity);
    setDownloadProgressTimer(timer);
    setTimerBackSprite(badge("progress_timer/shutter.png"));
    getTimerBackSprite()->setOpacity(barOpacity);
    setTimerFrontSprite(badge("progress_timer/frame.png"));
    getTimerFrontSprite()->setColor(green);
    setDownloadProgressTimerNode(Node::create());
    // The order of adding puts the back sprite lowest, the filling above it and the frame on top.
    getDownloadProgressTimerNode()->addChild(getTimerBackSprite());
    getDownloadProgressTimerNode()->addChild(timer);
    getDownloadProgressTimerNode()->addChild(getTimerFrontSprite());

    setDownloadProgressLabel(label("", 22));
    getDownloadProgressLabel()->setOuterStrokeEnabled(true);
    getDownloadProgressLabel()->enableStroke(colors::black, 1.5f);

    setDownloadResBadge(badge("download.png"));
    // This text is set here once; updateDownloadingBar() just shows or hides the label. The
    // progress label gets a new text with the state.
    setDownloadResLabel(label(getDownloadLabelFormat(State::NotDownloaded).c_str(), 22));
    setDownloadResNode(Node::create());
    getDownloadResNode()->addChild(getDownloadResBadge());
    getDownloadResNode()->addChild(getDownloadResLabel());

    setDownloadProgressNode(Node::create());
    getDownloadProgressNode()->setAnchorPoint(0.5f, 0.5f);
    getDownloadProgressNode()->addChild(getDownloadProgressTimerNode());
    getDownloadProgressNode()->addChild(getDownloadProgressLabel());
    getDownloadProgressNode()->addChild(getDownloadResNode());
    addChild(getDownloadProgressNode(), DownloadOrder);
}

void GameSelectorItemLayer::layOutDownloadingBar() {
    const Size item = getContentSize();
    const Size bar{item.width, 45};
    // The sizes of the containers have to be set before centre() is called with them.
    getDownloadProgressNode()->setContentSize(bar);
    getDownloadProgressNode()->setPosition(item.width * 0.5f, item.height * (isVertical() ? 0.15f : 0.24f));
    getDownloadProgressTimerNode()->setContentSize(bar);
    for (auto* part : getDownloadProgressTimerNode()->getChildren()->all<Node>()) {
        part->setSizeScaled(bar);
        centre(part, getDownloadProgressTimerNode());
    }
    centre(getDownloadProgressLabel(), getDownloadProgressNode());
    getDownloadResNode()->setContentSize(bar);
    getDownloadResBadge()->setPosition(20, bar.height * 0.55f);
    getDownloadResLabel()->setFontSize(isVertical() ? 16 : 22);
    // On a vertical icon the text is smaller and stands 18 further right, away from the badge at
    // the left: in a bar 150 wide it is at 93 instead of 75.
    getDownloadResLabel()->setPosition((isVertical() ? 18 : 0) + bar.width * 0.5f, bar.height * 0.5f);
}

bool GameSelectorItemLayer::isPremiumRequired() const {
    return controller && controller->getGameBadgeType() == GameBadgeType::PremiumRequired;
}

// Looks for a text for the zone's kind of access first: for an access "X" the key is
// "DownloadLabelFormat_Premium_X". If the zone has no such kind or the localizer has no text for
// it, the plain key is used, and failing that an empty text.
std::string GameSelectorItemLayer::getPremiumLabelFormat() const {
    const std::string key = "DownloadLabelFormat_Premium";
    const auto* data = gameZone ? gameZone->getZoneData() : nullptr;
    const auto* access = data ? data->getPremiumAccessTypeStr() : nullptr;
    const char* ofAccess = access ? localized(key + "_" + access->getText()) : nullptr;
    return textOrNothing(ofAccess ? ofAccess : localized(key));
}

std::string GameSelectorItemLayer::getDownloadLabelFormat(State state) const {
    switch (state) {
        case State::NotDownloaded:
            return textOrNothing(localized("DownloadLabelFormat_Default"));
        case State::Started:
        case State::Downloading:
            return textOrNothing(localized("DownloadLabelFormat_Downloading"));
        case State::Paused:
            return textOrNothing(localized("GameIcon_DownloadingState_Paused"));
        default:
            // Covers the complete state, which has a text just for a horizontal icon that requires
            // premium.
            return iconType == GameZone_IconType::Horizontal && isPremiumRequired() ? getPremiumLabelFormat() : "";
    }
}

// Sets the parts of the bar for one state. Loading shows the filling and the text, a pause keeps
// the last filling and turns it purple, and a missing pack shows the badge with its label. A
// complete game hides the bar, except on a horizontal icon that requires premium, where it carries
// the premium text and badge. Does nothing while the layer isn't running.
void GameSelectorItemLayer::updateDownloadingBar(State state, int percent, TextView versionText) {
    if (!isRunning() || !getDownloadProgressNode())
        return;
    const bool isPremiumGame = isPremiumRequired();
    // A required premium overrides the download state, so such a game never shows loading, pause
    // or the download badge.
    if (isPremiumGame)
        state = State::Complete;
    const bool isLoading = state == State::Started || state == State::Downloading;
    const bool isPaused = state == State::Paused;
    const bool isPremium = isPremiumGame && iconType == GameZone_IconType::Horizontal;
    const bool isMissing = state == State::NotDownloaded;

    std::string text = getDownloadLabelFormat(state);
    // With both additions, the text "Loading", 40 percent and the version "abc" become
    // "Loading(40%)[abc]". A negative percentage is left out.
    if (isLoading && percent >= 0 && controller && controller->shouldDisplayDownloadPercentage())
        text = formatText("%s(%d%%)", text, percent);
    if (isLoading && !versionText.empty() && controller && controller->shouldDisplayGamePackVersions()) {
        text = formatText("%s[%s]", text, versionText);
        // Line breaks are taken out so that the text with the version stays on one line.
        std::erase(text, '\n');
    }
    // An empty text leaves the label's old string.
    if (!text.empty())
        getDownloadProgressLabel()->setString(text);
    getDownloadProgressLabel()->setVisible(isLoading || isPaused || isPremium);

    getDownloadProgressNode()->setVisible(state != State::Complete || isPremium);
    if (isLoading || isMissing || isPremium)
        getDownloadProgressTimer()->setPercentage(isLoading ? static_cast<float>(percent) : 0);
    getDownloadResNode()->setVisible(isMissing || isPremium);
    if (isMissing || isPremium)
        getDownloadResBadge()->setDisplayFrameName(isPremium ? "lobby/icon_bages/premium.png"
                                                             : "lobby/icon_bages/download.png");
    getDownloadResLabel()->setVisible(!isLoading && !isPaused && !isPremium);
    // The spinner turns between the start and the first progress, and during a pause. Once the
    // state is Downloading, the filling takes over.
    show(getSpinnerLayer(), state == State::Started || isPaused);
    if (isLoading || isPaused || isPremium) {
        getDownloadProgressTimer()->getSprite()->setColor(isPaused ? purple : green);
        getTimerFrontSprite()->setColor(isPaused ? purple : green);
    }
}

// Asks the controller for the state and passes it on. A locked game or a missing controller counts
// as Unknown, which ends as Complete and hides the bar unless premium text is due. Needs a game
// zone when a download is running.
void GameSelectorItemLayer::updateDownloadingBar() {
    const auto status =
        isGameLocked() || !controller ? GameIconDownloadStatus::Unknown : controller->getDownloadStatus();
    if (status == GameIconDownloadStatus::PackNeeded)
        return updateDownloadingBar(State::NotDownloaded);
    if (status == GameIconDownloadStatus::Paused)
        return updateDownloadingBar(State::Paused);
    if (status != GameIconDownloadStatus::Downloading)
        return updateDownloadingBar(State::Complete);
    const auto* queue = locator()->getResourcesDownloadQueue();
    // If the queue isn't processing the zone, the bar stays as it was.
    if (gameZone->getZoneData() && queue->containProcessing(gameZone))
        updateDownloadingBar(State::Downloading, queue->getProgressPercentageForGameZone(gameZone), nullptr);
}

// ---- The ribbon

void GameSelectorItemLayer::showRibbonIfNeedTo() {
    // Indexed by the value of GameBadgeType, so the entries have to keep the order of that
    // enumeration, and a new type needs an entry here. Null means no ribbon, and the last two
    // types share a picture.
    static constexpr const char* ribbons[] = {nullptr,          "new.png",     "featured.png",
                                              "comingsoon.png", "premium.png", "premium.png"};
    // The ribbon is made anew at each update, since the type may have changed; its container
    // stays.
    if (getRibbonSprite())
        getRibbonSprite()->removeFromParent();
    setRibbonSprite(nullptr);
    const auto type = isGameBadgeTypeIgnored() || !controller ? GameBadgeType::None : controller->getGameBadgeType();
    const char* name = ribbons[static_cast<int>(type)];
    if (!name)
        return;
    if (!getRibbonContainer()) {
        setRibbonContainer(Node::create());
        // The container hangs on the item's top left corner but sticks out a little. A ribbon of
        // 100 by 100 reaches 10 past the left edge and 6 above the top.
        getRibbonContainer()->setAnchorPoint(0.1f, 0.94f);
        getRibbonContainer()->setPosition(0, getContentSize().height);
        addChild(getRibbonContainer(), RibbonOrder);
    }
    setRibbonSprite(badge((std::string("strip/") + name).c_str()));
    getRibbonContainer()->setContentSize(getRibbonSprite()->getContentSize());
    getRibbonContainer()->addChild(getRibbonSprite());
    centre(getRibbonSprite(), getRibbonContainer());
}

// ---- The lock

void GameSelectorItemLayer::showLockStateIfNeedTo() {
    const bool isLocked = isGameLocked();
    if (isLocked) {
        const auto* data = gameZone->getZoneData();
        const bool isPremium = data && data->getPremiumAccessType() == PremiumAccessType::VerifiedEmail;
        // This call also makes the common lock node if needed, so it has to come before that
        // node's children are gone through. Afterwards just the matching kind of lock is visible.
        auto* lock = getLockNode(isPremium ? LockStateType::EmailVerification : LockStateType::Default);
        for (auto* other : getLockStateNode()->getChildren()->all<Node>())
            other->setVisible(other == lock);
    }
    show(getLockStateNode(), isLocked);
}

// Returns the lock of one kind and makes it at the first request. Both kinds are children of one
// node as large as the item, so hiding that node hides either.
Node* GameSelectorItemLayer::getLockNode(LockStateType type) {
    if (!getLockStateNode()) {
        setLockStateNode(Node::create());
        getLockStateNode()->setContentSize(getContentSize());
        getLockStateNode()->setIgnoreAnchorPointForPosition(true);
        addChild(getLockStateNode(), LockOrder);
    }
    const bool isLevel = type == LockStateType::Default;
    if (auto* made = isLevel ? getLockStateNode_Default() : getLockStateNode_EmailVerification())
        return made;
    auto* node = Node::create();
    getLockStateNode()->addChild(node);
    if (isLevel) {
        setLockStateNode_Default(node);
        createLevelLock(node);
    } else {
        setLockStateNode_EmailVerification(node);
        createPremiumLock(node);
    }
    return node;
}

void GameSelectorItemLayer::createLevelLock(Node* node) {
    constexpr float side = 50;
    const Size item = getLockStateNode()->getContentSize();
    node->setContentSize(side, side);
    node->setAnchorPoint(0.5f, 0.5f);
    // The middle is 20 from the top and right edges and half the side is 25, so the lock sticks
    // out 5 beyond the corner.
    node->setPosition(item.width - 20, item.height - 20);
    setLockerIcon(badge("lock/Lock.png"));
    node->addChild(getLockerIcon(), 2);
    centre(getLockerIcon(), node);

    setLockerConditionBackSprite(badge("lock/level.png"));
    // The text is a placeholder, and the bubble is hidden until showConditionButtonWithString()
    // sets the real one.
    setLockerConditionLabel(label(" Unlock at level 999", 20));
    auto* condition = Node::create();
    setLockerConditionNode(condition);
    condition->setContentSize(getLockerConditionBackSprite()->getContentSize());
    // Anchored at its right edge, the bubble opens to the left when its x scale grows. Its order 1
    // puts it behind the lock icon, which has 2.
    condition->setAnchorPoint(1, 0.5f);
    condition->setPosition(side * 0.8f, side * 0.5f);
    condition->addChild(getLockerConditionBackSprite());
    condition->addChild(getLockerConditionLabel());
    centre(getLockerConditionBackSprite(), condition);
    centre(getLockerConditionLabel(), condition);
    // Shifts the text left by a tenth of its width, away from the icon. It has to follow centre(),
    // which resets the anchor.
    getLockerConditionLabel()->setAnchorPoint(0.6f, 0.5f);
    condition->setVisible(false);
    node->addChild(condition, 1);
}

// On a horizontal icon the node stays empty. A vertical one gets the overlay picture if its frame
// is loaded, and otherwise a coloured lower half with a label.
void GameSelectorItemLayer::createPremiumLock(Node* node) {
    constexpr const char* overlay = "lobby/icon_bages/premium_overlay.png";
    const Size size = getLockStateNode()->getContentSize();
    node->setContentSize(size);
    node->setIgnoreAnchorPointForPosition(true);
    if (!isVertical())
        return;
    if (SpriteFrameCache::shared().getFrame(overlay)) {
        auto* background = provider()->createSprite(overlay);
        background->setSizeScaled(size);
        setEV_lockBackground(background);
        node->addChild(background);
        return centre(background, node);
    }
    setEV_lockBackground(ColorLayer::create({0, 0, 255, 255}, {size.width, size.height * 0.5f}));
    node->addChild(getEV_lockBackground());
    setEV_lockLabel(label("PREMIUM\nGAME", size.width * 0.13f));
    getEV_lockLabel()->setAnchorPoint(0.5f, 0.5f);
    // A quarter of the height is the middle of the coloured lower half.
    getEV_lockLabel()->setPosition(size.width * 0.5f, size.height * 0.25f);
    node->addChild(getEV_lockLabel());
}

// A game just unlocked gets its full colour while the layer is running. In other cases the lock is
// brought up to date, provided the GUI exists.
void GameSelectorItemLayer::attemptUnlockingAnimation() {
    if (isRunning() && gameZone && gameZone->getJustUnlocked())
        showUnlockingAnimation();
    else if (isGUICreated())
        showLockStateIfNeedTo();
}

void GameSelectorItemLayer::showUnlockingAnimation() {
    if (getGameBtn())
        getGameBtn()->setColor(colors::white);
}

void GameSelectorItemLayer::showConditionButtonWithString(const std::string& text) {
    // The bubble is part of the level lock, so before that lock has been made there is nothing to
    // show. While a run of about 2.6 seconds lasts, new texts are ignored.
    auto* bubble = getLockerConditionNode();
    if (!bubble || bubble->numberOfRunningActions() > 0)
        return;
    getLockerConditionLabel()->setString(text);
    const float width = bubble->getContentSize().width;
    // Stretches the bubble to the item's width: an item of 200 and a bubble of 160 give the scale
    // 1.25. A bubble without width keeps the scale 1, which avoids a division by zero.
    const float wide = width > 0 ? getContentSize().width / width : 1;
    bubble->runAction(Sequence::create({ScaleTo::create(0.01f, {0.01f, 1}), SetVisible::create(true),
                                        ScaleTo::create(0.3f, {wide, 1}), DelayTime::create(2),
                                        ScaleTo::create(0.3f, {0.1f, 1}), SetVisible::create(false)}));
}

// ---- Touches

void GameSelectorItemLayer::gameSelected(Object*, unsigned) {
    if (!controller)
        return;
    const auto attempt = controller->attemptSelection(getUserObject());
    if (!attempt.refused)
        return;  // the item may be gone
    const auto* localizer = locator()->getLocalizer();
    if (attempt.status == GameZoneStatus::Locked)
        showConditionButtonWithString(
            localizer->format("GameSelector_Locked", gameZone ? gameZone->getActualMinRank() : 0));
    else if (attempt.status == GameZoneStatus::ComingSoon)
        showConditionButtonWithString(textOrNothing(localized("GameSelector_ComingSoon")));
}

void GameSelectorItemLayer::longTouchAction(Object*, unsigned) {
    // Interrupted before the controller is told, so that the same touch doesn't also end as a
    // selection.
    getGameBtn()->interruptTouch();
    if (controller)
        controller->attemptLongTouch();
}

// ---- Tournaments and jackpots

void GameSelectorItemLayer::showTournamentsBadgeIfNeedTo() {
    const auto* tournaments = locator()->getControllers()->getTournamentsController();
    const auto* tournament = gameZone ? tournaments->tournamentForGameZoneId(gameZone->getZoneId()) : nullptr;
    // The badge needs a tournament that has started and has at least 1 second left. One without
    // lobby info counts as not started.
    const bool isOn = tournament && tournament->getSecondsToFinish() >= 1 && tournament->getLobbyInfo() &&
                      tournament->getLobbyInfo()->getSecondsToStart() < 1;
    if (isOn && !getTournamentsBadge()) {
        setTournamentsBadge(badge("tournaments.png"));
        addChild(getTournamentsBadge(), TournamentOrder);
    }
    show(getTournamentsBadge(), isOn);
    if (!isOn)
        return;
    const bool isBelowLock = getLockStateNode() && getLockStateNode()->isVisible();
    // The level lock reaches down to 20 + 25 = 45 below the top edge, so with a lock visible the
    // badge goes to 72 instead of 20.
    getTournamentsBadge()->setPosition(getContentSize().width - 18, getContentSize().height - (isBelowLock ? 72 : 20));
}

// The bar is made at the first need and from then on just shown or hidden. The payout starts as
// dashes until animateJackpotPayoutLabel() runs.
void GameSelectorItemLayer::createJackpotBarIfNeedTo() {
    if (!hasJackpots())
        return show(getJackpotContainer(), false);
    if (!getJackpotContainer()) {
        auto* container = Node::create();
        setJackpotContainer(container);
        addChild(container, JackpotOrder);
        setJackpotBack(badge(iconType == GameZone_IconType::Horizontal ? "jackpot/back_horizontal.png"
                                                                       : "jackpot/back_vertical.png"));
        container->addChild(getJackpotBack(), -1);
        container->setContentSize(getJackpotBack()->getContentSize());
        // A tenth of the bar's height hangs below the item's lower edge.
        container->setAnchorPoint(0.5f, 0.1f);
        container->setPosition(getContentSize().width * 0.5f, 0);
        centre(getJackpotBack(), container);
        setJackpotPayoutLabel(label("---", 25));
        getJackpotPayoutLabel()->enableStroke(colors::black, 0.1f);
        container->addChild(getJackpotPayoutLabel());
        centre(getJackpotPayoutLabel(), container);
        // Set after centre(), this moves the text down by 0.35 of its own height: 7 for a label 20
        // high.
        getJackpotPayoutLabel()->setAnchorPoint(0.5f, 0.85f);
    }
    getJackpotContainer()->setVisible(true);
}

void GameSelectorItemLayer::stopJackpotAnimations() {
    if (getJackpotPayoutLabel())
        getJackpotPayoutLabel()->stopAllActions();
}

// Counts from one payout to the other over the polling interval, so the number keeps moving until
// about the next poll. The bar has to be made first, as it brings the label, and a count still
// running is stopped so that two don't write to the label at once.
void GameSelectorItemLayer::animateJackpotPayoutLabel(double from, double to) {
    if (!isGUICreated())
        return;
    createJackpotBarIfNeedTo();
    stopJackpotAnimations();
    if (getJackpotPayoutLabel())
        getJackpotPayoutLabel()->runAction(IncreaseNumberBy::create(
            to - from, JackpotManager::getPollingInterval(), from, this, &GameSelectorItemLayer::payoutLabelFormat));
}

// Called by the counting action to turn a number into the label's text, limited by a maximum
// length of 12.
String* GameSelectorItemLayer::payoutLabelFormat(double payout) {
    return StringUtils::formatAmount(payout, {.maxLength = 12});
}

// ---- The light

void GameSelectorItemLayer::startGlowingAnimation(float delay) {
    if (delay > 0)
        scheduleOnce(&GameSelectorItemLayer::glow, delay);
    else
        glow();
}

void GameSelectorItemLayer::glow(float) {
    auto* button = getGameBtn();
    auto* policy = getGameRulePolicy();
    // A light that exists blocks a second one until stopGlowingAnimation() has removed it, even
    // after the film has ended. Without a policy the game counts as available.
    if (getGlowingSprite() || !button || !gameZone || (policy && !policy->isGameAvailable(gameZone)))
        return;
    const char* format = isVertical() ? "lobby/iconGlow_vertical/%04d.png" : "lobby/iconGlow_horizontal/%04d.png";
    // The first frame, "0001.png" in its folder, stands for the whole film: if it isn't loaded,
    // there is no light.
    if (!SpriteFrameCache::shared().getFrame(formatText(format, 1)))
        return;
    setGlowingSprite(provider()->createFilm(
        {.framePathFormat = format, .framesCount = 180, .framesPerSecond = 36, .repeats = false}));
    getGlowingSprite()->setSizeScaled(button->getContentSize());
    getGlowingSprite()->setAnchorPoint(0, 0);
    getGlowingSprite()->setPosition(0, 0);
    button->addChild(getGlowingSprite(), 1);
}

void GameSelectorItemLayer::stopGlowingAnimation() {
    // A start that is still delayed has to be cancelled too, or the light would come on after this
    // call.
    unschedule(&GameSelectorItemLayer::glow);
    if (getGlowingSprite())
        getGlowingSprite()->removeFromParent();
    setGlowingSprite(nullptr);
}

// ---- For developers

void GameSelectorItemLayer::updateDebugLabels() {
    // The controller supplies the text, and an empty one hides the label. The nodes are made when
    // there is first something to show.
    const std::string text = controller ? controller->getDebugLabelText() : "";
    if (!text.empty() && !getVersionContainer()) {
        auto* container = ColorLayer::create({0, 0, 0, 255}, {4, 4});
        setVersionContainer(container);
        // Without this the position would mean the lower left corner, and centre() would put the
        // box off the middle.
        container->setIgnoreAnchorPointForPosition(false);
        addChild(container, debugOrder);
        centre(container, this);
        setVersionLabel(
            Label::create("------", "BPreplay-Bold", 20, {}, HorizontalAlignment::Center, VerticalAlignment::Center));
        getVersionLabel()->setColor({0, 150, 0});
        getVersionLabel()->setAnchorPoint(0, 0);
        getVersionLabel()->setPosition(4, 0);
        container->addChild(getVersionLabel());
    }
    show(getVersionContainer(), !text.empty());
    if (text.empty())
        return;
    getVersionLabel()->setString(text);
    const Size size = getVersionLabel()->getContentSize();
    // The text starts at 4, so 8 more than its width leaves 4 on either side. The size has to be
    // read after the new text is set.
    getVersionContainer()->setContentSize(size.width + 8, size.height);
}
