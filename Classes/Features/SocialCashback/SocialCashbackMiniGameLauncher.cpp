#include "Classes/Features/SocialCashback/SocialCashbackMiniGameLauncher.h"

#include "Classes/App/IocContainer.h"
#include "Classes/App/ResourcesManagementPolicy.h"
#include "Classes/Services/Resources/GameResourcesLoader.h"
#include "Classes/Services/Resources/ResourceProvider.h"
#include "Engine/Base/Unfinished.h"

static constexpr const char* packName = "_miniGame_vurivezuriVavur";

bool SocialCashbackMiniGameLauncher::init(SocialCashbackMiniGameDownloadDelegate* delegate) {
    downloadDelegate = delegate;
    return true;
}

void SocialCashbackMiniGameLauncher::startMiniGame(SocialCashbackMiniGame* miniGame, bool) {
    if (!miniGame)
        return REPORT_ASSERTION("cashbackMiniGame may not be NULL!");
    UNFINISHED("the mini game of the social cashback");
    if (downloadDelegate)  // whoever shows its progress is done with that
        downloadDelegate->socialCashbackMiniGameDownloadFinished();
}

bool SocialCashbackMiniGameLauncher::isMiniGameLoaded() const {
    const auto* policy = locator()->getResourcesManagementPolicy();
    return !policy->shouldCheckExternalResourcesPackUpdateDueToResourcesBundleVersion(packName) &&
           !policy->shouldForceUpdateExternalResourcesPack(packName) && GameResourcesLoader::isGameDownloaded(packName);
}

void SocialCashbackMiniGameLauncher::downloadMiniGameIcons(const SocialCashbackMiniGame* miniGame) {
    constexpr const char* placeholder = "SCMG_vurivezuriVavur/main/common/player_bar/default_avatar.png";
    if (!miniGame || !miniGame->getPlayers())
        return;
    for (const auto* player : miniGame->getPlayers()->all<SocialCashbackMiniGamePlayer>())
        locator()->getResourceProvider()->createAvatarSpriteMiniGamePlayer(player->getIconUrl(), placeholder);
}
