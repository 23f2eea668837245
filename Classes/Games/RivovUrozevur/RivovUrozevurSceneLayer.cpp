/*
 * Runs a slot game in which a great rhino can cover a reel and a stampede can replace the board
 * for respins. The player's zone data names the reel for the rhino: it is announced when a round's
 * animation stops, grows when the next round starts, and ties the bet through the lock. During
 * respins, the named round actions lead from the count through the stampede and the new board to
 * the closing popup. Rhinos stand in one clipped layer and are told apart by a tag holding their
 * reel. Symbols three rows tall are found afresh whenever the board's sprites are updated, and the
 * winning animations then rely on that result.
 */
#include "Classes/Games/RivovUrozevur/RivovUrozevurSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/Scene.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RivovUrozevurSceneLayer;

static const BetLock::Notice betNotice;

// The condition is a function, so the lock sees the zone data as it stands at the moment of asking
// and no flag has to be kept in step with it.
RivovUrozevurSceneLayer::RivovUrozevurSceneLayer()
    : betLock(this, betNotice, [this] { return getExpandingWildReelLocation() >= 0; }) {}

// ---- The game

void Scene::onEnterTransitionDidFinish() {
    Base::onEnterTransitionDidFinish();
    showPendingRhino();
    // A rhino that was due before the scene opened simply stands on its reel here, without
    // growing.
    if (getExpandingWildReelLocation() >= 0)
        showWildReel(getExpandingWildReelLocation(), Arrival::IsThere);
    betLock.restore();
}

// The reel is read once and spared while the other rhinos jump away. If it has no rhino yet, one
// grows there; if it has, showWildReel leaves that one alone.
void Scene::willStartNewRound() {
    const int reel = getExpandingWildReelLocation();
    hideWildReels(Departure::Jumps, reel);
    if (reel >= 0)
        showWildReel(reel, Arrival::Grows);
    if (reel >= 0)
        CCBUtils::runTimeline(getBigWildUnActiveIndicatorCCB(), "Default Timeline");
    // The pair -1, -1 means that no cell carries the indicator; updateLastLotteriesReceivedSprites
    // sets it again for the new board.
    rhinoExpandingIndicator = {-1, -1};
    Base::willStartNewRound();
}

/// It is silent until now: the round begins by ending all sounds.
void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Without a rhino in the layer there is neither an appearing sound nor a loop. The handle of
    // the loop is kept because hideWildReels must be able to stop it.
    if (getRunningRhinoLayer()->getChildrenCount() == 0)
        return;
    playSound(getSound_BigRhinoAppear());
    if (const auto* loop = getSound_BigRhinoLoop())
        rhinoLoop = locator()->getAudioEngine()->playSoundEffectGroup(loop->getCString(), 1, 1, true);
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    showPendingRhino();
}

// Shows the head above the reel that the rhino will take in the next round. It does nothing while
// an action is in progress, which is why it is called both on entering and after a round's
// animation has stopped.
void Scene::showPendingRhino() {
    const int reel = getExpandingWildReelLocation();
    if (reel < 0 || hasActionInProgress())
        return;
    if (Node* head = getBigWildUnActiveIndicatorCCB()) {
        const engine::Rect rect = getReelRect(reel);
        // Centres the head over the reel: with a reel at 100 that is 120 wide and a head 80 wide,
        // it lands at 100 + 20 = 120, counted from the machine's left edge.
        head->setPositionX(getSlotMachinePosition().x + rect.origin.x +
                           (rect.size.width - head->getContentSize().width) / 2);
        CCBUtils::runTimeline(head, "run transformation");
    }
    playSound(getSound_BigRhinoIndicator());
}

// ---- The great rhino

BaseLayer* Scene::getRunningRhinoLayer() {
    // The layer is made on first use and has the machine's position and size, so children use the
    // machine's coordinates and are cut off at its edges, which hides a rhino that jumps out.
    constexpr int aboveSymbols = 22;
    if (!runningRhinoLayer) {
        runningRhinoLayer = BaseLayer::create();
        runningRhinoLayer->setPosition(getSlotMachinePosition());
        runningRhinoLayer->setContentSize(getSlotMachineSize());
        runningRhinoLayer->setClipsToBounds(true);
        getGameLayer()->addChild(runningRhinoLayer, aboveSymbols);
    }
    return runningRhinoLayer;
}

// Answers -1 when there is no data, no list or an empty list. Of several locations the last one
// counts.
int Scene::getExpandingWildReelLocation() const {
    const auto* data = getPlayerZoneData();
    const auto* reels = data ? data->getExpandingWildReelLocations() : nullptr;
    const auto* last = reels ? reels->lastObject() : nullptr;
    return last ? StringUtils::getInt(last, -1) : -1;
}

