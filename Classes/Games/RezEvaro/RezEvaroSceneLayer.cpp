/*
 * Runs the Parachute Eggs scene on top of FallingEggsSceneLayer. Eggs fall and land on their
 * items, break, and show a bird; showStep then sets the birds moving, lets the sign tell the
 * result and ends the step, all by delays counted from the same moment. The sign appears when the
 * round's animation stops and goes when the field is cleaned. Popups for bonus and scatter report
 * back through their tags, while the mega win popup is held in a pointer that also tells whether
 * it is still awaited.
 */
#include "Classes/Games/RezEvaro/RezEvaroSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/RezEvaro/RezEvaroMegaWinPopupLayer.h"
#include "Classes/Games/RezEvaro/RezEvaroWinTable.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Popups/SpriteGameEventPopupLayer.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::Node;
using engine::ScaleTo;
using engine::Sequence;
using engine::SkewTo;
using engine::String;
using Base = FallingEggsSceneLayer;
using Scene = RezEvaroSceneLayer;
using Side = RezEvaroEggs::Side;

/// In the game's layer.
enum Tag { Decoration = 101, Bush = 103, LowerLeft = 104, UpperRight = 105, Board = 106 };
// Set by announce and read by gameEventPopupDidDismiss to choose the event that goes out.
enum PopupTag { BonusPopup = 1, ScatterPopup = 2 };
/// Of an egg's parts.
enum Part { Shadow = 1, Egg = 2, Bird = 3 };

Scene::RezEvaroSceneLayer() : Base(RezEvaroEggs::birds, 10) {}
Scene::~RezEvaroSceneLayer() = default;

// ---- The GUI

void Scene::createGUI() {
    Base::createGUI();
    addBoard(LowerLeft, UpperRight, Board);
    if (auto* title = bars->getSuggestedBar() ? bars->getSuggestedBar()->getChildByTag(151) : nullptr)
        title->setRotation(-15);
    // Null when the layer lacks the sign or one of its labels; the round then goes on without it,
    // so uses of winTable check it first.
    winTable = RezEvaroWinTable::create(getLayerGame());
}

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    showFirstBirds();
    auto* decoration = getLayerGame()->getChildByTag(Decoration);
    // While the decoration is still growing, its scale is a passing value. Reading that as the
    // full size would leave it too small for good.
    if (!decoration || decoration->numberOfRunningActions() > 0)
        return;
    // Both axes are kept apart, so a stretched picture keeps its shape after it has overshot to
    // 1.3 times its size.
    const engine::Point scale = {decoration->getScaleX(), decoration->getScaleY()};
    decoration->setScale(0);
    decoration->runAction(Sequence::create(
        {ScaleTo::create(0.6f, {1.3f * scale.x, 1.3f * scale.y}), ScaleTo::create(0.2f, {scale.x, scale.y})}));
}

/// One of each stands where the first round's eggs will land.
void Scene::showFirstBirds() {
    constexpr float between = 0.15f, untilMoving = 0.35f;
    const auto* board = getFallingItemsBoardLayer();
    const auto* stripes = board ? board->getStripeLayers() : nullptr;
    for (int place = 0; stripes && place < static_cast<int>(stripes->count()); ++place) {
        auto* stripe = stripes->at<FallingItemStripeLayer>(static_cast<std::size_t>(place));
        // A stripe that already holds something is left alone, so no bird is put over eggs.
        if (!stripe || !stripe->getChildren()->isEmpty())
            continue;
        // The place also picks the bird, so there must be at least as many birds as stripes.
        const RezEvaroEggs::Symbol bird{&RezEvaroEggs::birds[static_cast<std::size_t>(place)], false};
        const float delay = between * static_cast<float>(place), height = fallingItemsBoardGetItemLandingHeight(place);
        auto* item = Node::create();  // gone with the first eggs
        item->setPosition(stripe->getContentSize().width / 2, height);
        auto* appearing = getEggs().getBirdAppearingAnimationSprite(bird, delay);
        // The appearing picture goes at the moment when the moving one starts. At place 2 the bird
        // appears after 0.3 seconds and changes over at 0.65.
        appearing->runDelayedAction(engine::RemoveSelf::create(), delay + untilMoving);
        item->addChild(appearing);
        item->addChild(getEggs().getBirdAnimationSprite(bird, delay + untilMoving));
        item->addChild(getEggs().getEggShadowAnimationSprite(0, delay + untilMoving), -1);
        stripe->addChild(item);
        // The lower a bird stands, the further in front its stripe is drawn: heights 120 and 80
        // give orders -120 and -80.
        stripe->setZOrder(-static_cast<int>(height));
    }
}

