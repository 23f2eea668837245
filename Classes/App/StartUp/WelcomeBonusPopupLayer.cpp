/*
 * Runs the welcome bonus from its opening to its close. init freezes a picture of the scene and
 * notes the mute state and the award; updateGUI then preloads sounds and writes the award. After
 * the presentation, either the intro's timeline runs step by step or endIntro comes at once.
 * endIntro shows the bonus, tells the delegate and may start the timer for automatic collection. A
 * tap or that timer leads through handleCollectBtnClicked to dismissSelf, which also takes away
 * the picture.
 */
#include "Classes/App/StartUp/WelcomeBonusPopupLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Model/Games/GamesBundle.h"
#include "Classes/Model/Games/GamesModel.h"
#include "Classes/Model/Player/ActivePlayerService.h"
#include "Classes/Model/Player/GameRank.h"
#include "Classes/Server/Analytics/VizidTracker.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::String;

namespace {

// The names must match the timeline's sequences: completedAnimationSequence compares them to learn
// how far the intro is.
constexpr std::string_view introSteps[] = {"Animation Step 1", "Animation Step 2", "Animation Step 3"};

void track(const char* event) {
    locator()->getVizidTracker()->trackEvent(event);
}

/// The coins of the player's level; -1 when they aren't known.
double findAward() {
    const auto* player = locator()->getActivePlayerService()->getActivePlayer();
    const auto* rank =
        player && player->getRank()
            ? locator()->getGamesModel()->getGamesBundle()->getGameRankByUserLevel(player->getRankNumber())
            : nullptr;
    return rank ? static_cast<double>(rank->getBonus()) : -1;
}

/// The text in the middle of so many characters; its end when it is longer.
std::string centre(const std::string& text, std::size_t length) {
    if (text.size() >= length)
        return text.substr(text.size() - length);
    // An odd space goes to the right: "$500" in 7 characters has 3 free, 1 before and 2 after it.
    // "$12,000" in 5 characters keeps its last five, "2,000".
    const std::size_t free = length - text.size();
    return std::string(free / 2, ' ') + text + std::string(free - free / 2, ' ');
}

}  // namespace

WelcomeBonusPopupLayer::WelcomeBonusPopupLayer() : PendingMessagesLocker(true, true), PopupsLocker(true, true) {}

bool WelcomeBonusPopupLayer::init(WelcomeBonusPopupLayerDelegate* newDelegate, bool playWelcomeAnimation,
                                  float dismissDelay) {
    if (!init(engine::Array::create({String::create("Popups"), String::create("WelcomeBonus")})))
        return false;
    delegate = newDelegate;
    sceneSnapshot = NodeUtils::freezeSceneSnapshot();
    playsWelcomeAnimation = playWelcomeAnimation;
    autoDismissDelay = dismissDelay;
    // Read before preloadSounds mutes everything, since afterwards the player's own setting could
    // no longer be told.
    wasMuted = locator()->getAudioEngine()->getMute();
    award = findAward();
    return true;
}

void WelcomeBonusPopupLayer::createGUI() {
    GUIConfigurablePopupLayer::createGUI();
    // Counted up here and down again in updateGUI; the two calls must stay a pair, or the count
    // doesn't come back to where it was.
    locator()->getGUIManager()->incrementOverlaySpinnerNecessarity("Welcome Bonus will create GUI");
    show(getWelcomeBonusNode(), !playsWelcomeAnimation);
    show(getIntroBackgroundNode(), false);
    show(getRELAUNCH(), false);
    connect(getCollectBnt(), &WelcomeBonusPopupLayer::collectBtnClicked);
    connect(getRELAUNCH(), &WelcomeBonusPopupLayer::replayIntro);
}

void WelcomeBonusPopupLayer::updateGUI() {
    locator()->getGUIManager()->decrementOverlaySpinnerNecessarity("Welcome Bonus GUI created");
    if (playsWelcomeAnimation)
        preloadSounds();
    writeAward();
}

void WelcomeBonusPopupLayer::writeAward() {
    const auto* node = getAwardLabelNode();
    if (!node || node->getChildrenCount() == 0)
        return;
    const auto labels = node->getChildren()->all<engine::Label>();
    // An unknown award is an empty text, which centre fills up with spaces, so that the labels
    // become blank. An award of 0 is still written.
    const std::string text = award < 0 ? "" : "$" + StringUtils::formatAmount(award)->getText();
    // centre returns exactly as many characters as there are labels, so the index below stays
    // within both.
    const std::string characters = centre(text, labels.size());
    for (std::size_t i = 0; i < characters.size(); ++i)
        setText(labels[i], std::string(1, characters[i]));
}

// ---- The intro

void WelcomeBonusPopupLayer::preloadSounds() {
    auto* audio = locator()->getAudioEngine();
    preloadsSounds = true;
    // Muted before the first effect is played, else the player would hear all of them at once.
    audio->setMute(true);
    if (const auto* sounds = getConfiguration()->findArray("Audio", "SoundsEffects"))
        for (const auto* sound : sounds->all<String>())
            audio->playSoundEffectGroup(sound->getCString(), 0);
}