void Scene::showWildReel(int reel, Arrival arrival) {
    constexpr float growing = 0.6f;
    // Keeps at most one tagged rhino on a reel, so callers may ask again for a reel that is
    // already covered.
    if (hasRhino(reel))
        return;
    Node* rhino = createReelLayout("rivovurozevur_sticky_wild_reel_animation", reel);
    rhino->setTag(reel);
    if (arrival == Arrival::Grows)
        for (auto* part : rhino->getChildren()->all<Node>()) {
            // The target scale has to be read before the part is set to 0; the other way round, it
            // would grow from 0 to 0 and stay invisible.
            part->runAction(engine::ScaleTo::create(growing, {part->getScaleX(), part->getScaleY()}));
            part->setScale(0);
        }
    getRunningRhinoLayer()->addChild(rhino);
    CCBUtils::runTimeline(rhino, getRespinDefaultAnimationTimelineName(), false);
}

void Scene::hideWildReels(Departure departure, int but) {
    constexpr float crouching = 0.4f, jumping = 0.3f;
    // The loop ends even if one rhino is spared; didStartNewRound starts it again. The exchange
    // leaves an empty handle behind, so the old sound is not kept for a later call.
    std::exchange(rhinoLoop, {}).stop();
    for (Node* rhino : getRunningRhinoLayer()->getChildren()->all<Node>())
        if (rhino->getTag() == but)
            continue;
        else if (departure == Departure::IsGone)
            rhino->removeFromParent();
        else {
            rhino->stopAllActions();
            // A leaving rhino stays a child for another 0.7 seconds. Without its reel's tag it no
            // longer counts as standing there, so it doesn't block a new one.
            rhino->setTag(Node::noTag);  // another one may come
            rhino->runAction(
                engine::Sequence::create({engine::MoveBy::create(crouching, {0, -30}),
                                          engine::MoveBy::create(jumping, {0, 400}), engine::RemoveSelf::create()}));
        }
}

// ---- The bet

void Scene::increaseBet() {
    // The bet changes only if the lock agrees, here and for the maximum bet.
    if (betLock.askToIncreaseBet())
        Base::increaseBet();
}

void Scene::pressMaxBetButton() {
    if (betLock.askToIncreaseBet())
        Base::pressMaxBetButton();
}

void Scene::activateUI() {
    Base::activateUI();
    // This follows the base class, so that the lock has the last word on the lines once the
    // controls are active again.
    betLock.keepLines();
}

// ---- The stampede

Scene::RoundActions Scene::getRoundActions() {
    // The keys are the names of the round's steps. The durations in stampede and the end of the
    // popup are looked up by the same strings, so a renamed key must be changed there too.
    return {{"RespinFirstAppeared", [this] { return startRespins(); }},
            {"RespinStampedeStart", timed("RespinStampedeStart", [this] { stampede(); })},
            {"RespinNewIconsAppear", [this] { return showNewBoard(); }},
            {"RespinStampedeStop", timed("RespinStampedeStop",
                                         [this] {
                                             if (getRivovUrozevurLogo())
                                                 getRivovUrozevurLogo()->stopAllActions();
                                         })},
            {"WinningLinesAnimation", timed("WinningLinesAnimation",
                                            [this] {
                                                if (getWinningLines() && !getWinningLines()->isEmpty())
                                                    getLineDrawer()->runWinningLinesAnimation();
                                            })},
            {"RespinEndPopup", [this] { return endRespins(); }}};
}

/// Only the lines of the last board go on.
bool Scene::needToProceedAnimation(int iteration) {
    return Base::needToProceedAnimation(iteration) && getMatrixStatesLeft() == 0;
}

// The count appears after a delay, half a second unless configured otherwise, and its number is
// read only then.
float Scene::startRespins() {
    setMistVisible(false);
    animateBackgroundChanging(BackgroundType::ScatterRound);
    playSound(getSound_RespinWolf());
    scheduleOnce(&Scene::showRespinCount,
                 getConfiguration()->getFloat(0.5f, "Game", "RespinAnimationProperties", "RespinWordsAppearDelay"));
    return 0;
}

void Scene::showRespinCount(float) {
    const std::string picture =
        engine::formatText(getRespinCountSpriteFrameNameFormat()->getText(), getMatrixStatesLeft());
    // The sprite made here serves only to supply its frame; the node on the scene keeps its place
    // and its running state.
    if (getRespinCountNode())
        getRespinCountNode()->setDisplayFrame(getResourceProvider()->createSprite(picture)->getDisplayFrame());
    CCBUtils::runTimeline(getRivovUrozevurWordsNode(), "Default Timeline");
}

