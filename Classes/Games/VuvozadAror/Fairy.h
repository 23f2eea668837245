#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Nodes/Node.h"

/// The good fairy. In the layout she flies between numbered places, and a layout of her own shows her. Without one
/// nothing moves.
class Fairy {
public:
    /// Has her flying node, and another one with the places.
    void setContainer(engine::Node* node) { container = node; }

    bool isVisible() const;
    void setVisible(bool visible);
    /// From outside to where she rests.
    void flyIn(float seconds);
    /// To the place, where she casts a spell and does something, and back.
    void castAt(engine::Point place, float flight, float stay, engine::Action* spell, bool turnsRound = true);
    /// Out over the reels, and back.
    void comeRound(engine::Action* spell);
    /// She fades.
    void leave();

private:
    engine::Node* getFlyer() const;
    engine::Node* getLayout() const;
    engine::Point getPlace(int number) const;
    engine::Action* createCurve(float seconds, int end, int control1, int control2) const;
    engine::Action* createSpell() const;
    /// All that she does ends; she looks to the left.
    void begin(engine::Point place, const char* timeline);

    WeakPointer<engine::Node> container;
};