void WelcomeBonusPopupLayer::restoreSounds() {
    preloadsSounds = false;
    // The effects are stopped while it is still muted; the other way round, their rest could be
    // heard.
    locator()->getAudioEngine()->stopAllSoundEffects();
    locator()->getAudioEngine()->setMute(wasMuted);
}

void WelcomeBonusPopupLayer::popupPresentationFinished() {
    constexpr double secondsBeforeIntro = 0.35;
    if (playsWelcomeAnimation)
        return scheduleOnce(&WelcomeBonusPopupLayer::showIntro, secondsBeforeIntro);
    endIntro();
}

void WelcomeBonusPopupLayer::showIntro(float) {
    track("welcome_intro_animation_started");
    restoreSounds();
    // Hides the bonus again when the intro is replayed. A popup opened without an intro leaves it
    // visible.
    show(getWelcomeBonusNode(), !playsWelcomeAnimation);
    show(getIntroAnimationCCB(), true);
    // A result of 0 or less is taken as a timeline that doesn't run. No end of its last step would
    // come then, so endIntro is called directly.
    if (CCBUtils::runTimelineWithDelegate(getIntroAnimationCCB(), String::create(std::string(introSteps[0])), this,
                                          true, false) <= 0)
        endIntro();  // the start waits for it
}

void WelcomeBonusPopupLayer::completedAnimationSequence(engine::AnimationManager*, std::string_view name) {
    if (name.empty())
        return;
    // The background is there only between the end of the first step and the end of the next one.
    // The second step's end brings the bonus, the third's ends the intro.
    show(getIntroBackgroundNode(), name == introSteps[0]);
    if (name == introSteps[1])
        showWelcomeBonus();
    if (name != introSteps[2])
        return;
    track("welcome_intro_animation_finished");
    endIntro();
}

// Reached without an intro, after a timeline that didn't run, and after the last step. A replay
// comes here again, which tracks the event once more but doesn't tell the delegate twice.
void WelcomeBonusPopupLayer::endIntro() {
    track("welcome_bonus_show");
    showWelcomeBonus();
    notifyDelegateIntroShown();
    if (autoDismissDelay > 0)
        scheduleOnce(&WelcomeBonusPopupLayer::autoDismissed, autoDismissDelay);
}

void WelcomeBonusPopupLayer::showWelcomeBonus() {
    show(getWelcomeBonusNode(), true);
}

void WelcomeBonusPopupLayer::notifyDelegateIntroShown() {
    auto* opener = delegate.getInterface();
    // The exchange comes first in the condition, so the report counts as made even when there is
    // no delegate.
    if (!std::exchange(introReported, true) && opener)
        opener->welcomeBonusPopupLayerIntroShown();
}

// ---- The end

void WelcomeBonusPopupLayer::collectBtnClicked(engine::Object*) {
    // Stops the timer first, else it could collect a second time while the popup closes.
    unschedule(&WelcomeBonusPopupLayer::autoDismissed);
    handleCollectBtnClicked(false);
}

void WelcomeBonusPopupLayer::autoDismissed(float) {
    handleCollectBtnClicked(true);
}

void WelcomeBonusPopupLayer::handleCollectBtnClicked(bool automatic) {
    if (const auto* sound = getConfiguration()->findString("ButtonClickSound"))
        locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString());
    if (auto* button = getCollectBnt()) {
        // One tap is enough: further ones would track the collection again.
        button->setTouchEnabled(false);
        locator()->getVizidTracker()->trackWelcomeBonusCollectedEvent(award, automatic);
    }
    dismissSelf();
}

void WelcomeBonusPopupLayer::dismissSelf() {
    // Taken out of the member before the base class closes the popup, so that
    // willBeRemovedFropPopupQueue finds no picture to remove if it is called on the way. The
    // picture thus covers the screen until the base class is done.
    const StrongPointer<engine::Node> snapshot = std::exchange(sceneSnapshot, nullptr);
    GUIConfigurablePopupLayer::dismissSelf();
    if (snapshot)
        snapshot->removeFromParent();
}

void WelcomeBonusPopupLayer::willBeRemovedFropPopupQueue() {
    GUIConfigurablePopupLayer::willBeRemovedFropPopupQueue();
    if (preloadsSounds)
        restoreSounds();  // the intro never came
    if (sceneSnapshot)
        sceneSnapshot->removeFromParent();  // a mass dismissal
    sceneSnapshot = nullptr;
}

void WelcomeBonusPopupLayer::popupClosed() {
    notifyDelegateIntroShown();  // who collects during the last step doesn't see its end
    delegate.answer(&WelcomeBonusPopupLayerDelegate::welcomeBonusPopupLayerDidClose);
}

bool WelcomeBonusPopupLayer::shouldPersistOnMassDismiss(int reason) {
    constexpr int aGameOpens = 1;
    return reason == aGameOpens;
}

void WelcomeBonusPopupLayer::onCollectedCoinArrived(CollectedCoinsAnimationLayer* layer, int index) {
    // The index counts from 0: of 10 coins, the one with index 9 is the last. The closing is left
    // to the scheduler, so that it doesn't happen inside the coin layer's own callback.
    if (index + 1 == layer->getTotalCoinsCount())
        engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(
            &WelcomeBonusPopupLayer::onCoinAnimationFinished, this, 0, false);
}
