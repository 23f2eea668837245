/*
 * Stages a round of the egg game: it supplies the nodes for eggs and birds in each phase, and adds
 * trumpeters, coins, a flare and signs for bonus and scatter symbols to the game's layer. Nearly
 * all state lives in that layer as children found by tag, so a tag must stay unique while its node
 * is there. Wins are counted up step by step, and the amount counted so far is kept, so that a
 * later update adds only the rest. A special symbol's sign flies to the middle when it appears,
 * and may wait at the side until its win is announced.
 */
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuSceneLayer.h"

#include <algorithm>
#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/ZidAdoziZizorozu/ZidAdoziZizorozuMegaWinPopupLayer.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Director/Director.h"

using engine::Action;
using engine::DelayTime;
using engine::FadeOut;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::RemoveSelf;
using engine::Repeat;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::String;
using Base = BaseRezEvaroSceneLayer;
using Eggs = ZidAdoziZizorozuEggs;
using Scene = ZidAdoziZizorozuSceneLayer;

/// In the game's layer.
enum Tag {
    // The four trumpeters take 151 to 154. Board and Coins serve as drawing order too, which puts
    // the coins above the display of free rounds.
    FirstTrumpeter = 151,  // the last two look to the other side
    PrizeCaption = 156,
    WinCaption = 157,
    ExtraStepLabel = 158,
    WinDescription = 159,
    WinValue = 160,
    LowerLeft = 161,
    UpperRight = 162,
    Board = 163,
    CoinsEnd = 164,
    Coins = 165,
    ScatterPlace = 166,
    BonusPlace = 167,
    Guests = 170,
    Flare = 1701,
    BonusItem = 3378,
    ScatterItem = 3379,
};

// The tag is the flying sign's own, while the place is the tag of the node that marks where it
// waits.
struct Scene::SpecialItem {
    int tag, place;
    const char* words;
    engine::Color3 fill, stroke;
};
// Bonus and scatter are told apart by address when the sound is chosen, so pass these very objects
// on, not copies.
const Scene::SpecialItem Scene::bonus{BonusItem, BonusPlace, "Bonus Win", {255, 180, 5}, {82, 48, 9}};
const Scene::SpecialItem Scene::scatter{ScatterItem, ScatterPlace, "Scatter Win", {221, 221, 221}, {136, 136, 136}};

// ---- The screen

static Node* createCoin(const engine::Size&) {
    auto* coin = locator()->getResourceProvider()->createFilm({"Coin/Coin_%04d.png", 5, 15});
    coin->setScale(Scene::getItemScale());
    return coin;
}

// One board, still without areas: they depend on the layout and are set once the scene has been
// entered.
static constexpr ThrownItems::Board coinFlight[] = {{}};
// With 0.07 s between coins, the last of the twenty leaves 1.33 s after the first.
static constexpr ThrownItems thrownCoins{.boards = coinFlight,
                                         .create = createCoin,
                                         .count = 20,
                                         .interval = 0.07f,
                                         .seconds = {0.5f, 0.5f},
                                         .height = {0.075f, 0.05f}};

void Scene::createGUI() {
    Base::createGUI();
    auto* game = getLayerGame();
    // The strong pointer keeps the layer alive between its two parents, as removal may drop the
    // last other reference. No cleanup is done, so its actions survive the move.
    if (const StrongPointer<engine::Layer> info = getInfoLayer()) {
        info->removeFromParentAndCleanup(false);
        info->setPosition(0, 0);
        info->setScale(1);
        game->addChild(info, Board);
    }
    // They stay hidden until their trumpet action shows them.
    for (int i = 0; i < 4; ++i)
        if (auto* trumpeter = engine::cast<engine::Sprite>(game->getChildByTag(FirstTrumpeter + i))) {
            trumpeter->setFlipX(i >= 2);
            trumpeter->setVisible(false);
        }
    // Multiplies the scale that the guests already have, so it must run just once for them.
    if (auto* guests = game->getChildByTag(Guests))
        for (auto* guest : guests->getChildren()->all<Node>())
            guest->setScale(guest->getScale() * getItemScale());
    showExtraRoundStepLabel(false);
    addBoard(LowerLeft, UpperRight, Board);
    // The game's layer owns the coins. The member is only a weak pointer, and is therefore checked
    // before each use.
    coins = ThrowingBoardsLayer::create(thrownCoins);
    coins->setContentSize(game->getContentSize());
    game->addChild(coins, Coins, Coins);
}

