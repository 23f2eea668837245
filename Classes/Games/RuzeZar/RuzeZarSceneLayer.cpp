/*
 * Runs a slot scene whose reels come down after an intro and fly out and back when scatter rounds
 * begin or end. updateGUI starts the opening: open puts the reels above, the end of the intro
 * drops them, and the closure of that drop clears isOpening. Round starts, incomplete rounds and
 * the closing of the summary popup go through flyingReels->whenDown, so a flight delays them.
 * hasScatterLook holds the look now shown, from which startSpin tells whether a flight must come
 * first. The remaining methods choose symbol pictures and films, shade icons during wins and
 * gather the cells to highlight.
 */
#include "Classes/Games/RuzeZar/RuzeZarSceneLayer.h"

#include <algorithm>

#include "Classes/HUD/TopInfoBarLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Scheduler/Scheduler.h"

using engine::Node;
using engine::String;
using Base = StackedAnimalsSceneLayer;
using Scene = RuzeZarSceneLayer;

static constexpr const char* gameSounds = "MainGame";
static constexpr const char* openingSounds = "SoundGroupOpeningScene";

// Gives 0 when the node or the timeline is missing, so that a delay reckoned from it shrinks to
// nothing instead of blocking the scene.
static float run(Node* node, const String* timeline) {
    return node && timeline ? CCBUtils::runTimeline(node, timeline, false) : 0;
}

// ---- The layers

void Scene::createLayers() {
    enum Page { TopAnimations = 4, HigherThanControlBar = 5 };
    // Z orders among the scene's children: the layer with the intro, at 3001, covers the top
    // animations at 997.
    enum Order { AboveTheGame = 997, AboveAll = 3001 };
    Base::createLayers();
    // Both layers are set before anything else here, because the lines below fetch them through
    // their getters.
    setLayerHigherThenControlBar(engine::Layer::create());
    setTopAnimationsLayer(engine::Layer::create());
    layOutScenePage(HigherThanControlBar, getLayerHigherThenControlBar());
    addChild(getLayerHigherThenControlBar(), AboveAll);
    layOutScenePage(TopAnimations, getTopAnimationsLayer());
    addChild(getTopAnimationsLayer(), AboveTheGame);
}

engine::Array* Scene::getScalableLayers() const {
    auto* layers = Base::getScalableLayers();
    // These two layers are made by this class, so they have to be added to the base's list by hand
    // to be scaled with the rest.
    layers->addObject(getLayerHigherThenControlBar());
    layers->addObject(getTopAnimationsLayer());
    return layers;
}

engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    // The layer that holds the intro is not added here, only the one with the sign.
    layers->addObject(getTopAnimationsLayer());
    return layers;
}

void Scene::createGUI() {
    constexpr float heightsUp = 1.5f;
    Base::createGUI();
    // Without the reels' layout the slot machine's height serves. A height of 600 makes the nodes
    // rise by 900.
    const float height = getReelsCCB() ? getReelsCCB()->getContentSize().height : getSlotMachineSize().height;
    flyingReels = FlyingReels::create(
        this, getReelsCCB(),
        {getSlotMachineLayer(), getInfoLayerContentNode(), getMotivationalHintsNode(), getGameLogo()},
        heightsUp * height);
    // Only the flag is set here; the next updateGUI finds it with the reels down and starts the
    // opening.
    isOpening = true;
    hasScatterLook = false;
    if (getSignCCB())
        getSignCCB()->setVisible(false);
}

// ---- The opening

void Scene::updateGUI() {
    Base::updateGUI();
    // Both conditions together keep the opening from starting twice: open makes areDown false
    // until the landing, and the closure that runs at the landing clears isOpening first of all.
    if (isOpening && flyingReels->areDown())
        open();
}

