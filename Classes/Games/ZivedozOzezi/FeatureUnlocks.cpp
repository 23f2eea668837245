/*
 * Keeps a row of lit lamps in step with the player's count of unlocked items, and plays what
 * happens when that count grows or falls short. createGUI lights what is already there; after that
 * the two round actions do the work, each returning the seconds it takes. One flies the trophies
 * and lights their lamps, the other plays films over symbols whose feature is still locked. Both
 * share unlockedCount, so a lock opens here only once its lamps have been lit. Flying symbols live
 * in the game's flying elements layer, which is emptied when a round has started.
 */
#include "Classes/Games/ZivedozOzezi/FeatureUnlocks.h"

#include <algorithm>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/ZivedozOzezi/ZivedozOzeziSceneLayer.h"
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

static const String bonusRule("Bonus"), friendsRule("ScatterMixPay");

FeatureUnlocks::FeatureUnlocks(ConfigurableSlotMachineBasedSceneLayer* scene, ZivedozOzeziSceneLayer& game)
    : ConfiguredPart(scene), game(game) {}

// Clamped to 0..10, so that the result can bound the loops over lamps; 0 as well while there is no
// zone or no data for it.
int FeatureUnlocks::getUnlockItems() const {
    const auto* zone = game.getGameplayEngine()->getPlayerZone();
    const auto* data = zone ? zone->getPlayerZoneData() : nullptr;
    return data ? std::clamp(static_cast<int>(data->getUnLockItems()), 0, lampsCount) : 0;
}

// ---- The panels

void FeatureUnlocks::createGUI() {
    unlockedCount = getUnlockItems();
    // With all ten unlocked this reaches lamp 9, whose timeline ends in hideUnlockPanels, so full
    // panels leave soon after the scene opens.
    for (int lamp = 0; lamp < unlockedCount; ++lamp)
        activateUnlockLED(lamp, true);
}

// Lamps are numbered through both panels: lamp 7 belongs to the second one and is its child 7 % 5
// = 2. A lamp out of range, or a panel with fewer than five children, is passed over silently.
void FeatureUnlocks::activateUnlockLED(int lamp, bool switchOn) {
    const bool isFirst = lamp < lampsOfPanel;
    const auto* lamps = isFirst ? getFirstMomentsUnlockLEDsNode() : getFriendsBonusUnlockLEDsNode();
    if (lamp < 0 || lamp >= lampsCount || !lamps || lamps->getChildren()->count() < lampsOfPanel)
        return;
    const auto* timeline = switchOn ? getSwitchOnLEDTimelineName() : getActivateLEDTimelineName();
    // The last lamp of a panel, 4 or 9, completes it: its sprite plays along, and the panel
    // explodes too unless the lamp is merely being restored.
    if (lamp % lampsOfPanel == lampsOfPanel - 1) {
        CCBUtils::runTimeline(isFirst ? getFirstMomentsUnlockSpriteCCB() : getFriendsBonusUnlockSpriteCCB(), timeline,
                              false);
        if (!switchOn)
            CCBUtils::runTimeline(isFirst ? getFirstMomentsUnlockPanelCCB() : getFriendsBonusUnlockPanelCCB(),
                                  getExplodePanelTimelineName(), false);
    }
    auto* node = lamps->getChildren()->at<Node>(static_cast<std::size_t>(lamp % lampsOfPanel));
    // Only lamp 9 needs to know when its timeline ends, since the panels may not fade before it
    // has been seen.
    if (lamp == lampsCount - 1)
        TimelineRun::start(node, timeline, this, &FeatureUnlocks::hideUnlockPanels);
    else
        CCBUtils::runTimeline(node, timeline, false);
}

void FeatureUnlocks::hideUnlockPanels() {
    Node* panels = getBonusUnlockPanelsNode();
    const float delay = getBonusUnlockPanelsHidingDelay(), duration = getBonusUnlockPanelsHidingDuration();
    if (!panels || delay < 0 || duration < 0)
        return;
    // Opacity has to cascade through the whole tree first; otherwise the fade would change the
    // parent node alone and leave its children visible.
    NodeUtils::enableCascadeOpacityInTree(panels, true);
    panels->runAction(
        Sequence::create({DelayTime::create(delay), engine::FadeOut::create(duration), SetVisible::create(false)}));
}

// ---- Trophies

RoundActions FeatureUnlocks::getRoundActions() {
    return {{"BonusUpgrade", [this] { return upgradeBonus(); }}, {"Disappointments", [this] { return disappoint(); }}};
}

