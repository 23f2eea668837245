/*
 * Plays whole rounds in a hosted game: presses, popups, free rounds, jackpots, and automatic
 * rounds that run short of coins. Tests with settings or layouts of their own prepare them before
 * host(), then press or call something, let time pass with play() and answer the waiting spin with
 * result(). Whether the controls are on, whether a spin is waiting and how many popups are queued
 * tell where the round stands. A spin has to be waiting before it can be answered, so a short
 * play(0.1f) stands between the press and the result.
 */
#include "Classes/Features/Jackpots/JackpotLayer.h"
#include "Classes/Features/Jackpots/JackpotView.h"
#include "Classes/Features/Jackpots/JackpotWinPopupLayer.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/GUI/Popups/BaseMegaWinPopupLayer.h"
#include "Classes/GUI/Popups/GameLayoutPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/HUD/MaxBetInfoLayer.h"
#include "Classes/Play/Bars/GameControlBarLayer_Unified.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Files/ContentFolders.h"
#include "Tests/Classes/Play/HostedGame.h"

TEST_F(HostedGame, playsARoundFromThePressOfSpinOn) {
    auto* game = host();
    auto* bar = game->getControlBar();
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    EXPECT_EQ(text(bar, 10), "20") << "200 on ten lines";

    auto* touches = engine::Director::sharedDirector()->getTouchDispatcher();
    // The press goes through the touch dispatcher at a point in the bar's own coordinates, so this
    // also checks that the button lies there and takes touches.
    const engine::Point spin = bar->convertToWorldSpace({450, 70});
    touches->touchBegan(0, spin);
    touches->touchEnded(0, spin);
    // The button is off before any time has passed, so a second tap can't ask for another spin.
    EXPECT_FALSE(bar->getPlayButton()->isEnabled());
    play(0.1f);
    ASSERT_TRUE(spins->waiting);
    result(R"({"WinValue": 500, "WinningLines": [{"Line": 1}]})");
    play(0.5f);
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled()) << "the lines are shown";
    play(3);
    EXPECT_TRUE(bar->getPlayButton()->isEnabled());
    EXPECT_EQ(text(bar, 12), "500");
}

TEST_F(HostedGame, aPressHurriesTheWinningLinesOnceTheyWereSeen) {
    // The controls come ahead of the animation in this sequence, so the bar can be pressed while
    // the lines are still shown.
    configure({"ActivateUIBeforehand", "WinningAnimation", "SettleReward", "ActivateUI"});
    auto* game = host();
    auto* bar = game->getControlBar();
    // Returns the seconds from the result until the controls are on or a new spin is asked for. It
    // gives up at about 3, so that a stuck round fails the test instead of looping forever.
    const auto untilReady = [&](float press) {
        bar->play();
        play(0.1f);
        result(R"({"WinValue": 500, "WinningLines": [{"Line": 1}]})");
        play(press);
        bar->play();
        float seconds = press;
        for (; !spins->waiting && !game->getGameplayEngine()->isUIEnabled() && seconds < 3; seconds += 0.02f)
            play(0.02f);
        return seconds;
    };
    // With the press at 0.5, five more steps of 0.02 give 0.6 and pass; a sixth gives 0.62, which
    // is too late.
    EXPECT_NEAR(untilReady(0.5f), 0.55f, 0.06f);
}

TEST_F(HostedGame, canBeLeftAfterItWasUnlocked) {
    auto* game = host();
    auto* launcher = locator->getControllers()->getGameZoneLauncher();
    launcher->setGameController(controller);
    launcher->setUnlockedGameZone(controller->getGameZone());  // in the lobby, before it was opened
    // The unlocked zone is the one being played, so the first call leaves the player in it. The
    // unlock has to be used up by then, or the second call would be held back in the same way.
    game->goBackToLobby();
    EXPECT_FALSE(locator->getGUIManager()->isOverlaySpinnerShown()) << "the player is where he wants to be";
    game->goBackToLobby();
    EXPECT_TRUE(locator->getGUIManager()->isOverlaySpinnerShown());
}

