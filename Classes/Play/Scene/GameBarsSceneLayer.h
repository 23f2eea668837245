#pragma once

#include "Classes/Features/SocialCashback/SocialCashbackBar.h"
#include "Classes/Features/Tournaments/GameTournamentBar.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/HUD/ExtraXpInfoLayer.h"
#include "Classes/Play/Bars/SuggestedBar.h"
#include "Classes/Play/Scene/GameLayoutSceneLayer.h"

class JackpotLayer;
class MaxBetInfoLayer;

/// The bars and notices around the game: the tournament, the social cashback, the jackpots, and what tells the player
/// of his bet.
class GameBarsSceneLayer : public GameLayoutSceneLayer,
                           public GameTournamentBarSourcePermission,
                           public GameTournamentBarSourceGUI,
                           public GameTournamentBarDelegateGUI,
                           public SocialCashbackBarDelegate,
                           public SuggestedBarDelegate,
                           public ExtraXpInfoLayerDelegate {
public:
    GameBarsSceneLayer();
    ~GameBarsSceneLayer() override;

    // ---- The tournament's bar stands at the left and pushes the game aside

    static bool areTournamentsEnabled();
    PLAIN_OBJECT(GameTournamentBar, TournamentBar)
    bool allowToOpenGameTournamentBarAutomatically() override;
    PLAIN_VALUE(bool, AllowToOpenTournamentBarAutomatically, true)
    bool tournamentBarUseUnifiedDesign() override { return controlBarUseUnifiedDesign(); }
    void onClickGameTournamentBarButtonOpen() override;
    void onClickGameTournamentBarButtonClose() override;
    void onGameTournamentBarOpen(bool keepsPlace) override;
    void onGameTournamentBarClose(bool keepsPlace) override;
    void onGameTournamentUpdated(TournamentInfo* current, TournamentInfo* previous) override;
    void setTournamentBarVisible(bool visible);
    virtual float getTournamentBarWidth() const;
    /// How far the bar pushes the game.
    virtual float getGameSceneHorizontalShift() const;
    /// To that part of the way, counted from where the layers were at first.
    virtual void moveSceneLayers(float seconds, float part);
    virtual engine::Array* getLayersToMoveDuringTournamentBarShifting() const;

    // ---- The bar of the social cashback comes and goes with the tournament's

    PLAIN_OBJECT(SocialCashbackBar, SocialCashbackBar)
    void onGameSocialCashbackStarted() override { animateSocialCashbackBarAppearing(true); }
    void onGameSocialCashbackEnded() override { animateSocialCashbackBarAppearing(false); }
    void onGameSocialCashbackMiniGameUnlocked() override { animateSocialCashbackBarAppearing(true); }

    // ---- Jackpots

    bool areJackpotsAvailable() const;
    /// May be null.
    JackpotLayer* getJackpotLayer() const;

    // ---- The bet

    /// Measures the bet; null in games whose notices tell of it.
    SuggestedBar* getSuggestedBar() const { return suggestedBar; }
    void onSuggestedXpFinished() override;
    virtual void didReachMaxBet();
    virtual void didReachMaxTotalBet();
    engine::Point getCenterPointForExtraXpInfoLabelAnimation() override;

    // ---- Coins for an advertisement

    /// Adds the icon for them, too.
    void onDynamicAdFloatingIconStarted(EventMessage* message) override;

    // The other parts make room.
    void setControlBarVisible(bool visible) override;
    void setPayTableVisible(bool visible) override;

protected:
    float getRoomBesideScenery() const override { return getGameSceneHorizontalShift(); }
    void createTournamentBar();
    void createSocialCashbackBar();
    void placeSocialCashbackBar();
    void createJackpotLayer();
    void createSuggestedBar();
    void deleteBars();
    /// Whether bets are measured on a bar of their own, which takes the notices' place.
    bool isSuggestedBarEnabled() const;
    /// The highest bet brings it.
    void announceExtraXp();
    void createHintAfterFreeSpin();

private:
    void animateSocialCashbackBarAppearing(bool appears);
    float getTournamentBarScaleFactor() const;
    engine::Point getPreTournamentPosition(engine::Node* layer);
    /// At that point of the screen.
    void showNotice(const char* textKey, engine::Point place);

    StrongPointer<SuggestedBar> suggestedBar;
    StrongPointer<JackpotLayer> jackpotLayer;
    WeakPointer<MaxBetInfoLayer> maxBetInfo;
    WeakPointer<ExtraXpInfoLayer> extraXpInfo;
    std::vector<std::pair<WeakPointer<engine::Node>, engine::Point>> preTournamentPositions;
};
