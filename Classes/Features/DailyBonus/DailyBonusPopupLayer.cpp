/*
 * Runs the popup of the daily bonus from its configuration to the payout. A click or a timer
 * starts the machine and the request together; the reels may brake once the shortest spin is over
 * and a winning option has arrived, whichever comes later. When the machine's show ends,
 * roundFinished leads to the summary, and collecting or quick leaving ends the popup. The answer
 * is kept in dailyBonusResult, and the active player is updated from it when the popup leaves the
 * queue. bonusState tells the handlers how far the round has come, as clicks, timers and the
 * answer can arrive in different orders.
 */
#include "Classes/Features/DailyBonus/DailyBonusPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/EconomyProfileUtils.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Messages/EventMessagesRelay.h"
#include "Classes/Model/Parsers/DynamicBonusesParser.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameData.h"
#include "Classes/Model/Rounds/BonusResults.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/GATracker.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/BonusServices.h"
#include "Classes/Server/LobbyEngine.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Device/DeviceManager.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/FitLabelWidthWrapper.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;
using Popup = DailyBonusPopupLayer;

namespace {

// Compared character by character with the keys in the configuration, so it has to stay exactly as
// it is spelled here.
constexpr std::string_view bonusKey = "DailyBounsLoginClasicSlot";

void play(const char* sound) {
    locator()->getAudioEngine()->playSoundEffectGroup(sound);
}

void track(const char* action, const char* label = nullptr) {
    locator()->getGATracker()->trackEvent("Daily Bonus", action, label);
}

}  // namespace

Popup::DailyBonusPopupLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

bool Popup::init(DailyBonusPopupLayerDelegate* newDelegate) {
    if (!init(engine::Array::create({String::create("Popups"), String::create("DailyBonus")})))
        return false;
    delegate = newDelegate;
    setShouldListenToSwipeGesture(true);
    parseInitialBonusConfiguration();
    return true;
}

bool Popup::isNewEconomy() {
    return EconomyProfileUtils::isEconomyVersionGen2();
}

// ---- The days

/// "1=2;2=3": the first day doubles, the second one trebles.
void Popup::readDays(const String* multipliers) {
    // Items may come in another order, as each is inserted at its place among those already read.
    // "2=3;1=2" first gives {3}, since position 1 is clamped to the size 0, and then {2, 3}. A
    // repeated day is inserted before the earlier one instead of replacing it. Items without
    // exactly two parts are skipped.
    for (const auto* item : StringUtils::splitString(multipliers, ';')->all<String>()) {
        const auto parts = StringUtils::splitString(item, '=')->all<String>();
        if (parts.size() != 2)
            continue;
        const int position = std::clamp(parts[0]->intValue() - 1, 0, static_cast<int>(days.size()));
        days.insert(days.begin() + position, parts[1]->intValue());
    }
}

void Popup::parseInitialBonusConfiguration() {
    const auto* configurations = locator()->getGamesModel()->getGamesBundle()->getGameConfigurationsBundle();
    const auto* text = configurations ? configurations->getString("DynamicBonusConfiguration", nullptr) : nullptr;
    // Without a configuration the days stay empty and dailyBonus stays null, so the code that uses
    // either has to cope with that.
    if (StringUtils::isStringEmpty(text))
        return;
    if (const auto* bonuses = DynamicBonusConfigurationParser::parse(text))
        for (const auto* bonus : bonuses->all<DynamicBonusConfiguration>())
            if (bonus->getIsActive() && bonus->getKey() && bonus->getKey()->getText() == bonusKey &&
                bonus->getMultipliers())
                readDays(bonus->getMultipliers());

    dailyBonus = locator()->getActivePlayerService()->findDailyBonus();
    if (dailyBonus) {
        setCurrentDayMultiplier(dailyBonus->getMultiplier());
        // The position in the row is found by the multiplier, not by the sequence counter. When
        // several days share a multiplier, the last one wins: with {2, 3, 5, 5} and a multiplier
        // of 5 the index becomes 3. Without a match it stays 0.
        for (int day = 0; day < static_cast<int>(days.size()); ++day)
            if (days[day] == getCurrentDayMultiplier())
                setCurrentDayIndex(day);
        track("Daily Bonus Open", ("Day " + std::to_string(dailyBonus->getSequenceCounter())).c_str());
    }
    // The last day is its own successor. With {2, 3, 4} an index of 1 gives 4, and so does an
    // index of 2.
    if (!days.empty())
        setNextDayMultiplier(days[std::min<std::size_t>(getCurrentDayIndex() + 1, days.size() - 1)]);
}

// ---- The GUI

engine::Menu* Popup::lazyCloseMenu() const {
    return NodeUtils::getLayoutNode<engine::Menu>("CloseMenu", getConfiguration(), getMainNode(), "MainNode");
}

