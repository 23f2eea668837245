#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Play/Scene/GameBarsSceneLayer.h"

class ChallengesInGameNodeController;
class ResourcePackWrapper;
class VIPCounterLayer;
namespace BoosterMultiplier::UI::ExtraWin {
class ContentController;
}

/// What runs for the player from game to game: the VIP status of new players, a challenge, and a booster for wins.
class GameCampaignsSceneLayer : public GameBarsSceneLayer, public CampaignDataControllerListener {
public:
    GameCampaignsSceneLayer();
    ~GameCampaignsSceneLayer() override;

    // ---- The VIP status of new players

    /// Null where the application has no such status.
    VIPCounterLayer* getVIPCounterLayer();
    bool showVIPCounterIfNeedTo() override;
    void setVIPCounterVisible(bool visible, float delay) override;
    void VIPStatusFinished() override;
    void onVIPExtendFreeBtnClicked() override;
    virtual void showVIPFreeCoisTickerIfNeedTo();

    // ---- The challenge

    /// The button on the control bar.
    void onChallengesBtnClicked(engine::Object* sender) override;
    void onCampaignDataUpdated(CampaignDataCache*) override { listenToCampaign(true); }
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    /// Tells the player at once, or as soon as he has time.
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;

protected:
    void listenToCampaign(bool listen);
    void createChallengesIndicator();
    void showOwedChallengeTimeUpPopup();
    void createExtraWinDisplay();
    void placeExtraWinDisplay();

private:
    void showChallengesIndicator(engine::Node* node, AppConfiguration* section);
    /// The challenge has a look of its own.
    void onResourcePackLoaded(ResourcePackWrapper* pack);
    void enableChallengesIndicator(float);
    void onExtraWinAnimationFinished();

    WeakPointer<VIPCounterLayer> vipCounter;
    StrongPointer<ChallengesInGameNodeController> challengesIndicator;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<BoosterMultiplier::UI::ExtraWin::ContentController> extraWinDisplay;
    bool challengeTimeUpPopupOwed = false;
};
