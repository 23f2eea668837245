#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class EventMessage;
class NPEExpirationEndsDelegate;
class NPEExtendFreeDelegate;
class NPEExtendOfferDelegate;
class Product;

// What tells a new player about the end of his VIP status.

/// It has ended.
class NPEExpirationEnds : public BasePopupLayer {
public:
    static NPEExpirationEnds* create(NPEExpirationEndsDelegate* delegate);
};

/// He can have it for some more time.
class NPEExtendFree : public BasePopupLayer {
public:
    static NPEExtendFree* create(Product* product, NPEExtendFreeDelegate* delegate);
};

/// He can buy some more time.
class NPEExtendOffer : public BasePopupLayer {
public:
    static NPEExtendOffer* create(EventMessage* message, Product* product, NPEExtendOfferDelegate* delegate);
};
