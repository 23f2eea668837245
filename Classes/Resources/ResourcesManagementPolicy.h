#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class GameZone;

/// Where a game's resources come from, and when its pack is too old.
class ResourcesManagementPolicy : public engine::Object {
public:
    /// The packs' minimum versions as texts, by name.
    void setMinimumResourcesVersionConfiguration(engine::Dictionary* versions);

    /// Where the version of the pack downloaded last is stored.
    engine::String* getDownloadedVersionKey(const GameZone* zone) const;
    engine::String* getDownloadedVersionKey(const char* name) const;

    /// Whether the downloaded pack is below its minimum version. False for packs that were never downloaded.
    bool shouldForceUpdateExternalResourcesPack(const GameZone* zone) const;
    bool shouldForceUpdateExternalResourcesPack(const char* name) const;

    virtual bool shouldUseExternalResourcesPack(const GameZone* zone) const { return !shouldUseBundleResources(zone); }
    virtual bool shouldUseBundleResources(const GameZone* zone) const;

    /// Whether the application's own resources are newer than at the pack's last check.
    bool shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(const GameZone* zone) const;
    bool shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(const char* name) const;
    void markExternalResourcesPackUpdatedDueToResourcesBundleVersion(const GameZone* zone) const;
    void markExternalResourcesPackUpdatedDueToResourcesBundleVersion(const char* name) const;

private:
    StrongPointer<engine::Dictionary> minimumVersions;
};

/// For developers: every game runs from the application's own resources.
class ResourcesManagementPolicyResourcesLocal : public ResourcesManagementPolicy {
public:
    bool shouldUseExternalResourcesPack(const GameZone*) const override { return false; }
    bool shouldUseBundleResources(const GameZone*) const override { return true; }
};

/// How many packs are downloaded at once.
class ResourcesDownloadingPolicy : public engine::Object {
public:
    int numberOfSimultaneousDownloads() const;
    int maxNumberOfPausedDownloads() const;
    bool shouldPauseNonPriorityDownloads() const { return maxNumberOfPausedDownloads() > 0; }
    int connectionTimeoutInMilliseconds() const { return 10000; }
};
