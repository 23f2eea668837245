/*
 * Keeps a bonus button in step with the player's data: ready or counting down, with its earned
 * lights, bought multiplier and badge. init brings the nodes to their first state and then signs
 * up with the player service, whose timer events lead back to updateSpecialBonusCCB, the full
 * refresh, or to updateTimerLabel, which rewrites just the countdown. Premium turbo events switch
 * the badge alone. entryAnimationShown and tinyWheelActive remember what has already run, so that
 * a repeated refresh doesn't play it again.
 */
#include "Classes/Features/SpecialBonus/SpecialBonusNodeController.h"

#include "Classes/App/IocContainer.h"
#include "Classes/GUI/Base/BaseLayer.h"
#include "Classes/Model/Player/CurrentSessionDataService.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Text/TextView.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Render/SpriteFrameCache.h"

using namespace engine;

static ActivePlayerService* playerService() {
    return locator()->getActivePlayerService();
}

/// How many lights the player has earned.
static int earnedLights() {
    // Without a player or game data the count is 0, so the lights stay dark instead of a null
    // being followed.
    const auto* player = playerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    return data ? data->getSpecialBonusProgressCounter() : 0;
}

static void runTimeline(Node* node, const char* name) {
    CCBUtils::runTimeline(node, String::create(name), true);
}

bool SpecialBonusNodeController::init(Node* root, AppConfiguration* section, Callback* callback, String* sound) {
    static constexpr HiddenGiftType giftType = 512;
    if (!ActiveElementController::init(root, section, callback, sound, giftType))
        return false;
    getActiveBtn()->setTouchAreaRelatively(0, 0, 1, 3);
    if (getTurboModeBadgeNode())
        getTurboModeBadgeNode()->setVisible(false);
    if (getSpecialBonusWheelNode())
        NodeUtils::convertToBaseLayer(getSpecialBonusWheelNode(), {});
    updateState();
    // Comes after updateState, so that no timer event reaches the controller before its nodes have
    // their first state.
    playerService()->addSpecialBonusActivationListener(this);
    return true;
}

void SpecialBonusNodeController::updateSpecialBonusCCB() {
    static constexpr long long longestTurboInterval = 179;  // minutes
    const bool available = playerService()->isSpecialBonusAvailable();
    if (getActiveBtn())
        getActiveBtn()->setEnabled(available);
    runTimeline(getSpecialBonusCCB(), available ? "Active State Timeline" : "Disabled State Timeline");
    runTimeline(getSpecialBonusWheelCCB(), "Animation Timeline");
    tintWheel(available);
    // The countdown is written at once when the button goes to its disabled state, without waiting
    // for the next timer update.
    if (!available)
        updateTimerLabel();
    showPurchasedMultiplier();
    // An interval of 179 minutes still gets the badge, 180 hides it.
    if (playerService()->getSpecialBonusRenewingIntervalInMinutes() > longestTurboInterval)
        hideTurboModeBadge();
    else
        showTurboModeBadge();
    updateSpecialBonusLights();
}

void SpecialBonusNodeController::tintWheel(bool available) {
    if (!getSpecialBonusWheelCCB())
        return;
    // While the player waits, the wheel's sprites are tinted at 102 of 255, which is 40 percent.
    const Color3 tint = available ? Color3(255, 255, 255) : Color3(102, 102, 102);
    for (auto* sprite : getSpecialBonusWheelCCB()->getChildren()->all<Sprite>())
        sprite->setColor(tint);
}

void SpecialBonusNodeController::updateTimerLabel() {
    if (!getSpecialBonusTimeboardLabel())
        return;
    // Asks the service for the seconds left, so the value that specialBonusTimerUpdated receives
    // isn't needed here.
    const auto* time = StringUtils::timeStringFromSeconds(playerService()->getSecondsToSpecialBonusActivation());
    getSpecialBonusTimeboardLabel()->setString(
        locator()->getLocalizer()->format("Lobby_BottomBar_CollectBonus_Timer", time));
}

