/*
 * Leads the player from a full bar through the unlock tooltip and the play button into the
 * mini-game and back to an empty bar. The state field guards the way: a click sets
 * MiniGameInProgress, a cancelled start returns to MiniGameUnlocked, and a finished game resets
 * points, prize and state. Download notices switch the section between progress display and play
 * button, and are ignored until the GUI exists.
 */
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Features/OpeningGames/GameController.h"
#include "Classes/Features/OpeningGames/GameZoneLauncher.h"
#include "Classes/Features/SocialCashback/SocialCashbackBarImpl.h"
#include "Classes/Features/SocialCashback/SocialCashbackTracking.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

// The section that takes the place of the points when the bar is full and the player may play for his prize.

using Bar = SocialCashbackBarImpl;

static GameZoneLauncher* launcher() {
    return locator()->getControllers()->getGameZoneLauncher();
}

int Bar::getGameZoneId() {
    // Gives -1 when there is no game or it has no zone, so tracking can report a value in either
    // case.
    const auto* game = launcher()->getGameController();
    const auto* zone = game ? game->getGameZone() : nullptr;
    return zone ? zone->getZoneId() : -1;
}

bool Bar::isMiniGameUnlocked() const {
    return currentPoints >= totalPoints && getMiniGame() && state != State::MiniGameInProgress;
}

void Bar::updateUnlockPresentation(bool showUnlocked) {
    // JustUnlocked lasts only for the call to setUnlockTooltip. The first true goes from Locked
    // through JustUnlocked to Unlocked, which tracks the event and slides the tooltip once; a
    // further true does nothing until a false has locked it again.
    if (!showUnlocked)
        unlockPresentation = UnlockPresentation::Locked;
    else if (unlockPresentation == UnlockPresentation::Locked)
        unlockPresentation = UnlockPresentation::JustUnlocked;
    setUnlockTooltip(showUnlocked);
    if (showUnlocked)
        unlockPresentation = UnlockPresentation::Unlocked;
}

void Bar::setUnlockTooltip(bool isShown) {
    if (unlockPresentation == UnlockPresentation::JustUnlocked && isShown) {
        SocialCashbackTracking::trackMiniGameEvent(SocialCashbackTracking::Event::minigame_ready, getMiniGame(),
                                                   getGameZoneId());
        if (const auto* configuration = getController()->getSocialCashbackConfiguration())
            slideUnlockTooltip(configuration->getMiniGameToopTipDuraionSeconds());
    } else if (unlockPresentation != UnlockPresentation::Unlocked) {
        show(getUnlockedFileCCB(), false);
    }
}

/// It looks out from below the bar for so long.
void Bar::slideUnlockTooltip(int seconds) {
    constexpr float slideDuration = 0.3f, shownY = 30;
    auto* layer = getUnlockedLayer();
    auto* body = getUnlockedFileCCB();
    if (!layer || !body)
        return;
    // Moves the layer down by the body's height in whole units, so 90.7 becomes -90.
    const float hiddenY = -std::trunc(body->getContentSize().height);
    layer->setPositionY(hiddenY);
    body->setVisible(true);
    for (auto* node : {body, getUnlockedFileUnlockCCB()})
        if (node)
            node->runAction(RunTimeline::create("Default Timeline", false, false));
    const float x = layer->getPositionX();
    // The slides take 0.3 seconds each on top of the waiting time: 5 seconds keep the layer on
    // view for about 5.6. The horizontal position is kept.
    layer->runAction(engine::Sequence::create(
        {engine::SetVisible::create(true), engine::MoveTo::create(slideDuration, {x, shownY}),
         engine::DelayTime::create(static_cast<float>(seconds)), engine::MoveTo::create(slideDuration, {x, hiddenY}),
         engine::SetVisible::create(false)}));
}

// ---- The button

void Bar::setPlayMiniGameButtonEnabled(bool enabled) {
    if (auto* button = getPlayMiniGameButton())
        button->setEnabled(enabled);
}

void Bar::refreshRoundInProgress() {
    const auto* engine = launcher()->findGameplayEngine();
    const auto* zone = engine ? engine->getPlayerZone() : nullptr;
    // A running round or remaining credits in the player's zone block the button; without an
    // engine or zone only the round counts.
    const bool enabled = !roundInProgress && (!zone || zone->getAllCredits() <= 0);
    show(getPlayMiniGameGlow(), enabled);
    setPlayMiniGameButtonEnabled(enabled);
}

void Bar::onPlayMiniGameClicked(engine::Object*) {
    // Disabled before anything else, so that a second click cannot start the game twice. The state
    // is set before the start as well, because tryCancelMiniGameStart acts only in
    // MiniGameInProgress.
    setPlayMiniGameButtonEnabled(false);
    setState(State::MiniGameInProgress);
    SocialCashbackTracking::trackMiniGameEvent(SocialCashbackTracking::Event::minigame_click, getMiniGame(),
                                               getGameZoneId());
    getController()->startMiniGame(getMiniGame());
}

void Bar::tryCancelMiniGameStart() {
    if (state != State::MiniGameInProgress)
        return;
    getController()->cancelMiniGameStart();
    setState(State::MiniGameUnlocked);
}

// ---- The game's files are on their way

void Bar::updateMiniGameSection() {
    const bool loading = getController()->isMiniGameLoading();
    show(getDownloadProgressNode(), loading);
    show(getDownloadProgressLabel(), loading);
    show(getPlayMiniGameNode(), !loading);
    refreshRoundInProgress();
}

void Bar::socialCashbackMiniGameDownloadUpdated(float progress) {
    if (!isGUICreated())
        return;
    if (auto* bar = getMiniGameDownloadBar())
        bar->setPercentage(progress);
    // Without a format the label keeps its text, while the bar still moves.
    if (auto* label = getDownloadLabelFormat() ? getDownloadProgressLabel() : nullptr)
        label->setString(engine::formatText(getDownloadLabelFormat()->getText(), progress));
    updateMiniGameSection();
}

void Bar::socialCashbackMiniGameDownloadFinished() {
    if (isGUICreated())
        updateMiniGameSection();
}

// ---- The game is over

void Bar::socialCashbackMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) {
    if (isGUICreated())
        onMiniGameFinished(mode, amount);
}

void Bar::onMiniGameFinished(SocialCashbackMiniGameWinMode mode, double amount) {
    const bool isSaved = mode == SocialCashbackMiniGameWinMode::Save;
    // The total is 1 and not 0, because isMiniGameUnlocked compares points with total: 0 >= 0
    // would count as full, 0 >= 1 does not.
    setPoints(0, 1);
    setAccumulatedPrize(isSaved ? amount : 0);
    setState_Idle(!isSaved);
}
