/*
 * Builds and runs a tank: a wave moving between stored points, creatures on some of the levels,
 * and multiplier labels beside them. createMultiplierBar lays it out once, showMultiplierBar fills
 * it from the last response, and proceedWithRoundFinishing brings it up to date as a round ends.
 * These steps share collectedWins, barSymbols and levelPoints; a creature is under water when its
 * level is below collectedWins. Once the wins reach the top level, the end of the round waits
 * until the reward has been shown and the tank emptied. A change of bet hides or shows excluded
 * creatures and moves the wave.
 */
#include "Classes/Games/Vovuvi/VovuviSceneLayer.h"

#include <algorithm>

#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/Shared/CollectedCashback.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Play/Scene/PlayerBars.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Math/Truncated.h"
#include "Engine/Render/SpriteFrameCache.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sprite;
using engine::String;
using Base = ConfiguredItemsSceneLayer;
using Scene = VovuviSceneLayer;

static String* defaultTimeline() {
    return String::create("Default Timeline");
}

// ---- What the server tells

int Scene::getCollectedWinsFromLastResponse() const {
    return static_cast<int>(getCrossRoundCount(getGameplayEngine(), getCrossRoundAccumulatorField()->getText()));
}

Array* Scene::getExcludedSymbolsListFromLastResponse() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // The zone of the running spin goes first; the engine's own zone serves when there is no spin,
    // or when its zone has no data or no list.
    for (const auto* zone : {spin ? spin->getPlayerZone() : nullptr, getGameplayEngine()->getPlayerZone()})
        if (const auto* data = zone ? zone->getPlayerZoneData() : nullptr; data && data->getExcludedSymbolsList())
            return data->getExcludedSymbolsList();
    return nullptr;
}

String* Scene::getExclusionSymbolFromLastResponse() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // An empty name becomes null, so callers need only one test for "nobody was excluded".
    auto* name = spin && spin->getData() ? spin->getData()->getExclusionSymbols() : nullptr;
    return StringUtils::isStringEmpty(name) ? nullptr : name;
}

// Gives the first item in table order that isWanted accepts, and null without data, without a
// table or without a match.
static const PayTableItem* findPayTableItem(const Gameplay* gameplay,
                                            const std::function<bool(const PayTableItem*)>& isWanted) {
    const auto* data = gameplay->getGameplayData();
    if (data && data->getPayTable())
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (isWanted(item))
                return item;
    return nullptr;
}

static const PayTableItem* findBarItem(const Scene* scene) {
    return findPayTableItem(scene->getGameplay(), [scene](const PayTableItem* item) {
        return scene->getCrossRoundPayTableItem()->isEqual(item->getItem()) &&
               scene->getPaytableRuleForBigMultiplier()->isEqual(item->getName());
    });
}

int Scene::getMaxMultiplierBarLevel() const {
    constexpr int usual = 15;
    const auto* item = findBarItem(this);
    // A missing item or a count of zero or less falls back to 15. The result is thus at least 1,
    // and hasBigMultiplierWin can't hold for an empty tank.
    return item && item->getCount() > 0 ? item->getCount() : usual;
}

int Scene::getBigMultiplier() const {
    const auto* item = findBarItem(this);
    // The cast drops a fraction, and without an item the multiplier is a neutral 1.
    return item ? static_cast<int>(item->getValue()) : 1;
}

long long Scene::getSymbolMultiplier(const String* pseudo) const {
    const auto* key = getSymbolMultiplierKey();
    const auto* item = findPayTableItem(getGameplay(), [&](const PayTableItem* candidate) {
        const auto* name = convertToPseudo(candidate->getName());
        return key && pseudo && candidate->getExtraData() && name && name->isEqual(pseudo) &&
               candidate->getExtraData()->objectForKey(key->getText());
    });
    // An item is found only if there is a key, as the condition above demands one, so the key
    // needs no test of its own here.
    return item ? StringUtils::getInt(item->getExtraData()->objectForKey(key->getText()), 0) : 0;
}

