#include "Classes/Games/Shared/ZozUzuvivBonusSceneLayer.h"

#include <algorithm>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Text/Label.h"

using engine::formatText;
using engine::Node;
using engine::String;
using Base = MultipleUserSelectionBonusSceneLayer;
using Scene = ZozUzuvivBonusSceneLayer;

// ---- Banknotes

void Scene::initBanknotes() {
    banknotes.clear();
    int reel = 0;
    for (const auto* values : getDollarsReels()->all<engine::Array>()) {
        int row = 0;
        for (const auto* value : values->all<String>())
            banknotes.push_back({reel, row++, value->intValue()});
        ++reel;
    }
}

void Scene::initBanknotesLabels() {
    for (const auto& [reel, row, value] : banknotes)
        writeValue(NodeUtils::getChildByTagPath(getMoneyCCB(), getMoneyCCBLabelsTag(), reel + 1, row + 1,
                                                getMoneyCCBValueLabelTag()),
                   getLocalizedString_BonusGameplayCurrentRoundWinFormat(), value);
}

std::vector<int> Scene::getRoundWinNumbers() const {
    return drawNumbers(getSelectedLottery(), getMultipliersValuesFieldName());
}

void Scene::mapWinNumbersToBanknotes() {
    winBanknotes.clear();
    Banknotes left = banknotes;
    for (const int number : getRoundWinNumbers()) {
        const auto found =
            std::find_if(left.begin(), left.end(), [number](const Banknote& one) { return one.value == number; });
        if (found == left.end())
            continue;
        winBanknotes.push_back(*found);
        left.erase(found);
    }
}

void Scene::highlightWinBanknotes(bool lit) {
    for (const auto& [reel, row, value] : winBanknotes)
        if (auto* light = NodeUtils::getChildByTagPath(getMoneyCCB(), getMoneyCCBSpritesTag(), reel + 1, row + 1))
            light->setVisible(lit);
}

// ---- The intro

void Scene::initGameLayers() {
    initBanknotes();
    Base::initGameLayers();
}

void Scene::initGameListeners() {
    Base::initGameListeners();
    bindButton(getTakePrizeButton(), this, &Scene::takePrizeClicked);
    bindButton(getPlayNextRoundButton(), this, &Scene::playNextRoundClicked);
    enableGameButtons(false);
}

void Scene::didLoadGameUI() {
    Base::didLoadGameUI();
    initBanknotesLabels();
}

static void enable(engine::MenuItem* button, bool enabled) {
    if (button)
        button->setEnabled(enabled);
}

void Scene::enableGameButtons(bool enabled) {
    enable(getTakePrizeButton(), enabled);
    enable(getPlayNextRoundButton(), enabled);
}

float Scene::showIntroAnimation() {
    Base::showIntroAnimation();
    return runTimeline(getIntroCCB(), getIntroAnimationTimeline());
}

void Scene::hideIntroAnimation() {
    TimelineRun::start(getIntroCCB(), getDefaultTimeline(), this, &Scene::didHideIntroAnimation);
}

// ---- A round

void Scene::didActivateBonusRound() {
    hasHint = getLeftRoundsCount() > 0;
}

void Scene::willStartRoundAnimations() {
    runDefaultTimeline(getDisplayCCB());
    handleRoundNumberDisplayAnimation();
    playSoundEffect(getSoundEffect_Pick_Dollars());
}

void Scene::startRoundAnimations() {
    Base::startRoundAnimations();
    runTimeline(getMoneyCCB(), getBanknotesPlayingAnimationTimeline());
}

void Scene::stopRoundAnimations() {
    runDefaultTimeline(getMoneyCCB());
    didStopRoundAnimations();
}

void Scene::didStopRoundAnimations() {
    Base::didStopRoundAnimations();
    stopSoundEffect(getSoundEffect_Pick_Dollars());
}

void Scene::updateCurrentRoundNumberLabelWithValue(int round) {
    const String* const names[] = {
        getLocalizedString_BonusGameplayFirstOffer(), getLocalizedString_BonusGameplaySecondOffer(),
        getLocalizedString_BonusGameplayThirdOffer(), getLocalizedString_BonusGameplayFourthOffer()};
    if (round >= 0 && round < static_cast<int>(std::size(names)))
        writeValue(getCurrentRoundNumberLabel(), getLocalizedString_BonusGameplayCurrentRoundNumberFormat(),
                   names[round]);
}

void Scene::playRoundSound(const String* format) const {
    if (format)
        playSoundEffect(String::create(formatText(format->getText(), getCurrentRoundNumber() + 1)));
}

// ---- The offer

