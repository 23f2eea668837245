#pragma once

#include <set>

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"

namespace DynamicTemplateControllers::DailyMissions {

/// The missions of a day. The popup can be closed once the player has collected all that are done; when that was the
/// end of the challenge, it closes by itself.
class PopupController : public Campaign::PlainPopupController {
public:
    bool init(EventMessage* message) override;
    void bindToControllable(GUIControllable* controllable) override;
    void createGUI() override;
    void deleteGUI() override { guiCreated = false; }

    LAZY_NODE(engine::Node, MainNode)
    LAZY_NODE(engine::Node, MissionsNode)     // a child for each mission
    LAZY_NODE(engine::Node, DescriptionNode)  // and one with what it is about
    LAZY_NODE(engine::Menu, CloseNode_Menu)

private:
    void onClosePopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onInfoPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);

    int countCompletedMissions() const;
    void updateCloseButton();
    void closeAllDescriptions();
    void dismissAfter(float seconds);
    void onAutoClose(float);

    std::set<const engine::Object*> collectedMissions;  // their buttons
    int completedMissions = 0;  // when the popup was opened
    bool guiCreated = false;
    StrongPointer<Challenges::Model::ChallengeProfile> challenge;
    ScheduleMethodWrapper autoClose{this, &PopupController::onAutoClose};
};

}  // namespace DynamicTemplateControllers::DailyMissions
