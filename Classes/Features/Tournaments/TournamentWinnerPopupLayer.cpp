/*
 * Runs the life of a popup that shows one won prize, from building it to the coins that fly when
 * it closes. init() fills the layout; once the popup has been presented, settleReward() asks the
 * server, and onRewardSettled() either tries once more or ends the matter. The player's wish to
 * close needs two things to meet: isCloseRequested, and a settlement that is Done or Failed.
 * Whichever comes second leads to closePopup(), directly or through observeClosingAbility(). The
 * timer of setAutodismiss() waits for neither, and isClosed keeps the closing to one time.
 */
#include "Classes/Features/Tournaments/TournamentWinnerPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Tournaments/TournamentsController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Server/Social/SocialService.h"
#include "Classes/Server/TournamentServices.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Configuration/SettingsManager.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Nodes/SpriteHelpers.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextFields.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;

// Compared with the type id of the reward, so the numbers matter: 1 and 2. init() refuses other
// ids, which lets the rest of the code treat whatever isn't one kind as the other.
enum PrizeType { PrizePool = 1, Jackpot };

static engine::Sprite* createSprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

TournamentWinnerPopupLayer::~TournamentWinnerPopupLayer() = default;

AppConfiguration* TournamentWinnerPopupLayer::lazyConfiguration() const {
    return locator()->getGUIConfiguration()->getSubConfiguration("Popups", "TournamentWinner");
}

engine::Array* TournamentWinnerPopupLayer::getAtlasDescriptorTags() const {
    return engine::Array::create({String::create("tournaments_winner_popup")});
}

engine::Sprite* TournamentWinnerPopupLayer::getFirstSpriteForMeasurements() const {
    return createSprite("trnt_winner_window.png");
}

// ---- The screen

bool TournamentWinnerPopupLayer::init(TournamentReward* reward, TournamentWinnerPopupLayerDelegate* newDelegate) {
    // Checked before the base class is set up, so a missing reward or an unknown kind of prize
    // leaves nothing half built.
    const bool isKnown = reward && (reward->getPrizeTypeId() == PrizePool || reward->getPrizeTypeId() == Jackpot);
    if (!isKnown || !ScalePopupLayer::init())
        return false;
    currentReward = reward;
    delegate = newDelegate;
    // Must come before the texts and buttons: their getters search the content layer, which is
    // found through this layout.
    layout = CCBLayer::create("tournamentWinnerPopup.ccbi", nullptr, false);
    addChild(layout);
    writeTexts();
    if (auto* button = getCollectBtn())
        button->setTarget(this, &TournamentWinnerPopupLayer::collectClicked);
    if (auto* button = getShareBtn())
        button->setTarget(this, &TournamentWinnerPopupLayer::shareClicked);
    // The choice made in an earlier popup still holds. The button starts out with its unselected
    // look, so one swap brings it in line with the flag.
    isShareSelected = SettingsManager::getTournamentShareSelection();
    if (isShareSelected)
        swapNormalWithSelectedStateSprites(getShareBtn());
    return true;
}

engine::Node* TournamentWinnerPopupLayer::getContentLayer() const {
    constexpr int contentTag = 100;
    return layout->getCCBLayerChildByTag(contentTag);
}

void TournamentWinnerPopupLayer::writeTexts() {
    const bool isJackpot = currentReward->getPrizeTypeId() == Jackpot;
    const auto* localizer = locator()->getLocalizer();
    // A layout may lack some of the labels; those are passed over.
    const auto write = [](engine::Label* label, const std::string& text, bool isVisible = true) {
        if (!label)
            return;
        label->setString(text.c_str());
        label->setVisible(isVisible);
    };
    if (auto* header = getHeaderSprite())
        header->setDisplayFrame(
            createSprite(isJackpot ? "trnt_winner_header_jackpot.png" : "trnt_winner_header_prizepool.png")
                ->getDisplayFrame());
    const int place = currentReward->getWinningPlace();
    // Both kinds of prize share one layout. The place label shows for a prize pool, the next two
    // for a jackpot; the hidden ones get their text all the same.
    write(getRankLabel(), localizer->format("TournamentResultRankValue", place), !isJackpot);
    write(getJackpotWinLabel(), localizer->format("TournamentJackpotWin", place), isJackpot);
    write(getYourPrizeLabel(), localizer->format("TournamentJackpotYourPrize"), isJackpot);
    // Starts at zero, since showPrize() counts it up later.
    write(getWinAmountLabel(), localizer->format("TournamentResultPrizeValue", "0"));
    write(getWinNameLabel(), localizer->format("TournamentResultTournamentName", currentReward->getTournamentName()));
    write(getShareLabel(), localizer->format("TournamentShareText"));
    write(getCollectLabel(), localizer->format("TournamentCollectText"));
}

