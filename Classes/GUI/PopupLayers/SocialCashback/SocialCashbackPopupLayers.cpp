/*
 * Both create functions return null, for the warning and for the information popup, so callers
 * must go on without either.
 */
#include "Classes/GUI/PopupLayers/SocialCashback/SocialCashbackPopupLayers.h"

#include "Engine/Base/Unfinished.h"

SocialCashbackWarningPopupLayer* SocialCashbackWarningPopupLayer::create(SocialCashbackWarningPopupLayerSettings*) {
    UNFINISHED("the warning that the social cashback will be lost");
    return nullptr;
}

SocialCashbackInfoPopupLayer* SocialCashbackInfoPopupLayer::create() {
    UNFINISHED("the popup about the social cashback");
    return nullptr;
}