TEST_F(HostedGame, leavesAnUnhandledStepToTheEngine) {
    settings->setObject(engine::Dictionary::create(), "Bonus");
    settings->get<engine::Dictionary>("Bonus")->setObject(engine::String::create("true"), "DISABLED");
    auto* game = host();
    game->getControlBar()->play();
    play(0.1f);
    // The result still brings a bonus, so the round reaches that step. With nobody to show it, the
    // round ends only if the engine completes the step itself.
    result(R"({"WinValue": 0, "SelectionBonus": [{"Id": 1}]})");
    play(1);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled()) << "bonus games are off";
}

TEST_F(HostedGame, freeRoundsBeginAndEndWithPopups) {
    // The path "2,1" in the settings below leads through Menu 2 to its MenuItem 1.
    folder.write("popup.ccbi", R"(Node
  size 960 640
  Label 1
    font Arial
  Menu 2
    MenuItem 1
end
)");
    settings->get<engine::Dictionary>("Game")->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({
        "ScatterWelcome": {"InterfaceFileName": "popup.ccbi", "FreeRoundsCountLabelTagPath": "1",
                           "CloseButtonTagPath": "2,1"},
        "FreeSpinsSummary": {"InterfaceFileName": "popup.ccbi", "RewardLabelTagPath": "1", "CloseButtonTagPath": "2,1",
                             "RewardLocalizationKey": "won", "RewardLabelShouldBeAnimated": "true"},
        "ScatterSummary": {"InterfaceFileName": "popup.ccbi"}})"),
                                                         "Popup");
    auto* game = host();
    auto* manager = locator->getGUIManager();
    // The cast is unchecked, so use this only once the queue is known to hold a popup of this
    // kind.
    const auto popup = [] {
        return static_cast<GameLayoutPopupLayer*>(engine::Director::sharedDirector()->getPopupsQueue()->firstObject());
    };
    game->getControlBar()->play();
    play(0.1f);
    // The popup is to tell the 1 free round of this result, not the 2 credits that the player's
    // zone holds.
    result(R"({"ScatterFreeGames": 1, "Scatter": {"Name": "Star"},
               "PlayerZone": {"ScatterCredits": 2, "Player": {"UserId": 4, "Credits": 10000}}})");
    play(1);
    ASSERT_EQ(manager->getPopupsInQueueNumber(), 1);
    EXPECT_EQ(text(popup()->getContentNode(), 1), "1");
    popup()->actionClose(nullptr);
    play(1);
    EXPECT_TRUE(game->isInfoLayerVisible());
    ASSERT_TRUE(spins->waiting) << "the free round starts by itself";
    // With no credits left this is the last free round, so the summary follows it.
    result(R"({"IsScatterTurn": true, "WinValue": 700,
               "PlayerZone": {"ScatterCredits": 0, "Player": {"UserId": 4, "Credits": 10700}}})");
    // Leaves time for the round to finish and for the animated reward to count up to 700.
    play(5);
    ASSERT_EQ(manager->getPopupsInQueueNumber(), 1);
    EXPECT_EQ(text(popup()->getContentNode(), 1), "700");
    popup()->actionClose(nullptr);
    play(1);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
    EXPECT_FALSE(game->isInfoLayerVisible());
}

TEST_F(HostedGame, tellsThatTheBetIsTheHighest) {
    auto* game = host();
    // False both when there is no such layer and when it is off the screen.
    const auto notice = [&] {
        for (auto* child : *game->getChildren())
            if (auto* layer = dynamic_cast<MaxBetInfoLayer*>(child))
                return layer->getOnScreen();
        return false;
    };
    game->bars->didReachMaxBet();
    EXPECT_TRUE(notice());
    play(3.5f);
    EXPECT_FALSE(notice());
}

