/*
 * Declares names without their definitions, so that a header such as GUIManager.h can take
 * pointers to these types without including all of theirs. Code that calls a method, derives from
 * a class or converts a pointer to its base needs the full header of that type.
 */
#pragma once

// What the screens and popups are about: the GUI manager shows them, the factory makes them.

class BasePopupLayer;
class BaseSceneLayer;
class ChallengeTimeUpPopupLayerDelegate;
class ClaimCouponPopupLayerDelegate;
class ConnectionIssuePopupLayerDelegate;
class DadadoInGamePopupLayerDelegate;
class DailyBonusPopupLayerDelegate;
class EventMessage;
class FacebookConnectGetCoinsPopupDelegate;
class FacebookWinnerBragPopupDelegate;
class FreeSpinsSummaryPopupLayerDelegate;
class GameBonusSceneDelegate;
class GameController;
class GameCoupon;
class GameIconsCollectionDelegate;
class GiftsPopupDelegate;
class GUIControllerProtocol;
class InAppPopupDelegate;
class IncompleteRoundPopupLayerDelegate;
class LevelClearedPopupLayerDelegate;
class LowBalancePopupLayerDelegate;
class NewVersionPopupLayerDelegate;
class NotificationPopupLayerDelegate;
class NotificationPopupLayerInfo;
class NPEExpirationEndsDelegate;
class NPEExtendFreeDelegate;
class NPEExtendOfferDelegate;
class NPEWelcomeBonusPopupLayerDelegate;
class OutOfCoinsBonusPopupLayerDelegate;
class OutOfCoinsPopupLayerDelegate;
class PlayerEmailStatus;
class Product;
class PunchProgramPopupDelegate;
class PurchaseConfirmationPopupLayerDelegate;
class PurchaseTransaction;
class QuellarGameConfiguration;
class ReconnectPopupLayerDelegate;
class ScatterRoundsInScatterPopupLayerDataSource;
class ScatterRoundsInScatterPopupLayerDelegate;
class ScatterRoundsWelcomePopupLayerDataSource;
class ScatterRoundsWelcomePopupLayerDelegate;
class SocialCashbackMiniGame;
class SocialCashbackMiniGameDelegate;
class SocialCashbackMiniGameRestarter;
class SocialCashbackWarningPopupLayerSettings;
class StatusUpgradePopupLayerDelegate;
class TournamentHasEndedPopupLayerDelegate;
class TournamentReward;
class TournamentWinnerPopupLayerDelegate;
class WantFreeCoinsPopupLayerDelegate;
class WelcomeBonusPopupLayerDelegate;

// An unscoped enum can be declared ahead only with its underlying type, and the definition must
// repeat the same one.
enum DadadoInGamePopupType : int;
// Scoped enums have int beneath them by default, so they can be passed by value from here on.
enum class GiftType;
enum class MiniLobbyPopupMode;
enum class SplashSceneType;
namespace BoosterMultiplier::Logic {
// Has to stand in its own namespace, or it would declare a different class.
class MissionEntity;
}
