/*
 * Builds the lobby from a background, pages of games, a bottom bar and page dots, and keeps them
 * in step. createGUI makes the nodes, updateGUI sizes and places them, and
 * onEnterTransitionDidFinish returns to the last viewed page, which the lobby engine keeps. A page
 * turned in the games is stored and shown on the dots, while a page picked on the dots is passed
 * to the games. The flag isEntered separates the player's page turns from those during setup. A
 * chosen game goes to the launcher only when its status is Available.
 */
#include "Classes/GUI/SceneLayers/Lobby/LobbySceneLayer.h"

#include <algorithm>

#include "Classes/App/BackgroundMusic.h"
#include "Classes/App/GameZoneLauncher.h"
#include "Classes/App/IocContainer.h"
#include "Classes/App/LobbyEngine.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/GUIManager.h"
#include "Classes/GUI/Layers/ControlSystems/Lobby/BottomBarLayer.h"
#include "Classes/GUI/Layers/ControlSystems/TopInfoBar/TopInfoBarLayer.h"
#include "Classes/GUI/PopupLayers/Abstract/GUIConfigurablePopupLayer.h"
#include "Classes/GUI/SceneLayers/Jackpot/JackpotManager.h"
#include "Classes/Model/GamesBundle.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Services/Resources/ResourceProvider.h"
#include "Classes/Utils/TargetAppUtils.h"
#include "Engine/Base/Unfinished.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Size;
using engine::String;

namespace {

constexpr Size pageArea{1136, 390};  // what a page and the arrows are made for
constexpr float pageWidth = 960;

// The z-orders of the children: a higher one lies on top, so the dots are drawn over the games and
// the bottom bar.
enum Order { Background, Games = 2, BottomBar = 6, Dots = 8 };

GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

}  // namespace

engine::Scene* LobbySceneLayer::scene() {
    return engine::Scene::createAround(create());
}

// Extends the list that the base class returns, which must therefore be an array that may be
// changed.
Array* LobbySceneLayer::getAtlasDescriptorTags() const {
    auto* tags = TopInformationBarSceneLayer::getAtlasDescriptorTags();
    tags->addObject(String::create("lobby"));
    tags->addObject(String::create("comingsoon_icon"));
    return tags;
}

// ---- The GUI

void LobbySceneLayer::createGUI() {
    TopInformationBarSceneLayer::createGUI();
    getTopInfoBarLayer()->enableLevelUpBlitzTicker();
    defaultBackgroundSprite = locator()->getResourceProvider()->createSprite("lobby/backgr.png");
    addChild(defaultBackgroundSprite, Background);
    // The collection must really be a GameSelectorLayer, as the layout, the dots and the
    // backgrounds all work on it.
    games = dynamic_cast<GameSelectorLayer*>(TargetAppUtils::createGameIconsCollection(1, true, this, this));
    games->setIgnoreAnchorPointForPosition(false);
    games->setAnchorPoint(0, 0);
    addChild(games, Games);
    handleDynamicLobbyBackground();

    bottomBar = TargetAppUtils::createLobbyHUDLayer();
    addChild(bottomBar, BottomBar);
    bottomBar->fillHUDController(getHUDController());
    bindHUDCallbacks();

    pageControlLayer = PageControlLayer::create();
    pageControlLayer->setDelegate(this);
    // The number of pages is known only once the games exist, so the dots are made after them.
    pageControlLayer->setPagesNumber(games->getRoomsNumber());
    addChild(pageControlLayer, Dots);
}

void LobbySceneLayer::updateGUI() {
    layOutPages();
    coverWith(defaultBackgroundSprite);
    if (dynamicBackgroundSprite)
        coverWith(dynamicBackgroundSprite);
}

void LobbySceneLayer::coverWith(engine::Sprite* background) {
    const Size own = getContentSize();
    const Size picture = background->getContentSize();
    // The larger ratio fills both directions and lets the rest stick out: a picture of 1136x640 in
    // a lobby of 1280x640 grows by 1280/1136, about 1.13, and is then some 721 high. A picture
    // without a size keeps its scale, as there is nothing to divide by.
    if (picture.width > 0 && picture.height > 0)
        background->setScale(std::max(own.width / picture.width, own.height / picture.height));
    background->setPosition(own.width / 2, own.height / 2);
    games->updateBackgroundSprite(background);
}

