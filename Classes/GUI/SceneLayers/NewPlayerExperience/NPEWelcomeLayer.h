#pragma once

#include "Classes/GUI/Layers/Abstract/Base/BaseLayer.h"

class Product;

class NPEWelcomeLayerDelegate {
public:
    virtual ~NPEWelcomeLayerDelegate() = default;
    virtual void onNPEWelcomeLayer_ByCoinsClicked() = 0;
    virtual void onNPEWelcomeLayer_SaleClicked(Product* product) = 0;
    virtual void onNPEWelcomeLayer_CloseClicked() = 0;
};

/// Tells a new player what his VIP status brings him: as an intro behind a curtain, or as a panel at the lobby's side.
class NPEWelcomeLayer : public BaseLayer {
public:
    static NPEWelcomeLayer* create(NPEWelcomeLayerDelegate* delegate);

    void showIntro();
    void showBuyCoinsTicker();
};
