/*
 * Runs a bonus round in which hens are picked, on top of the shared item pick scene. Each hen has
 * a button and a picture: animateItem puts the picture in place of the button, makes it jump and
 * reveals the egg with its reward. The answer of isMegaWin decides both the egg and the sound.
 * When a step begins, renewChickens fades the old hens away and the buttons in, and enableAllItems
 * makes the hidden buttons visible again.
 */
#include "Classes/Games/VovuZoruva/VovuZoruvaBonusSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sprite;
using engine::String;
using Base = ItemPickBonusSceneLayer;
using Scene = VovuZoruvaBonusSceneLayer;

// ---- Pages

Node* Scene::getItemsContainer() const {
    return getGameLayer() ? getGameLayer()->getChildByTag(302) : nullptr;
}

engine::Label* Scene::getHUDLabel(int tag) const {
    constexpr int container = 300, label = 1;
    // The path leads from the game layer through node 300 and the given tag to child 1, so
    // getWinLabel, which passes 31, follows 300, 31, 1.
    return engine::cast<engine::Label>(NodeUtils::getChildByTagPath(getGameLayer(), container, tag, label));
}

void Scene::inflatePagesToLayers() {
    Base::inflatePagesToLayers();
    // The fades of animateSpritesInNode act on a sprite without going below it, so they count on
    // opacity cascading to its children.
    NodeUtils::enableCascadeOpacityInTree(getGameLayer(), true);
    LabelUtils::adjustChildLabelVisualQuality(getGameLayer(), true, true, false);
    hidePage(getGameLayer());
}

void Scene::initClickListeners() {
    Base::initClickListeners();
    for (auto* button : getAllItemButtons())
        if (auto* hen = engine::cast<engine::SpriteMenuItem>(button))
            hen->setChecksTransparency(true);
}

void Scene::onPrepareUIComplete() {
    assignLocalizedStringsToChildLabels();
    // At first the buttons alone stand for the hens; animateItem brings out a picture when its hen
    // is opened.
    for (int hen = 0; hen < getItemsCount(); ++hen)
        hidePage(getChicken(hen));
    getBackgroundMusicChannel()->play(String::create("vovuzoruva_music_Bonus.mp3"));
}

void Scene::onWelcomeScreenShown() {
    playSoundEffect("vovuzoruva_sfx_bonus_popup_Welcome.wav");
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 3;
    Base::onCongratulationScreenShown();
    getBackgroundMusicChannel()->stop();
    playSoundEffect("vovuzoruva_sfx_bonus_popup_Summary.wav");
    // The label counts from 0 to the whole win in 3 seconds, with constructWinAmountValue turning
    // the amounts into text.
    countUp(getCongratulationsWinLabel(), 0, calculateWinSum(), countingSeconds, this, &Scene::constructWinAmountValue);
}

String* Scene::constructWinCalculateDescriptionValue() {
    return describeMultipliers({.both = "vovuzoruva_bonus_congrats_calcDesc_scatterBonusMult",
                                .scatter = "vovuzoruva_bonus_congrats_calcDesc_scatterMult",
                                .bonus = "vovuzoruva_bonus_congrats_calcDesc_bonusMult",
                                .none = "vovuzoruva_bonus_congrats_calcDesc_regular"});
}

// ---- The hens

void Scene::enableAllItems(bool enabled) {
    Base::enableAllItems(enabled);
    // Enabling undoes the hiding done by animateItem. Disabling leaves visibility alone, so a
    // button that is still shown does not vanish while it is locked.
    for (auto* button : getAllItemButtons())
        if (enabled)
            button->setVisible(true);
}

