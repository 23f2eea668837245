#include "Classes/App/IocContainer.h"

#include "Classes/App/LazyService.h"
#include "Classes/Services/RemoteEngine/FavouriteGamesService.h"
#include "Classes/Services/RemoteEngine/WriteErrorToElmahService.h"
#include "Engine/Base/Unfinished.h"

namespace IocContainer_ {

/// The services find what they work with through their base.
#define SERVICE_GETTER(Class, getter)           \
    Class* RemoteEngineServices::getter() {     \
        return LazyService<Class>::construct(); \
    }

SERVICE_GETTER(FavouriteGamesService, getFavouriteGamesService)
SERVICE_GETTER(WriteErrorToElmahService, getWriteErrorToElmahService)

#define UNFINISHED_GETTER(Class, getter)    \
    Class* RemoteEngineServices::getter() { \
        UNFINISHED(#Class);                 \
        return nullptr;                     \
    }

UNFINISHED_GETTER(AcceptGiftService, getAcceptGiftService)
UNFINISHED_GETTER(AuthorizationService, getAuthorizationService)
UNFINISHED_GETTER(BoosterMultiplier::Service, getBoosterMultiplierService)
UNFINISHED_GETTER(ClaimCouponService, getClaimCouponService)
UNFINISHED_GETTER(CreateBulkSpinsService, getCreateBulkSpinsService)
UNFINISHED_GETTER(CreateDeviceCreditsOrderService, getCreateDeviceCreditsOrderService)
UNFINISHED_GETTER(DailyBonusService, getDailyBonusService)
UNFINISHED_GETTER(DeleteRequestService, getDeleteRequestService)
UNFINISHED_GETTER(DispatchEventService, getDispatchEventService)
UNFINISHED_GETTER(DispatchGameEventService, getDispatchGameEventService)
UNFINISHED_GETTER(DynamicBonusService, getDynamicBonusService)
UNFINISHED_GETTER(GetFriendsInGameService, getGetFriendsInGameService)
UNFINISHED_GETTER(GetJackpotInfoService, getGetJackpotInfoService)
UNFINISHED_GETTER(GetPendingRequestsService, getGetPendingRequestsService)
UNFINISHED_GETTER(GetPlayerEmailStatusService, getGetPlayerEmailStatusService)
UNFINISHED_GETTER(GetTodaySentRequestReceiversService, getGetTodaySentRequestReceiversService)
UNFINISHED_GETTER(GetTopPlayersService, getGetTopPlayersService)
UNFINISHED_GETTER(HiddenGiftService, getHiddenGiftService)
UNFINISHED_GETTER(InitializeChallengeService, getInitializeChallengeService)
UNFINISHED_GETTER(MostPopularGamesService, getMostPopularGamesService)
UNFINISHED_GETTER(OpenZoneService, getOpenZoneService)
UNFINISHED_GETTER(OpenBonusDistributionList, getOpenBonusDistributionList)
UNFINISHED_GETTER(PlayDynamicLotteryService, getPlayDynamicLotteryService)
UNFINISHED_GETTER(PlayLotteryService, getPlayLotteryService)
UNFINISHED_GETTER(PlaySocialCashbackMiniGameRoundService, getPlaySocialCashbackMiniGameRoundService)
UNFINISHED_GETTER(PollDataService, getPollDataService)
UNFINISHED_GETTER(PublishCouponService, getPublishCouponService)
UNFINISHED_GETTER(PullGamePlayerService, getPullGamePlayerService)
UNFINISHED_GETTER(PunchProgramService, getPunchProgramService)
UNFINISHED_GETTER(RouletteBonusService, getRouletteBonusService)
UNFINISHED_GETTER(SendGiftRequestService, getSendGiftRequestService)
UNFINISHED_GETTER(SetDeviceProductConsumedService, getSetDeviceProductConsumedService)
UNFINISHED_GETTER(SetStateFieldService, getSetStateFieldService)
UNFINISHED_GETTER(SettleAdService, getSettleAdService)
UNFINISHED_GETTER(SettleBonusDistributionList, getSettleBonusDistributionList)
UNFINISHED_GETTER(SettleBonusService, getSettleBonusService)
UNFINISHED_GETTER(SettleChallengeRewardService, getSettleChallengeRewardService)
UNFINISHED_GETTER(SettleGameLotteryRewardService, getSettleGameLotteryRewardService)
UNFINISHED_GETTER(SettleQueuedGameLotteryRewardService, getSettleQueuedGameLotteryRewardService)
UNFINISHED_GETTER(SettleSocialCashbackMiniGameService, getSettleSocialCashbackMiniGameService)
UNFINISHED_GETTER(SettleTournamentRewardService, getSettleTournamentRewardService)
UNFINISHED_GETTER(StartSocialCashbackMiniGameService, getStartSocialCashbackMiniGameService)
UNFINISHED_GETTER(TournamentsLobbyService, getTournamentsLobbyService)
UNFINISHED_GETTER(TournamentsService, getTournamentsService)
UNFINISHED_GETTER(TournamentsWinHistoryService, getTournamentsWinHistoryService)
UNFINISHED_GETTER(UpdateVaveDeroClickService, getUpdateVaveDeroClickService)
UNFINISHED_GETTER(UpdateDeviceCreditsOrderService, getUpdateDeviceCreditsOrderService)
UNFINISHED_GETTER(UpdateDeviceSettingsService, getUpdateDeviceSettingsService)
UNFINISHED_GETTER(UpdateLotteryCardPropertiesService, getUpdateLotteryCardPropertiesService)
UNFINISHED_GETTER(UpdatePlayerPersonalInfoService, getUpdatePlayerPersonalInfoService)
UNFINISHED_GETTER(UpdatePlayerService, getUpdatePlayerService)
UNFINISHED_GETTER(UpdatePromotionActivityService, getUpdatePromotionActivityService)
UNFINISHED_GETTER(VIPStatusService, getVIPStatusService)
UNFINISHED_GETTER(WhoIsTheKingService, getWhoIsTheKingService)

}  // namespace IocContainer_
