/*
 * Connects the climbing level with the steps of the bonus. The pages and the level are made first;
 * the start button then sets two updates going, one in the level for the climb and one here for
 * the background. The level reports back through the delegate methods: bananaCaught() settles the
 * step of that row and shows its values, and levelCompleted() opens the summary. The level may be
 * absent, so its uses are guarded.
 */
#include "Classes/Games/VeduzaRarad/VeduzaRaradBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = SimpleBaseSelectionBonusSceneLayer;
using Scene = VeduzaRaradBonusSceneLayer;

// ---- Pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(1, 8));
    setGameLayer(addPage(2, 5));
    setCongratulationsLayer(addPage(3, 13));
    hidePage(getGameLayer());
    // The level is null if the map or the player in it is missing, and startGameplay() then goes
    // straight to the summary.
    level = VeduzaRaradBonusLevel::create("veduzararad_BonusGameLevel.tmx", getVelocityMultiplier(), this);
    if (level && getGameContainer())
        getGameContainer()->addChild(level);
}

void Scene::initClickListeners() {
    constexpr int start = 5100;
    Base::initClickListeners();
    if (const auto* menu = getWelcomeMenu())
        bindButton(menu->getChildByTag(start), this, &Scene::startGameClicked);
    bindButton(getLeftButton(), this, &Scene::leftButtonClicked);
    bindButton(getRightButton(), this, &Scene::rightButtonClicked);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    getBackgroundMusicChannel()->play(String::createWithFormat("veduzararad_music_BonusMusic%d.mp3", 1));
    // Remembered before the first update(), which counts the shift from this height and not from
    // the last one.
    if (getBackgroundContainer())
        backgroundHeight = getBackgroundContainer()->getPositionY();
    showTotalWin();
    // The index of the current step equals the number of rows already done: at index 4 the counter
    // shows 4. A finished bonus shows all steps.
    showCollected(isOver() ? getStepsCount() : getStepIndex(getBonusStep()));
}

void Scene::startGameClicked(engine::Object*) {
    // Without a connection the climb would not begin, so the start is refused here already.
    if (!refusesPicks())
        startGameplayClicked();
}

void Scene::onStateRecovered() {
    // The rows before the current step are settled, so their bananas are taken away and the player
    // starts below the next row.
    if (level)
        level->startAt(getStepIndex(getBonusStep()));
}

/// Without palms only the summary is left.
void Scene::startGameplay() {
    if (!level)
        return showCongratulationsPage();
    level->startGame();
    scheduleUpdate();
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    playSoundEffect("veduzararad_sfx_BonusSummaryPopup.wav");
    countSummaryUp(getSummaryWinValueAnimationDuration());
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({.both = "veduzararad_bonus_calc_desc_scatter_bonus_mult",
                                .scatter = "veduzararad_bonus_calc_desc_scatter_mult",
                                .bonus = "veduzararad_bonus_calc_desc_bonus_mult",
                                .none = "veduzararad_bonus_calc_desc_regular"});
}

// ---- The monkey

/// The jungle behind the palms is far away.
void Scene::update(float) {
    constexpr float part = 1 / 18.0f;
    // When the camera has risen 1800, the palms have moved down 1800 but the background only 100.
    if (level && getBackgroundContainer())
        getBackgroundContainer()->setPositionY(backgroundHeight - part * level->getCameraHeight());
}

void Scene::leftButtonClicked(engine::Object*) {
    if (level)
        showPalm(level->moveLeft());
}

void Scene::rightButtonClicked(engine::Object*) {
    if (level)
        showPalm(level->moveRight());
}

// Takes the palm after the jump and disables the button that would lead past an outer one.
void Scene::showPalm(int palm) {
    constexpr int first = 0, last = 2;
    if (getLeftButton())
        getLeftButton()->setEnabled(palm > first);
    if (getRightButton())
        getRightButton()->setEnabled(palm < last);
}

