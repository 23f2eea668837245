/*
 * Lets a simulated player meet the local casino server on days with a given occasion, and checks
 * what he sees and owns against the server's own books. Most tests begin with enterOn(), which
 * opens the casino with the occasion, starts the program, closes what greets the player and then
 * notes his coins. After that they tap, play rounds or put questions to the server directly, give
 * late calls time to arrive, and compare coins() with serversCoins(). The two plain tests at
 * either end need no player: one merges occasion files, the other lets a session run out.
 */
#include "Host/Server/Occasions.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/HiddenGiftsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/SpecialBonus/QuellarSpinPostOfferPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Host/Server/Manners.h"
#include "Host/Today.h"
#include "Tests/Engine/Files/TemporaryFolder.h"
#include "Tests/Host/Visit.h"

namespace {

/// A player who has been greeted before, on a day with one occasion.
struct DayWith : Visit {
    // The listener is set before the start, so calls also counts what the start asks for. The
    // coins are read last, once everything is closed, so that before already holds whatever the
    // greeting has changed.
    void enterOn(const char* occasion) {
        host::openCasino(server, "Content/Server", 1, "greeted", {occasion});
        server.setListener([this](const std::string& call) { ++calls[call]; });
        start();
        EXPECT_TRUE(closesAll());
        before = coins();
    }
    // Gives null when no zone has exactly this name.
    static GameZone* findGame(std::string_view name) {
        for (auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            if (zone->getName()->getText() == name)
                return zone;
        return nullptr;
    }
    // Null as long as no game scene is there, so isReady() can be asked at any moment, even in the
    // lobby or while a game loads.
    GameplayEngine* getGame() const {
        const auto* scene = player.find<QuellarGameSceneLayer>();
        return scene ? scene->getGameplayEngine() : nullptr;
    }
    bool isReady() const { return getGame() && getGame()->isUIEnabled() && isFree(); }
    // The launch only begins the opening. The result is true once the game takes input, so plays()
    // may follow at once.
    bool opens(std::string_view name) const {
        locator()->getControllers()->getGameZoneLauncher()->launch(findGame(name), false);
        return soon([this] { return isReady(); });
    }
    /// A round, with the free ones that it brings.
    bool plays() const {
        // What is autoreleased during the round goes when this scope ends, instead of piling up
        // over many rounds.
        const engine::AutoreleasePool frame;
        // A refused attempt gives false without waiting. Otherwise back is pressed whenever
        // something is in the way, and the round is over only when the controls are enabled and no
        // free round is due. One call can therefore cover several spins.
        return getGame()->attemptNewRound(nullptr) && soon([this] {
                   if (!isFree())
                       player.pressBack();
                   return isReady() && !getGame()->shouldNextRoundBeAnyKindOfFreeRound();
               });
    }

    std::map<std::string, int> calls;  // of the server
    double before = 0;
};

}  // namespace

TEST(Occasions, addToWhatThereIs) {
    const TemporaryFolder folder;
    // Only b is marked as always, so only b can be expected from each draw below.
    folder.write("Occasions/a.json", R"({"player": {"GameData": {"Gifts": 3}, "Names": ["b"]}, "rules": {"x": 1}})");
    folder.write("Occasions/b.json", R"({"always": true, "player": {"Names": ["c"], "Level": 2}})");
    nlohmann::json content = {{"GameData", {{"Bonus", 1}}}, {"Names", {"a"}}, {"Level", 1}};
    const host::Occasions both(folder.path(""), {"a", "b"});
    both.addTo(content, "player");
    // Objects are merged key by key, lists grow in the order in which the occasions were named,
    // and a plain value is replaced: Level goes from 1 to 2. The text can be compared because
    // nlohmann::json sorts the keys of its objects.
    EXPECT_EQ(content.dump(), R"({"GameData":{"Bonus":1,"Gifts":3},"Level":2,"Names":["a","b","c"]})");
    EXPECT_EQ(both.read("rules").dump(), R"({"x":1})");
    // A section that neither occasion has reads as an empty object, not as null.
    EXPECT_EQ(both.read("manners").dump(), "{}");
    std::mt19937 random;
    // What is drawn is left to chance, so one day would prove little; twenty in a row must all
    // have b.
    for (int day = 0; day < 20; ++day)
        EXPECT_TRUE(std::ranges::count(host::Occasions::draw(folder.path(""), random), "b")) << "always";
}

TEST_F(DayWith, spinsInAdvanceSettlesEachOfThemOnce) {
    enterOn("spins_in_advance");
    ASSERT_TRUE(opens("luckydice"));
    for (int round = 0; round < 11; ++round)
        ASSERT_TRUE(plays()) << round;
    // The last settlements may still be on their way when the last round ends; without this wait
    // the balances could differ for a moment.
    player.wait(15);
    EXPECT_EQ(coins(), serversCoins());
    EXPECT_NE(coins(), before);
    // A PlayLottery call would be a spin fetched singly. A method that was never called reads as 0
    // here.
    EXPECT_EQ(calls["PlayLottery"], 0) << "all of them were there";
    EXPECT_GT(calls["SettleSpins"], 2);
}

TEST_F(DayWith, aServerThatReadsCardsStrictlyRefusesOthers) {
    enterOn("spins_in_advance");
    const int zone = findGame("luckydice")->getZoneId();
    const Json card = server.ask("OpenZone", Json::array({zone}))["Cards"][0];
    // The card gives its wins for a bet of one, so they are multiplied by the bet of 5: a WinValue
    // of 12 is told as 60.
    Json played = {{"CardId", card["Guid"]},
                   {"BetLines", card["BetLines"]},
                   {"Bet", 5},
                   {"WinValue", 5 * card["WinValue"].get<int>()},
                   {"BonusWinValue", 5 * card["BonusWinValue"].get<int>()},
                   {"XpPoints", 0},
                   {"CustomOptions", "{\"IsMaxTotalBet\": true}"},
                   {"LuckySauce", card["LuckySauce"]},
                   {"LuckyBean", card["LuckyBean"]}};
    // The cards travel as JSON text inside the JSON parameters, hence the dump().
    const auto settle = [&](const Json& cards) { return server.ask("SettleSpins", {zone, cards.dump(), 7, 0}); };
    const Json wrongs = {{"CardId", "card-0"}, {"WinValue", 123456}, {"LuckyBean", "b"}};
    // Each wrong value goes alone into a fresh copy of a card that is otherwise right, so a
    // refusal can only come from that key.
    for (const auto& [key, wrong] : wrongs.items()) {
        Json other = played;
        other[key] = wrong;
        EXPECT_TRUE(settle(Json::array({other})).is_null()) << key;
    }
    EXPECT_EQ(serversCoins(), before);
    // The wins were multiplied above, the lines weren't: with 20 lines, a win of 150 and no bonus,
    // the change is 150 - 5 * 20 = 50.
    const double change =
        played["WinValue"].get<double>() + played["BonusWinValue"].get<double>() - 5 * card["BetLines"].get<double>();
    // The second telling is accepted like the first, which suits a client that missed the answer,
    // but it must not move the coins again.
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(settle(Json::array({played}))["StatusCode"], 1);
        EXPECT_EQ(serversCoins(), before + change) << "once, however often it is told";
    }
}

