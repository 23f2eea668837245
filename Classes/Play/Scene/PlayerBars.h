#pragma once

#include <vector>

#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/HUD/ExtraXpInfoLayer.h"
#include "Classes/Model/Player/ExtraXpService.h"
#include "Classes/Play/Bars/SuggestedBar.h"

class JackpotLayer;
class MaxBetInfoLayer;
class QuellarGameSceneLayer;

/// What frames a game for its player: the bars of the tournament and of the social cashback, the jackpots, his balance,
/// and what tells him of his bet.
class PlayerBars : public engine::Object,
                   public GameTournamentBarSourcePermission,
                   public GameTournamentBarSourceGUI,
                   public GameTournamentBarDelegateGUI,
                   public SocialCashbackBarDelegate,
                   public SuggestedBarDelegate,
                   public ExtraXpInfoLayerDelegate,
                   public ExtraXpServiceListener,
                   public ActivePlayerUpdateListener {
public:
    explicit PlayerBars(QuellarGameSceneLayer* scene);
    ~PlayerBars() override;

    void updateGUI();
    void deleteGUI();
    /// Or hidden it.
    void didShowPayTable(bool visible);

    // ---- The tournament's bar stands at the left and pushes the game aside

    static bool areTournamentsEnabled();
    /// Null where there are no tournaments.
    GameTournamentBar* getTournamentBar() const { return tournamentBar; }
    void createTournamentBar();
    void setTournamentBarVisible(bool visible);
    /// As the player wants it.
    PLAIN_VALUE(bool, AllowToOpenTournamentBarAutomatically, true)
    bool allowToOpenGameTournamentBarAutomatically() override;
    bool tournamentBarUseUnifiedDesign() override;
    void onClickGameTournamentBarButtonOpen() override;
    void onClickGameTournamentBarButtonClose() override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;
    void onGameTournamentUpdated(TournamentInfo* current, TournamentInfo* previous) override;
    float getTournamentBarWidth() const;
    /// How far the bar pushes the game.
    float getGameSceneHorizontalShift() const;

    // ---- The bar of the social cashback comes and goes with the tournament's

    SocialCashbackBar* getSocialCashbackBar() const { return socialCashbackBar; }
    void createSocialCashbackBar();
    void onGameSocialCashbackStarted() override { animateSocialCashbackBarAppearing(true); }
    void onGameSocialCashbackEnded() override { animateSocialCashbackBarAppearing(false); }
    void onGameSocialCashbackMiniGameUnlocked() override { animateSocialCashbackBarAppearing(true); }

    // ---- Jackpots

    /// Null where there are none.
    JackpotLayer* getJackpotLayer() const { return jackpotLayer; }
    void createJackpotLayer();

    // ---- The balance, on the control bar

    void updateBalance();
    long long getReductionTresholdForBalance() const { return 10'000'000; }
    void activePlayerUpdated(ZuvPlayer* previous, ZuvPlayer* current, bool) override;

    // ---- The bet

    /// Measures the bet; null in games whose notices tell of it.
    SuggestedBar* getSuggestedBar() const { return suggestedBar; }
    void createSuggestedBar();
    void onSuggestedXpFinished() override;
    void didReachMaxBet();
    void didReachMaxTotalBet();
    /// The light at the highest bet. What that brings is announced.
    void updateMaxBetIndicator();
    void onExtraXpModeUpdated() override { updateMaxBetIndicator(); }
    engine::Point getCenterPointForExtraXpInfoLabelAnimation() override;
    float getAppearingDelay() override;
    void createHintAfterFreeSpin();

private:
    /// To that part of the way, counted from where the layers were at first.
    void moveSceneLayers(float seconds, float part);
    float getTournamentBarScaleFactor() const;
    engine::Point getPreTournamentPosition(engine::Node* layer);
    void placeSocialCashbackBar();
    void animateSocialCashbackBarAppearing(bool appears);
    bool areJackpotsAvailable() const;
    /// Whether bets are measured on a bar of their own, which takes the notices' place.
    bool isSuggestedBarEnabled() const;
    void announceExtraXp();
    engine::String* convertToBalanceDisplayString(double value);
    /// At that point of the screen.
    void showNotice(const char* textKey, engine::Point place);

    QuellarGameSceneLayer* scene;  // owns it
    StrongPointer<GameTournamentBar> tournamentBar;
    StrongPointer<SocialCashbackBar> socialCashbackBar;
    StrongPointer<SuggestedBar> suggestedBar;
    StrongPointer<JackpotLayer> jackpotLayer;
    WeakPointer<MaxBetInfoLayer> maxBetInfo;
    WeakPointer<ExtraXpInfoLayer> extraXpInfo;
    std::vector<std::pair<WeakPointer<engine::Node>, engine::Point>> preTournamentPositions;
    bool wasMaxBet = false;
};
