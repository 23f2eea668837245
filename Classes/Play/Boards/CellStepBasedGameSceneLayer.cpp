/*
 * Plays a round whose result comes as a list of steps, shown one after another. The first step
 * waits for two events, the end of the pending animation and the arrival of the result, and
 * stepState together with pendingAnimationShown lets them come in either order. Each finished step
 * calls for the next until finishSteps closes the round. The queries on cells and wins go through
 * getStep, which gives null for a step that does not exist.
 */
#include "Classes/Play/Boards/CellStepBasedGameSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Engine/Base/Assertion.h"

using engine::Array;
using engine::String;
using Scene = CellStepBasedGameSceneLayer;

// ---- The GUI

/// What the names say beside the game's prefix.
static Array* describe(const Array* items, std::string_view prefix) {
    // Keeps the order of the items, so that both lists match by index. With the prefix "ab_",
    // "ab_star" becomes "star"; a name without the prefix stays whole.
    auto* descriptions = Array::create();
    for (const auto* item : items->all<String>()) {
        const std::string& name = item->getText();
        descriptions->addObject(String::create(name.starts_with(prefix) ? name.substr(prefix.size()) : name));
    }
    return descriptions;
}

void Scene::createGUI() {
    QuellarGameSceneLayer::createGUI();
    std::string cheats;
    // One number for each cell: three cells give "%d,%d,%d".
    for (int cell = 0; cell < getCellsCount(); ++cell)
        cheats += cell == 0 ? "%d" : ",%d";
    auto* items = getSupportedItems();
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(
        String::create(cheats), this, items, items ? describe(items, getGamePrefix()) : nullptr);
}

// ---- A round

void Scene::didStartNewRound() {
    QuellarGameSceneLayer::didStartNewRound();
    cleanGameField();
    // Both fields are reset before the animation starts, as it may report its end at once.
    stepState = StepState::Pending;
    pendingAnimationShown = false;
    showRoundPendingAnimation();
}

void Scene::stopRoundAnimation() {
    stepState = StepState::ResultReceived;
    QuellarGameSceneLayer::stopRoundAnimation();
    // If the pending animation ended before the result came, its report was passed over then and
    // is repeated here. Otherwise the steps wait for it.
    if (pendingAnimationShown)
        didShowRoundPendingAnimation();
}

// In the idle state a late report from the pending animation no longer starts any steps.
void Scene::giveUpRound() {
    stepState = StepState::Idle;
    QuellarGameSceneLayer::giveUpRound();
}

void Scene::didShowRoundPendingAnimation() {
    pendingAnimationShown = true;
    if (stepState != StepState::ResultReceived)
        return;
    stepState = StepState::ShowingSteps;
    setCurrentStepIndex(0);
    if (hasSteps())
        showRoundStepAnimation();
    else
        finishSteps();
}

void Scene::didShowRoundStepAnimation() {
    if (isLastStep())
        return finishSteps();
    setCurrentStepIndex(getCurrentStepIndex() + 1);
    showRoundStepAnimation();
}

void Scene::finishSteps() {
    // Idle is set first; set afterwards, it would overwrite the state of a round started from
    // within the call.
    stepState = StepState::Idle;
    didFinishStoppingRoundAnimation();
}

// ---- The result

const Array* Scene::getSteps() const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    return spin ? spin->getSteps() : nullptr;
}

// The value currentStep stands for the step now being shown. Any other value is an index from 0 to
// the count less one; outside that range the result is null.
PlayLotteryStep* Scene::getStep(int step) const {
    const int index = step == currentStep ? getCurrentStepIndex() : step;
    const auto* steps = getSteps();
    if (index < 0 || !steps || index >= static_cast<int>(steps->count()))
        return REPORT_ASSERTION("Invalid step index"), nullptr;
    return steps->at<PlayLotteryStep>(static_cast<std::size_t>(index));
}

GameLottery* Scene::getCell(int position, int step) const {
    const auto* found = getStep(step);
    const auto* cells = found ? found->getCells() : nullptr;
    return cells && position >= 0 ? cells->at<GameLottery>(static_cast<std::size_t>(position)) : nullptr;
}

bool Scene::isLastStep() const {
    // With three steps, index 2 is the last. Without any steps the answer is true.
    const int count = getSteps() ? static_cast<int>(getSteps()->count()) : 0;
    return getCurrentStepIndex() + 1 >= count;
}

// ---- Cells

bool Scene::isCellSpecial(int position, int step) const {
    const auto* cell = getCell(position, step);
    return cell && (isCellBonus(cell->getName()) || isCellScatter(cell->getName()) || isCellWildCard(cell->getName()));
}

bool Scene::isCellWinning(int position, int step) const {
    const auto* cell = getCell(position, step);
    if (!cell || !cell->getName())
        return false;
    // Bonus and scatter cells win by themselves. A wild card wins only in a step that has a match
    // type, other cells only if they are of that type.
    if (isCellBonus(cell->getName()) || isCellScatter(cell->getName()))
        return true;
    const auto* match = getStep(step)->getMatchType();
    return match && (isCellWildCard(cell->getName()) || match->isEqual(cell->getName()));
}

bool Scene::hasCellInStep(int step, Kind kind) const {
    const auto* found = getStep(step);
    if (!found || !found->getCells())
        return false;
    const auto cells = found->getCells()->all<GameLottery>();
    return std::any_of(cells.begin(), cells.end(), [&](const auto* cell) { return (this->*kind)(cell->getName()); });
}

bool Scene::hasBonusInStep(int step) const {
    return hasCellInStep(step, &Scene::isCellBonus);
}

bool Scene::hasScatterInStep(int step) const {
    return hasCellInStep(step, &Scene::isCellScatter);
}

// A wild card counts only if the step has a match type. The step can be used unchecked here,
// because finding a cell in it proves that it exists.
bool Scene::hasWildCardInStep(int step) const {
    return hasCellInStep(step, &Scene::isCellWildCard) && getStep(step)->getMatchType();
}

// ---- The win

double Scene::getStepActualWin(int step) const {
    const auto* found = getStep(step);
    return found ? found->getWinValue() : 0;
}

double Scene::getStepDisplayWin(int step) const {
    const auto* found = getStep(step);
    return found ? found->getMultiplier() : 0;
}

// How many times the actual win holds the displayed one: 50 and 10 give 5, and fractions are
// dropped. A displayed win of 0, as for an invalid step, gives 0 instead of a division by zero.
int Scene::getStepMultiplier(int step) const {
    const double prize = getStepDisplayWin(step);
    return prize == 0 ? 0 : static_cast<int>(getStepActualWin(step) / prize);
}
