/*
 * Shows one scratch card, from its covered state through the reveal to the animation of a win.
 * init makes the card stand in for the background and collects the given nodes as children, with
 * an empty sprite for each cell. setCard writes the labels, puts the signs under the scratch
 * layer, marks the winning ones and then reveals them through setState. updateCelsWithWonCards
 * comes after that, because it works on the marks and hidden frames that putSign left behind.
 * Covering the card again stops the running animations.
 */
#include "Classes/Games/Dadado/DadadoCardSprite.h"

#include <cmath>

#include "Classes/App/IocContainer.h"
#include "Classes/Resources/ResourceProvider.h"
#include "Classes/Utils/Nodes/NodeActions.h"
#include "Classes/Utils/Text/StringUtils.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"
#include "Engine/Base/TextFormat.h"

using engine::Array;
using engine::DelayTime;
using engine::FadeTo;
using engine::Node;
using engine::Point;
using engine::ScaleTo;
using engine::Sequence;
using engine::Sprite;
using engine::String;

// Z orders of the card's children. Glow, background and matches label share Below and are drawn in
// the order in which init adds them, so the glow lies behind the background.
enum Order { Below, Prize, Cells, MovingCell, Scratch, Overlay };

// putSign's frame is found again by this tag when the win is shown.
static constexpr int cellFrameTag = 325;

static ResourceProvider* pictures() {
    return locator()->getResourceProvider();
}

static std::string signFrame(const String* name) {
    return "dadado/" + name->getText() + ".png";
}

static bool isNamed(const GameLottery* lottery, std::string_view name) {
    return lottery->getName()->getText() == name;
}

// ---- The parts of a card

DadadoCardSprite* DadadoCardSprite::create(Sprite* background, engine::Label* prizeLabel, engine::Label* matchesLabel,
                                           Sprite* glow, int cellsCount) {
    auto* card = new DadadoCardSprite;
    return engine::created(card, card->init(background, prizeLabel, matchesLabel, glow, cellsCount));
}

bool DadadoCardSprite::init(Sprite* background, engine::Label* newPrizeLabel, engine::Label* newMatchesLabel,
                            Sprite* newGlow, int cellsCount) {
    if (!background || !Sprite::init())
        return false;
    // The card takes on the background's transform first, since takeOver converts the other nodes
    // with it and createCover needs the size. The background itself is then reset to the origin
    // and scale 1, or its scale would count twice.
    setScale(background->getScaleX(), background->getScaleY());
    setContentSize(background->getContentSize());
    setPosition(background->getPosition());
    setAnchorPoint(background->getAnchorPoint());
    prizeLabel = newPrizeLabel;
    matchesLabel = newMatchesLabel;
    glow = newGlow;
    takeOver(newGlow, Below);
    background->setAnchorPoint(0, 0);
    background->setPosition(0, 0);
    background->setScale(1);
    addChild(background, Below);
    takeOver(newPrizeLabel, Prize);
    takeOver(newMatchesLabel, Below);
    for (int cell = 0; cell < cellsCount; ++cell) {
        auto* sprite = Sprite::create();
        addChild(sprite, Cells);
        // Placeholders, so that putSign and stopCells find a sprite in each slot before the first
        // result.
        cellSprites.emplace_back(sprite);
    }
    // cover() uses both sprites made here, so they have to exist first.
    createCover();
    cover();
    return true;
}

void DadadoCardSprite::takeOver(Node* node, int zOrder) {
    if (!node)
        return;
    // Dividing by the card's scale keeps the node's size on screen: on a card of scale 2, a node
    // of scale 1 gets 0.5. The position goes through the inverted transform for the same reason.
    node->setScale(node->getScaleX() / getScaleX(), node->getScaleY() / getScaleY());
    node->setPosition(getNodeToParentTransform().inverted().apply(node->getPosition()));
    addChild(node, zOrder);
}

void DadadoCardSprite::createCover() {
    const auto addCover = [this](const char* frame, int zOrder) {
        auto* sprite = pictures()->createSprite(frame);
        sprite->setAnchorPoint(0, 0);
        // Fits the picture to the card's width and keeps its proportions: 100 wide on a card of
        // 200 gives scale 2. A picture without width is left as it is, to avoid dividing by zero.
        if (sprite->getContentSize().width > 0)
            sprite->setScale(getContentSize().width / sprite->getContentSize().width);
        addChild(sprite, zOrder);
        return sprite;
    };
    scratchSprite = addCover("dadado/scratcher0001.png", Scratch);
    inactiveOverlay = addCover("dadado/dadado_scratch_inactive.png", Overlay);
}

// ---- States

