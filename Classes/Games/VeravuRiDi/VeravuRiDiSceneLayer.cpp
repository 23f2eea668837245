/*
 * Plays a slot scene whose winning wild cards grow over whole reels. The round action finds them,
 * starts the films and returns how long the round has to wait; meanwhile a flag makes stop() do
 * nothing, until the end of the round's animation clears it. Stopping the animations removes the
 * films and brings the hidden icons back. The rest offers picks before scatter rounds and sets how
 * won lines blink.
 */
#include "Classes/Games/VeravuRiDi/VeravuRiDiSceneLayer.h"

#include "Classes/Games/VeravuRiDi/VidIdadevErAvMegaWinPopupLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::DelayTime;
using engine::Repeat;
using engine::Sequence;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = VeravuRiDiSceneLayer;

// ---- Wild cards that grow

Scene::RoundActions Scene::getRoundActions() {
    // The base class's actions are not merged in. A result of 0 means that there is nothing to
    // wait for.
    return {{"GrowWildCards", [this] {
                 if (!needWildCardAnimation())
                     return 0.0f;
                 showWildCardAnimation();
                 return getWildCardAnimationDelay();
             }}};
}

/// The server marks what they cover.
Pairs* Scene::getActiveWildCardCoordinates() const {
    // The base class's answer serves as a yes or no: if one of two wild cards wins, the cells of
    // both are returned. Otherwise the result is an empty set rather than null, so callers may
    // iterate it unchecked.
    const bool isAnyInWin = Base::getActiveWildCardCoordinates()->hasElements();
    return isAnyInWin && getCoordinates(LotteryKind::Deleted)->hasElements()
               ? getCoordinates(LotteryKind::WildCard)
               : Pairs::create(getReelsCount(), getVisibleRowsCount());
}

Pairs* Scene::getCoordinatesOfIconsToHighlight(const WinningLine* line) const {
    Pairs* cells = Base::getCoordinatesOfIconsToHighlight(line);
    // Null from the base class is passed on. A wild card on reel 2 takes that whole reel out of
    // the cells.
    if (cells)
        for (const auto& [reel, row] : *getActiveWildCardCoordinates())
            cells = cells->relativeComplementOf(cells->selectAllWhereFirstIs(reel));
    return cells;
}

void Scene::showWildCardAnimation() {
    constexpr float fade = 0.5f, shaking = 3, shakingAmplitude = 8;
    constexpr int shakingInterval = 2;
    const String event("WildCardAnimationStarted"), wildCard("WildCard");
    // Set before anything starts, so that stop() can't cut the growth short.
    isWildCardAnimationRunning = true;
    bgMusic_SendEvent(&event);
    const Pairs* covered = getCoordinates(LotteryKind::Deleted);
    for (const auto& [reel, row] : *covered)
        if (auto* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row))
            icon->runAction(engine::FadeOut::create(fade));
    for (const auto& [reel, row] : *getActiveWildCardCoordinates())
        growWildCard(reel, row);
    // The symbols turn wild when the animation's time is over; until then the covered ones fade
    // beneath the films.
    changeSymbolsLater(covered, getIconNameByPayRule(&wildCard), getWildCardAnimationDelay());
    getSlotMachineLayer()->runAction(Shake::create(shaking, shakingAmplitude, shakingInterval));
    playSound("ozWildWin.wav");
}

/// From its row over the whole reel. There it lives on.
void Scene::growWildCard(int reel, int row) {
    constexpr const char* films[] = {"WildCard/bottom/VeravuRiDi_WildCard_bottom_%02d.png",
                                     "WildCard/middle/VeravuRiDi_WildCard_middle_%02d.png",
                                     "WildCard/top/VeravuRiDi_WildCard_top_%02d.png"};
    constexpr const char* grown = "WildCard/extended/VeravuRiDi_WildCard_extended_%02d.png";
    constexpr int growingFrames = 57, grownFrames = 62;
    constexpr int framesPerSecond = 25;
    // There are films for rows 0 to 2, counted from the bottom; a higher row would read past the
    // table.
    if (row >= static_cast<int>(std::size(films)))
        return;
    if (auto* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row))
        icon->setOpacity(0);
    // The film has the size of the reel whatever the row; the choice of film alone tells where the
    // growth begins.
    const engine::Rect place = getReelRect(reel);
    auto* film = getResourceProvider()->createSprite(engine::formatText(films[row], 1));
    film->setSizeScaled(place.size);
    film->setPosition(place.midX(), place.midY());
    getWildCardAnimationLayer()->addChild(film);
    // Follows the growth of 57 / 25 = 2.28 seconds on the same sprite, so no node has to be
    // exchanged.
    auto* livesOn = engine::CallClosure::create([this, film] {
        film->runAction(getResourceProvider()->createFilmAction({grown, grownFrames, framesPerSecond}));
    });
    film->runAction(engine::Sequence::create(
        {getResourceProvider()->createFilmRound({films[row], growingFrames, framesPerSecond}), livesOn}));
}