void Scene::readBarSymbols() {
    const auto* zone = getGameplay()->getGameZone();
    const auto* data = zone ? zone->getZoneData() : nullptr;
    const auto* names = data ? data->getPossibleExclusionSymbolsList() : nullptr;
    const auto* levels = data ? data->getMultiplierLevelIndexes() : nullptr;
    // The two lists belong together by index, and the shorter one sets the end. Levels come
    // counted from 1 and are kept from 0, so "3" becomes level 2. Symbols are appended in the
    // order of the list without sorting, and updateActiveMultipliers takes the previous entry for
    // the creature beneath.
    for (std::size_t i = 0; names && levels && i < std::min(names->count(), levels->count()); ++i)
        if (auto* name = names->at<String>(i))
            barSymbols.push_back({name, StringUtils::getInt(levels->objectAtIndex(i), 0) - 1});
}

Scene::BarSymbol* Scene::findBarSymbol(const String* name) {
    const auto found =
        std::ranges::find_if(barSymbols, [name](const BarSymbol& symbol) { return symbol.name->isEqual(name); });
    return name && found != barSymbols.end() ? &*found : nullptr;
}

const Point* Scene::findBarSymbolPlace(const String* name) const {
    // The cast only lets this const method use the same search; nothing is changed. The result
    // points into barSymbols and lives no longer than its entry there.
    const auto* symbol = const_cast<Scene*>(this)->findBarSymbol(name);
    return symbol ? &symbol->place : nullptr;
}

bool Scene::isExcluded(const BarSymbol& symbol) const {
    // The list is read anew on each call, so emptying it in forgetExcludedSymbolsOfLowerBet shows
    // here at once.
    const auto* list = getExcludedSymbolsListFromLastResponse();
    return list &&
           std::ranges::any_of(list->all<String>(), [&](const String* name) { return symbol.name->isEqual(name); });
}

// ---- The tank is built

void Scene::createMultiplierBar() {
    constexpr int page = 4, zOrder = 6;
    multiplierValuesLayer = engine::Layer::create();
    // The layer must be laid out before buildMultiplierBar, which takes its value nodes from a
    // container on it. The symbols must be read before too, since their number decides the height
    // of the levels.
    layOutScenePage(page, multiplierValuesLayer);
    addChild(multiplierValuesLayer, zOrder);
    readBarSymbols();
    buildMultiplierBar();
    NodeUtils::adjustChildLabelVisualQuality(getMultiplierValuesContainer(), true, true, false);
}

/// Levels with a creature are as high as it is, and the others share the rest.
void Scene::buildMultiplierBar() {
    auto* meter = getMultiplierBarMainMeterContainer();
    if (!meter)
        return;
    const engine::Size size = meter->getContentSize();
    const float high = getHeightForSymbolOnBar();
    // With a meter 420 high, creatures 40 high, 15 levels and 3 creatures, the 12 other levels
    // share 420 - 120 = 300, so a step is 25. The max below keeps the division from meeting zero
    // when every level has a creature.
    const int levels = getMaxMultiplierBarLevel(), others = levels - static_cast<int>(barSymbols.size());
    const float step =
        (size.height - high * static_cast<float>(barSymbols.size())) / static_cast<float>(std::max(1, others));
    // The first point lies one step above the bottom. In the example with a creature on level 2,
    // the points are 25, 50, 75 and then 115, and a plain top level ends at 420, the full height.
    Point place{size.width / 2, step};
    for (int level = 0; level < levels; ++level) {
        if (const auto* frame = getDividerLevelSpriteFramePath()) {
            auto* divider = Sprite::createWithFrameName(frame->getText());
            if (divider) {
                divider->setSizeScaled(getDividorScaledSize());
                divider->setPosition(place);
                meter->addChild(divider);
            }
        }
        // Every level adds its point, with or without a divider, so that the index in levelPoints
        // is the level.
        levelPoints.push_back(place);
        const auto symbol = std::ranges::find(barSymbols, level, &BarSymbol::level);
        if (symbol == barSymbols.end()) {
            place.y += step;
            continue;
        }
        // The point is the lower edge of the creature's room, hence half its height is added to
        // get the centre: 75 + 20 = 95 in the example.
        symbol->place = place + Point{0, high / 2};
        if (auto* picture = createBarSymbolNode(symbol->name)) {
            picture->setPosition(symbol->place);
            // The max avoids a division by zero for a layout without height.
            picture->setScale(high / std::max(1.0f, picture->getContentSize().height));
            meter->addChild(picture);
            // Position and scale are set on the outer node, while the timelines run on its only
            // child, the layer with the layout.
            symbol->picture = NodeUtils::getSingleChild(picture);
        }
        // For a multiplier of 0 no label is taken, and value stays null, which runTimeline passes
        // over.
        if (const long long multiplier = getSymbolMultiplier(convertToPseudo(symbol->name)))
            symbol->value = takeValueNode(multiplier, {size.width, symbol->place.y});
        place.y += high;
    }
}

