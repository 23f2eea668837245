// The end of the special bonus: what the player has won, and perhaps a second spin.

#include "Classes/App/IocContainer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusPopupLayer.h"
#include "Classes/Features/SpecialBonus/SpecialBonusUtils.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Files/FilesManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/DynamicAdService.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Server/AdRewards.h"
#include "Classes/Server/Analytics/VizidTracking.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Files/FileUtils.h"

using engine::String;
using Popup = SpecialBonusPopupLayer;

namespace {

void play(const char* sound, float volume = 1) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound, volume);
}

void run(engine::Node* node, const char* timeline) {
    CCBUtils::runTimeline(node, String::create(timeline), false);
}

// The policy lives on the stack, so it is only lent for the length of the call.
std::string shortened(double value) {
    const String policy("SpeedBonusShort");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy)->getText();
}

// Null when the player has no loyalty status.
const LoyaltyStatus* status() {
    return locator()->getGamesModel()->getGamesBundle()->getLoyaltyStatusForActivePlayer();
}

DynamicAdService* ads() {
    return locator()->getDynamicAdService();
}

}  // namespace

// ---- The wheel stands

void Popup::spinningFinished() {
    // Sound and sector animation start at once; the reward follows after three seconds, unless a
    // multiplier slot is there.
    constexpr float secondsBeforeReward = 3;
    play("SB_wheel_spin_finished.wav");
    show(getWheelSectorAnimationCCB(), hasWinningSector);
    run(getWheelSectorAnimationCCB(), "WinSectorAnimation");
    // With a slot, the extra multiplier isn't settled yet, so multiplierSlotDidFinishSpin calls
    // celebrateSpin instead, with a shorter wait of two seconds.
    if (!getMultiplierSlot())  // else that goes on
        celebrateSpin(secondsBeforeReward);
}

void Popup::multiplierSlotDidFinishSpin() {
    constexpr float secondsBeforeReward = 2;
    celebrateSpin(secondsBeforeReward);
}

// The labels are filled before the wait, so they are ready when showRewardAnimation brings them to
// view.
void Popup::celebrateSpin(float secondsBeforeReward) {
    setResultLabelValues();
    scheduleOnce(&Popup::showRewardAnimation, secondsBeforeReward);
    run(getHeaderLightningCCBFile(), "2_flashes");
    play("SB_electric.wav");
}

/// That of the extra reel, and the one that was bought.
long long Popup::getExtraMultiplier() {
    // Each factor counts as at least 1, so one that was never set leaves the prize alone: a reel
    // of 0 and a bought 3 give 3, while 2 and 3 give 6.
    return std::max(getLotteryMultiplier(), 1) * std::max(multiplier, 1LL);
}

// A missing status counts as 0 per cent and so as no.
bool Popup::isLoyaltyFreeBonuses() {
    return SpecialBonusUtils::getStatusPercentage() > 0;
}

void Popup::setResultLabelValues() {
    setText(getSummaryWinFormatLabel(), shortened(static_cast<double>(getLotteryWinValue())));
    const bool hasRankStatus = locator()->getGamesModel()->getGamesBundle()->findCurrentRankStatus();
    // In the second economy a missing rank status shows as "0". The test has to stand here,
    // because describeLevelMultiplier would fall back to 1.
    const std::string levelMultiplier = !EconomyProfileUtils::isEconomyVersionGen2()
                                            ? shortened(static_cast<double>(SpecialBonusUtils::getRankMultiplier()))
                                            : (hasRankStatus ? SpecialBonusUtils::describeLevelMultiplier() : "0");
    setText(getSummaryLevelMultiplierFormatLabel(), levelMultiplier);
    // The same limit of 2 picks the "Extra" timelines in showRewardAnimation; below it the label
    // keeps its old text.
    if (getExtraMultiplier() >= 2)
        setText(getSummaryExtraMultiplierFormatLabel(), shortened(static_cast<double>(getExtraMultiplier())));
    if (getSummaryLoyaltyBonusFormatLabel())
        showLoyaltyBonus();
}

