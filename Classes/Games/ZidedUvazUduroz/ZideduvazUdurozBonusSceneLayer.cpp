/*
 * Sets the rules of a bonus game in stages and animates a shot at each picked target. A table
 * tells the base class what each kind of reward does to lives, multiplier and stages; the
 * overrides then decide which targets stay visible, both in play and when a saved state is
 * restored. A pick sends an arrow from the marksman to the target. Rewards, animations and menu
 * items are matched by their index among their siblings, so the layout's containers must keep the
 * same order.
 */
#include "Classes/Games/ZidedUvazUduroz/ZideduvazUdurozBonusSceneLayer.h"

#include <cmath>

#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

using engine::DelayTime;
using engine::MenuItem;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using Base = ConfigurableMultiStrikeBonusSceneLayer;
using Scene = ZideduvazUdurozBonusSceneLayer;

std::span<const StrikeEffect> Scene::getEffects() const {
    // Static, because the span that is returned only points to the table. Selection sets the lives
    // while LevelUp leaves them as they are; both end the stage and open the next.
    static constexpr StrikeEffect effects[] = {
        {.type = RewardType::Selection,
         .lives = StrikeEffect::Lives::Become,
         .opensNextStage = true,
         .endsStage = true},
        {.type = RewardType::Multiplier, .isWon = true},
        {.type = RewardType::BonusMultiplier, .multiplier = StrikeEffect::Multiplier::Multiply},
        {.type = RewardType::LevelUp, .lives = StrikeEffect::Lives::Stay, .opensNextStage = true, .endsStage = true}};
    return effects;
}

// ---- Targets

static bool staysWhenHit(const GameLottery* option) {
    return option && option->isSelection();
}

void Scene::selectionItemClicked(engine::Object* item) {
    // Without lives only a pick among multipliers is ignored. Other kinds still go through, so the
    // stage that hands out the lives can be played with none.
    if (!getCurrentLottery() || !getCurrentLottery()->isMultiplier() || getLives() > 0)
        Base::selectionItemClicked(item);
}

void Scene::updateValues(GameLottery* option, MenuItem* item) {
    Base::updateValues(option, item);
    // Set after the base class has run, so this visibility is the one that lasts. A null option
    // counts as hit and hides the item.
    if (item)
        item->setVisible(staysWhenHit(option));
}

bool Scene::openUnselectedItem(MenuItem* item, GameLottery* option, bool attachCallback) {
    item->setVisible(staysWhenHit(option));
    return Base::openUnselectedItem(item, option, attachCallback);
}

/// What it showed has been told; its target lies on the ground.
void Scene::performGUIRecoveryOnNode(MenuItem* item, GameLottery* option) {
    Base::performGUIRecoveryOnNode(item, option);
    item->setVisible(staysWhenHit(option));
    // The item's index also finds its reward and its animation; a missing container gives null.
    const auto place = item->getParent()->getChildren()->indexOfObject(item);
    const auto find = [place](const Node* container) {
        return container ? container->getChildren()->at<Node>(place) : nullptr;
    };
    hidePage(find(getSpecificRewardsNode(LayerType::Stages, getCurrentStageIndex())));
    Node* animation = find(getSpecificAnimationsNode(LayerType::Stages, getCurrentStageIndex()));
    if (const auto* timeline = animation ? timelineNameForLotteryAnimation(option, true) : nullptr) {
        animation->setVisible(true);
        animateNode(animation, timeline);
    }
}

void Scene::stateRecoveryFinished() {
    // The first stage has index 0 and goes without this display; it is restored from the second
    // one on.
    if (getCurrentStageIndex() >= 1)
        showPage(getSpecificLayer(LayerType::PermanentHUD, 0));
}

// ---- The marksman

Node* Scene::findInStage(const engine::Array* path) {
    // Looked up anew on each call, since the current stage changes. Null if there is no stage, no
    // path or no such node.
    Node* stage = getCurrentStageNode();
    return stage && path ? NodeUtils::getChildByTagPath(stage, path) : nullptr;
}

void Scene::launchedPickedItemAnimation(Node* reward, GameLottery* option, bool) {
    // A selection gives arrows instead of being shot at.
    if (option->isSelection())
        return;
    const auto* animations = getSpecificAnimationsNode(LayerType::Stages, getCurrentStageIndex());
    const auto place = reward->getParent()->getChildren()->indexOfObject(reward);
    const Node* target = animations ? animations->getChildren()->at<Node>(place) : nullptr;
    animationArrowLaunch(target ? target : reward, getMarksmanArrowFlying());
    animationMarksman();
}

void Scene::animationArrowLaunch(const Node* target, Node* arrow) {
    constexpr float wayBack = 0.01f, stay = 0.1f, shrinking = 0.001f, degrees = 180 / 3.14159265f;
    if (!arrow)
        return;
    // In the arrow's own parent space the arrow starts at 0, 0, so this point is both the
    // destination and the direction of flight.
    const Point place =
        arrow->getParent()->convertToNodeSpace(target->getParent()->convertToWorldSpace(target->getPosition()));
    // Scales of 0.5 and 0.7 average 0.6; under a parent scaled by 2 and with a setting of 1 the
    // arrow ends at 1.2.
    const float size = (target->getScaleX() + target->getScaleY()) / 2 * target->getParent()->getScale() *
                       getMarksmanArrowFlying_TargetNormalScale();
    const float delay = getMarksmanArrowFlying_Delay(), seconds = getMarksmanArrowFlying_Time();
    arrow->stopAllActions();
    // A target at 100, 100 lies at 45 degrees, which gives -45 + 180 = 135 plus the configured
    // angle.
    arrow->setRotation(-std::atan2(place.y, place.x) * degrees + 180 + getMarksmanArrowFlying_angleHorizontal());
    arrow->setPosition(0, 0);
    arrow->runAction(
        Sequence::create({DelayTime::create(delay), SetVisible::create(true), engine::MoveTo::create(seconds, place),
                          SetVisible::create(false), engine::MoveTo::create(wayBack, {})}));
    // Runs beside the move. The arrow is hidden on arrival, so its return to scale 1 after another
    // 0.1 seconds isn't seen.
    arrow->runAction(Sequence::create({DelayTime::create(delay), ScaleTo::create(seconds, size),
                                       DelayTime::create(stay), ScaleTo::create(shrinking, 1)}));
}

void Scene::animationMarksman() {
    if (Node* marksman = getMarksman())
        CCBUtils::runTimeline(marksman, getMarksmanShootTimeline(), false);
}