void Scene::colorSuggestedBar(engine::Color3 color) const {
    for (const int tag : {151, 150})
        if (auto* label = bars->getSuggestedBar()
                              ? engine::cast<engine::Label>(bars->getSuggestedBar()->getChildByTag(tag))
                              : nullptr)
            label->setFillColor(color);
}

void Scene::activateUI() {
    Base::activateUI();
    colorSuggestedBar({254, 203, 0});
}

void Scene::deactivateUI() {
    colorSuggestedBar({255, 255, 255});
    Base::deactivateUI();
}

// ---- A round

void Scene::didStartNewRound() {
    // The pointer is emptied before the dismissal, so displayingMegaWinFinished finds nothing if
    // the popup still reports its end, and does not pass it on into the new round. The local
    // pointer keeps the popup alive meanwhile.
    if (const auto popup = std::exchange(megaWinPopup, nullptr))
        locator()->getGUIManager()->dismissPopupLayer(popup);
    Base::didStartNewRound();
}

void Scene::cleanGameField() {
    shakeBush(true);
    if (!winTable)
        return;
    // The two calls act on different nodes, the first on the sign's board and text and the second
    // on the sign itself, so neither stops the other's motion.
    winTable->hideWinTableWinAnimation();
    winTable->hideWinTableAnimated();
}

void Scene::stopRoundAnimation() {
    shakeBush(false);
    if (winTable)
        winTable->showWinTableAnimated(getPossibleWin());
    Base::stopRoundAnimation();
}

void Scene::shakeBush(bool shakes) const {
    constexpr float swing = 0.05f, back = 0.1f, pause = 0.6f;
    auto* bush = getLayerGame()->getChildByTag(Bush);
    if (!bush)
        return;
    // An earlier shake repeats without end and would work against the new skew.
    bush->stopAllActions();
    if (!shakes)
        return (void)bush->runAction(SkewTo::create(back, {0, 0}));
    auto* shake = Sequence::create(
        {SkewTo::create(swing, {-15, 0}), SkewTo::create(swing, {15, 0}), SkewTo::create(back, {0, 0})});
    // Three shakes of 0.2 seconds, then 0.6 seconds of rest, until shakeBush is called again.
    bush->runAction(
        engine::Repeat::create(Sequence::create({engine::Repeat::create(shake, 3), engine::DelayTime::create(pause)})));
}

double Scene::getPossibleWin() const {
    // The first step's win is counted per unit of the bet: a win of 10 at a bet of 2 makes 20.
    // Without steps the callback is not touched.
    return hasSteps() ? getStepDisplayWin(0) * getGameplayEngine()->getActiveCallback()->getBet() : 0;
}

double Scene::getMultiplier() const {
    const double possible = getPossibleWin();
    // A win of 60 where 20 was possible gives 3. The test for 0 also guards the division and
    // covers a round without steps.
    return possible == 0 ? 0 : getGameplayEngine()->getActiveCallback()->getWinValue() / possible;
}

int Scene::getMatchesCount() const {
    return hasSteps() ? getStep(0)->getMatches() : 0;
}

// ---- Eggs and birds

