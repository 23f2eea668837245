#pragma once

#include <set>
#include <string>

#include "Classes/Features/BoosterMultiplier/BasePopupController.h"
#include "Classes/Features/BoosterMultiplier/UpdateRelay.h"
#include "Classes/GUI/Screens/GUIManagerListener.h"
#include "Classes/GUI/Widgets/BusySpinner.h"
#include "Classes/Utils/Objects/MultiLock.h"

namespace BoosterMultiplier::Logic {

using Model::PopupType;
using enum Model::PopupType;

class ControllerListener {
public:
    virtual ~ControllerListener() = default;
    /// The last one of this kind has closed.
    virtual void onAllPopupsShown(PopupType) {}
    virtual void onMissionStarted(MissionEntity*) {}
    virtual void onMissionDataUpdated(MissionEntity*) {}
    virtual void onMissionFinished(MissionEntity*) {}
};

/// Takes the player through his booster mission: the offer, the countdown, the result and its summary. There is one
/// mission at a time.
class Controller : public engine::Object,
                   public UpdateRelayDelegate,
                   public MissionEntityDelegate,
                   public UI::BasePopupControllerDelegate,
                   public GUIManagerListener {
public:
    Controller();
    ~Controller() override;
    virtual bool init();
    /// Forgets the missions without telling anybody.
    void reset();

    /// While it is locked, no popup of a mission comes, and no result is asked for.
    MultiLock* getMultiLock() const { return multiLock; }
    UpdateRelay* getUpdateRelay() const { return updateRelay; }
    /// Null while the games bundle has none.
    const Model::Settings* getSettings();

    virtual void addListener(ControllerListener* listener) { listeners.add(listener); }
    virtual void removeListener(ControllerListener* listener) { listeners.remove(listener); }

    // ---- Missions under way

    /// In a new array; null when there is none.
    engine::Array* getActiveMissions() const;
    /// The first one's model, or null.
    Model::Mission* getFirstMission() const;
    /// The one of that type, or null.
    MissionEntity* isMissionActive(Model::MissionType type) const;

    // ---- Popups

    void showPopupsIfAvailable(PopupType kinds);
    bool hasPendingPopups(PopupType kinds);

    // ---- What the others tell

    void onMissionReceived(Model::Mission* received) override;
    void onMissionReceived(Model::Mission* received, APIResult result, ZuvPlayer* player) override;
    void onMissionTimerElapsed(MissionEntity* elapsed) override;
    void onMissionPopupShown(MissionEntity* shown) override;
    void onMissionPopupClosed(MissionEntity* closed, bool startChosen) override;

private:
    using State = PersistentMissionEntity::StateType;

    /// Null when the controller follows another mission, or none.
    PersistentMissionEntity* findMission(const Model::Mission* model) const;
    void setMissionState(State state);
    /// Does what belongs to the state that the mission is in.
    void updateMissionState();
    void askForResult();
    void synchronizeTimerIfNeedTo();
    void removeMission();
    void removeAllMissions();

    bool isPopupPending(PopupType kinds) const;
    bool showPopup();
    void payOut(const ZuvPlayer* player);
    void onLockDied() { updateMissionState(); }

    InterfacedWeakPool<ControllerListener> listeners;
    StrongPointer<MultiLock> multiLock;
    StrongPointer<UpdateRelay> updateRelay;
    StrongPointer<PersistentMissionEntity> mission;
    std::set<std::string> finishedIds;
    StrongPointer<Model::Settings> settings;
    bool popupShown = false;
    BusySpinner spinner;  // for the start of a mission
};

}  // namespace BoosterMultiplier::Logic
