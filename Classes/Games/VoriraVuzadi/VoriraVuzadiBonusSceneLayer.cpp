/*
 * Runs a pick bonus of up to five steps on pages whose nodes are found by tag. A step enters
 * through startGameplay or onBonusStepActivated; both end in activateBonusStep, which prepares the
 * door, the colours and the lights, slides the items in and then enables them. A pick comes back
 * through animateItem, which starts the door and treasure effects and, at the end of the game, the
 * shake and the rocks. The effects don't signal each other when they finish: they run on delays
 * counted from the same call, so a changed duration has to be carried through to the constants
 * that depend on it.
 */
#include "Classes/Games/VoriraVuzadi/VoriraVuzadiBonusSceneLayer.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Classes/Utils/Text/MathUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::AnchorPointTo;
using engine::DelayTime;
using engine::FadeTo;
using engine::Label;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::SetVisible;
using engine::Spawn;
using engine::Sprite;
using engine::String;
using Base = ItemPickBonusSceneLayer;
using Scene = VoriraVuzadiBonusSceneLayer;

namespace tags {
// On the game's page.
constexpr int treasureValue = 501, firstValue = 511, firstWonTreasure = 531;
// Behind it.
constexpr int firstTreasure = 521, door = 531, firstRing = 532, closedDoor = 535;
// In front of it.
constexpr int firstLight = 501, chambersLeft = 511, firstRock = 541, rocks = 16;
// On the congratulations page. The same number may stand for different nodes on different pages,
// as 501, 511 and 531 do above, so a lookup has to start from the right page.
constexpr int foundTreasures = 5204;
}  // namespace tags

// Also the length of the colour table and of the tag ranges: lights are 501 to 505, treasures 521
// to 525.
static constexpr int chambers = 5;
// Anchor points, not positions: a node slides by its own height while its position stays as laid
// out. With 1.5 its centre is one height below the position, with -0.5 one height above.
static constexpr Point inPlace{0.5f, 0.5f}, below{0.5f, 1.5f}, above{0.5f, -0.5f};

// ---- The pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(1, 2));
    setWelcomeLayer(addPage(0, 8));
    setCongratulationsLayer(addPage(4, 13));
    setGameLayer(addPage(2, 5));
    setAnimationLayer(addPage(3, 9));
    // Comes after the last addPage, so that the labels of all five pages are there.
    assignLocalizedStringsToChildLabels();
    NodeUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

// The items stay locked until the delayed closure in activateBonusStep enables them.
void Scene::onPrepareUIComplete() {
    enableAllItems(false);
}

// The two pages hidden here are shown again by onWelcomeScreenHidden, so both methods must name
// the same ones.
void Scene::onWelcomeScreenShown() {
    playSoundEffect("voriravuzadi_bonus_welcome.wav");
    hidePage(getAnimationLayer());
    hidePage(getGameLayer());
}

void Scene::onWelcomeScreenHidden() {
    showPage(getAnimationLayer());
    showPage(getGameLayer());
}

/// Of this visit and an earlier one.
int Scene::countTreasures() const {
    const int chamber = getStepIndex(getBonusStep());
    int found = 0;
    for (int step = 0; step < getStepsCount(); ++step) {
        // A step counts as played if it is recorded so, lies before the current one, or is the
        // current one with a pick made. In step 2 after two treasures and a pick without one,
        // steps 0 to 2 are played and the result is 2.
        const bool isPlayed = wasPlayed(getStep(step)) || step < chamber || (step == chamber && getSelectedLottery());
        // A recorded step knows its own selection; for the others it is searched for, and may be
        // null.
        const auto* option =
            wasPlayed(getStep(step)) ? getStep(step)->getSelected() : searchSelectedByServerGameLottery(getStep(step));
        found += isPlayed && option && option->isMultiplier();
    }
    return found;
}

void Scene::showCongratulationsPage() {
    const int found = countTreasures();
    // Exactly one treasure takes the singular text; 0 shares the other one with 2 and more.
    const auto* format =
        locator()->getLocalizer()->getString(found == 1 ? "voriravuzadi_bonus_congratulations_description_single"
                                                        : "voriravuzadi_bonus_congratulations_description_multiple");
    if (format)
        setText(findLabel(getCongratulationsLayer(), tags::foundTreasures),
                String::create(engine::formatText(format->getText(), found)));
    // Called last, so that the text is in place before the page is shown.
    Base::showCongratulationsPage();
}

