/*
 * Carries the lobby through its life: init makes the helpers and observers that outlast the GUI,
 * createGUI builds pictures, games, bar and overlays from back to front, and deleteGUI takes them
 * down. updateGUI sizes the pictures and hands the placing of the games to setPageSelectorVisible.
 * When the entering transition is over, the last page, the music and the jackpot polling come
 * back; onExit stops the latter two. Games, bar and page controls can be null, depending on what
 * TargetAppUtils supplies and on whether the GUI stands, so new code has to test them.
 * isBuildingGUI is raised while the GUI is built or laid out.
 */
#include "Classes/Lobby/LobbySceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/Jackpots/JackpotManager.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Purchases/PurchaseTransactionManager.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/NotificationPopupLayerInfo.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/StretchableSpriteBar.h"
#include "Classes/HUD/LevelInfoLayer.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Lobby/BottomBarLayer.h"
#include "Classes/Lobby/ChallengeTimeUpNotice.h"
#include "Classes/Lobby/LobbyBanners.h"
#include "Classes/Lobby/LobbyGames.h"
#include "Classes/Lobby/LobbyPageControls.h"
#include "Classes/Lobby/PlayerUpdates.h"
#include "Classes/Lobby/TournamentBadges.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Model/Social/SocialCashbackController.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Time/TimeUtils.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/NotificationCenter.h"
#include "Engine/Input/TouchDispatcher.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Render/SpriteFrameCache.h"

using engine::Array;
using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;
using engine::String;

namespace {

constexpr Size pageArea{1136, 390};  // what a page and the arrows are made for
// Narrower than pageArea by 176, so at this page width a full-width view also shows part of the
// neighbouring pages.
constexpr float pageWidth = 960;

// Child orders within the lobby. The two things at Background depend on the order in which they
// are added.
enum Order { Background = 0, Games = 2, Bar = 6, PageControls = 7 };

GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

}  // namespace

// Null when the layer can't be created, so callers must be ready for that.
engine::Scene* LobbySceneLayer::scene() {
    auto* layer = create();
    return layer ? engine::Scene::createAround(layer) : nullptr;
}

LobbySceneLayer::LobbySceneLayer() = default;
LobbySceneLayer::~LobbySceneLayer() = default;

// Makes what lives as long as the lobby; what lives as long as its GUI comes in createGUI. A
// failing base ends it before any observer is registered.
bool LobbySceneLayer::init() {
    if (!TopInformationBarSceneLayer::init())
        return false;
    greetings = LobbyGreetings::create(this);
    freeRounds =
        FreeRoundsChoice::create(DELEGATE(this, onFreeRoundsChoiceChanged), DELEGATE(this, updatePendingRequests));
    // Needs freeRounds to exist already, since the coupons are given that object.
    coupons = LobbyCoupons::create(freeRounds.getObject(), DELEGATE(this, onCouponClaimed));
    banners = LobbyBanners::create();
    timeUpNotice = ChallengeTimeUpNotice::create();
    playerUpdates = PlayerUpdates::create(DELEGATE(this, onUpdatedPlayerReceived));
    gamesSource = LobbyGames::create();
    locator()->getLobbyEngine()->setDelegate(this);
    // These registrations are made once per lobby and stay while its GUI is deleted, unlike those
    // in observeServices.
    engine::NotificationCenter::sharedNotificationCenter()->addObserver(
        this, &LobbySceneLayer::friendsPermissionGranted, "FriendsPermissionGranted");
    locator()->getControllers()->getGameZoneLauncher()->addObsever(this);
    locator()->getControllers()->getDebugInfoController()->registerGlobalFlagObserver(
        "Mute_LobbyBackgroundMusic", this, &LobbySceneLayer::observeMuteFlag);
    return true;
}

// Takes back the notification centre's observers from init before the base lets go of its own
// things.
void LobbySceneLayer::uninitialize() {
    engine::NotificationCenter::sharedNotificationCenter()->removeAllObservers(this);
    TopInformationBarSceneLayer::uninitialize();
}

bool LobbySceneLayer::shouldCreateTopInfoBarLayer() const {
    return TargetAppUtils::shouldCreateTopInfoBarInLobby;
}

// Extends the list that the base returns, so its tags are kept.
Array* LobbySceneLayer::getAtlasDescriptorTags() const {
    auto* tags = TopInformationBarSceneLayer::getAtlasDescriptorTags();
    tags->addObject(String::create("lobby"));
    tags->addObject(String::create("comingsoon_icon"));
    return tags;
}

// ---- Its parts

