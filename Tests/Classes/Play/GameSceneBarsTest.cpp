/*
 * Checks how a hosted game works together with the tournament bar, low balance, daily bonus and
 * bonus wheel around it. A test first changes the settings with set(), because host() writes them
 * to the file that the game is made from. It then calls the game or its helpers directly, lets
 * frames pass with play(), and looks at positions, the player's balance or the newest request to
 * the server. Where a request has to be answered, the test does that itself with a JSON text.
 */
#include "Classes/Features/Tournaments/GameTournamentBarImpl.h"
#include "Classes/Model/Parsers/TournamentsParser.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Play/Scene/OutOfCoins.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Tests/Classes/Play/HostedGame.h"

// Holds what these tests share: a way to change one key of the "Game" settings before host(), and
// short ways to the newest request and to the player's credits.
struct GameSceneBars : HostedGame {
    void set(const char* key, const char* json) const {
        settings->get<engine::Dictionary>("Game")->setObject(CCJSONConverter::sharedConverter()->dictionaryFrom(json),
                                                             key);
    }
    /// The number of the newest request, which is for that method.
    std::size_t asked(const char* method) const {
        // There must have been a request already, since the index is the size minus one. A wrong
        // method is reported but does not end the test, and the index is returned all the same.
        const std::size_t newest = java.requests.size() - 1;
        EXPECT_EQ(call(newest).method, method);
        return newest;
    }
    double balance() const { return locator->getActivePlayerService()->getActivePlayer()->getCredits(); }
};

TEST_F(GameSceneBars, theGameMakesRoomForTheTournament) {
    set("TournamentBar", R"({"phone": {"Width": "200"}, "tablet": {"Width": "200"},
                             "GameSceneLayersHorizontalShift": {"min": "20", "max": "60"}})");
    auto* game = host();
    const float home = game->getLayerGame()->getPositionX();
    // Waits 0.4 seconds for the layer to move, then measures from where it stood at the start and
    // not from the last measurement. A shift that added up would therefore show.
    const auto shift = [&] {
        play(0.4f);
        return game->getLayerGame()->getPositionX() - home;
    };
    const float expected = game->bars->getGameSceneHorizontalShift();
    // The smallest shift of 20 is scaled by 640/768 to about 16.7. One unit less is the bound, so
    // the value must be above about 15.7.
    EXPECT_GT(expected, 20 * 640.0f / 768 - 1);
    game->bars->onGameTournamentBarOpen(true);
    EXPECT_FLOAT_EQ(shift(), 0) << "it has only changed places with its prizes";
    // Opening twice in a row must give the same shift and not double it.
    for (int times = 0; times < 2; ++times) {
        game->bars->onGameTournamentBarOpen(false);
        EXPECT_FLOAT_EQ(shift(), expected);
    }
    game->bars->onGameTournamentBarClose(false);
    EXPECT_FLOAT_EQ(shift(), 0);
}

TEST_F(GameSceneBars, theTournamentOpensByItselfWhereItHasRoomBesideTheReels) {
    // The widths are 1.5, about 1.67 and about 1.78 times the heights. Of these three, the last
    // alone leaves enough room at the side.
    const std::pair<engine::Size, bool> screens[] = {{{960, 640}, false}, {{800, 480}, false}, {{1136, 640}, true}};
    auto* game = host();
    for (const auto& [screen, opens] : screens) {
        game->setContentSize(screen);
        // Allowed again for every screen, so that one round of the loop does not depend on what
        // the bar did in the round before.
        game->bars->setAllowToOpenTournamentBarAutomatically(true);
        game->bars->createTournamentBar();
        EXPECT_EQ(game->bars->allowToOpenGameTournamentBarAutomatically(), opens) << screen.width;
    }
}

