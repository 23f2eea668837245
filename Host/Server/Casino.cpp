/*
 * Builds one casino's state from the data below a folder and gives the server the documents and
 * methods that work on it. The state is filled first, player and catalogue before the parts made
 * from them; then one function for each area registers its handlers. These hold the state by
 * shared pointer and outlive openCasino, so what one call changes the next one sees. Handlers that
 * change the player do so before they ask playerOf for the answer, so that the phone gets his new
 * coins.
 */
#include "Host/Server/Casino.h"

#include <algorithm>
#include <filesystem>

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Host/Server/Archive.h"
#include "Host/Server/CasinoRounds.h"
#include "Host/Server/Catalogue.h"
#include "Host/Server/CoinShop.h"
#include "Host/Server/Friends.h"
#include "Host/Server/GamesBundle.h"
#include "Host/Server/Leaderboards.h"
#include "Host/Server/Ledger.h"
#include "Host/Server/Manners.h"

namespace host {

namespace {

using Json = GameServer::Json;

/// Another one for other games, or the phone keeps those that it knows.
std::string versionOf(const Json& dataDictionary) {
    // The same content gives the same version within a run. The remainder keeps at most six
    // digits: a hash of 12345678 becomes "345678".
    return std::to_string(std::hash<Json>()(dataDictionary) % 1000000);
}

Json generalConfiguration(int port, const std::string& dataDictionaryVersion) {
    const std::string here = "//127.0.0.1:" + std::to_string(port);
    return {{"SCNAppUniqueKey", BuildSettings::appUniqueKey},
            {"WebServerURL", here + "/"},
            {"WebServicePath", "service/"},
            {"WebAssetsURL", here + "/web/"},
            {"MobieAssetsURL", here + "/mobile/"},
            {"DataDictionaryVersion", dataDictionaryVersion},
            {"CompressionType", 3},
            {"TournamentsDisabled", false},
            {"TournamentWebServicePath", "service/"},
            {"AndroidStoreLink", "https://casino.example/app"},
            {"CrossPlatformURL", "https://casino.example/play"},
            {"FBFanPage", {{"Id", "casino"}, {"URL", "https://casino.example/fans"}}},
            {"TermsOfServiceURL", "https://casino.example/terms"},
            {"PrivacyPolicyURL", "https://casino.example/privacy"},
            {"QueryPriceFromStore", true},
            {"PaginationFloatingBarDistanceToTrigger", 50},  // per cent of a page
            {"PaginationFloatingBarIdleShowMS", 150},
            {"AppVersions", Json::array({{{"Platform", 2}, {"Latest", "9.0.0"}, {"Required", "9.0.0"}}})}};
}

/// Whoever has been here before has had his first coins.
void forgetWelcome(Json& messages) {
    // remove_if only moves the messages that stay to the front; without erase the list would keep
    // its length. A list without the welcome stays as it is.
    messages.erase(std::remove_if(messages.begin(), messages.end(),
                                  [](const Json& message) { return message["Name"] == "NewPlayerBenefits"; }),
                   messages.end());
}

// Call it when the catalogue is complete: `usual` is a copy made at registration, and later
// changes to the casino's catalogue don't reach it.
void addStartUp(GameServer& server, const SharedCasino& casino) {
    // Each session begins with it, and keeps its games bundle.
    server.setDocument("/general_configuration.live", [=, port = server.getPort(), usual = casino->dataDictionary] {
        // Starts from `usual` and not from the last session's catalogue, so that what openBundle
        // changes doesn't pile up from session to session.
        casino->dataDictionary = VipMembership::openBundle(usual, playerOf(*casino));
        // The version has to be counted from the catalogue just put in place, as the bundle below
        // is packed from the same one when it is asked for.
        return generalConfiguration(port, versionOf(casino->dataDictionary)).dump();
    });
    server.setDocument("/web/games_bundle.zip", [casino] {
        return makeArchive({{"games_bundle.json", casino->dataDictionary.dump()}});
    });
    for (const char* method : {"Login", "LoginDevice", "LoginQuick"})
        server.setMethod(method, [casino](const Json&) -> Json {
            // Visits must be a number in the player's data, as get throws on a missing one. From 0
            // the first login makes 1, a new user who keeps his welcome; the second makes 2, and
            // the welcome goes.
            const int visits = casino->player["Visits"].get<int>() + 1;
            casino->player["Visits"] = visits;
            casino->player["IsNewUser"] = visits == 1;
            if (visits > 1)
                forgetWelcome(casino->player["Messages"]);
            // Comes before the copy of the player is made, so that what this changes in him is in
            // the answer.
            casino->vip->beginSession(casino->player);
            Json player = playerOf(*casino);
            player["ChallengeProfilesFull"] = casino->missions->beginSession();
            tellNews(*casino, player);
            return {{"Player", player},
                    {"PendingRequest", player["PendingRequests"]},
                    {"SessionData", "session"},
                    {"SocialCashback", casino->cashback->describe()},
                    {"DeviceSettings", casino->deviceSettings.dump()},
                    {"DataDictionary", casino->dataDictionary}};
        });
    server.setMethod("UpdateDeviceSettings", [casino](const Json& parameters) {
        // update replaces the keys that the text has and keeps the others: {"Sound":1,"Music":1}
        // with {"Sound":0} keeps Music at 1.
        casino->deviceSettings.update(Json::parse(parameters.at(0).get<std::string>()));
        return true;
    });
    for (const char* method : {"PullGamePlayer", "DispatchEvent"})
        server.setMethod(method, [casino](const Json&) { return playerOf(*casino); });
    server.setMethod("GetPendingRequests", [casino](const Json&) { return casino->player["PendingRequests"]; });
    server.setMethod("UpdatePlayerFavoriteGames", [casino](const Json& parameters) -> Json {
        casino->player["FavoriteGames"] = Json::parse(parameters.at(0).get<std::string>());
        return true;
    });
}

/// The resource packs of the games that aren't part of the application.
void addPacks(GameServer& server, const std::string& folder) {
    // The folder is listed once, at the start: a game that is added later gets no address until
    // the casino is opened again.
    for (const auto& game : std::filesystem::directory_iterator(folder)) {
        const std::string path = "/mobile/resource_packs/" + game.path().filename().string();
        const auto publish = [&](const std::string& name, const GameServer::Document& document) {
            server.setDocument(path + name, document);
        };
        publish("/bundle_versions.json", [] { return "[1]"; });
        // Both devices and both resolutions get the same files under different names, for instance
        // "/1/phone_1x.zip" and "/1/tablet_2x.zip". The handlers copy the path, since `game` ends
        // with its turn of the loop.
        for (const std::string device : {"phone", "tablet"}) {
            publish("/1/version_" + device, [] { return "1.0"; });
            for (const char* resolution : {"_1x.zip", "_2x.zip"})
                publish("/1/" + device + resolution, [files = game.path()] { return archiveOf(files); });
        }
    }
}

/// The looks of the messages: each pack has its template's address, and each of its files has one too.
void addPopups(GameServer& server, const std::string& folder) {
    for (const auto& popup : std::filesystem::directory_iterator(folder)) {
        const std::string name = popup.path().filename().string();
        const std::string path = "/mobile/popups/" + name + "/";
        server.setDocument(path + name + ".json.zip", [files = popup.path()] { return archiveOf(files); });
        for (const auto& file : std::filesystem::directory_iterator(popup))
            server.setDocument(path + file.path().filename().string(),
                               [file = file.path().string()] { return readFile(file); });
    }
}

/// What campaigns and collections of punch cards bring along: an archive for each folder.
void addLooks(GameServer& server, const std::string& path, const std::string& folder) {
    for (const auto& look : std::filesystem::directory_iterator(folder))
        server.setDocument(path + look.path().filename().string() + ".zip",
                           [files = look.path()] { return archiveOf(files); });
}

void addCashback(GameServer& server, const SharedCasino& casino) {
    server.setMethod("PollData",
                     [casino](const Json& parameters) { return casino->cashback->answerPoll(parameters.at(0)); });
    openCashbackTable(server, casino->cashback->getTable(), [casino](double coins) -> Json {
        pay(casino->player, coins);
        casino->cashback->begin();
        return {{"Player", playerOf(*casino)}};
    });
}

/// Who leaves the coin store without coins gets one more offer, once.
void addLastOffer(GameServer& server, const Json& eventMessages) {
    // The handler owns this copy of the offers and takes out what it gives, so "once" lasts as
    // long as the casino is open and not just for a session.
    server.setMethod("DispatchGameEvent", [offers = eventMessages](const Json& parameters) mutable -> Json {
        Json answer = Json::array();
        for (auto offer = offers.begin(); offer != offers.end();)
            if ((*offer)["Event"] == parameters.at(0)) {
                answer.push_back(*offer);
                // erase answers the next place, so only the other branch steps on; stepping here
                // too would skip an offer. From A, A, B the event A gets both A's and leaves B.
                offer = offers.erase(offer);
            } else {
                ++offer;
            }
        return answer;
    });
}

/// In the second economy each friend's coins are the same, by the player's rank and status.
double coinsOfFriend(const Casino& casino, double coins) {
    const Json settings = findSetting(casino, "FreeCreditsSettings");
    // Only without the setting does `coins` matter; with it each gift starts from BaseRewardValue,
    // whether 500 or 5000 was asked for.
    if (settings.is_null())
        return freeCoins(casino, coins);
    return TimedBonuses::multiply(settings["BaseRewardValue"], casino.player, casino.dataDictionary);
}

/// Challenges and booster missions.
void addMissions(GameServer& server, const SharedCasino& casino) {
    server.setMethod("InitializeChallenges", [casino](const Json&) { return playerOf(*casino); });
    server.setMethod("SettleChallengeReward", [casino](const Json& parameters) {
        pay(casino->player, casino->missions->claim(parameters.at(0), parameters.at(1)));
        return playerOf(*casino);
    });
    for (const char* method : {"GetBoosterMultiplierMission", "UpdateBoosterMultiplierMission"})
        server.setMethod(method, [casino](const Json& parameters) {
            // The request is a text that holds JSON. at throws without a MissionId, while a
            // missing Action means "get".
            const Json request = Json::parse(parameters.at(0).get<std::string>());
            return casino->missions->act(request.at("MissionId"), request.value("Action", "get"));
        });
}

/// How many punch cards win the combo's prize.
int cardsForCombo(const Casino& casino) {
    // A missing key means 1, but the setting itself has to exist, since value throws on null.
    return findSetting(casino, "PunchProgramConfigurations").value("XCardsCompletionBenefits", 1);
}

void addPunchCards(GameServer& server, const SharedCasino& casino, const std::string& folder) {
    addLooks(server, "/mobile/punch_program/collections/", folder + "/../Punches");
    server.setDocument("/mobile/punch_program/new_collection.png",
                       [=] { return readFile(folder + "/../Pictures/new_collection.png"); });
    const auto answer = [&](const char* method, const std::function<void(const Json&)>& act) {
        // This copies `act` and the pointer to the casino, because the references end with
        // addPunchCards while the handler stays.
        server.setMethod(method, [=](const Json& parameters) {
            act(parameters);
            return playerOf(*casino);
        });
    };
    answer("GetCurrentPunchProgram", [](const Json&) {});
    answer("AcknowlageExpiration", [casino](const Json&) { casino->punchCards->acknowledgePeriod(); });
    answer("SetPunch", [casino](const Json&) { casino->punchCards->punch(); });
    answer("SetPendingPunchesForTest",
           [casino](const Json& parameters) { casino->punchCards->setPendingPunches(parameters.at(2)); });
    answer("DrawPunchCollectionAndCard",
           [casino](const Json& parameters) { casino->punchCards->draw(parameters.at(0)); });
    answer("SettlePunchProgramReward", [casino](const Json& parameters) {
        casino->punchCards->settle(parameters.at(0), casino->player, freeCoins(*casino, 1));
    });
}

/// By their names.
void changeZones(Json& gamesBundle, const Json& changes) {
    // A zone that several groups list is changed in each of them, and a name that no zone has is
    // passed over. merge_patch replaces lists as a whole and removes a field whose change is null.
    for (auto& group : gamesBundle["GameZones"])
        for (auto& zone : group["SubZones"])
            if (const auto change = changes.find(zone["Name"].get<std::string>()); change != changes.end())
                zone.merge_patch(*change);
}

}  // namespace

// Keep the order of the steps: the parts are given the player, his messages and the catalogue as
// they are at that moment.
void openCasino(GameServer& server, const std::string& folder, std::uint32_t seed, const std::string& guest,
                const Occasions::Names& occasions) {
    const Occasions today(folder, occasions);
    // Reads a file and adds what the day changes in it. It refers to locals, so it may be used
    // only until openCasino returns; no handler keeps it.
    const auto read = [&](const std::string& file) {
        Json content = Json::parse(readFile(folder + "/" + file + ".json"));
        today.addTo(content, file);
        return content;
    };
    const auto casino = std::make_shared<Casino>(SlotMachines::in(folder + "/SlotMachines"), seed);
    // Not through `read`, which would add the day at once and let the guest's file overwrite it.
    casino->player = Json::parse(readFile(folder + "/player.json"));  // the day comes after the guest
    casino->player["Messages"] = Json::parse(readFile(folder + "/messages.json"));
    if (!guest.empty())
        casino->player.merge_patch(Json::parse(readFile(folder + "/Guests/" + guest + ".json")));
    today.addTo(casino->player, "player");
    today.addTo(casino->player["Messages"], "messages");
    // The calendar gets a copy without the welcome. The player himself keeps his until his second
    // login, or nobody would ever see it.
    Json later = casino->player;
    forgetWelcome(later["Messages"]);
    casino->calendar.emplace(later);
    casino->dataDictionary = readGamesBundle(folder, casino->machines);
    today.addTo(casino->dataDictionary, "games_bundle");
    // After the day's additions, so that zones which the day brings can be changed too, and before
    // addStartUp copies the catalogue.
    changeZones(casino->dataDictionary, today.read("zones"));
    casino->dayRules = today.read("rules");
    casino->spinConfiguration = read("spin_configuration");
    const Json playerNames = read("player_names");
    casino->jackpots.emplace(read("jackpots"), playerNames["First"], seed);
    casino->timedBonuses.emplace(seed, read("daily_bonus"));
    casino->bonusGames.emplace(readCatalogue(folder + "/BonusGames"), seed);
    casino->missions.emplace(read("missions"));
    casino->vip.emplace(read("vip"));
    casino->campaignGames.emplace(today.read("campaign_games"), casino->player["Messages"]);
    casino->punchCards.emplace(read("punch_program"), cardsForCombo(*casino), seed);
    casino->cashback.emplace(read("social_cashback"), seed);
    addStartUp(server, casino);
    server.setDocument("/mobile/music/lobby.ogg", [=] { return readFile(folder + "/../Music/lobby.ogg"); });
    addPacks(server, folder + "/../Games");
    addPopups(server, folder + "/../Popups");
    addLooks(server, "/mobile/campaigns/", folder + "/../Campaigns");
    server.setMethod("GetJackpotInfo", [casino](const Json&) { return casino->jackpots->answerPoll(); });
    openGames(server, casino, today.read("spins_in_advance"));
    addMissions(server, casino);
    addPunchCards(server, casino, folder);
    addCashback(server, casino);
    openCoupons(server, casino, read("link_coupons"));
    openGifts(server, casino);
    // The braces make a shared pointer to the player that keeps the whole casino alive. Nothing is
    // copied, so friends, leaderboards, ledger and shop see the same player.
    openFriends(
        server, {casino, &casino->player}, read("friends"),
        [casino](double coins) { return coinsOfFriend(*casino, coins); },
        [casino](int zoneId, int rounds) { grantFreeRounds(*casino, zoneId, rounds); }, whoPlays(casino));
    openLeaderboards(server, {casino, &casino->player}, playerNames);
    addLastOffer(server, read("event_messages"));
    const auto manners = std::make_shared<Manners>(today.read("manners"), seed);
    server.setDoor([manners](const auto& method, const auto& serve) { return manners->answer(method, serve); });
    // Wins that aren't paid yet: 300 unsettled and 200 of a finished bonus make 500. It is NaN
    // while a bonus game with offers is open.
    keepLedger(server, {casino, &casino->player}, [casino] { return countOpenWins(*casino); });
    // The shop gets the catalogue's place, not its content, so it finds what the latest session
    // has put there.
    openCoinShop(server, {casino, &casino->player}, {casino, &casino->dataDictionary}, read("purchase_thanks"),
                 whoPlays(casino), [casino](double dollars) {
                     casino->punchCards->countPurchase(dollars);
                     playerOf(*casino);
                 });
}

}  // namespace host