Node* LobbySceneLayer::getGamesNode() const {
    // A cast across from the interface: null when there are no games or when the collection is no
    // node, and then nothing of it is placed or scaled.
    return dynamic_cast<Node*>(games.getInterface());
}

// Null for a collection without pages; returnToLastGames then scrolls to a game zone instead.
GameIconsPageableCollection* LobbySceneLayer::getPages() const {
    return dynamic_cast<GameIconsPageableCollection*>(games.getInterface());
}

// The HUD layer is held by its base type, so this is null for a HUD of another kind as well as for
// none.
BottomBarLayer* LobbySceneLayer::getBottomBar() const {
    return dynamic_cast<BottomBarLayer*>(HUDLayer.getObject());
}

float LobbySceneLayer::getBottomBarHeight() const {
    const auto* bar = getBottomBar();
    return bar ? bar->getBarHeight() : engine::Director::sharedDirector()->getWinSize().height * 150 / 640;
}

/// Takes back what the whole scene is scaled by beside a notch.
float LobbySceneLayer::getInsetScale() const {
    // With an inset and a global scale of 0.8 this gives 1.25, and the two multiply to 1. Without
    // an inset, or with a scale of 0, it is 1, which also avoids a division by zero.
    const auto* device = locator()->getDeviceManager();
    return device->getDeviceInset() && device->getDeviceGlobalScale() > 0 ? 1 / device->getDeviceGlobalScale() : 1;
}

// True only for a direct child of the running scene; a lobby without a parent, or in a scene that
// isn't running, gives false.
bool LobbySceneLayer::isInRunningScene() const {
    const auto* scene = engine::Director::sharedDirector()->getRunningScene();
    return getParent() && getParent() == scene;
}

// ---- The GUI

void LobbySceneLayer::observeServices(bool observe) {
    // Both branches must name the same services: createGUI calls this with true and deleteGUI with
    // false, so a service missing from the second would go on calling a lobby without a GUI.
    auto* engine = locator()->getLobbyEngine();
    auto* downloads = locator()->getResourcesDownloadQueue();
    if (observe) {
        engine->addUpdatingTodaySentRequestReceiversNecessityObserver(this);
        downloads->addObsever(this);
        timeUpNotice->startListening();
    } else {
        engine->removeUpdatingTodaySentRequestReceiversNecessityObserver(this);
        downloads->removeObsever(this);
        timeUpNotice->stopListening();
    }
}

void LobbySceneLayer::createGUI() {
    // Raised before any child exists and lowered at the very end, so that page turns caused by the
    // building aren't taken for the player's.
    isBuildingGUI = true;
    observeServices(true);
    TopInformationBarSceneLayer::createGUI();
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->enableLevelUpBlitzTicker();
    createBackgrounds();
    // Must come before createOverlays, which hands the games to the page controls and the masks.
    createGames();
    handleDynamicLobbyBackground();
    createHUD();
    // Runs over the children that exist by now. The overlays are added afterwards, so these two
    // passes don't reach them.
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    createOverlays();
    locator()->getControllers()->getDebugInfoController()->registerLocalFlag(
        "LobbyPageSelectorVisible", this, [this] { return isPageSelectorVisible(); },
        [this](bool visible) { setPageSelectorVisible(visible); });
    // Last of all, when the children that take touches have been added.
    engine::Director::sharedDirector()->getTouchDispatcher()->resortHandlers();
    isBuildingGUI = false;
}

void LobbySceneLayer::createBackgrounds() {
    constexpr const char* farFrame = "lobby/far_backgr.png";
    auto* provider = locator()->getResourceProvider();
    auto* background = provider->createSprite("lobby/backgr.png");
    addChild(background, Background);
    defaultBackgroundSprite = background;
    // The far picture is optional: without its frame in the cache the pointer stays null and
    // updateGUI passes over it. It isn't added as a child here, hence the strong pointer.
    if (engine::SpriteFrameCache::shared().getFrame(farFrame))
        defaultFarBackgroundSprite = provider->createSprite(farFrame);

    // Adds nothing to the colours, but makes what lies below it opaque.
    auto* black = engine::ColorLayer::create({0, 0, 0, 255}, getContentSize());
    black->setIgnoreAnchorPointForPosition(false);
    black->setAnchorPoint(0, 0);
    // One and One simply add up: a pixel of (40, 80, 120, 100) plus (0, 0, 0, 255) keeps its
    // colour, while its alpha is capped at 255.
    black->setBlendFunction({engine::BlendFunction::One, engine::BlendFunction::One});
    // Has the same order as the picture and is added after it, so that it is drawn over it.
    addChild(black, Background);
}

