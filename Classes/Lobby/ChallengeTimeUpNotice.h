#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Utils/Objects/Properties.h"

/// Tells the player that the time of his challenge is over: not on top of a bonus, but after it.
class ChallengeTimeUpNotice : public engine::Object, public CampaignDataControllerListener {
public:
    static ChallengeTimeUpNotice* create() { return engine::autoreleased(new ChallengeTimeUpNotice); }

    /// To what the counter counts.
    void startListening();
    void stopListening();
    /// Shows the notice that has waited, if there is one.
    void showChallengeTimeUpPopup();

    void onCampaignDataUpdated(CampaignDataCache*) override;
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;

private:
    bool shouldShowChallengeTimeUpPopupAfterBonus = false;
};
