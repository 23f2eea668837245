/*
 * Keeps two lists and compares them at the end: owed says to whom each advert, link and card
 * belongs, paid says for whom the server settled it. The acts drive the program through its
 * controllers and by taps, while answerTo() stands before the two casinos and notes payments as
 * they pass. Every choice is drawn from one generator seeded with the test's parameter, so one
 * draw more or less changes the rest of an evening. The story gathers what happened and is printed
 * with a failure.
 */
#include <random>
#include <set>

#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/Promotions/PromotionsSchemeHandler.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Play/QuellarGameSceneLayer.h"
#include "Classes/Server/AdRewards.h"
#include "Tests/Host/SharedPhone.h"

// Two players with one phone buy, spin, play cards and bonus games, watch adverts and open links with coupons, while
// answers are lost, late, doubled, empty or refused, the program ends at any moment, and the other one takes over. At
// the end each of these was paid once, to whom it belongs.
//
// Each evening has its seed, by which it comes again. For more of them than the usual few:
//     PAID_EVENINGS=300 build/test/HostTests --gtest_filter='*PaidOnce*'

namespace {

int countEvenings() {
    constexpr int usual = 3;
    const char* wanted = std::getenv("PAID_EVENINGS");
    // The number becomes the end of the range of seeds: 3 gives the evenings 1, 2 and 3.
    return wanted ? std::atoi(wanted) : usual;
}

struct PaidOnce : SharedPhone, testing::WithParamInterface<int> {
    PaidOnce() : SharedPhone({"spins_in_advance"}), random(static_cast<unsigned>(GetParam())) {
        // Each answer of the store is wrapped, so that a purchase is counted for whoever is
        // present when the store is asked, even if the server hears of it much later or from the
        // other player's session.
        for (auto [message, answer] : host::Store::answers())
            phone.setAnswer(message,
                            [this, answer = answer, isSale = message == "executePurchase"](const auto& parameters) {
                                // Adds 1 for a purchase and 0 for any other message.
                                purchases[present] += isSale;
                                return answer(parameters);
                            });
    }

    double part() { return std::uniform_real_distribution<>(0, 1)(random); }
    template <class T, std::size_t count>
    T& oneOf(T (&all)[count]) {
        return all[random() % count];
    }
    /// Mostly short ones.
    void waitUpTo(double seconds) { player.wait(static_cast<float>(part() * part() * seconds)); }
    void tell(const std::string& event) { story += " " + event; }

    // ---- The server

    Json answerTo(Name name, const std::string& method, const Json& parameters) override {
        const Json order = parameters.is_array() && !parameters.empty() ? parameters.at(0) : Json();
        // Answered here without settling anything in the casino: the token is noted, and the
        // player comes back as he is, so adverts don't change the coins.
        if (method == "SettleAdReward") {
            paid[parameters.at(1)].insert(name);
            return casinos[name].ask("PullGamePlayer", Json::array());
        }
        // Only the links made by opensALink() begin like this; other coupons go on to the casino.
        if (method == "ClaimCouponByGuid" && order.get<std::string>().starts_with("link")) {
            paid[order].insert(name);
            return {{"CouponId", "1"},      {"GUID", order},
                    {"Status", "Accepted"}, {"RewardType", "Credits"},
                    {"RewardValue", 1},     {"Player", casinos[name].ask("PullGamePlayer", Json::array())}};
        }
        const Json answer = casinos[name].ask(method, parameters);
        // A null answer is a refusal and pays nothing. The cards are JSON text within the
        // parameters, so they are parsed a second time.
        if (method == "SettleSpins" && !answer.is_null())
            for (const Json& card : Json::parse(parameters.at(1).get<std::string>()))
                paid[nameOf(name, card.at("CardId"))].insert(name);
        return answer;
    }
    // Both casinos may give out a card with the same id, so the player's number goes in front:
    // card-3 becomes 0card-3 for one and 1card-3 for the other.
    static std::string nameOf(Name player, const std::string& card) { return std::to_string(player) + card; }
    int depositsOf(Name name) { return casinos[name].ask("PullGamePlayer", Json::array()).value("DepositsCount", 0); }

