#pragma once

#include "Classes/Utils/Objects/Properties.h"
#include "Classes/Utils/Objects/WaitingCaller.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Array.h"
#include "Engine/Base/Dictionary.h"
#include "Engine/Base/String.h"
#include "Engine/Math/Geometry.h"

class PublishCouponResult;
class SCNAction;

namespace BackgroundMusic {
class Channel;
}

enum class SocialServiceCompleteCode { Success = 1, Failure, Cancelled, Disconnected };

/// As the share buttons are tagged.
enum class SocialServiceShareServiceType { Facebook = 739, Twitter, Mail, SMS, WhatsApp, Native };

enum class SocialServiceCollectedCouponType { CoinsGift, LevelUpGift, FreeSpinsGift };

/// The player's account on the social network, the ways of the device to share things, and advertisements, all through
/// the Java layer.
///
/// Of each kind of request one waits for its answer; a newer one takes its place. An answer that can't be read is a
/// failure. Any answer may ask for a new login on the network, and then carries nothing else.
class SocialService : public engine::Object {
public:
    using Code = SocialServiceCompleteCode;
    using String = engine::String;
    using CodeSelector = engine::Selector<Code>;
    /// Gets the access token and the user id; null unless it worked.
    using CompleteSelector = engine::Selector<Code, String*, String*>;
    /// Gets an array of GameUserShort, or null.
    using FriendsSelector = engine::Selector<Code, engine::Array*>;
    /// Gets the request's id and the friends, or an error and an empty array.
    using GiftsSelector = engine::Selector<Code, String*, engine::Array*>;

    /// Asks for the version of the application, which goes into the settings.
    SocialService();
    ~SocialService() override;

    // ---- Login

    bool isConnecting() const { return connecting; }
    /// Who hears of the login. It starts with connectToFacebookRequested(), or not at all with the other one.
    void connectToFacebook(engine::Object* target, CompleteSelector selector) { complete = {target, selector}; }
    void connectToFacebookRequested();
    void connectToFacebookCancelled() { finishLogin(Code::Cancelled, nullptr, nullptr); }
    void disconnectFromFacebook();
    void updateFacebookToken(engine::Object* target, CompleteSelector selector);
    /// For another account, or as a guest; then the game logs in again.
    void reloginToFacebook(bool interactive);
    /// Asks the player to connect when he isn't.
    bool handleIfUserIsConnectedToFacebook();

    // ---- Permissions and the fan page

    bool isAuthorizedForPublish() const { return authorizedForPublish; }
    void checkForPublishPermissions(engine::Object* target, CodeSelector selector);
    void requestPublishPermissions(engine::Object* target, CodeSelector selector);
    void checkUserLike(engine::Object* target, CodeSelector selector);

    // ---- Friends, gifts and invitations

    void getFacebookFriends(engine::Object* target, FriendsSelector selector);
    void invitableFacebookFriends(engine::Object* target, FriendsSelector selector);
    /// Both, one after the other.
    void getFacebookFriendsFullList(engine::Object* target, FriendsSelector selector);
    void sendGiftToFacebookFriends(engine::Array* friendIds, engine::Array* todaysGiftReceivers, engine::Object* target,
                                   GiftsSelector selector);
    /// An empty array leaves the choice to the player.
    void inviteFacebookFriendsDialog(const engine::Array* friends, engine::Object* target, CodeSelector selector);
    void removeGiftRequests(engine::Array* requestIds);

    // ---- Feed actions of the server, one after the other

    void sendSCNGraphActions(engine::Array* actions);
    void sendSCNGraphAction(const SCNAction* action);

    // ---- Feed stories: what the player has won, with a coupon for his friends. One at a time; a new one takes the
    // place of one that is still on its way. Who isn't connected is asked to connect instead.

    void shareCouponCollectedCoupon(SocialServiceCollectedCouponType type);
    void shareFreeRoundsCoupon();
    void shareTournamentsWin(long long prize, long long place);
    /// Nothing for a story that has no text.
    void shareGameCoupon(const char* name, long long value);
    void shareSpecialBonus(long long value) { shareGameCoupon("SpecialBonusCollectedPublish", value); }
    void shareDailyBonus(long long value);
    void shareLevelUpCoupon(int rank, long long reward);
    /// The picture lies below the server's media.
    void shareCoupon(const std::string& name, const std::string& caption, const std::string& imagePath);
    static std::string getPublishImagePath(const std::string& name);

    // ---- Advertisements

    /// Whether the player has seen it, whether it was an interstitial, then the names of the placement and of the
    /// reward, the reward's amount, and the times of start and end; texts may be null.
    using AdSelector = engine::Selector<bool, bool, String*, String*, String*, String*, String*>;