void LobbySceneLayer::createGames() {
    games = TargetAppUtils::createGameIconsCollection(1, true, gamesSource, this);
    // A collection that is no node can't be added as a child; it then gets no badges either.
    auto* node = getGamesNode();
    if (!node)
        return;
    node->setIgnoreAnchorPointForPosition(false);
    node->setAnchorPoint(0, 0);
    // The games are held weakly, so it is the child list that keeps them alive.
    addChild(node, Games);
    tournamentBadges = TournamentBadges::create(games.getInterface());
}

void LobbySceneLayer::createHUD() {
    auto* layer = TargetAppUtils::createLobbyHUDLayer();
    // Stored before the null test, so a target without a HUD leaves HUDLayer null and getBottomBar
    // answers null too.
    HUDLayer = layer;
    if (!layer)
        return;
    layer->setTouchEnabled(true);
    layer->setAnchorPoint(0, 0);
    addChild(layer, Bar);
    // The controller gets its parts from the layer first; the callbacks are bound after that.
    layer->fillHUDController(getHUDController());
    bindHUDCallbacks();
}

void LobbySceneLayer::createOverlays() {
    // With no bar the controls may use the room down to the lower edge, hence 0 and not the share
    // that getBottomBarHeight would give.
    const float barHeight = getBottomBar() ? getBottomBarHeight() : 0;
    pageControls = LobbyPageControls::create(games.getInterface(), getContentSize(), barHeight);
    if (pageControls)
        addChild(pageControls, PageControls);
    vipOverlays = LobbyVIPOverlays::create(DELEGATE(this, onVIPIntroClosed));
    masks = FeaturedGameMasks::create(games.getInterface(), DELEGATE(this, playBackgroundMusic));
    // Helpers become children too. The first two are held weakly and go with the GUI; greetings
    // and playerUpdates are held strongly and are added again each time the GUI is built.
    for (engine::Node* helper : std::initializer_list<engine::Node*>{vipOverlays, masks, greetings, playerUpdates})
        addChild(helper);
}

void LobbySceneLayer::initGUI() {
    TopInformationBarSceneLayer::initGUI();
    if (pageControls)
        pageControls->setPagesNumber(bundle()->getRoomsNumber());
}

void LobbySceneLayer::deleteGUI() {
    // Comes first, so that no service calls in while the children are being removed.
    observeServices(false);
    removeChild(greetings, false);  // these go on when the player is back
    removeChild(playerUpdates, false);
    // Has to follow the two removals above, or the greetings and updates would be cleared away
    // with the rest.
    removeAllChildren();
    games = nullptr;
    // Held strongly, so it would outlive the games it was made for if it weren't dropped here.
    tournamentBadges = nullptr;
    TopInformationBarSceneLayer::deleteGUI();
}

// ---- The layout

void LobbySceneLayer::coverWith(Sprite* sprite, float scale, void (GameIconsCollection::*tell)(Sprite*)) {
    const Size own = getContentSize();
    const Size picture = sprite->getContentSize();
    // The larger ratio wins, so no edge stays bare: a lobby of 1136 x 640 and a picture of 1024 x
    // 768 give 1.109 and 0.833, and at 1.109 the picture is 852 high, with the surplus outside. An
    // empty picture keeps its scale.
    if (picture.width > 0 && picture.height > 0)
        sprite->setScale(scale * std::max(own.width / picture.width, own.height / picture.height));
    sprite->setPosition(own.width / 2, own.height / 2);
    // Told last, when the sprite has its final scale and position.
    if (games)
        (games.getInterface()->*tell)(sprite);
}

void LobbySceneLayer::updateGUI() {
    isBuildingGUI = true;
    TopInformationBarSceneLayer::updateGUI();
    // The default picture comes before the dynamic one, so where both exist the games hear of the
    // dynamic one last.
    for (Sprite* sprite : {defaultBackgroundSprite.getObject(), dynamicBackgroundSprite.getObject()})
        if (sprite)
            coverWith(sprite, getInsetScale(), &GameIconsCollection::updateBackgroundSprite);
    for (Sprite* sprite : {defaultFarBackgroundSprite.getObject(), dynamicFarBackgroundSprite.getObject()})
        if (sprite)
            coverWith(sprite, 1, &GameIconsCollection::updateFarBackgroundSprite);
    // Sets what is already so, in order to run the layout again for the new sizes.
    setPageSelectorVisible(isPageSelectorVisible());
    isBuildingGUI = false;
}