void Scene::onCongratulationScreenShown() {
    Base::onCongratulationScreenShown();
    enableAllItems(false);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("voriravuzadi_bonus_summary.wav");
}

// ---- Chambers

void Scene::startGameplay() {
    const int chamber = getStepIndex(getBonusStep());
    // When a game is resumed, the slots of the chambers already passed are filled at once: in
    // chamber 2 these are tags 531 and 532. Getting past a chamber takes a treasure, so no further
    // check is needed.
    for (int before = 0; before < chamber; ++before)
        if (auto* won = getGameLayer()->getChildByTag(tags::firstWonTreasure + before))
            won->setVisible(true);
    showTotal();
    activateBonusStep(chamber);
    getBackgroundMusicChannel()->play("voriravuzadi_bonus_background.mp3");
}

// Unlike startGameplay it doesn't fill any slots, because showTreasure has done it for the chamber
// just won, at 4 + 1.5 = 5.5 seconds. That equals untilNextStep in the constructor.
void Scene::onBonusStepActivated() {
    showTotal();
    activateBonusStep(getStepIndex(getBonusStep()));
}

void Scene::activateBonusStep(int chamber) {
    // The door is shut after 1.7 seconds, before the items start to move at 2; they arrive at 2.5.
    constexpr float closing = 1.7f, untilDoorSound = 0.5f, untilItems = 2, moving = 0.5f;
    // In the first chamber no door has been opened yet.
    if (chamber > 0) {
        animateDoorClosing(closing);
        playSoundEffect("voriravuzadi_bonus_door_close.wav", untilDoorSound);
    }
    updateItemsTint(chamber);
    // The current chamber's light is on too: in chamber 2 lights 0 to 2 are visible, 3 and 4 are
    // not.
    for (int light = 0; light < chambers; ++light)
        if (auto* lamp = getAnimationLayer()->getChildByTag(tags::firstLight + light))
            lamp->setVisible(light <= chamber);
    // Counts the current chamber as well, so chamber 2 shows 3.
    setText(findLabel(getAnimationLayer(), tags::chambersLeft), String::createWithFormat("%d", chambers - chamber));
    for (Node* item : getItems()) {
        // A slide left over from the last pick would pull the same anchor point another way.
        item->stopAllActions();
        item->setAnchorPoint(below.x, below.y);
        item->runDelayedAction(AnchorPointTo::create(moving, inPlace), untilItems);
    }
    playSoundEffect("voriravuzadi_bonus_items_appear.wav", untilItems);
    // Touches are accepted from 2 + 0.5 = 2.5 seconds on, when the items have reached their
    // places.
    runDelayedAction(engine::CallClosure::create([this] { enableAllItems(true); }), untilItems + moving);
}

/// Each chamber has its own colour.
void Scene::updateItemsTint(int chamber) const {
    static constexpr const char* colors[] = {"yellow", "red", "magenta", "green", "blue"};
    // The clamp keeps the index inside the table, which needs one colour for each of the chambers.
    const char* color = colors[static_cast<std::size_t>(std::clamp(chamber, 0, chambers - 1))];
    auto* pictures = locator()->getResourceProvider();
    int number = 0;
    for (auto* button : getAllItemButtons()) {
        // The cast isn't checked: each menu item in the container has to be a SpriteMenuItem. The
        // picture's number follows the order of the container's children.
        auto* item = static_cast<engine::SpriteMenuItem*>(button);
        item->setNormalImage(
            pictures->createSprite(engine::formatText("voriravuzadi_bonus_%s_item_%d.png", color, number).c_str()));
        item->setSelectedImage(pictures->createSprite(
            engine::formatText("voriravuzadi_bonus_active_%s_item_%d.png", color, number).c_str()));
        ++number;
    }
}

// ---- Items

std::vector<engine::MenuItem*> Scene::getAllItemButtons() const {
    // Without a container the list is empty, and loops over it do nothing.
    return getItemsContainer() ? getItemsContainer()->getChildren()->all<engine::MenuItem>()
                               : std::vector<engine::MenuItem*>();
}

/// A treasure stands in the door.
Label* Scene::getRewardValueLabel(int item) const {
    // Depends on the current selection, so the pick must be known before the label is asked for.
    // Item 3 has tag 514, but 501 once it is picked with a multiplier.
    const bool isTreasure = item == getSelectedItemIndex() && hasSelectedMultiplier();
    return findLabel(getGameLayer(), isTreasure ? tags::treasureValue : tags::firstValue + item);
}

