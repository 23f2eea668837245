/*
 * Plays what follows a spin as a chain of steps whose names and order come from the configuration.
 * animateWinningLines starts the chain; each step starts its animations, works out how long they
 * take and hands that time to finishAnimationStep, whose timer starts the next one. After the last
 * name the base class goes on to the next matrix state. Winning eggs and butterflies share launch
 * and its count of flights, so there the last launch ends the step. Bonus, scatter and free rounds
 * animations stand outside the chain and tell the base class themselves when they are over.
 */
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoSceneLayer.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoItemSprite.h"
#include "Classes/Games/RediveZevoradudo/RediveZevoradudoPayLineSprite.h"
#include "Classes/Games/Shared/SymbolFlight.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Ease;
using engine::FadeOut;
using engine::Label;
using engine::MoveBy;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleBy;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Base = ConfiguredItemsSceneLayer;
using Item = RediveZevoradudoItemSprite;
using Scene = RediveZevoradudoSceneLayer;

/// The engine's rate of easing.
static constexpr float rate = 2;

// ---- The field

MatrixItemSprite* Scene::createItemSpriteWithName(String* name, const engine::Size& cellSize) {
    // A name that the game doesn't know has no pseudo name. The item is then made without one and
    // shows the raw name as text.
    auto* pseudo = convertToPseudo(name);
    auto* item = Item::createWithName(pseudo, cellSize, getConfiguration());
    if (item && !pseudo)
        item->setUnknownName(name);
    return item;
}

MatrixPayLineSprite* Scene::createPayLineSprite(engine::Sprite* line) {
    return RediveZevoradudoPayLineSprite::createWithLineSprite(line);
}

bool Scene::isEggItem(const String* pseudo) const {
    const auto names = [pseudo](const char* part) { return pseudo->getText().find(part) != std::string::npos; };
    // The lambda reads pseudo without a test, so the null check has to stay in front of its calls.
    return pseudo && !isCashbackItem(pseudo) && !names("Bonus") && !names("Scatter");
}

Label* Scene::getLineWinTemplateLabel() const {
    return findNode<Label>(getControlBar(), "ControlBar", "TagPaths", "LineWinTemplateLabel");
}

void Scene::createGUI() {
    Base::createGUI();
    createMeter();
    // The count goes on from the last response; nothing has flown yet, so it is set without
    // animation.
    setCollectedButterflies(getCollectedButterfliesFromLastResponse(), false);
    updateCollectedCasback();
    buildInitialMatrixState(true);
}

void Scene::willStartNewRound() {
    Base::willStartNewRound();
    // Cleared for each round and not for each matrix state, so the longest row of all states in
    // the round counts.
    longestSequence = 0;
}

// An answer of 0 means that nothing plays; showBonusAnimation takes it as the sign to move the
// node itself.
float Scene::runTimeline(Node* layout, const String* name) const {
    return layout && name ? CCBUtils::runTimeline(layout, name, false) : 0;
}

// ---- One step after the other

struct Scene::AnimationStep {
    std::string_view name;
    void (Scene::*run)();
};

// The names are matched exactly with those in the configuration, so renaming one here silently
// drops that step from the chain.
const Scene::AnimationStep Scene::steps[] = {
    {"ThrowGoldenEggs", &Scene::throwGoldenEggs},           {"AnimateButterflies", &Scene::animateButterflies},
    {"HighlightWinningEggs", &Scene::highlightWinningEggs}, {"DestroyWinningEggs", &Scene::destroyWinningEggs},
    {"AnimateBonusCatch", &Scene::animateBonusCatch},       {"AnimateScatterCatch", &Scene::animateScatterCatch},
    {"ShowCashbackPopup", &Scene::openCashbackPopup},
};

void Scene::animateWinningLines() {
    // The next call counts up before it reads, so -1 makes it begin with entry 0.
    currentStep = -1;
    proceedToNextAnimationStep();
}

void Scene::proceedToNextAnimationStep() {
    // A new number for each step makes the timers of earlier steps void, also when the chain has
    // just begun anew for another state.
    ++startedSteps;
    const auto* name = getMatrixStateAnimationSteps()->at<String>(static_cast<std::size_t>(++currentStep));
    // No name means that the list is through. An empty list, which is the default, gets here at
    // once.
    if (!name)
        return proceedToNextMatrixState();
    const auto* step = std::ranges::find(steps, name->getText(), &AnimationStep::name);
    // An unknown name doesn't stop the chain; it counts as a step that takes no time.
    if (step == std::end(steps))
        return finishAnimationStep(0);
    (this->*step->run)();
}