static void showFrame(Node* node, const String* format, const String* name) {
    auto* sprite = engine::cast<Sprite>(node);
    auto* frame =
        format && name
            ? engine::SpriteFrameCache::shared().getFrame(engine::formatText(format->getText(), name->getText()))
            : nullptr;
    // Without a sprite or a frame the layout keeps what it shows, and the error goes to the log
    // only.
    if (sprite && frame)
        sprite->setDisplayFrame(frame);
    else
        engine::log("Error: a creature on the tank has no picture");
}

Node* Scene::createBarSymbolNode(const String* name) const {
    const auto* pseudo = convertToPseudo(name);
    auto* provider = InterfaceProviderFactory::create(String::create("derarizedevo_BarSymbolAnimation.ccbi"), nullptr);
    if (!pseudo || !provider)
        return nullptr;
    auto* layer = engine::Layer::create();
    layer->setContentSize(provider->getLayoutSize());
    provider->layoutAsSinglePage(layer, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    showFrame(NodeUtils::getChildByTagPath(layer, getBarSymbolSpriteTagPath()), getIconsLocationFrameFormat(), pseudo);
    showFrame(NodeUtils::getChildByTagPath(layer, getBarSilhouetSpriteTagPath()), getIconsSilhouettesFrameFormat(),
              pseudo);
    // The layer is wrapped in a node of the same size anchored in its middle, so
    // buildMultiplierBar can place it by its centre.
    auto* node = Node::create();
    node->setContentSize(provider->getLayoutSize());
    node->setAnchorPoint(0.5f, 0.5f);
    node->addChild(layer);
    return node;
}

/// The layout has some that nobody uses yet.
Node* Scene::takeValueNode(long long multiplier, Point place) const {
    constexpr int taken = 100, firstOtherLabel = 10;
    const auto* container = getMultiplierValuesContainer();
    if (!container)
        return nullptr;
    for (auto* node : container->getChildren()->all<Node>()) {
        // A negative tag marks a node that is still free. Setting it to 100 takes the node, so the
        // next creature gets another one; when none is left, the result is null.
        if (node->getTag() >= 0)
            continue;
        node->setTag(taken);
        node->setVisible(true);
        node->setPosition(place);
        for (auto* child : node->getChildren()->all<Node>())
            if (auto* label = engine::cast<Label>(child); label && label->getTag() < firstOtherLabel)
                label->setString(engine::formatText("x%lld", multiplier));
        return node;
    }
    return nullptr;
}

void Scene::showMultiplierBar() {
    // The count must be set before setMultiplierBarState, which compares each creature's level
    // with it.
    collectedWins = getCollectedWinsFromLastResponse();
    setMultiplierBarState();
    for (auto* label : {getBigMultiplierValueLabel(), getBigMultiplierPopupValueLabel()})
        if (label)
            label->setString(engine::formatText("X%d", getBigMultiplier()));
    for (auto* film : {getWaveAnimationCBB(), getBarBubbleAnimationCBB()})
        runTimeline(film, defaultTimeline());
    runBoosterWaitAnimation();
    updateMultiplierBarSymbolState();
}

// ---- Its state

void Scene::runTimeline(Node* layout, String* name, float delay) {
    // Timelines that aren't configured and nodes the layout lacks both arrive here as null and are
    // skipped, so callers don't test them.
    if (!layout || !name)
        return;
    // Whatever ran on the node stops at once, even if the new timeline starts only after the
    // delay. The last call for a node therefore wins.
    layout->stopAllActions();
    if (delay > 0)
        layout->runDelayedAction(RunTimeline::create(name), delay);
    else
        layout->runAction(RunTimeline::create(name));
}

void Scene::updateBarWaveToLevel(int level) {
    auto* wave = getWaveAnimationContainer();
    // A count equal to the number of levels has no point and is ignored here;
    // proceedWithRoundFinishing moves the wave to the top itself.
    if (!wave || level < 0 || level >= std::ssize(levelPoints))
        return;
    const Point target = levelPoints[static_cast<std::size_t>(level)];
    // The sound belongs to rising water only, measured from where the wave is now, even in the
    // middle of a move.
    if (wave->getPositionY() < target.y)
        playSound(getSoundWaterLevelRising());
    wave->stopAllActions();
    wave->runAction(engine::MoveTo::create(getWaveMovingDuration(), target));
}

/// With a higher bet it shows already that the tank begins anew.
void Scene::updateBarWave() {
    updateBarWaveToLevel(isBetHigherThenBefore && shouldResetBarLevelOnIncreasedBet() ? 0 : collectedWins);
}

void Scene::activateBarSymbol(const String* name, float delay) {
    // Only the picture is lit and isActive stays as it is, for that flag follows the multiplier.
    if (const auto* symbol = findBarSymbol(name))
        runTimeline(symbol->picture, getActivateBarSymbolTimelineName(), delay);
}

void Scene::setMultiplierBarState() {
    // updateBarWave chooses the level when the delay has passed, so a bet changed in the meantime
    // counts.
    runLater(getTiming_UpdateBarLevelDelay(), [this] { updateBarWave(); });
    // updateActiveMultipliers clears flags, so the old ones are copied first. The loop needs them
    // to find the creatures that were lit and now stand above the water.
    const auto wereActive = barSymbols;
    updateActiveMultipliers();
    for (std::size_t i = 0; i < barSymbols.size(); ++i)
        if (wereActive[i].isActive && barSymbols[i].level >= collectedWins)
            runTimeline(barSymbols[i].picture, getDeactivateBarSymbolTimelineName(), getTiming_UpdateBarLevelDelay());
    // This must follow updateActiveMultipliers, which still needs wasExcluded from the round
    // before; here it is overwritten.
    updateExcludedSymbols();
    showBooster();
}

/// The multiplier of the highest excluded creature under water is lit.
void Scene::updateActiveMultipliers() {
    const float delay = getTiming_UpdateBarLevelDelay();
    BarSymbol* below = nullptr;
    for (auto& symbol : barSymbols) {
        // A creature on level 2 is under water from 3 wins on: the wave then stands at
        // levelPoints[3], the upper edge of that creature's room.
        const bool isUnderWater = symbol.level < collectedWins;
        if (!isUnderWater && symbol.wasExcluded && symbol.isActive) {
            runTimeline(symbol.value, getDeactivateBarValueTimelineName(), delay);
            symbol.isActive = false;
            // Say creatures on levels 2 and 5 are both excluded and lit. If the wins fall from 6
            // to 3, the one on 5 goes out and the multiplier of the one on 2 is lit again.
            if (below) {
                runTimeline(below->value, getActivateBarValueTimelineName(), delay);
                below->isActive = true;
            }
        } else if (isUnderWater && !symbol.isActive && isExcluded(symbol)) {
            runTimeline(symbol.value, getActivateBarValueTimelineName(), delay);
            symbol.isActive = true;
            // The multiplier beneath gives way to this one but keeps isActive, so it isn't lit a
            // second time in the next round.
            if (below)
                runTimeline(below->value, getMissBarValueTimelineName(), delay);
        }
        below = &symbol;
    }
}

/// The one of this round has been lit by its vortex.
void Scene::updateExcludedSymbols() {
    const auto* now = getExclusionSymbolFromLastResponse();
    for (auto& symbol : barSymbols) {
        const bool counts = symbol.level < collectedWins && isExcluded(symbol);
        // A creature is lit only when it begins to count. Storing the result below keeps the
        // timeline from starting again in each round.
        if (counts && !symbol.wasExcluded && !symbol.name->isEqual(now))
            activateBarSymbol(symbol.name, getTiming_UpdateBarLevelDelay());
        symbol.wasExcluded = counts;
    }
}

void Scene::showBooster() {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    if (!spin || !spin->getData() || spin->getData()->getBooster() < 1)
        return;
    const float delay = getTiming_UpdateBarLevelDelay();
    runTimeline(getBoosterCCB(), getBoosterWinTimelineName(), delay);
    // With the default settings the booster goes back to waiting after 0.3 + 1 = 1.3 seconds.
    answerLater(delay + getBoosterWinAnimationDuration(), [this] { runBoosterWaitAnimation(); });
}

void Scene::runBoosterWaitAnimation() {
    runTimeline(getBoosterCCB(), defaultTimeline());
}

void Scene::deactivateAllBarSymbols() {
    for (auto& symbol : barSymbols) {
        runTimeline(symbol.picture, getDeactivateBarSymbolTimelineName());
        runTimeline(symbol.value, getDeactivateBarValueTimelineName());
        // Without clearing isActive, updateActiveMultipliers would take the creature for lit and
        // not light it in the new tank.
        symbol.isActive = symbol.wasExcluded = false;
    }
}

// ---- The tank is full

void Scene::proceedWithRoundFinishing() {
    // In the usual case the base goes on at once. With a full tank its call is left to
    // hideBigMultiplierWin, at the end of the chain that starts here.
    if (!hasBigMultiplierWin()) {
        setMultiplierBarState();
        return Base::proceedWithRoundFinishing();
    }
    if (auto* wave = getWaveAnimationContainer(); wave && !levelPoints.empty()) {
        wave->stopAllActions();
        wave->runAction(engine::Ease::create(engine::MoveTo::create(getWaveMovingDuration(), levelPoints.back()),
                                             engine::easing::inOut, 2));
    }
    runLater(getWaveMovingDuration(), [this] { showBigMultiplierWin(); });
}

double Scene::getReward() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? std::max(0.0, spin->getCrossReward()) : 0;
}