void Scene::open() {
    constexpr float untilJump = 1.75f, untilSign = 2.3f, settling = 1;
    flyingReels->placeAbove(getInitialTimeline());
    setGameGUIElementsVisible(false);
    if (getIntroSceneNode())
        getIntroSceneNode()->setVisible(true);
    if (getBackgroundCCB())
        getBackgroundCCB()->setScale(2);
    const float seconds = run(getIntroSceneNode(), getIntroTimeline());
    // The background shrinks from 2 to 1.1 during the last second of the intro: with an intro of 5
    // s it starts after 4 s. An intro shorter than a second, or none, would give a negative delay,
    // hence the limit at 0.
    scheduleOnce(&Scene::scaleBackgroundAnim, std::max(0.0f, seconds - settling));
    scheduleOnce(&Scene::onEnteringSceneClosed, seconds);
    playSound(getSoundOpeningSceneKangarooJumpIn(), openingSounds, untilJump);
    playSound(getSoundOpeningSceneSign(), openingSounds, untilSign);
}

void Scene::scaleBackgroundAnim(float) {
    if (getBackgroundCCB())
        getBackgroundCCB()->runAction(engine::ScaleTo::create(1, 1.1f));
}

void Scene::onEnteringSceneClosed(float) {
    constexpr float signEvery = 25.2f, firstSign = 24.2f, untilJump = 0.8f;
    if (getIntroSceneNode())
        getIntroSceneNode()->setVisible(false);
    if (getSignCCB()) {
        getSignCCB()->setVisible(true);
        run(getSignCCB(), getEnteringSignAnimation());
        // Heard about 24.2 s after the sign has come in, then every 25.2 s, so at 24.2, 49.4 and
        // 74.6 s.
        schedule(&Scene::playSignSound, signEvery, engine::Scheduler::forever, firstSign);
    }
    playSound(getSoundOpeningSceneKangarooJumpOut(), openingSounds, untilJump);
    // FlyingReels runs this closure before those that wait for the landing, so a spin held back
    // during the opening starts with isOpening already false and the bars visible again.
    const float seconds = flyingReels->drop(getEnteringTransitionTimeline(), [this] {
        isOpening = false;
        setFirstRound(false);
        setGameGUIElementsVisible(true);
    });
    // The drop's own length sets the delay: for a flight of 2 s the sound comes after 1 s.
    playSound(getSoundMainGameReelsTransition(), gameSounds, seconds / 2);
    scheduleOnce(&Scene::sendOpeningSceneClosed, seconds);
}

void Scene::playSignSound(float) {
    playSound(getSoundMainGameSign(), gameSounds);
}

void Scene::sendOpeningSceneClosed(float) {
    const String event("OpeningSceneClosed");
    bgMusic_SendEvent(&event);
}

float Scene::getAppearingDelay() {
    // The second added is the shortest time a drop can take. An intro of 5 s gives 6 during the
    // opening; afterwards the answer is 0.
    return isOpening && getIntroSceneNode() && getIntroTimeline()
               ? CCBUtils::getTimelineDuration(getIntroSceneNode(), getIntroTimeline()) + 1
               : 0;
}

bool Scene::allowToOpenGameTournamentBarAutomatically() const {
    return !isOpening;
}

void Scene::setGameGUIElementsVisible(bool visible) {
    setControlBarVisible(visible);
    if (getTopInfoBarLayer())
        getTopInfoBarLayer()->setVisible(visible);
}

// ---- Reels that fly

void Scene::setScatterLook(bool scatter) {
    constexpr int overlayTag = 221;
    constexpr float fade = 1;
    // Noted even when no background or overlay is there to change. Otherwise startSpin would find
    // the old look after the landing and send the reels up again.
    hasScatterLook = scatter;
    run(getBackgroundCCB(), scatter ? getToScatterTimeline() : getToNormalTimeline());
    if (auto* overlay = getReelsScatterNode() ? getReelsScatterNode()->getChildByTag(overlayTag) : nullptr)
        overlay->runAction(engine::FadeTo::create(fade, scatter ? 255 : 0));
}