// Coins fly from the win value to the marked end or, if the layout has none, to the control bar's
// win field.
void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    const auto* start = getLayerGame()->getChildByTag(WinValue);
    const auto* end = getLayerGame()->getChildByTag(CoinsEnd);
    if (start && coins)
        coins->setAreas(0, {start->getPosition(), {}}, {end ? end->getPosition() : getWinFieldPlace(), {}});
}

// A sign that waits for its announcement has no action that would remove it, so it is taken away
// here.
void Scene::onExit() {
    for (const int tag : {BonusItem, ScatterItem})
        if (getLayerGame())
            getLayerGame()->removeChildByTag(tag);
    Base::onExit();
}

// In the coordinates of the game's layer, or the origin when there is no control bar.
Point Scene::getWinFieldPlace() const {
    return getControlBar() ? getLayerGame()->convertToNodeSpace(getControlBar()->getWinLabelPosition()) : Point();
}

Point Scene::getMiddleOfScreen() const {
    const engine::Size screen = engine::Director::sharedDirector()->getWinSize();
    return getLayerGame()->convertToNodeSpace({screen.width / 2, screen.height / 2});
}

/// The display of free rounds moves with the game's layer, where it lies.
engine::Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    auto* layers = Base::getLayersToMoveDuringTournamentBarShifting();
    // Left in the list, it would be shifted twice: by itself and along with its parent.
    layers->removeObject(getInfoLayer());
    return layers;
}

// The base goes first, because the labels are then chosen by the layer's new visibility.
void Scene::setInfoLayerVisible(bool visible) {
    Base::setInfoLayerVisible(visible);
    showExtraRoundStepLabel(false);
}

// Shows one of three: the label of an extra step, else the info label if the free rounds are
// displayed, else the two captions of prize and win.
void Scene::showExtraRoundStepLabel(bool extraStep) {
    const bool isInfoVisible = getInfoLayer() && getInfoLayer()->isVisible();
    if (getInfoLabel())
        getInfoLabel()->setVisible(isInfoVisible && !extraStep);
    for (const int tag : {PrizeCaption, WinCaption})
        setChildByTagVisible(getLayerGame(), tag, !extraStep && !isInfoVisible);
    setChildByTagVisible(getLayerGame(), ExtraStepLabel, extraStep);
}

engine::Label* Scene::getWinDescriptionLabel() const {
    return engine::cast<engine::Label>(getLayerGame()->getChildByTag(WinDescription));
}

engine::Label* Scene::getWinValueLabel() const {
    return engine::cast<engine::Label>(getLayerGame()->getChildByTag(WinValue));
}

// ---- A round

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // A sum left from the last round would be subtracted from the new win when that is updated.
    countedWin = 0;
    showGameControlBarWinFlareAnimation(false);
    sendGuestsAway();
}

/// They have waited since the game was opened.
void Scene::sendGuestsAway() const {
    auto* guests = getLayerGame()->getChildByTag(Guests);
    if (!guests)
        return;
    // Without its tag the group isn't found again, so a round that starts while they are still
    // leaving doesn't send them off twice.
    guests->setTag(0);
    // The timeline's length is the delay before removal.
    guests->runDelayedAction(RemoveSelf::create(), CCBUtils::runTimeline(guests, "Leave"));
}

void Scene::willPlayNextRoundStep() {
    showExtraRoundStepLabel(true);
    showTrumpetAnimation();
}