String* Scene::getRewardText(const GameLottery* option) const {
    // Multipliers are cut to whole numbers, not rounded: 12.75 is shown as 12.
    return option->isMultiplier() ? StringUtils::formatRewardValue(std::trunc(option->getRewardValue()))
                                  : locator()->getLocalizer()->getString("voriravuzadi_bonus_game_over_caption");
}

/// The text rises, and is back at its place then.
static void showValue(Label* label, float delay) {
    constexpr float coming = 1, leaving = 0.5f;
    if (!label)
        return;
    label->stopAllActions();
    label->setOpacity(0);
    label->setVisible(true);
    // The anchor moves from 0.5 to -1, a rise of one and a half heights in the 1.5 seconds that
    // the two fades take. The jump back comes after them, while the text is transparent, and makes
    // the label ready for its next use.
    label->runDelayedAction(
        Sequence::create({Spawn::create({Sequence::create({FadeTo::create(coming, 255), FadeTo::create(leaving, 0)}),
                                         AnchorPointTo::create(coming + leaving, {0.5f, -1})}),
                          AnchorPointTo::create(0, inPlace)}),
        delay);
}

bool Scene::isLastStep() const {
    // With 5 steps, index 4 is the last, as 4 + 1 >= 5; with 3 steps it is index 2. More than 5
    // steps still end at the fifth chamber. A pick without a multiplier ends the game in any
    // chamber.
    return getStepIndex(getBonusStep()) + 1 >= std::min(getStepsCount(), chambers) || !hasSelectedMultiplier();
}

// Called for the touched item and for the others, told apart by isTouched. The result is the time
// the ending takes, and 0 if the game goes on or the item wasn't touched.
float Scene::animateItem(int item, const GameLottery*, bool isTouched) {
    constexpr float untilOverText = 0.5f, untilTreasureText = 2.8f, untilOthersMeetATreasure = 2, untilOthersGo = 0.5f,
                    moving = 0.5f, untilOver = 2.5f, untilDone = 5.5f, fallingIn = 2.5f;
    const bool hasWon = hasSelectedMultiplier();
    if (!isTouched) {
        // The others show their values after 2 seconds if there is a treasure, at once if not, and
        // sink half a second later.
        const float delay = hasWon ? untilOthersMeetATreasure : 0;
        showValue(getRewardValueLabel(item), delay);
        getItems()[static_cast<std::size_t>(item)]->runDelayedAction(AnchorPointTo::create(moving, below),
                                                                     delay + untilOthersGo);
        return 0;
    }
    const int chamber = getStepIndex(getBonusStep());
    showValue(getRewardValueLabel(item), hasWon ? untilTreasureText : untilOverText);
    // Both delays are the constructor's untilOthersOpen of 1.5 plus the delay of the others above,
    // 2 or 0. Change them together.
    playSoundEffect("voriravuzadi_bonus_items_disappear.wav", hasWon ? 3.5f : 1.5f);
    playSoundEffect(hasWon ? "voriravuzadi_bonus_multiplier_pick.wav" : "voriravuzadi_bonus_game_over_pick.wav");
    if (hasWon)
        showTreasure(chamber);
    if (!isLastStep())
        return 0;
    letTempleFallIn(hasWon ? untilDone : untilOver);
    // 5.5 + 2.5 = 8 seconds with a treasure, 2.5 + 2.5 = 5 without. The last 2.5 have to cover the
    // 2 seconds of shaking in letTempleFallIn.
    return (hasWon ? untilDone : untilOver) + fallingIn;
}

// ---- Doors and treasures

static void showLater(Node* node, bool visible, float delay) {
    if (node)
        node->runDelayedAction(SetVisible::create(visible), delay);
}

void Scene::showTreasure(int chamber) {
    // The door starts to move at 2.3 and is open at 3.3, when the reveal sound plays. The flight
    // lasts from 4 to 5.5, which is also untilDone in animateItem.
    constexpr float untilOpen = 2.3f, opening = 1, untilRevealed = 3.3f, untilFlight = 4, flight = 1.5f;
    auto* treasure = getBackgroundLayer()->getChildByTag(tags::firstTreasure + chamber);
    if (treasure)
        treasure->setVisible(true);
    // The standing treasure vanishes at the moment its flying copy appears, and the one in the
    // slot appears when the copy is removed, so one picture seems to travel.
    showLater(treasure, false, untilFlight);
    showLater(getGameLayer()->getChildByTag(tags::firstWonTreasure + chamber), true, untilFlight + flight);
    animateDoorOpening(opening, untilOpen);
    animateTreasureFlying(chamber, flight, untilFlight);
    playSoundEffect("voriravuzadi_bonus_door_open.wav");
    playSoundEffect("voriravuzadi_bonus_reveal_award.wav", untilRevealed);
    playSoundEffect("voriravuzadi_bonus_award_fly.wav", untilFlight);
}

