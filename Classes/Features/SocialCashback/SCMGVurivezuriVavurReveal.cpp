/*
 * Plays what happens after a pot is picked, until the turn can end. showPlayerReward opens the
 * pot, and then two strands run side by side: the prize flies to the player's balance, and the
 * card, if there is one, is shown, collected and takes effect. Each strand sets its flags
 * (rewardArrived, cardArrived, cardAnimationFinished) and calls tryToFinishRewardFlow, which goes
 * on only when those that the pot needs are set. A step that cannot be animated therefore still
 * has to call its successor, or the turn would never end.
 */
#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/GUI/InterfaceProviders/InterfaceProviderFactory.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Nodes/CloneUtils.h"
#include "Classes/Utils/Nodes/IncreaseNumberBy.h"
#include "Classes/Utils/Time/RunTimeline.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Log.h"
#include "Engine/Nodes/ProgressTimer.h"
#include "Engine/Text/Label.h"

// What a pot has: a prize, and perhaps a card that changes the game.

using engine::CallWithObject;
using engine::DelayTime;
using engine::Ease;
using engine::Label;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Spawn;
using engine::String;
using Card = SocialCashbackMiniGameWildCard;
using Scene = SCMGVurivezuriVavurSceneLayer;
using namespace SCMGVurivezuriVavur;
namespace easing = engine::easing;

/// The server's numbers.
enum CardType { Multiplier = 2, ExtraPicks = 3, Direction = 4, Give = 5, Take = 6 };

// The values of Give and Take cards are percentages.
static constexpr float hundredth = 0.01f;
static constexpr const char* rainbowFrame = "SCMG_vurivezuriVavur/main/common/rainbow/main.png";

// False for a missing pot and for a pot without a card, so callers need not check either.
static bool has(const SocialCashbackMiniGamePot* pot, CardType type) {
    return pot && pot->getWildCard() && pot->getWildCard()->getType() == type;
}

// ---- The pot opens

void Scene::showPlayerReward(Player*, Pot* pot, AbstractVoidDelegate0* done) {
    constexpr float lidIsOff = 0.2f;  // of the opening
    auto* wrapper = pot ? getPotWrapper(pot->getId()) : nullptr;
    // Only logged; the server's pot replaces the client's choice just below.
    if (getSelectedPot() && wrapper != getSelectedPot() && pot)
        engine::log("Server-picked pot (%d) differs from client-picked (%d)", getSelectedPot()->getPotId(),
                    pot->getId());
    setSelectedPot(wrapper);
    // Without a pot, an active player or a node for the prize nothing can be shown, so the caller
    // goes on at once.
    if (!wrapper || !players->getActivePlayer() || !getPotRewardCCB())
        return done->execute();
    // onPotWasOpened takes the pot from here, as its timer passes no object.
    wrapper->setPayload(pot);
    wrapper->setAvailable(false);
    rewardFlowFinished->add(done);
    // The prize comes out while the lid still moves: an opening of 2 s gives a delay of 0.4 s.
    scheduleOnce(&Scene::onPotWasOpened, lidIsOff * wrapper->runAnimation(GamePotAnimationType::Open));
}

void Scene::onPotWasOpened(float) {
    auto* pot = static_cast<Pot*>(getSelectedPot()->getPayload());
    // A multiplier appears together with the prize, because it changes the number while it is
    // seen. Other cards let the prize go first.
    const bool waits = pot->getWildCard() && !has(pot, Multiplier);
    runAction(Sequence::create({CallWithObject::create(this, &Scene::showReward, pot),
                                DelayTime::create(waits ? getWildCardShowingDelay() : 0),
                                CallWithObject::create(this, &Scene::showCard, pot)}));
}

// ---- The prize

double Scene::getReward(const Pot* pot) {
    if (!pot)
        return 0;
    // A prize of 500 with a multiplier of 3 gives 1500; without a multiplier it stays 500.
    return pot->getPrize() * (has(pot, Multiplier) ? pot->getWildCard()->getValue() : 1);
}

void Scene::showReward(engine::Object* object) {
    constexpr double soon = 0.1;
    constexpr double afterMultiplying = 1.5;
    auto* pot = static_cast<Pot*>(object);
    auto* reward = getPotRewardCCB();
    const auto* layout = getSelectedPot()->getPotCCB();
    // The prize's node is shared by the pots, so it is laid over the selected one and sized to it
    // each time.
    reward->setPosition(placeIn(reward->getParent(), layout));
    reward->setSizeScaled(layout->getSizeScaled());
    if (getPotRewardLabel())
        getPotRewardLabel()->setString(constructBalanceStr(pot->getPrize())->getCString());
    const String timeline(has(pot, Multiplier) ? "Shifted Animation" : "Default Animation");
    reward->setVisible(true);
    // The copy waits for as long as the timeline runs, so it takes off where the prize has come to
    // rest.
    flyReward(pot, CCBUtils::runTimeline(reward, &timeline, false));
    playSoundEffect("SCMG_VurivezuriVavur_reward_appearing.wav");
    scheduleOnce(&Scene::onRewardWasShown, pot, has(pot, Multiplier) ? afterMultiplying : soon);
}