void SpecialBonusNodeController::showPurchasedMultiplier() {
    const auto* place = getSpecialBonusPurchasedMultiplierNode();
    const auto* player = playerService()->getActivePlayer();
    const auto* data = player ? player->getGameData() : nullptr;
    if (!place)
        return;
    const int multiplier = data ? data->getSpecialBonusMultiplier() : 0;
    // A multiplier of 3 reads "X3". At 0 the labels get an empty text, so that an earlier
    // multiplier doesn't stay on the screen.
    const std::string text = multiplier > 0 ? "X" + StringUtils::formatAmount(multiplier)->getText() : std::string();
    for (auto* label : place->getChildren()->all<Label>())
        label->setString(text);
}

// ---- The badge of a shorter interval

void SpecialBonusNodeController::showTurboModeBadge() {
    auto* badge = getTurboModeBadgeNode();
    auto* value = getTurboModeBadge_ValueCCB();
    // A badge that is already visible is left alone: a refresh neither restarts its timeline nor
    // changes its number. For another number it has to be hidden first.
    if (!badge || !value || !getTurboModeBadge_AnimatedBackCCB() || badge->isVisible())
        return;
    const long long minutes = playerService()->getSpecialBonusRenewingIntervalInMinutes();
    // The tag names the child to show: 150 minutes gives 2, 200 gives 3, and whatever is outside
    // 120 to 239 gives 4.
    const int shownTag = minutes >= 120 && minutes < 180 ? 2 : minutes >= 180 && minutes < 240 ? 3 : 4;
    // With 0 minutes or less no child is looked up, and the children keep the visibility they had.
    for (const int tag : {2, 3, 4})
        if (auto* child = minutes > 0 ? value->getChildByTag(tag) : nullptr)
            child->setVisible(tag == shownTag);
    badge->setVisible(true);
    CCBUtils::runTimeline(getTurboModeBadge_AnimatedBackCCB(), String::create("Animation Timeline"), false);
}

void SpecialBonusNodeController::hideTurboModeBadge() {
    if (getTurboModeBadge_AnimatedBackCCB())
        CCBUtils::stopTimeline(getTurboModeBadge_AnimatedBackCCB());
    if (getTurboModeBadgeNode())
        getTurboModeBadgeNode()->setVisible(false);
}

// ---- The lights

Array* SpecialBonusNodeController::getSpecialBonusCounterLights() const {
    return lazyAssignmentFunc(specialBonusCounterLights, this,
                              &SpecialBonusNodeController::lazySpecialBonusCounterLights);
}

Array* SpecialBonusNodeController::lazySpecialBonusCounterLights() const {
    auto* place = getSpecialBonusCounterLightsNode();
    const int count = getLightsCount();
    if (!place || count < 2)
        return nullptr;
    auto* lights = Array::create();
    // Two or more children in the layout are taken as the finished lights. With fewer, the first
    // child is the pattern from which the row is made.
    if (place->getChildrenCount() >= 2)
        lights->addObjectsFromArray(place->getChildren());
    else
        createCounterLights(place, count, lights);
    int index = 0;
    // Index 0 is the first light, so with 3 earned the lights 0, 1 and 2 are visible.
    for (auto* light : lights->all<Node>())
        light->setVisible(index++ < earnedLights());
    return lights->isEmpty() ? nullptr : lights;
}

void SpecialBonusNodeController::createCounterLights(Node* place, int count, Array* sprites) const {
    auto* pattern = place->getChildren()->at<Node>(0);
    // The width is a divisor below, so a pattern without one can't be scaled and no lights are
    // made.
    if (!pattern || pattern->getContentSize().width <= 0)
        return;
    const Size room = place->getContentSize();
    const float step = room.width / static_cast<float>(count);
    // The spacing is a share of a light's width, and a negative one counts as 0. In a room 500
    // wide, 5 lights have a step of 100; a pattern 50 wide with spacing 0.25 is scaled by 100 / 50
    // / 1.25 = 1.6, so it becomes 80 wide and leaves 20 free.
    const float scale = step / pattern->getContentSize().width / (std::max(getLightsSpacing(), 0.0f) + 1);
    for (int index = 0; index < count; ++index) {
        // The pattern itself serves as the first light and is already in the place; just the
        // clones have to be added.
        auto* light = index == 0 ? pattern : CloneUtils::cloneTree(pattern);
        if (index > 0)
            place->addChild(light);
        light->setScale(scale);
        // Half a step puts each light in the middle of its share: with a step of 100 they are at
        // 50, 150, 250 and so on.
        light->setPosition(step * (static_cast<float>(index) + 0.5f), room.height / 2);
        auto* sprite = cast<Sprite>(NodeUtils::getChildByTagPath(light, getSpecialBonusCounterLightTagPath()));
        // A light without a sprite at the tag path isn't collected. The array is then shorter than
        // the configured count, and updateSpecialBonusLights leaves the whole row as it is.
        if (!sprite)
            continue;
        const std::string name = formatText(TextView(getProgressBarSpriteNameFormat()), index + 1);
        if (auto* frame = SpriteFrameCache::shared().getFrame(name))
            sprite->setDisplayFrame(frame);
        sprites->addObject(sprite);
    }
}

