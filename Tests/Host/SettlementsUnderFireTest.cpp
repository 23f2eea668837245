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

// Spins are played from a bulk while the connection fails and the program is killed at random moments. Every card that
// was recorded must reach the server in the end.
//
// The program is this one again, with the test named DISABLED_player. For more rounds than the usual few:
//     SETTLEMENT_ROUNDS=300 build/test/HostTests --gtest_filter=SettlementsUnderFire.*

using Json = host::GameServer::Json;

namespace {

// ---- The program that is killed

struct Player : engine::Object {
    engine::AutoreleasePool pool;
    host::World world;
    host::Phone phone;
    StrongPointer<engine::Array> cards;
    bool isSettled = false;

    Player(int port, const char* folder) : phone(port, &world) {
        engine::FileUtils::sharedFileUtils()->setWritablePath(folder);
        auto* configuration = GeneralConfiguration::createStub();
        configuration->setCompressionType(3);
        IocContainer::sharedInstance()->getApplicationBootstrapper()->setGeneralConfiguration(configuration);
    }
    ~Player() override {
        IocContainer::reset();
        engine::Director::reset();
    }

    static IocContainer_::RemoteEngineServices* services() {
        return IocContainer::sharedInstance()->getRemoteEngineServices();
    }
    void settled(SettleQueuedGameLotteryRewardResult* result) { isSettled = !result || result->isSuccess(); }
    void received(CreateBulkSpinsResult* result, engine::Dictionary*) { cards = result->getCardsArray(); }

    void settleAll() {
        while (!isSettled) {
            services()->getSettleQueuedGameLotteryRewardService()->restoreSettleRequestBodies(DELEGATE(this, settled));
            LocalWorld::waitFor([this] { return isSettled; });
        }
    }

    /// Until the end.
    void play(std::ofstream recorded) {
        auto* settlements = services()->getSettleQueuedGameLotteryRewardService();
        settlements->restoreSettleRequestBodies(nullptr);
        for (int zoneId = 7;; zoneId = 15 - zoneId) {
            cards = nullptr;
            while (!cards) {
                services()->getCreateBulkSpinsService()->fetchBulkSpins(zoneId, 25, nullptr, DELEGATE(this, received));
                LocalWorld::waitFor([&] { return !services()->getCreateBulkSpinsService()->getRunning(); });
            }
            int cardsLeft = static_cast<int>(cards->count());
            for (auto* card : cards->all<PlayLotteryResult>()) {
                settlements->settleQueuedGameLotteryReward(zoneId, card, --cardsLeft, 3, 1, nullptr);
                recorded << card->getPlayLotteryCallback()->getGuid()->getText() << std::endl;
                int frames = 3;
                LocalWorld::waitFor([&] { return --frames == 0; });
            }
        }
    }
};

// ---- Its surroundings

struct SettlementsUnderFire : testing::Test, SampleContent {
    std::mt19937 random{std::random_device()()};
    host::GameServer server;
    int cardsMade = 0;
    std::map<std::string, std::string> bulks;  // by card

    int upTo(int most) { return std::uniform_int_distribution(0, most)(random); }

    SettlementsUnderFire() {
        server.setMethod("CreateSpins", [this](const Json&) {
            Json cards = Json::array();
            for (int card = 0; card < 10; ++card)
                cards.push_back({{"Guid", "card" + std::to_string(++cardsMade)},
                                 {"WinValue", 5},
                                 {"BonusWinValue", upTo(4) ? 0 : 50},
                                 {"LuckySauce", "\"sauce\" \\ %i"}});
            return cards;
        });
        server.setMethod("SettleSpins", [this](const Json& parameters) -> Json {
            const Json player = {{"Player", {{"UserId", 5}}}};
            if (upTo(9) == 0)
                return {{"StatusCode", 3}, {"PlayerZone", player}};  // not now
            const std::string& bulk = parameters.at(1).get_ref<const std::string&>();
            for (const Json& card : Json::parse(bulk))
                EXPECT_EQ(bulks.try_emplace(card.at("CardId"), bulk).first->second, bulk) << "in two bulks";
            return {{"StatusCode", 1}, {"PlayerZone", player}};
        });
    }

    pid_t start(const char* task) {
        const std::string setting = "PLAYER=" + std::to_string(server.getPort()) + " " + task + " " + folder.path("");
        std::vector<char*> environment{const_cast<char*>(setting.c_str())};
        for (char** variable = environ; *variable; ++variable)
            if (!std::string_view(*variable).starts_with("GTEST_"))  // a part of the tests would leave the player out
                environment.push_back(*variable);
        environment.push_back(nullptr);
        const char* arguments[] = {"HostTests", "--gtest_also_run_disabled_tests", "--gtest_filter=*.DISABLED_player",
                                   nullptr};
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_addopen(&actions, STDOUT_FILENO, folder.path("log").c_str(),
                                         O_WRONLY | O_CREAT | O_TRUNC, 0600);
        posix_spawn_file_actions_adddup2(&actions, STDOUT_FILENO, STDERR_FILENO);
        pid_t process = 0;
        EXPECT_EQ(posix_spawn(&process, "/proc/self/exe", &actions, nullptr, const_cast<char**>(arguments),
                              environment.data()),
                  0);
        posix_spawn_file_actions_destroy(&actions);
        return process;
    }
};

}  // namespace

TEST(SettlementsUnderFirePlayer, DISABLED_player) {
    const char* setting = std::getenv("PLAYER");
    if (!setting)
        GTEST_SKIP() << "started by SettlementsUnderFire";
    std::istringstream stream(setting);
    int port = 0;
    std::string task, folder;
    stream >> port >> task >> folder;
    const StrongPointer<Player> player = engine::autoreleased(new Player(port, folder.c_str()));
    if (task == "play")
        player->play(std::ofstream(folder + "recorded", std::ios::app));
    player->settleAll();
}

TEST_F(SettlementsUnderFire, noCardIsLost) {
    const char* wanted = std::getenv("SETTLEMENT_ROUNDS");
    const auto pause = [](int milliseconds) { std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds)); };
    const host::GameServer::Trouble troubles[] = {
        {}, {}, {.status = 500}, {.garbage = true}, {.cut = true}, {.delay = std::chrono::milliseconds(30)}};
    for (int round = wanted ? std::atoi(wanted) : 5; round > 0; --round) {
        server.setTrouble({});
        const pid_t process = start("play");
        while (std::ifstream(folder.path("recorded")).peek() == EOF)  // later it may end before it has begun
            pause(1);
        for (int phase = 0; phase < 4; ++phase) {
            pause(upTo(200));
            server.setTrouble(troubles[upTo(std::size(troubles) - 1)]);
        }
        kill(process, SIGKILL);
        int status = 0;
        waitpid(process, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status)) << "it ended by itself";
    }
    server.setTrouble({});
    int status = 0;
    waitpid(start("settle"), &status, 0);
    EXPECT_EQ(status, 0) << files->readFile(folder.path("log")).value_or("");

    std::ifstream recorded(folder.path("recorded"));
    int count = 0;
    for (std::string card; recorded >> card; ++count)
        EXPECT_TRUE(bulks.contains(card)) << card;
    EXPECT_GT(count, 0);
    engine::log("%d cards recorded, %d settled", count, static_cast<int>(bulks.size()));
}
