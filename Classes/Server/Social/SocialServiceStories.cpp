/*
 * Turns a win or a gift into a feed story. The share methods choose name, caption and picture, and
 * shareCoupon stores them and asks the server for a coupon. publishCouponSelector then builds a
 * link from that coupon and sends the story to the Java layer, and gameCouponShared hears how it
 * went. Between these steps pendingPublish, realCouponName and awaitedCoupons hold the state,
 * which also tells a current story from a replaced one.
 */
#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Games/GeneralConfiguration.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/TargetAppUtils.h"
#include "Classes/Utils/Device/NDKHelper.h"
#include "Classes/Utils/Text/AbstractJsonParser.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Classes/Utils/Text/TextUtils.h"
#include "Engine/Base/TextFormat.h"

// The feed stories.

using engine::Dictionary;
using engine::String;

static constexpr std::string_view jackpotStory = "InGameJackpotPublish";

static const ZuvPlayer* activePlayer() {
    return locator()->getActivePlayerService()->getActivePlayer();
}

// Empty both when there are no configurations yet and when the key is missing; getPublishImagePath
// relies on this to try its next source.
static std::string configured(const char* key) {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    return configurations ? textOf(configurations->getString(key, nullptr)) : std::string();
}

/// The story's text, or null.
static const String* captionOf(const std::string& story) {
    return locator()->getLocalizer()->getString((story + "_PublishCaption").c_str());
}

/// The story's text with the player's name and more values.
template <class... Values>
static std::string filledCaption(const std::string& story, const Values&... values) {
    // The first name fills the first placeholder, so the values passed in start at the second.
    const auto* player = activePlayer();
    return engine::formatText(textOf(captionOf(story)), player ? player->getFirstName() : nullptr, values...);
}

static const String* separated(long long value) {
    return StringUtils::formatAmount(value);
}

// ---- What there is to tell

void SocialService::shareCouponCollectedCoupon(SocialServiceCollectedCouponType type) {
    // Indexed by the enumerator's value, so the order must follow
    // SocialServiceCollectedCouponType: LevelUpGift is 1 and picks the second name. A new
    // enumerator needs a name here as well.
    static constexpr const char* names[] = {"CoinGiftCollectPublish", "LevelUpGiftCollectPublish",
                                            "FreeSpinGiftCollectPublish"};
    const std::string name = names[static_cast<int>(type)];
    shareCoupon(name, filledCaption(name), getPublishImagePath(name));
}

void SocialService::shareFreeRoundsCoupon() {
    const std::string name = "ShareFreeRounds";
    shareCoupon(name, filledCaption(name), getPublishImagePath(name));
}

void SocialService::shareTournamentsWin(long long prize, long long place) {
    const std::string name = "TournamentWinPublish";
    // The caption takes the place before the prize, the reverse of the parameters.
    shareCoupon(name, filledCaption(name, separated(place), separated(prize)), getPublishImagePath(name));
}

void SocialService::shareGameCoupon(const char* name, long long value) {
    if (captionOf(name))
        shareCoupon(name, filledCaption(name, separated(value)), getPublishImagePath(name));
}

void SocialService::shareDailyBonus(long long value) {
    const auto* gameData = activePlayer() ? activePlayer()->getGameData() : nullptr;
    const int visits = gameData ? gameData->getSequencedVisitsCounter() : 0;
    // Only a count of exactly 1 gets the first day's story, whose text has no number of visits.
    // Without game data the count is 0 and the general story is used.
    if (visits == 1)
        return shareGameCoupon("DailyBonusCollectedPublishFirstDay", value);
    const std::string name = "DailyBonusCollectedPublish";
    shareCoupon(name, filledCaption(name, visits, separated(value)), getPublishImagePath(name));
}

void SocialService::shareLevelUpCoupon(int rank, long long reward) {
    constexpr int lastRankWithPicture = 2999;
    const std::string name = "LevelUpPublish";
    std::string picture = configured("MobileLevelUpPublishGenericImagePath");
    // Rank 2999 still gets a picture of its own, with its digits put in for RANK; from 3000 on the
    // generic one stays.
    if (rank <= lastRankWithPicture) {
        const String path(configured("MobileLevelUpPublishImagePath")), digits(std::to_string(rank));
        picture = TextUtils::replaceTextValue(&path, "RANK", &digits)->getText();
    }
    shareCoupon(name, filledCaption(name, separated(rank), separated(reward)), picture);
}

std::string SocialService::getPublishImagePath(const std::string& name) {
    // An empty setting counts as missing: the mobile path is tried first, then the general one,
    // then the built-in pattern.
    std::string path = configured("MobilePublishImagePath");
    if (path.empty())
        path = configured("PublishImagePath");
    if (path.empty())
        path = "/images/1200x630/publishes/{FILENAME}.jpg";
    const String pattern(path), fileName(name);
    return TextUtils::replaceTextValue(&pattern, "FILENAME", &fileName)->getText();
}

// ---- From the coupon to the feed