void Scene::moveReelsUp(bool scatterLook) {
    if (auto* bar = bars->getTournamentBar()) {
        bar->close();
        bar->setExtended(false);
        // The button stays disabled through both halves of the flight; the closure in
        // moveReelsDown enables it again.
        bar->setOpenButtonEnabled(false);
    }
    setGameGUIElementsVisible(false);
    // Takes away what the last win has left on the cells, such as lines, hidden icons and shades,
    // so that the reels do not carry it through the flight.
    stopWinningLines();
    setMistVisible(false);
    showAllIcons();
    shadeAllIcons(false);
    // The look changes at the top, while the reels are away. The closure starts the drop itself,
    // and areDown stays false from the rise to the landing, so whatever waits is not let through
    // between the two.
    flyingReels->rise(getToScatterTransitionTimeline(), [this, scatterLook] {
        setScatterLook(scatterLook);
        moveReelsDown();
    });
}

void Scene::moveReelsDown() {
    constexpr float untilSound = 0.5f;
    playSound(getSoundMainGameReelsTransition(), gameSounds, untilSound);
    flyingReels->drop(getEnteringTransitionTimeline(), [this] {
        if (auto* bar = bars->getTournamentBar())
            bar->setOpenButtonEnabled(true);
        setGameGUIElementsVisible(true);
    });
}

void Scene::didStartNewRound() {
    showAllIcons();
    // During the opening the look can be set without a flight of its own; startSpin then finds it
    // already right and goes straight on to the base.
    if (isOpening && getGameplayEngine()->isScatterRound())
        setScatterLook(true);
    if (getGameplayEngine()->isFreeRoundOfAnyKind())
        toggleGameLogoOff();
    // Runs at once when nothing flies, otherwise at the landing.
    flyingReels->whenDown([this] { startSpin(); });
}

void Scene::startSpin() {
    const bool isScatter = getGameplayEngine()->isScatterRound();
    if (isScatter && !hasScatterLook) {
        moveReelsUp(true);
        // The rise has just made areDown false, so this waits for the landing. By then
        // hasScatterLook is true, and the second pass skips this branch and starts the round.
        return flyingReels->whenDown([this] { startSpin(); });
    }
    // A normal round that still finds the scatter look changes it in place, without a flight.
    if (!isScatter && hasScatterLook)
        setScatterLook(false);
    Base::didStartNewRound();
}

void Scene::handleIncompleteRound() {
    flyingReels->whenDown([this] { Base::handleIncompleteRound(); });
}

void Scene::freeSpinsSummaryPopupLayerDidClose(bool, bool) {
    // The reels fly back only if no scatter round follows; otherwise the look stays and the base
    // is told at once.
    if (hasScatterLook && !getGameplayEngine()->shouldNextRoundBeScatterRound())
        moveReelsUp(false);
    flyingReels->whenDown([this] {
        // Fixed values go to the base, whatever the popup has reported.
        Base::freeSpinsSummaryPopupLayerDidClose(true, false);
        if (isTablet())
            toggleGameLogoOn();
    });
}

// ---- The logo

void Scene::toggleGameLogoOff() {
    if (getGameLogo())
        getGameLogo()->setVisible(false);
}

void Scene::toggleGameLogoOn() {
    if (getGameLogo() && !isInfoLayerVisible() && !isOpening)
        getGameLogo()->setVisible(true);
}

// ---- Symbols

engine::Sprite* Scene::getIcon(const String* name, const String* prefix, bool sized, float scale) {
    const String wildCard("WildCard");
    // WildCardX2 and WildCardX3 get the picture of WildCard; a null name and all other names pass
    // unchanged.
    const bool multiplies = name && (name->getText() == "WildCardX2" || name->getText() == "WildCardX3");
    return Base::getIcon(multiplies ? &wildCard : name, prefix, sized, scale);
}

void Scene::showLandedScatter(int reel, int row) {
    constexpr int frames = 30, framesPerSecond = 25;
    constexpr float seconds = 2;
    // 30 frames at 25 a second last 1.2 s, but the cell stays hidden for 2 s; then the symbol is
    // shown again and the film removes itself.
    auto* film =
        getResourceProvider()->createFilm({.framePathFormat = "ruzezar/icons_animations/ScatterWinning/%03d.png",
                                           .framesCount = frames,
                                           .framesPerSecond = framesPerSecond,
                                           .repeats = false});
    film->setSizeScaled(getIconSize());
    film->setPosition(getIconPosition(reel, row));
    getLotteryAppearedAnimationLayer()->addChild(film);
    setContainerNodeVisible(reel, row, false);
    film->runAction(engine::Sequence::create(
        {engine::DelayTime::create(seconds),
         engine::CallClosure::create([this, reel, row] { setContainerNodeVisible(reel, row, true); }),
         engine::RemoveSelf::create()}));
}

