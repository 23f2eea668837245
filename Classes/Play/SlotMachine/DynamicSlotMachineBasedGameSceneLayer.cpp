/*
 * Reads a round's properties by reel and spin mode, and works out from them which reels run on
 * with suspense and how the icon blur fades. When a response arrives, setResponseReceived fills
 * reelsStoppingData, which the machine then gets through the data source call. A reel is judged by
 * the cells of the symbols that a pay rule names: they are gathered first, then counted over the
 * reels that trigger it, either reel by reel or along the bet lines.
 */
#include "Classes/Play/SlotMachine/DynamicSlotMachineBasedGameSceneLayer.h"

#include <algorithm>

#include "Engine/Base/Log.h"

using engine::Array;
using engine::String;
using Scene = DynamicSlotMachineBasedGameSceneLayer;

// ---- The round properties

RoundProperties* Scene::lazyRoundProperties() const {
    const auto* data = getGameplay() ? getGameplay()->getGameplayData() : nullptr;
    return data ? data->getRoundProperties() : nullptr;
}

RoundProperties* Scene::getRoundProperties() const {
    return lazyAssignmentFunc(roundProperties, this, &Scene::lazyRoundProperties);
}

ReelRoundProperties* Scene::getReelRoundProperties(int reel) const {
    const auto* reels = getRoundProperties() ? getRoundProperties()->getReels() : nullptr;
    // A negative reel is turned away before the cast, which would make a huge index of it.
    return reels && reel >= 0 ? reels->at<ReelRoundProperties>(static_cast<std::size_t>(reel)) : nullptr;
}

RoundModeProperties* Scene::getRoundModeProperties(int reel, const Array* modes) const {
    const auto* properties = getReelRoundProperties(reel);
    return properties ? properties->extractModeProperties(modes) : nullptr;
}

// ---- The machine

::SlotMachineLayer* Scene::createSlotMachine(int reelsCount) {
    // The scene is both data source and delegate, so it goes in twice. getProgressDuration needs
    // this type of machine and answers 0 when the cast gives none.
    return MotionGraphBasedSlotMachineLayer::create(reelsCount, this, this);
}

// The order is a precedence: findMode takes the first name that the reel has, so Respin wins over
// Scatter, and Normal is the fallback. While the reels stand still, it is the next round that
// decides about Scatter.
Array* Scene::getSpinModes(bool spinning) const {
    const auto* engine = getGameplayEngine();
    auto* modes = Array::create();
    if (engine->isRespinRound())
        modes->addObject(String::create("Respin"));
    if (spinning ? engine->isScatterRound() : engine->shouldNextRoundBeScatterRound())
        modes->addObject(String::create("Scatter"));
    modes->addObject(String::create("Normal"));
    return modes;
}

Array* Scene::slotMachineGetSpinModes(::SlotMachineLayer* machine) {
    return machine ? getSpinModes(machine->isSpinning()) : nullptr;
}

float Scene::getProgressDuration(int reel) const {
    const auto* machine = engine::cast<MotionGraphBasedSlotMachineLayer>(getSlotMachineLayer());
    return machine ? machine->getProgressReelDuration(reel) : 0;
}

Scene::Fade Scene::getIconBluredFade(int reel) const {
    if (!getReelRoundProperties(reel))
        return {};
    const auto* mode = getRoundModeProperties(reel, getSpinModes(getSlotMachineLayer()->isSpinning()));
    if (!mode)
        return {};
    // A fast stop takes its times from the reel, not from the mode, yet a reel without a mode has
    // already left with zeros.
    const auto& fastStop = getReelRoundProperties(reel)->getFastStop();
    switch (getIconBluringState(reel)) {
        case BluringStateStart:
            return {mode->getIconBlurFadeInDelay(), mode->getIconBlurFadeInDuration()};
        case BluringStateProgress:
            return {mode->getIconBlurFadeOutDelay(), mode->getIconBlurFadeOutDuration()};
        case BluringStateFastStop:
            return {static_cast<float>(fastStop.iconBlurFadeOutDelay),
                    static_cast<float>(fastStop.iconBlurFadeOutDuration)};
        default:
            return {};
    }
}

// ---- Which reels run on with suspense

void Scene::setResponseReceived(bool received) {
    // The base class goes first. Passing false leaves the last evaluated data in place.
    AbstractSlotMachineBasedGameSceneLayer::setResponseReceived(received);
    if (received)
        evaluateReelsStoppingData();
}

void Scene::evaluateReelsStoppingData() {
    // Starts afresh, so that the early return below leaves each reel with default data and not
    // with that of the round before.
    reelsStoppingData.assign(static_cast<std::size_t>(std::max(getReelsCount(), 0)), {});
    const auto* properties = getRoundProperties();
    if (!properties || !properties->getAnticipationPayrules() || !properties->getReels())
        return;
    const auto* modes = getSpinModes(getSlotMachineLayer() && getSlotMachineLayer()->isSpinning());
    for (int reel = 0; reel < getReelsCount(); ++reel)
        reelsStoppingData[static_cast<std::size_t>(reel)].goesCrazy = isAnticipated(reel, modes);
    // Needs a pass of its own, as a trigger may have a higher number than the reel, and its flag
    // must be set before it is added. If reel 4 is triggered by 2 and 3 and only 3 goes crazy, its
    // count grows by 1.
    for (int reel = 0; reel < getReelsCount(); ++reel)
        if (auto* own = getReelRoundProperties(reel))
            for (const int trigger : own->getAnticipation().dependencies.triggeredByReels)
                if (trigger >= 0 && trigger < getReelsCount())
                    reelsStoppingData[static_cast<std::size_t>(reel)].dependencyCount +=
                        reelsStoppingData[static_cast<std::size_t>(trigger)].goesCrazy;
}

