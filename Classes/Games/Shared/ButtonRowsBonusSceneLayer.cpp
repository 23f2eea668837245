/*
 * Runs a bonus game whose buttons all lie in one menu, a row for each step. A button's tag holds
 * both its step and its option, and the methods here translate between tags, buttons and
 * lotteries. A touch swaps the server's choice into the touched place, shows it and lets the base
 * class finish the step; onBonusStepActivated() then opens the next row for picking.
 */
#include "Classes/Games/Shared/ButtonRowsBonusSceneLayer.h"

using engine::SpriteMenuItem;
using Scene = ButtonRowsBonusSceneLayer;

// A tag is 500 + 20 * step + option: option 3 of step 2 has 543. Back again, 43 / 20 gives step 2
// and 43 % 20 gives option 3. The tags in the game's layout have to follow this.
static constexpr int menuTag = 1, firstButtonTag = 500, buttonsInRow = 20;

static int optionsCount(const BonusStep* step) {
    return step && step->getOptions() ? static_cast<int>(step->getOptions()->count()) : 0;
}

// ---- The buttons

std::vector<SpriteMenuItem*> Scene::getAllButtons() const {
    const auto* menu = getGameLayer() ? getGameLayer()->getChildByTag(menuTag) : nullptr;
    return menu ? menu->getChildren()->all<SpriteMenuItem>() : std::vector<SpriteMenuItem*>();
}

SpriteMenuItem* Scene::getButton(int option, int step) const {
    // Without the check on the range, option -1 of step 1 would give tag 519, which belongs to
    // option 19 of step 0.
    const bool isPlace = option >= 0 && option < buttonsInRow && step >= 0;
    return isPlace && getGameLayer() ? engine::cast<SpriteMenuItem>(NodeUtils::getChildByTagPath(
                                           getGameLayer(), menuTag, firstButtonTag + buttonsInRow * step + option, -1))
                                     : nullptr;
}

SpriteMenuItem* Scene::getButton(const GameLottery* option) const {
    return getButton(getOptionIndex(getBonusStep(), option), getStepIndex(getBonusStep()));
}

std::vector<SpriteMenuItem*> Scene::getButtonsOfStep() const {
    std::vector<SpriteMenuItem*> buttons;
    for (int option = 0; option < optionsCount(getBonusStep()); ++option)
        if (auto* button = getButton(option, getStepIndex(getBonusStep())))
            buttons.push_back(button);
    return buttons;
}

GameLottery* Scene::getLottery(const engine::Node* button) const {
    const int place = button->getTag() - firstButtonTag;
    const auto* step = place >= 0 ? getStep(place / buttonsInRow) : nullptr;
    return step && step->getOptions()
               ? step->getOptions()->at<GameLottery>(static_cast<std::size_t>(place % buttonsInRow))
               : nullptr;
}

void Scene::enableButtons() {
    for (auto* button : getButtonsOfStep())
        button->setEnabled(true);
}

// ---- The course of the game

void Scene::initClickListeners() {
    SimpleBaseSelectionBonusSceneLayer::initClickListeners();
    for (auto* button : getAllButtons()) {
        button->setTarget(this, &Scene::buttonClicked);
        button->setChecksTransparency(true);
        // All rows begin disabled. enableButtons() later opens only the row of the step that is
        // played.
        button->setEnabled(false);
    }
}

void Scene::initCurrentBonusStep() {
    SimpleBaseSelectionBonusSceneLayer::initCurrentBonusStep();
    for (auto* button : getAllButtons()) {
        const int place = button->getTag() - firstButtonTag;
        const auto* step = getStep(place / buttonsInRow);
        // A row of 20 places with 5 options shows places 0 to 4. Rows of steps that are missing or
        // already decided are hidden altogether.
        button->setVisible(step && !step->getSelected() && place % buttonsInRow < optionsCount(step));
    }
}

void Scene::buttonClicked(engine::Object* object) {
    auto* picked = engine::cast<SpriteMenuItem>(object);
    // The flag is set last, so a touch that is refused doesn't block the next one. Once set, it
    // holds off further touches until onBonusStepActivated().
    if (!picked || refusesPicks() || std::exchange(isPicking, true))
        return;
    // This has to come before the pick is shown: if the server has marked option 4 and the player
    // touches 1, the two change places, and getLottery(picked) then answers the marked one.
    swapLotteries(getBonusStep()->getOptions(), getLottery(picked), searchSelectedByServerGameLottery(getBonusStep()));
    handleSelection(picked);
    showPick(picked);
    handleAnimatingResultComplete(getWinLabelDelay());
}

void Scene::onBonusStepActivated() {
    enableButtons();
    isPicking = false;
}