void LobbySceneLayer::setPageSelectorVisible(bool visible) {
    // Outside the running scene nothing is laid out and the request isn't remembered.
    if (!isInRunningScene() || !pageControls || !getGamesNode())
        return;
    const Size own = getContentSize();
    const bool isPhone = locator()->getDeviceTypeRulePolicy()->isPhone();
    const Size dots{own.width, own.height * (isPhone ? 0.06f : 0.05f)};
    const float bottom = getBottomBarHeight();
    const Size free{own.width, own.height - getTopBarHeight() - bottom};

    auto* node = getGamesNode();
    // Fits the full width, but takes at most nine tenths of the free height, whichever is tighter.
    const float scale = std::min(free.width / pageArea.width, free.height * 0.9f / pageArea.height);
    node->setScale(scale);
    // The width is divided by the scale so that the node still spans the lobby once scaled: 1136
    // at a scale of 0.8 becomes 1420.
    node->setContentSize(free.width / scale, pageArea.height);
    const float height = pageArea.height * scale * 1.0384616f;  // with what stands out
    const float left = free.height - height;
    // With dots the spare height makes three equal gaps: above the games, between games and dots,
    // and above the bar. Take a phone lobby of 1136 x 800 with bars of 80 and 150: 570 is free,
    // the scale is 1, the games take 405 and 165 is left. The dots count as 38.4, so each gap is
    // 42.2, gamesY is 272.8 and dotsY 192.2. Without dots there are two gaps of 82.5, gamesY is
    // 232.5 and dotsY 155.
    const float gap = visible ? (left - dots.height * 0.8f) / 3 : left / 2;
    const float gamesY = own.height - getTopBarHeight() - gap - height;
    const float dotsY = visible ? bottom + gap : gamesY * 2 / 3;
    node->setPosition(0, gamesY);
    if (auto* pages = getPages()) {
        pages->setRoomItemAreaInsets({0, 15, 0, 0});
        pages->setScrollablePageSize({pageWidth, node->getContentSize().height});
    }
    pageControls->layOut(visible, dots, dotsY, gamesY);
}

// The controls hold this state, so it is false whenever there are none.
bool LobbySceneLayer::isPageSelectorVisible() const {
    return pageControls && pageControls->areDotsShown();
}

// ---- Entering and leaving

void LobbySceneLayer::onEnterTransitionDidFinish() {
    // Runs on the first entry and on each return from a game, so steps meant for one of the two
    // are guarded by flags.
    TopInformationBarSceneLayer::onEnterTransitionDidFinish();
    auto* controllers = locator()->getControllers();
    if (auto* manager = locator()->getGUIManager(); !manager->isOnLobby())
        manager->setUIState(UIState::Lobby);  // the player has come back from a game
    returnToLastGames();
    if (pageControls)
        pageControls->hideScrollBar();
    updateGameFriends();
    controllers->getTournamentsController()->updateTournamentsLobbyInfo();
    locator()->getJackpotManager()->startJackpotsPollingForLobby();
    reportFirstDisplay();
    // With messages still pending the lobby isn't reported as unlocked yet.
    if (!controllers->getDynamicPopupsController()->hasPendingMessages())
        reportUnlockedUI();
    // The exchange gives the old value: false on the first entry, which skips the update, and true
    // on later ones.
    if (std::exchange(hasEntered, true))
        updatePendingRequests();
    // The handler ignores its message, so null will do; the call makes sure that the icon exists
    // and is up to date.
    onDynamicAdFloatingIconStarted(nullptr);
    showWhatWasAskedFor();
}

/// To the page that he has left, where a new player is greeted first.
void LobbySceneLayer::returnToLastGames() {
    auto* controllers = locator()->getControllers();
    int page = 0;
    // While the welcome message is due, the page stays 0 and no music starts here;
    // dissmissTopThreeAction starts it after the mask.
    if (!controllers->getVIPStatusController()->shouldShowWelcomeMessage()) {
        playBackgroundMusic();
        page = locator()->getLobbyEngine()->getLastViewedGameSelectorPageIndex();
    }
    if (auto* pages = getPages())
        pages->switchToRoom(static_cast<float>(page), false);
    else if (const auto* zone = controllers->getGameZoneLauncher()->getLastLaunchedGameZone(); zone && games)
        games->scrollToGameZoneID(zone->getZoneId(), false);
    if (pageControls)
        pageControls->setCurrentPage(static_cast<unsigned>(page));
}

