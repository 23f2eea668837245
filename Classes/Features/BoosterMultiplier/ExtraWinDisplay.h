#pragma once

#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Engine/Text/Label.h"

class GameEvent;

namespace BoosterMultiplier::UI::ExtraWin {

/// Shows what an extra-wins mission adds to a win: the amount flies from a point of the game to the field of the win.
class ContentController : public BaseGUIController_AppConfigured, public Logic::ControllerListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(ContentController)
    ~ContentController() override;
    using BaseGUIController_AppConfigured::init;
    /// The selector is called each time an amount has arrived.
    virtual bool init(engine::Object* newTarget, engine::CallSelector newFinished);

    void createGUI() override;
    void updateGUI() override;
    void onMissionDataUpdated(Logic::MissionEntity*) override { updateGUI(); }
    void onMissionFinished(Logic::MissionEntity*) override { updateGUI(); }

    /// On the screen.
    void setFlyingSrcPoint(engine::Point point) { flyingSrcPoint = point; }
    void setFlyingDstNode(engine::Label* label) { flyingDstNode = label; }
    void showReward(double amount);

    LAZY_NODE(engine::Node, RewardRootNode)
    LAZY_NODE(engine::Label, RewardLabel)
    LAZY_NODE(engine::Node, SplashAnimationCCB)

private:
    void onGameEventReceived(const GameEvent* event);
    void animateSplash();
    void onFlyingAnimationFinished();

    bool isActive = false;
    engine::Point flyingSrcPoint;
    WeakPointer<engine::Label> flyingDstNode;
    WeakPointer<engine::Object> target;
    engine::CallSelector finished;
};

}  // namespace BoosterMultiplier::UI::ExtraWin