/// A copy of the prize flies to the player's balance.
void Scene::flyReward(Pot* pot, float delay) {
    constexpr float flyingTime = 0.5f;
    const auto* layer = getAnimationsForegroundLayer();
    const auto* balance = players->getActivePlayer()->getBalanceLabel();
    auto* label =
        layer && balance ? NodeUtils::cloneLabelIntoAncestor(getPotRewardLabel(), layer->getParent()) : nullptr;
    // Without a copy the prize arrives at once; the balance must still grow and the turn still
    // end.
    if (!label)
        return onRewardFlewToPlayer(pot);
    // Kept so that multiplyReward can reach the copy while it waits to fly.
    flyingRewardLabel = label;
    label->setVisible(false);
    // Makes the letters land as large as those of the balance: a balance at scale 1 with font size
    // 24 and a copy with size 48 give 0.5.
    const float size = scaleInScene(balance).height * balance->getFontSize() / label->getFontSize();
    // Hidden until the delay is over. With a multiplier it then stays for twice the counting time,
    // so that the number can rise before it flies.
    label->runAction(Sequence::create(
        {DelayTime::create(delay), engine::SetVisible::create(true),
         DelayTime::create(has(pot, Multiplier) ? 2 * getIncreaseNumberByDuration() : 0),
         soundAction("SCMG_VurivezuriVavur_reward_flying.wav"),
         Spawn::create({Ease::create(MoveTo::create(flyingTime, placeIn(label->getParent(), balance)), easing::out, 2),
                        Ease::create(ScaleTo::create(flyingTime, size), easing::in, 2)}),
         CallWithObject::create(this, &Scene::onRewardFlewToPlayer, pot), engine::RemoveSelf::create()}));
}

void Scene::onRewardWasShown(engine::Object* object) {
    const auto* pot = static_cast<Pot*>(object);
    showMessage(TopBarMessage::PlayerWon, getAbbreviatedPlayerName(players->getActivePlayer()),
                constructBalanceStr(getReward(pot)));
    showPlayerReaction(pot);
}

void Scene::showPlayerReaction(const Pot* pot) {
    const bool isBig = has(pot, Multiplier) || has(pot, Take);
    players->getActivePlayer()->animateAvatar(isBig ? AvatarAnimationType::BigWin : AvatarAnimationType::SmallWin, 0);
}

void Scene::onRewardFlewToPlayer(engine::Object* object) {
    const auto* pot = static_cast<Pot*>(object);
    auto* bar = players->getActivePlayer();
    rewardArrived = true;
    // The multiplied prize is added, with any fraction cut off: 1500.75 adds 1500.
    bar->setBalance(bar->getBalance() + static_cast<long long>(getReward(pot)), PlayerBalanceAnimationType::Won, 0);
    bar->animatePot(PlayerPotAnimationType::Win, 0);
    tryToFinishRewardFlow(pot);
}

// ---- The card is shown

Node* Scene::getCardCCB(int type) const {
    // The cards' nodes are found by tag, so each tag must equal the server's number of the card
    // type.
    return getCardCCBsContainer() ? getCardCCBsContainer()->getChildByTag(type) : nullptr;
}