void Scene::setAllLastIconReceivedVisible() const {
    for (int reel = 0; reel < getReelsCount(); ++reel)
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            if (auto* icon = getIconFromTheLastLotteriesReceivedSprites(reel, row))
                icon->setOpacity(255);
}

void Scene::stopAllAnimations() {
    Base::stopAllAnimations();
    // Removing the films must go with restoring the opacity below, or the icons they replaced
    // would stay invisible.
    if (getGameLayer())
        getWildCardAnimationLayer()->removeAllChildren();
    setAllLastIconReceivedVisible();
}

void Scene::stop() {
    if (!isWildCardAnimationRunning)
        Base::stop();
}

// The flag falls first, so that stop() works again by the time the base class goes on.
void Scene::didFinishStoppingRoundAnimation() {
    isWildCardAnimationRunning = false;
    Base::didFinishStoppingRoundAnimation();
}

// ---- Picks before scatter rounds

void Scene::createGUI() {
    Base::createGUI();
    scatterStages = ScatterStages::create(
        this, {.multipliers = "PickMultRecoveryTimelineName", .multipliersAfterRestart = "StageFlipTimelineName"});
}

// With picks, the base class handles the scatter only in the callback. Scatters within a scatter
// round skip the picks.
void Scene::didHandleScatter() {
    if (scatterStages->isEnabled() && !getGameplayEngine()->isScatterRound())
        scatterStages->begin([this] { Base::didHandleScatter(); });
    else
        Base::didHandleScatter();
}

// ---- Wins

engine::Node* Scene::lineDrawerGetMistLayer() {
    return lineDrawerMistEnabled() ? Base::lineDrawerGetMistLayer() : nullptr;
}

engine::Action* Scene::lineDrawerGetBlink() {
    constexpr float fade = 0.1f, stay = 0.5f;
    constexpr unsigned count = 5;
    return Repeat::create(
        Sequence::create({engine::FadeIn::create(fade), DelayTime::create(stay), engine::FadeOut::create(fade)}),
        count);
}

engine::Action* Scene::lineDrawerGetSinglelineBlink() {
    constexpr float stay = 0.4f;
    constexpr unsigned count = 5;
    return Repeat::create(Sequence::create({CCInstantFade::create(), DelayTime::create(stay)}), count);
}

// The two line drawer settings merely switch the blinking on; its rhythm comes from
// lineDrawerGetBlink(). A null sprite is returned as it is.
engine::Sprite* Scene::makeAnimationWithString(const String* descriptor, engine::Size size, engine::Size animatedSize,
                                               unsigned repeats) {
    constexpr int blinkTag = 10001;
    auto* animation = getResourceProvider()->createSpriteWithOptions(descriptor, size, animatedSize, repeats, -1);
    if (animation && getLineDrawerFrameBlinkCount() >= 1 && getLineDrawerBlinkStayDuration() > 0) {
        auto* blink = lineDrawerGetBlink();
        blink->setTag(blinkTag);
        animation->runAction(blink);
    }
    return animation;
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    if (size != WinSize::Mega)
        return Base::createWinPopup(size);
    return VidIdadevErAvMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    // The tag path is checked first, since a game's settings may lack it.
    if (getConfiguration()->getTagPath(nullptr, "Game", "TagPaths", "ReelsSeparatorsNode") && getReelsSeparatorsNode())
        getReelsSeparatorsNode()->setVisible(!visible);
}
