/*
 * Runs a slot scene in which reels can stand still during respins, by joining the RespinSeries and
 * FrozenReels parts. The FreezeReels action works out the reels from the respin parameters;
 * UnfreezeReels hides the title and lets the reels go. In between, the frozen reels and the
 * trigger's pay rule help decide which reels go crazy and how symbols are counted as the reels
 * stop.
 */
#include "Classes/Games/Shared/RespinsSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/RespinParameters.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Text/Label.h"

using engine::Array;
using engine::Node;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = RespinsSceneLayer;

// The scene hands itself to RespinSeries as its Game while it is still being built, so the part
// may keep the reference but not call it yet.
Scene::RespinsSceneLayer() : respins(addPart<RespinSeries>(*this)), frozenReels(addPart<FrozenReels>()) {}

bool Scene::init(GameController* controller) {
    if (!Base::init(controller))
        return false;
    fixNumOfCards();
    return true;
}

// ---- The series

bool Scene::addsUpWinsOfMatrixStates() const {
    const auto* parameters = getRespinParameters();
    const String fourInARow("4InARow");
    // False if the trigger is the scatter icon or the stats name is "4InARow"; true without
    // parameters.
    return !parameters ||
           !(getScatterIconName()->isEqual(parameters->getTriggerIcon()) || fourInARow.isEqual(respins.getStatsName()));
}

Scene::RoundActions Scene::getRoundActions() {
    auto actions = Base::getRoundActions();
    actions["FreezeReels"] = timed("FreezeReels", [this] { freezeReels(); });
    actions["UnfreezeReels"] = timed("UnfreezeReels", [this] {
        respins.hideRespinTitle();
        frozenReels.unfreezeReels();
    });
    return actions;
}

// ---- Reels that stand still

void Scene::freezeReels() {
    const auto* parameters = getRespinParameters();
    if (!parameters)
        return;
    // A winning sequence goes before the icons and is cut to the number of reels: 7 on 5 reels is
    // taken as 5.
    if (parameters->getWinningSequence() >= 1)
        return frozenReels.freezeReels(
            getNonNegativeIntegralSequence(std::min(parameters->getWinningSequence(), getReelsCount())));
    std::vector<int> reels;
    const auto add = [&](const String* symbol) {
        for (const auto& [reel, row] : *getCoordinates(symbol))
            reels.push_back(reel);
    };
    // A list of winning icons takes the trigger's place, even an empty one. Each cell adds its
    // reel, so two cells on reel 1 put 1 in twice.
    if (const auto* payRules = parameters->getWinningIcons())
        for (const auto* payRule : payRules->all<String>())
            add(getIconNameByPayRule(payRule));
    else
        add(parameters->getTriggerIcon());
    frozenReels.freezeReels(reels);
}

// ---- More free rounds

void Scene::handleScatterInScatter() {
    const char* key =
        getConfiguration()->getCString("", "Game", "Popup", "ScatterInScatter", "FreeRoundsCountLabelLocalizationKey");
    const std::string text = locator()->getLocalizer()->format(key, getScatterRoundsInScatterPopupRoundsCount());
    // The popup of the respin message serves here too; without a text its label keeps the last
    // one.
    if (!text.empty() && respins.getMessageRespinLabel())
        respins.getMessageRespinLabel()->setString(text);
    CCBUtils::runTimeline(respins.getMessageRespinCCB(), "Wild Respin Message");
    playSound(getSound_ScatterInScatter());
    didHandleScatterInScatter();
}

// ---- Reels that go crazy

Array* Scene::getGoingCrazyActivatingPayRules() const {
    auto* payRules = Base::getGoingCrazyActivatingPayRules();
    auto* trigger = respins.getTriggerPayRule();
    // The trigger is added only after matrix state 0 and only if missing. It goes into a new
    // array, so the one from Base isn't changed.
    if (!trigger || getCurrentMatrixStateIndex() == 0 || (payRules && payRules->containsObject(trigger)))
        return payRules;
    auto* all = Array::create({trigger});
    all->addObjectsFromArray(payRules);
    return all;
}

bool Scene::shouldIgnoreGoingCrazyActivatingPayRule(const String* payRule, int reel) const {
    const String wild("WildCard");
    // Reels count from 0, so the wild card is ignored on the first and the fifth.
    return frozenReels.isFrozen(reel) || (wild.isEqual(payRule) && (reel == 0 || reel == 4));
}

int Scene::getCountOfSymbolsRequiredToGoCrazy(const String* payRule) const {
    if (!payRule)
        return getReelsCount();
    // In a respin the trigger needs no symbols in place beforehand, under the same condition that
    // adds it to the activating pay rules.
    return getCurrentMatrixStateIndex() != 0 && payRule->isEqual(respins.getTriggerPayRule())
               ? 0
               : Base::getCountOfSymbolsRequiredToGoCrazy(payRule);
}

int Scene::getCountOfSymbolsPresentBeforeReelStop(const String* name, int reel) const {
    int count = 0;
    // Cells to the left count, and so do those on frozen reels further right, which already stand.
    // With the symbol on reels 0, 2 and 4 and reel 4 frozen, the count for reel 2 is 2.
    if (!StringUtils::isStringEmpty(name))
        for (const auto& [symbolsReel, row] : *getCoordinates(name))
            count += symbolsReel < reel || frozenReels.isFrozen(symbolsReel);
    return count;
}

float Scene::getReelStoppingGapInNonStoppingMode(Machine* machine, int reel) const {
    if (reel == 0 || !isGoingCrazyModeEnabled())
        return Base::getReelStoppingGapInNonStoppingMode(machine, reel);
    // A reel that won't go crazy takes the gap of the class named here, going past the version in
    // Base.
    return willReelGoCrazy(reel) ? getGoingCrazyReelStoppingGap()
                                 : SlotMachineBasedGameSceneLayer::getReelStoppingGapInNonStoppingMode(machine, reel);
}

void Scene::slotMachineReelWillStartBouncing(::SlotMachineLayer* machine, int reel) {
    Base::slotMachineReelWillStartBouncing(machine, reel);
    // The last reel is tested first, so willReelGoCrazy isn't asked about one that doesn't exist:
    // of 5 reels, 4 + 1 == 5.
    if (reel + 1 == getReelsCount() || !willReelGoCrazy(reel + 1))
        stopGoingCrazyAnimation();
}

// ---- The win

engine::Sprite* Scene::getIconBackgroundAnimationSprite(const Pairs*) {
    constexpr unsigned forever = -2;
    return makeAnimationWithString(getIconBackgroundAnimationData(), getIconSize(), getAnimatedIconSize(), forever);
}

Node* Scene::getWinningLineWinValueAnimationContainerNode(const WinningLine* line) {
    constexpr int middle = 2;
    const auto* cells = line ? getCoordinates(line) : nullptr;
    if (!cells || cells->count() <= middle)
        return nullptr;
    // The value stands on reel 2, in the row of the line's third cell, so the cell at index 2 has
    // to be the one on that reel.
    return createWinValueNode(line, getIconPosition(middle, cells->at(middle).second),
                              {.fontName = "Myriad Pro.ttf",
                               .fontSize = 35,
                               .fillColor = {255, 255, 255},
                               .stroke = {.enabled = true, .outer = false, .color = {241, 85, 0}, .size = 1}});
}
