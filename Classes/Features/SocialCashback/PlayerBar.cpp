/*
 * Puts one player's seat into a loaded layout and animates what happens to him in the round.
 * init() ties the layout, player and configuration together and brings the seat to a neutral
 * state; after that, callers change it through setters that store the value and then touch the
 * nodes. Most parts of the layout are optional, so a missing node generally means that its step is
 * skipped. Pictures and sub-layouts are chosen by the number of the PlayerType, which indexes the
 * tables here. Money takes the longest path: setBalance() counts on the label, while
 * moveBalanceToPot() sends a copy of it to the pot, fills the pot and then tells the delegate.
 */
#include "Classes/Features/SocialCashback/PlayerBar.h"

#include "Classes/App/IocContainer.h"
#include "Classes/Features/Gifts/GiftsPopupParts.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"
#include "Engine/Director/Director.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Scheduler/Scheduler.h"
#include "Engine/Text/Label.h"

using engine::Color3;
using engine::Ease;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Size;
using engine::Spawn;
using engine::Sprite;
using engine::String;
namespace easing = engine::easing;

namespace SCMGVurivezuriVavur {

namespace {

// Ends in a slash, because the file names are appended directly, as in
// "player_bar/default_avatar.png".
constexpr const char* pictures = "SCMG_vurivezuriVavur/main/common/";

/// The tags in the layout.
enum PartTag { BadgeSprite = 1, BadgeLabel = 2, CounterLabel = 1, ItemSprite = 1, PotBack = 1, PotFront = 2 };

// A null layout is ignored, so callers can pass a node getter's result unchecked. Without a delay
// the timeline starts within this call; otherwise it waits as an action of the layout.
void runTimeline(Node* layout, const char* name, float delay = 0) {
    if (!layout)
        return;
    if (delay > 0)
        layout->runDelayedAction(RunTimeline::create(name), delay);
    else
        CCBUtils::runTimeline(layout, String::create(name), false);
}

/// A sprite of the frame as large as the old one, and in its place.
Sprite* replaceSprite(Node* old, const std::string& frame, int zOrder, int tag) {
    // The parent and geometry are taken from the old node first: once removed it has no parent,
    // and it may be gone if nothing else holds it. The old node therefore must have a parent.
    auto* parent = old->getParent();
    auto* sprite = locator()->getResourceProvider()->createSprite(frame);
    sprite->setSizeScaled(old->getSizeScaled());
    sprite->setPosition(old->getPosition());
    sprite->setAnchorPoint(old->getAnchorPoint());
    old->removeFromParent();
    parent->addChild(sprite, zOrder, tag);
    return sprite;
}

/// To the other side of its parent.
void reflectPositionByX(Node* node) {
    // In a parent 200 wide, x = 30 becomes 170. A second call restores 30, so callers have to know
    // whether the node is already reflected.
    if (node && node->getParent())
        node->setPositionX(node->getParent()->getContentSize().width - node->getPositionX());
}

void mirror(Node* node) {
    if (node)
        node->setScaleX(-node->getScaleX());
}

// The cast yields null both for a null node and for one that has no colour, so either is skipped.
void setColor(Node* node, Color3 color) {
    if (auto* colored = dynamic_cast<engine::ColorProtocol*>(node))
        colored->setColor(color);
}

engine::Action* soundAction(const char* name) {
    return locator()->getAudioEngine()->makePlaySoundCallFunc(String::create(name));
}

}  // namespace

// False without a layout or a player, and then nothing has been set. The order matters: the
// configuration comes before the first node getter, since the tag paths are read from it, and the
// seat is turned last, because setPlayerType() replaces the item sprite that setTurnedLeft()
// mirrors.
bool PlayerBar::init(Node* playerBarNode, SocialCashbackMiniGamePlayer* newPlayer, PlayerType type, bool isTurnedLeft,
                     QuellarGameConfiguration* configuration, PlayerBarDelegate* newDelegate) {
    if (!playerBarNode || !newPlayer)
        return false;
    playerBarCCB = playerBarNode;
    player = newPlayer;
    delegate = newDelegate;
    setConfiguration(configuration);
    // Read before clearBalance() below, which puts the label back to this scale; otherwise the
    // scale designed in the layout would be overwritten with 1.
    if (getBalanceLabel())
        balanceScale = getBalanceLabel()->getScale();

    setPlayerType(type);
    clearBalance();
    // Forced, because crowned is already false and the call would otherwise return without hiding
    // a crown that the layout shows.
    setCrowned(false, true);
    setActive(false);
    setExtraTurnsLeft(0, false);
    setPlayerIcon(locator()->getResourceProvider()->createAvatarSpriteMiniGamePlayer(
        player->getIconUrl(), std::string(pictures) + "player_bar/default_avatar.png"));
    if (getPlayerName() && getPlayerNameLabel())
        getPlayerNameLabel()->setString(StringUtils::uppercaseString(getPlayerName())->getCString());
    setTurnedLeft(isTurnedLeft);
    return true;
}

// ---- The look of the seat

void PlayerBar::setPlayerType(PlayerType type) {
    playerType = type;
    loadLeprechaun();
    loadPlayerItem();
    setBarColor(getPlayerColor());
    loadPot();
}

// Can run again when the type changes: the earlier leprechaun is removed before a new one is put
// in. The fresh node takes the size of its placeholder before the layout is placed in it, and it
// is the node on which animateAvatar() runs its timelines.
void PlayerBar::loadLeprechaun() {
    // In the order of PlayerType, whose number is the index, like the items below and the colours
    // in PlayerType.h. A new type needs an entry in each of these tables.
    static constexpr const char* layouts[] = {
        "SCMG_VurivezuriVavur_Leprechaun_Red", "SCMG_VurivezuriVavur_Leprechaun_Purple",
        "SCMG_VurivezuriVavur_Leprechaun_Blue", "SCMG_VurivezuriVavur_Leprechaun_Yellow"};
    if (!getLeprechaunNode())
        return;
    if (leprechaun)
        leprechaun->removeFromParent();
    leprechaun = Node::create();
    leprechaun->setContentSize(getLeprechaunNode()->getContentSize());
    getLeprechaunNode()->addChild(leprechaun);
    const String ccb("ccb");
    if (auto* layout = InterfaceProviderFactory::create(String::create(layouts[static_cast<int>(playerType)]), &ccb))
        layout->layoutAsSinglePage(leprechaun, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    leprechaun->setIgnoreAnchorPointForPosition(false);
}

// The sprite to replace is the current item or, when there is none, the child of PlayerItemNode
// with the item's tag. The new one inherits place and size and starts hidden. For Blue, number 2,
// the picture is player_items/beer.png.
void PlayerBar::loadPlayerItem() {
    static constexpr const char* items[] = {"chips", "pipe", "beer", "coins"};
    Node* placeholder = getPlayerItemSprite();
    if (!placeholder && getPlayerItemNode())
        placeholder = getPlayerItemNode()->getChildByTag(ItemSprite);
    if (!placeholder)
        return;
    auto* item = replaceSprite(placeholder,
                               engine::format("%splayer_items/%s.png", pictures, items[static_cast<int>(playerType)]),
                               0, ItemSprite);
    item->setVisible(false);
    setPlayerItemSprite(item);
}

void PlayerBar::loadPot() {
    constexpr int behind = -1;
    constexpr int inFront = 999;
    const auto* container = getPotSpriteContainer();
    if (!container)
        return;
    // The tag is also the number of the picture: for a red seat the back is pot/red/01.png and the
    // front pot/red/02.png. The new sprites keep the tags, so that the next change of type finds
    // them again. Their z orders, -1 and 999, leave room for things drawn inside the pot, between
    // back and front.
    for (const int tag : {PotBack, PotFront})
        if (auto* part = container->getChildByTag(tag))
            replaceSprite(part, engine::format("%spot/%s/%02d.png", pictures, colorNameOf(playerType), tag),
                          tag == PotBack ? behind : inFront, tag);
    if (container->getParent())
        container->getParent()->sortAllChildren();
}

void PlayerBar::setBarColor(Color3 color) {
    if (getOrderCCB())
        setColor(getOrderCCB()->getChildByTag(BadgeSprite), color);
    for (Node* part : {getTimerBarSprite(), getLeprechautGlowSprite(), getBarGlowSprite()})
        setColor(part, color);
}

void PlayerBar::setTurnedLeft(bool turned) {
    // Mirroring and reflecting are relative to the present state, so a repeated call with the same
    // value would undo the turn.
    if (turned == turnedLeft)
        return;
    turnedLeft = turned;
    mirror(getLeprechaunNode());
    mirror(getPlayerItemSprite());
    for (Node* part : {getCrownCCB(), getOrderCCB(), getCollectedCardsNode(), getPicksCounterNode()})
        reflectPositionByX(part);
    // The item is both flipped and moved, whereas the leprechaun's node is flipped where it
    // stands, and the crown, order, cards and counter are moved but not flipped, which would make
    // their text unreadable.
    reflectPositionByX(getPlayerItemSprite());
}

void PlayerBar::setPlayerIcon(Sprite* sprite) {
    if (getIconNode())
        GiftsPopupParts::showAvatar(getIconNode(), sprite, icon);
}

void PlayerBar::setOrder(int newOrder) {
    order = newOrder;
    if (auto* label = getOrderCCB() ? engine::cast<engine::Label>(getOrderCCB()->getChildByTag(BadgeLabel)) : nullptr)
        label->setString(std::to_string(order).c_str());
}

// ---- The player's state

void PlayerBar::setCrowned(bool crown, bool force) {
    // Without force a repeated value does nothing, so a player who keeps his crown doesn't see its
    // highlight start again.
    if (crown == crowned && !force)
        return;
    crowned = crown;
    if (getCrownCCB())
        getCrownCCB()->setVisible(crown);
    if (crown)
        animateCrown(CrownAnimationType::Highlighted);
}

// The bar starts full for the active player and empty for the others; updateTimer() then moves it.
void PlayerBar::setActive(bool newActive) {
    active = newActive;
    if (getTimerBar())
        getTimerBar()->setPercentage(active ? 100 : 0);
}

void PlayerBar::updateTimer(double secondsLeft, double totalSeconds) {
    // The share of the time that is left, in percent: 15 of 20 seconds give 75. A total of 0 is
    // skipped, as there is nothing to divide by.
    if (getTimerBar() && totalSeconds != 0)
        getTimerBar()->setPercentage(static_cast<float>(secondsLeft * 100 / totalSeconds));
}

engine::ProgressTimer* PlayerBar::getTimerBar() const {
    return lazyAssignmentFunc(timerBar, this, &PlayerBar::lazyTimerBar);
}

// Makes the timer out of the layout's sprite on first use. Null when the sprite is missing or
// isn't in the tree, which is why the users of getTimerBar() check it.
engine::ProgressTimer* PlayerBar::lazyTimerBar() const {
    if (!getTimerBarSprite() || !getTimerBarSprite()->getParent())
        return nullptr;
    auto* timer = NodeUtils::convertSpriteToProgressTimer(getTimerBarSprite());
    timer->setType(engine::ProgressTimer::Type::Radial);
    timer->setMidpoint({0.5f, 0.5f});
    timer->setBarChangeRate({1, 0});
    timer->setReverseDirection(true);
    return timer;
}

// Stores the count even without a counter node. The counter is visible from 1 up, and it grows or
// shrinks only when its visibility changes: from 3 to 2 just the number changes.
void PlayerBar::setExtraTurnsLeft(int count, bool animated) {
    constexpr float duration = 0.3f;
    extraTurnsLeft = count;
    auto* counter = getPicksCounterNode();
    if (!counter)
        return;
    auto* label = engine::cast<engine::Label>(counter->getChildByTag(CounterLabel));
    // Below 1 the old number stays, so that a counter going from 1 to 0 still reads 1 while it
    // shrinks.
    if (label && count >= 1)
        label->setString(std::to_string(count).c_str());
    // Stops a shrinking that is under way, whose last step would hide the counter again. If a new
    // count arrives then, the counter is still visible, so the last branch below restores its full
    // scale at once.
    counter->stopAllActions();
    const bool grows = count >= 1 && !counter->isVisible();
    const bool shrinks = count < 1 && counter->isVisible();
    if (animated && grows) {
        counter->setScale(0);
        counter->setVisible(true);
        counter->runAction(Ease::create(ScaleTo::create(duration, 1), easing::backOut, 1.70158f));
    } else if (animated && shrinks) {
        counter->runAction(Sequence::create({Ease::create(ScaleTo::create(duration, 0.0f), easing::backIn, 1.70158f),
                                             engine::SetVisible::create(false)}));
    } else {
        counter->setScale(1);
        counter->setVisible(count >= 1);
    }
}

// ---- The balance

String* PlayerBar::convertToBalanceString(double value) {
    return StringUtils::formatAmount(value);
}

// Builds the change from the present balance to the value, so it must run before setBalance()
// stores the new one. Null for None, which means that the text is set without counting.
engine::Action* PlayerBar::createBalanceAction(long long value, PlayerBalanceAnimationType animation) {
    constexpr float moment = 0.2f;
    constexpr float countingTime = 1;
    const float raised = balanceScale * getBalanceLabelScale();
    // Counts by the difference, with the sound and a further action alongside: from a balance of
    // 300 to 500 it adds 200 to 300 within one second.
    const auto count = [&](engine::Action* meanwhile) {
        return Spawn::create(
            {soundAction("SCMG_VurivezuriVavur_reward_increasing.wav"),
             IncreaseNumberBy::create(static_cast<double>(value - balance), countingTime, static_cast<double>(balance),
                                      this, &PlayerBar::convertToBalanceString),
             meanwhile});
    };
    switch (animation) {
        case PlayerBalanceAnimationType::Won:
            return Sequence::create(
                {ScaleTo::create(moment, raised), count(nullptr), ScaleTo::create(moment, balanceScale)});
        // Grows a second time while it counts, then shrinks and turns white together. With a
        // resting scale of 1 and a BalanceLabelScale of 1.2 it goes to 1.2, then 1.44, then back
        // to 1.
        case PlayerBalanceAnimationType::Taken:
            return Sequence::create({ScaleTo::create(moment, raised), engine::DelayTime::create(moment),
                                     count(ScaleTo::create(countingTime, raised * getBalanceLabelScale())),
                                     Spawn::create({engine::TintTo::create(moment, engine::colors::white),
                                                    ScaleTo::create(moment, balanceScale)})});
        // Shrinks back to the resting scale while it counts, so at the end just the red has to go,
        // in no time.
        case PlayerBalanceAnimationType::Lost:
            return Sequence::create({ScaleTo::create(moment, raised), engine::DelayTime::create(moment),
                                     count(ScaleTo::create(countingTime, balanceScale)),
                                     engine::TintTo::create(0, engine::colors::white)});
        default:
            return nullptr;
    }
}

// The colour changes at once, while the delay holds back the counting; for None the delay has no
// effect. Showing the label also undoes the hiding done by moveBalanceToPot().
void PlayerBar::setBalance(long long value, PlayerBalanceAnimationType animation, float delay) {
    auto* label = getBalanceLabel();
    if (!label)
        return;
    label->setVisible(true);
    label->stopAllActions();  // an earlier change may still be counting
    label->setScale(balanceScale);
    label->setColor(animation == PlayerBalanceAnimationType::Taken  ? Color3(0, 255, 0)
                    : animation == PlayerBalanceAnimationType::Lost ? Color3(255, 0, 0)
                                                                    : engine::colors::white);
    if (auto* action = createBalanceAction(value, animation))
        label->runDelayedAction(action, delay);
    else
        label->setString(convertToBalanceString(static_cast<double>(value))->getCString());
    // Already the final value while the label is still counting. If 300 is on its way to 500 and
    // 450 comes in, the new count runs from 500 down to 450.
    balance = value;
}

// Copies the label, clears the real one and lets the copy fly. Without a label or pot nothing
// flies and the delay is dropped, but the pot step still follows at once, so that the delegate
// isn't left waiting.
void PlayerBar::moveBalanceToPot(float delay) {
    constexpr float second = 1;
    auto* label = getBalanceLabel();
    auto* flying = label && getPotCCB() ? NodeUtils::cloneLabelIntoAncestor(label, label->getParent()) : nullptr;
    // Both the copy and this amount are taken before clearBalance() sets text and balance to 0.
    const auto moved = static_cast<double>(balance);
    clearBalance();
    if (!flying)
        return onBalanceWasMovedToPot();
    // The copy hangs beside the real label; without a tag it can't be found in its place by a
    // search for tags.
    flying->setTag(Node::noTag);
    const Node* pot = getPotCCB();
    const Point top = pot->getPosition() + Point{0, pot->getSizeScaled().height / 2};
    // The pot and the copy may have different parents, so the point goes through world
    // coordinates. A pot at (100, 50) with a scaled height of 80 gives (100, 90) in its own
    // parent, which is then converted for the copy's.
    const Point target = flying->getParent()->convertToNodeSpace(pot->getParent()->convertToWorldSpace(top));
    // Has to follow clearBalance(), which makes the label visible.
    label->setVisible(false);
    // One second of flight, then the pot starts to fill while the copy counts down to 0 and fades
    // for another second, and finally removes itself. With a delay of 0.5 the pot starts at 1.5
    // seconds and the delegate hears at about 2.7.
    flying->runAction(Sequence::create(
        {engine::DelayTime::create(delay), soundAction("SCMG_VurivezuriVavur_cash_moves_to_pot.wav"),
         Ease::create(Spawn::create({engine::MoveTo::create(second, target), engine::ScaleBy::create(second, 1.5f)}),
                      easing::out, 2),
         engine::CallFunction::create(this, &PlayerBar::onBalanceWasMovedToPot),
         Spawn::create({IncreaseNumberBy::create(-moved, second, moved),
                        Ease::create(engine::FadeOut::create(second), easing::in, 5)}),
         engine::RemoveSelf::create()}));
}

void PlayerBar::onBalanceWasMovedToPot() {
    constexpr double untilItIsFull = 1.2;
    animatePot(PlayerPotAnimationType::Fill, 0);
    engine::Director::sharedDirector()->getScheduler()->scheduleSelectorOnce(&PlayerBar::onPotWasFilled, this,
                                                                             untilItIsFull, false);
}

void PlayerBar::onPotWasFilled(float) {
    if (delegate)
        delegate->onPotWasInitialFilled(this);
}

// ---- Animations

float PlayerBar::animateAvatar(AvatarAnimationType type, float delay) {
    static constexpr const char* timelines[] = {"Default Timeline", "Idle", "Small Win", "Big Win", "Engry"};
    if (leprechaun) {
        // Drops an earlier animation, including one still waiting for its delay, which would
        // otherwise cut into the new one.
        leprechaun->stopAllActions();
        runTimeline(leprechaun, timelines[static_cast<int>(type)], delay);
    }
    return 1.3f;
}

// The timeline depends on what the pot showed before, so that it starts from the right picture: a
// pot that wins after losing has its own transition, and an empty one that loses has nothing to
// lose but sparkles.
static const char* potTimeline(PlayerPotAnimationType type, PlayerPotAnimationType before) {
    using Pot = PlayerPotAnimationType;
    switch (type) {
        case Pot::Fill:
            return "Fill Pot Timeline";
        case Pot::Empty:
            return "Empty Pot Timeline";
        case Pot::Win:
            if (before == Pot::Loose)
                return "Win after Loose Timeline";
            // A pot that hasn't been filled yet wins by being filled; one already full, or already
            // winning, plays the plain win.
            return before == Pot::Default || before == Pot::Empty ? "Fill Pot Timeline" : "Win Animation Timeline";
        case Pot::Loose:
            return before == Pot::Empty ? "Show only Sparkles" : "Loose Animation Timeline";
        default:
            return "Default Timeline";
    }
}

void PlayerBar::animatePot(PlayerPotAnimationType type, float delay) {
    if (type == potAnimation)
        return;
    runTimeline(getPotCCB(), potTimeline(type, potAnimation), delay);
    // Recorded at once, even if the timeline is delayed, so the next call chooses by the last
    // request. Loose followed by Win thus gives "Win after Loose Timeline".
    potAnimation = type;
}

void PlayerBar::animateCrown(CrownAnimationType type) {
    runTimeline(getCrownCCB(), type == CrownAnimationType::Highlighted ? "Highlighting Timeline" : "Default Timeline");
}

void PlayerBar::setGlowAnimationVisible(bool visible) {
    if (visible == glowShown)
        return;
    glowShown = visible;
    runTimeline(playerBarCCB, visible ? "Glow Animation" : "Default Timeline");
}

void PlayerBar::show(bool appear, float delay) {
    if (!playerBarCCB || !getForegroundNode())
        return;
    runTimeline(playerBarCCB, appear ? "Appearing Timeline" : "Default Timeline", delay);
    animateAvatar(AvatarAnimationType::Default, delay);
}

void PlayerBar::hide() {
    runTimeline(playerBarCCB, "Hide Timeline");
}

// ---- Cards

void PlayerBar::collectCard(const SocialCashbackMiniGameWildCard* card) {
    static constexpr const char* names[] = {"mult", "extra_pick", "rotate", "give", "get"};
    constexpr int firstType = 2;
    // Card types 2 to 6 map to the names in order: type 4 has index 2, "rotate". No card gives -1,
    // and whatever falls outside the names adds nothing.
    const int index = card ? card->getType() - firstType : -1;
    auto* cards = getCollectedCardsNode();
    if (!cards || index < 0 || index >= static_cast<int>(std::size(names)))
        return;
    auto* picture =
        locator()->getResourceProvider()->createSprite(engine::format("%scards/%s.png", pictures, names[index]));
    picture->setSizeScaled(cards->getContentSize());
    picture->setAnchorPoint(0.5f, 0.5f);
    // Asked before the picture is added, since the place depends on the number of children;
    // afterwards it would be the place of the next card.
    picture->setPosition(getCollectCardDstPoint(false));
    cards->addChild(picture);
}

// The cards overlap by 30 percent of their width and run to the right on a turned seat, otherwise
// to the left. With a node 100 wide and two cards in it, the third is centred at x = 50 - 140 =
// -90, or at 190 when turned. Without the node it is the origin.
Point PlayerBar::getCollectCardDstPoint(bool inWorld) const {
    const auto* cards = getCollectedCardsNode();
    if (!cards)
        return {};
    const Size size = cards->getContentSize();
    const float step = 0.7f * size.width * (turnedLeft ? 1.0f : -1.0f);
    const Point place{0.5f * size.width + static_cast<float>(cards->getChildrenCount()) * step, 0.5f * size.height};
    return inWorld ? cards->convertToWorldSpace(place) : place;
}

}  // namespace SCMGVurivezuriVavur
