#pragma once

#include "Classes/Utils/Objects/Pointers.h"
#include "Engine/Base/String.h"
#include "Engine/Nodes/Sprite.h"

/// An item in a cell of a MatrixGameSceneLayer. The scene says where it stands and when it comes, falls and goes; each
/// game has a class of its own for how that looks.
class MatrixItemSprite : public engine::Sprite {
public:
    /// The picture of that name, as large as fits into the cell; the scene fades it in. False without one.
    virtual bool initWithName(engine::String* itemName, const engine::Size& cellSize);
    engine::String* getName() const { return name; }

    // By what its name contains.
    bool isScatter() const { return hasInName("Scatter"); }
    bool isBonus() const { return hasInName("Bonus"); }
    virtual bool isWildCard() const { return hasInName("WildCard"); }
    virtual bool isSpecialItem() const { return isScatter() || isBonus() || isWildCard(); }

    // ---- Hooks. Null actions are nothing to run

    /// While it appears.
    virtual engine::Action* getAdditionalAppearingAction(float /*duration*/) { return nullptr; }
    /// Once it stands, after its fall into the field or down into a gap.
    virtual engine::Action* getPostFallingAction(bool /*appearing*/, float /*duration*/) { return nullptr; }
    /// While the field waits for the result.
    virtual engine::Action* getRandomizeAction(float /*duration*/) { return nullptr; }
    /// Others are in their cell at once.
    virtual bool doesItemSpriteSupportFalling() const { return true; }
    /// The field empties itself for the next round.
    virtual void disappear(float delay, float duration);
    virtual void performIdleAnimation() {}

protected:
    /// The same for an item that has another name than its picture, or none.
    bool initWithPicture(const std::string& picture, engine::String* itemName, const engine::Size& cellSize);
    bool hasInName(std::string_view part) const;
    /// The createWithName() of a game's class; null when there is no such picture.
    template <class Item>
    static Item* make(engine::String* name, const engine::Size& cellSize) {
        auto* item = new Item;
        return engine::created(item, item->initWithName(name, cellSize));
    }

private:
    StrongPointer<engine::String> name;
};
