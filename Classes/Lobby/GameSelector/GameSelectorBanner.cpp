/*
 * Shows the current server banner on a card that folds shut and opens again when the message
 * changes. Messages come through onEnter() or onBannerActivated() to setCurrentBanner(), which
 * queues the exchange of old and new parts for the moment when the card is edge-on. For half a
 * second the new message waits as the next one, while taps and download events still go by the
 * active one. Taps on the button and on the banner's template meet in attemptBannerAction().
 * Without a content node there is no GUI, and setCurrentBanner() and updateGUI() do nothing.
 */
#include "Classes/Lobby/GameSelector/GameSelectorBanner.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/GUI/NodeControllers/HiddenGiftBtnWrapper.h"
#include "Classes/Lobby/GameSelector/ClickSound.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Nodes/NodeUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Text/Label.h"

using namespace engine;

namespace {

// Length of one half of the turn, so a whole turn takes 1 second. The next message also becomes
// the active one after this time, animated or not.
constexpr float turnSeconds = 0.5f;
constexpr HiddenGiftType hiddenGiftType = 4096;

Sprite* sprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

// The waiting action belongs to the node, so stopAllActions() on the node cancels it.
// setCurrentBanner() and clearCard() rely on that.
void runLater(Node* node, float delay, Action* action) {
    node->runAction(Sequence::create({DelayTime::create(delay), action}));
}

/// The game that a message is about, or null.
GameZone* zoneOf(const EventMessage* message) {
    const auto* data = message ? message->getData() : nullptr;
    return data ? locator()->getGamesModel()->getGameZoneWithZoneId(data->getOpenGameZoneID()) : nullptr;
}

// Does nothing while there is no GUI. The background and the timer are made and forgotten
// together, so one check serves for both.
void setProgress(GameSelectorBanner* banner, bool visible, int percent) {
    if (!banner->getProgressTimer())
        return;
    banner->getProgressBackground()->setVisible(visible);
    banner->getProgressTimer()->setVisible(visible);
    banner->getProgressTimer()->setPercentage(static_cast<float>(percent));
}

/// As large as this part of the box, whatever its proportions.
void place(Node* node, Point position, const Size& size) {
    node->setPosition(position);
    node->setSizeScaled(size);
}

// Keeps the proportions: a picture 300 high that should be 150 high gets the scale 0.5. A node
// without height keeps its scale, which avoids a division by zero.
void scaleToHeight(Node* node, float height) {
    if (node->getContentSize().height > 0)
        node->setScale(height / node->getContentSize().height);
}

}  // namespace

// ---- The GUI

void GameSelectorBanner::createGUI() {
    setContentNode(Node::create());
    addChild(getContentNode(), 1);
    setDefaultBannerSprite(sprite("lobby/old_res/game_selector_default_banner.png"));
    getContentNode()->addChild(getDefaultBannerSprite(), 2);
    setProgressBackground(sprite("top_bar/_old_res/top_bar_counter.png"));
    // The orders stack the card from below: default picture 2, ribbon 3, progress background 5,
    // timer 6, bubble 7, action button 8.
    getContentNode()->addChild(getProgressBackground(), 5);

    auto* timer = ProgressTimer::create(sprite("top_bar/_old_res/top_bar_scale.png"));
    timer->setType(ProgressTimer::Type::Bar);
    timer->setAnchorPoint(0, 0.5f);
    // The bar changes along x alone and starts at the left edge, so it fills from left to right.
    timer->setBarChangeRate({1, 0});
    timer->setMidpoint({0, 0});
    setProgressTimer(timer);
    getContentNode()->addChild(timer, 6);
    setProgress(this, false, 0);

    createConditionButton();
    createActionButton();
}

void GameSelectorBanner::createConditionButton() {
    // The title has to be a Label, because updateGUI() and showConditionButtonWithString() cast it
    // to one without a check.
    auto* button =
        ControlButton::create(sprite("lobby/icon_bages/lock/level.png"), Label::create("", "Haettenschweiler", 12));
    button->setAdjustsBackground(false);
    button->setAnchorPoint(0.5f, 0.5f);
    setConditionButton(button);
    getContentNode()->addChild(button, 7);
}