// Opens a hen, be it the touched one or one of the others. Without an option she jumps and nothing
// is revealed. The result is 0 either way.
float Scene::animateItem(int hen, const GameLottery* option, bool isTouched) {
    // A negative index turns into a huge unsigned number in the cast, so this one comparison
    // guards both ends of the range.
    if (const auto buttons = getAllItemButtons(); static_cast<std::size_t>(hen) < buttons.size())
        buttons[static_cast<std::size_t>(hen)]->setVisible(false);
    showPage(getChicken(hen));
    CCBUtils::runTimeline(getChicken(hen), "jump");
    if (!option)
        return 0;
    if (isTouched) {
        animateLevelValue();
        playSoundEffect("vovuzoruva_sfx_bonus_Chicken_Choose.wav");
        // Game over needs its own test, since isMegaWin merely answers false for it and the
        // winning sound would play.
        playSoundEffect(option->isGameOver() ? "vovuzoruva_sfx_bonus_Chicken_GameOver.wav"
                        : isMegaWin(option)  ? "vovuzoruva_sfx_bonus_Chicken_BigWin.wav"
                                             : "vovuzoruva_sfx_bonus_Chicken_Winning.wav");
    }
    setEggVisible(hen, option);
    if (Node* sparkle = getRewardValueNode(hen) ? getRewardValueNode(hen)->getChildByTag(1) : nullptr)
        sparkle->setVisible(option->isMultiplier());
    return 0;
}

// True for an option that holds the highest multiplier of the step, ties included. With 2, 5, 5
// and a game over, most ends at 5 and both fives qualify.
bool Scene::isMegaWin(const GameLottery* option) const {
    if (option->isGameOver())
        return false;
    double most = 0;
    for (const auto* other : getBonusStep()->getOptions()->all<GameLottery>())
        if (other->isMultiplier())
            most = std::max(most, std::trunc(other->getRewardValue()));
    return option->getRewardValue() == most;
}

Node* Scene::getEggContainer(int hen) const {
    return getRickWithEgg(hen) ? getRickWithEgg(hen)->getChildByTag(1) : nullptr;
}

void Scene::setEggVisible(int hen, const GameLottery* option) {
    const Node* container = getEggContainer(hen);
    if (!container)
        return;
    showPage(getEggContainer(hen));
    const auto eggs = container->getChildren()->all<Sprite>();
    const std::size_t shown = isMegaWin(option) ? 1 : 0;
    // The position among the children picks the egg: 1 for a mega win, 0 otherwise. Setting all of
    // them also clears the egg left from an earlier level.
    for (std::size_t egg = 0; egg < eggs.size(); ++egg)
        eggs[egg]->setVisible(egg == shown);
}

String* Scene::getRewardTimeline(bool isTouched) const {
    return String::create(isTouched ? "show value for selected chicken" : "show value");
}

String* Scene::getRewardText(const GameLottery* option) const {
    return option->isMultiplier() ? String::createWithFormat(
                                        "X %s", StringUtils::formatRewardValue(option->getRewardValue())->getCString())
                                  : locator()->getLocalizer()->getString("vovuzoruva_bonus_gameOver");
}

// ---- The next level

void Scene::onBonusStepActivated() {
    constexpr float seconds = 0.8f;
    engine::log("%s __ %d", "activateNextStep", getStepIndex(getBonusStep()));
    renewChickens(seconds);
    Base::onBonusStepActivated();
}

/// All pictures below the node that are seen go and come again.
static void animateSpritesInNode(Node* node, float half) {
    if (!node || !node->isVisible())
        return;
    // A visible sprite fades as a whole; any other child is searched in turn, and a hidden one
    // ends its branch at once.
    for (Node* child : node->getChildren()->all<Node>())
        if (engine::cast<Sprite>(child) && child->isVisible())
            child->runAction(engine::Sequence::create({engine::FadeOut::create(half), engine::FadeIn::create(half)}));
        else
            animateSpritesInNode(child, half);
}

void Scene::renewChickens(float duration) {
    // With 0.8 seconds, the old hens take 0.4 to fade out and the buttons the next 0.4 to fade in.
    const float half = duration / 2;
    for (int hen = 0; hen < getItemsCount(); ++hen) {
        if (Node* picture = getChicken(hen) ? getChicken(hen)->getChildByTag(1) : nullptr)
            picture->runAction(engine::FadeOut::create(half));
        // The egg is put away before the walk below, which passes over nodes that are not visible.
        hidePage(getEggContainer(hen));
        animateSpritesInNode(getRickWithEgg(hen), half);
    }
    for (auto* button : getAllItemButtons()) {
        // The button turns clear at once but waits for the first half, so it does not cover the
        // picture that is still fading.
        button->setOpacity(0);
        button->runDelayedAction(engine::FadeIn::create(half), half);
    }
}