void Popup::createGUI() {
    constexpr float backgroundScaleWithInset = 1.2f;
    GUIConfigurablePopupLayer::createGUI();
    // Has to come before updateGUI, which reloads the reels through slotMachineLayer without
    // checking it.
    createSlotMachine();
    connect(getSpinBtn(), &Popup::spinClicked);
    connect(getPayTableBtn(), &Popup::payTableClicked);
    connect(getBackBtn(), &Popup::backClicked);
    connect(getCollectBtn(), &Popup::collectClicked);
    connect(getCloseMenuBtn(), &Popup::closeBonusClicked);
    createShareCheckBox();
    configureMotivationLabel();
    const auto fitted = [](engine::Label* label) { return label ? FitLabelWidthWrapper::create(label, 0) : nullptr; };
    winLabel = fitted(getWinLabel());
    summaryTotalWinLabel = fitted(getSummaryTotalWinLabel());

    // Both layouts get their localized strings; the old one does it inside fitOldLayout, before
    // its labels are adjusted.
    if (!isNewEconomy())
        return fitOldLayout();
    if (locator()->getDeviceManager()->getDeviceInset() && getBackgroundNode())
        getBackgroundNode()->setScale(backgroundScaleWithInset);
    assignLocalizedStringsToChildLabels();
}

void Popup::fitOldLayout() {
    constexpr float margin = 3, insetMargin = 50, totalScale = 0.5f, totalFontSize = 106;
    const bool hasInset = locator()->getDeviceManager()->getDeviceInset();
    const engine::Size window = engine::Director::sharedDirector()->getWinSize();
    if (auto* menu = getCloseMenu()) {
        // The screen's right edge; the popup lies in its middle.
        const engine::Point edge{(getContentSize().width + window.width) / 2, 0};
        menu->setPositionX(menu->getParent()->convertToNodeSpace(convertToWorldSpace(edge)).x - margin -
                           (hasInset ? insetMargin : 0));
    }
    // The width is checked because it is the divisor below; a background without a width keeps its
    // scale.
    if (auto* background = getBackgroundNode(); background && hasInset && background->getSizeScaled().width > 0)
        background->setScale(window.width / background->getSizeScaled().width);
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    // Set after the general adjustment of the labels, so these values stand for this one. A font
    // size of 106 at half scale takes the room of 53.
    if (auto* total = getSummaryTotalWinLabel()) {
        total->setScale(totalScale);
        total->setFontSize(totalFontSize);
    }
}

void Popup::createShareCheckBox() {
    auto* model = getShareCheckBoxModel();
    if (!model || !getSummaryNode())
        return;
    // The layout's model gives the size, position and anchor, and is then hidden; the working box
    // takes its place under the same parent. It starts checked, so closePopup shares the win
    // unless the player unchecks it.
    auto* sprites = locator()->getResourceProvider();
    auto* box = CheckBoxControl::create(sprites->createSprite("daily_bonus/checkbox_state_on.png"),
                                        sprites->createSprite("daily_bonus/checkbox_state_off.png"));
    box->setContentSize(model->getSizeScaled());
    box->setPosition(model->getPosition());
    box->setAnchorPoint(model->getAnchorPoint());
    box->setIsChecked(true);
    model->setVisible(false);
    model->getParent()->addChild(box);
    shareWinCheckBox = box;
}

void Popup::updateGUI() {
    // Both summaries are hidden, whichever economy is in use, since the layout may hold the two of
    // them.
    show(getOSummaryNode(), false);
    show(getNSummaryNode(), false);
    if (!isNewEconomy())
        setText(getWinLabel(), "0");
    slotMachineLayer->reloadReels(false);
    // Stays disabled until roundFinished, as the table gets its amounts from the server's answer.
    if (getPayTableBtn())
        getPayTableBtn()->setEnabled(false);
    setPayTableVisible(false);
    if (getNSummaryContentNode())
        CCBUtils::runTimeline(getNSummaryContentNode(), String::create("Default Timeline"), false);
    labelDays();
    runMotivationLabelAnimation();
}

void Popup::deleteGUI() {
    // These two were added to nodes of the layout, not necessarily to the popup itself, so each is
    // taken from its own parent.
    for (engine::Node* node : std::initializer_list<engine::Node*>{shareWinCheckBox, slotMachineCliperLayer})
        if (node)
            node->removeFromParent();
    removeAllChildren();
    // Emptied so that a GUI created anew doesn't start with the icons of the old one.
    winningIcons.clear();
}

// ---- The spin

void Popup::stopMusic() {
    getBackgroundMusicChannel()->stop();
}