TEST_F(GameSceneBars, theTournamentIsShownAroundThePlayer) {
    const auto bar = StrongPointer(GameTournamentBarImpl::create(nullptr, nullptr, nullptr, nullptr));
    const int rows = bar->get_visiblePositions_count();
    struct Case {
        int players, own, first, shown;
    };
    // The own place is in the middle, at either end, in a list shorter than the bar, and in an
    // empty list. If the bar had 5 rows, place 6 of 12 would give 6 - 5/2 = 4 as the first place,
    // and place 12 would give 13 - 5 = 8, so that the window ends at the last player.
    for (const auto& [players, own, first, shown] :
         {Case{12, 6, 6 - rows / 2, rows}, Case{12, 1, 1, rows}, Case{12, 12, 13 - rows, rows}, Case{2, 2, 1, 2},
          Case{0, 0, 0, 0}}) {
        std::string positions;
        // The active player has the id 4. The others get 100 plus their place, which cannot
        // collide with it.
        for (int place = 1; place <= players; ++place)
            positions += engine::format("%s{\"PlayerId\": %d, \"Place\": %d}", place > 1 ? "," : "",
                                        place == own ? 4 : 100 + place, place);
        const std::string json = R"({"PositionSegment": {"Positions": [)" + positions + "]}}";
        const auto* info = TournamentsParser::parse(CCJSONConverter::sharedConverter()->dictionaryFrom(json.c_str()));
        const auto visible = bar->get_visiblePositionSegment(info);
        // Ends the test on a wrong size, so that front() below is not called on an empty list that
        // should have had players.
        ASSERT_EQ(visible.size(), shown) << "place " << own << " of " << players;
        if (shown > 0)
            EXPECT_EQ(visible.front()->getPlace(), first) << "place " << own << " of " << players;
    }
}

