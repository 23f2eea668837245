#include "Classes/Games/Diziravazur/DiziravazurSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Size;
using engine::String;
using Scene = DiziravazurSceneLayer;

static const ClassicSlotMachine machine{
    .prefix = "Diziravazur",
    .symbols = {{"Icon1", {"diziravazur/AccordionMan/%02d.png", 60, 30, 0}},
                {"Icon2", {"diziravazur/BeerBarrel/%02d.png", 48, 30, 0}},
                {"Icon3", {"diziravazur/FestivalFlag/%02d.png", 31, 30, 0}},
                {"Icon4", {"diziravazur/Sausage/%02d.png", 60, 30, 0}},
                {"Icon5", {"diziravazur/Pretzel/%02d.png", 60, 30, 0}},
                {"Icon6", {"diziravazur/BeerMug/%02d.png", 61, 30, 0}},
                {"Icon7", {"diziravazur/RoastedChicken/%02d.png", 61, 30, 0}},
                {"Icon8", {"diziravazur/Heart/%02d.png", 61, 30, 0}},
                {"Icon9", {"diziravazur/BavarianHat/%02d.png", 29, 30, 0}},
                {"Scatter", {"diziravazur/Scatter/%02d.png", 41, 30, 0}},
                {"WildCard", {"diziravazur/wildCard/Icon/%02d.png", 48, 30, 0}}},
    .position = {{160, 100}, {118, 123}},
    .size = {{815, 460}, {786, 504}},
    .iconSize = {{200, 200}, {210, 210}},
    .mistOpacity = 180,
    .margins = {{30, 30}, {32, 92}},
    .scatter = {.win = {"diziravazur/Scatter/%02d.png", 41, 30, 0}, .seconds = 2.5f, .reels = {0, 2, 4}},
    .anticipation = {.stoppingGap = 1.7f,
                     .foreground = {"diziravazur/reelGlow/%02d.png", 20, 30},
                     .foregroundScale = {1.84f, 1.565f},
                     .foregroundOffset = {3.5f, -5}},
    .lines = {.pictureFormat = "diziravazur/line/%02d.png",
              .seconds = 2.5f,
              .fade = 0.01f,
              .onlySeveralShowTogether = true,
              .framesShowTogether = true},
    .background = {.film = {"diziravazur/winAnimation/%02d.png", 31, 1 / 0.09f},
                   .size = {{200, 200}, {190, 190}},
                   .offset = {{-1, 0}, {-42.75f, 0}}},
    .winPopups = {.mega = 2427, .fade = 0.5f},
    .sounds = {.increaseLines = "diziravazur_sfx_Lines_+.wav",
               .decreaseLines = "diziravazur_sfx_Lines_-.wav",
               .increaseBet = "diziravazur_sfx_Bet_Plus.wav",
               .decreaseBet = "diziravazur_sfx_Bet_Minus.wav",
               .increaseAutoPlayRounds = "diziravazur_sfx_AutoPlay_+_-_Buttons.wav",
               .decreaseAutoPlayRounds = "diziravazur_sfx_AutoPlay_+_-_Buttons.wav",
               .openPayTable = "diziravazur_sfx_PayTable.wav",
               .closePayTable = "diziravazur_sfx_PayTable_Close.wav",
               .nextPayTablePage = "diziravazur_sfx_PayTable_Next.wav",
               .previousPayTablePage = "diziravazur_sfx_PayTable_Prev.wav",
               .reelStops = "reel_stop_spin.wav",
               .goingCrazy = "diziravazur_sfx_Going_Crazy-01.wav",
               .win = "diziravazur_sfx_Regular_Win.wav",
               .megaWin = "diziravazur_sfx_Mega_Win.wav",
               .multipleInARow = "",
               .scatterAnimation = "diziravazur_sfx_Scatter_Icon.wav",
               .freeRoundsSummary = "diziravazur_sfx_Scatter_Summary.wav",
               .spinButton = "diziravazur_sfx_Spin_Button.wav",
               .openAutoplayPanel = "diziravazur_sfx_AutoPlay.wav",
               .linesByPayRule = {{"Man Playing Accordion", "diziravazur_High_Icons_Win_accordion.wav"},
                                  {"Beer Barrel", "diziravazur_High_Icons_Win_barrel.wav"},
                                  {"Scatter", "diziravazur_Scatter_Icon_stopped_on_reel.wav"},
                                  {"Festival Flag", "diziravazur_High_Icons_Win_flag.wav"},
                                  {"Sausage", "diziravazur_med_Icons_Win_sausage.wav"},
                                  {"Pretzel", "diziravazur_Low_Icons_Win_pretzel.wav"},
                                  {"Beer Mug", "diziravazur_med_Icons_Win_mug.wav"},
                                  {"Roasted Chicken", "diziravazur_Low_Icons_Win_chicken.wav"},
                                  {"Heart", "diziravazur_Low_Icons_Win_heart.wav"},
                                  {"Bavarian Hat", "diziravazur_med_Icons_Win_hat.wav"},
                                  {"WildCard", "diziravazur_Wild_Icon_stopped_on_reel.wav"}},
               .winPlaysWithLines = true,
               .musicOfNormalRounds = {"diziravazur_music_normal_0.mp3", "diziravazur_music_normal_1.mp3"},
               .musicOfFreeRounds = "diziravazur_music_scatter.mp3"}};

