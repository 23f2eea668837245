/*
 * Brings both outcomes of the free coins popup to its owner, who has to implement each.
 */
#pragma once

class WantFreeCoinsPopupLayer;

class WantFreeCoinsPopupLayerDelegate {
public:
    virtual ~WantFreeCoinsPopupLayerDelegate() = default;
    virtual void wantFreeCoinsPopupLayerYesClicked(WantFreeCoinsPopupLayer* popup) = 0;
    virtual void wantFreeCoinsPopupLayerCloseClicked(WantFreeCoinsPopupLayer* popup) = 0;
};