void Scene::fallingItemsBoardItemStartedFalling(int stripe, Node* item, float duration, bool isStatic) {
    // Static eggs are the ones that land, so their gold must agree with the cell's result; the
    // others only fall past, fade out, and are golden by chance.
    const bool isGolden = isStatic ? shouldCellEggBeGolden(getAlias(stripe)) : isGoldenByChance();
    item->addChild(getEggs().getFlyingEggAnimationSprite(duration, isGolden, !isStatic), 0, Egg);
    if (!isStatic)
        return;
    // The way still to fall, from where the egg is now to where it lands, which the shadow needs
    // to match the fall.
    const float height = item->getPositionY() - fallingItemsBoardGetItemLandingHeight(stripe);
    item->addChild(getEggs().getEggShadowAnimationSprite(height, duration), -1, Shadow);
}

RezEvaroEggs::Symbol Scene::getSymbol(int stripe) const {
    const auto *alias = getAlias(stripe), *match = getMatchType();
    // A wild card wins only where the matched symbol has a bird that it can turn into; any other
    // cell wins when it equals the match. Without a match nothing wins.
    return {getBirdInfoByAlias(alias),
            match && (isCellWildCard(alias) ? getBirdInfoByAlias(match) != nullptr : match->isEqual(alias))};
}

void Scene::fallingItemsBoardStaticItemFellDown(int stripe, Node* item) {
    constexpr float untilBreaking = 0.7f, untilBird = 1.3f;
    const bool isGolden = shouldCellEggBeGolden(getAlias(stripe));
    // The parachute and the lid always go to opposite sides, so they do not cross.
    const auto [side, other] =
        engine::arc4random() % 2 == 0 ? std::pair(Side::Left, Side::Right) : std::pair(Side::Right, Side::Left);
    const auto eggs = getEggs();
    item->addChild(eggs.getFallenEggAnimationSprite(isGolden, side), 1, Egg);
    item->addChild(eggs.getBreakingEggAnimationSprite(isGolden, other, untilBreaking), 2, Egg);
    // The bird comes 0.6 seconds after the egg starts to break and lies below the breaking egg, so
    // it seems to rise out of the shell.
    item->addChild(eggs.getBirdAppearingAnimationSprite(getSymbol(stripe), untilBird), 1, Bird);
}

/// They begin to move. Where a wild card has matched, the others wait until it has turned into the winning bird.
void Scene::showBirds(bool hasWildMatch) {
    // Both delays equal those after which showStep ends the step, with and without a wild match,
    // so a change here belongs there too.
    constexpr float untilWild = 2, untilWildHasTurned = 3.25f;
    const auto items = getFallingItemsBoardLayer()->getStaticItems();
    for (int stripe = 0; stripe < static_cast<int>(items.size()); ++stripe) {
        const auto* alias = getAlias(stripe);
        Node* item = items[static_cast<std::size_t>(stripe)];
        // Bonus and scatter cells keep the picture with which they appeared.
        if (!item || isCellBonus(alias) || isCellScatter(alias))
            continue;
        const bool isWild = isCellWildCard(alias);
        const float delay = hasWildMatch && !isWild ? untilWildHasTurned : untilWild;
        // Looked up before the moving birds are added, because they carry the same tag.
        if (auto* appearing = item->getChildByTag(Bird))
            appearing->runDelayedAction(engine::RemoveSelf::create(), delay);
        // The winning bird is put below the wild card and starts at 3.25 seconds, while the wild
        // card itself moves from 2 seconds on.
        if (hasWildMatch && isWild)
            item->addChild(
                getEggs().getBirdAnimationSprite({getBirdInfoByAlias(getMatchType()), true}, untilWildHasTurned), 0,
                Bird);
        item->addChild(getEggs().getBirdAnimationSprite(getSymbol(stripe), delay), 1, Bird);
    }
}

