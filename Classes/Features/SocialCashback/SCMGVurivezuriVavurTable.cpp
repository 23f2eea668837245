/*
 * Brings a table to the point where play can go on, either step by step with animation or at once
 * for a game already under way. Seats fill through scheduled calls that end in the welcome popup,
 * the crown flies as a separate sprite, and player pots are split into wrappers that land on
 * destination nodes. Callers' delegates are parked in welcomeClosed, crownMoved or potsPlaced; the
 * last step of a crown or pot move fires its delegate. Destination nodes are used up as pots land,
 * so the order of the bars decides which pot goes where.
 */
#include "Classes/Features/SocialCashback/GameTopBar.h"
#include "Classes/Features/SocialCashback/PlayersController.h"
#include "Classes/Features/SocialCashback/SCMGVurivezuriVavurSceneLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Engine/Actions/EaseActions.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

// How the table fills and how it is set up again: players, crown, pots.

using engine::Array;
using engine::CCNumber;
using engine::Node;
using engine::Point;
using engine::String;
using Scene = SCMGVurivezuriVavurSceneLayer;
using namespace SCMGVurivezuriVavur;
namespace easing = engine::easing;

// ---- Players join

int Scene::getTableNumber() {
    // The number is drawn once and then kept; 0 means not drawn yet. A draw of 250 gives 250 % 100
    // = 50 and so table 51.
    constexpr int tables = 100;
    if (tableNumber == 0)
        tableNumber = 1 + static_cast<int>(engine::lrand48() % tables);
    return tableNumber;
}

// done waits in welcomeClosed while the chain started here runs: simulatePlayersConnection,
// connectPlayer for the seats, onAllPlayersWereConnected, then the popup.
void Scene::waitForPlayerToJoin(AbstractVoidDelegate0* done) {
    welcomeClosed->add(done);
    showTitle(TopBarTitle::OpenTable);
    if (topBar)
        topBar->setVisible(TopBarVisibilityType::Full, true);
    simulatePlayersConnection();
}

// Draws random gaps, adds them up and scales the sums so that the last moment equals
// totalDuration. Gaps of 10, 20 and 10 over 8 seconds give sums 10, 30, 40 and moments 2, 6, 8.
// minimum must be at least 1 and maximum no smaller, or the sum or the modulus could be zero. A
// count of 0 gives an empty list.
std::vector<float> getRandomTimestampsForPlayerConnections(int minimum, int maximum, float totalDuration, int count) {
    std::vector<float> moments;
    float sum = 0;
    for (int index = 0; index < count; ++index)
        moments.push_back(sum += static_cast<float>(minimum + engine::lrand48() % (maximum - minimum + 1)));
    for (float& moment : moments)
        moment = totalDuration * (moment / sum);
    return moments;
}

// Players ordered before the real one are seated at once, without animation; he and those after
// him arrive by scheduled calls.
void Scene::simulatePlayersConnection() {
    constexpr int shortestGap = 1;
    constexpr int longestGap = 33;
    const auto* real = players->getRealPlayer();
    // Order counts from 1, seats from 0. With no real player own is 0, so nobody is seated in
    // advance.
    const int own = real ? real->getOrder() - 1 : 0;
    const auto moments = getRandomTimestampsForPlayerConnections(
        shortestGap, longestGap, static_cast<float>(getPlayersJoinTotalDuration()), getPlayersNumber());
    float delay = getRealPlayerJoingDelay();
    for (int index = 0; index < getPlayersNumber(); ++index) {
        if (index < own) {
            connectPlayer(index, false);
            continue;
        }
        // Adding the distance between neighbouring moments keeps the random rhythm but counts it
        // from the real player's arrival. With own 1, a join delay of 1 and moments 2, 6, 8, seat
        // 1 fills at 1 and seat 2 at 1 + (8 - 6) = 3.
        if (index > own)
            delay += moments[static_cast<std::size_t>(index)] - moments[static_cast<std::size_t>(index) - 1];
        scheduleOnce(&Scene::connectPlayerWithAnimations, CCNumber::create(static_cast<long long>(index)), delay);
    }
    playSoundEffect("SCMG_VurivezuriVavur_voice_TakeYourSeat.wav");
}

void Scene::connectPlayerWithAnimations(engine::Object* index) {
    connectPlayer(static_cast<CCNumber*>(index)->getIntValue(), true);
}