void Scene::finishAnimationStep(float delay) {
    // The number is taken now and compared when the timer fires. If step 7 asks twice to be
    // finished, the first timer moves the count to 8 and the second, still holding 7, does
    // nothing.
    runLater(delay, [this, step = startedSteps] {
        if (step == startedSteps)
            proceedToNextAnimationStep();
    });
}

// ---- The bunny throws golden eggs

void Scene::throwGoldenEggs() {
    float seconds = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        const auto* icon = getIcon(cell);
        auto* item = static_cast<Item*>(getItem(cell));
        // An item that turned wild in an earlier throw is left out, so it isn't hit twice.
        if (icon && icon->getData() && icon->getData()->getTurnToWild() && item && !item->isTurnedToWild())
            seconds = std::max(seconds, throwGoldenEgg(item));
    }
    if (seconds > 0) {
        runTimeline(getEasterBunnyCCB(), getEasterBunnyThrowingTimelineName());
        playSound(getSoundRandomWilds());
        // throwGoldenEgg counts from the start of the flight, so the wait before it is added once
        // for all. Eggs that take 1.2 and 1.5 seconds with a spawn delay of 1 make a step of 2.5.
        seconds += getGoldenEggsSpawnDelay();
    }
    finishAnimationStep(seconds);
}

/// It leaves with its first speed, and is on the item just in time. Answers the seconds from its start on.
float Scene::throwGoldenEgg(MatrixItemSprite* target) {
    const String wildCard("WildCard");
    const float spawn = getGoldenEggsSpawnDelay();
    auto* raised = getRaisedGameField();
    const auto* thrown = getGoldenEggSprite();
    const Point start =
        thrown && raised ? raised->convertToNodeSpace(thrown->getParent()->convertToWorldSpace(thrown->getPosition()))
                         : Point();
    const Point way = target->getPosition() - start;
    // The floor of 1 keeps a velocity of 0 from dividing by zero. A way of 600 at 500 takes 1.2
    // seconds.
    const float flight = std::hypot(way.x, way.y) / std::max(1.0f, getGoldenEggsAverageVelocity());
    // Two movements run at once and add up. The drift is even and gives the first speed; the rest
    // starts from standstill and makes up the difference. For a way of (300, -100), a flight of 1
    // second and a first velocity of (0, 200), the drift is (0, 200) and the eased part (300,
    // -300), which together are the way.
    const Point drift = getGoldenEggsInitialVelocity() * flight;
    const auto* pseudo = convertToPseudo(&wildCard);
    // Starts the change for the moment when the egg lands. It comes before the check below, so the
    // item turns wild even where no egg can be drawn.
    const float turning = static_cast<Item*>(target)->turnToWildDelayed(pseudo, spawn + flight);
    if (!raised)
        return flight + turning;

    auto* egg = engine::Sprite::create();
    egg->setDisplayFrame(thrown ? thrown->getDisplayFrame() : target->getDisplayFrame());
    egg->setPosition(start);
    egg->setRotation(thrown ? thrown->getRotation() : 0);
    egg->setSizeScaled(getCellSize());
    // Hidden until the spawn delay is over, while the bunny is still swinging.
    egg->setVisible(false);
    egg->runAction(
        Sequence::create({engine::DelayTime::create(spawn), engine::SetVisible::create(true),
                          Spawn::create({MoveBy::create(flight, drift),
                                         Ease::create(MoveBy::create(flight, way - drift), engine::easing::in, rate),
                                         engine::RotateBy::create(flight, -egg->getRotation()),
                                         ScaleTo::create(flight, {target->getScaleX(), target->getScaleY()})}),
                          engine::RemoveSelf::create()}));
    raised->addChild(egg);
    return flight + turning;
}

// ---- Eggs that win

void Scene::highlightWinningEggs() {
    const float duration = getTiming_HighlightAnimationDuration() / getPlayDivisor();
    for (const auto* line : getWinningLines()) {
        // Shorter rows aren't kept, so longestSequence is either 0 or at least 5.
        if (line->getSequenceCounter() >= 5)
            longestSequence = std::max(longestSequence, line->getSequenceCounter());
        // An item that lies on two lines gets two lights, which add up.
        for (const int cell : getCells(line))
            if (auto* item = static_cast<Item*>(getItem(cell)))
                item->highlightBeforeDestruction(0, duration);
    }
    if (!getWinningLines().empty())
        playSound(getSoundEggIconWin());
    // The lights last for one duration; the step waits for another one after them.
    finishAnimationStep(2 * duration);
}