TEST_F(HostedGame, lightsTheJackpotsThatTheBetTakesPartIn) {
    folder.write("jackpots.ccbi", R"(Node
  size 960 640
  Node 1
    Node 100
      Node 1
        Node 1
          Label 5
            font Arial
end
)");
    settings->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Visualize": "true"})"), "Jackpot");
    settings->get<engine::Dictionary>("Game")->setObject(
        CCJSONConverter::sharedConverter()->dictionaryFrom(
            R"({"InterfaceFileName": "jackpots.ccbi", "JackpotsViews": [{"JackpotType": "1"}]})"),
        "Jackpot");
    session->getGameZone()->getZoneData()->setJackpots(
        engine::Array::create({engine::String::create("royal"), engine::String::create("golden")}));
    auto* jackpot = Jackpot::create();
    jackpot->setKey(engine::String::create("royal"));
    jackpot->setPayout(100000);
    jackpot->setMinBet(200);
    auto* data = GetJackpotInfoResult::create(ServerAPIResultInfo::create());
    data->setJackpots(engine::Array::create({jackpot}));
    locator->getJackpotManager()->updatedJackpotsReceived(data);

    auto* game = host();
    JackpotLayer* panel = nullptr;
    for (auto* child : *game->getChildren())
        if (auto* layer = dynamic_cast<JackpotLayer*>(child))
            panel = layer;
    ASSERT_TRUE(panel);
    ASSERT_EQ(panel->getJackpotViews().size(), 1u);
    JackpotView* view = panel->getJackpotViews()[0];
    EXPECT_TRUE(view->isSelectedJackpot()) << "a bet of exactly the minimum";
    // The jackpot is changed in place to one above the stake of 200. The event then makes the view
    // compare again, though the stake itself is still the same.
    jackpot->setMinBet(201);
    answer(Events::sharedManager()->TOTAL_BET_UPDATED);
    EXPECT_FALSE(view->isSelectedJackpot());
}

namespace {

/// A round that wins a jackpot.
struct JackpotRound : HostedGame {
    // configure() comes first because it replaces the "Game" settings that the popup is then added
    // to. The constructor ends with the result just delivered, so a test begins with the jackpot
    // still to be shown.
    JackpotRound() {
        configure({"JackpotWin", "ActivateUI"});
        folder.write("won.ccbi", R"(Node
  size 960 640
  Node 500
    size 960 640
    Label 1
      font Arial
    Menu 2
      MenuItem 1
end
)");
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(
                R"({"Jackpot": {"ccbFileName": "won.ccbi", "WinAmountLabelTagPath": "500,1",
                                "CollectButtonTagPath": "500,2,1", "IncreaseNumberAnimationDuration": "0.5"}})"),
            "Popup");
        game = host();
        game->getControlBar()->play();
        play(0.1f);
        result(R"({"Jackpots": [{"Key": "royal", "Payout": 70000, "WinValue": 70000}]})");
    }
    // Null when the first popup in the queue is of another kind.
    static JackpotWinPopupLayer* popup() {
        return dynamic_cast<JackpotWinPopupLayer*>(engine::Director::sharedDirector()->getPopupsQueue()->firstObject());
    }
    Game* game;
};

}  // namespace