void LobbySceneLayer::reportFirstDisplay() {
    // Once per lobby object, so a return from a game isn't measured as loading time.
    if (std::exchange(hasReportedDisplay, true))
        return;
    const double seconds = TimeUtils::getCurrentTime() - locator()->getLobbyEngine()->getAuthorizationTimestamp();
    engine::log("app loading: loader %f", seconds);
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const char* name = player && player->isBeginner() ? "Loader_New_Player" : "Loader";
    // Sent in whole milliseconds, rounded down: 2.3456 seconds become 2345.
    locator()->getGATracker()->trackTimingEvent(String::create(name), std::floor(seconds * 1000), String::create(name),
                                                String::create(name));
    locator()->getVizidTracker()->trackEvent("lobby_displayed");
}

void LobbySceneLayer::reportUnlockedUI() {
    if (!std::exchange(hasReportedUnlockedUI, true))
        locator()->getVizidTracker()->trackEvent("ui_unlocked");
}

void LobbySceneLayer::onDynamicAdFloatingIconStarted(EventMessage*) {
    if (!getFreeCoinsIconLayer())
        addFreeCoinsIcon(true);
    updateFreeCoinsIcon();
}

// The counterpart of onEnterTransitionDidFinish: the polling begun there ends here. The base comes
// last.
void LobbySceneLayer::onExit() {
    getBackgroundMusicChannel()->stop();
    locator()->getJackpotManager()->stopJackpotsPolling();
    locator()->getCurrentSessionDataService()->incrementTimesUserLeftLobby();
    TopInformationBarSceneLayer::onExit();
}

// Each path returns true, so the key counts as handled even when nothing is shown.
bool LobbySceneLayer::keyBackClicked() {
    auto* manager = locator()->getGUIManager();
    if (manager->getPopupsInQueueNumber() > 0 || manager->isOverlaySpinnerShown()) {
        engine::log("keyBackClicked - skipped due to popup!");
        return true;
    }
    engine::log("keyBackClicked - exiting the game!");
    // Social points in progress bring their own warning, which takes the place of the plain
    // question.
    if (locator()->getControllers()->getSocialCashbackController()->getMaxSocialPointsProgress() > 0) {
        manager->presentSocialCashbackWarningPopupLayer(
            SocialCashbackWarningPopupLayerSettings::create(SocialCashbackWarningPopupLayerSettings::Type::CloseApp));
        return true;
    }
    const auto text = [](const char* key) { return String::create(locator()->getLocalizer()->getString2Safe(key)); };
    auto* info = NotificationPopupLayerInfo::create();
    info->setTitle(text("exit_confirmation_popup_title"));
    info->setMessage(text("exit_confirmation_popup_message"));
    info->setAcceptButtonTitle(text("exit_confirmation_popup_ok_button_title"));
    info->setCancelButtonTitle(text("exit_confirmation_popup_cancel_button_title"));
    info->setShowCloseButton(false);
    // The answer comes back through the delegate methods, where the payload tells this question
    // from those about coupons and the special bonus.
    info->setPayload(static_cast<int>(Question::Exit));
    info->setShowLogo(true);
    manager->presentNotificationPopupLayer(false, info, this);
    return true;
}

// ---- The light over the lobby

void LobbySceneLayer::onGlowingAnimation_Started(float) {
    TopInformationBarSceneLayer::onGlowingAnimation_Started();
    // Glowing is optional for a collection; one without the protocol is left out.
    if (auto* glowing = dynamic_cast<GlowingProtocol*>(games.getInterface()))
        glowing->startGlowingAnimation(0.4f);
    if (auto* bar = getBottomBar())
        bar->startGlowingAnimation(2);
}

void LobbySceneLayer::stopGlowingAnimation() {
    TopInformationBarSceneLayer::stopGlowingAnimation();
    if (auto* bar = getBottomBar())
        bar->stopGlowingAnimation();
    if (auto* glowing = dynamic_cast<GlowingProtocol*>(games.getInterface()))
        glowing->stopGlowingAnimation();
}

// ---- News

void LobbySceneLayer::onSomeoneWonJackpot(JackpotWinner* winner) {
    // A win announced while a mask is up is dropped, not kept for later.
    if (!masks || !masks->isShown())
        TopInformationBarSceneLayer::onSomeoneWonJackpot(winner);
}

void LobbySceneLayer::onGameZoneClosed(GameZone*) {
    // Touches no part of the GUI, so it may come while the lobby has none.
    locator()->getControllers()->getSocialCashbackController()->forcePollLobbyCashback(false);
}