// Fits the games and the dots between the lower edge of the top bar and the upper edge of the
// bottom bar. Both edges are converted from world coordinates to the lobby's own, in which all
// positions here are set.
void LobbySceneLayer::layOutPages() {
    const Size own = getContentSize();
    const float top = convertToNodeSpace(NodeUtils::getWorldRect(getTopInfoBarLayer()->getMainNode()).origin).y;
    const engine::Rect below = NodeUtils::getWorldRect(bottomBar->getMainNode());
    const float bottom = convertToNodeSpace({below.origin.x, below.origin.y + below.size.height}).y;
    const float dotsHeight = own.height * 0.06f;

    // The tighter direction decides. In a lobby 1136 wide with 480 between the bars, the width
    // allows 1 and the height 432/390, about 1.11, so the scale is 1.
    const float scale = std::min(own.width / pageArea.width, (top - bottom) * 0.9f / pageArea.height);
    games->setScale(scale);
    // Dividing by the scale cancels it, so the games still span the whole width of the lobby on
    // the screen.
    games->setContentSize(own.width / scale, pageArea.height);
    const float height = pageArea.height * scale * 1.0384616f;  // with what stands out
    const float room = top - bottom - height - dotsHeight * 0.8f;
    // With 44 of room in a lobby 640 high, a third (14.7) is less than half the dots' height
    // (19.2), so the room is split into three equal parts. With 200 of room the middle part stops
    // at 19.2 and the outer gaps take 90.4 each.
    const float gap = (room - std::min(room / 3, dotsHeight / 2)) / 2;  // on high screens the dots stay with the games
    games->setPosition(0, top - gap - height);
    games->setRoomItemAreaInsets({0, 15, 0, 0});
    games->setScrollablePageSize({pageWidth, pageArea.height});
    pageControlLayer->setContentSize(own.width, dotsHeight);
    pageControlLayer->setPosition(0, bottom + gap);
}

void LobbySceneLayer::deleteGUI() {
    // The next GUI starts on its own first page, so its turns must not count until the lobby is
    // entered again.
    isEntered = false;
    TopInformationBarSceneLayer::deleteGUI();
}

// ---- Entering and leaving

void LobbySceneLayer::onEnterTransitionDidFinish() {
    TopInformationBarSceneLayer::onEnterTransitionDidFinish();
    if (auto* manager = locator()->getGUIManager(); !manager->isOnLobby())
        manager->setUIState(UIState::Lobby);  // the player has come back from a game
    // This has to come before isEntered is set: gameSelectorLayerWillSwitchPage then ignores the
    // turn on a fresh GUI. For the same reason the dots are set by hand below.
    games->switchToRoom(static_cast<float>(locator()->getLobbyEngine()->getLastViewedGameSelectorPageIndex()), false);
    isEntered = true;
    onDynamicAdFloatingIconStarted(nullptr);
    locator()->getLobbyEngine()->setIsLoginSequence(false);  // no popup is due
    pageControlLayer->setCurrentPage(static_cast<unsigned>(games->currentRoomIndex()));
    if (!locator()->getControllers()->getVIPStatusController()->shouldShowWelcomeMessage())
        playBackgroundMusic();
    locator()->getJackpotManager()->startJackpotsPollingForLobby();
}

// Called by hand with null on entering, so the message must stay unused. An icon that is there
// already is only updated, not added twice.
void LobbySceneLayer::onDynamicAdFloatingIconStarted(EventMessage*) {
    if (!getFreeCoinsIconLayer())
        addFreeCoinsIcon(true);
    updateFreeCoinsIcon();
}

void LobbySceneLayer::onExit() {
    getBackgroundMusicChannel()->stop();
    locator()->getJackpotManager()->stopJackpotsPolling();
    TopInformationBarSceneLayer::onExit();
}

void LobbySceneLayer::onGlowingAnimation_Started(float) {
    TopInformationBarSceneLayer::onGlowingAnimation_Started();
    games->startGlowingAnimation(0.4f);
}

// ---- Games

Array* LobbySceneLayer::gameZonesForCollection(GameIconsCollection*) {
    return bundle()->getGameZones();
}

// The zones passed in are ignored, because the bundle does its own sorting and splitting.
Array* LobbySceneLayer::splitGameZonesToPages(GameIconsCollection*, Array*) {
    return bundle()->getSortedGamesZonesByPages();
}

// Stores the page for the next entrance and moves the dots, but only after the lobby has been
// entered; an earlier turn would overwrite the page to return to.
void LobbySceneLayer::gameSelectorLayerWillSwitchPage(unsigned page) {
    if (!isEntered)
        return;
    locator()->getLobbyEngine()->setLastViewedGameSelectorPageIndex(static_cast<int>(page));
    pageControlLayer->setCurrentPage(page);
}

void LobbySceneLayer::pageControlLayerSwitchedPage(PageControlLayer*, unsigned page) {
    games->switchToRoom(static_cast<float>(page), true);
}

void LobbySceneLayer::gameSelectorLayerSelectedGameZone(GameZone* zone, GameZoneStatus status, int) {
    // There is no delegate, so nobody hears the payload of -1. The next check then returns for
    // this status too.
    if (status == GameZoneStatus::UpdateRequired)
        locator()->getGUIManager()->presentUpdateAppPopupLayer(-1, nullptr);
    if (status != GameZoneStatus::Available)
        return;
    locator()->getControllers()->getGameZoneLauncher()->launch(zone, false);
    updatePendingRequests();
}

void LobbySceneLayer::showFreeRoundsSelection() {
    UNFINISHED("the choice of a game for free rounds");
}
