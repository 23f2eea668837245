#pragma once

#include <map>
#include <set>
#include <vector>

#include "Classes/Server/Requestors/PlainRequestor.h"
#include "Classes/Utils/Device/DeviceManager.h"

class GameZone;
class MediaQueue;
class MediaQueueItem;

/// Hears whether a zone's resource pack can be had.
class GameRulePolicyServiceDelegate {
public:
    virtual ~GameRulePolicyServiceDelegate() = default;
    virtual void onGamePackAvailableCallback(const GameZone* zone, bool available) = 0;
};

/// Looks up whether the server has resource packs for games that aren't built in, in the version that this application
/// can read: beside each pack lies the list of its versions.
class GameRulePolicyService : public engine::Object, public DeviceManagerObserver {
public:
    static GameRulePolicyService* create(GameRulePolicyServiceDelegate* delegate);
    ~GameRulePolicyService() override;

    /// Answers from what is known. Otherwise it is false for now, and the delegate hears the verdict later.
    bool isGamePackAvailable(const GameZone* zone);
    /// Whether the pack is on the device.
    static bool isGameDownloaded(const GameZone* zone);
    /// The first verdict on a zone holds.
    void addVerifiedGameZone(const GameZone* zone, bool available);
    void clearMapOfAvailableGamePacks() { verifiedGameZones.clear(); }

    /// Drops the verdicts on zones whose list didn't come, and returns these zones.
    std::vector<StrongPointer<GameZone>> forgetFailures();
    /// Asks again for them.
    void deviceManagerInternetConnectionTypeChanged(InternetConnectionType type) override;

    /// The newest of the pack's versions that isn't newer than `version`, or `version` itself with a minus sign, which
    /// goes before all; `noVersion` when none suits.
    static int getAppropriateBundleVersion(int version, const engine::Array* packVersions);
    static constexpr int noVersion = INT32_MIN;

private:
    explicit GameRulePolicyService(GameRulePolicyServiceDelegate* delegate);

    MediaQueue* getMediaQueue();
    void downloadBundleVersion(const GameZone* zone);
    void onBundleVersionLoaded(MediaQueueItem* item, DataRequestResultCode code);

    WeakInterface<GameRulePolicyServiceDelegate> delegate;
    const int bundleVersion;  // of the application
    StrongPointer<MediaQueue> mediaQueue;
    std::map<int, bool> verifiedGameZones;  // by zone id
    std::set<int> pendingZoneIds;
    std::vector<StrongPointer<GameZone>> failedZones;
};
