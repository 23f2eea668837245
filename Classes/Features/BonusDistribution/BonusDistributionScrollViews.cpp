/*
 * Ends a drag: a flick turns one column, and anything slower settles on the nearest page.
 */
#include "Classes/Features/BonusDistribution/BonusDistributionScrollViews.h"

void AbstractBonusDistributionScrollView::ccTouchEnded(engine::Touch* touch) {
    if (!isVisible() || !isTracking(touch))
        return;
    // Taken before the touch is forgotten; a second finger still down turns no page.
    const bool letGo = getTouchesCount() == 1 && isDragging();
    const float drag = getLastDrag().x;
    forgetTouch(touch);
    if (letGo)
        turnPage(drag);
}

void AbstractBonusDistributionScrollView::turnPage(float drag) {
    constexpr float flick = 2;
    constexpr int firstColumnToTurnBack = 2;
    clearViewPageOffset();
    const int row = getCurrentPageRow(), column = getCurrentPageColumn();
    // With 5 columns a flick leads from column 2 to 3, but not on from 3, since 3 + 1 < 4 fails.
    if (drag < -flick && column + 1 < getPageColumns() - 1)
        scrollToPage(row, column + 1, true);
    else if (drag > flick && column >= firstColumnToTurnBack)
        scrollToPage(row, column - 1, true);
    else
        scrollToNearestPage(true);
}
