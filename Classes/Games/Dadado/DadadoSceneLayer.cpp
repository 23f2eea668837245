/*
 * Plays the rounds of a wheel with pointers and a row of cards. didStartNewRound clears the board
 * and spins the wheel; stopRoundAnimation copies the result from the engine's active callback into
 * wheelResults, stoppedSigns, cards and bet, and hands the wheel one angle per sign. The wheel
 * reports back through the delegate methods, which show the cards and then schedule the end of the
 * round. updateWin reads the stored result to light signs and choose a coupon, so it has to run
 * before the next clearBoard, which drops that result.
 */
#include "Classes/Games/Dadado/DadadoSceneLayer.h"

#include <algorithm>
#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/DeveloperTools/DebugInfoController.h"
#include "Classes/GUI/Screens/GUIManager.h"
#include "Classes/GUI/Widgets/TickerEvent.h"
#include "Classes/Games/Dadado/DadadoCardSprite.h"
#include "Classes/Model/Games/PayTableItem.h"
#include "Classes/Model/Rounds/QuellarGameEventManager.h"
#include "Classes/Play/Bars/GameControlBarLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/CCBUtils.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::DelayTime;
using engine::Node;
using engine::RotateBy;
using engine::Sprite;
using engine::String;
using Base = QuellarGameSceneLayer;
using Scene = DadadoSceneLayer;

namespace {

/// In the layout. Of the rows that is the first one's.
namespace tags {
constexpr int wheel = 268, signShades = 333, winLayer = 444, infoCounterpart = 653;
// The card's index is added to these, so the third card's background has tag 568. There are six
// tags from cardGlows up to matchesLabels; with more cards the two rows would overlap.
constexpr int cardGlows = 360, matchesLabels = 366, prizeLabels = 466, cards = 566;
constexpr int pointerGlows = 711, pointers = 741, lamps = 912;
constexpr int orbit = 988, counterOrbit = 989;
}  // namespace tags

// In degrees: twelve signs at 30 make up the full 360. The same step turns a sign into an angle in
// stopRoundAnimation and an angle back into a sign's place in lightWinningSigns.
constexpr float signDistance = 30;
// Speeds are multiplied by it and times divided, so a pause of 2 seconds shrinks to about 1.18.
constexpr float fastPlayFactor = 1.7f;

QuellarGameEventManager* events() {
    return QuellarGameEventManager::sharedManager();
}

}  // namespace

bool Scene::isInFastPlay() const {
    return getGameplayEngine()->isFastplayEnabled() || getGameplayEngine()->isFreeRoundOfAnyKind();
}

float Scene::getSpeedFactor() const {
    return isInFastPlay() ? fastPlayFactor : 1;
}

// ---- The board

void Scene::createGUI() {
    const auto* data = getGameplay()->getGameplayData();
    const auto* table = data ? data->getPayTable() : nullptr;
    // Starts at the largest value so that the first id in the pay table replaces it. The smallest
    // id is the zero point for the angles in stopRoundAnimation, which needs ids that follow one
    // another without gaps, in the order of the signs on the wheel.
    smallestSignId = std::numeric_limits<long long>::max();
    for (std::size_t index = 0; table && index < table->count(); ++index)
        smallestSignId = std::min<long long>(smallestSignId, table->at<PayTableItem>(index)->getId());
    Base::createGUI();
    createWheel();
    createCards();
    // Both stay hidden until lightWinningSigns shows them for a win.
    for (const int tag : {tags::signShades, tags::winLayer})
        if (Node* node = find(tag))
            node->setVisible(false);
    lamps = findRow<Sprite>(tags::lamps, 4);
    for (const auto& lamp : lamps)
        lamp->setOpacity(0);
    turnDecorations();
    locator()->getControllers()->getDebugInfoController()->setCheatsFormat(
        String::create("%d|%d|%d|%d,%d|%d|%d|%d,%d|%d|%d|%d,%d|%d|%d|%d"), this);
}

template <class T>
std::vector<WeakPointer<T>> Scene::findRow(int first, int count) const {
    // The row ends at the first missing tag, even if later ones exist. So it is built without null
    // entries, and an entry's index is its tag less `first`.
    std::vector<WeakPointer<T>> row;
    for (int tag = first; tag < first + count && find<T>(tag); ++tag)
        row.emplace_back(find<T>(tag));
    return row;
}