void Scene::showCard(engine::Object* object) {
    enum Tag { Face = 1 };
    constexpr float seenFor = 2, seenLarge = 0.5f, seenLargeMultiplier = 1.5f;
    constexpr float flyingTime = 1.05f;
    constexpr float largeSize = 2, collectedSize = 0.35f;
    auto* pot = static_cast<Pot*>(object);
    if (!pot->getWildCard())
        return;
    auto* card = getCardCCB(pot->getWildCard()->getType());
    if (!card) {  // it has no effect either, or one that needs no picture
        // Both steps are called directly, since tryToFinishRewardFlow waits for the card's flags
        // even when nothing was drawn.
        onCardWasShown(pot);
        return onCardFlewToPlayer(pot);
    }
    const Point end = card->getParent()->convertToNodeSpace(players->getActivePlayer()->getCollectCardDstPoint(true));
    // The last showing left the node small and at a player's place, so position, scale and actions
    // are set anew.
    card->setPosition(placeIn(card->getParent(), getSelectedPot()->getPotCCB()));
    card->setScale(1);
    card->stopAllActions();
    // Seen for 2 s, announced, enlarged, held and then flown to the player. A multiplier is held
    // large for 1.5 s instead of 0.5 s.
    card->runAction(Sequence::create(
        {engine::SetVisible::create(true), DelayTime::create(seenFor),
         CallWithObject::create(this, &Scene::onCardWasShown, pot),
         ScaleTo::create(getWildCardScalingDuration(), largeSize),
         DelayTime::create(has(pot, Multiplier) ? seenLargeMultiplier : seenLarge),
         soundAction("SCMG_VurivezuriVavur_card_animation_moving.wav"),
         Spawn::create({MoveTo::create(flyingTime, end), ScaleTo::create(flyingTime, collectedSize)}),
         engine::SetVisible::create(false), CallWithObject::create(this, &Scene::onCardFlewToPlayer, pot)}));
    if (auto* face = card->getChildByTag(Face))
        showFace(pot->getWildCard(), face);
}

void Scene::showFace(const Card* card, Node* face) {
    // Only these two cards carry a number; the others have nothing to fill in.
    const auto* labels = card->getType() == Multiplier || card->getType() == ExtraPicks
                             ? NodeUtils::getChildByTagPath(face, getCardLabelsContainerTagPath())
                             : nullptr;
    if (labels)
        for (auto* label : labels->getChildren()->all<Label>())
            label->setString(engine::format(card->getType() == Multiplier ? "x%.f" : "%.f", card->getValue()).c_str());
    const String timeline("Default Timeline");
    CCBUtils::runTimeline(face, &timeline, false);
    playSoundEffect("SCMG_VurivezuriVavur_card_animation_appearing.wav");
}

void Scene::onCardWasShown(engine::Object* object) {
    auto* pot = static_cast<Pot*>(object);
    // These two take effect while the card is still in view; the others wait until it has reached
    // the player. The effect goes before the message, because the direction's message names the
    // next player and must ask after the turn-round.
    if (has(pot, Multiplier) || has(pot, Direction))
        handleWildCard(pot);
    announceCard(pot->getWildCard());
}

void Scene::announceCard(const Card* card) {
    const auto name = getAbbreviatedPlayerName(players->getActivePlayer());
    const double value = card->getValue();
    switch (card->getType()) {
        case Multiplier:
            showMessage(TopBarMessage::CardMultiplier, name, value);
            return playSoundEffect("SCMG_VurivezuriVavur_card_multiplier.wav");
        case ExtraPicks:
            showMessage(TopBarMessage::CardPick, name);
            return playSoundEffect("SCMG_VurivezuriVavur_card_additionPicks.wav");
        case Direction:
            showMessage(TopBarMessage::CardDirection, name,
                        getAbbreviatedPlayerName(players->getNextPlayer(clockwise, 1)));
            return playSoundEffect("SCMG_VurivezuriVavur_card_changeDirrection.wav");
        case Give:
            showMessage(TopBarMessage::CardGive, name, value);
            return playSoundEffect("SCMG_VurivezuriVavur_card_give.wav");
        case Take:
            showMessage(TopBarMessage::CardGet, name, value);
            return playSoundEffect("SCMG_VurivezuriVavur_card_get.wav");
    }
}

void Scene::onCardFlewToPlayer(engine::Object* object) {
    auto* pot = static_cast<Pot*>(object);
    cardArrived = true;
    players->getActivePlayer()->collectCard(pot->getWildCard());
    // A card that took effect when it was shown must not do so again: a direction would turn back.
    if (wildCardHandled)
        tryToFinishRewardFlow(pot);
    else
        handleWildCard(pot);
}

// ---- The card takes effect

void Scene::handleWildCard(Pot* pot) {
    const auto* card = pot->getWildCard();
    auto* bar = players->getActivePlayer();
    // Set before the effect, so that onCardFlewToPlayer knows it has begun.
    wildCardHandled = true;
    float duration = 1;
    switch (card->getType()) {
        case Multiplier:
            multiplyReward(pot);
            break;
        case ExtraPicks:
            bar->setExtraTurnsLeft(bar->getExtraTurnsLeft() + static_cast<int>(card->getValue()), true);
            // Extra picks need no waiting, so they finish here. The timer below still calls a
            // second time and returns early if the turn has already been finished.
            onCardRewardAnimationWasFinished(pot);
            break;
        case Direction:
            setDirection(!clockwise);
            duration = 2;
            break;
        case Give:
            duration = runWildCardGiveAnimation(card);
            break;
        case Take:
            duration = runWildCardGetAnimation(card);
            break;
    }
    // A type without a case ends here too, after 1 s, so that it does not hold up the turn.
    scheduleOnce(&Scene::onCardRewardAnimationWasFinished, pot, duration);
}