void Scene::animateTreasureFlying(int chamber, float duration, float delay) {
    const auto* treasure = engine::cast<Sprite>(getBackgroundLayer()->getChildByTag(tags::firstTreasure + chamber));
    const auto* slot = getGameLayer()->getChildByTag(tags::firstWonTreasure + chamber);
    // Without either node there is no flight; showTreasure still switches whichever one exists.
    if (!treasure || !slot)
        return;
    auto* flying = Sprite::createWithFrame(treasure->getDisplayFrame());
    // The position is taken from the background page and used on the game page without conversion,
    // so both pages must share their origin and scale.
    flying->setPosition(treasure->getPosition());
    flying->setScale(treasure->getScaleX(), treasure->getScaleY());
    flying->setRotation(treasure->getRotation());
    flying->setVisible(false);
    getGameLayer()->addChild(flying, slot->getZOrder());
    // Both control points lie at the slot's x and the treasure's y. From (400, 300) to (100, 50)
    // the bend is (100, 300): the copy first flies sideways, then turns down.
    const Point bend{slot->getPositionX(), treasure->getPositionY()};
    flying->runDelayedAction(
        Sequence::create({SetVisible::create(true),
                          Spawn::create({engine::BezierTo::create(duration, {bend, bend, slot->getPosition()}),
                                         engine::ScaleTo::create(duration, {slot->getScaleX(), slot->getScaleY()})}),
                          engine::RemoveSelf::create()}),
        delay);
}

// The delay is also the time the rings turn, so they stop just as the door starts to move.
void Scene::animateDoorOpening(float duration, float delay) const {
    const Node* scenery = getBackgroundLayer();
    if (auto* door = scenery->getChildByTag(tags::door))
        door->runDelayedAction(AnchorPointTo::create(duration, above), delay);
    // The picture of the closed door gives way to the separate rings, which can turn.
    if (auto* closed = scenery->getChildByTag(tags::closedDoor))
        closed->setVisible(false);
    int ring = tags::firstRing;
    // Tags 532 to 534 turn by 360, 180 and 0 degrees. The last one stands still, but its action
    // still hides it together with the others. The tag advances even if a ring is missing.
    for (const float turn : {360.0f, 180.0f, 0.0f})
        if (auto* part = scenery->getChildByTag(ring++)) {
            part->setVisible(true);
            part->runAction(Sequence::create({engine::RotateBy::create(delay, turn), SetVisible::create(false)}));
        }
}

void Scene::animateDoorClosing(float duration) const {
    if (auto* door = getBackgroundLayer()->getChildByTag(tags::door))
        door->runAction(AnchorPointTo::create(duration, inPlace));
    // Shown when the door has arrived, not before, or it would hang in the open doorway.
    showLater(getBackgroundLayer()->getChildByTag(tags::closedDoor), true, duration);
}

void Scene::letTempleFallIn(float delay) {
    // The strength is a share of the layer's height: 0.01 of 640 is 6.4.
    constexpr float shaking = 2, strength = 0.01f, untilRocks = 0.5f, falling = 0.3f, spread = 0.5f;
    constexpr int steps = 16;
    runDelayedAction(Shake::create(shaking, strength * getContentSize().height, 1), delay);
    playSoundEffect("voriravuzadi_bonus_rocks_fall.wav", delay + untilRocks);
    // Tags 541 to 556. Start and falling time are drawn separately for each rock, so that they
    // don't land together.
    for (int number = 0; number < tags::rocks; ++number)
        if (auto* rock = getAnimationLayer()->getChildByTag(tags::firstRock + number))
            rock->runDelayedAction(
                Sequence::create(
                    {SetVisible::create(true),
                     AnchorPointTo::create(falling + MathUtils::getRandomFloatNumber(spread, steps), inPlace)}),
                delay + untilRocks + MathUtils::getRandomFloatNumber(spread, steps));
}
