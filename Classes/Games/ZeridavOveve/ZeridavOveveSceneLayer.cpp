/*
 * Runs a race that lasts over many slot rounds, from the choice of a rider to the payout, while
 * DerbyRace keeps the riders' progress. A picked rider goes to the server, and the answer is
 * copied into the race before the riders move. After a round, handleRespinSummary decides whether
 * a rider must be chosen, the race has ended or its final section is announced. Popups report back
 * through androidBackClicked, which takes the next step. Two fields tie this together: pickedRider
 * is set while a pick waits for its answer, and isSummaryOpen while the round still waits for
 * didHandleRespinSummary.
 */
#include "Classes/Games/ZeridavOveve/ZeridavOveveSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Server/SpinServices.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZeridavOveveSceneLayer;

static constexpr const char* selectionSection = "RaceRestartPopup";

// The race is a reference, so it has to be bound here, to the part that addPart returns. The
// scoreboard gets its own formatter, which shortens amounts from 1,000,000 on; the finish popup
// uses formatPayout instead, which sets no such limit.
Scene::ZeridavOveveSceneLayer()
    : race(addPart<DerbyRace>(*this)), scoreboard(engine::autoreleased(new CollectedCashback([](double value) {
          return StringUtils::formatAmount(value, {.prefix = "$", .shortenedFrom = 1'000'000});
      }))) {}

// ---- Popups

namespace {

struct DerbyPopupLayer : LayoutPopupLayerCustomAndroidBack {
    CREATE_WITH_INIT_ARGUMENTS(DerbyPopupLayer)
    bool isAllowedToDismissByAndroidHWBackButton() const override { return hasOtherWay; }

    // Set by showPopup after creation, since the create macro takes just the init arguments. False
    // blocks the back key, so that the player can't leave without a rider.
    bool hasOtherWay = true;  // than to choose
};

}  // namespace

// Returns null for an empty file name or when no provider is made, and callers must then carry on
// without the popup, or a waiting summary would never end. The scene becomes the popup's delegate,
// which is how androidBackClicked learns of its closing.
LayoutPopupLayerCustomAndroidBack* Scene::showPopup(const String* interfaceFile, bool needsChoice) {
    const String type("ccb");
    auto* provider = StringUtils::isStringEmpty(interfaceFile)
                         ? nullptr
                         : InterfaceProviderFactory::create(String::create(interfaceFile->getText()), &type);
    if (!provider)
        return nullptr;
    auto* popup = DerbyPopupLayer::create(provider, GUIManagementType::FromInit);
    popup->hasOtherWay = !needsChoice;
    popup->setAndroidBackDelegate(this);
    popup->assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(popup, true, true, false);
    locator()->getGUIManager()->presentPopupLayer(popup, false);
    return popup;
}

// The path comes from the configuration under Game, Popup, the section and the key, and is
// followed from the popup's container layer. Both a missing path and a missing node have to be
// expected by the caller.
Node* Scene::findInPopup(const LayoutPopupLayer* popup, const char* section, const char* key) const {
    const auto* path = getConfiguration()->getTagPath(nullptr, "Game", "Popup", section, key);
    return path ? NodeUtils::getChildByTagPath(popup->getContainerLayer(), path) : nullptr;
}

// Redirects a button of the loaded interface to a method of this scene. A node that is no menu
// item is left as it is.
void Scene::bindInPopup(const LayoutPopupLayer* popup, Node* button, engine::ObjectSelector action) {
    auto* item = engine::cast<engine::MenuItem>(button);
    if (!item)
        return;
    item->setTarget(this, action);
    // The menu's priority is derived from the popup's own: with a popup at -200, the menu gets
    // -201.
    if (auto* menu = dynamic_cast<engine::Layer*>(item->getParent()))
        menu->setTouchPriority(popup->getTouchPriority() - 1);
}