/// The round goes on when the popup has ended. What the other film hasn't counted until then comes with the rest.
void Scene::showBigMultiplierWin() {
    constexpr float untilSound = 0.5f, untilCounting = 1;
    playSound(getSoundBigMultiplierWin(), untilSound);
    // The spin's win is raised before the films start, while countReward adds to the shown win
    // only later.
    addRewardToWin();
    // A missing film or name lasts 0 seconds, so the steps below still run and the round still
    // goes on.
    const auto play = [](Node* film, const String* name) {
        return film && name ? CCBUtils::runTimeline(film, name, false) : 0;
    };
    const float popup = play(getBigMultiplierPopupCBB(), defaultTimeline());
    const float film = play(getBigMultiplierAnimationCBB(), getBigMultiplierAnimationTimelineName());
    runLater(film + untilCounting, [this] { countReward(); });
    runLater(popup, [this] { hideBigMultiplierWin(); });
}

void Scene::addRewardToWin() {
    auto* spin = getGameplayEngine()->getActiveCallback();
    // The same spin must not be paid twice. Holding it in a strong pointer also keeps its address
    // from passing to a new spin, which would then be taken for the paid one.
    if (!spin || rewardedSpin == spin)
        return;
    rewardedSpin = spin;
    spin->setWinValue(spin->getWinValue() + getReward());
}

