/*
 * Runs a slot machine whose five reels form an arch and whose free rounds belong to one of two
 * realms, heaven or hell. The shared state is scatterMode: it is read from the player's zone data
 * when the scene is built or a scatter round starts, and it chooses music, background, wild card
 * picture and the display of the rounds left. A wild card on the middle reel sets
 * wildCardTransformationPending when the reels stop, and the next round then plays the change of
 * realm. A round's start may thus be held up by animations, and each path has to end in
 * didFinishStartNewRoundDelayed, which lets the base class go on.
 */
#include "Classes/Games/ZoruzaRera/ZoruzaReraSceneLayer.h"

#include <cstdlib>

#include "Classes/GUI/Popups/LayoutPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/ClippingNode.h"

using engine::Node;
using engine::Point;
using engine::Rect;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZoruzaReraSceneLayer;

// The reels go from 0 to 2 * middleReel, so 0 to 4. The tables and range checks below rely on
// this.
static constexpr int middleReel = 2;
static const String infinityTimeline("Intinity Timeline");

// ---- The realm that rules

struct Scene::Realm {
    const char* name;  // as the server and the wild card's pictures have it
    const char* music;
    const char* sound;
    const char* messenger;  // over the wild card that brings it
    // Pointers to methods, because the entries are static and know no scene; the timeline's name
    // is asked of the scene at the time of use, as in (this->*realm.background)().
    String* (Scene::*background)() const;
    String* (Scene::*backToNormal)() const;
};

// Only Heaven is compared, so Normal gets the entry of hell as well. Whoever wants nothing shown
// without a realm has to test for Normal first, as updateGUI does.
const Scene::Realm& Scene::realmOf(HHScatterMode mode) {
    static const Realm heaven{"Heaven",
                              "StartScatterHeavenMode",
                              "zoruzarera_sfx_Scatter_ChangeModeHeaven.wav",
                              "zoruzarera/iconWildCardAngel/%04d.png",
                              &Scene::getShowHeavenBackgroundTimeline,
                              &Scene::getShowNormalFromHeavenBackgroundTimeline};
    static const Realm hell{"Hell",
                            "StartScatterHellMode",
                            "zoruzarera_sfx_Scatter_ChangeModeHell.wav",
                            "zoruzarera/iconWildCardDevil/%04d.png",
                            &Scene::getShowHellBackgroundTimeline,
                            &Scene::getShowNormalFromHellBackgroundTimeline};
    return mode == HHScatterMode::Heaven ? heaven : hell;
}

// Goes by the substitute icon stored in the player's zone data. A missing zone, missing data, no
// name or an unknown name all mean Normal.
Scene::HHScatterMode Scene::readMode() const {
    const auto* zone = getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    const auto* name = data ? data->getScatterSelectedSubstituteIcon() : nullptr;
    for (const auto mode : {HHScatterMode::Heaven, HHScatterMode::Hell})
        if (name && name->getText() == realmOf(mode).name)
            return mode;
    return HHScatterMode::Normal;
}

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

/// Who comes back in the middle of free rounds finds their realm.
void Scene::createGUI() {
    // Set before the base class builds the GUI, so that an override called meanwhile already finds
    // the right realm.
    scatterMode = hasScatterCredits() ? readMode() : HHScatterMode::Normal;
    Base::createGUI();
    if (scatterMode == HHScatterMode::Normal)
        return;
    showRoundsLeft();
    bgMusic_SendEvent(String::create(realmOf(scatterMode).music));
}

void Scene::updateGUI() {
    Base::updateGUI();
    // The mode alone doesn't tell: it keeps its value after the last free round until the next
    // ordinary one starts, so the credits are asked too. Phones without a realm keep their
    // background as it is, while tablets run the default timeline.
    const bool isRealm = scatterMode != HHScatterMode::Normal && hasScatterCredits();
    if (isRealm || isTablet())
        CCBUtils::runTimeline(
            getBackgroundContainerNode(),
            isRealm ? (this->*realmOf(scatterMode).background)() : getShowDefaultZoruzaReraBackground(), false);
}

// In heaven the sign of infinity takes the place of the counter, otherwise the counter is visible.
// Either node may be absent from the layout.
void Scene::showRoundsLeft() {
    const bool isEternal = scatterMode == HHScatterMode::Heaven;
    if (getFreeSpinsLabel())
        getFreeSpinsLabel()->setVisible(!isEternal);
    if (Node* sign = getInfinitySign()) {
        sign->setVisible(isEternal);
        if (isEternal)
            CCBUtils::runTimeline(sign, &infinityTimeline, false);
    }
}