// The highest index closes the table, so it has to be connected after the others.
void Scene::connectPlayer(int index, bool animated) {
    constexpr double shortly = 0.2;
    const bool isLast = index >= getPlayersNumber() - 1;
    if (topBar) {
        topBar->colorifyPlayerNumber(index);
        topBar->animatePlayerNumber(index, OrderCellAnimationType::Default);
        if (!isLast)
            topBar->animatePlayerNumber(index + 1, OrderCellAnimationType::HighlightedForEver);
    }
    players->showPlayer(index, animated, 0);
    if (animated)
        playSoundEffect("SCMG_VurivezuriVavur_leprechaun_appears.wav");
    // The message takes the next player's number counted from 1: after index 0 that is player 2.
    if (isLast)
        scheduleOnce(&Scene::onAllPlayersWereConnected, shortly);
    else
        showMessage(TopBarMessage::WaitingForJoining, index + 2);
}

void Scene::onAllPlayersWereConnected(float) {
    showTitle(TopBarTitle::CloseTable);
    showMessage(TopBarMessage::PleaseWait);
    if (topBar)
        topBar->setPlayerNumbersVisible(false);
    scheduleOnce(&Scene::showWelcomePopup, getDelayToShowWelcomePopup());
}

// ---- The crown

void Scene::giveCrownToPlayer(Player* player, AbstractVoidDelegate0* done, bool initial) {
    // Held strongly because the closure below copies it and needs the bar when the crown lands.
    const StrongPointer<PlayerBar> newHolder = players ? players->getPlayerBar(player) : nullptr;
    auto* oldHolder = players ? players->getCrownedPlayer() : nullptr;
    // An unknown player, or one who already wears the crown, needs no move, so done runs at once
    // and is not parked.
    if (!newHolder || newHolder == oldHolder)
        return done->execute();
    // Parked before the next check, so that the way out without a flight, which calls
    // onPlayerWasCrowned directly, runs done too.
    crownMoved->add(done);
    const Node* from = oldHolder ? oldHolder->getCrownCCB() : getTopBarNode();
    const Node* to = newHolder->getCrownCCB();
    auto* layer = getAnimationsForegroundLayer();
    if (!from || !to || !layer)
        return onPlayerWasCrowned(player);

    auto* crown =
        locator()->getResourceProvider()->createSprite("SCMG_vurivezuriVavur/main/common/player_bar/crown/01.png");
    layer->addChild(crown);
    // Both points are in the layer's coordinates, since the sprite lives there and not in a bar;
    // for the same reason it takes the target's scale in the scene.
    const Point start = placeIn(layer, from);
    const Point end = placeIn(layer, to);
    crown->setAnchorPoint(to->getAnchorPoint());
    crown->setScale(scaleInScene(to).width);
    crown->setPosition(start);
    auto* celebration = engine::CallClosure::create([=] { newHolder->animateAvatar(AvatarAnimationType::BigWin, 0); });
    crown->runAction(engine::Sequence::create(
        {engine::MoveTo::create(flightTime(start, end), end), oldHolder ? celebration : nullptr,
         engine::CallWithObject::create(this, &Scene::onPlayerWasCrowned, player), engine::RemoveSelf::create()}));
    playSoundEffect("SCMG_VurivezuriVavur_crown_moves.wav");
    // The old crown is taken off after its position was read for the start of the flight.
    if (oldHolder)
        oldHolder->setCrowned(false, false);
    if (initial)
        showMessage(TopBarMessage::PlayerStarts, player->getName());
}

// The bar gets its crown before crownMoved fires, so listeners find the new holder in place.
void Scene::onPlayerWasCrowned(engine::Object* player) {
    players->crownPlayer(static_cast<Player*>(player));
    crownMoved->executeWithClear();
}

// ---- What the players have goes into pots, and the pots onto the table

void Scene::clearPlayerBalances(AbstractVoidDelegate0* done) {
    // Bars start two seconds apart: three bars get delays 0, 2 and 4. done shares potsPlaced with
    // placeInitialPots and waits for initialPotWasPlaced to see the last bar.
    constexpr float secondsBetweenPlayers = 2;
    potsPlaced->add(done);
    float delay = 0;
    for (auto* bar : players->getPlayerBars()) {
        bar->moveBalanceToPot(delay);
        delay += secondsBetweenPlayers;
    }
}

void Scene::showPlayerZeroBalances() {
    for (const auto* bar : players->getPlayerBars())
        if (bar->getBalanceLabel())
            bar->getBalanceLabel()->setVisible(true);
}

void Scene::placeInitialPots(Array*, AbstractVoidDelegate0* done) {
    potsPlaced->add(done);
}

