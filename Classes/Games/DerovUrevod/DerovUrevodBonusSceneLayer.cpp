/*
 * Plays what happens to the presents of a bonus step. A touched present with a prize shows its
 * value on a rising, fading label and then flies to the car, while a touched one that ends the
 * game runs its own timeline; the untouched ones open according to what was picked. The delays of
 * sound, label and flight are tuned to one another, and the label is put back at the end of the
 * flight so that it can be used again.
 */
#include "Classes/Games/DerovUrevod/DerovUrevodBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Text/Label.h"

using engine::Label;
using engine::Node;
using engine::String;
using Base = LevelButtonsBonusSceneLayer;
using Scene = DerovUrevodBonusSceneLayer;

// ---- Presents

Node* Scene::getItemsContainer() const {
    return getGameLayer() ? getGameLayer()->getChildByTag(1) : nullptr;
}

// A multiplier is written as an amount after "$ ", anything else as the localized text for the end
// of the game.
String* Scene::getRewardText(const GameLottery* option) const {
    return option->isMultiplier() ? String::createWithFormat(
                                        "$ %s", StringUtils::formatRewardValue(option->getRewardValue())->getCString())
                                  : locator()->getLocalizer()->getString("derovurevod_bonus_itemLabelFormat_gameOver");
}

float Scene::animateItem(int item, const GameLottery*, bool isTouched) {
    constexpr float untilFlight = 1.2f;
    Node* node = getItems()[static_cast<std::size_t>(item)];
    if (!isTouched) {
        // The timeline follows the player's pick, not the content of this present.
        CCBUtils::runTimeline(node, hasSelectedMultiplier() ? "Unselect Timeline" : "UnselectGameover Timeline");
        return 0;
    }
    playOwnSound(hasSelectedMultiplier() ? "ItemWin" : "ItemLost");
    // The sound starts 0.1 seconds before the present takes off at 1.3.
    playOwnSound("FlySnd", untilFlight);
    Label* label = getRewardValueLabel(item);
    if (!hasSelectedMultiplier()) {
        CCBUtils::runTimeline(node, "SelectGameover Timeline");
    } else if (label) {
        showPrize(label);
        takeToCar(getButtonOfLevel(item), label);
    }
    return 0;
}

void Scene::showPrize(Label* label) const {
    // The actions run side by side: the label is full size after 0.2 seconds, up at 1.3 and gone
    // at 1.5. Easing the fade in keeps the value readable at first.
    constexpr float growth = 0.2f, fade = 1.5f, fadingRate = 2, rise = 1.3f, height = 70;
    label->setScale(0);
    label->getParent()->setVisible(true);
    label->runAction(engine::ScaleTo::create(growth, 1));
    label->runAction(engine::Ease::create(engine::FadeOut::create(fade), engine::easing::in, fadingRate));
    label->runAction(engine::MoveTo::create(rise, {0, height}));
}

void Scene::takeToCar(Node* present, Label* label) const {
    constexpr int carTag = 555;
    constexpr float untilFlight = 1.3f, flight = 0.3f;
    const Node* car = getGameLayer()->getChildByTag(carTag);
    if (!present || !car)
        return;
    // A move works in the coordinates of the node's own parent, and car and present may have
    // different ones, so the car's place goes through world space.
    const auto target =
        present->getParent()->convertToNodeSpace(car->getParent()->convertToWorldSpace(car->getPosition()));
    present->runDelayedAction(
        engine::Sequence::create({engine::MoveTo::create(flight, target), engine::SetVisible::create(false),
                                  engine::CallClosure::create([label = WeakPointer(label)] {
                                      // This runs 1.6 seconds after the touch, when the label may
                                      // no longer exist; hence the weak pointer.
                                      if (!label)
                                          return;
                                      // The actions are stopped before the values are reset, so
                                      // that none can overwrite them. By now the fade of 1.5
                                      // seconds is over, and a scale of 0 keeps the label unseen
                                      // although its opacity is back to full.
                                      label->stopAllActions();
                                      label->setScale(0);
                                      label->setPosition(0, 0);
                                      label->setOpacity(255);
                                  })}),
        untilFlight);
}

// ---- Levels

void Scene::setValueForLevelLabel() {
    // The step's index ends the key: index 2 asks for "derovurevod_Bonus_Game_Motivation_Step2".
    // Two labels get the same text.
    const std::string key = "derovurevod_Bonus_Game_Motivation_Step" + std::to_string(getStepIndex(getBonusStep()));
    for (const int tag : {1000, 1001})
        setText(findLabel(getGameLayer(), tag), locator()->getLocalizer()->getString(key.c_str()));
}

void Scene::startGameplay() {
    playOwnSound("Start");
    Base::startGameplay();
}

void Scene::onBonusStepActivated() {
    Base::onBonusStepActivated();
    // The presents appear anew with every step, after the base has activated it.
    for (Node* item : getItems())
        CCBUtils::runTimeline(item, "Apeare Timeline");
}

void Scene::onCongratulationScreenShown() {
    constexpr float countingSeconds = 5;
    Base::onCongratulationScreenShown();
    playSoundEffect("derovurevod_music_Bonus_EndPop.mp3");
    countSummaryUp(countingSeconds);
}
