#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"

using engine::Node;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

Scene::ConfigurableSlotMachineBasedSceneLayer() = default;
Scene::~ConfigurableSlotMachineBasedSceneLayer() = default;

void Scene::createGUI() {
    ConfiguredWinsSceneLayer::createGUI();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
    setInfoLayerVisible(false);
}

void Scene::updateGUI() {
    ConfiguredWinsSceneLayer::updateGUI();
    if (getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
}

void Scene::onEnterTransitionDidFinish() {
    const auto* round = getGameplay()->getCurrentRound();
    const bool comesFromBonus = round && round->getBonusCompleted();
    ConfiguredWinsSceneLayer::onEnterTransitionDidFinish();
    if (comesFromBonus && getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
}

void Scene::willStartNewRound() {
    ConfiguredWinsSceneLayer::willStartNewRound();
    if (!getLogoHintsData().dependOnSecondsInsteadOfRounds)
        updateLogoHintsPanel();
}

// ---- The display of free rounds

void Scene::setInfoLayerVisible(bool visible) {
    ConfiguredWinsSceneLayer::setInfoLayerVisible(visible);
    if (getLogoHintsContainerNode())
        getLogoHintsContainerNode()->setVisible(!visible);
    if (std::exchange(infoLayerVisible, visible) == visible || !getInfoLayer())
        return;
    const auto* timeline = visible ? getInfoLayerTimelineName_Show() : getInfoLayerTimelineName_Hide();
    if (timeline && CCBUtils::runTimeline(getInfoLayer(), timeline, false) > 0)
        getInfoLayer()->setVisible(true);
}

void Scene::showRetriggerMessage(engine::Label* label) {
    if (!label)
        return didHandleScatterInScatter();
    const std::string key = std::string(getZoneName()) + "_scatter_retriggerFormat";
    label->setString(IocContainer::sharedInstance()->getLocalizer()->format(
        key.c_str(), getScatterRoundsInScatterPopupRoundsCount()));
    TimelineRun::start(label->getParent(), "Retrigger Timeline", this, &Scene::didHandleScatterInScatter);
}

// ---- The logo and its hints

Node* Scene::lazyLogoHintsContainerNode() const {
    const auto* path =
        getConfiguration()->getTagPath(nullptr, "Game", "SlotMachine", "LogoHintContainer", "LogoHintsPanelTagPath");
    if (!path)
        return nullptr;
    if (getConfiguration()->getBool(false, "Game", "SlotMachine", "LogoHintContainer", "LiesOnControlBar"))
        return NodeUtils::getChildByTagPath(getControlBar(), path);
    Node* found = NodeUtils::getChildByTagPath(getLayerGame(), path);
    return found ? found : NodeUtils::getChildByTagPath(getForegroundLayer(), path);
}

Node* Scene::getLogoHintsContainerNode() const {
    return lazyAssignmentFunc(logoHintsContainerNode, this, &Scene::lazyLogoHintsContainerNode);
}

LogoHintsData Scene::lazyLogoHintsData() const {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SlotMachine", "LogoHintContainer");
    const auto* container = getLogoHintsContainerNode();
    if (container && settings->getBool(false, "UseCascadeOpacity"))
        for (auto* child : container->getChildren()->all<Node>())
            NodeUtils::enableCascadeOpacityInTree(child, true);
    return {.logoContainerTag = settings->getInt(0, "LogoContainerTag"),
            .hintsCount = container ? static_cast<int>(container->getChildrenCount()) - 1 : 0,
            .roundsHintStays = settings->getInt(0, "RoundsHintStays"),
            .roundsBetweenHints = settings->getInt(0, "RoundsBetweenHints"),
            .roundsBetweenCycles = settings->getInt(0, "RoundsBetweenCycles"),
            .crossfadeDuration = settings->getFloat(0, "CrossfadeDuration"),
            .dependOnSecondsInsteadOfRounds = settings->getBool(false, "DependOnSecondsInsteadOfRounds"),
            .secondsBetweenHints = settings->getFloat(5, "SecondsBetweenHints")};
}

const LogoHintsData& Scene::getLogoHintsData() const {
    return lazyAssignmentFunc(logoHintsData, this, &Scene::lazyLogoHintsData);
}

Node* Scene::getLogo() const {
    const auto* container = getLogoHintsContainerNode();
    return container ? container->getChildByTag(getLogoHintsData().logoContainerTag) : nullptr;
}

std::vector<Node*> Scene::getHints() const {
    const auto* container = getLogoHintsContainerNode();
    auto hints = container ? container->getChildren()->all<Node>() : std::vector<Node*>();
    std::erase(hints, getLogo());
    return hints;
}

void Scene::repeatLogoHints() {
    unschedule(&Scene::takeLogoHintsTurn);
    schedule(&Scene::takeLogoHintsTurn, getLogoHintsData().secondsBetweenHints);
}

void Scene::updateLogoHintsPanel() {
    if (!getGameplay()->isCurrentRoundFreeOrScatter())
        logoHints.takeTurn(getLogo(), getHints(), getLogoHintsData());
}
