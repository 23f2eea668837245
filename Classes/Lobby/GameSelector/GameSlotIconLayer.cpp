/*
 * Shows one game slot: the logo, reels, ticker and badge of its zone, and over them the overlays
 * for locked, downloadable, premium, empty or removable states. A change of zone makes a new
 * controller and reloads the contents. updateGameZoneStatus works out the visibility of the
 * overlays anew from the controller, the edit modes and whether the logo has loaded. The elements
 * come from a configured interface file and may be missing, hence the many null checks. Taps and
 * long touches go to the controller, or straight to the delegate when there is none.
 */
#include "Classes/Lobby/GameSelector/GameSlotIconLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/NodeControllers/RunningTextWrapper.h"
#include "Classes/Lobby/GameSelector/GameIconDelegate.h"
#include "Classes/Lobby/GameSelector/LobbyIconReelsAnimationProvider.h"
#include "Classes/Model/Games/DefaultConstants.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Classes/Utils/Objects/Delegates.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/TextFormat.h"

using namespace engine;
using Status = GameIconDownloadStatus;

namespace {

// While this flag is set, the overlays don't wait for the logo to load; updateGameZoneStatus reads
// it.
constexpr const char* overlaysFlag = "EnableGenericIconOverlays";

/// Fills the container, whatever the node's own proportions.
void fit(Node* node, Node* container) {
    // There may be nothing to show, and then the container stays empty. The container itself must
    // exist, which both callers check before.
    if (!node)
        return;
    const Size size = container->getContentSize();
    node->setSizeScaled(size);
    node->setAnchorPoint(0.5f, 0.5f);
    node->setIgnoreAnchorPointForPosition(false);
    node->setPosition(size.width / 2, size.height / 2);
    container->addChild(node);
}

// Like the two helpers below, this accepts null, so callers can pass an element on without asking
// whether the interface file has it.
void setText(Label* label, const std::string& text) {
    if (label)
        label->setString(text);
}

void setPercentage(ProgressTimer* timer, int percent) {
    if (timer)
        timer->setPercentage(static_cast<float>(percent));
}

template <class Layer>
void connect(MenuItem* item, Layer* layer, void (Layer::*clicked)(Object*)) {
    if (item)
        item->setTarget(layer, clicked);
}

}  // namespace

GameSlotIconLayer* GameSlotIconLayer::create(AtlasRetainProxy* proxy, GameZone* zone, GameRulePolicyProtocol* policy,
                                             GameIconDelegate* delegate) {
    auto* icon = new GameSlotIconLayer;
    return created(icon, icon->init(proxy, zone, policy, delegate));
}

GameSlotIconLayer::GameSlotIconLayer() = default;
GameSlotIconLayer::~GameSlotIconLayer() = default;

bool GameSlotIconLayer::init(AtlasRetainProxy* proxy, GameZone* zone, GameRulePolicyProtocol* policy,
                             GameIconDelegate* delegate) {
    // Zone and delegate must be in place before updateController, which gives both to the
    // controller.
    gameZone = zone;
    iconDelegate = delegate;
    setAtlasRetainProxy(proxy);
    if (!BaseLayer::init() || !GameIconDisplay::init(policy))
        return false;
    updateController();
    locator()->getControllers()->getDebugInfoController()->registerGlobalFlagObserver(
        overlaysFlag, this, &GameSlotIconLayer::onEnableGenericIconOverlaysChanged);
    return true;
}

AppConfiguration* GameSlotIconLayer::lazyConfiguration() const {
    return GUIConfigurable::lazyConfiguration()->getSubConfiguration("Lobby", "GameSlotIcon");
}

Array* GameSlotIconLayer::getAtlasDescriptorTags() const {
    auto* tags = Array::create();
    // The tags are copied to a new array, so that adding to the result doesn't change the
    // configured list.
    tags->addObjectsFromArray(getConfiguration()->findArray("AtlasDescriptorTags"));
    return debug_logTags(tags, "getAtlasDescriptorTags", __FILE__);
}

// ---- The GUI

