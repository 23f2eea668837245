/*
 * Lets the player pick among the scatter symbols of a spin, for free rounds and for a multiplier,
 * and then reveals the other offers too. The scatter's status drives it: goOn() reads it and
 * offers the cells as menu items, while pick() shows the numbers, writes the next status and
 * schedules goOn() again. What is won comes from the spin, whichever cell is picked. begin() has
 * to come first, since it sets the callbacks that goOn() uses.
 */
#include "Classes/Games/Shared/ScatterPick.h"

#include "Classes/Games/Shared/ScatterStages.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Controls/Menu.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::Sequence;
using engine::String;

ScatterPick* ScatterPick::create(SlotMachineBasedGameSceneLayer* scene, const Look& look) {
    constexpr int aboveTheFrames = 18;
    auto* layer = engine::autoreleased(new ScatterPick);
    if (!layer->init())
        return nullptr;
    layer->scene = scene;
    layer->look = look;
    layer->setPosition(scene->getSlotMachinePosition());
    layer->setContentSize(scene->getSlotMachineSize());
    scene->getGameLayer()->addChild(layer, aboveTheFrames);
    return layer;
}

::Scatter* ScatterPick::getScatter() const {
    const auto* spin = scene->getGameplayEngine()->getActiveCallback();
    return spin ? spin->getScatter() : nullptr;
}

void ScatterPick::begin(std::function<void(int)> newStageChanged, std::function<void()> newEnded) {
    // Both are stored before goOn(), which calls them at once when there is nothing to pick.
    stageChanged = std::move(newStageChanged);
    ended = std::move(newEnded);
    goOn();
}

/// To the next step, or the end.
void ScatterPick::goOn(float) {
    removeAllChildren();
    scene->getIconLayer()->removeAllChildren();
    const auto* scatter = getScatter();
    const int stage = scatter ? scatter->getScatterStatus() : Done;
    const bool isDue = (stage == Rounds && scatter->getRoundsAmountValues()) || stage == Multiplier;
    if (isDue && scene->getCoordinates(LotteryKind::Scatter)->hasElements()) {
        stageChanged(stage);
        return offer();
    }
    stageChanged(Done);
    // Emptied before the call, so the end is told once and the callback can itself call begin()
    // again.
    if (const auto tell = std::exchange(ended, nullptr))
        tell();
}

void ScatterPick::offer() {
    scene->stopAllAnimations();
    auto* menu = engine::Menu::create();
    menu->setContentSize(getContentSize());
    menu->setPosition(0, 0);
    addChild(menu);
    // The tag is the cell's place in the coordinates, from 0; pick() walks the same list and
    // compares with it.
    int number = 0;
    for (const auto& [reel, row] : *scene->getCoordinates(LotteryKind::Scatter)) {
        const auto* name = scene->getLotteryFromTheLastLotteriesReceived(reel, row)->getName();
        auto* item = engine::SpriteMenuItem::create(scene->getIcon(name), scene->getIcon(name));
        item->setTarget(this, &ScatterPick::pick);
        item->setTag(number++);
        item->setPosition(scene->getIconPosition(reel, row));
        menu->addChild(item);
        addArrow(item, row);
    }
    isOpen = true;
}

void ScatterPick::addArrow(const Node* item, int row) {
    constexpr float height = 15, seconds = 0.25f;
    // Rows count from the bottom: of 3 visible rows, row 2 is the top one.
    const bool isAtTop = row + 1 == scene->getVisibleRowsCount();
    auto* arrow = scene->getResourceProvider()->createSprite(look.arrow ? look.arrow : "");
    arrow->setSizeScaled(look.arrowSize);
    arrow->setAnchorPoint(look.arrowAnchor);
    const float lift = isAtTop ? look.arrowLiftAtTop : look.arrowLift;
    arrow->setPosition(item->getPositionX(), item->getPositionY() + lift * scene->getIconSize().height);
    arrow->runAction(engine::Repeat::create(
        Sequence::create({engine::MoveBy::create(seconds, {0, height}), engine::MoveBy::create(seconds, {0, -height})}),
        engine::Repeat::forever));
    addChild(arrow, 1);
}

void ScatterPick::pick(engine::Object* sender) {
    constexpr float secondsUntilOthers = 1.9f, secondsSeen = 1.8f;
    const auto* item = engine::cast<Node>(sender);
    auto* scatter = getScatter();
    // isOpen is tested last, so a call without item or scatter leaves the offer open, while a
    // second tap finds it closed.
    if (!item || !scatter || !std::exchange(isOpen, false))
        return;
    // Read now, because removeAllChildren() below takes the menu and its items away.
    const int picked = item->getTag();
    const bool isRounds = scatter->getScatterStatus() == Rounds;
    const int won = isRounds ? scene->getGameplayEngine()->getActiveCallback()->getScatterFreeGames()
                             : scatter->getRoundChosenMultiplier();
    const auto others =
        getOtherOffers(isRounds ? scatter->getRoundsAmountValues() : scatter->getRoundMultiplierValues(), won);
    const auto* multipliers = scatter->getRoundMultiplierValues();
    // This is what goOn() reads next: rounds lead to the multiplier if it has values, and
    // otherwise the picking ends.
    scatter->setScatterStatus(isRounds && multipliers && !multipliers->isEmpty() ? Multiplier : Done);
    scene->playSound(look.picked);

    const char* format = isRounds ? "%d" : "x%d";
    const auto* cells = scene->getCoordinates(LotteryKind::Scatter);
    // Moves on only when a cell takes an offer. With 3 cells, cell 1 picked and the others 5 and
    // 20, cell 0 shows 5 and cell 2 shows 20. Cells beyond the offers get no number.
    std::size_t next = 0;
    removeAllChildren();
    for (int number = 0; number < cells->count(); ++number)
        if (number == picked)
            showNumber(cells->at(number), engine::formatText(format, won), 0);
        else if (next < others.size())
            showNumber(cells->at(number), engine::formatText(format, others[next++]), secondsUntilOthers);
    // goOn() clears the numbers, so it has to wait for the last ones: 1.8 seconds for a single
    // cell, 1.9 + 1.8 = 3.7 when others follow.
    scheduleOnce(&ScatterPick::goOn, secondsSeen + (cells->count() > 1 ? secondsUntilOthers : 0));
}

void ScatterPick::showNumber(Pairs::Pair cell, const std::string& text, float delay) {
    const engine::Point place = scene->getIconPosition(cell.first, cell.second);
    // A delay of 0 marks the picked cell, which alone gets an animation, if the scene creates one.
    if (Node* animation = delay == 0 ? scene->createScatterAnimation() : nullptr) {
        animation->setPosition(place);
        scene->getIconLayer()->addChild(animation);
    }
    auto* label = engine::Label::createWithFontDefinition(text.c_str(), look.number);
    label->setAnchorPoint(0.5f, 0.5f);
    label->setPosition(place);
    label->setOpacity(0);
    // After the delay a number is seen for 0.3 + 1 + 0.5 = 1.8 seconds, which secondsSeen in
    // pick() has to match.
    label->runAction(Sequence::create({engine::DelayTime::create(delay), engine::FadeIn::create(0.3f),
                                       engine::DelayTime::create(1), engine::FadeOut::create(0.5f)}));
    addChild(label, 2);
}
