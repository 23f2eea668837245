/*
 * Switches background and caption for free rounds and shows a message when more of them are won.
 * Background and caption each remember their last state, so a repeated request runs no timeline.
 * The message is built from the configuration or passed in by a game, and each way through
 * showRetriggerMessage() leads to didHandleScatterInScatter(), which lets the round go on.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Node;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- The background

void Scene::animateBackgroundChanging(BackgroundType type) {
    // The new type is stored before it is compared. As the state begins with NormalRound, a first
    // request for that type shows nothing.
    if (std::exchange(backgroundType, type) != type)
        showBackground(type);
}

void Scene::showBackground(BackgroundType type) {
    const auto* timeline =
        type == BackgroundType::ScatterRound ? getShowScatterBackgroundTimeline() : getHideScatterBackgroundTimeline();
    // Without a timeline or a node the picture stays as it is, though the type has already
    // changed.
    if (timeline && getBackgroundNode())
        CCBUtils::runTimeline(getBackgroundNode(), timeline, false);
}

bool Scene::hasScatterCredits() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // The zone of the active spin comes first, then the engine's own. Either may be null, and
    // credits in one of them are enough.
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, getGameplayEngine()->getPlayerZone()})
        if (zone && zone->getScatterCredits() != 0)
            return true;
    return false;
}

void Scene::scatterRoundsWelcomePopupDidClose() {
    SlotMachineBasedGameSceneLayer::scatterRoundsWelcomePopupDidClose();
    // With another cue, the background doesn't follow the popups.
    if (getBackgroundCue() == BackgroundCue::Rounds)
        animateBackgroundChanging(BackgroundType::ScatterRound);
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    SlotMachineBasedGameSceneLayer::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    playSound(getAudioFileName("sound for scatter summary popup close"));
    if (getBackgroundCue() == BackgroundCue::Rounds)
        animateBackgroundChanging(BackgroundType::NormalRound);
}

// ---- The caption

void Scene::setCaptionVisible(bool visible) {
    // The state changes even if there is no caption node. It begins as false, so hiding the
    // caption before it was ever shown does nothing.
    if (std::exchange(captionVisible, visible) != visible && getGameCaptionNode())
        CCBUtils::runTimeline(getGameCaptionNode(), visible ? "Logo Left Appear" : "Logo Left Disappear");
}

// ---- More free rounds

void Scene::showRetriggerMessage(const RetriggerMessage& message) {
    constexpr float fade = 0.5f;
    Node* node = message.node ? message.node : message.label ? message.label->getParent() : nullptr;
    // An empty message ends here too; without this call the round would wait for a message that
    // never comes.
    if (!node)
        return didHandleScatterInScatter();
    const int rounds = getScatterRoundsInScatterPopupRoundsCount();
    const std::string key = std::string(getZoneName()) + "_scatter_retriggerFormat";
    const std::string text = message.text.empty() ? locator()->getLocalizer()->format(key.c_str(), rounds)
                                                  : engine::formatText(message.text, rounds);
    // An empty text leaves the label as it was.
    if (message.label && !text.empty())
        message.label->setString(text);
    playSound(message.sound);
    // With a duration the round goes on after that time, however long the timeline is: 2 seconds
    // cut short the wait for a timeline of 3. Without one, the end of the timeline is the signal.
    if (message.seconds > 0) {
        CCBUtils::runTimeline(node, message.timeline);
        scheduleOnce(&Scene::endRetriggerMessage, message.seconds);
    } else {
        TimelineRun::start(node, message.timeline, this, &Scene::didHandleScatterInScatter);
    }
    // The fade has its own clock, independent of when the round goes on. With 2 seconds seen, the
    // node is gone after 2.5.
    if (message.secondsSeen > 0)
        node->runDelayedAction(engine::FadeOut::create(fade), message.secondsSeen);
}

Scene::RetriggerMessage Scene::getConfiguredRetriggerMessage() const {
    const auto* section = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "Rescatter");
    const auto read = [section](const char* key) {  // some games have "Rescatter" before it
        // The longer key merely supplies the default, so "TimelineName" wins over
        // "RescatterTimelineName" if both are there.
        return section->getString(section->getString(nullptr, ("Rescatter" + std::string(key)).c_str()), key);
    };
    const auto* key = read("MessageFormatLocalizationKey");
    const auto* text = key ? locator()->getLocalizer()->getString(key->getCString()) : nullptr;
    // The empty message has neither node nor label, so showRetriggerMessage() moves on at once.
    if (!text || text->isEmpty())
        return {};
    // "CCBLiesOnControlBar" overrides "CCBLiesOnForeground" when both are given; with neither, the
    // node is sought in the foreground layer.
    const bool isInForeground = section->getBool(section->getBool(true, "CCBLiesOnForeground"), "CCBLiesOnControlBar");
    const Node* layer = isInForeground ? static_cast<const Node*>(getForegroundLayer()) : getLayerGame();
    Node* node = NodeUtils::getChildByTagPath(layer, section->getTagPath(nullptr, "CCBTagPath"));
    const auto* timeline = read("TimelineName");
    const auto* delay = read("DelayTillHandled");
    // The label's path starts at the message's node, not at the layer. A missing delay becomes 0,
    // which makes the round wait for the timeline.
    return {.label = engine::cast<engine::Label>(
                NodeUtils::getChildByTagPath(node, section->getTagPath(nullptr, "MessageLabelTagPath"))),
            .node = node,
            .timeline = timeline ? timeline->getCString() : "Rescatter Timeline",
            .text = text->getText(),
            .seconds = delay ? delay->floatValue() : 0};
}

void Scene::handleScatterInScatter() {
    // The section is checked first because getConfiguredRetriggerMessage() reads from it without
    // checking. Where it exists, the base class's handling is left out entirely.
    if (getConfiguration()->getDictionary(nullptr, "Game", "SlotMachine", "Rescatter"))
        showRetriggerMessage(getConfiguredRetriggerMessage());
    else
        SlotMachineBasedGameSceneLayer::handleScatterInScatter();
}