void Scene::willShowRoundWinResult() {
    Base::willShowRoundWinResult();
    enableGameButtons(false);  // until the display has shown it
    mapWinNumbersToBanknotes();
    if (getLeftRoundsCount() > 0)
        playRoundSound(getSoundEffect_Offer_Lights_Up());
    handleCurrentOfferDisplayAnimation();
}

void Scene::showRoundWinResult() {
    Base::showRoundWinResult();
    highlightWinBanknotes(true);
}

void Scene::hideRoundWinResult() {
    Base::hideRoundWinResult();
    highlightWinBanknotes(false);
    unschedule(&Scene::handleHintsDisplayAnimation);
}

void Scene::didTakePrize() {
    stopDisplayAnimation();
    playSoundEffect(getSoundEffect_VO_Winner());
}

// ---- The display

void Scene::handleWelcomeDisplayAnimation() {
    displayState = State::Welcome;
    showDisplay();
}

void Scene::handleRoundNumberDisplayAnimation() {
    changeDisplay(State::RoundNumber);
}

void Scene::handleCurrentOfferDisplayAnimation() {
    changeDisplay(State::CurrentOffer);
}

void Scene::handleHintsDisplayAnimation(float) {
    if (!std::exchange(hasHint, false))
        return;
    writeValue(getBestPlaySaysLabel(), getLocalizedString_BonusGameplayBestPlaySaysFormat(),
               isNextRoundBest() ? getLocalizedString_BonusGameplayBestPlaySaysTryAgain()
                                 : getLocalizedString_BonusGameplayBestPlaySaysTakeOffer());
    changeDisplay(State::Hints);
}

bool Scene::isNextRoundBest() const {
    const auto* expected = getBonusOptions()
                               ? getBonusOptions()->at<GameLottery>(static_cast<std::size_t>(getCurrentRoundNumber()))
                               : nullptr;
    return getLeftRoundsCount() > 0 && expected && getOfferedValue() < expected->getRewardValue();
}

void Scene::changeDisplay(State next) {
    const float untilItIsFree = runTimeline(getDisplayCCB(), getHidingTimeline());
    displayState = next;
    isBetweenMessages = true;
    unschedule(&Scene::showDisplay);
    scheduleOnce(&Scene::showDisplay, untilItIsFree);
}

void Scene::showDisplay(float) {
    isBetweenMessages = false;
    playMessageVoice();
    TimelineRun::start(getDisplayCCB(), getShowingTimeline(), this, &Scene::didShowDisplay);
}

void Scene::didShowDisplay() {
    if (isBetweenMessages)
        return;  // another one has taken its place
    if (displayState == State::Hints)
        return handleCurrentOfferDisplayAnimation();
    if (displayState != State::CurrentOffer)
        return;
    enableGameButtons(true);
    if (getLeftRoundsCount() > 0)
        scheduleOnce(&Scene::handleHintsDisplayAnimation, getHintsDisplayAnimationDelay());
    else
        enable(getPlayNextRoundButton(), false);
}

void Scene::stopDisplayAnimation() {
    isBetweenMessages = true;
    unschedule(&Scene::showDisplay);
    unschedule(&Scene::handleHintsDisplayAnimation);
    CCBUtils::stopTimeline(getDisplayCCB());
}

void Scene::playMessageVoice() const {
    if (displayState == State::CurrentOffer)
        playSoundEffect(getSoundEffect_VO_YourOffer());
    else if (displayState == State::RoundNumber && getLeftRoundsCount() > 0)
        playRoundSound(getSoundEffect_VO_Round());
    else if (displayState == State::RoundNumber)
        playSoundEffect(getSoundEffect_VO_RoundFinal());
}

const String* Scene::getShowingTimeline() const {
    switch (displayState) {
        case State::Welcome:
            return getDisplayWelcomeShowingAnimationTimeline();
        case State::RoundNumber:
            return getDisplayRoundNumberShowingAnimationTimeline();
        case State::CurrentOffer:
            return getDisplayCurrentOfferShowingAnimationTimeline();
        case State::Hints:
            break;
    }
    return getCurrentRoundNumber() == 0 ? getDisplayHints1ShowingAnimationTimeline()
                                        : getDisplayHints2ShowingAnimationTimeline();
}

const String* Scene::getHidingTimeline() const {
    switch (displayState) {
        case State::Welcome:
            return getDisplayWelcomeHidingAnimationTimeline();
        case State::RoundNumber:
            return getDisplayRoundNumberHidingAnimationTimeline();
        case State::CurrentOffer:
            return getDisplayCurrentOfferHidingAnimationTimeline();
        case State::Hints:
            break;
    }
    return getDefaultTimeline();
}
