/*
 * Brings up a single screen on mock data: the pages of a layout file, a bonus game, a server popup
 * or a lobby banner. The bootstrap() methods use neither of their arguments, so the completion
 * selector is never called from here. Except for the layout pages, they first fill the shared
 * services behind locator() with a games bundle, a general configuration and a player, and only
 * then create the game, popup or banner. The popup and the banner share their mock JSON, which
 * goes through EventMessagesParser and GamesBundleParser, and both use the first message of it.
 */
#include "Classes/DeveloperTools/Unreleased/ApplicationBootstrapperDebug.h"

#include <algorithm>
#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicTemplateLobbyBanner.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/GUI/InterfaceProviders/JibModel.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Messages/CampaignData.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/OpenZoneParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Play/Rounds/GameplayEngineImpl.h"
#include "Classes/Resources/AtlasManager.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Classes/Utils/Text/CCJSONConverter.h"
#include "Engine/Base/Log.h"
#include "Engine/Director/Director.h"
#include "Engine/Files/FileUtils.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Array;
using engine::Director;
using engine::String;

namespace {

const engine::Dictionary* json(const std::string& text) {
    return CCJSONConverter::sharedConverter()->dictionaryFrom(text);
}

/// What the server tells of prices, and nothing else yet.
GamesBundle* createBundle() {
    // Products and loyalty statuses are left out here. prepare() adds them for the popup and the
    // banner, while the bonus game runs on a bundle without them.
    auto* prices = engine::Dictionary::create();
    prices->setObject(String::create("0.1"), "MobilePremiumPriceToUSDMultiplier");
    prices->setObject(String::create("-0.01"), "MobilePremiumPriceToUSDAdditive");
    auto* configurations = GameConfigurationsBundle::create();
    configurations->setProperties(prices);
    auto* bundle = engine::autoreleased(new GamesBundle);  // only the one that stays is initialised
    bundle->setGameConfigurationsBundle(configurations);
    return bundle;
}

// Both counters get the same value before the ticking starts, which replaces whatever the
// message's JSON said: the popup's message has 1200 there and runs with 1500, or with 15 as a
// banner.
void startTimer(EventMessage* message, int seconds) {
    message->setSecondsLeft(seconds);
    message->setSecondsLeftToExpiration(seconds);
    message->startTickTimer();
}

void logInPlayer(const char* rank) {
    // Matches StatusId 60 in getMockLoyaltyStatuses(), the one with the highest RequiredPoints,
    // and the LoyaltyStatusId of product 730. Change them together.
    constexpr int highestStatus = 60;
    auto* player = ZuvPlayer::create();
    player->setLoyaltyStatusId(highestStatus);
    player->setFirstName(String::create("First Name"));
    player->setLastName(String::create("Last Name"));
    // Null leaves the player without a rank, as the banner does. The popup passes "15" and the
    // bonus game "1000".
    if (rank)
        player->setRank(String::create(rank));
    locator()->getActivePlayerService()->updateActivePlayer(player, false);
}

}  // namespace

// ---- The pages of a layout