void GameSelectorBanner::createActionButton() {
    auto* button = ControlButton::create(TargetAppUtils::createBannerActionNodeBackground());
    button->setInterruptedByMoves(true);
    button->setZoomsOnTouchDown(false);  // all of the banner does
    button->setSwallowsTouches(TargetAppUtils::bannerActionButtonTouchPriority.has_value());
    if (TargetAppUtils::bannerActionButtonTouchPriority) {
        button->setTouchPriority(*TargetAppUtils::bannerActionButtonTouchPriority);
        Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
    }
    button->addTarget(this, &GameSelectorBanner::actionButtonTaughtDown, ControlEventTouchDown);
    // Release inside, release outside and cancel are bound together, or the banner would keep the
    // larger size from actionButtonTaughtDown() when a touch ends elsewhere.
    button->addTarget(this, &GameSelectorBanner::actionButtonTaughtUp,
                      ControlEventTouchUpInside | ControlEventTouchUpOutside | ControlEventTouchCancel);
    HiddenGiftControlBtnWrapper::create(button)->addTargetEventForTouchUpInside(
        hiddenGiftType, this, &GameSelectorBanner::actionButtonClicked);
    setActionButton(button);
    getContentNode()->addChild(button, 8);
}

// Lays the parts out in fractions of the banner's size. The lobby banner and the ribbon may be
// null here; the other parts come from createGUI().
void GameSelectorBanner::updateGUI() {
    if (!getContentNode())
        return;
    const auto [width, height] = getContentSize();
    getContentNode()->setPosition(0, 0);
    getContentNode()->setContentSize(width, height);
    getDefaultBannerSprite()->setPosition(width / 2, height / 2);
    scaleToHeight(getDefaultBannerSprite(), height * TargetAppUtils::lobbyBannerScaleFactor);
    if (getActiveLobbyBanner()) {
        constexpr Point inset = TargetAppUtils::lobbyBannerContentInsets;
        // Half of the inset goes to either side. With a width of 200 and an inset of 0.1, the
        // banner starts at 10 and is 180 wide, which leaves 10 on the right.
        getActiveLobbyBanner()->setPosition(width * inset.x / 2, height * inset.y / 2);
        getActiveLobbyBanner()->setContentSize(width * (1 - inset.x), height * (1 - inset.y));
    }
    if (getRibbonSprite()) {
        scaleToHeight(getRibbonSprite(), height * 0.3f);
        getRibbonSprite()->setPosition(width * 0.23f, height * 0.815f);
    }
    // Anchored at its middle, the background spans 0.13 to 0.83 of the width. The timer is
    // anchored at its left edge and spans 0.135 to 0.825, so a margin of 0.005 stays at both ends.
    place(getProgressBackground(), {width * 0.48f, height * 0.105f}, {width * 0.7f, height * 0.115f});
    place(getProgressTimer(), {width * 0.135f, height * 0.105f}, {width * 0.69f, height * 0.115f});

    auto* bubble = getConditionButton();
    static_cast<Label*>(bubble->getTitle(ControlState::Normal))->setFontSize(height * 0.065f);
    bubble->setVisible(false);
    bubble->setScale(0.01f);
    bubble->setPosition(width * 0.5f, height * 0.157f);
    bubble->layout();
    getActionButton()->setPreferredSize({width, height});
    getActionButton()->setAnchorPoint(0.5f, 0.5f);
    getActionButton()->setPosition(width / 2, height / 2);
}

void GameSelectorBanner::deleteGUI() {
    removeAllChildren();
    setContentNode(nullptr);
    setDefaultBannerSprite(nullptr);
    setRibbonSprite(nullptr);
    setProgressBackground(nullptr);
    setProgressTimer(nullptr);
    setConditionButton(nullptr);
    setActionButton(nullptr);
}

// The base class goes first, since setCurrentBanner() does nothing without the content node. The
// present message is fetched at once and without a turn, rather than awaited from
// onBannerActivated().
void GameSelectorBanner::onEnter() {
    BaseLayer::onEnter();
    locator()->getResourcesDownloadQueue()->addObsever(this);
    auto* banners = locator()->getControllers()->getDynamicBannersController();
    banners->addObsever(this);
    setCurrentBanner(banners->getCurrentMessage(), false);
}

void GameSelectorBanner::onExit() {
    locator()->getResourcesDownloadQueue()->removeObsever(this);
    locator()->getControllers()->getDynamicBannersController()->removeObsever(this);
    // If the messages stayed, the same one would count as already shown at the next onEnter(), and
    // the cleared card would keep the default picture.
    setActiveEventMessage(nullptr);
    setNextEventMessage(nullptr);
    if (getContentNode())
        clearCard();
    BaseLayer::onExit();
}