static void showLight(Node* light, bool lit) {
    // Cuts off an entry animation that is still running; otherwise its later steps would undo the
    // state set here.
    light->stopAllActions();
    light->setVisible(lit);
    if (auto* colored = dynamic_cast<ColorProtocol*>(light))
        colored->setOpacity(lit ? 255 : 0);
}

void SpecialBonusNodeController::updateSpecialBonusLights() {
    // The flag lives in this controller alone. The session's counter also keeps the animation from
    // running in a new controller once the player has left the lobby.
    if (locator()->getCurrentSessionDataService()->getTimesUserLeftLobby() != 0)
        entryAnimationShown = true;
    const int count = getLightsCount();
    const auto* lights = getSpecialBonusCounterLights();
    if (lights && static_cast<int>(lights->count()) == count) {
        int index = 0;
        for (auto* light : lights->all<Node>()) {
            const bool earned = index < earnedLights();
            // Before the entry animation even the earned lights are hidden, because runLightEntry
            // starts from dark lights and turns them on itself.
            showLight(light, earned && entryAnimationShown);
            if (!entryAnimationShown)
                runLightEntry(light, index, earned);
            ++index;
        }
    }
    // Set after the loop, so that all the lights of this pass get their animation. The next
    // refresh shows the final state directly.
    entryAnimationShown = true;
    updateTinyWheel(playerService()->isSpecialBonusAvailable() && earnedLights() >= count);
}

/// The lights go on one by one and off together; after the last round those that are earned stay on.
void SpecialBonusNodeController::runLightEntry(Node* light, int index, bool earned) {
    const float between = getDelayBetweenLights(), pause = getDelayBetweenIterations();
    // No longer than either delay, so that the waiting times below, from which the fade is
    // subtracted, can't become negative.
    const float fade = std::min({getLightFadeDuration(), between, pause});
    const int rounds = getAmountOfIterations();
    const auto later = static_cast<float>(getLightsCount() - index);  // how many delays until all are on, and one more
    auto* steps = Array::create();
    for (int round = 1; round <= rounds; ++round) {
        steps->addObject(DelayTime::create(between * static_cast<float>(index + 1)));
        steps->addObject(SetVisible::create(true));
        steps->addObject(FadeTo::create(fade, 255));
        // An earned light ends its sequence here, fully lit. The others go on to fade out once
        // more.
        if (round == rounds && earned)
            break;
        // The wait makes up for the different starts, so that the lights go out together. With 5
        // lights, 0.2 between them, a pause of 0.5 and a fade of 0.1, the first is lit at 0.3 and
        // waits 1.2, the last is lit at 1.1 and waits 0.4: both start to fade at 1.5. The last
        // round has no pause and uses one more delay instead.
        steps->addObject(
            DelayTime::create(round < rounds ? pause + between * (later - 1) - fade : between * later - fade / 2));
        steps->addObject(FadeOut::create(fade));
        steps->addObject(SetVisible::create(false));
    }
    light->runAction(Sequence::create(steps));
}

void SpecialBonusNodeController::updateTinyWheel(bool active) {
    // Just a change starts a timeline. The state begins as false, so a first refresh with the
    // wheel off plays nothing.
    if (std::exchange(tinyWheelActive, active) == active)
        return;
    auto* wheel = getSpecialBonusTinyWheelCCB();
    if (!wheel)
        return;
    wheel->stopAllActions();
    CCBUtils::runTimeline(wheel, active ? getActivateTinyWheelTimeline() : getDeactivateTinyWheelTimeline(), false);
}
