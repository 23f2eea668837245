#pragma once

#include "Classes/Features/CampaignGames/Campaign/MissionsPopupController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Nodes/ParticleSystem.h"

namespace DynamicTemplateControllers::ChallengesController {

/// The board of a challenge: its missions, and a machine with the grand prize. The player collects the missions that
/// the message reports as done, one after the other; with the last one of the challenge the machine pays.
class PopupController : public Campaign::MissionsPopupController, public engine::AnimationManagerDelegate {
public:
    bool init(EventMessage* message) override;
    void createGUI() override;
    void deleteGUI() override;

    LAZY_NODE(engine::Node, SelectedMissionContainerNode)
    LAZY_NODE(engine::Node, MegaprizeContainerNode)
    LAZY_NODE(engine::Node, RightHandleNode)
    LAZY_NODE(engine::Node, GrandPrizeNode)
    LAZY_NODE(engine::Node, PrizeAnimNode)
    LAZY_NODE(engine::Node, PrizeCollectItem)
    LAZY_NODE(engine::Node, WaterfallLayer)
    LAZY_NODE(engine::ParticleSystem, WaterfallParticles)
    LAZY_NODE(engine::Node, IndicatorFrame)
    LAZY_NODE(engine::Node, IndicatorRayNode)
    LAZY_NODE(engine::Node, IndicatorItemsNode)
    LAZY_NODE(engine::Node, CoinsCCBNode)
    LAZY_NODE(engine::Node, OuterFrameCCBFile)
    LAZY_NODE(engine::Node, BoomLayer)
    LAZY_NODE(engine::ParticleSystem, BoomParticles)
    LAZY_NODE(engine::Node, GloalWaterfallLayer)
    LAZY_NODE(engine::ParticleSystem, GloalWaterfallCCB)
    LAZY_NODE(engine::Menu, TestNode_Menu)

private:
    // Counts of goals.
    int countCompletedGoals() const;  // that the player can collect now
    int getEndedGoals() const;
    int getTotalGoals() const;

    void onClosePopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onTestPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onCollectPopup_Clicked(engine::Object* sender, engine::CallAction* continuation);
    void onInfoPopup_GoToSlot(engine::Object* sender, engine::CallAction* continuation);

    /// Lights the first items; the last one of them may be a new one.
    void showIndicatorItems(int count, bool markLast);

    // ---- The sequences, and their steps

    struct Step {
        const char* delay;  // under "Constants"
        void (PopupController::*run)();
    };
    void runSequence(std::initializer_list<Step> steps);
    void showCollectAnimation();
    void showEndAnimation();
    void showCollectAnimationScheduled(float) { showCollectAnimation(); }
    void showEndAnimationScheduled(float) { showEndAnimation(); }

    void hideGoalHighlight();
    void runHiglightIndicator();
    void runIndicatorRay();
    void runFinalIndicatorRay();
    void runRightHalfHandle();
    void runRightHandle();
    void runHighligtGrandPrizeAnimation();
    void runFinalGrandPrizeAnimation();
    void runDoubledMachineAnimation();
    void runDefaultMachineAnimation();
    void stopDefaultMachineAnimation();
    void runDefaultMachineSound(float = 0);
    void startMachineShowing();
    void runWaterfallParticles();
    void stopWaterfallParticles();
    void runGloalWaterfallLayerParticles();
    void stopGloalWaterfallLayerParticles();
    void runBoomParticles();
    void runCoinFullAnimation();
    void hideCoinAnimation();
    void collectChallenges();
    void runFinalMegaprizeHide();
    void dismiss() { dismissControllable(); }

    void prepearCoinAnimation();
    /// One coin, then groups of them, `step` seconds apart.
    void startCoinAnimation(float startDelay, int groupSize, float step);

    float getConstant(const char* key) const;
    void runConfiguredTimeline(engine::Node* node, const char* key) const;
    void playSound(const char* key) const;

    StrongPointer<engine::Array> coins;
};

}  // namespace DynamicTemplateControllers::ChallengesController
