/*
 * Runs this same program as a child that plays cards and kills itself, round after round in one
 * folder, so that each child takes up what the one before has left. The parent holds the server,
 * which answers badly at random and remembers the bulk in which a card first came. The child
 * writes down the cards it has handed over for settlement. At the end a last child settles what is
 * open, and each card on that list must be known to the server.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <random>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Server/CreateBulkSpinsService.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

// Spins are played from a bulk while the connection fails and the program is killed in the middle of it. Every card
// that was recorded must reach the server in the end.
//
// The program is this one again, with the test named DISABLED_player. Each round has its seed, by which it comes again.
// For more of them than the usual few:
//     SETTLEMENT_ROUNDS=300 build/test/HostTests --gtest_filter=SettlementsUnderFire.*

using Json = host::GameServer::Json;

namespace {

// ---- The program that is killed

struct Player : engine::Object {
    // The order counts: the pool comes first and goes last, and the phone needs the world that
    // stands before it.
    engine::AutoreleasePool pool;
    host::World world;
    host::Phone phone;
    StrongPointer<engine::Array> cards;
    bool isSettled = false;

    Player(int port, std::uint32_t seed, const char* folder) : world(seed), phone(port, &world) {
        engine::FileUtils::sharedFileUtils()->setWritablePath(folder);
        auto* configuration = GeneralConfiguration::createStub();
        configuration->setCompressionType(3);
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    }
    // The members go after this body, so container and director are reset while phone and world
    // still exist.
    ~Player() override {
        IocContainer::reset();
        engine::Director::reset();
    }

    static IocContainer_::RemoteEngineServices* services() {
        return IocContainer::sharedInstance()->getRemoteEngineServices();
    }
    // No result counts as settled too; only a failed one lets settleAll ask again.
    void settled(SettleQueuedGameLotteryRewardResult* result) { isSettled = !result || result->isSuccess(); }
    void received(CreateBulkSpinsResult* result, engine::Dictionary*) { cards = result->getCardsArray(); }

    void settleAll() {
        while (!isSettled) {
            services()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(DELEGATE(this, settled));
            LocalWorld::waitFor([this] { return isSettled; });
        }
    }

    /// Until the program is killed, some seconds after the first card.
    void dieSoon(std::uint32_t seed) {
        constexpr int longestLife = 800;  // hundredths of a second
        std::mt19937 random(seed);
        // At 0, 1 and so on up to 7 seconds the connection turns good or bad with even chances.
        // The seed fixes these choices and the moment of death.
        for (int moment = 0; moment < longestLife; moment += longestLife / 8) {
            const bool isGood = random() % 2 == 0;
            world.after(moment / 100.0, [=, this] {
                world.setConnection(isGood
                                        ? host::World::Connection()
                                        : host::World::Connection{
                                              .slowest = 0.3, .late = 0.1, .doubled = 0.1, .cut = 0.3, .refused = 0.2});
            });
        }
        // A draw of 437 means death after 4.37 seconds. SIGKILL can't be caught, so no destructor
        // runs and no buffer is written.
        world.after(random() % longestLife / 100.0, [] { raise(SIGKILL); });
    }

    // Never returns: it ends with the signal that dieSoon has ordered.
    void play(std::uint32_t seed, std::ofstream recorded) {
        auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
        settlements->restoreSettleRequestBodies(nullptr);
        bool isFirst = true;
        // Changes between zones 7 and 8, as 15 - 7 = 8 and 15 - 8 = 7.
        for (int zoneId = 7;; zoneId = 15 - zoneId) {
            cards = nullptr;
            // As long as no cards have come, the bulk is asked for again.
            while (!cards) {
                services()->getCreateBulkSpinsService()->fetchBulkSpins(zoneId, 25, nullptr, DELEGATE(this, received));
                LocalWorld::waitFor([&] { return !services()->getCreateBulkSpinsService()->getRunning(); });
            }
            int cardsLeft = static_cast<int>(cards->count());
            for (auto* card : cards->all<PlayLotteryResult>()) {
                // Of ten cards the first goes with 9 left and the last with 0.
                settlements->settleQueuedGameLotteryReward(zoneId, card, --cardsLeft, 3, 1, nullptr);
                // Written only after the card was handed over; the other way round, a kill in
                // between would demand a card that was never queued. The flush by endl matters
                // too, since the kill would lose a buffered line.
                recorded << card->getPlayLotteryCallback()->getGuid()->getText() << std::endl;
                // The countdown starts behind the first recorded card, so a round that gets this
                // far leaves something to check.
                if (std::exchange(isFirst, false))
                    dieSoon(seed);
                int frames = 3;
                LocalWorld::waitFor([&] { return --frames == 0; });
            }
        }
    }
};

// ---- Its surroundings

struct SettlementsUnderFire : testing::Test, SampleContent {
    std::mt19937 random;
    host::GameServer server;
    int cardsMade = 0;
    std::map<std::string, std::string> bulks;  // by card

    // Both ends are included: upTo(4) has five outcomes.
    int upTo(int most) { return std::uniform_int_distribution(0, most)(random); }

    /// Now and then the next replies aren't what they should be.
    void haveTrouble() {
        const host::GameServer::Trouble troubles[] = {{.status = 500}, {.garbage = true}, {.cut = true}};
        // One call in five brings trouble, which then lasts for 1 to 4 replies.
        if (upTo(4) != 0)
            return;
        auto trouble = troubles[upTo(std::size(troubles) - 1)];
        trouble.replies = 1 + upTo(3);
        server.setTrouble(trouble);
    }

    SettlementsUnderFire() {
        server.setMethod("CreateSpins", [this](const Json&) {
            haveTrouble();
            Json cards = Json::array();
            // The numbers run on through all rounds, so no two cards share a name. Quotes,
            // backslash and percent sign in the text would show a mistake in escaping or
            // formatting.
            for (int card = 0; card < 10; ++card)
                cards.push_back({{"Guid", "card" + std::to_string(++cardsMade)},
                                 {"WinValue", 5},
                                 {"BonusWinValue", upTo(4) ? 0 : 50},
                                 {"LuckySauce", "\"sauce\" \\ %i"}});
            return cards;
        });
        server.setMethod("SettleSpins", [this](const Json& parameters) -> Json {
            haveTrouble();
            const Json player = {{"Player", {{"UserId", 5}}}};
            // One settlement in ten is turned down before its cards are noted, and has to come
            // again.
            if (upTo(9) == 0)
                return {{"StatusCode", 3}, {"PlayerZone", player}};  // not now
            const std::string& bulk = parameters.at(1).get_ref<const std::string&>();
            // A bulk may come twice, since the first reply may have been lost, but it must be the
            // same text. A card that came with two others and later alone fails here.
            for (const Json& card : Json::parse(bulk))
                EXPECT_EQ(bulks.try_emplace(card.at("CardId"), bulk).first->second, bulk) << "in two bulks";
            return {{"StatusCode", 1}, {"PlayerZone", player}};
        });
    }

    /// Waits for its end.
    int run(const std::string& task, int seed) {
        // The order is the one in which DISABLED_player reads it: port, task, seed, folder. It is
        // split at blanks, so the folder's path can't have one.
        const std::string setting = "PLAYER=" + std::to_string(server.getPort()) + " " + task + " " +
                                    std::to_string(seed) + " " + folder.path("");
        std::vector<char*> environment{const_cast<char*>(setting.c_str())};
        for (char** variable = environ; *variable; ++variable)
            if (!std::string_view(*variable).starts_with("GTEST_"))  // a part of the tests would leave the player out
                environment.push_back(*variable);
        // posix_spawn finds the end of the list by this null.
        environment.push_back(nullptr);
        const char* arguments[] = {"HostTests", "--gtest_also_run_disabled_tests", "--gtest_filter=*.DISABLED_player",
                                   nullptr};
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, folder.path("log").c_str(),
                                         O_WRONLY | O_CREAT | O_TRUNC, 0600);
        // Must follow the opening of the log, or errors would still go to the former output.
        posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
        pid_t process = 0;
        EXPECT_EQ(posix_spawn(&process, "/proc/self/exe", &actions, nullptr, const_cast<char**>(arguments),
                              environment.data()),
                  0);
        posix_spawn_file_actions_destroy(&actions);
        int status = 0;
        waitpid(process, &status, 0);
        // The raw status: 0 means a normal end with code 0, and WIFSIGNALED tells whether a signal
        // ended it.
        return status;
    }
};

}  // namespace

TEST(SettlementsUnderFirePlayer, DISABLED_player) {
    const char* setting = std::getenv("PLAYER");
    if (!setting)
        GTEST_SKIP() << "started by SettlementsUnderFire";
    std::istringstream stream(setting);
    int port = 0;
    std::uint32_t seed = 0;
    std::string task, folder;
    stream >> port >> task >> seed >> folder;
    const StrongPointer<Player> player = engine::autoreleased(new Player(port, seed, folder.c_str()));
    // "play" has no end, so only another task gets to settleAll. The list is appended to, as all
    // rounds share it.
    if (task == "play")
        player->play(seed, std::ofstream(folder + "recorded", std::ios::app));
    player->settleAll();
}

TEST_F(SettlementsUnderFire, noCardIsLost) {
    const char* wanted = std::getenv("SETTLEMENT_ROUNDS");
    // The round is also the seed, here and in the child. As it counts down, a run of 300 ends with
    // the usual five.
    for (int round = wanted ? std::atoi(wanted) : 5; round > 0; --round) {
        random.seed(static_cast<std::uint32_t>(round));
        EXPECT_TRUE(WIFSIGNALED(run("play", round))) << "it ended by itself in round " << round;
    }
    // Clears what the last round has left. The server's methods can still make new trouble, which
    // settleAll outlasts by asking again.
    server.setTrouble({});
    EXPECT_EQ(run("settle", 0), 0) << files->readFile(folder.path("log")).value_or("");

    std::ifstream recorded(folder.path("recorded"));
    int count = 0;
    for (std::string card; recorded >> card; ++count)
        EXPECT_TRUE(bulks.contains(card)) << card;
    // An empty list would otherwise pass as a success.
    EXPECT_GT(count, 0);
    engine::log("%d cards recorded, %d settled", count, static_cast<int>(bulks.size()));
}
