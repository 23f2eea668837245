/*
 * Runs a bonus round that begins with a wheel turning by itself and may lead on to stages of
 * picking. Loading the wheel stage draws a random winning sector and spreads the step's options
 * around it. Reaching the wheel's step starts the turn, and a timer then calls wheelStopped, which
 * highlights that same sector. Once the highlight is over, sectorHighlighted applies the current
 * lottery and moves on. The stage must therefore be laid out before the wheel turns, since layout,
 * angle and highlight share wheelWinSector.
 */
#include "Classes/Games/DadurerIdadudode/DadurerIdadudodeBonusSceneLayer.h"

#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Random.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Text/Label.h"

using engine::Node;
using engine::RotateBy;
using engine::String;
using Base = ConfigurableMultiStrikeBonusSceneLayer;
using Scene = DadurerIdadudodeBonusSceneLayer;

// getWheelSector takes five children from each half, so sectorsCount has to stay twice
// sectorsInHalf. It also has to stay even, for the alternating pictures in layOutWheel.
static constexpr int sectorsCount = 10, sectorsInHalf = 5;
static constexpr int wheelStep = 1;
static constexpr int wheelStage = 0, presentsStage = 2;

// ---- What a pick brings

std::span<const StrikeEffect> Scene::getEffects() const {
    // The returned span points into this array, which is static so that it outlives the call.
    static constexpr StrikeEffect effects[] = {
        {.type = RewardType::Selection,
         .lives = StrikeEffect::Lives::Become,
         .opensNextStage = true,
         .endsStage = true},
        {.type = RewardType::Multiplier, .isWon = true, .multiplier = StrikeEffect::Multiplier::Grow},
        {.type = RewardType::LevelUp, .opensNextStage = true},
        {.type = RewardType::Scatter, .givesFreeRounds = true}};
    return effects;
}

String* Scene::rewardStringLorLottery(GameLottery* option) {
    return String::create("x" + StringUtils::formatRewardValue(option->getRewardValue())->getText());
}

void Scene::performGUIRecoveryOnNode(engine::MenuItem* item, GameLottery* option) {
    Base::performGUIRecoveryOnNode(item, option);
    const auto* rewards = getSpecificRewardsNode(LayerType::Stages, getCurrentStageIndex());
    // Just the last stage has rewards to fill in here: with three stages, index 2 goes on and 0
    // and 1 leave it at what the base did.
    if (getCurrentStageIndex() + 1 != maxStagesNumber() || !rewards)
        return;
    // The item's place among its siblings picks the reward, so the menu and the rewards node must
    // keep their children in the same order.
    Node* reward = rewards->getChildren()->at<Node>(item->getParent()->getChildren()->indexOfObject(item));
    setText(getRewardLabel(reward), rewardStringLorLottery(option));
    animateNode(reward, timelineNameForLotteryReward(option, true));
}

engine::Label* Scene::lazyAccumulatedMultiplierLabel() const {
    return findNode<engine::Label>(getSpecificLayer(LayerType::PermanentHUD, 0), "PermanentHUD",
                                   "AccumulatedMultiplierLabelTagPath");
}

// ---- The wheel

Node* Scene::getWheelSector(int index) const {
    // In C++ the remainder keeps the sign, hence the second step: -3 becomes 7, and 13 becomes 3.
    // Callers may so pass a sum of place and offset without wrapping it.
    const int sector = (index % sectorsCount + sectorsCount) % sectorsCount;
    // Sectors 0 to 4 are the children of the lower half and 5 to 9 those of the upper one; sector
    // 7 is child 2 of the upper half.
    const auto* half = sector < sectorsInHalf ? getWheelBottomSectorsNode() : getWheelTopSectorsNode();
    return half ? half->getChildren()->at<Node>(static_cast<std::size_t>(sector % sectorsInHalf)) : nullptr;
}

static void showChild(Node* node, int tag) {
    if (!node)
        return;
    node->setVisible(true);
    // The container is shown even if it has no child with this tag.
    if (Node* picture = node->getChildByTag(tag))
        picture->setVisible(true);
}