void Scene::androidBackClicked(LayoutPopupLayerCustomAndroidBack* popup) {
    engine::log("\nZeridavOveveSceneLayer androidBackClicked\n");
    // Reached with selectionPopup still set when the popup closes without an accepted answer. The
    // server's answer empties the pointer first, so that closing matches no branch here.
    if (popup == selectionPopup) {
        selectionPopup = nullptr;
        // After a finished race the summary is still open and needs an answer from the server to
        // end. Leaving the popup therefore counts as backing the previous rider once more.
        if (pickedRider < 0 && isSummaryOpen && race.getPlayerReelIndicator() >= 0)
            horseSelectionPopupPicked(race.getPlayerReelIndicator());  // the same one again
        else if (pickedRider < 0 && race.isEndOfRace())
            scheduleOnce(&Scene::showHorseSelectionPopup, 0);  // there is no race without a rider
    } else if (popup == finishPopup) {
        finishPopup = nullptr;
        const long long win = CollectedCashback::amountOf(getGameplayEngine());
        payout.pay();
        scoreboard->reset(getRaceScoreboardLabel());
        if (auto* coupon = getRaceWinnerShareCouponName())
            showTicker(TickerEvent::custom(coupon, static_cast<double>(win)), coupon,
                       getRaceWinnerPublishAtlasDescriptorTagFormat());
        // The summary stays open here. It ends when the next rider's pick has been answered.
        scheduleOnce(&Scene::showHorseSelectionPopup, 0);
    } else if (popup == finalSectionPopup) {
        finalSectionPopup = nullptr;
        // This popup is also shown from updateGUI, where no summary is waiting to be ended.
        if (isSummaryOpen)
            didHandleRespinSummary();
    }
}

// ---- The player backs a rider

void Scene::showHorseSelectionPopup(float) {
    constexpr int tag = 1231;
    if (selectionPopup)
        return;
    // A choice is forced when no rider is backed yet, or when the race is over outside a summary.
    // During a summary with a known rider the back key is allowed, as androidBackClicked then
    // picks the same one again.
    const bool needsChoice = race.getPlayerReelIndicator() < 0 || (race.isEndOfRace() && !isSummaryOpen);
    auto* popup = showPopup(getRaceRestartPopupInterfaceFile(), needsChoice);
    if (!popup) {
        // Without a popup nobody can pick, so the round's summary is ended here rather than left
        // waiting.
        if (isSummaryOpen)
            didHandleRespinSummary();
        return;
    }
    selectionPopup = popup;
    popup->setTag(tag);
    if (const Node* menu = findInPopup(popup, selectionSection, "HorseMenuTagPath"))
        for (auto* horse : menu->getChildren()->all<Node>())
            bindInPopup(popup, horse, engine::ObjectSelector(&Scene::horseSelected));
    if (Node* close = findInPopup(popup, selectionSection, "CloseButtonTagPath")) {
        // Once the race is over there is nothing to go back to, so the button is hidden.
        close->setVisible(!race.isEndOfRace());
        bindInPopup(popup, close, engine::ObjectSelector(&Scene::closeSelection));
    }
    playSound(getSoundRaceRestartPopup());
}

// Ignored while a pick is under way: the popup then stays until the server has answered.
void Scene::closeSelection(engine::Object*) {
    if (selectionPopup && pickedRider < 0)
        selectionPopup->dismissSelf();
}

void Scene::horseSelected(engine::Object* item) {
    // The horses' tags count from 1 and riders from 0, so the item with tag 3 is rider 2. Taps
    // during the closing animation are dropped.
    if (selectionPopup && !selectionPopup->isBeingDismissed())
        horseSelectionPopupPicked(engine::cast<Node>(item)->getTag() - 1);
}

void Scene::horseSelectionPopupPicked(int rider) {
    constexpr float untilNameIsSaid = 1.5f;
    // A second tap must not send another pick while the first is unanswered. The field is freed by
    // a successful answer or by onCancel.
    if (pickedRider >= 0)
        return;
    pickedRider = rider;
    // Sound names count from 1 again, so rider 2 is announced with number 3. The selection sound
    // follows 1.5 seconds later.
    race.playSoundOf(getSoundAnnouncedHorseNameFormat(), rider + 1);
    playSound(getSoundSelectHorse(), untilNameIsSaid);
    sendPick();
}

