#pragma once

#include "Classes/GUI/NodeControllers/ActiveElementController.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

/// The button of the daily bonus, or the time until it is back.
class DailyBonusNodeController : public ActiveElementController, public ActivePlayerUpdateListener {
public:
    CREATE_WITH_INIT_ARGUMENTS(DailyBonusNodeController)
    using ActiveElementController::init;
    bool init(engine::Node* rootNode, AppConfiguration* configuration, Callback* callback,
              engine::String* clickSound) override;

    /// The button is always enabled.
    void setEnabled(bool enabled) override;
    void updateState() override;
    void activePlayerUpdated(ZuvPlayer*, ZuvPlayer*, bool) override { updateState(); }

    LAZY_NODE(engine::Sprite, BtnMask)
    /// Its text holds "{TIMER}".
    LAZY_NODE(engine::Label, TimerLabel)
    LAZY_NODE(engine::Sprite, InactiveSprite)

private:
    void runTimer(engine::Label* label);
};