void Scene::layOutSector(const Node* sector, const GameLottery* option, int bonusPicture, int scatterPicture) {
    // The label gets its value before the kind is looked at, so a level-up sector has it filled in
    // too.
    setText(NodeUtils::getChildByTagPath(sector, getFreeRoundsLabelTagPath()),
            StringUtils::formatRewardValue(option->getRewardValue()));
    if (option->isLevelUp())
        showChild(NodeUtils::getChildByTagPath(sector, getSectorBonusNodeTagPath()), bonusPicture);
    else
        showChild(NodeUtils::getChildByTagPath(sector, getSectorScatterNodeTagPath()), scatterPicture);
}

/// The server's result is the first option; which sector has it, is left to chance.
void Scene::layOutWheel() {
    const auto* options = getStep(wheelStep) ? getStep(wheelStep)->getOptions() : nullptr;
    // Drawn even when the step has no options, so that the wheel can still turn and stop
    // somewhere.
    wheelWinSector = static_cast<int>(engine::lrand48() % sectorsCount);
    engine::log("wheelWinSector = '%d'", wheelWinSector);
    for (int place = 0, bonuses = 0; options && place < sectorsCount; ++place) {
        const auto* option = options->at<GameLottery>(static_cast<std::size_t>(place));
        // The option at place 0 falls on the winning sector and the others follow it around. With
        // 7 drawn, option 0 lies on sector 7 and option 3 on 10, which getWheelSector wraps to 0.
        const int sector = place + wheelWinSector;
        if (!option || !getWheelSector(sector))
            continue;
        // Level-up options take pictures 0, 1, 2 and so on, in the order they are met. The others
        // alternate by parity, which wrapping keeps because the count is even: 13 and 3 are both
        // odd.
        layOutSector(getWheelSector(sector), option, bonuses, sector % 2);
        bonuses += option->isLevelUp();
    }
}

void Scene::movedToNextBonusStep(BonusStep* step) {
    Base::movedToNextBonusStep(step);
    if (getCurrentBonusStepIndex() == wheelStep)
        rotateWheel();
}

// Turns the rotor in three parts, speeding up, steady and slowing down, whose angles add up to the
// whole rotations plus the way to the winning sector. The turn is relative, so it ends at the
// right sector just when the rotor starts from angle 0.
void Scene::rotateWheel() {
    constexpr float sectorAngle = 360.0f / sectorsCount, rate = 2;
    // Sector 2 needs no turn beyond the whole rotations, as (2 + 8) % 10 is 0. Sector 4 needs two
    // sectors more, that is 72 degrees.
    constexpr int fromSectorToPointer = 8;
    Node* rotor = getWheelRotorNode();
    // Without a rotor the result is still paid, at once, so the bonus can't get stuck here.
    if (!rotor)
        return wheelStopped();
    const float acceleration = getWheelAccelerationDuration(), rotation = getWheelRotationDuration(),
                deceleration = getWheelDecelerationDuration(), seconds = acceleration + rotation + deceleration;
    const float angle = getWheelRotationsCount() * 360 +
                        static_cast<float>((wheelWinSector + fromSectorToPointer) % sectorsCount) * sectorAngle;
    // Speeding up and slowing down cover half of what full speed would in the same time. With
    // durations 1, 4 and 2 this makes 5.5 seconds at full speed; 3 rotations and 72 degrees are
    // 1152, so the speed is about 209 degrees a second.
    const float effective = rotation + (acceleration + deceleration) / 2;
    // Durations of zero would divide by zero below, so the rotor is put straight to its final
    // angle.
    if (effective <= 0) {
        rotor->setRotation(angle);
        return wheelStopped();
    }
    const float speed = angle / effective;
    const auto sound = [this](const String* name) {
        // The closure runs long after this call, so it holds a strong pointer to the name and
        // keeps the string alive until then.
        return engine::CallClosure::create(
            [this, name = StrongPointer(const_cast<String*>(name))] { playSoundEffect(name); });
    };
    rotor->runAction(engine::Sequence::create(
        {sound(getSound_WheelStart()),
         engine::Ease::create(RotateBy::create(acceleration, acceleration * speed / 2), engine::easing::in, rate),
         sound(getSound_WheelGoing()), RotateBy::create(rotation, rotation * speed),
         engine::CallClosure::create([this] { stopSoundEffect(getSound_WheelGoing()); }), sound(getSound_WheelStop()),
         engine::Ease::create(RotateBy::create(deceleration, deceleration * speed / 2), engine::easing::softOut,
                              rate)}));
    // The end is timed apart from the actions, by the sum of their durations. A part added to the
    // sequence must be added to that sum as well, or the highlight comes too early.
    scheduleOnce(&Scene::wheelStopped, seconds);
}

