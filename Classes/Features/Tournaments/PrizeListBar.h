/*
 * Declares the prize list and its cells, both built from a layout file whose nodes are looked up
 * by name. The list is its own table's data source, and it reports only its close button to a
 * delegate.
 */
#pragma once

#include "Classes/GUI/Base/GUIConfigurable.h"
#include "Classes/GUI/Base/LazyNode.h"
#include "Classes/GUI/Widgets/CCBLayer.h"
#include "Classes/Utils/Objects/InterfacedPointers.h"
#include "Engine/Controls/MenuItem.h"
#include "Engine/Controls/TableView.h"
#include "Engine/Text/Label.h"

class PrizeListBar_Delegate {
public:
    virtual ~PrizeListBar_Delegate() = default;
    virtual void prizeListBar_onCloseBtnClicked() = 0;
};

/// A place, and what it wins.
class PrizeListCell : public engine::TableViewCell, public GUIConfigurable {
public:
    // The defaults let the table make a cell before it knows the prize; updateCell() then fills in
    // the real place and reward.
    static PrizeListCell* create(int place = 0, double reward = 0);
    using engine::TableViewCell::init;
    virtual bool init(int place, double reward);
    void updateCell(int place, double reward);

    AppConfiguration* lazyConfiguration() const override;
    LAZY_NODE_IN(CCBContentNode, engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Label, Place_Label)
    LAZY_NODE_IN(MainNode, engine::Label, Reward_Label)

private:
    // The lazy lookups of the cell begin at this node. It is null when the layout failed to load.
    engine::Node* getCCBContentNode() const;

    WeakPointer<CCBLayer> layout;
};

/// The prizes of a tournament, place by place. It takes the place of the tournament's bar.
class PrizeListBar : public BaseLayer, public engine::TableViewDataSource, public GUIConfigurable {
public:
    SIMPLE_CREATE(PrizeListBar)

    void setDelegate(PrizeListBar_Delegate* newDelegate) { delegate = newDelegate; }
    /// TournamentPrizes, which may be for several places.
    void updatePrizeList(const engine::Array* prizes);
    /// One for each place.
    engine::Array* getPrizesArr() const { return prizes; }

    // Repeated calls do nothing: the animation runs only when the state really changes. The same
    // holds for close().
    void open();
    void close();
    bool isBarOpened() const { return opened; }
    /// Chooses between its two backgrounds.
    void setExtended(bool newExtended);
    bool isExtended() const { return extended; }

    GUIManagementType getGUIManagementType() const override { return GUIManagementType::FromInit; }
    void createGUI() override;
    void deleteGUI() override;

    engine::Size cellSizeForTable(engine::TableView* table) override;
    engine::TableViewCell* tableCellAtIndex(engine::TableView* table, int index) override;
    int numberOfCellsInTableView(engine::TableView* table) override;

    AppConfiguration* lazyConfiguration() const override;
    LAZY_NODE_IN(CCBContentNode, engine::Node, MainNode)
    LAZY_NODE_IN(MainNode, engine::Node, TableViewPlaceholder)
    LAZY_NODE_IN(MainNode, engine::MenuItem, Close_Bnt)
    LAZY_NODE_IN(MainNode, engine::MenuItem, PageUp_Btn)
    LAZY_NODE_IN(MainNode, engine::MenuItem, PageDown_Btn)
    LAZY_NODE_IN(MainNode, engine::Node, BackgroundOld)
    LAZY_NODE_IN(MainNode, engine::Node, BackgroundNew)

private:
    engine::Node* getCCBContentNode() const;
    void closeClicked(engine::Object*);
    void pageUpClicked(engine::Object*);
    void pageDownClicked(engine::Object*);
    void showBackground();

    // Weak, so the list does not keep its owner alive; a click on the close button tells nobody
    // once the owner is gone.
    WeakInterface<PrizeListBar_Delegate> delegate;
    WeakPointer<CCBLayer> layout;
    WeakPointer<engine::TableView> table;
    // The list after it was spread out, not the array that was passed in. It is held strongly
    // because the table asks for cells long after updatePrizeList() has returned.
    StrongPointer<engine::Array> prizes;
    bool opened = false;
    bool extended = false;
};