// Reads the rider from pickedRider, so onRetry can repeat the same request without knowing
// anything else.
void Scene::sendPick() {
    locator()->getRemoteEngineServices()->getUpdateLotteryCardPropertiesService()->updateLotteryCardProperties(
        LotteryCardPropertiesMessage::reelChoose(getGameplay()->getStrongGameZone(), pickedRider),
        DELEGATE(this, onUpdateLotteryCardPropertiesResultReceived));
}

void Scene::onUpdateLotteryCardPropertiesResultReceived(PlayLotteryResult* result, engine::Dictionary*) {
    // The player may have cancelled while the request was under way; a late answer is then
    // ignored.
    if (pickedRider < 0)
        return;
    const auto* spin = result && result->isSuccess() ? result->getPlayLotteryCallback() : nullptr;
    const auto* answer = spin && spin->getPlayerZone() ? spin->getPlayerZone()->getPlayerZoneData() : nullptr;
    if (!answer) {
        engine::log("onUpdateLotteryCardPropertiesResultReceived failure");
        // pickedRider is kept on failure. It tells onRetry and onCancel that the connection popup
        // is about a pick and not about a round.
        return locator()->getGUIManager()->presentConnectionIssuesPopup(this);
    }
    engine::log("onUpdateLotteryCardPropertiesResultReceived success");
    pickedRider = -1;
    takeRaceState(answer);
    startRaceSoundPending = true;
    finalSectionPopupShown = false;
    // The pointer is emptied before the popup is dismissed. Otherwise androidBackClicked would
    // recognise it and, with a summary open, send the same rider again. The strong pointer holds
    // the popup during the call.
    if (const StrongPointer<LayoutPopupLayer> popup = std::exchange(selectionPopup, nullptr).getObject())
        popup->dismissSelf();
    if (isSummaryOpen)
        didHandleRespinSummary();
}

// Copies the new race's state from the answer into the race data, then redraws. The data must be
// in place first, because the reel background, the riders and the scoreboard are updated from it.
void Scene::takeRaceState(const PlayerZoneData* answer) {
    race.resetRasetWonIndicators();
    if (auto* data = race.getRaceData()) {
        data->setReelIndicatorsProgression(answer->getReelIndicatorsProgression());
        data->setPlayerReelIndicator(answer->getPlayerReelIndicator());
        data->setPlayerProgressionEndStatus(answer->getPlayerProgressionEndStatus());
        data->setCrossRoundWinValue(answer->getCrossRoundWinValue());
        data->setCrossRoundMultiplier(answer->getCrossRoundMultiplier());
    }
    race.setReelBG(race.getPlayerReelIndicator());
    race.forgetProgress();
    race.moveRiders();
    animateCashbackScoreboard();
}

void Scene::onRetry() {
    if (pickedRider >= 0)
        sendPick();
    else
        Base::onRetry();
}

/// He can pick again.
void Scene::onCancel() {
    if (pickedRider < 0)
        return Base::onCancel();
    // Freeing the field lets the horses react again. If the selection popup is still open, the
    // next call returns at once and the player picks in that one.
    pickedRider = -1;
    showHorseSelectionPopup();
}

void Scene::activateUI() {
    Base::activateUI();
    if (getResetButton())
        getResetButton()->setEnabled(true);
}

void Scene::deactivateUI() {
    Base::deactivateUI();
    if (getResetButton())
        getResetButton()->setEnabled(false);
}

// ---- The scoreboard

void Scene::animateCashbackScoreboard() {
    const float seconds = getScoreboardValueIncreaseDuration();
    const bool hasChanged =
        scoreboard->show(CollectedCashback::amountOf(getGameplayEngine()), getRaceScoreboardLabel(), seconds);
    Node* board = getRaceScoreboardCCB();
    if (!board || !hasChanged)
        return;
    // Drops a transformation still pending from an earlier change. The new one starts after the
    // number has had its time to count up.
    board->stopAllActions();
    board->runDelayedAction(
        engine::CallClosure::create([board] { CCBUtils::runTimeline(board, "run transformation"); }), seconds);
}

// ---- The end of a race

bool Scene::isInFinalSection() const {
    const int section = race.getReelIndicatorsProgressionEndSection();
    return std::ranges::any_of(race.getProgressionIndicators(),
                               [section](long long steps) { return steps >= section; });
}

