/*
 * Shows the number of respins on a panel, as part of the scene class itself. A round action calls
 * tellRespins, which asks areRespinsTold and then goes on to showRespinPanel and the sound.
 * showRespinPanel hides the info layer and the caption; hideRespinPanel, which also runs as a new
 * round starts, brings them back where the credits and the kind of round allow it.
 */
#include "Classes/Games/Shared/RespinPanelSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;
using Base = RespinSeriesSceneLayer;
using Scene = RespinPanelSceneLayer;

void Scene::createGUI() {
    isPanelVisible = false;
    Base::createGUI();
}

void Scene::willStartNewRound() {
    hideRespinPanel();  // a round that was given up leaves it
    Base::willStartNewRound();
}

Scene::RoundActions Scene::getRoundActions() {
    auto actions = Base::getRoundActions();
    // Base:: goes past an override in a game, so this is the count by cells; the next action calls
    // the virtual function and tells the game's own count.
    actions["MessageRespins"] = [this] { return tellRespins("MessageRespins", Base::getRespinsLeft()); };
    actions["MessageRespinsLeft"] = [this] { return tellRespins("MessageRespinsLeft", getRespinsLeft()); };
    actions["WinFieldUpdate"] = [this] {
        animateWinUpdate();
        return 0.0f;
    };
    return actions;
}

void Scene::endLines() {
    stopWinningLines();
    showAllIcons();
}

void Scene::setStageVisible(bool visible) {
    if (Node* stage = getScatterAnimationNode())
        stage->setVisible(visible);
}

// ---- The panel

float Scene::tellRespins(const char* action, int left) {
    // The lines stop even if the number isn't told, in which case the action takes no time.
    stopWinningLines();
    if (!areRespinsTold(left))
        return 0;
    showMessageRespinsLeft(left);
    const String name(action);
    return roundActionDuration(&name);
}

void Scene::writeRespinPanel(int count) {
    // 1 and -1 take the singular text; 0 takes the plural, like 2.
    const bool isSingle = count == 1 || count == -1;
    const std::string key =
        std::string(getZoneName()) + (isSingle ? "_message_SingleRespinLeft" : "_message_MultipleRespinsLeft");
    const std::string text = locator()->getLocalizer()->format(key.c_str(), count);
    if (getRespinPanelLabel())
        getRespinPanelLabel()->setString(text.empty() ? std::to_string(count) : text);
}

void Scene::changeRespinPanel(int count) {
    writeRespinPanel(count);
    if (getRespinPanel())
        CCBUtils::runTimeline(getRespinPanel(), "Respin Left Message");
}

void Scene::showRespinPanel(int count) {
    writeRespinPanel(count);
    if (!std::exchange(isPanelVisible, true))
        infoLayerWasVisible = isInfoLayerVisible();
    setInfoLayerVisible(false);
    setCaptionVisible(false);
    if (!getRespinPanel())
        return;
    getRespinPanel()->setVisible(true);
    CCBUtils::runTimeline(getRespinPanel(), "Respin Left Appear");
}

void Scene::showMessageRespinsLeft(int count) {
    showRespinPanel(count);
    playSound(getAudioFileName(engine::formatText("sound for %d respins left message", count).c_str()));
}

void Scene::hideRespinPanel() {
    // The flag is cleared as it is read, so a second call, or a round without a panel, changes
    // nothing.
    if (!std::exchange(isPanelVisible, false))
        return;
    const auto* zone = getGameplayEngine()->getPlayerZone();
    setInfoLayerVisible(infoLayerWasVisible && zone && zone->getAllCredits() > 0);
    // In a scatter round the caption is left as it is.
    if (!getGameplayEngine()->isScatterRound())
        setCaptionVisible(true);
    if (getRespinPanel())
        CCBUtils::runTimeline(getRespinPanel(), "Respin Left Disappear");
}
