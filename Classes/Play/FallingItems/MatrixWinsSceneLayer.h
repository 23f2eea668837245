#pragma once

#include <set>
#include <span>

#include "Classes/Play/FallingItems/MatrixGameSceneLayer.h"

/// The base of falling-items games that show the wins of a state in this order: the winning lines, one pay rule after
/// the other; the wild cards, and what they sweep away; the bonus items; the scatters. Then the items above fall down.
///
/// Each hook shows its part, from now on, and answers after how many seconds the next step may come. Items that go
/// leave the field by themselves. Wild cards that draw others in leave it at once, with them, for the scene above it.
class MatrixWinsSceneLayer : public MatrixGameSceneLayer {
public:
    /// An item on a winning line. One that lies on several lines comes once.
    struct WonItem {
        MatrixItemSprite* item;
        int cell;
        const WinningLine* line;
        int placeInLine;
        int place;  // among the items of all lines
        int group;  // among the pay rules that have won, in the order of their lines
    };
    /// One of so many that go together.
    struct SpecialItem {
        MatrixItemSprite* item;
        int cell;
        int place;
        int count;
    };
    /// What is left on the field to go after the lines.
    struct Leftovers {
        bool others = false;  // wild cards among them
        bool bonus = false;
        bool scatter = false;
        bool any() const { return others || bonus || scatter; }
    };

    // ---- Hooks

    /// A line's win comes with the first of its items, and with it all lines of the same pay rule.
    virtual float showLineWin(WinningLine* line, int index, const WonItem& first) = 0;
    virtual float showItemWin(const WonItem& won) = 0;
    /// A wild card, or an item that it sweeps away.
    virtual float animateWildItem(MatrixItemSprite* item, int cell) = 0;
    /// How a wild card draws in the items around it that go, too.
    struct Suction {
        float delay;
        float duration;
        engine::Point goal = {};  // from the wild card's middle, in parts of its size
    };
    /// Null: they go by themselves.
    virtual const Suction* getWildCardSuction() const { return nullptr; }
    /// Now it still stands in its place.
    virtual void willDrawIn(MatrixItemSprite* /*neighbour*/) {}
    virtual float animateBonusItem(const SpecialItem& bonus) = 0;
    virtual float animateScatterItem(const SpecialItem& scatter) = 0;
    /// The lines are being shown: for the text that praises the player. Answers when the wild cards follow.
    virtual float didShowLineWins(float seconds) { return seconds; }
    /// The wild cards are being shown. Answers when the items above fall down, unless a bonus or a scatter comes first.
    virtual float didAnimateWildItems(const Leftovers&, float seconds) { return seconds; }
    /// Whether items go from the last one to the first.
    virtual bool startsWithLastItem() const { return false; }

    /// The colours of the pay rules, for games that have some.
    struct PayRuleColor {
        std::string_view payRule;
        engine::Color3 color;
    };
    virtual std::span<const PayRuleColor> getPayRuleColors() const { return {}; }
    /// Null for a pay rule without one.
    const engine::Color3* getColor(const WinningLine* line) const;
    engine::Color3 drawColor() const;

    void animateWinningLines() override;

protected:
    /// How a text that praises the player swings in, and bursts towards him in the end.
    struct Burst {
        float coming;
        float staying;
        float leaving;
        float fading;
        float growth;
    };
    /// Answers when it is over.
    static float burst(engine::Label* motivation, const Burst& pace, float delay);
    /// The item leaves its parent then.
    static void removeLater(engine::Node* item, float delay);

private:
    std::vector<WonItem> collectWonItems() const;
    void animateWildMovingItemsDown(bool afterLines);
    std::vector<int> findNeighboursToDrawIn(int wildCard) const;
    float drawNeighboursIn(int wildCard, const Suction& suction);
    void animateBonus();
    void animateScatter();
    std::vector<int> findLeftovers() const;
    using SpecialItemHook = float (MatrixWinsSceneLayer::*)(const SpecialItem&);
    float animateSpecialItems(bool (MatrixItemSprite::*isWanted)() const, SpecialItemHook animate);

    std::set<int> wonCells;  // of the state
};