/// An egg, and the lines whose wins come with it: each comes with the last egg that it has to itself.
struct Scene::WonEgg {
    int cell = 0;
    StrongPointer<String> rule = nullptr;
    std::vector<StrongPointer<WinningLine>> lines = {};
    bool isButterfly = false;
};

/// By their pay rules, in the order in which these come first. A line that shares all of its eggs with others goes with
/// the last one of its rule; where the rule has none, there is an entry without a cell.
std::vector<Scene::WonEgg> Scene::collectWonEggs() const {
    constexpr int noCell = -1;
    // One list for each pay rule. A list is made with one entry without a cell, so it is never
    // empty and some[0] and back() can be read.
    std::vector<std::vector<WonEgg>> rules;
    // Shared by all rules: a cell belongs to the first line that holds it, so no egg is launched
    // twice.
    std::set<int> claimed;
    for (auto* line : getWinningLines()) {
        auto* rule = convertToPseudo(line->getPayRule());
        if (!isEggItem(rule))
            continue;
        auto eggs = std::ranges::find_if(rules, [&](const auto& some) { return some[0].rule->isEqual(rule); });
        if (eggs == rules.end())
            eggs = rules.insert(eggs, {{noCell, rule}});
        // Say a line has the cells 0, 1, 2 and a second one of the same rule 1, 2. The first
        // claims all three; the second claims none, so both lines hang on egg 2. A line of another
        // rule with only cell 2 keeps its entry without a cell. Had it cell 5 as well, that would
        // fill the entry.
        for (const int cell : getCells(line)) {
            if (!claimed.insert(cell).second)
                continue;
            if (eggs->back().cell == noCell)
                eggs->back().cell = cell;
            else
                eggs->push_back({cell, rule});
        }
        eggs->back().lines.emplace_back(line);
    }
    std::vector<WonEgg> all;
    for (auto& eggs : rules)
        all.insert(all.end(), eggs.begin(), eggs.end());
    return all;
}

void Scene::destroyWinningEggs() {
    flightsToCome = 0;
    latestArrival = 0;
    float delay = 0;
    for (const auto& won : collectWonEggs()) {
        // An entry without a cell finds no item. Its wins are then shown at the time reached so
        // far, and the next egg isn't put off.
        if (auto* item = getItem(won.cell)) {
            launch(item, won, delay, getEggsDestinationNode());
            delay += getTiming_DelayBetweenEggLaunches();
        } else {
            for (const auto& line : won.lines)
                runLater(delay, [this, line] { addWinOfWinningLine(line); });
        }
    }
    showMotivation();
    // Without a launch nobody else would end the step.
    if (flightsToCome == 0)
        finishAnimationStep(0);
}

/// The last one that starts says when all have arrived.
void Scene::launch(MatrixItemSprite* item, const WonEgg& won, float delay, const Node* goal) {
    // Counted now and not in the timer, so that the eggs still waiting are known when the first
    // one starts.
    ++flightsToCome;
    // The egg and its lines are copied and the item is held, because the caller's own may be gone
    // when the timer fires. The goal is a bare pointer and has to outlast the delay.
    runLater(delay, [this, won, goal, item = StrongPointer<MatrixItemSprite>(item)] {
        // Raised before its parent is read, since the target has to be in the space of the parent
        // that it then flies in.
        raise(item);
        const auto* field = item->getParent();
        const Point target =
            goal && field ? field->convertToNodeSpace(goal->getParent()->convertToWorldSpace(goal->getPosition()))
                          : Point();
        const float flight = static_cast<Item*>(item.getObject())->flyToAndDestroy(target, won.rule);
        playSound(won.isButterfly ? getSoundCrossIconsWin() : getSoundEggsFalling());
        if (won.isButterfly)
            runLater(flight, [this] { addCollectedButterfly(); });
        // The wins of one egg share the gap between two launches: with 0.3 and three lines they
        // come 0.1 apart. An egg without lines, such as a butterfly, divides by 1.
        const float apart =
            getTiming_DelayBetweenEggLaunches() / static_cast<float>(std::max<std::size_t>(won.lines.size(), 1));
        float untilWin = flight;
        for (const auto& line : won.lines) {
            runLater(untilWin, [this, line] { addWinOfWinningLine(line); });
            untilWin += apart;
        }
        const float now = getTimePassedSinceRoundStarted();
        // Kept in round time, because the eggs start at different moments and an earlier one may
        // arrive last. If one started at 10 and needs 1.5, and the last starts at 10.3 and needs
        // 1, the step ends at 11.5, so in 1.2 seconds.
        latestArrival = std::max(latestArrival, now + untilWin);
        if (--flightsToCome == 0)
            finishAnimationStep(latestArrival - now);
    });
}

