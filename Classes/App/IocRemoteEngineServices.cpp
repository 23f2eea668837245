#include "Classes/App/IocContainer.h"

#include "Classes/App/LazyService.h"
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

namespace IocContainer_ {

/// The services find what they work with through their base.
#define SERVICE_GETTER(Class, getter)           \
    Class* RemoteEngineServices::getter() {     \
        return LazyService<Class>::construct(); \
    }

SERVICE_GETTER(AcceptGiftService, getAcceptGiftService)
SERVICE_GETTER(AuthorizationService, getAuthorizationService)
SERVICE_GETTER(BoosterMultiplier::Service, getBoosterMultiplierService)
SERVICE_GETTER(ClaimCouponService, getClaimCouponService)
SERVICE_GETTER(CreateBulkSpinsService, getCreateBulkSpinsService)
SERVICE_GETTER(CreateDeviceCreditsOrderService, getCreateDeviceCreditsOrderService)
SERVICE_GETTER(DailyBonusService, getDailyBonusService)
SERVICE_GETTER(DeleteRequestService, getDeleteRequestService)
SERVICE_GETTER(DispatchEventService, getDispatchEventService)
SERVICE_GETTER(DispatchGameEventService, getDispatchGameEventService)
SERVICE_GETTER(DynamicBonusService, getDynamicBonusService)
SERVICE_GETTER(GetFriendsInGameService, getGetFriendsInGameService)
SERVICE_GETTER(GetJackpotInfoService, getGetJackpotInfoService)
SERVICE_GETTER(GetPendingRequestsService, getGetPendingRequestsService)
SERVICE_GETTER(GetPlayerEmailStatusService, getGetPlayerEmailStatusService)
SERVICE_GETTER(GetTodaySentRequestReceiversService, getGetTodaySentRequestReceiversService)
SERVICE_GETTER(GetTopPlayersService, getGetTopPlayersService)
SERVICE_GETTER(HiddenGiftService, getHiddenGiftService)
SERVICE_GETTER(InitializeChallengeService, getInitializeChallengeService)
SERVICE_GETTER(MostPopularGamesService, getMostPopularGamesService)
SERVICE_GETTER(OpenZoneService, getOpenZoneService)
SERVICE_GETTER(OpenBonusDistributionList, getOpenBonusDistributionList)
SERVICE_GETTER(PlayDynamicLotteryService, getPlayDynamicLotteryService)
SERVICE_GETTER(PlayLotteryService, getPlayLotteryService)
SERVICE_GETTER(PlaySocialCashbackMiniGameRoundService, getPlaySocialCashbackMiniGameRoundService)
SERVICE_GETTER(PollDataService, getPollDataService)
SERVICE_GETTER(PublishCouponService, getPublishCouponService)
SERVICE_GETTER(PullGamePlayerService, getPullGamePlayerService)
SERVICE_GETTER(PunchProgramService, getPunchProgramService)
SERVICE_GETTER(RouletteBonusService, getRouletteBonusService)
SERVICE_GETTER(SendGiftRequestService, getSendGiftRequestService)
SERVICE_GETTER(SetDeviceProductConsumedService, getSetDeviceProductConsumedService)
SERVICE_GETTER(SetStateFieldService, getSetStateFieldService)
SERVICE_GETTER(SettleAdService, getSettleAdService)
SERVICE_GETTER(SettleBonusDistributionList, getSettleBonusDistributionList)
SERVICE_GETTER(SettleBonusService, getSettleBonusService)
SERVICE_GETTER(SettleChallengeRewardService, getSettleChallengeRewardService)
SERVICE_GETTER(SettleGameLotteryRewardService, getSettleGameLotteryRewardService)
SERVICE_GETTER(SettleQueuedGameLotteryRewardService, getSettleQueuedGameLotteryRewardService)
SERVICE_GETTER(SettleSocialCashbackMiniGameService, getSettleSocialCashbackMiniGameService)
SERVICE_GETTER(SettleTournamentRewardService, getSettleTournamentRewardService)
SERVICE_GETTER(StartSocialCashbackMiniGameService, getStartSocialCashbackMiniGameService)
SERVICE_GETTER(TournamentsLobbyService, getTournamentsLobbyService)
SERVICE_GETTER(TournamentsService, getTournamentsService)
SERVICE_GETTER(TournamentsWinHistoryService, getTournamentsWinHistoryService)
SERVICE_GETTER(UpdateVaveDeroClickService, getUpdateVaveDeroClickService)
SERVICE_GETTER(UpdateDeviceCreditsOrderService, getUpdateDeviceCreditsOrderService)
SERVICE_GETTER(UpdateDeviceSettingsService, getUpdateDeviceSettingsService)
SERVICE_GETTER(UpdateLotteryCardPropertiesService, getUpdateLotteryCardPropertiesService)
SERVICE_GETTER(UpdatePlayerPersonalInfoService, getUpdatePlayerPersonalInfoService)
SERVICE_GETTER(UpdatePlayerService, getUpdatePlayerService)
SERVICE_GETTER(UpdatePromotionActivityService, getUpdatePromotionActivityService)
SERVICE_GETTER(VIPStatusService, getVIPStatusService)
SERVICE_GETTER(WhoIsTheKingService, getWhoIsTheKingService)
SERVICE_GETTER(FavouriteGamesService, getFavouriteGamesService)
SERVICE_GETTER(WriteErrorToElmahService, getWriteErrorToElmahService)

}  // namespace IocContainer_