void Scene::didFinishStartNewRound() {
    constexpr int ornament = 5;
    const auto* engine = getGameplayEngine();
    setChildByTagVisible(getForegroundLayer(), ornament, !engine->isFreeRoundOfAnyKind());
    const auto mode = engine->isScatterRound() ? readMode() : HHScatterMode::Normal;
    // A change of realm takes over the rest of the round's start: switchTo calls
    // didFinishStartNewRoundDelayed itself, at once or after its animations. Going on below would
    // finish the start twice.
    if (mode != HHScatterMode::Normal && mode != scatterMode)
        return switchTo(mode);
    // An ordinary round ends the realm. A free round of another kind leaves the mode alone and
    // only refreshes the display, and a scatter round in the same realm needs neither.
    if (!engine->isFreeRoundOfAnyKind())
        scatterMode = HHScatterMode::Normal;
    else if (!engine->isScatterRound())
        showRoundsLeft();
    didFinishStartNewRoundDelayed();
}

/// With the first free round the realm comes at once; later its messenger appears once more before it.
void Scene::switchTo(HHScatterMode mode) {
    constexpr float untilMode = 1, untilBackground = 2.5f;
    // Has to be set before the rest, because showRoundsLeft and the delayed
    // startScatterBackgroundAnimation read the member and not the argument.
    scatterMode = mode;
    showRoundsLeft();
    bgMusic_SendEvent(String::create(realmOf(mode).music));
    // No messenger here; the round goes on when the timeline of the background is over.
    if (getGameplayEngine()->isFirstRound()) {
        playSound("zoruzarera_sfx_popup_scatter_welcome_start.wav");
        startScatterBackgroundAnimation();
    } else if (wildCardTransformationPending) {
        // The flag was set when the last reels stopped. The messenger shows now, the realm's own
        // animation follows after 1 second and the background after 2.5, and the end of the
        // background's timeline lets the round go on.
        setMistVisible(true);
        showScatterWildCardAnimationForMode(mode);
        scheduleOnce(mode == HHScatterMode::Heaven ? &Scene::startHeavenModeAnimation : &Scene::startHellModeAnimation,
                     untilMode);
        scheduleOnce(&Scene::startScatterBackgroundAnimation, untilBackground);
    } else {
        // No wild card has announced this change, so the background switches without being waited
        // for.
        CCBUtils::runTimeline(getBackgroundContainerNode(), (this->*realmOf(mode).background)(), false);
        didFinishStartNewRoundDelayed();
    }
}

void Scene::startHeavenModeAnimation(float) {
    playSound(realmOf(HHScatterMode::Heaven).sound);
    if (!getGameplayEngine()->isFirstRound())
        CCBUtils::runTimeline(getHeavenModeNode(), getShowHeavenModeTimeline(), false);
}

void Scene::startHellModeAnimation(float) {
    playSound(realmOf(HHScatterMode::Hell).sound);
    if (!getGameplayEngine()->isFirstRound())
        CCBUtils::runTimeline(getHellModeNode(), getShowHellModeTimeline(), false);
}

void Scene::startScatterBackgroundAnimation(float) {
    // Without a realm or a background no timeline would run, and its end could not call back, so
    // the round has to go on from here.
    if (scatterMode == HHScatterMode::Normal || !getBackgroundContainerNode())
        return didFinishStartNewRoundDelayed();
    TimelineRun::start(getBackgroundContainerNode(), (this->*realmOf(scatterMode).background)(), this,
                       engine::CallSelector(&Scene::didFinishStartNewRoundDelayed));
}

// The common end of a round's start, with or without a change of realm. It clears what the change
// has left behind and then calls the base class directly, since this class's own
// didFinishStartNewRound would choose the realm again.
void Scene::didFinishStartNewRoundDelayed() {
    wildCardTransformationPending = false;
    getWildCardAnimationLayer()->removeAllChildren();
    setMistVisible(false);
    Base::didFinishStartNewRound();
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool hasShareCheckbox, bool shareChecked) {
    constexpr int ornament = 5;
    Base::freeSpinsSummaryPopupLayerDidClose(hasShareCheckbox, shareChecked);
    // Relies on scatterMode still naming the realm that is being left; it is reset only when the
    // next ordinary round starts.
    CCBUtils::runTimeline(getBackgroundContainerNode(), (this->*realmOf(scatterMode).backToNormal)(), false);
    setChildByTagVisible(getForegroundLayer(), ornament, true);
    playSound("zoruzarera_sfx_popup_scatter_summary_close.wav");
}

