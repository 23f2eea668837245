/*
 * Makes the server-call services, each at the first request for it. The getters share one body and
 * differ in the class they name: LazyService constructs the object, keeps it and returns the same
 * one to later callers. Nothing is made at launch merely because it is listed here, and no getter
 * asks for another. Callers come through locator()->getRemoteEngineServices() on the GL thread.
 * What a service sends, and in what order services are used, is decided by the callers and the
 * service classes, not here.
 */
#include "Classes/App/IocContainer.h"

#include "Classes/Server/AuthorizationService.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/CreateBulkSpinsService.h"
#include "Classes/Server/FavouriteGamesService.h"
#include "Classes/Server/FeatureServices.h"
#include "Classes/Server/FriendsServices.h"
#include "Classes/Server/PlayerServices.h"
#include "Classes/Server/PurchaseServices.h"
#include "Classes/Server/SettleQueuedGameLotteryRewardService.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Server/TournamentServices.h"
#include "Classes/Server/WriteErrorToElmahService.h"
#include "Classes/Utils/Objects/LazyService.h"

namespace IocContainer_ {

// The services find what they work with through their base.

AcceptGiftService* RemoteEngineServices::getAcceptGiftService() {
    // construct() gets no wiring argument here or in the getters below. A service that needed a
    // setup call would be given it as a lambda, the way the controllers in IocControllers.cpp are.
    // By the container's rule a null comes from a failing create(), which this file doesn't use.
    return LazyService<AcceptGiftService>::construct();
}

AuthorizationService* RemoteEngineServices::getAuthorizationService() {
    return LazyService<AuthorizationService>::construct();
}

// IocContainer_ has no BoosterMultiplier of its own, so the lookup goes out to the global
// namespace. A namespace of that name added inside IocContainer_ would hide the one meant here.
BoosterMultiplier::Service* RemoteEngineServices::getBoosterMultiplierService() {
    return LazyService<BoosterMultiplier::Service>::construct();
}

ClaimCouponService* RemoteEngineServices::getClaimCouponService() {
    return LazyService<ClaimCouponService>::construct();
}

// This class has a header of its own name among the includes, as do AuthorizationService,
// FavouriteGamesService, SettleQueuedGameLotteryRewardService and WriteErrorToElmahService. The
// others come in through headers that serve a whole group, so a new service added to such a header
// needs no further include here.
CreateBulkSpinsService* RemoteEngineServices::getCreateBulkSpinsService() {
    return LazyService<CreateBulkSpinsService>::construct();
}

CreateDeviceCreditsOrderService* RemoteEngineServices::getCreateDeviceCreditsOrderService() {
    return LazyService<CreateDeviceCreditsOrderService>::construct();
}

DailyBonusService* RemoteEngineServices::getDailyBonusService() {
    return LazyService<DailyBonusService>::construct();
}

DeleteRequestService* RemoteEngineServices::getDeleteRequestService() {
    return LazyService<DeleteRequestService>::construct();
}

DispatchEventService* RemoteEngineServices::getDispatchEventService() {
    return LazyService<DispatchEventService>::construct();
}

DispatchGameEventService* RemoteEngineServices::getDispatchGameEventService() {
    return LazyService<DispatchGameEventService>::construct();
}

DynamicBonusService* RemoteEngineServices::getDynamicBonusService() {
    return LazyService<DynamicBonusService>::construct();
}

// The name keeps the class's own Get after the getter's. It has to match the declaration in
// RemoteEngineServices letter for letter, or the definition is refused by the compiler.
GetFriendsInGameService* RemoteEngineServices::getGetFriendsInGameService() {
    return LazyService<GetFriendsInGameService>::construct();
}

GetJackpotInfoService* RemoteEngineServices::getGetJackpotInfoService() {
    return LazyService<GetJackpotInfoService>::construct();
}

GetPendingRequestsService* RemoteEngineServices::getGetPendingRequestsService() {
    return LazyService<GetPendingRequestsService>::construct();
}

GetPlayerEmailStatusService* RemoteEngineServices::getGetPlayerEmailStatusService() {
    return LazyService<GetPlayerEmailStatusService>::construct();
}

GetTodaySentRequestReceiversService* RemoteEngineServices::getGetTodaySentRequestReceiversService() {
    return LazyService<GetTodaySentRequestReceiversService>::construct();
}

GetTopPlayersService* RemoteEngineServices::getGetTopPlayersService() {
    return LazyService<GetTopPlayersService>::construct();
}

HiddenGiftService* RemoteEngineServices::getHiddenGiftService() {
    return LazyService<HiddenGiftService>::construct();
}

InitializeChallengeService* RemoteEngineServices::getInitializeChallengeService() {
    return LazyService<InitializeChallengeService>::construct();
}

MostPopularGamesService* RemoteEngineServices::getMostPopularGamesService() {
    return LazyService<MostPopularGamesService>::construct();
}

OpenZoneService* RemoteEngineServices::getOpenZoneService() {
    return LazyService<OpenZoneService>::construct();
}

OpenBonusDistributionList* RemoteEngineServices::getOpenBonusDistributionList() {
    return LazyService<OpenBonusDistributionList>::construct();
}

PlayDynamicLotteryService* RemoteEngineServices::getPlayDynamicLotteryService() {
    return LazyService<PlayDynamicLotteryService>::construct();
}

PlayLotteryService* RemoteEngineServices::getPlayLotteryService() {
    return LazyService<PlayLotteryService>::construct();
}

// The mini game has three services: this one, StartSocialCashbackMiniGameService and
// SettleSocialCashbackMiniGameService. They are fetched independently and the getters impose no
// order on them, so the code that runs the game has to keep its steps in order.
PlaySocialCashbackMiniGameRoundService* RemoteEngineServices::getPlaySocialCashbackMiniGameRoundService() {
    return LazyService<PlaySocialCashbackMiniGameRoundService>::construct();
}

PollDataService* RemoteEngineServices::getPollDataService() {
    return LazyService<PollDataService>::construct();
}

PublishCouponService* RemoteEngineServices::getPublishCouponService() {
    return LazyService<PublishCouponService>::construct();
}

PullGamePlayerService* RemoteEngineServices::getPullGamePlayerService() {
    return LazyService<PullGamePlayerService>::construct();
}

PunchProgramService* RemoteEngineServices::getPunchProgramService() {
    return LazyService<PunchProgramService>::construct();
}

RouletteBonusService* RemoteEngineServices::getRouletteBonusService() {
    return LazyService<RouletteBonusService>::construct();
}

SendGiftRequestService* RemoteEngineServices::getSendGiftRequestService() {
    return LazyService<SendGiftRequestService>::construct();
}

SetDeviceProductConsumedService* RemoteEngineServices::getSetDeviceProductConsumedService() {
    return LazyService<SetDeviceProductConsumedService>::construct();
}

SetStateFieldService* RemoteEngineServices::getSetStateFieldService() {
    return LazyService<SetStateFieldService>::construct();
}

SettleAdService* RemoteEngineServices::getSettleAdService() {
    return LazyService<SettleAdService>::construct();
}

SettleBonusDistributionList* RemoteEngineServices::getSettleBonusDistributionList() {
    return LazyService<SettleBonusDistributionList>::construct();
}

SettleBonusService* RemoteEngineServices::getSettleBonusService() {
    return LazyService<SettleBonusService>::construct();
}

SettleChallengeRewardService* RemoteEngineServices::getSettleChallengeRewardService() {
    return LazyService<SettleChallengeRewardService>::construct();
}

SettleGameLotteryRewardService* RemoteEngineServices::getSettleGameLotteryRewardService() {
    return LazyService<SettleGameLotteryRewardService>::construct();
}

// Differs from the getter above by one word, which has to change in three places when a getter is
// copied: return type, method name and template argument. A template argument left over from the
// old class fails to compile if the two classes are unrelated, but would pass unnoticed if it
// derived from the returned one.
SettleQueuedGameLotteryRewardService* RemoteEngineServices::getSettleQueuedGameLotteryRewardService() {
    return LazyService<SettleQueuedGameLotteryRewardService>::construct();
}

SettleSocialCashbackMiniGameService* RemoteEngineServices::getSettleSocialCashbackMiniGameService() {
    return LazyService<SettleSocialCashbackMiniGameService>::construct();
}

SettleTournamentRewardService* RemoteEngineServices::getSettleTournamentRewardService() {
    return LazyService<SettleTournamentRewardService>::construct();
}

StartSocialCashbackMiniGameService* RemoteEngineServices::getStartSocialCashbackMiniGameService() {
    return LazyService<StartSocialCashbackMiniGameService>::construct();
}

TournamentsLobbyService* RemoteEngineServices::getTournamentsLobbyService() {
    return LazyService<TournamentsLobbyService>::construct();
}

TournamentsService* RemoteEngineServices::getTournamentsService() {
    return LazyService<TournamentsService>::construct();
}

TournamentsWinHistoryService* RemoteEngineServices::getTournamentsWinHistoryService() {
    return LazyService<TournamentsWinHistoryService>::construct();
}

UpdateVaveDeroClickService* RemoteEngineServices::getUpdateVaveDeroClickService() {
    return LazyService<UpdateVaveDeroClickService>::construct();
}

UpdateDeviceCreditsOrderService* RemoteEngineServices::getUpdateDeviceCreditsOrderService() {
    return LazyService<UpdateDeviceCreditsOrderService>::construct();
}

UpdateDeviceSettingsService* RemoteEngineServices::getUpdateDeviceSettingsService() {
    return LazyService<UpdateDeviceSettingsService>::construct();
}

UpdateLotteryCardPropertiesService* RemoteEngineServices::getUpdateLotteryCardPropertiesService() {
    return LazyService<UpdateLotteryCardPropertiesService>::construct();
}

UpdatePlayerPersonalInfoService* RemoteEngineServices::getUpdatePlayerPersonalInfoService() {
    return LazyService<UpdatePlayerPersonalInfoService>::construct();
}

UpdatePlayerService* RemoteEngineServices::getUpdatePlayerService() {
    return LazyService<UpdatePlayerService>::construct();
}

UpdatePromotionActivityService* RemoteEngineServices::getUpdatePromotionActivityService() {
    return LazyService<UpdatePromotionActivityService>::construct();
}

VIPStatusService* RemoteEngineServices::getVIPStatusService() {
    return LazyService<VIPStatusService>::construct();
}

WhoIsTheKingService* RemoteEngineServices::getWhoIsTheKingService() {
    return LazyService<WhoIsTheKingService>::construct();
}

// Stands apart from its place in the header's list, which has no effect: objects are made in the
// order in which the getters are first called, not in the order of these definitions.
FavouriteGamesService* RemoteEngineServices::getFavouriteGamesService() {
    return LazyService<FavouriteGamesService>::construct();
}

// Like the rest, it isn't made before it is first asked for, so the first error to be written may
// be what creates it. It is not among the getters open to other threads; code that meets an error
// elsewhere has to get to the GL thread before asking for it.
WriteErrorToElmahService* RemoteEngineServices::getWriteErrorToElmahService() {
    return LazyService<WriteErrorToElmahService>::construct();
}

}  // namespace IocContainer_
