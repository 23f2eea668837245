/*
 * create ignores its arguments and returns null, whatever the tab.
 */
#include "Classes/GUI/PopupLayers/Gifts/GiftsPopupLayer.h"

#include "Engine/Base/Unfinished.h"

GiftsPopupLayer* GiftsPopupLayer::create(GiftsPopupDelegate*, TabType, long long) {
    UNFINISHED("the popup of gifts");
    return nullptr;
}