void Scene::stampede() {
    constexpr float strength = 8;
    constexpr int interval = 2;
    const String start("RespinStampedeStart"), stop("RespinStampedeStop");
    const auto* timeline = getRespinDefaultAnimationTimelineName();
    setMistVisible(false);
    // All symbols must be shown before frightenBirds hides those of the birds; in the opposite
    // order the birds would be seen both sitting and flying.
    setAllContainerNodesVisible(true);
    // The shaking spans two actions: with 2 seconds for the start and 1 for the stop it lasts 3,
    // and so goes on while the new board appears.
    engine::Director::sharedDirector()->getRunningScene()->runAction(
        Shake::create(roundActionDuration(&start) + roundActionDuration(&stop), strength, interval));
    CCBUtils::runTimeline(getRivovUrozevurMainNode(), timeline, false);
    if (Node* logo = getRivovUrozevurLogo()) {
        logo->setVisible(true);
        CCBUtils::runTimeline(logo, timeline, false);
    }
    playSound(getSound_RespinWolf());
    playSound(getSound_RespinStampede());
    if (frightenBirds())
        playSound(getSound_RespinBirds());
}

// Each bird's symbol is hidden and a flight animation takes its place in a separate layer.
// showNewBoard undoes both. The answer tells whether there was a bird, so that their sound is
// played only then.
bool Scene::frightenBirds() {
    const String bird("Bird");
    const auto* birds = getCoordinates(getIconNameByPayRule(&bird));
    for (const auto& [reel, row] : *birds) {
        setContainerNodeVisible(reel, row, false);
        auto* flight = makeAnimationWithString(getStampedeBirdsAnimation(), getIconSize(), getAnimatedIconSize(), 1);
        flight->setAnchorPoint(0.5f, 0.5f);
        flight->setPosition(getIconPosition(reel, row) + getStampedeBirdsOffset());
        getStampedeAnimationsLayer()->addChild(flight);
    }
    return birds->hasElements();
}

float Scene::showNewBoard() {
    playSound(getSound_BigRhinoAppear());
    setAllContainerNodesVisible(true);
    getStampedeAnimationsLayer()->removeAllChildren();
    // The board's state comes first, because the rhinos are then chosen by the symbols that lie on
    // it.
    showMatrixState();
    showRhinosOfBoard();
    return 0;
}

// Compares the pay rule and not the symbol's own name, so differently named symbols under that
// rule all count. An empty cell is not wild.
bool Scene::isWild(int reel, int row) const {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    const String wild("Wild");
    return symbol && wild.isEqual(getPayRuleByIconName(symbol->getName()));
}

// Clears the rhinos at once, without a jump, and then covers each reel that is wild from top to
// bottom. With three visible rows, three wilds bring a rhino and two do not.
void Scene::showRhinosOfBoard() {
    hideWildReels(Departure::IsGone);
    for (int reel = 0; reel < getReelsCount(); ++reel) {
        int wilds = 0;
        for (int row = 0; row < getVisibleRowsCount(); ++row)
            wilds += isWild(reel, row);
        if (wilds == getVisibleRowsCount())
            showWildReel(reel, Arrival::IsThere);
    }
}

float Scene::endRespins() {
    constexpr float untilPopup = 1;
    // Nothing is to be concluded while boards are left, or in a round that had a single board and
    // therefore no respins.
    if (getMatrixStatesLeft() > 0 || getMatrixStates()->count() < 2)
        return 0;
    playSound(getSound_RespinWolf());
    scheduleOnce(&Scene::showRespinEndPopup, untilPopup);
    // The step stays open until showRespinEndPopup, one second later, arranges its end with
    // finishRoundActionLater.
    return untilFinished;
}

void Scene::showRespinEndPopup(float) {
    constexpr float counting = 2;
    const String action("RespinEndPopup");
    const double win = getCountedWin();
    // Within free rounds the background stays as it is, since those go on after the respins.
    if (!getGameplay()->isCurrentRoundScatter())
        animateBackgroundChanging(BackgroundType::NormalRound);
    if (getRivovUrozevurLogo())
        getRivovUrozevurLogo()->setVisible(false);
    CCBUtils::runTimeline(win < 1 ? getRespinEndNoWinPopup() : getRespinEndPopup(), "Default Timeline");
    // This must come before the early return below: a round without a win has to finish the action
    // as well, or it would wait for ever.
    finishRoundActionLater(&action, roundActionDuration(&action));
    if (win < 1)
        return;
    // The label counts up from 0 to the win in two seconds. A win below 1, such as 0.5, never gets
    // here and is shown as no win.
    if (auto* label = getRespinEndPopupWinLabel())
        label->runAction(createIncreaseNumberAnimation(0, win, counting));
    playSound(getSound_RespinCounter());
    const auto* coupons = getConfiguration()->getSubConfiguration("Game", "Popup", "PublishCoupons");
    if (auto* coupon = coupons->getString(nullptr, "RespinCouponName"))
        showTicker(TickerEvent::custom(coupon, win), coupon,
                   coupons->getString(nullptr, "RespinPublishAtlasDescriptorTagFormat"));
}

