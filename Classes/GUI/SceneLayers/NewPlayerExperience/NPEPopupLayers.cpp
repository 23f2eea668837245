/*
 * The three factories behave alike: each names its subject to the marker and returns null, leaving
 * its arguments unused, so callers must cope with getting no popup.
 */
#include "Classes/GUI/SceneLayers/NewPlayerExperience/NPEPopupLayers.h"

#include "Engine/Base/Unfinished.h"

NPEExpirationEnds* NPEExpirationEnds::create(NPEExpirationEndsDelegate*) {
    UNFINISHED("the popup at the end of the VIP status");
    return nullptr;
}

NPEExtendFree* NPEExtendFree::create(Product*, NPEExtendFreeDelegate*) {
    UNFINISHED("the popup with more time for the VIP status");
    return nullptr;
}

NPEExtendOffer* NPEExtendOffer::create(EventMessage*, Product*, NPEExtendOfferDelegate*) {
    UNFINISHED("the offer of more time for the VIP status");
    return nullptr;
}