// ---- An angel or a devil over the wild card

/// After the last free round nothing comes next.
bool Scene::needScatterWildCardAnimation() const {
    const auto* engine = getGameplayEngine();
    const auto* cells = getCoordinates(LotteryKind::WildCard);
    // The pairs are reel and row, and the first wild card in the list decides. The test for an
    // empty list has to stay in front of at(0).
    return engine->isScatterRound() && engine->shouldNextRoundBeScatterRound() && !cells->empty() &&
           cells->at(0).first == middleReel;
}

void Scene::showScatterWildCardAnimationForMode(HHScatterMode mode) {
    constexpr float pause = 0.2f;
    constexpr int framesCount = 100, framesPerSecond = 30;
    auto* layer = getWildCardAnimationLayer();
    // Emptied even if nothing follows, so that no more than one messenger stands over the card.
    layer->removeAllChildren();
    const auto* cells = getCoordinates(LotteryKind::WildCard);
    if (mode == HHScatterMode::Normal || cells->empty())
        return;
    const String frames(realmOf(mode).messenger);
    // The pictures count from 1, so the still one is 0001.png. It stands for the pause of 0.2
    // seconds before the film starts, whose 100 frames at 30 per second take about 3.3 seconds.
    auto* messenger = getResourceProvider()->createSprite(engine::formatText(frames.getText(), 1));
    messenger->setSizeScaled(isTablet() ? engine::Size{170, 149} : engine::Size{150, 131});
    messenger->setAnchorPoint(0.5f, 0.5f);
    messenger->setPosition(getIconPosition(cells->at(0).first, cells->at(0).second) + Point{0, 20});
    layer->addChild(messenger);
    messenger->runDelayedAction(getResourceProvider()->createFilmRound({&frames, framesCount, framesPerSecond}), pause);
}

// ---- The reels

Rect Scene::getReelRect(int reel) const {
    struct Place {
        float x, y, higher;
    };
    // From left to right, added to the base class's rectangle. The outer reels reach further down
    // and are taller: on phones reel 1 starts 75 lower and gains 50 in height, so its top sinks by
    // 25, and that of reel 0 by 50.
    const Place onPhones[] = {{-3, -150, 100}, {-4, -75, 50}, {0, 0, 0}, {2, -75, 50}, {3, -150, 100}};
    const Place onTablets[] = {{-3, -175, 110}, {-4, -82, 55}, {0, 0, 0}, {2, -82, 55}, {3, -175, 110}};
    Rect rect = Base::getReelRect(reel);
    // The tables have five entries, so any other index must leave before they are read.
    if (reel < 0 || reel > 2 * middleReel)
        return rect;
    const Place& place = (isTablet() ? onTablets : onPhones)[reel];
    rect.origin += Point{place.x, place.y};
    rect.size.height += place.higher;
    return rect;
}

Rect Scene::slotMachineGetReelRect(::SlotMachineLayer* machine, int reel) {
    return reel >= 0 && reel <= 2 * middleReel ? getReelRect(reel) : Base::slotMachineGetReelRect(machine, reel);
}

Point Scene::slotMachineGetReelPositionOffset(Machine*, int reel) {
    // By the distance from the middle: reels 1 and 3 share one shift, 0 and 4 the other, and the
    // middle one has none.
    switch (std::abs(reel - middleReel)) {
        case 1:
            return {0, isTablet() ? -52.0f : -43.0f};
        case 2:
            return {0, isTablet() ? -85.0f : -70.0f};
        default:
            return {};
    }
}

// From the middle of the symbol to its lower left corner, where the frame begins.
Point Scene::getFramePosition(int reel, int row) {
    const engine::Size icon = getIconSize();
    return getIconPosition(reel, row) - Point{icon.width / 2, icon.height / 2};
}

bool Scene::willReelGoCrazy(int reel) const {
    return reel == middleReel;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    if (!machine || reel == 0)
        return 0;
    // Tested before the speed, so the reel for which willReelGoCrazy is true keeps its long gap in
    // fast play and free rounds too.
    if (reel == middleReel)
        return 2.5f;
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind() ? 0.2f : 0.5f;
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelStopped(machine, reel);
    if (reel == middleReel)
        playSound(getsoundForStopCentralReel());
}

