#pragma once

#include "Classes/Features/CampaignGames/Campaign/MissionsPopupController.h"

namespace DynamicTemplateControllers::DailyMissions {

/// The missions of a day. The popup can be closed once the player has collected all that are done; when that was the
/// end of the challenge, it closes by itself.
class PopupController : public Campaign::MissionsPopupController {
public:
    void createGUI() override;

    LAZY_NODE(engine::Node, DescriptionNode)  // a child for each mission, with what it is about

private:
    void onClosePopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onInfoPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);

    int countCompletedMissions() const;
    void prepareToClose();
    void closeAllDescriptions();
    void dismissAfter(float seconds);
    void onAutoClose(float);

    ScheduleMethodWrapper autoClose{this, &PopupController::onAutoClose};
};

}  // namespace DynamicTemplateControllers::DailyMissions
