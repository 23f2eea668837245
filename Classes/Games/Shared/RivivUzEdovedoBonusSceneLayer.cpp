/*
 * Runs a bonus wheel whose outcome is known before it turns. Initialization writes the rewards on
 * the sectors and remembers the index of the won one in winSectorIndex, which the later steps
 * share. After the welcome delay a timeline plays the fast spin, the slowing spin brings the wheel
 * to the won sector, and its end lights that sector and schedules the summary. The steps hand over
 * to one another by scheduled callbacks.
 */
#include "Classes/Games/Shared/RivivUzEdovedoBonusSceneLayer.h"

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Layouts/AnimationManager.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Scene = RivivUzEdovedoBonusSceneLayer;

// The sectors of a group carry the tags 1 to 8, and the highlights of the win are numbered the
// same way.
constexpr int sectorsPerGroup = 8;

void Scene::handleInitialization() {
    setWheelSectorValues();
    setWinValue(getOption() ? getOption()->getRewardValue() : 0);
    didHandleInitialization(nullptr);
}

void Scene::runDefaultTimeline(Node* node) const {
    if (node)
        CCBUtils::runTimeline(node, getDefaultTimelineName(), false);
}

// ---- Sectors

/// One character a label; those beyond the labels are dropped.
static void writeByCharacters(const Node* sector, const std::string& text) {
    // The character at i goes to the label with tag i + 1: "x25" puts x in label 1, 2 in label 2
    // and 5 in label 3. Labels past the end of the text keep what they show.
    for (std::size_t i = 0; i < text.size(); ++i)
        if (auto* label = engine::cast<engine::Label>(sector->getChildByTag(static_cast<int>(i) + 1)))
            label->setString(text.substr(i, 1).c_str());
}

void Scene::setWheelSectorValues() {
    const auto* data = getGameplay() ? getGameplay()->getGameplayData() : nullptr;
    const auto* options = data && data->getBonusOptions() ? data->getBonusOptions()->at<engine::Array>(0) : nullptr;
    const auto* groups = getWheelSectorLabelsContainer();
    // With too few options nothing is written and winSectorIndex stays -1, so
    // setWheelAtWinSector() later leaves the wheel as it is.
    if (!options || !groups || static_cast<int>(options->count()) < getSectorsCount())
        return;
    // Goes on counting across the groups: tag 1 of the second group is option 8.
    unsigned index = 0;
    for (const auto* group : groups->getChildren()->all<Node>())
        for (int tag = 1; tag <= sectorsPerGroup; ++tag, ++index) {
            const auto* option = options->at<GameLottery>(index);
            if (!option)
                continue;
            if (getOption() && option->getId() == getOption()->getId())
                winSectorIndex = static_cast<int>(index);
            if (const auto* sector = group->getChildByTag(tag))
                writeByCharacters(sector, getRewardValuePrefix()->getText() +
                                              StringUtils::formatRewardValue(option->getRewardValue())->getText());
        }
}

// ---- The wheel

void Scene::showWelcomePopup() {
    getBackgroundMusicChannel()->play(getBackgroundMusic());
    scheduleOnce(&Scene::leaveState, getStateCompletionDuration());
    playSoundEffect(getSoundEffect_Voice_Over(), getSoundVoiceOverDelay());
    playSoundEffect(getSoundEffect_Beeps(), getSoundBeepsDelay());
}

void Scene::handleInteractions() {
    constexpr float untilTheWheelBlurs = 0.02f;
    scheduleOnce(&Scene::hideSectorLabels, untilTheWheelBlurs);
    runDefaultTimeline(getSpinLightsCCB());
    playSoundEffect(getSoundEffect_Wheel_Spinning());
    auto* wheel = getSpinContainerCCB();
    // A result of 0 means that there is no timeline to wait for; without the direct call below the
    // bonus would stop here.
    if (!wheel || CCBUtils::runTimelineWithCallback(wheel, getDefaultTimelineName(), this,
                                                    &Scene::runSlowingWheelSpinAnimation) == 0)
        runSlowingWheelSpinAnimation();
}

void Scene::runSlowingWheelSpinAnimation() {
    // Without a fast spin the hiding is still pending and would take away the labels that the next
    // line shows.
    unschedule(&Scene::hideSectorLabels);
    showPage(getWheelSectorLabelsContainer());
    setWheelAtWinSector();
    scheduleOnce(&Scene::didWheelSpinFinish, getSlowingWheelSpinDuration());
}

void Scene::setWheelAtWinSector() {
    constexpr float behind = 260;
    if (winSectorIndex < 0)
        return;
    // With 16 sectors of 22.5 degrees and index 3, target is (0.5 - 3) * 22.5 + 360 = 303.75. With
    // 10 steps the wheel turns from 303.75 + 225 = 528.75 back to 303.75.
    const float sector = getSectorAngle(), target = (0.5f - static_cast<float>(winSectorIndex)) * sector + 360;
    for (auto* node : {getWheelSectorLabelsContainer(), getColorSectorsBG()}) {
        if (!node)
            continue;
        node->setRotation(target - behind);
        node->stopAllActions();
        node->runAction(CCEaseWheelOut::create(CCRotateFromTo::create(
            getSlowingWheelSpinDuration(), target + sector * getNumberOfStepToRotateBeforeWin(), target)));
    }
}

void Scene::didWheelSpinFinish(float) {
    constexpr float winSoundDelay = 0.5f;
    runDefaultTimeline(getNeedleCCB());
    auto* lights = getWinLightsAnimationCCB();
    const auto* highlights = lights ? lights->getChildByTag(1) : nullptr;
    // The highlights repeat from group to group: sectors 3 and 11 both light the child with tag 4.
    if (highlights && winSectorIndex >= 0)
        showPage(highlights->getChildByTag(winSectorIndex % sectorsPerGroup + 1));
    runDefaultTimeline(lights);
    scheduleOnce(&Scene::leaveState, getDelayBeforeSummaryPopup());
    playSoundEffect(getSoundEffect_ReelStop());
    playSoundEffect(getSoundEffect_Win(), winSoundDelay);
}

// ---- The summary

void Scene::showSummaryPopup() {
    SingleOptionBonusSceneLayer::showSummaryPopup();
    if (summary)
        playSoundEffect(getSoundEffect_SummaryPopup());
}

void Scene::fillSummaryPopup(LayoutPopupLayer* popup) {
    constexpr float untilThePopupIsThere = 0.5f;
    SingleOptionBonusSceneLayer::fillSummaryPopup(popup);
    countUp(findInPopup(popup, "SummaryPopupWinAmountLabel"), 0, calculateWinSum(), getCongratsWinIncreaseDuration(),
            this, &Scene::wrapperForSummaryPopupWinAmountString);
    locateShareCheckbox(popup->getContainerLayer());
    // Held weakly: if the layer is gone before the timer fires, runSummaryTimeline() finds null
    // and does nothing.
    summary = popup->getContainerLayer();
    scheduleOnce(&Scene::runSummaryTimeline, untilThePopupIsThere);
}

void Scene::runSummaryTimeline(float) {
    // Leaves running actions alone, so that the amount goes on counting while the timeline plays.
    const engine::TimelineStart whileTheWinCounts{.stopActions = false};
    if (auto* manager = summary ? CCBUtils::getAnimationManagerFromNode(summary) : nullptr)
        manager->run(getDefaultTimelineName()->getText(), whileTheWinCounts);
}

String* Scene::getSummaryPopupWinAmountString() {
    return StringUtils::formatAmount(calculateWinSum());
}