TEST_F(GameSceneBars, eachRowOfTheTournamentKeepsItsPlayer) {
    // The layouts have to be in the folder before host(), and their names go into the settings of
    // the bar.
    folder.write("bar.ccbi", R"(Node
  Node 1
    Node 1
      size 200 300
      Node 2
        Node 1
          Node 1
            Node 1
              Node 3
                size 132 300
end
)");
    folder.write("row.ccbi", R"(Node
  timeline flip
    duration 0.3
  Node 1
    Menu 1
      MenuItem 1
    Node 2
    Node 3
end
)");
    set("TournamentBar", R"({"InterfaceFileName": "bar.ccbi", "CellInterfaceFileName": "row.ccbi"})");
    auto* game = host();
    auto* tournaments = locator->getControllers()->getTournamentsController();
    // The places of the player, 4, and of the others.
    const auto publish = [&](std::initializer_list<int> players) {
        std::string positions;
        int place = 0;
        for (const int player : players) {
            positions += engine::format("%s{\"PlayerId\": %d, \"Place\": %d}", place > 0 ? "," : "", player, place + 1);
            ++place;
        }
        auto* info = TournamentsParser::parse(CCJSONConverter::sharedConverter()->dictionaryFrom(
            (R"({"TournamentBaseInfo": {"GameZoneIds": [42], "SecondsToFinish": 900}, "TournamentSegmentInfo":
                {"TournamentId": "t"}, "PositionSegment": {"Positions": [)" +
             positions + "]}}")
                .c_str()));
        info->setLobbyInfo(TournamentLobbyInfo::create());
        tournaments->addTournament(info);
    };
    publish({11, 12, 13, 14, 15, 4, 16});
    auto* bar = GameTournamentBarImpl::create(controller, nullptr, nullptr, nullptr);
    game->addChild(bar);
    // The rows are read through their cells below, so without a first cell the test cannot go on.
    ASSERT_TRUE(bar->get_cell(0));
    // Lists the player ids from the top row down, with a dash for a row without a player. It also
    // checks that the cell of each row stands at that row's place, so a cell left halfway by an
    // animation is found.
    const auto shown = [&] {
        std::string ids;
        for (int row = 0; row < bar->get_visiblePositions_count(); ++row) {
            EXPECT_EQ(bar->get_cell(row)->getPosition(), bar->get_cell_position(row)) << row;
            const auto* player = bar->get_cell(row)->getPlayer();
            ids += (player ? std::to_string(player->getPlayerId()) : "-") + " ";
        }
        return ids;
    };
    // Asks the bar which players belong in view for its current tournament. It writes no dashes,
    // so the seven players have to fill the rows.
    const auto expected = [&] {
        std::string ids;
        for (const auto* player : bar->get_visiblePositionSegment(bar->getTournament()))
            ids += std::to_string(player->getPlayerId()) + " ";
        return ids;
    };
    EXPECT_EQ(shown(), expected());
    // Frames of 0.02 seconds show the animation in small steps, while 0.5 and 2 seconds are longer
    // than the whole flip of 0.3. The rows must end up the same. Each order starts from the one
    // before it, and the next frame length starts from the last order.
    for (const float seconds : {0.02f, 0.5f, 2.0f})  // of a frame
        for (const auto& places : {std::initializer_list<int>{11, 12, 13, 14, 4, 15, 16},
                                   {11, 4, 12, 13, 14, 15, 16},
                                   {12, 11, 13, 16, 15, 14, 4}}) {
            publish(places);
            // Eight seconds for the rows to settle, which is four frames at the longest length.
            for (float time = 0; time < 8; time += seconds)
                frame(seconds);
            EXPECT_EQ(shown(), expected()) << seconds;
        }
    const std::string before = shown();
    publish({});  // the lobby knows of the tournament, but not of its players
    play(4);
    EXPECT_EQ(shown(), before);
}

// The balance is noted once the spin is waiting for its result. If closing the popup started
// another round, its stake would change that balance.
TEST_F(GameSceneBars, aPopupThatClosesStartsNoSecondRound) {
    auto* game = host();
    game->coins->setLowBalance(true);
    game->autoPlay();
    play(0.1f);
    ASSERT_TRUE(spins->waiting);
    EXPECT_FALSE(game->coins->isLowBalance()) << "nothing has to go on any more";
    const double paid = balance();
    game->dailyBonusPopupLayerClosed();
    play(0.1f);
    EXPECT_EQ(balance(), paid);
}

// Autoplay is on and the messages are done, but the open purchase holds the spin back. Cancelling
// it is enough to let the spin go.
TEST_F(GameSceneBars, autoplayWaitsForAPurchase) {
    auto* game = host();
    game->setAutoplayEnabled(true);
    game->coins->setLowBalance(true);
    game->coins->onPurchaseStarted(nullptr);
    game->onAllPendingMessagesDisplayed();
    play(0.1f);
    EXPECT_FALSE(spins->waiting);
    game->coins->onPurchaseCancelled(nullptr);
    play(0.1f);
    EXPECT_TRUE(spins->waiting);
}

TEST_F(GameSceneBars, autoplayGoesOnAfterTheDailyBonus) {
    auto* game = host();
    game->setAutoplayEnabled(true);
    EXPECT_FALSE(spins->waiting);
    game->dailyBonusPopupLayerClosed();
    play(0.1f);
    EXPECT_TRUE(spins->waiting);
}

// The round has to be started and answered before its bonus can be marked as completed. The first
// return to the scene pays, and the second must leave the balance alone. The sum is compared with
// the engine's own bonus win.
TEST_F(GameSceneBars, aBonusIsPaidOnceHoweverOftenThePlayerComesBack) {
    auto* game = host();
    game->play();
    HostedGame::play(0.1f);
    result(R"({"WinValue": 0, "SelectionBonus": [{"Id": 1}]})");
    session->getCurrentRound()->setBonusCompleted(true);
    session->setBonusWinValueForCurrentRound(300);
    const double before = balance();
    game->onEnterTransitionDidFinish();
    const double win = balance() - before;
    game->onEnterTransitionDidFinish();
    EXPECT_EQ(balance() - before, win);
    EXPECT_EQ(win, game->getGameplayEngine()->getBonusWinValue());
}

TEST_F(GameSceneBars, thePrizeOfTheWheelReachesTheBalanceWithItsCoins) {
    auto* game = host();
    game->spinningStarted();
    play(0.1f);
    GameServer::answer(asked("PlayRouletteBonus"),
                       R"({"WinningLotteryId": 3, "Player": {"UserId": 4, "Credits": 99999, "XP": 6,
                                           "SecondsToNextBonus": 600, "GameData": {"SpecialBonusMultiplier": 1}}})");
    // The answer already says 99999, but those credits are held back at this point, while the
    // experience from the same answer is there.
    EXPECT_EQ(balance(), 10000);
    EXPECT_EQ(locator->getActivePlayerService()->getActivePlayer()->getXP(), 6) << "the rest counts at once";
    EXPECT_FALSE(locator->getActivePlayerService()->isSpecialBonusAvailable());
}

TEST_F(GameSceneBars, aFailedWheelAsksWhenTheNextBonusComes) {
    auto* game = host();
    game->spinningStarted();
    play(0.1f);
    // A lone bracket is no complete JSON, so this stands for an answer that cannot be read. The
    // next request must then be for the player's data and carry the polling parameter.
    GameServer::answer(asked("PlayRouletteBonus"), "[");
    play(0.1f);
    const auto newest = call(asked("UpdatePlayerData"));
    EXPECT_NE(newest.parameters.find("PlayRouletteBonusPollingMobile"), std::string::npos) << newest.parameters;
}