/// The trumpeter grows out of nothing, and swells with each note.
static Action* blow(float scale, float pause) {
    // The scale is the trumpeter's full size, and the parts below refer to it. He shrinks to 0
    // while still hidden, so he doesn't flash up at full size. At the end he is hidden first and
    // then gets his full scale back, which the next call reads again. Without the pause all this
    // takes 2.125 s.
    const auto grow = [scale](float seconds, float part) { return ScaleTo::create(seconds, part * scale); };
    return Sequence::create({DelayTime::create(pause), ScaleTo::create(0, 0), SetVisible::create(true), grow(0.25f, 1),
                             Repeat::create(Sequence::create({grow(0.125f, 0.8f), grow(0.125f, 1)}), 3),
                             grow(0.125f, 0.6f),
                             Repeat::create(Sequence::create({grow(0.125f, 1), grow(0.125f, 0.8f)}), 3), grow(0.25f, 0),
                             SetVisible::create(false), grow(0, 1)});
}

void Scene::showTrumpetAnimation() const {
    for (int i = 0; i < 4; ++i) {
        auto* trumpeter = getLayerGame()->getChildByTag(FirstTrumpeter + i);
        // One who still blows is left alone: his scale in mid-swing would be taken for his full
        // size. The first of each pair starts 0.1 s later.
        if (trumpeter && trumpeter->numberOfRunningActions() == 0)
            trumpeter->runAction(blow(trumpeter->getScaleY(), i % 2 == 0 ? 0.1f : 0));
    }
}

void Scene::showWinningAnimation(bool hasWin, double previousStepsWin, double stepWin) {
    if (!hasWin)
        return;
    // Win of the round up to and including this step: after 3 from earlier steps and 2 from this
    // one it is 5, and the control bar counts from 3 by 2.
    countedWin = previousStepsWin + stepWin;
    if (coins)
        coins->throwItems();
    if (getControlBar())
        getControlBar()->animateWin(createIncreaseNumberAnimation(previousStepsWin, stepWin, 1), 0);
}

void Scene::animateWinUpdate() {
    // If 5 have been counted and the win is now 8, the bar goes on from 5 by 3. With nothing left
    // to add, only the flare appears.
    const double rest = getGameplayEngine()->getWinValue() - countedWin;  // what a booster has added
    showGameControlBarWinFlareAnimation(true);
    if (rest > 0 && getControlBar())
        getControlBar()->animateWin(
            createIncreaseNumberAnimation(countedWin, rest, getWinValueUpdateAnimationDuration()), 0);
    winFieldAnimated = true;
    Base::animateWinUpdate();
}

/// Around the win field, which is large enough for it on tablets only.
void Scene::showGameControlBarWinFlareAnimation(bool shows) {
    constexpr float pause = 1.5f;
    // The flare's presence in the layer is the state itself, so a repeated call neither adds a
    // second one nor removes what isn't there.
    if (!isTablet() || shows == (getLayerGame()->getChildByTag(Flare) != nullptr))
        return;
    if (!shows)
        return getLayerGame()->removeChildByTag(Flare);
    // Needs no picture of its own, as the film supplies the frames. They run for about 2.1 s, then
    // rest for 1.5 s.
    auto* flare = engine::Sprite::create();
    flare->setScale(getItemScale());
    flare->setPosition(getWinFieldPlace());
    flare->runAction(Repeat::create(Sequence::create(
        {locator()->getResourceProvider()->createFilmRound(
             {.framePathFormat = "Flare/Flare_%04d.png", .framesCount = 38, .framesPerSecond = 18, .firstFrame = 0}),
         DelayTime::create(pause)})));
    getLayerGame()->addChild(flare, 0, Flare);
}

// ---- Eggs and birds

/// As it is in the step that is shown.
Eggs::Symbol Scene::getSymbol(const GameLottery* cell) const {
    // A wild card wins whenever the step has a match, other cells only if they have its name.
    // Without a match nothing wins.
    const auto *alias = cell ? cell->getName() : nullptr, *match = getMatchType();
    return {getBirdInfoByAlias(alias), match && (isCellWildCard(alias) || match->isEqual(alias))};
}

Node* Scene::getFlyingItemAnimationNode(const ItemAnimationNodeInfo& info) {
    auto* egg = getEggs().createFallingEgg(info.isGolden);
    // An egg that isn't to stay fades during its fall, and is gone by the time it would land.
    if (!info.isFinal)
        for (auto* part : egg->getChildren()->all<Node>())
            part->runAction(FadeOut::create(info.fallDuration));
    return egg;
}