void Popup::showLoyaltyBonus() {
    setText(getSummaryLoyaltyBonusFormatLabel(), shortened(SpecialBonusUtils::getStatusPercentage()) + "%");
    if (status())
        setText(getSummaryLoyaltyBonusDescFormatLabel(), status()->getLocalizedName()->getText() + " BONUS");
    LoyaltyStatusUtils::updateSpriteWithStatusForType(getSummaryLoyaltyCardSprite(), status(), true,
                                                      LoyaltyStatusUtils::Card::SpeedBonusSummary);
}

// Handed to IncreaseNumberBy in showRewardAnimation, to write the running total in full instead of
// shortened.
String* Popup::formatTotalWin(double value) {
    const String policy("SpeedBonusWinsFull");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void Popup::showRewardAnimation(float) {
    constexpr double countingTime = 4.5;
    // The row tells whether a loyalty bonus counts, the column whether an extra multiplier does.
    // The second economy with 10 per cent and an extra multiplier of 1 takes [1][0], "Show Loyalty
    // Bonus Timeline".
    static constexpr const char* timelines[2][2] = {
        {"Show Timeline", "Show Extra Timeline"}, {"Show Loyalty Bonus Timeline", "Show Extra Loyalty Bonus Timeline"}};
    const bool isNew = EconomyProfileUtils::isEconomyVersionGen2();
    if (getCollectBtn())
        getCollectBtn()->setTouchEnabled(true);
    show(getRewardAnimationCCB(), true);
    // Only the first economy works out its total here: a win of 1000 with a rank multiplier of 3
    // and an extra one of 2 makes 6000. In the second, the total that is already set stays. Either
    // way it must be final before the counting below reads it.
    if (!isNew)
        setTotalWin(
            static_cast<double>(getLotteryWinValue() * SpecialBonusUtils::getRankMultiplier() * getExtraMultiplier()));
    run(getRewardAnimationCCB(), timelines[isNew && isLoyaltyFreeBonuses()][getExtraMultiplier() >= 2]);
    if (auto* label = getSummaryTotalWinBMFontLabel())
        label->runAction(IncreaseNumberBy::create(getTotalWin(), countingTime, 0, this, &Popup::formatTotalWin));
    // The channel that carried the music now plays the counting sound, which collectClicked or
    // dismissAndUpdate stops.
    getBackgroundMusicChannel()->stop();
    getBackgroundMusicChannel()->play("SB_counter_coins.mp3");
    play("SB_winning_number.mp3");
}

// ---- The coins

void Popup::collectClicked(engine::Object*) {
    constexpr float volume = 1.2f;
    // Off before anything else, so that a second tap can't collect and track the same prize again.
    if (getCollectBtn())
        getCollectBtn()->setTouchEnabled(false);
    // The two multipliers are tracked apart, with the same lower limit of 1 as in
    // getExtraMultiplier.
    SpeedBonusTracking::trackSpeedBonusEvent(getLotteryWinValue(), std::max(getLotteryMultiplier(), 1),
                                             std::max(multiplier, 1LL));
    play("SB_collect.wav", volume);
    animateCoins();
    // Without a message for an extra spin, or when getHasQuellarSpinBonus says yes, the popup
    // closes right away. Otherwise it stays open, hides the reward and makes the offer.
    if (!ads()->getSpecialBonusExtraSpinMessage() || getHasQuellarSpinBonus())
        return dismissAndUpdate();
    if (getRewardAnimationCCB())
        getRewardAnimationCCB()->stopAllActions();
    show(getRewardAnimationCCB(), false);
    getBackgroundMusicChannel()->stop();
    // The offer waits until the coins have landed. The time left may be below zero when they
    // already have, hence the lower limit.
    scheduleOnce(&Popup::offerSpinAgain, std::max(CollectedCoinsAnimationLayer::animatingTimeLeft(), 0.0));
}

void Popup::offerSpinAgain(float) {
    // The offer is shown before the question whether a video is available; if the answer is no,
    // hasInterstitialAd closes the popup again.
    showSpinAgain();
    locator()->getSocialService()->checkVideoAds(false, this, &Popup::hasInterstitialAd);
}

void Popup::animateCoins() {
    SpecialBonusUtils::collectPrize(getCollectBtn(), getTotalWin());
}

// Pays out like collectClicked, but closes without offering a second spin.
void Popup::facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) {
    animateCoins();
    dismissAndUpdate();
}