void TournamentWinnerPopupLayer::setAutodismiss(bool closesItself) {
    // Remembered because onEnter() calls this again with the stored value.
    isAutodismiss = closesItself;
    if (closesItself)
        scheduleOnce(&TournamentWinnerPopupLayer::closePopupNow, getAutoDismissDelay());
}

void TournamentWinnerPopupLayer::onEnter() {
    constexpr float secondsBetweenLooks = 0.5f;
    constexpr double untilFirstLook = 1.5;
    ScalePopupLayer::onEnter();
    // The timers below were set on the first entry; coming back must not set them a second time.
    if (isBackOnStage())
        return;
    // Looks after 1.5 seconds, then at 2.0, 2.5 and so on, until observeClosingAbility() ends it.
    schedule(&TournamentWinnerPopupLayer::observeClosingAbility, secondsBetweenLooks, engine::Scheduler::forever,
             untilFirstLook);
    setAutodismiss(isAutodismiss);
}

void TournamentWinnerPopupLayer::popupPresentationFinished() {
    // The presentation can finish again when the popup comes back. The exchange yields the old
    // value, so the event and the counting happen on the first pass alone.
    const bool isFirstTime = !std::exchange(isPrizeShown, true);
    if (isFirstTime) {
        auto* fields = engine::Dictionary::create();
        currentReward->writeToJson(fields);
        fields->removeObjectForKey("TournamentId");  // who has it can settle the prize
        locator()->getVizidTracker()->trackEvent("Tournaments_Show_Win_Window", fields);
    }
    ScalePopupLayer::popupPresentationFinished();
    // Called on every pass, as it turns away by itself while a request is out or the matter has
    // ended. After a first refusal it makes the second try right here.
    settleReward();
    if (isFirstTime)
        showPrize();
}

void TournamentWinnerPopupLayer::showPrize() {
    constexpr double seconds = 1.5;
    if (!getWinAmountLabel())
        return;
    // Kept so that onExitTransitionDidStart() can stop the sound if the popup leaves during the
    // counting.
    sound = locator()->getAudioEngine()->playSoundEffectGroup("TournamentsWinPopup.wav");
    getWinAmountLabel()->runAction(IncreaseNumberBy::create(currentReward->getPrize(), seconds, 0, this,
                                                            &TournamentWinnerPopupLayer::formatWinValue));
}

String* TournamentWinnerPopupLayer::formatWinValue(double value) {
    constexpr int mostCharacters = 9;
    return String::create(locator()->getLocalizer()->format(
        "TournamentResultPrizeValue", StringUtils::formatAmount(value, {.maxLength = mostCharacters})));
}

void TournamentWinnerPopupLayer::onExitTransitionDidStart() {
    ScalePopupLayer::onExitTransitionDidStart();
    locator()->getAudioEngine()->stopSoundEffect(sound);
}

// ---- The server

bool TournamentWinnerPopupLayer::isPrizeToBePaid() const {
    // Counts a first request that is still out as good, so a popup that closes itself early shows
    // its coins. After one refusal that trust is gone: Refused, AskedAgain and Failed give false,
    // until Done turns it true again.
    return settlement == Settlement::None || settlement == Settlement::Asked || settlement == Settlement::Done;
}

