#pragma once

#include <vector>

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class BingoCard;

/// How a multiplier is shown on the cards that win it, and on the board's sign for it.
struct BingoMultiplier {
    int value;
    const char* picture;
    const char* signFrames;
    int signTag;
};
/// Null for one that has no pictures.
const BingoMultiplier* findBingoMultiplier(int value);

/// A cell of a card.
struct MatrixNumbers {
    long long number = 0;
    std::size_t row = 0;
    WeakPointer<engine::Label> text;
    WeakPointer<engine::Sprite> marker;  // once the number has been drawn
};

/// Makes a card of bingo of a background in the layout, which carries all that the card shows.
///
/// In a round it turns over, gets its numbers and marks those that are drawn. The first full row wins the card's
/// multiplier. A card that isn't played does nothing.
class VezuvUdaviCardLayer {
public:
    explicit VezuvUdaviCardLayer(engine::Sprite* background) : background(background) {}

    engine::Sprite* getCardBg() const { return background; }
    /// What the card has won in this round; 0 for nothing.
    int getMultiplier() const { return multiplier; }
    bool getBingo() const { return multiplier > 0; }
    /// Whether it is played. Another answer than before clears it.
    void setCardEnabled(bool nowEnabled);

    /// The round begins: the card turns over, and numbers run until StopCard().
    void PlayCard();
    /// Null leaves the card empty.
    void StopCard(const BingoCard* card);
    /// Answers whether this has brought the card's win.
    bool SelectCardCell(long long number);
    /// There will be no result.
    void clear();

private:
    engine::Sprite* addPicture(const char* frame, engine::Point place, int order) const;
    void addCell(long long number, std::size_t row, std::size_t column);
    void mark(MatrixNumbers& cell) const;
    std::vector<MatrixNumbers*> findMarked(std::size_t row);
    void AnimBingo();

    WeakPointer<engine::Sprite> background;
    std::vector<MatrixNumbers> cells;
    int prize = 0;  // the multiplier that a full row brings
    int multiplier = 0;
    bool enabled = true;
};