void Scene::addWinOfWinningLine(WinningLine* line) {
    const auto* colors = getLineWinRewardColors();
    const auto* rule = convertToPseudo(line->getPayRule());
    const auto* color = colors && rule ? colors->get<String>(rule->getText()) : nullptr;
    const auto* look = getLineWinTemplateLabel();
    // The win is counted before the label is made, so it counts even where no label can be shown.
    winUpdateStep(line);
    auto* label = addWinValueLabel(look, line);
    if (!label)
        return;
    // Without a node of its own the goal is the template's place. Its position isn't converted, so
    // it has to lie in the same space as the label.
    const auto* goal = getLineWinDestinationNode() ? getLineWinDestinationNode() : look;
    if (color)
        label->setFillColor(StringUtils::colorFromRGB(StringUtils::stringToColor(color)));
    label->setOpacity(255);
    label->setAnchorPoint(0.5f, 1);
    label->setPosition(look->getParent()->convertToNodeSpace(getControlBar()->getWinLabelPosition()));
    label->runAction(
        Sequence::create({Ease::create(MoveTo::create(getTiming_LineWinRewardMoveUpDuration(), goal->getPosition()),
                                       engine::easing::softOut, rate),
                          FadeOut::create(getTiming_LineWinRewardFadeOutDuration()), engine::RemoveSelf::create()}));
}

void Scene::showMotivation() {
    const float coming = getTiming_MotivatorScalingInDuration(), going = getTiming_MotivatorFadingOutDuration();
    // Never shorter than both ends together, or the wait between them would be negative. With 0.3
    // and 0.3 a presentation of 1 holds still for 0.4, and one of 0.5 becomes 0.6 and doesn't hold
    // at all.
    const float all = std::max(getTiming_MotivatorPresentationDuration(), coming + going);
    const std::string key = engine::formatText(getMotivationLabelsLocaliztionKeyFormat()->getText(),
                                               static_cast<unsigned>(getWinningLines().size()));
    auto* label = writeMotivation(key.c_str(), 1);
    if (!label)
        return;
    // Read before the scale is set to 0, since the label grows back to it.
    const float scale = label->getScale();
    label->setOpacity(255);
    label->setScale(0);
    label->runAction(Sequence::create(
        {ScaleTo::create(coming, scale), engine::DelayTime::create(all - coming - going),
         Spawn::create({FadeOut::create(going), ScaleBy::create(going, 1 + going / std::max(all, 0.01f))})}));
}

// ---- Butterflies

void Scene::animateButterflies() {
    float delay = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        auto* item = static_cast<Item*>(getItem(cell));
        if (!item || !item->isCashbackItem() || !getIcon(cell) || !getIcon(cell)->getToDelete())
            continue;
        const auto* goal = getCashMeterButterfly() ? getCashMeterButterfly() : getCashMeterContainer();
        const Point target =
            goal ? getGameField()->convertToNodeSpace(goal->getParent()->convertToWorldSpace(goal->getPosition()))
                 : Point();
        launch(item, {.cell = cell, .isButterfly = true}, delay, goal);
        // The next butterfly waits until this one has arrived and the meter has risen: a flight of
        // 2 and a rise of 0.6 put it at 2.6. The target is used only for this time; launch works
        // out its own once the item is raised.
        delay += item->calculateFlightDuration(target) + getCashMeterRisingDuration();
    }
    // A delay that is still 0 is taken to mean that none was launched; otherwise the last launch
    // ends the step.
    if (delay == 0)
        finishAnimationStep(0);
}

void Scene::openCashbackPopup() {
    // The popup is asked for only when the meter is full. If it was shown before, the answer is
    // false and the chain goes on at once.
    waitsForPopup = getCollectedButterflies() == getMaxCollectedButterflies() && showCashbackPopup();
    if (!waitsForPopup)
        finishAnimationStep(0);
}