// The count already includes this round's trophies, so the difference is what the player had
// before. With 6 unlocked and 2 trophies, before is 4: lamps 0 to 3 are at most restored, while 4
// and 5 are celebrated.
float FeatureUnlocks::upgradeBonus() {
    const auto* trophies = game.getCoordinates(getTrophyIconName());
    const int unlocked = getUnlockItems(), before = unlocked - trophies->count();
    for (const auto& [reel, row] : *trophies)
        animateTrophy(reel, row);
    // More lamps are lit than the player had before this result, as when createGUI has already
    // counted its trophies. Going back to lamp 0 lets the loop restore the old ones and celebrate
    // the new.
    if (before < unlockedCount)
        unlockedCount = 0;
    for (; unlockedCount < unlocked; ++unlockedCount)
        activateUnlockLED(unlockedCount, unlockedCount < before);
    if (trophies->empty())
        return 0;
    game.playSound(getSound_FlyingTrophy());
    game.playSound(getSound_BlinkingLED());
    // Exactly 5 or 10 is also the test in showBonusUnlockPopupIfNeedTo, so the longer time is
    // returned when the popup is due. Keep the two conditions alike.
    return unlocked == lampsOfPanel || unlocked == lampsCount ? getUnlockBonusPopupTotalDuration()
                                                              : getTrophyAnimationTotalDuration();
}

// The trophy flies to the middle of the layer, stays there enlarged and returns. By the default
// settings that is (1.5 - 0.5) / 2 = 0.5 seconds each way with 0.5 between; the cell beneath is
// hidden for the whole 1.5, so the symbol isn't seen twice.
void FeatureUnlocks::animateTrophy(int reel, int row) {
    const float total = getTrophyAnimationTotalDuration(), stay = getTrophyAnimationStayingDuration(),
                way = std::max(0.0f, (total - stay) / 2);
    if (Node* cell = game.getContainerNode(reel, row))
        cell->runAction(
            Sequence::create({SetVisible::create(false), DelayTime::create(total), SetVisible::create(true)}));
    auto* trophy = game.getIcon(reel, row);
    const Point from = game.getIconPosition(reel, row);
    const engine::Size size = game.getFlyingElementsLayer()->getContentSize();
    // The enlarged scale is relative to the one the trophy has now, so the flight back ends at its
    // former size.
    const engine::PerAxis small{trophy->getScaleX(), trophy->getScaleY()},
        large{small.x * getTrophyAnimationStayingScale(), small.y * getTrophyAnimationStayingScale()};
    trophy->setPosition(from);
    game.getFlyingElementsLayer()->addChild(trophy);
    trophy->runAction(Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(way, Point{size.width / 2, size.height / 2}),
                                engine::ScaleTo::create(way, large)}),
         DelayTime::create(stay),
         engine::Spawn::create({engine::MoveTo::create(way, from), engine::ScaleTo::create(way, small)}),
         CallClosure::create([this] { showBonusUnlockPopupIfNeedTo(); }), engine::RemoveSelf::create()}));
}

void FeatureUnlocks::showBonusUnlockPopupIfNeedTo() {
    const int unlocked = getUnlockItems();
    if (unlocked != lampsOfPanel && unlocked != lampsCount)
        return;
    const bool isFirst = unlocked == lampsOfPanel;
    if (const auto* sound = isFirst ? getSound_UnlockFirstMoments() : getSound_UnlockFriendsBonus()) {
        // Each trophy calls this on landing, and trophies of one round land together. Stopping the
        // previous sound keeps them from piling up.
        unlockPopupSound.stop();
        unlockPopupSound = locator()->getAudioEngine()->playSoundEffectGroup(sound->getCString(), 1, 1, false, 0,
                                                                             "SOUND_GROUP_DEFAULT");
    }
    Node* popup = getUnlockBonusPopupCCB();
    if (!popup)
        return;
    popup->setVisible(true);
    CCBUtils::runTimeline(
        popup, isFirst ? getUnlockFirstMomentsBonusPopupTimelineName() : getUnlockFriendsBonusPopupTimelineName(),
        false);
}

void FeatureUnlocks::willStartNewRound() {
    // The exchange leaves an empty handle behind, so the field no longer refers to a sound that
    // has been stopped.
    std::exchange(unlockPopupSound, {}).stop();
    if (Node* popup = getUnlockBonusPopupCCB())
        popup->setVisible(false);
}

void FeatureUnlocks::didStartNewRound() {
    game.getFlyingElementsLayer()->removeAllChildren();
}

// ---- Locked features