void Scene::countReward() {
    // A line that carries nothing but the reward lets winUpdateStep count it like the win of any
    // line.
    const StrongPointer<WinningLine> line = WinningLine::create();
    line->setWinValue(getReward());
    winUpdateStep(line);
}

void Scene::hideBigMultiplierWin() {
    deactivateAllBarSymbols();
    // Until the next answer the count would otherwise stay at the top: hasBigMultiplierWin would
    // still hold, and a change of bet would move the wave by the old wins.
    collectedWins = 0;
    playSound(getSoundLevelBackToZero());
    updateBarWaveToLevel(0);
    if (auto* coupon = getMassiveMultiplierShareCouponName())
        showTicker(TickerEvent::custom(coupon, getReward()), coupon,
                   getMassiveMultiplierPublishCouponAtlasDescriptorTag());
    Base::proceedWithRoundFinishing();
}

// ---- The bet: for a higher one the tank begins anew

void Scene::forgetExcludedSymbolsOfLowerBet() {
    // Reads and clears the flag in one step, so the list is emptied once for a raised bet. In a
    // round with the same or a lower bet nothing is forgotten.
    if (!std::exchange(isBetHigherThenBefore, false))
        return;
    if (auto* list = getExcludedSymbolsListFromLastResponse())
        list->removeAllObjects();
    for (auto& symbol : barSymbols)
        symbol.isActive = symbol.wasExcluded = false;
}