Node* Scene::getLandingItemAnimationNode(const ItemAnimationNodeInfo& info) {
    return getEggs().createBreakingEgg(info.isGolden);
}

Node* Scene::getAppearingItemAnimationNode(const ItemAnimationNodeInfo& info) {
    return getEggs().createAppearingBird(getSymbol(info.cell));
}

Node* Scene::getItemActionAnimationNode(const ItemAnimationNodeInfo& info) {
    const auto* alias = info.cell ? info.cell->getName() : nullptr;
    const auto symbol = getSymbol(info.cell);
    // Set only for a wild card in a step whose match is a known bird. In other cases the wild card
    // is shown like an ordinary symbol.
    const auto* winner = isCellWildCard(alias) ? getBirdInfoByAlias(getMatchType()) : nullptr;
    Node* item = nullptr;
    if (isCellBonus(alias) || isCellScatter(alias)) {
        item = getEggs().createContainer();
        auto* still = getEggs().createStill(symbol);
        // Goes after the same delay that brings the container into view, so the cell is empty when
        // the sign flies off. Until then it also gives the sign's lettering its measure.
        still->runDelayedAction(RemoveSelf::create(), info.firstDelay);
        item->addChild(still);
        if (info.isNewInThisStep)  // otherwise it has had its turn
            showSpecialItem(isCellBonus(alias) ? bonus : scatter, info, still);
    } else {
        item = winner ? getEggs().createTurningWildCard(winner, info.pause, info.actionDelay)
                      : getEggs().createBird(symbol, info.actionDelay);
    }
    if (info.firstDelay > 0) {
        item->setVisible(false);
        item->runDelayedAction(SetVisible::create(true), info.firstDelay);
    }
    return item;
}

// The alias must not be null. It becomes the file's name, with "_match.wav" added.
String* Scene::getBirdMatchSoundName(const String* alias) const {
    return String::create(alias->getText() + "_match.wav");
}

String* Scene::getPlayMusicName(bool fast) {
    return String::create(fast ? "zidadozizizorozu_main_theme_fast.mp3" : "zidadozizizorozu_main_theme.mp3");
}

// ---- Bonus and scatter symbols

void Scene::showSpecialItem(const SpecialItem& item, const ItemAnimationNodeInfo& info, Node* symbol) {
    // After the delay it takes 1 s to the middle, 1.5 s of rest there and 1 s for the end.
    constexpr float way = 1, stay = 1.5f, signScale = 0.873f, tilt = 15;
    const float delay = info.firstDelay, scale = getItemScale(), height = symbol->getSizeScaled().height;
    // The cell has to hold a known symbol, whose picture and anchor make the sign.
    const auto* bird = getSymbol(info.cell).bird;

    auto* label = engine::Label::create(item.words, "Vinque.ttf", 0.3f * height);
    label->setFillColor(item.fill);
    label->enableStroke(item.stroke, 0.014f * height);
    label->runDelayedAction(engine::AnchorPointTo::create(way, {0.5f, 0.5f}), delay);

    auto* sign = locator()->getResourceProvider()->createSprite(bird->imageName);
    sign->setAnchorPoint(bird->idle.anchor.phone);
    sign->setScale(signScale);
    sign->setRotation(tilt);
    sign->setOpacity(0);
    // Swings from 15 to -15 degrees while it appears, and back while it fades. Its last second is
    // the container's way to the side, so only the words remain to wait there.
    sign->runAction(Sequence::create(
        {DelayTime::create(delay), Spawn::create({engine::RotateTo::create(way, -tilt), engine::FadeIn::create(way)}),
         DelayTime::create(stay), Spawn::create({engine::RotateTo::create(way, tilt), FadeOut::create(way)})}));

    // Has no size and so paints nothing itself. It is a colour layer with cascading opacity so
    // that one fade reaches both picture and words.
    auto* container = engine::ColorLayer::create({0, 0, 0, 255}, {});
    container->setCascadeOpacityEnabled(true);
    container->setVisible(false);
    container->setScale(scale);
    container->setPosition(getLayerGame()->convertToNodeSpace(info.worldPosition));
    container->addChild(sign);
    container->addChild(label);
    // While more steps follow, it shrinks from twice the scale to 0.75 of it and stays at its
    // place. After the last step, or without a place, it fades and removes itself.
    const auto* place = getLayerGame()->getChildByTag(item.place);
    Action* end = place && !isLastStep()
                      ? static_cast<Action*>(Spawn::create(
                            {MoveTo::create(way, place->getPosition()), ScaleTo::create(way, 0.75f * scale)}))
                      : Sequence::create({FadeOut::create(way), RemoveSelf::create()});
    container->runAction(
        Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                          Spawn::create({MoveTo::create(way, getMiddleOfScreen()), ScaleTo::create(way, 2 * scale)}),
                          DelayTime::create(stay), end}));
    // One that still waits from an earlier step makes room, so that the tag leads to the new sign.
    getLayerGame()->removeChildByTag(item.tag);
    getLayerGame()->addChild(container, std::numeric_limits<int>::max(), item.tag);
    playSound(&item == &bonus ? getBonusPopupSoundName() : getScatterPopupSoundName());
}