TEST_F(DayWith, hiddenGiftsLetsAButtonActWhenItsGiftHasGone) {
    enterOn("hidden_gifts");
    ASSERT_TRUE(taps("FRIENDS"));
    // The two waits lie on either side of the moment, about two seconds after the tap, when the
    // button's own popup opens: nothing is in the way after 1.9 seconds, something is after 2.2.
    player.wait(1.9f);
    EXPECT_TRUE(isFree()) << "there is the gift";
    player.wait(0.3f);
    EXPECT_FALSE(isFree());
    EXPECT_TRUE(closesAll());
    ASSERT_TRUE(taps("STATUS"));
    player.wait(1);
    // This comes one second after the tap, before the button would act. The count of one below
    // then shows that the button added no popup of its own.
    locator()->getGUIManager()->presentConnectionIssuesPopup(nullptr);
    player.wait(5);
    EXPECT_EQ(engine::Director::sharedDirector()->getPopupsQueue()->count(), 1u) << "he sees something else by then";
    EXPECT_TRUE(closesAll());
    EXPECT_GT(coins(), before);
    EXPECT_EQ(coins(), serversCoins());
}

TEST_F(DayWith, oneMoreSpinSellsOneThoughTwoCampaignsOfferIt) {
    enterOn("one_more_spin");
    player.tap(engine::Point{568, 102});  // in the middle of the lobby's lower bar
    ASSERT_TRUE(tapsLargestButton());
    EXPECT_TRUE(soon([&] { return tapsCross(); })) << "the offer before the spin";
    ASSERT_TRUE(sees("You win!"));
    ASSERT_TRUE(taps("Collect"));
    QuellarSpinPostOfferPopupLayer* offer = nullptr;
    // The layer appears some time after the win is collected, so the search is repeated, and the
    // pointer is set by the look that finds it.
    ASSERT_TRUE(soon([&] { return (offer = player.find<QuellarSpinPostOfferPopupLayer>()); }));
    // Both taps are repeated until they succeed, since a button may be there before it can be
    // tapped.
    ASSERT_TRUE(soon([&] { return player.tap(offer->getBuyBtn()); }));
    ASSERT_TRUE(soon([&] { return player.tap(offer->getCollectBtn()); })) << "the wheel has stopped";
    EXPECT_TRUE(soon([] { return isFree(); }));
    player.wait(10);
    EXPECT_EQ(coins(), serversCoins());
}

TEST_F(DayWith, whatItHasIsOpenedAtOnceForDevelopers) {
    const engine::Retained<host::Today> today = engine::autoreleased(new host::Today(server, phone, "Content/Server"));
    // Hides the fixture's opens(). The occasion has to be chosen before the start, and passFrame()
    // is called before each look, as nothing else here moves today along.
    const auto opens = [&](const char* occasion, const std::function<bool()>& isThere) {
        today->beginWith(occasion);
        start();
        return soon([&] {
            const engine::AutoreleasePool frame;
            today->passFrame();
            return isThere();
        });
    };
    EXPECT_TRUE(opens("spins_in_advance", [this] { return isReady(); }));
    // The first run has to end before start() can begin another one with the second occasion.
    host::endLibrary();
    EXPECT_TRUE(opens("one_more_spin", [this] { return player.find<SpecialBonusPopupLayer>(); }));
}

TEST(Manners, sayNothingToWhoHasNoSession) {
    const host::World world;
    // Stands for the server behind the manners; a null answer therefore means that they kept the
    // call from it.
    const auto serve = [] { return host::Manners::Json("coins"); };
    host::Manners manners({{"SessionSeconds", 10}}, 1);
    EXPECT_EQ(manners.answer("LoginDevice", serve), "coins");
    EXPECT_EQ(manners.answer("PlayLottery", serve), "coins");
    // One second more than the session lasts. PlayLottery is refused from here on until another
    // LoginDevice opens a new session.
    engine::Clock::advance(11);
    EXPECT_TRUE(manners.answer("PlayLottery", serve).is_null());
    EXPECT_EQ(manners.answer("LoginDevice", serve), "coins");
    EXPECT_EQ(manners.answer("PlayLottery", serve), "coins");
}
