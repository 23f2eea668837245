/*
 * Tells the number of respins on a panel and puts the info layer and caption back when the panel
 * goes. The round actions lead through tellRespins to showMessageRespinsLeft, which writes the
 * label, runs a timeline and plays a sound. showRespinPanel and hideRespinPanel are a pair: they
 * share isPanelVisible and infoLayerWasVisible, so the info layer's state is saved once and used
 * once.
 */
#include "Classes/Games/Shared/RespinPanel.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::String;

void RespinPanel::createGUI() {
    // A flag left true would keep showRespinPanel from saving the info layer's state.
    isPanelVisible = false;
    RespinSeries::createGUI();
}

void RespinPanel::willStartNewRound() {
    hideRespinPanel();  // a round that was given up leaves it
}

RoundActions RespinPanel::getRoundActions() {
    auto actions = RespinSeries::getRoundActions();
    // This takes the bare count by cells; the next action replaces the one of RespinSeries and
    // lets the game change the count first.
    actions["MessageRespins"] = [this] { return tellRespins("MessageRespins", countRespinsByCells()); };
    actions["MessageRespinsLeft"] = [this] { return tellRespins("MessageRespinsLeft", getRespinsLeft()); };
    actions["WinFieldUpdate"] = [this] {
        scene->animateWinUpdate();
        return 0.0f;
    };
    return actions;
}

void RespinPanel::endLines() {
    scene->stopWinningLines();
    scene->showAllIcons();
}

void RespinPanel::setStageVisible(bool visible) {
    if (Node* stage = getScatterAnimationNode())
        stage->setVisible(visible);
}

// ---- The panel

float RespinPanel::tellRespins(const char* action, int left) {
    scene->stopWinningLines();
    if (!areRespinsTold(left))
        return 0;
    showMessageRespinsLeft(left);
    const String name(action);
    return scene->roundActionDuration(&name);
}

void RespinPanel::writeRespinPanel(int count) {
    const bool isSingle = count == 1 || count == -1;
    const std::string key =
        std::string(scene->getZoneName()) + (isSingle ? "_message_SingleRespinLeft" : "_message_MultipleRespinsLeft");
    const std::string text = locator()->getLocalizer()->format(key.c_str(), count);
    if (game.getRespinPanelLabel())
        game.getRespinPanelLabel()->setString(text.empty() ? std::to_string(count) : text);
}

void RespinPanel::changeRespinPanel(int count) {
    writeRespinPanel(count);
    if (game.getRespinPanel())
        CCBUtils::runTimeline(game.getRespinPanel(), "Respin Left Message");
}

void RespinPanel::showRespinPanel(int count) {
    writeRespinPanel(count);
    // Saved by the first call alone: a second one, say for 2 after 3, would find the info layer
    // already hidden and save false.
    if (!std::exchange(isPanelVisible, true))
        infoLayerWasVisible = scene->isInfoLayerVisible();
    scene->setInfoLayerVisible(false);
    scene->setCaptionVisible(false);
    if (!game.getRespinPanel())
        return;
    game.getRespinPanel()->setVisible(true);
    CCBUtils::runTimeline(game.getRespinPanel(), "Respin Left Appear");
}

void RespinPanel::showMessageRespinsLeft(int count) {
    showRespinPanel(count);
    scene->playSound(scene->getAudioFileName(engine::formatText("sound for %d respins left message", count).c_str()));
}

void RespinPanel::hideRespinPanel() {
    if (!std::exchange(isPanelVisible, false))
        return;
    const auto* zone = scene->getGameplayEngine()->getPlayerZone();
    // The info layer stays hidden if it was hidden before, or if the credits have run down to 0
    // meanwhile.
    scene->setInfoLayerVisible(infoLayerWasVisible && zone && zone->getAllCredits() > 0);
    if (!scene->getGameplayEngine()->isScatterRound())
        scene->setCaptionVisible(true);
    if (game.getRespinPanel())
        CCBUtils::runTimeline(game.getRespinPanel(), "Respin Left Disappear");
}