void Scene::createWheel() {
    const auto* zone = getGameplay()->getGameZone()->getZoneData();
    // The two rows are looked up separately and can differ in length, which is why
    // lightWinningSigns goes by the shorter one.
    pointers = findRow<Node>(tags::pointers, zone->getNumOfStops());
    pointerGlows = findRow<Node>(tags::pointerGlows, zone->getNumOfStops());
    wheel = PointerWheel::create(find(tags::wheel), {pointers.begin(), pointers.end()}, this);
    if (wheel)
        addChild(wheel);
}

void Scene::createCards() {
    const auto* zone = getGameplay()->getGameZone()->getZoneData();
    for (int index = 0; index < zone->getMaxCards(); ++index) {
        // Strong pointers, because the parts leave the layout below before the card receives them;
        // removing a part from its parent could otherwise free it.
        const StrongPointer<Sprite> background = find<Sprite>(tags::cards + index);
        const StrongPointer<engine::Label> prize = find<engine::Label>(tags::prizeLabels + index);
        const StrongPointer<engine::Label> matches = find<engine::Label>(tags::matchesLabels + index);
        const StrongPointer<Sprite> glow = find<Sprite>(tags::cardGlows + index);
        for (Node* part : {static_cast<Node*>(background), static_cast<Node*>(prize), static_cast<Node*>(matches),
                           static_cast<Node*>(glow)})
            if (part)
                part->removeFromParent();
        auto* card = DadadoCardSprite::create(background, prize, matches, glow, zone->getCardsCells());
        // Stopping here keeps cardSprites without gaps, so that an index in it is also the index
        // of the card in the result.
        if (!card)
            return;
        getContentNode()->addChild(card);
        cardSprites.emplace_back(card);
    }
}

void Scene::turnDecorations() const {
    constexpr float start = 120, speed = 270;
    if (Node* orbit = find(tags::orbit)) {
        orbit->setRotation(start);
        orbit->runAction(engine::Repeat::create(RotateBy::create(1, speed)));
    }
    if (Node* orbit = find(tags::counterOrbit))
        orbit->runAction(engine::Repeat::create(RotateBy::create(1, -speed)));
}

Node* Scene::getSpinSwipeSensitiveNode() const {
    return find(tags::wheel);
}

Scene::Nodes Scene::getNodesHiddenByInfoLayer() const {
    return {find(tags::infoCounterpart)};
}

void Scene::onEnter() {
    const String nothing("0");
    Base::onEnter();
    updateBet();
    updateTotalBet();
    // The base version, since the override in this class would set the played cards back to
    // covered and lose what they show.
    Base::updateNumLines();
    updateFastPlay();
    updateAutoPlay();
    getControlBar()->updateWin(&nothing);
    // The flag is cleared as it is read, so the result of a bonus round is drawn again once, on
    // the first entry after showBonusAnimation. The stored cards are still there as long as no new
    // round has called clearBoard.
    if (std::exchange(bonusPending, false) && cards) {
        showCards();
        updateWin();
    }
}

/// Cards beyond the lines aren't played.
void Scene::updateNumLines() {
    Base::updateNumLines();
    // With 3 lines, cards 0 to 2 become covered and those from 3 on inactive. clearBoard relies on
    // this split and leaves the inactive ones alone.
    for (std::size_t index = 0; index < cardSprites.size(); ++index)
        cardSprites[index]->setState(static_cast<long long>(index) < getGameplayEngine()->getLines()
                                         ? DadadoCardSpriteStateCovered
                                         : DadadoCardSpriteStateInactive);
}

// ---- A round

void Scene::didStartNewRound() {
    Base::didStartNewRound();
    clearBoard();
    const float factor = getSpeedFactor();
    // In fast play the speed rises from 300 to 510 and the least spin drops from 1.5 to about
    // 0.88. Turns, distances and the limits for aiming are the same in both modes.
    if (wheel)
        wheel->spin({.speed = 300 * factor,
                     .leastSpin = 1.5f / factor,
                     .brakingTurn = 210,
                     .brakingTime = 1 / factor,
                     .signDistance = signDistance,
                     .homeTime = 0.2f / factor,
                     .homeDistance = -120,
                     .pointerSpeed = -360 * factor,
                     .aim = PointerWheel::Motion::Aim::OnceTheWheelStands,
                     .aimGap = 0.3f,
                     .aimSpeed = -360 * factor,
                     .shortestAim = 0.2f,
                     .longestAim = 0.7f});
}