void Popup::popupPresentationFinished() {
    constexpr float untilMachineEnters = 2, untilItSpins = 7;
    GUIConfigurablePopupLayer::popupPresentationFinished();
    if (bonusState != State::Idle)
        return;  // back from behind another popup
    stopMusic();
    locator()->getAudioEngine()->playSoundEffect("DB_intro.mp3");
    CCBUtils::runTimeline(getRootNode(), String::create("Initial animation Timeline"), false);
    // Both delays count from now: the machine enters after 2 seconds, and the automatic spin comes
    // after 7 unless the player has pressed the button by then.
    scheduleOnce(&Popup::runIntro, untilMachineEnters);
    scheduleOnce(&Popup::runAutomatically, untilItSpins);
}

void Popup::runIntro(float) {
    stopMusic();
    locator()->getAudioEngine()->playSoundEffect("DB_machine_enters.mp3");
    runBackgroundAnimation();
    runInitialDaysAnimation();
}

void Popup::spinClicked(engine::Object*) {
    play("DB_button.wav");
    runSlotMachine();
}

void Popup::runSlotMachine() {
    constexpr float untilMusic = 0.2f, shortestSpin = 3;
    // The button and the timer both end up here, and this check lets just the first of them spin
    // and send a request.
    if (bonusState != State::Idle)
        return;
    bonusState = State::Spinning;
    if (getSpinBtn())
        getSpinBtn()->setEnabled(false);
    if (getSpinBtnCCB())
        CCBUtils::stopTimeline(getSpinBtnCCB());
    if (!isNewEconomy())
        show(NodeUtils::getChildByTagPath(getSpinBtnCCB(), 8, 1, -1), true);
    // After a click the automatic spin is still pending; after the automatic spin itself this
    // changes nothing.
    unschedule(&Popup::runAutomatically);
    track("Daily Bonus Spin");
    slotMachineLayer->run();
    scheduleOnce(&Popup::playSpinningMusic, untilMusic);
    requestBonus();
    // The reels turn for at least 3 seconds. An answer after 1 second waits for this timer; an
    // answer after 5 seconds finds brakeRequested set and brakes at once.
    scheduleOnce(&Popup::brakeSlotMachine, shortestSpin);
}

void Popup::playSpinningMusic(float) {
    getBackgroundMusicChannel()->play("DB_reels_spinning.mp3");
}

void Popup::requestBonus() {
    locator()->getRemoteEngineServices()->getDailyBonusService()->playDailyBonus(
        DELEGATE(this, receiveDailyBonusRoundPlayed));
}

// The machine is not started again: the round is still in progress, and a brake that was requested
// before the failure still holds for the new answer.
void Popup::onRetry() {
    requestBonus();
}

void Popup::brakeSlotMachine(float) {
    // The winning option is the sign that the reels have something to stop at. Until it is there
    // the wish is just noted, and receiveDailyBonusRoundPlayed carries it out.
    if (getWinningLottery())
        slotMachineLayer->brake();
    else
        brakeRequested = true;
}

void Popup::receiveDailyBonusRoundPlayed(DynamicBonusResult* result) {
    // Set for a failed answer as well. What separates success from failure is the winning option,
    // which is checked below.
    bonusState = State::Answered;
    if (result && result->getGameLotteryCallback())
        adoptAnswer(result);
    else
        engine::log("Err: EmptyResponse");
    // Covers an empty answer, an unsuccessful one and one without a winning option. The popup
    // itself is the delegate, so the player's choice comes back as onRetry or onCancel.
    if (!getWinningLottery())
        return locator()->getGUIManager()->presentConnectionIssuesPopup(this);
    // The names must be ready before the machine brakes, because the final cells are built from
    // them.
    updateResultItemNames();
    if (brakeRequested)
        slotMachineLayer->brake();
}

void Popup::adoptAnswer(DynamicBonusResult* result) {
    const auto* lottery = result->getGameLotteryCallback();
    dailyBonusResult = result;
    setLotteryOptions(lottery->getLotteryOptions());
    // Filled before success is checked, so the table gets its amounts from the options even when
    // the round has failed.
    initPayTable();
    // Cleared first, so that the early return below leaves no winner from an earlier answer.
    setWinningLottery(nullptr);
    if (!result->isSuccess())
        return;
    // Just the game data is taken over here, before the messages are processed. The player as a
    // whole is replaced in updatePlayer, when the popup leaves the queue.
    if (auto* player = result->getPlayer()) {
        auto* active = locator()->getActivePlayerService()->getActivePlayer();
        if (active && lottery->getPlayer())
            active->setGameData(lottery->getPlayer()->getGameData());
        locator()->getEventMessagesRelay()->processArrivedMessages(player);
    }
    // Comes last, since a winner that is set allows brakeSlotMachine to stop the reels.
    setWinningLottery(lottery->getWinningOption());
}

