// The end of the daily bonus: what the reels gave, what multiplies it, and what the player gets.

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"
#include "Classes/Model/DisplayPolicyUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/LoyaltyStatus.h"
#include "Classes/Model/Player/LoyaltyStatusUtils.h"
#include "Classes/Model/Player/RankStatus.h"
#include "Classes/Model/Results/CallResults.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::Sequence;
using engine::String;
using Popup = DailyBonusPopupLayer;

namespace {

// Seconds from the start of a quick summary to endQuickDissmissBonusPopup. It must stay longer
// than the 0.7 s count in summaryPopupIsShown, or the total would be cut off before it is
// complete.
constexpr float quickEnd = 1.5f;

const GamesBundle* bundle() {
    return locator()->getGamesModel()->getGamesBundle();
}

const LoyaltyStatus* status() {
    return bundle()->getLoyaltyStatusForActivePlayer();
}

void play(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

}  // namespace

// ---- Counting

String* Popup::getFormatStringForValue(double value) {
    const String policy("DailyBonusShort");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

// The new economy's total goes through this policy, both while counting and when written at once;
// the old economy's total uses getFormatStringForValue.
String* Popup::getFormatStringForTotalWinValue(double value) {
    const String policy("DailyBonusWinFull");
    return DisplayPolicyUtils::formatStringFromNumberByDisplayPolicyName(value, &policy);
}

void Popup::animateWinLabel(double value, float duration, float delay) {
    if (winLabel)
        winLabel->runAction(
            Sequence::create({engine::DelayTime::create(delay),
                              IncreaseNumberBy::create(value, duration, 0, this, &Popup::getFormatStringForValue)}));
}

// The target is read from getTotalWin() when the action is created, not when it starts to run, so
// the total must be set before this call.
IncreaseNumberBy* Popup::getAmountLabelAction() {
    constexpr double seconds = 2.8;
    return IncreaseNumberBy::create(getTotalWin(), seconds, 0, this, &Popup::getFormatStringForTotalWinValue);
}

/// Without fractions.
double Popup::getWin() const {
    // The fraction goes before anything is multiplied: 12.9 with tier 2 and day 3 gives 12 * 2 * 3
    // = 72, not 77. Without a winning lottery the win is 0.
    return getWinningLottery() ? std::trunc(getWinningLottery()->getRewardValue()) : 0;
}

void Popup::summaryPopupIsShown() {
    for (auto& icon : winningIcons)
        if (icon)
            icon->stopAllActions();
    // Only the old economy counts here. In the new one presentSummary has already filled the label
    // or started its count, and a second action would write to the same label.
    if (!isNewEconomy() && summaryTotalWinLabel)
        summaryTotalWinLabel->runAction(
            IncreaseNumberBy::create(getTotalWin(), quickDismiss ? 0.7 : 1, 0, this, &Popup::getFormatStringForValue));
}

// ---- The old economy: the tier and the day multiply the win

void Popup::showSummaryPopup() {
    constexpr float growingTime = 0.45f;
    summaryShown = true;
    // Without a loyalty status the multiplier is 0, and so is the total. Otherwise a win of 500
    // with tier 2 and day 3 makes 3000.
    const int tierMultiplier = status() ? status()->getDailyBonusMultiplier() : 0;
    setTotalWin(getWin() * tierMultiplier * getCurrentDayMultiplier());
    setText(getSummaryWinLabel(), getFormatStringForValue(getWin())->getText());
    setText(getSummaryDayMultLabel(), std::to_string(getCurrentDayMultiplier()));
    setText(getSummaryLevelMultLabel(), "x" + std::to_string(tierMultiplier));
    LoyaltyStatusUtils::uppdateSpriteWithStatus(getSummaryStatusStarSprite(), status(), true);
    // The count in summaryPopupIsShown begins later, so the label shows zero until then instead of
    // its previous text.
    if (summaryTotalWinLabel)
        summaryTotalWinLabel->setString(getFormatStringForValue(0)->getCString());
    show(getCloseMenuBtn(), false);

    auto* summary = getSummaryNode();
    show(summary, true);
    // The quick way has no growing, leaves the music alone and plays no sound. The node gets its
    // full scale directly, the count starts at once, and the timer leads on while the collect
    // button is disabled.
    if (quickDismiss) {
        if (getCollectBtn())
            getCollectBtn()->setEnabled(false);
        if (summary)
            summary->setScale(1);
        summaryPopupIsShown();
        return scheduleOnce(&Popup::endQuickDissmissBonusPopup, quickEnd);
    }
    if (summary) {
        summary->setScale(0);
        // The backOut easing carries the node a little past full size before it settles at 1. The
        // callback is last in the sequence, so the total starts counting only after the 0.45 s of
        // growing.
        summary->runAction(Sequence::create(
            {engine::Ease::create(engine::ScaleTo::create(growingTime, 1), engine::easing::backOut, 1.70158f),
             engine::CallFunction::create(this, &Popup::summaryPopupIsShown)}));
    }
    stopMusic();
    play("DB_congr_popup.wav");
}

// ---- The new economy: the server has multiplied

void Popup::showSummaryAfterPause(float) {
    showSummary(quickDismiss ? SummaryPresentation::FadeIn : SummaryPresentation::Sparkles);
}

// The order matters: initSummary sets the total that presentSummary writes or counts to, and the
// summary type has to be stored before it is read back for the call.
void Popup::showSummary(SummaryPresentation presentation) {
    summaryShown = true;
    initSummary();
    // The limit of 1 matches the truncation in initSummary: 0.6 percent would read "0%", so it
    // gets the regular summary.
    const bool isLoyalty = status() && status()->getFreeBonusesPercentage() >= 1;
    setCurrentSummaryType(isLoyalty ? SummaryType::Loyalty : SummaryType::Regular);
    show(getCloseMenuBtn(), false);
    setPayTableVisible(false);
    presentSummary(getCurrentSummaryType(), presentation);
    summaryPopupIsShown();
    if (quickDismiss)
        scheduleOnce(&Popup::endQuickDissmissBonusPopup, quickEnd);
}

void Popup::initSummary() {
    setText(getSummaryWinLabel(), getFormatStringForValue(getWin())->getText());
    setText(getSummaryDayMultLabel(), getFormatStringForValue(getCurrentDayMultiplier())->getText());
    const auto* rank = bundle()->findCurrentRankStatus();
    setText(getSummaryLevelMultLabel(),
            rank ? StringUtils::formatThousandSeparatorWith(rank->getDepositMultiplier(), 1)->getText() : "0");
    const double percentage = status() ? std::trunc(status()->getFreeBonusesPercentage()) : 0;
    setText(getSummaryStatusBonusPercLabel(),
            (percentage >= 1 ? getFormatStringForValue(percentage)->getText() : "0") + "%");
    // Without a status the label keeps the text it had.
    if (status())
        setText(getSummaryStatusBonusDescLabel(),
                StringUtils::uppercaseString(status()->getLocalizedName())->getText() + " BONUS");
    LoyaltyStatusUtils::updateSpriteWithStatusForType(getSummaryStatusStarSprite(), status(), true,
                                                      LoyaltyStatusUtils::Card::DailyBonus);
    // The total is taken from the result as it is; the multipliers above are only displayed and
    // not applied again. Without a result it is 0.
    setTotalWin(dailyBonusResult ? dailyBonusResult->getGameLotteryCallback()->getActualRewardValue() : 0);
}

void Popup::presentSummary(SummaryType type, SummaryPresentation presentation) {
    constexpr float countingDelay = 0.5f;
    if (type == SummaryType::None || presentation == SummaryPresentation::None)
        return;
    const bool sparkles = presentation == SummaryPresentation::Sparkles;
    const bool loyalty = type == SummaryType::Loyalty;
    setCurrentSummaryPresentationType(presentation);
    show(getSummaryNode(), true);
    // The two flags serve as indexes, false as 0 and true as 1: loyalty without sparkles is
    // timelines[1][0], "Show Loyalty Timeline".
    static constexpr const char* timelines[2][2] = {{"Show Timeline", "Show Sparkles Timeline"},
                                                    {"Show Loyalty Timeline", "Show Loyalty Sparkles Timeline"}};
    if (getNSummaryContentNode())
        CCBUtils::runTimeline(getNSummaryContentNode(), String::create(timelines[loyalty][sparkles]), false);
    // FadeIn ends here with the full total written at once, so no count, music stop or sound
    // follows.
    if (!sparkles) {
        if (summaryTotalWinLabel)
            summaryTotalWinLabel->setString(getFormatStringForTotalWinValue(getTotalWin())->getCString());
        return;
    }
    // With the 0.5 s delay and the 2.8 s count, the full total stands 3.3 s after this line.
    if (summaryTotalWinLabel)
        summaryTotalWinLabel->runAction(
            Sequence::create({engine::DelayTime::create(countingDelay), getAmountLabelAction()}));
    if (!quickDismiss) {
        stopMusic();
        play("DB_congr_popup.wav");
    }
    // All the sounds are requested now, each with its own delay: four up to 2 s for loyalty, three
    // up to 2.1 s otherwise.
    for (const float delay : loyalty ? std::vector<float>{0.5f, 1, 1.5f, 2} : std::vector<float>{0.5f, 1.3f, 2.1f})
        locator()->getAudioEngine()->playSoundEffectGroup("DB_sparkle_animation.wav", 1, 1, false, delay,
                                                          "DAILY_SUMMARY_SPARKLES");
}

// There is one hiding timeline for each summary type, whichever presentation showed it.
void Popup::hideSummary(SummaryType type) {
    if (type != SummaryType::None && getNSummaryContentNode())
        CCBUtils::runTimeline(getNSummaryContentNode(),
                              String::create(type == SummaryType::Loyalty ? "Hide Loyalty Timeline" : "Hide Timeline"),
                              false);
}