void Scene::onPotWasInitialFilled(PlayerBar* bar) {
    dividePlayerPotToGamePots(bar, true);
}

void Scene::createPotWrappers(const Array* pots) {
    if (!getPotCCBsNode())
        return;
    const auto* layouts = getPotCCBsNode()->getChildren();
    std::size_t index = 0;
    for (auto* pot : pots->all<Pot>()) {
        // Pots and layouts match by position, so the index moves on even for an empty pot: if the
        // second of three is empty, layouts 0 and 2 are used.
        auto* layout = layouts->at<Node>(index++);
        if (pot->getIsEmpty())
            continue;
        // Created for the first pot that isn't empty. If there is none the array stays null, and
        // dividePlayerPotToGamePots tries again for the next bar.
        if (!getPotWrappers())
            setPotWrappers(Array::create());
        if (auto* wrapper =
                PotWrapper::create(layout, pot, players->getPlayerType(pot->getPlayerId()), getConfiguration()))
            getPotWrappers()->addObject(wrapper);
    }
}

// Either the id or the colour is enough here, while getUnpickedPotWrappers wants both. Without
// wrappers the result is an empty array, not null, so the caller can loop over it directly.
Array* Scene::getPotsForPlayer(long long playerId) const {
    auto* pots = Array::create();
    if (getPotWrappers())
        for (auto* wrapper : getPotWrappers()->all<PotWrapper>())
            if (wrapper->getPlayerId() == playerId || wrapper->getColorType() == players->getPlayerType(playerId))
                pots->addObject(wrapper);
    return pots;
}

void Scene::dividePlayerPotToGamePots(PlayerBar* bar, bool animated) {
    constexpr double untilThePotsHaveLanded = 2.5;
    constexpr double soon = 0.001;
    // Scheduled ahead of the early return, so that the bar is reported even when there are no pots
    // or places. A flight longer than 2.5 seconds would be reported before it ends.
    scheduleOnce(&Scene::initialPotWasPlaced, bar, animated ? untilThePotsHaveLanded : soon);
    if (!miniGame->getPots() || !getPotDstNodes())
        return;
    if (!getPotWrappers())
        createPotWrappers(miniGame->getPots());
    if (animated)
        bar->animatePot(PlayerPotAnimationType::Empty, 0);
    for (auto* wrapper : getPotsForPlayer(bar->getPlayerId())->all<PotWrapper>()) {
        // Places come off the front of a list shared by the bars: if the first bar has three pots,
        // the next bar starts with the fourth place. The strong pointer keeps the node alive once
        // the list lets go of it.
        const StrongPointer<Node> place = getPotDstNodes()->at<Node>(0);
        if (!place)
            break;
        getPotDstNodes()->removeObjectAtIndex(0);
        auto* pot = wrapper->getPotCCB();
        pot->setPosition(placeIn(pot->getParent(), place));
        pot->setScale(place->getScaleX(), place->getScaleY());
        if (animated)
            flyToTable(wrapper, bar, place);
        else
            wrapper->runAnimation(GamePotAnimationType::Default);
    }
    playSoundEffect("SCMG_VurivezuriVavur_pots_move_to_table.wav");
}

/// By way of the player's fork.
void Scene::flyToTable(PotWrapper* wrapper, const PlayerBar* bar, const Node* place) {
    constexpr float firstPart = 0.35f;
    constexpr float sizeOnArrival = 0.3f;
    // The real pot already stands at its place, so it is hidden while a sprite flies there in its
    // stead. Both ways out run the Appearing animation.
    wrapper->getPotCCB()->setVisible(false);
    auto* layer = getAnimationsForegroundLayer();
    const auto* forks = getPotsForkNode();
    const auto* fork =
        forks ? forks->getChildren()->at<Node>(static_cast<std::size_t>(std::max(0, bar->getOrder() - 1))) : nullptr;
    if (!layer || !fork || !bar->getPotCCB())
        return runPotAppearingAnimation(wrapper);
    const float startSize = scaleInScene(bar->getPotCCB()).width;
    const float endSize = place->getScaleX();
    // With a flying time of 2 seconds the way to the fork takes 0.7 and the rest 1.3. A pot going
    // from size 1 to 0.6 is 0.8 at the fork and 0.3 * 0.6 = 0.18 on arrival, where the wrapper's
    // own animation takes over.
    const float first = firstPart * getPotFlyingDuration();
    const float rest = getPotFlyingDuration() - first;
    auto* sprite = createPotSprite(wrapper->getColorType());
    layer->addChild(sprite);
    sprite->setAnchorPoint(0.5f, 0.5f);
    sprite->setScale(startSize);
    sprite->setPosition(placeIn(layer, bar->getPotCCB()));
    sprite->runAction(engine::Sequence::create(
        {engine::Spawn::create({engine::MoveTo::create(first, placeIn(layer, fork)),
                                engine::ScaleTo::create(first, (startSize + endSize) / 2)}),
         engine::Spawn::create(
             {engine::MoveTo::create(rest, placeIn(layer, place)),
              engine::Ease::create(engine::ScaleTo::create(rest, sizeOnArrival * endSize), easing::in, 5)}),
         engine::CallWithObject::create(this, &Scene::runPotAppearingAnimation, wrapper),
         engine::RemoveSelf::create()}));
}