void Popup::roundFinished(float) {
    constexpr float countingTime = 1, pause = 3;
    bonusState = State::Finished;
    animateWinLabel(getWin(), countingTime, 0);
    if (getPayTableBtn())
        getPayTableBtn()->setEnabled(true);
    // In the new economy the summary waits 3 seconds, while the win label counts up for 1; in the
    // old one it comes at once.
    if (isNewEconomy()) {
        play("DB_day_chosen.wav");
        scheduleOnce(&Popup::showSummaryAfterPause, pause);
    } else {
        showSummaryPopup();
    }
    markCurrentDay();
}

// ---- The end

void Popup::collect() {
    constexpr float pause = 0.2f;
    if (getCollectBtn())
        getCollectBtn()->setEnabled(false);
    // endQuickDissmissBonusPopup uses the same flag, so the coins fly and the tracker hears of the
    // bonus once, whichever way of leaving comes first.
    if (std::exchange(collected, true))
        return;
    animateCoins();
    trackCollected();
    scheduleOnce(&Popup::closePopup, pause);
}

void Popup::animateCoins() {
    // On quick leaving the music and the collect sound are skipped, but the balance animation
    // still runs.
    if (!quickDismiss) {
        stopMusic();
        play("DB_collect.wav");
    }
    locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(getCollectBtn(), 0);
}

void Popup::trackCollected() const {
    locator()->getVizidTracker()->trackDailyBonusCollectedEvent(getTotalWin(), dailyBonus);
}

void Popup::popupClosed() {
    PendingMessagesLocker::releaseLock();  // a request without an answer may keep the popup long after that
    PopupsLocker::releaseLock();
    delegate.answer(&DailyBonusPopupLayerDelegate::dailyBonusPopupLayerClosed);
}

void Popup::closePopup(float) {
    if (shareWinCheckBox && shareWinCheckBox->getIsChecked())
        shareWin();
    dismissSelf();
}

void Popup::shareWin() const {
    // Without a connection the player is asked to connect, and this win is not shared; closePopup
    // goes on to dismiss the popup either way.
    if (!SettingsManager::isUserConnectedToFacebook())
        return locator()->getGUIManager()->presentConnectToFacebookPopup();
    locator()->getSocialService()->shareDailyBonus(static_cast<long long>(getTotalWin()));
    track("Daily Bonus Summary Share");
}

bool Popup::keyBackClicked() {
    forceCloseBonusPopup();
    return true;
}

void Popup::closeBonusClicked(engine::Object*) {
    constexpr float shrinkingTime = 0.2f, smallest = 0.05f;
    play("DB_button.wav");
    auto* button = getCloseMenuBtn();
    // A disabled button means the popup is closing already, so a second click gets no further than
    // the sound.
    if (!button || !button->isEnabled())
        return;
    button->setEnabled(false);
    button->runAction(engine::Sequence::create(
        {engine::ScaleTo::create(shrinkingTime, smallest), engine::SetVisible::create(false)}));
    stopMusic();
    play("DB_stop_daily_bonus.wav");
    forceCloseBonusPopup();
}

void Popup::forceCloseBonusPopup() {
    // Before a spin nothing has been asked of the server, so the popup can simply go and the bonus
    // remains.
    if (bonusState == State::Idle)
        return dismissSelf();
    quickDismiss = true;
    // After a spin the round is played to its end. With the summary on screen the win is collected
    // at once; otherwise the reels are told to brake, or will be when the answer comes.
    if (summaryShown)
        endQuickDissmissBonusPopup();
    else
        brakeSlotMachine();
}

void Popup::endQuickDissmissBonusPopup(float) {
    if (std::exchange(collected, true))
        return;
    animateCoins();
    dismissSelf();
    trackCollected();
}

void Popup::willBeRemovedFropPopupQueue() {
    GUIConfigurablePopupLayer::willBeRemovedFropPopupQueue();
    // Three ways out: with an answer the player is updated from it, after a spin without one the
    // player is pulled from the server, and before a spin nothing is done.
    if (dailyBonusResult)
        updatePlayer();  // the coins that still fly only show it
    else if (bonusState != State::Idle)
        locator()->getLobbyEngine()->pullPlayer();  // the server may have paid, and nobody heard it
}

/// Once.
void Popup::updatePlayer() {
    // The exchange empties the member first, so a repeated call finds null and does nothing, while
    // the local pointer keeps the answer alive during the update. The lottery callback needs no
    // check, because answers without one are not adopted.
    const StrongPointer<DynamicBonusResult> result = std::exchange(dailyBonusResult, nullptr);
    if (auto* player = result ? result->getGameLotteryCallback()->getPlayer() : nullptr)
        locator()->getActivePlayerService()->updateActivePlayer(player, false);
}