    // ---- What they do

    void buys() {
        locator()->getControllers()->getDynamicPopupsController()->showSaleMessageForPaymentPage();
        const char* prices[] = {"$1.99", "$9.99"};
        const char* price = oneOf(prices);
        tell(std::string("buys for ") + price);
        // The price can be tapped only once the page is there. If it never comes, the evening goes
        // on without a purchase, and none is counted.
        soon([&] { return player.tap(price); });
        waitUpTo(3);
    }
    void watchesAnAdvert() {
        auto* advert = EventMessageData::create();
        // Adverts and links share one counter, so no token comes twice in an evening.
        const std::string token = "advert" + std::to_string(++things);
        advert->setAdChannelId(1);
        advert->setInternalToken(engine::String::create(token));
        AdRewards::shared()->settle(advert);
        // It belongs to whoever plays now, even if it is settled after the other has taken over.
        owed[token] = next;
        tell(token);
    }
    void opensALink() {
        const std::string guid = "link" + std::to_string(++things);
        auto* link = engine::Dictionary::create();
        link->setObject(engine::String::create("2"), "type");
        link->setObject(engine::String::create(guid), "couponGuid");
        locator()->getPromotionsSchemeHandler()->promotionReceived(link);
        owed[guid] = next;
        tell(guid);
    }

    static GameplayEngine* game() {
        const auto* controller = locator()->getControllers()->getGameZoneLauncher();
        // The launcher is asked for its engine only while a game is on the screen; elsewhere the
        // result is null, and isReady() is false.
        return locator()->getGUIManager()->isInGame() ? controller->findGameplayEngine() : nullptr;
    }
    static bool isReady() { return game() && game()->isUIEnabled() && isFree(); }
    /// Takes away what comes in between, and makes his picks in a bonus game.
    bool playsOn(double seconds) {
        int look = 0;
        return waitFor(
            [&] {
                const engine::AutoreleasePool frame;
                if (isReady())
                    return true;
                const auto buttons = player.getButtons();
                // Acts on every fifth look, about twice a second. Whatever is in the way is sent
                // off with back; in a bonus game one of the buttons is picked at random.
                if (++look % 5 == 0 && !isFree())
                    player.pressBack();
                else if (look % 5 == 0 && locator()->getGUIManager()->isInGameBonus() && !buttons.empty())
                    player.tap(buttons[random() % buttons.size()].place);
                return false;
            },
            0.1f, seconds);
    }
    void opens(const char* name) {
        const auto zones = locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>();
        const auto zone = std::ranges::find_if(zones, [&](auto* one) { return one->getName()->getText() == name; });
        ASSERT_NE(zone, zones.end()) << name;
        zoneId = (*zone)->getZoneId();
        auto* launcher = locator()->getControllers()->getGameZoneLauncher();
        // A game still open from before isn't left: he plays on in it, whatever name was drawn.
        if (locator()->getGUIManager()->isOnLobby())
            launcher->launch(*zone, false);
        playsOn(30);
        tell(std::string("in ") + name);
    }
    void spins(const char* wish) {
        if (!isReady())
            return tell("can't spin");
        {
            const engine::AutoreleasePool frame;
            // The wish has to be set before the attempt, since it is meant for the spin that
            // follows.
            if (wish)
                locator()->getControllers()->getDebugInfoController()->setActiveCheat(engine::String::create(wish));
            game()->attemptNewRound(nullptr);
        }
        tell(wish ? wish : "spin");
    }
    /// A card is his once he has seen all of its round.
    void noteCard() {
        // The controls are enabled again only after the round, so a round broken off isn't noted
        // as owed. Rounds whose id doesn't begin with card- are left out.
        const auto* spin = isReady() ? game()->getActiveCallback() : nullptr;
        const std::string guid = spin && spin->getGuid() ? spin->getGuid()->getText() : "";
        if (guid.starts_with("card-"))
            owed[nameOf(next, guid)] = next;
    }
    void plays() {
        const char* games[] = {"luckydice", "bankheist"};
        const char* name = oneOf(games);
        opens(name);
        // One to five rounds, as the draw gives 0 to 4 and the loop includes 0.
        for (int round = static_cast<int>(random() % 5); round >= 0; --round) {
            spins(name == games[1] && part() < 0.3 ? "Bonus" : nullptr);
            // Comes right after the spin was asked for, so it can hit the answer as well as the
            // settlement.
            if (part() < 0.3)
                spoil();
            // May be close to zero, so the next spin or a change of player can come in the middle
            // of a round.
            playsOn(part() * 20);
            noteCard();
        }
    }