/// One that waits comes back to the middle; one of the last step has just been there.
void Scene::announceSpecialItem(const SpecialItem& item, bool isInStep, const String* sound,
                                QuellarGameEvent* finished) {
    // The motion below takes 1 + 1.5 + 1 = 3.5 s, and the event follows 0.2 s later. Change these
    // times together, or the game goes on before the sign is gone.
    constexpr float way = 1, stay = 1.5f, untilSeen = 0.2f, untilGone = 3.7f;
    // With a symbol in the step shown, or with no sign waiting, nothing moves and the event
    // follows almost at once. It is sent in either case, so that whoever waits for it can go on.
    auto* waiting = isInStep ? nullptr : getLayerGame()->getChildByTag(item.tag);
    if (!waiting)
        return dispatchFinishEvent(finished, nullptr, untilSeen);
    playSound(sound);
    // Stops a flight to the side that may still run, and would pull against the new one.
    waiting->stopAllActions();
    waiting->runAction(Sequence::create(
        {Spawn::create({MoveTo::create(way, getMiddleOfScreen()), ScaleTo::create(way, 2 * getItemScale())}),
         DelayTime::create(stay), FadeOut::create(way), RemoveSelf::create()}));
    dispatchFinishEvent(finished, nullptr, untilGone);
}

void Scene::showBonusAnimation() {
    // The step is asked about only if there are steps at all.
    announceSpecialItem(bonus, hasSteps() && hasBonusInStep(currentStep), getBonusPopupSoundName(),
                        QuellarGameEventManager::sharedManager()->BONUS_ANIMATION_FINISHED);
}

void Scene::showScatterAnimation() {
    announceSpecialItem(scatter, hasSteps() && hasScatterInStep(currentStep), getScatterPopupSoundName(),
                        QuellarGameEventManager::sharedManager()->SCATTER_ANIMATION_FINISHED);
}

// ---- Popups

BaseMegaWinPopupLayer* Scene::createWinPopup(WinSize size) {
    // Other sizes of win get no popup from this scene.
    if (size != WinSize::Mega)
        return nullptr;
    return ZidAdoziZizorozuMegaWinPopupLayer::create(getGameplayEngine()->getTotalWinValue(), getConfiguration(), this);
}

/// The most of all steps.
int Scene::howMuchInARow() const {
    // Takes the largest step, not the sum: steps with 3, 5 and 4 matches give 5. Without a round
    // or steps it is 0.
    const auto* spin = getGameplayEngine()->getActiveCallback();
    int most = 0;
    if (spin && spin->getSteps())
        for (const auto* step : spin->getSteps()->all<PlayLotteryStep>())
            most = std::max(most, step->getMatches());
    return most;
}

void Scene::showMultipleInARowWinPopup() {
    if (howMuchInARow() == 5)
        showMultipleInARowTicker(getGameplayEngine()->getWinValue());
}
