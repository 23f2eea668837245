/*
 * Drives one text through a long row of parsers to see that they come back from it. The first
 * character decides the route: a list goes to the parsers of arrays, anything else to those of
 * objects. Most results are dropped, but a games bundle and a player are handed to the shared
 * container, so they stay there for later calls until it is reset.
 */
#include "Tests/Classes/Model/Parsers/EveryAnswer.h"

#include <cstdlib>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DynamicPopups/DynamicPopupTemplateParser.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Parsers/BonusLotteryParsers.h"
#include "Classes/Model/Parsers/CampaignDataParser.h"
#include "Classes/Model/Parsers/DisplayPoliciesParser.h"
#include "Classes/Model/Parsers/DynamicBonusesParser.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Parsers/FriendsParsers.h"
#include "Classes/Model/Parsers/GameLotteriesParser.h"
#include "Classes/Model/Parsers/GamesBundleParser.h"
#include "Classes/Model/Parsers/GeneralConfigurationParser.h"
#include "Classes/Model/Parsers/GetTopPlayersParser.h"
#include "Classes/Model/Parsers/HiddenGiftParser.h"
#include "Classes/Model/Parsers/JackpotsParser.h"
#include "Classes/Model/Parsers/LoginParser.h"
#include "Classes/Model/Parsers/OpenZoneParser.h"
#include "Classes/Model/Parsers/PlayLotteryParser.h"
#include "Classes/Model/Parsers/PlayerParser.h"
#include "Classes/Model/Parsers/PublishCouponParser.h"
#include "Classes/Model/Parsers/PurchaseParsers.h"
#include "Classes/Model/Parsers/RoundPropertiesParser.h"
#include "Classes/Model/Parsers/SecuredMethodParser.h"
#include "Classes/Model/Parsers/SettleParsers.h"
#include "Classes/Model/Parsers/SocialCashbackParser.h"
#include "Classes/Model/Parsers/SpinsQueueParser.h"
#include "Classes/Model/Parsers/TournamentsParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/BoosterMultiplierModel.h"
#include "Engine/Base/AutoreleasePool.h"

// The text is turned into JSON once and the parsers share the result. Text that merely begins like
// a list, such as "[1", comes here as well.
static void readList(const char* text) {
    const auto* json = jsonArrayFrom(text);
    EventMessagesParser::parseNode(json);
    DynamicBonusesParser::parse(json);
    DynamicBonusConfigurationParser::parse(json);
    GetTodaySentRequestReceiversParser::parse(json);
    GetFriendInGameParser::parse(json);
    CreateBulkSpinsParser::parse(json);
    LoginParser::parsePendingRequests(json);
}

static void readObject(const char* text) {
    const auto* json = jsonObjectFrom(text);
    BoosterMultiplier::Model::parse(json);
    BoosterMultiplier::Model::parseCallback(json);
    BoosterMultiplier::Model::parseSettings(json);
    CampaignDataManagerParser::parse(json);
    CampaignDataParser::parse(json);
    DisplayPoliciesParser::parse(json);
    EventMessagesParser::parse(json);
    GameLotteriesParser::parse(json, nullptr);
    GetTopPlayersParser::parse(json);
    GameLotteryParser::parse(json);
    GeneralConfigurationParser::parse(json);
    HiddenGiftParser::parse(json);
    JackpotsParser::parseJackpotWinners(json);
    LoginParser::parse(json);
    // This parser takes the text itself, as do the ones for tournaments of a settled reward, order
    // updates and the tournaments lobby below, so their own way from text to JSON is covered too.
    OpenZoneParser::parse(text, nullptr);
    PlayDynamicLotteryParser::parse(json);
    PlayLotteryParser::create()->parse(json);
    PublishCouponParser::parse(json);
    RespinPropertiesParser::parse(json);
    RoundPropertiesParser::parse(json);
    SecuredMethodParser::parse(json);
    SettleQueuedGameLotteryRewardParser::parseTournaments(text);
    SocialCashbackParser::parseCashback(json);
    SocialCashbackParser::parseConfiguration(json);
    SocialCashbackParser::parseMiniGame(json);
    AcceptGiftParser::parse(json);
    CreditsOrderParser::parseUpdateOrder(text);
    // Both are filled by the parsers below. The win history receives the list as the lobby left
    // it, not a fresh one.
    StrongPointer<engine::Array> list;
    int count = 0;
    TournamentsParser::parse(json);
    TournamentsParser::parseTournamentsLobby(text, list);
    TournamentsParser::parseWinHistory(json, list, count);
}

void readAsEveryAnswer(const std::string& text) {
    // Declared first and so destroyed last: what the parsers autorelease is let go at the end of
    // this call and does not pile up over many texts.
    const engine::AutoreleasePool pool;
    auto* container = IocContainer::sharedInstance();
    // Carries no length, so a text with a zero byte inside ends there for the parsers. The pointer
    // stays valid because the text outlives the call.
    const char* json = text.c_str();
    // Looks at the very first character, so a list behind a space takes the object route.
    if (text.starts_with('['))
        return readList(json);
    readObject(json);
    PollDataParser::parse(json);

    // A text without a bundle gives null, and the model then keeps the one it has.
    if (auto* bundle = GamesBundleParser::parse(json))
        container->getGamesModel()->updateGamesBundle(bundle);
    auto* service = container->getActivePlayerService();
    // The result is passed on even when it is null, as for a text without a player. The check
    // below therefore asks the service for its player instead of looking at the parsed one.
    service->updateActivePlayer(PlayerParser::parse(json), false);
    // No player at all is fine, but a negative id counts as having none. Aborting ends the process
    // at once, so a fuzzer or a test run cannot miss it.
    if (service->getActivePlayer() && service->getActivePlayer()->getUserId() < 0)
        std::abort();

    // It tells of the player's loyalty status.
    if (const auto* popup = DynamicPopupTemplateParser::parse(json))
        popup->collectImages();
}
