/*
 * Lights lamps on two panels as trophies are won and shows a disappointing film when symbols of a
 * locked feature land in vain. The player's zone holds the real number of unlocks, while
 * unlockedCount holds how many lamps the scene has shown; upgradeBonus brings the second up to the
 * first. Both round actions start their animations at once and return their total length in
 * seconds. Trophies, films and frames share the layer of flying elements, which is emptied when
 * the next round starts.
 */
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziUnlocksSceneLayer.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/TimelineRun.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::CallClosure;
using engine::DelayTime;
using engine::Node;
using engine::Point;
using engine::Sequence;
using engine::SetVisible;
using engine::String;
using Base = ConfigurableSlotMachineBasedSceneLayer;
using Scene = ZivedozOzeziUnlocksSceneLayer;

static const String bonusRule("Bonus"), friendsRule("ScatterMixPay");

static const PlayerZoneData* dataOf(const PlayerZone* zone) {
    return zone ? zone->getPlayerZoneData() : nullptr;
}

bool Scene::isScatterMixPay() const {
    const auto* data = dataOf(getGameplayEngine()->getPlayerZone());
    return data && data->getScatterMixPay();
}

int Scene::getUnlockItems() const {
    const auto* data = dataOf(getGameplayEngine()->getPlayerZone());
    // The clamp keeps the count within the lamps there are, whatever the zone holds, and missing
    // data counts as no unlocks.
    return data ? std::clamp(static_cast<int>(data->getUnLockItems()), 0, lampsCount) : 0;
}

// ---- The panels

void Scene::createGUI() {
    Base::createGUI();
    // Lamps won earlier are put on with the switch-on timeline, so opening the scene does not
    // repeat the explosion of a full panel.
    unlockedCount = getUnlockItems();
    for (int lamp = 0; lamp < unlockedCount; ++lamp)
        activateUnlockLED(lamp, true);
}

void Scene::activateUnlockLED(int lamp, bool switchOn) {
    // Lamps are numbered from 0 through both panels. With five to a panel, lamp 7 would be the
    // third of the second panel, as 7 % 5 is 2.
    const bool isFirst = lamp < lampsOfPanel;
    const auto* lamps = isFirst ? getFirstMomentsUnlockLEDsNode() : getFriendsBonusUnlockLEDsNode();
    // Leaves before anything is played if the lamp is out of range or the layout holds too few
    // nodes, since the access by index below relies on both.
    if (lamp < 0 || lamp >= lampsCount || !lamps || lamps->getChildren()->count() < lampsOfPanel)
        return;
    const auto* timeline = switchOn ? getSwitchOnLEDTimelineName() : getActivateLEDTimelineName();
    // The last lamp of a panel completes it and so also animates the picture of the feature. The
    // panel explodes only when the lamp is newly won.
    if (lamp % lampsOfPanel == lampsOfPanel - 1) {
        CCBUtils::runTimeline(isFirst ? getFirstMomentsUnlockSpriteCCB() : getFriendsBonusUnlockSpriteCCB(), timeline,
                              false);
        if (!switchOn)
            CCBUtils::runTimeline(isFirst ? getFirstMomentsUnlockPanelCCB() : getFriendsBonusUnlockPanelCCB(),
                                  getExplodePanelTimelineName(), false);
    }
    auto* node = lamps->getChildren()->at<Node>(static_cast<std::size_t>(lamp % lampsOfPanel));
    // The very last lamp hands over to hideUnlockPanels, as nothing is left to collect. This holds
    // when the scene opens with all lamps lit, too.
    if (lamp == lampsCount - 1)
        TimelineRun::start(node, timeline, this, &Scene::hideUnlockPanels);
    else
        CCBUtils::runTimeline(node, timeline, false);
}

void Scene::hideUnlockPanels() {
    Node* panels = getBonusUnlockPanelsNode();
    const float delay = getBonusUnlockPanelsHidingDelay(), duration = getBonusUnlockPanelsHidingDuration();
    // A negative delay or duration in the settings leaves the panels on screen.
    if (!panels || delay < 0 || duration < 0)
        return;
    // Without cascading, the fade would act on the parent node alone and its children would keep
    // their full opacity.
    NodeUtils::enableCascadeOpacityInTree(panels, true);
    panels->runAction(
        Sequence::create({DelayTime::create(delay), engine::FadeOut::create(duration), SetVisible::create(false)}));
}

// ---- Trophies

Scene::RoundActions Scene::getRoundActions() {
    return {{"BonusUpgrade", [this] { return upgradeBonus(); }}, {"Disappointments", [this] { return disappoint(); }}};
}