// Needs the nodes of createGUI(), which onExit() checks by the content node.
void GameSelectorBanner::clearCard() {
    // A turn may not have finished.
    for (auto* part :
         std::initializer_list<Node*>{getDefaultBannerSprite(), getProgressBackground(), getProgressTimer()})
        part->stopAllActions();
    for (auto* part : std::initializer_list<Node*>{getActiveLobbyBanner(), getRibbonSprite()})
        if (part)
            part->removeFromParent();
    setActiveLobbyBanner(nullptr);
    setRibbonSprite(nullptr);
    setProgress(this, false, 0);
    getDefaultBannerSprite()->setVisible(true);
}

// ---- Turning over

void GameSelectorBanner::setCurrentBanner(EventMessage* message, bool animated) {
    // A message on its way in counts before the one that is shown. With A active and B next, a
    // second B is ignored, but A starts a turn back.
    const auto* current = getNextEventMessage() ? getNextEventMessage() : getActiveEventMessage();
    if (message == current || !getContentNode())
        return;
    const float delay = animated ? turnSeconds : 0;
    // A hiding or showing left over from an earlier turn must not strike in the middle of this
    // one.
    getDefaultBannerSprite()->stopAllActions();
    // This has to come before showBanner(): it queues the hiding of the default picture, and for a
    // null or invalid message showBanner() then queues showing it again for the same moment.
    hideBanner(delay);
    showBanner(message, delay);
    turnOver(delay);
    setNextEventMessage(message);

    auto* zone = zoneOf(message);
    showRibbon(zone, delay);
    showProgress(zone, delay);
    // The new banner and ribbon get their place and size here.
    updateGUI();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // If an earlier wait is still running, it would make the new message active too soon.
    unschedule(&GameSelectorBanner::replaceActiveMessageWithNextCallback);
    scheduleOnce(&GameSelectorBanner::replaceActiveMessageWithNextCallback, turnSeconds);
}

void GameSelectorBanner::onBannerActivated(EventMessage* message, int, int) {
    // After null there is no next message to compare with, so setCurrentBanner() would go on
    // comparing with the active one.
    setCurrentBanner(message, true);
    if (!message)
        setActiveEventMessage(nullptr);  // the same one may come back before the card has turned
}

void GameSelectorBanner::hideBanner(float delay) {
    if (getActiveLobbyBanner())
        runLater(getActiveLobbyBanner(), delay, RemoveSelf::create());
    runLater(getDefaultBannerSprite(), delay, SetVisible::create(false));  // that banner may not have come yet
    // The old banner stays a child until its action removes it, but the pointer is free for the
    // one that showBanner() makes.
    setActiveLobbyBanner(nullptr);
}

void GameSelectorBanner::showBanner(EventMessage* message, float delay) {
    auto* popups = locator()->getControllers()->getDynamicPopupsController();
    const bool isValid = popups->validateCachedResourcesForMessage(message);
    if (message && !isValid) {
        // A message whose cached resources fail the check is marked and handed to the popups
        // controller, and the default picture takes its place.
        message->setShouldBeIgnoredDueToBannerRecache(true);
        popups->add(message);
    }
    if (!message || !isValid)
        return runLater(getDefaultBannerSprite(), delay, SetVisible::create(true));

    // The template's folder is a search path just while the banner is created, so that files
    // beside the template can be found. Without a path the folder is empty, and both retain and
    // release are skipped.
    const auto* path = locator()->getFilesManager()->getDynamicBannerTemplatePath(message);
    const std::string folder = path ? StringUtils::createStringWithoutLastPathComponent(path)->getText() + "/" : "";
    auto* files = engine::FileUtils::sharedFileUtils();
    if (!folder.empty())
        files->retainSearchPath(folder);
    auto* banner = DynamicTemplateLobbyBanner::create(message, this);
    setActiveLobbyBanner(banner);
    banner->setVisible(false);
    getContentNode()->addChild(banner);
    runLater(banner, delay, SetVisible::create(true));
    if (!folder.empty())
        files->releaseSearchPath(folder);
}

// Folds the card towards its vertical middle line and opens it again. The position moves along
// with the scale: at width 200, halfway through the first half, the scale is 0.5 and x is 50, so
// the card covers 50 to 150.
void GameSelectorBanner::turnOver(float seconds) {
    auto* card = getContentNode();
    const float middle = card->getContentSize().width / 2;
    // An unfinished turn is dropped and its place and scale undone, so that the new one starts
    // from the full card.
    card->stopAllActions();
    card->setPosition(0, 0);
    card->setScale(1);
    card->runAction(
        Sequence::create({Spawn::create({MoveTo::create(seconds, {middle, 0}), ScaleTo::create(seconds, {0, 1})}),
                          Spawn::create({MoveTo::create(seconds, {0, 0}), ScaleTo::create(seconds, {1, 1})})}));
}

