#include "Classes/Games/VovuZoruva/VovuZoruvaSceneLayer.h"

#include "Classes/Games/VovuZoruva/VovuZoruvaMegaWinPopupLayer.h"
#include "Engine/Text/Label.h"

using Base = ClassicSlotMachineSceneLayer;
using Scene = VovuZoruvaSceneLayer;

static const ClassicSlotMachine farm{
    .prefix = "VovuZoruva",
    .symbols = {{"Bonus"},
                {"WildCard", {"vovuzoruva/iconWild/Wild_%04d.png", 20}},
                {"Scatter"},
                {"Icon1"},
                {"Icon2"},
                {"Icon3"},
                {"Icon4"},
                {"Icon5"},
                {"Icon6", {"vovuzoruva/iconChicken/%04d.png", 30}},
                {"Icon7", {"vovuzoruva/iconPig/%04d.png", 30}},
                {"Icon8", {"vovuzoruva/iconDog/%04d.png", 30}},
                {"Icon9", {"vovuzoruva/iconCow/%04d.png", 30}},
                {"Icon10", {"vovuzoruva/iconSheep/%04d.png", 30}}},
    .highPayRules = {"Chicken", "Cow", "Dog", "Pig", "Sheep"},
    .position = {{158, 110}, {95, 155}},
    .size = {{820, 452}, {835, 455}},
    .iconSize = {{206.4f, 172.8f}, {225, 189}},
    .margins = {{30, 30}, {30, 92}},
    .bonus = {.win = {.framePathFormat = "vovuzoruva/iconBonus/Bonus_%04d.png",
                      .framesCount = 20,
                      .framesPerSecond = 25,
                      .pause = 0.5f},
              .seconds = 2.5f,
              .landed = {"vovuzoruva/HiglitedIcons/Bonus_higlited.png"}},
    .scatter = {.win = {.framePathFormat = "vovuzoruva/iconScatter/Scatter_%04d.png",
                        .framesCount = 20,
                        .framesPerSecond = 25,
                        .repeats = false},
                .seconds = 2,
                .landed = {"vovuzoruva/HiglitedIcons/Scatter_higlited.png"}},
    .showsFramesWithScatter = true,
    .anticipation = {.foreground = {"vovuzoruva/GoingCrazy/GoingCrazy_%04d.png", 5},
                     .foregroundScale = {1.2831326f, 1.1187364f},
                     .background = "vovuzoruva/goingcrazy_back.png",
                     .showsOnFollowingReels = true},
    .lines = {.pictureFormat = "vovuzoruva/lines/%02d.png", .symbolsStandStillTogether = true},
    .foreground = {.film = {"vovuzoruva/chain/chain_%04d.png", 5, 30},
                   .size = {{820 / 5 / 0.75829387f, 452 / 3.0f / 0.7172414f},
                            {835 / 5 / 0.75829387f, 455 / 3.0f / 0.7172414f}}},
    .winValue = {.font = {.fontName = "Cooper-Italic.ttf",
                          .fontSize = 36,
                          .fillColor = {255, 251, 0},
                          .stroke = {.enabled = true, .color = {66, 36, 2}, .size = 2}},
                 .place = ClassicSlotMachine::WinValue::LastCell},
    .winPopups = {.mega = 2913},
    .tablet = {.logoInfo = 130, .winField = 120},
};

Scene::VovuZoruvaSceneLayer() : Base(farm) {}

engine::String* Scene::getBackgroundMusicFreeRound() {
    const auto* engine = getGameplayEngine();
    return engine->isFastplayEnabled() && !engine->isFreeRoundOfAnyKind() ? getBackgroundMusicNormalRound()
                                                                          : Base::getBackgroundMusicFreeRound();
}

void Scene::setPayTableVisible(bool visible) {
    constexpr int withThePayTable = 2920;
    Base::setPayTableVisible(visible);
    setChildByTagVisible(getLayerGame(), withThePayTable, visible);
}

void Scene::handleScatterInScatter() {
    constexpr int messageTag = 1349, labelTag = 1350;
    const auto* message = getForegroundLayer() ? getForegroundLayer()->getChildByTag(messageTag) : nullptr;
    auto* label = message ? engine::cast<engine::Label>(message->getChildByTag(labelTag)) : nullptr;
    if (label) {
        label->setScale(1);
        label->setFontSize(72);
    }
    showRetriggerMessage({.label = label});
}

CCBMegaWinPopupLayer* Scene::createWinPopup(WinPopupKind) {
    return VovuZoruvaMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}
