/*
 * Implements the lobby's zones: placeholders, unlock rank, icon choice, resource pack names, and
 * identity. Much of it reads the optional zone data and falls back to the zone's own values or a
 * default when there is none. Equality and the key order both rest on id and name, so they have to
 * change together.
 */
#include "Classes/Model/Games/GameZone.h"

#include <algorithm>
#include <functional>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/QuellarGameConfiguration.h"
#include "Engine/Base/Assertion.h"
#include "Engine/Files/UserDefault.h"

using engine::String;

GameZone* GameZone::createZeroGame() {
    auto* zone = create();
    zone->setType(GameZoneType::GamePlaceholder);
    // Id 0 marks an empty place: the page layout of the lobby looks for ids that aren't above 0
    // when it fills one.
    zone->setZoneId(0);
    zone->setName(String::create(QuellarGameConfiguration::noGame));
    return zone;
}

GameZone* GameZone::createZeroRoom() {
    auto* zone = create();
    zone->setType(GameZoneType::RoomPlaceholder);
    zone->setZoneId(0);
    return zone;
}

void GameZone::setZoneId(int id) {
    zoneId = id;
    // The id is a plain member with a setter of its own, so the change has to be marked here.
    setDirty(true);
}

int GameZone::getActualMinRank() const {
    const int rank = getMinRank() ? getMinRank()->intValue() : 0;
    // With a MinRank of "20" and a MinFeaturedRank of 5, a featured zone opens at 5 and any other
    // at 20. The minimum keeps featuring from ever raising the rank.
    return getFeatured() ? std::min(rank, getMinFeaturedRank()) : rank;
}

bool GameZone::isPremiumGame() const {
    return getZoneData() && getZoneData()->getPremiumAccessType() != PremiumAccessType::None;
}

GameZone_IconType GameZone::getIconType() const {
    const auto* type = getZoneData() ? getZoneData()->getIconType() : nullptr;
    if (type && type->getText() == "Vertical")
        return GameZone_IconType::Vertical;
    if (type && type->getText() == "Horizontal")
        return GameZone_IconType::Horizontal;
    return defaultIconType;
}

String* GameZone::getAppropriateIconURL(GameZone_IconType type) const {
    if (!getZoneData())
        return nullptr;
    switch (type) {
        case GameZone_IconType::Horizontal:
            return getZoneData()->getIconImage_Horizontal();
        case GameZone_IconType::Vertical:
            return getZoneData()->getIconImage_Vertical();
        case GameZone_IconType::Top:
            return getZoneData()->getTopIcon();
        default:
            break;
    }
    if constexpr (defaultIconType != GameZone_IconType::Undefined) {
        // Undefined and unknown types end here. The recursion stops after one step because the
        // default, Horizontal, has a case above.
        return getAppropriateIconURL(defaultIconType);
    } else {
        REPORT_ASSERTION("default type must be defined");
        return nullptr;
    }
}

String* GameZone::getPackName() const {
    auto* name = getZoneData() ? getZoneData()->getResourcePackName() : nullptr;
    return name && !name->isEmpty() ? name : getName();
}

String* GameZone::getDownloadedVersionKey(const char* packName) {
    return String::create(std::string("current-version-code-") + (packName ? packName : ""));
}

String* GameZone::getDownloadedVersionKey() const {
    const auto* pack = getZoneData() ? getZoneData()->getResourcePackName() : nullptr;
    // The pack's name comes before the zone's own, so zones that name the same pack share one
    // stored version.
    const auto* name = pack ? pack : getName();
    return getDownloadedVersionKey(name ? name->getCString() : nullptr);
}

String* GameZone::getDownloadedResourcePackVersion(bool quoted) const {
    std::string version =
        engine::UserDefault::sharedUserDefault()->getStringForKey(getDownloadedVersionKey()->getCString(), "");
    std::erase(version, '\n');
    // A stored text that contains this error is replaced as a whole by a short marker, which keeps
    // the log line small.
    if (version.find("BlobNotFound") != std::string::npos)
        version = "<!BlobNotFound>";
    // A version 12 becomes '12', while an empty one becomes (NULL) without quotes.
    if (quoted)
        version = version.empty() ? "(NULL)" : "'" + version + "'";
    return String::create(std::move(version));
}

bool GameZone::isEqual(const engine::Object* other) const {
    const auto* zone = dynamic_cast<const GameZone*>(other);
    return zone && zone->zoneId == zoneId && areEqual(getName(), zone->getName());
}

engine::Object* GameZone::copyWithZone() const {
    auto* copy = engine::autoreleased(new GameZone(*this));
    // The copy constructor has shared the zone data, so it is replaced by a copy; changes to one
    // zone's data then don't reach the other.
    copy->setZoneData(copied(getZoneData()));
    return copy;
}

bool GameZone::Less::operator()(const GameZone* one, const GameZone* two) const {
    if (!one || !two)
        return std::less<>()(one, two);
    if (one->zoneId != two->zoneId)
        return one->zoneId < two->zoneId;
    const auto *first = one->getName(), *second = two->getName();
    return first && second ? first->getText() < second->getText() : std::less<>()(first, second);
}
