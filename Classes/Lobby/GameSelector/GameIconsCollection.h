#pragma once

#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Classes/Utils/Objects/Properties.h"
#include "Engine/Base/Array.h"
#include "Engine/Math/Geometry.h"

class EventMessage;
class GameIconsCollection;
class GameRulePolicyProtocol;
class GameZone;
enum class GameZoneStatus;
namespace engine {
class Sprite;
}

// ---- What a list of games asks

class GameIconsCollectionDataSource {
public:
    virtual ~GameIconsCollectionDataSource() = default;
    virtual engine::Array* gameZonesForCollection(GameIconsCollection* collection) = 0;
    /// The application's policy unless overridden.
    virtual GameRulePolicyProtocol* gameRulePolicyForCollection(GameIconsCollection* collection);
};

/// For lists with pages.
class GameIconsPageableCollectionDataSource {
public:
    virtual ~GameIconsPageableCollectionDataSource() = default;
    /// An array of zones for each page.
    virtual engine::Array* splitGameZonesToPages(GameIconsCollection* collection, engine::Array* zones) = 0;
};

/// For lists whose games the player chooses.
class GameIconsEditableCollectionDataSource {
public:
    virtual ~GameIconsEditableCollectionDataSource() = default;
    virtual GameZone* getGameZoneInRemoveMode(GameIconsCollection*) { return nullptr; }
    virtual bool canFillSpacesInCollection(GameIconsCollection*) { return false; }
    virtual bool isGameBadgesIgnoredInCollection(GameIconsCollection*) { return false; }
};

class GameIconsSpaceableCollectionDataSource {
public:
    virtual ~GameIconsSpaceableCollectionDataSource() = default;
    /// The distance of the icons, in halves of the list's height.
    virtual float getCollectionIconDistanceFactor(GameIconsCollection*) { return 1.3f; }
};

class GameIconsShiftableCollectionDataSource {
public:
    virtual ~GameIconsShiftableCollectionDataSource() = default;
    virtual engine::Point getCollectionCenterOffset(GameIconsCollection*) { return {}; }
};

// ---- What it tells

class GameIconsCollectionDelegate {
public:
    virtual ~GameIconsCollectionDelegate() = default;
    /// The index is -1 in lists with pages.
    virtual void gameSelectorLayerSelectedGameZone(GameZone*, GameZoneStatus, int /*index*/) {}
    virtual void gameSelectorLayerLayerLongTouch(GameZone*) {}
    virtual void gameSelectorLayerCanceledGameZone(GameZone*) {}
    virtual void gameSelectorLayerRemovedGameZone(GameZone*, int /*index*/) {}
};

class ScrollableGameIconsCollectionDelegate {
public:
    virtual ~ScrollableGameIconsCollectionDelegate() = default;
    /// From 0 on the first page to -1 on the last one.
    virtual void gameSelectorLayerDidScroll(float) {}
};

class PageableGameIconsCollectionDelegate {
public:
    virtual ~PageableGameIconsCollectionDelegate() = default;
    virtual void gameSelectorLayerWillSwitchPage(unsigned /*page*/) {}
    virtual void gameSelectorLayerDidSwitchPage(unsigned /*page*/) {}
    virtual void gameSelectorLayerLeftArrowUpdate(bool /*isFirstPage*/) {}
};

/// For the lobby's own list.
class GameSelectorLayerDelegate : public GameIconsCollectionDelegate,
                                  public ScrollableGameIconsCollectionDelegate,
                                  public PageableGameIconsCollectionDelegate {
public:
    virtual void gameSelectorLayerBannerClicked(EventMessage* message) = 0;
};

// ---- The lists, mixed into the layers that show them

class GameIconsCollection {
public:
    virtual ~GameIconsCollection() = default;
    /// Neither is held; both may be null.
    virtual bool init(GameIconsCollectionDataSource* newDataSource, GameIconsCollectionDelegate* newDelegate);

    /// Asks the data source for everything again.
    virtual void reloadData() = 0;
    /// Tells what lies behind the list.
    virtual void updateBackgroundSprite(engine::Sprite* sprite) = 0;
    virtual void updateFarBackgroundSprite(engine::Sprite*) {}
    virtual void updateTournamentsBadges() = 0;
    virtual void setScrollEnabled(bool enabled) = 0;
    virtual bool isScrollEnabled() const = 0;
    virtual void scrollToGameZoneID(long zoneId, bool animated) = 0;
    /// From 0 to 1.
    virtual void scrollToRelativeContentOffset(float offset) = 0;

    GameIconsCollectionDataSource* getDataSource() const { return dataSource.getInterface(); }
    GameIconsCollectionDelegate* getCollectionDelegate() const { return delegate.getInterface(); }

private:
    WeakInterface<GameIconsCollectionDataSource> dataSource;
    WeakInterface<GameIconsCollectionDelegate> delegate;
};

class GameIconsPageableCollection : public GameIconsCollection {
public:
    virtual void switchToRoom(float room, bool animated) = 0;
    /// The page that has the game, or -1.
    virtual int roomIndexForGame(long zoneId) const = 0;
    virtual int currentRoomIndex() const = 0;
    virtual unsigned getRoomsNumber() const = 0;
    virtual void setPagingEnabled(bool enabled) = 0;
    virtual bool isPagingEnabled() const = 0;
    /// What each page leaves free at its sides.
    PLAIN_VALUE(engine::Insets, RoomItemAreaInsets, {})
    virtual const engine::Size& getScrollablePageSize() const { return scrollablePageSize; }
    virtual void setScrollablePageSize(const engine::Size& size) { scrollablePageSize = size; }
    /// Null when the data source knows no pages.
    GameIconsPageableCollectionDataSource* getPageableDataSource() const;

    /// Does nothing for a game that is on no page.
    void scrollToGameZoneID(long zoneId, bool animated) override;

private:
    engine::Size scrollablePageSize;
};
