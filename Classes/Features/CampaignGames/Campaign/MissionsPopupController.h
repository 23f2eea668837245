#pragma once

#include "Classes/Features/CampaignGames/Campaign/PopupController.h"
#include "Classes/Features/Challenges/ChallengeModel.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Engine/Controls/Menu.h"

namespace DynamicTemplateControllers::Campaign {

/// The base of popups that list the missions of a challenge. The player can't leave before he has collected what the
/// message reports as done.
class MissionsPopupController : public PlainPopupController {
public:
    bool init(EventMessage* message) override;
    void bindToControllable(GUIControllable* controllable) override;

    LAZY_NODE(engine::Node, MainNode)
    LAZY_NODE(engine::Node, MissionsNode)  // a child for each
    LAZY_NODE(engine::Menu, CloseNode_Menu)

protected:
    static std::vector<engine::Node*> childrenOf(const engine::Node* node);

    /// Null when nobody knows it.
    Challenges::Model::ChallengeProfile* getChallenge() const { return challenge; }

    /// Puts a handler in front of one button of each mission. "TagPaths" has its place.
    void injectMissionHandler(const char* button, MenuItemClickProxy::ClickHandler* handler) const;
    /// So many rewards are there to collect.
    void offerRewards(int count) { offeredRewards = count; }
    bool wereRewardsOffered() const { return offeredRewards > 0; }
    /// Whether the player still has one to collect. Another message may have given him what this one reports.
    bool hasRewards() const;
    /// Lets the button collect its mission's reward; the popup stays open. False when it has done so before.
    bool collectReward(engine::Object* button, engine::CallAction* continuation);
    void updateCloseButton() const;

private:
    engine::MenuItem* findButton(const engine::Node* mission, const char* name) const;

    StrongPointer<Challenges::Model::ChallengeProfile> challenge;
    int offeredRewards = 0;
    int collectedRewards = 0;
};

}  // namespace DynamicTemplateControllers::Campaign
