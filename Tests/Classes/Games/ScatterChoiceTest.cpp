/*
 * Sends the player's choice of free rounds to the server and credits the rounds when it answers.
 * The fixture supplies the name format, the pay table and the credits that this needs. The tests
 * cover a failed request with its retry, and the pause before the game goes on.
 */
#include "Classes/Games/Shared/ScatterChoice.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Tests/Classes/Play/HostedGame.h"

namespace {

struct ScatterChoices : HostedGame {
    struct Game : HostedGame::Game {
        void didHandleScatterWelcome() override { ++answered; }
        int answered = 0;
    };

    Game* open() {
        settings->get<engine::Dictionary>("Game")->setObject(
            CCJSONConverter::sharedConverter()->dictionaryFrom(R"({"ScatterOptionSpinsCountItemFormat": "Spins%d"})"),
            "SlotMachine");
        auto* item = PayTableItem::create();
        item->setItem(engine::String::create("Spins2"));
        item->setName(engine::String::create("Spins2"));
        item->setValue(8);
        session->getGameplayData()->setPayTable(engine::Array::create({item}));
        auto* zone = PlayerZone::create();
        zone->setScatterCredits(1);
        session->getGameplayData()->setPlayerZone(zone);
        return host<Game>();
    }
    // Needs at least one request; with none the unsigned subtraction would wrap around.
    std::size_t last() const { return java.requests.size() - 1; }
};

}  // namespace

TEST_F(ScatterChoices, creditTheirRoundsOnceWhenTheServerHasAnswered) {
    auto* game = open();
    const auto* zone = game->getGameplayEngine()->getPlayerZone();
    ASSERT_TRUE(zone);
    // Held by a strong pointer so that the choice outlives the frames that play runs.
    const StrongPointer<ScatterChoice> choice = engine::autoreleased(new ScatterChoice(game, "Animal%d", 0.5f));
    choice->choose(2);
    EXPECT_EQ(call(last()).method, "UpdateLotteryCardProperties");
    EXPECT_NE(call(last()).parameters.find("Animal2"), std::string::npos);
    fail(last());
    play(1);
    EXPECT_EQ(game->answered, 0);
    EXPECT_EQ(zone->getScatterCredits(), 1);
    choice->onRetry();
    EXPECT_NE(call(last()).parameters.find("Animal2"), std::string::npos);
    GameServer::answer(last(), R"({"WinValue": 0, "Icons": []})");
    play(1);
    EXPECT_EQ(game->answered, 1);
    // Choice 2 is looked up as Spins2, worth 8, so 1 + 8 = 9. Crediting the failed request as well
    // would give 17.
    EXPECT_EQ(zone->getScatterCredits(), 9);
}

TEST_F(ScatterChoices, areHeardForAMomentBeforeTheGameGoesOn) {
    auto* game = open();
    const StrongPointer<ScatterChoice> choice = engine::autoreleased(new ScatterChoice(game, "Animal%d", 0.5f));
    choice->choose(1);
    GameServer::answer(last(), R"({"WinValue": 0, "Icons": []})");
    play(0.3f);
    EXPECT_EQ(game->answered, 0);
    // Together 0.6 seconds have passed, more than the half second given to the choice.
    play(0.3f);
    EXPECT_EQ(game->answered, 1);
}