void GameSlotIconLayer::createGUI() {
    auto* provider = InterfaceProviderFactory::create(getConfiguration()->findString("InterfaceFileName"));
    // Without an interface there is neither a content node nor a button, which is why gameButton
    // is checked wherever it is used later.
    if (!provider)
        return;
    const float scale = getConfiguration()->getFloat("ContentNodeScale");
    const Size size = provider->getLayoutSize();
    contentNode = Node::create();
    contentNode->setContentSize(size);
    provider->layoutAsSinglePage(contentNode, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    contentNode->setScale(scale);
    // The layer takes the scaled size, so that whoever places it reckons with what is seen: a
    // layout of 200 by 300 at scale 0.5 makes a layer of 100 by 150.
    setContentSize(size.width * scale, size.height * scale);

    // The content goes into the button, and only the button is added to the layer. This is why
    // deleteGUI has just the button to remove.
    gameButton =
        createControlButton(contentNode, this, &GameSlotIconLayer::gameSelected, &GameSlotIconLayer::longTouchAction);
    addChild(gameButton);
    connect(getGreenDownloadButton(), this, &GameSlotIconLayer::downloadClicked);
    connect(getRedRemoveButton(), this, &GameSlotIconLayer::removeClicked);
    connect(getCrossCloseButton(), this, &GameSlotIconLayer::cancelClicked);
    // Sets the label, both timers and the tip to 0 percent and gives the overlays their first
    // visibility. It comes last because it needs the elements laid out above.
    updateDownloadingBar(DownloadingState::NotDownloaded, 0, nullptr);
}

void GameSlotIconLayer::deleteGUI() {
    if (gameButton)
        gameButton->removeFromParent();
}

void GameSlotIconLayer::onEnterTransitionDidFinish() {
    BaseLayer::onEnterTransitionDidFinish();
    if (controller)
        controller->iconDisplayEnterTransitionFinished();
    refreshGameZoneStatus();
}

void GameSlotIconLayer::onExitTransitionDidStart() {
    BaseLayer::onExitTransitionDidStart();
    // Forgets the badge, so that the next updateBadge runs its timeline again even if the type is
    // still the same.
    shownBadge.reset();
    if (controller)
        controller->iconDisplayExitTransitionFinished();
}

void GameSlotIconLayer::setInRemoveMode(bool value, bool refresh) {
    GameIconDisplay::setInRemoveMode(value, refresh);
    // In remove mode the button over the whole icon takes no touches, so a tap on it doesn't
    // select the game.
    if (gameButton)
        gameButton->setTouchEnabled(!value);
}

void GameSlotIconLayer::setCanBeAnimated(bool value, bool refresh) {
    GameIconDisplay::setCanBeAnimated(value, refresh);
    // Reels are created or left out only in showReels, so a changed value needs this reload.
    // Without refresh the container keeps what it has until the next one.
    if (refresh)
        applyGameZoneSpecifics();
}

// ---- The game

void GameSlotIconLayer::setGameZone(GameZone* zone) {
    gameZone = zone;
    updateController();
}

void GameSlotIconLayer::updateController() {
    statusFlag = false;
    // A controller is made for one zone and is replaced with it. It may be null, and the methods
    // below allow for that.
    controller = GameIconController::create(gameZone, this, iconDelegate.getInterface());
    applyGameZoneSpecifics();
}

void GameSlotIconLayer::applyGameZoneSpecifics() {
    // An empty slot has no data: it gets the default frame colour and a ticker text of its own. A
    // game without ticker texts gets an empty array instead of null, since setRunningText ignores
    // null and the old texts would run on.
    const auto* data = gameZone ? gameZone->getZoneData() : nullptr;
    if (auto* glow = getColoredGlowSprite())
        glow->setColor(data ? data->getFrameColor() : DefaultConstants::ZoneData_FrameColor);
    auto* texts = data ? data->getTickerDisplay() : Array::create({String::create("EMPTY SLOT")});
    setRunningText(texts ? texts : Array::create());  // not those of the game before
    showLogo();
    showReels();
}

void GameSlotIconLayer::setRunningText(Array* texts) {
    if (!texts)
        return;
    // The wrapper is made once for the label and then reused; later games only exchange its texts.
    if (runningText)
        runningText->setText(texts);
    else if (auto* label = getTickerTextLabel())
        runningText = RunningTextWrapper::create(label, texts);
    if (runningText)
        runningText->run();
}

void GameSlotIconLayer::showLogo() {
    auto* container = getGameLogoContainer();
    if (!container)
        return;
    container->removeAllChildren();
    // The new logo counts as not loaded from here on, and the request for the old one is
    // cancelled, so that a late image of the game before can't end up in this slot.
    logoLoaded = false;
    if (pendingLogo)
        pendingLogo->cancel();
    auto* callback = SINGLE_USE_DELEGATE(this, onLogoImagesLoaded);
    // Kept before the request is made, because the provider may answer during the call.
    pendingLogo = callback;
    auto* logo = locator()->getResourceProvider()->createGameZoneIconSprite(
        gameZone, getConfiguration()->findString("Placeholders", "GameLogoSprite"), GameZone_IconType::Top, callback);
    // Three outcomes are told apart. The callback has already run, and logoLoaded is set; or the
    // sprite carries the callback as its user object, and the image is still to come; or neither,
    // and the method has to report the logo itself. Without that last step the overlays that
    // depend on logoLoaded would stay hidden.
    const bool isWaiting = logo && logo->getUserObject() == callback;
    fit(logo, container);
    if (gameZone && !logoLoaded && !isWaiting)
        onLogoImagesLoaded(nullptr);  // it was in a loaded sheet, of which the provider tells nothing
}

void GameSlotIconLayer::showReels() {
    auto* container = getReelsAnimationContainer();
    if (!container)
        return;
    container->removeAllChildren();
    // Without animation no reels are created at all, instead of being created and hidden.
    if (canBeAnimated())
        fit(locator()->getLobbyIconReelsAnimationProvider()->createReelsAnimation(
                gameZone, getConfiguration()->findString("Placeholders", "ReelsAnimation")),
            container);
}

void GameSlotIconLayer::onLogoImagesLoaded(CallAction* show) {
    if (logoLoaded)
        REPORT_ASSERTION("ticker are already visible!");
    // Set before the refresh, as the overlays are shown by it. The action is null when showLogo
    // calls directly, since the logo is then already in its container.
    logoLoaded = true;
    if (show)
        show->execute();
    refreshGameZoneStatus();
}

// ---- What stands over the game

void GameSlotIconLayer::updateGameZoneStatus(bool first, bool second) {
    // The flags below build on each other. A slot is edited when it is empty and can be filled, or
    // holds a game in remove mode; this hides the lock and download overlays. Without a controller
    // the status is Unknown, which counts as locked unless locks are ignored. A locked game is
    // never offered for download.
    statusFlag = first && !second;
    const bool isEmpty = isEmptyZone();
    const bool isFillable = isEmpty && canBeFilled();
    const bool isRemovable = !isEmpty && isInRemoveMode();
    const bool isEdited = isFillable || isRemovable;
    const auto status = controller ? controller->getDownloadStatus() : Status::Unknown;
    const bool isQueued = status == Status::Downloading || status == Status::Paused;
    const bool isLocked =
        !isLockedStateIgnored() && ((controller && controller->isGameLocked()) || status == Status::Unknown);
    const bool isDownloadable = !isFillable && status == Status::PackNeeded && !isLocked;
    const bool hasOverlays =
        logoLoaded || locator()->getControllers()->getDebugInfoController()->getGlobalFlag(overlaysFlag);
    const bool isPremium = controller && controller->getPremiumAccess() == PremiumAccess::Required;
    const bool isPlain = hasOverlays && !isEdited;

    // Each update sets all the nodes, so none keeps its state from an earlier status. For
    // PackNeeded, unlocked, not premium, not edited and with the logo loaded, the download
    // overlay, green button, its title and the hint show, while the ticker hides. When paused, the
    // tip stays, but label and timer change to those for the pause. The download overlay itself
    // doesn't wait for the logo, unlike what belongs to it.
    const std::pair<Node*, bool> nodes[] = {
        {getPremiumGameNode(), isPremium},
        {getEmptyBackgroundSprite(), isEmpty || isRemovable},
        {getRemoveOverlayNode(), isRemovable},
        {getAddOverlayNode(), isFillable},
        {getTickerOverlayNode(), isPlain && !isPremium && !isQueued && !isDownloadable},
        {getLockedOverlayNode(), isPlain && isLocked},
        {getUnlockOverlayNode(), isPlain && isLocked},
        {getUnlockTitleLabel(), status != Status::ComingSoon},
        {getUnlockLevelLabel(), status != Status::ComingSoon},
        {getDownloadOverlayNode(), (isQueued || isDownloadable) && !isEdited},
        {getGreenDownloadButton(), isPlain && isDownloadable},
        {getDownloadButtonTitle(), isPlain && isDownloadable},
        {getDownloadProgressTip(), isPlain && isQueued},
        {getDownloadPercentageLabel(), isPlain && status == Status::Downloading},
        {getDownloadProgressTimer_Default(), isPlain && status == Status::Downloading},
        {getOnPauseLabel(), isPlain && status == Status::Paused},
        {getDownloadProgressTimer_OnPause(), isPlain && status == Status::Paused},
        {getDownloadHintOverlayNode(), isDownloadable},
        {getGameLogoContainer(), !isFillable},
        {getReelsAnimationContainer(), !isFillable && hasOverlays && canBeAnimated()},
    };
    for (const auto& [node, visible] : nodes)
        if (node)
            node->setVisible(visible);
    if (isPremium)
        for (auto* node : {getPremiumGameOverlayCCB(), getPremiumGameBtnGlowCCB()})
            if (node)
                CCBUtils::runTimeline(node, String::create("Default Animation Timeline"), false);
    setText(getUnlockLevelLabel(), getUnlockText(status, isLocked));
    updateBadge();
    updateDebugLabels();
}

// The cases go from special to general. An update that the policy finds unavailable shows the
// version needed, or question marks if none is known or there is no policy. An available one falls
// through to the rank. With the built-in formats, version 2.5 reads "v 2.5" and a minimum rank of
// 12 reads "12%". A configured format takes precedence over the built-in one.
std::string GameSlotIconLayer::getUnlockText(Status status, bool isLocked) const {
    const auto format = [this](const char* key, const char* missing) {
        const auto* configured = getConfiguration()->findString("Formats", key);
        return configured ? configured->getText() : missing;
    };
    if (!isLocked)
        return "???";
    std::string requiredVersion;
    const auto* policy = getGameRulePolicy();
    if (status == Status::UpdateNeeded &&
        !(policy && policy->isGameAvailableForCurrentPlatform(gameZone, &requiredVersion)))
        return requiredVersion.empty() ? "???" : formatText(format("ComingSoon", "v %s"), requiredVersion);
    if (status == Status::Unknown)
        return "<UNAVAILABLE>";
    return formatText(format("UnlockLevel", "%lld%%"), gameZone ? gameZone->getActualMinRank() : -1);
}

void GameSlotIconLayer::updateBadge() {
    // Indexed by the numeric value of the badge type, so the order must match the enum, and a new
    // type needs an entry here. Null stands for the default timeline.
    static constexpr const char* timelines[] = {nullptr, "NewGame", "Featured", "ComingSoon", "Premium", nullptr};
    const auto badge = isGameBadgeTypeIgnored() || !controller ? GameBadgeType::None : controller->getGameBadgeType();
    // Status updates come often; a timeline is only run when the badge has changed or was
    // forgotten on exit.
    if (badge == shownBadge)
        return;
    shownBadge = badge;
    const char* key = timelines[static_cast<int>(badge)];
    if (auto* badges = getBadgesCCB())
        CCBUtils::runTimeline(
            badges, key ? getConfiguration()->findString("BadgeTimelines", key) : String::create("Default Timeline"),
            false);
}

void GameSlotIconLayer::updateDebugLabels() {
    auto* label = getDebugInfoLabel();
    if (!label)
        return;
    const std::string text = controller ? controller->getDebugLabelText() : "";
    if (!text.empty())
        label->setString(text);
    // With no text the label keeps its old string and is hidden together with its parent. The
    // parent takes the label's scaled size, so that it fits the text.
    label->getParent()->setVisible(!text.empty());
    label->getParent()->setContentSize(label->getSizeScaled());
}

// ---- Downloads

void GameSlotIconLayer::updateDownloadingBar(DownloadingState state, int percent, TextView versionText) {
    // A pause leaves the percentage alone, so the bar stays where the download stopped and just
    // the visibility changes below.
    if (state != DownloadingState::Paused) {
        percent = std::clamp(percent, 0, 100);
        const auto* configured = getConfiguration()->findString("Formats", "DownloadPercentage");
        std::string format = configured ? configured->getText() : "%d%%";
        // The version follows the number: 42 percent with version 1.2 gives "42%[1.2]" in the
        // built-in format.
        if (!versionText.empty() && controller && controller->shouldDisplayGamePackVersions())
            format.append("[").append(versionText).append("]");
        setText(getDownloadPercentageLabel(), formatText(format, percent));
        // Both timers get each value, so that the one for the pause already stands right when it
        // takes over.
        setPercentage(getDownloadProgressTimer_Default(), percent);
        setPercentage(getDownloadProgressTimer_OnPause(), percent);
        // The tip moves along with the end of the bar: at 42 percent of a parent 200 wide it
        // stands at 84.
        if (auto* tip = getDownloadProgressTip())
            tip->setPositionX(tip->getParent()->getContentSize().width * static_cast<float>(percent) / 100);
    }
    updateGameZoneStatus(true, state == DownloadingState::Complete);
}

ProgressTimer* GameSlotIconLayer::getDownloadProgressTimer_Default() const {
    return lazyAssignmentFunc(defaultTimer, this, &GameSlotIconLayer::lazyDownloadProgressTimer_Default);
}

ProgressTimer* GameSlotIconLayer::getDownloadProgressTimer_OnPause() const {
    return lazyAssignmentFunc(pauseTimer, this, &GameSlotIconLayer::lazyDownloadProgressTimer_OnPause);
}

ProgressTimer* GameSlotIconLayer::createDownloadProgressTimer(bool isDefault) const {
    // Both timers are made from copies of one sprite, and the source is then hidden so that it
    // doesn't show beneath them. If there is no copy, the source stays untouched and the result is
    // null, which the users of the timers accept.
    auto* source = getDownloadProgressSprite();
    auto* sprite = cast<Sprite>(CloneUtils::cloneTree(source));
    if (!sprite)
        return nullptr;
    source->getParent()->addChild(sprite);
    source->setVisible(false);
    sprite->setColor(isDefault ? Color3{0, 255, 255} : Color3{255, 255, 0});
    auto* timer = NodeUtils::convertSpriteToProgressTimer(sprite);
    timer->setType(ProgressTimer::Type::Bar);
    // Anchored at the left edge and changing in width only, so the bar fills from left to right.
    timer->setMidpoint({0, 0.5f});
    timer->setBarChangeRate({1, 0});
    timer->setPercentage(0);
    return timer;
}

// ---- Touches

void GameSlotIconLayer::attemptSelection() {
    // Without a controller the tap still reaches the delegate, reported as ComingSoon.
    if (!controller) {
        if (iconDelegate)
            iconDelegate->gameIconSelected(gameZone, GameZoneStatus::ComingSoon, getUserObject());
        return;
    }
    // The result is a local copy, so it can still be read after the selection has removed the
    // icon. Once the attempt is accepted, no member may be used any more.
    const auto attempt = controller->attemptSelection(getUserObject());
    if (!attempt.refused)
        return;  // the icon may be gone
    // A refused tap still matters while the slot is being edited, since it then concerns the slot
    // and not the start of the game. The delegate gets it with the status that the controller
    // gave.
    const bool isEdited = (isEmptyZone() && canBeFilled()) || isInRemoveMode();
    if (isEdited && iconDelegate)
        iconDelegate->gameIconSelected(gameZone, attempt.status, getUserObject());
}

void GameSlotIconLayer::longTouchAction(Object*, unsigned) {
    // The button's touch is ended before the long touch is reported, so nothing here uses the
    // button after the report.
    if (gameButton)
        gameButton->interruptTouch();
    if (controller)
        controller->attemptLongTouch();
    else if (iconDelegate)
        iconDelegate->gameIconReceivedLongTouch(gameZone);
}

void GameSlotIconLayer::removeClicked(Object*) {
    // Removal and cancelling go past the controller, straight to the delegate. Only removal also
    // hands over the user object.
    if (iconDelegate)
        iconDelegate->gameIconRemoved(gameZone, getUserObject());
}

void GameSlotIconLayer::cancelClicked(Object*) {
    if (iconDelegate)
        iconDelegate->gameIconCanceled(gameZone);
}
