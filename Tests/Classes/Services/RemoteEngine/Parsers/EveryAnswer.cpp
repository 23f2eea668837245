/*
 * Feeds one text to the parsers for server answers, whichever of them it was meant for, to see
 * that they get through it. A text starting with a bracket goes to the parsers of lists, another
 * one to those of objects and then into the games model and the active player. Most results are
 * dropped; apart from a parser failing by itself, what counts is the check on the player's id.
 */
#include "Tests/Classes/Services/RemoteEngine/Parsers/EveryAnswer.h"

#include <cstdlib>

#include "Classes/App/ActivePlayerService.h"
#include "Classes/App/IocContainer.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierModel.h"
#include "Classes/Model/GamesModel.h"
#include "Classes/Services/RemoteEngine/Parsers/BonusLotteryParsers.h"
#include "Classes/Services/RemoteEngine/Parsers/CampaignDataParser.h"
#include "Classes/Services/RemoteEngine/Parsers/DisplayPoliciesParser.h"
#include "Classes/Services/RemoteEngine/Parsers/DynamicBonusesParser.h"
#include "Classes/Services/RemoteEngine/Parsers/DynamicPopupTemplateParser.h"
#include "Classes/Services/RemoteEngine/Parsers/EventMessagesParser.h"
#include "Classes/Services/RemoteEngine/Parsers/FriendsParsers.h"
#include "Classes/Services/RemoteEngine/Parsers/GameLotteriesParser.h"
#include "Classes/Services/RemoteEngine/Parsers/GamesBundleParser.h"
#include "Classes/Services/RemoteEngine/Parsers/GeneralConfigurationParser.h"
#include "Classes/Services/RemoteEngine/Parsers/GetTopPlayersParser.h"
#include "Classes/Services/RemoteEngine/Parsers/HiddenGiftParser.h"
#include "Classes/Services/RemoteEngine/Parsers/JackpotsParser.h"
#include "Classes/Services/RemoteEngine/Parsers/LoginParser.h"
#include "Classes/Services/RemoteEngine/Parsers/OpenZoneParser.h"
#include "Classes/Services/RemoteEngine/Parsers/PlayLotteryParser.h"
#include "Classes/Services/RemoteEngine/Parsers/PlayerParser.h"
#include "Classes/Services/RemoteEngine/Parsers/PublishCouponParser.h"
#include "Classes/Services/RemoteEngine/Parsers/PurchaseParsers.h"
#include "Classes/Services/RemoteEngine/Parsers/RoundPropertiesParser.h"
#include "Classes/Services/RemoteEngine/Parsers/SecuredMethodParser.h"
#include "Classes/Services/RemoteEngine/Parsers/SettleParsers.h"
#include "Classes/Services/RemoteEngine/Parsers/SocialCashbackParser.h"
#include "Classes/Services/RemoteEngine/Parsers/SpinsQueueParser.h"
#include "Classes/Services/RemoteEngine/Parsers/TournamentsParser.h"
#include "Engine/Base/AutoreleasePool.h"

// Converts the text once and hands the same array to each parser, so none of them may change it;
// the pointer to const says as much.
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

// Most parsers here share one converted object. A few take the raw text instead and do their own
// conversion, so a text that is no valid JSON reaches those conversions as well.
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
    // Merely places for the tournament parsers to put their results; nothing reads them
    // afterwards.
    StrongPointer<engine::Array> list;
    int count = 0;
    TournamentsParser::parse(json);
    TournamentsParser::parseTournamentsLobby(text, list);
    TournamentsParser::parseWinHistory(json, list, count);
}

void readAsEveryAnswer(const std::string& text) {
    // Comes first so that it is destroyed last: objects autoreleased while reading are freed on
    // return and do not pile up over many calls.
    const engine::AutoreleasePool pool;
    // Outlives the call and is not reset here, so the games and the player from one text are still
    // in place when the next is read.
    auto* container = IocContainer::sharedInstance();
    const char* json = text.c_str();
    // Looks at the very first character only. An empty text, or a list with a blank before its
    // bracket, takes the way of the objects.
    if (text.starts_with('['))
        return readList(json);
    readObject(json);
    PollDataParser::parse(json);

    // Without a bundle the games model keeps what it had.
    if (auto* bundle = GamesBundleParser::parse(json))
        container->getGamesModel()->updateGamesBundle(bundle);
    auto* service = container->getActivePlayerService();
    // Has to come before the popup template is read, because that looks at the active player.
    service->updateActivePlayer(PlayerParser::parse(json), false);
    // An id below zero must never get as far as the active player. Aborting ends the process at
    // once, with the text that caused it still at hand, whereas having no player at all is
    // accepted.
    if (service->getActivePlayer() && service->getActivePlayer()->getUserId() < 0)
        std::abort();

    // It tells of the player's loyalty status.
    if (const auto* popup = DynamicPopupTemplateParser::parse(json))
        popup->collectImages();
}