/// The first of the modes that the reel has.
static const RoundModeProperties* findMode(const ReelRoundProperties* reel, const Array* modes) {
    for (const auto* name : modes->all<String>())
        if (const auto* mode = reel->getModes() ? reel->getModes()->get<RoundModeProperties>(name->getText()) : nullptr)
            return mode;
    return nullptr;
}

// What both lists hold, in ascending order: {3, 1, 2} and {2, 3, 5} give {2, 3}.
static std::vector<int> common(std::vector<int> one, const std::vector<int>& other) {
    std::sort(one.begin(), one.end());
    std::erase_if(one, [&](int value) { return std::find(other.begin(), other.end(), value) == other.end(); });
    return one;
}

// The first pay rule that reaches its threshold settles it. The rules are used without a null
// check, so the caller has to make sure that they exist, as evaluateReelsStoppingData does.
bool Scene::isAnticipated(int reel, const Array* modes) const {
    auto* properties = getReelRoundProperties(reel);
    const auto* mode = properties ? findMode(properties, modes) : nullptr;
    // A reel that has none of the modes goes on; only a mode that forbids anticipation rules it
    // out.
    if (!properties || (mode && !mode->getCanHaveAnticipation()))
        return false;
    const auto& triggers = properties->getAnticipation().dependencies.triggeredByReels;
    if (triggers.empty())
        return false;
    for (const auto& entry : *getRoundProperties()->getAnticipationPayrules()) {
        auto* rule = engine::cast<AnticipationPayrule>(entry.value);
        // An entry of another type gets an empty list and so is skipped below, before the rule is
        // used.
        const auto available = rule ? rule->getAvailableOnReels() : std::vector<int>();
        if (std::find(available.begin(), available.end(), reel) == available.end())
            continue;
        const bool hasNames = rule->getPayRules() && !rule->getPayRules()->isEmpty();
        // A rule that names no pay rules stands for the one that its own key names.
        const auto* cells =
            getCoordinatesOfPayRules(hasNames ? rule->getPayRules() : Array::create({String::create(entry.key)}));
        // Otherwise a threshold of 0 would be met with none of the symbols in view.
        if (cells->empty())
            continue;
        const auto reels = common(available, triggers);
        const int count =
            rule->isLimitedToPaylines() ? countOnLines(rule, cells, reels) : countOnReels(rule, cells, reels);
        // Such a rule ignores its own threshold and wants as many symbols as there are triggers: 3
        // for triggers 0, 1 and 2.
        const bool needsAll = rule->isSequentialOnly() && rule->isAnticipationThresholdDependsOnTriggeredByReels();
        if (count >= (needsAll ? static_cast<int>(triggers.size()) : rule->getAnticipationThreshold()))
            return true;
    }
    return false;
}

// Looks symbols up in two ways, by the pay rule's icon name and by the dictionary from icon names
// to rules, since several icons may share one rule.
Pairs* Scene::getCoordinatesOfPayRules(const Array* payRules) const {
    auto* cells = Pairs::create(getReelsCount(), getVisibleRowsCount());
    for (const auto* rule : payRules->all<String>())
        cells->uniteWith(getCoordinates(getIconNameByPayRule(rule)));
    for (const auto& [name, number, hasNumber, rule, hash] : *getIconNameToPayRuleDictionary())
        if (payRules->containsObject(rule)) {
            const String icon(name);
            cells->uniteWith(getCoordinates(&icon));
        }
    return cells;
}

// Adds up the cells on these reels. With 1, 0 and 2 of them on three reels the result is 3, but 0
// for a sequential rule, which a single empty reel spoils.
int Scene::countOnReels(const AnticipationPayrule* rule, const Pairs* cells, const std::vector<int>& reels) const {
    int count = 0;
    for (const int reel : reels) {
        if (reel < 0 || reel >= getReelsCount())
            continue;
        const int here = cells->selectAllWhereFirstIs(reel)->count();
        if (here == 0 && rule->isSequentialOnly())
            return 0;
        count += here;
    }
    return count;
}

// The best count on one line, not a sum over the lines. Without an active callback no line is bet
// on, and the result is 0.
int Scene::countOnLines(const AnticipationPayrule* rule, const Pairs* cells, const std::vector<int>& reels) const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    const int lines = std::min(spin ? spin->getBetLines() : 0, getLinesCount());
    int most = 0;
    auto* line = WinningLine::create();
    // Line numbers start at 1, so the last one is included.
    for (int number = 1; number <= lines; ++number) {
        line->setLineIndex(number);
        const auto* places = getCoordinates(line);
        int count = 0;
        for (int index = 0; places && index < places->count(); ++index) {
            // A reel outside the list is passed over and doesn't break a sequence.
            if (std::find(reels.begin(), reels.end(), places->at(index).first) == reels.end())
                continue;
            // A miss ends the line for a sequential rule but keeps what came before: hit, miss,
            // hit counts 1, and 2 for other rules.
            if (cells->contains(places->at(index)))
                ++count;
            else if (rule->isSequentialOnly())
                break;
        }
        if (most < count) {
            engine::log("ka < kr : %d < %d ; line %d", most, count, number);
            most = count;
        }
    }
    return most;
}
