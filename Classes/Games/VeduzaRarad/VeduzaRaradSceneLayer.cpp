#include "Classes/Games/VeduzaRarad/VeduzaRaradSceneLayer.h"

#include "Classes/Games/Shared/ScatterChoice.h"
#include "Classes/Play/Popups/QuietMegaWinPopupLayer.h"
#include "Engine/Text/Label.h"

using engine::String;
using Base = ClassicSlotMachineSceneLayer;
using Scene = VeduzaRaradSceneLayer;

/// Wider than the symbol, which stands on its left.
static Film filmOf(const char* frames, int count) {
    return {.framePathFormat = frames,
            .framesCount = count,
            .framesPerSecond = 23,
            .size = engine::Size{243, 156},
            .anchor = engine::Point{0.58f, 0.5f}};
}

static const ClassicSlotMachine safari{
    .prefix = "VeduzaRarad",
    .symbols = {{"Icon1", filmOf("veduzararad/icon1/%02d.png", 34)},
                {"Icon2", filmOf("veduzararad/icon2/%02d.png", 33)},
                {"Icon3", filmOf("veduzararad/icon3/%02d.png", 33)},
                {"Icon4", filmOf("veduzararad/icon4/%02d.png", 32)},
                {"Icon5", filmOf("veduzararad/icon5/%02d.png", 34)},
                {"Icon6", filmOf("veduzararad/icon6/%02d.png", 38)},
                {"Icon7", filmOf("veduzararad/icon7/%02d.png", 25)},
                {"Icon8", filmOf("veduzararad/icon8/%02d.png", 35)},
                {"Icon9", filmOf("veduzararad/icon9/%02d.png", 37)},
                {"Icon10", filmOf("veduzararad/icon10/%02d.png", 58)},
                {"Bonus"},
                {"Scatter"},
                {"WildCard", filmOf("veduzararad/iconWild/%02d.png", 50)}},
    .highPayRules = {"Elephant", "Giraffe", "Lion", "Monkey", "Zebra"},
    .position = {{195, 110}, {138, 162}},
    .size = engine::Size{760, 450},
    .iconSize = engine::Size{202, 156},
    .margins = ClassicSlotMachine::Margins{28, 44},
    .bonus = {.win = filmOf("veduzararad/iconBonus/%02d.png", 55), .seconds = 4.5f},
    .scatter = {.win = filmOf("veduzararad/iconFreeSpins/%02d.png", 49), .seconds = 1.7f},
    .showsFramesWithScatter = true,
    .anticipation = {.stoppingGap = 2,
                     .foreground = {"veduzararad/goingCrazy/%02d.png", 6, 15},
                     .foregroundScale = {195 / 152.0f, 469 / 450.0f},
                     .showsOnFollowingReels = true},
    .lines = {.pictureFormat = "veduzararad/lines/%02d.png", .seconds = 1.5f, .hidesSymbolsBelow = true},
    .foreground = {.film = {.framePathFormat = "veduzararad/chain/%02d.png",
                            .framesCount = 30,
                            .framesPerSecond = 30,
                            .size = engine::Size{193, 193}}},
    .winValue = {.font = {.fontName = "Surf Safari.TTF",
                          .fontSize = 48,
                          .fillColor = {255, 204, 0},
                          .stroke = {.enabled = true, .color = {5, 5, 5}, .size = 1.3f}}},
    .winPopups = {.mega = 2913},
};

Scene::VeduzaRaradSceneLayer() : Base(safari) {}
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
    for (const int tag : {992, 991})
        if (auto* label = engine::cast<engine::Label>(getChild(getLayerGame(), tag)))
            label->setString(count);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    return line->getPayRule() ? getAudioFileName(("sound for " + line->getPayRule()->getText()).c_str()) : nullptr;
}

CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind) {
    return QuietMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