engine::Sprite* Scene::createPotSprite(PlayerType type) {
    return locator()->getResourceProvider()->createSprite(
        engine::format("SCMG_vurivezuriVavur/main/common/pot_btns/%s.png", colorNameOf(type)));
}

void Scene::runPotAppearingAnimation(engine::Object* wrapper) {
    static_cast<PotWrapper*>(wrapper)->runAnimation(GamePotAnimationType::Appearing);
}

// Runs for the bars one by one; the last bar speaks for all, so its pots must be the last to be
// placed.
void Scene::initialPotWasPlaced(engine::Object* bar) {
    if (bar == players->getPlayerBarsArr()->lastObject())
        potsPlaced->executeWithClear();
}

void Scene::setDirection(bool isClockwise) {
    auto* arrow = getArrowCCB();
    if (!arrow || isClockwise == clockwise)
        return;
    clockwise = isClockwise;
    // The sign mirrors the arrow and abs keeps its size: 0.8 becomes -0.8 when counterclockwise,
    // and 0.8 again on the way back.
    arrow->setScaleX(std::abs(arrow->getScaleX()) * (clockwise ? 1.0f : -1.0f));
    CCBUtils::runTimeline(arrow, String::create("Change Direction Timeline"), false);
}

void Scene::synchronizePlayers(Array* balancesOnFinish, AbstractVoidDelegate0* done) {
    players->synchronizePlayers(balancesOnFinish, done);
}

// ---- A table in the middle of the game

void Scene::recoverGameState(SocialCashbackMiniGame* game, int roundId, Player* crownHolder,
                             AbstractVoidDelegate0* done) {
    if (game && players) {
        if (topBar) {
            topBar->setVisible(TopBarVisibilityType::Message, false);
            topBar->setPlayerNumbersVisible(false);
        }
        showMessage(TopBarMessage::PleaseWait);
        players->showPlayers(false, 0);
        players->crownPlayer(crownHolder);
        setDirection(game->getClockWise());
        if (game->getPlayers())
            for (const auto* player : game->getPlayers()->all<Player>())
                recoverPlayer(player);
        // Pots go back on the table only while the game has no results; without animation they
        // take their places within this call.
        if (!game->getResults())
            for (auto* bar : players->getPlayerBars())
                dividePlayerPotToGamePots(bar, false);
        recoverRounds(game, roundId);
    }
    // Runs even without a game or players, so the caller is not left waiting.
    done->execute();
}

void Scene::recoverPlayer(const Player* player) {
    auto* bar = players->getPlayerBar(player);
    if (!bar)
        return;
    bar->setBalance(player->getBalance(), PlayerBalanceAnimationType::None, 0);
    // A balance below 1 leaves the pot as it is.
    if (player->getBalance() >= 1)
        bar->animatePot(PlayerPotAnimationType::Fill, 0);
    if (player->getWildCards())
        for (const auto* card : player->getWildCards()->all<SocialCashbackMiniGameWildCard>())
            bar->collectCard(card);
}

// Replays cards up to and including roundId, then takes the balances from that round alone. Rounds
// must be sorted by id, because the first larger one ends the loop: for roundId 5, rounds 3, 4 and
// 5 count and 6 stops it.
void Scene::recoverRounds(const SocialCashbackMiniGame* game, int roundId) {
    if (!game->getRounds())
        return;
    for (const auto* round : game->getRounds()->all<SocialCashbackMiniGameRound>()) {
        if (round->getId() > roundId)
            return;
        if (auto* bar = players->getPlayerBar(round->getPlayerId()); bar && round->getPot())
            bar->collectCard(round->getPot()->getWildCard());
        if (round->getId() == roundId)
            players->synchronizePlayers(round->getBalancesOnFinish(), nullptr);
    }
}