void Scene::slotMachineStopped(::SlotMachineLayer*) {
    // Without a response there is no result to show, so the whole end of the round is left out.
    if (!isResponseReceived())
        return;
    doCommonOperationsAfterSlotMachineStopped();
    // This empties the wild card's layer, so a messenger can be put there only after it.
    didFinishStoppingRoundAnimation();
    if (!needScatterWildCardAnimation())
        return;
    // Read by switchTo in the next round, where it decides whether the change is played with
    // messenger and mist or happens at once.
    wildCardTransformationPending = true;
    setMistVisible(true);
    // The messenger is that of the opposite realm: in heaven a devil appears, in hell an angel.
    // Without a realm there is only the mist.
    if (scatterMode != HHScatterMode::Normal)
        showScatterWildCardAnimationForMode(scatterMode == HHScatterMode::Heaven ? HHScatterMode::Hell
                                                                                 : HHScatterMode::Heaven);
}

void Scene::didFinishStoppingRoundAnimation() {
    getWildCardAnimationLayer()->removeAllChildren();
    Base::didFinishStoppingRoundAnimation();
}

String* Scene::getSoundReelLoop() const {
    return String::create("zoruzarera_sfx_MainGame_ReelLoop.wav");
}

// ---- The arch's shape

Rect Scene::getArch() const {
    const Rect first = getReelRect(0), last = getReelRect(2 * middleReel);
    // In the machine's own coordinates, from the bottom of the outermost reel to the top of the
    // machine. Where the first reel starts at -150, the arch is 150 higher than the machine.
    return {first.minX(), first.minY(), last.maxX() - first.minX(), getSlotMachineSize().height - first.minY()};
}

/// The machine itself shows no more than the middle reel's height.
void Scene::maskMachine(Sprite* shape) {
    // Holds the machine while it has no parent, between removeFromParent and addChild, when it
    // might otherwise be destroyed.
    const StrongPointer<::SlotMachineLayer> machine = getSlotMachineLayer();
    const Rect arch = getArch();
    shape->setAnchorPoint(0, 0);
    shape->setPosition(arch.origin);
    shape->setSizeScaled(arch.size);
    auto* clip = engine::ClippingNode::create(shape);
    // Makes the shape cut by its alpha; its transparent corners would otherwise count as part of
    // the arch.
    clip->setAlphaThreshold(0.5f);
    clip->setAnchorPoint(0, 0);
    clip->setPosition(getSlotMachinePosition());
    clip->setContentSize(getSlotMachineSize());
    // The parent and the order are read before the machine is taken out, as it has no parent
    // afterwards. The clip takes over both.
    machine->getParent()->addChild(clip, machine->getZOrder());
    machine->removeFromParent();
    machine->setClipsToBounds(false);
    // The clip now stands where the machine stood, so the machine moves to its origin. Keeping the
    // old position would shift it twice.
    machine->setPosition(0, 0);
    clip->addChild(machine);
}

/// The mist is the shape's shadow.
void Scene::maskMist(Sprite* shape) {
    using engine::BlendFunction;
    const Rect arch = getArch();
    getMistLayer()->setPosition(getSlotMachinePosition() + arch.origin);
    getMistLayer()->setContentSize(arch.size);
    // Zero and One leave the screen as it is, so the layer's own colour doesn't show. The shape
    // then multiplies what lies behind it by one minus its alpha: at an alpha of 0.6, 40 percent
    // of the brightness remains.
    getMistLayer()->setBlendFunction({BlendFunction::Zero, BlendFunction::One});
    shape->setBlendFunction({BlendFunction::Zero, BlendFunction::OneMinusSourceAlpha});
    shape->setAnchorPoint(0, 0);
    shape->setSizeScaled(arch.size);
    getMistLayer()->addChild(shape);
}

void Scene::configureLayers() {
    enum Order { Lines = 8, Frames = 9, Icons = 10 };
    Base::configureLayers();
    // Higher numbers are drawn later, so the symbols cover the frames and the frames cover the
    // lines.
    getGameLayer()->reorderChild(getLineLayer(), Lines);
    getGameLayer()->reorderChild(getFrameLayer(), Frames);
    getGameLayer()->reorderChild(getIconLayer(), Icons);
    // Null if no name is configured or the picture has no frame; the machine or the mist then
    // stays without a mask.
    const auto find = [this](const String* name) {
        Sprite* shape = name ? getResourceProvider()->createSprite(name->getText()) : nullptr;
        return shape && shape->getDisplayFrame() ? shape : nullptr;
    };
    if (Sprite* shape = find(getMainMaskSpriteFrameName()))
        maskMachine(shape);
    if (Sprite* shape = getMistLayer() ? find(getMistMaskSpriteFrameName()) : nullptr)
        maskMist(shape);
}