void Scene::updateMultiplierBarSymbolState() {
    const long long last = engine::truncated(getGameplayEngine()->getBetFromLastCallback());
    // A last bet of 0 counts as none, so nothing is higher than it. After a bet of 10, a bet of 20
    // is higher; going back to 10 ends that.
    const bool isHigher = last > 0 && last < engine::truncated(getGameplayEngine()->getCurrentBet());
    // Only a change of the answer matters: going on from 20 to 30 after a bet of 10 starts no
    // timeline again.
    if (std::exchange(isBetHigherThenBefore, isHigher) == isHigher)
        return;
    const BarSymbol* below = nullptr;
    for (const auto& symbol : barSymbols) {
        if (isExcluded(symbol)) {
            auto* timeline = isHigher ? getHideBarSymbolTimelineName() : getShowBarSymbolTimelineName();
            runTimeline(symbol.picture, timeline);
            runTimeline(symbol.value, timeline);
            // The lower multiplier had given way to this one, so it returns to that state. The
            // call comes after its own show timeline and replaces it.
            if (below && !isHigher)
                runTimeline(below->value, getRestoreMissBarValueTimelineName());
        }
        below = &symbol;
    }
    updateBarWave();
}

void Scene::increaseBet() {
    Base::increaseBet();
    // The base must change the bet first, because the new one is read here.
    updateMultiplierBarSymbolState();
}

void Scene::decreaseBet() {
    Base::decreaseBet();
    updateMultiplierBarSymbolState();
}

void Scene::pressMaxBetButton() {
    Base::pressMaxBetButton();
    updateMultiplierBarSymbolState();
}

// ---- The layer with the multipliers

void Scene::setPayTableVisible(bool visible) {
    Base::setPayTableVisible(visible);
    // Follows the state the base reports, not the argument. The layer is null until
    // createMultiplierBar has run.
    if (multiplierValuesLayer)
        multiplierValuesLayer->setVisible(!isPayTableVisible());
}

Array* Scene::getLayersToMoveDuringTournamentBarShifting() const {
    // A new array is filled, so the one from the base isn't changed.
    auto* layers = Array::create();
    layers->addObjectsFromArray(Base::getLayersToMoveDuringTournamentBarShifting());
    if (multiplierValuesLayer)
        layers->addObject(multiplierValuesLayer);
    return layers;
}

/// On a narrow tablet they would leave the screen.
void Scene::moveMultipliers(bool open) const {
    constexpr float seconds = 0.3f;
    auto* values = getMultiplierValuesContainer();
    if (!values || !isTablet())
        return;
    const engine::Size window = getContentSize();
    const Point corner = values->getParent()->convertToNodeSpace({window.width, window.height});
    // The right edge of the window, seen from the values' parent, tells whether there is room. The
    // move is relative: with the default offset it goes 10 to the left on opening and 10 back on
    // closing.
    if (corner.x < window.width + bars->getGameSceneHorizontalShift())
        values->runAction(engine::MoveBy::create(
            seconds, getOffsetToMoveValuesDuringTournamentBarShifting() * (open ? -1.0f : 1.0f)));
}

void Scene::onGameTournamentBarOpen(bool) {
    moveMultipliers(true);
}

void Scene::onGameTournamentBarClose(bool) {
    moveMultipliers(false);
}
