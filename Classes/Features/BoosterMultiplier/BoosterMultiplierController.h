#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierModel.h"
#include "Classes/Utils/InterfacedPointers.h"
#include "Classes/Utils/MultiLock.h"

namespace BoosterMultiplier::Logic {

class MissionEntity;

/// The popups of a mission; a set of bits.
enum PopupType { Welcome = 1, Summary = 2, All = 3 };

class ControllerListener {
public:
    virtual ~ControllerListener() = default;
    /// The last one that waited has closed.
    virtual void onAllPopupsShown(PopupType) {}
    virtual void onMissionStarted(MissionEntity*) {}
    virtual void onMissionDataUpdated(MissionEntity*) {}
    virtual void onMissionFinished(MissionEntity*) {}
};

/// Follows the player's booster missions.
class Controller : public engine::Object {
public:
    virtual bool init();

    /// While it is locked, no popup of a mission comes.
    MultiLock* getPopupsLock() const { return popupsLock; }

    void addListener(ControllerListener* listener) { listeners.add(listener); }
    void removeListener(ControllerListener* listener) { listeners.remove(listener); }

    void showPopupsIfAvailable(PopupType kinds);
    bool hasPendingPopups(PopupType kinds) const;
    /// The first one under way, or null.
    Model::Mission* getFirstMission() const;
    /// The one of that type under way, or null.
    MissionEntity* isMissionActive(Model::MissionType type) const;

private:
    void onLockDied();

    InterfacedWeakPool<ControllerListener> listeners;
    StrongPointer<MultiLock> popupsLock;
};

}  // namespace BoosterMultiplier::Logic