void TournamentWinnerPopupLayer::settleReward(float) {
    if (isSettling() || isClosePermitted())
        return;  // the popup came back while its next try was due
    const auto* token = currentReward->getToken();
    if (!token || token->isEmpty()) {
        // No answer will ever come on this path, so a close requested earlier is carried out by
        // observeClosingAbility(), for which Failed is as good as Done.
        settlement = Settlement::Failed;  // nobody can settle it
        return;
    }
    // The state tells the tries apart: None becomes Asked, Refused becomes AskedAgain.
    // onRewardSettled() relies on it to grant one more try and no third.
    settlement = settlement == Settlement::None ? Settlement::Asked : Settlement::AskedAgain;
    // The popup owns itself until onRewardSettled() lets go, so the answer finds it alive even if
    // it has left the screen.
    heldForAnswer = this;
    // Has to follow the change of state, because waitForPermission() shows the spinner only during
    // a request. On the second try this brings back the spinner that the first answer hid.
    if (isCloseRequested)
        waitForPermission("Close requested before the reward is settled; waiting for permission");
    locator()->getRemoteEngineServices()->getSettleTournamentRewardService()->settleTournamentRewardToken(
        token, DELEGATE(this, onRewardSettled));
}

void TournamentWinnerPopupLayer::onRewardSettled(ServerAPIResult* result) {
    constexpr double untilNextTry = 0.1;
    // Takes the reference out of the member, which ends the self-ownership, yet keeps the popup
    // alive until this method returns.
    const StrongPointer<TournamentWinnerPopupLayer> held = std::exchange(heldForAnswer, nullptr);
    const bool isSettled = result && result->isSuccess();
    spinner.hide(isSettled ? "Tournament reward settled" : "Tournament reward settle failed");
    if (isSettled)
        locator()->getControllers()->getTournamentsController()->noteSettledReward(currentReward->getToken());
    // Stored before anything below can call showPaidPrize(), which passes it on.
    if (isSettled && result->getPlayer())
        settlingRequest = result->getPlayer()->getBalanceRequest();
    // A popup on its way out makes no second try and isn't closed again; it just lets a settled
    // prize appear in the balance.
    if (isBeingDismissed()) {  // the whole screen has changed meanwhile
        if (isSettled)
            showPaidPrize();
        return;
    }
    // Two failures run like this: Asked, Refused, 0.1 seconds later AskedAgain, then Failed.
    // Closing isn't permitted in between, so a waiting player keeps waiting through the gap.
    if (!isSettled && settlement == Settlement::Asked) {
        settlement = Settlement::Refused;
        return scheduleOnce(&TournamentWinnerPopupLayer::settleReward, untilNextTry);
    }
    settlement = isSettled ? Settlement::Done : Settlement::Failed;
    // Closes at once instead of leaving it to the next look of observeClosingAbility(). A failed
    // prize closes too, but without coins.
    if (isCloseRequested)
        closePopup(Leave::AfterCoins);
}

// ---- The player

bool TournamentWinnerPopupLayer::keyBackClicked() {
    // The back key means the same as the collect button, sharing included.
    collectClicked(nullptr);
    return true;
}

void TournamentWinnerPopupLayer::collectClicked(engine::Object*) {
    if (isClosed)
        return;
    // Set before sharing is tried: the wish to close stands even when the offer to connect
    // interrupts this method.
    isCloseRequested = true;
    playClick();
    // False means that the offer to connect has been presented; closeAfterOffer() goes on from
    // there.
    if (isShareSelected && !shareTornament())
        return;
    if (isClosePermitted())
        closePopup(Leave::AfterCoins);
    else
        waitForPermission("Close requested while not permitted; waiting for permission");
}

bool TournamentWinnerPopupLayer::shareTornament() {
    if (!SettingsManager::isUserConnectedToFacebook()) {
        locator()->getGUIManager()->presentConnectToFacebookPopup(this);
        return false;
    }
    // Collect can be pressed again while the server's answer is awaited; the friends hear of the
    // prize once.
    if (std::exchange(isShared, true))
        return true;
    const auto coins = engine::truncated(currentReward->getPrize());
    if (currentReward->getPrizeTypeId() == PrizePool)
        locator()->getSocialService()->shareTournamentsWin(coins, currentReward->getWinningPlace());
    else
        locator()->getSocialService()->shareGameCoupon("TournamentJackpotWinPublish", coins);
    return true;
}