    // ---- What happens to them

    void spoil() {
        const host::World::Connection connections[] = {
            {.refused = 1},
            {.cut = 1},
            {.unheard = 0.5},
            {.slowest = 0.3, .late = 0.3, .doubled = 0.3, .cut = 0.3, .refused = 0.3},
        };
        // In two of five cases the session ends and the connection stays as it is.
        if (part() < 0.4) {
            isDeaf = true;
            return tell("(session over)");
        }
        const std::size_t which = random() % std::size(connections);
        // Lasts until goOnAs() puts it right or another spoil() replaces it.
        world.setConnection(connections[which]);
        tell("(connection " + std::to_string(which) + ")");
    }
    void goOnAs(Name name, bool isNewStart) {
        tell(std::string(isNewStart ? "| start as " : "| login as ") + (name == Ada ? "Ada" : "Robin"));
        next = name;
        // The connection is restored before the start or login, which need answers from the
        // server.
        world.setConnection({});
        if (isNewStart)
            restartAs(name);
        else
            logIn(name);
        closesAll();
    }

    std::mt19937 random;
    int purchases[2] = {}, things = 0, zoneId = 0;
    std::map<std::string, Name> owed;
    // A set, because the same player's settlement may be told again after a lost answer; a second
    // name in it is a failure. Paying twice would show in the coins.
    std::map<std::string, std::set<Name>> paid;
    std::string story;
};

}  // namespace

TEST_P(PaidOnce, toWhomItBelongs) {
    // The casinos may begin with deposits, so only what is added during the evening is compared.
    const int deposits[] = {depositsOf(Ada), depositsOf(Robin)};
    constexpr int acts = 5;
    for (int act = 0; act < acts; ++act) {
        if (part() < 0.5)
            spoil();
        watchesAnAdvert();
        opensALink();
        if (part() < 0.4)
            buys();
        else
            plays();
        if (part() < 0.6)
            spoil();
        waitUpTo(15);
        if (part() < 0.8)
            goOnAs(part() < 0.5 ? Ada : Robin, part() < 0.5);
    }
    // Each is let in twice, so that what one of them left on the phone gets another chance after
    // the other has been there.
    for (const Name name : {Ada, Robin, Ada, Robin}) {
        goOnAs(name, false);
        player.wait(20);
        closesAll();
        EXPECT_EQ(coins(), coinsOf(name)) << story;
    }
    for (const auto& [thing, name] : owed)
        EXPECT_EQ(paid[thing], std::set{name}) << thing << story;
    for (const Name name : {Ada, Robin}) {
        EXPECT_EQ(depositsOf(name) - deposits[name], purchases[name]) << story;
        const double before = coinsOf(name);
        // Asks for the settlement of each zone once more. If a win were still open, the coins
        // would rise now.
        for (const auto* zone : locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->all<GameZone>())
            casinos[name].ask("SettleGameLotteryReward", Json::array({zone->getZoneId()}));
        EXPECT_EQ(coinsOf(name), before) << "a win wasn't settled:" << story;
    }
}

INSTANTIATE_TEST_SUITE_P(Evenings, PaidOnce, testing::Range(1, countEvenings() + 1));