float Scene::upgradeBonus() {
    const auto* trophies = getCoordinates(getTrophyIconName());
    // The count from before this round: 7 unlocks with 2 trophies on the reels mean there were 5.
    const int unlocked = getUnlockItems(), before = unlocked - trophies->count();
    for (const auto& [reel, row] : *trophies)
        animateTrophy(reel, row);
    // More lamps are shown than there were unlocks before the round, so the count has begun anew.
    // With 10 shown, 2 unlocked and 2 trophies, before is 0, and lamps 0 and 1 are played from the
    // start.
    if (before < unlockedCount)
        unlockedCount = 0;
    // Lamps below the earlier count are merely caught up with and switch on quietly; those from it
    // upwards are new and get the full activation.
    for (; unlockedCount < unlocked; ++unlockedCount)
        activateUnlockLED(unlockedCount, unlockedCount < before);
    if (trophies->empty())
        return 0;
    playSound(getSound_FlyingTrophy());
    playSound(getSound_BlinkingLED());
    // Reaching exactly the end of a panel opens the popup, so the round is given the popup's time
    // instead of the trophy's.
    return unlocked == lampsOfPanel || unlocked == lampsCount ? getUnlockBonusPopupTotalDuration()
                                                              : getTrophyAnimationTotalDuration();
}

void Scene::animateTrophy(int reel, int row) {
    // The flight there and back share what the stay leaves: 3 seconds with a stay of 1 give 1
    // second each way. A stay longer than the total gives 0 and not a negative time.
    const float total = getTrophyAnimationTotalDuration(), stay = getTrophyAnimationStayingDuration(),
                way = std::max(0.0f, (total - stay) / 2);
    // The symbol on the reel is hidden for the whole flight, so that the trophy seems to leave its
    // cell and return to it.
    if (Node* cell = getContainerNode(reel, row))
        cell->runAction(
            Sequence::create({SetVisible::create(false), DelayTime::create(total), SetVisible::create(true)}));
    auto* trophy = getIcon(reel, row);
    const Point from = getIconPosition(reel, row);
    const engine::Size size = getFlyingElementsLayer()->getContentSize();
    // Takes the scale the icon already has as the base, so it grows by the configured factor and
    // lands at its former size.
    const engine::PerAxis small{trophy->getScaleX(), trophy->getScaleY()},
        large{small.x * getTrophyAnimationStayingScale(), small.y * getTrophyAnimationStayingScale()};
    trophy->setPosition(from);
    getFlyingElementsLayer()->addChild(trophy);
    // Flies to the middle of the layer, stays, and returns to its cell. The popup is checked on
    // landing, by each trophy for itself, before the sprite removes itself.
    trophy->runAction(Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(way, Point{size.width / 2, size.height / 2}),
                                engine::ScaleTo::create(way, large)}),
         DelayTime::create(stay),
         engine::Spawn::create({engine::MoveTo::create(way, from), engine::ScaleTo::create(way, small)}),
         CallClosure::create([this] { showBonusUnlockPopupIfNeedTo(); }), engine::RemoveSelf::create()}));
}

void Scene::showBonusUnlockPopupIfNeedTo() {
    const int unlocked = getUnlockItems();
    if (unlocked != lampsOfPanel && unlocked != lampsCount)
        return;
    const bool isFirst = unlocked == lampsOfPanel;
    if (const auto* sound = isFirst ? getSound_UnlockFirstMoments() : getSound_UnlockFriendsBonus()) {
        // Several trophies can land in one round and each calls this method, so the sound of an
        // earlier call is stopped before it starts again.
        unlockPopupSound.stop();
        unlockPopupSound = locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString(), 1, 1, false, 0,
                                                                             "SOUND_GROUP_DEFAULT");
    }
    // The popup node is optional; the sound above plays without it.
    Node* popup = getUnlockBonusPopupCCB();
    if (!popup)
        return;
    popup->setVisible(true);
    CCBUtils::runTimeline(
        popup, isFirst ? getUnlockFirstMomentsBonusPopupTimelineName() : getUnlockFriendsBonusPopupTimelineName(),
        false);
}

void Scene::willStartNewRound() {
    // Takes the sound out of the member while stopping it, so no stale id is left behind. Sound
    // and popup both end here if the player starts the next round early.
    std::exchange(unlockPopupSound, {}).stop();
    if (Node* popup = getUnlockBonusPopupCCB())
        popup->setVisible(false);
    Base::willStartNewRound();
}

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    // Also removes trophies and disappointment sprites whose actions have not yet finished.
    getFlyingElementsLayer()->removeAllChildren();
}

// ---- Locked features