void TournamentWinnerPopupLayer::shareClicked(engine::Object*) {
    playClick();
    // Picture and flag change together, so they stay in step with what init() set up. The choice
    // is saved at once, whether or not the prize is shared later.
    swapNormalWithSelectedStateSprites(getShareBtn());
    isShareSelected = !isShareSelected;
    SettingsManager::setTournamentShareSelection(isShareSelected);
}

// Connecting and declining end alike: the popup closes without sharing, and only the reason given
// for a wait differs.
void TournamentWinnerPopupLayer::facebookConnectGetCoinsPopupConnectClicked(FacebookConnectGetCoinsPopup*) {
    closeAfterOffer("FBConnectGetCoinsConnect clicked, while close not permitted; waiting for permission");
}

void TournamentWinnerPopupLayer::facebookConnectGetCoinsPopupCloseClicked(FacebookConnectGetCoinsPopup*) {
    closeAfterOffer("FBConnectGetCoinsClose clicked, while close not permitted; waiting for permission");
}

// ---- The end

void TournamentWinnerPopupLayer::showPaidPrize() const {
    // The request number is still 0 if no successful answer with a player has come, as when the
    // popup closes itself early.
    locator()->getActivePlayerService()->showPaidCoins(currentReward->getPrize(), settlingRequest);
}

void TournamentWinnerPopupLayer::closeAfterOffer(const char* reasonToWait) {
    // If the answer is still due, isCloseRequested is already set by collectClicked(), and the
    // closing happens when the matter ends.
    if (isClosePermitted())
        closePopup(Leave::Now);
    else
        waitForPermission(reasonToWait);
}

/// Only the server's answer ends the wait. While another popup lies over this one, the server may not even be asked.
void TournamentWinnerPopupLayer::waitForPermission(const char* reason) {
    if (isSettling() && !isClosed)
        spinner.show(reason);
}

void TournamentWinnerPopupLayer::observeClosingAbility(float) {
    // Catches the endings that bring no answer, such as a reward without a token. Both conditions
    // must hold; otherwise the timer looks again half a second later.
    if (!isClosePermitted() || !isCloseRequested)
        return;
    unschedule(&TournamentWinnerPopupLayer::observeClosingAbility);
    closePopup(Leave::AfterCoins);
}

void TournamentWinnerPopupLayer::closePopup(Leave leave) {
    constexpr int coins = 10;
    // Button, timers and the server's answer can all lead here; the first one wins.
    if (std::exchange(isClosed, true))
        return;
    // The delegate or the dismissal may drop the last other reference while this method is still
    // at work.
    const StrongPointer<TournamentWinnerPopupLayer> kept = this;
    if (isPrizeToBePaid()) {
        showPaidPrize();
        locator()->getGUIManager()->presentOverlayBalanceAnimationIgnoreCollect(
            getCollectLabel(), currentReward->getPrize(), {.delegate = this, .count = coins});
        locator()->getAudioEngine()->playSoundEffectGroup("MoneyFlare.wav");
    }
    delegate.answer(&TournamentWinnerPopupLayerDelegate::onTournamentWinnerDismissed);
    if (leave == Leave::Now || !isRunning())  // the offer to connect lies over it: it needn't come back
        dismissSelf();
    else
        dismissSelfAfter(locator()->getGUIConfiguration()->getFloat("Popups", "CollectingCoinsDuration"));
}

void TournamentWinnerPopupLayer::willBeRemovedFropPopupQueue() {
    ScalePopupLayer::willBeRemovedFropPopupQueue();
    spinner.hide("Tournament winner popup is gone");
    // If closePopup() has run, it has dealt with the coins. If not, the flag is set here, so a
    // late timer or answer can't start the closing again.
    if (std::exchange(isClosed, true))
        return;
    // A prize that isn't settled comes again with the player's data.
    if (settlement == Settlement::Done)
        showPaidPrize();
}

void TournamentWinnerPopupLayer::popupClosed() {
    delegate.answer(&TournamentWinnerPopupLayerDelegate::onTournamentWinnerDismissed);
}
