#pragma once

#include "Classes/Games/Shared/StickyReelsSceneLayer.h"
#include "Classes/Play/PicturePreloadSceneLayer.h"

/// The loading screen of the Greek heroes.
extern const PicturePreload dodiVivazovPreload;

/// Hero of Sparta: the Greek heroes. Spears rise over a reel that stays wild.
class DodiVivazovSceneLayer : public StickyReelsSceneLayer {
public:
    engine::Node* createStickyWildReelForegroundNode(int reel) override;
    BaseMegaWinPopupLayer* createWinPopup(WinSize size) override;
};