void Scene::showStep() {
    const bool hasWildMatch = hasWildCardInStep(currentStep);
    // Without a board only the birds are left out; the step is still timed and ends, so the round
    // can go on.
    if (getFallingItemsBoardLayer())
        showBirds(hasWildMatch);
    scheduleOnce(&Scene::showWinningAnimation, hasWildMatch ? 2.55f : 1.3f);
    scheduleOnce(&Scene::endStep, hasWildMatch ? 3.25f : 2);
}

void Scene::showWinningAnimation(float) {
    const String shown("WINNING_LINES_ANIMATION_BASE"), won("WINNING_LINES_ANIMATION_WINING_ONLY");
    const bool hasWon = getGameplayEngine()->hasWon();
    bgMusic_SendEvent(&shown);
    // The sign is told of a loss, too, since it has a text for that; the second music event and
    // the sound are for wins only.
    if (winTable)
        winTable->showWinTableWinAnimation(hasWon, getMultiplier());
    if (!hasWon)
        return;
    bgMusic_SendEvent(&won);
    playSound("rezevaro_sfx_iconWin_Regular.wav");
}

// ---- What a round leads to

void Scene::announce(const char* frame, const char* sheet, const char* sound, int tag) {
    constexpr float lifeDuration = 2, arrivalDuration = 1, partOfScreen = 0.9f;
    playSound(sound);
    auto* popup = SpriteGameEventPopupLayer::create(String::create(frame), String::create(sheet), lifeDuration, this);
    popup->setGlows(true);
    popup->setSpriteScreenHeightRelativeScale(partOfScreen);
    // The tag must be there before the popup is dismissed. Without it the dismissal would go to
    // the base class and the bonus or scatter event would not be sent.
    popup->setTag(tag);
    locator()->getGUIManager()->presentPopupLayer(popup, arrivalDuration, false);
}

void Scene::showBonusAnimation() {
    announce("rezevaro_bonus_popup.png", "rezevaro_bonus_popup", "rezevaro_sfx_bonus_starts.wav", BonusPopup);
}

void Scene::showScatterAnimation() {
    announce("rezevaro_scatter_popup.png", "rezevaro_scatter_popup", "rezevaro_sfx_scatter_starts.wav", ScatterPopup);
}

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    if (size != WinSize::Mega)
        return nullptr;
    // Kept so that a new round can dismiss the popup early.
    megaWinPopup = RezEvaroMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
    return megaWinPopup;
}

void Scene::displayingMegaWinFinished(const BaseGameEventPopupLayer* popup) {
    // Taking the pointer out makes sure that the end is passed on once at most.
    if (std::exchange(megaWinPopup, nullptr))  // otherwise the next round has taken it away
        Base::displayingMegaWinFinished(popup);
}

void Scene::gameEventPopupDidDismiss(BaseGameEventPopupLayer* popup) {
    const auto& events = *QuellarGameEventManager::sharedManager();
    switch (popup->getTag()) {
        case BonusPopup:
            return dispatchEvent(events.BONUS_ANIMATION_FINISHED);
        case ScatterPopup:
            return dispatchEvent(events.SCATTER_ANIMATION_FINISHED);
        default:
            Base::gameEventPopupDidDismiss(popup);
    }
}

void Scene::showMultipleInARowWinPopup() {
    if (getMatchesCount() == 5)
        showMultipleInARowTicker(getGameplayEngine()->getWinValue());
}

void Scene::showFreeRoundsSummary() {
    // Where states drive the music, the channel is left alone both here and in
    // didHandleFreeRoundsSummary.
    if (getGameplayEngine()->isFreeRoundOfAnyKind() && !backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play("rezevaro_music_bonus_Summary.mp3");
    Base::showFreeRoundsSummary();
}

void Scene::didHandleFreeRoundsSummary(bool withShareCheckBox) {
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    Base::didHandleFreeRoundsSummary(withShareCheckBox);
}
