#pragma once

#include "Classes/Model/GameEntity.h"
#include "Classes/Model/Games/ZoneData.h"

enum class GameZone_IconType { Undefined = -1, Horizontal = 1, Vertical = 2, Top = 3 };
/// Marks the placeholders of the lobby.
enum class GameZoneType { None, RoomPlaceholder, GamePlaceholder };
/// What the player can do with a zone.
enum class GameZoneStatus { Available, UpdateRequired, Locked, ComingSoon };

/// One entry of the lobby: a game, or a room of games.
class GameZone : public GameEntity {
public:
    SIMPLE_CREATE(GameZone)
    static constexpr GameZone_IconType defaultIconType = GameZone_IconType::Horizontal;

    /// An empty place of the lobby, named "comingsoon".
    static GameZone* createZeroGame();
    static GameZone* createZeroRoom();

    int getZoneId() const { return zoneId; }
    void setZoneId(int id);

    bool isRoom() const { return getSubZones() != nullptr; }
    /// The level that unlocks the zone; a featured zone may open earlier.
    int getActualMinRank() const;
    bool isPremiumGame() const;

    GameZone_IconType getIconType() const;
    engine::String* getAppropriateIconURL(GameZone_IconType type) const;
    engine::String* getAppropriateIconURL() const { return getAppropriateIconURL(getIconType()); }

    /// What the server calls the zone's resource pack.
    engine::String* getPackName() const;
    /// Where the settings keep the version of a pack that was downloaded; the zone's own one.
    static engine::String* getDownloadedVersionKey(const char* packName);
    engine::String* getDownloadedVersionKey() const;
    /// The version of the resource pack on the device, for logs; `quoted` writes "(NULL)" for none.
    engine::String* getDownloadedResourcePackVersion(bool quoted) const;

    bool isEqual(const engine::Object* other) const override;
    /// Has its own zone data and shares the sub-zones.
    engine::Object* copyWithZone() const override;

    /// Orders zones as keys: by id, then by name.
    struct Less {
        bool operator()(const GameZone* one, const GameZone* two) const;
    };

    ENTITY_OBJECT(engine::String, BrandId)
    ENTITY_VALUE(bool, IsActive, false)
    ENTITY_VALUE(GameZoneType, Type, GameZoneType::None)
    ENTITY_OBJECT(engine::String, MinRank)  // minimum player rank that unlocks the zone, as decimal text
    ENTITY_VALUE(int, MinFeaturedRank, 0)   // minimum rank from which a featured zone is unlocked
    // the zone's name; game scenes, configuration files and resource packs are found by it
    ENTITY_OBJECT(engine::String, Name)
    ENTITY_VALUE(int, ParentZoneId, 0)  // id of the room that contains the zone
    ENTITY_OBJECT(::ZoneData, ZoneData)
    ENTITY_OBJECT(engine::Array, SubZones)
    ENTITY_VALUE(int, CategoryId, -1)        // lobby category: 1 video slots, 6 classic slots
    ENTITY_VALUE(bool, JustUnlocked, false)  // set when the player's rank has just unlocked the zone
    ENTITY_VALUE(bool, Featured, false)
    // the zone fills the second half of a horizontal icon pair, or is the empty placeholder of one
    ENTITY_VALUE(bool, IsComplementary, false)

private:
    int zoneId = 0;
};