void ApplicationBootstrapperDebugJson::bootstrap(engine::Object*, CompletionSelector) {
    constexpr const char* fileName = "VezuvUdavi_Tablet.json";
    // The pages all go into one layer, on top of each other's coordinates. Take an index out to
    // leave that page off the screen.
    constexpr std::size_t DEBUG_JSON_MAKE_PAGES[] = {0, 1, 2, 3, 4, 5, 6};
    auto* atlases = Array::create({String::create("vezuvudavi")});
    if (locator()->getDeviceTypeRulePolicy()->isPhone())
        atlases->addObject(String::create("game_control_bar_phone"));
    locator()->getAtlasManager()->retainAtlases(atlases);
    locator()->getAtlasManager()->logLoadedAtlases();

    JibModel model;
    if (!readJibModelFromFile(fileName, model)) {
        engine::log("Problem loading file: %s", fileName);
        // Ends the process at once: no destructors of static objects and no atexit handlers run,
        // so nothing that relies on them may be pending here.
        std::_Exit(EXIT_FAILURE);  // there is nothing to show
    }
    const engine::Size screen = Director::sharedDirector()->getWinSize();
    const float height = screen.height / static_cast<float>(model.height);
    // The smaller ratio wins. A model of 2000 x 1000 on a screen of 1000 x 800 has the ratios 0.5
    // for the width and 0.8 for the height, so the layer is scaled by 0.5, while jibLayoutPage()
    // is still given 0.8.
    const float scale = std::min(height, screen.width / static_cast<float>(model.width));
    auto* pages = engine::Layer::create();
    for (const std::size_t page : DEBUG_JSON_MAKE_PAGES)
        jibLayoutPage(model, page, height, pages);
    pages->setScale(scale);
    pages->setPosition(screen.width / 2 * scale, screen.height / 2 * scale);
    auto* background = engine::ColorLayer::create({0, 255, 0, 255}, screen);  // gaps in the pages can't be missed
    background->addChild(pages);

    // The higher order keeps the bar in front of the pages, whose opaque green background covers
    // the whole screen.
    constexpr int pagesOrder = 2000, barOrder = 5000;
    auto* scene = engine::Scene::create();
    scene->addChild(background, pagesOrder);
    Director::sharedDirector()->runWithScene(scene);
    // The bar is created only once the scene is running, and may be null; the pages are then shown
    // without it.
    if (auto* bar = TopInfoBarLayer::create())
        scene->addChild(bar, barOrder);
}

// ---- A bonus game

String* ApplicationBootstrapperDebugBonusGames::createBonusData(const std::string& name, bool incomplete, int index) {
    // Candidates go from the most special to the most general. For "x", true and 2 they are
    // x_bonus_bootstrap_incomplete.json, x_bonus_bootstrap_2.json and x_bonus_bootstrap.json. A
    // negative index leaves just the last one, whatever the incomplete flag says.
    std::vector<std::string> files;
    if (index >= 0 && incomplete)
        files.push_back(name + "_bonus_bootstrap_incomplete.json");
    if (index >= 0)
        files.push_back(name + "_bonus_bootstrap_" + std::to_string(index) + ".json");
    files.push_back(name + "_bonus_bootstrap.json");
    const auto* reader = engine::FileUtils::sharedFileUtils();
    const auto found =
        std::find_if(files.begin(), files.end(), [&](const auto& file) { return reader->isFileExist(file); });
    // The first file that exists decides. If it can't be read the result is null, and the more
    // general files are not tried.
    const auto text = found == files.end() ? std::nullopt : reader->readFile(*found);
    return text ? String::create(*text) : nullptr;
}

void ApplicationBootstrapperDebugBonusGames::bootstrap(engine::Object*, CompletionSelector) {
    // With index 0 and no incomplete state, two files are looked for:
    // rererazevade_bonus_bonus_bootstrap_0.json, then the same name without the _0.
    const auto* data = createBonusData("rererazevade_bonus", false, 0);
    auto* state = PlayerZone::create();
    state->setState(PlayLotteryParser::create()->parse(data));
    auto* zone = GameZone::create();
    zone->setName(String::create("zeravaderazera"));
    // The same text is parsed twice: above for the state of the player's zone, here for the
    // gameplay data. The two are joined by setPlayerZone() below.
    auto* gameplayData = OpenZoneParser::parse(data, zone);
    if (!gameplayData)
        return engine::log("There is no data for the bonus game");
    gameplayData->setPlayerZone(state);

    setGeneralConfiguration(GeneralConfiguration::createStub());
    locator()->getGamesModel()->updateGamesBundle(createBundle());
    // Asks the model for its bundle again instead of keeping the one from createBundle(), because
    // the model need not hold the very object it was updated with.
    locator()->getGamesModel()->getGamesBundle()->setCampaignDataManager(CampaignDataManager::create());
    logInPlayer("1000");

    auto* gameplay = Gameplay::create(zone, gameplayData);
    gameplay->setBet(Bet::create(100000));
    auto* round = Round::create();
    round->setBonusMultiplier(2);
    round->setScatterMultiplier(3);
    gameplay->setCurrentRound(round);
    // Kept in a member, since the strong pointer has to hold the controller after this method
    // returns. The game therefore depends on this bootstrapper staying alive.
    session = GameController::create(zone);
    if (!session)
        return engine::log("The bonus game has no game to belong to");
    session->setGameplay(gameplay);
    auto* engine = GameplayEngineImpl::create(nullptr);
    // The engine and the controller must share one gameplay object, or they would work on
    // different bets and rounds.
    engine->setGameplay(gameplay);
    session->setGameplayEngine(engine);
    // Has to come last: by now the controller has both its gameplay and its engine.
    session->handleBonusBootstrapped();
}