// ---- Symbols

int Scene::getIconZOrder(int icon) const {
    return icon == 11 ? 101 : Base::getIconZOrder(icon);
}

String* Scene::getRandomIconName(int reel) const {
    const String wildCard("WildCard");
    if (reel != middleReel || scatterMode == HHScatterMode::Normal)
        return Base::getRandomIconName(reel);
    // The wild card competes as one more entry with a weight of its own, while each usual name
    // counts as 1: with a weight of 2 and 8 names its chance is 2 / 10. The draw is at least 0 and
    // below 1, so a weight of 0 leaves every draw to the base class.
    const double weight = getScatterWildCardWeight();
    const double draw = static_cast<double>(engine::lrand48()) / 0x80000000u;
    return draw < weight / (weight + getIconNames()->count()) ? getIconNameByPayRule(&wildCard)
                                                              : Base::getRandomIconName(reel);
}

Sprite* Scene::getIcon(const String* name, bool sized, float scale) {
    const String wildCard("WildCard");
    if (!getGameplayEngine()->isScatterRound() || !name || !name->isEqual(getIconNameByPayRule(&wildCard)))
        return Base::getIcon(name, sized, scale);
    // The realm's name is added to that of the picture, so "X" becomes "X_Heaven". Other symbols,
    // and the wild card outside scatter rounds, keep their usual picture.
    const String picture(name->getText() + "_" + realmOf(scatterMode).name);
    return Base::getIcon(&picture, sized, scale);
}

// ---- The win

static bool isReadFromTheRight(const WinningLine* line) {
    // The sign of the index carries the direction; colour and place of the win value both depend
    // on it.
    return line->getLineIndex() < 0;
}

Scene::LineLook Scene::getLineLook(const WinningLine* line) const {
    const std::size_t place = isReadFromTheRight(line) ? 0 : 1;
    // The first colour is for lines from the right, the second for those from the left. If the
    // list is too short a default colour is taken instead of reading past its end.
    return {place < getLineColors().size() ? getLineColors()[place] : engine::Color4(),
            isReadFromTheRight(line) ? getLineColorsSmoothHell() : getLineColorsSmooth()};
}

/// Through the middles of its cells, which are higher the further they are from the middle reel.
Sprite* Scene::getLine(const WinningLine* line) {
    const Pairs* cells = getCoordinates(line);
    if (!cells)
        REPORT_ASSERTION("Wrong line numbers");
    const float inset = getIconSize().height / 2, half = getCellSize().width / 2;
    std::vector<Point> points;
    // Without cells this is -1, so the loop doesn't run and the line gets no points.
    const int last = cells ? cells->count() - 1 : -1;
    for (int place = 0; place <= last; ++place) {
        const auto [reel, row] = cells->at(place);
        // The two ends move outwards until they are half a symbol's height from the edge of their
        // cell. With cells 150 wide and symbols 100 high the first point shifts by 50 - 75 = -25
        // and the last by 25.
        const float aside = place == 0 ? inset - half : place == last ? half - inset : 0;
        points.push_back(getIconPosition(reel, row) + Point{aside, 0});
    }
    return createLineSprite(line, {getSlotMachinePosition(), getSlotMachineSize()}, points);
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    static constexpr std::pair<std::string_view, const char*> sounds[] = {
        {"FemaleAngel", "derovurevod_sfx_MainGame_FemaleAngelWin.wav"},
        {"FemaleDevil", "derovurevod_sfx_MainGame_FemaleDevilWin.wav"},
        {"MaleAngel", "derovurevod_sfx_MainGame_MaleAngelWin.wav"},
        {"MaleDevil", "derovurevod_sfx_MainGame_MaleDevilWin.wav"},
        {"BlueDragon", "derovurevod_sfx_MainGame_BlueDragonWin.wav"},
        {"RedDragon", "derovurevod_sfx_MainGame_RedDragonWin.wav"},
        {"HeavenGate", "derovurevod_sfx_MainGame_GateToHeavenWin.wav"},
        {"HellGate", "derovurevod_sfx_MainGame_GateToHellWin.wav"},
        {"Harp", "derovurevod_sfx_MainGame_HarpWin.wav"},
        {"DevilsProng", "derovurevod_sfx_MainGame_DevilProngWin.wav"}};
    // A line without a pay rule, or with one that isn't in the table, has no sound of its own.
    for (const auto& [payRule, sound] : sounds)
        if (line->getPayRule() && line->getPayRule()->getText() == payRule)
            return String::create(sound);
    return nullptr;
}

