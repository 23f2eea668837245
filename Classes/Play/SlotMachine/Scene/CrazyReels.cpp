/*
 * Decides which reels run on with suspense and puts looping animations over and behind them.
 * willReelGoCrazy() compares the symbols on the reels before with the number that the pay table
 * implies. startGoingCrazyAnimation() then fills the reel's entry in crazyReels, and the entry is
 * emptied when that reel starts to bounce or the whole effect is stopped. An empty entry means
 * that the reel has no effect, and adding nodes relies on that.
 */
#include "Classes/Play/SlotMachine/ConfigurableSlotMachineBasedSceneLayer.h"

#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Base/Log.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Scene = ConfigurableSlotMachineBasedSceneLayer;

// ---- Which reels

int Scene::getCountOfSymbolsRequiredToGoCrazy(const String* payRule) const {
    // Starts at the number of reels, which stands if no pay table entry matches the rule.
    int required = getReelsCount();
    const auto* data = getGameplay()->getGameplayData();
    if (data && data->getPayTable())
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (payRule->isEqual(item->getName()) && item->getCount() <= required)
                required = item->getCount() - 1;
    // This is one less than the rule's smallest count, whatever the order of entries. With 5 reels
    // and entries for 5, 4 and 3, it goes 5, 4, 3, 2; with 3 first it is 2 at once and the others
    // no longer pass. The comparison needs "<=", because the value is already one below the last
    // entry taken.
    return required;
}

int Scene::getCountOfSymbolsPresentBeforeReelStop(const String* name, int reel) const {
    // For reel 3 this takes in reels 0 to 2. It counts places, so two symbols on one reel count as
    // two.
    return getCoordinates(name)->selectAllWhereFirstIsBetween(0, reel - 1)->count();
}

bool Scene::willReelGoCrazy(int reel) const {
    // The first reel has none before it to raise suspense. The upper bound matters because
    // slotMachineReelStopped() asks about the reel after the one that stopped, even after the
    // last.
    if (reel <= 0 || reel >= getReelsCount())
        return false;
    // Here the decision was made beforehand and lies in the stopping data; a reel without an entry
    // there isn't crazy.
    if (!isSlotMachineGeneralPurpose()) {
        const auto place = static_cast<std::size_t>(reel);
        return place < getReelsStoppingData().size() && getReelsStoppingData()[place].goesCrazy;
    }
    // One rule that is met suffices. A rule without an icon is logged and passed over, so that the
    // others still get their chance.
    for (const auto* rule : getGoingCrazyActivatingPayRules()->all<String>()) {
        if (shouldIgnoreGoingCrazyActivatingPayRule(rule, reel))
            continue;
        const auto* name = getIconNameByPayRule(rule);
        if (!name)
            engine::log("No Pay Table entries found for pay rule: '%s'", rule->getCString());
        else if (getCountOfSymbolsPresentBeforeReelStop(name, reel) >= getCountOfSymbolsRequiredToGoCrazy(rule))
            return true;
    }
    return false;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    return isGoingCrazyModeEnabled() ? getGoingCrazyReelStoppingGap() : getUsualReelStoppingGap(machine, reel);
}

// ---- The effect

void Scene::startGoingCrazyAnimation(int reel) {
    if (!goingCrazyAllowedOnMultipleReels())
        stopGoingCrazyAnimation();
    // With 5 reels and a start on reel 2, this covers reels 2, 3 and 4 if the effect starts on
    // multiple reels, otherwise reel 2 alone.
    const int last = goingCrazyStartsOnMultipleReels() ? getReelsCount() - 1 : reel;
    for (; reel <= last && reel < getReelsCount(); ++reel) {
        SlotMachineBasedGameSceneLayer::startGoingCrazyAnimation(reel);
        // A reel that still has its nodes keeps them, so a repeated start doesn't stack a second
        // effect.
        if (crazyReels[reel].empty())
            addCrazyEffect(reel);
        for (const auto& node : crazyReels[reel])
            node->setVisible(true);
    }
}

Sprite* Scene::makeReelAnimation(const String* descriptor, int reel) {
    const engine::Rect rect = getReelRect(reel);
    auto* animation = makeAnimationWithString(descriptor, rect.size, rect.size, ResourceProvider::repeatForever);
    animation->setPosition(rect.origin);
    return animation;
}

Node* Scene::createGoingCrazyForeground(int reel) {
    auto* foreground = makeReelAnimation(getGoingCrazyForegroundData(), reel);
    if (!goingCrazyShouldHaveMirror())
        return foreground;
    auto* mirrored = makeReelAnimation(getGoingCrazyForegroundData(), reel);
    // Scaling by a negative factor flips around the anchor. An anchor at x = 0 would throw the
    // copy to the left of the reel; moved to 1, the copy covers the same width as the original.
    mirrored->setAnchorPoint(1 - mirrored->getAnchorPoint().x, mirrored->getAnchorPoint().y);
    mirrored->setScaleX(-mirrored->getScaleX());
    auto* both = Node::create();
    both->setContentSize(getSlotMachineSize());
    both->addChild(foreground);
    both->addChild(mirrored);
    return both;
}

void Scene::addCrazyEffect(int reel) {
    auto& nodes = crazyReels[reel];
    Node* foreground = createGoingCrazyForeground(reel);
    getGoingCrazyForegroundLayer()->addChild(foreground);
    nodes.emplace_back(foreground);
    if (!goingCrazyShouldHaveBackground())
        return;
    const engine::Rect rect = getReelRect(reel);
    auto* background = makeReelAnimation(getGoingCrazyBackgroundData(), reel);
    // The anchor moves to the middle, so the position set by makeReelAnimation() has to be
    // replaced by the reel's centre.
    background->setAnchorPoint(0.5f, 0.5f);
    background->setPosition(rect.midX(), rect.midY());
    getGoingCrazyBackgroundLayer()->addChild(background);
    nodes.emplace_back(background);
}

void Scene::removeCrazyEffect(int reel) {
    for (const auto& node : crazyReels[reel])
        node->removeFromParent();
    crazyReels[reel].clear();
}

void Scene::stopGoingCrazyAnimation() {
    SlotMachineBasedGameSceneLayer::stopGoingCrazyAnimation();
    for (int reel = 0; reel < getReelsCount(); ++reel)
        removeCrazyEffect(reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    SlotMachineBasedGameSceneLayer::slotMachineReelWillStartBouncing(machine, reel);
    for (const auto& [name, sound] : getLandedSymbols())
        showLotteriesAppearedOnReelAndPlaySound(name, reel, sound);
    removeCrazyEffect(reel);
}

void Scene::slotMachineReelStopped(::SlotMachineLayer* machine, int reel) {
    // Read before the base class handles the stop, because the mode may change there. The sound
    // needs the mode both before and after, so it marks the passage from one crazy reel to the
    // next, not the start of the mode.
    const bool wasCrazy = isGoingCrazyModeEnabled();
    SlotMachineBasedGameSceneLayer::slotMachineReelStopped(machine, reel);
    if (wasCrazy && isSlotMachineGeneralPurpose() && isGoingCrazyModeEnabled() && willReelGoCrazy(reel + 1) &&
        !isStopping())
        playSound(getSoundGoingCrazy());
}
