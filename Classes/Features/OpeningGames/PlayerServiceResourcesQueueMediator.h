#pragma once

#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourcesDownloadQueue.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"

/// Queues the packs of games that the player is about to need, behind those that he asks for.
///
/// It looks for them when it is set up, when the player has reached another rank, and when the last popup is gone.
class PlayerServiceResourcesQueueMediator : public engine::Object,
                                            public ActivePlayerUpdateListener,
                                            public DynamicPopupObserver {
public:
    virtual bool init() { return true; }

    /// True: it is set up now.
    bool setup();
    /// False: it isn't any more. Downloads go on.
    bool cleanup();
    virtual bool getIsSetup() const { return isSetup; }

    /// With `force`, neither the device, popups nor the connection keep it from queueing packs.
    virtual void checkForGameResourcePacksToBePreloaded(ZuvPlayer* player, bool force, bool ignored);
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool immediate) override;
    void onAllPendingMessagesDisplayed() override;

    static bool isPlayerRankChanged(const ZuvPlayer* previous, const ZuvPlayer* current);
    bool shouldGameZoneResourcesPackBePreloaded(GameZone* zone, const ZuvPlayer* player) const;
    /// Whether the game unlocks at the player's rank or soon after.
    static bool isGameZoneRankProperForResourcesPackPreloading(const GameZone* zone, const ZuvPlayer* player);
    /// Whether the server wants the pack on the device, and the player didn't just remove it.
    static bool isGameZoneProperForAutoDownload(const GameZone* zone);

    PLAIN_OBJECT(::ActivePlayerService, ActivePlayerService)
    PLAIN_OBJECT(::DeviceTypeRulePolicy, DeviceTypeRulePolicy)  // the application's for null
    PLAIN_OBJECT(::ResourcesDownloadQueue, ResourcesDownloadQueue)
    PLAIN_OBJECT(::GamesModel, GamesModel)
    PLAIN_OBJECT(::ResourcesManagementPolicy, ResourcesManagementPolicy)
    PLAIN_OBJECT(::DynamicPopupsController, DynamicPopupsController)

private:
    bool isGoodMoment() const;
    /// Whether a pack that lies on the device has to come again.
    bool needsRefresh(GameZone* zone) const;

    bool isSetup = false;
};
