/*
 * Answers the questions of the lobby's icon list about its content and its layout, from the games
 * bundle and from the configuration. It keeps no state, so each answer follows what these hold at
 * the time.
 */
#include "Classes/Lobby/LobbyGames.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Director/Director.h"

using engine::Array;

static const GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

Array* LobbyGames::gameZonesForCollection(GameIconsCollection* collection) {
    // Pageable collections get the unsorted list here; their order comes from
    // splitGameZonesToPages(), which ignores the zones passed to it and takes the bundle's own
    // pages.
    return dynamic_cast<GameIconsPageableCollection*>(collection) ? bundle()->getGameZones()
                                                                  : bundle()->getSortedGamesZones();
}

Array* LobbyGames::splitGameZonesToPages(GameIconsCollection*, Array*) {
    return bundle()->getSortedGamesZonesByPages();
}

static const AppConfiguration* listConfiguration() {
    return locator()->getAppConfiguration()->getSubConfiguration("Lobby", "InfiniteGameSelector");
}

float LobbyGames::getCollectionIconDistanceFactor(GameIconsCollection*) {
    return StringUtils::getFloat(listConfiguration()->findString("IconsSpacingFactor"), 0);
}

engine::Point LobbyGames::getCollectionCenterOffset(GameIconsCollection*) {
    const float designHeight = locator()->getDeviceTypeRulePolicy()->isTablet() ? 768 : 640;
    const engine::Point offset = listConfiguration()->getPoint({}, "LensFocusOffset");
    // The configured offset is meant for the design height: on a tablet 1536 high the factor is
    // 1536 / 768 = 2, so (10, 20) becomes (20, 40).
    return offset * (engine::Director::sharedDirector()->getWinSize().height / designHeight);
}