// Ends the summary at once or leaves that to a popup. Without a rider, it waits for a pick; after
// a race, for the finish popup and the next pick; in the final section, for that popup to close.
void Scene::handleRespinSummary() {
    constexpr int won = 1;
    isSummaryOpen = true;
    const auto* engine = getGameplayEngine();
    if (race.getPlayerReelIndicator() < 0)
        return showHorseSelectionPopup();
    if (race.isEndOfRace()) {
        const auto* spin = engine->getActiveCallback();
        const bool isPaid = engine->hasIncompleteState() && spin && spin->getIsRewardSetteled();  // on the last visit
        engine::log("HAS WON = %d  ridersdelay = %3.2f", static_cast<int>(engine->hasWon()), race.getPlaceSoundDelay());
        const float delay = engine->hasWon() ? 0 : race.getPlaceSoundDelay();
        deactivateUI();  // no round begins meanwhile
        // A reward already settled on the last visit begins with 0, so it isn't paid again.
        payout.begin(isPaid ? 0 : CollectedCashback::amountOf(engine));
        finalSectionPopupShown = false;
        scheduleOnce(&Scene::updateWinFieldOnGameEnd, delay);
        // Places other than the first get the end popup, after the riders' place sound or at once
        // if the round itself has won. First place has its own sound, popup and delay.
        if (race.playerTakenPlace() != won)
            return scheduleOnce(&Scene::showRaceEndWinPopup, delay);
        playSound(getSoundStartRace());
        return scheduleOnce(&Scene::showWinRacePopup, getShowPopupDelayIfWin());
    }
    if (!finalSectionPopupShown && !engine->hasGotBonus() && isInFinalSection())
        showRaceFinalSectionPopupOnGameOpened();
    // An open final section popup ends the summary from androidBackClicked. If its file is
    // missing, the pointer stays empty and the summary ends here.
    if (!finalSectionPopup)
        didHandleRespinSummary();
}

void Scene::didHandleRespinSummary() {
    isSummaryOpen = false;
    Base::didHandleRespinSummary();
}

void Scene::showRaceFinalSectionPopupOnGameOpened() {
    constexpr const char* section = "ZeridavOveveRaceFinalSectionPopup";
    // Set before the popup is tried, so a missing file isn't tried again in each round. A new race
    // clears it.
    finalSectionPopupShown = true;
    auto* popup = showPopup(getMiniRaceFinalSectionInterfaceFile());
    if (!popup)
        return;
    finalSectionPopup = popup;
    popup->dismissSelfAfter(getFinalSectionWinIncreaseDuration());
    if (Node* cup = findInPopup(popup, section, "MiniRaceFinalSectionCupAnimationTagPath"))
        CCBUtils::runTimeline(cup, "Default Timeline");
}

void Scene::showWinRacePopup(float) {
    showFinishPopup(getWinRaceEndPopupInterfaceFile(), "ZeridavOveveRaceWinPopup", getSoundYouWinRacePopup());
}

void Scene::showRaceEndWinPopup(float) {
    showFinishPopup(getMiniRaceEndWinPopupInterfaceFile(), "ZeridavOveveRaceEndPopup", getSoundEndWinRacePopup());
}

String* Scene::formatPayout(double value) {
    return StringUtils::formatAmount(value, {.prefix = "$ "});
}

/// The labels of a formula stand in a row, as close as their texts allow.
static void layOutFormula(Node* row) {
    constexpr float gap = 12;
    float x = 0;
    if (!row)
        return;
    // Each label starts where the last one ended, by its scaled width plus the gap. Widths of 100
    // and 50 put the labels at 0 and 112, and the row becomes 174 wide.
    for (auto* label : row->getChildren()->all<engine::Label>()) {
        label->setPosition(x, label->getPositionY());
        x += label->getContentSize().width * label->getScaleX() + gap;
    }
    row->setContentSize(x, row->getContentSize().height);
}