void DadadoCardSprite::setState(DadadoCardSpriteState newState) {
    constexpr float untilPrize = 0.5f, fadeSeconds = 0.3f;
    // Asking for the current state changes nothing, so a second setCard on a revealed card
    // replaces signs and labels without playing the film again.
    if (newState == state)
        return;
    stopCells();
    switch (newState) {
        case DadadoCardSpriteStateInactive:
            scratchSprite->setVisible(false);
            inactiveOverlay->setVisible(true);
            if (matchesLabel)
                matchesLabel->setOpacity(0);
            break;
        case DadadoCardSpriteStateRevealed:
            // 38 frames of 0.03 s make about 1.14 s, so the prize, due after 0.5 s, appears while
            // the scratching still runs. The fade of 0 s then makes the layer transparent at once.
            scratchSprite->runAction(
                Sequence::create({pictures()->createFilmRound({.framePathFormat = "dadado/scratcher%04d.png",
                                                               .framesCount = 38,
                                                               .framesPerSecond = 1 / 0.03f,
                                                               .restoresPicture = true}),
                                  engine::FadeOut::create(0)}));
            if (prizeLabel)
                prizeLabel->runDelayedAction(engine::SetVisible::create(true), untilPrize);
            break;
        case DadadoCardSpriteStateCovered:
            // Has to come before the fade-in, which it would otherwise stop along with the film.
            // After a reveal the layer is transparent and fades in; after the inactive state it is
            // opaque at once.
            cover();
            if (state == DadadoCardSpriteStateInactive)
                scratchSprite->setOpacity(255);
            else
                scratchSprite->runAction(engine::FadeIn::create(fadeSeconds));
            break;
    }
    // Set last, because the covered case above still needs the old state.
    state = newState;
}

void DadadoCardSprite::cover() {
    // A null node fails the cast and is skipped. Stopping the glow also cancels the step that
    // would show the matches label later.
    for (Node* node : {static_cast<Node*>(matchesLabel), static_cast<Node*>(glow)})
        if (auto* faded = dynamic_cast<engine::ColorProtocol*>(node)) {
            node->stopAllActions();
            faded->setOpacity(0);
        }
    if (prizeLabel) {
        // A delayed showing from the reveal may still be waiting and would uncover the prize on a
        // covered card.
        prizeLabel->stopAllActions();
        prizeLabel->setVisible(false);
    }
    inactiveOverlay->setVisible(false);
    scratchSprite->stopAllActions();
    scratchSprite->setVisible(true);
}

// Undoes animateCell, which may be interrupted while a cell is enlarged and raised above its
// neighbours.
void DadadoCardSprite::stopCells() const {
    for (const auto& cell : cellSprites) {
        cell->stopAllActions();
        cell->setScale(1);
        cell->setZOrder(Cells);
    }
}

// ---- The result

void DadadoCardSprite::setCard(Card* newCard, long long bet, const Array* stoppedSigns) {
    // An inactive card ignores results until it is covered again.
    if (!newCard || state == DadadoCardSpriteStateInactive || !newCard->getCells() || newCard->getCells()->isEmpty())
        return;
    // Phones shorten amounts from one million on, other devices from a hundred million.
    const long long shorteningFrom = locator()->getDeviceTypeRulePolicy()->isPhone() ? 1'000'000 : 100'000'000;
    card = newCard;
    if (matchesLabel)
        matchesLabel->setString("X" + std::to_string(card->getMatches()));
    if (prizeLabel)
        prizeLabel->setString(
            "$" + StringUtils::formatAmount(card->getMultiplier() * bet, {.shortenedFrom = shorteningFrom})->getText());
    for (std::size_t cell = 0; cell < cellSprites.size(); ++cell)
        if (auto* lottery = card->getCells()->at<GameLottery>(cell); lottery && lottery->getName())
            putSign(cell, lottery, stoppedSigns);
    // Comes last, so the signs are in place before the scratch layer above them opens.
    setState(DadadoCardSpriteStateRevealed);
}

void DadadoCardSprite::putSign(std::size_t cell, GameLottery* lottery, const Array* stoppedSigns) {
    constexpr float places[] = {0.18f, 0.392f, 0.61f, 0.825f}, height = 0.37f;  // parts of the card
    // There are places for four signs; further cells keep their empty sprite. On a card 200 wide
    // the signs stand at about 36, 78, 122 and 165.
    if (cell >= std::size(places))
        return;
    auto* sign = pictures()->createSprite(signFrame(lottery->getName()));
    sign->setPosition(getContentSize().width * places[cell], std::trunc(getContentSize().height * height));
    // The old sign takes its frame and actions with it. It has to go before its slot is
    // overwritten, or it would stay on the card.
    cellSprites[cell]->removeFromParent();
    addChild(sign, Cells);
    cellSprites[cell] = sign;
    const bool isMarked = isNamed(lottery, "Bonus") || isNamed(lottery, "WildCard") ||
                          (stoppedSigns && stoppedSigns->containsObject(lottery->getName()));
    // Written in both cases, so a mark from earlier can't survive; updateCelsWithWonCards reads it
    // back.
    lottery->setIsSelected(isMarked);
    if (isMarked)
        sign->addChild(prepareSpriteForAnimation(sign, "dadado/frame_gold.png", lottery->getName()));
}