int Scene::getRequiredUnlocks(const String* payRule) const {
    // Looks for the smallest positive requirement among the entries with this name: 10, 5 and 0
    // give 5. A result of 0 means that nothing has to be unlocked.
    int required = 0;
    const auto* data = getGameplay()->getGameplayData();
    if (data && data->getPayTable() && payRule)
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (const int unlocks = item->getUnLockItems();
                payRule->isEqual(item->getName()) && unlocks > 0 && (required == 0 || unlocks < required))
                required = unlocks;
    return required;
}

bool Scene::isLocked(const String* payRule) const {
    // Compares with the lamps shown, not with the zone, so a feature opens for this check once
    // upgradeBonus has counted its lamp. With 5 required, 4 is locked and 5 is not; a requirement
    // of 0 is met from the start.
    return unlockedCount < getRequiredUnlocks(payRule);
}

bool Scene::shouldDisappointWithPayRule(const String* payRule) const {
    const auto* spin = getGameplayEngine()->getActiveCallback();
    // Any rule other than these two counts as having come, so only the bonus game and the friends'
    // rounds can disappoint.
    const bool hasCome = bonusRule.isEqual(payRule)     ? spin && spin->getSelectionBonus()
                         : friendsRule.isEqual(payRule) ? isScatterMixPay()
                                                        : true;
    // The count must exceed the number that raises hope: if 2 symbols do that, it takes 3 to
    // disappoint.
    return !hasCome && isLocked(payRule) &&
           getCoordinates(getIconNameByPayRule(payRule))->count() > getCountOfSymbolsRequiredToGoCrazy(payRule);
}

// Plays the films one after another by passing on the time used so far. Films of 1 and 2 seconds
// start at 0 and 1, and the result is 3.
float Scene::disappoint() {
    float delay = 0;
    if (const auto* disappointments = getDisappointments())
        for (const auto& entry : *disappointments)
            if (const String payRule(entry.key); shouldDisappointWithPayRule(&payRule))
                delay += animateDisappointmentFromPayRule(&payRule, delay);
    return delay;
}

float Scene::animateDisappointmentFromPayRule(const String* payRule, float delay) {
    const auto* film = getDisappointments()->get<engine::Dictionary>(payRule->getText());
    const auto* format = film ? film->get<String>("FramePath") : nullptr;
    // An entry without a film takes no time, so it does not hold up those after it.
    if (!format)
        return 0;
    // A missing number counts as 1, and so does one below 1, which keeps the frame count and rate
    // positive.
    const auto number = [&](const char* key) { return std::max(1, StringUtils::getInt(film->objectForKey(key), 1)); };
    const auto* seconds = film->get<String>("Duration");
    const float duration = seconds ? seconds->floatValue() : 1;
    // Everything is scheduled now and waits out its delay, so the mist, the sound and the symbols
    // of one rule begin together.
    if (Node* mist = getMistLayer())
        mist->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                                          DelayTime::create(duration), SetVisible::create(false)}));
    playSound(film->get<String>("SoundPath"), "SOUND_GROUP_DEFAULT", delay);
    for (const auto& [reel, row] : *getCoordinates(getIconNameByPayRule(payRule))) {
        // Starts with the first frame of the film as its picture and stays hidden until its turn
        // comes.
        auto* symbol = getResourceProvider()->createSprite(engine::formatText(format->getText(), 1));
        symbol->setSizeScaled(getAnimatedIconSize());
        symbol->setPosition(getIconPosition(reel, row));
        symbol->setVisible(false);
        getFlyingElementsLayer()->addChild(symbol);
        symbol->runAction(Sequence::create(
            {DelayTime::create(delay), SetVisible::create(true),
             getResourceProvider()->createFrameAnimation(format, 1, number("FrameCount"), number("FrameRate"))}));
        // Runs beside the film as an action of its own, so the symbol goes when the configured
        // duration is over, however many frames have been shown.
        symbol->runDelayedAction(engine::RemoveSelf::create(), delay + duration);
        addDisappointmentFrame(symbol->getPosition(), delay, duration);
    }
    return duration;
}

void Scene::addDisappointmentFrame(Point place, float delay, float duration) {
    const auto* data = getDisappointmentFrameData();
    auto* frame =
        data ? makeAnimationWithString(data, getIconSize(), getAnimatedIconSize(), ResourceProvider::repeatForever)
             : nullptr;
    // The frame is an extra: without its data or animation the film plays alone.
    if (!frame)
        return;
    frame->setAnchorPoint(0.5f, 0.5f);
    frame->setPosition(place);
    frame->setVisible(false);
    getFlyingElementsLayer()->addChild(frame);
    // Its animation repeats for ever, so this sequence is what ends it, at the same time as the
    // symbol it surrounds.
    frame->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true), DelayTime::create(duration),
                                       engine::RemoveSelf::create()}));
}