// The old ribbon leaves and the new one appears at the same moment of the turn. Without a featured
// game the ribbon stays null.
void GameSelectorBanner::showRibbon(const GameZone* zone, float delay) {
    if (getRibbonSprite())
        runLater(getRibbonSprite(), delay, RemoveSelf::create());
    setRibbonSprite(nullptr);
    if (!zone || !zone->getFeatured())
        return;
    setRibbonSprite(sprite("lobby/icon_bages/strip/featured.png"));
    getRibbonSprite()->setVisible(false);
    getContentNode()->addChild(getRibbonSprite(), 3);
    runLater(getRibbonSprite(), delay, SetVisible::create(true));
}

// Takes up a download that began before this banner came, whose onDownloadStarted() has already
// passed. The bar starts at 0 and gets its value from the next onDownloadProgress().
void GameSelectorBanner::showProgress(GameZone* zone, float delay) {
    const bool isLoading = zone && locator()->getResourcesDownloadQueue()->containProcessing(zone);
    getProgressTimer()->setPercentage(0);
    runLater(getProgressTimer(), delay, SetVisible::create(isLoading));
    runLater(getProgressBackground(), delay, SetVisible::create(isLoading));
}

void GameSelectorBanner::replaceActiveMessageWithNextCallback(float) {
    setActiveEventMessage(getNextEventMessage());
    setNextEventMessage(nullptr);
}

// ---- Touches

void GameSelectorBanner::actionButtonTaughtDown(Object*, unsigned) {
    runAction(ScaleTo::create(0.05f, 1.1f));
}

void GameSelectorBanner::actionButtonTaughtUp(Object*, unsigned) {
    runAction(ScaleTo::create(0.05f, 1));
}

// Without an active message a tap opens the fan page. A locked game gets the bubble and no sound,
// while a message without a game goes to the delegate.
void GameSelectorBanner::attemptBannerAction() {
    // Holds the message until the delegate returns, even if the active message changes during the
    // call.
    const StrongPointer<EventMessage> message = getActiveEventMessage();
    if (!message) {
        playLobbyClickSound("Banner");
        return locator()->getSocialService()->openFanPage();
    }
    const auto* zone = zoneOf(message);
    if (zone && locator()->getGameRulePolicy()->isGameLocked(zone))
        return showConditionButtonWithString(locator()->getLocalizer()->format(
            zone->getFeatured() ? "GameSelector_Banner_Featured_From_Rank" : "GameSelector_Banner_Open_From_Rank",
            zone->getActualMinRank()));
    if (!delegate)
        return;
    playLobbyClickSound("Banner");
    delegate->gameSelectorBannerClicked(message);
}

// While the bubble is moving, new calls are ignored. One run takes 0.3 + 1.5 + 0.3 = 2.1 seconds.
void GameSelectorBanner::showConditionButtonWithString(const std::string& text) {
    auto* bubble = getConditionButton();
    if (!bubble || bubble->numberOfRunningActions() > 0)
        return;
    auto* label = static_cast<Label*>(bubble->getTitle(ControlState::Normal));
    label->setString(text);
    const Size size = label->getSizeScaled();
    // The text is measured after it is set: a label of 100 by 20 gets a background of 115 by 38.
    bubble->getBackground(ControlState::Normal)->setSizeScaled(size.width * 1.15f, size.height * 1.9f);
    bubble->layout();
    bubble->setScale(0.1f, 1);
    bubble->runAction(
        Sequence::create({SetVisible::create(true), ScaleTo::create(0.3f, {1, 1}), DelayTime::create(1.5f),
                          ScaleTo::create(0.3f, {0.1f, 1}), SetVisible::create(false)}));
}

// ---- The download of the banner's game

bool GameSelectorBanner::isAbout(const GameZone* zone) const {
    const auto* own = zoneOf(getActiveEventMessage());
    return own && own->isEqual(zone);
}

void GameSelectorBanner::onDownloadStarted(GameZone* zone) {
    if (isAbout(zone))
        setProgress(this, true, 0);
}

// Changes the filling alone. Whether the bar is visible was settled by onDownloadStarted() or
// showProgress().
void GameSelectorBanner::onDownloadProgress(GameZone* zone, int percent, String*) {
    if (isAbout(zone) && getProgressTimer())
        getProgressTimer()->setPercentage(static_cast<float>(percent));
}

void GameSelectorBanner::onDownloadComplete(GameZone* zone) {
    if (isAbout(zone))
        setProgress(this, false, 100);
}

void GameSelectorBanner::onDownloadFailed(GameZone* zone, GamePackDownloadCompleteCode, int, String*, double) {
    onDownloadComplete(zone);
}
