/*
 * Opens the game's popups one at a time from a table, ends each in several ways and checks what is
 * left behind. Each table row gives a name, a function that opens the popup and two flags that
 * choose the checks which apply. An Opener stands in as delegate and writes down each end it hears
 * of; the fixture keeps these Openers and asserts at the close of a test that each heard exactly
 * one. The fixture starts the application against a local server, and time passes only while a
 * test waits. Popups are held by a weak pointer, so a null pointer means that one is gone.
 */
#include <cxxabi.h>
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "Classes/App/StartUp/ApplicationBootstrapper.h"
#include "Classes/App/StartUp/NewVersionPopupLayerDelegate.h"
#include "Classes/App/StartUp/WelcomeBonusPopupLayerDelegate.h"
#include "Classes/Features/BoosterMultiplier/BasePopupController.h"
#include "Classes/Features/BoosterMultiplier/BoosterMultiplierController.h"
#include "Classes/Features/Challenges/ChallengeTimeUpPopupLayer.h"
#include "Classes/Features/Coupons/ClaimCouponPopupLayerDelegate.h"
#include "Classes/Features/DynamicPopups/DynamicPopupsController.h"
#include "Classes/Features/DynamicPopups/DynamicVisualsCachingHeap.h"
#include "Classes/Features/FacebookConnect/FacebookConnectGetCoinsPopupDelegate.h"
#include "Classes/Features/FacebookConnect/FacebookWinnerBragPopup.h"
#include "Classes/Features/Gifts/GiftsPopupDelegate.h"
#include "Classes/Features/Loyalty/LoyaltyStatusBenefitsPopupLayer.h"
#include "Classes/Features/Loyalty/LoyaltyStatusRoomPopupLayer.h"
#include "Classes/Features/Loyalty/StatusBenefitsPopupLayer.h"
#include "Classes/Features/Loyalty/StatusLevelPopupLayer.h"
#include "Classes/Features/Loyalty/StatusUpgradePopupLayer.h"
#include "Classes/Features/PunchProgram/BasePunchProgramPopupLayer.h"
#include "Classes/Features/PunchProgram/PunchProgramController.h"
#include "Classes/Features/PunchProgram/PunchProgramFlow.h"
#include "Classes/Features/Purchases/InAppPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseConfirmationPopupLayer.h"
#include "Classes/Features/Purchases/PurchaseTransaction.h"
#include "Classes/Features/SocialCashback/SocialCashbackWarningPopupLayerSettings.h"
#include "Classes/Features/SpecialBonus/QuellarSpinPostOfferPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/Features/Tournaments/TournamentPopupDelegates.h"
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"
#include "Classes/Features/VIPStatus/NPEPopupDelegates.h"
#include "Classes/GUI/Popups/CCBMegaWinPopupLayer.h"
#include "Classes/GUI/Popups/ConnectionIssuePopupLayerDelegate.h"
#include "Classes/GUI/Popups/GamePopupDelegates.h"
#include "Classes/GUI/Popups/NotificationPopupLayer.h"
#include "Classes/GUI/Popups/ReconnectPopupLayerDelegate.h"
#include "Classes/GUI/Popups/WantFreeCoinsPopupLayerDelegate.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Screens/GUINodeFactory.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessage.h"
#include "Classes/Model/Parsers/EventMessagesParser.h"
#include "Classes/Model/Player/GameCoupon.h"
#include "Classes/Model/Social/TournamentInfo.h"
#include "Classes/Play/Popups/DadadoInGamePopupLayer.h"
#include "Classes/Play/Popups/RespinPopupLayers.h"
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Engine/Controls/MenuItem.h"
#include "Host/Player.h"
#include "Host/Server/Archive.h"
#include "Host/Server/Casino.h"
#include "Tests/Classes/SampleContent.h"
#include "Tests/Host/LocalWorld.h"

using engine::String;