void Scene::clearBoard() {
    // The delegate is removed before the popup is dismissed, so that a popup left over from the
    // last round can't report back and send its finish event into the new one.
    if (const auto popup = std::exchange(shownPopup, nullptr)) {
        static_cast<DadadoInGamePopupLayer*>(popup.getObject())->setDelegate(nullptr);
        locator()->getGUIManager()->dismissPopupLayer(popup);
    }
    // With these null, showCards, findWinningCards and lightWinningSigns have nothing to work on
    // until stopRoundAnimation stores the next result.
    wheelResults = nullptr;
    stoppedSigns = nullptr;
    cards = nullptr;
    bet = 0;
    for (const auto& card : cardSprites)
        if (card->getState() != DadadoCardSpriteStateInactive)
            card->setState(DadadoCardSpriteStateCovered);
    for (const auto& lamp : lamps) {
        lamp->stopAllActions();
        lamp->setOpacity(0);
    }
    const String nothing("0");
    getControlBar()->updateWin(&nothing);
    for (const auto& glow : pointerGlows) {
        glow->removeAllChildren();
        glow->setVisible(false);
    }
    // lightWinningSigns hides single shades inside this node. They are made visible again here, or
    // the next win would start with the old signs still lit.
    if (Node* shades = find(tags::signShades)) {
        shades->setVisible(false);
        for (auto* shade : shades->getChildren()->all<Node>())
            shade->setVisible(true);
    }
    if (Node* layer = find(tags::winLayer)) {
        layer->setVisible(false);
        layer->stopAllActions();
    }
}

void Scene::pointerWheelStarted() {
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->play(isInFastPlay() ? "dadadoBackgroundMusicFast.mp3"
                                                         : "dadadoBackgroundMusic.mp3");
}

void Scene::stopRoundAnimation() {
    Base::stopRoundAnimation();
    // One angle for each sign in the result, in its order. The list stays empty if there is no
    // result, and the wheel is told to stop all the same.
    std::vector<std::optional<float>> places;
    stoppedSigns = Array::create();
    if (auto* spin = getGameplayEngine()->getActiveCallback()) {
        wheelResults = spin->getWheels();
        cards = spin->getCards();
        bet = static_cast<long long>(spin->getBet());
    }
    if (wheelResults)
        for (const auto* sign : wheelResults->all<GameLottery>()) {
            // With a smallest id of 5, the sign with id 8 lies (8 - 5) * 30 = 90 degrees from the
            // first.
            places.emplace_back(static_cast<float>(sign->getId() - smallestSignId) * signDistance);
            // Signs without a name are left out, so stoppedSigns can be shorter than wheelResults
            // and its indexes need not match the pointers.
            if (sign->getName())
                stoppedSigns->addObject(sign->getName());
        }
    // Without a wheel no delegate call would follow, and the round would never get to finishRound.
    // So the last callback is made directly.
    if (wheel)
        wheel->stopAt(std::move(places));
    else
        allPointersStopped();
}

void Scene::giveUpRound() {
    if (wheel)
        wheel->stop();
    Base::giveUpRound();
}

void Scene::pointerWheelStopped() {
    showCards();
}

void Scene::showCards() const {
    for (std::size_t index = 0; cards && index < cardSprites.size(); ++index) {
        // Set before the card is, so that whatever setCard starts already has the current speed.
        cardSprites[index]->setFastPlayDivisor(getSpeedFactor());
        cardSprites[index]->setCard(cards->at<Card>(index), bet, stoppedSigns);
    }
}

void Scene::pointerStopped(int) {
    playSound("dadadoIndicatorStop.wav");
}

void Scene::allPointersStopped() {
    constexpr float soon = 0.01f, untilNextRound = 0.7f;
    const auto* engine = getGameplayEngine();
    if (!backgroundMusicUsesStates())
        getBackgroundMusicChannel()->stop();
    // The longer pause is for lost rounds that another one follows by itself: 0.7 seconds, or
    // about 0.41 in fast play. A win has its pause in getUpdateWinDelay instead, and without an
    // active callback the round isn't counted as lost.
    const bool isFollowed = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    const bool isLost = engine->getActiveCallback() && !engine->hasGotBonus() && engine->getWinValue() == 0;
    scheduleOnce(&Scene::finishRound, isFollowed && isLost ? untilNextRound / getSpeedFactor() : soon);
}

