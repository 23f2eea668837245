/*
 * Answers questions about the age and source of a game's pack from stored values, the
 * configuration and the game rules. The calls that take a zone mostly reduce it to its name and
 * pass it to the overload for names, where null means no pack. Two separate versions are involved:
 * the pack's own, compared with a configured minimum, and the application's bundle version, stored
 * per pack when it was last checked.
 */
#include "Classes/Resources/ResourcesManagementPolicy.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GameRulePolicyProtocol.h"
#include "Classes/Model/Games/GameZone.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Utils/Configuration/AppConfiguration.h"
#include "Classes/Utils/Configuration/BuildSwitches.h"
#include "Engine/Files/UserDefault.h"

using engine::String;
using engine::UserDefault;

static const char* nameOf(const GameZone* zone) {
    // Covers a null zone and a zone without a name, so the overloads for names need only one null
    // test.
    return zone && zone->getName() ? zone->getName()->getCString() : nullptr;
}

static int getResourcesBundleVersion() {
    return locator()->getAppConfiguration()->getInt("Server", "GameResources", "BundleVersion");
}

static std::string checkedVersionKey(const char* name) {
    // A pack named "abc" gets "abc_external_resources_pack_version_key". Reading and marking share
    // this function, and a changed suffix would lose touch with the values already stored.
    return std::string(name) + "_external_resources_pack_version_key";
}

void ResourcesManagementPolicy::setMinimumResourcesVersionConfiguration(engine::Dictionary* versions) {
    minimumVersions = versions;
}

String* ResourcesManagementPolicy::getDownloadedVersionKey(const GameZone* zone) const {
    // The cast picks the overload for names; a bare nullptr would fit both overloads and not
    // compile.
    return zone ? zone->getDownloadedVersionKey() : getDownloadedVersionKey(static_cast<const char*>(nullptr));
}

String* ResourcesManagementPolicy::getDownloadedVersionKey(const char* name) const {
    return GameZone::getDownloadedVersionKey(name);
}

bool ResourcesManagementPolicy::shouldForceUpdateExternalResourcesPack(const GameZone* zone) const {
    return shouldForceUpdateExternalResourcesPack(nameOf(zone));
}

bool ResourcesManagementPolicy::shouldForceUpdateExternalResourcesPack(const char* name) const {
    // Without a name, a table or an entry for the pack there is no minimum, and nothing is forced.
    const auto* minimum = name && minimumVersions ? minimumVersions->get<String>(name) : nullptr;
    if (!minimum)
        return false;
    const String downloaded(
        UserDefault::sharedUserDefault()->getStringForKey(getDownloadedVersionKey(name)->getText()));
    // Versions are compared as decimal numbers, so "1.10" counts as 1.1. The small addition
    // absorbs rounding: "1.2" against a minimum of "1.2" gives 1.2001 and is not forced, while
    // "1.1" gives 1.1001 and is.
    return !downloaded.isEmpty() && downloaded.floatValue() + 0.0001f < minimum->floatValue();
}

bool ResourcesManagementPolicy::shouldUseBundleResources(const GameZone* zone) const {
    // The build switch wins over the game rules, which are then not even asked.
    return DEBUG_RESOURCE_FORCE_USE_LOCAL || locator()->getGameRules()->isGameBuiltIn(zone);
}

bool ResourcesManagementPolicy::shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(
    const GameZone* zone) const {
    return shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(nameOf(zone));
}

bool ResourcesManagementPolicy::shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(
    const char* name) const {
    // With 11 stored and a bundle version of 12 a check is due. Marking stores 12, and it is not
    // due again until the bundle version rises.
    return name &&
           UserDefault::sharedUserDefault()->getIntegerForKey(checkedVersionKey(name)) < getResourcesBundleVersion();
}

void ResourcesManagementPolicy::markExternalResourcesPackUpdatedDueToResourcesBundleVersion(
    const GameZone* zone) const {
    markExternalResourcesPackUpdatedDueToResourcesBundleVersion(nameOf(zone));
}

void ResourcesManagementPolicy::markExternalResourcesPackUpdatedDueToResourcesBundleVersion(const char* name) const {
    // The download queue calls this after a success and also when there was no newer version, as
    // both complete the check.
    if (name)
        UserDefault::sharedUserDefault()->setIntegerForKey(checkedVersionKey(name), getResourcesBundleVersion());
}

int ResourcesDownloadingPolicy::numberOfSimultaneousDownloads() const {
    // Read from the current configuration on each call, so a changed limit counts from the next
    // question on.
    return IocContainer::currentGeneralConfiguration()->getMaxDownloads();
}

int ResourcesDownloadingPolicy::maxNumberOfPausedDownloads() const {
    // Zero turns pausing off through shouldPauseNonPriorityDownloads, and the queue then cancels
    // instead.
    return IocContainer::currentGeneralConfiguration()->getMaxPaused();
}
