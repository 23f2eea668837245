/*
 * Gives lists of game icons their default policy and lets lists with pages scroll to a game.
 */
#include "Classes/Lobby/GameSelector/GameIconsCollection.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameRulePolicy.h"

GameRulePolicyProtocol* GameIconsCollectionDataSource::gameRulePolicyForCollection(GameIconsCollection*) {
    return locator()->getGameRulePolicy();
}

bool GameIconsCollection::init(GameIconsCollectionDataSource* newDataSource, GameIconsCollectionDelegate* newDelegate) {
    dataSource = newDataSource;
    delegate = newDelegate;
    return true;
}

GameIconsPageableCollectionDataSource* GameIconsPageableCollection::getPageableDataSource() const {
    // The two data source interfaces are unrelated, so this finds one only if the same object
    // implements both.
    return dynamic_cast<GameIconsPageableCollectionDataSource*>(getDataSource());
}

void GameIconsPageableCollection::scrollToGameZoneID(long zoneId, bool animated) {
    const int room = roomIndexForGame(zoneId);
    // With 3 rooms, 0 to 2 pass. The count is cast so that -1 is compared as a signed number.
    if (room >= 0 && room < static_cast<int>(getRoomsNumber()))
        switchToRoom(static_cast<float>(room), animated);
}