// ---- Those that are three rows tall

/// Their whole pictures have names of their own.
static String* getWholeName(const GameLottery* symbol) {
    return String::createWithFormat("%sTall", symbol->getName()->getCString());
}

/// So that it is right when its anchor stands in the middle of that row's cell.
Sprite* Scene::placeBigSymbol(Sprite* picture, const IconMask::Run& run, int row) const {
    // The anchor points are configured in another order than the rows: the lowest row takes the
    // third point, the middle row the first and the top row the second. A row outside the run
    // would have no entry.
    constexpr std::size_t anchors[] = {2, 0, 1};  // from the lowest row up
    const auto place = anchors[TallSymbols::getPart(run, row)];
    // One cell wide and as many cells tall as the symbol has rows, so cells 100 high give a
    // picture 300 high.
    picture->setSizeScaled({getCellSize().width, getCellSize().height * TallSymbols::rows});
    picture->setAnchorPoint(StringUtils::stringToPoint(getIconBigStaticAnchorPoint()->at<String>(place)));
    return picture;
}

// ---- Symbols

const char* Scene::getLotteryName(int kind) const {
    return kind == LotteryKind::WildCard || kind == LotteryKind::DeletedWildCard ? "Wild" : Base::getLotteryName(kind);
}

void Scene::updateLastLotteriesReceivedSprites() {
    Base::updateLastLotteriesReceivedSprites();
    // The runs are searched after the base class has made the ordinary sprites, which are then
    // replaced. They are kept because getFrameAnimationIcon needs them when lines win.
    bigSymbols = TallSymbols(findBigSymbols(getIconBigNames()));
    for (const auto& run : bigSymbols)
        replaceSymbols(
            run,
            placeBigSymbol(getIcon(getWholeName(getLotteryFromTheLastLotteriesReceived(run.first.x, run.first.y))), run,
                           run.first.y),
            0);

    const auto [reel, row] = rhinoExpandingIndicator = findRhinoExpandingIndicator();
    if (reel < 0)
        return;
    const String name(isWild(reel, row) ? "RhinoExpandingIndicatorWild" : "RhinoExpandingIndicator");
    setIconInTheLastLotteriesReceived(getIcon(&name), reel, row);
    playSound(getSound_BigRhinoAnnounced(), getBigRhinoAnnoncedSoundDelay());
}

/// Only where the server has told of the great rhino, too.
Scene::Cell Scene::findRhinoExpandingIndicator() const {
    const String rhino("Rhino");
    const WinningLine* longest = nullptr;
    const auto* lines = getWinningLines();
    // Takes the longest line of rhinos; of equally long ones the first stays. If its last cell is
    // on reel 3, the indicator appears there only if the zone data also names reel 3.
    for (const auto* line : lines ? lines->all<WinningLine>() : std::vector<WinningLine*>())
        if (rhino.isEqual(line->getPayRule()) && (!longest || getSequenceCounter(line) > getSequenceCounter(longest)))
            longest = line;
    const auto* cells = longest ? getCoordinatesOfIconsToHighlight(longest) : nullptr;
    if (!cells || cells->empty())
        return {-1, -1};
    const auto last = cells->at(cells->count() - 1);
    return last.first == getExpandingWildReelLocation() ? Cell(last) : Cell{-1, -1};
}

// ---- Symbols that win

Sprite* Scene::getFrameAnimationIcon(int reel, int row) {
    const auto* symbol = getLotteryFromTheLastLotteriesReceived(reel, row);
    // A reel under a great rhino gets an empty sprite, because the rhino is already drawn above
    // its symbols.
    if (hasRhino(reel) || !symbol)
        return Sprite::create();
    if (getLowIconNames()->containsObject(symbol->getName()))
        return createHeartbeat(symbol->getName());
    const auto* big = bigSymbols.at(reel, row);
    auto* film =
        big ? createSymbolAnimation(getWholeName(symbol), false, getLineDrawerBlinkStayDuration(), 1) : nullptr;
    if (!film)
        return Base::getFrameAnimationIcon(reel, row);
    // The film shows the tall symbol as one picture, so the still one is hidden at the first cell
    // of its run, where it was placed. The film's anchor follows the winning row instead.
    hideSymbolUnderAnimation(big->first.x, big->first.y);
    return cutByMachine(placeBigSymbol(film, *big, row), getIconPosition(reel, row));
}

