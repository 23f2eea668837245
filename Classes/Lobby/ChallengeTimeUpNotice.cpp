/*
 * Listens to the campaign behind the counter and turns its running out into a popup, with a flag
 * that remembers a notice still to be shown.
 */
#include "Classes/Lobby/ChallengeTimeUpNotice.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Campaigns/CampaignUtils.h"
#include "Classes/Features/VIPStatus/VIPStatusController.h"
#include "Classes/GUI/Popups/BasePopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"

void ChallengeTimeUpNotice::startListening() {
    if (auto* campaign = CampaignUtils::getCounterCampaignController())
        campaign->addListener(this);
}

void ChallengeTimeUpNotice::stopListening() {
    if (auto* campaign = CampaignUtils::getCounterCampaignController())
        campaign->removeListener(this);
}

/// The counter may be another campaign's from now on.
void ChallengeTimeUpNotice::onCampaignDataUpdated(CampaignDataCache*) {
    stopListening();
    startListening();
}

void ChallengeTimeUpNotice::onCampaignTimerElapsed(CampaignDataCache* cache) {
    if (!cache || !cache->hasUnfinishedGoals())
        return;
    // Set before the checks, so a notice that cannot be shown now stays waiting until
    // showChallengeTimeUpPopup is called from outside.
    shouldShowChallengeTimeUpPopupAfterBonus = true;
    if (!BasePopupLayer::isBasePopupLayerTypePresented(PopupLayerType::SpecialBonus) &&
        locator()->getControllers()->getVIPStatusController()->getEnabledPendingPopups())
        showChallengeTimeUpPopup();
}

void ChallengeTimeUpNotice::showChallengeTimeUpPopup() {
    // The flag is cleared before the popup is presented, so a second call, or one with nothing
    // waiting, shows nothing.
    if (std::exchange(shouldShowChallengeTimeUpPopupAfterBonus, false))
        locator()->getGUIManager()->presentChallengeTimeUpPopupLayer(nullptr);
}