/// The prize rises and grows while it counts up.
void Scene::multiplyReward(const Pot* pot) {
    const float duration = getWildCardScalingDuration();
    // Without a flying copy only the show is lost: the balance gets the multiplied prize from
    // getReward anyway.
    if (!flyingRewardLabel)
        return;
    flyingRewardLabel->runAction(Spawn::create(
        {engine::MoveBy::create(duration, {0, 40}), soundAction("SCMG_VurivezuriVavur_reward_increasing.wav"),
         IncreaseNumberBy::create(getReward(pot) - pot->getPrize(), duration, pot->getPrize(), this,
                                  &Scene::constructBalanceStr),
         engine::ScaleBy::create(duration, 1.3f)}));
}

/// The player gets a part of what the others have.
float Scene::runWildCardGetAnimation(const Card* card) {
    constexpr float restOfTheAnimation = 2.5f;
    const float duration = getRainbowMovingDuration();
    auto* winner = players->getActivePlayer();
    double sum = 0;
    for (auto* bar : players->getPlayerBars()) {
        if (bar == winner)
            continue;
        const auto balance = static_cast<double>(bar->getBalance());
        // With a value of 10, balances of 2000 and 500 lose 200 and 50, and the winner gets 250.
        const double amount = card->getValue() * balance * hundredth;
        bar->setBalance(static_cast<long long>(balance - amount), PlayerBalanceAnimationType::Lost, 0.8f * duration);
        bar->animatePot(PlayerPotAnimationType::Loose, 0);
        showRainbow(bar, winner);
        sum += amount;
    }
    playSoundEffect("SCMG_VurivezuriVavur_rainbow.wav");
    // Added once, after the loop, so the winner's balance changes in a single step.
    winner->setBalance(static_cast<long long>(static_cast<double>(winner->getBalance()) + sum),
                       PlayerBalanceAnimationType::Taken, duration);
    return duration + restOfTheAnimation;
}

engine::ProgressTimer* Scene::createRainbow() {
    auto* rainbow = engine::ProgressTimer::create(locator()->getResourceProvider()->createSprite(rainbowFrame));
    rainbow->setType(engine::ProgressTimer::Type::Bar);
    rainbow->setAnchorPoint(0, 0.5f);
    // The midpoint at the left edge and a change rate along x only make the bar fill from left to
    // right.
    rainbow->setMidpoint({0, 0.5f});
    rainbow->setBarChangeRate({1, 0});
    rainbow->setPercentage(0);
    return rainbow;
}

/// It grows from one player to the other behind its tip, and stays for a while.
void Scene::showRainbow(const PlayerBar* from, const PlayerBar* to) {
    constexpr float stay = 1.5f, fade = 1.5f;
    auto* layer = getAnimationsBaseLayer();
    if (!layer)
        return;
    const float duration = getRainbowMovingDuration();
    const Point start = placeIn(layer, from->getPlayerBarCCB());
    const Point end = placeIn(layer, to->getPlayerBarCCB());
    const Point way = end - start;
    // The angle is turned from radians to degrees and negated, as nodes rotate clockwise: a way of
    // (100, 100) gives -45.
    const float rotation = -std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    // Anchored at the middle of its left edge and as wide as the way is long, the picture begins
    // at one player and ends at the other.
    const auto lay = [&](Node* node) {
        node->setAnchorPoint(0, 0.5f);
        node->setSizeScaled(way.length(), static_cast<float>(getRainbowHeight()));
        node->setPosition(start);
        node->setRotation(rotation);
        layer->addChild(node);
    };
    auto* growing = createRainbow();
    lay(growing);
    growing->runAction(Sequence::create({engine::ProgressTo::create(duration, 100), engine::RemoveSelf::create()}));
    // A plain sprite in the same place takes over at the moment when the growing bar is removed,
    // then stays for 1.5 s and fades for 1.5 s.
    auto* whole = locator()->getResourceProvider()->createSprite(rainbowFrame);
    lay(whole);
    whole->setVisible(false);
    whole->runAction(
        Sequence::create({DelayTime::create(duration), engine::SetVisible::create(true), DelayTime::create(stay),
                          engine::FadeOut::create(fade), engine::RemoveSelf::create()}));
    showRainbowTip(start, end, rotation);
}