/// For the place in the machine.
Sprite* Scene::cutByMachine(Sprite* picture, engine::Point place) const {
    auto* window = BaseLayer::create();
    window->setContentSize(getSlotMachineSize());
    // The holder is meant to stand at the given place, and the window is moved back by as much to
    // cover the machine exactly. For a place of 250, 150 the window lies at -250, -150 and the
    // picture at 250, 150 within it, which is the holder's own origin.
    window->setPosition(engine::Point() - place);
    window->setClipsToBounds(true);
    picture->setPosition(place);
    window->addChild(picture);
    auto* holder = Sprite::create();
    holder->addChild(window);
    return holder;
}

Sprite* Scene::createHeartbeat(const String* name) {
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "LowIconAnimationProperties");
    auto* icon = getIcon(name);
    // Factors apply to the scale the icon has now, before any action runs, and so do not build up.
    // An icon at 0.8 with a factor of 1.25 swells to 1.0, and the closing factor 1 brings it back
    // to 0.8.
    const auto scaleTo = [&](const char* secondsKey, float seconds, float factor) {
        return engine::ScaleTo::create(settings->getFloat(seconds, secondsKey),
                                       {icon->getScaleX() * factor, icon->getScaleY() * factor});
    };
    const float large = settings->getFloat(0.5f, "LowIconScaleIncreaseNumber");
    const float small = settings->getFloat(0.5f, "LowIconScaleDecreaseHeartbeatNumber");
    icon->setAnchorPoint(0.5f, settings->getFloat(0.5f, "LowIconAnchorPointY"));
    icon->runAction(engine::Sequence::create(
        {scaleTo("LowIconScaleIncreaseDuration", 0.15f, large), scaleTo("LowIconScaleIncreaseDuration", 0.15f, small),
         scaleTo("LowIconScaleIncreaseHeartbeatDuration", 0.15f, large),
         engine::DelayTime::create(settings->getFloat(0.75f, "LowIconAnimationDelay")),
         scaleTo("LowIconScaleNormalDuration", 0.45f, 1)}));
    return icon;
}

/// Wild cards have no frame. Those of free spins tell what they multiply by.
Sprite* Scene::getIconForegroundAnimationSprite(const Pairs* cells) {
    constexpr float growing = 0.5f, size = 0.5f;
    const auto [reel, row] = cells->current();
    if (!isWild(reel, row) && !hasRhino(reel))
        return Base::getIconForegroundAnimationSprite(cells);
    const auto* data = getLotteryFromTheLastLotteriesReceived(reel, row)->getData();
    const int multiplier = data ? data->getMultiplier() : 0;
    auto* holder = Sprite::create();
    // An empty holder, not null, is the answer when there is nothing to tell: no multiplier, a
    // great rhino on the reel, or a round that is not free.
    if (multiplier <= 0 || hasRhino(reel) || !getGameplayEngine()->isScatterRound())
        return holder;
    auto* badge = getResourceProvider()->createSprite(
        engine::formatText(getMultiplierAnimationFormatString()->getText(), multiplier));
    badge->setPosition(getIconSize().width * 0.55f, getIconSize().height * 0.6f);
    badge->setScale(0.1f);
    badge->runAction(engine::ScaleTo::create(growing, size));
    holder->addChild(badge);
    return holder;
}

Node* Scene::createScatterAppearedAnimation() {
    if (!getScatterAppearedAnimation())
        return nullptr;
    auto* shine = getResourceProvider()->createSpriteWithOptions(getScatterAppearedAnimation(), getIconSize(),
                                                                 getAnimatedIconSize(), 1, -1);
    shine->setAnchorPoint(0.5f, 0.5f);
    return shine;
}

String* Scene::getSoundOfLine(const WinningLine* line) const {
    constexpr int low = 7, lowWithWild = 8;
    // Low symbols share two sounds, 7 and, if a wild card helped, 8. The others have one each,
    // chosen by pay rule from the table.
    if (getLowIconPayRules()->containsObject(line->getPayRule()))
        return getSoundIconAnimation(line->getWithWild() ? lowWithWild : low);
    return getSoundIconAnimation(
        line, {{"Bird", 1}, {"Hyena", 2}, {"Meerkat", 3}, {"Leopard", 4}, {"Rhino", 5}, {"Giraffe", 6}});
}