int FeatureUnlocks::getRequiredUnlocks(const String* payRule) const {
    int required = 0;
    const auto* data = game.getGameplay()->getGameplayData();
    if (data && data->getPayTable() && payRule)
        for (const auto* item : data->getPayTable()->all<PayTableItem>())
            if (const int unlocks = item->getUnLockItems();
                payRule->isEqual(item->getName()) && unlocks > 0 && (required == 0 || unlocks < required))
                required = unlocks;
    return required;
}

// Compares with the lamps that are lit, not with the player's data. A requirement of 0 can't be
// locked, because the count is never below 0.
bool FeatureUnlocks::isLocked(const String* payRule) const {
    return unlockedCount < getRequiredUnlocks(payRule);
}

bool FeatureUnlocks::shouldDisappointWithPayRule(const String* payRule) const {
    const auto* spin = game.getGameplayEngine()->getActiveCallback();
    // Any other rule counts as having come, so it never disappoints, even if the settings list it.
    const bool hasCome = bonusRule.isEqual(payRule)     ? spin && spin->getSelectionBonus()
                         : friendsRule.isEqual(payRule) ? game.isScatterMixPay()
                                                        : true;
    return !hasCome && isLocked(payRule) &&
           game.getCoordinates(game.getIconNameByPayRule(payRule))->count() >
               game.getCountOfSymbolsRequiredToGoCrazy(payRule);
}

// The films play one after another: each starts at the sum of those before it. Two of 1 second
// start at 0 and 1, and the result is 2.
float FeatureUnlocks::disappoint() {
    float delay = 0;
    if (const auto* disappointments = getDisappointments())
        for (const auto& entry : *disappointments)
            if (const String payRule(entry.key); shouldDisappointWithPayRule(&payRule))
                delay += animateDisappointmentFromPayRule(&payRule, delay);
    return delay;
}

float FeatureUnlocks::animateDisappointmentFromPayRule(const String* payRule, float delay) {
    const auto* film = getDisappointments()->get<engine::Dictionary>(payRule->getText());
    const auto* format = film ? film->get<String>("FramePath") : nullptr;
    // Without a frame path there is nothing to show, and 0 seconds keeps the entry from holding up
    // the next one.
    if (!format)
        return 0;
    // A missing number, or one below 1, becomes 1, so the film has at least one frame and a
    // positive rate.
    const auto number = [&](const char* key) { return std::max(1, StringUtils::getInt(film->objectForKey(key), 1)); };
    const auto* seconds = film->get<String>("Duration");
    const float duration = seconds ? seconds->floatValue() : 1;
    if (Node* mist = game.getMistLayer())
        mist->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                                          DelayTime::create(duration), SetVisible::create(false)}));
    game.playSound(film->get<String>("SoundPath"), "SOUND_GROUP_DEFAULT", delay);
    for (const auto& [reel, row] : *game.getCoordinates(game.getIconNameByPayRule(payRule))) {
        auto* symbol = game.getResourceProvider()->createSprite(engine::formatText(format->getText(), 1));
        symbol->setSizeScaled(game.getAnimatedIconSize());
        symbol->setPosition(game.getIconPosition(reel, row));
        // Everything is created at once, so symbols of later films stay hidden until their delay
        // has passed. The separate removal at delay + duration ends them however long the frames
        // take.
        symbol->setVisible(false);
        game.getFlyingElementsLayer()->addChild(symbol);
        symbol->runAction(
            Sequence::create({DelayTime::create(delay), SetVisible::create(true),
                              game.getResourceProvider()->createFilmRound(
                                  {format, number("FrameCount"), static_cast<float>(number("FrameRate"))})}));
        symbol->runDelayedAction(engine::RemoveSelf::create(), delay + duration);
        addDisappointmentFrame(symbol->getPosition(), delay, duration);
    }
    return duration;
}

void FeatureUnlocks::addDisappointmentFrame(Point place, float delay, float duration) {
    const auto* data = getDisappointmentFrameData();
    // This animation repeats without end; the RemoveSelf of the sequence below is what stops it.
    auto* frame = data ? game.makeAnimationWithString(data, game.getIconSize(), game.getAnimatedIconSize(),
                                                      ResourceProvider::repeatForever)
                       : nullptr;
    if (!frame)
        return;
    frame->setAnchorPoint(0.5f, 0.5f);
    frame->setPosition(place);
    frame->setVisible(false);
    game.getFlyingElementsLayer()->addChild(frame);
    frame->runAction(Sequence::create({DelayTime::create(delay), SetVisible::create(true), DelayTime::create(duration),
                                       engine::RemoveSelf::create()}));
}