/// Tells the player once that the monkey waits for the connection.
bool Scene::mayClimb() {
    const bool mustWait = isOfflineAndNotSemiOfflineMode();
    // Called for its message; the answer is not needed. isWaiting keeps it from coming again each
    // frame, and is reset once the connection is back, so that the next loss is told too.
    if (mustWait && !isWaiting)
        refusesPicks();
    isWaiting = mustWait;
    return !mustWait;
}

void Scene::crownReached() {
    hidePage(getLeftButton());
    hidePage(getRightButton());
}

// ---- Bananas

static const char* getSoundOfRow(int row) {
    // Rows 0 to 2 have the first sound, 3 to 5 the second and those from 6 on the third.
    return row < 3   ? "veduzararad_sfx_BonusChooseBanana.wav"
           : row < 6 ? "veduzararad_sfx_BonusChooseBigBanana.wav"
                     : "veduzararad_sfx_BonusChooseMegaBanana.wav";
}

/// It has what the server has marked, whichever it is.
void Scene::bananaCaught(int row, int index) {
    BonusStep* step = getStep(row);
    // A row counts once; a step that has been played must not be settled or added to the win
    // again.
    if (!step || wasPlayed(step))
        return;
    // The step and its option are set before sendSettleBonus(), which takes no arguments.
    setBonusStep(step);
    setSelectedLottery(searchSelectedByServerGameLottery(step));
    if (!getSelectedLottery())
        return;
    step->setSelected(getSelectedLottery());
    logSelectedLottery(getSelectedLottery());
    sendSettleBonus();
    // If the server has marked option 2 and the player catches banana 0, the two change places, so
    // the caught banana shows the value that was won. This follows the settling, so that the
    // options are still in their first order when it is sent.
    swapLotteries(step->getOptions(), step->getOptions()->at<GameLottery>(static_cast<unsigned>(index)),
                  getSelectedLottery());
    setWinValue(getWinValue() + getSelectedValue());
    playSoundEffect(getSoundOfRow(row));
    int place = 0;
    for (const auto* option : step->getOptions()->all<GameLottery>()) {
        // The loop runs after the exchange, so the option at the caught index is the one won and
        // is shown in gold.
        showValue(place, option->getRewardValue(), place == index);
        ++place;
    }
    showTotalWin();
    showCollected(row + 1);
    for (Node* counter : {getTotalWinCBB(), getCollectedCBB()})
        CCBUtils::runTimeline(counter, "run");
}

void Scene::showValue(int index, double value, bool isCaught) {
    constexpr float appearing = 0.1f, staying = 0.9f, fading = 0.5f;
    constexpr engine::Color3 gold{236, 179, 0}, white{255, 254, 255};
    // The labels have the tags 1 to 3 for the indices 0 to 2; a missing one is passed over.
    auto* label = getWinNode() ? engine::cast<Label>(getWinNode()->getChildByTag(index + 1)) : nullptr;
    if (!label)
        return;
    // The values of the row before may still be moving, so they are stopped and put back before
    // the new ones start.
    label->stopAllActions();
    label->setPositionY(0);
    label->setString("X" + std::string(StringUtils::formatRewardValue(value)->getText()));
    label->setColor(isCaught ? gold : white);
    label->setOpacity(0);
    // The caught value rises 180 in 0.6 seconds and the others 50 in 1 second. All are gone after
    // 0.1 + 0.9 + 0.5 = 1.5 seconds.
    label->runAction(isCaught ? engine::MoveBy::create(0.6f, {0, 180}) : engine::MoveBy::create(1, {0, 50}));
    label->runAction(engine::Sequence::create(
        {engine::FadeIn::create(appearing), engine::DelayTime::create(staying), engine::FadeOut::create(fading)}));
}

void Scene::showCollected(int rows) {
    setText(getCollectedLable(), String::createWithFormat("%d out of %d", rows, getStepsCount()));
}

void Scene::showTotalWin() {
    setText(getTotalWinLable(),
            String::createWithFormat("X%s", StringUtils::formatRewardValue(getWinValue())->getCString()));
}