void Scene::cashbackPopupClosed() {
    // The flag is read and cleared in one go. A popup that the chain opened lets the chain go on;
    // one from elsewhere ends the cashback.
    if (std::exchange(waitsForPopup, false))
        finishAnimationStep(0);
    else
        finishCashback();
}

// ---- Bonus and scatter

void Scene::burst(bool (MatrixItemSprite::*isWanted)() const, const String* sound) {
    float seconds = 0;
    for (int cell = 0; cell < getCellsCount(); ++cell) {
        auto* item = static_cast<Item*>(getItem(cell));
        if (!item || !(item->*isWanted)() || !getIcon(cell) || !getIcon(cell)->getToDelete())
            continue;
        raise(item);
        const float gone = item->performSpecialDestroy();
        // A plain item only fades and would stay in its parent, so it is removed here when its
        // time is over.
        item->runDelayedAction(engine::RemoveSelf::create(), gone);
        seconds = std::max(seconds, gone);
    }
    if (seconds > 0)
        playSound(sound);
    // All burst together, so the longest one sets the time; with none it is 0 and no sound is
    // played.
    finishAnimationStep(seconds);
}

void Scene::animateBonusCatch() {
    burst(&MatrixItemSprite::isBonus, getSoundBonusIconWin());
}

void Scene::animateScatterCatch() {
    burst(&MatrixItemSprite::isScatter, getSoundScatterIconWin());
}

/// It grows there and fades; then it is back at its place. Answers how long that takes.
float Scene::flyToCenter(Node* caught) {
    if (!caught)
        return 0;
    const auto* settings = getConfiguration()->getSubConfiguration("Game", "SpriteToCenterAnimation");
    const float flight = settings->getFloat(0.7f, "FlightDuration"), fade = settings->getFloat(0.4f, "FadeOutDuration");
    // Kept above 0 because the final factor is divided by it. ScaleBy multiplies, so an arrival of
    // 2 and a final factor of 3 leave 1.5 for the second part.
    const float arrival = std::max(0.01f, settings->getFloat(1, "ArrivalScaleFactor"));
    const float final = settings->getFloat(3, "FinalScaleFactor");
    // Both are taken before the node moves, so that it can be put back for the next time. Its
    // opacity isn't brought back here.
    const Point place = caught->getPosition();
    const engine::PerAxis scale{caught->getScaleX(), caught->getScaleY()};
    caught->runAction(Sequence::create(
        {Spawn::create({Ease::create(MoveTo::create(flight, SymbolFlight::placeIn(caught->getParent(), nullptr)),
                                     engine::easing::inOut, rate),
                        ScaleBy::create(flight, arrival)}),
         Spawn::create({FadeOut::create(fade), ScaleBy::create(fade, final / arrival)}), engine::Place::create(place),
         ScaleTo::create(0, scale)}));
    return flight + fade;
}

void Scene::showBonusAnimation() {
    const auto* timeline =
        getConfiguration()->getString(nullptr, "Game", "SpriteToCenterAnimation", "BonusPresentationTimelineName");
    float seconds = runTimeline(getBonusIntroductionCCB(), timeline);
    auto* caught = getBonusCatchNode();
    // A timeline that plays shows the catch itself, so the node is hidden then; otherwise the node
    // flies.
    if (seconds <= 0)
        seconds = flyToCenter(caught);
    else if (auto* colored = dynamic_cast<engine::ColorProtocol*>(caught))
        colored->setOpacity(0);
    answerLater(seconds, [this] { didFinishBonusAnimation(); });
}

void Scene::showScatterAnimation() {
    // Without a node the time is 0, but the answer still comes, or the game would wait forever.
    answerLater(flyToCenter(getScatterCatchNode()), [this] { didFinishScatterAnimation(); });
}

void Scene::showScatterWelcome() {
    Base::showScatterWelcome();
    runTimeline(getEasterBunnyCCB(), getEasterBunnyAppearTimelineName());
}

void Scene::showFreeRoundsSummary() {
    Base::showFreeRoundsSummary();
    // The bunny came with the scatter welcome, so it leaves only after rounds that a scatter
    // brought.
    if (getGameplayEngine()->isScatterRound())
        runTimeline(getEasterBunnyCCB(), getEasterBunnyDisappearTimelineName());
}
