/*
 * Runs a bonus game of several rounds in which the player picks a card, a hedgehog is shot at it
 * and a summary with falling suits closes the game. A pick sets off the Queen, the hedgehog and
 * the cards of the round in one call; nothing waits for anything else, and they agree only because
 * each counts its delays from the pick. A waiting hedgehog on the animation page marks the place
 * where flights begin and rolls end. Moving copies stand in for it and remove themselves
 * afterwards.
 */
#include "Classes/Games/Wonderland/AliceWonderlandBonusSceneLayer.h"

#include <limits>

#include "Classes/App/IocContainer.h"
#include "Classes/Games/Wonderland/CroquetCard.h"
#include "Classes/Play/Boards/ThrowingBoardsLayer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Configuration/Localizer.h"
#include "Classes/Utils/Sound/AudioEngine.h"
#include "Classes/Utils/Sound/BackgroundMusic.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/Random.h"

using engine::DelayTime;
using engine::MoveTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::SetVisible;
using engine::Sprite;
using engine::String;
using Base = ButtonRowsBonusSceneLayer;
using Scene = AliceWonderlandBonusSceneLayer;

namespace {

// It has to stay below CroquetCard::hit, because the difference is the time of flight: 1.2 - 1 =
// 0.2 seconds.
constexpr float shot = 1;  // seconds after the pick

Sprite* createSprite(const char* name) {
    return locator()->getResourceProvider()->createSprite(name);
}

// A picture without width keeps scale 1, which avoids a division by zero.
float scaleToWidth(const Sprite* sprite, float width) {
    const float own = sprite->getContentSize().width;
    return own > 0 ? width / own : 1;
}

/// Of a node of another page.
Point placeOn(const Node* page, const Node* node) {
    // The position is relative to the node's parent, so it goes through world space to reach the
    // page. The node must have a parent.
    return page->convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getPosition()));
}

}  // namespace

// ---- The pages

void Scene::inflatePagesToLayers() {
    setBackgroundLayer(addPage(0, 2));
    setWelcomeLayer(addPage(4, 8));
    setGameLayer(addPage(1, 5));
    setGameplayOverlayLayer(addPage(2, 6));
    setAnimationLayer(addPage(3, 7));
    setCongratulationsLayer(addPage(5, 13));
    // With the opacity cascading through the whole tree, fading one of these pages fades
    // everything on it.
    for (Node* page : {getWelcomeLayer(), getGameLayer()})
        NodeUtils::enableCascadeOpacityInTree(page, true);
    // Labels are looked up among the children, so the pages have to be in place before this and
    // the next call.
    assignLocalizedStringsToChildLabels();
    LabelUtils::adjustChildLabelVisualQuality(this, true, true, false);
}

void Scene::onPrepareUIComplete() {
    updateRoundValue();
}

// The step index counts from 0 and the player's rounds from 1: index 0 is shown as "1". The cast
// makes the argument match %lld on platforms where the index has another size.
void Scene::updateRoundValue() {
    constexpr int tag = 301;
    setText(findLabel(getBackgroundLayer(), tag),
            String::createWithFormat("%lld", static_cast<long long>(getStepIndex(getBonusStep())) + 1));
}

void Scene::onWelcomeScreenShown() {
    const String music("wonderlandBonusGame_backgroundMusic.mp3");
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->stop();
    getBackgroundMusicChannel()->play(&music);
}

void Scene::startGameplay() {
    Base::startGameplay();
    showStartRoundHangehogRollingAnimation();
}

// ---- The cards

void Scene::showPick(engine::SpriteMenuItem* picked) {
    // The actions are handed to nodes here and run later, so the short-lived CroquetCard objects
    // of the loop may be gone by the time their cards move.
    showQueenStrikeAnimation();
    showHangehogFlyingAnimation(picked);
    for (auto* button : getButtonsOfStep()) {
        const CroquetCard card(button, getStepIndex(getBonusStep()), getGameplayOverlayLayer());
        button == picked ? card.showPicked(getLottery(button)) : card.showOther(getLottery(button));
    }
}

// At 5 seconds the win label comes after the picked card has fallen, which ends at 4.675.
float Scene::getWinLabelDelay() const {
    return CroquetCard::over;
}

void Scene::onBonusStepActivated() {
    Base::onBonusStepActivated();
    updateRoundValue();
    showStartRoundHangehogRollingAnimation();
}

// ---- The Queen and her hedgehogs

static Sprite* findSprite(const Node* page, int tag) {
    return page ? engine::cast<Sprite>(page->getChildByTag(tag)) : nullptr;
}

void Scene::showQueenStrikeAnimation() {
    constexpr int tag = 401;
    constexpr float width = 862;
    auto* queen = findSprite(getAnimationLayer(), tag);
    if (!queen)
        return;
    // This sprite only serves to measure the first frame of the film and is not added to a page.
    // The scale thus fits the film, whatever picture the Queen shows at the moment.
    queen->setScale(scaleToWidth(createSprite("queen/Queen__00000.png"), width));
    queen->runAction(locator()->getResourceProvider()->createFilmRound(
        {.framePathFormat = "queen/Queen__000%02d.png", .framesCount = 82, .framesPerSecond = 40, .firstFrame = 0}));
}

Sprite* Scene::getHedgehog() const {
    constexpr int tag = 402;
    return findSprite(getAnimationLayer(), tag);
}

