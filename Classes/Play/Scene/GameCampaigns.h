#pragma once

#include "Classes/Features/Campaigns/CampaignDataController.h"
#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Forward.h"

class AppConfiguration;
class ChallengesInGameNodeController;
class QuellarGameSceneLayer;
class ResourcePackWrapper;
class VIPCounterLayer;
namespace BoosterMultiplier::UI::ExtraWin {
class ContentController;
}

/// What runs for the player from game to game, as his game shows it: the VIP status of new players, a challenge, and a
/// booster for wins.
class GameCampaigns : public engine::Object, public CampaignDataControllerListener {
public:
    explicit GameCampaigns(QuellarGameSceneLayer* scene);
    ~GameCampaigns() override;

    // ---- The VIP status of new players

    /// Null where the application has no such status.
    VIPCounterLayer* getVIPCounterLayer();
    void setVIPCounterVisible(bool visible, float delay);
    void showVIPFreeCoisTickerIfNeedTo();

    // ---- The challenge

    /// The button on the control bar.
    void createChallengesIndicator();
    void onChallengesBtnClicked(engine::Object* = nullptr);
    void listen(bool listens);
    void onCampaignDataUpdated(CampaignDataCache*) override { listen(true); }
    void onCampaignFinished() override {}
    void onCampaignTimerTicked(double) override {}
    /// Tells the player at once, or as soon as he has time.
    void onCampaignTimerElapsed(CampaignDataCache* cache) override;
    void showOwedChallengeTimeUpPopup();

    // ---- The booster: what it adds to a win flies to the win field

    void createExtraWinDisplay();
    void placeExtraWinDisplay();

private:
    void showChallengesIndicator(engine::Node* node, AppConfiguration* section);
    /// The challenge has a look of its own.
    void onResourcePackLoaded(ResourcePackWrapper* pack);
    void enableChallengesIndicator();
    void onExtraWinAnimationFinished();

    QuellarGameSceneLayer* scene;  // owns it
    WeakPointer<VIPCounterLayer> vipCounter;
    StrongPointer<ChallengesInGameNodeController> challengesIndicator;
    StrongPointer<ResourcePackWrapper> challengesPack;
    StrongPointer<BoosterMultiplier::UI::ExtraWin::ContentController> extraWinDisplay;
    bool challengeTimeUpPopupOwed = false;
};
