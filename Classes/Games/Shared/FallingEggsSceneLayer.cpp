/*
 * Drives a board of falling eggs through the phases of a round. While the result is pending, eggs
 * drop without end; stopping the round lets the last ones land, and the board's callback then
 * moves the round on. Later steps drop eggs only into cleared cells, after which the same callback
 * shows the step. The current step index ties this together, since the symbols and the choice of
 * stripes are read from it.
 */
#include "Classes/Games/Shared/FallingEggsSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Rounds/PlayLotteryStep.h"
#include "Classes/Utils/Device/DeviceTypeRulePolicy.h"
#include "Engine/Base/Random.h"

using engine::String;
using Scene = FallingEggsSceneLayer;

// ---- Symbols

bool Scene::isBird(const String* alias, std::size_t place) const {
    return alias && alias->getText() == birds[place].alias;
}

bool Scene::shouldCellEggBeGolden(const String* alias) const {
    return isCellWildCard(alias) || isCellBonus(alias) || isCellScatter(alias);
}

// The result points into the table given to the constructor, which is only referred to, so the
// table must outlive the scene.
const Scene::BirdInfo* Scene::getBirdInfoByAlias(const String* alias) const {
    const auto* found = std::find_if(birds.begin(), birds.end(),
                                     [&](const BirdInfo& bird) { return alias && alias->getText() == bird.alias; });
    return found == birds.end() ? nullptr : found;
}

engine::Array* Scene::getSupportedItems() const {
    auto* names = engine::Array::create();
    for (const auto& bird : birds)
        names->addObject(String::create(bird.alias));
    return names;
}

String* Scene::getAlias(int stripe) const {
    const auto* cell = hasSteps() ? getCell(stripe, currentStep) : nullptr;
    return cell ? cell->getName() : nullptr;
}

String* Scene::getMatchType() const {
    return hasSteps() ? getStep(currentStep)->getMatchType() : nullptr;
}

// ---- The board

void Scene::addBoard(int lowerLeftTag, int upperRightTag, int order) {
    const auto* lowerLeft = getLayerGame()->getChildByTag(lowerLeftTag);
    const auto* upperRight = getLayerGame()->getChildByTag(upperRightTag);
    if (!lowerLeft || !upperRight)
        return;
    // The two nodes mark opposite corners: (100, 50) and (900, 450) make a board of 800 by 400.
    const engine::Point size = upperRight->getPosition() - lowerLeft->getPosition();
    board = FallingItemsBoardLayer::create(getCellsCount());
    board->setDataSource(this);
    board->setDelegate(this);
    board->setContentSize(size.x, size.y);
    board->setPosition(lowerLeft->getPosition());
    getLayerGame()->addChild(board, order, order);
}

float Scene::getItemScale() {
    return locator()->getDeviceTypeRulePolicy()->getPPI() == PPI::Standard ? 2 : 1;
}

bool Scene::isGoldenByChance() {
    return engine::arc4random() % 8 == 0;
}

/// Later steps bring new eggs only where the step before has cleared its cell.
bool Scene::fallingItemsBoardShouldDropItem(int stripe, bool isStatic) {
    // Eggs that only fall past are always allowed; the rest of the rule is for those that stay. If
    // step 0 has cleared only stripe 2, step 1 drops an egg there and nowhere else.
    if (!isStatic)
        return true;
    const int step = getCurrentStepIndex();
    const auto* before = step > 0 ? getCell(stripe, step - 1) : nullptr;
    return getAlias(stripe) && (step == 0 || (before && before->getToDelete()));
}

float Scene::fallingItemsBoardGetItemFallingSpeed(int, bool) {
    constexpr float fastPlay = 1.5f, phoneHeight = 640;  // of a layout; that of a tablet may have twice the points
    // A speed of 8 becomes 8 * 1280 / 640 = 16 on a layout 1280 high, and 24 with fast play.
    const float speed = phoneSpeed * getLayoutSize().height / phoneHeight;
    return getGameplayEngine()->isFastplayEnabled() ? speed * fastPlay : speed;
}

/// In a zigzag.
float Scene::fallingItemsBoardGetItemLandingHeight(int stripe) {
    return getLayoutSize().height * (stripe % 2 == 0 ? 0.05f : 0.15f);
}

// Called for two kinds of landing: in the steps it follows dropOnce(), otherwise it ends the
// pending phase.
void Scene::fallingItemsBoardAllStaticItemsFellDown(FallingItemsBoardLayer*) {
    if (getStepState() == StepState::ShowingSteps)
        showStep();
    else
        didShowRoundPendingAnimation();
}

// ---- A round

void Scene::showRoundPendingAnimation() {
    constexpr float secondsBetweenEggs = 1;
    // Comes before the dropping, as the board asks for symbols of the current step; an index left
    // from the last round would choose the wrong ones.
    setCurrentStepIndex(0);
    if (board)
        board->startDropping(secondsBetweenEggs);
}

void Scene::stopRoundAnimation() {
    CellStepBasedGameSceneLayer::stopRoundAnimation();
    // If no egg is going to land, no callback would come, so the pending phase is ended here.
    if (!board || !board->stopDropping())
        didShowRoundPendingAnimation();
}

void Scene::showRoundStepAnimation() {
    // The eggs of step 0 have landed at the end of the pending phase, so only later steps need a
    // drop. Without a board the step is shown directly.
    if (getCurrentStepIndex() == 0 || !board)
        showStep();
    else
        board->dropOnce();
}

void Scene::giveUpRound() {
    if (board)
        board->clear();
    CellStepBasedGameSceneLayer::giveUpRound();
}
