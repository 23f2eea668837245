#pragma once

#include "Classes/Features/BoosterMultiplier/MissionEntity.h"
#include "Classes/GUI/Base/BaseGUIController.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/Utils/Time/WeakTimer.h"
#include "Engine/Controls/Menu.h"

namespace BoosterMultiplier::UI {

class BasePopupControllerDelegate {
public:
    virtual ~BasePopupControllerDelegate() = default;
    virtual void onMissionPopupShown(Logic::MissionEntity* mission) = 0;
    /// Once for each popup, however it closes.
    virtual void onMissionPopupClosed(Logic::MissionEntity* mission, bool startChosen) = 0;
};

/// The behaviour of a mission's popups: its offer, and the summary at its end. The layout writes key words where the
/// mission's figures belong; a button that it lacks is just not there.
class BasePopupController : public BaseGUIController_AppConfigured {
public:
    CREATE_WITH_INIT_ARGUMENTS(BasePopupController)
    using BaseGUIController_AppConfigured::init;
    /// False without a mission.
    virtual bool init(Logic::MissionEntity* newMission, BasePopupControllerDelegate* newDelegate);

    void createGUI() override;
    void deleteGUI() override { autoClose.stop(); }
    void onControllablePopupPresentationFinished() override;
    void onControllableWillBeRemovedFromPopupQueue() override { reportClosing(false); }

    /// The popup closes by itself after so many seconds; 0 for never.
    PLAIN_VALUE(int, AutoDismissDelay, 0)

    LAZY_NODE(engine::Menu, CloseMenu)
    LAZY_NODE(engine::Menu, StartMenu)
    LAZY_NODE(engine::Menu, CollectMenu)

    bool shouldShowFlyingCoinsAnimation() const;
    engine::String* getBackgroundSoundName() const;

private:
    void connectAll(const engine::Menu* menu, engine::ObjectSelector pressed);
    void onCloseBtnClicked(engine::Object*);
    void onStartBtnClicked(engine::Object*);
    void onCollectBtnClicked(engine::Object*);
    void onAutoClose(float);
    void reportClosing(bool startChosen);
    void showCoinsAnimationIfNeedTo();

    StrongPointer<Logic::MissionEntity> mission;
    WeakInterface<BasePopupControllerDelegate> delegate;
    WeakTimer autoClose{this, &BasePopupController::onAutoClose};
};

}  // namespace BoosterMultiplier::UI