// ---- The win

float Scene::getUpdateWinDelay() const {
    constexpr float soon = 0.01f, untilNextRound = 2;
    const auto* engine = getGameplayEngine();
    // Gives the player time to see a win before the next automatic round: 2 seconds in plain
    // autoplay, about 1.18 in free rounds, which are always fast.
    const bool isFollowed = engine->isFreeRoundOfAnyKind() || engine->isAutoplayEnabled();
    return engine->getActiveCallback() && isFollowed && engine->getWinValue() > 0 ? untilNextRound / getSpeedFactor()
                                                                                  : soon;
}

std::vector<const Card*> Scene::findWinningCards() const {
    // The pointers are borrowed from `cards` and must not be kept beyond the next clearBoard.
    std::vector<const Card*> winning;
    for (std::size_t index = 0; cards && index < cards->count(); ++index)
        if (const auto* card = cards->at<Card>(index); card && card->getMatches() > 0)
            winning.push_back(card);
    return winning;
}

void Scene::updateWin() {
    const auto winning = findWinningCards();
    for (const auto& card : cardSprites)
        card->updateCelsWithWonCards();
    if (!winning.empty())
        lightWinningSigns(winning);
    // Has to come before the win is looked at, because the coupon's name decides below whether
    // this win counts for the in-a-row announcement.
    chooseCoupon(winning);
    if (const double win = getGameplayEngine()->getWinValue(); win != 0) {
        // The cast drops any fraction. From here on hasMultipleInARowWin is true, until
        // showMultipleInARowWinPopup sets the sum back to 0.
        if (getPublishCouponName())
            multipleInARowWin = static_cast<long long>(win);
        playSound("dadadoWin.wav");
        blinkLamps();
    }
    Base::updateWin();
}

static bool hasSign(const Card* card, int id) {
    // A card without cells counts as having none of the signs.
    const auto cells = card->getCells() ? card->getCells()->all<GameLottery>() : std::vector<GameLottery*>();
    return std::any_of(cells.begin(), cells.end(), [&](const auto* cell) { return cell->getId() == id; });
}

/// Those that don't win are in the shade.
void Scene::lightWinningSigns(const std::vector<const Card*>& winning) const {
    constexpr int firstFrame = 16, frames = 18, rate = 30, signs = 12;
    constexpr float offset = 4;
    Node* shades = find(tags::signShades);
    // The same index stands for a sign in the result, its pointer and its glow. A sign is lit if
    // at least one winning card contains it.
    for (std::size_t index = 0; wheelResults && index < std::min(pointers.size(), pointerGlows.size()); ++index) {
        const auto* sign = wheelResults->at<GameLottery>(index);
        if (!sign || std::none_of(winning.begin(), winning.end(),
                                  [&](const Card* card) { return hasSign(card, sign->getId()); }))
            continue;
        const float rotation = pointers[index]->getRotation();
        Node* glow = pointerGlows[index];
        const engine::Size size = glow->getContentSize();
        auto* light = locator()->getResourceProvider()->createFilm(
            {.framePathFormat = "dadado/dadado_win_dadado_animation_%04d.png",
             .framesCount = frames,
             .framesPerSecond = rate,
             .firstFrame = firstFrame});
        // The light hangs from the middle of the glow's top edge and is scaled to the glow's
        // width. The width is checked first to avoid dividing by zero.
        light->setAnchorPoint(0.5f, 1);
        light->setPosition(offset + size.width / 2, size.height);
        if (light->getContentSize().width > 0)
            light->setScale(size.width / light->getContentSize().width);
        // updateWin can run twice for one result, before and after a bonus, so an earlier light is
        // replaced and not stacked.
        glow->removeAllChildren();
        glow->addChild(light);
        glow->setRotation(rotation);
        glow->setVisible(true);
        // Brings any angle, negative or beyond a full turn, to a place from 0 to 11. For -90
        // degrees: -3 % 12 is -3, plus 12 is 9, so the shade with tag 10 is hidden. For 390: 13 %
        // 12 is 1, so tag 2.
        const int place = (static_cast<int>(std::lround(rotation / signDistance)) % signs + signs) % signs;
        if (Node* shade = shades ? shades->getChildByTag(place + 1) : nullptr)
            shade->setVisible(false);
    }
    if (shades)
        shades->setVisible(true);
    if (Node* layer = find(tags::winLayer)) {
        layer->setVisible(true);
        CCBUtils::runTimeline(layer, "Default Timeline");
    }
}

