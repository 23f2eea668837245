#pragma once

#include "Classes/Features/Gifts/CollectedGiftsTableRowCell.h"

/// The row of the second economy, where the rank decides on the coins and the loyalty status adds some of a hundred.
class CollectedGiftsCoinsTableRowCell : public CollectedGiftsTableRowCell {
public:
    CREATE_WITH_INIT_ARGUMENTS(CollectedGiftsCoinsTableRowCell)
    CollectedGiftsCoinsTableRowCell()
        : CollectedGiftsTableRowCell("gifts_popup_collect_gift_free_coins_cell.ccbi", "CollectedCoinsGiftsCell") {}

    LAZY_NODE_IN(ScratchCellNode, engine::Node, ScratchContentNode)
    /// In place of the content when nothing is added.
    LAZY_NODE_IN(ScratchCellNode, engine::Label, FreeCoinsSingleResultLabel)

    void updateGUI() override;

protected:
    bool fillScratchCard() override;
};
