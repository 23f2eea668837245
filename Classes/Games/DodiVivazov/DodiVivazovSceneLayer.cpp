#include "Classes/Games/DodiVivazov/DodiVivazovSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/Games/DodiVivazov/DodiVivazovMegaWinPopupLayer.h"

using Scene = DodiVivazovSceneLayer;

static constexpr int megaWinTag = 2427;
static constexpr float megaWinFade = 0.5f;

static const ClassicSlotMachine machine{
    .prefix = "DodiVivazov",
    .symbols = {{"Icon1", {"dodivivazov/zeus/%04d.png", 58}},
                {"Icon2", {"dodivivazov/pusidon/%04d.png", 90}},
                {"Icon3", {"dodivivazov/warrior/%04d.png", 90}},
                {"Icon4", {"dodivivazov/lady/%04d.png", 57}},
                {"Icon5"},
                {"Icon6"},
                {"Icon7"},
                {"Icon8"},
                {"Icon9"},
                {"Scatter", {"dodivivazov/scatter/%04d.png", 82}},
                {"WildCard"}},
    .highPayRules = {"Woman ", "Warrior", "Poseidon", "Zeus"},
    .position = {{145, 110}, {192, 164}},
    .size = {{830, 459}, {645, 387}},
    .iconSize = {{166, 153}, {129, 129}},
    .mistOpacity = 180,
    .margins = {{30, 30}, {26, 94}},
    .scatter = {.win = {"dodivivazov/scatter/%04d.png", 82, 30}, .seconds = 2.5f, .reels = {0, 2, 4}},
    .anticipation = {.stoppingGap = 1.7f,
                     .foreground = {"dodivivazov/reelGlow/%02d.png", 20, 30},
                     .foregroundScale = {2.71f, 1.57f},
                     .foregroundOffset = {10, 0}},
    .lines = {.pictureFormat = "dodivivazov/line/%02d.png",
              .seconds = 2.5f,
              .fade = 0.01f,
              .onlySeveralShowTogether = true,
              .framesShowTogether = true},
    .frameFormat = "dodivivazov/iconFrame.png",
    .background = {.film = {"dodivivazov/iconGlow/%04d.png", 3, 1 / 0.3f, 0},
                   .size = {{386, 349}, {300, 294}},
                   .offset = {{-108, -98}, {-84, -83}}},
    .winPopups = {.mega = megaWinTag, .fade = megaWinFade},
    .sounds = {.increaseLines = "dudazoz_sfx_Lines_+.wav",
               .decreaseLines = "dudazoz_sfx_Lines_-.wav",
               .increaseBet = "dudazoz_sfx_Bet_+.wav",
               .decreaseBet = "dudazoz_sfx_Bet_-.wav",
               .increaseAutoPlayRounds = "dudazoz_sfx_AutoPlay_+_-_Buttons.wav",
               .decreaseAutoPlayRounds = "dudazoz_sfx_AutoPlay_+_-_Buttons.wav",
               .openPayTable = "dudazoz_sfx_PayTable.wav",
               .closePayTable = "dudazoz_sfx_PayTable_Close.wav",
               .nextPayTablePage = "dudazoz_sfx_PayTable_Arrows.wav",
               .previousPayTablePage = "dudazoz_sfx_PayTable_Arrows.wav",
               .reelStops = "dudazoz_sfx_Reel_Stops-01.wav",
               .goingCrazy = "dudazoz_sfx_Going_Crazy-01.wav",
               .win = "dudazoz_sfx_Regular_Win.wav",
               .megaWin = "dudazoz_sfx_Mega_Win.wav",
               .multipleInARow = "",
               .scatterAnimation = "dudazoz_sfx_Scatter_Icon.wav",
               .freeRoundsSummary = "dudazoz_sfx_Scatter_Summary.wav",
               .spinButton = "dudazoz_sfx_Spin_Button.wav",
               .openAutoplayPanel = "dudazoz_sfx_AutoPlay.wav",
               .linesByPayRule = {{"Woman", "dudazoz_sfx_Girl.wav"},
                                  {"Poseidon", "dudazoz_sfx_Posidon.wav"},
                                  {"Scatter", "dudazoz_sfx_Scatter_Icon.wav"},
                                  {"Warrior", "dudazoz_sfx_Soldier.wav"},
                                  {"Zeus", "dudazoz_sfx_Zeus.wav"}},
               .winPlaysWithLines = true,
               .musicOfNormalRounds = {"dudazoz_music_normal_0.mp3", "dudazoz_music_normal_1.mp3"},
               .musicOfFreeRounds = "dudazoz_music_scatter.mp3"}};

static const StickyReels stickyReels{
    .wildReel = "dodivivazov/common/wildReel.png",
    .expansion = {"dodivivazov/wildCard/%01d/%%03d.png", 125, 30, 1, false},
    .reelFrame = {"dodivivazov/reelFrame.png"},
    .linesCoverWildReels = true,
    .pickerFrame = "dodivivazov/common/wildReelPickerFrame.png",
    .pickerFrameSize = {{226, 498}, {175.6f, 419.9f}},
    .betNotice = {.background = "dodivivazov/common/bottom_bar_notification_popup_bg.png",
                  .anchor = {{-0.192f, 0}, {-0.175f, 0}},
                  .captionAnchor = {0.5f, 0}},
    .logo = {.tag = 12, .takesTurnsWithHints = true},
    .sounds = {.frozen = "dudazoz_sfx_Frozen_Wild.wav",
               .expands = "dudazoz_sfx_Expanding_Wild.wav",
               .picking = "dudazoz_sfx_Scatter_–_choose_reel_to_be_wild2.wav",
               .reelStopsCutEachOther = true}};

static constexpr PreloadPicture preloadPictures[] = {
    {.name = "bg.png", .place = {0.5f, 0.5f}, .width = 1},
    {.name = "flame/%02d.png", .place = {0.5f, 0.6f}, .height = 0.3f, .anchor = {0.5f, 0.13f}, .frames = {1, 10, 30}},
    {.name = "frontImage.png", .place = {0.5f, 0.6f}, .height = 0.5f, .anchor = {0.5f, 1}},
};
const PicturePreload dodiVivazovPreload{preloadPictures,
                                        {.font = "Lithos Pro.ttf",
                                         .place = {0.505f, 0.35f},
                                         .height = 0.045f,
                                         .fill = {251, 183, 0},
                                         .stroke = {139, 31, 0},
                                         .strokeSize = 0.05f}};

DodiVivazovSceneLayer::DodiVivazovSceneLayer() : StickyReelsSceneLayer(machine, stickyReels) {}

engine::Node* Scene::createStickyWildReelForegroundNode(int reel) {
    const engine::Size size = getReelRect(reel).size;
    auto* spears = createFilm({"dodivivazov/spears/%02d.png", 20, 30, 1, false}, size);
    if (!spears)
        return nullptr;
    spears->setScale(1.1f * size.height / spears->getContentSize().height);
    placeOnReel(spears, reel);
    return spears;
}

void Scene::showMegaWinPopup() {
    auto* popup =
        DodiVivazovMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
    popup->setTag(megaWinTag);
    locator()->getGUIManager()->presentPopupLayer(popup, megaWinFade, false);
}