void Scene::wheelStopped(float) {
    playSoundEffect(getSound_WheelWin());
    // If the highlight can't be played, no callback will come, so the next step is called
    // directly.
    if (!animateNode(getWheelSector(wheelWinSector), getSectorHighlightTimelineName(),
                     static_cast<Callback>(&Scene::sectorHighlighted)))
        sectorHighlighted();
}

/// The wheel turns once, whatever lives are left.
void Scene::performRecoveryOnLottery(GameLottery* option) {
    // The base applies the option first, so that the zero below has the last word on the lives.
    ConfigurableMultiStrikeBonusSceneLayer::performRecoveryOnLottery(option);
    if (getCurrentBonusStepIndex() == wheelStep)
        setLives(0);
}

// The current lottery has to be applied before moving on, since afterwards another option is
// current. Without a lottery the bonus still goes on.
void Scene::sectorHighlighted() {
    if (auto* result = getCurrentLottery())
        performRecoveryOnLottery(result);
    moveOnToNextOption();
}

// ---- The summary

String* Scene::ccbFileNameForLayer(LayerType type, int index) {
    // A file that isn't set falls back to the usual popup, even when free rounds were won.
    const bool isOwn = tellsFreeRounds(type) && !StringUtils::isStringEmpty(getCongratsScatterWelcomeFile());
    return isOwn ? getCongratsScatterWelcomeFile() : Base::ccbFileNameForLayer(type, index);
}

String* Scene::appearanceSoundForLayer(LayerType type, int index) {
    // Decided apart from the file, so either of the two can be set without the other.
    const bool isOwn = tellsFreeRounds(type) && !StringUtils::isStringEmpty(getCongratsScatterWelcomeSound());
    return isOwn ? getCongratsScatterWelcomeSound() : Base::appearanceSoundForLayer(type, index);
}

String* Scene::constructWinValue() {
    // The format must take exactly one integer: 10 rounds with "%d FREE ROUNDS" give "10 FREE
    // ROUNDS".
    return getFreeRoundsWon() > 0
               ? String::create(engine::formatText(getCongratsScattersWonFormat()->getText(), getFreeRoundsWon()))
               : Base::constructWinValue();
}

// ---- Layers

void Scene::loadLayer(LayerType type, int index) {
    // The base loads first, because the sectors and the display have to exist before they are
    // filled in. The stage between the wheel and the presents leaves the display as it is.
    Base::loadLayer(type, index);
    if (type != LayerType::Stages)
        return;
    Node* display = getSpecificLayer(LayerType::PermanentHUD, 0);
    if (index == wheelStage) {
        layOutWheel();
        hidePage(display);
    } else if (index == presentsStage) {
        showPage(display);
        updateMultiplierField();
    }
}

void Scene::unloadLayer(LayerType type, int index) {
    // The first welcome popup is kept when it would be unloaded: it stays visible with its
    // animation stopped, and just its arrow goes.
    if (type == LayerType::WelcomePopup && index == 0) {
        showPage(getWelcomePopup());
        if (getWelcomePopup())
            stopAnimatingNode(getWelcomePopup());
        return hidePage(getWelcomeArrowNode());
    }
    Base::unloadLayer(type, index);
    if (type == LayerType::Stages && index == wheelStage)
        Base::unloadLayer(LayerType::WelcomePopup, 1);
}

/// A wheel that hasn't been paid yet spins again, to the same result.
void Scene::stateRecoveryFinished() {
    // Comes before the early return, so that the multiplier is right in whatever stage the game is
    // recovered.
    updateMultiplierField();
    // An option index above 0 means that sectorHighlighted has already paid and moved on, and a
    // second turn would pay again.
    if (getCurrentStageIndex() != wheelStage || getCurrentBonusStepIndex() != wheelStep || !getCurrentLottery() ||
        getCurrentOptionIndex() > 0)
        return;
    loadLayer(LayerType::WelcomePopup, 0);
    // The popup is back just to be seen beside the wheel; touching it must not start anything
    // while the wheel turns.
    setLayerMenuTouchEnabled(false, LayerType::WelcomePopup, 0);
    hidePage(getWelcomeArrowNode());
    rotateWheel();
}