    /// Without a key the Java layer takes its own.
    void initAdsSdk(const String* appKey);
    void loadInterstitial();
    /// Whether one is ready.
    void checkVideoAds(bool isInterstitial, engine::Object* target, engine::Selector<bool> selector);
    /// Shows one. Until it ends the game stands still.
    void loadVideoAds(bool isInterstitial, String* dynamicUserId, engine::Object* target, AdSelector selector);

    // ---- Sharing and links

    void shareApplicationWithServiceType(SocialServiceShareServiceType type, const engine::Rect& rect);
    void shareWithFacebook(String* link, String* body);
    void shareWithTwitter(String* link, String* body);
    void openSmsComposer(String* body);
    void openMailComposer(engine::Array* recipients, String* subject, String* body);
    void shareWithWhatsApp(String* body);
    void shareNative(String* body, const engine::Rect& rect);
    void openUrl(String* link);
    void openFanPage();
    void rateApp();
    engine::CallFunction* getRateAppCallback() { return engine::CallFunction::create(this, &SocialService::rateApp); }
    /// The source, which may be null, is for analytics.
    void showRateUsPopup(const String* source);
    String* getDeviceInfoString() const;

private:
    template <class... Arguments>
    using Caller = WaitingCaller<Arguments...>;

    void ask(const char* message, engine::ObjectSelector answer, engine::Dictionary* parameters = nullptr);
    /// The answer, unless it asks for a new login.
    const engine::Dictionary* readAnswer(engine::Object* answer);
    void finishLogin(Code code, String* accessToken, String* userId);
    void takeToken(engine::Object* answer, bool isLogin);
    void handleReloginCompletition(Code code, String* accessToken, String* userId);
    engine::Array* handleFacebookFriendsReceived(engine::Object* answer);
    void restOfFullList(Code code, engine::Array* friends);
    void endOfFullList(Code code, engine::Array* friends);
    void shareLink(String* link, String* body, const char* answerName, engine::ObjectSelector answer);
    static void noteNewPermissions(const engine::Dictionary* answer);

    void publishCouponSelector(PublishCouponResult* result);
    void gameCouponShared(engine::Object* answer);
    /// Reports how the waiting story ended, and forgets it.
    void closeStory(const char* outcome);
    void didAdsSdkInitialized(engine::Object* answer);
    void checkedVideoAdsLoaded(engine::Object* answer);
    void interstitialLoaded(engine::Object* answer);

    void appVersionReceived(engine::Object* answer);
    void connectToNativeFacebook(engine::Object* answer) { takeToken(answer, true); }
    void disconnectedFromNativeFacebook(engine::Object*) { finishLogin(Code::Disconnected, nullptr, nullptr); }
    void facebookTokenUpdateCallback(engine::Object* answer) { takeToken(answer, false); }
    void publishPermissionsVerified(engine::Object* answer);
    void publishPermissionsReceived(engine::Object* answer);
    void userLikeChecked(engine::Object* answer);
    void facebookFriendsReceived(engine::Object* answer);
    void facebookInvitableFriendsReceived(engine::Object* answer);
    void sendGiftsCallbackReceived(engine::Object* answer);
    void inviteCallbackReceived(engine::Object* answer);
    void sendSCNGraphActionCallbackReceived(engine::Object* answer);
    void shareWithFacebookCallbackReceived(engine::Object* answer) { readAnswer(answer); }
    void rateUsPopupClosed(engine::Object* answer);

    bool authorizedForPublish = false;
    bool connecting = false;
    Caller<Code> simpleAction;  // permissions and the like
    Caller<Code> invite;
    Caller<Code, String*, String*> complete;
    Caller<Code, engine::Array*> friends;
    Caller<Code, engine::Array*> invitableFriends;
    Caller<Code, engine::Array*> fullList;
    Caller<Code, String*, engine::Array*> gifts;
    StrongPointer<engine::Array> pendingActions;
    StrongPointer<engine::Array> fullListBuffer;
    StrongPointer<String> rateUsSource;

    StrongPointer<engine::Dictionary> pendingPublish;  // the story on its way; once sent, only its name
    std::string realCouponName;                        // the story's own name, while the server knows it by another
    int awaitedCoupons = 0;                            // of the server
    Caller<bool> adsCheck;
    Caller<bool, bool, String*, String*, String*, String*, String*> ads;
    bool isInterstitialAd = false;
    StrongPointer<engine::Array> pausedTargets;  // what stands still during an advertisement
    StrongPointer<BackgroundMusic::Channel> silentChannel;
};