TEST_F(JackpotRound, isCountedAndCollectedOnce) {
    play(12);
    ASSERT_TRUE(popup());
    EXPECT_TRUE(popup()->getCollectButton()->isVisible());
    EXPECT_STREQ(popup()->getAmountLabel()->getString(), "70,000");
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled());
    // Collecting turns the button off at once, while the popup is still in the queue, so a second
    // press can't collect again.
    popup()->popupDismissed();
    EXPECT_FALSE(popup()->getCollectButton()->isEnabled());
    play(4);
    EXPECT_EQ(locator->getGUIManager()->getPopupsInQueueNumber(), 0);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(JackpotRound, goesOnAfterTheBackKey) {
    play(1);
    ASSERT_TRUE(popup());
    // The popup is looked up anew for each press, so it has to stay in the queue while it closes.
    popup()->keyBackClicked();
    popup()->keyBackClicked();  // the player is impatient
    play(4);
    EXPECT_EQ(locator->getGUIManager()->getPopupsInQueueNumber(), 0);
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(HostedGame, playsOnWithALowerBetWhenNoCoinsAreOffered) {
    auto* game = host();
    game->autoPlay();
    play(0.1f);
    ASSERT_TRUE(spins->waiting);
    // Adds a negative amount that leaves 60, too little for another stake of 200.
    locator->getActivePlayerService()->increasePlayerBalance(60 - balance());
    result(R"({"WinValue": 0})");
    play(3);
    ASSERT_TRUE(spins->waiting) << "or all controls would stay off";
    // Together these show that a smaller stake was taken: 50 would leave 10, while the old 200
    // would leave -140.
    EXPECT_GE(balance(), 0);
    EXPECT_LT(balance(), 60);
}

TEST_F(HostedGame, keepsTheControlsOffInTheLastAutomaticRoundWithALowerBet) {
    auto* game = host();
    // The second round is both the last one and the one with the lowered bet. No automatic round
    // follows it, yet the controls have to wait for its result.
    session->setAutoPlayRoundsCount(2);
    game->autoPlay();
    play(0.1f);
    locator->getActivePlayerService()->increasePlayerBalance(60 - balance());
    result(R"({"WinValue": 0})");
    play(3);
    ASSERT_TRUE(spins->waiting);
    EXPECT_FALSE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(HostedGame, canBePlayedOnWhenAutoplayIsStoppedBeforeCoinsAreOffered) {
    auto* game = host();
    game->autoPlay();
    play(0.1f);
    locator->getActivePlayerService()->increasePlayerBalance(-balance());
    result(R"({"WinValue": 0})");
    play(3);
    ASSERT_FALSE(spins->waiting);
    ASSERT_FALSE(game->getGameplayEngine()->isUIEnabled()) << "automatic rounds wait for coins";
    // No spin is under way whose end could turn the controls on, so stopping has to do it at once,
    // with no time played in between.
    game->autoStop();
    EXPECT_TRUE(game->getGameplayEngine()->isUIEnabled());
}

TEST_F(HostedGame, aTapOnAWinThatArrivesDoesNotHideIt) {
    host();
    auto* popup = new BaseMegaWinPopupLayer;
    GameEventPopupLayerDelegate* nobody = nullptr;
    engine::created(popup, popup->init(500, 3, nullptr, nobody));
    popup->setdismissAllowed(true);
    locator->getGUIManager()->presentPopupLayer(popup, 0.4f, false);
    play(0.1f);
    // The tap comes 0.1 s into an arrival of 0.4 s, with dismissal already allowed. A popup that
    // obeyed it would no longer be fully opaque at the check below.
    popup->ccTouchEnded(nullptr);
    play(1.5f);
    EXPECT_EQ(popup->getOpacity(), 255);
    play(3);
    EXPECT_EQ(locator->getGUIManager()->getPopupsInQueueNumber(), 0);
}

TEST_F(HostedGame, canBePlayedOnWhenAutoplayEndsBetweenTwoRounds) {
    const ContentFolders content("Content/");
    settings->get<engine::Dictionary>("Game")->setObject(
        CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"Unified": "true"})"), "ControlBar");
    auto* game = host();
    auto* bar = dynamic_cast<GameControlBarLayer_Unified*>(game->getControlBar());
    ASSERT_TRUE(bar);
    EXPECT_STREQ(bar->getTotalBetLabel()->getString(), "200");
    bar->pressAutoPlayButton();
    play(0.1f);
    ASSERT_TRUE(spins->waiting);
    EXPECT_TRUE(bar->getStopButton()->isVisible());
    EXPECT_EQ(bar->getWinState(), GameControlBarWinState::Spin);
    result(R"({"WinValue": 500, "WinningLines": [{"Line": 1}]})");
    play(0.5f);
    EXPECT_FALSE(bar->getSpinButton()->isVisible()) << "the next round would come by itself";
    // Pressed while the lines are shown, after one round and before the next. The four seconds
    // that follow leave time for another spin to be asked for if the stop went unheeded.
    bar->stop();
    play(4);
    EXPECT_FALSE(spins->waiting);
    EXPECT_TRUE(bar->getSpinButton()->isVisible());
    EXPECT_TRUE(bar->getSpinButton()->isEnabled());
    EXPECT_FALSE(bar->getStopButton()->isVisible());
    EXPECT_STREQ(bar->getWinAmountLabel()->getString(), "500");
}