/// The best card's matches, if they are three or four.
void Scene::chooseCoupon(const std::vector<const Card*>& winning) {
    const auto has = [&](int matches) {
        return std::any_of(winning.begin(), winning.end(),
                           [&](const Card* card) { return card->getMatches() == matches; });
    };
    // Reset first, so that a win without three or four matches leaves no coupon from an earlier
    // round. Four is tried before three: if one card has three and another four, the name becomes
    // DadadoSpecial4WinsPublish.
    setPublishCouponName(nullptr);
    for (const int matches : {4, 3})
        if (has(matches)) {
            inARowCount = matches;
            return setPublishCouponName(String::createWithFormat("DadadoSpecial%dWinsPublish", matches));
        }
}

void Scene::blinkLamps() const {
    constexpr unsigned times = 3;
    for (const auto& lamp : lamps) {
        // A second call restarts the blinking instead of running two fades against each other. One
        // pass takes 2.25 seconds, so three take 6.75, and the last fade leaves the lamp
        // transparent.
        lamp->stopAllActions();
        lamp->runAction(engine::Repeat::create(
            engine::Sequence::create({engine::FadeTo::create(0.25f, 255), DelayTime::create(0.4f),
                                      engine::FadeTo::create(0.25f, 0), engine::FadeTo::create(0.5f, 255),
                                      DelayTime::create(0.2f), engine::FadeTo::create(0.25f, 0),
                                      DelayTime::create(0.4f)}),
            times));
    }
}

// ---- Announcements

void Scene::showBonusAnimation() {
    constexpr double untilPopup = 1;
    updateWin();
    // Makes onEnter draw this result once more when the scene is entered again.
    bonusPending = true;
    scheduleOnce(&Scene::announceBonus, untilPopup);
    playSound("dadadoBonusWin.wav");
}

void Scene::announceBonus(float) {
    // If no popup can be presented, nobody would report its end, so the bonus animation is
    // finished right here.
    if (!locator()->getGUIManager()->presentDadadoInGamePopup(this, DadadoInGamePopupTypeBonus))
        didFinishBonusAnimation();
}

void Scene::showMegaWinPopup() {
    announce(DadadoInGamePopupTypeMegaWin);
}

void Scene::showBigWinPopup() {
    announce(DadadoInGamePopupTypeBigWin);
}

static QuellarGameEvent* finishEventOf(DadadoInGamePopupType type) {
    switch (type) {
        case DadadoInGamePopupTypeMegaWin:
            return events()->MEGAWIN_FINISHED;
        case DadadoInGamePopupTypeBigWin:
            return events()->BIGWIN_FINISHED;
        case DadadoInGamePopupTypeBonus:
            break;
    }
    // Reached for the bonus, whose case leaves the switch.
    return events()->BONUS_ANIMATION_FINISHED;
}

void Scene::announce(DadadoInGamePopupType type) {
    shownPopup = locator()->getGUIManager()->presentDadadoInGamePopup(this, type);
    playSound("dadadoMegaWin.wav");
    // Without a popup there is no callback to wait for, so its finish event is sent at once and
    // the game can go on.
    if (!shownPopup)
        dispatchFinishEvent(finishEventOf(type));
}

void Scene::dadadoInGamePopupDidFinishShowing(DadadoInGamePopupLayer* popup) {
    // Forgotten before the event goes out, so that a round started in response finds no popup to
    // dismiss in clearBoard.
    shownPopup = nullptr;
    dispatchEvent(finishEventOf(popup->getAnnouncement()));
}

void Scene::showMultipleInARowWinPopup() {
    if (getPublishCouponName())
        showTicker(TickerEvent::multipleInARow(static_cast<double>(multipleInARowWin)), getPublishCouponName(),
                   String::createWithFormat("%s_%d_in_a_row_publish", getZoneName(), inARowCount));
    // Cleared even if there was no coupon, so that the same win isn't announced again.
    multipleInARowWin = 0;
    inARowCount = 0;
}

bool Scene::presentFreeSpinsCongratulationsPopup() {
    if (backgroundMusicUsesStates())
        bgMusic_SendEvent(events()->FREE_ROUNDS_SUMMARY_FINISHED->getName());
    return Base::presentFreeSpinsCongratulationsPopup();
}