void Popup::dismissAndUpdate() {
    // The exchange sets the flag and returns its old value. The first call gets false and goes on,
    // and later ones stop here, so the delegate is told once although several callbacks can end in
    // this method.
    if (std::exchange(isDismissing, true))
        return;
    getBackgroundMusicChannel()->stop();
    delegate.answer(&SpeedBonusPopupLayerDelegate::speedBonusCloseClicked);
}

// ---- A second spin for an advertisement

/// The player may have begun to watch before the answer came.
void Popup::hasInterstitialAd(bool available) {
    if (!available && getSpecialBonusAdLayer() && getSpecialBonusAdLayer()->isVisible())
        dismissAndUpdate();
}

void Popup::showSpinAgain() {
    auto* message = ads()->getSpecialBonusExtraSpinMessage();
    const auto* file =
        message ? locator()->getFilesManager()->getDynamicPopupImagePath(message->getTemplatePath()) : nullptr;
    // The offer is dropped when the popup is already closing, when the message or its image path
    // is missing, or when the image isn't on the disk. If it is already closing, the extra call
    // does no harm.
    if (isDismissing || !file || !engine::FileUtils::sharedFileUtils()->isFileExist(file->getText()))
        return dismissAndUpdate();
    settle(this);
    // A layer from an earlier offer is shown again instead of being built twice.
    if (getSpecialBonusAdLayer())
        return show(getSpecialBonusAdLayer(), true);
    auto* layer = SpecialBonusAdLayer::create(message, this);
    if (!layer)
        return dismissAndUpdate();
    setSpecialBonusAdLayer(layer);
    // The position has to mean the layer's middle, so that half the content size centres it.
    layer->setIgnoreAnchorPointForPosition(false);
    layer->setAnchorPoint(0.5f, 0.5f);
    layer->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    layer->setScale(1);
    addChild(layer);
    // Without that button the player couldn't decline, so the offer closes itself. This comes
    // after the layer is stored, because didCloseSpecialBonusAd hides it through the getter.
    if (!layer->getCloseAdBtn())  // the message's pack hasn't arrived
        didCloseSpecialBonusAd(nullptr);
}

void Popup::didPlaySpecialBonusAd(engine::Object*) {
    const auto* message = ads()->getSpecialBonusExtraSpinMessage();
    const auto* data = message ? message->getData() : nullptr;
    locator()->getSocialService()->loadVideoAds(false, data ? data->getInternalToken() : nullptr, this,
                                                &Popup::didShowVideoAd);
    getBackgroundMusicChannel()->stop();
    // Hiding it also makes hasInterstitialAd ignore a late no, since that closes the popup only
    // while this layer is visible.
    show(getSpecialBonusAdLayer(), false);
}

void Popup::didCloseSpecialBonusAd(engine::Object*) {
    show(getSpecialBonusAdLayer(), false);
    dismissAndUpdate();
}

void Popup::didShowVideoAd(bool shown, bool, String*, String*, String*, String* start, String* end) {
    // The message is fetched anew, as it may have gone while the video ran; without its data there
    // is nothing to settle and the popup closes.
    const auto* message = ads()->getSpecialBonusExtraSpinMessage();
    const auto* data = message ? message->getData() : nullptr;
    if (!shown || !data)
        return dismissAndUpdate();
    VizidTracking::AdMonetization::trackMonetizationTimeEvent("Completed", message, start, end);
    // The second spin isn't granted yet: videoAdCallback gets the answer and decides.
    AdRewards::shared()->settle(data, DELEGATE(this, videoAdCallback));
}

void Popup::videoAdCallback(SettleBonusResult* result) {
    ads()->setSpecialBonusExtraSpinMessage(nullptr);  // he has watched: a spin that isn't settled now comes later
    if (!result || !result->isSuccess())
        return dismissAndUpdate();
    // Set before the delegate is called, so that it already holds when the next spin is prepared.
    // On this path the popup doesn't dismiss itself; that is left to the opener.
    ads()->setIsRewardedByAdvertisement(true);
    if (auto* opener = getDelegate())
        opener->speedBonusPlayAgain();
}