/// "BONUS" goes on and off.
static engine::Action* createBlinking() {
    // One round takes 1 + 0.2 + 1 + 0.2 = 2.4 s. The picture starts opaque, so the first change to
    // be seen is the fade-out at the end.
    constexpr float stay = 1, fade = 0.2f;
    return engine::Repeat::create(Sequence::create(
        {DelayTime::create(stay), FadeTo::create(fade, 255), DelayTime::create(stay), FadeTo::create(fade, 0)}));
}

// Builds the hidden winning look of a cell and leaves attaching it to the caller. The sign is
// drawn once more, because the frame's background covers the one beneath it.
Node* DadadoCardSprite::prepareSpriteForAnimation(const Sprite* cell, const char* frameName, const String* sign) const {
    constexpr int sparksFrames = 36, sparksRate = 60;
    constexpr engine::Size sparksSize{62, 82};
    const Point middle{cell->getContentSize().width / 2, cell->getContentSize().height / 2};
    auto* frame = pictures()->createSprite("dadado/dadado_cell_bg.png");
    const Point own{frame->getContentSize().width / 2, frame->getContentSize().height / 2};
    frame->setPosition(middle);
    frame->setTag(cellFrameTag);
    frame->setVisible(false);
    const auto add = [&](Sprite* sprite, Point place) {
        sprite->setPosition(place);
        frame->addChild(sprite);
        return sprite;
    };
    add(pictures()->createSprite(signFrame(sign)), own);
    add(pictures()->createSprite(frameName), own);
    if (sign->getText() == "Bonus")
        add(pictures()->createSprite("dadado/Bonus_win.png"), own)->runAction(createBlinking());
    add(pictures()->createFilm({"dadado/dadado_win_icon_animation_%04d.png", sparksFrames, sparksRate}),
        own + Point{-1, -5})
        ->setSizeScaled(sparksSize);
    return frame;
}

// ---- The win

void DadadoCardSprite::updateCelsWithWonCards() {
    constexpr float fade = 0.5f, pause = 0.1f, labelFade = 0.2f;
    constexpr float shakeSeconds = 1, shakeStrength = 0.015f;
    constexpr int shakes = 3;
    if (!card || state != DadadoCardSpriteStateRevealed)
        return;
    int counter = 1;
    for (std::size_t cell = 0; cell < cellSprites.size(); ++cell) {
        const auto* lottery = card->getCells()->at<GameLottery>(cell);
        Node* frame = cellSprites[cell]->getChildByTag(cellFrameTag);
        if (!lottery || !lottery->getIsSelected() || !frame)
            continue;
        frame->setVisible(true);
        // Marked cells alternate between a delay of 1 and 0, divided by fastPlayDivisor. That is
        // half of animateCell's round, so neighbouring winners swell in turn.
        animateCell(cellSprites[cell], static_cast<float>(counter++ % 2) / fastPlayDivisor);
    }
    // Without matches or a glow the marked cells still move, but the matches label stays hidden.
    if (card->getMatches() < 1 || !glow)
        return;
    // Copies the weak pointer, so the label is checked when the step runs, not now.
    const auto showMatches = [label = matchesLabel] {
        if (label)
            label->runAction(FadeTo::create(labelFade, 255));
    };
    glow->runAction(Sequence::create({FadeTo::create(fade, 255), DelayTime::create(pause),
                                      engine::CallClosure::create(showMatches), FadeTo::create(fade, 0)}));
    // Runs beside the fades. A glow 400 high on the card shakes with a strength of 6. These times
    // aren't divided by fastPlayDivisor.
    glow->runAction(
        Shake::create(shakeSeconds, glow->getContentSize().height * glow->getScaleY() * shakeStrength, shakes));
}

/// It swells and shrinks until the card is covered again.
void DadadoCardSprite::animateCell(Node* cell, float delay) const {
    constexpr float swelling = 1.5f;
    // Four phases make a round: 2 s at divisor 1, 1 s at divisor 2. The divisor must not be 0.
    const float phase = 0.5f / fastPlayDivisor;
    // The cell is raised before it swells, so its neighbours don't cover it, and lowered before it
    // shrinks.
    const auto moveTo = [cell](int order) { return engine::CallClosure::create([=] { cell->setZOrder(order); }); };
    cell->runDelayedAction(engine::Repeat::create(Sequence::create(
                               {moveTo(MovingCell), ScaleTo::create(phase, swelling), DelayTime::create(phase),
                                moveTo(Cells), ScaleTo::create(phase, 1), DelayTime::create(phase)})),
                           delay);
}