void Scene::showRainbowTip(Point start, Point end, float rotation) {
    constexpr float size = 0.7f, turn = -90, stay = 1;
    const String ccb("ccb");
    auto* layout = InterfaceProviderFactory::create(String::create("SCMG_VurivezuriVavur_Rainbow_Tip"), &ccb);
    if (!layout)
        return;
    auto* tip = Node::create();
    tip->setContentSize(layout->getLayoutSize());
    layout->layoutAsSinglePage(tip, 1, InterfaceProviderLayoutHorizontalAlignment::Center);
    getAnimationsBaseLayer()->addChild(tip);
    // Centred on its position, so that it turns about its middle and rides on the end of the bar.
    tip->setAnchorPoint(0.5f, 0.5f);
    tip->setIgnoreAnchorPointForPosition(false);
    tip->setScale(size);
    tip->setPosition(start);
    // The tip's picture stands a quarter turn off the bar's: a rotation of -45 becomes -135.
    tip->setRotation(rotation + turn);
    // Moves for the same time as the bar grows, which keeps the two together.
    tip->runAction(Sequence::create({MoveTo::create(getRainbowMovingDuration(), end),
                                     RunTimeline::create("End Animation Timeline", false, false),
                                     DelayTime::create(stay), engine::RemoveSelf::create()}));
}

/// The player keeps a part of what he has; the rest flies into the pots as stars.
float Scene::runWildCardGiveAnimation(const Card* card) {
    constexpr float wait = 1, shrinkingTime = 0.2f, rest = 0.5f, moment = 0.2f;
    auto* bar = players->getActivePlayer();
    // The card's value is the part that is kept: 30 of a balance of 2000 leaves 600.
    bar->setBalance(static_cast<long long>(card->getValue() * static_cast<double>(bar->getBalance()) * hundredth),
                    PlayerBalanceAnimationType::Lost, 0);
    bar->animatePot(PlayerPotAnimationType::Loose, moment);
    bar->animateAvatar(AvatarAnimationType::Angry, moment);
    playSoundEffect("SCMG_VurivezuriVavur_star.wav");

    float longest = 0;
    auto* star = bar->getStarSprite();
    auto* layer = getAnimationsForegroundLayer();
    const auto* pots = getUnpickedPotWrappers({});
    // The balance has already changed, so without these nodes only the stars are left out.
    if (!star || !layer || !getPotsForkNode() || !pots)
        return rest;
    const Point start = placeIn(layer, star);
    const Point fork = placeIn(layer, getPotsForkNode());
    for (const auto* wrapper : pots->all<PotWrapper>()) {
        const Point end = placeIn(layer, wrapper->getPotCCB());
        const float firstPart = flightTime(start, fork);
        const float secondPart = flightTime(fork, end);
        // The pots lie at different distances, and the last star to land decides the length. With
        // 0.4 s to the fork and 0.6 s on to the pot, it is 2 s, and 2.5 s are answered.
        longest = std::max(longest, firstPart + wait + secondPart);
        auto* flying = CloneUtils::cloneTree(star);
        flying->setVisible(true);
        flying->setPosition(start);
        // The copy leaves the scales of the star's parents behind, so it takes over the size the
        // star has in the scene.
        flying->setScale(scaleInScene(star).width);
        layer->addChild(flying);
        flying->runAction(
            Sequence::create({DelayTime::create(wait), MoveTo::create(firstPart, fork), MoveTo::create(secondPart, end),
                              Ease::create(ScaleTo::create(shrinkingTime, 0.0f), easing::backIn, 1.70158f),
                              engine::RemoveSelf::create()}));
    }
    return longest + rest;
}

// ---- The end of the turn

void Scene::onCardRewardAnimationWasFinished(engine::Object* pot) {
    cardAnimationFinished = true;
    tryToFinishRewardFlow(static_cast<Pot*>(pot));
}

void Scene::tryToFinishRewardFlow(const Pot* pot) {
    constexpr double untilTheNextTurn = 1.5;
    // A pot without a card needs only the prize to arrive; with a card, the card must also have
    // been collected and its effect be over. Whichever comes last passes.
    if (!rewardArrived || (pot->getWildCard() && (!cardArrived || !cardAnimationFinished)))
        return;
    rewardArrived = false;  // a card may end twice
    players->getActivePlayer()->setGlowAnimationVisible(false);
    scheduleOnce(&Scene::onRewardFlowWasFinished, untilTheNextTurn);
}

void Scene::onRewardFlowWasFinished(float) {
    rewardFlowFinished->executeWithClear();
}