/// The bet times the place is the payout.
void Scene::showFinishPopup(const String* interfaceFile, const char* section, const String* sound) {
    constexpr int tag = 5632;
    auto* popup = showPopup(interfaceFile);
    if (!popup) {
        // Closing the popup would normally pay and lead to the next choice, so both happen here
        // without it.
        payout.pay();
        return showHorseSelectionPopup();
    }
    finishPopup = popup;
    popup->setTag(tag);
    bindInPopup(popup, findInPopup(popup, section, "BackButtonTagPath"),
                engine::ObjectSelector(&Scene::closeFinishRacePopup));
    // The bet is worked back from the payout: 600 collected at a multiplier of 3 is written as 200
    // times 3.
    const long long win = CollectedCashback::amountOf(getGameplayEngine()), times = race.getCrossRoundMultiplier();
    const auto write = [&](const char* key, const String* text) {
        if (auto* label = engine::cast<engine::Label>(findInPopup(popup, section, key)))
            label->setString(text->getText());
    };
    write("RiderBetLabelTagPath", StringUtils::formatAmount(win / times));
    write("RiderPlaceLabelTagPath", String::create(engine::formatText("%lld", times)));
    if (Node* label = findInPopup(popup, section, "RaceEndPopupWinAmountLabel"))
        label->runAction(IncreaseNumberBy::create(static_cast<double>(win), getMiniRaceWinIncreaseDuration(), 0, this,
                                                  &Scene::formatPayout));
    // Has to follow the writing of the labels, as their widths depend on the texts.
    layOutFormula(NodeUtils::getChildByTagPath(popup->getContainerLayer(), getFormulaDynamicLabelsContainerTagPath()));
    playSound(sound);
}

void Scene::closeFinishRacePopup(engine::Object*) {
    if (finishPopup)
        finishPopup->dismissSelf();
}

/// After the round's own win.
void Scene::updateWinFieldOnGameEnd(float) {
    if (getControlBar())
        getControlBar()->animateWin(
            createIncreaseNumberAnimation(getGameplayEngine()->getTotalWinValue(),
                                          static_cast<double>(CollectedCashback::amountOf(getGameplayEngine())),
                                          getMiniRaceWinIncreaseDuration()),
            0);
}

// ---- Rounds

void Scene::updateGUI() {
    Base::updateGUI();
    const bool isIncomplete = getGameplayEngine()->hasIncompleteState();
    // With an incomplete round the finished progress is kept, because its summary still has to
    // show the end of that race.
    if (race.isEndOfRace() && !isIncomplete)
        race.resetProgressionIndicatorsForStart();
    race.initTrack();
    race.moveRiders();
    animateCashbackScoreboard();
    if (getResetButton())
        getResetButton()->setTarget(this, &Scene::onClickResetButton);
    race.setReelBG(race.getPlayerReelIndicator());
    // Popups are left to the handling of the incomplete round, so that two don't compete.
    if (isIncomplete)
        return;
    if (race.isEndOfRace())
        showHorseSelectionPopup();
    else if (!finalSectionPopupShown && isInFinalSection())
        showRaceFinalSectionPopupOnGameOpened();
}

void Scene::didFinishStartNewRound() {
    Base::didFinishStartNewRound();
    // The answer to a pick only sets the flag. The sound waits for the next round to start, and
    // the exchange makes it play once.
    if (std::exchange(startRaceSoundPending, false))
        playSound(getSoundStartRace());
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    Base::doUncommonOperationsAfterSlotMachineStopped();
    animateCashbackScoreboard();
    // After a win in a running race, the riders wait for the winning lines to finish blinking.
    // Otherwise they move right away.
    if (race.isEndOfRace() || !getGameplayEngine()->hasWon())
        race.moveRiders();
    else
        scheduleOnce(&Scene::moveRidersLater, getLineDrawerAllLinesBlinkStayDuration());
}

void Scene::didHandleIncompleteRound(bool skipped) {
    Base::didHandleIncompleteRound(skipped);
    // A skipped round brings no finish popup, so a race that ended in it is reset here and the
    // player chooses anew.
    if (!skipped || !race.isEndOfRace())
        return;
    race.resetRasetWonIndicators();
    race.resetProgressionIndicatorsForStart();
    race.moveRiders();
    showHorseSelectionPopup();
}

/// Back from the bonus game.
void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    race.setReelBG(race.getPlayerReelIndicator());
}