namespace {

GUIManager* gui() {
    return locator()->getGUIManager();
}

/// Opens any popup, and notes each end that he is told of.
struct Opener : engine::Object,
                BoosterMultiplier::UI::BasePopupControllerDelegate,
                ChallengeTimeUpPopupLayerDelegate,
                ClaimCouponPopupLayerDelegate,
                ConnectionIssuePopupLayerDelegate,
                DadadoInGamePopupLayerDelegate,
                DailyBonusPopupLayerDelegate,
                FacebookConnectGetCoinsPopupDelegate,
                FacebookWinnerBragPopupDelegate,
                FreeSpinsSummaryPopupLayerDelegate,
                GameEventPopupLayerDelegate,
                GiftsPopupDelegate,
                InAppPopupDelegate,
                IncompleteRoundPopupLayerDelegate,
                LevelClearedPopupLayerDelegate,
                LowBalancePopupLayerDelegate,
                LoyaltyStatusBenefitsPopupLayerDelegate,
                NPEExpirationEndsDelegate,
                NPEExtendFreeDelegate,
                NPEExtendOfferDelegate,
                NPEWelcomeBonusPopupLayerDelegate,
                NewVersionPopupLayerDelegate,
                NotificationPopupLayerDelegate,
                OutOfCoinsBonusPopupLayerDelegate,
                OutOfCoinsPopupLayerDelegate,
                PurchaseConfirmationPopupLayerDelegate,
                QuellarSpinPostOfferPopupDelegate,
                ReconnectPopupLayerDelegate,
                ScatterRoundsInScatterPopupLayerDelegate,
                ScatterRoundsWelcomePopupLayerDelegate,
                SocialCashbackWarningPopupLayerDelegate,
                SpeedBonusPopupLayerDelegate,
                StatusBenefitsPopupLayerDelegate,
                StatusLevelPopupLayerDelegate,
                StatusUpgradePopupLayerDelegate,
                TournamentHasEndedPopupLayerDelegate,
                TournamentWinnerPopupLayerDelegate,
                WantFreeCoinsPopupLayerDelegate,
                WelcomeBonusPopupLayerDelegate {
#define ENDS(method, ...) \
    void method(__VA_ARGS__) override { heard.emplace_back(#method); }
#define GOES_ON(method, ...) \
    void method(__VA_ARGS__) override {}
    GOES_ON(onMissionPopupShown, BoosterMultiplier::Logic::MissionEntity*)
    ENDS(onMissionPopupClosed, BoosterMultiplier::Logic::MissionEntity*, bool)
    ENDS(challengeTimeUpPopupLayerCloseClicked, ChallengeTimeUpPopupLayer*)
    ENDS(claimCouponPopupLayerCollectClicked, engine::Object*, GameCoupon*)
    ENDS(onCancel)
    ENDS(onRetry)
    ENDS(dadadoInGamePopupDidFinishShowing, DadadoInGamePopupLayer*)
    ENDS(dailyBonusPopupLayerClosed)
    ENDS(facebookConnectGetCoinsPopupConnectClicked, FacebookConnectGetCoinsPopup*)
    ENDS(facebookConnectGetCoinsPopupCloseClicked, FacebookConnectGetCoinsPopup*)
    ENDS(facebookWinnerBragPopupConnectClicked, FacebookWinnerBragPopup*)
    ENDS(facebookWinnerBragPopupCloseClicked, FacebookWinnerBragPopup*)
    ENDS(freeSpinsSummaryPopupLayerDidClose, bool, bool)
    ENDS(gameEventPopupDidDismiss, BaseGameEventPopupLayer*)
    GOES_ON(giftsPopupSentGift, engine::Array*, ServerAPIResultCode)
    GOES_ON(giftsPopupWillSendGift, engine::Array*)
    GOES_ON(giftsPopupCollectedGift, PendingRequest*)
    GOES_ON(giftsPopupCanceledGift, PendingRequest*)
    ENDS(giftsPopupDidClose)
    ENDS(onCancel, InAppPopupLayerType)
    ENDS(onRetry, InAppPopupLayerType)
    ENDS(onBack, InAppPopupLayerType)
    ENDS(incompleteRoundPopupContinueClicked)
    ENDS(incompleteRoundPopupSkipClicked)
    ENDS(levelClearedPopupShareClicked)
    ENDS(levelClearedPopupCloseClicked)
    GOES_ON(levelClearedPopupPresentCollectedCoinsAnimation, engine::Node*)
    ENDS(lowBalancePopupBuyClicked)
    ENDS(lowBalancePopupPlayClicked)
    ENDS(lowBalancePopupCloseClicked)
    ENDS(loyaltyStatusBenefitsPopupLayerDidClose)
    ENDS(onVIPExpirationEndsClicked)
    ENDS(onVIPExpirationEndsClosed)
    ENDS(onVIPExtendFreeBtnClicked)
    ENDS(onVIPExtendOfferBntClicked)
    ENDS(onNPEWelcomeBonusPopup_CollectClicked)
    ENDS(newVersionPopupLayerDidClose)
    ENDS(notificationPopupLayerAcceptClicked, NotificationPopupLayer*, NotificationPopupLayerInfo*)
    ENDS(notificationPopupLayerCancelClicked, NotificationPopupLayer*, NotificationPopupLayerInfo*)
    ENDS(notificationPopupLayerCloseClicked, NotificationPopupLayer*, NotificationPopupLayerInfo*)
    ENDS(outOfCoinsBonusPopupGetCoinsClicked)
    ENDS(outOfCoinsBonusCloseClicked)
    ENDS(outOfCoinsPopupBuyClicked)
    ENDS(outOfCoinsPopupCloseClicked)
    ENDS(purchaseConfirmationPopupLayerPlayClicked, PurchaseConfirmationPopupLayer*)
    ENDS(purchaseConfirmationPopupLayerCloseClicked, PurchaseConfirmationPopupLayer*)
    GOES_ON(didStartSpiningQuellarSpinPostOfferPopup)
    ENDS(didCloseQuellarSpinPostOfferPopup)
    ENDS(reconnectPopupLayerDidClose)
    ENDS(scatterRoundsInScatterPopupDidClose)
    ENDS(scatterRoundsWelcomePopupDidClose)
    ENDS(socialCashbackPopupClosed, bool)
    GOES_ON(spinningStarted)
    ENDS(speedBonusCloseClicked)
    ENDS(speedBonusPlayAgain)
    ENDS(statusBenefitsPopupLayerDidClose)
    ENDS(statusLevelPopupLayerDidClose)
    ENDS(statusUpgradePopupLayerDidClose)
    ENDS(onTournamentHasEndedPopupClosed)
    ENDS(onTournamentWinnerDismissed)
    ENDS(wantFreeCoinsPopupLayerYesClicked, WantFreeCoinsPopupLayer*)
    ENDS(wantFreeCoinsPopupLayerCloseClicked, WantFreeCoinsPopupLayer*)
    GOES_ON(welcomeBonusPopupLayerDidClose)
    ENDS(welcomeBonusPopupLayerIntroShown)  // the start waits for that
#undef ENDS
#undef GOES_ON
    std::vector<std::string> heard;
};

DynamicPopupsController* messages() {
    return locator()->getControllers()->getDynamicPopupsController();
}

// Takes the first of the sorted zones, so the games bundle must be loaded, which the fixture's
// constructor sees to by waiting for the lobby.
GameZone* anyGame() {
    return locator()->getGamesModel()->getGamesBundle()->getSortedGamesZones()->at<GameZone>(0);
}

// Turns plain keys into the engine's strings in the given order, from the outermost key to the
// innermost, as in BoosterMultiplier, LevelUp, Popups, Welcome.
engine::Array* path(std::initializer_list<const char*> keys) {
    auto* path = engine::Array::create();
    for (const char* key : keys)
        path->addObject(String::create(key));
    return path;
}

// ---- What some popups show

NotificationPopupLayerInfo* question() {
    // Serves two purposes: it is what the notification row shows, and it is the popup that covers
    // the others in goesOnWhenAnotherOneHasCoveredIt.
    auto* info = NotificationPopupLayerInfo::create();
    info->setMessage(String::create("Well?"));
    info->setAcceptButtonTitle(String::create("Yes"));
    info->setCancelButtonTitle(String::create("No"));
    return info;
}

// Builds a coupon whose text, enumerated type and two values agree, so that a popup shows the same
// reward whichever of them it reads.
GameCoupon* coupon(const char* type, double value) {
    auto* coupon = GameCoupon::create();
    coupon->setRewardTypeString(String::create(type));
    // The type is parsed from the string just set, so a new kind of coupon needs only its name
    // here, but that name must be one that RewardProtocol knows.
    coupon->setRewardType(RewardProtocol::getRewardTypeFromString(coupon->getRewardTypeString()));
    coupon->setRewardValue(value);
    coupon->setActualRewardValue(value);
    return coupon;
}

// Looks the product up in the bundle that the local server delivered, so its content must keep a
// product with this id for the purchase and VIP rows.
Product* product() {
    return locator()->getGamesModel()->getGamesBundle()->getProductById(11);
}

// The default file suits the rows that need just any game; the respins row passes another
// configuration file for the same game.
QuellarGameConfiguration* game(const char* file = "slots_base_configuration.plist") {
    return QuellarGameConfiguration::create(String::create("dazurevudu"),
                                            engine::Array::create({String::create(file)}));
}

// The zone name is read from the game itself, so that the two fields can't name different games.
FreeRoundsSummary summary(QuellarGameConfiguration* game) {
    return {.gameZoneName = game->getGameZoneName(),
            .game = game,
            .win = 500,
            .rounds = 5,
            .multiplier = 2,
            .tabletScale = 1};
}

// Fills in a complete reward by hand, so that the winner's popup can be shown without a tournament
// having been played.
TournamentReward* reward() {
    auto* reward = TournamentReward::create();
    reward->setToken(String::create("a"));
    reward->setTournamentName(String::create("Gold Rush"));
    reward->setPrize(500);
    reward->setWinningPlace(2);
    reward->setPrizeTypeId(1);
    return reward;
}

void showMission(const char* popup, int secondsToStay, Opener* opener) {
    using namespace BoosterMultiplier;
    // The mission gets nothing but an id. The popup's name and the delay are up to the caller, and
    // the opener hears of the end through the controller, not through the popup.
    auto* mission = Model::Mission::create();
    mission->setId(String::create("m"));
    auto* controller = UI::BasePopupController::create(Logic::MissionEntity::create(mission, nullptr), opener);
    controller->setAutoDismissDelay(secondsToStay);
    gui()->presentGUIControllablePopupLayer(path({"BoosterMultiplier", "LevelUp", "Popups", popup}), controller);
}

// For popups that a row creates itself; those with a present method of their own in GUIManager go
// through that instead.
void show(BasePopupLayer* popup) {
    gui()->presentPopupLayer(popup, true);
}

// For popups whose create function takes no delegate. It is set before the popup is presented, so
// that no end can come before there is somebody to hear it.
template <class Popup, class... Arguments>
Popup* withDelegate(Opener* opener, Arguments... arguments) {
    auto* popup = Popup::create(arguments...);
    popup->setDelegate(opener);
    return popup;
}

// The type is a template argument and the Opener is ignored, so that each instance has the
// signature of Opening::open and can stand in the table without a lambda.
template <PunchProgramPopupType type>
void showPunches(Opener*) {
    show(PunchProgramFlow::createPopup(type, nullptr));
}

/// A campaign's game, which the server's settings know by that name, too.
template <int turn>
void showCampaign(const std::string& game) {
    // The name is used three times: for the directory, the template file and the configuration.
    // With turn 1 and "cruise" the template is popups/cruise/cruise.json,
    // CampaignClientConfiguration is "cruise" and TurnIndex is 1.
    const std::string json = R"([{"Id": 7, "Name": "Game", "TemplatePath": "popups/)" + game + "/" + game +
                             R"(.json", "Data": {"CampaignClientConfiguration": ")" + game + R"(", "TurnIndex": )" +
                             std::to_string(turn) + "}}]";
    // The array has one message, hence index 0. A strong pointer holds it, as the wait below lets
    // time pass before the message is presented.
    const StrongPointer<EventMessage> message = EventMessagesParser::parseArray(json.c_str())->at<EventMessage>(0);
    message->increaseTimesShown();
    const StrongPointer<AbstractDynamicVisualsCachingService> visuals =
        locator()->getDynamicVisualsCachingServiceFactory()->create();
    // The pictures are put into the cache before the popup is presented, and the queue has to run
    // empty first. If it doesn't, the test fails but goes on to present the popup all the same.
    visuals->cache(message);
    EXPECT_TRUE(LocalWorld::waitFor([&] { return visuals->isQueueEmpty(); }));
    gui()->presentDynamicPopup(message, nullptr);
}

// One row of the table. The flags default to the stricter case, so a new popup is checked in full
// unless its row says otherwise.
struct Opening {
    const char* popup;
    // A plain function pointer, so lambdas in the table can't capture anything; whatever they need
    // must come from the Opener or from the helpers above.
    void (*open)(Opener*);
    // When false, expectEnd doesn't record the Opener, so that nobody counts its answers; the
    // check for remains still applies.
    bool isAwaited = true;  // else nobody waits for its end in this way
    // When false, leadsWhereItsButtonsSay skips the row; the other tests still press its buttons.
    bool leadsOn = true;    // else what its buttons do is up to who opens it
};

// Names for the flags at the end of a row, which are given by position: leadsNowhere can only
// follow nobodyWaits.
constexpr bool nobodyWaits = false, leadsNowhere = false;

// The names turn up in failure messages and, together with the order of the rows, in the text that
// leadsWhereItsButtonsSay compares. Renaming or moving a row that leads on therefore calls for a
// new WhereButtonsLead.txt.
const Opening openings[] = {
    {"connection", [](Opener* opener) { gui()->presentConnectionIssuesPopup(opener); }},
    {"reconnect", [](Opener* opener) { gui()->presentReconnectPopupLayer(opener); }},
    {"new version", [](Opener* opener) { gui()->presentNewVersionPopupLayer(false, opener); }},
    {"notification", [](Opener* opener) { gui()->presentNotificationPopupLayer(true, question(), opener); }},
    {"challenge's time", [](Opener* opener) { gui()->presentChallengeTimeUpPopupLayer(opener); }},
    {"low balance", [](Opener* opener) { gui()->presentLowBalancePopup(opener); }},
    {"offer to connect", [](Opener* opener) { gui()->presentFacebookConnectGetCoinsPopup(opener); }},
    {"question to connect",
     [](Opener* opener) { show(gui()->getNodeFactory()->createConnectToFacebookPopup(opener)); }},
    {"brag", [](Opener* opener) { gui()->presentFacebookWinnerBragPopup(opener); }},
    {"free coins", [](Opener* opener) { gui()->presentWantFreeCoinsPopup(opener); }},
    {"welcome bonus", [](Opener* opener) { gui()->presentWelcomeBonusPopupLayer(opener, false, 0); }},
    {"welcome bonus after its intro", [](Opener* opener) { gui()->presentWelcomeBonusPopupLayer(opener, true, 5); }},
    {"coupon for the address",
     [](Opener* opener) {
         gui()->presentEmailVerificationClaimCouponPopupLayer(true, coupon("Credits", 500), opener);
     }},
    {"pending purchase", [](Opener* opener) { gui()->presentInAppPopupPending(opener, 500); }},
    {"rejected purchase", [](Opener* opener) { gui()->presentInAppPopupRejected(opener, nullptr, 500); }},
    {"purchase",
     [](Opener* opener) {
         gui()->presentPurchaseConfirmation(PurchaseTransaction::create(PurchaseTransaction::Source::User, product()),
                                            opener);
     }},
    {"coupon for levels", [](Opener* opener) { gui()->presentClaimCouponPopupLayer(true, coupon("Rank", 2), opener); }},
    {"coupon for coins",
     [](Opener* opener) { gui()->presentClaimCouponPopupNextLayer(true, coupon("Credits", 500), opener); }},
    {"VIP's coupon",
     [](Opener* opener) { gui()->presentVipClaimCouponPopupLayer(true, coupon("Credits", 500), opener); }},
    {"cashback's warning",
     [](Opener* opener) {
         using Settings = SocialCashbackWarningPopupLayerSettings;
         // One text serves for all three places, since the tests look at how the popup ends and
         // not at what it says.
         const auto* text = String::create("Well?");
         gui()->presentSocialCashbackWarningPopupLayer(Settings::create(opener, Settings::Title::Warning,
                                                                        Settings::IconType::Triangle, text, text, text,
                                                                        Settings::ConfirmationOption::Left));
     }},
    {"gifts", [](Opener* opener) { gui()->presentGiftsPopup(opener, -1); }},
    {"received gifts", [](Opener* opener) { gui()->presentCollectGiftsPopup(opener); }},
    {"daily bonus", [](Opener* opener) { show(gui()->getNodeFactory()->createDailyBonusPopup(opener)); }},
    {"special bonus",
     [](Opener* opener) {
         // The factory's function takes no delegate, so it is set here, before the popup is shown.
         auto* popup = gui()->getNodeFactory()->createSpecialBonusPopup();
         popup->setDelegate(opener);
         show(popup);
     }},
    {"new status", [](Opener* opener) { gui()->presentStatusUpgradePopupLayer(2, opener); }},
    {"new status of old", [](Opener* opener) { show(withDelegate<StatusUpgradePopupLayer>(opener, 2)); }},
    {"status of old", [](Opener* opener) { show(withDelegate<StatusLevelPopupLayer>(opener)); }},
    {"status", [](Opener* opener) { show(LoyaltyStatusRoomPopupLayer::create(opener)); }},
    {"statuses", [](Opener* opener) { show(LoyaltyStatusBenefitsPopupLayer::create(opener)); }},
    {"statuses of old", [](Opener* opener) { show(withDelegate<StatusBenefitsPopupLayer>(opener)); }},
    {"incomplete round", [](Opener* opener) { gui()->presentIncompleteRoundPopup(opener); }},
    {"out of coins, with a bonus", [](Opener* opener) { gui()->presentOutOfCoinsBonusPopup(opener); }},
    {"out of coins", [](Opener* opener) { gui()->presentOutOfCoinsPopup(opener); }},
    {"new level", [](Opener* opener) { gui()->presentLevelClearedPopup(3, opener, false); }},
    {"new level that goes by itself", [](Opener* opener) { gui()->presentLevelClearedPopup(3, opener, true); }},
    {"free rounds", [](Opener* opener) { gui()->presentScatterRoundsWelcomePopup(game(), opener, nullptr); }},
    {"more free rounds", [](Opener* opener) { gui()->presentScatterRoundsInScatterPopup(game(), opener, nullptr); }},
    {"free rounds' summary",
     [](Opener* opener) { gui()->presentFreeSpinsCongratulationsPopup(summary(game()), opener); }},
    {"scatter's summary", [](Opener* opener) { gui()->presentScatterCongratulationsPopup(summary(game()), opener); }},
    {"zodiac", [](Opener* opener) { gui()->presentDadadoInGamePopup(opener, DadadoInGamePopupTypeMegaWin); }},
    {"VIP's welcome", [](Opener* opener) { gui()->presentVipWelcomeBonusPopupLayer(opener); }},
    {"VIP's end", [](Opener* opener) { gui()->presentVipExpirationEndsPopupLayer(opener); }},
    {"VIP for longer", [](Opener* opener) { gui()->presentVipExtendFreePopupLayer(product(), opener); }},
    {"VIP for money", [](Opener* opener) { gui()->presentVipExtendOfferPopupLayer(nullptr, product(), opener); }},
    {"tournament's end",
     [](Opener* opener) { gui()->presentTournamentHasEndedPopupLayer(String::create("Gold Rush"), opener); }},
    {"tournament's winner", [](Opener* opener) { gui()->presentTournamentWinnerPopupLayer(reward(), opener, false); }},
    {"mega win",
     [](Opener* opener) {
         show(CCBMegaWinPopupLayer::create(5000.0, game(), CCBMegaWinEvolutionStage::Mega, opener));
     }},
    {"respins",
     [](Opener* opener) {
         show(RespinBeginPopupLayer::create(game("dazurevudu_quellar_game_configuration.plist"), opener, 500.0, 3));
     }},
    {"picture",
     [](Opener* opener) {
         show(SpriteGameEventPopupLayer::create(String::create("coin.png"), String::create("general"), 2.0f, opener));
     }},
    {"mission", [](Opener* opener) { showMission("Welcome", 0, opener); }},
    {"mission that is over", [](Opener* opener) { showMission("Completed_Win", 3, opener); }},
    {"welcome", [](Opener*) { show(gui()->getNodeFactory()->createWelcomePopup()); }, nobodyWaits},
    {"settings", [](Opener*) { gui()->presentSettingsPopup(); }, nobodyWaits},
    {"leaderboards", [](Opener*) { gui()->presentLeaderboardsPopup(); }, nobodyWaits},
    {"recent games", [](Opener*) { gui()->presentRecentGamesPopupLayer(); }, nobodyWaits},
    {"favourite games", [](Opener*) { gui()->presentFavouriteGamesPopupLayer(); }, nobodyWaits},
    {"small lobby", [](Opener*) { gui()->presentMiniLobbyPopupLayer(nullptr); }, nobodyWaits, leadsNowhere},
    {"removal of a game", [](Opener*) { gui()->presentGameResourceRemovalPopupLayer(anyGame()); }, nobodyWaits},
    {"hints", [](Opener*) { gui()->presentHintsPopupLayer(); }, nobodyWaits},
    {"support", [](Opener*) { gui()->presentSupportPopupLayer(); }, nobodyWaits},
    {"address", [](Opener*) { gui()->presentEmailVerificationFormPopup(nullptr); }, nobodyWaits},
    {"refused coupon", [](Opener*) { gui()->presentClaimCouponNotificationPopupLayer(true, String::create("No")); },
     nobodyWaits},
    {"memory", [](Opener*) { show(gui()->getNodeFactory()->createDeviceMemoryPromptPopup()); }, nobodyWaits},
    {"why to connect", [](Opener*) { gui()->presentAdvantagesOfConnectToFacebookPopup(); }, nobodyWaits},
    {"disconnecting", [](Opener*) { gui()->presentDisconnectFromFacebookConfirmationPopup(); }, nobodyWaits},
    {"cashback", [](Opener*) { gui()->presentSocialCashbackInfoPopup(); }, nobodyWaits},
    {"daily gifts", [](Opener* opener) { gui()->presentDailyGiftsPopupLayer(opener); }, nobodyWaits},
    {"store", [](Opener*) { messages()->showSaleMessageForPaymentPage(); }, nobodyWaits},
    {"punch card", showPunches<PunchProgramPopupType::StatusCard>, nobodyWaits, leadsNowhere},
    {"punch help", showPunches<PunchProgramPopupType::HowToCollect>, nobodyWaits, leadsNowhere},
    {"punch collections", showPunches<PunchProgramPopupType::Collection>, nobodyWaits, leadsNowhere},
    {"punch choice", showPunches<PunchProgramPopupType::CollectionWinExtra>, nobodyWaits, leadsNowhere},
    {"punch draw", showPunches<PunchProgramPopupType::Raffle>, nobodyWaits, leadsNowhere},
    {"punch prize", showPunches<PunchProgramPopupType::MiddleCardCongratulation>, nobodyWaits, leadsNowhere},
    {"punch combo", showPunches<PunchProgramPopupType::ComboWin>, nobodyWaits, leadsNowhere},
    {"punch news", showPunches<PunchProgramPopupType::MessageNotice>, nobodyWaits, leadsNowhere},
    {"cruise", [](Opener*) { showCampaign<1>("cruise"); }, nobodyWaits},
    {"treasure map", [](Opener*) { showCampaign<2>("treasure_map"); }, nobodyWaits},
    {"voyage", [](Opener*) { showCampaign<0>("voyage"); }, nobodyWaits},
    {"word wheel", [](Opener*) { showCampaign<2>("word_wheel"); }, nobodyWaits},
    {"punches", [](Opener*) { gui()->presentPunchAddedPopupLayer(nullptr, nullptr); }, nobodyWaits},
};

/// All popups there are, each taken through all ways to end.
struct EveryPopup : testing::Test, SampleContent, LocalWorld {
    // Brings the application to an empty lobby, from which each test starts. The server must have
    // its content before the bootstrap asks for it.
    EveryPopup() {
        host::openCasino(server, "Content/Server");
        SettingsManager::setLaunchesSinceLastFBConnectDialog(1);
        // Set before the bootstrap, so that it already holds when the lobby comes up and decides
        // what to show.
        locator()->getLobbyEngine()->setShouldDisplayDailyBonusPopup(false);
        bootstrapper->bootstrap(nullptr, nullptr);
        // An EXPECT, since a constructor can't return early with an ASSERT; the tests would run on
        // after a failure here.
        EXPECT_TRUE(waitFor([] { return gui()->isOnLobby(); }));
        // Leaves five seconds for popups that the start brings by itself, then clears them away,
        // lest they be taken for the one that a test opens.
        play(5);
        leaveAll();
    }

    // The condition never holds, so waitFor runs for its whole time. Its result would be false
    // each time and is dropped.
    static void play(double seconds) {
        waitFor([] { return false; }, 0.2f, seconds);
    }
    /// Without the popups that the call leaves to the end of the frame, which else is that of the test.
    template <class Act>
    static void act(Act act) {
        // The pool is emptied when this function returns, right after the act. Whatever must live
        // longer needs an owner, which is why open() creates its Opener outside and keeps it in a
        // strong pointer.
        const engine::AutoreleasePool frame;
        act();
    }
    // Static and without arguments, so that it can serve as a way to leave in the first test as
    // well as a step in the waiting loops.
    static void dismissAll() {
        act([] { gui()->dismissAllPopupLayers(0); });
    }
    // Dismisses again and again, as closing one popup may bring the next. With 20 turns of 0.1
    // seconds it gives up after about two seconds and reports nothing; open() would then find the
    // wrong popup in front.
    static void leaveAll() {
        constexpr int patience = 20;  // popups may follow
        for (int turn = 0; turn < patience && gui()->getPopupsInQueueNumber() > 0; ++turn) {
            dismissAll();
            play(0.1);
        }
    }
    // The popup at the front of the queue is the one in sight; callers take null to mean that
    // there is none. The pool releases what the lookup may leave behind, so that looking doesn't
    // keep a popup alive until the test's end.
    static BasePopupLayer* onStage() {
        const engine::AutoreleasePool frame;
        return engine::Director::sharedDirector()->getPopupsQueue()->at<BasePopupLayer>(0);
    }

    // Clears the stage, opens the row's popup with a new Opener and waits until something is on
    // stage. Afterwards popup and opener belong to this opening, and the helpers below refer to
    // them.
    void open(const Opening& opening) {
        constexpr double patience = 10;  // pictures and prices may come first
        leaveAll();
        // A new one for each opening, so that its count of answers covers just this one. The
        // former Opener lives on if expectEnd has stored it.
        opener = engine::autoreleased(new Opener);
        act([&] { opening.open(opener); });
        // Accepts whatever popup comes to the front, which is why the stage has to be empty
        // beforehand.
        EXPECT_TRUE(waitFor([] { return onStage(); }, 0.1f, patience)) << opening.popup << " doesn't open";
        popup = onStage();
    }
    // The first check matters: once the popup is gone and the stage is empty, both sides of the
    // comparison would be null and equal.
    bool stands() const { return popup && onStage() == popup; }
    // Climbs from the node through its parents until it meets the popup or runs out of them. When
    // the popup is gone, the climb ends at null and the answer is false.
    bool isOnPopup(const engine::Node* node) const {
        while (node && node != popup)
            node = node->getParent();
        return node;
    }
    // Keeps only the buttons of the popup under test, not those of the lobby or of a popup above
    // it. The list is empty once the popup is gone. Callers use positions in it across openings,
    // so they rely on its order being the same each time.
    std::vector<host::Player::Button> getButtons() const {
        auto buttons = player.getButtons();
        std::erase_if(buttons, [&](const auto& button) { return !isOnPopup(button.node); });
        return buttons;
    }

    /// What stays although nobody needs it.
    std::string findRemains() const {
        // Gives the names of what is still there, joined by commas, or an empty string. With a
        // spinner shown and a message displayed it returns "the spinner, the message".
        const auto* missions = locator()->getControllers()->getBoosterMultiplierController();
        std::string remains;
        // The first entry spells out std::pair because the list's type is deduced from it. The
        // popup counts as remaining while its object lives, even when it is no longer on stage, so
        // a leaked reference shows up here.
        for (const auto& [remain, isThere] : {std::pair("the popup", popup.getObject() != nullptr),
                                              {"the spinner", gui()->isOverlaySpinnerShown()},
                                              {"the lock of messages", messages()->getPendingLock()->isLocked()},
                                              {"the lock of missions", missions->getMultiLock()->isLocked()},
                                              {"the message", messages()->isDisplayed()}})
            if (isThere)
                remains.append(remains.empty() ? "" : ", ").append(remain);
        return remains;
    }
    // Waits for up to ten seconds until nothing remains, and names what does otherwise.
    void expectNoRemains(const std::string& end) {
        constexpr double patience = 10;  // what was bought may still have popups to show
        // The condition acts as well as asks: each time it dismisses all popups first, so that
        // those which follow the tested one are cleared too and don't count as its remains.
        const auto hasEnded = [&] {
            dismissAll();
            return findRemains().empty();
        };
        EXPECT_TRUE(waitFor(hasEnded, 0.1f, patience)) << findRemains() << " stays after " << end;
    }
    // Closes one round: checks for remains now and puts the Opener aside for expectOneAnswerEach.
    // Call it after each open() whose answers should count.
    void expectEnd(const Opening& opening, const std::string& way) {
        // The brackets are needed: they join the text with a std::string first, as two plain
        // character pointers can't be added. The result reads like "gifts: back".
        const std::string end = opening.popup + (": " + way);
        expectNoRemains(end);
        if (opening.isAwaited)
            openers.emplace_back(end, opener);
    }
    /// Also when it comes late.
    void expectOneAnswerEach() {
        // Three more seconds in which a second answer could still arrive. Since the stored Openers
        // are kept alive, it would be heard and make the count 2; an end that was never told
        // leaves it at 0.
        play(3);
        for (const auto& [end, one] : openers)
            EXPECT_EQ(one->heard.size(), 1u) << end << " " << testing::PrintToString(one->heard);
    }

    // Opens each popup once per button, because a tap usually ends it, and taps that button twice
    // in the same place. The given connection holds from just before the taps until the popup has
    // gone or the wait is over.
    void tapEachButtonTwice(const host::World::Connection& meanwhile) {
        constexpr double untilCoinsHaveFlown = 3;
        for (const auto& opening : openings) {
            // The true number is known only once the popup is open, so this starts at 1 and is
            // corrected below. A popup with three buttons is opened for 0, 1 and 2; one without
            // buttons is opened once and not tapped.
            std::size_t count = 1;
            for (std::size_t index = 0; index < count; ++index) {
                open(opening);
                play(1.5);
                const auto buttons = getButtons();
                count = buttons.size();
                // Changed only now, so that the popup itself could load its pictures and prices
                // with a working connection.
                world.setConnection(meanwhile);
                // Compares the index again, since the new count may be 0. The second tap uses the
                // place noted before the first, whether or not the button is still there.
                for (int tap = 0; tap < 2 && index < count; ++tap)
                    player.tap(buttons[index].place);
                // The result is ignored, as a button may well leave the popup open; expectEnd then
                // dismisses it.
                waitFor([&] { return !popup; }, 0.1f, untilCoinsHaveFlown);
                // Restored before expectEnd, so that requests still under way can finish while it
                // waits.
                world.setConnection({});
                expectEnd(opening, "button " + std::to_string(index));
            }
            // Later rows need the lobby, so a button that has led out of it stops the helper here
            // instead of making each following row fail too.
            ASSERT_TRUE(gui()->isOnLobby()) << opening.popup;
        }
        expectOneAnswerEach();
    }

    // ---- Where buttons lead

    /// Notes what sends the player out of the application.
    void watchPhone() {
        for (const char* message :
             {"openLinkNatively", "openNativeMailComposer", "openNativeSmsComposer", "connectToNativeFacebook",
              "shareNative", "shareWithFacebook", "shareWithTwitter", "shareWithWhatsApp"})
            phone.setAnswer(message, [=, this](const host::Phone::Json&) -> host::Phone::Json {
                // Keeps the message's name, which whereHeIs reports before anything else. The
                // phone answers each as cancelled, so the application carries on as if the player
                // had come back without doing it.
                phoneMessage = message;
                return {{"error", "cancelled"}};
            });
    }
    /// What is written on the popup, without numbers; only what lies on the button, if there is one.
    std::vector<std::string> readPopup(const engine::Node* button = nullptr) const {
        // Digits go because countdowns and balances change between two readings; line breaks go
        // because each way has to fit on one line of the list. The argument is an unsigned char,
        // as std::isdigit is undefined for negative values.
        const auto isDigit = [](unsigned char letter) { return std::isdigit(letter) || letter == '\n'; };
        const auto isLetter = [](unsigned char letter) { return std::isalpha(letter); };
        std::vector<std::string> texts;
        // Goes through what the player can see. With a button given, a label counts when its
        // centre lies on the button, so it needn't be a child of it.
        for (const auto& [node, area] : player.look()) {
            const auto* label = dynamic_cast<const engine::LabelProtocol*>(node);
            if (!label || !isOnPopup(node) || (button && !isOn(button, {area.midX(), area.midY()})))
                continue;
            std::string text = label->getString();
            std::erase_if(text, isDigit);
            // Drops what has no letter left: "1,500" becomes "," and is left out, whereas "Win
            // 500" stays as "Win " with its space.
            if (std::ranges::any_of(text, isLetter))
                texts.push_back(text);
        }
        return texts;
    }
    // Converts the place into the button's own coordinates, in which its area starts at 0, 0 and
    // has the content size, so the button's position and scale need no care here.
    static bool isOn(const engine::Node* button, engine::Point place) {
        return engine::Rect{{0, 0}, button->getContentSize()}.containsPoint(button->convertToNodeSpace(place));
    }
    // Says in words where the tap has led, and the order of the checks matters: leaving the
    // application comes first, then an empty stage, then the same popup, then another one, named
    // by its class.
    std::string whereHeIs(const std::vector<std::string>& textsBefore) const {
        if (!phoneMessage.empty())
            return phoneMessage;
        const auto* top = onStage();
        // A tournament's winner popup counts as nothing unless it is the one under test, since
        // otherwise the result would depend on chance.
        if (!top || (top != popup && dynamic_cast<const TournamentWinnerPopupLayer*>(top)))  // prizes come at any time
            return gui()->isOverlaySpinnerShown() ? "spinner" : "lobby";
        // Compares the texts with those read before the tap, so a popup that stays but changes its
        // page is told apart from one that does nothing.
        if (top == popup)
            return readPopup() == textsBefore ? "same" : "same, with other texts";
        // The demangler allocates its result with malloc, so it has to be released with std::free.
        // Being a class name, it changes the recorded list when a popup class is renamed.
        const std::unique_ptr<char, void (*)(void*)> name(
            abi::__cxa_demangle(typeid(*top).name(), nullptr, nullptr, nullptr), std::free);
        return name.get();
    }
    /// Answers what is on the button, and where it leads; nothing when there aren't so many.
    std::string press(const Opening& opening, std::size_t index, const char* network) {
        // Opens the popup anew for a single button and a single state of the network. An index
        // past the last button returns an empty string and leaves the popup open, to be cleared by
        // the next open().
        constexpr double untilThereAreButtons = 5, untilItHasGone = 3, untilTheNextIsThere = 1;
        open(opening);
        play(1.5);
        // Some buttons appear only after a while; a popup that has none costs the full five
        // seconds here.
        waitFor([&] { return !getButtons().empty(); }, 0.1f, untilThereAreButtons);
        const auto buttons = getButtons();
        if (index >= buttons.size())
            return "";
        // Both are read before the tap, as the popup and its button may be gone afterwards.
        const auto texts = readPopup(), caption = readPopup(buttons[index].node);
        // Cleared just before the tap, so that a message from an earlier button isn't taken for
        // this one's.
        phoneMessage = "";
        // A string_view compares the characters; comparing the two pointers would say nothing
        // about them.
        const bool isConnected = std::string_view(network) == "wifi";
        // The server's refusal and the status that the phone reports are changed together, so that
        // the application gets the same picture from both.
        world.setConnection({.refused = isConnected ? 0.0 : 1.0});
        phone.tell("getNetworkStatus", {{"status", network}});
        player.tap(buttons[index].place);
        waitFor([&] { return !popup; }, 0.1f, untilItHasGone);
        // Leaves a second for a following popup to arrive; without it whereHeIs could report the
        // lobby in between.
        play(untilTheNextIsThere);
        // Composed while the network is still as it was for the tap. A button without letters on
        // it is called "(picture)"; one with several labels goes by the first.
        const std::string way = (caption.empty() ? "(picture)" : caption.front()) + " -> " + whereHeIs(texts);
        world.setConnection({});
        phone.tell("getNetworkStatus", {{"status", "wifi"}});
        expectNoRemains(opening.popup + (": " + way));
        return way;
    }
    // Presses each button online and then offline, and puts both results on one line under the
    // popup's name. It stops at the first index that has no button in either state, as a popup may
    // offer more buttons in one than in the other.
    std::string followButtons(const Opening& opening) {
        std::string ways = opening.popup + std::string("\n");
        for (std::size_t index = 0;; ++index) {
            const std::string way = press(opening, index, "wifi"), offline = press(opening, index, "none");
            if (way.empty() && offline.empty())
                return ways;
            // The offline part appears only where it differs: "Yes -> lobby" twice gives one plain
            // entry, while "Yes -> spinner" offline is added behind it. A button that exists only
            // offline is listed as "nothing" followed by the offline result.
            ways += "    " + (way.empty() ? "nothing" : way) +
                    (offline == way ? "" : "   offline: " + (offline.empty() ? "no such button" : offline)) + "\n";
        }
    }

    // Members are initialised after the base classes and before the constructor's body, so the
    // world they need is already there.
    ApplicationBootstrapper* bootstrapper = locator()->getApplicationBootstrapper();
    host::Player player;
    StrongPointer<Opener> opener;
    // Weak, so that the fixture doesn't keep the popup alive itself; it turns null when the last
    // owner lets go, and the waits above depend on that.
    WeakPointer<BasePopupLayer> popup;
    // The strong pointers keep the Openers until the end of the test, so that late calls still
    // reach a living object and are counted.
    std::vector<std::pair<std::string, StrongPointer<Opener>>> openers;  // by what has happened to them
    std::string phoneMessage;                                            // the last one that sent the player out
};

}  // namespace

// Takes each popup through each way of leaving that isn't one of its buttons, both while it is
// still arriving and once it stands.
TEST_F(EveryPopup, tellsItsOpenerOnceHoweverItGoes) {
    // Pressed twice at once, so that a popup which answers to both shows up with two ends in its
    // Opener.
    const auto pressBack = [&] {
        player.pressBack();
        player.pressBack();
    };
    struct {
        const char* name;
        double secondsBefore;
        std::function<void()> leave;
    } ways[] = {{"back while it arrives", 0.1, pressBack},
                {"back", 1.5, pressBack},
                {"all dismissed while it arrives", 0.1, dismissAll},
                {"a game opens", 2, [] { act([] { gui()->onGameZoneLaunched(anyGame()); }); }}};
    for (const auto& opening : openings)
        for (const auto& [name, secondsBefore, leave] : ways) {
            open(opening);
            play(secondsBefore);
            leave();
            expectEnd(opening, name);
        }
    // Done once for all rounds, so the three seconds of waiting aren't spent on each of them.
    expectOneAnswerEach();
}

TEST_F(EveryPopup, takesTwoTapsOnAnyOfItsButtons) {
    tapEachButtonTwice({});
}

// Here the server refuses from the first tap on, so popups which wait for its answer have to end
// with an error, and still tell it once.
TEST_F(EveryPopup, takesThemWithoutAConnection) {
    tapEachButtonTwice({.refused = 1});
}

TEST_F(EveryPopup, leadsWhereItsButtonsSay) {
    // A relative path, so the tests have to run from the project's root directory.
    const char* known = "Tests/Host/WhereButtonsLead.txt";
    const auto found = std::filesystem::temp_directory_path() / "WhereButtonsLead.txt";
    // Must come before the first button is pressed, or messages to the phone would be neither
    // noted nor answered as cancelled.
    watchPhone();
    std::string ways;
    for (const auto& opening : openings)
        if (opening.leadsOn)
            ways += followButtons(opening);
    // Compares the whole text at once, so a single button that leads elsewhere is enough to fail;
    // the diff then shows which.
    if (ways == host::readFile(known))
        return;
    // The stream is a temporary and closes at the end of this statement, so the file is complete
    // when the message below names it.
    std::ofstream(found) << ways;
    ADD_FAILURE() << "Buttons lead elsewhere: diff " << known << " " << found.string()
                  << "\nWhere that is meant, copy the second file over the first.";
}

// Opens each popup once undisturbed as a measure, then twice with another one put over it, and
// expects the same state as in the undisturbed case. The first opening isn't recorded, as it is
// not ended with expectEnd.
TEST_F(EveryPopup, goesOnWhenAnotherOneHasCoveredIt) {
    constexpr double inSight = 7;  // those that go by themselves are gone then
    for (const auto& opening : openings) {
        open(opening);
        play(inSight);
        // False for popups that go by themselves within the time in sight; those must then be gone
        // after being covered, too.
        const bool stood = stands();
        const auto buttons = getButtons().size();
        // At 0 the cover comes before the popup has finished arriving, at 1 when it has had a
        // second to do so.
        for (const double secondsBefore : {0.0, 1.0}) {
            open(opening);
            play(secondsBefore);
            // Given no delegate, so that its end can't be mistaken for an answer to the popup
            // below.
            act([] { gui()->presentNotificationPopupLayer(true, question(), nullptr); });
            play(inSight);
            // However long it is covered, the popup must still exist, even one that would have
            // gone by itself in that time.
            EXPECT_TRUE(popup) << opening.popup << " left unseen";
            act([] { gui()->dismissTopPopupLayer(); });
            // Makes up the same time in sight as the measure had: 0 + 7 or 1 + 6 seconds. The time
            // under the cover isn't counted.
            play(inSight - secondsBefore);
            EXPECT_EQ(stands(), stood) << opening.popup << " was covered after " << secondsBefore;
            EXPECT_EQ(getButtons().size(), buttons) << opening.popup << " was covered after " << secondsBefore;
            expectEnd(opening, "covered");
        }
    }
    expectOneAnswerEach();
}

// Opens all popups without closing any, so that they queue up, and then logs in anew. It bypasses
// open(), which would clear the stage each time, so the popup member stays null here.
TEST_F(EveryPopup, endsWithANewLogin) {
    for (const auto& opening : openings) {
        opener = engine::autoreleased(new Opener);
        act([&] { opening.open(opener); });
        // Stored under the row's name alone, since all of them end in the same way.
        if (opening.isAwaited)
            openers.emplace_back(opening.popup, opener);
    }
    play(1);
    act([&] { bootstrapper->reloginToFacebook(false); });
    // Checked without any waiting: the call itself has to empty the queue, before the new start
    // can bring popups of its own.
    EXPECT_EQ(gui()->getPopupsInQueueNumber(), 0);
    EXPECT_TRUE(
        waitFor([&] { return gui()->isOnLobby() && bootstrapper->getBootstrapState() == BootstrapState::Idle; }));
    // Time for the popups that the new start brings, as in the constructor, before looking for
    // remains.
    play(5);
    expectNoRemains("a new login");
    expectOneAnswerEach();
}