/// The jackpots of most games share one coupon.
static std::string couponOf(const std::string& story) {
    // Works on parts of the name: "XInGameJackpotPublish" becomes "InGameJackpotPublish", the two
    // names below keep their own coupon, and a story such as "LevelUpPublish" passes unchanged.
    const auto tells = [&](std::string_view part) { return story.find(part) != std::string::npos; };
    const bool hasOwn = tells("durorerezudoreInGameJackpotPublish") || tells("zaduruzeduvevInGameJackpotPublish");
    return tells(jackpotStory) && !hasOwn ? std::string(jackpotStory) : story;
}

void SocialService::shareCoupon(const std::string& name, const std::string& caption, const std::string& imagePath) {
    if (!handleIfUserIsConnectedToFacebook())
        return;
    // Must come before pendingPublish is overwritten, so that the story being replaced is still
    // reported. The connection is checked earlier, so a player who isn't connected leaves a
    // waiting story untouched.
    closeStory("Feed-Cancel");
    TextFields story;
    story.add("caption", caption);
    story.add("picture", IocContainer::currentGeneralConfiguration()->getMediaAssetsUrl()->getText() + imagePath);
    pendingPublish = static_cast<Dictionary*>(story);
    realCouponName = name;
    ++awaitedCoupons;
    const String coupon(couponOf(name));
    locator()->getRemoteEngineServices()->getPublishCouponService()->publishCoupon(
        &coupon, DELEGATE(this, publishCouponSelector));
}

// Both texts take the limit of repetitions first and the reward, as a whole number, second.
static std::string titleOf(const GameCoupon* coupon) {
    const char* key = coupon->isFreeRoundsRewardType()  ? "PublishTitle_FreeRounds"
                      : coupon->isFreeCoinsRewardType() ? "PublishTitle_FreeCoins"
                                                        : "";
    return engine::formatText(textOf(locator()->getLocalizer()->getString(key)), coupon->getRepetitionsLimit(),
                              separated(static_cast<long long>(coupon->getRewardValue())));
}

void SocialService::publishCouponSelector(PublishCouponResult* result) {
    // Answers are counted, not matched to their stories. With two requests under way the first
    // answer lowers the count to 1 and is dropped; the second brings it to 0 and goes with the
    // newer story in pendingPublish. This needs one answer for every request, failed ones
    // included.
    if (--awaitedCoupons > 0)  // of a story that another one has replaced
        return;
    const auto* configuration = IocContainer::currentGeneralConfiguration();
    const auto* published = result ? result->getGameCouponPublish() : nullptr;
    const auto* coupon = published ? published->getGameCoupon() : nullptr;
    // The story then stays in pendingPublish unsent, and the next shareCoupon closes it as
    // cancelled.
    if (!coupon || configuration->getFBShareDisabled())
        return;
    // A shared jackpot coupon comes back under the common name. The name asked for replaces it, so
    // that the link and the tracking still tell which game the story is about.
    const std::string asked = std::exchange(realCouponName, {});
    std::string name = textOf(coupon->getName());
    if (name.find(jackpotStory) != std::string::npos)
        name = asked;

    // The c_str() pointers belong to temporaries that live only until this statement ends, so the
    // values can't be gathered in pointers beforehand.
    auto* link = String::createWithFormat(
        "%s?adref=%s_Story_%s&mvp_coupon_id=%lld&mvp_coupon_publisher=%lld&mvp_coupon_guid=%s",
        configuration->getStoryPageUrl()->getCString(), textOf(configuration->getSCNAppUniqueKey()).c_str(),
        name.c_str(), published->getCouponId(), published->getUserId(), textOf(published->getGuid()).c_str());
    auto* description = String::create(TargetAppUtils::shareGameEventMessage);
    TextFields story(pendingPublish);
    story.add("title", titleOf(coupon));
    story.add("url", link);
    story.add("descr", description);
    // This way carries only link and description, without title, caption or picture. Both ways use
    // the same answer name and end in gameCouponShared.
    if (configuration->getFBAutoShareDeprecated())
        shareLink(link, description, "shareGameEvent", &SocialService::gameCouponShared);
    else
        ask("shareGameEvent", &SocialService::gameCouponShared, story);
    // Even without a name a dictionary has to stay here, because gameCouponShared takes null to
    // mean that no story waits.
    pendingPublish = Dictionary::create();
    if (!name.empty())
        pendingPublish->setObject(String::create(name), "couponName");
}

void SocialService::gameCouponShared(engine::Object* answer) {
    // If A was sent and B is then shared, B has already closed A as cancelled and raised the count
    // to 1. A's late answer stops here and can't close B.
    if (!pendingPublish || awaitedCoupons > 0)  // then it is about a story that another one has replaced
        return;
    const auto* json = readAnswer(answer);
    const int success = AbstractJsonParser::getInt(json, "success");
    // Any value other than 0 and 1 gives no outcome: the story is forgotten without an event.
    closeStory(success == 0 ? "Feed-Cancel" : success == 1 ? "Feed-Success" : nullptr);
}

void SocialService::closeStory(const char* outcome) {
    // Emptied first, so the story is gone whether or not it gets tracked, and a second call does
    // nothing. The name is set only on sending; a story replaced before that is tracked without
    // one.
    const auto story = std::exchange(pendingPublish, nullptr);
    if (story && outcome)
        locator()->getGATracker()->trackEvent("Facebook", outcome, textOf(story->get<String>("couponName")).c_str());
}
