/*
 * Switches between the free rounds' display and the logo's container, which is hidden whenever the
 * display is shown. The container and the data about its hints are found once, at first use, and
 * kept, so the logo, the hints and the turns all rest on that first lookup. A turn comes from a
 * call of updateLogoHintsPanel, or from a timer that updateHints starts when the settings count in
 * seconds.
 */
#include "Classes/Play/QuellarGameSceneLayer.h"

#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"

using engine::Node;
using Scene = QuellarGameSceneLayer;

// ---- The display

static void setNodesVisible(const Scene::Nodes& nodes, bool visible) {
    for (Node* node : nodes)
        if (node)
            node->setVisible(visible);
}

void Scene::setInfoLayerVisible(bool visible) {
    if (getInfoLayer())
        getInfoLayer()->setVisible(visible);
    setNodesVisible({getLogoHintsContainerNode()}, !visible);
    setNodesVisible(getNodesHiddenByInfoLayer(), !visible);
    setNodesVisible(getNodesShownWithInfoLayer(), visible);
    // The new state is stored before the comparison, so it is remembered even without a layer. The
    // visibilities above are set on every call, but a timeline runs only on a change.
    if (std::exchange(infoLayerVisible, visible) == visible || !getInfoLayer())
        return;
    const auto* timeline = visible ? getInfoLayerTimelineName_Show() : getInfoLayerTimelineName_Hide();
    // A hiding timeline could not be seen on a layer that was hidden above, so the layer is shown
    // again when runTimeline returns more than 0.
    if (timeline && CCBUtils::runTimeline(getInfoLayer(), timeline, false) > 0)
        getInfoLayer()->setVisible(true);
}

// ---- The logo and its hints

QuellarGameConfiguration* Scene::getLogoHintsSettings() const {
    return getConfiguration()->getSubConfiguration("Game", "LogoHintContainer");
}

Node* Scene::lazyLogoHintsContainerNode() const {
    const auto* path = getLogoHintsSettings()->getTagPath(nullptr, "LogoHintsPanelTagPath");
    if (!path)
        return nullptr;
    // Either flag settles the place: a path that is not found there gives null, with no search
    // elsewhere. Without both flags the game's layer comes first and the foreground second.
    if (getLogoHintsSettings()->getBool(false, "LiesOnControlBar"))
        return NodeUtils::getChildByTagPath(getControlBar(), path);
    if (getLogoHintsSettings()->getBool(false, "LiesOnForeground"))
        return NodeUtils::getChildByTagPath(getForegroundLayer(), path);
    Node* found = NodeUtils::getChildByTagPath(getLayerGame(), path);
    return found ? found : NodeUtils::getChildByTagPath(getForegroundLayer(), path);
}

Node* Scene::getLogoHintsContainerNode() const {
    return lazyAssignmentFunc(logoHintsContainerNode, this, &Scene::lazyLogoHintsContainerNode);
}

LogoHintsData Scene::lazyLogoHintsData() const {
    const auto* settings = getLogoHintsSettings();
    const auto* container = getLogoHintsContainerNode();
    // A crossfade changes the opacity of a hint's top node; nested nodes fade along only when the
    // opacity cascades.
    if (container && settings->getBool(false, "UseCascadeOpacity"))
        for (auto* child : container->getChildren()->all<Node>())
            NodeUtils::enableCascadeOpacityInTree(child, true);
    // The logo is taken to be one of the children, so 4 children make 3 hints. Without a container
    // there are 0.
    return {.logoContainerTag = settings->getInt(0, "LogoContainerTag"),
            .hintsCount = container ? static_cast<int>(container->getChildrenCount()) - 1 : 0,
            .roundsBeforeFirstHint = settings->getInt(0, "RoundsBeforeFirstHint"),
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
    // Stops the running timer first, so that each call starts the wait from its beginning.
    unschedule(&Scene::takeLogoHintsTurn);
    schedule(&Scene::takeLogoHintsTurn, getLogoHintsData().secondsBetweenHints);
}

void Scene::updateLogoHintsPanel() {
    // The timer comes through here too, so during free or scatter rounds neither rounds nor
    // seconds move the turn on.
    if (!getGameplay()->isCurrentRoundFreeOrScatter())
        getLogoHints().takeTurn(getLogo(), getHints(), getLogoHintsData());
}

void Scene::updateHints() {
    getLogoHints().showCurrent(getLogo(), getHints());
    if (getLogoHintsData().dependOnSecondsInsteadOfRounds)
        repeatLogoHints();
}