Node* Scene::createScatterAnimation() {
    const float frames = getShowScatterAnimationFramesCount();
    if (!getShowScatterAnimationFramePathFormat() || frames < 1)
        return Base::createScatterAnimation();
    // Spreads the film over the time a line stays lit: 30 frames in 1.5 s give 20 a second.
    // Fractions are cut, so 30 frames in 4 s give 7, and the lower limit keeps a very short film
    // from getting a rate of 0.
    const int rate = std::max(1, static_cast<int>(frames / getLineDrawerBlinkStayDuration()));
    auto* film = getResourceProvider()->createFilm({.framePathFormat = getShowScatterAnimationFramePathFormat(),
                                                    .framesCount = static_cast<int>(frames),
                                                    .framesPerSecond = static_cast<float>(rate),
                                                    .repeats = false});
    film->setSizeScaled(getIconSize());
    film->setAnchorPoint(0.5f, 0.5f);
    return film;
}

// ---- Wins

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    const String scatter("Scatter");
    if (!line || !scatter.isEqual(line->getPayRule()))
        return Base::getCoordinatesOfIconsToHighlight(line);
    auto* all = Pairs::create(getReelsCount(), getVisibleRowsCount());
    // A scatter line lights the cells of the other winning lines. Its own are added only if it is
    // the single one or the round is a scatter round: beside a Kangaroo line in a normal round,
    // just the Kangaroo line's cells light up.
    const bool withScatters = isSingleWinningLine() || getGameplayEngine()->isScatterRound();
    for (const auto* other : getWinningLines()->all<WinningLine>())
        if (withScatters || !scatter.isEqual(other->getPayRule()))
            if (const auto* cells = Base::getCoordinatesOfIconsToHighlight(other))
                all->uniteWith(cells);
    return all;
}

static void tintSprites(const Node* node, engine::Color3 color) {
    // A null node gives an empty list, so callers need not check theirs.
    for (auto* sprite : node ? node->getChildren()->all<engine::Sprite>() : std::vector<engine::Sprite*>())
        sprite->setColor(color);
}

void Scene::shadeAllIcons(bool shaded) {
    constexpr int reelsTag = 200;
    if (!shouldShadeIconsOnWin())
        return;
    // The films of landed scatters lie in a layer of their own, which the tint below does not
    // reach, so they are removed before the icons darken.
    if (shaded)
        getLotteryAppearedAnimationLayer()->removeAllChildren();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            tintSprites(getContainerNode(reel, row), shaded ? getIconsShadeColor() : engine::colors::white);
    // White restores the plain picture, as a sprite's colour is multiplied with its texture.
    if (getReelsCCB())
        tintSprites(getReelsCCB()->getChildByTag(reelsTag), shaded ? getReelsShadeColor() : engine::colors::white);
}

void Scene::willAnimateAllWinningLinesSimultaneously(int iteration, Pairs* cells) {
    // Later iterations do not shade again from here, and a round without a win stays bright.
    if (iteration == 0 && getGameplayEngine()->hasWon())
        shadeAllIcons(true);
    Base::willAnimateAllWinningLinesSimultaneously(iteration, cells);
}

void Scene::willAnimateWinningLineWithFrames(int line, int iteration, Pairs* cells) {
    // Comes before the base, so that whatever the base does with the line's cells is done on icons
    // already shaded.
    shadeAllIcons(true);
    Base::willAnimateWinningLineWithFrames(line, iteration, cells);
}

void Scene::willStartNewRound() {
    // Lifts the shade of the last win before the base begins the next round.
    shadeAllIcons(false);
    Base::willStartNewRound();
}
