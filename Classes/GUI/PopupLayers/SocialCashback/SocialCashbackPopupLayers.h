#pragma once

#include "Classes/GUI/PopupLayers/Abstract/BasePopupLayer.h"

class SocialCashbackWarningPopupLayerSettings;

/// What the player loses when he leaves now.
class SocialCashbackWarningPopupLayer : public BasePopupLayer {
public:
    static SocialCashbackWarningPopupLayer* create(SocialCashbackWarningPopupLayerSettings* settings);
};

/// How the social cashback works.
class SocialCashbackInfoPopupLayer : public BasePopupLayer {
public:
    static SocialCashbackInfoPopupLayer* create();
};