/// The symbols show together, the lines one by one.
void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
    getLineLayer()->setVisible(false);
    // Put off to the next frame, so that hiding the mist later in this one doesn't undo it.
    if (getMistLayer())
        getMistLayer()->runDelayedAction(engine::SetVisible::create(true), nextFrame);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    showAllIcons();
    // The layer was hidden while all symbols showed together, and without this the single lines
    // would stay unseen.
    getLineLayer()->setVisible(true);
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

void Scene::showWinningLinesAnimation() {
    Base::showWinningLinesAnimation();
    getLineDrawer()->setMistVisible(false);
}

/// In free rounds only the wild card is shown, and on the middle reel its messenger is.
Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!getGameplayEngine()->isScatterRound())
        return Base::getFrameAnimationIcon(reel, row);
    const String wildCard("ZoruzaReraWildCard");
    if (!symbol || !wildCard.isEqual(symbol->getName()) || scatterMode == HHScatterMode::Normal)
        return nullptr;
    Sprite* icon = getIcon(symbol->getName());
    // Hidden but still returned, so that the caller has a sprite for this cell as for the others.
    icon->setVisible(reel != middleReel);
    return icon;
}

/// Those of hell burn, those of heaven have the usual frame.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    static const String prefix("ZoruzaReraIcon");
    const auto [reel, row] = cells->current();
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    if (!symbol || !symbol->getName() || !symbol->getName()->getText().starts_with(prefix.getText()))
        return nullptr;
    const int number = String(symbol->getName()->getText().substr(prefix.getText().size())).intValue();
    // The number after the prefix tells the side: "ZoruzaReraIcon7" is odd and burns,
    // "ZoruzaReraIcon4" is even and takes the base class's frame.
    if (number % 2 == 0)
        return Base::getIconForegroundAnimationSprite(cells);
    // 40 frames at 20 per second make a loop of 2 seconds; only the size differs between tablets
    // and phones.
    const String fire(isTablet() ? "frames:40, frameRate:20 @size:(190*142) @zoruzarera/iconBorderHell/%04d.png"
                                 : "frames:40, frameRate:20 @size:(160*120) @zoruzarera/iconBorderHell/%04d.png");
    return makeAnimationWithString(&fire, getIconSize(), getAnimatedIconSize(), ResourceProvider::repeatForever);
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    static const engine::FontDefinition font{.fontName = "Old English Text MT.ttf",
                                             .fontSize = 26,
                                             .fillColor = {152, 254, 0},
                                             .stroke = {.enabled = true, .outer = false, .size = 0.5f}};
    constexpr unsigned short mostDigits = 9;
    const Pairs* cells = line ? getCoordinates(line) : nullptr;
    // The cell in which the winning run ends. A run of 4 from the left ends at place 3; from the
    // right, with 5 reels, at 5 - 4 = 1. No line gives -1, which the check below turns into null.
    const int place = !line                      ? -1
                      : isReadFromTheRight(line) ? getReelsCount() - line->getSequenceCounter()
                                                 : line->getSequenceCounter() - 1;
    if (!cells || place < 0 || place >= cells->count())
        return nullptr;
    const auto [reel, row] = cells->at(place);
    return createWinValueNode(line, getIconPosition(reel, row), font, mostDigits);
}

// ---- The page that explains free rounds

String* Scene::getWelcomePopupInterfaceFile() const {
    return String::create("zoruzarera_scatter_intro");
}

String* Scene::getWelcomePopupKeyForUserDefault() const {
    return String::create("zoruzarera_welcomepopup_presented");
}

LayoutPopupLayer* Scene::showWelcomePopup() {
    auto* popup = Base::showWelcomePopup();
    // The path is looked up only if the base class has brought up a popup, so a path also proves
    // that popup can be used below.
    const auto* path = popup ? getConfiguration()->getTagPath(nullptr, "Game", "Popup",
                                                              getWelcomePopupSection().c_str(), "IntinityTagPath")
                             : nullptr;
    if (path)
        CCBUtils::runTimeline(NodeUtils::getChildByTagPath(popup->getContainerLayer(), path), &infinityTimeline, false);
    return popup;
}
