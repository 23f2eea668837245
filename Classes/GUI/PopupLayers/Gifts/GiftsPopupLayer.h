#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class GiftsPopupDelegate;

/// Gifts to friends and from them, on a tab each.
class GiftsPopupLayer : public BasePopupLayer {
public:
    enum class TabType { SendGifts, CollectGifts };
    static constexpr long long nobody = -1;

    /// The friend is picked already.
    static GiftsPopupLayer* create(GiftsPopupDelegate* delegate, TabType tab, long long friendId);
};
