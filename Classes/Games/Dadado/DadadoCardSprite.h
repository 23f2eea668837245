#pragma once

#include "Classes/Model/Rounds/SpinResultEntities.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

enum DadadoCardSpriteState {
    DadadoCardSpriteStateCovered,
    DadadoCardSpriteStateRevealed,
    DadadoCardSpriteStateInactive,  // not played
};

/// A scratch card with a row of signs and a prize. Its signs that the wheel's pointers show win that prize, each once.
class DadadoCardSprite : public engine::Sprite {
public:
    /// The card takes over the nodes and the place of the background. Null without a background.
    static DadadoCardSprite* create(engine::Sprite* background, engine::Label* prizeLabel, engine::Label* matchesLabel,
                                    engine::Sprite* glow, int cellsCount);
    using engine::Sprite::init;
    virtual bool init(engine::Sprite* background, engine::Label* newPrizeLabel, engine::Label* newMatchesLabel,
                      engine::Sprite* newGlow, int cellsCount);

    /// Shortens what shows the win.
    void setFastPlayDivisor(float divisor) { fastPlayDivisor = divisor; }
    /// The round's result, which is scratched free. `stoppedSigns` are the names that the pointers show.
    void setCard(Card* newCard, long long bet, const engine::Array* stoppedSigns);
    DadadoCardSpriteState getState() const { return state; }
    void setState(DadadoCardSpriteState newState);
    void updateCelsWithWonCards();

private:
    /// At the same place as in the background's parent.
    void takeOver(engine::Node* node, int zOrder);
    void createCover();
    void cover();
    void putSign(std::size_t cell, GameLottery* lottery, const engine::Array* stoppedSigns);
    engine::Node* prepareSpriteForAnimation(const engine::Sprite* cell, const char* frameName,
                                            const engine::String* sign) const;
    void animateCell(engine::Node* cell, float delay) const;
    void stopCells() const;

    WeakPointer<engine::Label> prizeLabel;
    WeakPointer<engine::Label> matchesLabel;
    WeakPointer<engine::Sprite> glow;
    std::vector<WeakPointer<engine::Sprite>> cellSprites;  // from the left
    WeakPointer<engine::Sprite> inactiveOverlay;
    WeakPointer<engine::Sprite> scratchSprite;
    StrongPointer<Card> card;
    DadadoCardSpriteState state = DadadoCardSpriteStateCovered;
    float fastPlayDivisor = 1;
};
