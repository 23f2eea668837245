#include "Classes/Games/DazEvovaziv/DazEvovazivSceneLayer.h"

#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using Scene = DazEvovazivSceneLayer;

static const ClassicSlotMachine machine{
    .prefix = "DazEvovaziv",
    .symbols = {{"Icon1", {"dazevovaziv/sam/%04d.png", 59}},
                {"Icon2", {"dazevovaziv/eagle/%04d.png", 59}},
                {"Icon3", {"dazevovaziv/capitol/%04d.png", 59}},
                {"Icon4"},
                {"Icon5", {"dazevovaziv/bell/%04d.png", 59}},
                {"Icon6"},
                {"Icon7"},
                {"Icon8"},
                {"Icon9"},
                {"Scatter", {"dazevovaziv/scatter/%04d.png", 59}},
                {"WildCard"}},
    .highPayRules = {"UncleSam", "Eagle", "CapitolHill", "LibretyBell "},
    .position = {{147, 110}, {86, 110}},
    .size = {{837, 455}, {850, 475}},
    .iconSize = {{166, 153}},
    .mistOpacity = 178,
    .margins = {{30, 30}, {30, 92}},
    .scatter = {.win = {"dazevovaziv/scatter/%04d.png", 59, 30}, .seconds = 2.5f, .reels = {0, 2, 4}},
    .anticipation = {.stoppingGap = 1.7f,
                     .foreground = {"dazevovaziv/reelGlow/%02d.png", 20, 30},
                     .foregroundScale = {2.7f, 1.57f},
                     .foregroundOffset = {10, 0}},
    .lines = {.pictureFormat = "dazevovaziv/line/%02d.png",
              .seconds = 2.5f,
              .fade = 0.01f,
              .onlySeveralShowTogether = true,
              .framesShowTogether = true},
    .foreground = {.film = {"dazevovaziv/iconGlow/%04d.png", 60, 16, 0}, .size = {{208, 196}}, .anchor = {0.11f, 0.1f}},
    .winPopups = {.mega = 2427, .fade = 0.5f},
    .sounds = {.increaseLines = "dazevovaziv_sfx_Lines_+.wav",
               .decreaseLines = "dazevovaziv_sfx_Lines_-.wav",
               .increaseBet = "dazevovaziv_sfx_Bet_+.wav",
               .decreaseBet = "dazevovaziv_sfx_Bet_-.wav",
               .increaseAutoPlayRounds = "dazevovaziv_sfx_AutoPlay_+_Button.wav",
               .decreaseAutoPlayRounds = "dazevovaziv_sfx_AutoPlay_-_Button.wav",
               .openPayTable = "dazevovaziv_sfx_PayTable.wav",
               .closePayTable = "dazevovaziv_sfx_PayTable_Close.wav",
               .nextPayTablePage = "dazevovaziv_sfx_PayTable_Next.wav",
               .previousPayTablePage = "dazevovaziv_sfx_PayTable_Previous.wav",
               .reelStops = "dazevovaziv_sfx_Reel_Stops-01.wav",
               .goingCrazy = "dazevovaziv_sfx_Going_Crazy-01.wav",
               .win = "dazevovaziv_sfx_Regular_Win.wav",
               .megaWin = "dazevovaziv_sfx_Mega_Win.wav",
               .multipleInARow = "",
               .scatterAnimation = "dazevovaziv_sfx_Scatter_Icon.wav",
               .scatterWelcome = "dazevovaziv_sfx_ScatterWelcomeSnd.wav",
               .freeRoundsSummary = "dazevovaziv_sfx_Scatter_Summary.wav",
               .spinButton = "dazevovaziv_sfx_Spin_Button.wav",
               .openAutoplayPanel = "dazevovaziv_sfx_AutoPlay.wav",
               .closeAutoplayPanel = "dazevovaziv_sfx_AutoPlay.wav",
               .linesByPayRule = {{"CapitolHill", "dazevovaziv_sfx_IconCapitolWin.wav"},
                                  {"Eagle", "dazevovaziv_sfx_IconEagleWin.wav"},
                                  {"Scatter", "dazevovaziv_sfx_IconSpecialStop.wav"},
                                  {"UncleSam", "dazevovaziv_sfx_IconUncleSamWin.wav"},
                                  {"LibretyBell ", "dazevovaziv_sfx_IconLibertyBellWin.wav"}},
               .winPlaysWithLines = true}};

static const StickyReels stickyReels{.wildReel = "dazevovaziv/wildCard/0/0099.png",
                                     .wildReelSize = {{282.2f, 455}, {282.2f, 475}},
                                     .expansion = {"dazevovaziv/wildCard/%01d/%%04d.png", 100, 20, 0, false},
                                     .reelFrame = {"dazevovaziv/stickyGlow/%04d.png", 140, 1 / 0.09f, 0},
                                     .reelFrameWidth = 0.95f,
                                     .linesCoverWildReels = true,
                                     .pickerFrame = "dazevovaziv/wildReelPickerFrame.png",
                                     .pickerFrameSize = {{226, 498}},
                                     .betNotice = {.background = "dazevovaziv/bottom_bar_notification_popup_bg.png",
                                                   .anchor = {{-0.192f, 0}, {-0.175f, 0}}},
                                     .logo = {.tag = 4812, .isInForeground = true, .takesTurnsWithHints = true},
                                     .sounds = {.frozen = "dazevovaziv_sfx_Frozen_Wild.wav",
                                                .expands = "dazevovaziv_sfx_Expanding_Wild.wav",
                                                .picking = "dazevovaziv_sfx_Scatter_-_choose_reel_to_be_wild2.wav"}};

DazEvovazivSceneLayer::DazEvovazivSceneLayer() : StickyReelsSceneLayer(machine, stickyReels) {}

engine::Point Scene::getFramePosition(int reel, int row) {
    const engine::Size icon = getIconSize(), all = getSlotMachineSize();
    const float horizontalGap = (all.width - 5 * icon.width) / 4, verticalGap = (all.height - 3 * icon.height) / 2;
    return {static_cast<float>(reel) * (icon.width + horizontalGap),
            static_cast<float>(row) * (icon.height + verticalGap)};
}

/// It never grows.
static engine::Action* createAnimationFlag() {
    return engine::Repeat::create(engine::Sequence::create({engine::ScaleBy::create(1.625f, {1.15f, 0.9090909f}),
                                                            engine::ScaleBy::create(1.651f, {0.9090909f, 0.9565218f}),
                                                            engine::ScaleBy::create(1.573f, {0.9565218f, 1.15f})}));
}

void Scene::configureLayers() {
    StickyReelsSceneLayer::configureLayers();
    for (const int tag : {4321, 4322})
        if (auto* flag = getForegroundLayer() ? getForegroundLayer()->getChildByTag(tag) : nullptr)
            flag->runAction(createAnimationFlag());
}
