/*
 * Fills a popup with icons of recent games and opens the one that is pressed. createGUI makes the
 * icons, updateGUI then scales and places them or shows a hint, and deleteGUI lets go of both
 * lists. So updateGUI needs createGUI before it.
 */
#include "Classes/Lobby/RecentGamesPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"
#include "Classes/Lobby/GameSelector/GameSelectorItemLayer.h"
#include "Classes/Model/Games/RecentGamesService.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/LobbyEngine.h"

using engine::Array;
using engine::Size;
using engine::String;

static constexpr unsigned mostGames = 3;

Array* RecentGamesPopupLayer::getAtlasDescriptorTags() const {
    return Array::create({String::create("recent_games_popup")});
}

void RecentGamesPopupLayer::createGUI() {
    FixedLayoutPopupLayer::createGUI();
    connect(getCloseBtn(), &RecentGamesPopupLayer::onCloseBtnClicked);
    show(getHintLabelContainer(), false);
    setRecentGameZones(locator()->getRecentGamesService()->getRecentGameZones());
    // Set before the early return, because updateGUI reads the list unchecked; if it stays empty,
    // the hint appears.
    setGameZoneLayers(Array::create());
    auto* container = getRecentGamesContainer();
    if (!container || !getRecentGameZones())
        return;
    for (auto* zone : getRecentGameZones()->all<GameZone>()) {
        if (getGameZoneLayers()->count() == mostGames)
            break;
        auto* icon =
            GameSelectorItemLayer::create(zone, GameZone_IconType::Vertical, locator()->getGameRulePolicy(), this);
        container->addChild(icon);
        getGameZoneLayers()->addObject(icon);
    }
}

void RecentGamesPopupLayer::updateGUI() {
    FixedLayoutPopupLayer::updateGUI();
    const auto icons = getGameZoneLayers()->all<engine::Node>();
    // Past this point the container exists, as icons are made only with one.
    if (icons.empty())
        return show(getHintLabelContainer(), true);
    const Size all = getRecentGamesContainer()->getContentSize();
    const Size cell{all.width / mostGames, all.height};
    const Size own = icons.front()->getContentSize();
    // The smaller ratio fits both ways: in a container of 900 by 300 a cell is 300 by 300, and an
    // icon of 200 by 400 gets min(1.5, 0.75) = 0.75.
    const float scale = std::min(cell.width / own.width, cell.height / own.height);
    // The centres are 150, 450 and 750 there. Cells are thirds even with fewer icons, so a single
    // one stands at the left.
    float middle = cell.width / 2;
    for (auto* icon : icons) {
        icon->setScale(scale);
        icon->setIgnoreAnchorPointForPosition(false);
        icon->setAnchorPoint(0.5f, 0.5f);
        icon->setPosition(middle, cell.height / 2);
        middle += cell.width;
    }
}

void RecentGamesPopupLayer::deleteGUI() {
    FixedLayoutPopupLayer::deleteGUI();
    setRecentGameZones(nullptr);
    setGameZoneLayers(nullptr);
}

void RecentGamesPopupLayer::gameIconSelected(GameZone* zone, GameZoneStatus status, engine::Object*) {
    const StrongPointer<RecentGamesPopupLayer> kept = this;  // the game's launch takes all popups away
    auto* tracker = locator()->getVizidTracker();
    // Counts each click, even on a game that can't be opened.
    tracker->trackGameIconClick(zone, String::create("RecentGames"));
    if (!zone || status != GameZoneStatus::Available)
        return;
    // Goes in before the launch that it describes.
    tracker->getEventData("opengame")->setObject(String::create("Recent"), "Source");
    locator()->getLobbyEngine()->attemptOpenGame(zone->getZoneId(), GameZoneStatus::Available);
    close();
}

void RecentGamesPopupLayer::close() {
    playClick();
    dismissSelf();
}