// Puts a moving copy where the waiting hedgehog stands. It uses that hedgehog unchecked, so
// callers must first make sure that there is one.
Sprite* Scene::addHedgehog(const char* picture, int order) {
    constexpr float width = 150;
    auto* hedgehog = createSprite(picture);
    hedgehog->setScale(scaleToWidth(hedgehog, width));
    hedgehog->setPosition(getHedgehog()->getPosition());
    getAnimationLayer()->addChild(hedgehog, order);
    return hedgehog;
}

void Scene::showHangehogFlyingAnimation(const Node* card) {
    constexpr Point away{2000, -2000};
    if (!getHedgehog())
        return;
    getHedgehog()->runDelayedAction(SetVisible::create(false), shot);
    auto* hedgehog = addHedgehog("hangehog_flying.png", 6);
    hedgehog->setVisible(false);
    hedgehog->runAction(Sequence::create({DelayTime::create(shot), SetVisible::create(true),
                                          MoveTo::create(CroquetCard::hit - shot, placeOn(getAnimationLayer(), card)),
                                          MoveTo::create(0.7f, away), engine::RemoveSelf::create()}));
    playSoundEffect("wonderlandBonusGame_shot.wav", shot);
}

void Scene::showStartRoundHangehogRollingAnimation() {
    constexpr float seconds = 0.7f, way = 2000, turns = 3600;
    Sprite* waiting = getHedgehog();
    if (!waiting)
        return;
    waiting->setVisible(false);
    waiting->runDelayedAction(SetVisible::create(true), seconds);
    auto* hedgehog = addHedgehog("hangehog_rolling.png", 9);
    hedgehog->setPositionX(waiting->getPositionX() + way);
    // 3600 degrees are ten full turns. It runs beside the move as a separate action of the same
    // length.
    hedgehog->runAction(engine::RotateBy::create(seconds, turns));
    hedgehog->runAction(
        Sequence::create({MoveTo::create(seconds, waiting->getPosition()), engine::RemoveSelf::create()}));
    playSoundEffect("wonderlandBonusGame_hedgehogIsRollingTowardQueen.wav");
}

// ---- The summary

/// It turns, and is a thin edge in between.
static Node* createSuit(const engine::Size& board) {
    constexpr const char* pictures[] = {"bonus_suit_clubs.png", "bonus_suit_diamonds.png", "bonus_suit_spades.png",
                                        "bonus_suit_hearts.png"};
    constexpr float part = 0.06f, narrow = 0.1f, turn = 0.4f, rest = 0.2f;
    constexpr int faint = 124;
    auto* item = Node::create();
    const auto add = [&](const char* name) {
        auto* sprite = createSprite(name);
        const float own = sprite->getContentSize().height;
        // Sized by the board's height: on a board 1000 high a picture becomes 60 high.
        sprite->setScale(own > 0 ? part * board.height / own : 1);
        item->addChild(sprite);
        return sprite;
    };
    // The mask yields 0 to 3, one index for each of the four pictures. Another number of pictures
    // needs another way to choose.
    auto* suit = add(pictures[engine::lrand48() & 3]);
    const float scale = suit->getScale();
    // Only the horizontal scale goes down to a tenth; the height stays, which makes it look like a
    // turn about the upright axis.
    suit->runAction(
        engine::Repeat::create(Sequence::create({ScaleTo::create(turn, {narrow * scale, scale}),
                                                 DelayTime::create(rest), ScaleTo::create(turn, {scale, scale})})));
    auto* edge = add("bonus_suit_edge.png");
    edge->setVisible(false);
    edge->runAction(engine::Repeat::create(
        Sequence::create({DelayTime::create(turn), SetVisible::create(true), DelayTime::create(rest),
                          SetVisible::create(false), DelayTime::create(turn)})));
    add("flare.png")->setOpacity(faint);
    return item;
}

static constexpr ThrownItems::Board sides[] = {{{{0.3f, 0.9f}, {0.3f, 0.1f}}, {{0, 0}, {0.3f, 0.1f}}},
                                               {{{0.6f, 0.9f}, {0.3f, 0.1f}}, {{0.9f, 0}, {0.3f, 0.1f}}}};
static constexpr ThrownItems suits{.boards = sides,
                                   .create = createSuit,
                                   .count = std::numeric_limits<int>::max(),
                                   .interval = 0.15f,
                                   .seconds = {1, 1},
                                   .height = {0.01f}};

// Without a translation the word is empty, and the text is a space followed by the base value.
String* Scene::constructWinValue() {
    const auto* text = locator()->getLocalizer()->getString("wonderland_bonus_win_value");
    return String::createWithFormat("%s %s", text ? text->getCString() : "", Base::constructWinValue()->getCString());
}

void Scene::onCongratulationScreenShown() {
    constexpr int holderTag = 708;
    Base::onCongratulationScreenShown();
    if (getSelectedLottery())  // else the player comes back to it
        showLayerScaleAppearAnimation(getCongratulationsLayer(), 0);
    // The suits are decoration: without a page or a holder on it, the summary still appears and
    // its sound still plays.
    if (Node* holder = getCongratulationsLayer() ? getCongratulationsLayer()->getChildByTag(holderTag) : nullptr) {
        auto* boards = ThrowingBoardsLayer::create(suits);
        boards->setContentSize(holder->getContentSize());
        holder->addChild(boards);
        boards->throwItems();
    }
    // What is still playing is stopped before the summary sound starts, so that the sound is not
    // cut off with the rest.
    locator()->getAudioEngine()->stopAllSoundEffectGroups(nullptr);
    getBackgroundMusicChannel()->stop();
    playSoundEffect("wonderland_scatterSummary.wav");
}