// ---- A popup of the server

Array* ApplicationBootstrapperDebugDynamicPopups::getMockProducts() {
    struct Offer {
        // The types follow the format string below, %d for the ids and %lld for the coins.
        // Changing one means changing the other.
        int id, loyaltyStatus;
        long long coins, usualCoins;
    };
    // The first offer is special: the products after it name its id, 725, as their BaseProductId,
    // and it alone is marked as recommended. The loyalty statuses 10 to 60 are the StatusIds of
    // getMockLoyaltyStatuses(). Offers 726 to 729 give twice the usual coins, for instance 108000
    // instead of 54000.
    constexpr Offer offers[] = {{725, 10, 72000000, 36000}, {726, 20, 108000, 54000},  {727, 30, 144000, 72000},
                                {728, 40, 252000, 126000},  {729, 50, 360000, 180000}, {730, 60, 95720000, 360000}};
    std::string products;
    for (const auto& offer : offers)
        products += (products.empty() ? "" : ",") +
                    engine::format(R"({"Id": %d, "LoyaltyStatusId": %d, "AppPrice": %lld, "OriginalAppPrice": %lld,
                        "Name": "FTD-SingleOffer-C", "TypeId": 1, "TypeName": "CreditConvertion",
                        "CategoryId": 22, "CategoryName": "FTD-Returning-C", "PicturePath": "images/coins_convrtion.png",
                        "IsActive": true, "IsGift": false, %s})",
                                   offer.id, offer.loyaltyStatus, offer.coins, offer.usualCoins,
                                   offer.id == offers[0].id ? R"("PremiumPrice": 900, "OriginalPremiumPrice": 180,
                                            "ProductData": {"IsRecommended": true})"
                                                            : R"("PremiumPrice": 90, "BaseProductId": 725)");
    return GamesBundleParser::parseProducts(json(R"({"Products": [)" + products + "]}"));
}

Array* ApplicationBootstrapperDebugDynamicPopups::getMockLoyaltyStatuses() {
    return GamesBundleParser::parseLoyaltyStatuses(json(R"({"LoyaltyStatuses": [
        {"StatusId": 10, "Name": "Bronze", "RequiredPoints": 0, "DepositMultiplier": 1.5},
        {"StatusId": 20, "Name": "Silver", "RequiredPoints": 501, "DepositMultiplier": 1.5},
        {"StatusId": 30, "Name": "Gold", "RequiredPoints": 10001, "DepositMultiplier": 2},
        {"StatusId": 40, "Name": "Platinum", "RequiredPoints": 60113, "DepositMultiplier": 3.5},
        {"StatusId": 50, "Name": "Diamond", "RequiredPoints": 120176, "DepositMultiplier": 5},
        {"StatusId": 60, "Name": "Red_Diamond", "RequiredPoints": 5001000, "DepositMultiplier": 10}]})"));
}

