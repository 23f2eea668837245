#pragma once

#include <optional>

#include "Classes/Utils/Configuration/BuildSettings.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Geometry.h"

namespace engine {
class Node;
}
class BasePopupLayer;
class BottomBarLayer;
class EventMessage;
class GameIconsCollection;
class GameIconsCollectionDataSource;
class GameIconsCollectionDelegate;
class GameZone;
class GiftsPopupDelegate;

/// What is special to this target application.
class TargetAppUtils {
public:
    static constexpr const char* targetAppCode = "ZUV";
    static constexpr const char* defaultAppId = "23";
    static constexpr const char* customerSupportEmail = BuildSettings::supportEmail;
    static constexpr const char* customerSupportSubject = "ZUV Mobile Feedback";
    static constexpr const char* punchProgramErrorSubject = "ZUV PUNCH PROGRAM ERROR";
    static constexpr const char* shareGameEventMessage = "Take a Spin in ZUV! Quellar, Best Online Quellar Games EVER!";
    static constexpr const char* facebookConnectMessageLocalizationKey = "facebook_connect_message";
    static constexpr const char* loyaltyIconPathFormat = "top_bar/status_stars/%s.png";

    // Keys of notifications' texts.
    static constexpr const char* adref_notification_speedbonus = "notification_and_speedbonus";
    static constexpr const char* adref_notification_speedbonus4 = "notification_and_speedbonus4";
    static constexpr const char* adref_notification_friendsvault = "notification_and_friendsvault";

    /// None: the pictures have their plain names.
    static constexpr const char* splashSceneProgressBarSpritePrefix = nullptr;

    // What this application has.
    static constexpr bool shouldCreateTopInfoBarInLobby = true;
    static constexpr bool shouldEnableLobbyPagination = true;
    static constexpr bool shouldScrollFullLobbyHeight = false;
    static constexpr bool dailyBonusIncreasesGiftsNodeCounter = false;
    static constexpr bool shouldEnableNPE = true;  // the VIP trial, hidden gifts and the server's popups
    static constexpr bool shouldEnableAdMob = true;
    static constexpr bool shouldSkipWelcomeBonusInBootstrapper = true;
    static constexpr bool shouldIgnoreGlowingOnFBIcon = true;
    static constexpr bool shouldShowFlippingAnimationOnSaleBtn = false;
    static constexpr bool isFacebookBragPopupAvailable = true;
    static constexpr bool shouldAdjustSpecialBonusBottomBar = false;
    static constexpr bool shouldEnableFloatingDuplicator = false;
    static constexpr bool shouldLevelProgressShutterAnimated = false;
    static constexpr bool shouldShowLoyaltyStoreBonus = true;
    static constexpr bool allowSkipBlinkingOnSingleWinningLineFeature = true;
    /// Heights of the busy spinner, in parts of what it lies on.
    static constexpr float progressSpinnerSizeFactorFullscreen = 0.2f;
    static constexpr float progressSpinnerSizeFactorPlaceholder = 0.125f;
    static constexpr engine::Color3 xpBarColor_Default{0, 51, 204};
    static constexpr engine::Color3 xpBarColor_MaxBetOn{0, 153, 0};
    static constexpr engine::Color3 xpBarColor_DoubleXpOn{204, 43, 173};
    static constexpr float lobbyBannerScaleFactor = 1.1175f;
    static constexpr engine::Point lobbyBannerContentInsets{0, 0.1f};  // in parts of the banner's height
    static constexpr std::optional<int> bannerActionButtonTouchPriority = std::nullopt;
    static constexpr int defaultAppropriateIconType = 1;

    /// A list of games, which is a node; null when it can't be made. The games are on pages when the data source splits
    /// them up, else on so many endless rows.
    static GameIconsCollection* createGameIconsCollection(int rows, bool lensMode,
                                                          GameIconsCollectionDataSource* dataSource,
                                                          GameIconsCollectionDelegate* delegate);
    static BottomBarLayer* createLobbyHUDLayer();
    static constexpr int getLevelInfoLayerModeForLobbyScene() { return 0; }
    /// This application has no small lobby: false, whatever game, mission or mode it is asked for.
    template <class... Arguments>
    static bool presentMiniLobbyPopupLayer(const Arguments&...) {
        return false;
    }
    /// Transparent: what the player presses lies below.
    static engine::Node* createBannerActionNodeBackground();

    // What the lobby shows while the message counts; null for the usual background.

    static engine::String* getBackgroundURL(const EventMessage* message);
    static engine::String* getFarBackgroundURL(const EventMessage*) { return nullptr; }

    // Popups; null when they can't be made

    static BasePopupLayer* createLeaderboardPopup();
    /// The friend is picked already; -1 for nobody.
    static BasePopupLayer* createGiftsPopup(GiftsPopupDelegate* delegate, long long friendId);
    static BasePopupLayer* createGiftSendingPopup(GiftsPopupDelegate* delegate);
    static BasePopupLayer* createCollectGiftsPopup(GiftsPopupDelegate* delegate);
    static void presentGiftsPopupLayer(GiftsPopupDelegate* delegate);
    /// Asks whether to delete the game's pack, where there is one to delete.
    static void presentGameRemovalPopup(GameZone* zone);
    /// Opens a mail.
    static void contactCustomerSupport();

    /// "name_ZUV.plist" when there is such a file, else the name.
    static engine::String* getTargetAppSpecificPlistName(const engine::String* name);
};
