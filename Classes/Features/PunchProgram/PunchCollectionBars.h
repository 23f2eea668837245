#pragma once

#include <array>

#include "Classes/Features/PunchProgram/PunchCollectionClaimItem.h"

class PunchCard;
class PunchCollection;
class PunchProgramController;

/// A collection as a column: its title above its first five cards.
class AbstractPunchCollectionBar : public GUIConfigurableItem {
public:
    /// Nothing changes for a collection without cards.
    virtual void setCollection(const PunchCollection* collection);
    void setBarSelectionState(bool selected);

    LAZY_NODE(engine::Sprite, BackgroundNode)
    LAZY_NODE(engine::Sprite, SelectedBackgroundNode)
    LAZY_NODE(engine::Sprite, TitleNode)
    LAZY_NODE(engine::Node, ContentItemNode)

protected:
    /// Stacks the places of the cards from the top.
    void createItems(float gap);
    const auto& getItems() const { return items; }
    virtual void showState(PunchCollectionClaimItem* item, const PunchCollection* collection,
                           const PunchCard* card) = 0;
    static PunchProgramController* getController();

private:
    std::array<WeakPointer<PunchCollectionClaimItem>, 5> items;
};

/// A column of the collections' overview, where no card can be pressed.
class PunchCollectionClaimBar : public AbstractPunchCollectionBar {
public:
    SIMPLE_CREATE(PunchCollectionClaimBar)

    void loadGUI() override;
    void setCollection(const PunchCollection* collection) override;
    /// The mark of a collection whose prize is collected.
    void setBarClaimState(bool claimed);
    void setBarExpired(bool expired);
    void setBarTitleShade(bool shaded);

    AppConfiguration* lazyConfiguration() const override;
    LAZY_NODE(engine::Node, YearNode)
    LAZY_NODE(engine::Sprite, YearSprite)
    LAZY_NODE(engine::Sprite, ExpiredNode)
    LAZY_NODE(engine::Sprite, CompleatedNode)

protected:
    void showState(PunchCollectionClaimItem* item, const PunchCollection* collection, const PunchCard* card) override;
};

/// A column of the choice where the next card comes from. Finished cards are grey.
class PunchCollectionWinExtraBar : public AbstractPunchCollectionBar {
public:
    SIMPLE_CREATE(PunchCollectionWinExtraBar)

    void loadGUI() override;
    /// Places without a card are hidden; all of them for null.
    void setCollection(const PunchCollection* collection) override;

    AppConfiguration* lazyConfiguration() const override;
    /// It has the same place in every layout.
    engine::Sprite* lazyTitleNode() const override;

protected:
    void showState(PunchCollectionClaimItem* item, const PunchCollection* collection, const PunchCard* card) override;
};