Array* ApplicationBootstrapperDebugDynamicPopups::getMockMessages() {
    // Put the message to be tried first: the popup and the banner both take element 0 and ignore
    // the others. It is also the only one here with a template path of its own.
    return EventMessagesParser::parse(R"({"Messages": [
        {"Id": 4870, "Name": "Mobile_BoxesSaleTest", "Event": "Loader_Closed", "Priority": 7000, "SecondsLeft": 1200,
         "Family": 1, "TemplatePath": "relative_path/boxestest_popup.json",
         "Data": {"Sale": {"SaleCategory": [20020, 20021, 20022], "BaseComparisionDeposit": "DepositLast",
                           "IconVisual": "HotSale", "LobbyIcon": "Star", "SmartComparision": "Smart", "MaxGreedy": 0,
                           "SaleType": "More", "MinPremium": 0, "VisualsVersion": 1},
                  "UserDurationSeconds": 1200, "Sandbox": false,
                  "Banner": {"TemplatePath": "external/mobilepromotions/sales/boxestest/boxestest_banner.json",
                             "ActionType": "Sale", "IntervalSecs": 15},
                  "VisualsVersion": 4, "SpecialBehavior": {"PopupSecondsBeforeExpire": 600}}},
        {"Id": 5575, "Name": "Mobile_PaymentPageEvenBigger_iOS", "Data": {"Sale": {"IsPaymentPage": true}}},
        {"Id": 4380, "Name": "Mobile_VeravuRiDi_nobanner", "Data": {"Banner": {"ActionType": "Game", "ZoneId": 201}}},
        {"Id": 4798, "Name": "Mobile_AdMobInterstitial_BackToLobby_14_iOS", "Event": "BackToLobby",
         "Data": {"Type": "DynamicAd", "AdChannelTypeName": "Interstitial"}}]})");
}

void ApplicationBootstrapperDebugDynamicPopups::prepare() {
    // Fills the whole bundle before handing it to the model. No player is logged in here; both
    // callers do that right afterwards.
    auto* bundle = createBundle();
    bundle->setProducts(getMockProducts());
    bundle->setLoyaltyStatuses(getMockLoyaltyStatuses());
    locator()->getGamesModel()->updateGamesBundle(bundle);
    setGeneralConfiguration(GeneralConfiguration::createStub());
}

void ApplicationBootstrapperDebugDynamicPopups::bootstrap(engine::Object*, CompletionSelector) {
    locator()->getGUIManager()->presentSplashScene(SplashSceneType{}, false);
    // The popup is left to the scheduler, so this method returns with the splash scene already
    // presented. This object is the target of the call and has to be there when it comes.
    Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(
        &ApplicationBootstrapperDebugDynamicPopups::showPopup, this, 1, false);
}

void ApplicationBootstrapperDebugDynamicPopups::showPopup(float) {
    constexpr std::size_t offeredProducts = 3;
    constexpr int secondsLeft = 1500;
    prepare();
    logInPlayer("15");
    auto* message = getMockMessages()->at<EventMessage>(0);
    startTimer(message, secondsLeft);
    auto* offers = Array::create();
    // Reads the products back from the model, so prepare() must have run. The loop visits all six
    // mock products but adds only the first three.
    for (auto* product : *locator()->getGamesModel()->getGamesBundle()->getProducts())
        if (offers->count() < offeredProducts)
            offers->addObject(product);
    locator()->getGUIManager()->presentDynamicPopup(message, offers);
}

// ---- A banner of the lobby

void ApplicationBootstrapperDebugDynamicBanners::bootstrap(engine::Object*, CompletionSelector) {
    constexpr int secondsLeft = 15;
    auto* scene = locator()->getGUINodeFactory()->createSplashScene(SplashSceneType{});
    Director::sharedDirector()->runWithScene(scene);
    auto* templatePath = String::create("boxestest_banner.json");
    auto* message = getMockMessages()->at<EventMessage>(0);
    startTimer(message, secondsLeft);
    // Message and banner get the same local template, in place of the two paths in the mock JSON.
    message->setTemplatePath(templatePath);
    auto* banner = EventMessageBanner::create();
    banner->setTemplatePath(templatePath);
    // Fresh data drops the sale and the rest of the mock message's data. The tournament data has
    // to be copied over before setData() replaces the old object.
    auto* data = EventMessageData::create();
    data->setBanner(banner);
    data->setTournamentData(message->getData()->getTournamentData());
    message->setData(data);
    prepare();
    logInPlayer(nullptr);

    // Created after prepare() and the login, so that the banner finds the bundle, the
    // configuration and the player in place.
    auto* layer = DynamicTemplateLobbyBanner::create(message, nullptr);
    scene->addChild(layer);
    layer->setContentSize(500, 500);
    layer->setPosition(0, 0);
}