static const StickyReels stickyReels{.wildReel = "diziravazur/common/wildReel.png",
                                     .wildReelSize = {{163, 510.6f}, {157.2f, 559.44f}},
                                     .pickerFrame = "diziravazur/common/wildReelFramePicker.png",
                                     .pickerFrameSize = {{163, 535}, {157.2f, 504}},
                                     .betNotice = {.captionAnchor = {0.5f, 0}, .captionSize = 28},
                                     .logo = {.tag = 4812, .isInForeground = true},
                                     .sounds = {.frozen = "diziravazur_sfx_Frozen_Wild.wav",
                                                .expands = "diziravazur_sfx_Expanding_Wild.wav",
                                                .picking = "diziravazur_StickyWildFlashing.wav",
                                                .picked = "diziravazur_StickyWildPicked.wav",
                                                .reelStopsCutEachOther = true}};

DiziravazurSceneLayer::DiziravazurSceneLayer() : StickyReelsSceneLayer(machine, stickyReels) {}

// ---- The wild card

Node* Scene::createWildCardAnimation(int reel, int row) {
    const Size size = getReelRect(reel).size;
    const auto cellHeight = size.height / 3;
    struct {
        Film film;
        Size size;
        engine::Point anchor;
        float bottom;
    } const parts[] = {
        {{"diziravazur/wildCard/Icon/%02d.png", 48, 20, 0, false},
         {size.width * 2.35f, cellHeight * 2.35f},
         {0.5f, 0},
         static_cast<float>(row) * cellHeight - 20},
        {{"diziravazur/wildCard/Pour/%03d.png", 101, 20, 0, false}, size, {0.5f, 0}, 0},
        {{"diziravazur/wildCard/Beer/%03d.png", 180, 20, 0, false},
         {size.width, size.height * (isTablet() ? 1.05f : 1.1f)},
         {0.5f, 0},
         0},
    };
    auto* animation = Node::create();
    for (const auto& part : parts)
        if (auto* sprite = createFilm(part.film, part.size)) {
            sprite->setAnchorPoint(part.anchor);
            sprite->setPosition(0, part.bottom - size.height / 2);
            animation->addChild(sprite);
        }
    return animation;
}

void Scene::doUncommonOperationsAfterSlotMachineStopped() {
    locator()->getAudioEngine()->stopAllSoundEffects();
}

// ---- What free rounds bring with them

Node* Scene::getFreeRoundsPanel() const {
    constexpr int panelTag = 555;
    return getForegroundLayer() ? getForegroundLayer()->getChildByTag(panelTag) : nullptr;
}

void Scene::setFestivalVisible(bool visible) {
    for (const int tag : {100, 101})
        if (getLayerGame())
            setChildByTagVisible(getLayerGame(), tag, visible);
    if (Node* panel = getFreeRoundsPanel())
        panel->setVisible(visible);
}

void Scene::didStartNewRound() {
    StickyReelsSceneLayer::didStartNewRound();
    setFestivalVisible(getGameplayEngine()->isFreeRoundOfAnyKind());
    const String starts("reel_start_spin.wav");
    playSound(&starts);
}

void Scene::showFreeRoundsInfo() {
    StickyReelsSceneLayer::showFreeRoundsInfo();
    constexpr int labelTag = 101;
    auto* label = isTablet() && getFreeRoundsPanel()
                      ? engine::cast<engine::Label>(getFreeRoundsPanel()->getChildByTag(labelTag))
                      : nullptr;
    if (label && getInfoLabel())
        label->setString(getInfoLabel()->getString());
}

void Scene::showFreeRoundsSummary() {
    if (isTablet() && getFreeRoundsPanel())
        getFreeRoundsPanel()->setVisible(false);
    StickyReelsSceneLayer::showFreeRoundsSummary();
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    setFestivalVisible(false);
    StickyReelsSceneLayer::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
}

void Scene::shareMultipleInARowWinCoupon(const String*, double value) {
    const String coupon("DiziravazurMegaWinPublish");
    StickyReelsSceneLayer::shareMultipleInARowWinCoupon(&coupon, value);
}
