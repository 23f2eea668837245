/*
 * Turns a loose card picture and its content node into one node, and stacks the round's wins on
 * it. Each new row slides in at the top and pushes the older ones down a place; from the fourth
 * place on they fade out. The list's order gives each row its place, and the rows themselves are
 * children of the card. clearLines empties the list and lets the rows leave on their own.
 */
#include "Classes/Games/DoroduveDizerode/DiamondsWinLinesCardSprite.h"

#include <cmath>

#include "Classes/Games/DoroduveDizerode/DiamondsWinningLineSprite.h"
#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Actions/InstantActions.h"
#include "Engine/Actions/IntervalActions.h"
#include "Engine/Actions/ValueActions.h"

static constexpr float slideSeconds = 0.25f;

DiamondsWinLinesCardSprite* DiamondsWinLinesCardSprite::create(engine::Sprite* cardSprite, engine::Node* contentNode) {
    auto* card = new DiamondsWinLinesCardSprite;
    return engine::created(card, card->init(cardSprite, contentNode));
}

bool DiamondsWinLinesCardSprite::init(engine::Sprite* cardSprite, engine::Node* contentNode) {
    if (!cardSprite || !contentNode || !Sprite::init())
        return false;
    // The card takes over the picture's place, anchor and scale before these are reset below.
    // Otherwise they would be lost, or would count twice once the picture is a child.
    setContentSize(cardSprite->getContentSize());
    setPosition(cardSprite->getPosition());
    setAnchorPoint(cardSprite->getAnchorPoint());
    setScale(cardSprite->getScaleX(), cardSprite->getScaleY());
    cardSprite->setAnchorPoint(0, 0);
    cardSprite->setPosition(0, 0);
    cardSprite->setScale(1);
    addChild(cardSprite);
    // Done while the card has no parent: its surroundings then count as the world, which is the
    // space the content's position was given in. The picture must already be inside the card.
    contentNode->setPosition(cardSprite->convertToNodeSpace(contentNode->getPosition()));
    contentNode->setScale(1);
    cardSprite->addChild(contentNode);
    return true;
}

float DiamondsWinLinesCardSprite::getRowHeight() const {
    // Whole units: a card 333 high has rows of 66.
    return std::trunc(0.2f * getContentSize().height);
}

void DiamondsWinLinesCardSprite::addWinLine(const WinningLine* line, float speed) {
    constexpr std::size_t rowsSeen = 3;
    const engine::Size size = getContentSize();
    // The speed is a divisor and must not be 0. On a card 333 high the top place is 246, a new row
    // starts at 312, and the places below are 180, 114 and, already invisible, 48.
    const float height = getRowHeight(), top = std::trunc(0.74f * size.height), seconds = slideSeconds / speed;
    const std::string rule = line->getPayRule() ? line->getPayRule()->getText() : "";
    auto* added = DiamondsWinningLineSprite::create(rule + ".png", line->getSequenceCounter(), line->getWinValue(),
                                                    {size.width, height});
    added->setAnchorPoint(0, 1);
    added->setPosition(0, top + height);
    added->setOpacity(0);
    addChild(added);
    // In front, so that the index is also the place on the card.
    lines.insert(lines.begin(), added);
    for (std::size_t place = 0; place < lines.size(); ++place) {
        DiamondsWinningLineSprite* row = lines[place];
        // A row may still be sliding from the win before. Its old target must go, and the new
        // slide starts from wherever it stands.
        row->stopAllActions();
        row->runAction(engine::MoveTo::create(seconds, {0, top - static_cast<float>(place) * height}));
        // Rows past the third stay in the list and on the card, invisible, until clearLines.
        row->runAction(engine::FadeTo::create(seconds, place < rowsSeen ? 255 : 0));
    }
}

void DiamondsWinLinesCardSprite::clearLines() {
    for (DiamondsWinningLineSprite* row : lines) {
        // Stops a slide to a fixed place, which would fight with the relative move down.
        row->stopAllActions();
        row->runAction(
            engine::Sequence::create({engine::Spawn::create({engine::MoveBy::create(slideSeconds, {0, -getRowHeight()}),
                                                             engine::FadeTo::create(slideSeconds, 0)}),
                                      engine::RemoveSelf::create()}));
    }
    // Emptied at once, while the rows are still fading, so a win added meanwhile does not push
    // them about.
    lines.clear();
}
