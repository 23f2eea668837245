/*
 * Adapts the classic slot scene to this game: a picker shown on the scatter welcome, a message for
 * a retrigger, the line count and the sound of a winning line. The picker is kept in a strong
 * pointer, so it lives on after showScatterWelcome returns.
 */
#include "Classes/Games/VeduzaRarad/VeduzaRaradSceneLayer.h"

#include "Classes/Games/Shared/ScatterChoice.h"
#include "Engine/Text/Label.h"

using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = VeduzaRaradSceneLayer;

Scene::~VeduzaRaradSceneLayer() = default;

void Scene::showScatterWelcome() {
    scatterChoice = engine::autoreleased(new ScatterChoice(this, "VeduzaRaradIcon%d"));
    scatterChoice->show();
}

void Scene::handleScatterInScatter() {
    auto* message = getScatterInScatterCCB();
    showRetriggerMessage({.label = engine::cast<engine::Label>(NodeUtils::getChildByTagPath(message, 1, 1, -1)),
                          .node = message,
                          .timeline = "Rescatter Timeline",
                          .seconds = 2});
}

void Scene::updateNumLines() {
    Base::updateNumLines();
    const std::string count = std::to_string(getGameplayEngine()->getLines());
    // A tag whose node is absent or no label is skipped, so a layout may have one of the two.
    for (const int tag : {992, 991})
        if (auto* label = engine::cast<engine::Label>(getChild(getLayerGame(), tag)))
            label->setString(count);
}

// A win without a pay rule has no sound and gives null.
String* Scene::getSoundOfLine(const WinningLine* line) const {
    return line->getPayRule() ? getAudioFileName(("sound for " + line->getPayRule()->getText()).c_str()) : nullptr;
}
