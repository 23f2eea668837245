/*
 * Fills a scratch card with a result and checks its labels and which of its signs move. setCard()
 * writes the prize and places the signs, updateCelsWithWonCards() sets the winning ones in motion,
 * and covering the card ends that again. A card set inactive beforehand takes no result at all.
 */
#include "Classes/Games/Dadado/DadadoCardSprite.h"
#include "Tests/Engine/Controls/Stage.h"

using namespace engine;

namespace {

struct ScratchCard : Stage {
    ScratchCard() {
        scene->addChild(card);
        result->setMatches(2);
        result->setMultiplier(3);
        result->setCells(Array::create());
        for (const char* name : {"Leo", "Bonus", "Virgo", "WildCard", "Leo"}) {  // one more than there is room for
            auto* cell = GameLottery::create();
            cell->setName(String::create(name));
            result->getCells()->addObject(cell);
        }
    }
    static Sprite* makeBackground() {
        auto* background = Sprite::create();
        background->setContentSize(250, 150);
        return background;
    }
    /// Those that swell, from the left.
    std::string moving() const {
        // The signs are told from the card's other sprites by their height, 55. A sign with a
        // running action gives "y", one at rest "n", and a card without signs an empty string.
        std::string found;
        for (const auto* cell : card->getChildren()->all<Sprite>())
            if (cell->getPositionY() == 55)
                found += cell->numberOfRunningActions() > 0 ? 'y' : 'n';
        return found;
    }

    Sprite* glow = Sprite::create();
    Label *prize = Label::create(), *matches = Label::create();
    // Takes the labels and the glow from above, so they must be declared first. The 4 is the
    // number of signs it has room for.
    StrongPointer<DadadoCardSprite> card = DadadoCardSprite::create(makeBackground(), prize, matches, glow, 4);
    StrongPointer<Card> result = Card::create();
    StrongPointer<Array> signs = Array::create({String::create("Leo")});
};

}  // namespace

TEST_F(ScratchCard, showsWhatHasWon) {
    card->setCard(result, 1000, signs);
    // The stake of 1000 times the multiplier 3.
    EXPECT_STREQ(prize->getString(), "$3,000");
    EXPECT_STREQ(matches->getString(), "X2");
    EXPECT_EQ(moving(), "nnnn");
    card->updateCelsWithWonCards();
    // "Leo" is among the signs given, "Bonus" and "WildCard" win without being there, and "Virgo"
    // stays at rest.
    EXPECT_EQ(moving(), "yyny");
    EXPECT_GT(glow->numberOfRunningActions(), 0u);
    card->setState(DadadoCardSpriteStateCovered);
    EXPECT_EQ(moving(), "nnnn");
    EXPECT_FALSE(prize->isVisible());
}

TEST_F(ScratchCard, isLeftOutWhenItIsNotPlayed) {
    // Comes before setCard(), which must then leave labels and signs empty.
    card->setState(DadadoCardSpriteStateInactive);
    card->setCard(result, 1000, signs);
    card->updateCelsWithWonCards();
    EXPECT_EQ(card->getState(), DadadoCardSpriteStateInactive);
    EXPECT_STREQ(prize->getString(), "");
    EXPECT_EQ(moving(), "");
}
